/*
 * Fills the cells of a player's build and handles clicks on them. onBindItem reads the item
 * through the subclass's shelf, stores the binding and draws icon and label; later clicks act on
 * that stored binding. A click goes to grantLevel while the developers' panel is open, otherwise
 * to onClick, where the deletable kinds time a double click, ask, and then call deleteItem.
 * Subclasses supply the shelf and the calls that change the build.
 */
import { actingPlayer } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import { showTip } from '@/app/text/tips'
import { Const, CustomEventName } from '@/data/vocab'
import { ListViewItem } from '@/engine'
import { CharaDataManager, GameManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { ask } from '@/ui/common/ask'
import { mayActFor } from '@/ui/common/seating'
import { setText } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { SHELVES, type Shelf } from '../item-kinds'
import { enterList } from '../list-entrance'
import { canDeleteAbility, markOf } from './ability-marks'

/** The only focus group in which a cell can delete its item. */
const STATUS_GROUP = 'UIBattleStatus'

export interface CellBinding {
  itemId: number
  charaIndex: number
  needGray?: boolean
  selectableUIName: string
  needPlayAnim?: boolean
}

/** One owned item of a player's build, with its level or count. */
export abstract class BuildCell extends ListViewItem<CellBinding> {
  protected abstract readonly shelf: Shelf
  /**
   * Null until the first successful bind; clicks before that are ignored.
   */
  private binding: CellBinding | null = null

  /** For the developers' stat panel. */
  protected abstract grantLevel(player: number, id: number): void

  private get icon(): CommonIconNode {
    return this.node.get(CommonIconNode, 'AnimNode/CommonIconNode')
  }

  override onLoad(): void {
    this.node.on(CustomEventName.SELECTABLE_ENTER, (player: number) => this.icon.onSelectItem(player))
    this.node.on(CustomEventName.SELECTABLE_LEAVE, (player: number) => this.icon.onUnSelectItem(player))
    this.node.on('click', () => {
      if (!this.binding) return
      const { charaIndex, itemId } = this.binding
      // With the developers' panel open a click never reaches onClick, so it does not count
      // towards a double click either.
      if (UIManager.Instance.isUIOpened('UITestPropertyController')) this.grantLevel(charaIndex, itemId)
      else this.onClick(this.binding)
    })
  }

  override onBindItem(index: number, binding: CellBinding): void {
    const { itemId, charaIndex, needGray } = binding
    // An id without a record changes nothing: the cell keeps its earlier binding and look.
    if (!this.shelf.record(itemId)) return
    const level = this.shelf.level(charaIndex, itemId)
    this.binding = binding
    this.label(itemId, level)
    this.icon.setIcon(itemId, this.shelf.iconType, {
      level,
      canShowDesc: true,
      needShowCharaIndex: charaIndex,
      forceMask: needGray,
      showRankEffects: true,
    })
    this.node.get(UISelectable).setUIName(binding.selectableUIName)
    // The index sets the delay, so the cell at index 0 starts at once and later ones follow.
    if (binding.needPlayAnim) enterList(this.node, index)
  }

  protected label(_id: number, level: number): void {
    setText(this.node.at('AnimNode/Number/Label'), text('common_level', level))
  }

  /**
   * Does nothing by default, which is what a skill's cell keeps: it cannot be deleted by clicking.
   */
  protected onClick(_binding: CellBinding): void {}
}

/** A cell whose item a double click deletes, after a question. */
abstract class DeletableCell extends BuildCell {
  /**
   * Time left for the second click; zero or less means that the next click counts as a first one.
   */
  private doubleClickTime = 0

  protected abstract deleteItem(player: number, id: number): void

  override update(dt: number): void {
    if (this.doubleClickTime > 0) this.doubleClickTime -= dt
  }

  protected override onClick({ charaIndex, itemId, selectableUIName }: CellBinding): void {
    // A player may delete from their own build or from the computer partner's, but not from
    // another human's.
    if (selectableUIName !== STATUS_GROUP || !mayActFor(actingPlayer(this.node), charaIndex)) return
    // The first click just opens the time window, which update() runs down; a second one inside it
    // asks.
    if (this.doubleClickTime <= 0) this.doubleClickTime = Const.DOUBLE_CLICK_TIME
    else this.askToDelete(charaIndex, itemId)
  }

  protected askToDelete(player: number, id: number): void {
    // Checked again when the answer comes, since the cell may be gone or the battle over by then.
    const confirmed = () => this.valid && GameManager.Instance.isInBattle() && this.deleteItem(player, id)
    ask('game_delete_item', confirmed, { isLoss: true })
  }
}

/** A talent. */
export class ModuleListItem extends DeletableCell {
  protected readonly shelf = SHELVES.module

  protected grantLevel(player: number, id: number): void {
    CharaDataManager.Instance.upgradeModule(player, id, true)
  }

  protected deleteItem(player: number, id: number): void {
    CharaDataManager.Instance.deleteModule(player, id)
  }
}

/** An ability. */
export class InventoryListItem extends DeletableCell {
  protected readonly shelf = SHELVES.inventory

  protected grantLevel(player: number, id: number): void {
    CharaDataManager.Instance.buyInventory(player, id, true)
  }

  protected deleteItem(player: number, id: number): void {
    CharaDataManager.Instance.deleteInventory(player, id)
  }

  protected override label(id: number, count: number): void {
    setText(this.node.at('AnimNode/Number/Label'), `X${count}`)
    // The signs are named after the marks. For an ability without a mark markOf gives undefined,
    // which equals no name, so a reused cell loses its old sign.
    for (const mark of this.node.at('AnimNode/Marks').children) mark.active = mark.name === markOf(id)
  }

  /**
   * Refuses before the question is put, so nobody confirms a deletion that cannot happen.
   */
  protected override askToDelete(player: number, id: number): void {
    if (canDeleteAbility(id)) super.askToDelete(player, id)
    else showTip('game_delete_item_tip_sp')
  }
}

/** A weapon or skill. */
export class SkillListItem2 extends BuildCell {
  protected readonly shelf = SHELVES.skill

  protected grantLevel(player: number, id: number): void {
    CharaDataManager.Instance.buySkill(player, id, true)
  }
}
