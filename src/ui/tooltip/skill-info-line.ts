import { fixNum } from '@/core/rounding'
import type { SkillData } from '@/data/records'
import { SkillType } from '@/data/vocab'
import { Component, clamp, Label, lerp, type Node, node, sprite, use } from '@/engine'
import { CharaDataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { inWriting } from '@/texts/text'
import { mix, onPhone, phrase, plainText, plate, SURFACE, setText, setTextColor, TEXT, TONE, TYPE } from '@/ui/kit'

const FULL_WIDTH = 124
const SHORTEST = 22
/** The number stands beside its bar, with room for "old -> new". */
const NUMBER_WIDTH = 144
const ICON_ROOM = 50
const NARROWEST_BESIDE = 460
/** A thin bar is a small picture of the other, so that its ends stay round. */
const THIN_SCALE = 0.4
/** The share of the way to its length that a bar goes in each frame. */
const GROWTH = 0.1
const LEAST_STEP = 0.0001

interface Figure {
  titleKey: TextKey
  color: string
  value(skill: SkillData, level: number): number
  /** The value at which the bar is full. */
  full: number
  /** In place of `full` for a main weapon. */
  fullOfWeapon?: number
}

// biome-ignore format: one figure a line
const FIGURES: readonly Figure[] = [
  { titleKey: 'common_damage', color: TONE.red.face, full: 4, value: (skill, level) => skill.getDamageRate(level) },
  { titleKey: 'common_cd', color: TONE.purple.face, full: 12, fullOfWeapon: 2, value: (skill, level) => skill.getAttackCooldown(level) },
  { titleKey: 'common_wave', color: TONE.gold.face, full: 10, value: (skill, level) => skill.getWaveNum(level) },
  { titleKey: 'common_split_num', color: TONE.green.face, full: 10, value: (skill, level) => skill.getSplitNum(level) },
  { titleKey: 'common_damage_count', color: TONE.pink.face, full: 6, value: (skill, level) => skill.getDamageCount(level) || Infinity },
  { titleKey: 'common_back_power', color: TONE.orange.face, full: 80, value: (skill, level) => skill.getBackPower(level) },
  { titleKey: 'common_scale', color: TONE.teal.face, full: 3, value: (skill, level) => skill.getScaleRate(level) },
  { titleKey: 'common_life_time', color: TONE.blue.face, full: 8, value: (skill, level) => skill.getLifeTime(level) },
]

const written = (value: number) => (value === Infinity ? '∞' : inWriting(fixNum(value, 4)))

/** One of a weapon's eight figures as a bar. */
export class SkillInfoLine extends Component {
  static override prefabFields = ['figure']

  figure = FIGURES[0]
  private readonly shares = { ProcessFill: 0, ProcessFillBack: 0 }
  private fullWidth = FULL_WIDTH
  /** Lines stay active behind every fight, where they must cost nothing. */
  private isGrowing = true

  /** With `showChange`, a figure that differs at the player's present level reads "old -> new". */
  setData(skill: SkillData, level: number, player: number, showChange: boolean): void {
    const { figure } = this
    this.isGrowing = true
    const value = figure.value(skill, level)
    const owned = showChange && player >= 0 ? CharaDataManager.Instance.getSkillLevel(player, skill.getSkillId()) : 0
    const old = owned > 0 && level > 1 && value !== Infinity ? figure.value(skill, owned) : value
    const full = (skill.getSkillType() === SkillType.Main && figure.fullOfWeapon) || figure.full
    this.shares.ProcessFill = clamp(Math.min(old, value) / full, 0, 1)
    this.shares.ProcessFillBack = clamp(Math.max(old, value) / full, 0, 1)
    this.node.at('ProcessFillBack').active = old !== value
    setText(this.node.at('ProcessLabel'), old === value ? written(value) : `${written(old)} -> ${written(value)}`)
    setTextColor(this.node.at('ProcessLabel'), old === value ? TEXT.gold : TEXT.good)
  }

  /** In a narrow line, and beside a phone's larger letters, the bar is thin and lies below the words. */
  setWidth(width: number): void {
    const { node } = this
    const isStacked = onPhone(true, width < NARROWEST_BESIDE)
    const [left, right, textY] = [ICON_ROOM - width / 2, width / 2, isStacked ? 7 : 0]
    const numberWidth = isStacked ? (right - left) * 0.55 : NUMBER_WIDTH
    node.box.setSize(width, isStacked ? 46 : 36)
    node.at('Icon').x = 20 - width / 2
    node.at('Title').setPosition(left, textY)
    node.get(Label, 'Title').maxWidth = right - left - (isStacked ? 0 : NUMBER_WIDTH + FULL_WIDTH + 8)
    node.at('ProcessLabel').setPosition(right, textY)
    node.get(Label, 'ProcessLabel').maxWidth = numberWidth - 10
    this.fullWidth = isStacked ? (right - left) / THIN_SCALE : FULL_WIDTH
    this.isGrowing = true
    node.at('ProcessBg').box.width = this.fullWidth
    for (const name of ['ProcessBg', 'ProcessFillBack', 'ProcessFill']) {
      const strip = node.at(name)
      strip.setPosition(isStacked ? left : right - NUMBER_WIDTH - FULL_WIDTH, isStacked ? -16 : 0)
      strip.setScale(isStacked ? THIN_SCALE : 1)
    }
  }

  override update(): void {
    if (this.isGrowing) this.isGrowing = this.grow('ProcessFill') + this.grow('ProcessFillBack') > LEAST_STEP
  }

  /** Returns how far the bar has moved. */
  private grow(name: keyof SkillInfoLine['shares']): number {
    const { box } = this.node.at(name)
    const before = box.width
    box.width = Math.max(SHORTEST, lerp(box.width, this.fullWidth * this.shares[name], GROWTH))
    return Math.abs(box.width - before)
  }
}

/** The eight lines, for a column of that width. */
export function skillInfoLines(width: number, surface = SURFACE.choice): Node[] {
  const strip = (name: string, color: string, length: number) =>
    plate(name, color, 10, { x: width / 2 - NUMBER_WIDTH - FULL_WIDTH, size: [length, 22], anchor: [0, 0.5] })
  return FIGURES.map((figure, index) =>
    node(
      'SkillInfoLine',
      { size: [width, 36], with: [use(SkillInfoLine, { figure })] },
      sprite('Icon', `common/texture_load/skill_info_icon_${index + 1}/spriteFrame`, {
        x: 20 - width / 2,
        size: [40, 40],
      }),
      plainText('Title', phrase(figure.titleKey), {
        x: 50 - width / 2,
        align: 'left',
        fontSize: TYPE.small,
        color: surface.text,
        width: width - NUMBER_WIDTH - FULL_WIDTH - 58,
      }),
      strip('ProcessBg', surface.wellLip, FULL_WIDTH),
      strip('ProcessFillBack', mix(figure.color, '#ffffff', 0.6), SHORTEST),
      strip('ProcessFill', figure.color, SHORTEST),
      plainText('ProcessLabel', '', {
        x: width / 2,
        width: NUMBER_WIDTH - 10,
        align: 'right',
        fontSize: TYPE.small,
        color: TEXT.gold,
      }),
    ),
  )
}
