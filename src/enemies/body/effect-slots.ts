import { type EffectType, SignType } from '@/data/vocab'
import type { EffectController } from '@/feedback/effects/effect-controller'

/** What a creature wears, at most one effect of a kind. A slot that waits for its effect counts as empty. */
export class EffectSlots {
  private readonly slots = new Map<EffectType, EffectController | null>()

  get(type: EffectType): EffectController | null {
    return this.slots.get(type) ?? null
  }

  /** Tells whether the slot was free. */
  reserve(type: EffectType): boolean {
    if (this.slots.has(type)) return false
    this.slots.set(type, null)
    return true
  }

  /** An effect that finds its slot taken, or given up while it was loading, would otherwise stay for ever. */
  bind(type: EffectType, effect: EffectController): void {
    if (this.slots.get(type) === null) this.slots.set(type, effect)
    else effect.effectEnd()
  }

  close(type: EffectType): void {
    const effect = this.slots.get(type)
    this.slots.delete(type)
    effect?.effectEnd()
  }

  closeAll(): void {
    for (const type of this.slots.keys()) this.close(type)
  }

  countSigns(): number {
    let count = 0
    for (let i = 0; i < SignType.length; i++) if (this.slots.get(SignType[i])) count++
    return count
  }
}
