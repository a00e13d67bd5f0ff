// A page of settings is a table of rows. Each row knows how it is built, what its controls do and what it shows.
import { type ComponentClass, type Node, node, use } from '@/engine'
import type { TextKey } from '@/texts/keys'
import {
  bigText,
  column,
  phrase,
  SliderView,
  SURFACE,
  scrollArea,
  setText,
  setTicked,
  settingRow,
  slider,
  stepper,
  TEXT,
  type Tone,
  tickBox,
  Widget,
} from '@/ui/kit'
import { PAGE_SIZE, ROW_WIDTH } from './sizes'

/**
 * Whatever a row leaves out is skipped: a heading only builds, and a row without `restore` keeps
 * its value through a reset. `connect` runs once when the page loads, `show` at each refresh.
 */
export interface OptionRow {
  build(): Node
  connect?(row: Node, page: OptionPage): void
  show?(row: Node): void
  restore?(): void
}

/**
 * `get` is asked again whenever the row is shown, so the option and not the row holds the value.
 */
interface Option<Value> {
  /** Also the name of the row's node. */
  label: TextKey
  get(): Value
  isShown?(): boolean
  restore?(): void
}

/**
 * Rows and nodes are paired by position alone. The rows given to `optionPage` must therefore be
 * those of the page class, in the same order, or controls would act on another row's option.
 */
export abstract class OptionPage extends Widget {
  protected abstract readonly rows: readonly OptionRow[]

  override onLoad(): void {
    for (const [index, row] of this.rows.entries()) row.connect?.(this.nodeOf(index), this)
  }

  refreshAll(): void {
    for (const [index, row] of this.rows.entries()) row.show?.(this.nodeOf(index))
  }

  /**
   * Changes the values without redrawing; the rows show them at the next `refreshAll`.
   */
  protected restoreRows(): void {
    for (const row of this.rows) row.restore?.()
  }

  private nodeOf(index: number): Node {
    return this.node.at('View/Content').children[index]
  }
}

export function optionPage(name: string, page: ComponentClass, rows: readonly OptionRow[]): Node {
  const options = { size: PAGE_SIZE, active: false, bar: SURFACE.night.wellLip, with: [use(page)] }
  return scrollArea(
    name,
    options,
    column(
      'Rows',
      { gap: 10 },
      rows.map((row) => row.build()),
    ),
  )
}

/**
 * `beside` takes functions, so that extra nodes are made anew with each build instead of being
 * shared between pages.
 */
export function heading(label: TextKey, ...beside: (() => Node)[]): OptionRow {
  const title = { x: 24 - ROW_WIDTH / 2, y: -6, align: 'left', fontSize: 38, color: TEXT.gold, width: 600 } as const
  return {
    build: () =>
      node(
        label,
        { size: [ROW_WIDTH, 76] },
        bigText('Label', phrase(label), title),
        beside.map((make) => make()),
      ),
  }
}

export interface TickOption extends Option<boolean> {
  set(on: boolean): void
  note?: TextKey
  /** Comes between the click and the change, which it may delay or drop. */
  guard?(on: boolean, change: () => void, page: OptionPage): void
}

/**
 * The result promises `show`, which is optional in `OptionRow`, so that a caller can redraw this
 * one row by itself.
 */
export function tickRow(option: TickOption): OptionRow & { show(row: Node): void } {
  const { label, note, guard, restore } = option
  const show = (row: Node) => {
    // A row whose option has no `isShown` is always visible.
    row.active = option.isShown?.() ?? true
    setTicked(row.at('Tick'), option.get())
  }
  return {
    build: () =>
      settingRow(
        label,
        phrase(label),
        { width: ROW_WIDTH, note: note && phrase(note), isAllButton: true },
        tickBox('Tick'),
      ),
    connect: (row, page) =>
      row.at('Tick').on('click', () => {
        // The wanted value is fixed at the click, so a guard that answers later still sets what
        // was asked for.
        const on = !option.get()
        const change = () => {
          // A guard may call back when the page has already gone.
          if (!page.valid) return
          option.set(on)
          show(row)
        }
        if (guard) guard(on, change, page)
        else change()
      }),
    show,
    restore,
  }
}

export function sliderRow(option: Option<number> & { set(share: number): void; tone: Tone }): OptionRow {
  const { label, tone, restore } = option
  return {
    build: () => settingRow(label, phrase(label), { width: ROW_WIDTH }, slider('Slider', { width: 760, tone })),
    // `set` is handed over as a bare function, so it must not depend on `this`. Unlike the other
    // rows, this one is not redrawn after a change.
    connect: (row) => row.at('Slider').on('change', option.set),
    show(row) {
      row.get(SliderView, 'Slider').value = option.get()
    },
    restore,
  }
}

/** `get` returns the value in words; `step` is given -1 or 1. */
export function stepperRow(option: Option<string> & { step(direction: number): void }): OptionRow {
  const { label, restore } = option
  const show = (row: Node) => {
    row.active = option.isShown?.() ?? true
    setText(row.at('Stepper/Label'), option.get())
  }
  return {
    build: () => settingRow(label, phrase(label), { width: ROW_WIDTH }, stepper('Stepper', { width: 520 })),
    connect: (row) =>
      row.at('Stepper').on('step', (direction: number) => {
        // The step has to come first, because `show` asks the option for its new words and whether
        // the row is still to be seen.
        option.step(direction)
        show(row)
      }),
    show,
    restore,
  }
}
