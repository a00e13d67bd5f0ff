// Talents, abilities, tags, weapons, skills and characters: their shapes, and their numbers against the budgets.
import { PER_LEVEL } from './columns.mjs'
import { abilityKind, CO_OP_TAG, HIDDEN_KEY, isSold, isWeapon, tagsOf } from './content.mjs'
import { expectIds, isBetween, range } from './findings.mjs'

/** How many times the upper budget of an effect a record may give. */
const SLACK = { ordinary: 2, talent: 1.6, tag: 2, own: 3, bond: 3, evolution: 4, treasure: 4, class: 4 }
/**
 * Lowest and highest price for Rare 1 to 4, both allowed. Neighbouring bands overlap, so a price
 * of 19 or 20 fits Rare 1 and Rare 2.
 */
const PRICES_BY_RARITY = [
  [12, 20],
  [19, 30],
  [27, 42],
  [38, 60],
]
const TREASURE_PRICES = [48, 95]
const CHARACTER_LIMITS = { AttackDamage: [3, 15], MaxHp: [40, 170], MoveSpeed: [2, 5] }
const NEED_HIT_LIMIT = [123, 202, 207]
/** The one chance that may be bought without limit. */
const ENDLESS_CHANCE = 1459
/**
 * From this id on, a negative value is no longer accepted as a price to pay, and a chance needs a
 * MaxNum.
 */
const FIRST_RULE_EFFECT = 1001
const VISIBLE_GROWTH = 1.25
/** Those after them add the same steps again. */
const COPIES_WATCHED = 5
/**
 * Room for floating point: 3 * 0.1 gives 0.30000000000000004, which would otherwise exceed a limit
 * of 0.3.
 */
const TINY = 1e-9

/** How an effect's value is written, see the README of the rows. */
const KINDS = ['percent', 'flat', 'count', 'seconds', 'switch']

/** What a very long run buys of an ability without a limit. */
const copiesOf = (ability) => ability.MaxNum || 20

/** The bounds for the share of one level in a value. Later levels may add less than the first. */
function budgetOf(effect, source, isFirstLevel) {
  const [low, high] = effect.range
  // In a negative range the low end is the strongest effect, so the slack widens that side. For
  // -20 to -10 with a slack of 2, values from -40 to -4 pass.
  if (low < 0) return [Math.min(low * SLACK[source], high), Math.max(high * 0.4, low)]
  const mayBeSmall = effect.drawback || (effect.cap && !isFirstLevel)
  // For a range of 10 to 20 and a slack of 2, the first level may give 5 to 40 and later ones from
  // 3.5 a level. Drawbacks, and later levels of a limited effect, may go down to 0.
  const least = mayBeSmall ? 0 : low * (effect.every || isFirstLevel ? 0.5 : 0.35)
  return [Math.min(least, high), Math.max(high * SLACK[source], low)]
}

function checkValue(bad, effect, value, level, { source, excuse }) {
  if (effect.kind === 'switch') return bad.unless(value === 1, 'a switch has the value 1')
  if (!effect.range) return bad.remark('has no budget in effects.json')
  // A negative value of an effect that is normally positive is a cost of the item, and the budget
  // says nothing about costs.
  const isPriceToPay = effect.range[0] > 0 && value < 0 && effect.PropertyType < FIRST_RULE_EFFECT
  if (isPriceToPay) return
  const [least, most] = budgetOf(effect, source, level === 1)
  // Values are totals, so 30 at level 3 is judged as 10 a level. An effect marked `every` is
  // judged by its whole value.
  if (!isBetween(effect.every ? value : value / level, least - TINY, most + TINY)) {
    // The `check` text of a row is its excuse: it turns a broken budget into a remark. Lines of
    // tags carry none.
    if (excuse) bad.remark(`${value} (${excuse})`)
    else bad(`${value} is outside the budget ${effect.range.join(' to ')}`)
  }
  bad.unless(!effect.chance || value <= 100, 'a chance above 100')
}

/** What each level gives, or what the first copies give together. */
function stepsOf(values, { levels, copies }) {
  if (levels > 1) return values
  // Copies add up, so 0.4 with a MaxNum of 3 gives about 0.4, 0.8 and 1.2. A MaxNum of 0 means no
  // limit and is watched for the first five copies.
  return range(1, Math.min(copies || COPIES_WATCHED, COPIES_WATCHED)).map((count) => count * values[0])
}

/** A change of HP is rounded to a whole number, which can swallow a small step. Shares are taken of 100 HP. */
function checkHealingSteps(bad, steps) {
  // Steps of 0.6, 1.2 and 1.8 round to 1, 1 and 2, so copy 2 is reported. The first step is
  // compared with 0 and must therefore heal at least one whole point.
  const empty = steps.findIndex((amount, i) => Math.round(amount) <= Math.round(steps[i - 1] ?? 0))
  bad.unless(empty < 0, `level or copy ${empty + 1} heals no more than the one before`)
}

/**
 * Shared by talents, abilities and tags; `record` says how many levels and copies to expect and
 * which slack applies. An unknown effect, an unknown kind or a wrong count of numbers ends the
 * check early, because the later steps calculate with them.
 */
function checkLine({ effects }, findings, line, record) {
  const bad = findings.at(record.file, `${record.id}, effect ${line.PropertyType}`)
  const effect = effects.get(line.PropertyType)
  const values = line.PropertyValues
  if (!effect?.kind) return bad('does not exist')
  if (!KINDS.includes(effect.kind))
    return findings.at('effects.json', line.PropertyType)(`kind is one of ${KINDS.join(', ')}`)
  bad.unless(effect.usable !== false, 'does nothing in battle')
  if (values?.length !== record.levels || !values.every(Number.isFinite))
    return bad(`${record.levels} number(s) expected`)
  bad.unless(
    line.IsValuePercentage === (effect.kind === 'percent'),
    `IsValuePercentage must be ${effect.kind === 'percent'}`,
  )
  values.forEach((value, index) => checkValue(bad, effect, value, index + 1, record))
  if (effect.healsWhole) checkHealingSteps(bad, stepsOf(values, record))
  if (!effect.cap) return
  // Needs its own test: with a MaxNum of 0 the product below is 0 and would stay under any limit.
  bad.unless(record.copies > 0, 'is limited: MaxNum must not be 0')
  bad.unless(
    effect.every || Math.max(...values) * record.copies <= effect.cap + TINY,
    `all copies exceed the limit of ${effect.cap}`,
  )
}

/**
 * The rules that talents and abilities have in common. The caller's record goes on to checkLine
 * with the row's excuse added.
 */
function checkPassive(content, findings, row, record) {
  const bad = findings.at(record.file, record.id)
  const tags = tagsOf(row)
  const types = row.Properties.map((line) => line.PropertyType)
  bad.unless(isBetween(types.length, 1, 3), 'one to three effects')
  bad.unless(isBetween(tags.length, 1, 3) && tags.every((tag) => isBetween(tag, 1, 36)), 'one to three tags')
  for (const line of row.Properties) checkLine(content, findings, line, { ...record, excuse: row.check })
  // The two tests below look for effects that are worthless alone. An item with the co-op tag may
  // consist of them entirely.
  if (tags.includes(CO_OP_TAG)) return
  bad.unless(!types.some((type) => content.effects.get(type)?.coop), `an effect for two players needs tag ${CO_OP_TAG}`)
  bad.unless(
    !types.every((type) => content.texts[`property_type_${type}`]?.startsWith('With a partner')),
    'nothing in it works for one player',
  )
}

function checkTalent(content, findings, row) {
  const record = { file: 'talents.json', id: row.ModuleId, source: 'talent', levels: row.MaxLevel, copies: 1 }
  const bad = findings.at(record.file, record.id)
  bad.unless(isBetween(row.MaxLevel, 1, 5), 'MaxLevel 1 to 5')
  // One changed value in any of the effects is enough. Level 3 is at index 2, hence the comparison
  // of level - 1 with level - 2.
  const isNew = (level) => row.Properties.some(({ PropertyValues: values }) => values[level - 1] !== values[level - 2])
  for (const level of range(2, row.MaxLevel)) bad.unless(isNew(level), `level ${level} adds nothing`)
  checkPassive(content, findings, row, record)
}

function checkAbility(content, findings, row) {
  const id = row.InventoryId
  const record = { file: 'abilities.json', id, source: abilityKind(id), levels: 1, copies: row.MaxNum }
  const bad = findings.at(record.file, id)
  checkPassive(content, findings, row, record)
  // Everything below concerns items with a price, so the others leave here. The hidden key may
  // have another MaxNum, but its Price must be 0 too.
  if (!isSold(id))
    return bad.unless(row.Price === 0 && (row.MaxNum === 1 || id === HIDDEN_KEY), 'not sold: Price 0 and MaxNum 1')

  // An unknown Rare falls back to 0 to 99, which keeps the price test working instead of spreading
  // undefined.
  const prices = record.source === 'treasure' ? TREASURE_PRICES : (PRICES_BY_RARITY[row.Rare - 1] ?? [0, 99])
  // An unknown effect has already been reported by checkLine. The empty object lets the tests
  // below read its fields without throwing.
  const effects = row.Properties.map((line) => content.effects.get(line.PropertyType) ?? {})
  const isLimitedChance = ({ chance, PropertyType }) =>
    chance && PropertyType >= FIRST_RULE_EFFECT && PropertyType !== ENDLESS_CHANCE
  bad.unless(isBetween(row.Price, ...prices), `Price ${row.Price} (Rare ${row.Rare}: ${prices.join(' to ')})`)
  // Copies are worthwhile as soon as one effect is not a switch; only an ability made of switches
  // alone is held to one copy.
  bad.unless(row.MaxNum === 1 || effects.some((effect) => effect.kind !== 'switch'), 'a switch works once: MaxNum 1')
  bad.unless(row.MaxNum > 0 || !effects.some(isLimitedChance), 'a chance needs a MaxNum')
}

function checkTag(content, findings, { TagType: id, TagProperties: lines }) {
  const bad = findings.at('tags.json', id)
  // Strictly rising: two lines with the same NeedNum are reported.
  const rises = lines.every((line, i) => i === 0 || line.NeedNum > lines[i - 1].NeedNum)
  bad.unless(isBetween(lines.length, 3, 4) && rises, '3 or 4 rising thresholds')
  for (const line of lines)
    checkLine(content, findings, line, { file: 'tags.json', id, source: 'tag', levels: 1, copies: 1 })
  const last = content.effects.get(lines.at(-1)?.PropertyType)
  bad.unless(
    !last?.cap && last?.kind !== 'switch',
    'the last line repeats for ever: take a plain number without a limit',
  )
}

function checkSkill({ abilities }, findings, row) {
  const id = row.SkillId
  const bad = findings.at('skills.json', id)
  for (const column of PER_LEVEL)
    bad.unless(row[column].length === 6 && row[column].every(Number.isFinite), `${column}: six numbers`)
  bad.unless(row.SkillMaxLevel === 6, 'SkillMaxLevel is 6')
  bad.unless(
    row.SkillWaveNum.every((waves) => waves >= 1),
    'SkillWaveNum is at least 1',
  )
  // Written as a negation because the first level has nothing before it: comparing with undefined
  // is false, so level 1 passes. Equal times pass as well.
  bad.unless(
    row.CdTime.every((time, i) => time > 0 && !(time > row.CdTime[i - 1])),
    'CdTime is above 0 and never rises',
  )
  // Damage a second at an index: 2 waves of 3 shots at a DamageRate of 10 every 2 seconds make 30.
  // This must grow at each level, so a level that adds only size, for example, is reported.
  const power = (i) => (row.SkillWaveNum[i] * row.SkillSplitNum[i] * row.DamageRate[i]) / row.CdTime[i]
  for (const level of range(2, row.SkillMaxLevel))
    bad.unless(power(level - 1) > power(level - 2), `level ${level} deals no more than the one before`)
  bad.unless(!NEED_HIT_LIMIT.includes(id) || row.HitLimit.every((hits) => hits >= 1), 'HitLimit must be above 0 here')
  bad.unless(row.SkillName === id && row.SkillType === (isWeapon(id) ? 1 : 2), 'SkillName or SkillType')
  bad.unless([1, 2].includes(row.SkillRange), 'SkillRange is 1 or 2')
  // The digits between the first and the last one name the skill: an evolution 71012 belongs to
  // skill 101.
  const isOwnEvolution = (ability) =>
    abilityKind(ability) === 'evolution' && String(ability).slice(1, -1) === String(id)
  const evolutions = abilities.map((ability) => ability.InventoryId).filter(isOwnEvolution)
  // Compared both ways, so a new evolution must be entered in its skill's row and a removed one
  // taken out. A row without the list counts as having none.
  expectIds(findings.at('skills.json', `${id}, EvoInventoryIds`), row.EvoInventoryIds ?? [], evolutions)
}

function checkLevelsShow(findings, row) {
  const bad = findings.at('skills.json', row.SkillId)
  const shots = (i) => row.SkillWaveNum[i] * row.SkillSplitNum[i]
  // Growth is measured from the level before: from 1 to 1.25 is seen, but from 1.25 to 1.5 is not,
  // as that step would need 1.5625 or another shot.
  const isSeen = (i) => shots(i) > shots(i - 1) || row.ScaleRate[i] >= VISIBLE_GROWTH * row.ScaleRate[i - 1] - TINY
  const unseen = range(2, row.SkillMaxLevel).filter((level) => !isSeen(level - 1))
  bad.unless(unseen.length === 0, `level ${unseen.join(', ')} adds neither a shot nor a quarter in size`)
}

function checkShots({ shots }, findings) {
  const ids = shots.map((shot) => shot.SkillId)
  // Only missing ids are reported; a row with another id is accepted.
  for (const id of [100, ...range(6601, 6651)])
    findings.at('ability-shots.json', id).unless(ids.includes(id), 'is missing')
  for (const shot of shots) {
    const bad = findings.at('ability-shots.json', shot.SkillId)
    bad.unless(
      shot.SkillWaveNum.every((waves) => waves >= 1),
      'SkillWaveNum is at least 1',
    )
    // SkillType 1 is reserved for weapons, as checkSkill demands of them.
    bad.unless(shot.SkillId === shot.SkillName && shot.SkillType !== 1, 'SkillName or SkillType')
  }
}

/**
 * Puts the classes of both stages in one list: a Stage1 of 1 with a Stage2 of [2, 3] gives 1, 2,
 * 3.
 */
const classesOf = (character) => character.RoleClassInventoryIds.flatMap(({ Stage1, Stage2 }) => [Stage1, ...Stage2])

function checkCharacter({ abilities }, findings, row) {
  const bad = findings.at('characters.json', row.RoleType)
  for (const [column, limits] of Object.entries(CHARACTER_LIMITS))
    bad.unless(isBetween(row[column], ...limits), `${column}: ${limits.join(' to ')}`)
  // An ability can be tied to a character in three ways, and each id must exist in abilities.json,
  // whichever way it is named.
  for (const id of [row.BindInventoryId, ...row.InitInventoryIdAndNums.map(([own]) => own), ...classesOf(row)]) {
    bad.unless(
      abilities.some((ability) => ability.InventoryId === id),
      `ability ${id} does not exist`,
    )
  }
}

function checkEveryEffectIsGranted({ talents, abilities, tags, effects }, findings) {
  // Tags keep their lines under TagProperties, the others under Properties.
  const lines = [...talents, ...abilities, ...tags].flatMap((row) => row.Properties ?? row.TagProperties)
  const granted = new Set(lines.map((line) => line.PropertyType))
  for (const [type, effect] of effects) {
    // The counterpart of checkLine, which reports effects that are granted but do not exist.
    // Effects marked as not usable are exempt, since granting them is an error.
    if (effect.kind && effect.usable !== false)
      findings.at('effects.json', type).unless(granted.has(type), 'nothing grants it')
  }
}

/** Two collections pay off only when they are complete. */
function checkCollections({ abilities }, findings, P) {
  // What a player gets from every copy of the ordinary and treasure abilities: a value of 2 with a
  // MaxNum of 3 adds 6. Without a limit, 20 copies are counted.
  const total = (type) =>
    abilities
      .filter((row) => ['ordinary', 'treasure'].includes(abilityKind(row.InventoryId)))
      .flatMap((row) =>
        row.Properties.filter((line) => line.PropertyType === type).map(
          (line) => line.PropertyValues[0] * copiesOf(row),
        ),
      )
      .reduce((sum, value) => sum + value, 0)
  const bad = findings.at('abilities.json', 'all together')
  // The Merit must match exactly, while the seals may exceed their number. A changed value or
  // MaxNum of any ability in the collection can break either.
  bad.unless(total(P.KINDNESS_ADD) === 6, 'the Merit must add up to 6: the win by kindness needs every copy')
  bad.unless(total(P.SUMMON_VICE_DRAVOK_ON_DAY_START) >= 5, 'the seals must reach 5')
}

export function checkItems(content, findings, { heldWeapons, PropertyType }) {
  checkCollections(content, findings, PropertyType)
  for (const row of content.talents) checkTalent(content, findings, row)
  for (const row of content.abilities) checkAbility(content, findings, row)
  for (const row of content.tags) checkTag(content, findings, row)
  for (const row of content.skills) checkSkill(content, findings, row)
  // Only weapons have to show their levels and need a picture to be held; the other skills are
  // done after checkSkill.
  for (const row of content.skills.filter(({ SkillId }) => isWeapon(SkillId))) {
    checkLevelsShow(findings, row)
    findings
      .at('skills.json', row.SkillId)
      .unless(heldWeapons.includes(row.SkillId), 'has no picture: draw it in art/cast/weapons.mjs, and bake')
  }
  for (const row of content.characters) checkCharacter(content, findings, row)
  checkShots(content, findings)
  checkEveryEffectIsGranted(content, findings)
}
