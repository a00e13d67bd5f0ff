import { clamp, type Node, Opacity, Sprite } from '@/engine'

const FADE_PER_SECOND = 255 / 0.4
const LINGER_SECONDS = 1

/** Hidden while the energy is full. In use it changes colour from its first bar over the second to the third. */
export class EnergyGauge {
  private readonly group: Opacity
  /** Each bar with its shadow. */
  private readonly stages: Node[][]
  private fill = 1
  private lingerLeft = 0

  constructor(root: Node) {
    this.group = root.get(Opacity)
    this.stages = [1, 2, 3].map((stage) => [root.at(`EnergyBar${stage}`), root.at(`EnergyBarShadow${stage}`)])
    this.setFill(1)
  }

  setFill(fraction: number): void {
    const fill = clamp(fraction, 0, 1)
    const isHigh = fill > 0.5
    this.fill = fill
    this.showStage(0, isHigh ? 1 : 0)
    this.showStage(1, isHigh ? 2 * (1 - fill) : 1)
    this.showStage(2, isHigh ? 0 : 1 - 2 * fill)
  }

  update(dt: number): void {
    const { group } = this
    if (this.fill < 1) {
      group.opacity = Math.min(255, group.opacity + FADE_PER_SECOND * dt)
      this.lingerLeft = LINGER_SECONDS
    } else if (this.lingerLeft > 0) this.lingerLeft -= dt
    else group.opacity = Math.max(0, group.opacity - FADE_PER_SECOND * dt)
  }

  private showStage(stage: number, strength: number): void {
    for (const part of this.stages[stage]) {
      part.get(Opacity).opacity = 255 * strength
      part.get(Sprite).fillRange = this.fill
    }
  }
}
