// Enemies and their skills, summons, loot and experience: above all the numbers that would give NaN or never end.
import { PER_LEVEL } from './columns.mjs'
import { expectIds, isBetween, range, sum } from './findings.mjs'

/**
 * Serves both as the EnemyType of a boss and as the SkillType of a boss skill.
 */
const BOSS = 88
const SUMMONED = 66
/**
 * Counts as sent in checkAppearances, though no day script or summoning skill has to name it.
 */
const SENT_BY_EFFECTS = [6602]
/**
 * The exact set that loot.json must hold: expectIds reports an id missing from the rows as well as
 * a row whose id is not here.
 */
const LOOT_IDS = [...range(1, 8), ...range(6601, 6604), 6666, 7777]
/** Boss skills that only other skills use. */
const NEVER_IN_COMBO = [8811, 8812, 8815]
/**
 * For these skills DamageRate holds an enemy id instead of a damage factor. SKILL_RULES checks it
 * as an id, and checkAppearances counts it as an enemy that is sent.
 */
const SUMMONING = [8801, 8802]
const FASTEST = 345

const isBossSkill = (id) => id < 9900

/**
 * The type follows from the id alone: 203 gives 2, 6602 gives 66, 8801 gives 88. Bosses must be
 * tested first, because their ids are above 6600 too.
 */
function typeOf(enemyId) {
  if (enemyId > 8800) return BOSS
  return enemyId > 6600 ? SUMMONED : Math.floor(enemyId / 100)
}

/** [skills, what must hold of a row's first level, why]. */
const SKILL_RULES = [
  [
    SUMMONING,
    (s, enemyIds) => enemyIds.includes(s.DamageRate) && typeOf(s.DamageRate) === SUMMONED,
    'DamageRate names the summoned enemy',
  ],
  [[8803], (s) => [0, 1, 2, 3].includes(s.params[0]), 'CustomParams[0] is 0 to 3'],
  [[8805, 8806], (s) => s.DamageRate > 1 && s.Duration > 0, 'speed factor and seconds of the run'],
  [[8814], (s) => [0, 1, 2].includes(s.params[0]), 'CustomParams[0] is 0 to 2'],
  [[8819, 8820, 8824], (s) => s.MoveSpeed * 80 * s.LifeTime >= 3000, 'must cross the field: speed × 80 × life ≥ 3000'],
  [
    [8832],
    (s) => s.MoveSpeed * 80 * s.LifeTime >= 4800,
    'must cross the field from the lines around it: speed × 80 × life ≥ 4800',
  ],
  [[8826, 9908], (s) => s.params[0] >= 0 && s.params[1] > 0, 'wait and seconds to full speed'],
  [
    [8835],
    (s) => [0, 1].includes(s.params[0]) && s.RotateSpeed !== 0,
    'CustomParams[0] is 0 or 1, RotateSpeed is not 0',
  ],
  [[8845], (s) => s.LifeTime >= 3, 'LifeTime is the length of the night'],
  [
    [9901, 9908, 9912, 9914, 9917, 9919, 9924],
    (s) => s.CdTime >= 2 && s.HitLimit === 1 && s.MoveSpeed > 0 && s.LifeTime > 0,
    'a shot: CdTime from 2, HitLimit 1, speed and life above 0',
  ],
  [
    [9902],
    (s) => s.params[0] > 0 && s.Duration >= 0.5 && s.LifeTime > 0,
    'range, warning (half a second at least) and dash',
  ],
  [[9903], (s) => s.params[0] > 0 && s.Duration > 0, 'distance and time of the flight'],
  [[9906], (s) => s.CdTime > 0, 'CdTime is the health that a coin costs'],
  [[9909], (s) => s.params[0] > 0, 'change a second'],
  [[9916], (s) => s.params[0] > 0, 'seconds between two turns'],
  [[9921], (s) => s.params[0] > 0 && s.params[1] > 0, 'acceleration and top factor'],
  [[9924], (s) => s.params[0] >= 1 && Number.isInteger(s.params[0]), 'a whole number from 1'],
]

/**
 * Skill ids are only compared with the vocabulary here. The numbers of the skills themselves are
 * left to checkEnemySkill.
 */
function checkEnemy(findings, row, skillIds) {
  const bad = findings.at('enemies.json', row.EnemyId)
  const type = typeOf(row.EnemyId)
  const isBoss = type === BOSS
  bad.unless(row.EnemyType === type, `EnemyType must be ${type}`)
  bad.unless(row.AssetId === row.EnemyId, 'AssetId must equal EnemyId')
  bad.unless(row.Hp > 0 && row.Attack >= 0 && row.Speed > 0, 'Hp, Attack or Speed')
  bad.unless(row.Speed <= FASTEST, 'too fast to be outrun')
  bad.unless(!isBoss || isBetween(row.SkillList.length, 3, 5), 'a boss has three to five combos')
  for (const { SkillCombo, SkillWeight } of row.SkillList) {
    // A combo is one id or several joined by a bar: "8803|8805" becomes [8803, 8805]. String()
    // lets a plain number through as a combo of one.
    const combo = String(SkillCombo).split('|').map(Number)
    if (isBoss) bad.unless(SkillWeight > 0, 'a boss combo needs a weight')
    else bad.unless(SkillWeight === 0 && combo.length === 1, 'ordinary enemies own single skills of weight 0')
    for (const id of combo) {
      bad.unless(skillIds.includes(id), `skill ${id} does not exist`)
      // Holds in both directions: a boss may use only ids below 9900, an ordinary or summoned
      // enemy only ids from 9900.
      bad.unless(isBossSkill(id) === isBoss, `skill ${id} is not for this kind`)
      bad.unless(!NEVER_IN_COMBO.includes(id), `skill ${id} does nothing in a combo`)
    }
  }
}

function checkEnemySkill(findings, row, enemyIds) {
  const id = row.SkillId
  const bad = findings.at('enemy-skills.json', id)
  // Flattens each column to its first value, so that the rules can compare plain numbers such as
  // s.Duration. An empty column becomes undefined, which the finite test below reports.
  const skill = { params: row.CustomParams, ...Object.fromEntries(PER_LEVEL.map((column) => [column, row[column][0]])) }
  bad.unless(row.SkillName === id && row.SkillType === (isBossSkill(id) ? BOSS : 99), 'SkillName or SkillType')
  for (const column of PER_LEVEL)
    bad.unless(row[column].length === 1 && Number.isFinite(skill[column]), `${column} holds one number`)
  bad.unless(skill.params.every(Number.isFinite), 'CustomParams are numbers')
  bad.unless(
    skill.SkillWaveNum >= 1 && skill.SkillSplitNum >= 1 && skill.ScaleRate > 0,
    'waves, shots and size are above 0',
  )
  // A single wave passes with a Duration of 0, since there is no second wave to space out.
  bad.unless(skill.SkillWaveNum === 1 || skill.Duration > 0, 'several waves need a Duration')
  // One id may stand in several rules, and all of them apply: 9908 must satisfy the rule for its
  // wait and the one for shots.
  for (const [ids, holds, why] of SKILL_RULES) if (ids.includes(id)) bad.unless(holds(skill, enemyIds), why)
}

function checkMinion(findings, row) {
  const bad = findings.at('minions.json', row.MinionId)
  bad.unless(
    row.AssetId === row.MinionId && row.MinionType === row.MinionId,
    'AssetId and MinionType must equal MinionId',
  )
  bad.unless(
    row.AttackRate > 0 && row.HpRate > 0 && row.Speed >= 0 && row.SkillList.length === 0,
    'rates above 0, no skills',
  )
}

/**
 * Looks from the other side than checkEnemy: whether anything brings an enemy into the game, and
 * whether enemies and minions can be drawn there.
 */
function checkAppearances({ enemies, enemySkills, minions }, findings, { days, rigs, BattleProcessEventType: Event }) {
  const events = days.flatMap((day) => day.Process).filter((event) => event.EventType === Event.ENEMY)
  // An event may name enemies in EventObjId and in EventParams, so both are gathered. DamageRate
  // is an array, which flatMap unpacks into plain ids.
  const sent = new Set([
    ...events.flatMap((event) => [event.EventObjId, ...event.EventParams]),
    ...enemySkills.filter((row) => SUMMONING.includes(row.SkillId)).flatMap((row) => row.DamageRate),
    ...SENT_BY_EFFECTS,
  ])
  const expectFigure = (bad, figure) =>
    bad.unless(figure in rigs, `has no figure: draw '${figure}' in art/cast, and bake`)
  for (const { EnemyId: id } of enemies) {
    const bad = findings.at('enemies.json', id)
    // Summoned enemies share the prefix of ordinary ones: 6602 needs 'enemy-6602', while 8801
    // needs 'boss-8801'.
    expectFigure(bad, `${typeOf(id) === BOSS ? 'boss' : 'enemy'}-${id}`)
    bad.unless(sent.has(id), 'no day and no skill sends it')
  }
  for (const { MinionId: id } of minions) expectFigure(findings.at('minions.json', id), `minion-${id}`)
}

function checkLoot(findings, { LootId, LootList }) {
  const bad = findings.at('loot.json', LootId)
  // unless() answers true when the test holds and undefined once it has noted an error. Leaving
  // here keeps the code for loot 1 from reading the first entry of an empty list.
  if (!bad.unless(LootList.length > 0, 'is empty')) return
  for (const { LootType, AssetId, Count, Weight } of LootList) {
    bad.unless(Count > 0 && Weight > 0, 'Count and Weight are above 0')
    // LootType 1 has the assets 1 to 4, the types 2 to 4 have only asset 1.
    bad.unless(isBetween(LootType, 1, 4) && isBetween(AssetId, 1, LootType === 1 ? 4 : 1), 'no such pickup')
  }
  if (LootId !== 1) return
  // The order of the list matters for loot 1: the small coin must be its first entry, and whatever
  // follows counts as rare.
  const [usual, ...rare] = LootList
  const isSmallCoin = usual.LootType === 1 && usual.AssetId === 1 && usual.Count === 1
  // 19 to 1 means at least 95 percent: with rare weights of 2 and 3 the coin needs 95. Without
  // rare entries the sum is 0 and any weight is enough.
  bad.unless(
    isSmallCoin && usual.Weight >= 19 * sum(rare.map((entry) => entry.Weight)),
    'is nearly always one small coin',
  )
}

function checkCurve(findings, { ExpTempId, ExpNeed }) {
  const bad = findings.at('experience.json', ExpTempId)
  // The first need is compared with 1, the others with the one before. Equal neighbours pass, so
  // 5, 5, 8 holds while 5, 4 is reported.
  bad.unless(
    ExpNeed.length > 0 && ExpNeed.every((need, i) => need >= (ExpNeed[i - 1] ?? 1)),
    'needs are above 0 and rise',
  )
}

export function checkEnemies({ enemies, enemySkills, minions, loot, experience }, findings, game) {
  const { SkillName, MinionType } = game
  const enemyIds = enemies.map((row) => row.EnemyId)
  // A numeric TypeScript enum also maps its numbers back to names at run time. Keeping only the
  // integers leaves the ids.
  const valuesOf = (vocabulary) => Object.values(vocabulary).filter(Number.isInteger)
  const expectRows = (file, rows, key, ids) =>
    expectIds(
      findings.at(file, key),
      rows.map((row) => row[key]),
      ids,
    )
  // SkillName covers other skills too, so only the part from 8801 to 9999 is demanded of
  // enemy-skills.json.
  const skillIds = valuesOf(SkillName).filter((id) => isBetween(id, 8801, 9999))
  expectRows('enemy-skills.json', enemySkills, 'SkillId', skillIds)
  expectRows('minions.json', minions, 'MinionId', valuesOf(MinionType))
  expectRows('loot.json', loot, 'LootId', LOOT_IDS)
  for (const row of enemies) checkEnemy(findings, row, skillIds)
  for (const row of enemySkills) checkEnemySkill(findings, row, enemyIds)
  checkAppearances({ enemies, enemySkills, minions }, findings, game)
  for (const row of minions) checkMinion(findings, row)
  for (const row of loot) checkLoot(findings, row)
  for (const row of experience) checkCurve(findings, row)
}
