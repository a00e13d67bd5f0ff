// The attacks that come without a warning of the factory's.
import { Utils } from '@/core/utils'
import { DamageType, SkillName as Skill } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { AudioManager } from '@/managers'
import { FAN_STEP, heading } from '../../compat/bearings'
import { LegacySkillName } from '../../compat/vocab'
import type { EnemyBulletFlyAxeController, EnemyBulletSplitController } from '../shots/flyers'
import { type Kind, SHOTS } from '../shots/kinds'
import type { Cast, Pattern } from './cast'
import { aimed, circle, defendable, eachRing, fan, onEnemy, ringSize, spread, timed } from './shapes'

/**
 * Turns an enemy's skill number into shots by way of the VOLLEYS table. An entry is a function of
 * a Cast, which supplies the positions, the aim, the parameters and the timers, and through which
 * the shots are made. Plain entries come straight from the shape helpers, while the constants
 * above the table build those that need a path or callback of their own. The callback passed along
 * with a kind prepares the new shot; bouncing, splitting or flying home is then up to the shot's
 * controller. What one cast must remember lives in its own closures.
 */
const MOVE_ATTACKS: Partial<Record<number, Kind>> = { 2: SHOTS.move2, 3: SHOTS.move3, 4: SHOTS.move4 }
const HOMING_FAN_STEP = 40
const AXE_HEAD_START = 20
const WAVE_HEAD_START = 50
/** Gives a wave a direction even when its boss stands on the character. */
const WAVE_NUDGE = 0.01
const ROCKS = { spacing: 100, firstPlace: 2, growth: 0.25, gap: 0.2 }
const THUNDER_FOLLOW_UP = { seconds: 1.3, variant: 4 }
/** Rocks roll in from the left, the right, above or below. */
const ROLL_DIRECTIONS = [new Vec2(1, 0), new Vec2(-1, 0), new Vec2(0, -1), new Vec2(0, 1)]

/**
 * Without an enemy the blade keeps the direction and scale that it was made with.
 */
const slash = onEnemy(SHOTS.slash, (blade, { enemy }) => {
  if (!enemy) return
  blade.setBladeDirection(enemy.getCurDirection(), enemy.isFaceRight())
  blade.setScale(enemy.getScaleRate())
})

const thunderOnChara: Pattern = (cast) =>
  cast.fire(SHOTS.thunder, cast.charaNode, ({ node }) =>
    cast.followUp(THUNDER_FOLLOW_UP.seconds, node.worldPosition, THUNDER_FOLLOW_UP.variant),
  )

/** The first wave and every other one turn the other way. */
const flowers: Pattern = (cast) => {
  for (let wave = 0; wave < cast.count; wave++) {
    // The petals and their centre are read when the wave's timer runs, so a later wave starts from
    // where its boss is by then. With an interval of 0.5 and a count of 3, waves go out at 0, 0.5
    // and 1 second.
    cast.after(wave * cast.interval, () =>
      spread(cast, SHOTS.flower, {
        count: cast.param(),
        setUp: (petal) => petal.setTargetWorldPos(cast.source(), petal.getMoveDirection().bearing(), wave % 2 === 0),
      }),
    )
  }
}

/**
 * The axe brakes to a halt, calls `onTurn` there if one was given, and then flies home.
 */
const axes = (kind: Kind<EnemyBulletFlyAxeController>, onTurn?: (cast: Cast, place: Vec2) => void): Pattern =>
  timed(
    onEnemy(kind, (axe, cast) => {
      const direction = cast.aimVector().normalize()
      axe.node.worldPosition = cast.source().addScaled(direction, AXE_HEAD_START)
      axe.setMoveDirection(direction)
      // An axe without an active target ends as soon as it turns back, so the boss's node has to
      // be set here.
      axe.setMoveTarget(cast.enemyNode)
      if (onTurn) axe.setHalfCallback((place) => onTurn(cast, place))
    }),
  )

/**
 * The ring opens where the axe turned, not at the boss. A third part in the parameter replaces
 * each splinter's speed.
 */
function splinters(cast: Cast, from: Vec2): void {
  spread(cast, SHOTS.splinter, { from, count: ringSize(cast), setUp: (shot) => shot.setCustomParam(cast.parts()) })
}

const rockLine: Pattern = (cast) => {
  const direction = cast.aimVector().normalize()
  for (let index = 0; index < cast.count; index++) {
    // Worked out during the cast and not in the timer, so the line stays straight even if the boss
    // moves on. Rock 0 lands 200 units out at scale 1, and rock 3 lands 500 units out at scale
    // 1.75, 0.6 seconds later.
    const spot = cast.source().addScaled(direction, (index + ROCKS.firstPlace) * ROCKS.spacing)
    cast.after(index * ROCKS.gap, () => cast.fire(SHOTS.rock, spot, (rock) => rock.setScale(1 + ROCKS.growth * index)))
  }
  // Outside the loop, so the sound plays once for the whole line.
  AudioManager.Instance.playSound('enemy_skill_rock')
}

const bossWave =
  (kind: Kind, headStart: number, nudge = 0): Pattern =>
  (cast) => {
    // A zero aim has no direction to normalize. With the nudge it becomes (0, 0.01) and so points
    // straight up, while an aim of some hundred units hardly changes.
    const direction = cast.aimVector().add({ x: 0, y: nudge }).normalize()
    cast.fire(kind, cast.source().addScaled(direction, headStart), (wave) => wave.setMoveDirection(direction))
  }

const selfShoot: Pattern = (cast) => {
  // The aim is taken before the shot is made, so it is the one from the moment of the cast.
  const direction = cast.aimVector()
  // Taken at the cast, since the shot may end long after its boss has died.
  const isAlive = cast.enemy?.watchLife()
  cast.fire(SHOTS.selfShoot, cast.enemyNode, (shot) => {
    shot.setMoveDirection(direction)
    shot.setFinishCallback((end) => {
      // The boss reappears where its shot ended. The shot reports this once, whatever ended it,
      // and a boss that is dead by then is left alone.
      if (isAlive?.()) cast.enemyNode.worldPosition = end
    }, cast.factory._battleCameraNode)
  })
}

const splitBurst = (base: Kind<EnemyBulletSplitController>, burst: Kind): Pattern =>
  onEnemy(base, (shell, cast) => {
    // Read while the shell is being set up and not in its callback, which comes a second later.
    // The burst thus opens where the shell stands, even if the boss has walked away.
    const from = cast.source()
    shell.setCallback(() => spread(cast, burst, { from }))
  })

/** Each second fan goes on outwards, away from the enemy. */
const splitFan = fan(SHOTS.splitMulti, FAN_STEP, (shot, cast) =>
  shot.setCallback((from) => {
    // The line from the boss through the splitting shot gives the bearing. `subtract` works in
    // place, so the clone keeps `from` intact as the start of the second fan.
    const bearing = from.clone().subtract(cast.source()).bearing()
    // These shots get no callback, so they do not split again and the chain ends after two fans.
    spread(cast, SHOTS.splitMulti, { from, bearing, count: cast.param(), step: FAN_STEP })
  }),
)

const atArenaCentre: Pattern = (cast) => {
  const centre = cast.factory.getBarrierCenterWorldPos()
  cast.timed(() =>
    cast.fire(SHOTS.stand, cast.enemyNode, (shot) => {
      // The shots of one cast share `centre`, hence the clone before the subtraction. The
      // direction is worked out per shot, so it still points to the centre after the boss has
      // moved.
      shot.setMoveDirection(centre.clone().subtract(cast.source()))
      defendable(shot)
    }),
  )
}

/** The attack's damage is the number of hits that it stops. */
const shield: Pattern = (cast) => {
  const { enemy } = cast
  const isAlive = enemy?.watchLife()
  cast.show(SHOTS.shield, cast.enemyNode, (made) => {
    made.setMoveTarget(cast.enemyNode)
    // An enemy that cannot hold a shield, or has died, gets none, and the one just made is removed
    // so that it is not left without an owner.
    if (enemy?.bindShield && isAlive?.()) enemy.bindShield(made)
    else made.removeShield()
  })
}

/** Takes the place, the variant and the type of damage. */
const groundFire: Pattern = (cast) => {
  // Swaps the path's last character for the variant, so variant 3 turns a final 1 into 3. This
  // works for one-digit variants only. A missing or zero variant counts as 1.
  const path = SHOTS.fire1.path.slice(0, -1) + (cast.extraNumber(1) || 1)
  // The kind is copied with its new path, which leaves the shared entry in SHOTS as it was.
  cast.fire({ ...SHOTS.fire1, path }, cast.extraPoint(0) ?? cast.enemyNode, (fire) =>
    fire.setDamageType(cast.extraNumber(2) || DamageType.NORMAL),
  )
}

/** Takes the number of rocks. Each starts a whole canvas away from the character. */
const rollingRocks: Pattern = (cast) => {
  const { _canvasWidth: width, _canvasHeight: height } = cast.factory
  cast.timed(() => {
    // The draw runs from 1 to 4, and the subtraction makes it an index from 0 to 3.
    const direction = ROLL_DIRECTIONS[Utils.randomIntegerWithRange(1, 4) - 1]
    const aside = Utils.randomWithRange(-1, 1) / 2
    // The axis of the roll is offset by a whole canvas against the direction, and the other axis,
    // where the direction is 0, falls through to `aside`. For (1, 0) the rock starts one width to
    // the left and at most half a height up or down.
    const start = cast.target().add({ x: width * (-direction.x || aside), y: height * (-direction.y || aside) })
    cast.fire(SHOTS.rollRock, start, (rock) => {
      // The damage type goes back to normal whenever a shot is put to use, so it is set for each
      // rock.
      rock.setDamageType(DamageType.ENVIRONMENT)
      rock.setMoveDirection(direction)
    })
  }, cast.extraNumber(0) || cast.count)
  AudioManager.Instance.playSound('enemy_skill_rock')
}

const doubleWave: Pattern = (cast) => {
  // The aimed fan. Its shots get no custom parameter and keep the speed of their record.
  spread(cast, SHOTS.doubleWave, { step: cast.param() })
  // The rings around the boss are slower: a speed of 300 becomes 210, unless the parameter has a
  // third part, which then replaces it outright.
  eachRing(cast, 0, (count) =>
    spread(cast, SHOTS.doubleWave, { count, bearing: 0, setUp: (shot) => shot.setCustomParam(cast.parts(), true) }),
  )
}

/**
 * The patterns are built once on load and serve all casts, so whatever varies has to be read from
 * the cast inside them.
 */
export const VOLLEYS: Readonly<Record<number, Pattern>> = {
  // The kind depends on the parameter, which is known only at the cast, so the pattern is built
  // then. Values other than 2, 3 and 4 use the usual shot.
  [Skill.ENEMY_MOVE_ATTACK]: (cast) => aimed(MOVE_ATTACKS[cast.param()] ?? SHOTS.move)(cast),
  [Skill.MOVE_FIRE_BALL_ATTACK]: aimed(SHOTS.fireBall),
  [LegacySkillName.STAND_ATTACK]: aimed(SHOTS.stand),
  [Skill.ENEMY_DEAD_ROTATE_ATTACK]: aimed(SHOTS.dead),
  [Skill.BLADE_ATTACK]: aimed(SHOTS.bladeWave),
  [Skill.MOVE_SECTOR_ATTACK]: (cast) => spread(cast, SHOTS.sector, { step: cast.param(), setUp: defendable }),
  [Skill.MOVE_CIRCLE_ATTACK]: (cast) => spread(cast, SHOTS.circle, { bearing: cast.aim(), setUp: defendable }),
  [Skill.STAND_ROTATE_ATTACK]: (cast) => spread(cast, SHOTS.stand, { bearing: cast.extraNumber(0), setUp: defendable }),
  [Skill.STAND_CENTER_AIMED_ATTACK]: atArenaCentre,
  [Skill.EXPLODE]: onEnemy(SHOTS.explode, (blast, { enemy }) => enemy && blast.setTarget(enemy)),
  [LegacySkillName.ENEMY_SHIELD]: shield,
  [Skill.ENEMY_DEAD_POISON]: groundFire,
  // The factory builds this one from the enemy and its record, so nothing happens if either is
  // missing.
  [Skill.ROTATE_BLADE]: ({ factory, damage, enemy, record }) =>
    enemy && record && factory.createEnemyRotateBlade(damage, enemy, record),

  [Skill.BOSS_NORMAL_ATTACK]: slash,
  [Skill.BOSS_SMASH_GROUND_ATTACK]: onEnemy(SHOTS.smash),
  [Skill.BOSS_RUN_FOLLOW]: onEnemy(SHOTS.bigRotate, (blade, cast) => blade.setFollowNode(cast.enemyNode)),
  [Skill.BOSS_FIRE_STORE]: timed(thunderOnChara),
  [Skill.BOSS_FLY_HUMMER]: timed((cast) => cast.fire(SHOTS.hummer, cast.charaNode)),
  [Skill.BOSS_ROCK_GROW]: rockLine,
  [Skill.BOSS_ROLL_ROCK]: rollingRocks,

  [Skill.BOSS_BULLET_ANGLE]: fan(SHOTS.fireBall),
  [Skill.BOSS_FETHER]: fan(SHOTS.feather),
  [Skill.BOSS_ARROW]: fan(SHOTS.arrow),
  [Skill.BOSS_SHIFT_FRONT]: fan(SHOTS.shift),
  [Skill.BOSS_FOLLOW_FIRE_BALL]: fan(SHOTS.lightningBall, HOMING_FAN_STEP, (ball, cast) =>
    ball.setMoveTarget(cast.charaNode),
  ),
  [Skill.BOSS_BULLET_ROUND]: circle(SHOTS.fu),
  [Skill.BOSS_SWORD]: circle(SHOTS.sword),
  [Skill.BOSS_SHIFT_ROUND]: circle(SHOTS.shift),
  [Skill.BOSS_BOUNCE]: circle(SHOTS.bounce, (shot, { factory }) => shot.setCameraNode(factory._battleCameraNode)),
  [Skill.BOSS_BOUNCE_BACK]: circle(SHOTS.bounceBack, (shot, { factory, enemyNode }) => {
    // The shot drops its camera when it turns home at half its life, so it needs one again on each
    // use.
    shot.setCameraNode(factory._battleCameraNode)
    // Without a target the shot would end at the turn and not fly back.
    shot.setMoveTarget(enemyNode)
  }),
  [Skill.BOSS_BULLET_FLOWER]: flowers,
  [Skill.BOSS_DOUBLE_WAVE]: doubleWave,
  [Skill.BOSS_TONADO]: timed(
    onEnemy(SHOTS.tornado, (tornado, cast) => {
      tornado.setMoveDirection(heading(cast.aim()))
      tornado.setMoveTarget(cast.charaNode)
    }),
  ),
  [LegacySkillName.BOSS_SELF_SHOOT]: selfShoot,

  [Skill.BOSS_BO_SINGLE]: bossWave(SHOTS.waveA, WAVE_HEAD_START),
  [Skill.BOSS_BO_FAN]: bossWave(SHOTS.waveB, WAVE_HEAD_START, WAVE_NUDGE),
  [Skill.BOSS_BO_RING]: bossWave(SHOTS.waveC, WAVE_HEAD_START, WAVE_NUDGE),
  [Skill.BOSS_BO_CROSS]: circle(SHOTS.waveD),
  [Skill.BOSS_BO_SPIRAL]: bossWave(SHOTS.waveE, 0),

  [Skill.BOSS_FLY_AXE]: axes(SHOTS.axe),
  [Skill.BOSS_BOOMERANG]: axes(SHOTS.axe2),
  [Skill.BOSS_SPLIT_BOOMERANG]: axes(SHOTS.axe3, splinters),
  [Skill.BOSS_SPLIT_FIRE]: splitBurst(SHOTS.splitBase, SHOTS.splitFire),
  [Skill.BOSS_SPLIT_THUNDER]: splitBurst(SHOTS.splitBase2, SHOTS.splitThunder),
  [Skill.BOSS_SPLIT_MULTI]: splitFan,
}
