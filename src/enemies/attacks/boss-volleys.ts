// The shots that leave from a boss. None can be blocked, and the waves end with the boss.
import { Utils } from '@/core/utils'
import { SkillName } from '@/data/vocab'
import * as boss from './boss-flyers'
import { EnemyBulletCommonAnimController, EnemyBulletController } from './enemy-bullet-controller'
import { EnemyBulletAccAttackController } from './flyers'
import { fan, type Pattern, ring, volley } from './volley'

/** Degrees by which each ring of axes is turned against the one before. */
const AXE_TURN = 6

/**
 * `as const` types the key as one of seven exact strings, so a look outside 2 to 8 does not
 * compile.
 */
const bead = (look: 2 | 3 | 4 | 5 | 6 | 7 | 8) => `EnemyBulletMoveAttackObj${look}` as const
/**
 * Ignores the round, so neither the aim nor the wave sways the bearing.
 */
const anywhere = () => Utils.randomWithRange(0, 360)

/**
 * Kept apart from the table so that BOSS_SPEAR can put a check in front of it.
 */
const spears = volley({
  key: 'EnemyBulletSpearObj',
  type: EnemyBulletController,
  timing: 'at once',
  spread: fan(),
  sound: 'throw_shuriken',
})

/**
 * `satisfies` checks each entry against SkillName and Pattern yet keeps the table's own type, so
 * its readers can still tell which skills it holds.
 */
export const BOSS_VOLLEYS = {
  [SkillName.BOSS_BULLET_ANGLE]: volley({
    key: [bead(2), bead(3), bead(8)],
    type: EnemyBulletController,
    timing: 'at once',
    spread: fan(),
  }),
  [SkillName.BOSS_BULLET_ANGLE_ACC]: volley({
    key: 'EnemyBulletAccBallObj',
    type: EnemyBulletAccAttackController,
    timing: 'at once',
    spread: fan(),
  }),
  [SkillName.BOSS_SHIFT_FRONT]: volley({
    key: 'EnemyBulletShiftObj',
    type: boss.EnemyBulletShiftController,
    spread: fan({ jitter: 10 }),
  }),
  [SkillName.BOSS_FOLLOW_FIRE_BALL]: volley({
    key: 'EnemyBulletFollowFireBallObj',
    type: boss.EnemyBulletFollowFireBallController,
    timing: 'at once',
    spread: fan({ step: 40 }),
    // The shot's onInit clears its target, so this has to come after initParam. Handed null, the
    // shot stands still for its whole life.
    prepare: (shot, { target }) => shot.setMoveTarget(target),
  }),
  [SkillName.BOSS_BULLET_ROUND]: volley({
    key: [bead(2), bead(4), bead(7), bead(8)],
    type: EnemyBulletController,
    spread: ring,
    waveSound: 'throw_all',
  }),
  [SkillName.BOSS_BULLET_FLOWER]: volley({
    key: 'EnemyBulletFlowerObj',
    type: boss.EnemyBulletFlowerController,
    spread: ring,
    // The centre is converted through the shot's parent, so the shot must already be in its layer.
    // Even waves turn anticlockwise and odd ones clockwise: wave 2 passes true, wave 3 false.
    prepare: (shot, { place }, bearing, wave) => shot.setTargetWorldPos(place, bearing, wave % 2 === 0),
  }),
  [SkillName.BOSS_BOUNCE_FIRE_BALL]: volley({
    key: 'EnemyBulletBounceFireBallObj',
    type: boss.EnemyBulletBounceFireBallController,
    layer: 'EnemyBulletBossNode',
    timing: 'at once',
    spread: ring,
  }),
  [SkillName.BOSS_SPEAR]: (skillData, attacker, damage) => {
    // An attacker that is already dead when the pattern is called throws nothing.
    if (!attacker.isDead()) spears(skillData, attacker, damage)
  },
  [SkillName.BOSS_EXPLODE_BALL]: volley({
    key: 'EnemyBulletExplodeBallObj',
    type: boss.EnemyBulletExplodeBallController,
    timing: 'one a wave',
    spread: anywhere,
  }),
  [SkillName.BOSS_BULLET_ROUND_SLOW_ACC]: volley({
    key: 'EnemyBulletSlowAccObj',
    type: boss.EnemyBulletSlowAccController,
    // Wave 0 keeps the bearings of the plain ring; wave 5 adds 30 degrees to each.
    spread: (round) => ring(round) + AXE_TURN * round.wave,
    sound: 'enemy_skill_fly_axe',
  }),
  [SkillName.BOSS_BULLET_GUN_FOLLOW]: volley({ key: bead(5), type: EnemyBulletController, spread: fan() }),
  [SkillName.BOSS_BULLET_GUN_ROTATE]: volley({
    key: [bead(5), bead(7)],
    type: EnemyBulletController,
    // The record's rotate speed serves here as degrees per wave, not per second: at 15, wave 4 has
    // an aim of 60. The aim is replaced in a copy, so the round itself keeps its own.
    spread: (round) => ring({ ...round, aim: round.wave * round.skillData.getRotateSpeed(1) }),
  }),
  [SkillName.BOSS_GLOST_FIRE_FRONT]: volley({
    key: 'EnemyBulletGlostFireFrontObj',
    type: EnemyBulletCommonAnimController,
    timing: 'at once',
    spread: fan(),
    staysUpright: true,
  }),
  [SkillName.BOSS_GLOST_FIRE_STAY]: volley({
    key: 'EnemyBulletGlostFireStayObj',
    type: boss.EnemyBulletGlostFireStayController,
    spread: fan({ jitter: 20 }),
    staysUpright: true,
  }),
  [SkillName.BOSS_GLOST_FIRE_LOCK]: volley({
    key: 'EnemyBulletGlostFireLockObj',
    type: boss.EnemyBulletGlostFireLockController,
    spread: ring,
    staysUpright: true,
    waveSound: 'throw_all',
    // This class does not clear its target in onInit, so handing one over at each launch, even
    // null, replaces that of an earlier life. With null the shot keeps its heading after the halt.
    prepare: (shot, { target }) => shot.setTargetNode(target),
  }),
  [SkillName.BOSS_3_BO]: volley({
    key: bead(6),
    type: EnemyBulletController,
    spread: fan({ jitter: 15 }),
    sound: 'throw_shuriken',
  }),
  [SkillName.BOSS_BULLET_OUT_IN]: volley({
    key: 'EnemyBulletOutInObj',
    type: boss.EnemyBulletOutInController,
    spread: ring,
    waveSound: 'throw_all',
  }),
  [SkillName.BOSS_BULLET_RAND]: volley({
    key: bead(8),
    type: EnemyBulletController,
    timing: 'one a wave',
    spread: anywhere,
  }),
} satisfies Partial<Record<SkillName, Pattern>>
