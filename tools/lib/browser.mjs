import { findChromium } from './chromium.mjs'
import { root } from './project.mjs'

const SOFTWARE_DRAWING = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']
const QUIET = ['--disable-quic', '--disable-background-networking', '--disable-component-update', '--mute-audio']
/** For whatever is awaited in a page: a busy machine may need minutes to open one. */
export const PATIENCE_MILLISECONDS = 150_000
/** An isolated page gets a clock that is fine enough to time one frame. */
export const ISOLATION = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' }

export async function launchBrowser() {
  const { chromium } = await import('playwright-core')
  const browser = await chromium.launch({
    executablePath: await findChromium(),
    args: [...SOFTWARE_DRAWING, ...QUIET],
  })
  return browser.on('context', (context) => context.setDefaultTimeout(PATIENCE_MILLISECONDS))
}

/** Serves the sources as they are at the first request, unbundled, so that a page can import any module of `/src`. */
export async function serveSources({ isolated = false } = {}) {
  const { createServer } = await import('vite')
  const server = await createServer({
    root,
    logLevel: 'error',
    optimizeDeps: { noDiscovery: true },
    server: {
      host: '127.0.0.1',
      port: 20_000 + (process.pid % 20_000),
      hmr: false,
      watch: null,
      headers: isolated ? ISOLATION : {},
    },
  })
  await server.listen()
  return { server, url: server.resolvedUrls.local[0] }
}

/** Opens the game and waits until `window.quorvane` is there. `errors` collects what the page throws or logs as such. */
export async function openPage(browser, url, { width = 1280, height = 720, query = '', prepare, ...context } = {}) {
  const page = await browser.newPage({ viewport: { width, height }, ...context })
  const errors = []
  page.on('pageerror', (error) => errors.push(error.stack ?? String(error)))
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  await prepare?.(page)
  await page.goto(`${url}?inspect${query && `&${query}`}`)
  await waitForGame(page, errors)
  return { page, errors }
}

/** A start that has failed takes the progress bar away. The button alone also comes when it merely takes long. */
export async function waitForGame(page, errors = []) {
  const settled = () => window.quorvane || !document.querySelector('#notice .progress')
  await page.waitForFunction(settled, null, { polling: 100 })
  if (!(await page.evaluate(() => Boolean(window.quorvane))))
    throw new Error(`The game did not start:\n${errors.join('\n')}`)
}
