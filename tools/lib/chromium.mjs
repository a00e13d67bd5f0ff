// Finds a browser for the tests. As a global setup it runs before any test file, and builds the page, since two files
// that unpack the packaged browser or build at the same moment would get half-written files.
import { spawnSync } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { brotliDecompressSync } from 'node:zlib'
import { buildPage } from './build.mjs'
import { inProject } from './project.mjs'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome']
/** The package brings the libraries that small systems usually lack. */
const SPARE_LIBRARIES = inProject('node_modules/@sparticuz/chromium/bin/al2023.tar.br')

function missingLibraries(program) {
  const report = spawnSync('ldd', [program], { encoding: 'utf8' }).stdout ?? ''
  return [...new Set(report.match(/\S+(?= => not found)/g))]
}

function addSpareLibraries() {
  const folder = inProject('.cache', 'chromium')
  mkdirSync(folder, { recursive: true })
  spawnSync('tar', ['-x', '-C', folder], { input: brotliDecompressSync(readFileSync(SPARE_LIBRARIES)) })
  process.env.LD_LIBRARY_PATH = [process.env.LD_LIBRARY_PATH, join(folder, 'lib')].filter(Boolean).join(delimiter)
}

async function unpackChromium() {
  if (process.platform !== 'linux' || process.arch !== 'x64')
    throw new Error('The packaged browser runs only on Linux (x64). Set CHROMIUM_PATH to a Chromium of your own.')
  const program = await (await import('@sparticuz/chromium')).default.executablePath()
  if (missingLibraries(program).length > 0) addSpareLibraries()
  const missing = missingLibraries(program)
  if (missing.length === 0) return program
  throw new Error(
    `The packaged browser lacks ${missing.join(', ')}. Install your system's Chromium, which brings them ` +
      '(on Debian: apt-get install chromium), or set CHROMIUM_PATH.',
  )
}

export async function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  const folders = (process.env.PATH ?? '').split(delimiter)
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync) ?? unpackChromium()
}

export async function setup() {
  process.env.CHROMIUM_PATH = await findChromium()
  await buildPage()
}
