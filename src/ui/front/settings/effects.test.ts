// Every setting against what a player would notice of it.
import { afterEach, expect, it, vi } from 'vitest'
import { reapplySelections } from '@/app/game/selections'
import { collide } from '@/chara/controller/contact'
import { LEVELS, SWITCHES } from '@/data/profile/settings'
import { BattleInputType, Const, HitType, InstanceDifficulty, InstanceType, MinionType } from '@/data/vocab'
import { MinionController } from '@/enemies/minions/minion-controller'
import { engine, Label, type Node, Opacity, Sprite } from '@/engine'
import {
  AudioManager,
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  DataManager,
  DescriptionManager,
  GameManager,
  HitManager,
  ReportManager,
  UIManager,
} from '@/managers'
import type { MemoryStorage } from '@/platform/headless/memory-storage'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, bootGame, emptyDay, standEnemy, startBattle } from '@/testing'
import { answer, isAsking, optionAt, PAGES, press, showSettings } from '@/testing/settings-fixtures'
import { bestWinWith } from '@/ui/setup/weapon/best-win'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { SettingType } from './setting-type'

const BOSS = 8801

let runner: Runner
const game = () => GameManager.Instance
const world = () => BattleObjectManager.Instance
const shown = (): Node[] => runner.drawList()
const shownTexts = () => shown().flatMap((node) => node.getComponent(Label)?.text ?? [])

function hero() {
  const chara = world().getCharaController(0)
  if (!chara) throw new Error('No hero')
  return chara
}

/**
 * Starts a fight in which little happens unasked: the day is emptied and the auto attack is off,
 * so that a difference between two observations comes from the setting. Without a storage the game
 * boots afresh; with one it takes over what was saved there.
 */
async function enterField(storage?: MemoryStorage): Promise<void> {
  runner = await bootGame({ seed: 1, storage })
  await startBattle(runner, { god: true })
  emptyDay()
  game().switchAutoAttack(0, false)
  await runner.run(2, 10)
}

/**
 * Measures the volume that reaches the platform. The replaced play ignores requests of the other
 * kind, told apart by their loop flag, and also follows setVolume, so a sound that is faded in
 * counts with its last level. If nothing fitting is played, the result is 0.
 */
async function loudness(play: () => void, isSong: boolean): Promise<number> {
  let volume = 0
  const output = vi.spyOn(runner.platform.audio, 'play').mockImplementation((request) => {
    if (request.loop !== isSong) return { setVolume() {}, place: () => 0, stop() {} }
    volume = request.volume
    return { setVolume: (level) => (volume = level), place: () => 0, stop() {} }
  })
  play()
  await runner.run(3, 10)
  output.mockRestore()
  return volume
}

const soundLevel = () => loudness(() => AudioManager.Instance.playSound('ui_popup_stage'), false)
const musicLevel = () => loudness(() => AudioManager.Instance.continueMusic(), true)

/**
 * Adds up the three colour channels, at most 765 together: a white cover passes 500 easily, and a
 * black one stays at 0.
 */
async function isCoverBright(): Promise<boolean> {
  game().showBlackAnim()
  const cover = await runner.waitFor(() => UIManager.Instance.getUIControllerByName('UILoadingController'))
  const { r, g, b } = cover.node.at('UnSafeArea').getComponentsInChildren(Sprite)[0].tint
  UIManager.Instance.close('UILoadingController')
  return r + g + b > 500
}

function sendsReport(): boolean {
  // Spying on a method that is already spied on gives back the same spy with its old calls.
  // Without mockClear the second observation would count the report of the first.
  const post = vi.spyOn(runner.platform.network, 'request').mockResolvedValue({ status: 200, text: '{}' }).mockClear()
  ReportManager.Instance.reportExitGame()
  return post.mock.calls.length > 0
}

/**
 * Judged by the hint about the setting, which stands in the tooltip when the figures do not.
 */
async function hasFigures(): Promise<boolean> {
  const weapon = { itemId: 101, descriptionType: DescriptionType.Skill, level: 1 }
  DescriptionManager.Instance.show(0, new DescriptionItemData(weapon))
  await runner.run(1)
  const hasHint = shown().some(({ name }) => name === 'SettingTipLabel')
  DescriptionManager.Instance.hideAll()
  return !hasHint
}

/**
 * The new minion is found by comparison with the list taken before, as older ones may still be
 * about and it need not be there at once.
 */
async function summon(): Promise<Node> {
  const summons = () => engine.scene.getComponentsInChildren(MinionController)
  const before = summons()
  world().createMinion(0, MinionType.NORMAL, 1)
  const minion = await runner.waitFor(() => summons().find((each) => !before.includes(each)))
  await runner.run(1, 10)
  return minion.node
}

/**
 * Compares counts, because one of the names may already be on show before create runs. Only a rise
 * counts.
 */
async function getsName(names: string[], create: () => Promise<unknown>): Promise<boolean> {
  const count = () => shownTexts().filter((text) => names.includes(text)).length
  const before = count()
  await create()
  await runner.run(1, 10)
  return count() > before
}

/**
 * Returns how far the camera follows within 0.05 seconds when the hero jumps by 100, so a quicker
 * mode gives a larger number. The first run lets the camera come to rest, and the hero goes back
 * so that the next call starts from the same place.
 */
async function cameraCatchUp(): Promise<number> {
  const camera = engine.scene.at('BattleCamera')
  await runner.run(3, 10)
  const from = camera.worldX
  hero().node.x += 100
  await runner.run(0.05)
  const moved = Math.round(camera.worldX - from)
  hero().node.x -= 100
  return moved
}

async function isImmuneAfterDash(): Promise<boolean> {
  // Lets an earlier dash and its immunity pass, which would otherwise be taken for the effect of
  // this one.
  await runner.run(6, 10)
  game().dispatchBattleInput(0, BattleInputType.Sprint)
  await runner.run(0.1)
  return hero().today.contactImmunity.isRunning
}

async function isImmuneAfterHit(): Promise<boolean> {
  await runner.run(2, 10)
  const enemy = await standEnemy(runner, hero().node.worldPosition)
  // A fixed damage of 1 keeps the outcome of the hit independent of the enemy's own strength.
  vi.spyOn(enemy, 'getDamage').mockReturnValue(1)
  collide(hero(), enemy)
  // Takes the enemy away, so that no further contact follows the one made by hand.
  enemy.node.x += 600
  return hero().today.contactImmunity.isRunning
}

/**
 * The time scale is read at once, while the slowdown would still be on; the run afterwards lets it
 * end before anything else is observed.
 */
async function slowsTime(): Promise<boolean> {
  game().setTimeStop()
  const isSlow = engine.timeScale < 1
  await runner.run(1)
  return isSlow
}

/**
 * One shake serves two settings: the camera's offset answers for the first, the message to the
 * host for the second. The list of messages is emptied beforehand, so that an older vibration does
 * not count.
 */
async function shake(): Promise<{ shakes: boolean; vibrates: boolean }> {
  const { sent } = runner.platform.host
  sent.length = 0
  game().setCameraShake(0, true)
  await runner.run(0.1)
  return { shakes: game().getCameraShakingRandX() !== 0, vibrates: sent.includes('vibrate') }
}

/**
 * A single selection may happen to hold nothing recommended, so up to eight are opened, and the
 * first mark ends the search.
 */
async function marksRecommended(): Promise<boolean> {
  let isMarked = false
  for (let level = 0; level < 8 && !isMarked; level++) {
    UIManager.Instance.open('UISkillSelectController')
    await runner.run(1, 10)
    isMarked = shown().some((node) => [node.name, node.parent?.name].includes('RecommendNode'))
    UIManager.Instance.close('UISkillSelectController')
  }
  return isMarked
}

/**
 * Looks twice at one opening for two settings: after 0.8 seconds, whether the input is still
 * locked, and some 7 seconds later, whether the tip is there. Both times belong to the length of
 * the opening animation and must follow it if it changes.
 */
async function routeMap(): Promise<{ isWaiting: boolean; hasTip: boolean }> {
  UIManager.Instance.open('UIBattleChooseController', { data: { IsOpenFromStart: true } })
  await runner.run(0.8, 10)
  const isWaiting = game().isLockingSelectable()
  await runner.run(7, 10)
  // The tip gives way to a tooltip, which a focused node has and the mouse leaves behind.
  for (const x of [100, 200]) runner.pointer('move', { x, y: 100 })
  await runner.run(0.5, 10)
  const hasTip = shown().some(({ name }) => name === 'TopTip')
  UIManager.Instance.close('UIBattleChooseController')
  return { isWaiting, hasTip }
}

async function popsUp(type: HitType): Promise<boolean> {
  // Earlier numbers must be gone by then, as any that is still live would count as this one.
  await runner.run(3, 10)
  HitManager.Instance.damageShow(hero().node.worldPosition, type, 7)
  await runner.run(0.1)
  return HitManager.Instance.spots.live.size > 0
}

/**
 * Turns each option of the custom difficulty to its maximum and lets reapplySelections decide
 * whether the total may stay above 70. An option is unlocked before its count is set, and the
 * reset at the end gives the next observation a clean start.
 */
function keepsHighErosion(): boolean {
  const profile = DataManager.Instance
  profile.unlockCustomDifficultyFunc()
  for (const [type, option] of BattleConfigDataManager.Instance.getCustomDifficultyDataMap()) {
    profile.unlockCustomDifficultyType(type)
    profile.setCustomDifficultyCount(type, option.getMaxCount())
  }
  reapplySelections(false)
  const isKept = profile.getTotalCustomDifficultyValue() > 70
  profile.resetCustomDifficulty()
  return isKept
}

/**
 * The win is recorded for character 102 and then looked up by weapon for player 0. It is found
 * only where records are shared between characters.
 */
function showsOtherCharactersWin(): boolean {
  const [otherRole, weapon] = [102, 101]
  DataManager.Instance.recordWin(0, [otherRole], InstanceType.MAIN, InstanceDifficulty.HARD)
  return bestWinWith(weapon, 0).difficulty === InstanceDifficulty.HARD
}

/**
 * The button is up again before any time passes, and the mouse then moves with nothing held. A
 * hero who still gets more than 50 further follows the mouse after a mere click.
 */
async function walksOnAfterClick(): Promise<boolean> {
  const from = hero().node.x
  runner.pointer('down', { x: 1400, y: 540 })
  runner.pointer('up', { x: 1400, y: 540 })
  await runner.run(0.1)
  runner.pointer('move', { x: 1410, y: 540 })
  await runner.run(0.5)
  return hero().node.x - from > 50
}

/** Each call needs a fight of its own, as a day has one boss. */
async function bossTalks(): Promise<boolean> {
  await startBattle(runner, { god: true })
  emptyDay()
  await standEnemy(runner, { x: 1400, y: 700 }, BOSS)
  const isOpen = (name: 'UIBattleBossTipController' | 'UITalkController') => UIManager.Instance.isUIOpened(name)
  // The boss's tip comes before the talk, so its opening and its closing are both awaited; a look
  // taken earlier would find no talk in either case.
  await runner.waitFor(() => isOpen('UIBattleBossTipController'))
  await runner.waitFor(() => !isOpen('UIBattleBossTipController'))
  await runner.run(0.5)
  const talks = isOpen('UITalkController')
  UIManager.Instance.close('UITalkController')
  return talks
}

/**
 * The row for sending data shows only while there is an address. The mocks are restored after each
 * test, so both findRows and the tests that need the row call this themselves.
 */
const offerReports = () => vi.spyOn(Const, 'REPORT_URL', 'get').mockReturnValue('http://reports.test/' as never)
const opacityOf = (node: Node) => Math.round(node.get(Opacity).opacity)
const shotLayers = () => engine.scene.getComponentsInChildren(Opacity).filter(({ node }) => node.name === 'BulletNode')

/** What a player notices of each row of the settings. A row without a line here fails. */
// biome-ignore format: one setting a line
const EFFECTS: Partial<Record<string, () => unknown>> = {
  setting_item_total_volume: soundLevel,
  setting_item_music_volume: musicLevel,
  setting_item_sound_volume: soundLevel,
  setting_item_dark_trans: isCoverBright,
  setting_item_full_window: () => runner.platform.isFullWindow,
  setting_item_black_border: () => shown().some(({ name }) => name === 'BoSprite'),
  setting_item_send_data: sendsReport,
  setting_item_bullet_opacity: () => shotLayers().map(({ opacity }) => opacity),
  setting_item_minion_opacity: async () => opacityOf(await summon()),
  setting_item_camera_speed: cameraCatchUp,
  setting_item_sprint_god: isImmuneAfterDash,
  setting_item_hurt_god: isImmuneAfterHit,
  setting_item_infinite_refresh: () => BattleProcessManager.Instance.isInfiniteRefreshInCurDay(),
  setting_item_skill_detail: hasFigures,
  setting_item_time_pause: slowsTime,
  setting_item_camera_shake: async () => (await shake()).shakes,
  setting_item_device_vibrate: async () => (await shake()).vibrates,
  setting_item_recommend: marksRecommended,
  setting_item_skip_anim: async () => (await routeMap()).isWaiting,
  setting_item_daily_tip: async () => (await routeMap()).hasTip,
  setting_item_battle_talk: bossTalks,
  setting_item_optimize_mode: () => world().isOptimizeMode(),
  setting_item_damage_text: () => popsUp(HitType.DAMAGE_FIRE),
  setting_item_hurt_text: () => popsUp(HitType.SELF_DAMAGE),
  setting_item_heal_text: () => popsUp(HitType.SELF_HEAL_HP),
  setting_item_char_text: () => popsUp(HitType.TEXT_PRAISE),
  setting_item_minion_name: () => getsName(game().getDefaultMinionNames(), summon),
  setting_item_enemy_name: () => getsName(game().getDefaultEnemyNames(), () => standEnemy(runner, { x: 1300, y: 700 })),
  setting_item_weapon_record: showsOtherCharactersWin,
  custom_difficulty_beyond: keepsHighErosion,
  setting_item_control_mouse_type: walksOnAfterClick,
}

/**
 * Pages of other tabs and rows that do not apply can stay in the tree inactive, and are left out.
 */
const visibleRows = () =>
  engine.scene
    .at(PAGES)
    .children.filter(({ active }) => active)
    .flatMap((page) => page.at('View/Content').children)
    .filter(({ active }) => active)

/**
 * One path for each kind of row that holds a value. A row with none of them, such as a heading or
 * a key binding, is passed over by findRows.
 */
const BUTTONS = ['Tick', 'Slider/Last', 'Stepper/Next']

/** Each row that a player can change, with its tab and a button that changes it. */
async function findRows(): Promise<[label: string, tab: SettingType, button: string][]> {
  offerReports()
  runner = await bootEmptyStage()
  const found: [string, SettingType, string][] = []
  // Nothing is changed on the way, so one boot serves all three tabs.
  for (const tab of [SettingType.BASE, SettingType.BATTLE, SettingType.CONTROL]) {
    await showSettings(runner, tab)
    for (const row of visibleRows()) {
      const button = BUTTONS.find((path) => row.child(path))
      if (button) found.push([row.name, tab, button])
    }
    UIManager.Instance.close('UISettingController')
  }
  return found
}

afterEach(() => void vi.restoreAllMocks())

/**
 * Awaited at the top level, because it.each needs the finished list while the tests are still
 * being collected, before any hook runs.
 */
const rows = await findRows()

it('every setting has its row', () => {
  const settings = [...Object.values(SWITCHES), ...Object.values(LEVELS)]
  const shownLabels = rows.map(([label]) => label)
  // Compares the list of missing labels with an empty one, so that a failure names the settings
  // without a row.
  expect(settings.map(({ label }) => label).filter((label) => !shownLabels.includes(label))).toEqual([])
})

// Observes three times: before the change, after it in the same game, and in a new game on the
// same storage. The second must differ from the first, and the third must equal the second. A
// switch that gives true, false, true was applied but not kept.
it.each(rows)('%s is noticed at once and after a reload', async (label, tab, button) => {
  const observe = EFFECTS[label] ?? expect.fail(`Nobody is known to notice ${label}`)
  offerReports()
  await enterField()
  const before = await observe()
  await showSettings(runner, tab)
  await press(runner, optionAt(`${label}/${button}`))
  // A guarded option asks before it changes, and the one for the highest erosion asks three times
  // in a row, so the answers go on until no dialog is left.
  while (isAsking()) await answer(runner, true)
  UIManager.Instance.close('UISettingController')
  const after = await observe()
  expect(after).not.toEqual(before)

  // Hiding the page is the last moment for the old game to save, as the next boot gets nothing but
  // its storage.
  runner.hide()
  await enterField(runner.platform.storage)
  expect(await observe()).toEqual(after)
})
