// Every row has the columns of its table, and no id stands twice. Columns that begin with a small letter are notes.

export const PER_LEVEL =
  'SkillWaveNum SkillSplitNum DamageRate CdTime Duration ScaleRate MoveSpeed RotateSpeed DamageCd LifeTime HitLimit Price CtrlEffectValue CtrlEffectTime'.split(
    ' ',
  )

const UNLOCK = 'UnlockConditionType UnlockConditionValue'
const CARD_COLOURS = 'SelectBgColorStr? SelectBgShadowColorStr? SelectLabelColorStr? SelectLabelGrayColorStr?'
const OPTION = `IsValuePercentage Value CostPoint SortWeight MaxCount ${UNLOCK}`
const SKILL = `SkillId SkillType SkillRange SkillName SkillTag SkillMaxLevel ${PER_LEVEL.join(' ')} MpCost CustomParams
  CtrlEffectType ${UNLOCK} UnlockGroupIds? SpecialWordTypes? EvoInventoryIds?`

/** The first column is the key; "?" marks one that may be absent. */
const TABLES = [
  ['talents', 'talents.json', `ModuleId ModuleType Properties MaxLevel ${UNLOCK} Rare UnlockGroupIds?`],
  [
    'abilities',
    'abilities.json',
    `InventoryId InventoryType Properties MaxNum Price ${UNLOCK} Rare UnlockGroupIds? ${CARD_COLOURS}`,
  ],
  ['tags', 'tags.json', 'TagType TagProperties'],
  ['skills', 'skills.json', SKILL],
  ['shots', 'ability-shots.json', SKILL],
  ['enemySkills', 'enemy-skills.json', SKILL],
  [
    'characters',
    'characters.json',
    `RoleType AttackDamage MoveSpeed MaxHp InitInventoryIdAndNums RoleClassInventoryIds BindInventoryId ${UNLOCK}`,
  ],
  ['groups', 'unlock-groups.json', 'GourpId ModuleIds InventoryIds'],
  ['enemies', 'enemies.json', 'EnemyId AssetId EnemyType Attack Hp Speed CollisionPriority SkillList InventorySelect?'],
  ['minions', 'minions.json', 'MinionId AssetId MinionType AttackRate HpRate Speed CollisionPriority SkillList'],
  ['loot', 'loot.json', 'LootId LootList'],
  ['experience', 'experience.json', 'ExpTempId ExpNeed'],
  ['consumables', 'consumables.json', 'ConsumptionId ConsumptionType ConsumptionSkillId BuyNum MaxNum Price'],
  ['erosion', 'erosion.json', `CustomDifficultyType ${OPTION} Values?`],
  ['blessings', 'blessings.json', `CustomBlessType ${OPTION}`],
  ['talks', 'talks.json', 'TalkId CanSkip TalkStage'],
]

/** The columns of what a column lists. */
const PARTS = {
  Properties: 'PropertyType PropertyValues IsValuePercentage',
  TagProperties: 'NeedNum PropertyType PropertyValues IsValuePercentage',
  RoleClassInventoryIds: 'Stage1 Stage2',
  SkillList: 'SkillCombo SkillWeight',
  LootList: 'LootType AssetId Count Weight',
  TalkStage: 'TalkChara TalkSide TalkVoice TalkContentKey',
}

function checkNames(bad, row, columns, place = '') {
  for (const column of columns)
    bad.unless(column.endsWith('?') || (row[column] ?? null) !== null, `${place}column ${column} is missing`)
  for (const column of Object.keys(row).filter((name) => /^[A-Z]/.test(name)))
    bad.unless(columns.includes(column) || columns.includes(`${column}?`), `${place}column ${column} does not exist`)
}

export function checkColumns(content, findings) {
  const groupIds = content.groups.map((group) => group.GourpId)
  for (const [table, file, written] of TABLES) {
    const columns = written.split(/\s+/)
    const seen = new Set()
    for (const row of content[table]) {
      const id = row[columns[0]]
      const bad = findings.at(file, id)
      bad.unless(!seen.has(id), 'stands twice')
      seen.add(id)
      checkNames(bad, row, columns)
      for (const [list, partColumns] of Object.entries(PARTS))
        for (const part of row[list] ?? []) checkNames(bad, part, partColumns.split(' '), `${list}: `)
      for (const group of row.UnlockGroupIds ?? [])
        bad.unless(groupIds.includes(group), `unlock group ${group} does not exist`)
    }
  }
}
