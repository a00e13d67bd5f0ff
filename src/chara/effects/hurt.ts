// What follows damage that was taken. No row changes the damage that started it.
import { Const, DailyChallengeType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  after,
  chance,
  type CharaTrigger,
  ECHO_DELAY,
  has,
  isDayOver,
  mayGrow,
  nonZero,
  roll,
  type Row,
  runRows,
  stats,
  world,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { runDeathEffects } from './death'
import type { Source } from './damage-source'

const CRAZY_BELOW_HP = 0.2
/** The damage that the day's first coins cost, and how that price grows with each payout. */
const COIN_PRICE = 10
const COIN_PRICE_GROWTH = 1.1

export interface Hurt extends CharaTrigger, Source {
  /** After all reductions, with the part that the shield took. */
  readonly amount: number
}

const afterAnyDamage: Row<Hurt>[] = [
  has(P.HURT_MUCH_SEEM_AS_DEAD, (hurt, share) => {
    if (hurt.amount >= share * stats().getMaxHp(hurt.player)) runDeathEffects(hurt)
  }),
  chance(P.SWIFT_CAST_ON_DAMAGED, ({ player }) => stats().triggerSwiftCast(player)),
  mayGrow(P.CHAOS_DAMAGE_MULTI_FOREVER_BY_HURT, 0.05),
  nonZero(P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY, ({ player }) => stats().resetUndamagedKillCount(player)),
  has(P.CRAZY_BY_LOW_HP, ({ player }) => {
    const hp = stats().getPercentHp(player)
    if (hp <= 0 || hp > CRAZY_BELOW_HP || stats().getCountInOneDay(player, P.CRAZY_BY_LOW_HP) > 0) return
    stats().addCountInOneDay(player, P.CRAZY_BY_LOW_HP)
    stats().triggerCrazy(player)
  }),
  has(P.CREATE_MONEY_BY_COST_HP, ({ player, chara, amount }, coins) => {
    chara.today.damageTowardCoins += amount
    const payouts = stats().getCountInOneDay(player, P.CREATE_MONEY_BY_COST_HP)
    if (chara.today.damageTowardCoins < COIN_PRICE * COIN_PRICE_GROWTH ** payouts) return
    chara.today.damageTowardCoins = 0
    stats().addCountInOneDay(player, P.CREATE_MONEY_BY_COST_HP)
    world().createExtraMoney(player, coins, chara.node.worldPosition)
  }),
  has(P.SKILL_109_ATTACK_WHEN_HURT, ({ player }) => {
    const level = stats().getSkillLevel(player, SkillName.HOLY_SHIELD)
    after(ECHO_DELAY, () => world().createBullet(player, SkillName.HOLY_SHIELD, level, 1))
  }),
]

const afterContact: Row<Hurt & { enemy: EnemyController }>[] = [
  ({ player, enemy }) => enemy.addDamagedCharaCount(player),
  nonZero(P.BACK_POWER_ON_BE_DAMAGED, ({ player, chara, enemy }, power) =>
    enemy.addBackPowerForce(player, chara.node, power * Const.BACK_POWER_FACTOR),
  ),
  has(P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED, ({ player, enemy }, odds) => {
    if (enemy.hasTriggeredHurtDamageForeverMulti() || !roll(odds)) return
    stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED, 0.02, true)
    enemy.triggeredHurtDamageForeverMulti()
  }),
  has(P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION, ({ player, enemy }, odds) => {
    if (enemy.hasTriggeredHurtChaosDamageForeverMulti() || !roll(odds)) return
    stats().addForeverChangedValue(player, P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION, 0.01, true)
    enemy.triggeredHurtChaosDamageForeverMulti()
  }),
  ({ player }) => {
    if (!stats().hasChallengeId(DailyChallengeType.BASE_HP_MINUS_ON_HURT_BY_ENEMY)) return
    stats().addForeverChangedValue(player, P.DAILY_CHALLENGE_BASE_HP_MINUS_ON_HURT_BY_ENEMY, -1, true)
  },
  nonZero(P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED, ({ player, enemy }, step) => {
    if (enemy.isPoisoned())
      stats().addForeverChangedValue(player, P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED, step)
  }),
]

const afterShot: Row<Hurt>[] = [
  has(P.BOUNCE_BACK_BULLET_BY_DAMAGED, ({ player }, waves) =>
    world().shots.createMagicBulletInDirection(player, 1, waves),
  ),
]

export function runHurtEffects(hurt: Hurt): void {
  if (isDayOver()) return
  runRows(afterAnyDamage, hurt)
  if (hurt.enemy) runRows(afterContact, { ...hurt, enemy: hurt.enemy })
  else if (hurt.bullet) runRows(afterShot, hurt)
}
