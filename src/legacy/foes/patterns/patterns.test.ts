/*
 * Casts attacks in a booted field and checks the times, places and bearings of what comes out, and
 * how it ends. Before each test two controller methods are wrapped so that each new collision body
 * and each circle is logged in shared variables, timed by a clock that runs on the game's logic
 * updates. The cast helper empties the log, makes the attack and lets the field run; small filters
 * then read the log. A test that calls the factory without cast must first fill the log variables
 * itself, because the wrappers write to them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { SkillName as Skill } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { Component, Opacity, Sprite, Vec2 } from '@/engine'
import { FrameManager, GameManager } from '@/managers'
import { bootLegacyField, type LegacyField, MIDDLE } from '@/testing/legacy/field'
import { LegacyRecord, type LegacyRow } from '../../compat/record'
import { LegacySkillName } from '../../compat/vocab'
import { EnemyBulletCircleWarningController } from '../../factory/circle-warning'
import type { Extra } from './cast'
import { PATTERNS } from './dispatch'

/** A shot as it got its body, or a circle as it was shown. Places are measured from the enemy. */
interface Seen {
  /**
   * The node's name, or "circle" for a warning, so filtering by "EnemyBullet" leaves the circles
   * out.
   */
  name: string
  /**
   * Seconds on the test's clock, which cast sets back to 0.
   */
  time: number
  place: Vec2
  /**
   * Whole degrees with a sign, not wrapped to 0 to 359: the third shot of a ring of three is -120
   * here. Circles get 0.
   */
  bearing: number
}

let field: LegacyField
let enemy: EnemyController
let now = 0
let seen: Seen[]
/**
 * The shots of seen in the same order but without the circles, so an index fits both lists only
 * when no circle was logged.
 */
let shots: EnemyBulletController[]

beforeEach(async () => {
  field = await bootLegacyField()
  // The character stands straight above it, so the aim is 0.
  enemy = await field.enemyAt({ x: 0, y: -500 })
  const note = (name: string, place: Vec2, bearing = 0) =>
    seen.push({ name, time: now, place: place.subtract(enemy.node.worldPosition), bearing })
  // Taken before the spy is set. Looked up later, the prototype would hand back the wrapper, which
  // would then call itself.
  const { createCollsionBody } = EnemyBulletController.prototype
  // A plain function and not an arrow, because it needs the controller on which the method was
  // called.
  vi.spyOn(EnemyBulletController.prototype, 'createCollsionBody').mockImplementation(function (
    this: EnemyBulletController,
  ) {
    // Logged before the real method runs. The added 0 turns a rounded -0 into 0, which toEqual
    // would otherwise tell apart.
    note(this.node.name, this.node.worldPosition, Math.round(this.getMoveDirection().bearing()) + 0)
    shots.push(this)
    createCollsionBody.call(this)
  })
  const { setCallback } = EnemyBulletCircleWarningController.prototype
  vi.spyOn(EnemyBulletCircleWarningController.prototype, 'setCallback').mockImplementation(function (
    this: EnemyBulletCircleWarningController,
    action,
    size,
  ) {
    // A circle of size 0 is not logged, but its callback is still passed on below.
    if (size > 0) note('circle', this.node.worldPosition)
    setCallback.call(this, action, size)
  })
  // Without a character there is no clock, and each time in the log would stay 0.
  const clock = field.factory._charaController?.node.addComponent(Clock)
  if (clock) FrameManager.Instance.registerLogicUpdate(clock)
})

// Without this the next beforeEach would take a wrapper for the real method.
afterEach(() => vi.restoreAllMocks())

class Clock extends Component {
  logicUpdate(dt: number): void {
    now += dt
  }
}

/**
 * Does not clear the field: an earlier attack that makes a body late writes it into the new log.
 * The row comes last in the record, so it can override the life of 2. With 0 seconds the caller
 * does the running.
 */
async function cast(row: LegacyRow, seconds: number, ...extra: Extra[]): Promise<Seen[]> {
  ;[now, seen, shots] = [0, [], []]
  field.factory.createEnemyBullet(1, enemy, LegacyRecord.of({ isEnemy: true, life: 2, ...row }), ...extra)
  await field.runner.run(seconds)
  return seen
}

const named = (part: string) => seen.filter(({ name }) => name.includes(part))
/**
 * The digits set the slack, half of 10 to the power of -digits. The default of 0.8 allows about
 * 0.08, a few frames when the values are times.
 */
const about = (values: number[], digits = 0.8) => values.map((value) => expect.closeTo(value, digits))
const timesOf = (part: string) => named(part).map(({ time }) => time)

test('all 70 attacks make something, and all of it goes back to its pool', async () => {
  const { factory, runner, made, outOfPool } = field
  const ids = Object.keys(PATTERNS).map(Number)
  // Pins the number in the title, so adding or removing a pattern means changing both.
  expect(ids).toHaveLength(70)
  ;[seen, shots] = [[], []]
  for (const id of ids) {
    const before = made.length
    factory.createEnemyBullet(1, enemy, factory.config.getEnemySkillData(id))
    await runner.run(0.15)
    // Each attack must take something from the pool within 0.15 s of its cast, even if that is
    // merely a warning.
    expect(made.length, `attack ${id}`).toBeGreaterThan(before)
  }
  await runner.run(12)
  expect(factory._enemyBulletObjs.length).toBe(0)
  expect(new Set(outOfPool.values())).toEqual(new Set(['legacy/module/chara/prefab/EnemyObj']))
  // The caster, then three from the random summons, four from the corners, one from the centre and
  // four from the round. The three and the last four come from the waves of their skill rows.
  expect(factory.getEnemyNum()).toBe(1 + 3 + 4 + 1 + 4)
  factory.clearAllObj()
  await runner.run(1)
  expect([...outOfPool.values()]).toEqual([])
}, 60_000)

test('a pause holds every attack, in each of its stages', async () => {
  const { factory, runner, made, outOfPool } = field
  ;[seen, shots] = [[], []]
  // All attacks are cast at once, so each pause catches them in different stages.
  for (const id of Object.keys(PATTERNS)) factory.createEnemyBullet(1, enemy, factory.config.getEnemySkillData(+id))
  // A scorch mark fades on through a pause.
  const state = () =>
    [...outOfPool]
      .filter(([, key]) => key.includes('EnemyBullet') && !key.includes('ThunderFormationDown'))
      .map(([node, key]) => {
        // Pictures are compared by frame, visibility and size besides the node's own place and
        // width, so an animation that runs on through a pause is noticed too.
        const pictures = node.getComponentsInChildren(Sprite)
        const looks = pictures.map(({ frame, node: { active, box } }) => [frame?.name, active, box.width, box.height])
        return String([key, node.x, node.y, node.box.width, looks])
      })
  for (let stage = 0; stage < 4; stage++) {
    await runner.run(0.45)
    GameManager.Instance.setBattlePause(true)
    // The snapshot is taken 0.1 s into the pause, and the 1.3 s after it must change neither the
    // pictures nor the number of pieces made.
    await runner.run(0.1)
    const [before, count] = [state(), made.length]
    await runner.run(1.3)
    expect([state(), made.length]).toEqual([before, count])
    GameManager.Instance.setBattlePause(false)
  }
}, 60_000)

test('fans and circles', async () => {
  // The aim is 0. A fan of four has no middle, so it reaches one step further to the left: -30 to
  // 15. The stand attack makes one shot despite its nine waves, and the ground wave has a second 0
  // from the directionless blow at its start.
  const cases: [LegacyRow, number[], Extra?][] = [
    [{ id: Skill.BOSS_BULLET_ANGLE, waves: 5 }, [-30, -15, 0, 15, 30]],
    [{ id: Skill.BOSS_SHIFT_FRONT, waves: 4 }, [-30, -15, 0, 15]],
    [{ id: Skill.BOSS_FOLLOW_FIRE_BALL, waves: 3 }, [-40, 0, 40]],
    [{ id: Skill.BOSS_BULLET_ROUND, waves: 3 }, [0, 120, -120]],
    [{ id: Skill.BOSS_SWORD, waves: 0 }, []],
    [{ id: Skill.STAND_ROTATE_ATTACK, waves: 3 }, [30, 150, -90], 30],
    [{ id: Skill.MOVE_SECTOR_ATTACK, waves: 2, custom: ['20'] }, [-20, 0]],
    [{ id: LegacySkillName.STAND_ATTACK, waves: 9 }, [0]],
    [{ id: Skill.BOSS_GROUNG_WAVE, waves: 4, specialType: 30, custom: ['100'] }, [-60, -30, 0, 0, 30]],
  ]
  for (const [row, bearings, extra] of cases) {
    await cast(row, 0.3, extra)
    const got = named('EnemyBullet').map(({ bearing }) => bearing)
    // Sorted copies are compared, so the order of firing is left open. The comparing function is
    // needed because sorting goes by text without it.
    expect(
      got.toSorted((a, b) => a - b),
      `attack ${row.id}`,
    ).toEqual(bearings.toSorted((a, b) => a - b))
  }
})

test('rocks grow along a line, roll in from afar, and flames stand along theirs', async () => {
  await cast({ id: Skill.BOSS_ROCK_GROW, waves: 3, duration: 9 }, 0.6)
  expect(seen.map(({ place }) => place.y)).toEqual(about([200, 300, 400]))
  // Rocks keep to steps of 0.2 s, although 9 s over three waves would make 3 s.
  expect(timesOf('Rock')).toEqual(about([0, 0.2, 0.4]))
  expect(shots.map(({ node }) => node.at('BaseNode').scaleX)).toEqual([1, 1.25, 1.5])

  // The extra 5 replaces the record's three waves, while the gap stays at 3 / 3 = 1 s.
  await cast({ id: Skill.BOSS_ROLL_ROCK, waves: 3, duration: 3 }, 4.3, 5)
  expect(timesOf('RollRock')).toEqual(about([0, 1, 2, 3, 4]))
  for (const { place, bearing } of seen) {
    const isSideways = Math.abs(bearing) === 90
    // The part of the way to the character that lies along the rock's flight. Being given a
    // direction has already moved the rock 60 on, so adding 60 gives its starting distance: one
    // canvas width from the side, one height otherwise.
    const toChara = new Vec2(0, 500).subtract(place).dot(new Vec2().setBearing(bearing))
    expect(toChara + 60).toBeCloseTo(isSideways ? field.factory._canvasWidth : field.factory._canvasHeight)
  }

  await cast({ id: Skill.BOSS_FIRE_STRIKE, custom: ['200'] }, 0.8)
  expect(seen.map(({ place }) => place.y)).toEqual(about(Array.from({ length: 14 }, (_, index) => 175 + 150 * index)))
})

test('of a fire line only the fire fades, and its smoke stays to the end', async () => {
  await cast({ id: Skill.BOSS_FIRE_STRIKE, custom: ['200'], life: 1 }, 0.65)
  const root = [...field.outOfPool.keys()].find(({ name }) => name === 'EnemyBulletFireStrikeObj')
  const picture = root?.at('BaseNode/ImageNode')
  // Reads the opacity of the picture and of the fire inside it. If the node is missing both are
  // undefined, and the checks below fail instead of throwing.
  const looks = () => [picture, picture?.at('Sprite')].map((node) => node?.getComponent(Opacity)?.opacity)
  await field.runner.run(0.6)
  expect(looks()).toEqual([255, 255])
  await field.runner.run(0.28)
  expect(looks()).toEqual([255, 0])
  expect(picture?.at('EndSprite').children.some(({ active }) => active)).toBe(true)
})

test('a strike starts its follow-up on its own spot', async () => {
  await cast({ id: Skill.BOSS_FIRE_STORE, waves: 3, duration: 1.5, custom: [String(Skill.ENEMY_DEAD_POISON)] }, 2.6)
  // Three waves over 1.5 s strike 0.5 s apart, and each follow-up comes 1.35 s after its own
  // strike.
  expect(timesOf('Thunder')).toEqual(about([0, 0.5, 1]))
  expect(timesOf('DeadFireObj4')).toEqual(about([1.35, 1.85, 2.35]))
  expect(seen.at(-1)?.place).toEqual(new Vec2(0, 500))
})

test('second generations', async () => {
  await cast({ id: Skill.BOSS_SPLIT_MULTI, waves: 3, speed: 200, life: 3, custom: ['5'] }, 2.5)
  // Three shots at once, and a second later five from each, 15 in all. The leftmost parent flies
  // at -15 and its own fan reaches 30 further, hence -45 below.
  expect(timesOf('SplitMulti')).toEqual(about([0, 0, 0, ...Array(15).fill(1)]))
  expect(Math.min(...seen.map(({ bearing }) => bearing))).toBe(-45)

  await cast({ id: Skill.BOSS_DOUBLE_WAVE, waves: 3, custom: ['8', '3|200'] }, 0.6)
  expect(seen.slice(0, 3).map(({ bearing }) => bearing)).toEqual([-8, 0, 8])
  // The parameter "3|200" asks for three rings 200 ms apart, of eight shots each, with the first
  // ring at once.
  expect(timesOf('DoubleWave').slice(3)).toEqual(about([0, 0.2, 0.4].flatMap((time) => Array(8).fill(time))))

  await cast({ id: Skill.BOSS_DROP_SWORD_WAVE, custom: ['4|500', '2|300'] }, 1.6)
  expect(timesOf('Wave')).toEqual(about([1.1, 1.4].flatMap((time) => Array(4).fill(time))))

  await cast({ id: Skill.BOSS_SPLIT_BOOMERANG, speed: 700, life: 4 }, 2.4)
  expect(timesOf('Sub')).toEqual(about(Array(6).fill(1.05)))
  // The axe starts at 20 + 60 = 80 and flies about 350 before it splits, and the new shot is moved
  // 60 on by its direction. The slack is about 16.
  expect(named('Sub')[0].place.y).toBeCloseTo(80 + 350 + 60, -1.5)
  expect(shots[0].isDead()).toBe(true)
})

test('the full-screen thunder sweeps inwards, spares a path, and then strikes that too', async () => {
  const { factory } = field
  await cast({ id: Skill.BOSS_FULLSCREEN_THUNDER, life: 0.6, custom: ['2|2|0|500|800'] }, 5.6)
  const circles = named('circle')
  // The field is 9 by 9 cells, and each gets one circle and one ball, the spared path included.
  expect([circles.length, named('SkyFireball').length, named('DeadFire').length]).toEqual([81, 81, 0])
  // Cells are 200 wide and counted from the character, who stands 500 above the enemy.
  const cellOf = ({ place }: Seen) => new Vec2(place.x / 200, (place.y - 500) / 200)
  for (const circle of circles.slice(0, -2)) {
    const { x, y } = cellOf(circle)
    expect(factory._isContainInSafeArea(x, y)).toBe(false)
    // The cell's layer sets its time, half a second for each layer.
    expect(circle.time).toBeCloseTo(factory._getBlockLayer(x, y) * 0.5, 0.8)
  }
  expect(circles.slice(-2).map(cellOf)).toEqual(expect.arrayContaining(factory._chooseSafeAreaList))
  factory._chooseSafeAreaList = []
  expect(factory._getNextVec2ByDirection({ x: 0, y: 4 }, 1)).toEqual(new Vec2(1, 4))
})

test('strikes hurt only inside their windows', async () => {
  const cases = [
    [Skill.BOSS_FIRE_STORE, 1.2, 1.7, 180],
    [Skill.BOSS_FLY_HUMMER, 1.3, 1.6, 260],
    [Skill.EXPLODE, 1, 1.26, 600],
    [Skill.BOSS_NORMAL_ATTACK, 0.35, 0.6, 260],
  ]
  for (const [id, opens, closes, size] of cases) {
    await cast({ id, scale: 2 }, 0)
    const { node } = await field.runner.waitFor(() => shots[0])
    const widths: number[] = []
    // Looks 0.07 s before and after each edge of the window. For 1.2 to 1.7 these moments are
    // 1.13, 1.27, 1.63 and 1.77, and the body must have width 0 at the first and last.
    for (const seconds of [opens - 0.07, 0.14, closes - opens - 0.14, 0.14]) {
      await field.runner.run(seconds)
      widths.push(node.box.width)
    }
    expect(widths, `attack ${id}`).toEqual([0, size, size, 0])
  }
})

test('the dragon leaves its picture behind, and a bouncing shot starts again on the edge', async () => {
  await cast({ id: Skill.BOSS_FLY_DRAGON, custom: ['0'] }, 1.25)
  const [{ node }] = shots
  // The node has flown about 1800, with a slack of some 158, while its BaseNode still stands at
  // the enemy.
  expect(node.worldY - enemy.node.worldY).toBeCloseTo(1800, -2.5)
  expect(node.at('BaseNode').worldY).toBeCloseTo(enemy.node.worldY)

  await cast({ id: Skill.BOSS_BOUNCE }, 0.1)
  const [shot] = shots
  shot.setMoveDirection({ x: 1, y: 0 })
  shot.node.worldPosition = MIDDLE.clone().add({ x: 1000, y: 0 })
  field.factory._battleCameraNode?.setWorldPosition(MIDDLE.x, MIDDLE.y)
  // Moving for no time checks the edge without adding any flight: the shot goes from 1000 back to
  // 960 and turns round.
  shot.move(0)
  expect([shot.node.worldX - MIDDLE.x, shot.getMoveDirection().x]).toEqual([960, -1])
})

test('a boss lands where its shot ends, unless it has died', async () => {
  const row = { id: LegacySkillName.BOSS_SELF_SHOOT, speed: 100, life: 0.5 }
  const start = enemy.node.worldY
  await cast(row, 0.7)
  // The boss gains the shot's head start of 60 and 100 × 0.5 = 50 of flight.
  expect(enemy.node.worldY - start).toBeCloseTo(110, -1)
  const landed = enemy.node.worldY
  await cast(row, 0.1)
  // The boss dies while the shot still flies, so the end of the shot must leave it where it was.
  enemy.startDead(false)
  await field.runner.run(0.55)
  expect(enemy.node.worldY).toBe(landed)
})

test('a line grows to the character, and its callback outlives it', async () => {
  await cast({ id: Skill.BOSS_RUN_STRAIGHT_PROGRESS }, 0.5, 800)
  const [line] = field.outOfPool.keys()
  // The line stops at 500, the distance to the character, although 800 was passed.
  expect(line.at('BaseNode/ImageNode/Sprite').box.height).toBeCloseTo(500)
  await cast({ id: Skill.BOSS_GROUNG_WAVE, custom: ['3000'] }, 2.5)
  field.factory.createEnemyBullet(1, enemy, field.factory.config.getEnemySkillData(Skill.BOSS_RUN_STRAIGHT_PROGRESS))
  await field.runner.run(1.5)
  // The wave starts once, 3 s after its own cast, although another line was made at 2.5 s. The
  // longer name leaves out the blow called GroundWaveSub.
  expect(timesOf('GroundWaveObj')).toEqual(about([3]))
})
