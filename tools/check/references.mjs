// Everything that rows and code name must exist: ids, texts, letters, pictures and sounds.
import { range } from './findings.mjs'
import { calleeName, nodesIn } from './syntax.mjs'

/**
 * Speaker 999 would take its name from role_name_999, speaker 1000 from boss_name_1000.
 */
const FIRST_BOSS_SPEAKER = 1000
const TEXT_READERS = ['getText', 'text']
/**
 * Needs lower-case letters and an underscore, so other strings passed to a text reader are
 * ignored. The beginning of a key, such as “boss_name_”, fits too.
 */
const TEXT_KEY = /^[a-z]+_\w*$/
/** Families that may be empty: only some ad errors are worded, and consumables need texts only once there is one. */
const OPTIONAL_TEXTS = /^(err_ad_tip|consumption)_/
const SOUND_PLAYERS = ['playSound', 'playMusic']
/** Whoever runs a community may add it. */
const OPTIONAL_PICTURE = 'ui/group_code'
/**
 * Either one name directly below fx or ui, or a longer path that ends in /spriteFrame.
 */
const PICTURE_PATH = /^(fx|ui)\/[\w-]+$|^[\w/-]+\/spriteFrame$/

function checkDays(content, findings, { instances, days, BattleProcessEventType: Event }) {
  // Reports each id that no row carries under the given key; an empty list of ids passes.
  const expect = (bad, what, rows, key, ids) => {
    for (const id of ids)
      bad.unless(
        rows.some((row) => row[key] === id),
        `${what} ${id} does not exist`,
      )
  }
  for (const { InstanceId, DayIds, ExpTempId } of instances) {
    const bad = findings.at('instances.ts', InstanceId)
    expect(bad, 'day', days, 'DayId', DayIds)
    expect(bad, 'experience curve', content.experience, 'ExpTempId', [ExpTempId])
  }
  for (const { DayId, Process } of days) {
    const bad = findings.at('day-scripts.ts', DayId)
    for (const { EventType, EventObjId, EventParams, EventObjDropIds } of Process) {
      // The enemy of such an event stands in EventObjId, and its EventParams are enemy ids too.
      if (EventType === Event.ENEMY) expect(bad, 'enemy', content.enemies, 'EnemyId', [EventObjId, ...EventParams])
      if (EventType === Event.SKILL) expect(bad, 'skill', content.enemySkills, 'SkillId', EventParams)
      // Loot is checked whatever the type of the event.
      expect(bad, 'loot', content.loot, 'LootId', EventObjDropIds)
    }
  }
}

function checkVocabularies(content, findings, { PropertyType, SpecialWordType, UnlockConditionType }) {
  // An effect without a kind may be missing from PropertyType.
  for (const [type, effect] of content.effects) {
    findings.at('effects.json', type).unless(type in PropertyType || !effect.kind, 'is no PropertyType')
  }
  // Effects and skills share one loop; having a SkillId decides which file the finding names.
  for (const row of [...content.effects.values(), ...content.skills]) {
    const bad = findings.at(row.SkillId ? 'skills.json' : 'effects.json', row.SkillId ?? row.PropertyType)
    // A word needs both its name among the texts and its number as a key of SpecialWordType.
    for (const word of row.SpecialWordTypes ?? [])
      bad.unless(
        `special_word_name_${word}` in content.texts && word in SpecialWordType,
        `glossary word ${word} does not exist`,
      )
  }
  // A row without the field fails as well, so even one that is open from the start must carry a
  // value known to UnlockConditionType.
  for (const table of ['talents', 'abilities', 'skills', 'characters', 'erosion', 'blessings']) {
    for (const row of content[table]) {
      // The first value of the row serves as its id in the report, so the id column has to come
      // first.
      findings
        .at(`${table}.json`, Object.values(row)[0])
        .unless(row.UnlockConditionType in UnlockConditionType, 'UnlockConditionType does not exist')
    }
  }
}

function checkLetters({ texts }, findings, { drawable }) {
  // The line break is added by hand, as it needs no picture in a font. Spreading into a set and
  // the loop below both go by whole characters, so those outside the basic range are compared
  // intact.
  const letters = new Set(`\n${Object.values(drawable).join('')}`)
  for (const [key, text] of Object.entries(texts)) {
    for (const letter of text) findings.at('texts', key).unless(letters.has(letter), `no font has “${letter}”`)
  }
}

function* textsOfRows(
  { tags, erosion, blessings, minions, enemies, talks, consumables },
  { DailyChallengeType: Daily },
) {
  for (const row of tags) yield `tag_type_${row.TagType}`
  for (const row of erosion) yield `custom_difficulty_desc_${row.CustomDifficultyType}`
  for (const row of blessings) yield `custom_bless_desc_${row.CustomBlessType}`
  for (const row of consumables) yield `consumption_name_${row.ConsumptionId}`
  for (const row of minions) yield `minion_real_name_${row.MinionId}`
  // Boss names hang on AssetId, not on EnemyId, so several enemies can share one name.
  for (const row of enemies) if (row.EnemyId > 8800) yield `boss_name_${row.AssetId}`
  // The two MAX_ values only bound the ranges and need no text themselves.
  for (const id of [...range(101, Daily.MAX_POSITIVE - 1), ...range(201, Daily.MAX_NEGATIVE - 1)])
    yield `daily_challenge_type_${id}`
  // Each spoken line needs two texts: what is said and the name of the speaker.
  for (const line of talks.flatMap((talk) => talk.TalkStage)) {
    yield line.TalkContentKey
    yield `${line.TalkChara < FIRST_BOSS_SPEAKER ? 'role' : 'boss'}_name_${line.TalkChara}`
  }
}

function* picturesOfRows({ skills, talents, abilities, talks, routes }) {
  for (const row of skills) yield `common/texture_load/skill_icon_${row.SkillId}`
  for (const row of talents) yield `common/texture_load/module_icon_${row.ModuleId}`
  for (const row of abilities) yield `common/texture_load/inventory_icon_${row.InventoryId}`
  for (const line of talks.flatMap((talk) => talk.TalkStage)) yield `module/talk/texture/talk_chara_${line.TalkChara}`
  // Goes through the layouts of all route lists, so chapters and boss rush are both covered.
  for (const layer of Object.values(routes)
    .flat()
    .flatMap((layout) => layout.LayerDatas)) {
    for (const node of layer.ChooseDatas) yield `module/battle_choose/texture/battle_choose_icon_${node.ChooseType}`
  }
}

/** The fixed texts that an expression can come out as. */
function literalsOf(node) {
  // A choice between 'a' and 'b' gives both, however deeply choices are nested; a variable or a
  // sum gives nothing.
  if (node?.type === 'ConditionalExpression') return [...literalsOf(node.consequent), ...literalsOf(node.alternate)]
  return typeof node?.value === 'string' ? [node.value] : []
}

/** Only names that are written out can be followed; of a text key that is put together, its beginning. */
function* namesInCode(tree) {
  for (const node of nodesIn(tree)) {
    // The ending is cut off because the manifest is asked for the path without it.
    if (node.type === 'Literal' && PICTURE_PATH.test(node.value))
      yield ['picture', node.value.replace('/spriteFrame', '')]
    // Covers sounds that are set in an object instead of being passed to a player function.
    if (node.type === 'Property' && node.key.name === 'soundName')
      yield* literalsOf(node.value).map((name) => ['sound', name])
    // Everything below concerns calls only, so the checks of literals and properties have to come
    // before this.
    if (node.type !== 'CallExpression') continue
    const [first] = node.arguments
    if (SOUND_PLAYERS.includes(calleeName(node))) yield* literalsOf(first).map((name) => ['sound', name])
    if (!TEXT_READERS.includes(calleeName(node))) continue
    yield* literalsOf(first)
      .filter((key) => TEXT_KEY.test(key))
      .map((key) => ['text', key])
    // For a template such as boss_name_${id} this is “boss_name_”. Without a template it is
    // undefined, which the pattern reads as a word without an underscore and refuses.
    const beginning = first?.quasis?.[0].value.raw
    if (TEXT_KEY.test(beginning) && !OPTIONAL_TEXTS.test(beginning)) yield ['family of texts', beginning]
  }
}

export function checkReferences(content, findings, game, trees) {
  const { manifest, SoundPlayConfig } = game
  // A sound with an entry in SoundPlayConfig is stored as numbered files from _1 on, and all of
  // them must exist; any other sound is one file under its own name.
  const variantsOf = (sound) =>
    SoundPlayConfig[sound] ? range(1, SoundPlayConfig[sound].randomNum).map((n) => `${sound}_${n}`) : [sound]
  // The keys are the kinds that namesInCode yields, and they also appear in the message. A new
  // kind needs its test here, or expect would call undefined.
  const exists = {
    text: (key) => key in content.texts,
    'family of texts': (beginning) => Object.keys(content.texts).some((key) => key.startsWith(beginning)),
    picture: (path) => path in manifest.frames || path === OPTIONAL_PICTURE,
    sound: (name) => !name || variantsOf(name).every((file) => `audios/${file}` in manifest.sounds),
  }
  const expect = (file, kind, name) => findings.at(file, name).unless(exists[kind](name), `this ${kind} is missing`)

  checkDays(content, findings, game)
  checkVocabularies(content, findings, game)
  checkLetters(content, findings, game)
  for (const key of textsOfRows(content, game)) expect('rows', 'text', key)
  for (const path of picturesOfRows(content)) expect('rows', 'picture', path)
  // Checks the sound table and the hit sounds themselves, even where no code plays them by a
  // written name.
  for (const name of [...Object.keys(SoundPlayConfig), ...Object.values(game.HitSound)])
    expect('sound-table.ts', 'sound', name)
  // Without trees this does nothing, and only rows and tables are checked.
  for (const [file, tree] of trees) for (const [kind, name] of namesInCode(tree)) expect(`${file}.ts`, kind, name)
}
