import {
  ClipPlayer,
  Color,
  DEG_TO_RAD,
  easings,
  engine,
  lerp,
  lerpBearing,
  type Node,
  Sprite,
  type Vec2,
} from '@/engine'
import { FOOT_DROP, wearLook } from '@/pictures'

/** Colours that are added to the picture. */
export const TINTS = {
  hit: new Color(170, 170, 170),
  fire: new Color(155, 55, 0),
  poison: new Color(124, 159, 74),
  warning: new Color(155, 0, 0),
  frozen: new Color(32, 96, 180),
} as const

/** A flash shows for the first half of its cycle; no new one starts in the second, so a stream of hits blinks. */
const FLASH_CYCLE = 0.4
const FLASH_REST = 0.2
/** A flash dies down over the last of its time, so that a figure under steady fire keeps its colours. */
const FLASH_FADE = 0.14
/** Each step repaints every part of the figure. */
const FLASH_FADE_STEPS = 4
const EYE_REACH = 3
const FACE_REACH = 2
const GAZE_SHARE_PER_FRAME = 1 / 20
/** In this many frames the eyes move by a pixel or so. */
const FRAMES_PER_GLANCE = 4
/** Widths through which a squash goes; the height does the opposite. */
const SQUASH = [1, 0.7, 1.3, 0.9, 1]
const SQUASH_STEP = 0.05
const SQUASH_STEPS = SQUASH.length - 1
const SWELL_WIDTH = 0.3
const SWELL_HEIGHT = 0.16
const OMEN_RED = 130
const OMEN_GREEN = 36

const added = new Color()

/** Returns the bearing of a gaze some frames later, a little nearer to the direction. */
export function turnGaze(gaze: number, direction: Vec2, frames = 1): number {
  return lerpBearing(gaze, direction.bearing(), GAZE_SHARE_PER_FRAME * frames)
}

/** The picture of an enemy or a minion: clips, mirroring, gaze, tint and the swelling before an attack. */
export class Figure {
  readonly image: Node
  readonly effectDownNode: Node
  isReversed = false
  private readonly outer: Node
  private readonly base: Node
  private readonly player: ClipPlayer
  private readonly eyes: Node
  private readonly face: Node
  private readonly calmEyes: Node | null
  private readonly hurtEyes: Node | null
  private readonly sprites: readonly Sprite[]
  private shownLook = 0
  private moveClip = ''
  private idleClip = ''
  private isMoving = false
  private isHalted = false
  private gaze = 0
  private looks = 0
  private looksHurt: boolean | null = null
  private flashCycle = 0
  private flashColor: Color | null = null
  private shownRgb = -1
  private isFrozen = false
  private squashProgress = SQUASH_STEPS
  private omen = 0
  private askedOmen = 0

  constructor(root: Node) {
    this.outer = root.at('BaseObj')
    this.effectDownNode = this.outer.at('EffectDownNode')
    this.base = this.outer.at('BaseNode')
    this.player = this.base.get(ClipPlayer, 'AnimNode')
    this.image = this.base.at('AnimNode/ImageNode')
    this.eyes = this.image.at('EnemyHeadNode/EnemyEyeNode')
    this.face = this.image.at('EnemyHeadNode/EnemyFaceNode')
    this.calmEyes = this.eyes.child('EnemyEyeSprite')
    this.hurtEyes = this.eyes.child('EnemyEyeSprite2')
    this.sprites = this.image.getComponentsInChildren(Sprite)
  }

  /** For a new life. The mirroring stays as the last one left it. */
  reset(kind: 'enemy' | 'minion', assetId: number): void {
    this.moveClip = `${kind}_move_${assetId}`
    this.idleClip = `${kind}_idle_${assetId}`
    this.isMoving = this.isFrozen = false
    this.flashCycle = 0
    this.flashColor = null
    this.image.active = true
    this.squashProgress = SQUASH_STEPS
    this.showSquash(1)
    this.showOmen(0)
    this.showHurtFace(false)
    this.playMove()
  }

  wear(look: number): void {
    if (look !== this.shownLook) wearLook(this.sprites, look)
    this.shownLook = look
  }

  /** Before the node goes back to its pool. */
  stop(): void {
    this.player.stop()
  }

  playMove(): void {
    if (!this.isMoving) this.play(this.moveClip, true)
  }

  playIdle(): void {
    if (this.isMoving) this.play(this.idleClip, false)
  }

  /** Stands still in the middle of a step. */
  halt(): void {
    this.player.pause()
    this.isMoving = false
    this.isHalted = true
  }

  /** How fast the clips run, so that the legs keep up with the speed over the ground. */
  setPace(pace: number): void {
    this.player.speed = pace
  }

  pause(): void {
    this.player.pause()
  }

  resume(): void {
    if (!this.isHalted) this.player.resume()
  }

  /** Pictures are drawn facing right. Tells whether the side has changed. */
  mirror(isReversed: boolean): boolean {
    if (isReversed === this.isReversed) return false
    this.isReversed = isReversed
    this.image.scaleX = isReversed ? -1 : 1
    return true
  }

  /** Turns eyes and face a little further towards the direction, or away from it. */
  look(direction: Vec2, away: boolean): void {
    if (!engine.isWatched || ++this.looks % FRAMES_PER_GLANCE !== 0) return
    this.gaze = turnGaze(this.gaze, direction, FRAMES_PER_GLANCE)
    const sense = away ? -1 : 1
    const across = Math.sin(this.gaze * DEG_TO_RAD) * sense * this.image.scaleX
    const up = Math.cos(this.gaze * DEG_TO_RAD) * sense
    this.eyes.setPosition(EYE_REACH * across, EYE_REACH * up)
    this.face.setPosition(FACE_REACH * across, FACE_REACH * up)
  }

  showHurtFace(hurt: boolean): void {
    if (hurt === this.looksHurt || !this.calmEyes || !this.hurtEyes) return
    this.looksHurt = hurt
    this.calmEyes.active = !hurt
    this.hurtEyes.active = hurt
  }

  squash(): void {
    this.squashProgress = 0
  }

  /** For this frame, from 0 to 1 as an attack nears: the figure puffs up and reddens. The nearest attack shows. */
  swell(omen: number): void {
    this.askedOmen = Math.max(this.askedOmen, Math.min(1, omen))
  }

  flash(color: Color): void {
    if (this.flashCycle <= 0) this.flashCycle = FLASH_CYCLE
    if (this.flashCycle <= FLASH_REST || color === this.flashColor) return
    this.flashColor = color
    this.repaint()
  }

  endFlash(): void {
    if (!this.flashColor) return
    this.flashColor = null
    this.repaint()
  }

  /** Hundreds are hit each second, so this goes by logic frames and not by tweens, which allocate. */
  tick(dt: number): void {
    if (this.flashCycle <= FLASH_REST) this.endFlash()
    else if (this.flashCycle < FLASH_REST + FLASH_FADE) this.repaint()
    if (this.flashCycle > 0) this.flashCycle -= dt
    if (this.squashProgress < SQUASH_STEPS) this.advanceSquash(dt)
    if (this.askedOmen !== this.omen) this.showOmen(this.askedOmen)
    this.askedOmen = 0
  }

  setFrozen(isFrozen: boolean): void {
    this.isFrozen = isFrozen
    this.flashColor = null
    this.repaint()
  }

  private play(clip: string, isMoving: boolean): void {
    this.player.resume()
    if (!this.player.isPlaying(clip)) this.player.play(clip)
    this.isMoving = isMoving
    this.isHalted = false
  }

  private advanceSquash(dt: number): void {
    this.squashProgress = Math.min(SQUASH_STEPS, this.squashProgress + dt / SQUASH_STEP)
    const step = Math.min(SQUASH_STEPS - 1, Math.floor(this.squashProgress))
    this.showSquash(lerp(SQUASH[step], SQUASH[step + 1], easings.sineOut(this.squashProgress - step)))
  }

  /** The feet stay on the ground. */
  private showSquash(width: number): void {
    this.base.setScale(width, 2 - width)
    this.base.y = FOOT_DROP * (1 - width)
  }

  private showOmen(omen: number): void {
    this.omen = omen
    this.outer.setScale(1 + SWELL_WIDTH * omen, 1 + SWELL_HEIGHT * omen)
    this.repaint()
  }

  private repaint(): void {
    if (!engine.isWatched) return
    const color = this.flashColor ?? (this.isFrozen ? TINTS.frozen : null)
    const flashLeft = this.flashColor ? Math.min(1, (this.flashCycle - FLASH_REST) / FLASH_FADE) : 1
    const strength = Math.ceil(flashLeft * FLASH_FADE_STEPS) / FLASH_FADE_STEPS
    if (color) added.setRgb(color.r * strength, color.g * strength, color.b * strength)
    else added.setRgb(OMEN_RED * this.omen, OMEN_GREEN * this.omen, 0)
    if (added.rgb === this.shownRgb) return
    this.shownRgb = added.rgb
    for (let i = 0; i < this.sprites.length; i++) this.sprites[i].add.rgb = added.rgb
  }
}
