/*
 * Spawns bubbles above the screen's upper edge at a steady pace, each at a random x and in a
 * random layer. A bubble is handed this component along with its layer, so that it can give itself
 * back through recycle. Spent bubbles wait in an inactive store and are used again before the
 * template is copied.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { Utils } from '@/core/utils'
import { Button, Component, type Node, node, sprite, use } from '@/engine'
import { GameManager } from '@/managers'
import { bigText, picture, TYPE } from '@/ui/kit'
import { CommonDropRandomItem, LAYERS } from './bubble'

const ABOVE_EDGE = 300
const TOKEN = [88, 88] as const
const SOAP = [124, 124] as const

/** Lets bubbles drift down the screen for as long as it shows. */
export class CommonDropRandomBg extends Component {
  createInterval = 0.5
  private countdown = this.createInterval
  private readonly recycled: Node[] = []

  override update(dt: number): void {
    if (this.countdown <= 0) {
      this.spawn()
      // Adding keeps the rhythm when a frame comes late: from -0.02 the countdown goes to 0.48,
      // not 0.5.
      this.countdown += this.createInterval
    }
    this.countdown -= dt
  }

  /**
   * Call it once for each fall. A bubble stacked twice would be handed out twice.
   */
  recycle(bubble: Node): void {
    bubble.active = false
    bubble.setParent(this.node.at('Store'))
    this.recycled.push(bubble)
  }

  private spawn(): void {
    const game = GameManager.Instance
    const bubble = this.recycled.pop() ?? KelInstantiate(this.node.at('Store/Bubble'))
    const x = Utils.randomWithRangeNoLogic(-game.getCanvasWidthHalf(), game.getCanvasWidthHalf())
    // Layers count from 1, as their names do.
    const layer = Utils.randomIntegerWithRangeNoLogic(1, LAYERS.length)
    bubble.setParent(this.node.at(`Layer${layer}`))
    bubble.setPosition(x, game.getCanvasHeightHalf() + ABOVE_EDGE)
    bubble.active = true
    bubble.get(CommonDropRandomItem).setData(layer, this)
  }
}

const template = () =>
  node(
    'Bubble',
    { size: SOAP, with: [use(Button), use(CommonDropRandomItem)] },
    node(
      'Body',
      {},
      sprite('Shadow', null, { x: 4, y: -6, size: TOKEN, sprite: { tint: '#150b2666' } }),
      sprite('Picture', null, { size: TOKEN }),
      picture('Soap', 'soap_bubble', { size: SOAP }),
    ),
    node(
      'Pop',
      { active: false, opacity: 255 },
      picture('Drops', 'bubble_pop', { size: SOAP }),
      bigText('Count', '', { fontSize: TYPE.body }),
    ),
  )

/** "Bubbles". The far layers are fainter, so that what stands before them stays readable. */
export function bubbleBackground(): Node {
  // Names and opacity follow the depth, 255 for Layer1 and 241 for Layer2. The list is reversed
  // only afterwards, so Layer1 comes last among the layers.
  const layers = LAYERS.map((_layer, depth) => node(`Layer${depth + 1}`, { opacity: 255 - depth * 14 }))
  return node(
    'Bubbles',
    { with: [use(CommonDropRandomBg)] },
    layers.reverse(),
    node('Store', { active: false }, template()),
  )
}
