/*
 * Puts up to three small buttons under an offered card and keeps them in step with what the player
 * may still do. A table holds the wording and the calls of the two tag buttons, so both run
 * through the same code, while the lock has its own. CardTools does nothing until setItem has
 * given it a player and an item. From then on an accepted click acts through CharaDataManager, and
 * a refresh reads the counts and the lock back from there, so the widget keeps no copy of them.
 */
import { actingPlayer } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import { CommonIconType, CustomBlessType, EventKey, type TagType } from '@/data/vocab'
import { CharaDataManager, GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { mayActFor, sharesScreen, tipFor } from '@/ui/common/seating'
import { whose } from '@/ui/common/texts'
import { ButtonView, TONE, type Tone, Widget } from '@/ui/kit'
import { customTooltip } from '@/ui/tooltip/description-item-data'
import { Tooltip } from '@/ui/tooltip/tooltip-target'
import { announceLock, showLock } from '../offer-tools'
import type { CardItem } from './card-face'

/**
 * One tag button. Both functions take the player, since the uses belong to a player and not to a
 * card.
 */
interface TagChance {
  button: string
  captionKey: TextKey
  tipKey: TextKey
  usesLeft(player: number): number
  use(player: number, tags: readonly TagType[]): void
}

const TAG_CHANCES: readonly TagChance[] = [
  {
    button: 'AddTagWeightBtn',
    captionKey: 'game_add_tag_rate',
    tipKey: 'game_add_tag_rate_tip',
    usesLeft: (player) => CharaDataManager.Instance.getAddTagWeightTime(player),
    // One use is spent however many tags there are: a card with three tags costs one use and
    // changes three weights.
    use(player, tags) {
      CharaDataManager.Instance.useAddTagWeightTime(player)
      for (const tag of tags) CharaDataManager.Instance.addWeightTag(player, tag)
    },
  },
  {
    button: 'ReduceTagWeightBtn',
    captionKey: 'game_reduce_tag_rate',
    tipKey: 'game_reduce_tag_rate_tip',
    usesLeft: (player) => CharaDataManager.Instance.getReduceTagWeightTime(player),
    use(player, tags) {
      CharaDataManager.Instance.useReduceTagWeightTime(player)
      for (const tag of tags) CharaDataManager.Instance.reduceWeightTag(player, tag)
    },
  },
]

function canLockTalents(player: number): boolean {
  return CharaDataManager.Instance.getCustomBlessCalValue(player, CustomBlessType.MODULE_CAN_LOCK) > 0
}

/**
 * True when at least one button would show for this player. The lock counts only if talents are
 * offered, while a tag chance counts for any offer.
 */
export function hasCardTools(player: number, offersTalents: boolean): boolean {
  return (offersTalents && canLockTalents(player)) || TAG_CHANCES.some((chance) => chance.usesLeft(player) > 0)
}

/** The small buttons under a card: the chance of its tags up or down, once a card, and the lock that keeps a talent on offer. */
export class CardTools extends Widget {
  tone: Tone = TONE.teal
  isCardSelected = false
  private player = 0
  private item: CardItem | null = null
  /**
   * The day read when the card was set. Unlocking removes the entry, so a player who locks the
   * talent again gets this day back from here.
   */
  private lockedDay = 0
  /**
   * Shared by both tag buttons: using one hides the other as well, until setItem brings the next
   * card.
   */
  private isChangedTagWeight = false

  override onLoad(): void {
    for (const chance of TAG_CHANCES) {
      this.bind(chance.button, (item) => this.changeTagChance(chance, item))
      // A function, so that the tooltip shows the uses left when it is asked for and not those at
      // load.
      this.node.get(Tooltip, chance.button).describe = () =>
        customTooltip(`${text(chance.captionKey)} (${chance.usesLeft(this.player)})`)
    }
    this.bind('LockBtn', (item) => this.toggleLock(item))
  }

  protected override subscribe(): void {
    // The uses are counted per player, so one spent under another card must change the badge here
    // too.
    this.listen(EventKey.CHANGE_TAG_WEIGHT_TIME_CHANGE, this.refresh)
  }

  setItem(player: number, item: CardItem): void {
    this.player = player
    this.item = item
    this.lockedDay = CharaDataManager.Instance.getLockedModuleDay(player, item.id)
    this.isChangedTagWeight = false
    this.refresh()
  }

  /**
   * Wraps a button's action. A click is dropped while no item is set, or when the one who pressed
   * may not act for the card's player.
   */
  private bind(name: string, act: (item: CardItem) => void): void {
    const button = this.node.at(name)
    button.on('click', () => {
      if (!this.item || !mayActFor(actingPlayer(button), this.player)) return
      act(this.item)
      this.refresh()
      // Asked after the refresh, because that is what switches a used-up button off.
      if (!button.active) this.leadBackToCard()
    })
  }

  /** For whoever stood on a button that is gone now. The nearest widget may be another one's lock. */
  private leadBackToCard(): void {
    const game = GameManager.Instance
    for (const player of [0, 1]) {
      // A player whose focus still stands somewhere keeps it.
      if (game.getCurSelectable(player)) continue
      game.preferFocus(player, this.node.parent?.get(UISelectable, 'Card') ?? null)
      game.checkEmptyAndFindNearestSelectableComponent(player, true)
    }
  }

  private isLocked({ id }: CardItem): boolean {
    return CharaDataManager.Instance.getLockedModuleDay(this.player, id) > 0
  }

  private refresh(): void {
    const { player, item } = this
    if (!item) return
    for (const chance of TAG_CHANCES) {
      const button = this.node.at(chance.button)
      button.active = !this.isChangedTagWeight && chance.usesLeft(player) > 0
      button.get(ButtonView).setBadge(`${chance.usesLeft(player)}`)
    }
    const lock = this.node.at('LockBtn')
    // The item must be a talent and the player must have the blessing; an ability never shows the
    // lock.
    lock.active = item.type === CommonIconType.Module && canLockTalents(player)
    showLock(lock, this.isLocked(item), this.tone)
  }

  private changeTagChance(chance: TagChance, { record }: CardItem): void {
    const { player } = this
    if (chance.usesLeft(player) <= 0) return
    // Set before the use is spent, so that a refresh set off by the spending already finds both
    // buttons due to be hidden.
    this.isChangedTagWeight = true
    chance.use(player, record.getTagTypes())
    tipFor(player, chance.tipKey, sharesScreen() ? whose(player) : '')
  }

  private toggleLock(item: CardItem): void {
    const { player } = this
    if (this.isCardSelected) return tipFor(player, 'select_skill_selected')
    // Read before the change, since either branch turns the answer round. The announcement then
    // tells the new state.
    const wasLocked = this.isLocked(item)
    if (wasLocked) CharaDataManager.Instance.removeLockedModuleId(player, item.id)
    else CharaDataManager.Instance.addLockedModuleId(player, item.id, this.lockedDay)
    announceLock(player, !wasLocked)
  }
}
