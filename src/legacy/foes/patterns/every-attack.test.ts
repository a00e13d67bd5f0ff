// What each enemy attack puts on the field: which prefab, where, when, in which direction, and whether it hurts.
import { expect, test, vi } from 'vitest'
import { SkillName as Skill } from '@/data/vocab'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { type Node, Vec2 } from '@/engine'
import { bootLegacyField } from '@/testing/legacy/field'
import { LegacyRecord, type LegacyRow } from '../../compat/record'
import { LegacySkillName as Old } from '../../compat/vocab'
import type { Extra } from './cast'
import { PATTERNS } from './dispatch'

/** Measured from the enemy. */
type Spot = readonly [x: number, y: number]

/**
 * One shape serves for the table and for what the field really made. The comparison looks at the
 * fields that the table gives, so a piece without a bearing or size leaves these unchecked.
 */
interface Piece {
  /** The prefab, without the "EnemyBullet" and "Obj" of its name. */
  name: string
  /** Null where chance or its own flight decides. */
  at: Spot | null
  /**
   * Seconds since the cast. The table holds the earliest moment, and the comparison lets the piece
   * come up to about 0.12 s later.
   */
  time: number
  /**
   * A piece that hurts or is blockable is listed and has got its collision body. A listed one has
   * no body yet, and a shown one has no listed bullet controller, such as a warning or a summoned
   * enemy.
   */
  role: 'hurts' | 'blockable' | 'listed' | 'shown'
  /**
   * In whole degrees from 0 to 359, as pieceOf rounds and wraps it, so the table must write 270
   * and not -90.
   */
  bearing?: number
  /** The width of a warning circle. */
  size?: number
}

/**
 * The runner advances by this much between two readings, so no made piece can be timed more finely
 * than 0.02 s.
 */
const FRAME = 1 / 50
const ENEMY: Spot = [0, 0]
/**
 * The enemy is put 500 to the left of the character, so seen from the enemy the character is 500
 * to the right, and AIM, which runs clockwise from up, is 90.
 */
const CHARA: Spot = [500, 0]
const AIM = 90
/**
 * Becomes the run's arena centre in each case. The corner summons are expected 400 from it both
 * ways, which is why their heights are 300 + 400 = 700 and 300 - 400 = -100.
 */
const ARENA: Spot = [0, 300]
/** How far being given a direction moves a shot. */
const HEAD_START = 60

/**
 * Turns a bearing and a distance into a spot: along(90, 60) is [60, 0], and along(0, 100, CHARA)
 * is [500, 100].
 */
function along(bearing: number, distance: number, [x, y] = ENEMY): Spot {
  const step = new Vec2().setBearing(bearing).scale(distance)
  return [x + step.x, y + step.y]
}

/**
 * Gives no bearing, so the direction of such a piece is not compared.
 */
const still = (name: string, at: Spot | null, time = 0): Piece => ({ name, at, time, role: 'hurts' })
const shown = (name: string, at: Spot | null, time = 0): Piece => ({ name, at, time, role: 'shown' })
const listed = (name: string, at: Spot, time: number): Piece => ({ name, at, time, role: 'listed' })
/**
 * The size is compared exactly with the width of the circle's PreWarning child, while places and
 * times have some slack.
 */
const circle = (size: number, at: Spot | null, time = 0): Piece => ({ ...shown('CircleWarning', at, time), size })
/**
 * The distance says how far along the aim the line's own node stands: 60 when it has been given a
 * direction, 0 when it has not.
 */
const line = (name: string, distance: number): Piece => ({ ...shown(name, along(AIM, distance)), bearing: AIM })
/**
 * Expects one enemy a second after each warning. The enemies' places stay null, so only their
 * number and time are checked.
 */
const summons = (...spots: (Spot | null)[]) => [
  ...spots.map((spot) => shown('SummonWarning', spot)),
  ...spots.map(() => shown('Enemy', null, 1)),
]

/**
 * A shot is expected where its direction has already moved it. With from [50, 0] and bearing 90
 * that is [110, 0]; pass ahead 0 for a shot that is not moved so.
 */
function flying(name: string, bearings: number[], { from = ENEMY, time = 0, ahead = HEAD_START } = {}): Piece[] {
  return bearings.map((bearing) => ({ ...still(name, along(bearing, ahead, from), time), bearing }))
}
const blockable = (pieces: Piece[]) => pieces.map((piece): Piece => ({ ...piece, role: 'blockable' }))
/** The usual record spreads three steps over 0.6 s. */
const thrice = (step: (time: number) => Piece | Piece[]) => [0, 0.2, 0.4].flatMap(step)

/**
 * Three shots at the default fan step of 15 degrees about the aim of 90.
 */
const FAN = [75, 90, 105]
/**
 * A full circle of three that begins at the aim: 90, 90 + 120 and 90 + 240.
 */
const RING = [90, 210, 330]
/**
 * Names the skill that a strike starts as its follow-up. It is text because a record's custom
 * values are strings.
 */
const FIRE = [String(Skill.ENEMY_DEAD_POISON)]
/**
 * Overrides the three waves that the test gives by default, so the pieces of a single strike can
 * be written out once.
 */
const ONCE = { waves: 1, scale: 2 }
/**
 * Six spots round the character, 60 degrees and 0.1 s apart. Index 2 lies at bearing 120 and
 * starts at 0.2 s, so its strike is due at 0.2 + 0.8 = 1 s.
 */
const FORMATION = [0, 1, 2, 3, 4, 5].map((index) => ({ at: along(60 * index, 100, CHARA), time: index / 10 }))

/**
 * The row overrides the test's default record, and the extras go to the factory after the record.
 * An id may stand in several cases, to try another row or extra.
 */
type Case = [id: number, pieces: Piece[], row?: Partial<LegacyRow>, ...extra: Extra[]]

// biome-ignore format: a table
const CASES: Case[] = [
  [Skill.ENEMY_MOVE_ATTACK, blockable(flying('MoveAttack', [AIM])), { custom: ['5'] }],
  [Skill.ENEMY_MOVE_ATTACK, blockable(flying('MoveAttack3', [AIM])), { custom: ['3'] }],
  [Skill.MOVE_FIRE_BALL_ATTACK, blockable(flying('FireBall', [AIM]))],
  [Old.STAND_ATTACK, blockable(flying('StandAttack', [AIM]))],
  [Skill.ENEMY_DEAD_ROTATE_ATTACK, blockable(flying('DeadAttack', [AIM]))],
  [Skill.BLADE_ATTACK, blockable(flying('BladeAttack', [AIM]))],
  [Skill.MOVE_SECTOR_ATTACK, blockable(flying('MoveSectorAttack', [70, 90, 110])), { custom: ['20'] }],
  [Skill.MOVE_CIRCLE_ATTACK, blockable(flying('MoveCircleAttack', RING))],
  [Skill.STAND_ROTATE_ATTACK, blockable(flying('StandAttack', [30, 150, 270])), {}, 30],
  [Skill.STAND_CENTER_AIMED_ATTACK, blockable(thrice((time) => flying('StandAttack', [0], { time })))],
  [Skill.ROTATE_BLADE, blockable([0, 120, 240].map((bearing) => still('RotateBlade2', along(bearing, 200)))), { custom: ['2'] }],
  [Skill.EXPLODE, [still('Explode', ENEMY)]],
  [Skill.ENEMY_DEAD_POISON, [still('DeadFire2', CHARA)], {}, { x: 960, y: 540 }, 2],
  [Old.ENEMY_SHIELD, [shown('Shield', ENEMY)]],

  [Skill.BOSS_NORMAL_ATTACK, [still('Blade', null)]],
  [Skill.BOSS_SMASH_GROUND_ATTACK, [still('SmashGround', ENEMY)]],
  [Skill.BOSS_RUN_FOLLOW, [still('BigRotate', ENEMY)]],
  [Skill.BOSS_FIRE_STORE, thrice((time) => still('Thunder', CHARA, time))],
  [Skill.BOSS_FLY_HUMMER, thrice((time) => still('Hummer', CHARA, time))],
  [Skill.BOSS_ROCK_GROW, thrice((time) => still('Rock', [200 + 500 * time, 0], time)), { duration: 9 }],
  [Skill.BOSS_ROLL_ROCK, thrice((time) => still('RollRock', null, time))],

  [Skill.BOSS_BULLET_ANGLE, flying('FireBall', FAN)],
  [Skill.BOSS_FETHER, flying('Feather', FAN)],
  [Skill.BOSS_ARROW, flying('Arrow', FAN)],
  [Skill.BOSS_SHIFT_FRONT, flying('Shift', FAN)],
  [Skill.BOSS_FOLLOW_FIRE_BALL, flying('LightingBall', [50, 90, 130])],
  [Skill.BOSS_BULLET_ROUND, flying('Fu', RING)],
  [Skill.BOSS_SWORD, flying('Sword', RING)],
  [Skill.BOSS_SHIFT_ROUND, flying('Shift', RING)],
  [Skill.BOSS_BOUNCE, flying('Bounce', RING)],
  [Skill.BOSS_BOUNCE_BACK, flying('BounceBack', RING)],
  [Skill.BOSS_BULLET_FLOWER, thrice((time) => flying('Flower', [90, 270], { time })), { custom: ['2'] }],
  [Skill.BOSS_DOUBLE_WAVE, [...flying('DoubleWave', [86, 90, 94]), ...flying('DoubleWave', [0, 90, 180, 270])], { custom: ['4'] }],
  [Skill.BOSS_TONADO, thrice((time) => flying('Tornado', [AIM], { time }))],
  [Old.BOSS_SELF_SHOOT, flying('SelfShoot', [AIM])],
  [Skill.BOSS_BO_SINGLE, flying('WaveA', [AIM], { from: [50, 0] })],
  [Skill.BOSS_BO_FAN, flying('WaveB', [AIM], { from: [50, 0] })],
  [Skill.BOSS_BO_RING, flying('WaveC', [AIM], { from: [50, 0] })],
  [Skill.BOSS_BO_CROSS, flying('WaveD', RING)],
  [Skill.BOSS_BO_SPIRAL, flying('WaveE', [AIM])],
  [Skill.BOSS_FLY_AXE, thrice((time) => flying('FlyAxe', [AIM], { from: [20, 0], time }))],
  [Skill.BOSS_BOOMERANG, thrice((time) => flying('FlyAxe2', [AIM], { from: [20, 0], time }))],
  // Without speed it turns, and so splits, where it starts.
  [Skill.BOSS_SPLIT_BOOMERANG, [...flying('FlyAxe3', [AIM], { from: [20, 0] }), ...flying('FlyAxe3Sub', RING, { from: [80, 0] })], { waves: 1, custom: ['3'] }],
  [Skill.BOSS_SPLIT_FIRE, [still('SplitBase', ENEMY), ...flying('SplitFire', RING, { time: 1 })]],
  [Skill.BOSS_SPLIT_THUNDER, [still('SplitBase2', ENEMY), ...flying('SplitThunder', RING, { time: 1 })]],
  [Skill.BOSS_SPLIT_MULTI, [...flying('SplitMulti', [AIM], { ahead: 0 }), ...flying('SplitMulti', FAN, { from: [10, 0], time: 1, ahead: 0 })], { waves: 1, speed: 10, custom: ['3'] }],

  [Skill.BOSS_RUN_STRAIGHT, [line('LineWarning', HEAD_START)]],
  [Skill.BOSS_RUN_STRAIGHT_PROGRESS, [line('LineProgressWarning', HEAD_START)]],
  [Skill.BOSS_RUN_FOLLOW_PROGRESS, [line('LineFollowProgressWarning', HEAD_START)]],
  [Skill.BOSS_INSCREEN_JUMP, [shown('CircleWarningProgress', CHARA)]],
  [Skill.BOSS_INSCREEN_JUMP, [shown('CircleWarningProgress', [0, 100])], {}, { x: 460, y: 640 }],
  [Skill.BOSS_STAND_DANCE, [circle(1000, ENEMY)], ONCE],
  [Skill.BOSS_BLADE_STORM, [circle(500, ENEMY), still('', ENEMY, 1)], ONCE],
  [Skill.BOSS_FLY_UP_TO_GROUND, [circle(500, CHARA), still('FlyUpToGround', CHARA, 1)], ONCE],
  [Skill.BOSS_FLY_DRAGON, [line('LineWarning', HEAD_START), ...flying('Dragon', [AIM], { time: 0.4, ahead: 0 })]],
  [Skill.BOSS_RUN_ROTATE_BLADE, [line('LineProgressWarning', HEAD_START), still('RunRotate', ENEMY, 0.5)], { custom: ['800|500|1'] }],
  [Skill.BOSS_FIRE_STRIKE, [line('LineFollowWarning', 0), listed('FireStrike', [120, 0], 0.6), ...Array.from({ length: 14 }, (_, index) => still('FireStrikeSub', [175 + 300 * index, 0], 0.6))], { ...ONCE, custom: ['200'] }],
  [Skill.BOSS_GROUNG_WAVE, [circle(800, ENEMY), line('LineProgressWarning', 300), still('GroundWaveSub', ENEMY, 0.5), ...flying('GroundWave', [AIM], { from: [120, 0], time: 0.5 }), listed('GroundWaveTaril', [180, 0], 0.5)], { ...ONCE, custom: ['500'] }],

  [Skill.BOSS_JADE, thrice((time) => [circle(300, CHARA, time), still('Jade', CHARA, time + 1)]), { custom: FIRE }],
  [Skill.BOSS_THUNDER2, [circle(800, CHARA), still('Thunder2', CHARA, 1), shown('Thunder2Down', CHARA, 1), still('DeadFire2', CHARA, 1.3)], { ...ONCE, custom: FIRE }],
  [Skill.BOSS_SPEAR, [circle(600, CHARA), still('Spear', CHARA, 1), shown('SpearDown', CHARA, 1), still('DeadFire2', CHARA, 1.3)], { ...ONCE, custom: FIRE }],
  [Skill.BOSS_THUNDER_FORMATION, FORMATION.flatMap(({ at, time }) => [circle(480, at, time), still('ThunderFormation', at, time + 0.8), shown('ThunderFormationDown', at, time + 0.85)]), { ...ONCE, custom: ['100', '800'] }],
  [Skill.BOSS_SKY_FIRE_BALL, [0, 0.3].flatMap((time) => [circle(200, null, time), still('SkyFireball', null, time + 1), still('DeadFire1', null, time + 1.3)]), { custom: FIRE }, 2],
  [Skill.BOSS_STONE_FORMATION, [circle(400, CHARA), still('StoneFormation', CHARA, 0.5)], { ...ONCE, custom: ['500'] }],
  [Skill.BOSS_DROP_HALBERD, [circle(320, [500, -60]), listed('DropHalberd', CHARA, 0.5), still('DropHalberdSub', [500, -60], 0.7)], { ...ONCE, custom: ['500'] }],
  [Skill.BOSS_DROP_SWORD_WAVE, [circle(240, CHARA), still('DropSword2', CHARA, 0.5), ...flying('DropSwordWave2', [0, 180], { from: [500, -50], time: 1.2 })], { ...ONCE, custom: ['2|500'] }],
  [Skill.BOSS_DROP_HAMMER, [circle(400, [500, -60]), listed('DropHammer3', CHARA, 0.5), still('DropHammerSub', [500, -40], 0.7), ...flying('DropHammerBall', [0, 180], { from: [500, -30], time: 1.2 })], { ...ONCE, specialType: 3, custom: ['2|500'] }],

  [Skill.BOSS_SUMMON_RAND, summons(null, null, null), { custom: ['101'] }],
  [Skill.BOSS_SUMMON_CENTER, summons(ARENA), { custom: ['101'] }],
  [Skill.BOSS_SUMMON_CORNER, summons([400, 700], [-400, 700], [400, -100], [-400, -100]), { custom: ['101'] }],
  [Skill.BOSS_SUMMON_ROUND, summons([0, 301], [301, 0], [0, -301], [-301, 0]), { waves: 4, custom: ['301'] }],
]

// A pattern that is added to the dispatch without a case here fails this test, and so does a case
// for the full-screen thunder.
test('every attack is in the table, but for the full-screen thunder, which has a test of its own', () => {
  const unlisted = Object.keys(PATTERNS).filter((id) => !CASES.some(([listedId]) => listedId === Number(id)))
  expect(unlisted).toEqual([String(Skill.BOSS_FULLSCREEN_THUNDER)])
})

// Hooks into the pool to learn which nodes leave it, steps the field frame by frame, and turns
// each node into a Piece that can be held against the table. The cases share one field, so each
// has to be cleared away before the next.
test('each attack makes its pieces and no others', async () => {
  const field = await bootLegacyField()
  const { factory, runner, outOfPool } = field
  // Where the enemy stands in the world. World points in the extras follow from it: 460, 640 is
  // the spot [0, 100], and 960, 540 is the character.
  const home = new Vec2(460, 540)
  // The spy lets the real method run and merely remembers on which controllers it was called.
  const bodies = vi.spyOn(EnemyBulletController.prototype, 'createCollsionBody')

  const taken: [Node, string][] = []
  // The pool's own setter is kept, bound to its map, before it is replaced. Calling outOfPool.set
  // inside the replacement would call the replacement again without end.
  const note = outOfPool.set.bind(outOfPool)
  outOfPool.set = (node, key) => {
    taken.push([node, key])
    return note(node, key)
  }

  // The order of the questions matters: a node without a controller must drop out first, and
  // whether a shot can be defended counts only once it has a body.
  function roleOf(shot: EnemyBulletController | null): Piece['role'] {
    if (!shot?.isListed) return 'shown'
    if (!bodies.mock.contexts.includes(shot)) return 'listed'
    return shot.canBeDefended() ? 'blockable' : 'hurts'
  }

  function pieceOf(node: Node, key: string, time: number): Piece {
    const shot = node.getComponent(EnemyBulletController)
    // The name loses its path, a leading "EnemyBullet" and "Obj", so "EnemyBulletObj" becomes the
    // empty name that the blade storm expects. A bearing of -150 turns into 210, and a node
    // without a controller gets 0.
    return {
      name: key.replace(/^.*\/(EnemyBullet)?|Obj/g, ''),
      at: [node.worldX - home.x, node.worldY - home.y],
      time,
      role: roleOf(shot),
      bearing: (Math.round(shot?.getMoveDirection().bearing() ?? 0) + 360) % 360,
      size: node.child('PreWarning')?.box.width,
    }
  }

  /** Each piece as it stands at the end of the frame that made it. */
  async function watchPieces(seconds: number): Promise<Piece[]> {
    const pieces: Piece[] = []
    for (let time = 0; time < seconds; time += FRAME) {
      // Reading comes before running. What the cast itself made is stamped 0, and what a frame
      // made is stamped with that frame's end. The splice empties the queue, so no node is read
      // twice.
      for (const [node, key] of taken.splice(0)) pieces.push(pieceOf(node, key, time))
      await runner.run(FRAME, 1 / FRAME)
    }
    // Nodes taken in the last frame or later stay in the queue and would count for the next case,
    // so an attack must have made its last piece well within the watched time.
    return pieces
  }

  const near = (value: number, within: number) =>
    expect.toSatisfy((it: number) => Math.abs(it - value) <= within, `${value} ± ${within}`)
  // Sorting is stable, so pieces of one name keep the order in which they were made. The table
  // must list them in that order.
  const byName = (a: Piece, b: Piece) => a.name.localeCompare(b.name)

  for (const [id, pieces, row, ...extra] of CASES) {
    const enemy = await field.enemyAt({ x: -CHARA[0], y: 0 })
    factory.run.arenaCentre = home.clone().add({ x: ARENA[0], y: ARENA[1] })
    // Forgets the bodies of earlier cases. A pooled controller that is used again would otherwise
    // seem to have its body already.
    bodies.mockClear()
    // Speed 0 keeps shots where they started, so their places can be foretold. Three waves over
    // 0.6 s give the steps of 0.2 s that thrice expects.
    const values = { id, isEnemy: true, waves: 3, duration: 0.6, life: 2, speed: 0, rotateSpeed: 0, ...row }
    factory.createEnemyBullet(1, enemy, LegacyRecord.of(values), ...extra)
    // Two seconds cover the latest piece in the table, the sky fire ball's follow-up at 0.3 + 1.3
    // = 1.6 s.
    const made = await watchPieces(2)
    // A null place is dropped, so it is not compared. The time may lie from 0.001 s before to
    // 0.121 s after the table's: for 0.5 that is 0.499 to 0.621.
    const wanted = pieces.toSorted(byName).map(({ at, time, ...rest }) => ({
      ...rest,
      ...(at && { at: at.map((value) => near(value, 1)) }),
      time: near(time + 0.06, 0.061),
    }))
    // Arrays must match in length too, so a surplus piece fails as a lacking one does. The soft
    // check lets the remaining cases run on after a failure.
    expect.soft(made.toSorted(byName), Skill[id] ?? Old[id]).toMatchObject(wanted)
    factory.clearAllObj()
    await runner.run(1.5)
  }
}, 60_000)
