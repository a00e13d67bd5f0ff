// The shadow and the glow of a pickup lie on layers of their own and come from pools of their own.

import { BattleComponent } from '@/battle/world/battle-component'
import { engine, type Node, Opacity, tween, tweens } from '@/engine'
import { GameManager, GameObjectPoolManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import type { LootLook } from './loot-looks'

const SHADOW_FADE_SECONDS = 0.2
const LIGHT_POP_SECONDS = 0.08

export class LootShadowController extends BattleComponent {
  private pickup: Node | null = null
  private resourceName = ''
  private rise = 0
  private hasSettled = false
  private opacity!: Opacity

  override onLoad(): void {
    this.opacity = this.node.ensure(Opacity)
  }

  initParam(pickup: Node, resourceName: string, { width, height, y }: LootLook['shadow']): void {
    this.pickup = pickup
    this.resourceName = resourceName
    this.rise = y
    this.hasSettled = false
    this.node.box.setSize(width, height)
    this.follow(pickup)
    this.opacity.opacity = 0
    this.setResting(!engine.isWatched)
  }

  /** The pickup now lies where it will be taken. */
  settle(): void {
    this.hasSettled = true
  }

  /** It follows and fades in while it has a pickup, then fades out where it is. */
  override logicUpdate(dt: number): void {
    if (!this.resourceName || GameManager.Instance.isBattlePause()) return
    const { opacity, pickup } = this
    const change = (255 * dt) / SHADOW_FADE_SECONDS
    if (pickup) {
      this.follow(pickup)
      opacity.opacity = Math.min(255, opacity.opacity + change)
      if (this.hasSettled && opacity.opacity === 255) this.setResting(true)
      return
    }
    opacity.opacity -= change
    if (opacity.opacity > 0) return
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
    this.resourceName = ''
  }

  startDead(): void {
    this.pickup = null
    this.setResting(false)
  }

  private follow({ x, y }: Node): void {
    this.node.setPosition(x, y + this.rise)
  }
}

/** Stays where it is put: what glows lies still until it is picked. */
export class LootLightController extends BattleComponent {
  private resourceName = ''
  private isAlive = false

  initParam(pickup: Node, resourceName: string): void {
    this.resourceName = resourceName
    this.isAlive = true
    this.node.position = pickup
    this.node.setScale(0)
    this.setAnimating(true)
    tweens.stopAll(this.node)
    tween(this.node)
      .to(LIGHT_POP_SECONDS, { scale: 1.05 }, 'sineOut')
      .to(LIGHT_POP_SECONDS, { scale: 1 }, 'sineOut')
      .start()
  }

  startDead(): void {
    if (!this.isAlive) return
    this.isAlive = false
    tweens.stopAll(this.node)
    tween(this.node).to(LIGHT_POP_SECONDS, { scale: 0 }, 'sineOut').start()
    this.lease.logicTimer(
      () => GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node),
      LIGHT_POP_SECONDS,
    )
  }

  override onGamePause(): void {
    this.setAnimating(false)
    if (this.isAlive) tweens.pauseAll(this.node)
  }

  override onGameResume(): void {
    this.setAnimating(true)
    tweens.resumeAll(this.node)
  }

  private setAnimating(on: boolean): void {
    this.node.get(SimpleAnimation, 'Sprite').enabled = on
  }
}
