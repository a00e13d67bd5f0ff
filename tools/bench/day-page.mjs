// Runs in the game's page: the bot plays a run, and every frame of one day is timed with all that is on the screen.
import { Logger } from '@/core/logger'
import { engine } from '@/engine'
import { BattleObjectManager, BattleProcessManager, GameManager, UIManager } from '@/managers'
import { frameLoop } from '@/page/start-in-browser'
import { enterBattle } from '@/testing/battle'
import { Bot } from '@/testing/bot/bot'
import { timed } from './figures.mjs'
import { nextFrame, waitFor } from './page-frames.mjs'

const SEED = 7
/** The days before are hurried through, with one picture for this many frames. */
const HURRY = 60

function crowdOnField() {
  const world = BattleObjectManager.Instance
  return world.getAllEnemy().length + world._bulletObjs.length + world.getExpLootNum()
}

window.measureDay = async (day) => {
  // The sources are served in their test environment, which logs; the built game does not.
  Logger.testCloseLog = true
  await waitFor(() => GameManager.Instance.isInited)
  await enterBattle({ waitFor }, { god: true, autoPlay: true })
  frameLoop.stop()
  const bot = new Bot(null, SEED, Infinity)
  const today = () => BattleProcessManager.Instance.getCurDayCount()
  for (let frame = 0; today() < day; frame++) {
    engine.advance(1 / 60)
    bot.act()
    await (frame % HURRY === 0 ? nextFrame().then(() => engine.draw()) : null)
  }
  const frames = []
  while (!UIManager.Instance.getOpenedNames().includes('UIBattleDayEndController')) {
    await nextFrame()
    frames.push({ time: timed(() => engine.step(1 / 60)), crowd: crowdOnField() })
    bot.act()
  }
  return frames
}
