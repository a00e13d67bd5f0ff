/*
 * Shows a past run as a row of the list, with its result, dates, difficulty and a build for each
 * player. `recordItem` makes the row with empty labels, and the `UIRecordItem` on it fills them
 * whenever the list binds an entry. Node names link the two: the keys of `lines` are the names of
 * the labels. The detail button passes the run to the `parentView` of its entry, so the row needs
 * no import of the controller.
 */
import { Formatter } from '@/app/text/formatter'
import { InstanceDifficulty } from '@/data/vocab'
import { type Node, use } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { difficultyName } from '@/ui/common/texts'
import {
  bigText,
  button,
  INK,
  ListCell,
  mix,
  phrase,
  plainText,
  type Size,
  SURFACE,
  setText,
  setTextColor,
  TEXT,
  TYPE,
  well,
} from '@/ui/kit'
import type { PastRun, Result } from './past-runs'
import { recordBuild, UIRecordBuild } from './record-build'

/**
 * The tabs read the same keys, so a result has one name on its tab and in its rows.
 */
export const RESULT_LOOKS: Record<Result, { key: TextKey; color: string }> = {
  win: { key: 'record_tab_win', color: '#55FF5C' },
  lose: { key: 'record_tab_lose', color: '#FF5555' },
  endless: { key: 'game_infinite_short', color: '#55F8FF' },
}

export interface RecordEntry {
  run: PastRun
  parentView: { onClickDetailBtn(run: PastRun): void }
}

function difficultyOf({ record, snapshot }: PastRun): string {
  const difficulty = snapshot.getInstanceDifficulty()
  // Below `HELL` the value stored with the record is passed over, and 0 goes into the name.
  const erosion = difficulty >= InstanceDifficulty.HELL ? record.getTotalCustomDifficultyValue() : 0
  return difficultyName(difficulty, erosion)
}

/** A row of the records. */
class UIRecordItem extends ListCell<RecordEntry> {
  private entry: RecordEntry | null = null

  override onLoad(): void {
    super.onLoad()
    // Bound once for the life of the row. It reads `entry` at the press, so a recycled row opens
    // the run it shows now.
    this.node.at('DetailBtn').on('click', () => this.entry?.parentView.onClickDetailBtn(this.entry.run))
  }

  override onBindItem(_index: number, entry: RecordEntry): void {
    this.entry = entry
    const { record, snapshot, result } = entry.run
    const { key, color } = RESULT_LOOKS[result]
    // `pastRuns` drops a run whose chapter is not in the tables, so the empty name below is only a
    // fallback.
    const chapter = BattleConfigDataManager.Instance.getInstanceData(snapshot.getInstanceId())
    const lines = {
      Result: text(key),
      Time: record.getRecordLocalTimeStr(),
      Instance: chapter ? text(`instance_name_${chapter.getInstanceType()}`) : '',
      Difficulty: text('common_named_value', text('common_difficulty'), difficultyOf(entry.run)),
      Days: `${text('battle_dead_passed_day')} ${snapshot.getCurDayCount()}`,
      PlayTime: `${text('battle_dead_game_time')} ${Formatter.formatTimeStr(Math.round(snapshot.getGameRealStartPlayTime()))}`,
    }
    for (const [name, line] of Object.entries(lines)) setText(this.node.at(name), line)
    setTextColor(this.node.at('Result'), color, mix(color, INK, 0.5))
    for (const player of [0, 1]) {
      const strip = this.node.at(`Build${player}`)
      // A recycled row may go from a run of two to a run of one, so the second strip is switched
      // off as well as on.
      strip.active = player < snapshot.getPlayerNum()
      if (strip.active) strip.get(UIRecordBuild).setData(snapshot, player)
    }
  }
}

export const RECORD_HEIGHT = 244

export function recordItem(size: Size): Node {
  // Positions count from the middle of the row: at a width of 1372, `left` is 28 - 686 = -658. The
  // second column then starts at -328, the second strip at 12, and the button stands at 558.
  const left = 28 - size[0] / 2
  const column = (x: number, width: number) => ({ x: left + x, width, align: 'left' as const })
  const [first, second, third] = [column(0, 310), column(330, 370), column(720, 380)]
  const upper = { y: 78, color: SURFACE.night.text }
  const lower = { y: 32, fontSize: TYPE.small, color: TEXT.soft }
  return well(
    'UIRecordItem',
    { size, with: [use(UIRecordItem)] },
    bigText('Result', '', { ...first, y: 80 }),
    plainText('Time', '', { ...first, ...lower }),
    plainText('Instance', '', { ...second, ...upper, fontSize: 32, color: TEXT.gold }),
    plainText('Days', '', { ...second, ...lower }),
    plainText('Difficulty', '', { ...third, ...upper }),
    plainText('PlayTime', '', { ...third, ...lower }),
    button('DetailBtn', phrase('record_detail'), {
      x: -left - 100,
      y: 58,
      width: 200,
      height: 'small',
      focusPriority: 1,
    }),
    [0, 1].map((player) => recordBuild(`Build${player}`, { x: left + player * 670, y: -54 })),
  )
}
