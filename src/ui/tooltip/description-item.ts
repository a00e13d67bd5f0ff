/*
 * Fills, places and dims one tooltip panel with its glossary. `setData` turns a request into
 * content; `open` fills the panel first and places it afterwards, because placing needs the
 * finished size. A docked panel then stays put, while a free one is moved by `update` when the
 * cursor moves. With two controllers the panel asks the other player's panel for its `areas`, to
 * be placed around them and to fade where they still meet. A closed panel is parked far outside
 * and stays active.
 */
import { ownPlayer } from '@/app/focus/press-button'
import type { TagType } from '@/data/vocab'
import { Component, Label, Layout, type Node, Opacity, PARKED_BEYOND, Vec2, type XY } from '@/engine'
import { DataManager, DescriptionManager, GameManager, TweenManager } from '@/managers'
import { colored, setText, setTone, showCopies, TagObj, toneOf } from '@/ui/kit'
import { type DescriptionItemData, sameContent } from './description-item-data'
import { GlossaryPanel } from './glossary-panel'
import { PANEL_WIDTH, setPanelWidth } from './panel-width'
import { SkillInfoLine } from './skill-info-line'
import { TOOLTIP_COLORS, type TooltipContent, tooltipContent } from './tooltip-content'
import { dock } from './tooltip-dock'
import { type Area, overlaps, placeGlossary, placePanel } from './tooltip-placement'

const PARKED = 2 * PARKED_BEYOND
const DIMMED = 150
/**
 * Widest sideways shift from a focused widget: one 300 wide gives 150, one 600 wide gives 240
 * instead of 300.
 */
const WIDEST_DODGE = 240
const GLOSSARY_WAIT = 0.8
const MOST_CHIPS_IN_A_ROW = 5
/** The lock and its condition need this much. */
const LOCKED_HEIGHT = 320
const TITLE_PADDING = 14
/** Room for the ink lines of the panel and its glossary, which stand box to box. */
const GLOSSARY_MARGIN = 20

/** One player's tooltip panel. It follows their cursor, and turns half transparent where it is in the other's way. */
export class DescriptionItem extends Component {
  private player = 0
  private shown: DescriptionItemData | null = null
  /**
   * Set by `open` and cleared in `update`. When the cursor goes from one widget to the next within
   * a frame, a late null from the old one cannot wipe what the new one has shown.
   */
  private filledThisFrame = false
  /**
   * Reset to a place far outside by `open`, so that the next comparison finds a move and the panel
   * is placed anew.
   */
  private readonly lastCursor = new Vec2(PARKED, PARKED)

  private get main(): Node {
    return this.node.at('AnimNode/MainNode')
  }

  private get glossary(): Node {
    return this.node.at('SubLayout')
  }

  override update(): void {
    this.filledThisFrame = false
    if (this.shown && !this.shown.dock) this.refreshPos(this.shown)
  }

  initCharaIndex(player: number): void {
    this.player = player
  }

  /** Null closes it, unless it was filled in this very frame; a hidden request closes it only if it names its item. */
  setData(request: DescriptionItemData | null): void {
    if (request?.isHide) {
      if (request.itemId === this.shown?.itemId && request.descriptionType === this.shown.descriptionType) this.close()
      return
    }
    const content = request && tooltipContent(request)
    if (content) this.open(request, content)
    else if (!this.filledThisFrame) this.close()
  }

  isShowing(): boolean {
    return this.shown !== null
  }

  setUpPriority(): void {
    this.node.siblingIndex = Infinity
  }

  /** The panel and, if it has one, its glossary; none while it is closed. */
  areas(): Area[] {
    if (!this.shown) return []
    const { node, glossary } = this
    const scale = node.scaleX
    const panel = { x: node.x, y: node.y, width: node.box.width * scale, height: node.box.height * scale }
    if (!glossary.active) return [panel]
    const width = (glossary.box.width + 2 * GLOSSARY_MARGIN) * glossary.scaleX * scale
    const height = glossary.box.height * glossary.scaleY * scale
    return [panel, { x: node.x + glossary.x * scale, y: node.y + glossary.y * scale, width, height }]
  }

  private close(): void {
    this.shown = null
    this.node.setPosition(PARKED, PARKED)
  }

  private open(request: DescriptionItemData, content: TooltipContent): void {
    // The same request again refills the panel but does not replay the entrance.
    // `needShowLevelChange` is compared here because `sameContent` leaves it out.
    const isNew =
      !this.shown || !sameContent(this.shown, request) || this.shown.needShowLevelChange !== request.needShowLevelChange
    // Has to be set before placing, since `areas` gives nothing while `shown` is null.
    this.shown = request
    this.filledThisFrame = true
    this.main.get(Opacity).opacity = request.onlySubLayout ? 0 : 255
    setTone(this.main, toneOf(request.bgColorHexStr))
    this.glossary.get(GlossaryPanel).show(content.glossary ?? [], request.onlySubLayout ? 0 : GLOSSARY_WAIT)
    this.lastCursor.set(PARKED, PARKED)
    this.node.setScale(1)
    // Undoes earlier dimming. A docked panel does not go through `refreshPos`, which would
    // otherwise reset it.
    this.node.get(Opacity).opacity = 255
    if (request.dock) dock(this.node, request.dock, (width) => this.fill(request, content, width))
    else {
      this.fill(request, content, PANEL_WIDTH)
      this.refreshPos(request)
    }
    if (isNew) TweenManager.Instance.playListItemShowAnim(this.node.at('AnimNode'))
  }

  private fill(request: DescriptionItemData, content: TooltipContent, width: number): void {
    setPanelWidth(this.node, width)
    const { title, description, effects, tags = [], figures, lock } = content
    const lines = this.main.at('Layout')
    const write = (line: Node, text = '', color?: string) => {
      line.active = text !== ''
      setText(line, color ? colored(color, text) : text)
    }
    this.fillTitle(lines.at('TitleNode'), content)
    write(lines.at('InfoLabel'), effects, TOOLTIP_COLORS.effect)
    write(lines.at('DescLabel'), description, TOOLTIP_COLORS.quiet)
    write(lines.at('TagLevelLabel'), content.thresholds)
    lines.at('Line1').active = Boolean(title)
    // Divides chips and description from effects and figures, so it needs something from both
    // groups.
    lines.at('Line2').active = (tags.length > 0 || Boolean(description)) && Boolean(effects || figures)

    const withBars = DataManager.Instance.isSkillDetailOn()
    lines.at('SkillInfoNode').active = figures !== undefined && withBars
    lines.at('SettingTipLabel').active = figures !== undefined && !withBars
    for (const bar of lines.getComponentsInChildren(SkillInfoLine)) {
      if (figures) bar.setData(figures.skill, figures.level, request.needShowCharaIndex, request.needShowLevelChange)
    }
    this.fillChips(lines.at('TagNode'), tags)
    this.main.at('LockMask').active = lock !== undefined
    setText(this.main.at('LockMask/Label'), lock ?? '')

    // The height is read right after this, so the layout has to be up to date. With 250 of content
    // and a lock the panel becomes 320 high, and the lines start at 160, its upper edge.
    lines.get(Layout).updateLayout()
    this.node.box.height = Math.max(lines.box.height, lock ? LOCKED_HEIGHT : 0)
    lines.y = this.node.box.height / 2
  }

  private fillTitle(head: Node, { title = '', level = '', kind = '' }: TooltipContent): void {
    const [levelLabel, kindLabel] = [head.at('LevelLabel'), head.at('TypeLabel')]
    head.active = title !== ''
    setText(levelLabel, level)
    setText(kindLabel, kind)
    // With a level the kind mirrors it across the middle; alone it sits in the middle.
    kindLabel.y = level ? -levelLabel.y : 0
    const name = head.get(Label, 'TitleLabel')
    // Both labels need their text by now, as the title gets what the wider one leaves: in a head
    // of 400, labels of 60 and 90 leave 400 - 90 - 16 = 294.
    name.maxWidth = head.box.width - Math.max(levelLabel.box.width, kindLabel.box.width) - 16
    name.text = title
    head.box.height = name.textHeight + TITLE_PADDING
  }

  private fillChips(holder: Node, tags: readonly TagType[]): void {
    const grid = holder.get(Layout)
    const room = this.main.at('Layout').box.width
    holder.active = tags.length > 0
    grid.columns = MOST_CHIPS_IN_A_ROW
    // Starts one gap below zero, because the first chip has none before it. With room for 500,
    // gaps of 10 and chips of 120 the sums are 120, 250, 380 and 510, so the fourth chip, index 3,
    // sets three columns. A first chip that is too wide still leaves one.
    let used = -grid.spacingX
    for (const [index, chip] of showCopies(holder, tags.length).entries()) {
      chip.get(TagObj).setData(tags[index])
      used += grid.spacingX + chip.box.width
      if (used > room) grid.columns = Math.min(grid.columns, Math.max(1, index))
    }
    grid.updateLayout()
  }

  /** A focus holds the cursor in the middle of its widget, which the panel must not cover. */
  private offsetFor({ posOffset }: DescriptionItemData): XY {
    const focus = GameManager.Instance.getCurSelectable(this.player)
    if (!focus || posOffset.x !== 0) return posOffset
    return { x: Math.min(focus.getSelectableWidth() / 2, WIDEST_DODGE), y: posOffset.y }
  }

  private refreshPos(request: DescriptionItemData): void {
    const game = GameManager.Instance
    const isShared = game.isMultiController()
    const other = isShared ? DescriptionManager.Instance.getOtherDescriptionItem(this.player) : undefined
    // The pointer's tooltips open in the first panel also for an online guest, whose cursor is the second.
    const cursor = game.getMouseAimLocalPos(isShared ? this.player : ownPlayer())
    if (!this.lastCursor.equals(cursor)) this.standBeside(cursor, request, other?.areas() ?? [])
    // Runs even when the own cursor rests, since the other player's panel and cursor may have
    // moved.
    if (other) this.dimIfInTheWay(other.areas())
  }

  private standBeside(cursor: XY, request: DescriptionItemData, obstacles: readonly Area[]): void {
    this.lastCursor.copy(cursor)
    // Of the obstacles, the first is the other player's panel; their glossary counts just for
    // placing the glossary below.
    this.node.position = placePanel(this.areas()[0], cursor, this.offsetFor(request), obstacles.slice(0, 1))
    const [panel, glossary] = this.areas()
    const place = glossary && !request.onlySubLayout ? placeGlossary(glossary, panel, cursor, obstacles) : panel
    // The glossary hangs under the panel's node, so its place is stored relative to the panel.
    // When it is shown without the panel, this gives 0, 0.
    this.glossary.setPosition(place.x - panel.x, place.y - panel.y)
  }

  /** Of the other player's tooltip, which takes up `obstacles`, or of their cursor. */
  private dimIfInTheWay(obstacles: Area[]): void {
    const game = GameManager.Instance
    if (game.isMouseAimCtrShowing(1 - this.player)) {
      const { x, y } = game.getMouseAimLocalPos(1 - this.player)
      // `areas` builds a new array at each call, so adding the cursor here leaves the other panel
      // untouched.
      obstacles.push({ x, y, width: 0, height: 0 })
    }
    const inTheWay = this.areas().some((own) => obstacles.some((obstacle) => overlaps(own, obstacle)))
    this.node.get(Opacity).opacity = inTheWay ? DIMMED : 255
  }
}
