// A projectile is fired with a row, and its class says what it needs of that (`needs`): a circling one with no turning
// speed would stand still. Which row goes with which shot is read from the volleys and creators.
import { calleeName, nodesIn } from './syntax.mjs'

const FIRING_CODE = /^weapons\/(volleys|creators)\//
const SHOT_KEY = /^Bullet\w+Obj\w*$/

const skillNamed = (node) => (node?.object?.name === 'SkillName' ? [node.property.name] : [])

/** The rows, shot keys and row parameters that a piece of code names. */
function namesIn(code) {
  const nodes = [...nodesIn(code)]
  const calls = (name) => nodes.filter((node) => node.type === 'CallExpression' && calleeName(node) === name)
  const properties = nodes.filter((node) => node.type === 'Property')
  return {
    skills: [
      ...calls('recordOf').map((call) => call.arguments[0]),
      ...properties.filter(({ key }) => key.name === 'record').map(({ value }) => value),
    ].flatMap(skillNamed),
    keys: nodes.map((node) => node.value?.raw ?? node.value).filter((text) => SHOT_KEY.test(text)),
    params: calls('getCustomParam').flatMap((call) => call.arguments[0].value ?? []),
  }
}

/** The weapons and skills of a file's `volleys` table. */
function volleysOf(tree) {
  const table = [...nodesIn(tree)].find((node) => node.id?.name === 'volleys')
  return table?.init.properties.flatMap(({ key }) => skillNamed(key)) ?? []
}

function faultsOf(row, { least = {}, most = {}, params = 0 }) {
  const beyond = (limits, word, isBeyond) =>
    Object.entries(limits)
      .filter(([column, limit]) => row[column].some((value) => isBeyond(value, limit)))
      .map(([column, limit]) => `${column} of at ${word} ${limit}`)
  return [
    ...beyond(least, 'least', (value, limit) => value < limit),
    ...beyond(most, 'most', (value, limit) => value > limit),
    ...(row.CustomParams.length < params ? [`CustomParams[${params - 1}]`] : []),
  ]
}

/** A large shot has a page of pictures of its own, which a fight with its weapon has to keep at hand. */
function expectPages(findings, game, weapon, keys) {
  const isFired = (picture) => keys.some((key) => picture.startsWith(`shots/${key}`))
  const firedOn = Object.keys(game.manifest.frames)
    .filter(isFired)
    .map((picture) => game.manifest.frames[picture].page)
  const ofShots = (pages) => {
    const own = [...new Set(pages)].filter((page) => page.startsWith('shots-'))
    return own.sort((a, b) => a.localeCompare(b)).join(', ')
  }
  const kept = game.fightPages({ roles: [], weapons: [game.SkillName[weapon]], mapIds: [], enemies: [] })
  findings
    .at('pictures/battle-pages.ts', weapon)
    .unless(
      ofShots(kept) === ofShots(firedOn),
      `keeps ${ofShots(kept) || 'no page'}, but fires from ${ofShots(firedOn) || 'none'}`,
    )
}

export function checkShotRows(content, findings, game, trees) {
  const { SkillName, BulletController, familyOf } = game
  const rowOf = (name) => [...content.skills, ...content.shots].filter((row) => row.SkillId === SkillName[name])
  const at = (row) => findings.at(content.skills.includes(row) ? 'skills.json' : 'ability-shots.json', row.SkillId)
  // Code that names several rows fires each shot with one of them, so one that suits is enough.
  const expectSuited = (rows, user, needs) => {
    if (rows.length === 0 || rows.some((row) => faultsOf(row, needs).length === 0)) return
    at(rows[0])(`${user} needs ${faultsOf(rows[0], needs).join(' and ')}`)
  }

  const firing = [...trees].filter(([file]) => FIRING_CODE.test(file))
  // Rows can be checked without any code.
  if (firing.length === 0) return
  const fired = firing.flatMap(([, tree]) => volleysOf(tree)).flatMap(rowOf)
  for (const row of content.skills)
    at(row).unless(fired.includes(row), 'fires nothing: no table in weapons/volleys names it')

  for (const [file, tree] of firing) {
    const ofFile = namesIn(tree).skills
    const volleys = volleysOf(tree)
    for (const weapon of volleys) expectPages(findings, game, weapon, namesIn(tree).keys)
    for (const { skills, keys, params } of tree.body.map(namesIn)) {
      const rows = [...volleys, ...(skills.length > 0 ? skills : ofFile)].flatMap(rowOf)
      for (const [Class] of keys.map((key) => familyOf(key) ?? [BulletController]))
        expectSuited(rows, Class.name, Class.needs)
      for (const index of params) expectSuited(rows, `${file}.ts`, { params: index + 1 })
    }
  }
}
