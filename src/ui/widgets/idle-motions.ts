// Things that move by themselves for as long as they show.
import { Component, lerp, type Node, Sprite, tween, Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import { playSquash, SQUASH } from './squash'

const DRIFT_SPEED = 20
/** The share of the way that a parallax layer goes in each frame. */
const FOLLOW_SHARE = 0.01

/** Drifts a tiled ground to the left; it must be one tile wider than what it covers. */
export class CommonAnimBg extends Component {
  override update(dt: number): void {
    const tile = this.node.get(Sprite).frame?.width ?? 1
    this.node.x = (this.node.x - DRIFT_SPEED * dt) % tile
  }
}

/** Parallax: the node leans towards the first player's cursor, the less the larger `counterFactor` is. @public */
export class CommonMouseFollow extends Component {
  static override prefabFields = ['counterFactor']

  counterFactor = 80
  private readonly origin = new Vec2()

  override onLoad(): void {
    this.origin.copy(this.node)
  }

  override update(): void {
    const { node, origin, counterFactor } = this
    const cursor = GameManager.Instance.getMouseAimLocalPos(0)
    const lean = 2 / counterFactor
    node.setPosition(
      lerp(node.x, origin.x + lean * cursor.x, FOLLOW_SHARE),
      lerp(node.y, origin.y + lean * cursor.y, FOLLOW_SHARE),
    )
  }
}

export class CommonShakeAnim extends Component {
  static override prefabFields = ['isLongPace']

  isLongPace = false

  override start(): void {
    playSquash(tween(this.node), SQUASH.idle)
      .delay(this.isLongPace ? 0.88 : 0.29)
      .repeatForever()
      .start()
  }
}

export function tremble(node: Node): void {
  node.angle = 1
  tween(node).to(0.08, { angle: -1 }).to(0.08, { angle: 1 }).repeatForever().start()
  tween(node).to(0.1, { scale: 1.02 }).to(0.1, { scale: 0.98 }).repeatForever().start()
}

/** The "recommended" badge. */
export class RecommondNode extends Component {
  override start(): void {
    tremble(this.node.at('AnimNode'))
  }
}
