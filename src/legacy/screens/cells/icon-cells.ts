// List cells and rows that show one picture.
import { Logger } from '@/core/logger'
import { GoodsType, UseButtonType } from '@/data/vocab'
import { ListViewItem, Opacity } from '@/engine'
import { CharaDataManager } from '@/managers'
import { iconPath } from '@/ui/common/icons'
import { setText } from '@/ui/kit'
import { BuffType } from '../../compat/vocab'
import { getBuffDataById } from '../../records/buffs/buff-table'
import { inPercent } from '../../records/buffs/common-buff-data'
import { legacyText } from '../../records/legacy-text'
import { IconSlot } from '../icon-slot'
import { ConsumptionBag } from '../services/consumables'
import { EquipManager, getRewardTypeByLootType, type RewardKind, RewardLootType } from '../services/rewards'

/**
 * Base for cells with one picture. The slot is made on first use rather than in the constructor,
 * because a subclass sets its own `iconNode` only after the base fields have been initialised;
 * made earlier, it would look for `Icon` in every subclass.
 */
export abstract class IconCell<Row> extends ListViewItem<Row> {
  protected readonly iconNode: string = 'Icon'
  private slot: IconSlot | null = null

  protected get icon(): IconSlot {
    return (this.slot ??= new IconSlot(this.node.at(this.iconNode)))
  }

  override onDestroy(): void {
    // Reads the field, not the getter, so a cell that never showed a picture does not create a
    // slot just to release it.
    this.slot?.release()
  }

  /**
   * Switches the badge and its background together. `below` is the node that holds both, for
   * layouts where they do not lie directly under the cell.
   */
  protected showMark(isBound: boolean, below = this.node): void {
    below.at('EquipNode').active = below.at('EquipBg').active = isBound
  }
}

interface RoleEntry {
  itemId: number
  charaIndex: number
}

/** A click chooses its character; the mark follows only at the next bind. */
export class RoleListItem extends IconCell<RoleEntry> {
  protected override readonly iconNode = 'Btn/Icon'
  private entry: RoleEntry = { itemId: 0, charaIndex: 0 }

  override onEnable(): void {
    // Reads `entry` at the time of the click, so a cell that has since been bound to another row
    // chooses the new row's character.
    const choose = () => CharaDataManager.Instance.setCurPlayingRoleId(this.entry.charaIndex, this.entry.itemId)
    this.node.at('Btn').on('click', choose, this)
  }

  override onDisable(): void {
    this.node.at('Btn').offOwner(this)
  }

  override onBindItem(_index: number, entry: RoleEntry): void {
    this.entry = entry
    if (!entry.itemId) return
    this.icon.show(iconPath('role', entry.itemId))
    // In this cell's layout the icon and mark lie inside `Btn`, hence the second argument and the
    // `Btn/Icon` path.
    this.showMark(CharaDataManager.Instance.getCurPlayingRoleId(entry.charaIndex) === entry.itemId, this.node.at('Btn'))
  }
}

/**
 * Keeps track of whether the pointer is over it, so that a key press can be given to the cell
 * being pointed at.
 */
export class ConsumptionListItem extends IconCell<number> {
  private _consumptionId = 0
  private _isMouseIn = false

  override onEnable(): void {
    this.node.at('Btn').on('mouse-enter', () => (this._isMouseIn = true), this)
    this.node.at('Btn').on('mouse-leave', () => (this._isMouseIn = false), this)
  }

  override onDisable(): void {
    this.node.at('Btn').offOwner(this)
    // With the listeners gone, no leave event would reset this, and a cell enabled again would
    // still take key presses.
    this._isMouseIn = false
  }

  override onBindItem(_index: number, id: number): void {
    this._consumptionId = id
    if (!id) return
    const bag = ConsumptionBag.Instance
    setText(this.node.at('NumLabel'), `X${bag.getConsumptionNum(id)}`)
    this.icon.show(iconPath('consumption', id))
    // The mark means that the consumable is bound to some use button, whichever it is.
    this.showMark(bag.getConsumptionBindUseButtonTypeByConsumptionId(id) !== UseButtonType.NONE)
  }

  /** For a screen to call on every cell when a use button is pressed: the one under the pointer takes it. */
  onClickButtonUse(button: UseButtonType): void {
    if (!this._isMouseIn || !ConsumptionBag.Instance.getConsumptionData(this._consumptionId)) return
    ConsumptionBag.Instance.bindConsumption(this._consumptionId, button)
    // Marks the cell directly, without waiting for the list to bind it again.
    this.showMark(true)
  }
}

interface Reward {
  type: RewardKind
  param?: number
  count: number
}

/**
 * Picks the picture's path without the `/spriteFrame` ending. An upgrade stone with param 3 gives
 * `upgradestone_3`, and equipment whose `AssetID` is not above 0 gives a name ending in `_blank`.
 * Equipment that is not found is logged and falls through to the general loot picture.
 */
function pictureOf({ type, param = 0 }: Reward): string {
  if (type === RewardLootType.EQUIP_UPGRADE_STONE) return `module/equip/equip_atlas/upgradestone_${param}`
  if (type === RewardLootType.EQUIP) {
    const equip = EquipManager.Instance.getEquipConfigById(param)
    if (equip) return `module/equip/equip_atlas/equip_${equip.EquipType}_${equip.AssetID > 0 ? equip.AssetID : 'blank'}`
    Logger.error(`掉落物错误，装备掉落查不到掉落id：${param}`)
  }
  // Uses `||` because a param of 0 must also become 1: loot without a param shows the picture
  // ending in `_1`.
  return `module/loot/texture/loot_${type}_${param || 1}`
}

/**
 * Gives the text key of a reward's name. A gold box is the low one for param 1 and the high one
 * for anything else, a missing param included. In the last case a param of 0 or none adds no
 * suffix.
 */
function nameKeyOf({ type, param }: Reward): string {
  if (type === RewardLootType.EQUIP) return `equipname_${param}`
  if (type === RewardLootType.GOLD_BOX) {
    return `common_good_name_${param === 1 ? GoodsType.TREASURY_BOX_LOW : GoodsType.TREASURY_BOX_HIGH}`
  }
  return `common_good_name_${getRewardTypeByLootType(type)}${param ? `_${param}` : ''}`
}

export class BattleRewardAccountItem extends IconCell<Reward> {
  override onBindItem(_index: number, reward: Reward): void {
    const path = `${pictureOf(reward)}/spriteFrame`
    // The callback closes over its own `path`, so the log names the picture that failed even if
    // the cell has been bound again.
    this.icon.show(path, () => Logger.error('icon资源加载失败:', path))
    setText(this.node.at('Text'), `${legacyText(nameKeyOf(reward))}: ${reward.count}`)
  }
}

/**
 * Buffs whose first param is shown as it stands; the others go through `inPercent`.
 */
const COUNTED_STRATEGIES = [BuffType.AD_REVIVE_TIME_UP, BuffType.CHEST_BOX_UP]

/**
 * Filled through `setData` instead of a list binding, which is why its row type is `never`.
 */
export class UIStrategyInfoItem extends IconCell<never> {
  protected override readonly iconNode = 'strategyIcon'

  /** A row that has been hidden stays hidden. */
  setData(buffId: number, isHidden = false): void {
    if (isHidden) this.node.get(Opacity).opacity = 0
    // For a hidden row this is false without a lookup, so the row is left unfilled.
    const buff = !isHidden && getBuffDataById(buffId)
    if (!buff) return
    const type = buff.getBuffType()
    const value = COUNTED_STRATEGIES.includes(type) ? buff.getFirstParam() : inPercent(buff.getFirstParam())
    this.icon.show(iconPath('strategy', type))
    setText(
      this.node.at('desc'),
      `${legacyText(`strategy_name_${type}`)}: ${legacyText(`strategy_desc_${type}`, value)}`,
    )
  }
}
