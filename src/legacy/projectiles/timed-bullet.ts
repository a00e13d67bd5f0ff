import type { SoundName } from '@/app/audio/sound-table'
import type { EventManager as EventBus } from '@/app/event-manager'
import { clamp, type Node, Skeleton, Sprite, Vec2, type XY } from '@/engine'
import { AudioManager, EventManager } from '@/managers'
import { LegacyBullet } from '../compat/bullet'
import { BattleObjectManager999, type Factory } from '../factory/factory'
import { BindedMotionStreak } from './binded-motion-streak'

const place = new Vec2()

/**
 * What all the older projectiles share. Their timed steps and fades go by their own age, so a pause holds them and
 * none outlives the use that set it.
 */
export class TimedBullet extends LegacyBullet {
  /** Played at the start of each life. */
  protected readonly sound: SoundName | null = null
  /** Seconds from the start in which it hurts; all its life if null. */
  protected readonly window: readonly [opens: number, closes: number] | null = null
  /** False for one that stays where it is put, or on the node that it follows. */
  protected readonly flies: boolean = true
  protected readonly loadedSize = new Vec2()
  /** Plays all pictures of the prefab. */
  protected film!: Skeleton
  protected _followNode: Node | null = null
  protected _track: BindedMotionStreak | null = null
  /** The latest first. */
  private readonly steps: { at: number; run: () => void }[] = []
  private fading: { sprite: Sprite; from: number; seconds: number } | null = null

  protected get world(): Factory {
    return BattleObjectManager999.Instance
  }

  override onLoad(): void {
    super.onLoad()
    this.loadedSize.set(this.node.box.width, this.node.box.height)
    this.film = this._baseNode.get(Skeleton, 'ImageNode')
    this._track = this._baseNode.child('smear')?.getComponent(BindedMotionStreak) ?? null
  }

  override onEnable(): void {
    super.onEnable()
    this.subscribe(EventManager.Instance)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.offOwner(this)
  }

  /** A parked projectile stays enabled, so its listeners have to check that it is alive. */
  protected subscribe(_events: EventBus): void {}

  protected override onInit(): void {
    this.steps.length = 0
    this._followNode = this.fading = null
    this._baseNode.setPosition(0, 0)
    this._track?.reset()
    this.film.timeScale = 1
    this.film.play(this.clipName())
    AudioManager.Instance.playSound(this.sound)
    if (this.window) {
      this.removeDamage()
      this.at(this.window[0], () => this.onWindowOpen())
      this.at(this.window[1], () => this.removeDamage())
    }
    this.begin()
  }

  /** What a class adds to the beginning of each life. */
  protected begin(): void {}

  /** The prefab's first clip, unless a class names another. */
  protected clipName(): string | undefined {
    return undefined
  }

  protected onWindowOpen(): void {
    this.inflictDamage()
  }

  /** Runs the step at that age, unless the life has ended before. */
  protected at(age: number, run: () => void): void {
    this.steps.unshift({ at: age, run })
    this.steps.sort((a, b) => b.at - a.at)
  }

  /** In place of the record's life. */
  protected live(seconds: number): void {
    this._totalLifeTime = seconds
    this.setLifeTime(seconds)
  }

  protected spriteAt(path: string): Sprite {
    return this._picture.node.get(Sprite, path)
  }

  /** From opaque to gone, beginning at an age. */
  protected fade(sprite: Sprite, from: number, seconds: number): void {
    sprite.tint.a = 255
    this.fading = { sprite, from, seconds }
  }

  /** A share of the full hit box. */
  protected setBoxShare(share: number): void {
    const scale = this._scaleRate * share
    this.node.box.setSize(this.loadedSize.x * scale, this.loadedSize.y * scale)
  }

  protected shift(direction: XY, distance: number): void {
    this.node.setPosition(this.node.x + direction.x * distance, this.node.y + direction.y * distance)
  }

  protected placeOnCircle(centre: Node, bearing: number, radius: number): void {
    place.setBearing(bearing).scale(radius)
    this.node.setWorldPosition(centre.worldX + place.x, centre.worldY + place.y)
  }

  setFollowNode(node: Node): void {
    this._followNode = node
    this.node.worldPosition = node.getWorldPosition(place)
  }

  override move(dt: number): void {
    if (this._followNode) this.setFollowNode(this._followNode)
    else if (this.flies) super.move(dt)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    const { fading, steps, _lifedTime: age } = this
    if (fading && age >= fading.from) fading.sprite.tint.a = 255 * clamp(1 - (age - fading.from) / fading.seconds, 0, 1)
    while (!this._isDead && steps.length > 0 && steps[steps.length - 1].at <= age) steps.pop()?.run()
  }

  protected override onEnd(): void {
    this.film.stop()
    this._track?.dead(true)
  }

  override onGamePause(): void {
    this.film.timeScale = 0
  }

  override onGameResume(): void {
    this.film.timeScale = 1
  }
}

export class StandingBullet extends TimedBullet {
  protected override readonly flies = false
}
