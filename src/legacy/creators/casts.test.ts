/*
 * Casts the older factory's weapons and sub-skills on a test field and compares what was made,
 * written as text such as "3 Blade". The first group shares one field with twelve enemies among
 * all its tests, so each cast must end with no shots, an empty list of made prefabs and forgotten
 * stats, or the next one would count its remains. The second group boots a new field for each test
 * and looks at single rules: aim, order, placing, damage and cooldown.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { SkillName as Live } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Node, Vec2 } from '@/engine'
import { AudioManager, BattleObjectManager, CharaDataManager } from '@/managers'
import { bootLegacyField, type LegacyField, MIDDLE } from '@/testing/legacy/field'
import { LegacyRecord } from '../compat/record'
import { LegacySkillName as Old, SubSkillId } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import { put } from '../factory/put'
import { EquipFenghuangEffectController } from '../projectiles'
import { CASTS, SUB_SKILLS } from './casts'

/**
 * Read in both directions. A numeric enum also maps its values back to names, so NAMES.BLADE gives
 * an id and NAMES[id] gives the name that the pattern further down is tested against. Where both
 * enums hold a key, the older one wins.
 */
const NAMES: Record<string, number | string> = { ...Live, ...Old }

/** What a cast makes with its row, in the ordinary and in the Ex form: prefabs without "Bullet" and "Obj". */
const WEAPONS: Record<string, [string, string]> = {
  ADVANCED_NORMAL: ['3 2', '3 Ex2'],
  BLADE: ['3 Blade', '2 BladeEx'],
  ADVANCED_BLADE_JUSTICE: ['3 Blade2', '2 BladeEx2'],
  ADVANCED_BLADE_EVIL: ['3 Blade3', '2 BladeEx3'],
  ADVANCED_NEWBLADE: ['3 Blade2', '2 NewBladeAdvancedEx, 2 NewBladeAdvancedExDamage'],
  DEFENDER: ['3 Defender', '3 DefenderEx'],
  THUNDER: ['3 Thunder, 3 ThunderSub', '4 ThunderEx, 4 ThunderExSub'],
  HALO: ['1 Halo', '1 HaloEx'],
  ADVANCED_HALO: ['1 Halo2', '1 HaloEx2'],
  BOOMERANG: ['2 Boomerang', '4 BoomerangEx'],
  ADVANCED_BOOMERANG: ['2 Boomerang2', '4 BoomerangEx2'],
  BOW: ['2 Bow', '2 BowEx'],
  BURNBUCKET: ['3 BurnBucket, 3 GroundFire', '6 BurnBucketEx, 6 GroundFire'],
  ADVANCED_BURNBUCKET: ['3 BurnBucket2, 3 GroundFire', '6 BurnBucketEx2, 6 GroundFire'],
  AXE: ['3 Axe', '6 AxeEx'],
  ADVANCED_AXE: ['3 AdvancedAxe', '6 AdvancedAxeEx'],
  FREEZEPIN: ['5 FreezePin', '3 FreezePinEx'],
  ADVANCED_FREEZEPIN: ['5 FreezePin2', '3 FreezePinExFly2, 3 EnemyCircleWarning2, 3 FreezePinEx2'],
  HADOKEN: ['', ''],
  ADVANCED_SPEAR: ['2 Spear2', '2 SpearEx2'],
  SELF_COLLISION: ['1 Self', '1 Self'],
  LITTLE_GUN: ['6 Throw', '6 Throw'],
  SPEAR: ['4 Spear', '4 Spear'],
  LIGHTING_CHAIN: ['6 LightingChain', '2 LightingChainEx'],
  ADVANCED_LIGHTING_CHAIN: ['6 AdvancedLightingChain', '2 AdvancedLightingChainEx'],
  SWORD: ['1 Sword', '1 SwordEx'],
  ADVANCED_SWORD: ['1 AdvancedSword', '1 AdvancedSwordEx'],
  DROP_SWORD: ['4 DropSword', '5 DropSwordEx'],
  ADVANCED_DROP_SWORD: [
    '4 AdvancedDropSword',
    '5 AdvancedDropSwordEx, 1 AdvancedDropSwordMiddleEx, 1 AdvancedDropSwordDownEx',
  ],
  STICK: ['2 Stick, 6 StickSub', '2 StickEx, 8 StickSub'],
  ADVANCED_STICK: ['2 AdvancedStick, 6 StickSub', '2 AdvancedStickEx, 8 StickSub'],
  ADVANCED_SICKLE: ['2 AdvancedSickle', '5 AdvancedSickleEx'],
  ADVANCED_THUNDER: [
    '3 AdvancedThunder, 3 AdvancedThunderSub',
    '3 AdvancedThunderEx, 4 AdvancedThunderFinalExSub, 1 AdvancedThunderFinalEx',
  ],
  ADVANCED_TRIPLEBLADE: ['4 TripleBlade', '6 TripleBladeEx'],
}

/**
 * What one call makes of each sub-skill, in the notation of the weapons above. The phoenix wave
 * has no entry, since it has a test of its own.
 */
const SUBS: Record<string, string> = {
  TORNADO: '2 Tornado',
  THUNDERCLAP: '1 ThunderClap',
  STICKCLAP: '1 StickClap',
  SUBSKILL_THUNDERCLAP: '1 ThunderClap',
  SUBSKILL_FIRERING: '1 FireRing',
  SUBSKILL_ARROWBOMB: '1 ArrowBomb',
  SUBSKILL_LIGHTNING_ARC: '6 LightningArc',
  SUBSKILL_FLY_SICKLE: '1 FlySickle',
  SUBSKILL_ADVANCED_FLY_SICKLE: '1 AdvancedFlySickle',
  WHIRLWIND: '4 Whirlwind',
  EQUIP_HALO: '1 EquipHalo',
  EQUIP_DEFENDER: '2 EquipDefender',
  SKY_FIREBALL: '3 SkyFireBall, 3 SkyFireBallDown',
  ADVANCED_SKY_FIREBALL: '3 AdvancedSkyFireBall, 3 FlagFireBallDown',
  BATTLE_FLAG_SKY_FIREBALL: '3 FlagFireBall, 3 FlagFireBallDown',
  EQUIP_DROPSWORD: '4 EquipDropSword',
  EQUIP_FREEZEPIN: '3 EquipFreezePin',
  GROUND_FIRE: '1 GroundFire',
  BATTLE_FLAG_FIREBALL_WAVE: '1 FlagFireBallWave',
  BATTLE_FLAG_FREEZE_SLOW: '1 FlagSlowArea',
}

/** Three rings around the character. */
const PLACES = Array.from({ length: 12 }, (_, i) => new Vec2().setBearing(30 * i + 5).scale([110, 200, 280][i % 3]))

/** These last until something ends them. */
const LASTING = /Halo|DefenderEx|BowEx/

/**
 * Set by the hooks of both groups, and read by the helpers below at the moment of their call, so
 * these follow each new field.
 */
let field: LegacyField
let factory: Factory

/**
 * Empties the list as it counts, so each call tells only what was made since the last one. Names
 * come in the order of their first making. Two entries of BulletAdvancedStickObj become "2
 * AdvancedStick"; the Mouse and Keyboard variants of a prefab fall under one name.
 */
function takeMade(): string {
  const counts = new Map<string, number>()
  for (const prefab of field.made.splice(0)) {
    const name = prefab.replace(/Bullet|Obj|Mouse|Keyboard/g, '')
    counts.set(name, (counts.get(name) ?? 0) + 1)
  }
  return [...counts].map(([name, count]) => `${count} ${name}`).join(', ')
}

/**
 * The countdown is a fixed number that does not run down during a test, the flag never ends, and
 * its random place is the same one each time, so what a flag cast makes depends on secondsLeft
 * alone.
 */
function plantFlag(secondsLeft: number): void {
  const node = factory._charaNode ?? new Node('Flag')
  factory._battleFlagController = {
    node,
    getIsEnd: () => false,
    getFlagCountdown: () => secondsLeft,
    selectRandomPos: () => MIDDLE,
  }
}

const bullets = () => factory._bulletObjs.items
/**
 * Adding 0 turns a rounded -0 into 0, which toEqual tells apart: a bearing of -0.2 rounds to -0
 * and would not match an expected 0.
 */
const bearings = () => bullets().map((bullet) => Math.round(bullet.getMoveDirection().bearing()) + 0)
const offsets = () =>
  bullets().map(({ node }) => [Math.round(node.worldX - 960) + 0, Math.round(node.worldY - 540) + 0])

describe('among enemies', () => {
  // Enemy i belongs to PLACES[i], because they are pushed one after another in that order.
  const enemies: EnemyController[] = []

  beforeAll(async () => {
    field = await bootLegacyField()
    factory = field.factory
    for (const place of PLACES) enemies.push(await field.enemyAt(place))
  })

  // Checks one cast from beginning to end. The order matters: the made list is read after the run,
  // since volleys may take time, and the pool is checked only after lasting shots have been ended
  // and given a moment to go back.
  async function expectCast(cast: () => void, made: string): Promise<void> {
    const health = () => enemies.reduce((sum, enemy) => sum + enemy.getCurHp(), 0)
    const before = health()
    // Puts the enemies back where they began, so that each cast meets the same layout whatever an
    // earlier one did to them.
    enemies.forEach((enemy, index) => (enemy.node.position = PLACES[index]))
    cast()
    await field.runner.run(5.5, 30)
    expect(takeMade()).toBe(made)
    // Health is compared with its sum just before this cast, so earlier wounds do not count. A
    // cast that makes nothing, such as HADOKEN, need not hurt.
    if (made) expect(health()).toBeLessThan(before)
    // The pattern is tried on the expected text: "3 DefenderEx" and "1 EquipHalo" match and are
    // ended by hand, while "3 Defender" must end by itself within the run.
    if (LASTING.test(made)) clearShots()
    await field.runner.run(0.2, 30)
    // Compares the contents rather than the size, so a failure names what has not gone back.
    expect([...field.outOfPool.values()]).toEqual([])
    expect(bullets()).toHaveLength(0)
    // Without this, an evolved form or a learned sub-skill would carry over into the next cast.
    // Rows added to the config are not undone by it.
    factory.stats.forget()
  }

  const clearShots = () => bullets().forEach((bullet) => bullet.startDead())

  // Compares ids as strings, because the keys of the cast tables are strings at run time. A cast
  // added without an entry here fails, and so does an entry without a cast.
  test('the tables above leave nothing out', () => {
    const ids = (table: object) => new Set(Object.keys(table).map((name) => String(NAMES[name])))
    expect([ids(WEAPONS), ids(SUBS).add(String(SubSkillId.FENGHUANG_WAVE))]).toEqual([
      new Set(Object.keys(CASTS)),
      new Set(Object.keys(SUB_SKILLS)),
    ])
  })

  test.each(Object.entries(WEAPONS))(
    '%s makes its volley in both forms, hurts, and leaves nothing',
    async (name, [ordinary, ex]) => {
      const id = Number(NAMES[name])
      factory.stats.setSkillLevel(id, 1)
      await expectCast(() => factory.createBullet(id), ordinary)
      // Comes after the first cast, whose check has forgotten the stats. Evolving sets the level
      // to 0, but the record book asks for at least level 1 and now prefers the Ex row.
      factory.stats.evolve(id)
      await expectCast(() => factory.createBullet(id), ex)
    },
  )

  test.each(Object.entries(SUBS))('the sub-skill %s', async (name, made) => {
    // Planted for each sub-skill, as some of them belong to the battle flag. The 10 seconds are
    // more than the whole run.
    plantFlag(10)
    const record = factory.config.getSkillData(Number(NAMES[name]))
    await expectCast(
      () => factory.createSubSkillBullet(record, { pos: enemies[0].node.worldPosition, buffId: 7 }, 0),
      made,
    )
  })

  test.each([
    [Old.ADVANCED_SWORD, SubSkillId.FIRE_TORBADO, '2 Tornado'],
    [Old.ADVANCED_STICK, SubSkillId.STICKCLAP, '2 StickClap'],
    [Old.ADVANCED_THUNDER, SubSkillId.WHIRLWIND, '4 Whirlwind'],
  ])('weapon %i sets off sub-skill %i once it is learned', async (id, subSkill, made) => {
    factory.stats.evolve(id)
    // Sub-skills are kept by group, and the group of a record is its skill name, which is the id
    // unless the row gives another.
    factory.stats.learnSubSkill(id, subSkill)
    factory.createBullet(id)
    await field.runner.run(4, 30)
    // The weapon's own volley is in the text too, hence toContain.
    expect(takeMade()).toContain(made)
    factory.stats.forget()
  })

  test('a sky fire ball with a sub-skill leaves that in place of its mark', async () => {
    // Without a learned sub-skill the same cast makes 3 SkyFireBallDown, as the table says; here 3
    // GroundFire take their place.
    factory.stats.learnSubSkill(Live.SKY_FIREBALL, Live.GROUND_FIRE)
    await expectCast(
      () => factory.createSubSkillBullet(factory.config.getSkillData(Live.SKY_FIREBALL)),
      '3 SkyFireBall, 3 GroundFire',
    )
  })

  test('the phoenix asks for its wave and goes back to its pool', async () => {
    // Swallows the first call, so no wave is made and the made list holds the phoenix alone. The
    // arguments are still recorded, and the 7 given to the phoenix must come back as the buff id.
    const wave = vi.spyOn(factory, 'createPhoenixWave').mockImplementationOnce(() => {})
    const path = 'module/chara_effect/prefab/CharaEquipEffect_Fenghuang'
    put(factory, { path, layer: '_effectTopNode', type: EquipFenghuangEffectController, at: MIDDLE }, (phoenix, key) =>
      phoenix.initParam(key, 7),
    )
    await field.runner.run(1.5, 30)
    expect(wave.mock.calls).toEqual([
      [factory.config.getSkillData(SubSkillId.FENGHUANG_WAVE), { pos: MIDDLE, buffId: 7 }, 0],
    ])
    expect([takeMade(), field.outOfPool.size]).toEqual(['1 CharaEquipEffect_Fenghuang', 0])
  })

  test('the creators that no cast leads to', async () => {
    // The row starts at level 2, so a look-up for level 1 passes it over, while one for level 2
    // takes it, with its 0 waves.
    factory.config.add({ id: Live.ROTATE_BLADE, level: 2, waves: 0, custom: ['1'] })
    await expectCast(() => {
      factory.createRotateBlade(1)
      factory.createRotateBlade(2)
      factory._createYoyoBullet(LegacyRecord.of({ id: Live.YOYO, splits: 3, speed: 1500, life: 3 }))
      // The row's numbers show in the result: 2 waves and the custom text "3" give "2
      // EnemyRotateBlade3". The yoyos are asked for before this call but stand last in the text,
      // because they are not made at once.
      factory.createEnemyRotateBlade(1, enemies[1], LegacyRecord.of({ id: 1, waves: 2, custom: ['3'] }))
      factory.createEnemyBurstEffect(enemies[0])
      factory.createEliteBossCircleEffect(enemies[0])
      factory.createKillAddPropertyEffect()
    }, '2 RotateBlade1, 2 EnemyRotateBlade3, 1 EffectBurst, 1 EffectEliteBossCircle, 1 EffectKillAddProperty, 3 Yoyo')
  })
})

describe('on an empty field', () => {
  beforeEach(async () => {
    field = await bootLegacyField()
    factory = field.factory
    // Straight up from 960, 540, so the aim has bearing 0 and the expected fans lie evenly around
    // 0.
    factory.aimChara({ x: 960, y: 1000 })
  })

  test('a shot deals what a live one deals, and reports its end to the factory alone', () => {
    const toLive = vi.spyOn(BattleObjectManager.Instance, 'deleteBullet')
    factory.config.add({ id: Old.SWORD, damage: 2.5 })
    factory.createBullet(Old.SWORD)
    const stats = CharaDataManager.Instance
    // The row's 2.5 is a multiple of the owner's attack, and the product must go through the live
    // calculation with the same character, 0.
    expect(bullets()[0].getDamage()).toBe(stats.calculateDamage(0, 2.5 * stats.getAttackDamage(0)))
    bullets()[0].startDead()
    expect(factory._needDeletedBulletIdCount).toBe(1)
    expect(toLive).not.toHaveBeenCalled()
  })

  test('nothing is made with a count of 0, while attacks are stopped, or by thunder without an enemy', async () => {
    const sound = vi.spyOn(AudioManager.Instance, 'playSound')
    factory.createBullet(Old.THUNDER)
    expect(sound).not.toHaveBeenCalled()
    for (const id of Object.keys(CASTS).map(Number)) {
      // Leaves out the weapons for which a count of 0 is not checked here. The anchor keeps
      // DROP_SWORD and ADVANCED_DROP_SWORD in the test, though their names contain SWORD.
      if (/HALO|^(ADVANCED_)?SWORD|SELF|SICKLE/.test(String(NAMES[id]))) continue
      // Each form needs its own row: once evolved, the record book prefers an Ex row, and the
      // factory's own would win over an ordinary row with 0 waves. Of two fitting rows the later
      // holds, so these replace what was there.
      factory.config.add({ id, waves: 0, duration: 1 }, { id, waves: 0, duration: 1, isEx: true })
      factory.createBullet(id)
      factory.stats.evolve(id)
      factory.createBullet(id)
    }
    factory.setNeedStopAttack(true)
    factory.createBullet(Old.SWORD)
    await field.runner.run(1.5)
    expect(takeMade()).toBe('')
  })

  // Steps of 15 degrees, counted from half the number rounded down. With 4 pins the first is (0 -
  // 2) * 15 = -30 and the last (3 - 2) * 15 = 15, so an even fan has one more on the left.
  test.each([
    [5, [-30, -15, 0, 15, 30]],
    [4, [-30, -15, 0, 15]],
  ])('a fan of %i pins', (waves, expected) => {
    factory.config.add({ id: Old.ADVANCED_FREEZEPIN, waves })
    factory.createBullet(Old.ADVANCED_FREEZEPIN)
    expect(bearings()).toEqual(expected)
  })

  test('boomerangs fan out around the aim of their own moment', async () => {
    factory._createBoomerangBullet(LegacyRecord.of({ id: Live.BOOMERANG, splits: 3, speed: 1400 }))
    // The aim turns right, to bearing 90, after the call. The fan of three comes out as 90 - 15,
    // 90 and 90 + 15, so the aim is read when the boomerangs are made.
    factory.aimChara({ x: 2000, y: 540 })
    await field.runner.run(0.1)
    expect(bearings()).toEqual([75, 90, 105])
  })

  test('slashes keep the aim of the call and change sides; thrusts take their own', async () => {
    factory.config.add({ id: Old.BLADE, waves: 3, duration: 0.3 }, { id: Old.BLADE, isEx: true })
    factory.aimChara({ x: 2000, y: 540 })
    factory.createBullet(Old.BLADE)
    factory.stats.evolve(Old.BLADE)
    factory.createBullet(Old.BLADE)
    factory.aimChara({ x: 960, y: 0 })
    await field.runner.run(0.3)
    // The last three lie 180 to the right or left, along the aim that held at the call, though it
    // points down by now. The first lies 30 below and follows the later aim.
    expect(offsets()).toEqual([
      [0, -30],
      [180, 0],
      [-180, 0],
      [180, 0],
    ])
    // An angle runs against the bearing, so bearing 90 is angle -90. The 270 is the same direction
    // a full turn on, and the test expects that very number.
    expect(
      bullets()
        .slice(1)
        .map((slash) => Math.round(slash._baseNode.angle)),
    ).toEqual([-90, 270, -90])
  })

  test('swords drop clockwise around where the character stood', async () => {
    factory.createBullet(Old.DROP_SWORD)
    // Moves the character after the call. The offsets are still measured from 960, 540, so the
    // swords fall around the old place: up, right, down, left, each 200 away.
    factory._charaNode?.setWorldPosition(500, 500)
    await field.runner.run(0.4)
    expect(offsets()).toEqual([
      [0, 200],
      [200, 0],
      [0, -200],
      [-200, 0],
    ])
  })

  test('the hits of a stick share one id, and the stick itself has no body', async () => {
    factory.stats.evolve(Old.STICK)
    factory.createBullet(Old.STICK)
    await field.runner.run(0.1)
    // Relies on the stick being first in the list. Its four hits stand in the line of the aim, 100
    // apart, beginning at 50.
    const [stick, ...hits] = bullets()
    expect(offsets().slice(1)).toEqual([
      [0, 50],
      [0, 150],
      [0, 250],
      [0, 350],
    ])
    expect([stick._body, new Set(hits.map((hit) => hit.getId())).size]).toEqual([null, 1])
  })

  test('a creator follows the prefab, rhythm and form that it is given, whatever its record says', async () => {
    await field.enemyAt({ x: 0, y: 200 })
    const path = 'module/bullet/prefab/Bullet'
    // The sevens are there to be noticed: none of the expected counts could come from a creator
    // that read its waves from this record.
    const record = LegacyRecord.of({ id: 1, waves: 7, duration: 7 })
    const casts: [() => void, string][] = [
      [() => factory.createStick(`${path}AdvancedStickObj`, record, 0.1, 2), '2 AdvancedStick, 6 StickSub'],
      [() => factory.createSickle(`${path}AdvancedSickleObj`, record, 0.1, 3, false), '3 AdvancedSickle'],
      [() => factory.createSickle(`${path}AdvancedSickleExObj`, record, 9, 1, true), '5 AdvancedSickleEx'],
      [
        () => factory.createAdvancedThunder(`${path}AdvancedThunderExObj`, record, 0.1, 1, true),
        '1 AdvancedThunderFinalEx, 1 AdvancedThunderFinalExSub',
      ],
      [() => factory.createTripleBlade(`${path}TripleBladeExObj`, record, 9, 2, true), '4 TripleBladeEx'],
    ]
    for (const [cast, made] of casts) {
      cast()
      await field.runner.run(1)
      expect(takeMade()).toBe(made)
    }
  })

  test('two blades a side make two mirrored fans', async () => {
    factory.config.add({ id: Old.ADVANCED_TRIPLEBLADE, waves: 2, custom: ['40|10'] })
    factory.createBullet(Old.ADVANCED_TRIPLEBLADE)
    await field.runner.run(0.1)
    // Distances are taken from a point 40 up. On each side the blade at 60 degrees lies 65 away
    // and the one at 120 lies 95; the other side differs only in the sign of the angle.
    const fan = bullets().map(({ node, _baseNode }) => [_baseNode.angle, Math.round(Math.hypot(node.x, node.y - 40))])
    expect(fan.reverse()).toEqual([
      [-120, 95],
      [-60, 65],
      [120, 95],
      [60, 65],
    ])
  })

  // All or nothing: 2 seconds left are enough for the three waves, while 1.5 give no wave at all
  // rather than fewer.
  test.each([
    [2, '3 FlagFireBall, 3 FlagFireBallDown'],
    [1.5, ''],
  ])('fire balls over 3 s with %d s of flag left', async (left, made) => {
    plantFlag(left)
    factory.createBattleFlagSkyFireBall(LegacyRecord.of({ id: 1, waves: 3, duration: 3 }))
    await field.runner.run(3, 30)
    expect(takeMade()).toBe(made)
  })

  test('a skill controller casts once a cooldown, and the heals follow their records', () => {
    const skill = factory.createCharaSkillController(Old.SWORD)
    // The array is filled from left to right, so both attacks are over when takeMade counts. No
    // time passes between them, so the second meets the cooldown.
    expect([skill?.attack(), skill?.attack(), takeMade()]).toEqual([true, false, '1 Sword'])
    // TORNADO has a sub-skill cast but no weapon cast, so it gets no controller.
    expect([factory.createCharaSkillController(Live.TORNADO), factory.createCharaConsumptionController(1)]).toEqual([
      null,
      null,
    ])
    const heal = vi.spyOn(CharaDataManager.Instance, 'heal')
    const record = LegacyRecord.of({ id: 1, damage: 0.5 })
    factory._useHealOncePointConsumption(record)
    factory._useHealOncePercentageConsumption(record)
    // The same 0.5 is read in two ways: as an amount by the first heal, and as a share of the
    // maximum health by the second.
    expect(heal.mock.calls).toEqual([
      [0, 0.5],
      [0, factory.stats.getMaxHp() / 2],
    ])
  })
})
