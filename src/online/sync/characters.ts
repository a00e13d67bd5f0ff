// Each side owns its player's character, and the other side's copy follows these messages.
import { ownPlayer } from '@/app/focus/press-button'
import { BattleInputType, FuncButtonType } from '@/data/vocab'
import { BattleObjectManager, CharaDataManager, GameManager } from '@/managers'
import type { Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'
import { placeFields, rounded, roundedHp } from './numbers'

/** More than any run reaches. Each level queues a choice, and a host could report millions. */
const HIGHEST_LEVEL = 2000
/**
 * For these inputs both values together form one vector, so releaseInputs lets go of each with a
 * single call that sets it to 0, 0.
 */
const HELD_VECTORS = [BattleInputType.Move, BattleInputType.Aim, BattleInputType.Mouse]
/**
 * A direction is named in the first value and its state goes in the second. Letting go of all four
 * therefore takes four calls, each with 0 as the state.
 */
const DIRECTIONS = [FuncButtonType.UP, FuncButtonType.DOWN, FuncButtonType.LEFT, FuncButtonType.RIGHT]

const charas = () => CharaDataManager.Instance
const world = () => BattleObjectManager.Instance

/**
 * Both values default to 0, so an input that has none still fills v1 and v2. The receiver hands
 * the two on to dealInputLogic in the same order.
 */
export function sendBattleInput(player: number, type: BattleInputType, value1 = 0, value2 = 0): void {
  post(Kind.BATTLE_INPUT, { ci: player, bit: type, v1: rounded(value1), v2: rounded(value2) })
}

export function sendBattleCharaInfo(): void {
  const ci = ownPlayer()
  const node = world().getCharaNode(ci)
  // Without a node there is no place to report, and hp and shield share the message with it, so
  // nothing is sent at all.
  if (!node) return
  const [hp, sh] = [roundedHp(charas().getHp(ci)), rounded(charas().getShield(ci))]
  post(Kind.BATTLE_CHARA_INFO, { ci, hp, sh, ...placeFields(node.worldPosition) })
}

/**
 * Level, experience and the money of the day are read without a player, while money and influence
 * are those of this machine's own player. The ci tells the other side whose purse to set.
 */
export function sendBattleCharaExp(): void {
  const ci = ownPlayer()
  post(Kind.BATTLE_CHARA_EXP, {
    ci,
    lv: charas().getLevel(),
    exp: Math.floor(charas().getCurExp()),
    dmy: rounded(charas().getCurDayMoney()),
    my: rounded(charas().getCurMoney(ci)),
    inf: rounded(charas().getCurInfluence(ci)),
  })
}

export function sendBattleCharaBlock(): void {
  post(Kind.BATTLE_CHARA_BLOCK, { ci: ownPlayer(), hasBlock: charas().getHasBlock(ownPlayer()) })
}

export const sendBattleCharaRevive = () => post(Kind.BATTLE_CHARA_REVIVE, { ci: ownPlayer() })
export const sendBattleCharaCrazy = () => post(Kind.BATTLE_CHARA_CRAZY, { ci: ownPlayer() })

export function sendBattleCharaWildMagic(level: number, skillId: number): void {
  post(Kind.BATTLE_CHARA_WILD_MAGIC, { ci: ownPlayer(), lv: level, sid: skillId })
}

export function sendBattleCharaCurseSkills(skillIds: readonly number[]): void {
  post(Kind.BATTLE_CHARA_CURSE_SKILLS, { ci: ownPlayer(), sids: skillIds })
}

/** The releases of what a partner held when the battle ended never come, and the next character would walk off. */
export function releaseInputs(player: number): void {
  const game = GameManager.Instance
  for (const type of HELD_VECTORS) game.dealInputLogic(player, type, 0, 0)
  for (const direction of DIRECTIONS) game.dealInputLogic(player, BattleInputType.Direction, direction, 0)
}

/**
 * `satisfies` checks each receiver against the message of its kind, and yet the table keeps its
 * exact keys, so a kind that is not handled here does not appear to be.
 */
export const characterReceivers = {
  [Kind.BATTLE_INPUT]: ({ ci, bit, v1, v2 }) => GameManager.Instance.dealInputLogic(ci, bit, v1, v2),
  [Kind.BATTLE_CHARA_INFO]: ({ ci, hp, sh, wpx, wpy }) => world().syncOnlineCharaInfo(ci, hp, sh, wpx, wpy),
  // The limit is compared with the level already reached on this machine. At 1999 the message
  // still goes through; at 2000 it is dropped whole, with the money and influence in it.
  [Kind.BATTLE_CHARA_EXP]: ({ ci, lv, exp, dmy, my, inf }) =>
    charas().getLevel() < HIGHEST_LEVEL && charas().syncOnlineCharaExp(ci, lv, exp, dmy, my, inf),
  [Kind.BATTLE_CHARA_REVIVE]: ({ ci }) => world().syncOnlineCharaRevive(ci),
  [Kind.BATTLE_CHARA_BLOCK]: ({ ci, hasBlock }) => charas().syncOnlineCharaBlock(ci, hasBlock),
  [Kind.BATTLE_CHARA_CRAZY]: ({ ci }) => charas().syncOnlineCharaCrazy(ci),
  [Kind.BATTLE_CHARA_WILD_MAGIC]: ({ ci, lv, sid }) => world().shots.realCreateWildMagic(ci, lv, sid),
  [Kind.BATTLE_CHARA_CURSE_SKILLS]: ({ ci, sids }) => charas().syncOnlineCharaCurseSkills(ci, sids),
} satisfies Partial<Receivers>
