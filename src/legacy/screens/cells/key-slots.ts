// Slots that stand for a button and show what is bound to it.
import { AttackButtonType, EventKey, UseButtonType } from '@/data/vocab'
import { Sprite } from '@/engine'
import { BattleConfigDataManager, GameManager } from '@/managers'
import { iconPath } from '@/ui/common/icons'
import { setText, Widget } from '@/ui/kit'
import { IconSlot } from '../icon-slot'
import { ConsumptionBag, type Cooldown } from '../services/consumables'

/**
 * Base for slots that pair a key label with a picture. `setKey` changes just the label, while the
 * subclasses' `setData` changes the picture, so the two can be set in either order and as often as
 * needed.
 */
abstract class KeySlot<Button> extends Widget {
  protected abstract button: Button
  private slot: IconSlot | null = null

  protected get icon(): IconSlot {
    return (this.slot ??= new IconSlot(this.node.at('Icon')))
  }

  /**
   * The subclass turns `button` into text, since attack and use buttons get their names from
   * different calls.
   */
  protected abstract keyName(): string

  override onDestroy(): void {
    this.slot?.release()
  }

  setKey(button: Button): void {
    this.button = button
    this.refreshKey()
  }

  refreshKey(): void {
    setText(this.node.at('KeyLabel'), this.keyName())
  }
}

/**
 * Shows the skill bound to an attack button. An id without skill data, as in an empty slot, hides
 * the icon but keeps the key label.
 */
export class UIPrepareSkillBindingItem extends KeySlot<AttackButtonType> {
  protected button = AttackButtonType.NONE
  private _skillId = 0

  setData(skillId: number): void {
    this._skillId = skillId
    this.refreshData()
  }

  refreshData(): void {
    if (BattleConfigDataManager.Instance.getSkillData(this._skillId)) this.icon.show(iconPath('skill', this._skillId))
    else this.icon.hide()
  }

  protected keyName(): string {
    return GameManager.Instance.getAttackButtonTypeStr(this.button)
  }
}

abstract class ConsumableSlot extends KeySlot<UseButtonType> {
  protected button = UseButtonType.NONE
  protected _consumptionId = 0

  /**
   * Looked up at each call, so the answer follows the current `_consumptionId` and must be read
   * after that is set.
   */
  protected get isKnown(): boolean {
    return ConsumptionBag.Instance.getConsumptionData(this._consumptionId) !== undefined
  }

  protected keyName(): string {
    return GameManager.Instance.getUseButtonTypeStr(this.button)
  }

  protected showCount(count: number): void {
    this.icon.show(iconPath('consumption', this._consumptionId))
    setText(this.node.at('NumLabel'), `X${count}`)
  }

  /**
   * Clears the count as well as the icon, or the number of the previous consumable would stay
   * behind.
   */
  protected _setEmptyData(): void {
    this.icon.hide()
    setText(this.node.at('NumLabel'), '')
  }
}

/**
 * Shows the count that its caller passes in, unlike the cooldown slot below, which reads the count
 * from the bag.
 */
export class UIPrepareConsumptionShowItem extends ConsumableSlot {
  private _num = 1

  setData(consumptionId: number, count: number): void {
    this._consumptionId = consumptionId
    this._num = count
    this.refreshData()
  }

  refreshData(): void {
    if (this.isKnown) this.showCount(this._num)
    else this._setEmptyData()
  }
}

/** For the HUD: a mask and the seconds that are left lie over a consumable while it cools down. */
export class UIBattleConsumptionCdItem extends ConsumableSlot {
  /**
   * Undefined while the slot is empty; `update` then has nothing to do.
   */
  private _consumptionCtr: Cooldown | undefined

  override update(): void {
    // A paused battle skips the redraw, so the mask and the seconds stand still on their last
    // values.
    if (this._consumptionCtr && !GameManager.Instance.isBattlePause()) this.showCooldown()
  }

  setData(consumptionId: number): void {
    this._consumptionId = consumptionId
    this.refreshData()
  }

  refreshData(): void {
    const bag = ConsumptionBag.Instance
    this._consumptionCtr = this.isKnown ? bag.getConsumptionCtrById(this._consumptionId) : undefined
    if (this._consumptionCtr) this.showCount(bag.getConsumptionNum(this._consumptionId))
    else this._setEmptyData()
    // Runs for an empty slot too, where it switches off a mask left by the consumable shown
    // before.
    this.showCooldown()
  }

  protected override subscribe(): void {
    // An upgrade fetches the cooldown object and the count afresh instead of keeping the old ones.
    this.listen(EventKey.UPGRADE_CONSUMPTION, this.refreshData)
  }

  private showCooldown(): void {
    const cooldown = this._consumptionCtr
    const mask = this.node.at('Mask')
    mask.active = cooldown?.isInCd() ?? false
    // Fill and label are touched only while the mask is on. A remaining time of 2.34 reads `2.3`.
    if (!cooldown || !mask.active) return
    mask.get(Sprite, 'CdSprite').fillRange = cooldown.getCdPercentage()
    setText(mask.at('CdLabel'), cooldown.getCd().toFixed(1))
  }
}
