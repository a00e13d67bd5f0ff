/*
 * Puts bosses into a simulated battle field and checks their skills against a character whose
 * collisions are recorded. `meet` builds the scene and silences the boss's own combo timer, so a
 * skill starts only when a test calls `syncComboList`; the field is then stepped frame by frame or
 * for given seconds. Tests move the character in relation to warnings, shots or the boss and ask
 * `isTouched` for the outcome. Those about combo timing open the field themselves or give the
 * timer back. Seconds are counted at 60 frames each.
 */
import { describe, expect, it, vi } from 'vitest'
import type { CollisionObj } from '@/battle/world/collision-obj'
import { HIDDEN_BOSS } from '@/data/config/day-events'
import enemySkills from '@/data/rows/enemy-skills.json'
import { DailyChallengeType, ObjGroup, SkillName as Skill, SkillType } from '@/data/vocab'
import { KeyCode, Vec2 } from '@/engine'
import { AudioManager, CharaDataManager, NetworkManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'
import { enemyParam } from '@/testing/enemy-param'
import { BOSS_VOLLEYS } from '../attacks/boss-volleys'
import type { EnemyBulletController } from '../attacks/enemy-bullet-controller'
import { STRIKES } from '../attacks/strikes'
import type { EnemyBossController } from './enemy-boss-controller'

const MIRABELLE = 8801
const REACTION_SECONDS = 0.2
/** To see a shot, decide and be gone. */
const SECONDS_TO_LEAVE = 0.4
const BOSS_SKILLS = enemySkills
  .filter((row) => row.SkillType === SkillType.BOSS && row.SkillName !== Skill.BOSS_GROUND_FIRE)
  .map((row) => [Skill[row.SkillName], row.SkillName] as const)

/** A boss that knows these skills and rolls no combo of its own; by default it stands 250 below the player. */
async function meet(skills: Skill[], { x = 0, y = -250, speedRate = 0, id = MIRABELLE } = {}) {
  const field = await EnemyField.open()
  const boss = (await field.enemy(x, y, { id, speedRate })) as EnemyBossController
  // `finishSkill` looks the id up among the boss's skills; one that was not added is only logged,
  // and the boss would count as idle at once.
  for (const skill of skills) boss.addSkill(skill)
  // An own property hides the method of the class, so `live` calls this empty one instead.
  // Deleting the property brings the real one back, as a later test does.
  Object.assign(boss, { awaitCombo() {} })
  const chara = field.world.getCharaController(0)!
  const touches = vi.spyOn(chara, 'onCollision')
  // Looks through all collisions since `meet`, so it stays true after the first touch. Contact
  // with the boss's body counts as much as a bullet.
  const isTouched = () =>
    touches.mock.calls.some(([other]) => other === boss || other.getObjGroup() === ObjGroup.ENEMY_BULLET)
  const warnings = () => [
    ...field.shown('BattleWarningCircleController'),
    ...field.shown('BattleWarningLineBigController'),
  ]
  return { field, boss, chara, isTouched, warnings }
}

describe.each(BOSS_SKILLS)('%s', (_, skill) => {
  const ONLY_ANIMATES = [Skill.BOSS_SHIFT_ROUND, Skill.BOSS_SPLIT_MULTI]
  const HARMLESS = [...ONLY_ANIMATES, Skill.BOSS_BLACK_MAP, Skill.BOSS_SUMMON_RAND, Skill.BOSS_SUMMON_ROUND]
  const RUNS = [Skill.BOSS_RUN_STRAIGHT, Skill.BOSS_RUN_FOLLOW]

  it('hurts a character in its way, if it is an attack, and ends', async () => {
    const { field, boss, isTouched } = await meet([skill], { speedRate: RUNS.includes(skill) ? 1 : 0 })
    boss.syncComboList([skill])
    // What is not aimed is stepped into. The boss's own body is kept out of it, unless that is the weapon.
    if (!RUNS.includes(skill)) boss.clearCollsionBody()
    for (let frame = 0; frame < 4 * 60 && !isTouched(); frame++) {
      if (field.shots[0]) field.chara.position = field.shots[0].node
      await field.runner.step()
    }
    expect(isTouched()).toBe(!HARMLESS.includes(skill))
    await field.secondsUntil(() => !boss.isUsingSkill(), 6)
  })

  it('spares a character who keeps out of its reach', async () => {
    const { field, boss, isTouched } = await meet([skill], { y: -800, speedRate: 1 })
    boss.syncComboList([skill])
    // The spots between the spikes of the whole field are among these.
    const spots = Array.from({ length: 11 * 7 }, (_, k) => new Vec2(200 * (k % 11) - 40, 200 * Math.floor(k / 11) - 60))
    // Free space to the nearest danger, measured from the edge of its hit circle: 300 away from a
    // shot 100 wide leaves 250. Inside a circle the value is negative. The spots lie 200 apart,
    // from (-40, -60) to (1960, 1140).
    const room = (spot: Vec2) =>
      Math.min(...[boss, ...field.shots].map(({ node }) => Vec2.distance(spot, node) - node.box.width / 2))
    // Ghosts are left out of the condition, so one that is still about does not hold the loop
    // open; any other shot in flight does.
    while (
      boss.isUsingSkill() ||
      field.shots.some((shot) => shot.getSkillData()?.getSkillName() !== Skill.BOSS_GLOST)
    ) {
      field.chara.position = spots.reduce((best, spot) => (room(spot) > room(best) ? spot : best))
      await field.runner.step()
    }
    expect(isTouched()).toBe(false)
  })

  it('holds still in a pause, and leaves nothing behind when its boss dies', async () => {
    const { field, boss, warnings } = await meet([skill], { y: -900, speedRate: 1 })
    // The picture is listed beside the node since a flight moves the picture and a charge the
    // node. With the shots in the same list, a shot more or less also shows as a difference.
    const places = () =>
      [boss.getImageNode(), boss.node, ...field.shots.map(({ node }) => node)].map(({ x, y }) => [x, y])
    boss.syncComboList([skill, skill])
    await field.run(0.7)
    const before = [places(), warnings().length]
    await field.pauseFor(2)
    expect([places(), warnings().length]).toEqual(before)

    const started = vi.spyOn(boss, 'playSkillAnim')
    // `addStep` drops steps once the day has changed, so the day must outlast the boss for its
    // pending steps to run.
    field.keepDayOpen()
    boss.startDead()
    await field.run(3.5)
    await field.secondsUntil(() => field.shots.length + warnings().length === 0, 31)
    expect(started).not.toHaveBeenCalled()
  })
})

it.each([Skill.BOSS_ARROW_DROP, Skill.BOSS_BULLET_DROP, Skill.BOSS_4_DIRECTION_SWORD])(
  'what comes from afar (%i) flies at the speed of its record from the start',
  async (skill) => {
    const { field, boss } = await meet([skill])
    boss.syncComboList([skill])
    const shot = await field.runner.waitFor(() => field.shots[0])
    const from = shot.node.position
    await field.run(1)
    // Over one second the distance equals the speed in units per second, within 0.005. A slow
    // start or a bend in the path would make it fall short.
    expect(Vec2.distance(from, shot.node)).toBeCloseTo(field.skill(skill).getMoveSpeed(1))
  },
)

describe('a marked strike', () => {
  const CASES = [
    [Skill.BOSS_MELEE_SICKLE, STRIKES.sickle],
    [Skill.BOSS_SLASH, STRIKES.slash],
    [Skill.BOSS_FOLLOW_SWORD, STRIKES.sword],
    [Skill.BOSS_MOON_ATTACK, STRIKES.moon],
    [Skill.BOSS_FLY_UP_TO_GROUND, STRIKES.landing],
    [Skill.BOSS_FIRE_STORE, STRIKES.stone],
    [Skill.BOSS_GROUND_SPIKE_LOCK, STRIKES.spike],
  ] as const

  // Seven skills at two distances make 14 cases. Only 3 units on either side of the edge separate
  // a hit from a miss, so the drawn ring and the hit circle may hardly differ.
  it.each(CASES.flatMap(([skill, strike]) => [-3, 3].map((beyond) => [Skill[skill], beyond, skill, strike] as const)))(
    '%s, on who stands %i beyond its ring',
    async (_, beyond, skill, { size }) => {
      const { field, boss, isTouched, warnings } = await meet([skill], { x: -400, y: 0 })
      // One wave and one split, so that the first ring marks the only strike and no second one can
      // hit the character.
      Object.assign(field.skill(skill), { getWaveNum: () => 1, getSplitNum: () => 1 })
      boss.clearCollsionBody()
      boss.syncComboList([skill])
      const ring = await field.runner.waitFor(() => warnings()[0])
      expect(ring.at('BaseNode/ImageNode/PreWarning').box.width).toBe(size)
      // A ring 200 wide puts the character 97 or 103 to the side of its centre. The strike has to
      // land where it was marked, though its target has moved.
      field.chara.position = new Vec2(size / 2 + beyond, 0).add(ring)
      await field.run(2.2)
      expect(isTouched()).toBe(beyond < 0)
    },
  )

  it.each([-3, 3])('the blast of a bomb, on who stands %i beyond its ring', async (beyond) => {
    const { field, boss, isTouched, warnings } = await meet([], { x: -400, y: 0 })
    boss.clearCollsionBody()
    field.world.createEnemyBullet(1, boss, field.skill(Skill.ENEMY_CAN_EXPLODE))
    const ring = await field.runner.waitFor(() => warnings()[0])
    field.chara.position = new Vec2(ring.at('BaseNode/ImageNode/PreWarning').box.width / 2 + beyond, 0).add(ring)
    await field.run(2)
    expect(isTouched()).toBe(beyond < 0)
  })

  it.each([8801, 8817].flatMap((id) => [-3, 3].map((beyond) => [id, beyond] as const)))(
    'the charge of boss %i, on who stands %i beyond its lane',
    async (id, beyond) => {
      const { field, boss, isTouched, warnings } = await meet([Skill.BOSS_RUN_STRAIGHT], {
        x: -600,
        y: 0,
        speedRate: 1,
        id,
      })
      boss.syncComboList([Skill.BOSS_RUN_STRAIGHT])
      const lane = await field.runner.waitFor(() => warnings()[0])
      const { width } = lane.at('BaseNode/ImageNode/PreWarning').box
      // Until the speed rises the boss is still aiming and would turn towards the new place.
      // `startRun` raises it, and from then on a straight run keeps its direction.
      await field.runner.waitFor(() => boss._moveSpeed > boss._originMoveSpeed)
      field.chara.position = new Vec2(boss.node.x + 300, boss.node.y + width / 2 + beyond)
      await field.run(1)
      expect(isTouched()).toBe(beyond < 0)
    },
  )

  // `startRun` takes a time, not a distance, so how far the charge gets depends on the boss's
  // speed, and the lane drawn must agree with it.
  it.each([1, 1.5].flatMap((speedRate) => [-40, 5].map((beyond) => [speedRate, beyond] as const)))(
    'the charge of a boss with speed factor %f, on who stands %i beyond the end of its lane',
    async (speedRate, beyond) => {
      const { field, boss, isTouched, warnings } = await meet([Skill.BOSS_RUN_STRAIGHT], { x: -500, y: 0, speedRate })
      const start = boss.node.x
      boss.syncComboList([Skill.BOSS_RUN_STRAIGHT])
      const lane = await field.runner.waitFor(() => warnings()[0])
      // The lane's `height` is its length: 800 would put the character 760 or 805 from the start.
      // Only `x` changes, so the aim stays the same.
      field.chara.x = start + lane.at('BaseNode/ImageNode/PreWarning').box.height + beyond
      await field.secondsUntil(() => !boss.isUsingSkill())
      expect(isTouched()).toBe(beyond < 0)
    },
  )

  it.each([0.2, 1, 2].flatMap((after) => [-60, 5].map((beyond) => [after, beyond] as const)))(
    'the charge that follows, after %f s, on who stands %i beyond the end of its lane',
    async (after, beyond) => {
      const { field, boss, isTouched, warnings } = await meet([Skill.BOSS_RUN_FOLLOW], { x: 0, y: -800, speedRate: 1 })
      boss.syncComboList([Skill.BOSS_RUN_FOLLOW])
      const lane = await field.runner.waitFor(() => warnings()[0])
      await field.runner.waitFor(() => boss._moveSpeed > boss._originMoveSpeed)
      // Lures the boss sideways for `after` seconds, so the run has bent and used up part of its
      // reach before the measurement.
      field.chara.position = new Vec2(-800, -800)
      await field.run(after)
      // Read after the run has gone on for a while: what is left of the lane must match what is
      // left of the charge.
      const { height } = lane.at('BaseNode/ImageNode/PreWarning').box
      field.chara.position = new Vec2(boss.node.x, boss.node.y + height + beyond)
      await field.secondsUntil(() => !boss.isUsingSkill())
      expect(isTouched()).toBe(beyond < 0)
      await field.run(0.1)
      expect(warnings()).toHaveLength(0)
    },
  )

  it.each(CASES.map(([skill]) => [Skill[skill], skill] as const))('%s can be outrun with dashes', async (_, skill) => {
    const { field, boss, chara, isTouched, warnings } = await meet([skill], { x: -250, y: 0 })
    boss.syncComboList([skill])
    // The slash's ring comes too late for that: its cue is the boss's stopping to wind up.
    if (skill !== Skill.BOSS_SLASH) await field.runner.waitFor(() => warnings()[0])
    await field.run(REACTION_SECONDS)
    field.runner.key(KeyCode.KEY_D, true)
    for (let dashes = 0; dashes < 8; dashes++) {
      await field.run(0.05)
      chara.sprint()
      await field.run(0.15)
    }
    expect(isTouched()).toBe(false)
  })

  it('drops fire stones on a ring around the target, each hurting only as it lands', async () => {
    const { field, boss, warnings } = await meet([Skill.BOSS_FIRE_STORE])
    Object.assign(field.skill(Skill.BOSS_FIRE_STORE), { getWaveNum: () => 4, getDuration: () => 0.4 })
    boss.syncComboList([Skill.BOSS_FIRE_STORE])
    await field.run(0.95)
    const spots = warnings().map((node) => field.placeOf({ node }))
    // Adding 0 turns the -0 that `Math.round` can return into 0, which `toEqual` tells apart.
    expect(spots.map((spot) => [Math.round(spot.bearing()) + 0, Math.round(spot.length())])).toEqual(
      [0, 90, 180, -90].map((bearing) => [bearing, 300]),
    )
    const { box } = (await field.runner.waitFor(() => field.shots[0])).node
    // A stone hurts only while its box has a width: none for about 0.2 s, then about 0.3 s of it.
    // One digit of precision allows 0.05 s either way.
    expect(await field.secondsUntil(() => box.width > 0)).toBeCloseTo(0.2, 1)
    expect(await field.secondsUntil(() => box.width === 0)).toBeCloseTo(0.3, 1)
  })
})

describe.each(Object.keys(BOSS_VOLLEYS).map((name) => [Skill[+name], +name] as const))('a shot of %s', (_, skill) => {
  it('gives who stands at shooting distance time to leave', async () => {
    const { field, boss, chara } = await meet([skill], { y: -330 })
    const firstSeen = new Map<CollisionObj, number>()
    const isOwnShot = (shot: EnemyBulletController) => shot.getSkillData()?.getSkillName() === skill
    const arrived = () => vi.mocked(chara.onCollision).mock.calls.find(([other]) => firstSeen.has(other))?.[0]
    boss.syncComboList([skill])
    let frame = 0
    for (; frame < 4 * 60 && !arrived(); frame++) {
      for (const shot of field.shots.filter(isOwnShot)) if (!firstSeen.has(shot)) firstSeen.set(shot, frame)
      await field.runner.step()
    }
    // Without this a skill that fires nothing would pass, since no arrival is required below.
    expect(firstSeen.size).toBeGreaterThan(0)
    const shot = arrived()
    // Seen at frame 60 and arriving with the count at 84 gives 0.4 s, which fails; 85 gives about
    // 0.417 s and passes.
    if (shot) expect((frame - firstSeen.get(shot)!) / 60).toBeGreaterThan(SECONDS_TO_LEAVE)
  })
})

describe('a boss', () => {
  // The timer starts at 5 s, or 1 s under the rule, and blinking starts once 2 s or less remain.
  // So there are 5 - 2 = 3 s of calm, and none at all when it starts at 1.
  it.each([
    [false, 3, 5],
    [true, 0, 1],
  ])('with the hectic daily rule %s blinks from %i s on and attacks at %i s', async (isHectic, blinks, attacks) => {
    const field = await EnemyField.open()
    // Replaced before the boss is made, because `initParam` already reads the rule for its first
    // interval.
    CharaDataManager.Instance.hasChallengeId = (id) => isHectic && id === DailyChallengeType.BOSS_MORE_SKILL
    const boss = (await field.enemy(0, -600, { id: MIRABELLE })) as EnemyBossController
    const calm = await field.secondsUntil(() => boss.life.warningLeft > 0)
    // A precision of 0.5 allows a difference of about 0.16 s.
    expect(calm).toBeCloseTo(blinks, 0.5)
    expect(calm + (await field.secondsUntil(() => boss.isUsingSkill()))).toBeCloseTo(attacks, 0.5)
  })

  it('of another chapter has its pictures fetched while it is announced', async () => {
    const field = await EnemyField.open()
    CharaDataManager.Instance.getCurPlayingRoleId = () => 120
    const load = vi.spyOn(field.runner.platform.files, 'loadImage')
    field.world.createEnemy(enemyParam(HIDDEN_BOSS))
    await field.run(0.5)
    expect(field.world.getEnemyNum()).toBe(0)
    // The pattern keeps the part before the last two dots: `boss-8817.abc.webp` gives `boss-8817`.
    // Other pictures may be loaded as well.
    expect(load.mock.calls.map(([file]) => /([\w-]+)\.\w+\.webp/.exec(file)?.[1])).toEqual(
      expect.arrayContaining(['boss-8817', 'portrait-boss-8817', 'portrait-chara-120']),
    )
  })

  it('lets the last note sound when Tomorrow is beaten, and for no other', async () => {
    const field = await EnemyField.open()
    const sounds = vi.spyOn(AudioManager.Instance, 'playSolo')
    // Mirabelle must die first: the spy keeps all calls, so after the last note has sounded each
    // later look would find it.
    const bosses = [await field.enemy(0, -600, { id: MIRABELLE }), await field.enemy(0, 600, { id: HIDDEN_BOSS })]
    const heard = bosses.map((boss) => {
      boss.dead(true)
      return sounds.mock.calls.some(([name]) => name === 'last_note')
    })
    expect(heard).toEqual([false, true])
  })

  it('does not count towards its combo while stunned', async () => {
    const field = await EnemyField.open()
    const boss = (await field.enemy(0, -600, { id: MIRABELLE })) as EnemyBossController
    boss.stunned(0, true)
    await field.run(7)
    expect([boss.life.warningLeft, boss.isUsingSkill()]).toEqual([0, false])
  })

  it('stands through the skills of a combo, one after the other', async () => {
    const combo = [Skill.BOSS_SLASH, Skill.BOSS_BULLET_GUN_FOLLOW]
    const { field, boss } = await meet(combo, { y: -900, speedRate: 1 })
    const start = boss.node.position
    boss.syncComboList(combo)
    // `finishSkill` goes straight from one skill to the next, so `isUsingSkill` holds through the
    // combo and the time covers both.
    expect(await field.secondsUntil(() => !boss.isUsingSkill())).toBeCloseTo(6.55, 0.5)
    expect(Vec2.distance(boss.node, start)).toBeLessThan(5)
  })

  it.each([
    [Skill.BOSS_RUN_STRAIGHT, false],
    [Skill.BOSS_RUN_FOLLOW, true],
  ])('in run %i turns after a target that steps aside: %s', async (skill, turns) => {
    const { field, boss } = await meet([skill], { y: -400, speedRate: 1 })
    boss.syncComboList([skill])
    await field.run(1.1)
    const lane = boss.node.x
    // By now the charge is on. A step of 500 aside bends the following run by more than 50 within
    // 0.6 s, while the straight one ignores it.
    field.chara.x += 500
    await field.run(0.6)
    expect(Math.abs(boss.node.x - lane) > 50).toBe(turns)
    await field.secondsUntil(() => !boss.isUsingSkill())
    expect(boss._moveSpeed).toBe(boss.getOriginMoveSpeed())
  })

  it('cannot be touched for the 2 s of a flight, and comes down on its target', async () => {
    const { field, boss } = await meet([Skill.BOSS_FLY_UP_TO_GROUND])
    // Read before the combo, as the flight shrinks the box and its return to full width marks the
    // landing.
    const { width } = boss.node.box
    boss.syncComboList([Skill.BOSS_FLY_UP_TO_GROUND])
    expect(await field.secondsUntil(() => boss.node.box.width === width)).toBeCloseTo(2, 1)
    expect([Math.round(field.placeOf(boss).length()), boss.getImageNode().y]).toEqual([0, 0])
  })

  it('summons a ring of enemies as strong as its day', async () => {
    const { field, boss } = await meet([Skill.BOSS_SUMMON_ROUND])
    Object.assign(field.skill(Skill.BOSS_SUMMON_ROUND), { getSplitNum: () => 4 })
    boss.syncComboList([Skill.BOSS_SUMMON_ROUND])
    await field.runner.waitFor(() => field.world.getAllEnemy().length === 5)
    const guests = field.world.getAllEnemy().filter((enemy) => enemy !== boss)
    expect(guests.map((guest) => [Math.round(Vec2.distance(guest.node, boss.node) / 10), guest.getHpRate()])).toEqual(
      Array.from({ length: 4 }, () => [20, boss.getHpRate()]),
    )
  })

  it('carries through what it has begun when it dies, and begins no more', async () => {
    const combo = [Skill.BOSS_FLY_UP_TO_GROUND, Skill.BOSS_BULLET_GUN_FOLLOW]
    const { field, boss } = await meet(combo)
    const attacks = vi.spyOn(field.world, 'createEnemyBullet')
    const attacked = () => attacks.mock.calls.map(([, , skill]) => skill.getSkillName())
    field.keepDayOpen()
    boss.syncComboList(combo)
    await field.run(0.3)
    boss.startDead()
    await field.runner.waitFor(() => attacked().length)
    expect(field.placeOf(boss).length()).toBeCloseTo(0)
    await field.run(3)
    expect(attacked()).toEqual([Skill.BOSS_FLY_UP_TO_GROUND])
  })

  it.each([
    ['fires', 0, 9],
    ['no longer fires', 2, 0],
  ])('that dies as it winds up %s after a pause of %i s', async (_, pause, shots) => {
    const { field, boss } = await meet([Skill.BOSS_BULLET_ANGLE])
    field.keepDayOpen()
    boss.syncComboList([Skill.BOSS_BULLET_ANGLE])
    boss.startDead()
    await field.run(0.1)
    await field.pauseFor(pause)
    await field.run(0.9)
    expect(field.shots).toHaveLength(shots)
  })

  it('is not cut short by a skill of the last life of its node', async () => {
    const { field, boss } = await meet([Skill.BOSS_BULLET_GUN_FOLLOW])
    field.keepDayOpen()
    boss.syncComboList([Skill.BOSS_BULLET_GUN_FOLLOW])
    boss.startDead()
    await field.run(2)
    // The node is used again for the next boss. Steps left over from the gun belong to the former
    // life, so `addStep` drops them; their `finishSkill` would otherwise end the sickle early.
    expect(await field.enemy(0, -600, { id: MIRABELLE })).toBe(boss)
    boss.addSkill(Skill.BOSS_MELEE_SICKLE)
    boss.syncComboList([Skill.BOSS_MELEE_SICKLE])
    expect(await field.secondsUntil(() => !boss.isUsingSkill())).toBeCloseTo(3.5, 1)
  })

  it('starts its next life without the rest of its last combo, and tells a guest each new one', async () => {
    const { field, boss } = await meet([Skill.BOSS_FLY_UP_TO_GROUND])
    Reflect.deleteProperty(boss, 'awaitCombo')
    // Dying 0.3 s into the first flight leaves a second one queued and the picture up in the sky,
    // which the next life must clear.
    boss.syncComboList([Skill.BOSS_FLY_UP_TO_GROUND, Skill.BOSS_FLY_UP_TO_GROUND])
    await field.run(0.3)
    field.keepDayOpen()
    boss.startDead()
    await field.run(1)
    expect(await field.enemy(0, -600, { id: MIRABELLE })).toBe(boss)
    expect([boss.isUsingSkill(), boss.getImageNode().y, boss.node.box.width > 0]).toEqual([false, 0, true])

    boss.online.isHost = true
    const sent = vi.spyOn(NetworkManager.Instance, 'sendEnemyBossSkill').mockImplementation(() => {})
    vi.spyOn(NetworkManager.Instance, 'sendEnemyInfo').mockImplementation(() => {})
    await field.secondsUntil(() => boss.isUsingSkill())
    // The list sent must still be whole: `finishSkill` takes skills off the boss's own list, which
    // is why a copy is sent.
    expect(
      boss
        .getEnemyData()
        .getSkillCombos()
        .map((combo) => combo.combList),
    ).toContainEqual(sent.mock.calls[0][1])
  })
})

it('a ghost finds the character from far away', async () => {
  const field = await EnemyField.open()
  field.world.createEnemyBullet(10, null, field.skill(Skill.BOSS_GLOST))
  const ghost = await field.runner.waitFor(() => field.shots[0])
  await field.secondsUntil(() => field.placeOf(ghost).length() < 80, 10)
})
