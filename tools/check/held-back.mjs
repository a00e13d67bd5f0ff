// No player buys a promise. A record is held back from all offers while nothing reads one of its effects, or while what
// reads it can reach an operation that is not built (`notYet`).

/** Where the program starts, and what globs gather. */
const ROOTS = /^game#launchGame$|\/(prefabs|layout)#prefabs$|#volleys$/
/** These name effects only to describe them. */
const DESCRIPTIONS = /^data\/records\/(property-data|[\w-]+-live-values)#/
/** What lies behind a sound, a timer, a screen or a message is no part of an effect's promise. */
const SERVICES = /^(app|core|engine|online|pictures|platform|render|ui)\//
const VOLLEY_TABLE = /#volleys$/
const SIGN_WORDS = ['SIGN', 'MARK']
const SIGN_OPERATION = 'showSign'

/**
 * An effect that is named after a summon, or after signs, is worth nothing while those don't work, however well its
 * own line is read. Answers the units that an effect so depends on.
 */
function subjectsOf(graph) {
  const minions = [...graph.units.keys()].filter((key) => key.startsWith('MinionType.'))
  const signs = (graph.methods.get(SIGN_OPERATION) ?? []).map(({ key }) => key)
  const subjects = [
    ...minions.map((key) => [key.split('.')[1], key]),
    ...SIGN_WORDS.flatMap((word) => signs.map((key) => [word, key])),
  ]
  return (member) =>
    subjects.filter(([word]) => `_${member.split('.')[1]}_`.includes(`_${word}_`)).map(([, key]) => key)
}

/** Answers for "PropertyType.X" or "SkillName.X" why it does not work yet: `{ member, way? }`, or nothing. */
export function judgeOf(graph) {
  const live = [
    ...graph.liveUnits(
      (key) => ROOTS.test(key),
      (key) => DESCRIPTIONS.test(key),
    ),
  ]
  const effects = live.flatMap((unit) => [...unit.members]).filter((member) => member.startsWith('PropertyType.'))
  const skills = live.filter((unit) => VOLLEY_TABLE.test(unit.key)).flatMap((unit) => [...unit.entries])
  const read = new Set([...effects, ...skills])
  const subjects = subjectsOf(graph)
  const wayFrom = (start) => graph.wayToUnbuilt(start, (key) => SERVICES.test(key))
  return (member) => {
    if (!read.has(member)) return { member }
    const way = [member, ...subjects(member)].map(wayFrom).find(Boolean)
    return way && { member, way }
  }
}

/** For skills, talents, abilities and tags: the ids of the records that do not fully work, each with its first reason. */
export function findHeldBack(content, graph, { PropertyType, SkillName }) {
  const judge = judgeOf(graph)
  const flawOf = (lines) => lines.map((line) => judge(`PropertyType.${PropertyType[line.PropertyType]}`)).find(Boolean)
  const collect = (rows, key, reasonOf) =>
    new Map(rows.map((row) => [row[key], reasonOf(row)]).filter(([, reason]) => reason))
  return {
    skill: collect(content.skills, 'SkillId', (row) => judge(`SkillName.${SkillName[row.SkillName]}`)),
    module: collect(content.talents, 'ModuleId', (row) => flawOf(row.Properties)),
    inventory: collect(content.abilities, 'InventoryId', (row) => flawOf(row.Properties)),
    tag: collect(content.tags, 'TagType', (row) => flawOf(row.TagProperties)),
  }
}

/** The text of the list that the registry reads. Tags are not offered, so they are not in it. */
export function heldBackFile(heldBack) {
  const lines = ['skill', 'module', 'inventory'].map(
    (kind) => `"${kind}": ${JSON.stringify([...heldBack[kind].keys()])}`,
  )
  return `{\n${lines.join(',\n')}\n}\n`
}
