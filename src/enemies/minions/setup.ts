/*
 * Readies a minion for battle. The order is numbers first, then a cleared hit history, a target
 * with the facing that goes with it, and last its skills, effects and an optional first push. The
 * numbers are worked out here from the minion's record and its owner's stats, and the owner's node
 * is also the target of last resort.
 */
import { EffectType, MinionType, PropertyType as P } from '@/data/vocab'
import { holds, raisedBy, stats, valueOf, world } from '@/effects'
import { DataManager } from '@/managers'
import { TOUCH_POWER } from '../body/forces'
import type { MinionController } from './minion-controller'
import { kindOf } from './trigger'

const RUSH_POWER = 3 * TOUCH_POWER

/**
 * Rounds down but never below 1, so 7.9 gives 7 and 0.4 gives 1.
 */
const whole = (value: number) => Math.max(1, Math.floor(value))

export function setUp(minion: MinionController): void {
  const owner = minion._fromCharaIndex
  takeNumbers(minion, owner)
  minion._canRevive = true
  minion._enemyDamagedMap.clear()
  minion._enemyBulletDamagedMap.clear()
  chooseTarget(minion)
  minion.updateDirection()
  minion.checkReversed()
  for (const id of minion._minionData.getSkillIds()) minion.addSkill(id)
  if (DataManager.Instance.isMinionNameOn()) minion.wear(EffectType.NAME, 0)
  minion.wear(EffectType.SHADOW, 0)
  const chara = world().getCharaNode(owner)
  if (chara && valueOf(owner, P.MINION_RUSH_ON_CREATE) !== 0) minion.addBackPowerForce(chara, RUSH_POWER)
}

/** Returns whether it found one. */
export function chooseTarget(minion: MinionController): boolean {
  // With no enemy about, the minion heads for its owner, so true does not mean that there is an
  // enemy.
  minion._moveTargetNode =
    world().getMinionNearestEnemyObj(minion._uid)?.node ?? world().getCharaNode(minion._fromCharaIndex) ?? null
  return minion._moveTargetNode !== null
}

/** Shares of what the owner has at this moment. */
function takeNumbers(minion: MinionController, owner: number): void {
  const data = minion._minionData
  const kind = kindOf(minion)
  const isTurret = kind === MinionType.TURRET
  const isDog = kind === MinionType.DOGGY || kind === MinionType.HELL_DOG
  // The two health bonuses add up before they multiply: 0.2 and 0.3 give a factor of 1.5, not
  // 1.56.
  const hpBonus = stats().getSummonHpMulti(owner) + (isTurret ? valueOf(owner, P.TURRET_HP_MULTI) : 0)
  // A guard's attack grows with its owner's defence instead of the attack damage.
  const strength = kind === MinionType.GUARD ? stats().getDefence(owner) : stats().getAttackDamage(owner)
  minion._maxHp = minion._hp = whole(data.getHpRate() * stats().getMaxHp(owner) * (1 + hpBonus))
  minion._attackDamage = whole(data.getAttackDamageRate() * strength * (1 + stats().getSummonAttackMulti(owner)))
  minion._moveSpeed =
    data.getMoveSpeed() * (1 + stats().getSummonSpeedMulti(owner)) * (isDog ? raisedBy(owner, P.DOG_SPEED_MULTI) : 1)
  minion._collisionPriority = data.getCollisionPriority()
  minion._canNotDead = kind === MinionType.INVINCIBLE_CAT || (isTurret && holds(owner, P.TURRET_NOT_DEAD))
}
