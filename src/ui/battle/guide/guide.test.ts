/*
 * Boots the battle HUD and checks the guides by what can be read on them. The helpers gather
 * panels and key names from active nodes only, so a hidden guide reads as an empty list or string.
 * The cases steer the game through managers, keys and pad, then compare those readings.
 */
import { describe, expect, it } from 'vitest'
import { FuncButtonType } from '@/data/vocab'
import { engine, KeyCode, type Node } from '@/engine'
import { BattleObjectManager, CharaDataManager, DataManager, GameManager } from '@/managers'
import { type BattleOptions, jumpToDay } from '@/testing'
import { bootHud, hud, textOf } from '@/testing/hud-fixtures'

const canvas = (path: string) => engine.scene.at(`BattleCanvas/UIInBattle/${path}`)
/**
 * Asks for the whole hierarchy, because the guide hides the row around the panels and leaves the
 * panels themselves active.
 */
const panels = () => canvas('GuideTipNode/Panels').children.filter((panel) => panel.activeInHierarchy)

/**
 * Names come in the order the nodes were built: Up, Left, Down, Right, then sprint, attack and
 * emoji, which gives `W A S D Space Q E`. Aim has a sign and adds nothing.
 */
function keysIn(root: Node): string {
  const keys: string[] = []
  root.walk((part) => part.name === 'Key' && part.activeInHierarchy && keys.push(textOf(part.at('Label'))))
  return keys.join(' ')
}

describe('the key guide', () => {
  it.each<[string, BattleOptions, string[]]>([
    ['two players', { players: 2 }, ['W A S D Space Q E', '↑ ← ↓ → . ; /']],
    ['a player with the computer partner', { cpu: true }, ['W A S D Space Q E']],
    ['training', { instance: 9999 }, []],
  ])('shows the keys of %s', async (_case, options, keys) => {
    await bootHud(options)
    expect(panels().map(keysIn)).toEqual(keys)
  })

  it('follows the settings for aim and mouse, and aiming by stick shows the sight', async () => {
    const { runner } = await bootHud()
    const notes = () => ['Move', 'Aim'].map((name) => textOf(panels()[0].at(`${name}/Note`)).replace('\n', ' '))
    expect(notes()).toEqual(['or hold the left mouse button', 'automatic: nearest enemy'])
    // The guide hears of no setting directly; it reads them again when the input pause changes.
    // Without this pair of calls the notes would keep their old words.
    GameManager.Instance.setBattleInputPause(true)
    DataManager.Instance.setMouseTypeMode(1)
    GameManager.Instance.setAutoAim(0, false)
    GameManager.Instance.setBattleInputPause(false)
    expect(notes()).toEqual(['or click to start and stop', 'with the mouse'])
    // Using the stick makes the seat a gamepad seat without a mouse, so the note on walking by
    // mouse goes empty.
    runner.pad({ rightStick: { x: 1, y: 0 } })
    await runner.run(0.2)
    expect([notes(), GameManager.Instance.isMouseAimCtrShowing(0)]).toEqual([['', 'with the other stick'], true])
  })

  it('follows the device and the bindings, until day 3', async () => {
    const { runner } = await bootHud()
    runner.pad({ a: 1 })
    await runner.run(0.1)
    expect([keysIn(panels()[0]), panels()[0].at('Move/Keys/Gamepad').active]).toEqual(['', true])
    // Bound while the pad is in use. The key press below brings the caps back, and they then read
    // F where Space stood.
    DataManager.Instance.bindFuncButton(0, FuncButtonType.SPRINT, false, KeyCode.KEY_F)
    runner.key(KeyCode.KEY_W)
    // Day 2 is the last with a guide, so 2 and 3 test both sides of the limit.
    jumpToDay(2)
    expect(panels().map(keysIn)).toEqual(['W A S D F Q E'])
    jumpToDay(3)
    expect(panels()).toEqual([])
  })
})

// Player 0 is the human here and player 1 the computer partner.
it.each([
  ['calls a player to the grave of the computer partner', 1, true],
  ['does not tell the fallen to go and help', 0, false],
])('%s', async (_case, fallen, isCalled) => {
  const { runner } = await bootHud({ cpu: true })
  CharaDataManager.Instance.changeHp(fallen, -1000)
  await runner.run(0.1)
  expect(hud('SafeArea/DownNode/Revive/ReviveTip').active).toBe(isCalled)
})

it('calls a player to a fallen partner and names the button while they touch', async () => {
  const { runner } = await bootHud({ players: 2 })
  const [helper, fallen] = BattleObjectManager.Instance._charaNodes
  const tip = canvas('CharaDataNode/HpMpNode_0/ButtonPressTip')
  CharaDataManager.Instance.changeHp(1, -1000)
  await runner.run(1)
  // The partner is down but not yet touched: the call for help shows, the button does not.
  expect([hud('SafeArea/DownNode/Revive/ReviveTip').active, keysIn(tip)]).toEqual([true, ''])
  // D stays held, so the helper walks right until nearly upon the fallen partner.
  runner.key(KeyCode.KEY_D, true)
  await runner.waitFor(() => helper.x > fallen.x - 20)
  expect(keysIn(tip)).toBe('E')
  await runner.run(1.5)
  expect(keysIn(tip)).toBe('')
})
