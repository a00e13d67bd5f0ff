// The tables and texts as they stand in their files, and what the checks need to know about their ids.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { isBetween } from './findings.mjs'

export const SOURCE = new URL('../../src/', import.meta.url)
export const CO_OP_TAG = 28
/** The ability that opens the hidden boss: it enters the pool only in the hidden chapter. */
export const HIDDEN_KEY = 2201
export const TABLE_FILES = ['interface.json', 'items.json', 'voices.json']

export const inTexts = (path) => new URL(`texts/${path}`, SOURCE)
const readText = (path) => (existsSync(inTexts(path)) ? readFileSync(inTexts(path), 'utf8') : '')
const readJson = (path) => JSON.parse(readText(path) || '{}')

function loadTranslations() {
  return Object.values(readJson('languages.json'))
    .filter(({ code }) => code !== 'en' && existsSync(inTexts(code)))
    .map(({ code, fonts, decimalSign }) => ({
      code,
      fonts,
      decimalSign,
      files: Object.fromEntries(TABLE_FILES.map((file) => [file, readJson(`${code}/${file}`)])),
      glossary: { stems: {}, sameAsEnglish: [], ...readJson(`${code}/glossary.json`) },
      translatedFrom: new Set(readText(`${code}/english.lock`).split('\n')),
    }))
}

function readFolder(folder) {
  const url = new URL(folder, SOURCE)
  const names = readdirSync(url).filter((name) => name.endsWith('.json'))
  return Object.fromEntries(names.map((name) => [name, readFileSync(new URL(name, url), 'utf8')]))
}

/** An effect without a line in effects.json has no budget and no glossary words; the rows that grant it tell its kind. */
function effectsOf(rows) {
  const granting = [...rows('talents'), ...Object.values(rows('abilities')).flat()]
  const unlisted = granting
    .flatMap((row) => row.Properties ?? [])
    .map(({ PropertyType, IsValuePercentage }) => ({ PropertyType, kind: IsValuePercentage ? 'percent' : 'flat' }))
  return new Map([...unlisted, ...rows('effects')].map((effect) => [effect.PropertyType, effect]))
}

export function loadContent() {
  const rowFiles = readFolder('data/rows/')
  const textFiles = readFolder('texts/en/')
  const rows = (name) => JSON.parse(rowFiles[`${name}.json`])
  return {
    textFiles,
    texts: Object.assign({}, ...Object.values(textFiles).map((file) => JSON.parse(file))),
    translations: loadTranslations(),
    effects: effectsOf(rows),
    talents: rows('talents'),
    abilities: Object.values(rows('abilities')).flat(),
    tags: rows('tags'),
    skills: rows('skills'),
    shots: rows('ability-shots'),
    characters: rows('characters'),
    groups: rows('unlock-groups'),
    enemies: rows('enemies'),
    enemySkills: rows('enemy-skills'),
    minions: rows('minions'),
    loot: rows('loot'),
    experience: rows('experience'),
    consumables: rows('consumables'),
    routes: rows('routes'),
    erosion: rows('erosion'),
    blessings: rows('blessings'),
    talks: rows('talks'),
  }
}

/** An ability's id tells how a player comes by it. */
export function abilityKind(id) {
  if (isBetween(id, 6601, 6699)) return 'treasure'
  if (isBetween(id, 8801, 8899)) return 'own'
  if (isBetween(id, 77001, 77999)) return 'bond'
  if (id > 990000) return 'class'
  return id > 60000 ? 'evolution' : 'ordinary'
}

export const isSold = (id) => ['ordinary', 'treasure'].includes(abilityKind(id)) && id !== HIDDEN_KEY
export const isWeapon = (skillId) => skillId < 200
export const tagsOf = (row) => row.ModuleType ?? row.InventoryType ?? row.SkillTag
export const withoutMarkup = (text = '') => text.replace(/<[^>]*>/g, '')
export const escapeRegExp = (text) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
