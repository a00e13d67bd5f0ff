/*
 * Rewrites the rich text of its node so that each marked key becomes a localised word inside a
 * click tag, then lays an invisible cover and an underline on each clickable segment. A click
 * comes back as a handler name whose number is an index into the list of keys, and that key
 * decides which tip opens. Underlines are delivered through a callback, so the array of covers
 * doubles as the ticket that tells the current pass from an outdated one. Each new pass, like
 * destruction, first gives back what the last pass laid.
 */
import type { ClickableSegment } from '@/app/text/label-under-line-manager'
import { Logger } from '@/core/logger'
import { Component, type Node, node, RichText } from '@/engine'
import { GameManager, LabelUnderLineManager } from '@/managers'
import { RewardItemTips } from '@/ui/widgets/reward-item-tips'
import { legacyText } from '../../records/legacy-text'

/**
 * A marker may be empty but cannot span lines, since neither "$" nor a line break may stand
 * between its two signs.
 */
const MARKER = /\$([^$\n]*)\$/g
const HANDLER = 'onTextClick'
const CLICKABLE_WORDS = 6
const WORD_COLOR = '#1dfb00'

/**
 * "labelbutton_3" gives the texts "labelbutton_title_3" and "labelbutton_content_3".
 * "common_good_name_2" gives "common_good_desc_2" as both title and body. Any other key, or goods
 * number 0, gives a blank tip.
 */
function tipOf(key: string): [title: string, body: string[]] {
  const entry = /^labelbutton_(\d+)$/.exec(key)?.[1]
  if (entry)
    return [legacyText(`labelbutton_title_${Number(entry)}`), [legacyText(`labelbutton_content_${Number(entry)}`)]]
  const goods = key.includes('common_good_name') && Number(key.replace('common_good_name_', ''))
  if (!goods) return ['', []]
  const description = legacyText(`common_good_desc_${goods}`)
  return [description, [description]]
}

/** Turns each "$text_key$" of its node's rich text into an underlined word that opens a tip. */
export class LabelButton extends Component {
  static override prefabFields = ['isOutlineFont']

  isOutlineFont = true
  /** The markers' keys, in order. */
  private _strList: string[] = []
  private _popupParent: Node | null = null
  /** The underlines. */
  private _objList: Node[] = []
  /**
   * The text as the last pass wrote it, markers already replaced, so that calling again on an
   * untouched label costs nothing.
   */
  private _curLabelString = ''
  /** Empty nodes that cover the clickable segments, named after their handlers. */
  private words: ClickableSegment[] = []

  private get tipParent(): Node {
    return this._popupParent ?? this.node
  }

  override onAttach(): void {
    this.node.get(RichText).clickable = true
    this.node.on('text-click', (handler: string) => this.onTextClick(Number(handler.replace(HANDLER, ''))), this)
  }

  override onEnable(): void {
    for (const line of this._objList) line.active = true
  }

  override onDisable(): void {
    // Underlines are siblings of the text rather than its children, so they do not vanish with
    // this node and are switched by hand.
    for (const line of this._objList) line.active = false
    this.tipParent.getComponentsInChildren(RewardItemTips)[0]?.hide()
  }

  override onDestroy(): void {
    this.dropUnderlines()
  }

  /** Does nothing until the text differs from what the last pass left. */
  setLabelButton(popupParent: Node | null, colored = true): void {
    const label = this.node.get(RichText)
    if (label.text === this._curLabelString) return
    this.dropUnderlines()
    this._popupParent = popupParent
    this._strList = []
    // The handler takes the list's length before its key is pushed, so the first word is
    // "onTextClick0" and its key has index 0.
    this._curLabelString = label.text = label.text.replace(MARKER, (_marker, key: string) => {
      const word = `<on click="${HANDLER}${this._strList.length}">${legacyText(key)}</on>`
      this._strList.push(key)
      return colored ? `<color=${WORD_COLOR}>${word}</color>` : word
    })
    this.layUnderlines(label)
  }

  refreshLabelButton(): void {
    this.setLabelButton(null)
  }

  /** @public */
  onSizeChange(): void {
    this.refreshLabelButton()
  }

  onTextClick(index: number): void {
    // Only the first six markers answer clicks. The second test also turns away NaN and indices
    // beyond the list.
    if (index >= CLICKABLE_WORDS || !(index in this._strList)) return
    const key = this._strList[index]
    if (legacyText(key) === '') return Logger.error(`LabelButton Error.找不到语言包:${key}`)
    // A key that occurs twice anchors its tip at the cover of its first occurrence.
    const anchor = this.node.child(HANDLER + this._strList.indexOf(key)) ?? this.node
    GameManager.Instance.showCommonTips(anchor, this.tipParent, ...tipOf(key))
  }

  private layUnderlines(label: RichText): void {
    const words = label.segments.flatMap(({ click, color, left, bottom, width, height }) => {
      if (!click) return []
      // The cover's origin is its lower left corner, to match the segment's left and bottom.
      const cover = this.node.addChild(node(click, { x: left, y: bottom, size: [width, height], anchor: [0, 0] }))
      return { node: cover, color: color ?? label.color, fontSize: label.actualFontSize }
    })
    // Set before the request, so that the callback's identity test holds even if it runs at once.
    this.words = words
    LabelUnderLineManager.Instance.setLabelButtonUnderLine(words, this.isOutlineFont, (lines) => {
      // They may arrive after the text has changed again.
      if (words !== this.words) return LabelUnderLineManager.Instance.recycleUnderLine(lines)
      this._objList = lines
      // onEnable and onDisable reach only lines already in the list, so late ones take their state
      // here.
      for (const line of lines) line.active = this.running
    })
  }

  /**
   * The fresh array of covers also makes any underlines still on their way fail the identity test,
   * which sends them back on arrival.
   */
  private dropUnderlines(): void {
    LabelUnderLineManager.Instance.recycleUnderLine(this._objList)
    for (const word of this.words) word.node.destroy()
    this._objList = []
    this.words = []
  }
}
