/*
 * Gives the rest of the game one object through which projectiles are created. Its methods hold
 * almost no logic: they fill in defaults, choose a variant such as ring or fan, and put the
 * arguments in the order the creator modules expect. Those modules do the work, reaching the field
 * through the cast and volley code in the dispatch folder. A later block of methods only reports
 * its name to notYet. The one field is a counter shared by both players.
 */
import { notYet } from '@/core/not-yet'
import type { SkillData } from '@/data/records'
import type { MinionController } from '@/enemies/minions/minion-controller'
import type { Node, Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import type { CreateBulletParam } from '../core/create-bullet-param'
import { castSkill } from '../dispatch/cast'
import type { CastArgument } from '../dispatch/requests'
import { createVolley } from '../dispatch/volley-engine'
import { CALLED_SHADOW_ARROW, createArrowFan, createArrowRing, HOLY_ARROW, rainbowArrow, SHADOW_ARROW } from './arrows'
import * as blows from './blows'
import { createCoinFan, createCoinRing } from './coins'
import { createExplosion, createGroundFire, EXPLOSIONS, explode, explodeAroundTurrets } from './explosions'
import * as fields from './fields'
import { createFireBalls } from './fire-balls'
import { createFlyShields } from './fly-shields'
import { createHolyCrescents } from './holy-crescents'
import { createIceBalls } from './ice-balls'
import { createLightningChain, NEW_CHAIN } from './lightning-chain'
import { createMagicBullets, MAGIC_FAN, MAGIC_RING } from './magic-bullets'
import { createReaperSwing } from './minion-attacks'
import { createPoisonLake, createPoisonSmoke } from './poison'
import { createKnockBackWaves } from './shock-waves'
import { dropStar } from './star-drop'
import { createThunder } from './thunder'

/** A world position or a direction. Creators copy it, so callers may pass a vector that goes on changing. */
type Point = Readonly<Vec2>

/**
 * The part of the battle world that puts the players' projectiles on the field. Every operation takes the owning
 * player first; the projectiles themselves come on battle timers, from the next frame on.
 */
export class WeaponCreators {
  /** First hits of either player's summoning staff that have failed since its last summon. */
  _minionStaffFailSummonCount = 0

  /** One attack of a weapon or skill. */
  createBullet(player: number, skillId: number, level: number, ...extra: CastArgument[]): void {
    // The loose extra arguments are gathered into one array, which castSkill takes as a single
    // parameter.
    castSkill(player, skillId, level, extra)
  }

  /**
   * Takes a finished parameter object and skips the skill lookup arguments of createBullet. The
   * type parameter keeps the callbacks inside the object tied to the right kind of bullet.
   */
  _createBullet<T extends BulletController>(player: number, param: CreateBulletParam<T>): void {
    createVolley(player, param)
  }

  /**
   * Goes through createExplosion, whereas the underscored method below names the plain kind
   * outright. Swapping one for the other therefore changes which code decides on the explosion.
   */
  createExplodeBullet(player: number, position: Point, isRepeat = false): void {
    createExplosion(player, position, isRepeat)
  }

  /**
   * Always the plain kind. The freeze, poison, blood and curse methods that follow differ from it
   * only in the EXPLOSIONS entry they pass.
   */
  _createExplodeBullet(player: number, position: Point, isRepeat = false): void {
    explode(EXPLOSIONS.PLAIN, player, position, isRepeat)
  }

  createFreezeExplodeBullet(player: number, position: Point, isRepeat = false): void {
    explode(EXPLOSIONS.FREEZE, player, position, isRepeat)
  }

  createPoisonExplodeBullet(player: number, position: Point, isRepeat = false): void {
    explode(EXPLOSIONS.POISON, player, position, isRepeat)
  }

  createBloodExplode(player: number, position: Point, isRepeat = false): void {
    explode(EXPLOSIONS.BLOOD, player, position, isRepeat)
  }

  createCurseExplode(player: number, position: Point, isRepeat = false): void {
    explode(EXPLOSIONS.CURSE, player, position, isRepeat)
  }

  /**
   * Takes no position, only a count, since the places come from the turrets.
   */
  createExplodeAroundTurrets(player: number, count: number): void {
    explodeAroundTurrets(player, count)
  }

  createFireBullet(player: number, position: Point): void {
    createGroundFire(player, position)
  }

  /** Strikes without the random delay of `createThunderBullet`. */
  _createThunderBullet(player: number, position: Point): void {
    createThunder(player, position)
  }

  /**
   * Leave out the last argument to start a new chain; a chain that is already under way passes on
   * what it has left. It starts from a node, not from a fixed position.
   */
  createLightingChain(player: number, from: Node, remaining = NEW_CHAIN): void {
    createLightningChain(player, from, remaining)
  }

  createPoisonLakeBullet(player: number, position: Point): void {
    createPoisonLake(player, position)
  }

  createPoisonSmokeBullet(player: number, position: Point): void {
    createPoisonSmoke(player, position)
  }

  createFlyShieldBullet(player: number, count: number): void {
    createFlyShields(player, count)
  }

  /**
   * The arrow kind is worked out for this player on each call, while the shadow and holy arrows
   * use fixed kinds. The ring may start from a given position, or from none.
   */
  createRainbowArrow(player: number, count: number, position?: Point | null): void {
    createArrowRing(rainbowArrow(player), player, count, position)
  }

  /**
   * The fan takes waves and an optional bow record, but no position, which is the reverse of the
   * ring.
   */
  createRainbowArrowInDirection(player: number, count: number, waves = 1, bow?: SkillData | null): void {
    createArrowFan(rainbowArrow(player), player, count, waves, bow)
  }

  /**
   * The only one of the three arrow rings without a position parameter.
   */
  createShadowArrow(player: number, count: number): void {
    createArrowRing(SHADOW_ARROW, player, count)
  }

  /**
   * The noChain flag swaps in a different arrow kind and leaves the count and waves alone. It
   * stands before the bow, so a caller with a bow must also state the flag, usually as false.
   */
  createShadowArrowInDirection(
    player: number,
    count: number,
    waves = 1,
    noChain = false,
    bow?: SkillData | null,
  ): void {
    createArrowFan(noChain ? CALLED_SHADOW_ARROW : SHADOW_ARROW, player, count, waves, bow)
  }

  createHolyArrow(player: number, count: number, position?: Point | null): void {
    createArrowRing(HOLY_ARROW, player, count, position)
  }

  /**
   * Same shape as the rainbow fan, so the bow is the fourth argument here but the fifth for shadow
   * arrows.
   */
  createHolyArrowInDirection(player: number, count: number, waves = 1, bow?: SkillData | null): void {
    createArrowFan(HOLY_ARROW, player, count, waves, bow)
  }

  /**
   * Coins take no waves and no position; ring or fan is the only choice, made by calling this
   * method or the next.
   */
  createMoneyBullet(player: number, count: number): void {
    createCoinRing(player, count)
  }

  createMoneyBulletInDirection(player: number, count: number): void {
    createCoinFan(player, count)
  }

  /**
   * Splits come before waves, and both are plain numbers, so the compiler will not notice if they
   * are swapped. The thunder strike's call with 5 and 1 means five missiles in one wave.
   */
  createMagicBullet(player: number, splits: number, waves: number, position?: Point | null): void {
    createMagicBullets(player, splits, waves, MAGIC_RING, position)
  }

  /**
   * Same creator as the ring, with only the aim setting exchanged.
   */
  createMagicBulletInDirection(player: number, splits: number, waves: number): void {
    createMagicBullets(player, splits, waves, MAGIC_FAN)
  }

  /**
   * Builds an aim from the given direction in place of the ring or fan constant. The position
   * comes second here but last in the creator, so the order must be kept when editing.
   */
  createMagicBulletInPos(player: number, position: Point, direction: Point, splits: number, waves: number): void {
    createMagicBullets(player, splits, waves, { createDirection: direction }, position)
  }

  /**
   * Position and direction may each be null on their own, and one wave is the default.
   */
  createHolyBo(player: number, position?: Point | null, direction?: Point | null, waves = 1): void {
    createHolyCrescents(player, position, direction, waves)
  }

  createIceBall(player: number, count: number, position?: Point | null): void {
    createIceBalls(player, count, position)
  }

  /**
   * The optional position precedes the waves, so asking for more waves at the default place means
   * passing null or undefined first.
   */
  createBackPowerBo(player: number, position?: Point | null, waves = 1): void {
    createKnockBackWaves(player, position, waves)
  }

  /**
   * The index starts at 0 for a fresh claw; repeats pass their own. The call goes through the
   * blows namespace, whose functions share their names with these methods.
   */
  createClaw(player: number, againIndex = 0, position?: Point | null): void {
    blows.createClaw(player, againIndex, position)
  }

  createBigBlade(player: number): void {
    blows.createBigBlade(player)
  }

  createBleedAttack(player: number, waves = 1): void {
    blows.createBleedAttack(player, waves)
  }

  /**
   * Neither this nor the shadow area takes anything but the player, so place and size are settled
   * in the fields module.
   */
  createSlowDownArea(player: number): void {
    fields.createSlowDownArea(player)
  }

  createShadowArea(player: number): void {
    fields.createShadowArea(player)
  }

  /**
   * Position and direction are both optional and are handed on as they came, null included.
   */
  createFireBall(player: number, count: number, position?: Point | null, direction?: Point | null): void {
    createFireBalls(player, count, position, direction)
  }

  createStarDrop(player: number, position: Point): void {
    dropStar(player, position)
  }

  /**
   * The caller supplies the final argument as a ready damage number, with position and direction
   * both required.
   */
  createDeadGodAttack(player: number, position: Point, direction: Point, damage: number): void {
    createReaperSwing(player, position, direction, damage)
  }

  /**
   * From here to the end of the class the methods pass their name to notYet and do nothing else.
   * The string repeats the method name by hand, so the two must be changed together.
   */
  createMagicBo(_player: number): void {
    notYet('createMagicBo')
  }

  createFireBo(_player: number, _waves: number): void {
    notYet('createFireBo')
  }

  /**
   * The default of 1 applies only when waves is undefined, so a caller that has just a position
   * passes undefined before it.
   */
  createIceBo(_player: number, _waves = 1, _position?: Point | null): void {
    notYet('createIceBo')
  }

  createHolyNova(_player: number, _waves = 1): void {
    notYet('createHolyNova')
  }

  createEvilFireBo(_player: number, _waves = 1): void {
    notYet('createEvilFireBo')
  }

  createFriendBall(_player: number, _splits = 1): void {
    notYet('createFriendBall')
  }

  /**
   * The target is required and the start is optional, in that order, although a shot runs from
   * start to target.
   */
  createMagicBlast(_player: number, _target: Point, _count: number, _start?: Point | null): void {
    notYet('createMagicBlast')
  }

  createIceStaffSub(_player: number, _beam: BulletController, _index: number, _level: number): void {
    notYet('createIceStaffSub')
  }

  createLazerSub(_player: number, _beam: BulletController, _index: number, _level: number): void {
    notYet('createLazerSub')
  }

  createBaseballBall(_player: number, _count: number): void {
    notYet('createBaseballBall')
  }

  createWindArrow(_player: number, _count: number): void {
    notYet('createWindArrow')
  }

  createWindAttack(_player: number, _position: Point): void {
    notYet('createWindAttack')
  }

  createFlash(_player: number): void {
    notYet('createFlash')
  }

  /**
   * The four step-and-emote moves take only the player, matching the functions in
   * special-moves.ts.
   */
  createHadouken(_player: number): void {
    notYet('createHadouken')
  }

  createUltraHadouken(_player: number): void {
    notYet('createUltraHadouken')
  }

  createShoryuken(_player: number): void {
    notYet('createShoryuken')
  }

  createUltraShoryuken(_player: number): void {
    notYet('createUltraShoryuken')
  }

  createCurseFire(_player: number, _count: number): void {
    notYet('createCurseFire')
  }

  createPhantom(_player: number, _position: Point): void {
    notYet('createPhantom')
  }

  /**
   * The flag defaults to false and sits ahead of the position, so giving a position means stating
   * the flag too.
   */
  createMifaBall(_player: number, _count: number, _isExtra = false, _position?: Point | null): void {
    notYet('createMifaBall')
  }

  createGodSword(_player: number, _count: number): void {
    notYet('createGodSword')
  }

  createMiniStar(_player: number, _count: number): void {
    notYet('createMiniStar')
  }

  /**
   * Wild magic calls a method of this name on the world's shots with a count of 1, so the order of
   * player and count matters to it.
   */
  createThunderBall(_player: number, _count: number): void {
    notYet('createThunderBall')
  }

  createMultiRotateBlade(_player: number): void {
    notYet('createMultiRotateBlade')
  }

  createChaosStone(_player: number, _count: number, _position?: Point | null): void {
    notYet('createChaosStone')
  }

  createJudgementSword(_player: number, _count: number): void {
    notYet('createJudgementSword')
  }

  /**
   * The skill may be missing here but not in the method below. This mirrors wild-magic.ts, where
   * the first function may have to pick a skill and the second must be told which one to cast.
   */
  createWildMagic(_player: number, _level: number, _skillId?: number | null): void {
    notYet('createWildMagic')
  }

  realCreateWildMagic(_player: number, _level: number, _skillId: number): void {
    notYet('realCreateWildMagic')
  }

  createTurretBulletInPos(_player: number, _position: Point, _direction: Point): void {
    notYet('createTurretBulletInPos')
  }

  /**
   * Position and direction have the same type, so the compiler cannot catch the two being swapped.
   */
  createWarriorSwordAttack(_player: number, _position: Point, _direction: Point, _damage: number): void {
    notYet('createWarriorSwordAttack')
  }

  createSkeletonArrowAttack(_player: number, _position: Point, _direction: Point, _damage: number): void {
    notYet('createSkeletonArrowAttack')
  }

  /**
   * Refers to the minion itself, so its current place can be read from the controller instead of
   * being passed along.
   */
  createBossRotate(_player: number, _minion: MinionController, _damage: number): void {
    notYet('createBossRotate')
  }
}
