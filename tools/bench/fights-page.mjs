// Runs in the built game's page, beside test/browser/page-probe.mjs and picture-meter.mjs.
import { resumeBattle } from '@/app/game/scene-changes'
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { BattleData } from '@/data/run/battle-data'
import { GuideStage } from '@/data/vocab'
import { assets, engine, Prefab } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'
import { manifest } from '@/pictures/manifest'
import { enterBattle } from '@/testing/battle'
import { SkilledBot } from '@/testing/bot/skilled-bot'
import { tourMenus } from '@/testing/screen-tour'
import { unlockEverything } from '@/testing/unlocks'
import { timed } from './figures.mjs'

const FRAME_SECONDS = 1 / 60
const SEED = 7
const OPTIONS = { god: true, unlocked: true, weapon: 136 }
/** On top of what the bot gathers: lightning, blasts and arrows that set each other off. */
const GIFT = {
  day: 8,
  build: {
    talents: [302, 703, 814, 1302],
    abilities: [401, 709, 1310, 1313, 1318, 6621, 6622],
  },
}
/** Where no time is taken, frames are long and only some are drawn. */
const HURRY = { frameSeconds: 1 / 30, drawEvery: 20 }
const LONGEST_DAY_SECONDS = 600
const ROUTE_FRAMES = 40
const FRAMES_AHEAD = 8

const gl = document.querySelector('canvas').getContext('webgl2')
// Every call is made as ever, but no pixel is filled: in software that would take far longer than all the script.
gl.enable(gl.RASTERIZER_DISCARD)
let drawnFrames = 0

/** The prefabs of which this battle has built a node, and those that are new since they were last asked for. */
const builtPrefabs = new Set()
let newPrefabs = []
const { instantiate } = Prefab.prototype
Prefab.prototype.instantiate = function () {
  if (!builtPrefabs.has(this.id)) newPrefabs.push({ kind: 'built', name: this.name })
  builtPrefabs.add(this.id)
  return instantiate.call(this)
}
/** Hardly two pages are of one size. */
const pageNames = new Map(
  Object.entries(manifest.pages).map(([name, { width, height }]) => [`${width} × ${height}`, name]),
)

const clock = { run: (seconds) => probe.stepUntil(() => false, seconds, 0.1), waitFor: probe.stepUntil }
const today = () => BattleProcessManager.Instance.getCurDayCount()
const isOpen = (name) => UIManager.Instance.isUIOpened(name)
const isFighting = () => BattleProcessManager.Instance.isStarted && !GameManager.Instance.isBattlePause()
/** Nobody sees how long a frame takes behind the cover. */
const isInSight = () => isFighting() && !isOpen('UILoadingController')
const isDayOver = () => isOpen('UIBattleDayEndController') || isOpen('UIBattleDeadController')
/** Also waits for the files that are on their way. */
const advance = (seconds) => probe.stepUntil(() => false, seconds, seconds)

function grant({ skills = [], talents, abilities }) {
  const stats = CharaDataManager.Instance
  for (const id of skills) stats.buySkill(0, id, true, 1)
  for (const id of talents) stats.upgradeModule(0, id, true, 1)
  for (const id of abilities) stats.buyInventory(0, id, true)
}

/** Now and then waits for the graphics card, which nothing else does when frames follow each other without a break. */
function letDrawingCatchUp() {
  if (++drawnFrames % FRAMES_AHEAD === 0) gl.getError()
}

/** Plays until the test holds, and returns the most bytes of pictures that a drawn frame of a fight has left held. */
async function hurry(bot, test, seconds = LONGEST_DAY_SECONDS) {
  let most = 0
  for (let frame = 0; frame * HURRY.frameSeconds < seconds && !test(); frame++) {
    await advance(HURRY.frameSeconds)
    bot.act()
    if (frame % HURRY.drawEvery !== 0 && assets.pagePlan.expected.size === 0) continue
    engine.draw()
    letDrawingCatchUp()
    if (isFighting()) most = Math.max(most, heldPictureBytes())
  }
  return most
}

async function leaveBattle() {
  GameManager.Instance.exitBattle()
  await clock.waitFor(() => isOpen('UIMainController') && !isOpen('UILoadingController'), 60)
}

/** Sees all menus and then plays a run. Returns it as it is saved before each day, and the pictures held in its fights. */
async function playRun(lastDay) {
  await tourMenus(clock, () => engine.draw())
  await enterBattle(clock, OPTIONS)
  const bot = new SkilledBot(null, SEED, Infinity)
  const saves = {}
  let bytes = 0
  for (let day = 1; day <= lastDay; day++) {
    if (day === GIFT.day) grant(GIFT.build)
    await hurry(bot, () => isOpen('UIBattleChooseController'))
    saves[day] = DataManager.Instance.getUnfinishedBattleData().getJsonStr()
    bytes = Math.max(bytes, await hurry(bot, () => today() === day && isDayOver()))
  }
  await leaveBattle()
  return { saves, bytes }
}

/** A run with a given build as it would be saved before one of its days. */
async function saveBefore({ day, build, ...options }) {
  await enterBattle(clock, { ...OPTIONS, ...options })
  grant(build)
  BattleProcessManager.Instance.dayCount = day - 1
  DataManager.Instance.saveUnfinishedBattleData()
  const save = DataManager.Instance.getUnfinishedBattleData().getJsonStr()
  await leaveBattle()
  return save
}

/** What was first needed since the last call: prefabs built, pages decoded and uploaded, texts rendered. */
function takeWork() {
  const pictures = takePictureWork().map(({ kind, text, width, height }) => ({
    kind,
    name: text ?? pageNames.get(`${width} × ${height}`),
  }))
  const work = [...newPrefabs, ...pictures]
  newPrefabs = []
  return work
}

function crowdOnField() {
  const world = BattleObjectManager.Instance
  return world.getAllEnemy().length + world._bulletObjs.length + world.getExpLootNum()
}

/** For as long as a player would, so that the run has been written and the pictures have gone up. */
async function lookAtRoute() {
  for (let frame = 0; frame < ROUTE_FRAMES; frame++) {
    await advance(0.1)
    engine.draw()
    letDrawingCatchUp()
  }
}

/**
 * Goes on with a saved run and times the frames of its next day. A frame is a change of screens when it ends a pause,
 * as long as the cover has not lifted, or when the field has been cleared and the cards or the day's end open.
 */
async function timeFight({ save, seconds }) {
  const bot = new SkilledBot(null, SEED, Infinity)
  builtPrefabs.clear()
  const run = new BattleData()
  run.initWithJsonStr(save)
  unlockEverything()
  DataManager.Instance.setGuideStage(GuideStage.ALL_DONE)
  GameManager.Instance.root.changeScene((root) => resumeBattle(root, run))
  await clock.waitFor(() => GameManager.Instance.isInBattle() && isOpen('UIBattleChooseController'), 60)
  CharaDataManager.Instance.setGodMode(true)
  await lookAtRoute()
  takeWork()
  const frames = []
  while (frames.length * FRAME_SECONDS < seconds && !isDayOver()) {
    const [wasFighting, wasInSight] = [isFighting(), isInSight()]
    console.timeStamp('frame')
    const wall = timed(() => engine.step(FRAME_SECONDS))
    const counts = wasFighting || isFighting()
    console.timeStamp(counts ? 'counted' : 'paused')
    const isChange = !wasInSight || BattleProcessManager.Instance.day.phase >= CheckWinPhase.IN_SELECT
    const frame = { wall, isChange, bytes: isFighting() ? heldPictureBytes() : 0, crowd: crowdOnField() }
    letDrawingCatchUp()
    bot.act()
    await probe.settle()
    const work = takeWork()
    if (counts) frames.push({ ...frame, late: wasInSight && isInSight() ? work : [] })
  }
  await leaveBattle()
  return frames
}

window.bench = { playRun, saveBefore, timeFight }
