/*
 * Builds one player's side of the day's tally, a row for each statistic, and starts its animation.
 * The seat decides where the bars stand and which way they grow; from it each row's bar, number,
 * caption and crown are placed. The scores are worked out once as the rows are made and handed to
 * the row component, which does the counting and crowning.
 */
import { Formatter } from '@/app/text/formatter'
import { Component, type Node, node, use } from '@/engine'
import { BattleProcessManager, CharaDataManager, LanguageManager } from '@/managers'
import { inWriting } from '@/texts/text'
import { bar, bigText, icon, phrase, row, TEXT, TONE, type Tone, TYPE } from '@/ui/kit'
import { DAY_STATS, type DayStat, scoreOf } from './day-stats'
import { TallyRow } from './tally-row'

/**
 * The five rows stand at 300, 182, 64, -54 and -172.
 */
const TOP_ROW = 300
const ROW_STEP = 118
const BAR_HEIGHT = 56
const TONES: Record<DayStat['name'], Tone> = {
  income: TONE.gold,
  damage: TONE.red,
  hurt: TONE.purple,
  heal: TONE.green,
  move: TONE.teal,
}

/** Where a player's bars stand, which way they grow, and how far from their root the captions are. */
interface Seat {
  /**
   * The middle of the bars; their root lies half a width from it, against the direction of growth.
   */
  x: number
  width: number
  grows: 1 | -1
  /**
   * Left out where the other player's rows already carry the captions.
   */
  captionGap?: number
}

/**
 * The root is at 70 - 400 = -330 and the captions at -430. For two players the roots are at -102
 * and 102, so player 0's gap of 102 puts the shared captions at 0.
 */
const ALONE: Seat = { x: 70, width: 800, grows: 1, captionGap: 100 }
/** Two players' bars grow outwards from the captions that they share. */
const TOGETHER: Seat[] = [
  { x: -342, width: 480, grows: -1, captionGap: 102 },
  { x: 342, width: 480, grows: 1 },
]

const signed = (value: number) => (value > 0 ? `+${value}` : `${value}`)
const percent = (share: number) => `${inWriting(signed(Formatter.fixNum(100 * share, 1)))}%`

/** What turned the coins that were picked up into the player's income. */
function incomeExtras(player: number): Node[] {
  const stats = CharaDataManager.Instance
  // A value of 0 gives an empty list, which `flat` drops, so the row closes up. A loss is shown in
  // the bad colour whatever `gain` says.
  const extra = (name: string, value: number, text: string, gain = TEXT.good) =>
    value === 0 ? [] : bigText(name, `(${text})`, { fontSize: TYPE.smallest, color: value > 0 ? gain : TEXT.bad })
  const addition = stats.getCalCurDayIncomeAdd(player)
  const multiplier = stats.getCalCurDayIncomeMulti(player)
  const reward = BattleProcessManager.Instance.getBossRewardRate()
  const rewardName = LanguageManager.Instance.getText('battle_reward_rate_tip').trimEnd()
  return [
    extra('IncomeExtraAdd', addition, signed(addition)),
    extra('IncomeExtraMulti', multiplier, percent(multiplier)),
    extra('IncomeExtraReward', Math.max(0, reward), `${rewardName} ${percent(reward)}`, TEXT.gold),
  ].flat()
}

/**
 * The picture and texts are found by the statistic's name, so a new one needs its own icon, title
 * and king text.
 */
function caption({ name }: DayStat, x: number): Node {
  return node(
    'Caption',
    { x },
    icon('Icon', `tally_${name}`, 76, { y: 14 }),
    bigText('Title', phrase(`day_end_${name}_title`), { y: -41, fontSize: 26, shade: '#c9b8f0', width: 176 }),
  )
}

/**
 * Stays inactive until `TallyRow` crowns the row, and that flag also keeps it from being crowned
 * twice. The crown's x is provisional: `TallyRow` keeps its sign but moves it to the end of the
 * fill, so it must not be 0.
 */
function kingMark({ name }: DayStat, { width, grows }: Seat): Node {
  return node(
    'WinNode',
    { active: false },
    icon('Crown', 'sign_crown', 64, { x: (grows * width) / 2, y: 26, angle: -grows * 8 }),
    bigText('Label', phrase(`day_end_${name}_king`), {
      x: grows * (width / 2 + 36),
      fontSize: TYPE.body,
      color: TEXT.gold,
      shade: '#d9862a',
      align: grows > 0 ? 'left' : 'right',
      width: 260,
    }),
  )
}

function tallyRow(stat: DayStat, place: number, player: number, seat: Seat): Node {
  const { width, grows, captionGap } = seat
  const tone = TONES[stat.name]
  const root = (-grows * width) / 2
  const align = grows > 0 ? 'left' : 'right'
  // `TallyRow` finds these parts by name. The body starts transparent and is animated on its own,
  // while the outer node keeps the row's place.
  const body = node(
    'AnimNode',
    { opacity: 0 },
    bar('Bar', { size: [width, BAR_HEIGHT], tone, mirror: grows < 0 }),
    bigText('ProcessLabel', '0', { x: root + grows * 18, y: 2, fontSize: 34, shade: tone.light, align }),
    stat.base &&
      row('Extras', { x: root + grows * 8, y: 54, gap: 8, anchor: [grows > 0 ? 0 : 1, 0.5] }, incomeExtras(player)),
    captionGap !== undefined && caption(stat, root - grows * captionGap),
    kingMark(stat, seat),
  )
  return node(stat.name, { y: TOP_ROW - place * ROW_STEP, with: [use(TallyRow)] }, body)
}

/** A player's five bars. */
export class UIBattleDayEndBars extends Component {
  /** Reads the day's numbers, so it must come before the income is paid. */
  initCharaIndex(player: number): void {
    const seat = BattleProcessManager.Instance.isMultiPlayer() ? TOGETHER[player] : ALONE
    this.node.x = seat.x
    for (const [place, stat] of DAY_STATS.entries()) {
      const line = this.node.addChild(tallyRow(stat, place, player, seat))
      // The score is a snapshot, so coins paid while the bars count don't change it.
      line.get(TallyRow).play(scoreOf(stat, player), place, player)
    }
  }

  /**
   * Expects a `TallyRow` on each child, so nothing else may be added under this node.
   */
  finish(): void {
    for (const line of this.node.children) line.get(TallyRow).finish()
  }
}
