import { isKeyBound } from '@/app/input/bindings'
import { offerWayOut, pauseFight } from '@/app/input/ui-commands'
import { prefetchTextTables } from '@/app/text/language-files'
import { EventKey } from '@/data/vocab'
import { assets, engine, type Farewell, guarded, lerp } from '@/engine'
import { launchGame } from '@/game'
import { EventManager, GameManager, NetworkManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import { connectInput, listenForConfirm } from '@/platform/browser/browser-input'
import { createBrowserPlatform } from '@/platform/browser/browser-platform'
import { FrameLoop } from '@/platform/browser/frame-loop'
import { guardWayBack } from '@/platform/browser/way-back'
import { WebGlPainter } from '@/render/webgl/webgl-painter'
import { CODE_SHARE, hideNotice, isNoticeShown, showNotice, showProgress } from './notice'

const UNDRAWN_STEPS = 2
const PICTURE_PATIENCE_MILLISECONDS = 5000
const PAUSE_MILLISECONDS = 250

export const frameLoop = new FrameLoop()
let hasEnded = false

/** The privacy notice can be refused before any text is loaded. */
function showEndPage({ message, restartLabel }: Farewell): void {
  hasEnded = true
  showNotice(message || 'Good night.', restartLabel)
  listenForConfirm(() => location.reload())
}

function showFileProgress(arrived: number, total: number): void {
  const after = (files: number) => lerp(CODE_SHARE, 1, Math.min(1, files / total))
  showProgress(after(arrived), after(arrived + 1))
}

/** The first frame that is drawn takes long. These steps bring the start-up to where it fetches the texts meanwhile. */
async function stepUndrawn(): Promise<void> {
  for (let step = 0; step < UNDRAWN_STEPS; step++) {
    guarded(() => engine.advance(0))
    await new Promise((done) => setTimeout(done))
  }
}

/** Nothing is drawn until the browser gives the context back. That takes a moment, or for ever. */
function waitForPicture(canvas: HTMLCanvasElement): void {
  guarded(pauseFight)
  // A day may begin meanwhile, and keys and pads still reach the menu that pauses one.
  const pausing = setInterval(() => guarded(pauseFight), PAUSE_MILLISECONDS)
  const whenBack = (callback: () => void) => canvas.addEventListener('webglcontextrestored', callback, { once: true })
  const timer = setTimeout(() => {
    if (isNoticeShown()) return
    showNotice('The browser has stopped drawing the game.')
    whenBack(() => {
      if (hasEnded) return
      hideNotice()
      canvas.focus()
    })
  }, PICTURE_PATIENCE_MILLISECONDS)
  whenBack(() => {
    clearInterval(pausing)
    clearTimeout(timer)
  })
}

/** Until the player has left the game, or it has failed. */
const isInOnlineRun = () => NetworkManager.Instance.isOnline() && GameManager.Instance.isInBattle() && !isNoticeShown()

export async function startInBrowser(): Promise<void> {
  const canvas = document.querySelector('canvas')
  if (!canvas) throw new Error('The page has no canvas')
  const platform = createBrowserPlatform(canvas, frameLoop, showEndPage)
  engine.start({ platform, renderer: new WebGlPainter(canvas), manifest })
  // Without them the game still runs, on stand-ins.
  await new Promise((done) => assets.loadEssentials(done, showFileProgress))
  launchGame()
  connectInput(canvas, isKeyBound, isInOnlineRun)
  const keepInRun = guardWayBack(() => GameManager.Instance.isInBattle() && !hasEnded, offerWayOut)
  EventManager.Instance.on(EventKey.BATTLE_ACTIVE_CHARA, keepInRun)
  // Not sooner: nothing should share the line with what the first day needs.
  EventManager.Instance.on(EventKey.BATTLE_EXIT, () => void prefetchTextTables())
  await stepUndrawn()
  // The texts have been asked for, and the first screen shows this page at once.
  assets.loadPages(['splash'])
  frameLoop.start()
  canvas.focus()
  canvas.addEventListener('webglcontextlost', () => waitForPicture(canvas))
  // It may have been lost while the game started.
  if (canvas.getContext('webgl2')?.isContextLost()) waitForPicture(canvas)
}
