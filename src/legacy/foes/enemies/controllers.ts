// The live enemy and the live boss, with their skills, loot and death turned to the older factory.
import { EnemyData } from '@/data/records'
import { EffectType, EnemyType } from '@/data/vocab'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { Figure } from '@/enemies/body/figure'
import { teachWalk } from '@/enemies/body/walks'
import { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import { type Node, node, Opacity, type XY } from '@/engine'
import type { Fleeting } from '@/feedback/fleeting'
import { AudioManager } from '@/managers'
import { figureNode, figureSize } from '@/pictures'
import { makeTrap } from '../../compat/traps'
import { BattleObjectManager999 } from '../../factory/factory'
import type { EnemyBulletShieldController } from '../shots/markers'
import { EnemySkillCommonController } from '../skills/base'
import type { OlderTraits } from './traits'

/** The figure in which the one prefab of all ordinary enemies is built. */
export const FIRST_FIGURE = 101
const DOOR_SIZE = 300
const RESTING_TRAP_OPACITY = 110

/** A door has no record, but whoever asks an enemy for one needs an answer. */
const DOOR = new EnemyData({
  EnemyId: 0,
  AssetId: FIRST_FIGURE,
  EnemyType: EnemyType.NORMAL,
  Attack: 0,
  Hp: 1,
  Speed: 0,
  CollisionPriority: 99,
  SkillList: [],
})

export function bodyNode(cast: 'enemy' | 'boss', assetId: number): Node {
  const figure = teachWalk(figureNode(`${cast}-${assetId}`), assetId)
  return node('BaseObj', {}, node('EffectDownNode'), node('BaseNode', {}, figure))
}

function older(Base: typeof EnemyController) {
  return class extends Base implements OlderTraits {
    eventParam = 0
    private isTrapOff = false
    private shield: EnemyBulletShieldController | null = null
    private readonly boundEffects = new Map<string, Fleeting>()

    /** A boss plays even a skill that this factory does not know, or its combo would stall. */
    override addSkill(skillId: number): void {
      const factory = BattleObjectManager999.Instance
      const record = this._isBoss ? factory.config.getEnemySkillData(skillId) : null
      const skill =
        factory.createEnemySkillController(this, skillId) ?? (record && new EnemySkillCommonController(this, record))
      if (!skill) return
      skill.initParam(this.node, this._moveTargetNode)
      this.skills.push(skill)
    }

    /** An enemy that has stopped steering keeps it. */
    setStartDirection(direction: XY): void {
      this._tempDirection.copy(direction).normalize()
    }

    bindShield(shield: EnemyBulletShieldController): void {
      this.shield?.removeShield()
      this.shield = shield
    }

    override damaged(...hit: Parameters<EnemyController['damaged']>): void {
      if (!this.shield) super.damaged(...hit)
      else if (this.shield.takeDamage()) this.shield = null
    }

    /** A trap is nobody's target, and hurts by touch only while it is on. */
    activeTrap(isPermanent: boolean, seconds: number): void {
      makeTrap(this)
      const trap = this.node.get(Opacity)
      this.isTrapOff = false
      trap.opacity = 255
      if (isPermanent) return
      this.lease.battleTimer(() => {
        this.isTrapOff = true
        trap.opacity = RESTING_TRAP_OPACITY
      }, seconds)
    }

    override getDamage(): number {
      return this.isTrapOff ? 0 : super.getDamage()
    }

    bindEffectStrategyCircle(effect: Fleeting): void {
      this.keep('strategy circle', effect)
    }
    bindEffectEliteCircle(effect: Fleeting): void {
      this.keep('elite circle', effect)
    }
    bindEffectRageCircle(effect: Fleeting): void {
      this.keep('rage circle', effect)
    }
    bindEffectRageFire(effect: Fleeting): void {
      this.keep('rage fire', effect)
    }

    override beginLife(...life: Parameters<EnemyController['beginLife']>): void {
      this.isTrapOff = false
      this.node.get(Opacity).opacity = 255
      super.beginLife(...life)
    }

    /** Souls, the boss phase and what the players' builds do on a kill belong to the live battle. */
    override dead(killed = true): void {
      const factory = BattleObjectManager999.Instance
      this.shield?.removeShield()
      this.shield = null
      this.boundEffects.clear()
      if (killed) {
        factory.createEnemyDeadEffect(this)
        AudioManager.Instance.playSound('enemy_down')
        for (const lootId of this._lootIds) factory.createLoot(this.node.worldPosition, lootId, true)
        for (const skill of this.skills) skill.onDead()
      }
      this.endLife(killed, this.life.lastAttacker)
    }

    /** One of a kind. It ends by itself with this life. */
    private keep(kind: string, effect: Fleeting): void {
      if (this._isDead) return
      this.boundEffects.get(kind)?.effectEnd()
      this.boundEffects.set(kind, effect)
    }
  }
}

export class LegacyBossController extends older(EnemyBossController) {}

/** All ordinary enemies share one prefab, so each life puts on the figure of its record. */
export class LegacyEnemyController extends older(EnemyController) {
  private figureId = FIRST_FIGURE

  override initParam(...values: Parameters<EnemyController['initParam']>): void {
    this.dress(values[2].getAssetId())
    super.initParam(...values)
  }

  private dress(assetId: number): void {
    if (assetId === this.figureId) return
    const { body } = figureSize(`enemy-${assetId}`)
    const worn = this.node.at('BaseObj')
    worn.setParent(null)
    worn.destroy()
    this.node.addChild(bodyNode('enemy', assetId))
    this.figure = new Figure(this.node)
    this.figureId = assetId
    this.loadedSize.set(body, body)
  }
}

/** A fixed target, which does no harm and drops nothing. */
export class EnemyDoorController extends older(EnemyController) {
  override initParam(uid: number, resourceName: string): void {
    this.loadedSize.set(DOOR_SIZE, DOOR_SIZE)
    super.initParam(uid, resourceName, DOOR, [], 1)
    this.showEffect(EffectType.NAME, false)
    this.showEffect(EffectType.SHADOW, false)
    this.setMoveable(false)
    this.node.at('Door').active = true
  }

  override addSkill(): void {}

  setHpAndMaxHp(hp: number, maxHp: number): void {
    this._hp = hp
    this._maxHp = maxHp
  }

  override dead(killed = true): void {
    this.node.at('Door').active = false
    super.dead(killed)
  }
}
