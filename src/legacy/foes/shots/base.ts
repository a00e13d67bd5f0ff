import type { Keeper } from '@/battle/world/collision-obj'
import { DamageType } from '@/data/vocab'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import type { Node } from '@/engine'
import { SimpleAnimation } from '@/pictures/simple-animation'

const ignore = () => {}
const NOBODY: Keeper = { deleteEnemy: ignore, deleteBullet: ignore, deleteLoot: ignore, deleteEnemyBullet: ignore }

/** The live enemy projectile, with what the older ones share. Its timed steps belong to one use, through the lease. */
export class LegacyEnemyBullet extends EnemyBulletController {
  damageType = DamageType.NORMAL
  /** The record's, times whatever `setScale` has added. */
  protected _scaleRate = 1
  protected _sprite!: Node
  private _originWidth = 0
  private films: readonly SimpleAnimation[] = []

  override onLoad(): void {
    super.onLoad()
    this._sprite = this.picture.node.at('Sprite')
    this._originWidth = this.node.box.width
    this.films = this.picture.node.getComponentsInChildren(SimpleAnimation)
  }

  protected override onInit(): void {
    this.damageType = DamageType.NORMAL
    this._scaleRate = this._skillData?.getScaleRate(1) ?? 1
    this.runFilms(true)
    this.play(this._sprite)
  }

  setDamageType(type: DamageType): void {
    this.damageType = type
  }

  /** Picture and hit circle, on top of the record's scale. */
  setScale(rate: number): void {
    this._scaleRate *= rate
    this._baseNode.setScale(this._scaleRate)
    this.inflictScaledDamage()
  }

  /** Warnings and marks are in no list, so they report to nobody. */
  override getKeeper(): Keeper {
    return this.isListed ? super.getKeeper() : NOBODY
  }

  override onGamePause(): void {
    this.runFilms(false)
  }

  override onGameResume(): void {
    this.runFilms(!this.isDead())
  }

  protected get recordLife(): number {
    return this._skillData?.getLifeTime(1) ?? 3
  }

  protected inflictScaledDamage(): void {
    const side = this._originWidth * this._scaleRate
    this.node.box.setSize(side, side)
  }

  protected at(seconds: number, step: () => void): void {
    if (seconds > 0) this.lease.battleTimer(step, seconds)
    else step()
  }

  /** Shows a picture, and its film from the start. */
  protected play(picture: Node, onEnd?: () => void): void {
    picture.active = true
    const film = picture.getComponent(SimpleAnimation)
    film?.playFromStart(film.loop, onEnd)
  }

  private runFilms(on: boolean): void {
    for (const film of this.films) film.enabled = on
  }
}

/** Stays where it was put, or on the node that it is told to follow. */
export class StandingEnemyBullet extends LegacyEnemyBullet {
  private _followNode: Node | null = null

  protected override onInit(): void {
    super.onInit()
    this._followNode = null
  }

  setFollowNode(node: Node | null): void {
    this._followNode = node
  }

  override move(_dt: number): void {
    // A node that has gone back to its pool is let go for good, since it may soon serve another.
    if (this._followNode?.activeInHierarchy)
      this.node.setWorldPosition(this._followNode.worldX, this._followNode.worldY)
    else this._followNode = null
  }
}
