import { beforeEach, describe, expect, it } from 'vitest'
import { assets, ClipPlayer, engine } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { rigs } from './baked/figures.json'
import { figureNode } from './figures'
import { manifest } from './manifest'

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

  it('walks without touching the transform that the game mirrors', async () => {
    const figure = figureNode('enemy-301')
    figure.setParent(engine.scene)
    const image = figure.at('ImageNode')
    image.scaleX = -1
    figure.get(ClipPlayer).play('enemy_move_301')
    await runner.run(0.05)
    const [front, back] = ['leg-f', 'leg-b'].map((leg) => image.at(leg).pose?.x ?? 0)
    expect(front * back).toBeLessThan(0)
    expect(image).toMatchObject({ x: 0, y: 0, angle: 0, scaleX: -1 })
  })
})
