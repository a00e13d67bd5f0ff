/*
 * Drives a battle through frames, events, keys and touches, and checks what its screen shows and
 * which other screens it asks for. Each test boots a battle of its own with `bootHud`, whose
 * options choose the instance and the players. The requested screens gather in `asked` with their
 * data, and `closeScreen` plays the end of one, either closed or failed. Much of the display
 * follows only in later frames, so the tests let the runner go on between a change and its check.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { showNotice } from '@/app/game/trouble'
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { range } from '@/data/range'
import { Const, EventKey, LanguageType, PackageType, TouchButtonType } from '@/data/vocab'
import { CANVAS_WIDTH, engine, KeyCode, Label, type Node, Opacity, Vec2 } from '@/engine'
import {
  AudioManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
} from '@/managers'
import { screenMiddleOf } from '@/platform/headless/runner'
import { jumpToDay, standEnemy } from '@/testing'
import { bootHud, hud, textOf } from '@/testing/hud-fixtures'
import { loadTextTable } from '@/texts'
import { switchLanguage } from '@/ui/front/switch-language'

const CHOICE = 'UISkillSelectController'
const process = () => BattleProcessManager.Instance
const levelUp = () => CharaDataManager.Instance.fakeLevelUp()

// The spies sit on shared managers and on `Const`, so one left in place would change the tests
// that follow.
afterEach(() => vi.restoreAllMocks())

describe('the choice queue', () => {
  it('waits for the end of the day, and then holds it for forced, class and plain choices in this order', async () => {
    const { runner, asked, closeScreen } = await bootHud()
    const classOffer = { isSubRole: false, classLevel: [1, 1] }
    // The choices arrive in the reverse of the order in which they are expected to open.
    levelUp()
    EventManager.Instance.emit(EventKey.CLASS_SELECT, classOffer)
    EventManager.Instance.emit(EventKey.INVENTORY_SELECT, [[6601]])
    // Two seconds are longer than the queue's delay of 0.85, which shows that the delay does not
    // run down during the fight.
    await runner.run(2)
    process().day.time = process().day.endTime - 0.1
    await runner.waitFor(() => process().getCheckWinPhase() === CheckWinPhase.IN_SELECT)
    // Just short of the 0.85 seconds. The first 0.15 of the loop below then carry the time past
    // them, to 0.95.
    await runner.run(0.8)
    expect(asked).toEqual([])

    for (const data of [{ InventoryIdList: [[6601]] }, { RoleClassParam: classOffer }, {}]) {
      await runner.run(0.15)
      // `splice` empties the list, so each round sees only its own request, and a second screen
      // opened during the two seconds below would fail the next round.
      expect(asked.splice(0)).toEqual([[CHOICE, data]])
      await runner.run(2)
      // The queue passes no callback for a normal close, so the count must be lowered separately
      // or this choice would be offered once more.
      BattleUIManager.Instance.reduceSkillSelectNum()
      closeScreen(CHOICE)
    }
    // The day may end only after the last choice is done.
    await runner.waitFor(() => asked.length)
    expect(asked[0][0]).toBe('UIBattleDayEndController')
  })

  it('opens during the fight in training, and drops a choice whose screen fails', async () => {
    const { runner, asked, closeScreen } = await bootHud({ instance: 9999 })
    levelUp()
    await runner.run(1)
    expect(asked).toEqual([[CHOICE, {}]])
    // The failure callback alone has to take the choice off the count, as nothing here lowers it
    // by hand.
    closeScreen(CHOICE, 'onFailed')
    expect(BattleUIManager.Instance.hasSkillSelectWaiting()).toBe(false)
  })

  it('is emptied by a new day and never counts below zero', async () => {
    await bootHud()
    levelUp()
    jumpToDay(2)
    // The new day has already emptied the queue, so this asks for one less than zero.
    BattleUIManager.Instance.reduceSkillSelectNum()
    expect(BattleUIManager.Instance.getNeedOpenSkillSelectNum()).toBe(0)
  })
})

describe('the day board', () => {
  it('counts the last five seconds and the end in red, each with one sound', async () => {
    const { runner } = await bootHud()
    const [timer, end] = ['Timer', 'End'].map((name) => hud(`SafeArea/UpNode/DayBoard/${name}`))
    const sounds = vi.spyOn(AudioManager.Instance, 'playSound')
    // A set keeps each look once and in the order of its first appearance, so it reads as the
    // course of the countdown.
    const seen = new Set<string>()
    process().day.time = process().day.endTime - 6
    for (let frame = 0; frame < 400; frame++) {
      await runner.step()
      const shown = timer.active ? timer : end
      seen.add(textOf(shown) + (shown.get(Label).color.toHex().toLowerCase().startsWith('#ff5555') ? ' red' : ''))
    }
    expect([...seen]).toEqual(['6', '5 red', '4 red', '3 red', '2 red', '1 red', 'End!! red'])
    // Five for the seconds 5 to 1, and one for the end.
    expect(sounds.mock.calls.filter(([name]) => name === 'battle_countdown')).toHaveLength(6)
  })

  it('names a mini-game, whose window lasts for that day only', async () => {
    const { runner } = await bootHud({ god: true })
    const shown = () => [textOf(hud('SafeArea/UpNode/DayBoard/DayLabel')), hud('UnSafeArea/Overlays/WindowNode').active]
    process().enterMiniGame(6608)
    // The overlay and the board answer a new day in a scheduled call, so a few frames must pass
    // before the check.
    await runner.run(0.1)
    expect(shown()).toEqual(['Windfall', true])
    jumpToDay(2)
    await runner.run(0.1)
    expect(shown()).toEqual(['Day 2', false])
  })
})

describe('a boss', () => {
  const bar = (path = '') => hud(`SafeArea/BossFight/Bars/BossHpNode${path}`)
  const FAR_LEFT = new Vec2(-200, 540)

  // A banner or talk that fails to open must lead on just like one that was closed, or the boss
  // would never get its body.
  it.each(['onClosed', 'onFailed'] as const)('gets its body after banner and talk have ended by %s', async (how) => {
    const { runner, asked, closeScreen } = await bootHud({ god: true })
    const boss = await standEnemy(runner, FAR_LEFT, 8801)
    await runner.run(3)
    closeScreen('UIBattleBossTipController', how)
    expect(asked).toEqual([
      ['UIBattleBossTipController', { BossIds: [8801] }],
      ['UITalkController', 8801101],
    ])
    // The talk has been asked for but is still open, so the boss has neither a body nor a bar yet.
    expect([boss._body, bar().active]).toEqual([null, false])
    closeScreen('UITalkController', how)
    expect([boss._body !== null, bar().active, process().day.liveBossCount]).toEqual([true, true, 1])

    await runner.run(2.1)
    // Health below zero must be shown as 0.
    EventManager.Instance.emit(EventKey.BOSS_HP_CHANGE, -5, 12500, 8801)
    await runner.run(0.2)
    expect(textOf(bar('/Details/BossHpLabel'))).toBe('0 / 12,500')
    expect(textOf(hud('SafeArea/BossFight/Bars/RewardRateLabel'))).toMatch(/^Rush Kill Bonus: \+\d+\.\d%$/)
    process().bossDeadProcess()
    expect(bar().active).toBe(false)
  })

  it('of a boss rush waits for the second, and both come without a talk', async () => {
    const { runner, asked, closeScreen } = await bootHud({ instance: 6001, god: true })
    await standEnemy(runner, FAR_LEFT, 8801)
    await runner.run(2)
    // The first boss alone brings no banner and does not count as live.
    expect([asked, process().day.liveBossCount]).toEqual([[], 0])
    await standEnemy(runner, FAR_LEFT, 8802)
    await runner.run(0.3)
    closeScreen('UIBattleBossTipController')
    // One banner names both bosses, and no talk follows it in the list.
    expect(asked).toEqual([['UIBattleBossTipController', { BossIds: [8801, 8802] }]])
    expect([process().day.liveBossCount, bar().active, bar('2').active]).toEqual([2, true, true])
  })

  it('opens no talk when its banner closes because the battle is left', async () => {
    const { runner, asked, closeScreen } = await bootHud({ god: true })
    await standEnemy(runner, FAR_LEFT, 8801)
    await runner.run(0.3)
    // The battle is left while the banner is open, so its closing callback comes too late to go on
    // with the talk.
    GameManager.Instance.exitBattle()
    closeScreen('UIBattleBossTipController')
    expect(asked.map(([name]) => name)).not.toContain('UITalkController')
  })

  it('shows through its own bar when it stands behind it', async () => {
    const { runner, closeScreen } = await bootHud({ god: true })
    const boss = await standEnemy(runner, FAR_LEFT, 8801)
    await runner.run(0.3)
    closeScreen('UIBattleBossTipController')
    closeScreen('UITalkController')
    const opacityWith = async (up: number) => {
      // Adding the camera's position makes the numbers offsets from the middle of the view,
      // wherever the camera stands.
      boss.node.worldPosition = new Vec2(0, up).add(BattleObjectManager.Instance.camera.position)
      // `GivingWay` changes the opacity by 900 a second, so the way from 255 to 80 takes about 0.2
      // seconds and has ended by then.
      await runner.run(0.3)
      return hud('SafeArea/BossFight/Bars').get(Opacity).opacity
    }
    expect(await opacityWith(0)).toBe(255)
    expect(await opacityWith(330)).toBeLessThan(100)
  })

  it('is pointed at while it is out of sight', async () => {
    const { runner } = await bootHud({ god: true })
    const boss = await standEnemy(runner, FAR_LEFT, 8801)
    const pointer = hud('SafeArea/BossFight/UIBattleBossPosNode')
    // Gives the pointer's place, the angle of its arrow and its opacity, rounded for an exact
    // comparison.
    const pointerFor = async (x: number, y: number) => {
      boss.node.worldPosition = new Vec2(x, y).add(BattleObjectManager.Instance.camera.position)
      await runner.run(0.3)
      return [pointer.x, pointer.y, pointer.at('Arrow').angle, pointer.get(Opacity).opacity].map(Math.round)
    }
    // The pointer stays inside the picture on the side of the boss. Its arrow points up at 0
    // degrees, and 90 turn it to the left.
    expect(await pointerFor(-1100, 0)).toEqual([-864, 0, 90, 255])
    expect(await pointerFor(0, 700)).toEqual([0, 459, 0, 255])
    const bar = hud('SafeArea/BossFight/Bars/BossHpNode')
    expect(pointer.at('Arrow/Tip').worldY, 'clear of the bar').toBeLessThan(bar.worldY - bar.box.height)
    expect((await pointerFor(400, 0))[3]).toBe(0)
    // The boss stands at the same distance as in the first case. Half the picture is 960 wide, and
    // 1.2 times that is 1152, which takes in the 1100.
    GameManager.Instance.setCameraHeightValue(1.2, 0)
    expect((await pointerFor(-1100, 0))[3], 'a wider view shows the boss itself').toBe(0)
  })
})

it('follows a change of the language in the midst of a day', async () => {
  const { runner } = await bootHud()
  // The table of the new language has to be there before the switch, which makes the labels read
  // from it.
  await loadTextTable(LanguageType.GERMAN)
  switchLanguage(LanguageType.GERMAN)
  await runner.run(0.5)
  const labels = ['UpNode/DayBoard/DayLabel', 'UpNode/DayBoard/Timer', 'DownNode/Experience/LevelLabel']
  // The clock rounds up, so 3600 means that more than 3599 seconds are left.
  expect(labels.map((path) => textOf(hud(`SafeArea/${path}`)))).toEqual(['Tag 1', '3600', 'St. 1'])
})

it('keeps a notice of trouble off the clock while the fight goes on', async () => {
  const { runner } = await bootHud()
  showNotice('Some pictures could not be loaded.')
  // The notice lies in the lower part during the fight and moves to the upper part once the battle
  // is paused.
  const notice = engine.scene.at('TopCanvas/Notice')
  expect(notice.y).toBeLessThan(-300)
  GameManager.Instance.setBattlePause(true)
  await runner.run(0.1)
  expect(notice.y).toBeGreaterThan(300)
})

it('darkens the edges by the weaker of two players', async () => {
  await bootHud({ players: 2 })
  CharaDataManager.Instance.changeHp(1, -0.8 * CharaDataManager.Instance.getMaxHp(1))
  // This later and smaller loss makes the overlay compute again, and it must still go by player 1.
  // With a fifth of the health left, the opacity is 255 * 0.8 = 204.
  CharaDataManager.Instance.changeHp(0, -10)
  expect(hud('UnSafeArea/Overlays/HpOutlineEffect').get(Opacity).opacity).toBeCloseTo(204)
})

it.each(['playExplodeAnim', 'playExplodeBlackAnim'] as const)(
  '%s veils the field, and not the heroes',
  async (play) => {
    const { runner } = await bootHud({ players: 2 })
    const drawnBefore = new Set(runner.drawList())
    BattleUIManager.Instance[play]()
    await runner.run(0.1)
    const drawn = runner.drawList()
    // The veil is recognised as the one node that was not drawn before and is wider than the
    // canvas.
    const veil = drawn.findIndex((node) => !drawnBefore.has(node) && node.box.width > CANVAS_WIDTH)
    // Climbs through the parents, since what is drawn may be a part deep inside a hero.
    const isOfHero = (node: Node | null): boolean =>
      node !== null && (BattleObjectManager.Instance._charaNodes.includes(node) || isOfHero(node.parent))
    // A later place in the draw list means drawn on top, so the first part of a hero must come
    // after the veil. A veil that was not found gives -1 and fails the first check.
    expect([veil > 0, drawn.findIndex(isOfHero) > veil]).toEqual([true, true])
    await runner.run(1)
    expect(runner.drawList()).not.toContain(drawn[veil])
  },
)

it('is steered by thumbs on a phone, with the buttons where the player has put them', async () => {
  // Must come before the boot, as the screen is built to suit the device.
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  const { runner, asked } = await bootHud()
  const chara = BattleObjectManager.Instance._charaNodes[0]
  // Taps use touch 2, so they can happen while touch 1 goes on holding the stick.
  const tap = (path: string) => {
    for (const type of ['touch-start', 'touch-end'] as const) runner.touch(type, screenMiddleOf(hud(path)), 2)
  }
  DataManager.Instance.setTouchWorldPos(TouchButtonType.AUTO_ATTACK, new Vec2(1400, 700))
  expect(hud('UnSafeArea/TouchControls/AutoAttackBtn').worldPosition).toEqual(new Vec2(1400, 700))

  runner.touch('touch-start', { x: 460, y: 300 }, 1)
  tap('UnSafeArea/TouchControls/AutoAttackBtn')
  await runner.run(0.5)
  // The hero has kept moving to the right although another finger tapped a button meanwhile.
  expect([chara.x > 50, GameManager.Instance.isAutoAttack(0)]).toEqual([true, true])
  tap('SafeArea/PauseCorner/PauseBtn')
  expect(asked.at(-1)?.[0]).toBe('UIBattlePauseController')

  runner.touch('touch-end', { x: 460, y: 300 }, 1)
  const stoppedAt = chara.x
  // A touch at 900 is too far from the ring to steer. The one at 160 below lies to the left of its
  // middle and drives the hero left.
  for (const type of ['touch-start', 'touch-end'] as const) {
    runner.touch(type, { x: 900, y: 300 }, 1)
    await runner.run(0.3)
  }
  expect(chara.x, 'a thumb far from the ring').toBeCloseTo(stoppedAt)
  runner.touch('touch-start', { x: 160, y: 300 }, 1)
  await runner.waitFor(() => chara.x < 0, 3)
})

it('brings the controls of a phone with the first touch, until the mouse or a key acts', async () => {
  const { runner } = await bootHud()
  const dash = vi.spyOn(BattleObjectManager.Instance, 'sprintChara')
  const chara = BattleObjectManager.Instance._charaNodes[0]
  const button = hud('UnSafeArea/TouchControls/SprintBtn')
  for (const act of [() => runner.pointer('move', { x: 900, y: 500 }), () => runner.key(KeyCode.KEY_F)]) {
    act()
    expect(button.active).toBe(false)
    const before = chara.x
    // The very first touch must already steer, and the second must hit a button that was hidden a
    // moment before.
    runner.touch('touch-start', { x: 460, y: 300 }, 0)
    runner.touch('touch-start', screenMiddleOf(button), 1)
    expect([button.active, dash.mock.calls.length]).toEqual([true, 1])
    await runner.run(0.5)
    expect(chara.x).toBeGreaterThan(before + 50)
    // Both fingers are lifted and the calls cleared, so the next round counts from zero with no
    // touch held.
    for (const id of [0, 1]) runner.touch('touch-end', { x: 460, y: 300 }, id)
    dash.mockClear()
  }
})

it('leaves a touch button where the player has put it, but keeps its middle in the picture', async () => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  await bootHud()
  const placed = (x: number, y: number) => {
    DataManager.Instance.setTouchWorldPos(TouchButtonType.SPRINT, new Vec2(x, y))
    return hud('UnSafeArea/TouchControls/SprintBtn').worldPosition
  }
  // The first place is kept though part of the button sticks out. The second lies outside and is
  // pulled back to the corner.
  expect([placed(1910, 5), placed(2100, -20)]).toEqual([new Vec2(1910, 5), new Vec2(1920, 0)])
})

it('keeps the icons of many skills off the thumbs of a phone, also where the player has moved a button', async () => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  const { runner } = await bootHud({ cpu: true })
  for (const player of [0, 1]) for (const id of range(201, 212)) CharaDataManager.Instance.buySkill(player, id, true)
  await runner.run(0.1)
  const icons = ['LeftNode/UIBattleSkillCdListP1', 'RightNode/UIBattleSkillCdListP2'].flatMap(
    (row) => hud(`SafeArea/${row}/CdLayout`).children,
  )
  const controls = ['JoyStick/Outer', 'AutoAttackBtn', 'EmojiBtn', 'SprintBtn'].map((name) =>
    hud(`UnSafeArea/TouchControls/${name}`),
  )
  // Two boxes overlap when their middles are closer than half their summed sizes, both across and
  // upwards.
  const touches = (a: Node, b: Node) =>
    Math.abs(a.worldX - b.worldX) < (a.box.width + b.box.width) / 2 &&
    Math.abs(a.worldY - b.worldY) < (a.box.height + b.box.height) / 2
  const covered = () => icons.filter((icon) => controls.some((control) => touches(icon, control))).length
  // The number of icons is checked too, since an empty list would also have none covered.
  expect([icons.length, covered()]).toEqual([26, 0])
  // Puts the button right on top of an icon. The icons must make room at once, for no frame runs
  // before the check.
  DataManager.Instance.setTouchWorldPos(TouchButtonType.EMOJI, icons[4].worldPosition)
  expect(covered()).toBe(0)
})

it('turns see-through where a player walks behind it, and solid again when they leave', async () => {
  const { runner } = await bootHud({ players: 2 })
  const opacities = () =>
    ['LeftNode/CharaStatusNodeP1', 'RightNode/CharaStatusNodeP2'].map(
      (path) => hud(`SafeArea/${path}`).get(Opacity).opacity,
    )
  // The first player walks up and left behind their own status block, the second down and right,
  // away from theirs.
  const apart = [KeyCode.KEY_W, KeyCode.KEY_A, KeyCode.ARROW_DOWN, KeyCode.ARROW_RIGHT]
  for (const key of apart) runner.key(key, true)
  await runner.waitFor(() => opacities()[0] < 100)
  // Only the part with somebody behind it fades.
  expect(opacities()[1]).toBe(255)
  for (const key of apart) runner.key(key, false)
  runner.key(KeyCode.KEY_S, true)
  await runner.waitFor(() => opacities()[0] === 255)
})
