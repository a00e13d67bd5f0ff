// The chosen Erosion options and blessings, as the profile has them.
import { BattleConstConfig } from '@/data/config/battle-const'
import { EventKey } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager, DataManager } from '@/managers'
import { text } from '@/texts/text'
import { erosionLevel } from '@/ui/common/run-facts'
import { whose } from '@/ui/common/texts'
import { colored, INK, setText, TEXT } from '@/ui/kit'
import { ListPanel } from './list-panel'

const ROW_PADDING = 14

/**
 * The part of an Erosion option or blessing that the lists need, so that describeChosen can serve
 * both.
 */
interface Option {
  getSortWeight(): number
  getDescStr(count: number): string
}

/**
 * Drops options whose count is not positive and describes the others with their count, by rising
 * sort weight. With equal weights the lower type comes first, so types 5 and 2 are listed as 2, 5.
 */
function describeChosen<Type extends number>(
  options: ReadonlyMap<Type, Option>,
  countOf: (type: Type) => number,
): string[] {
  return [...options]
    .filter(([type]) => countOf(type) > 0)
    .toSorted(([typeA, a], [typeB, b]) => a.getSortWeight() - b.getSortWeight() || typeA - typeB)
    .map(([type, option]) => option.getDescStr(countOf(type)))
}

abstract class ModifierList extends ListPanel<string> {
  /** The run setup shows the level elsewhere, and turns this off. */
  needShowTitleLevel = true
  protected abstract readonly color: string

  protected fillRow(body: Node, description: string): void {
    const line = body.at('Label')
    setText(line, colored(this.color, description))
    // Read after the text is set, since the number of wrapped lines decides it: a label 60 high
    // makes a row of 74. refreshAll updates the column's layout once the rows are filled.
    if (body.parent) body.parent.box.height = line.box.height + ROW_PADDING
  }
}

export class UIBattleDeadCustomDifficultyScrollView extends ModifierList {
  protected readonly color = '#D2C5FF'

  /**
   * RunModifiers inherits this, so it redraws on the same event; the blessing panels do not listen
   * for it.
   */
  protected override subscribe(): void {
    this.listen(EventKey.CUSTOM_DIFFICULTY_CHANGE, () => this.refreshAll())
  }

  protected heading(): string {
    if (!this.needShowTitleLevel) return text('custom_difficulty_selected')
    const total = DataManager.Instance.getTotalCustomDifficultyValue()
    // Added only above the maximum; a total equal to it is shown plain.
    const beyond = total > BattleConstConfig.MaxCustomDifficultyCount ? ` (${text('custom_difficulty_beyond')})` : ''
    return `${text('custom_difficulty_title')} ${text('common_level', total)}${beyond}`
  }

  protected entries(): string[] {
    const options = BattleConfigDataManager.Instance.getCustomDifficultyDataMap()
    return describeChosen(options, (type) => DataManager.Instance.getCustomDifficultyCount(type))
  }
}

const BLESSING_COLOR = '#FFF2D5'

/**
 * Serves as heading of a player's own panel and as title line inside RunModifiers.
 */
function blessingTitle(player: number): string {
  const total = DataManager.Instance.getTotalCustomBlessValue(player)
  return `${whose(player)}${text('custom_bless_title')} ${text('common_level', total)}`
}

function blessings(player: number): string[] {
  const options = BattleConfigDataManager.Instance.getCustomBlessDataMap()
  return describeChosen(options, (type) => DataManager.Instance.getCustomBlessCount(player, type))
}

export class UIBattleDeadCustomBlessScrollView extends ModifierList {
  protected readonly color = BLESSING_COLOR

  protected heading(): string {
    return this.needShowTitleLevel ? blessingTitle(this.player) : text('custom_bless_selected')
  }

  protected entries(): string[] {
    return blessings(this.player)
  }
}

/** The players with blessings, which count only at the highest difficulty. */
function blessedPlayers(): readonly number[] {
  const run = BattleProcessManager.Instance
  // Below the highest difficulty nobody counts as blessed, whatever the profile has stored.
  if (!run.isMaxInstanceDifficulty()) return []
  return run.getPlayerIndexes().filter((player) => DataManager.Instance.getTotalCustomBlessValue(player) > 0)
}

/**
 * True in just those cases where erosionPanels or blessingPanels finds something to show.
 */
export const hasModifiers = () => erosionLevel() > 0 || blessedPlayers().length > 0

/** One long list of the Erosion and of each player's blessings, under a title of their own. */
export class RunModifiers extends UIBattleDeadCustomDifficultyScrollView {
  /**
   * Heading and colour stay those of the Erosion. As fillRow puts that colour around every entry,
   * titles and blessings bring their own inside it.
   */
  protected override entries(): string[] {
    const underTitle = (player: number) => [
      `<outline color=${INK} width=5>${colored(TEXT.bright, blessingTitle(player))}</outline>`,
      ...blessings(player).map((line) => colored(BLESSING_COLOR, line)),
    ]
    // Two Erosion options and one player with three blessings make six rows: two, then the title,
    // then three.
    return [...super.entries(), ...blessedPlayers().flatMap(underTitle)]
  }
}

/** The "Erosion" panel of a column, if it has anything to tell. */
export function erosionPanels(column: Node): Node[] {
  // An empty array rather than a missing panel, so callers need no check of their own.
  return erosionLevel() > 0 ? [column.at('Erosion')] : []
}

/** The "Bless" panels of a column: those of all players, as soon as one of them is blessed. */
export function blessingPanels(column: Node): Node[] {
  // If player 1 alone is blessed in a run of two, Bless0 is returned as well.
  const players = blessedPlayers().length > 0 ? BattleProcessManager.Instance.getPlayerIndexes() : []
  return players.map((player) => column.at(`Bless${player}`))
}
