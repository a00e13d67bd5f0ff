// Moving through a run together: presses on shared buttons, the other side's status and the host's clock.
import { EventKey } from '@/data/vocab'
import { BattleProcessManager, EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import type { Payload, Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { CustomMsgType as Kind, OnlineAskType } from '../vocab'

const ask = (askType: OnlineAskType) => (player: number, opType: number) =>
  post(Kind.BATTLE_ASK_TO, { askType, ci: player, opType })

export const sendBattleAskDayEndOp = ask(OnlineAskType.ASK_DAY_END_OP)
export const sendBattleAskShopOp = ask(OnlineAskType.ASK_SHOP_OP)
export const sendBattleAskDeadOp = ask(OnlineAskType.ASK_DEAD_OP)

export function sendBattleAskChooseOp(player: number, chooseLayer: number, chooseId: number): void {
  post(Kind.BATTLE_ASK_TO, { askType: OnlineAskType.ASK_CHOOSE_OP, ci: player, chooseLayer, chooseId })
}

export function sendBattleProcessTime(time: number, dayId: number, miniGameDayId: number, battleCount: number): void {
  post(Kind.BATTLE_PROCESS_TIME, { pt: time, did: dayId, mgdid: miniGameDayId, bc: battleCount })
}

/** With the ids of enemies it asks what has become of them instead, and in the room for the stage. */
export const sendBattleRequireProcessTime = (uids?: readonly number[]) =>
  post(Kind.BATTLE_REQUIRE_PROCESS_TIME, { uids })

/** A screen that is not open misses the press. Its player sees no mark then, and presses again. */
const ASKS: Record<OnlineAskType, (ask: Payload<Kind.BATTLE_ASK_TO>) => void> = {
  [OnlineAskType.ASK_DAY_END_OP]({ ci, opType = 0 }) {
    UIManager.Instance.getUIControllerByName('UIBattleDayEndController')?.onOnlineAskDayEndOp(ci, opType)
  },
  [OnlineAskType.ASK_SHOP_OP]({ ci, opType = 0 }) {
    for (const shop of ['UIBattleShopController', 'UIBattleShopBlackController'] as const)
      UIManager.Instance.getUIControllerByName(shop)?.onOnlineAskShopOp(ci, opType)
  },
  [OnlineAskType.ASK_CHOOSE_OP]: ({ ci, chooseLayer = 0, chooseId = 0 }) =>
    EventManager.Instance.emit(EventKey.ONLINE_ASK_CHOOSE_OP, ci, chooseLayer, chooseId),
  [OnlineAskType.ASK_DEAD_OP]: ({ ci, opType = 0 }) =>
    EventManager.Instance.emit(EventKey.ONLINE_ASK_DEAD_OP, ci, opType),
}

export const sharedStepReceivers = {
  [Kind.BATTLE_STATUS]({ bst, bsp }) {
    NetworkManager.Instance.membership.partner.hear(bst)
    BattleProcessManager.Instance.onOnlineOtherBattleStatusReceive(bst, bsp)
    EventManager.Instance.emit(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, bst, [...bsp])
  },
  [Kind.BATTLE_ASK_TO]: (message) => ASKS[message.askType](message),
  [Kind.BATTLE_PROCESS_TIME]({ pt, did, mgdid, bc }) {
    NetworkManager.Instance.handOver.hostBattleCount = bc
    BattleProcessManager.Instance.syncOnlineProcessTime(pt, did, mgdid, bc)
  },
  // The guest must hear who has fallen before it hears that the day is over, since that removes them without a kill.
  [Kind.BATTLE_REQUIRE_PROCESS_TIME]({ uids }) {
    if (!GameManager.Instance.isInBattle()) return NetworkManager.Instance.sendInstanceInfo()
    if (!uids) return BattleProcessManager.Instance.sendSyncOnlineProcessTime()
    for (const uid of uids) BattleProcessManager.Instance.day.roster.doubt(uid)
  },
  [Kind.BattleData]: ({ bds }) => NetworkManager.Instance.handOver.receive(bds),
} satisfies Partial<Receivers>
