// Markers that show where something is about to happen: an outline at once, and a filling that reaches it on time.
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Lane } from '@/enemies/attacks/marks'
import { clamp, type Node, Opacity, Vec2 } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { Fleeting } from '../fleeting'

const FILLING = 'BaseNode/ImageNode/Warning'
const OUTLINE = 'BaseNode/ImageNode/PreWarning'
const OUTLINE_OPACITY = 130
/** Shares of a marker's life. */
const FADE_IN = 1 / 10
const BOSS_GROWTH = 1 / 5

const aim = new Vec2()

class Marker extends Fleeting {
  protected filling!: Node
  protected fillingFader!: Opacity

  override onLoad(): void {
    this.filling = this.node.at(FILLING)
    this.fillingFader = this.filling.get(Opacity)
  }

  startDead(): void {
    this.effectEnd()
  }

  /** From 0 to 1 over its life. */
  protected get progress(): number {
    return this.age < this._totalLifeTime ? this.age / this._totalLifeTime : 1
  }
}

/** Announces a boss, which its callback creates as the marker begins to shrink. */
export class BattleWarningBossController extends Marker {
  private size = 0

  initParam(resourceName: string, seconds: number, size: number, callback: (() => void) | null = null): void {
    this.begin(resourceName, seconds)
    this.size = size
    this.onUpdate()
    if (callback) GameManager.Instance.registerBattleTimer(callback, seconds * (1 - BOSS_GROWTH))
    AudioManager.Instance.playSound('boss_warning')
  }

  override onUpdate(): void {
    const share = clamp(Math.min(this.progress, 1 - this.progress) / BOSS_GROWTH, 0, 1)
    this.filling.box.setSize(this.size * share, this.size * share)
    this.fillingFader.opacity = 255 * share
  }
}

class OutlinedMarker extends Marker {
  protected outline!: Node
  private outlineFader!: Opacity
  private _fromEnemyCtr: EnemyController | null = null

  override onLoad(): void {
    super.onLoad()
    this.outline = this.node.at(OUTLINE)
    this.outlineFader = this.outline.get(Opacity)
  }

  override onUpdate(): void {
    const share = Math.min(1, this.progress / FADE_IN)
    this.fillingFader.opacity = 255 * share
    this.outlineFader.opacity = OUTLINE_OPACITY * share
    this.move()
  }

  move(): void {
    if (this.enemy) this.node.position = this.enemy.node
  }

  protected beginOn(resourceName: string, seconds: number, enemy: EnemyController | null): void {
    this.begin(resourceName, seconds)
    this._fromEnemyCtr = enemy
    this.onUpdate()
  }

  /** The enemy that it follows. A dead one is let go for good, since its node soon serves another. */
  protected get enemy(): EnemyController | null {
    if (this._fromEnemyCtr?.isDead()) this._fromEnemyCtr = null
    return this._fromEnemyCtr
  }
}

/** Where a blow will land. The callback gets the world position at which the marker ended. */
export class BattleWarningCircleController extends OutlinedMarker {
  private _callback: ((worldPos: Vec2) => void) | null = null

  initParam(
    resourceName: string,
    seconds: number,
    size: number,
    callback: ((worldPos: Vec2) => void) | null = null,
    enemy: EnemyController | null = null,
  ): void {
    this._callback = callback
    this.outline.box.setSize(size, size)
    this.beginOn(resourceName, seconds, enemy)
  }

  override onUpdate(): void {
    super.onUpdate()
    const size = this.outline.box.width * this.progress
    this.filling.box.setSize(size, size)
  }

  /** Ends without the blow. */
  callOff(): void {
    this._callback = null
    this.startDead()
  }

  protected override dead(): void {
    super.dead()
    this._callback?.(this.node.worldPosition)
    this._callback = null
  }
}

/** The lane of a charge: it starts at the enemy and points at its target, following both. */
export class BattleWarningLineController extends OutlinedMarker {
  private base!: Node
  private usualLane!: Lane
  private lane!: Lane
  private announcedSeconds = 0

  override onLoad(): void {
    super.onLoad()
    this.base = this.node.at('BaseNode')
    const { width, height } = this.outline.box
    this.lane = this.usualLane = { width, length: height }
  }

  initParam(resourceName: string, seconds: number, enemy: EnemyController, lane = this.usualLane): void {
    this.lane = lane
    this.announcedSeconds = seconds
    this.outline.box.width = this.filling.box.width = lane.width
    this.beginOn(resourceName, seconds + (lane.steeredSeconds ?? 0), enemy)
  }

  protected override get progress(): number {
    return this.age < this.announcedSeconds ? this.age / this.announcedSeconds : 1
  }

  override onUpdate(): void {
    super.onUpdate()
    const { width, length, steeredSeconds } = this.lane
    const spent = steeredSeconds ? clamp((this.age - this.announcedSeconds) / steeredSeconds, 0, 1) : 0
    // At the end it still reaches as far as the enemy's body.
    this.outline.box.height = length - (length - width / 2) * spent
    this.filling.box.height = this.outline.box.height * this.progress
    const target = this.enemy?.getMoveTargetNode()
    if (target) this.base.angle = -aim.copy(target).subtract(this.node).bearing()
    else this.startDead()
  }
}
