import {
  ClipPlayer,
  DEG_TO_RAD,
  lerpBearing,
  MotionStreak,
  type Node,
  Sprite,
  type Tween,
  tween,
  tweens,
  type Vec2,
} from '@/engine'
import { Tomb } from './tomb'
import { wobble } from './wobble'

const EYE_REACH = 3
const FACE_REACH = 2
/** The share of the way to the aim that the eyes go in one frame. */
const GAZE_EASE = 1 / 20
const DASH_SECONDS = 0.2
const DASH_STRETCH = 0.18
const FLINCH_SECONDS = 0.3
const FLINCH_SQUASH = 0.22
/** Far from white, the flash of hurt enemies, so that players can tell in a crowd when they are hurt themselves. */
const FLINCH_WHITE = 90

/** The character's body as it is seen: gait, facing, gaze, flinch and fall. */
export class Figure {
  readonly image: Node
  /** 1 to the right, -1 to the left. */
  facing = 1

  private readonly base: Node
  private readonly anim: Node
  private readonly clips: ClipPlayer
  private readonly eyes: Node
  private readonly features: Node
  private readonly sprites: Sprite[]
  private readonly weapons: Node[]
  private readonly tomb: Tomb
  private readonly dashTrail: MotionStreak
  private readonly bouncing: Tween<Node>
  private readonly flinching: Tween<Node>
  private readonly stretching: Tween<Node>
  private roleId = 0
  private gaze = 0

  constructor(root: Node) {
    this.base = root.at('BaseNode')
    this.anim = this.base.at('AnimNode')
    this.clips = this.anim.get(ClipPlayer)
    this.image = this.anim.at('ImageNode')
    this.eyes = this.image.at('CharaHeadNode/CharaEyeNode/CharaEyeMove')
    this.features = this.image.at('CharaHeadNode/CharaFaceNode/CharaFaceMove')
    this.sprites = this.image.getComponentsInChildren(Sprite)
    this.weapons = [this.base.at('WeaponNode'), this.base.at('WeaponNode2')]
    this.tomb = new Tomb(this.anim.at('TombNode'))
    this.dashTrail = root.get(MotionStreak, 'DashTrail')
    this.dashTrail.dead(true)
    this.bouncing = wobble(this.anim)
    this.flinching = tween(this.base).to(FLINCH_SECONDS, {}, { onUpdate: (_base, ratio) => this.showPain(1 - ratio) })
    this.stretching = tween(this.base)
      .to(DASH_SECONDS, { scale: 1 }, 'quadIn')
      .call(() => this.dashTrail.dead(true))
  }

  dress(roleId: number, isDead: boolean): void {
    this.roleId = roleId
    this.setGait(false)
    this.showBody(!isDead)
    if (isDead) this.tomb.rest()
  }

  setGait(isWalking: boolean): void {
    this.clips.play(`chara_${isWalking ? 'move' : 'idle'}_${this.roleId}`)
  }

  /** Straight up or down keeps the facing. */
  face(directionX: number): void {
    if (directionX * this.facing >= 0) return
    this.facing = -this.facing
    this.image.x = -this.image.x
    this.image.scaleX = -this.image.scaleX
  }

  /** Once a frame. Without a direction the face rests in the middle. */
  look(direction: Vec2 | null): void {
    if (direction) this.gaze = lerpBearing(this.gaze, direction.bearing(), GAZE_EASE)
    const x = direction ? Math.sin(this.gaze * DEG_TO_RAD) * this.facing : 0
    const y = direction ? Math.cos(this.gaze * DEG_TO_RAD) : 0
    this.eyes.setPosition(x * EYE_REACH, y * EYE_REACH)
    this.features.setPosition(x * FACE_REACH, y * FACE_REACH)
  }

  bounce(): void {
    this.bouncing.start()
  }

  /** Long along the dash and thin across it, then back in shape; a trail shows the way it went. */
  stretch(direction: Vec2): void {
    const along = Math.abs(direction.x) >= Math.abs(direction.y) ? DASH_STRETCH : -DASH_STRETCH
    this.base.setScale(1 + along, 1 - along)
    this.dashTrail.dead(false)
    this.stretching.start()
  }

  flinch(): void {
    this.showPain(1)
    this.flinching.start()
  }

  fall(onSettled: () => void): void {
    this.showBody(false)
    this.clips.stop()
    this.tomb.drop(onSettled)
  }

  /** Also cuts a fall short that is still being shown. */
  stand(): void {
    this.tomb.remove()
    this.showBody(true)
    this.setGait(false)
  }

  setPaused(isPaused: boolean): void {
    const hold = isPaused ? tweens.pauseAll : tweens.resumeAll
    hold(this.base)
    hold(this.anim)
    this.tomb.setPaused(isPaused)
    if (isPaused) this.clips.pause()
    else this.clips.resume()
  }

  private showBody(isShown: boolean): void {
    this.image.active = isShown
    for (const weapon of this.weapons) weapon.active = isShown
  }

  /** From 1 at the hit down to 0: a pale flash that fades through red, and a squash that rings out. */
  private showPain(pain: number): void {
    const white = FLINCH_WHITE * Math.max(0, pain * 2.5 - 1.5)
    for (const { add } of this.sprites) {
      add.r = Math.round(255 * Math.min(1, pain * 1.4))
      add.g = add.b = Math.round(white)
    }
    const squash = FLINCH_SQUASH * pain * Math.cos((1 - pain) * 2.5 * Math.PI)
    this.base.setScale(1 + squash, 1 - squash)
  }
}
