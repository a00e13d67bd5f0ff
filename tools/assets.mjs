// npm run assets [-- pictures|fonts|sounds]: bakes the recipes of art/ and sound/ into public/ and src/pictures/baked/.
import { execSync } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as sleep } from 'node:timers/promises'
import { fail } from './lib/command.mjs'
import { CACHE, digest, KINDS, ROOT, recipeOf, writeTable } from './makers/recipe.mjs'

const MAKERS = join(ROOT, 'tools/makers')
const LOCK_POLL_MS = 300

function isRunning(pid) {
  try {
    // Signal 0 is not delivered; it only asks whether the process exists, and throws if not.
    return process.kill(pid, 0)
  } catch (error) {
    // EPERM means that the process exists but belongs to another user, so it counts as running.
    return error.code === 'EPERM'
  }
}

/** Runs `work` while no other baker holds the lock of this name. The lock of a dead process is taken over. */
async function alone(name, work) {
  const lock = join(CACHE, `${name}.lock`)
  for (;;) {
    try {
      // With `wx`, creating fails if the file exists. Looking and taking are thus one step, and
      // two bakers cannot both succeed.
      writeFileSync(lock, `${process.pid}`, { flag: 'wx' })
      break
    } catch (error) {
      if (error.code !== 'EEXIST') throw error
    }
    await sleep(LOCK_POLL_MS)
    // A lock that is gone gives false and one still empty gives 0; either way the loop just tries
    // again.
    const holder = existsSync(lock) && Number(readFileSync(lock, 'utf8'))
    if (holder && !isRunning(holder)) rmSync(lock, { force: true })
  }
  try {
    await work()
  } finally {
    rmSync(lock, { force: true })
  }
}

function installMakers() {
  // The stamp lies inside node_modules, so it vanishes together with the packages it vouches for.
  const stamp = join(MAKERS, 'node_modules/.stamp')
  const wanted = digest(readFileSync(join(MAKERS, 'package-lock.json')))
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return
  execSync('npm ci', { cwd: MAKERS, stdio: 'inherit' })
  // Written only after npm has succeeded, so an install that broke off is done again next time.
  writeFileSync(stamp, wanted)
}

async function bake(kind) {
  // Taken before the baking, so the table names the recipe as it was at the start.
  const recipe = recipeOf(kind)
  const maker = await import(`./makers/${kind}.mjs`)
  writeTable(kind, { recipe, ...(await maker.bake()) })
  console.log(`${kind}: baked`)
}

const asked = process.argv.slice(2)
const unknown = asked.filter((kind) => !KINDS.includes(kind))
if (unknown.length) fail(`Cannot bake ${unknown.join(', ')}. Usage: npm run assets [-- ${KINDS.join('|')}]`)
// The locks lie in this folder, so it must exist before the first is taken.
mkdirSync(CACHE, { recursive: true })
// Has to come before the makers are imported, which happens only inside `bake`.
await alone('install', installMakers)
for (const kind of asked.length ? asked : KINDS) await alone(kind, () => bake(kind))
