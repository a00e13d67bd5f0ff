// What keeps the two run setup screens alike, and the few commands that are no part of a running day.
import { ownPlayer } from '@/app/focus/press-button'
import { range } from '@/data/range'
import { CustomBlessType, CustomDifficultyType, EventKey, SkillType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager, DataManager, EventManager, NetworkManager } from '@/managers'
import type { Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { ChatType, CustomMsgType as Kind } from '../vocab'
import { tidyNickname } from './nickname'
import { repeatReadySoon } from './repeats'

/**
 * These numbers travel in the message, so both games must agree on them.
 */
const DRAW_LINE = 0
const DRAW_CLEAR = 1
/** Many minutes of scribbling. Every line is kept for the whole run. */
const MOST_DRAWN_LINES = 20_000

export function sendRoleInfo(): void {
  const charas = CharaDataManager.Instance
  const ci = ownPlayer()
  // Weapon and sub-role are stored per role, so both are looked up with the role read here.
  const rid = charas.getCurPlayingRoleId(ci)
  post(Kind.RoleInfo, {
    ci,
    rid,
    sid: charas.getCurBindingWeaponId(ci, rid),
    srid: charas.getCurBindingSubRoleId(ci, rid),
  })
}

/**
 * Serves both for sending and for comparing with what arrives. The counts start with type 1 at
 * index 0, so the receiver adds 1 to the index.
 */
function chosenStage() {
  const profile = DataManager.Instance
  return {
    instanceType: profile.getSelectInstanceType(),
    instanceDifficulty: profile.getSelectInstanceDifficulty(),
    customDifficultys: range(1, CustomDifficultyType.MAX - 1).map((type) => profile.getCustomDifficultyCount(type)),
  }
}

export function sendInstanceInfo(): void {
  // The host alone decides on the stage. On a guest this does nothing, so it may be called on
  // either side after a loss.
  if (DataManager.Instance.isOnlineHost()) post(Kind.InstanceInfo, chosenStage())
}

export function sendBlessInfo(): void {
  const ci = ownPlayer()
  const count = (type: CustomBlessType) => DataManager.Instance.getCustomBlessCount(ci, type)
  // Type 1 stands at index 0 here too.
  post(Kind.BlessInfo, { ci, customBlesses: range(1, CustomBlessType.MAX - 1).map(count) })
}

export function sendOnlineUserName(): void {
  post(Kind.UserName, { onlineUserName: DataManager.Instance.getOnlineUserName() })
}

export const sendReady = (isReady: boolean) => post(Kind.READY_GAME, { ci: ownPlayer(), isReady })
export const sendAskStartGame = () => post(Kind.ASK_START_GAME, {})
export const sendExitGame = () => post(Kind.EXIT_GAME, {})
export const sendChat = (chatType: ChatType, content: string) => post(Kind.CHAT, { ci: ownPlayer(), chatType, content })

export function sendDraw(drawType: number, ...line: [fromX: number, fromY: number, toX: number, toY: number]): void {
  // Coordinates travel as text with two decimals, 12.3456 as "12.35", and the receiver turns them
  // back into numbers.
  const [fx, fy, tx, ty] = line.map((coordinate) => coordinate.toFixed(2))
  post(Kind.DRAW, { ci: ownPlayer(), dt: drawType, fx, fy, tx, ty })
}

/** The choice is saved in this profile, so it must be one that could have been made here. */
function isWeaponOf(roleId: number, skillId: number): boolean {
  // An unknown role has no learnable skills, and an unknown skill has no type that matches, so
  // both end in false.
  const config = BattleConfigDataManager.Instance
  const isLearnable = config.getRoleData(roleId)?.getCanLearnSkillIdList().includes(skillId) ?? false
  return isLearnable && config.getSkillData(skillId)?.getSkillType() === SkillType.Main
}

/**
 * One receiver for each kind of message posted above. They write into the same managers that the
 * senders read from, so afterwards both games give the same answers.
 */
export const roomStageReceivers = {
  [Kind.RoleInfo]({ ci, rid, sid, srid }) {
    const charas = CharaDataManager.Instance
    charas.setCurPlayingRoleId(ci, rid)
    // A weapon that does not fit is skipped and the earlier binding stays, while the role and the
    // sub-role are still taken over.
    if (isWeaponOf(rid, sid)) charas.setCurBindWeaponId(ci, rid, sid)
    charas.setCurBindSubRoleId(ci, rid, srid)
  },
  [Kind.InstanceInfo]({ instanceType, instanceDifficulty, customDifficultys }) {
    // The host repeats it, and any change takes the ready marks back. The host may have lost or dropped this player's.
    const stage = { instanceType, instanceDifficulty, customDifficultys }
    // Compared as text, so the keys must stand in the same order as in chosenStage, or an
    // unchanged stage would look new and cost the ready marks. Returning before the setters keeps
    // the marks, and this player's own is sent again a little later.
    if (JSON.stringify(stage) === JSON.stringify(chosenStage())) return repeatReadySoon()
    const profile = DataManager.Instance
    profile.setSelectInstanceType(instanceType)
    profile.setSelectInstanceDifficulty(instanceDifficulty)
    customDifficultys.forEach((count, index) => profile.setCustomDifficultyCount(index + 1, count))
  },
  [Kind.BlessInfo]({ ci, customBlesses }) {
    // The player number comes with the message, since blesses are kept per player.
    customBlesses.forEach((count, index) => DataManager.Instance.setCustomBlessCount(ci, index + 1, count))
  },
  [Kind.UserName]: ({ onlineUserName }) => DataManager.Instance.setOnlineOtherUserName(tidyNickname(onlineUserName)),
  // The same event that a repeat raises for the own player, so listeners tell the two apart by the
  // player number.
  [Kind.READY_GAME]: ({ ci, isReady }) => EventManager.Instance.emit(EventKey.ONLINE_READY_CHANGE, ci, isReady),
  [Kind.ASK_START_GAME]() {
    // One that was still under way when the last run ended.
    NetworkManager.Instance.clearWaitingSyncBattleData()
    // Emitted after the clearing, so that nothing left from the last run is waiting when the new
    // battle starts.
    EventManager.Instance.emit(EventKey.ONLINE_START_BATTLE)
  },
  [Kind.EXIT_GAME]: () => NetworkManager.Instance.membership.onPartnerGaveUp(),
  [Kind.CHAT]({ ci, chatType, content }) {
    // Other types of chat are dropped without a word.
    if (chatType === ChatType.ACTION) EventManager.Instance.emit(EventKey.ONLINE_CHAT_ACTION, ci, content)
  },
  [Kind.DRAW]({ ci, dt, fx, fy, tx, ty }) {
    const events = EventManager.Instance
    // A player who has drawn nothing yet may have no list, which counts as 0.
    const hasSpace = (DataManager.Instance.getDrawData(ci)?.length ?? 0) < MOST_DRAWN_LINES
    // With 19,999 lines held one more is taken, and with 20,000 the next is dropped. Clearing is
    // not bound by the limit, so a full board can be emptied and drawn on again.
    if (dt === DRAW_LINE && hasSpace)
      events.emit(EventKey.ONLINE_DRAW_LINE, ci, Number(fx), Number(fy), Number(tx), Number(ty))
    else if (dt === DRAW_CLEAR) events.emit(EventKey.ONLINE_DRAW_CLEAR, ci)
  },
} satisfies Partial<Receivers>
