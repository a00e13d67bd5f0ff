// What the owner's build adds to the hits of every projectile. The enemy has taken the hit's damage by now.
import { Utils } from '@/app/core/utils'
import { after, chance, has, holds, type Row, roll, runRows, valueOf, when } from '@/chara/effects/kit'
import { EffectType, HitType, PropertyType as P, SkillRange, SkillType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import { extraDamage, heal, isKilled, thunderLater } from '../dispatch/hooks'
import type { BulletController } from './bullet-controller'

export interface Hit {
  readonly player: number
  readonly bullet: BulletController
  readonly enemy: EnemyController
}

const STAR_DELAY = 0.2
const THUNDER_DELAY = 1
/** Of the player's maximum hp. */
const MINION_HEAL_SHARE = 0.05
const MELEE_COIN_CHANCE = 0.01
const MELEE_COIN_COOLDOWN = 0.5
const MELEE_KILL_HEAL_CHANCE = 0.2

const world = () => BattleObjectManager.Instance
const stats = () => CharaDataManager.Instance

const isMelee = ({ player, bullet }: Hit) => stats().isMeleeSkill(player, bullet.getSkillRange())
const isRanged = ({ player, bullet }: Hit) => stats().isRangeSkill(player, bullet.getSkillRange())
const kills = ({ enemy }: Hit) => isKilled(enemy)

const burn = ({ player, enemy }: Hit) => enemy.burned(player)
const poison = ({ player, enemy }: Hit) => enemy.poisoned(player)
const bleed = ({ player, enemy }: Hit) => enemy.bleeded(player)
const freeze = ({ player, enemy }: Hit) => enemy.frozen(player)
const stun = ({ player, enemy }: Hit) => enemy.stunned(player)
const slow = ({ player, enemy }: Hit) => enemy.slowDown(player)
const shadow = ({ player, enemy }: Hit) => enemy.triggerShadowAttack(player)
const explode = ({ player, enemy }: Hit) => world().createExplodeBullet(player, enemy.node.worldPosition)
const thunder = ({ player, enemy }: Hit) => thunderLater(THUNDER_DELAY, player, enemy)
const chain = ({ player, enemy }: Hit) => world().createLightingChain(player, enemy.node)
const shield = ({ player }: Hit) => stats().gainShield(player, 1)

const FIRST_HIT: Row<Hit>[] = [
  chance(P.SELF_DAMAGE_WHEN_HIT_ENEMY, ({ player }) => stats().unsourcedDamage(player, 1)),
  chance(P.CREATE_STAR_DROP_BY_BULLET_FIRST_DAMAGE, dropStarLater),
  chance(P.CREATE_MONEY_BY_BULLET_FIRST_HIT, ({ player, enemy }) =>
    world().createExtraMoney(player, 1, enemy.node.worldPosition),
  ),
  when(
    isMelee,
    chance(P.MELEE_ATTACK_HP_STEAL, ({ player }) => heal(player, 1)),
    chance(P.MELEE_ATTACK_SHIELD_ADD, shield),
  ),
  when(
    isRanged,
    chance(P.FIRST_ATTACK_EXPLODE, explode),
    chance(P.FIRST_ATTACK_BURN, burn),
    chance(P.FIRST_ATTACK_POISON, poison),
    chance(P.FIRST_ATTACK_BLEED, bleed),
    chance(P.FIRST_ATTACK_FREEZE, freeze),
    chance(P.FIRST_ATTACK_THUNDER, thunder),
    chance(P.FIRST_ATTACK_DARKNESS, shadow),
    chance(P.FIRST_ATTACK_STUN, stun),
    chance(P.HORROR_BY_RANGE_BULLET_FIRST_HIT, ({ player, enemy }) => enemy.horrored(player)),
    chance(P.FIRST_ATTACK_LIGHTING_CHAIN, chain),
    chance(P.POISON_LAKE_CREATE_BY_FIRST_ATTACK, ({ player, enemy }) =>
      world().createPoisonLakeBullet(player, enemy.node.worldPosition),
    ),
    chance(P.CREATE_BLOOD_EXPLODE_BY_ATTACK, ({ player, enemy }) =>
      world().createBloodExplode(player, enemy.node.worldPosition),
    ),
    chance(P.BURN_AND_POISON_BY_RANGED_BULLET, (hit) => {
      burn(hit)
      poison(hit)
    }),
    chance(P.GET_SHIELD_BY_RANGED_BULLET_FIRST_HIT, shield),
    chance(P.CREATE_TOGETHER_SIGN_BY_RANGED_BULLET_FIRST_HIT, ({ player, enemy }) =>
      enemy.showSign(EffectType.TOGETHER_SIGN, player),
    ),
    chance(P.SLOW_DOWN_BY_RANGED_BULLET_FIRST_HIT, slow),
    chance(P.CREATE_BACK_POWER_BO_BY_RANGE_BULLET, ({ player, enemy }) =>
      world().createBackPowerBo(player, enemy.node.worldPosition),
    ),
  ),
]

const EVERY_HIT: Row<Hit>[] = [
  has(P.SOLID_DAMAGE_BY_BULLET, ({ player, enemy }, amount) => enemy.solidDamaged(player, amount, true)),
  chance(P.SLOW_DOWN_BY_BULLET_DAMAGE, slow),
  when(
    (hit) => hit.bullet.getSkillType() === SkillType.Main && kills(hit),
    chance(P.HEAL_ALL_MINION_BY_WEAPON_KILL, ({ player }) =>
      world().healAllMinions(MINION_HEAL_SHARE * stats().getMaxHp(player), false),
    ),
  ),
  when(
    isMelee,
    chance(P.MELEE_ATTACK_EXPLODE, explode),
    chance(P.MELEE_ATTACK_BURN, burn),
    chance(P.MELEE_ATTACK_POISON, poison),
    chance(P.MELEE_ATTACK_BLEED, bleed),
    chance(P.MELEE_ATTACK_FREEZE, freeze),
    chance(P.MELEE_ATTACK_THUNDER, thunder),
    chance(P.MELEE_ATTACK_DARKNESS, shadow),
    chance(P.MELEE_ATTACK_STUN, stun),
    chance(P.SLOW_DOWN_BY_MELEE_BULLET, slow),
    has(P.CREATE_MONEY_BY_MELEE_ATTACK, maybeDropCoins),
    chance(P.LIGHTING_CHAIN_BY_MELEE_DAMAGE, chain),
    when(
      ({ enemy }) => !enemy.isBoss() && enemy.isHorrored(),
      chance(P.KILL_BY_MELEE_BULLET_WHEN_HORROR, ({ bullet, enemy }) =>
        extraDamage(bullet, enemy, enemy.getCurHp() + 1, HitType.DAMAGE_NORMAL),
      ),
    ),
    when(
      kills,
      chance(P.SWIFT_CAST_BY_MELEE_KILL, ({ player }) => stats().triggerSwiftCast(player)),
      chance(P.CREATE_HOLY_BO_BY_MELEE_KILL, ({ player }) => world().createHolyBo(player)),
      has(P.HEAL_BY_MELEE_KILL_BASE_ON_ATTACK, ({ player }, share) => {
        if (roll(MELEE_KILL_HEAL_CHANCE)) heal(player, Math.max(1, share * stats().getAttackDamage(player)))
      }),
    ),
  ),
]

/** Blasts, strikes and the like have no range and set none of these off. */
export function runFirstHitEffects(hit: Hit): void {
  if (hit.bullet.getSkillRange() !== SkillRange.NONE) runRows(FIRST_HIT, hit)
}

export function runHitEffects(hit: Hit): void {
  runRows(EVERY_HIT, hit)
}

/** Whether the build spares the projectile's hit limit this once. */
export function isFreeHit({ player, enemy }: Hit, hitType: HitType): boolean {
  const burning = holds(player, P.BURN_NOT_REDUCE_DAMAGE_COUNT) && enemy.isBurned()
  const critChance = hitType === HitType.DAMAGE_CRIT ? valueOf(player, P.CRIT_NOT_REDUCE_DAMAGE_COUNT) : 0
  const critical = critChance > 0 && Utils.randomWithRange(0, 1) < critChance
  return burning || critical || piercesByLuck(player)
}

function piercesByLuck(player: number): boolean {
  const base = valueOf(player, P.PIERCE_BY_LUCK)
  if (base <= 0 || !roll(base * (1 + stats().getLuck(player)) * (holds(player, P.LUCK_RATE_DOUBLE) ? 2 : 1)))
    return false
  stats().triggerLuck(player)
  return true
}

/** Where the enemy is by then; where it was hit, if its node has gone back to the pool meanwhile. */
function dropStarLater({ player, enemy }: Hit): void {
  const id = enemy.getId()
  const hitAt = enemy.node.worldPosition
  after(STAR_DELAY, () => {
    world().createStarDrop(player, enemy.getId() === id && !enemy.isDead() ? enemy.node.worldPosition : hitAt)
  })
}

function maybeDropCoins({ player, enemy }: Hit, coins: number): void {
  const chara = world().getCharaController(player)
  if (!chara || chara.getGoldenSwordCreateMoneyCd() > 0 || !roll(MELEE_COIN_CHANCE)) return
  world().createExtraMoney(player, coins, enemy.node.worldPosition)
  chara.setGoldenSwordCreateMoneyCd(MELEE_COIN_COOLDOWN)
}
