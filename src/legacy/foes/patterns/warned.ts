// The attacks and summons that a warning announces.
import { Utils } from '@/core/utils'
import { SkillName as Skill } from '@/data/vocab'
import { times } from '@/effects'
import type { Vec2, XY } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { heading } from '../../compat/bearings'
import { put } from '../../factory/put'
import type { RingShot } from '../shots/flyers'
import { type Kind, SCORCH, SHOTS } from '../shots/kinds'
import type { EnemyBulletLineProgressWarningController } from '../shots/markers'
import type { Cast, Pattern } from './cast'
import { eachRing, spread, timed } from './shapes'

/**
 * Announces an attack with a circle or a line on the ground and strikes once that has run its
 * time. Circles hand the struck spot to a callback, while lines are paired with a timer of their
 * own that has to be given a matching delay. Summons work alike: the enemy is created when its
 * warning calls back. Some entries of the WARNED table show the marker alone and fire nothing
 * themselves. What a strike must remember from the time of its warning, such as a spot or a
 * direction, is kept in the closures of that cast.
 */
const BIG_CIRCLE = 500
const FOLLOW_UP = { seconds: 0.3, variant: 2 }
const DRAGON = { usualDelay: 0.4, waits: 0.6 }
const FORMATION = { strikes: 6, size: 240, scorchDelay: 0.05 }
const FIRE_LINE = { width: 150, delay: 0.4, flames: 14, first: 175, spacing: 150 }
const CORNER = 400
const SUMMON_LOOT = [1]
const HAMMERS: Partial<Record<number, typeof SHOTS.dropHammer>> = { 2: SHOTS.dropHammer2, 3: SHOTS.dropHammer3 }

/**
 * Works on a clone, because callers use the same spot for several offsets.
 */
const below = (spot: Vec2, distance: number): Vec2 => spot.clone().add({ x: 0, y: -distance })

/** A point within half a canvas of the character. */
export function rollSpotOnScreen(cast: Cast): Vec2 {
  const { _canvasWidth: width, _canvasHeight: height } = cast.factory
  const x = Utils.randomWithRange(-width / 2, width / 2)
  // Both offsets are drawn around the character, so a canvas 800 wide gives an x from 400 to the
  // left to 400 to the right.
  return cast.target().add({ x, y: Utils.randomWithRange(-height / 2, height / 2) })
}

/**
 * The enemy gets its instance id when the warning calls back, not at the cast. Until then only the
 * marker exists.
 */
function summon(cast: Cast, spot: XY): void {
  cast.show(SHOTS.summon, spot, (warning) =>
    warning.setSummonCallback(() =>
      cast.factory.createEnemy({
        instanceId: BattleProcessManager.Instance.getInstanceId(),
        monsterId: cast.param(),
        lootId: SUMMON_LOOT,
        createWorldPos: spot,
      }),
    ),
  )
}

const summonInCorners: Pattern = (cast) => {
  // Four summons at 400 units from the centre on both axes, whatever the cast's count is.
  for (const y of [CORNER, -CORNER])
    for (const x of [CORNER, -CORNER]) summon(cast, cast.factory.getBarrierCenterWorldPos().add({ x, y }))
}

/** The first parameter is both the enemy's id and the radius. */
const summonAround: Pattern = (cast) => {
  // A count of 4 gives the headings 0, 90, 180 and 270. With a count of 0 the loop does not run,
  // so nothing is divided by zero.
  for (let index = 0; index < cast.count; index++)
    summon(cast, cast.source().addScaled(heading((360 * index) / cast.count), cast.param()))
}

const bladeStorm: Pattern = (cast) => {
  // A function, because the scale is read twice: for the circle, and again when the storm breaks
  // out, by which time the enemy may have changed its size.
  const scale = () => cast.enemy?.getScaleRate() ?? 1
  cast.circle(cast.enemyNode, { size: BIG_CIRCLE * scale() }, () =>
    cast.fire(SHOTS.storm, cast.enemyNode, (storm) => storm.setScale(scale())),
  )
}

function aimLine(cast: Cast, seconds: number, direction: XY): void {
  // The time goes into a copy, so the shared line kind keeps its own value.
  cast.show({ ...SHOTS.line, value: seconds }, cast.enemyNode, (line) => line.setMoveDirection(direction))
}

const dragon: Pattern = (cast) => {
  // Fixed at the cast, so the dragon flies along the line that was shown even if the character has
  // moved since.
  const direction = cast.aimVector()
  const delay = cast.timePart(0) ?? DRAGON.usualDelay
  cast.after(delay, () => cast.fire(SHOTS.dragon, cast.enemyNode, (shot) => shot.setMoveDirection(direction)))
  // The line outlasts the start of the dragon by 0.6 seconds: with the usual delay of 0.4 it is
  // given a full second.
  aimLine(cast, delay + DRAGON.waits, direction)
}

/** Takes the line's greatest length, and an action for the moment in which it is shown. */
const runLine =
  (kind: Kind<EnemyBulletLineProgressWarningController>): Pattern =>
  (cast) =>
    cast.show({ ...kind, value: 0 }, cast.enemyNode, (line) => {
      line.setEnds(cast.enemyNode, cast.charaNode, cast.extraNumber(0))
      line.setMoveDirection(cast.aimVector())
      cast.runExtra(1)
    })

const landing: Pattern = (cast) => {
  // Read once, so that the boss, the circle and the strike share one place while the character
  // walks on.
  const spot = cast.target()
  // The comparison with false also rules out a missing enemy, for which the call yields undefined.
  // A dead boss is not moved, but its circle and strike still follow.
  if (cast.enemy?.isDead() === false) cast.enemyNode.worldPosition = spot
  cast.circle(spot, { size: BIG_CIRCLE }, () => cast.fire(SHOTS.landing, spot))
}

/** Strikes where the character stood. One that leaves a mark also starts the follow-up skill. */
const strikes = (size: number, strike: Kind, mark?: Kind): Pattern =>
  timed((cast) =>
    cast.circle(cast.charaNode, { size: size * cast.scale }, (spot) => {
      // The strike, its mark and the follow-up 0.3 seconds later all use the spot that the circle
      // hands back, not the character's present place.
      cast.fire(strike, spot)
      if (!mark) return
      cast.show(mark, spot)
      cast.followUp(FOLLOW_UP.seconds, spot, FOLLOW_UP.variant)
    }),
  )

/** The first parameter is both the radius and the milliseconds between two bolts. */
const thunderFormation: Pattern = (cast) => {
  const circle = { size: FORMATION.size * cast.scale, seconds: cast.timePart(0, 1) }
  const strike = (spot: Vec2) => {
    cast.fire(SHOTS.formation, spot)
    // The mark is given its pool key, since it recycles itself under that name when it has faded.
    cast.after(FORMATION.scorchDelay, () =>
      put(cast.factory, { ...SCORCH, at: spot }, (scorch, key) => scorch.initParam(key)),
    )
  }
  for (let index = 0; index < FORMATION.strikes; index++) {
    const offset = heading((360 * index) / FORMATION.strikes).scale(cast.param())
    // With a parameter of 300 the bolts come 0.3 seconds apart, the last after 1.5 seconds, each
    // 60 degrees further round at a radius of 300. The character's place is read when the timer
    // runs, so the ring moves along with it.
    cast.after((index * cast.param()) / 1000, () => cast.circle(cast.target().add(offset), circle, strike))
  }
}

/** The warning's milliseconds are the first parameter, or its second part when the first is the size of a ring. */
const drops = (size: number, lowered: number, strike: (cast: Cast, spot: Vec2) => void): Pattern =>
  timed((cast) => {
    // The second part comes first because a lone value has none: parts of 8 and 800 give 0.8
    // seconds, and so does 800 by itself.
    const seconds = cast.timePart(1) ?? cast.timePart(0)
    // The circle is lowered in proportion to the cast's scale, so 30 becomes 60 at scale 2.
    const shift = { x: 0, y: -lowered * cast.scale }
    cast.circle(cast.charaNode, { size: size * cast.scale, seconds, shift }, (spot) => strike(cast, spot))
  })

/**
 * Of the parts 8, 800 and 300, the warning has used the 800, and each shot of the ring takes the
 * 300 as its speed.
 */
function rings(cast: Cast, kind: Kind<RingShot>, from: XY): void {
  eachRing(cast, 1, (count) =>
    spread(cast, kind, { from, count, bearing: 0, setUp: (shot) => shot.setCustomParam(cast.parts()) }),
  )
}

const dropSword = drops(120, 0, (cast, spot) => {
  const [sword, wave] =
    cast.specialType === 1 ? [SHOTS.dropSword, SHOTS.swordWave] : [SHOTS.dropSword2, SHOTS.swordWave2]
  // The falling sword does no harm until it lands 0.2 seconds later. It gets its damage back just
  // before this callback sends out the rings.
  cast.fire(sword, spot, (made) => made.setHalfCallback(() => rings(cast, wave, below(spot, 50))))
})

/**
 * The halberd gives up its own damage when it starts to fall and does not regain it, so the shock
 * at its landing is left to strike.
 */
const dropHalberd = drops(160, 30, (cast, spot) =>
  cast.list(SHOTS.dropHalberd, spot, (halberd) =>
    halberd.setHalfCallback(() => cast.fire(SHOTS.halberdShock, below(spot, 30 * cast.scale))),
  ),
)

/**
 * Special types 2 and 3 have their own hammers, and other values fall back to the first.
 */
const dropHammer = drops(200, 30, (cast, spot) =>
  cast.list(HAMMERS[cast.specialType] ?? SHOTS.dropHammer, spot, (hammer) =>
    hammer.setHalfCallback(() => {
      cast.fire(SHOTS.hammerShock, below(spot, 20 * cast.scale))
      rings(cast, SHOTS.hammerBall, below(spot, 30))
    }),
  ),
)

/** The parts of the first parameter: the line's length, its milliseconds, and 1 to show the blade. */
const runRotateBlade: Pattern = (cast) => {
  const { enemy, enemyNode } = cast
  // One value for both the line and the timer, so the blade starts when the line has run its time.
  // Without a second part that is one second.
  const seconds = cast.timePart(1) ?? 1
  cast.show({ ...SHOTS.growingLine, value: seconds }, enemyNode, (line) => {
    line.setEnds(enemyNode, cast.charaNode, cast.part(0) ?? 1)
    line.setMoveDirection(cast.aimVector())
  })
  cast.after(seconds, () =>
    cast.fire(SHOTS.runRotate, enemyNode, (blade) => {
      blade.showSprite(cast.part(2) === 1)
      // Keeps the blade on the boss during its run; otherwise it would stay where it was made.
      blade.setFollowNode(enemyNode)
      blade.setScale(enemy?.getScaleRate() ?? 1, enemy?.isFaceRight())
    }),
  )
}

const fireStrike: Pattern = (cast) => {
  // A parameter of 1200 makes the line follow the character for 1.2 seconds, and the fire breaks
  // out at 1.6.
  const seconds = cast.param() / 1000
  cast.show({ ...SHOTS.followLine, value: seconds }, cast.enemyNode, (line) => {
    line.setEnds(cast.enemyNode, cast.charaNode)
    line.setCallback(null, FIRE_LINE.width * cast.scale)
  })
  // After a long frame both timers are due, and the later one runs first.
  let fixed: Vec2 | undefined
  // The first call settles the direction and later calls return the same one, so it does not
  // matter which timer gets here first.
  const fixLine = () => (fixed ??= cast.aimVector().normalize())
  // Fixes the direction 0.4 seconds before the fire, which leaves the character that long to step
  // off the line.
  cast.after(seconds, fixLine)
  cast.after(seconds + FIRE_LINE.delay, () => {
    const direction = fixLine()
    // The root moves itself ahead along this direction and carries no damage; the flames below do
    // the harm.
    cast.list(SHOTS.fireStrike, cast.enemyNode, (root) => root.setMoveDirection(direction))
    for (let index = 0; index < FIRE_LINE.flames; index++) {
      // At scale 1 the flames stand 175, 325 and so on up to 2125 units from the boss. The scale
      // widens the gaps but not the first distance.
      const spot = cast.source().addScaled(direction, FIRE_LINE.first + FIRE_LINE.spacing * index * cast.scale)
      cast.fire(SHOTS.flame, spot, (flame) => flame.setMoveDirection(direction))
    }
  })
}

export const WARNED: Readonly<Record<number, Pattern>> = {
  // Rolls a new spot for each enemy, so the summons are scattered.
  [Skill.BOSS_SUMMON_RAND]: (cast) => times(cast.count, () => summon(cast, rollSpotOnScreen(cast))),
  [Skill.BOSS_SUMMON_CENTER]: (cast) => summon(cast, cast.factory.getBarrierCenterWorldPos()),
  [Skill.BOSS_SUMMON_CORNER]: summonInCorners,
  [Skill.BOSS_SUMMON_ROUND]: summonAround,

  // Shows the line only; no shot is fired from here.
  [Skill.BOSS_RUN_STRAIGHT]: (cast) => aimLine(cast, 0, cast.aimVector()),
  [Skill.BOSS_RUN_STRAIGHT_PROGRESS]: runLine(SHOTS.growingLine),
  [Skill.BOSS_RUN_FOLLOW_PROGRESS]: runLine(SHOTS.growingFollowLine),
  // The place may come with the cast, and otherwise the circle is put on the character.
  [Skill.BOSS_INSCREEN_JUMP]: (cast) => cast.show(SHOTS.jumpCircle, cast.extraPoint(0) ?? cast.charaNode),
  // Has no callback, so the circle ends without a strike.
  [Skill.BOSS_STAND_DANCE]: (cast) => cast.circle(cast.enemyNode, { size: BIG_CIRCLE * cast.scale }),

  [Skill.BOSS_BLADE_STORM]: bladeStorm,
  [Skill.BOSS_FLY_DRAGON]: dragon,
  [Skill.BOSS_FLY_UP_TO_GROUND]: landing,
  [Skill.BOSS_RUN_ROTATE_BLADE]: runRotateBlade,
  [Skill.BOSS_FIRE_STRIKE]: fireStrike,
  [Skill.BOSS_THUNDER2]: strikes(400, SHOTS.thunder2, SHOTS.thunder2Mark),
  [Skill.BOSS_SPEAR]: strikes(300, SHOTS.spear, SHOTS.spearMark),
  [Skill.BOSS_JADE]: strikes(300, SHOTS.jade),
  [Skill.BOSS_THUNDER_FORMATION]: timed(thunderFormation),

  [Skill.BOSS_DROP_SWORD_WAVE]: dropSword,
  [Skill.BOSS_DROP_HALBERD]: dropHalberd,
  [Skill.BOSS_DROP_HAMMER]: dropHammer,
  [Skill.BOSS_STONE_FORMATION]: drops(200, 0, (cast, spot) => cast.fire(SHOTS.stones, spot)),
}
