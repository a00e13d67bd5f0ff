/*
 * Shows one list of custom names and lets the player add, delete and select in it. A single page
 * serves both kinds: `refreshAll` is told which one to show and remembers it. Cells are filled
 * from the stored names at each redraw, and additions and deletions go through `store`, which
 * writes, drops the selection and redraws. A new name is checked twice, before it goes to the word
 * filter and when the answer comes back.
 */
import { showTip } from '@/app/text/tips'
import { Utils } from '@/core/utils'
import { Const } from '@/data/vocab'
import { Component, EditBox, Label, type Node, node, ScrollView, Sprite, use } from '@/engine'
import { DataManager, SDKManager } from '@/managers'
import {
  bigText,
  button,
  grid,
  INK,
  iconButton,
  phrase,
  plainText,
  plate,
  pressable,
  SURFACE,
  scrollArea,
  setText,
  setTextColor,
  setTicked,
  settingRow,
  showCopies,
  TEXT,
  TONE,
  tappable,
  textField,
  tickBox,
  well,
} from '@/ui/kit'
import { NAME_LISTS, NameKind, objectionTo } from './name-lists'
import { PAGE_SIZE, ROW_WIDTH } from './sizes'

/**
 * No cell has this index, so comparing with it highlights none.
 */
const NO_SELECTION = -1

class UISettingNameBtn extends Component {
  private onPress = () => {}

  /**
   * The click is connected once and calls whatever `setData` stored last, so filling a cell again
   * replaces its action instead of adding a second one.
   */
  override onLoad(): void {
    this.node.on('click', () => this.onPress())
  }

  setData(name: string, isSelected: boolean, onPress: () => void): void {
    this.onPress = onPress
    this.node.get(Sprite).tint = isSelected ? TONE.gold.face : SURFACE.night.face
    setText(this.node.at('Label'), name)
    setTextColor(this.node.at('Label'), isSelected ? INK : TEXT.bright)
  }
}

/** The player's own names for summons and for enemies; one page serves both tabs. */
export class UISettingNamePage extends Component {
  private kind = NameKind.MINION
  /**
   * An index into the list shown, not a name, so it loses its meaning when names before it go.
   */
  private selected = 0

  private get field(): EditBox {
    return this.node.get(EditBox, 'Field')
  }

  override onLoad(): void {
    const { node } = this
    node.at('RandomBtn').on('click', this.suggest, this)
    node.at('AddBtn').on('click', this.add, this)
    node.at('DeleteBtn').on('click', this.deleteSelected, this)
    node.at('Switch/Tick').on('click', this.toggleCustomNames, this)
    node.at('Field').on('editing-ended', this.filterField, this)
  }

  /**
   * Without a kind it redraws the list already shown, as after an addition or a deletion.
   */
  refreshAll(kind = this.kind): void {
    const { node } = this
    const names = NAME_LISTS[kind].read()
    // Has to run before `this.kind` is replaced, or the two would always be equal. A redraw of the
    // same kind leaves the scroll position alone.
    if (kind !== this.kind) node.get(ScrollView, 'List').scrollToTop()
    this.kind = kind
    // Asks for as many cells as there are names. The index caught by each closure holds until the
    // next redraw, which renews it.
    for (const [index, cell] of showCopies(node.at('List/View/Content'), names.length).entries()) {
      cell.get(UISettingNameBtn).setData(names[index], index === this.selected, () => this.setSelectIndex(index))
    }
    setText(node.at('Count'), `${names.length}/${Const.MAX_CUSTOM_NAME}`)
    node.at('Empty').active = names.length === 0
    // Only minions have a choice between custom and default names.
    node.at('Switch').active = kind === NameKind.MINION
    setTicked(node.at('Switch/Tick'), DataManager.Instance.isUseCustomMinionName())
  }

  setSelectIndex(index: number): void {
    // A click on the selected name takes the selection away again.
    this.selected = index === this.selected ? NO_SELECTION : index
    this.refreshAll()
  }

  private suggest(): void {
    const names = NAME_LISTS[this.kind].defaults()
    // With no default names there is no index to draw, and the field keeps its text.
    if (names.length > 0) this.field.text = names[Utils.randomIntegerWithRangeNoLogic(0, names.length - 1)]
  }

  /** The filter may answer late and with any text, so its answer is checked again, against the list of the press. */
  private add(): void {
    // Taken at the press, because the player may go to the other tab before the filter answers.
    const { kind } = this
    if (!this.accepts(kind, this.field.text)) return
    SDKManager.Instance.dirtyWordFilter(this.field.text, (name) => {
      // Reads the list afresh instead of keeping the one of the press. If "Bob" and "Ann" are both
      // waiting on an empty list, the second answer then finds ["Bob"] and stores both. An answer
      // that comes after the page has gone is dropped.
      if (this.valid && this.accepts(kind, name)) this.store(kind, [...NAME_LISTS[kind].read(), name])
    })
  }

  /**
   * Tells the player the reason for a refusal itself, so callers only have to stop.
   */
  private accepts(kind: NameKind, name: string): boolean {
    const objection = objectionTo(name, NAME_LISTS[kind].read())
    if (objection) showTip(objection)
    return !objection
  }

  private deleteSelected(): void {
    if (this.selected === NO_SELECTION) return showTip('name_tip_select')
    // `toSpliced` makes a new array, so the one read from the profile stays as it was. From A, B,
    // C with index 1 selected, A and C are stored.
    this.store(this.kind, NAME_LISTS[this.kind].read().toSpliced(this.selected, 1))
  }

  /**
   * The write comes first because `refreshAll` reads the names back. The redraw is of the list on
   * show, which may be another kind than the one just stored.
   */
  private store(kind: NameKind, names: readonly string[]): void {
    NAME_LISTS[kind].write(names)
    this.selected = NO_SELECTION
    this.refreshAll()
  }

  private toggleCustomNames(): void {
    const on = !DataManager.Instance.isUseCustomMinionName()
    DataManager.Instance.setUseCustomMinionName(on)
    showTip(on ? 'name_tip_use_custom_minion' : 'name_tip_use_default_minion')
    this.refreshAll()
  }

  /**
   * The filtered text replaces what is in the box when the answer arrives. `add` does not wait for
   * this and sends the text through the filter itself.
   */
  private filterField(box: EditBox): void {
    SDKManager.Instance.dirtyWordFilter(box.text, (filtered) => {
      if (this.valid) box.text = filtered
    })
  }
}

function nameCell(): Node {
  const name = plainText('Label', '', { width: 260 })
  // The widest of all names are sixteen times "W".
  name.get(Label).minFontSize = 12
  // Inactive at first, so that no empty cell is seen before `refreshAll` has asked for copies.
  return plate(
    'Cell',
    SURFACE.night.face,
    18,
    { size: [284, tappable(72)], active: false, with: [pressable({ wobble: false }), use(UISettingNameBtn)] },
    name,
  )
}

export function namePage(): Node {
  const top = 326
  const useCustom = settingRow('Switch', phrase('name_use_custom'), { width: 640, isAllButton: true }, tickBox('Tick'))
  // The row is centred on its position, so this shift puts its left edge at -ROW_WIDTH / 2, in
  // line with the well above it.
  useCustom.setPosition((640 - ROW_WIDTH) / 2, -336)
  return node(
    'Names',
    { size: PAGE_SIZE, active: false, with: [use(UISettingNamePage)] },
    textField('Field', { x: -374, y: top, width: 528, placeholder: phrase('name_input_placeholder') }),
    iconButton('RandomBtn', 'sign_dice', { x: -36, y: top }),
    button('AddBtn', phrase('name_add_name'), { x: 182, y: top, width: 280, tone: TONE.green }),
    button('DeleteBtn', phrase('name_delete_name'), { x: 498, y: top, width: 280, tone: TONE.red }),
    well('Well', { y: -6, size: [ROW_WIDTH, 524] }),
    scrollArea(
      'List',
      { x: -14, y: -9, size: [1204, 480], bar: SURFACE.night.wellLip },
      grid('Cells', { columns: 4 }, nameCell()),
    ),
    plainText('Empty', phrase('name_tip_empty'), { fontSize: 36, color: TEXT.soft, width: 1000 }),
    useCustom,
    bigText('Count', '', { x: ROW_WIDTH / 2 - 16, y: -336, align: 'right', fontSize: 38 }),
  )
}
