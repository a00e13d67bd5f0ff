/*
 * Tests the content checker by spoiling a copy of the real game data in one place and looking for
 * the finding that names the fault. The content and the parsed sources are loaded once and shared,
 * so a test must work on its own copy. Some tests run the whole check; others call a single
 * checker with its own collection of findings, so that nothing else can add to it. Several also
 * pass in made-up code, or leave out a source file, to see what the checker misses.
 */
import { beforeAll, describe, expect, it } from 'vitest'
import { loadContent } from '../tools/check/content.mjs'
import { Findings } from '../tools/check/findings.mjs'
import { checkHits } from '../tools/check/hits.mjs'
import { checkPromises } from '../tools/check/promises.mjs'
import { checkContent, loadGameFacts } from '../tools/check/run.mjs'
import { checkShotRows } from '../tools/check/shot-rows.mjs'
import { parse, parseSources } from '../tools/check/syntax.mjs'
import { checkTranslations } from '../tools/check/translations.mjs'

/** German stands for all translations, each of which takes as long to check as all the rest. */
const loaded = loadContent()
// With the other languages filtered out, German is the first and sole entry, which is why the
// tests can take it by index 0.
loaded.translations = loaded.translations.filter(({ code }) => code === 'de')
/**
 * A deep copy, because the tests change nested rows and lists, and a shared one would carry the
 * fault into the next test.
 */
const copyOfContent = () => structuredClone(loaded)

const skillOf = (content, id) => content.skills.find((row) => row.SkillId === id)
/**
 * Puts a list of values into the first property of talent 2703. The rows pass the values that are
 * to be faulted.
 */
const healOnEmote = (content, values) =>
  (content.talents.find((row) => row.ModuleId === 2703).Properties[0].PropertyValues = values)
/**
 * Replaces the first occurrence and leaves the text as it was if the words are not in it. The
 * wording in a row must therefore match the current text.
 */
const reword = (table, key, from, to) => (table[key] = table[key].replace(from, to))

describe('content', () => {
  const sources = parseSources()
  // Checking the shots needs the weapons' code alone, picked out by the start of the file's path.
  const weaponCode = new Map([...sources].filter(([file]) => file.startsWith('weapons/')))
  let game
  // Loaded once for the whole group and handed to the checkers without copying, so no test may
  // change it.
  beforeAll(async () => {
    game = await loadGameFacts()
  })

  // Each row pairs a part of the expected message with the change that must cause it. The row for
  // the 9912 attack, for example, sets the attack of enemy 603 to 74 and expects the share of HP
  // that follows from it, so a change to the game's balance can move that number.
  it.each([
    ['talents.json  101: column MaxLevel is missing', (c) => delete c.talents[0].MaxLevel],
    [
      'enemies.json  102: SkillList: column SkillCmobo does not exist',
      (c) => (c.enemies.find((row) => row.EnemyId === 102).SkillList[0].SkillCmobo = '9901'),
    ],
    ['talents.json  101, effect 27: 600 is outside', (c) => (c.talents[0].Properties[0].PropertyValues[0] = 600)],
    ['talents.json  2703, effect 1194: level or copy 2 heals no more', (c) => healOnEmote(c, [1.6, 2.4, 3])],
    ['effects.json  27: kind is one of', (c) => (c.effects.get(27).kind = 'precent')],
    ['skills.json  201: level 2 deals no more', (c) => (skillOf(c, 201).DamageRate[1] = 1)],
    ['characters.json  101: ability 5 does not exist', (c) => (c.characters[0].BindInventoryId = 5)],
    ['day-scripts.ts  101: loot 1 does not exist', (c) => c.loot.shift()],
    [
      'enemies.json  603: 9912 takes 59% of the usual HP on day 8 of chapter 3',
      (c) => (c.enemies.find((row) => row.EnemyId === 603).Attack = 74),
    ],
    ['enemy-skills.json  8801: DamageRate names', (c) => (c.enemySkills[0].DamageRate = [2])],
    [
      'layout 1, layer 2, node 9: is led to',
      (c) => c.routes.RandomLayerChooseConfig[0].LayerDatas[0].ChooseDatas[0].NextIds.push(9),
    ],
    ['enemies.json  105: has no figure', (c) => c.enemies.push({ ...c.enemies[0], EnemyId: 105, AssetId: 105 })],
    ['enemies.json  105: no day and no skill', (c) => c.enemies.push({ ...c.enemies[0], EnemyId: 105, AssetId: 105 })],
    ['inventory_name_101: is missing', (c) => delete c.texts.inventory_name_101],
    ['property_type_1: “Burn” takes the colour', (c) => (c.texts.property_type_1 = 'Burn{1}')],
    ['sold_out: a colour tag', (c) => (c.texts.sold_out = '<color=#FF5555>Gone')],
    ['sold_out: no font has “♞”', (c) => (c.texts.sold_out = 'Gone ♞')],
    ["sold_out: write ' and ...", (c) => (c.texts.sold_out = 'Gone…')],
    ['sold_out_safe: a safe row stands', (c) => (c.texts.sold_out_safe = '1')],
    ['texts/en  property_type_1263: “1 Coins”', (c) => reword(c.texts, 'property_type_1263', '[Coin|Coins]', 'Coins')],
    [
      'texts/de  unlock_type_info_4: “1 Läufen”',
      (c) => reword(c.translations[0].files['interface.json'], 'unlock_type_info_4', '[Lauf|Läufen]', 'Läufen'),
    ],
    ['module_icon_9: this picture is missing', (c) => c.talents.push({ ...c.talents[0], ModuleId: 9 })],
  ])('names the fault: %s', (finding, spoil) => {
    // The copy is spoiled before the check, and the map of code is empty, so what is found comes
    // from the data.
    const content = copyOfContent()
    spoil(content)
    // One change may upset several rules, so the expected message has to be among the errors but
    // need not stand alone.
    expect([...checkContent(content, game, new Map()).errors].join('\n')).toContain(finding)
  })

  // The change receives the German files and the English texts. Most rows spoil the translation,
  // and one rewrites the English instead, so that the German no longer belongs to it.
  it.each([
    ['sold_out: is missing', (de) => delete de['interface.json'].sold_out],
    ['sold_twice: has no English row', (de) => (de['interface.json'].sold_twice = 'Zweimal')],
    ['is out of order', (de) => (de['interface.json'] = { sold_out: 'Weg', ...de['interface.json'] })],
    ['common_level: needs the placeholders', (de) => (de['interface.json'].common_level = 'Stufe')],
    ['sold_out: needs the colour spans', (de) => (de['interface.json'].sold_out = '<color=#FF5555>Weg</color>')],
    ['sold_out: left in English', (de, english) => (de['interface.json'].sold_out = english.sold_out)],
    ['sold_out: no font has “♞”', (de) => (de['interface.json'].sold_out = 'Weg ♞')],
    ['sold_out: the English has changed', (_de, english) => (english.sold_out = 'All gone')],
    ['1012: decimals take a “,”', (de) => reword(de['items.json'], 'property_type_1012', '0,1', '0.1')],
    ['1393: the number 7 is missing', (de) => reword(de['items.json'], 'property_type_1393', ' 7', ' 8')],
    [
      "1393: “Kalt” is not the glossary's word",
      (de) => reword(de['items.json'], 'property_type_1393', 'Frost', 'Kalt'),
    ],
  ])('names the fault in a translation: %s', (finding, spoil) => {
    const content = copyOfContent()
    // Only one translation is loaded, so the first entry is the German one.
    spoil(content.translations[0].files, content.texts)
    const findings = new Findings()
    checkTranslations(content, findings, game)
    expect([...findings.errors]).toContainEqual(expect.stringContaining(finding))
  })

  // Each change swaps whole lists of one row, such as a RotateSpeed of 180 at five levels and 0 at
  // the sixth, so that a fault at a single level has to be noticed too.
  it.each([
    ['6610: BulletFlyShieldController needs RotateSpeed of at least 30', 6610, { RotateSpeed: [0] }],
    ['6605: BulletFireController needs MoveSpeed', 6605, { MoveSpeed: [0] }],
    ['6642: BulletBigBladeController needs LifeTime of at most', 6642, { LifeTime: [0.6] }],
    ['6649: weapons/creators/partner-shots.ts needs CustomParams[0]', 6649, { CustomParams: [] }],
    ['108: BulletFlyCircleController needs RotateSpeed', 108, { RotateSpeed: [180, 180, 180, 180, 180, 0] }],
  ])('names a row that does not suit its projectile: %s', (finding, id, change) => {
    const content = copyOfContent()
    // The ids are looked up among the skills first and then among the shots. Changing the row in
    // place changes the copied content.
    Object.assign(
      [...content.skills, ...content.shots].find((row) => row.SkillId === id),
      change,
    )
    const findings = new Findings()
    checkShotRows(content, findings, game, weaponCode)
    // Stricter than the tests above: the change must bring exactly one finding, so the unspoiled
    // rows have to pass as well.
    expect([...findings.errors]).toEqual([expect.stringContaining(finding)])
  })

  // Gives enemy 501 a copy of charge 9902 whose DamageRate is 9. If that number were counted as
  // damage, the hit would be reported as too strong, so the list of errors must stay empty.
  it('takes the speed of a new charge for no damage', () => {
    const content = copyOfContent()
    // The copy gets an id of its own, which leaves the original charge as it is for any enemy that
    // uses it.
    const [charge] = content.enemySkills.filter((row) => row.SkillId === 9902)
    content.enemySkills.push({ ...charge, SkillId: 9999, DamageRate: [9] })
    content.enemies.find((row) => row.EnemyId === 501).SkillList[0].SkillCombo = '9999'
    const findings = new Findings()
    checkHits(content, findings, game)
    expect([...findings.errors]).toEqual([])
  })

  // The content is left alone and the fault lies in the code: a made-up volley ties LITTLE_GUN to
  // a spear projectile, whose picture is on a page that this weapon does not keep.
  it('names a large shot whose page a fight with its weapon would not keep', () => {
    const volley = parse("const volleys = { [SkillName.LITTLE_GUN]: f }; const shot = 'BulletSpearObj'")
    const findings = new Findings()
    // The key has to look like a weapon's path, in the form that the real sources have.
    checkShotRows(copyOfContent(), findings, game, new Map([['weapons/volleys/spear', volley]]))
    expect([...findings.errors]).toContainEqual(
      'pictures/battle-pages.ts  LITTLE_GUN: keeps no page, but fires from shots-Spear',
    )
  })

  // Leaves one source file out and expects the promise that this file fulfils to be reported. The
  // patterns accept any row number, so the rows may be renumbered without harm.
  it.each([
    ['chara/effects/dodge', /^abilities.json {2}\d+: no code reads \w+DODGE/],
    ['chara/effects/hurt', /^blessings.json {2}\d+: no code reads RECOVER_ALL_WHEN_HP_LOW/],
    ['chara/effects/hurt', /^erosion.json {2}\d+: no code reads HURT_DARK/],
    ['chara/controller/tick', /^daily rules {2}\d+: no code reads AUTO_SPRINT/],
  ])('names a promise that is empty without %s: %s', (lost, finding) => {
    // Other promises may rest on the same file, so the expected finding need not be the only one.
    const findings = new Findings()
    checkPromises(copyOfContent(), findings, game, new Map([...sources].filter(([file]) => file !== lost)))
    expect([...findings.errors]).toContainEqual(expect.stringMatching(finding))
  })

  // Both branches of the condition are looked at: hit_blade exists and goes unmentioned, while
  // hit_soup is reported. The exact list also shows that the unspoiled content brings no error of
  // its own, and that the findings come as text, sound, picture.
  it('names the texts, pictures and sounds that code asks for in vain', () => {
    const code =
      "text('sold_out'); text('sold_twice'); audio.playSound(loud ? 'hit_blade' : 'hit_soup'); sprite('A', 'fx/soup')"
    expect([...checkContent(copyOfContent(), game, new Map([['shop', parse(code)]])).errors]).toEqual([
      'shop.ts  sold_twice: this text is missing',
      'shop.ts  hit_soup: this sound is missing',
      'shop.ts  fx/soup: this picture is missing',
    ])
  })
})
