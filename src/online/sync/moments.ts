// Both machines run the whole fight, and each carries out what it owns. Some moments are seen by one of them only: it tells
// the other, which runs the same effects for its own part of them, so that nothing is missed and nothing counts twice.
import { ownPlayer } from '@/app/focus/press-button'
import { runSummonEffects } from '@/battle/world/create-minions'
import { withId } from '@/battle/world/online-sync'
import { CharaMoment, EffectType, FieldMoment } from '@/data/vocab'
import { heal } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { repeatKill } from '@/enemies/triggers/on-kill-or-survival'
import { EffectQTEController } from '@/feedback/signs/timing-sign'
import { BattleObjectManager, BattleProcessManager, CharaDataManager } from '@/managers'
import type { Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'

type Repeat = (player: number, value: number, enemy: EnemyController | undefined) => void

const charas = () => CharaDataManager.Instance
const world = () => BattleObjectManager.Instance

const OF_CHARA: Record<CharaMoment, Repeat> = {
  [CharaMoment.RESCUE]: (player, property) => charas().syncOnlineRescue(player, property),
  [CharaMoment.OVERFLOW]: (player) => charas().syncOnlineOverflow(player),
  [CharaMoment.SWITCH_PLACES]: () => world().switchPlayersPos(),
  [CharaMoment.RING](player, rank, enemy) {
    const ring = enemy?.getEffectCtr(EffectType.QTE_SIGN)
    if (ring instanceof EffectQTEController) ring.setOff(player, rank)
  },
  [CharaMoment.CAST]: (player, skillId) => world().getCharaController(player)?.getSkillCtrById(skillId)?.fire(),
}

const ON_FIELD: Record<FieldMoment, Repeat> = {
  [FieldMoment.SUMMON]: runSummonEffects,
  [FieldMoment.HEAL]: heal,
  [FieldMoment.KILL]: (player, type, enemy) => enemy && repeatKill(enemy, player, type),
}

/** `uid` is the enemy's, where there is one. */
export function sendBattleCharaMoment(moment: CharaMoment, value = 0, uid = 0): void {
  post(Kind.BATTLE_CHARA_MOMENT, { ci: ownPlayer(), mt: moment, v: value, uid })
}

export function sendBattleFieldMoment(moment: FieldMoment, player: number, value: number, uid = 0): void {
  post(Kind.BATTLE_FIELD_MOMENT, { ci: player, mt: moment, v: value, uid })
}

const enemyOf = (uid: number) => withId(world()._enemyObjs.items, uid)

export const momentReceivers = {
  [Kind.BATTLE_CHARA_MOMENT]: ({ ci, mt, v, uid }) => OF_CHARA[mt](ci, v, enemyOf(uid)),
  [Kind.BATTLE_FIELD_MOMENT]({ ci, mt, v, uid }) {
    if (mt === FieldMoment.KILL) BattleProcessManager.Instance.day.roster.onLastBlow(uid)
    ON_FIELD[mt](ci, v, enemyOf(uid))
  },
} satisfies Partial<Receivers>
