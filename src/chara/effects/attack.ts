// What follows each firing of a weapon or skill, or an attack that an ability only pretends.
import { PropertyType as P, SkillName, type SkillRange, SkillType } from '@/data/vocab'
import {
  after,
  chance,
  type CharaTrigger,
  ECHO_DELAY,
  fireOwned,
  has,
  holds,
  isDayOver,
  mayGrow,
  type Row,
  runRows,
  staggered,
  stats,
  times,
  when,
  world,
} from '@/effects'
import { runSkillCastEffects } from './skill-cast'

const ATTACKS_PER_BIG_SLASH = 5

export interface Attack extends CharaTrigger {
  readonly type: SkillType
  readonly range: SkillRange
  /** 0 for a pretended attack. */
  readonly skillId: number
}

const fired = (weapon: SkillName, row: Row<Attack>) => when(({ skillId }: Attack) => skillId === weapon, row)

const afterAnyAttack: Row<Attack>[] = [
  chance(P.ATTACK_WITH_ATTACK, ({ player }) =>
    after(ECHO_DELAY, () => world().shots.createMagicBulletInDirection(player, 1, 1)),
  ),
  chance(P.SWIFT_CAST_BY_ATTACK, ({ player }) => stats().triggerSwiftCast(player)),
  chance(P.CREATE_COIN_BULLET_BY_ATTACK, ({ player }) => world().shots.createMoneyBulletInDirection(player, 1)),
  mayGrow(P.MAX_HP_ADD_FOREVER_BY_ATTACK, 1, false),
]

const afterWeaponAttack: Row<Attack>[] = [
  has(P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM, ({ player }) =>
    stats().addCountInOneDay(player, P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM),
  ),
  chance(P.SKILL_209_WEAPON_ATTACK, ({ player }) => fireOwned(player, SkillName.BOOMERANG, 1)),
  chance(P.CREATE_MAGIC_BULLET_BY_WEAPON_ATTACK, ({ player }) =>
    world().shots.createMagicBulletInDirection(player, 1, 1),
  ),
  has(P.CREATE_MONEY_BULLET_BY_WEAPON, ({ player }, splits) =>
    world().shots.createMoneyBulletInDirection(player, splits),
  ),
  fired(SkillName.TRIPLE_BLADE, ({ player, chara }) => {
    if (++chara._bladeAttackCount < ATTACKS_PER_BIG_SLASH) return
    chara._bladeAttackCount = 0
    if (holds(player, P.SKILL_104_BIG_SLASH)) after(0.1, () => world().shots.createBigBlade(player))
  }),
  fired(
    SkillName.FIRE_GUN,
    has(P.SKILL_105_CREATE_FIRE_BALL, ({ player }) => world().shots.createFireBall(player, 1)),
  ),
]

interface MeleeAttack extends Attack {
  /** How often an effect happens once its chance is won. */
  readonly count: number
}

const afterMeleeAttack: Row<MeleeAttack>[] = [
  has(P.CREATE_MAGIC_BULLET_BY_MELEE_ATTACK, ({ player, count }, splits) =>
    staggered(count, ECHO_DELAY, ECHO_DELAY, () => world().shots.createMagicBulletInDirection(player, splits, 1)),
  ),
  chance(P.SWIFT_CAST_BY_MELEE_ATTACK, ({ player, count }) => times(count, () => stats().triggerSwiftCast(player))),
]

export function runAttackEffects(attack: Attack): void {
  if (isDayOver()) return
  runRows(afterAnyAttack, attack)
  if (attack.type === SkillType.Main) runRows(afterWeaponAttack, attack)
  if (stats().countsAsSkill(attack.player, attack.type)) runSkillCastEffects(attack)
  if (stats().isMeleeSkill(attack.player, attack.range))
    runRows(afterMeleeAttack, { ...attack, count: meleeCount(attack) })
  if (holds(attack.player, P.CAN_NOT_SEE)) aimBlindly(attack.player)
}

function meleeCount({ player, skillId }: Attack): number {
  const doubled = holds(player, P.DOUBLE_MELEE_ATTACK_TRIGGER)
  const spearedAgain = skillId === SkillName.SPEAR && holds(player, P.SKILL_204_MORE_MELEE_ATTACK_EFFECT)
  return 1 + (doubled ? 1 : 0) + (spearedAgain ? 1 : 0)
}

function aimBlindly(player: number): void {
  const point = world().getRandWorldPosAroundChara(player)
  if (point) world().aimCharaForce(player, point)
}
