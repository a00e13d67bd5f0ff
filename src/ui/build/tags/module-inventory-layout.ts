/*
 * Fills one line with chips for the tags a player owns, the most frequent first, until the room
 * runs out, then adds the "..." and the key hint where they are wanted. Changes of build,
 * language, input device or tooltip all end in a refresh, which works everything out anew. It
 * binds the chips, decides what is switched on, places the active parts and moves the lights to
 * their chips, in that order. The highlighted tags outlast a refresh and are dropped when the
 * tooltip closes.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { EventKey, type TagType } from '@/data/vocab'
import type { Node } from '@/engine'
import { GameManager, LanguageManager } from '@/managers'
import { sharesScreen } from '@/ui/common/seating'
import { setText, showCopies, Widget } from '@/ui/kit'
import type { DescriptionItemData } from '@/ui/tooltip/description-item-data'
import { itemRecord } from '@/ui/tooltip/item-records'
import type { Dock } from '@/ui/tooltip/tooltip-dock'
import { GAP, lineUp } from './line-up'
import { ownedTags } from './owned-tags'
import { TagListItem } from './tag-list-item'

const LIMIT = { short: 820, long: 1670 }

/** One line of a player's tags, which point out those of the item whose tooltip is open. */
export class ModuleInventoryLayout extends Widget {
  static override prefabFields = ['width', 'isCentred', 'lights', 'dock']

  /** The room of the chips, without the "..." and the hint; 0 takes it from the number of players. */
  width = 0
  isCentred = false
  lights!: Node
  /** Where the chips' tooltips stand, if not beside the cursor. */
  dock: Dock | null = null
  private player = 0
  private group = ''
  private forceShort = false
  private highlighted: readonly TagType[] = []
  private readonly chips: TagListItem[] = []

  override onLoad(): void {
    // The player is read at the click, so a later init still decides whose status opens.
    this.node.at('HintBtn').on('click', () => GameManager.Instance.showBattleStatusUI(this.player))
  }

  protected override subscribe(): void {
    for (const key of [EventKey.UPGRADE_INVENTORY, EventKey.UPGRADE_MODULE, EventKey.UPGRADE_SKILL]) {
      this.listen(key, this.onPlayerChange)
    }
    this.listen(EventKey.IS_USING_GAMEPAD_CHANGE, this.onPlayerChange)
    // New words change the chips' widths, and so how many fit, whoever the player is.
    this.listen(EventKey.LANGUAGE_CHANGE, this.refresh)
    this.listen(EventKey.DESC_VIEW_SHOW, this.onTooltipShow)
    this.listen(EventKey.DESC_VIEW_HIDE, this.onTooltipHide)
  }

  init(player: number, group: string, showHint = true, forceShort = false): void {
    this.player = player
    this.group = group
    this.forceShort = forceShort
    this.node.at('HintBtn').active = showHint
    this.refresh()
  }

  private onPlayerChange(player: number): void {
    if (player === this.player) this.refresh()
  }

  /**
   * Where isMultiController is false, a tooltip of either player marks this line.
   */
  private follows(player: number): boolean {
    return player === this.player || !GameManager.Instance.isMultiController()
  }

  private onTooltipShow(player: number, { descriptionType, itemId }: DescriptionItemData): void {
    const record = itemRecord(descriptionType, itemId)
    // A tooltip without an item record leaves the present marks as they are.
    if (!record || !this.follows(player)) return
    this.highlighted = record.getTagTypes()
    this.refresh()
  }

  private onTooltipHide(player: number): void {
    if (this.highlighted.length === 0 || !this.follows(player)) return
    this.highlighted = []
    this.refresh()
  }

  private refresh(): void {
    if (!this.valid) return
    const tags = ownedTags(this.player)
    const shown = this.fillChips(tags)
    const [more, hint] = [this.node.at('More'), this.node.at('HintBtn')]
    more.active = shown.length < tags.length
    this.fillHint(hint)
    // Comes after the switches and the hint's width are set, since only active parts are lined up.
    // The lights have a parent of their own and copy the x that the chips get here.
    lineUp(
      [...shown, more, hint].filter((part) => part.active),
      this.grows(),
    )
    for (const [index, { x }] of shown.entries()) this.lights.children[index].x = x
  }

  /** Returns the chips that fit. Those that stay are never switched off, which would cost them focus and tooltip. */
  private fillChips(tags: readonly TagType[]): Node[] {
    const { player: charaIndex, group: selectableUIName, highlighted } = this
    const shown: Node[] = []
    // One light for each tag, because how many chips fit is known only once they are bound. The
    // count is cut to the shown chips below.
    const lightCells = showCopies(this.lights, tags.length)
    let edge = -GAP
    for (const [index, tagType] of tags.entries()) {
      // Chips are kept by rank, not by tag: when the order changes, the same chip is bound to
      // another tag.
      const chip = (this.chips[index] ??= this.addChip())
      const needArrow = highlighted.includes(tagType)
      // With only tag 21 highlighted, the chip of 21 gets the arrow and that of 20 turns grey.
      // With nothing highlighted, neither happens.
      const needGray = highlighted.length > 0 && !needArrow
      chip.onBindItem(index, {
        tagType,
        charaIndex,
        selectableUIName,
        canOnlyOneCharaSelect: true,
        needGray,
        needArrow,
        lightCell: lightCells[index],
        dock: this.dock,
      })
      edge += GAP + chip.getWidth()
      // With a GAP of 10, say, three chips of 300 end at 300, 610 and 920, so a limit of 820 shows
      // two. Stopping here, without trying a narrower tag further on, keeps the shown ones the
      // most frequent.
      if (edge > this.limit()) break
      shown.push(chip.node)
    }
    for (const { node } of this.chips) node.active = shown.includes(node)
    showCopies(this.lights, shown.length)
    return shown
  }

  private addChip(): TagListItem {
    return this.node
      .at('Layout')
      .addChild(KelInstantiate(this.node.at('Template')))
      .get(TagListItem)
  }

  private limit(): number {
    return this.width || (this.forceShort || sharesScreen() ? LIMIT.short : LIMIT.long)
  }

  private fillHint(hint: Node): void {
    const onPhone = GameManager.Instance.isMobie()
    // A phone never gets the gamepad picture; its Keyboard part carries a word in place of the
    // key's name.
    const onPad = !onPhone && GameManager.Instance.isUsingGamepad(this.player)
    const key = hint.at('Keyboard')
    key.active = !onPad
    hint.at('Gamepad').active = onPad
    setText(key.at('Label'), onPhone ? LanguageManager.Instance.getText('game_info') : 'Tab')
    hint.box.width = key.box.width
  }

  /** The second player's line grows to the left where both have one. */
  private grows(): 'both ways' | 'left' | 'right' {
    if (this.isCentred) return 'both ways'
    return this.player === 1 && sharesScreen() ? 'left' : 'right'
  }
}
