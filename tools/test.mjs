// npm test                   everything that must hold before a commit: types, lint, unused code, content, unit tests, the
//                            build, and the game in a browser
// npm test -- src/ui/front   the tests whose path contains this, and nothing else
import { execFile, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { promisify } from 'node:util'
import { buildHeadless, buildPage } from './lib/build.mjs'
import { inProject, install, root } from './lib/project.mjs'

const total = { passed: 0, failed: 0 }

function run(script, ...args) {
  return spawnSync(process.execPath, [inProject(script), ...args], { cwd: root, stdio: 'inherit' }).status === 0
}

async function stage(name, work) {
  console.log(`\n== ${name}`)
  try {
    total[(await work()) === false ? 'failed' : 'passed']++
  } catch (error) {
    console.error(error)
    total.failed++
  }
}

/** Starts at once; its stage shows what it says, when its turn comes. */
function start(script, ...args) {
  const ended = promisify(execFile)(process.execPath, [inProject(script), ...args], { cwd: root, maxBuffer: Infinity })
  const result = ended.then(
    ({ stdout, stderr }) => ({ isGood: true, said: stdout + stderr }),
    ({ stdout, stderr }) => ({ isGood: false, said: stdout + stderr }),
  )
  return async () => {
    const { isGood, said } = await result
    console.log(said.trimEnd())
    return isGood
  }
}

/** Counts the single tests. A run that fails without a failed test, as when a file does not load, counts as one. */
function vitest(name, ...args) {
  console.log(`\n== ${name}`)
  const file = inProject('dist', 'vitest.json')
  rmSync(file, { force: true })
  const ok = run(
    'node_modules/vitest/vitest.mjs',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${file}`,
    ...args,
  )
  const report = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : { numPassedTests: 0, numFailedTests: 0 }
  total.passed += report.numPassedTests
  total.failed += ok ? 0 : Math.max(1, report.numFailedTests)
}

async function testAll() {
  const checks = {
    Types: start('node_modules/typescript/bin/tsc'),
    Lint: start('node_modules/oxlint/bin/oxlint', '--type-aware'),
    Format: start('node_modules/@biomejs/biome/bin/biome', 'check', '.'),
    Unused: start('tools/unused.mjs'),
    Content: start('tools/check.mjs'),
  }
  await stage('Build', () => Promise.all([buildPage(), buildHeadless()]))
  for (const [name, check] of Object.entries(checks)) await stage(name, check)
  vitest('Tests', '--project=headless', '--project=legacy')
  vitest('Browser', '--project=browser')
}

install({ development: true })
const paths = process.argv.slice(2)
if (paths.length > 0) vitest('Tests', ...paths)
else await testAll()

console.log(`\n${total.passed} passed, ${total.failed} failed`)
process.exitCode = total.failed === 0 ? 0 : 1
