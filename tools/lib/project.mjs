// Uses Node's own modules only: it runs before anything is installed.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import './node-version.cjs'

export const root = fileURLToPath(new URL('../..', import.meta.url))
export const inProject = (...path) => join(root, ...path)

const readIfThere = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')
const packagesIn = (...path) => JSON.parse(readIfThere(inProject(...path)) || '{}').packages ?? {}

function libcHere() {
  // Otherwise the report asks the network for the names of all connections.
  process.report.excludeNetwork = true
  return process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl'
}

/** npm leaves out what is for other systems, such as the bundler's native part for Windows. */
function isForThisSystem({ os, cpu, libc }) {
  const fits = (wanted, here) => !wanted || wanted.includes(here())
  return fits(os, () => process.platform) && fits(cpu, () => process.arch) && fits(libc, libcHere)
}

/** npm lists in `node_modules` what it has put there. */
function isInstalled({ development }) {
  const installed = packagesIn('node_modules', '.package-lock.json')
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, wanted]) =>
      path === '' ||
      ((wanted.dev || wanted.devOptional) && !development) ||
      installed[path]?.version === wanted.version ||
      !isForThisSystem(wanted),
  )
}

/** Installs the dependencies unless they are there as the lock file wants them. Playing needs far fewer than developing does. */
export function install({ development }) {
  if (isInstalled({ development })) return
  console.log('Installing dependencies …')
  const npm = spawnSync('npm', ['ci', development ? '--include=dev' : '--omit=dev'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (npm.status !== 0) throw new Error('npm ci failed')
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
  if (readIfThere(stamp) === state && existsSync(inProject('dist', name))) return
  // A build that breaks off may leave half of its files, which must not pass for those of an earlier state.
  rmSync(stamp, { force: true })
  await make()
  mkdirSync(dirname(stamp), { recursive: true })
  writeFileSync(stamp, state)
}
