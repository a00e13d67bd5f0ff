import { posix } from 'node:path'
import { readModule } from './module-facts.mjs'

/** The scripts that `pattern` can mean when the script at `path` writes it: beside that script, or from the root. */
function scriptsMeant(modules, path, pattern) {
  const beside = posix.join(posix.dirname(path), pattern)
  const places = pattern.startsWith('.') ? [beside] : [pattern.replace(/^@\//, 'src/').replace(/^\//, ''), beside]
  if (!/\*|\/$/.test(pattern)) {
    return places
      .flatMap((place) => [place, `${place}.ts`, posix.join(place, 'index.ts')])
      .filter((it) => modules.has(it))
      .slice(0, 1)
  }
  const wildcards = { '**/': '(.*/)?', '*': '[^/]*', '.': '\\.' }
  const source = places[0].replace(/\/$/, '/*').replace(/\*\*\/|\*|\./g, (sign) => wildcards[sign])
  const matcher = new RegExp(`^${source}$`)
  return [...modules.keys()].filter((it) => matcher.test(it))
}

/**
 * Names the scripts that no other one loads, the exports that no other one uses, and the methods whose names nothing
 * reads. `scripts` holds the texts by path.
 *
 * A module that is had as an object (by a glob, a late import, a namespace that is handed on, or a bundle of it) may
 * travel anywhere, so its export counts as used when any other script reads a member of that name.
 */
export function findUnused(scripts, isEntry) {
  const modules = new Map([...scripts].map(([path, text]) => [path, readModule(path, text)]))
  const meant = (path, pattern) => scriptsMeant(modules, path, pattern)
  const loaded = new Set()
  const opened = new Set()
  const used = new Set()

  const behindStars = (path) => modules.get(path).stars.flatMap((star) => meant(path, star))
  const namesOf = (path) => [...modules.get(path).exports.keys(), ...behindStars(path).flatMap(namesOf)]
  const isReadOutside = (path, name) => [...modules].some(([other, { members }]) => other !== path && members.has(name))

  function use(path, name) {
    if (name === '*') return namesOf(path).forEach((each) => use(path, each))
    const entry = modules.get(path).exports.get(name)
    if (!entry) return behindStars(path).forEach((source) => use(source, name))
    used.add(entry)
    for (const source of entry.from ? meant(path, entry.from) : []) {
      if (entry.original === '*') open(source)
      else use(source, entry.original)
    }
  }

  function open(path) {
    if (opened.has(path)) return
    opened.add(path)
    for (const name of modules.get(path).exports.keys()) if (isReadOutside(path, name)) use(path, name)
    behindStars(path).forEach(open)
  }

  for (const [path, { sources, imports, opens, exports }] of modules) {
    const others = (pattern) => meant(path, pattern).filter((other) => other !== path)
    for (const other of [...sources, ...opens].flatMap(others)) loaded.add(other)
    for (const { from, name } of imports) others(from).forEach((other) => use(other, name))
    opens.flatMap(others).forEach(open)
    for (const { name, isKept } of exports.values()) if (isKept || isEntry(path)) use(path, name)
  }

  const called = new Set([...modules.values()].flatMap(({ members, words }) => [...members, ...words]))
  return [...modules].flatMap(([path, { exports, methods }]) => {
    const entries = [...exports.values()]
    if (!loaded.has(path) && !isEntry(path) && !entries.some(({ isKept }) => isKept))
      return [`${path}: nothing loads it`]
    return [
      ...entries.filter((entry) => !used.has(entry)).map(({ name }) => `${path}: no other file uses ${name}`),
      ...methods.filter((name) => !called.has(name)).map((name) => `${path}: nothing calls ${name}`),
    ]
  })
}
