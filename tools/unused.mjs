// npm run unused     names the files that nothing loads, the exports that no other file uses and the methods that nothing calls
// What is meant to stay although nothing uses it has `@public` in its comment.
import { readdirSync, readFileSync } from 'node:fs'
import { inProject, install } from './lib/project.mjs'

const FOLDERS = ['src', 'server', 'tools', 'art', 'sound', 'test']
const SCRIPT = /\.(ts|mjs)$/
const GENERATED = /_pb\.ts$|\.d\.ts$/

/** What is started or read from outside the imports. The exports that such a file names count as used. */
const ENTRIES = [
  // Commands, the page and the headless build
  /^(tools\/[^/]+|art\/describe|sound\/check)\.mjs$/,
  /^src\/(page\/main|headless|inspect)\.ts$/,
  // The test runner and the type check
  /\.test\.\w+$/,
  /^(src\/testing\/(setup|must-not-compile)\.ts|tools\/lib\/chromium\.mjs)$/,
  // Fetched by a name from a table
  /^src\/(texts\/[^/]+\/table|legacy\/[^/]+\/index)\.ts$/,
]

function scriptsIn(folder) {
  return readdirSync(inProject(folder), { withFileTypes: true }).flatMap((entry) => {
    const path = `${folder}/${entry.name}`
    if (entry.isDirectory()) return entry.name === 'node_modules' ? [] : scriptsIn(path)
    return SCRIPT.test(path) && !GENERATED.test(path) ? [path] : []
  })
}

install({ development: false })
// This needs what has only just been installed.
const { findUnused } = await import('./unused/find-unused.mjs')

const scripts = new Map(FOLDERS.flatMap(scriptsIn).map((path) => [path, readFileSync(inProject(path), 'utf8')]))
const findings = findUnused(scripts, (path) => ENTRIES.some((entry) => entry.test(path)))
for (const finding of findings) console.log(finding)
console.log(`Unused: ${findings.length} in ${scripts.size} files`)
process.exitCode = findings.length > 0 ? 1 : 0
