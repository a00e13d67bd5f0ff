import { describe, expect, it, vi } from 'vitest'
import { EventKey } from '@/data/vocab'
import { engine, Opacity, Prefab, Vec2 } from '@/engine'
import { BattleObjectManager, BattleProcessManager, BattleUIManager, EventManager, ResourceManager } from '@/managers'
import { bootGame, bootQuietField, keepScreensShut, startBattle } from '@/testing'
import { allowErrors } from '@/testing/logged-errors'

const at = (path: string) => engine.scene.at(`BattleCanvas/UIInBattle/${path}`)
const bar = (path: string) => at(`CharaDataNode/HpMpNode_0/${path}`)
const opacityOf = (path: string) => bar(path).get(Opacity).opacity
const shownIn = (path: string) =>
  at(path)
    .children.filter(({ active }) => active)
    .map(({ name }) => name)

describe('the battle canvas', () => {
  it('shows the map of the day alone, and two players 200 apart with a line between them', async () => {
    await bootQuietField({ players: 2 })
    expect(shownIn('MapNode')).toEqual(['MapCell_1001'])
    BattleProcessManager.Instance.enterMiniGame(6604)
    expect(shownIn('MapNode')).toEqual(['MapCell_6604'])
    expect(at('ObjCharaNode').children.map(({ x }) => x)).toEqual([-100, 100])
    expect(shownIn('ShadowNode')).toEqual(['CharaLineP1', 'CharaShadowP1', 'CharaLineP2', 'CharaShadowP2'])
    // The first player's line points right, to the second player, and covers half of the 200
    // between them.
    expect([at('ShadowNode/CharaLineP1').angle, at('ShadowNode/CharaLineP1/Sprite').box.height]).toEqual([-90, 100])
  })

  it('opens with stand-ins for a map that cannot be loaded and a character that cannot be built', async () => {
    allowErrors(/Nowhere/)
    const runner = await bootGame()
    keepScreensShut()
    const loader = ResourceManager.Instance
    // Bound before the spy takes its place, so that other paths still load as usual.
    const load = loader.loadPrefabAssetAsync.bind(loader)
    // Loads well but fails when it is built, as the scene has no such node.
    const broken = new Prefab('broken', () => engine.scene.at('Nowhere'))
    vi.spyOn(loader, 'loadPrefabAssetAsync').mockImplementation((path, answer) => {
      if (path.endsWith('MapCell_1001')) answer(false, null)
      else if (path.endsWith('CharaObj_108')) answer(true, broken)
      else load(path, answer)
    })
    await startBattle(runner, { role: 108 })
    expect(shownIn('MapNode')).toEqual(['PlainFloor'])
    expect(shownIn('ObjCharaNode')).toEqual(['CharaObj_101'])
  })

  it('sizes the health bar, and lets the trail follow a loss slowly', async () => {
    const runner = await bootQuietField()
    const widthAt = (hp: number) => {
      EventManager.Instance.emit(EventKey.CHARA_HP_CHANGE, 0, hp, 0, 1000)
      return bar('CharaHpNode/HpBar').box.width
    }
    // With a maximum of 1000, 0 hides the bar, 1 would be 0.15 wide but is raised to 45, 1200 is
    // held at 150, and 500 gives 75.
    expect([0, 1, 1200, 500].map(widthAt)).toEqual([0, 45, 150, 75])
    // The trail was left at 150 and loses 30 a second: 120 after one second. After 2.6 it would be
    // 72, but it stops at the bar's 75.
    await runner.run(1)
    expect(bar('CharaHpNode/HpRemainBar').box.width).toBeCloseTo(120)
    await runner.run(1.6)
    expect(bar('CharaHpNode/HpRemainBar').box.width).toBe(75)
  })

  it('shows the energy while it is spent and for a second after', async () => {
    const runner = await bootQuietField()
    await runner.run(0.5)
    expect(opacityOf('EnergyBg')).toBe(0)
    EventManager.Instance.emit(EventKey.CHARA_ENERGY_CHANGE, 0, 0.5)
    await runner.run(0.5)
    expect([1, 2, 3].map((stage) => opacityOf(`EnergyBg/EnergyBar${stage}`))).toEqual([0, 255, 0])
    EventManager.Instance.emit(EventKey.CHARA_ENERGY_CHANGE, 0, 1)
    // A full gauge lingers for 1 second and then fades for 0.4, so it is still whole at 0.95 and
    // gone at 1.45.
    await runner.run(0.95)
    expect(opacityOf('EnergyBg')).toBe(255)
    await runner.run(0.5)
    expect(opacityOf('EnergyBg')).toBe(0)
  })

  it('lands souls on a character that has moved, and uses their sprites again', async () => {
    const runner = await bootQuietField()
    const chara = BattleObjectManager.Instance._charaNodes[0]
    for (let boss = 0; boss < 2; boss++) {
      for (let soul = 0; soul < 100; soul++) BattleUIManager.Instance.createSoulEffect(0, new Vec2(100, 100), true)
      await runner.run(0.8)
      // Moved while the souls are under way, so they have to follow the character rather than fly
      // to where it stood.
      chara.x += 300
      await runner.run(0.6)
      // Skips the hidden template. Still 100 after the second round means that the sprites of the
      // first were taken again.
      const souls = at('SoulEffectNode').children.slice(1)
      expect(souls.map((soul) => Math.round(Vec2.distance(soul, chara)))).toEqual(Array(100).fill(0))
      expect(shownIn('SoulEffectNode')).toEqual([])
    }
  })
})
