// Runs in the game's page: the bot plays up to a moment, which is then drawn layer by layer.
import { Logger } from '@/core/logger'
import { assets, CANVAS_HEIGHT, CANVAS_WIDTH, engine, Opacity } from '@/engine'
import { BattleObjectManager, BattleProcessManager, GameManager } from '@/managers'
import { enterBattle } from '@/testing/battle'
import { Bot } from '@/testing/bot/bot'
import { measureGroup, measureRims } from './pixels.mjs'

const GROUND = 'MapNode'
const WARNINGS = 'WarningNode'
const GROUPS = {
  hero: ['ObjCharaNode'],
  boss: ['ObjBossNode'],
  enemies: ['ObjDownNode', 'ObjNode'],
  danger: ['EnemyBulletNode', 'EnemyBullet2Node', 'EnemyBulletBossNode'],
  loot: ['ExpNode', 'LootNode'],
}
/** Real warnings are rare, so a harmless one is laid where the hero's shots are thickest. */
const TRIAL_WARNING = { seconds: 1, size: 500, age: 0.4 }
const BOSS_DAY = 7
const PATIENCE_SECONDS = 3000

let bot

const playUntil = (test, seconds = PATIENCE_SECONDS) =>
  probe.stepUntil(() => {
    bot.act()
    return test()
  }, seconds)

function drawWithout(nodes) {
  const faders = nodes.map((node) => node.ensure(Opacity))
  const before = faders.map(({ opacity }) => opacity)
  for (const fader of faders) fader.opacity = 0
  engine.draw()
  const canvas = document.querySelector('canvas')
  const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')
  copy.drawImage(canvas, 0, 0)
  for (const [i, fader] of faders.entries()) fader.opacity = before[i]
  return copy.getImageData(0, 0, canvas.width, canvas.height)
}

/** Of a boss beyond the edge the frame holds a sliver at most, and the HUD points the way to it. */
function isBossInView() {
  const { layers, camera } = BattleObjectManager.Instance
  return layers.ObjBossNode.children.some(
    ({ worldX, worldY }) =>
      Math.abs(worldX - camera.position.x) <= CANVAS_WIDTH / 2 &&
      Math.abs(worldY - camera.position.y) <= CANVAS_HEIGHT / 2,
  )
}

function measureFrame() {
  const field = BattleObjectManager.Instance.layers[WARNINGS].parent
  const screens = engine.scene.children.filter((root) => root !== field.parent)
  const draw = (isShown) => drawWithout([...screens, ...field.children.filter(({ name }) => !isShown(name))])
  const only = (...names) => draw((name) => names.includes(name))
  const frames = { whole: draw(() => true), ground: only(GROUND) }
  const shown = Object.entries(GROUPS).filter(([group]) => group !== 'boss' || isBossInView())
  const groups = shown.map(([group, layers]) => [
    group,
    measureGroup({ ...frames, onGround: only(GROUND, ...layers), alone: only(...layers) }),
  ])
  const without = draw((name) => name !== WARNINGS)
  return {
    ...Object.fromEntries(groups),
    warnings: measureRims({ ...frames, without, onGround: only(GROUND, WARNINGS) }),
  }
}

/** Pages that are fetched only when first drawn are there for the second drawing. */
async function drawOnceAndWait() {
  engine.draw()
  await playUntil(() => false, 1 / 60)
  // A fight decodes its pages off the main thread, and none were drawn up to here. The next step sets the budget again.
  assets.pagePlan.budget = null
}

window.legibility = {
  async begin(run) {
    Logger.testCloseLog = true
    while (!GameManager.Instance.isInited) await new Promise(requestAnimationFrame)
    probe.takeOverTime()
    bot = new Bot(null, run.seed, Infinity)
    await enterBattle({ waitFor: probe.stepUntil }, { ...run, god: true, autoPlay: true })
  },

  /** Null when the day is over before that second, or its boss is not to be seen. */
  async measureAt({ day, second }) {
    const run = BattleProcessManager.Instance
    const world = BattleObjectManager.Instance
    const isFighting = () => !run.isInMiniGame() && !run.isGameProcessEnd() && !GameManager.Instance.isBattlePause()
    const isDue = () => run.getCurDayCount() === day && run.getGameProcessTime() >= second && isFighting()
    // A boss's defeat makes the clock jump to the end of the day.
    const isOnTime = () => isDue() && run.getGameProcessTime() < second + 1
    await playUntil(() => run.getCurDayCount() > day || isDue())
    if (!isOnTime() || (day === BOSS_DAY && !isBossInView())) return null
    const { seconds, size, age } = TRIAL_WARNING
    world.createCircleWarning(seconds, size, world.getCharaNode(0).worldPosition, null)
    await playUntil(() => run.getGameProcessTime() >= second + age && isFighting(), 10)
    if (!isOnTime()) return null
    await drawOnceAndWait()
    engine.draw()
    const picture = document.querySelector('canvas').toDataURL().split(',')[1]
    return { picture, figures: measureFrame() }
  },
}
