import { beforeEach, describe, expect, it } from 'vitest'
import { assets, ClipPlayer, engine, Sprite } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { rigs } from './baked/figures.json'
import { crowdLook, wearLook } from './crowd-looks'
import { figureNode } from './figures'
import { manifest } from './manifest'

/**
 * Takes the keys from the baked rigs, so a newly baked figure is tested without being listed here.
 */
const keysOf = (pattern: RegExp) => Object.keys(rigs).filter((key) => pattern.test(key))

describe('figures', () => {
  let runner: Runner
  beforeEach(() => {
    runner = createEngine({ manifest })
  })

  it.each([
    [/^(chara|tilly|stranger)/, 'CharaHeadNode', ['CharaEyeNode/CharaEyeMove', 'CharaFaceNode/CharaFaceMove'], true],
    [
      /^(enemy|boss)/,
      'EnemyHeadNode',
      ['EnemyEyeNode/EnemyEyeSprite', 'EnemyEyeNode/EnemyEyeSprite2', 'EnemyFaceNode'],
      false,
    ],
    [/^minion/, 'EnemyHeadNode', ['EnemyEyeNode', 'EnemyFaceNode'], false],
  ])('%s have the face nodes that the game moves, resting at their origin', (pattern, head, paths, large) => {
    for (const key of keysOf(pattern)) {
      const figure = figureNode(key, { large })
      for (const path of paths)
        expect(figure.child(`ImageNode/${head}/${path}`), `${key} ${path}`).toMatchObject({ x: 0, y: 0 })
    }
    expect([...assets.missing]).toEqual([])
  })

  it('stands in for one that is not baked yet, and reports its pictures as missing', () => {
    // No rig has this key, so `figureNode` falls back to `UNBAKED_RIG`, whose picture 0 is the
    // head.
    expect(figureNode('enemy-999').child('ImageNode/EnemyHeadNode/EnemyEyeNode/EnemyEyeSprite')).not.toBeNull()
    expect(assets.missing).toContain('figures/enemy-999/0')
  })

  it.each([101, 102, 103, 104])('crowd %i has every look that a place asks for, and can go back', (id) => {
    const sprites = figureNode(`enemy-${id}`).getComponentsInChildren(Sprite)
    // Dresses the same sprites again on each call and returns their joined frame ids, which tell
    // one look from another.
    const worn = (look: number) => {
      wearLook(sprites, look)
      return sprites.map(({ frame }) => frame?.id).join()
    }
    const plain = worn(0)
    // Maps ending in 1, 2 and 3 use the last three mixes, and uids 0 to 3 reach all four places in
    // each: 0, 1, 0, 2, then 3, 2, 3, 1, then 4, 0, 4, 3. That makes five different looks.
    const looks = new Set([1001, 1002, 1003].flatMap((map) => [0, 1, 2, 3].map((uid) => crowdLook(map, uid))))
    expect(new Set([...looks].map(worn)).size).toBe(5)
    expect(worn(0)).toBe(plain)
  })

  it('walks without touching the transform that the game mirrors', async () => {
    const figure = figureNode('enemy-301')
    figure.setParent(engine.scene)
    const image = figure.at('ImageNode')
    // Mirrors the figure as the game does; the clip must leave this value alone.
    image.scaleX = -1
    figure.get(ClipPlayer).play('enemy_move_301')
    // About a tenth of the 0.48 second stride. One leg starts at -9 and the other at 9, so both
    // are still on opposite sides and the product is negative. A leg without a pose would give 0
    // and fail.
    await runner.run(0.05)
    const [front, back] = ['leg-f', 'leg-b'].map((leg) => image.at(leg).pose?.x ?? 0)
    expect(front * back).toBeLessThan(0)
    expect(image).toMatchObject({ x: 0, y: 0, angle: 0, scaleX: -1 })
  })
})
