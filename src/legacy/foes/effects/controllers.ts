// The effects that sit on an enemy or on the character.
import { setText } from '@/app/text/lettering'
import { EffectType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { lerp, type Node, Opacity } from '@/engine'
import { EffectController } from '@/feedback/effects/effect-controller'
import { Fleeting } from '@/feedback/fleeting'

const STATUS_SECONDS = 3
const FLASH_SECONDS = 0.6
const BLEED_RISE = 30
const LABEL = { seconds: 1, from: 90, to: 160 }
const PATTERN_SECONDS = 2

/** Follows its enemy, and ends with it at the latest. */
export class EnemyMark extends EffectController {
  protected override readonly mirrors = false
  protected readonly seconds: number = Infinity
  /** The enemy's slot in which it may be bound. */
  readonly slot: EffectType = EffectType.NONE
  /** How far it stands above what it follows. */
  protected rise = 0
  private _followNode: Node | null = null
  protected isEnemyAlive = () => false

  /** `seconds` takes the place of its own life. */
  override initParam(enemy: EnemyController, resourceName: string, seconds = 0): void {
    this._ctr = enemy
    this.isEnemyAlive = enemy.watchLife()
    this.begin(resourceName, seconds || this.seconds)
    this._anim?.playFromStart(this._anim.loop)
    this.setFollowNode(enemy.node)
  }

  setFollowNode(node: Node): void {
    this._followNode = node
    this.node.setWorldPosition(node.worldX, node.worldY + this.rise)
  }

  override onUpdate(_dt: number): void {
    if (this._followNode && this.isEnemyAlive()) this.setFollowNode(this._followNode)
    else this.effectEnd()
  }

  /** A slot must not keep an effect that has gone back to its pool. */
  protected override dead(): void {
    if (this._ctr?.getEffectCtr(this.slot) === this) this._ctr.effects.close(this.slot)
    super.dead()
  }
}

export class EffectBossStrategyCircleController extends EnemyMark {}
export class EffectEliteCircleController extends EnemyMark {}
export class EffectBossRageCircleController extends EnemyMark {}
export class EffectBossRageFireController extends EnemyMark {}
export class EffectEliteDropFrameController extends EnemyMark {}

class Status extends EnemyMark {
  protected override readonly seconds = STATUS_SECONDS
}

export class StunEffectController extends Status {}
export class EffectBreakArmorController extends Status {}

export class EffectSpeedUpController extends Status {
  override readonly slot = EffectType.SPEED_UP
}

export class EffectBurnController extends Status {
  override readonly slot = EffectType.BURN
}

export class EffectSlowController extends Status {
  override readonly slot = EffectType.SLOW
}

export class EffectBleedController extends Status {
  override initParam(enemy: EnemyController, resourceName: string, seconds = 0): void {
    this.rise = BLEED_RISE * enemy.getScaleRate()
    super.initParam(enemy, resourceName, seconds)
  }
}

/** Shows for a moment, also on the dead. */
class Flash extends EnemyMark {
  protected override readonly seconds = FLASH_SECONDS

  override onUpdate(dt: number): void {
    if (this.isEnemyAlive()) super.onUpdate(dt)
    this.node.get(Opacity).opacity = 255 * Math.min(1, (3 * (FLASH_SECONDS - this.age)) / FLASH_SECONDS)
  }
}

export class DeadEfffectController extends Flash {}
export class EfffectHealController extends Flash {}
export class EfffectBossRageShineController extends Flash {}

export class EfffectBossRageWaveController extends Flash {
  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.node.setScale(this.age / FLASH_SECONDS)
  }
}

/** The sign of an equipment suit, under the character. */
export class EffectEquipPatternController extends Fleeting {
  private chara: Node | null = null

  initParam(chara: Node, resourceName: string): void {
    this.chara = chara
    this.begin(resourceName, PATTERN_SECONDS)
    this.onUpdate()
  }

  override onUpdate(): void {
    if (this.chara) this.node.position = this.chara
  }
}

/** A text that rises over the character. */
export class EffectLabelController extends Fleeting {
  private chara: Node | null = null

  initParam(chara: Node, resourceName: string, value: string | number): void {
    this.chara = chara
    setText(this.node.at('Label'), String(value))
    this.begin(resourceName, LABEL.seconds)
    this.onUpdate()
  }

  override onUpdate(): void {
    const rise = lerp(LABEL.from, LABEL.to, this.age / LABEL.seconds)
    if (this.chara) this.node.setPosition(this.chara.x, this.chara.y + rise)
  }
}
