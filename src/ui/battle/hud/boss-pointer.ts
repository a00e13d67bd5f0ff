import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Component, type Node, node, use, Vec2 } from '@/engine'
import { BattleObjectManager, BattleProcessManager, GameManager } from '@/managers'
import { fadeTo, INK, icon, plate, TONE } from '@/ui/kit'
import { givingWay } from './fade-near-hero'

/** How far towards the edge of the screen it stands. */
const REACH = { x: 0.9, y: 0.85 }

/** The badge hangs this far inside of that place, where it keeps off the timer, the bars and the skills. */
const BADGE_INSET = 110
/** At the upper edge it hangs lower still, under the bosses' own bars and the bonus. */
const TOP_DROP = { one: 185, pair: 255 }

const way = new Vec2()

/** Points from the edge of the screen at a boss who is out of sight. */
export class UIBattleBossPosNode extends Component {
  private boss: EnemyController | null = null
  private isShown = false
  private arrow!: Node
  private skull!: Node

  override onLoad(): void {
    this.arrow = this.node.at('Arrow')
    this.skull = this.arrow.at('Badge/Skull')
  }

  initWithBoss(boss: EnemyController): void {
    this.boss = boss
  }

  override update(): void {
    if (!this.boss || GameManager.Instance.isBattlePause()) return
    if (this.boss.isDead()) {
      this.boss = null
      return this.show(false)
    }
    const { position, zoom } = BattleObjectManager.Instance.camera
    this.boss.node.getWorldPosition(way).subtract(position).scale(zoom)
    const across = Math.abs(way.x) / (CANVAS_WIDTH / 2)
    const upright = Math.abs(way.y) / (CANVAS_HEIGHT / 2)
    this.show(across > 1 || upright > 1)
    if (upright > across) this.place(REACH.y / upright, way.y > 0 ? 0 : 180)
    else if (across > 0) this.place(REACH.x / across, way.x > 0 ? 270 : 90)
  }

  private place(shareOfWay: number, arrowAngle: number): void {
    this.node.setPosition(way.x * shareOfWay, way.y * shareOfWay)
    const drop = BattleProcessManager.Instance.isBossRush() ? TOP_DROP.pair : TOP_DROP.one
    this.arrow.y = arrowAngle === 0 ? -drop : 0
    this.arrow.angle = arrowAngle
    this.skull.angle = -arrowAngle
  }

  private show(shown: boolean): void {
    if (shown === this.isShown) return
    this.isShown = shown
    fadeTo(this.node, shown ? 255 : 0)
  }
}

export function bossPointer(name: string): Node {
  return node(
    name,
    { opacity: 0, with: [use(UIBattleBossPosNode)] },
    node(
      'Arrow',
      {},
      icon('Tip', 'arrow', 48, { y: 56 - BADGE_INSET, angle: 90, color: TONE.boss.face }),
      givingWay(
        plate(
          'Badge',
          INK,
          42,
          { y: -BADGE_INSET, size: [84, 84] },
          plate('Face', TONE.boss.face, 36, { size: [72, 72] }),
          icon('Skull', 'boss_skull', 58),
        ),
      ),
    ),
  )
}
