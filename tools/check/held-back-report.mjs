// What `npm run check` prints about the parts of the game that are not built yet.
import { abilityKind } from './content.mjs'
import { classesOf } from './items.mjs'
import { newProfileOffers } from './offers.mjs'

/**
 * The keys are the kinds that findHeldBack answers. A new kind needs a label here, or section()
 * prints "undefined".
 */
const LABELS = { skill: 'weapons and skills', module: 'talents', inventory: 'abilities', tag: 'tags (never held back)' }

/** 101, 102, 103, 105 as "101-103 105". */
function inRuns(ids) {
  const runs = []
  // The runs need rising numbers, hence the numeric sort, and toSorted leaves the caller's list as
  // it is.
  for (const id of ids.toSorted((a, b) => a - b)) {
    // The last run is stretched while the ids follow each other: 101 opens [101, 101], 102 and 103
    // turn it into [101, 103], and 105 opens a new one.
    if (runs.at(-1)?.[1] === id - 1) runs.at(-1)[1] = id
    else runs.push([id, id])
  }
  return runs.map(([first, last]) => (first === last ? first : `${first}-${last}`)).join(' ')
}

const effectName = ({ member }) => member.split('.')[1]
/**
 * A reason without a way means that nothing reads the effect. With one, the last step of the way
 * is the operation that is not built.
 */
const briefly = (reason) => `${effectName(reason)} ${reason.way ? `reaches ${reason.way.at(-1)}` : 'is not read'}`

/**
 * Each kind keeps its reasons in a Map from id to reason. Kinds without a match are left out, and
 * the title says "none" when no kind has any.
 */
function section(title, heldBack, belongs) {
  const lines = Object.entries(heldBack).flatMap(([kind, reasons]) => {
    const ids = [...reasons].filter(([, reason]) => belongs(reason)).map(([id]) => id)
    return ids.length > 0 ? [`  ${ids.length} ${LABELS[kind]}: ${inRuns(ids)}`] : []
  })
  return [`${title}:${lines.length > 0 ? '' : ' none'}`, ...lines]
}

/** Everything that one player with a new profile can meet, by way of unlock groups, evolutions and classes too. */
function newProfileRows(content, game) {
  const rows = new Set(Object.values(newProfileOffers(content, game)).flat())
  const addOpen = (table, key, ids) => {
    // A row with an UnlockConditionType is left out, because a new profile has not met the
    // condition yet.
    for (const row of table) if (ids.includes(row[key]) && !row.UnlockConditionType) rows.add(row)
  }
  const [first] = content.characters
  addOpen(content.abilities, 'InventoryId', [...first.InitInventoryIdAndNums.map(([id]) => id), ...classesOf(first)])
  // A Set also visits what is added while it is being walked, so an evolution found here has its
  // own groups and evolutions followed in turn. Each row is visited once, which ends the loop even
  // if rows name each other.
  for (const row of rows) {
    const groups = content.groups.filter((group) => row.UnlockGroupIds?.includes(group.GourpId))
    addOpen(
      content.talents,
      'ModuleId',
      groups.flatMap((group) => group.ModuleIds),
    )
    addOpen(content.abilities, 'InventoryId', [
      ...(row.EvoInventoryIds ?? []),
      ...groups.flatMap((group) => group.InventoryIds),
    ])
  }
  return [...rows]
}

function newProfileSection(content, heldBack, game) {
  const rows = newProfileRows(content, game)
  const lines = rows.flatMap(({ SkillId, ModuleId, InventoryId }) => {
    // A row carries the id of its own kind only. The other lookups ask a Map for undefined and
    // fall through.
    const reason = heldBack.skill.get(SkillId) ?? heldBack.module.get(ModuleId) ?? heldBack.inventory.get(InventoryId)
    const what = InventoryId ? `${abilityKind(InventoryId)} ability` : ModuleId ? 'talent' : 'skill'
    return reason ? [`  ${what} ${SkillId ?? ModuleId ?? InventoryId}: ${briefly(reason)}`] : []
  })
  return [`Held back among the ${rows.length} offers of a new profile: ${lines.length || 'none'}`, ...lines]
}

export function heldBackReport(content, graph, heldBack, game) {
  const operations = new Set([...graph.units.values()].flatMap((unit) => [...unit.unbuilt]))
  return [
    ...section('Held back because nothing reads an effect', heldBack, (reason) => !reason.way),
    ...section('Held back because an effect reaches an unbuilt operation', heldBack, (reason) => reason.way),
    `Unbuilt operations (${operations.size}): ${[...operations].sort((a, b) => a.localeCompare(b)).join(' ') || 'none'}`,
    ...newProfileSection(content, heldBack, game),
  ]
}

/** The whole reason for every record with one of the ids. */
export function explain(heldBack, ids) {
  // An id is looked up in every kind and gets a line for each that holds it back. Ids must be
  // numbers as in the rows, since a Map does not find 101 under "101".
  return ids.flatMap((id) => {
    const lines = Object.entries(heldBack).flatMap(([kind, reasons]) => {
      const reason = reasons.get(id)
      return reason
        ? [`${kind} ${id}: ${reason.way ? [effectName(reason), ...reason.way].join(' > ') : briefly(reason)}`]
        : []
    })
    return lines.length > 0 ? lines : [`${id}: not held back`]
  })
}
