// The chest, and the pickups that only the character's body collects.
import type { CollisionObj } from '@/battle/world/collision-obj'
import { ObjGroup, SkillName } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, GameManager, GameObjectPoolManager } from '@/managers'
import type { BulletController } from '@/weapons/core/bullet-controller'
import { poolKeyOf } from '../../compat/pool-keys'
import { LegacyInstanceType, LegacyProperty, PassiveSkillName } from '../../compat/vocab'
import { legacyText } from '../../records/legacy-text'
import { LegacyLoot } from './pickup'

const USUAL_GOD_SECONDS = 5
const INGOT_LIGHT = 'module/loot/prefab/LootObj_IngotEffect'
const SMALL = 1
const TREASURY_SHINE = 3
const WORLD_BOSS_STRATEGY_MAX_NUM = 5
const BOSS_MELEE_STRATEGY_MAX_NUM = 8
/**
 * An instance type that is not listed here has no cap.
 */
const STRATEGY_CAPS: Partial<Record<number, number>> = {
  [LegacyInstanceType.WOLRD_BOSS]: WORLD_BOSS_STRATEGY_MAX_NUM,
  [LegacyInstanceType.BOSS_MELEE]: BOSS_MELEE_STRATEGY_MAX_NUM,
}

/** A player's shot breaks it. Each of its loot ids is rolled once. */
export class LootBreakChestController extends LegacyLoot {
  override readonly isChest = true
  private lootIds: readonly number[] = []

  initChestLootData(lootIds: readonly number[]): void {
    this.lootIds = lootIds
  }

  /**
   * Empty, so that even a forced magnet leaves the chest standing.
   */
  override magnetToChara(): void {}

  override onCollision(other: CollisionObj): void {
    const spot = this.recordPos
    if (!spot || other.getObjGroup() !== ObjGroup.BULLET || (other as BulletController)._noDamage) return
    // Cleared before anything else, so that a second shot finds no spot and returns above. The
    // spot stays in the factory's list, and `breakChest` passes it on to the drops or frees it.
    this.recordPos = null
    this.readyToDead()
    for (const id of this.lootIds)
      this.factory.breakChest(spot, BattleConfigDataManager.Instance.getLootData(id)?.getRealLoot(), spot)
  }
}

/**
 * A pickup that needs a touch of the body: the pick circle does not collect it, and only a forced
 * magnet pulls it. Subclasses say what they grant; this takes the place of the payout table.
 */
abstract class BodyPickup extends LegacyLoot {
  protected override readonly _canMagnet = false
  protected override readonly _isEffectedByScaleBuff = false

  protected abstract grant(): void

  override executeLoot(): void {
    this.grant()
    this.propertyUpByPick()
  }

  /** The character's reaction. */
  private propertyUpByPick(): void {
    this.factory.playCharaDuangAnim()
  }
}

export class LootGodController extends BodyPickup {
  protected grant(): void {
    const { factory } = this
    // The length comes from the first level of the passive skill, or is 5 seconds if that has no
    // data. Both states below share it.
    const seconds = factory.config.getPassiveSkillData(PassiveSkillName.GOD, 1)?.getDuration() ?? USUAL_GOD_SECONDS
    CharaDataManager.Instance.setInvulnerable(true, seconds)
    CharaDataManager.Instance.setPowerful(seconds)
    factory.createBullet(SkillName.SELF_COLLISION)
  }
}

export class LootInGotController extends BodyPickup {
  private light: Node | null = null

  /**
   * The size depends on the asset id, so the loot data must be set before this call. It is set
   * anew for each life because the node is reused.
   */
  override initParam(...values: Parameters<LegacyLoot['initParam']>): void {
    super.initParam(...values)
    this.setImageSize(this.getLootAssetId() === SMALL ? 52 : 60)
  }

  protected grant(): void {
    this.factory.run.gainInGot(this._lootValue)
  }

  protected override createLight(): void {
    // The light is handed over in a callback, and by then this pickup may be picked or in another
    // life. A changed serial shows that, and the light goes straight back to its pool.
    const { serial } = this.lease
    this.factory.createLight(INGOT_LIGHT, (light) => {
      if (serial !== this.lease.serial) return returnLight(light)
      light.worldPosition = this.node.worldPosition
      this.light = light
    })
  }

  protected override startPick(): void {
    super.startPick()
    // Ends the lease so that a light still on its way is turned back by the check in
    // `createLight`.
    this.lease.end()
    if (this.light) returnLight(this.light)
    // Forgotten once returned, so that the next life does not return the same light again.
    this.light = null
  }
}

function returnLight(light: Node): void {
  GameObjectPoolManager.Instance.recycleObj(poolKeyOf(INGOT_LIGHT), light)
}

export class LootMoneyController extends BodyPickup {
  override initParam(...values: Parameters<LegacyLoot['initParam']>): void {
    super.initParam(...values)
    const shine = this.node.child('Sprite')
    // The shine is switched only in this instance type; elsewhere it keeps its state.
    if (shine && this.factory.run.getCurInstanceType() === LegacyInstanceType.TREASURY)
      shine.active = this.getLootAssetId() === TREASURY_SHINE
    this.setImageSize(this.getLootAssetId() === SMALL ? 35 : 60)
  }

  override createLootBody(): void {
    // Asks the checker only while there is no body, so a repeated call keeps the first one.
    this._body ??= this.factory.LootChecker.getOneLootBody(this)
  }

  protected grant(): void {
    const { stats, run } = this.factory
    // A value of 10 with a bonus of 0.2 and a multiplier of 2 gives 10 * 1.2 * 2 = 24.
    const amount = this._lootValue * (1 + stats.getBuffProperty(LegacyProperty.MONEY_PICK_UP)) * run.getPlayMulti()
    stats.gainMoney(amount)
  }

  /**
   * Counts as money by its class, whatever its loot type says.
   */
  protected override leaveCount(): void {
    this.factory.reduceMoneyLoot()
  }
}

export class LootStrategyController extends BodyPickup {
  protected grant(): void {
    this._openStrategy()
  }

  private _openStrategy(): void {
    const { run } = this.factory
    // With a cap of 5, a character with 4 strategies still gets the choice, and one with 5 sees
    // the tip. The pickup is used up either way.
    if (run.getOwnStrategyBuffList().length < (STRATEGY_CAPS[run.getCurInstanceType()] ?? Infinity))
      run.openStrategySelect()
    else GameManager.Instance.showTipLabel(legacyText('reach_strategy_max'))
  }
}
