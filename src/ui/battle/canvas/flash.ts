import { type Clip, ClipPlayer, type Node, node, use } from '@/engine'
import { plate } from '@/ui/kit'

export const VEIL_SECONDS = 0.75
/** More than the way across any room and its surroundings. */
const VEIL_SIDE = 12_000

/** A clip over the whole screen that hides itself after a while. */
export class Flash extends ClipPlayer {
  private readonly hide = () => (this.node.active = false)

  showFor(seconds: number): void {
    this.node.active = true
    this.play()
    this.unschedule(this.hide)
    this.scheduleOnce(this.hide, seconds)
  }
}

export const flash = (name: string, clip: Clip, ...parts: Node[]): Node =>
  node(name, { active: false, with: [use(Flash, { clips: { clip } })] }, parts)

function veil(name: string, color: string): Node {
  const key = (time: number, opacity: number) => [time, 0, 0, 0, 1, 1, opacity]
  const clip = { seconds: VEIL_SECONDS, tracks: { Veil: [key(0, 0.3), key(0.08, 0.75), key(0.45, 0.2), key(1, 0)] } }
  return flash(name, clip, plate('Veil', color, 0, { size: [VEIL_SIDE, VEIL_SIDE] }))
}

export const veils = (): Node[] => [veil('ExplodeAnim', '#fff6dc'), veil('ExplodeBlackAnim', '#1c0730')]
