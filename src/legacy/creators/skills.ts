// The character's skill controllers, and the consumables that fire nothing.
import type { CharaController } from '@/chara/controller/chara-controller'
import { SkillController } from '@/chara/skills/skill-controller'
import type { ConsumptionData } from '@/data/records'
import { BattleConfigDataManager } from '@/managers'
import type { LegacyRecord } from '../compat/record'
import { BattleObjectManager999, type Factory } from '../factory/factory'
import { CASTS } from './casts'

/**
 * Keyed by number, so a key left as text would never be found.
 */
type ControllerTable<Data, Controller> = ReadonlyMap<number, new (chara: CharaController, data: Data) => Controller>

/** Casts its skill through the factory whenever it is asked to and its cooldown is over. */
class CastingSkill extends SkillController<CharaController> {
  constructor(chara: CharaController, record: LegacyRecord) {
    super(chara, record, record.level)
  }

  /**
   * The cooldown runs down only through these calls. It can end a little below 0: 0.01 left and a
   * step of 0.016 give -0.006, and there it stays.
   */
  override logicUpdate(dt: number): void {
    if (this._attackTime > 0) this._attackTime -= dt
  }

  override attack(): boolean {
    if (this.isInCd()) return false
    // Starts again whether or not the cast makes a projectile, since the result of createBullet is
    // not looked at.
    this._attackTime = this._attackCooldown
    BattleObjectManager999.Instance.createBullet(this._skillData.getSkillId())
    return true
  }
}

/**
 * Object keys are text, so each is turned into a number to match getSkillName.
 */
const CHARA_SKILL_NAME_CONTROLLER_MAP: ControllerTable<LegacyRecord, CastingSkill> = new Map(
  Object.keys(CASTS).map((name) => [Number(name), CastingSkill]),
)

/** No consumable has a controller. */
const CONSUMPTION_CONTROLLER_MAP: ControllerTable<ConsumptionData, object> = new Map()

/**
 * Gives null if the skill has no record, its name has no cast, or there is no character.
 */
export function createCharaSkillController(factory: Factory, skillId: number): SkillController<CharaController> | null {
  const record = factory.config.getSkillData(skillId)
  const Controller = record && CHARA_SKILL_NAME_CONTROLLER_MAP.get(record.getSkillName())
  return Controller && factory._charaController ? new Controller(factory._charaController, record) : null
}

/**
 * An entry in the map would be found by the item's consumption skill id, not by the id passed in.
 */
export function createCharaConsumptionController(factory: Factory, consumptionId: number): object | null {
  const item = BattleConfigDataManager.Instance.getConsumptionData(consumptionId)
  const Controller = item && CONSUMPTION_CONTROLLER_MAP.get(item.getConsumptionSkillId())
  return Controller && factory._charaController ? new Controller(factory._charaController, item) : null
}

/**
 * The damage rate is read as plain hit points.
 */
export function _useHealOncePointConsumption({ stats }: Factory, record: LegacyRecord): void {
  stats.heal(record.getDamageRate())
}

/**
 * Here the damage rate is a share of the maximum: 0.2 of 500 heals 100.
 */
export function _useHealOncePercentageConsumption({ stats }: Factory, record: LegacyRecord): void {
  stats.heal(stats.getMaxHp() * record.getDamageRate())
}

/** This consumable has no effect. */
export function _createMolotovBullet(_factory: Factory, _record: LegacyRecord): void {}
