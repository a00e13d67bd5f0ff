/*
 * Switches the night on and off by fading one root node and activating the masks below it, one for
 * each player. Child order is player order, which `showMasks` relies on.
 */
import type { NightView } from '@/battle/world/followers'
import { type Node, Opacity, tween, tweens } from '@/engine'
import { BattleObjectManager } from '@/managers'

const FADE_SECONDS = 0.2

/** Fades the darkness in and out. The battle world keeps each player's circle of sight at its character. */
export class NightOverlay {
  readonly views: readonly NightView[]
  private readonly opacity: Opacity

  constructor(root: Node) {
    this.opacity = root.get(Opacity)
    this.views = root.children.map((mask) => ({ mask, hole: mask.at('NightGo') }))
  }

  set(isNight: boolean): void {
    // Without this, a fade-out overtaken by a new night could still end in `hideMasks`.
    tweens.stopAll(this.opacity)
    const fade = tween(this.opacity).to(FADE_SECONDS, { opacity: isNight ? 255 : 0 })
    // Masks go on before the fade in, and off once the fade out is complete.
    if (isNight) this.showMasks()
    else fade.call(() => this.hideMasks())
    fade.start()
  }

  private showMasks(): void {
    const world = BattleObjectManager.Instance
    world._charaNodes.forEach((chara, player) => {
      this.views[player].mask.active = true
      world.updateCharaInfoUIPos(player, chara.worldPosition)
    })
  }

  private hideMasks(): void {
    for (const { mask } of this.views) mask.active = false
  }
}
