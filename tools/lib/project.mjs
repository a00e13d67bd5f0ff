// Uses Node's own modules only: it runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('../..', import.meta.url))
export const inProject = (...path) => join(root, ...path)

const readStamp = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

/** Installs the dependencies when the lock file has changed. Playing needs far fewer than developing does. */
export function install({ development }) {
  const stamp = inProject('node_modules', '.quorvane-installed')
  const lock = createHash('sha256')
    .update(readFileSync(inProject('package-lock.json')))
    .digest('hex')
  const installed = readStamp(stamp)
  if (installed === `${lock} all` || (!development && installed === `${lock} play`)) return
  console.log('Installing dependencies …')
  const npm = spawnSync('npm', ['ci', development ? '--include=dev' : '--omit=dev'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (npm.status !== 0) throw new Error('npm ci failed')
  writeFileSync(stamp, `${lock} ${development ? 'all' : 'play'}`)
}

function filesUnder(path) {
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path).flatMap((name) => filesUnder(join(path, name)))
}

/** Runs `make` unless the inputs' names, sizes and dates and the build's settings are as when it last succeeded. */
export async function whenChanged(name, inputs, make) {
  const hash = createHash('sha256')
  for (const file of inputs.flatMap((input) => filesUnder(inProject(input)))) {
    const { size, mtimeMs } = statSync(file)
    hash.update(`${file} ${size} ${mtimeMs}\n`)
  }
  for (const setting of Object.entries(process.env)) if (setting[0].startsWith('VITE_')) hash.update(setting.join())
  const state = hash.digest('hex')
  const stamp = inProject('dist', `${name}.stamp`)
  if (readStamp(stamp) === state && existsSync(inProject('dist', name))) return
  await make()
  mkdirSync(dirname(stamp), { recursive: true })
  writeFileSync(stamp, state)
}
