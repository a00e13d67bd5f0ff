// Who is offered what: the unlock groups, the id lists, and what a new profile holds.
import {
  abilityKind,
  CO_OP_TAG,
  escapeRegExp,
  HIDDEN_KEY,
  isSold,
  isWeapon,
  tagsOf,
  withoutMarkup,
} from './content.mjs'
import { expectIds, isBetween } from './findings.mjs'

/** How texts name the things of the groups that are not called after one word. */
const GROUP_WORDS = {
  'Little Mages, Swordsmen or Guardians': 'Little ',
  'removed abilities': 'removal',
  'special moves': 'Emote: ',
  Summons: '',
}
const NEW_PROFILE_HOLDS = {
  talents: [20, 45],
  abilities: [40, 90],
  treasures: [10, 20],
  weapons: [1, 3],
  skills: [4, 8],
}
/** 104 expects a step number that wild magic does not pass; 122 casts wild magic itself. */
const NEVER_WILD = [104, 122]

function patternOf(groupName) {
  const stem = GROUP_WORDS[groupName] ?? groupName.replace(/(?<=sh)es$|s$/, '')
  return new RegExp(escapeRegExp(stem).replace(/y$/, '(y|ies)'))
}

function checkGroup({ talents, abilities, skills, texts }, findings, group) {
  const bad = findings.at('unlock-groups.json', group.name)
  for (const id of group.ModuleIds)
    bad.unless(
      talents.some((row) => row.ModuleId === id),
      `talent ${id} does not exist`,
    )
  for (const id of group.InventoryIds)
    bad.unless(
      abilities.some((row) => row.InventoryId === id),
      `ability ${id} does not exist`,
    )

  const openers = [...talents, ...abilities, ...skills].filter((row) => row.UnlockGroupIds?.includes(group.GourpId))
  bad.unless(
    openers.some((row) => !row.InventoryId || isSold(row.InventoryId)),
    'only classes or evolutions open this group; most players would never see it',
  )
  const thing = patternOf(group.name)
  for (const row of openers.filter((opener) => opener.Properties)) {
    const speaksOfIt = row.Properties.some((line) =>
      thing.test(withoutMarkup(texts[`property_type_${line.PropertyType}`])),
    )
    bad.unless(speaksOfIt, `${row.ModuleId ?? row.InventoryId} opens the group but does not speak of it`)
  }
}

function checkLists({ talents, abilities, skills, groups, lists }, findings) {
  const laterTalents = groups.flatMap((group) => group.ModuleIds)
  const laterAbilities = groups.flatMap((group) => group.InventoryIds)
  const skillIds = skills.map((row) => row.SkillId)
  const abilityIds = (kind) => abilities.map((row) => row.InventoryId).filter((id) => abilityKind(id) === kind)
  const wanted = {
    RoleCommonCanLearnWeaponIds: skillIds.filter(isWeapon),
    RoleCommonCanLearnSkillIds: skillIds.filter((id) => !isWeapon(id)),
    RoleCommonCanLearnModuleIds: talents.map((row) => row.ModuleId).filter((id) => !laterTalents.includes(id)),
    RoleCommonCanBuyInventoryIds: abilityIds('ordinary').filter(
      (id) => id !== HIDDEN_KEY && !laterAbilities.includes(id),
    ),
    RoleBlackCanBuyInventoryIds: abilityIds('treasure'),
    WildMagicRandomSkillIds: lists.WildMagicRandomSkillIds.filter(
      (id) => skillIds.includes(id) && !NEVER_WILD.includes(id),
    ),
    BookShowSkillIds: skillIds,
  }
  for (const [name, ids] of Object.entries(wanted)) {
    const bad = findings.at('lists.json', name)
    expectIds(bad, lists[name], ids)
    bad.unless(new Set(lists[name]).size === lists[name].length, 'names something twice')
  }
  findings
    .at('lists.json', 'RoleCommonCanLearnWeaponIds')
    .unless(lists.RoleCommonCanLearnWeaponIds[0] === 101, 'the first weapon is 101')
}

/** The rows that one player with a new profile can be offered before owning anything. */
export function newProfileOffers({ talents, abilities, skills, lists }) {
  const open = (rows, key, ids) =>
    rows.filter((row) => ids.includes(row[key]) && !row.UnlockConditionType && !tagsOf(row).includes(CO_OP_TAG))
  return {
    talents: open(talents, 'ModuleId', lists.RoleCommonCanLearnModuleIds),
    abilities: open(abilities, 'InventoryId', lists.RoleCommonCanBuyInventoryIds),
    treasures: open(abilities, 'InventoryId', lists.RoleBlackCanBuyInventoryIds),
    weapons: open(skills, 'SkillId', lists.RoleCommonCanLearnWeaponIds),
    skills: open(skills, 'SkillId', lists.RoleCommonCanLearnSkillIds),
  }
}

export function checkOffers(content, findings) {
  for (const group of content.groups) checkGroup(content, findings, group)
  checkLists(content, findings)
  for (const [what, rows] of Object.entries(newProfileOffers(content))) {
    const limits = NEW_PROFILE_HOLDS[what]
    findings
      .at('lists.json', 'a new profile')
      .unless(isBetween(rows.length, ...limits), `holds ${rows.length} ${what} (${limits.join(' to ')})`)
  }
}
