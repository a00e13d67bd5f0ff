/*
 * Runs the compendium screen, which filters entries by tab, tag and search text and previews them
 * at a chosen level. Each control changes one piece of state and then calls refreshAll, which
 * reads all of it, fetches the entries and redraws the list, the count and the selections. The
 * search text is not copied: it is read from its box at each refresh.
 */
import { TagType } from '@/data/vocab'
import { clamp, EditBox, ListView, type Node, ScrollView } from '@/engine'
import { DescriptionManager } from '@/managers'
import { text } from '@/texts/text'
import { closeCovered } from '@/ui/common/covered-change'
import { ScreenController, selectTab, setText } from '@/ui/kit'
import { UIBookTagItem } from './book-tag-item'
import { type BookEntry, BookType, bookEntries } from './entries'

const HIGHEST_LEVEL = 5
/** The other tabs share "Items". */
const OWN_LISTS: Partial<Record<BookType, string>> = { [BookType.CLASS]: 'Classes', [BookType.SKILL]: 'Skills' }

/** Everything that a run can offer, by kind, tag and keyword. */
export class UIBookController extends ScreenController {
  private tab = BookType.ALL
  private selectedTag = TagType.ALL
  private level = 1
  /** What the list showed last. The same entries at another level keep their place. */
  private lastQuery = ''

  private get tags(): UIBookTagItem[] {
    return this.at('Tags').getComponentsInChildren(UIBookTagItem)
  }

  override onInit(): void {
    this.onClick(this.at('UpNode/Back'), () => closeCovered(this))
    this.hotkey('Esc', this.at('UpNode/Back'))
    // The position of a button is its tab, so the buttons must stand in the order of the BookType
    // values.
    for (const [tab, button] of this.at('Tabs').children.entries()) this.onClick(button, () => this.onClickTabBtn(tab))
    for (const tag of this.tags) this.onClick(tag.node, () => this.onClickTagBtn(tag.tagType))
    this.at('Level').on('step', (step: number) => this.changeLevel(step))
    // Editing can also end because the screen goes away, when there is nothing left to refresh.
    this.at('Search').on('editing-ended', () => this.valid && this.refreshAll())
    this.lockInput()
    this.refreshAll()
    this.unlockInput()
  }

  /** A second click on a tab or a tag goes back to all. */
  onClickTabBtn(tab: BookType): void {
    // All is already the fallback, so a second click on it has nothing to change.
    if (tab === BookType.ALL && this.tab === tab) return
    this.tab = tab === this.tab ? BookType.ALL : tab
    this.refreshAll()
  }

  onClickTagBtn(tag: TagType): void {
    if (tag === TagType.ALL && this.selectedTag === tag) return
    this.selectedTag = tag === this.selectedTag ? TagType.ALL : tag
    this.refreshAll()
  }

  private at(path: string): Node {
    return this.node.at(`SafeArea/${path}`)
  }

  private changeLevel(step: number): void {
    this.level = clamp(this.level + step, 1, HIGHEST_LEVEL)
    this.refreshAll()
  }

  private refreshAll(): void {
    const filter = { filterTagType: this.selectedTag, searchStr: this.at('Search').get(EditBox).text }
    const entries = bookEntries(this.tab, filter, this.level)
    setText(this.at('Level/Label'), text('common_level', this.level))
    const tabs = this.at('Tabs').children
    selectTab(tabs, tabs[this.tab])
    // The level is left out of the query on purpose, so stepping it does not scroll. The filter is
    // a new object each time and is therefore compared as text.
    this.showEntries(entries, JSON.stringify([this.tab, filter]))
    this.at('Panel/Empty').active = entries.length === 0
    setText(this.at('Count/Label'), `${entries.filter(({ isUnlocked }) => isUnlocked).length}/${entries.length}`)
    for (const tag of this.tags) tag.setSelected(tag.tagType === this.selectedTag)
    DescriptionManager.Instance.hideAll()
  }

  private showEntries(entries: readonly BookEntry[], query: string): void {
    const lists = this.at('Panel/Lists')
    const shown = lists.at(OWN_LISTS[this.tab] ?? 'Items')
    for (const list of lists.children) list.active = list === shown
    // Must come before lastQuery is replaced. The list starts at the top after a change of tab,
    // tag or search; the empty first value makes the first showing count as one.
    if (query !== this.lastQuery) shown.get(ScrollView).scrollToTop()
    this.lastQuery = query
    shown.get(ListView).setDataSource(entries)
  }
}
