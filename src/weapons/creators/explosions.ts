/*
 * Creates the explosions and the fires they leave behind. An Explosion record describes each kind,
 * and explode is the one path that turns a record into a shot, adds the effects common to all
 * kinds and plans the aftermath. A plain explosion may first turn into ice or poison, and the
 * death of a blast may bring one repeat. Explosions and fires can set each other off, so a change
 * to one of them reaches the other.
 */
import type { SoundName } from '@/app/audio/sound-table'
import type { BattleLayer } from '@/battle/world/layers'
import {
  BattleRemainType,
  EffectType,
  HitType,
  MinionType,
  PropertyType as P,
  SkillName,
  SpecialWordType,
} from '@/data/vocab'
import {
  after,
  attackShare,
  cappedByAttack,
  heal,
  rollIfAny,
  stats,
  times,
  valueOf,
  wins,
  world,
  worthOf,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { AFTERMATH_DELAY, scattered } from '../core/shared-traits'
import { extraDamage, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf } from '../dispatch/requests'
import type { ShotKey } from '../shot-keys'
import { createIceBall } from './ice-balls'

const GRENADE_COOLDOWN_CUT = 0.05
const AFTERSHOCK_ATTACK_SHARE = 0.1
const TURRET_BLAST_SCATTER = 150

/**
 * What sets one kind apart from the others. Effects shared by all kinds belong in explode or
 * onExplosionHit instead.
 */
interface Explosion {
  record: SkillName
  word: SpecialWordType
  key: ShotKey
  sound: SoundName
  layer: BattleLayer
  hitType: HitType
  /** Otherwise the picture is turned to the player's aim. */
  upright: boolean
  /**
   * Left on the ground once AFTERMATH_DELAY has passed, whether or not anyone was hit.
   */
  mark: BattleRemainType
  /**
   * Replaces the damage the shot would otherwise have. Left out or 0, it changes nothing.
   */
  fixedDamage?: number
  /**
   * Runs for each enemy hit, even one that the hit has killed, so a kind that needs a living enemy
   * must check for itself.
   */
  onHit?(player: number, enemy: EnemyController): void
  /**
   * Runs once per explosion, after its mark, and for repeats as well.
   */
  aftermath?(player: number, position: Readonly<Vec2>): void
}

const PLAIN: Explosion = {
  record: SkillName.EXPLODE,
  word: SpecialWordType.EXPLODE,
  key: 'BulletExplodeObj',
  sound: 'boom_fire',
  layer: 'BulletNode',
  hitType: HitType.DAMAGE_BOOM,
  upright: true,
  mark: BattleRemainType.EXPLODE,
}

const FREEZE: Explosion = {
  record: SkillName.ICE_EXPLODE,
  word: SpecialWordType.ICE_EXPLODE,
  key: 'BulletExplodeIceObj',
  sound: 'boom_ice',
  layer: 'BulletNode',
  hitType: HitType.DAMAGE_FREEZE,
  upright: false,
  mark: BattleRemainType.FREEZE,
  // The ice balls start from the place of the explosion, and their number is the property's value.
  aftermath(player, position) {
    const balls = valueOf(player, P.CREATE_ICE_BALL_BY_ICE_EXPLODE)
    if (balls > 0) createIceBall(player, balls, position)
  },
}

const POISON: Explosion = {
  record: SkillName.POISON_EXPLODE,
  word: SpecialWordType.POISON_EXPLODE,
  key: 'BulletExplodePoisonObj',
  sound: 'boom_poison',
  layer: 'BulletNode',
  hitType: HitType.DAMAGE_POISON,
  upright: false,
  mark: BattleRemainType.EXPLODE,
  onHit(player, enemy) {
    enemy.poisoned(player)
    if (wins(player, P.POSION_SIGN_BY_POISON_EXPLODE)) enemy.showSign(EffectType.POISON_SIGN, player)
  },
}

const BLOOD: Explosion = {
  record: SkillName.BLOOD_EXPLODE,
  word: SpecialWordType.BLOOD_EXPLODE,
  key: 'BulletBloodExplodeObj',
  sound: 'boom_blood',
  layer: 'BulletNode',
  hitType: HitType.DAMAGE_NORMAL,
  upright: true,
  mark: BattleRemainType.BLOOD,
  // Heals 1 for each enemy hit, killed or not: a blast that catches four heals four times.
  onHit: (player) => heal(player, 1),
}

const CURSE: Explosion = {
  record: SkillName.CURSE_EXPLODE,
  word: SpecialWordType.CURSE_EXPLODE,
  key: 'BulletCurseExplodeObj',
  sound: 'boom_curse',
  layer: 'Bullet2Node',
  hitType: HitType.DAMAGE_NORMAL,
  upright: true,
  mark: BattleRemainType.EXPLODE,
  fixedDamage: 1,
  onHit(player, enemy) {
    if (!enemy.isDead()) enemy.showSign(EffectType.CURSE_SIGN, player)
  },
}

function _createExplodeBullet(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  explode(PLAIN, player, position, isRepeat)
}

export function createFreezeExplodeBullet(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  explode(FREEZE, player, position, isRepeat)
}

export function createPoisonExplodeBullet(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  explode(POISON, player, position, isRepeat)
}

export function createBloodExplode(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  explode(BLOOD, player, position, isRepeat)
}

export function createCurseExplode(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  explode(CURSE, player, position, isRepeat)
}

/** A plain explosion, unless the build turns it into another kind. */
export function createExplodeBullet(player: number, position: Readonly<Vec2>, isRepeat = false): void {
  // Both changes are decided before either is used, and poison wins when both come true.
  const freezes = wins(player, P.EXPLODE_CHANGE_TO_ICE_EXPLODE)
  const poisons = wins(player, P.EXPLODE_CHANGE_TO_POISON_EXPLODE)
  if (poisons) createPoisonExplodeBullet(player, position, isRepeat)
  else if (freezes) createFreezeExplodeBullet(player, position, isRepeat)
  else _createExplodeBullet(player, position, isRepeat)
}

/** A repeat cannot repeat, which ends the chain. */
function explode(kind: Explosion, player: number, at: Readonly<Vec2>, isRepeat: boolean): void {
  // The mark, the fire and the aftermath use the place after a delay. A copy keeps it fixed even
  // if the caller passed the position of a node that moves on.
  const position = at.clone()
  fireAbility(player, recordOf(kind.record), kind.word, {
    resourceName: kind.key,
    createNode: kind.layer,
    soundName: kind.sound,
    createWorldPos: position,
    lockDirection: kind.upright,
    afterInitCallback(bullet) {
      // The property is an addition to the normal size: 0.5 makes the blast 1.5 times as large.
      bullet.multiScale(1 + stats().getExplodeScaleMulti(player))
      bullet.setHitType(kind.hitType)
      if (kind.fixedDamage) bullet.setDamage(kind.fixedDamage)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        kind.onHit?.(player, enemy)
        // Asked after the kind's own effect, so an enemy that dies of either the hit or that
        // effect gets no further damage.
        if (!enemy.isDead()) onExplosionHit(player, bullet, enemy)
      })
      // The repeat starts only when this blast dies, at the place the callback is given.
      if (!isRepeat) bullet.setDeadCallback((place) => maybeRepeat(kind, player, place))
      after(AFTERMATH_DELAY, () => {
        world().createRemainObj(kind.mark, position)
        if (wins(player, P.CREATE_FIRE_BY_EXPLODE)) createFireBullet(player, position)
        kind.aftermath?.(player, position)
      })
    },
  })
}

function maybeRepeat(kind: Explosion, player: number, position: Readonly<Vec2>): void {
  if (!wins(player, P.CREATE_EXPLODE_AGAIN)) return
  // A plain repeat goes through the choice of kind again and may come out as ice or poison. The
  // other kinds repeat as themselves.
  if (kind === PLAIN) createExplodeBullet(player, position, true)
  else explode(kind, player, position, true)
}

function onExplosionHit(player: number, bullet: BulletController, enemy: EnemyController): void {
  const hpShare = valueOf(player, P.EXPLODE_TRIGGER_ENEMY_CUR_HP_DAMAGE)
  // The share is taken from the hp the enemy has left after the hit: 0.2 of 1000 is 200, unless
  // the cap by attack is lower.
  if (hpShare > 0) extraDamage(bullet, enemy, cappedByAttack(player, hpShare * enemy.getCurHp()), HitType.DAMAGE_NORMAL)
  // Decided for each enemy hit, so a blast that wins it on four enemies shortens the cooldown by 4
  // × 0.05 = 0.2.
  if (wins(player, P.SKILL_701_CD_REDUCE_BY_EXPLODE)) {
    stats().reduceSpecificSkillCd(player, SkillName.GRENADE, GRENADE_COOLDOWN_CUT)
  }
  // The aftershock deals a tenth of the attack. It is plain extra damage and not a new explosion,
  // so it starts no chain.
  if (rollIfAny(worthOf(player, P.EXPLODE_DAMAGE_BY_EXPLODE))) {
    extraDamage(bullet, enemy, attackShare(player, AFTERSHOCK_ATTACK_SHARE), HitType.DAMAGE_BOOM)
  }
}

export function createFireBullet(player: number, at: Readonly<Vec2>): void {
  // Copied for the burn mark, which is drawn after a delay.
  const position = at.clone()
  fireAbility(player, recordOf(SkillName.FIRE), SpecialWordType.FIRE, {
    resourceName: 'BulletFireObj',
    createNode: 'BulletDownNode',
    createWorldPos: position,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FIRE)
      // What a fire sets off comes when it goes out, not when it lands. Its explosion is not a
      // repeat, so it may repeat and leave a fire in turn.
      bullet.setDeadCallback((place) => {
        if (wins(player, P.CREATE_EXPLODE_BY_FIRE_DEAD)) createExplodeBullet(player, place)
        if (wins(player, P.CREATE_THUNDER_BY_FIRE_DISAPPER)) world().shots.createThunderBullet(player, place)
      })
      after(AFTERMATH_DELAY, () => world().createRemainObj(BattleRemainType.FIRE, position))
    },
  })
}

/** The turrets of both players count. */
export function createExplodeAroundTurrets(player: number, count: number): void {
  for (const minion of world()._minionObjs.items) {
    // Other minions and dead turrets are passed over. Nothing here asks who owns the turret.
    if (minion.isDead() || minion.getMinionData().getMinionType() !== MinionType.TURRET) continue
    const place = minion.node.worldPosition
    // Each blast is scattered anew around its turret: a count of 3 with two turrets makes 6
    // explosions.
    times(count, () => createExplodeBullet(player, scattered(place, TURRET_BLAST_SCATTER)))
  }
}
