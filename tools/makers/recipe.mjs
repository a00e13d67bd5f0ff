// What each kind of asset is made from, and where things go. Needs nothing installed: the tests read it too.
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join, parse } from 'node:path'
import { fileURLToPath } from 'node:url'
import { deserialize, serialize } from 'node:v8'
import { ids } from '../../art/items/ids.mjs'

export const ROOT = fileURLToPath(new URL('../..', import.meta.url))
export const CACHE = join(ROOT, '.cache/assets')

export function digest(...contents) {
  const hash = createHash('sha256')
  for (const content of contents) hash.update(content)
  return hash.digest('hex').slice(0, 16)
}

const filesIn = (folder, pattern) =>
  readdirSync(join(ROOT, folder), { recursive: true })
    .map((file) => `${folder}/${file.replaceAll('\\', '/')}`)
    .filter((file) => pattern.test(file))
    .sort()
const textOf = (file) => readFileSync(join(ROOT, file), 'utf8').replaceAll('\r\n', '\n')
const makers = (...names) => names.map((name) => textOf(`tools/makers/${name}.mjs`))

/** The characters beyond the Latin alphabet in some files of src/texts, each once. */
function foreignCharacters(pattern) {
  const texts = filesIn('src/texts', pattern).map(textOf)
  return [...new Set(texts.join('').match(/[^\0-\u017f]/gu))].sort().join('')
}

/** What the wide fonts are cut to. `everywhere` is shown whatever the language: their names, and the privacy notice. */
export function lettersInUse() {
  const tableOf = (code) => [code, foreignCharacters(new RegExp(`/${code}/(interface|items|voices)\\.json$`))]
  return {
    ...Object.fromEntries(['zh-Hans', 'zh-Hant', 'ja', 'ko'].map(tableOf)),
    everywhere: foreignCharacters(/\/(languages|privacy-notice)\.json$/),
  }
}

const INGREDIENTS = {
  pictures: () => [
    JSON.stringify(ids),
    ...filesIn('art', /\.mjs$/).map(textOf),
    ...makers('pictures', 'raster', 'atlas'),
  ],
  fonts: () => [JSON.stringify(lettersInUse()), ...makers('fonts', 'font-coverage')],
  sounds: () => [...filesIn('sound', /\.mjs$/).map(textOf), ...makers('sounds')],
}
export const KINDS = Object.keys(INGREDIENTS)

/** Changes whenever baking this kind could give another result. */
export const recipeOf = (kind) => digest(...INGREDIENTS[kind]())

/** Writes in one step, and only what differs, so that a running game or watcher never sees half a file. */
function replace(path, content) {
  const bytes = Buffer.from(content)
  if (existsSync(path) && readFileSync(path).equals(bytes)) return
  const draft = join(CACHE, `draft-${process.pid}`)
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(draft, bytes)
  renameSync(draft, path)
}

/** One line for each entry of each section, so that a diff shows what has changed. */
export function writeTable(name, table) {
  const entry = ([key, value]) => `${JSON.stringify(key)}:${JSON.stringify(value)}`
  const section = ([key, value]) =>
    value.constructor === Object
      ? `"${key}":{\n${Object.entries(value).map(entry).join(',\n')}\n}`
      : entry([key, value])
  replace(join(ROOT, `src/pictures/baked/${name}.json`), `{\n${Object.entries(table).map(section).join(',\n')}\n}\n`)
}

/** The name under which a file is published. It changes with the content, so no page gets a file of another bake. */
export function versioned(name, content) {
  const { name: stem, ext } = parse(name)
  return `${stem}.${digest(content).slice(0, 8)}${ext}`
}

/** Makes public/<folder> hold exactly these files, given as a map from name to content. */
export function publish(folder, files) {
  const target = join(ROOT, 'public', folder)
  for (const [name, content] of files) replace(join(target, name), content)
  for (const name of readdirSync(target)) if (!files.has(name)) rmSync(join(target, name))
}

/** What `make` returns (plain data and buffers), remembered on disk under `key`. */
export async function cached(key, make) {
  const path = join(CACHE, key)
  if (!existsSync(path)) replace(path, serialize(await make()))
  return deserialize(readFileSync(path))
}
