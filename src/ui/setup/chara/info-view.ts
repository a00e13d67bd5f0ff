/*
 * Writes the chosen character's name, texts, three stats and records into the summary panel, and
 * lets the stat bars glide to their lengths. `show` stores the target shares, and `update` moves
 * the bars towards them frame by frame. `STATS` sets the order of rows, bars and shares alike, so
 * an index means the same stat in all of them.
 */
import type { RoleData } from '@/data/records'
import { clamp, lerp, type Node, type NodeOptions, node, use } from '@/engine'
import { DataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { inWriting, text } from '@/texts/text'
import { Bar, bar, column, phrase, plainText, setText, TEXT, TONE, type Tone } from '@/ui/kit'
import { fadeInTurn } from '../blocks'
import { themedText } from '../palette'
import { INNER_WIDTH, showRecords, showTexts, summaryPanel, TEXT_WELL } from '../summary-panel'
import { RoleView } from './role-view'

const BAR_WIDTH = 140
/**
 * The length, out of `BAR_WIDTH`, from which the bars set out when the panel is opened for a
 * player.
 */
const START_WIDTH = 45
/**
 * Keeps a very low stat visible as a short bar.
 */
const LEAST_SHARE = 0.2
/** The share of the way to its length that a bar goes in each frame. */
const GROWTH = 0.1

/**
 * `full` is the value that fills the bar: 85 health out of 170 fills half. Anything above it shows
 * only in the written number.
 */
const STATS: { title: TextKey; tone: Tone; full: number; of: (role: RoleData) => number }[] = [
  { title: 'common_max_hp', tone: TONE.health, full: 170, of: (role) => role.getMaxHp() },
  { title: 'common_attack_damage', tone: TONE.orange, full: 15, of: (role) => role.getAttackDamage() },
  { title: 'common_move_speed', tone: TONE.teal, full: 5, of: (role) => role.getMoveSpeed() },
]

/** Who the chosen character is, how strong, and what it has won. */
export class UIMainCharaInfoView extends RoleView {
  private bars: Bar[] = []
  private shares: number[] = []

  override onLoad(): void {
    // Collected once, as the rows are built with the panel and do not change afterwards.
    this.bars = this.node.getComponentsInChildren(Bar)
  }

  override update(): void {
    // Counts by the shares, which are empty until the first `show`, so the bars stand still before
    // then. Each frame closes a tenth of the remaining gap: from 0.32 towards 0.5, the first step
    // adds 0.018.
    for (let i = 0; i < this.shares.length; i++) this.bars[i].value = lerp(this.bars[i].value, this.shares[i], GROWTH)
  }

  override setCharaIndex(charaIndex: number, isSubRole: boolean): void {
    // Must come before the base method, which shows the character at once. Only here do the bars
    // start over; after a pick they move on from where they are.
    for (const each of this.bars) each.value = START_WIDTH / BAR_WIDTH
    super.setCharaIndex(charaIndex, isSubRole)
  }

  protected show(role: RoleData, withFade: boolean): void {
    const label = text(this._isSubRole ? 'main_cur_sub_chara' : 'main_cur_chara')
    const title = text('common_named_value', label, role.getNameStr())
    const texts = showTexts(this.node, { title, info: role.getInfoStr(), desc: role.getDescStr() })
    if (withFade) fadeInTurn(texts)

    const stats = this.node.at('Stats')
    // Hidden for a sub-character, though the values below are still written.
    stats.active = !this._isSubRole
    for (const [index, stat] of STATS.entries()) setText(stats.children[index].at('Value'), inWriting(stat.of(role)))
    // An attack of 1.5 out of 15 would be 0.1 and is raised to 0.2; 20 out of 15 is cut to 1.
    this.shares = STATS.map((stat) => clamp(stat.of(role) / stat.full, LEAST_SHARE, 1))

    showRecords(this.node, (chapter) => ({
      difficulty: DataManager.Instance.getRolePassedMaxInstanceDifficulty(role.getRoleType(), chapter),
      erosion: DataManager.Instance.getRolePassedMaxCustomDifficultyValue(role.getRoleType(), chapter),
    }))
  }
}

export function charaInfoView(place: NodeOptions): Node {
  // `show` fills these rows by index and by the name Value, so they must stay one per entry of
  // `STATS`, in its order.
  const rows = STATS.map(({ title, tone }) =>
    node(
      'Stat',
      { size: [0, 46] },
      plainText('Title', phrase(title), { x: -370, align: 'left', fontSize: 24, width: 144, with: [themedText()] }),
      bar('Bar', { x: -76 - BAR_WIDTH / 2, size: [BAR_WIDTH, 20], tone }),
      plainText('Value', '', { align: 'right', fontSize: 26, color: TEXT.gold, width: 62 }),
    ),
  )
  return summaryPanel(
    { ...place, textWidth: 670, with: [use(UIMainCharaInfoView)] },
    column('Stats', { x: INNER_WIDTH / 2 - 20, y: TEXT_WELL.y - 3, gap: 0 }, rows),
  )
}
