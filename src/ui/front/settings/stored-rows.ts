// Rows for the settings that the profile keeps. Each takes its label, its value and its reset from the setting.
import { LEVELS, type LevelName, type Setting, SWITCHES, type SwitchName } from '@/data/profile/settings'
import { DataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import type { Tone } from '@/ui/kit'
import { type OptionRow, sliderRow, stepperRow, type TickOption, tickRow } from './option-page'

/**
 * The profile is looked up on each call, so a row that was built earlier still reads and writes
 * the current instance.
 */
const profile = () => DataManager.Instance

/**
 * A kept setting gets no restore function. Otherwise the method name is put together from the
 * setting's name, so a new name needs its `default…` method in the profile beside the getter and
 * setter used below.
 */
function restorerOf(name: SwitchName | LevelName, setting: Setting<unknown>) {
  return setting.isKept ? undefined : () => profile()[`default${name}`]()
}

export function switchRow(name: SwitchName, more: Pick<TickOption, 'note' | 'guard'> = {}) {
  return tickRow({
    label: SWITCHES[name].label,
    get: () => profile()[`is${name}On`](),
    set: (on) => profile()[`set${name}`](on),
    restore: restorerOf(name, SWITCHES[name]),
    ...more,
  })
}

function levelOption(name: LevelName) {
  return {
    label: LEVELS[name].label,
    get: () => profile()[`get${name}`](),
    set: (level: number) => profile()[`set${name}`](level),
    restore: restorerOf(name, LEVELS[name]),
  }
}

export const shareRow = (name: LevelName, tone: Tone): OptionRow => sliderRow({ ...levelOption(name), tone })

/** A stored number that is no mode counts as the first. */
export function modeRow(name: LevelName, modes: readonly TextKey[], isShown?: () => boolean): OptionRow {
  const { label, get, set, restore } = levelOption(name)
  // A stored 7 among three modes finds no entry and yields 0, for the text shown as well as for
  // the next step.
  const current = () => (modes[get()] ? get() : 0)
  return stepperRow({
    label,
    isShown,
    get: () => text(modes[current()]),
    // Adding the length keeps the remainder from going negative: with three modes, one step back
    // from 0 gives (0 - 1 + 3) % 3 = 2, the last mode.
    step: (direction) => set((current() + direction + modes.length) % modes.length),
    restore,
  })
}
