/*
 * Draws one player's owned skills, inventory and modules as grids beside a set of tag chips,
 * greying the items that lack the chosen tag. New data, a click on a chip and the upgrade events
 * all end in refresh, which works from the shared player, group and filter fields. It settles the
 * filter before it fills the tags and then the grids, so that both are drawn for the same choice.
 */
import { EventKey, TagType } from '@/data/vocab'
import { Layout, ScrollView } from '@/engine'
import { CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import { BuildCell } from '@/ui/build/cells/build-cells'
import type { ItemKind } from '@/ui/build/item-kinds'
import { ownedItems } from '@/ui/build/owned-items'
import { wrapIntoLines } from '@/ui/build/tags/line-up'
import { ownedTags } from '@/ui/build/tags/owned-tags'
import { TagListItem } from '@/ui/build/tags/tag-list-item'
import { setText, showCopies, Widget } from '@/ui/kit'

const KINDS: ItemKind[] = ['skill', 'inventory', 'module']

/** A player's whole build. A click on one of its tags greys out what lacks that tag. */
export class UIBattleStatusSkillPage extends Widget {
  private player = 0
  private group = ''
  private filter = TagType.ALL

  protected override subscribe(): void {
    for (const key of [EventKey.UPGRADE_SKILL, EventKey.UPGRADE_INVENTORY, EventKey.UPGRADE_MODULE]) {
      // The grids show a single player, so upgrades of others are ignored; the redraw is
      // unanimated and keeps the scroll position.
      this.listen(key, (player: number) => player === this.player && this.refresh(false))
    }
  }

  setData(player: number, group: string): void {
    // Setting the same player again keeps the filter, which is why a new build under the same
    // number needs clearFilter.
    if (player !== this.player) this.filter = TagType.ALL
    this.player = player
    this.group = group
    this.refresh(true)
  }

  /** For another build than the one that was shown. */
  clearFilter(): void {
    this.filter = TagType.ALL
  }

  setSelectTagType(tag: TagType): void {
    // A second click on the chosen tag turns the filter off: with CRIT chosen, CRIT leads to ALL,
    // but RECOVER to RECOVER.
    this.filter = tag === this.filter ? TagType.ALL : tag
    this.refresh(false)
  }

  private refresh(animate: boolean): void {
    const tags = ownedTags(this.player)
    // The last item of the chosen tag may have been deleted, and with it the chip that would clear the filter.
    if (!tags.includes(this.filter)) this.filter = TagType.ALL
    this.fillTags(tags, animate)
    for (const kind of KINDS) this.fillGrid(kind, animate)
    const level = text('common_level', CharaDataManager.Instance.getLevel())
    setText(this.node.at('module/Level/Label'), text('common_named_value', text('common_current'), level))
    this.node.at('DeleteTip').active = this.group === 'UIBattleStatus'
  }

  private fillTags(tags: TagType[], needPlayAnim: boolean): void {
    const line = this.node.child('Tags/Lines') ?? this.node.at('Tags/View/Content')
    const chips = showCopies(line, tags.length)
    const lights = this.node.child('Tags/Lights')
    const lightCells = lights ? showCopies(lights, tags.length) : []
    for (const [index, tagType] of tags.entries()) {
      const isSelecting = tagType === this.filter
      chips[index].get(TagListItem).onBindItem(index, {
        tagType,
        charaIndex: this.player,
        selectableUIName: this.group,
        parentView: this,
        isSelecting,
        needArrow: isSelecting,
        needGray: this.filter !== TagType.ALL && !isSelecting,
        needPlayAnim,
        lightCell: lightCells[index],
      })
    }
    if (!lights) return
    wrapIntoLines(line, chips)
    // The chips' positions are in the scaled space of their holder, so the lights' holder needs
    // the same scale before these coordinates are copied.
    lights.setScale(line.scaleX)
    for (const [index, cell] of lightCells.entries()) cell.setPosition(chips[index].x, chips[index].y)
  }

  private fillGrid(kind: ItemKind, needPlayAnim: boolean): void {
    const items = ownedItems(this.player, kind)
    const grid = this.node.at(`${kind}/List/View/Content`)
    for (const [index, cell] of showCopies(grid, items.length).entries()) {
      const { id, tags } = items[index]
      // An item without a tag list is not greyed, since undefined is not false; one with an empty
      // list is greyed by a chosen tag.
      cell.get<BuildCell>(BuildCell).onBindItem(index, {
        itemId: id,
        charaIndex: this.player,
        selectableUIName: this.group,
        needGray: this.filter !== TagType.ALL && tags?.includes(this.filter) === false,
        needPlayAnim,
      })
    }
    grid.get(Layout).updateLayout()
    if (needPlayAnim) this.node.get(ScrollView, `${kind}/List`).scrollToTop()
    this.node.at(`${kind}/Empty`).active = items.length === 0
  }
}
