// Who is offered what: the unlock groups, and what a new profile holds.
import { CO_OP_TAG, escapeRegExp, isSold, tagsOf, withoutMarkup } from './content.mjs'
import { isBetween } from './findings.mjs'

/** How texts name the things of the groups that are not called after one word. */
const GROUP_WORDS = {
  'Little Mages, Swordsmen or Guardians': 'Little ',
  'removed abilities': 'removal',
  'special moves': 'Emote: ',
  Summons: '',
}
/**
 * Least and most rows of each sort. The keys must be those that newProfileOffers returns, because
 * checkOffers looks the limits up by them.
 */
const NEW_PROFILE_HOLDS = {
  talents: [20, 45],
  abilities: [40, 90],
  treasures: [10, 20],
  weapons: [1, 3],
  skills: [4, 8],
}

function patternOf(groupName) {
  // “Blood Slashes” becomes “Blood Slash” and “Bombs” becomes “Bomb”, so the pattern finds
  // singular and plural.
  const stem = GROUP_WORDS[groupName] ?? groupName.replace(/(?<=sh)es$|s$/, '')
  // Escaping comes first, or the brackets added for “y” would be escaped too. “Ability” then finds
  // “Abilities” as well.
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

  // The rows that unlock this group, as opposed to the ids above, which are the group's contents.
  const openers = [...talents, ...abilities, ...skills].filter((row) => row.UnlockGroupIds?.includes(group.GourpId))
  // A talent or skill has no InventoryId and is enough by itself; an ability has to be sold. A
  // group without any opener fails here too.
  bad.unless(
    openers.some((row) => !row.InventoryId || isSold(row.InventoryId)),
    'only classes or evolutions open this group; most players would never see it',
  )
  const thing = patternOf(group.name)
  // Rows without Properties have no effect texts to search. For the others, one line that names
  // the thing is enough.
  for (const row of openers.filter((opener) => opener.Properties)) {
    const speaksOfIt = row.Properties.some((line) =>
      thing.test(withoutMarkup(texts[`property_type_${line.PropertyType}`])),
    )
    bad.unless(speaksOfIt, `${row.ModuleId ?? row.InventoryId} opens the group but does not speak of it`)
  }
}

/** The rows that one player with a new profile can be offered before owning anything. */
function newProfileOffers({ talents, abilities, skills }, { offerLists: lists }) {
  // A row counts if it is listed, has no unlock condition and lacks the co-op tag. Listed ids
  // without a row add nothing to the count.
  const open = (rows, key, ids) =>
    rows.filter((row) => ids.includes(row[key]) && !row.UnlockConditionType && !tagsOf(row).includes(CO_OP_TAG))
  // Treasures come from the same table as abilities, and weapons from the same as skills; only the
  // lists tell them apart.
  return {
    talents: open(talents, 'ModuleId', lists.RoleCommonCanLearnModuleIds),
    abilities: open(abilities, 'InventoryId', lists.RoleCommonCanBuyInventoryIds),
    treasures: open(abilities, 'InventoryId', lists.RoleBlackCanBuyInventoryIds),
    weapons: open(skills, 'SkillId', lists.RoleCommonCanLearnWeaponIds),
    skills: open(skills, 'SkillId', lists.RoleCommonCanLearnSkillIds),
  }
}

export function checkOffers(content, findings, game) {
  for (const group of content.groups) checkGroup(content, findings, group)
  for (const [what, rows] of Object.entries(newProfileOffers(content, game))) {
    const limits = NEW_PROFILE_HOLDS[what]
    findings
      .at('offer-lists.ts', 'a new profile')
      .unless(isBetween(rows.length, ...limits), `holds ${rows.length} ${what} (${limits.join(' to ')})`)
  }
}
