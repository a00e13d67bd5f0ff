/*
 * Fills three lists with the abilities, talents and weapons that fit a chosen tag. The buttons set
 * the tag or the toggle, and they and the upgrade events lead to `refill`, which reads the tables
 * and the player's stats anew. `fill` then filters the ids and hands the cells to one list.
 */
import { EventKey, TagType } from '@/data/vocab'
import { ListView } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import type { CellBinding } from '@/ui/build/cells/build-cells'
import type { ItemKind } from '@/ui/build/item-kinds'
import { ButtonView, ScreenController, setText } from '@/ui/kit'

export const PICKER_GROUP = 'UITestProperty'

const stats = () => CharaDataManager.Instance
const tables = () => BattleConfigDataManager.Instance

/** Lists abilities, talents and weapons by tag. While it is open, a click on any of the cells grants its item. */
export class UITestPropertyController extends ScreenController {
  private player = 0
  private tag = TagType.ALL
  private showsAll = true

  override onInit(player: number): void {
    // Players count from 0, so in a run of one, player 1 is turned away before a button is bound.
    if (player >= BattleProcessManager.Instance.getPlayerNum()) return this.close()
    this.player = player
    // A button's position among its siblings is its tag, so their order has to follow the numbers
    // of `TagType`.
    for (const [tag, button] of this.node.at('SafeArea/Tags').children.entries()) {
      this.onClick(button, () => {
        this.tag = tag
        this.refill()
      })
    }
    this.onClick(this.node.at('SafeArea/ShowAllBtn'), () => {
      this.showsAll = !this.showsAll
      this.refill()
    })
    for (const event of [EventKey.UPGRADE_INVENTORY, EventKey.UPGRADE_MODULE, EventKey.UPGRADE_SKILL] as const) {
      this.listen(event, this.refill)
    }
    this.refill()
  }

  private refill(): void {
    const { player, showsAll } = this
    const [abilities, talents] = [tables().getInventoryDataMap(), tables().getModuleDataMap()]
    this.node.get(ButtonView, 'SafeArea/ShowAllBtn').setText(showsAll ? '当前：显示全部' : '当前：仅可获得')
    this.fill('inventory', abilities, showsAll ? abilities.keys() : stats().getCanBuyInventoryIdList(player, true))
    this.fill('module', talents, showsAll ? talents.keys() : stats().getCanUpgradeModuleIdList(player, true))
    // The toggle does not reach this list: it holds what can be bought in both states.
    this.fill('skill', tables().getSkillDataMap(), stats().getCanBuySkillIdList(player, true))
  }

  private fill(
    kind: ItemKind,
    records: ReadonlyMap<number, { getTagTypes(): readonly TagType[] }>,
    ids: Iterable<number>,
  ): void {
    // An id without a record passes only under `ALL`; otherwise the optional chain gives undefined
    // and drops it.
    const kept = [...ids].filter((id) => this.tag === TagType.ALL || records.get(id)?.getTagTypes().includes(this.tag))
    const cells = kept.map(
      (itemId): CellBinding => ({ itemId, charaIndex: this.player, selectableUIName: PICKER_GROUP }),
    )
    this.node.get(ListView, `SafeArea/${kind}/List`).setDataSource(cells)
    setText(this.node.at(`SafeArea/${kind}/Count`), text(`battle_${kind}_num`) + kept.length)
  }
}
