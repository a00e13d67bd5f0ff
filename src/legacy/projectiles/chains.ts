// Lightning between two nodes. The hit box lies on the far one; the bolt back to the near one is a picture.
import type { SkillData } from '@/data/records'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2 } from '@/engine'
import { AudioManager } from '@/managers'
import type { LegacyRecord } from '../compat/record'
import { LegacyProperty } from '../compat/vocab'
import { Quarry } from './quarry'
import { StandingBullet } from './timed-bullet'

/** At a scale of 1. */
export const CHAIN_REACH = 300
const NEXT_LINK_DELAY = 0.1
const SEARCH_INTERVAL = 0.3
/** A beam ends this long before the next cast. */
const GAP = 0.05

abstract class Bolt extends StandingBullet {
  /** The picture is drawn this much longer than the gap that it spans. */
  protected abstract readonly overlap: number
  protected bolt!: Node

  protected override begin(): void {
    this.bolt = this._picture.node.at('BulletImg')
    this._scaleRate = 1
    this.inflictDamage()
  }

  protected span(from: Node, to: Node): void {
    this.bolt.box.height = Vec2.distance(from, to) + this.overlap
    this.node.angle = -this._moveDirection.copy(to).subtract(from).normalize().bearing()
    this.node.position = to
  }
}

/** One flash, which asks for the next from the enemy that it has struck. */
export class BulletLightingChainController extends Bolt {
  protected override readonly sound = 'lighting_chain_attack'
  protected readonly overlap = 20

  protected override begin(): void {
    super.begin()
    this.live(this.film.currentDuration)
    this.setMaxDamageCount(0)
  }

  setTarget(from: Node, to: Node, linksLeft: number): void {
    const { record } = this
    this.span(from, to)
    if (record && linksLeft > 0) this.at(NEXT_LINK_DELAY, () => this.linkOn(record, to, linksLeft - 1))
  }

  protected linkOn(record: LegacyRecord, from: Node, linksLeft: number): void {
    this.world.createLightingChain(record, from, linksLeft)
  }
}

export class BulletAdvancedLightingChainController extends BulletLightingChainController {
  /** Whether the chain may jump back to the character when no enemy is near. */
  findsSelf = false

  protected override linkOn(record: LegacyRecord, from: Node, linksLeft: number): void {
    this.world.createAdvancedLightingChain(record, from, linksLeft, this.findsSelf)
  }
}

/** A beam that holds the nearest free enemy for one cooldown of its skill. */
export class BulletLightingChainExController extends Bolt {
  protected readonly overlap = 40
  private source: Node | null = null
  private target: Quarry | null = null
  /** How many more beams may hold one boss or elite. */
  private extraChains = 0
  private searchIn = 0

  override initParam(uid: number, resourceName: string, record: SkillData | null, extraChains = 0): void {
    super.initParam(uid, resourceName, record)
    const cooldownCut = this.world.stats.getBuffProperty(LegacyProperty.COOLDOWN_UP)
    this.live((this.record?.getAttackCooldown() ?? 0) * (1 - cooldownCut) - GAP)
    this.extraChains = extraChains
    this.source = this.target = null
    this.searchIn = SEARCH_INTERVAL
    this.show(true)
  }

  setTarget(source: Node): void {
    this.source = source
    this.checkTarget()
    this.move()
  }

  checkTarget(): void {
    if (this.target?.enemy) return
    const enemy = this.target ? null : this.search()
    this.target = enemy && new Quarry(enemy)
    if (!enemy) return this.show(false)
    enemy.setLightingChained(true)
    if (this.extraChains > 0) enemy.addLightningChainedNum()
    AudioManager.Instance.playSound('lighting_chain_attack')
  }

  override move(): void {
    const { source, target } = this
    if (!source || !target) return
    const { enemy } = target
    if (enemy && Vec2.distanceSquared(enemy.node, source) <= this.reach() ** 2) {
      if (!this.bolt.active) enemy.setLightingChained(true)
      this.show(true)
      return this.span(source, enemy.node)
    }
    this.letGo()
    this.checkTarget()
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.searchIn -= dt
    if (this.searchIn > 0) return
    this.searchIn = SEARCH_INTERVAL
    this.checkTarget()
  }

  protected override onEnd(): void {
    super.onEnd()
    this.letGo()
  }

  private reach(): number {
    return CHAIN_REACH * (this.record ? this.world.stats.scaleFactorOf(this.record) : 1)
  }

  private search(): EnemyController | null {
    const { world, source, extraChains } = this
    if (!source) return null
    const reach = this.reach()
    const elite =
      extraChains > 0 && world.getNearestNoLightingChainedEliteEnemyControllerInRadius(reach, extraChains, source)
    if (elite && elite.getLightningChainedNum() <= extraChains) return elite
    return world.getNearestNoLightingChainedEnemyControllerInRadius(reach, source)
  }

  /** Frees a boss altogether, even if another beam still holds it. */
  private letGo(): void {
    const enemy = this.target?.enemy
    this.target = null
    this.show(false)
    if (!enemy) return
    enemy.setLightingChained(false)
    if (this.extraChains > 0) enemy.resetLightningChainedNum()
  }

  private show(isShown: boolean): void {
    this.bolt.active = isShown
    this.setBoxShare(isShown ? 1 : 0)
  }
}
