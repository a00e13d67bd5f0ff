// What a tooltip says, for each kind of request.
import type { SkillData, TagData } from '@/data/records'
import { SkillType, type SpecialWordType, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { colored } from '@/ui/kit'
import { type DescriptionItemData, DescriptionType } from './description-item-data'
import { type ItemRecord, isShownLocked } from './item-records'

export const TOOLTIP_COLORS = {
  quiet: '#A3C5C4',
  effect: '#DDFFFE',
  count: '#FFFBA2',
  missing: '#FF5555',
  bonus: '#55FF5C',
}
/** A tag's last threshold pays again for this many more. */
const REPEAT_EVERY = 3

/**
 * Each writer sets only the fields that its kind of item has; the rest stay undefined.
 */
export interface TooltipContent {
  title?: string
  level?: string
  kind?: string
  description?: string
  effects?: string
  tags?: readonly TagType[]
  /** A weapon or skill whose figures may be shown, at the level that it can have. */
  figures?: { skill: SkillData; level: number }
  thresholds?: string
  /** The condition of an item that is not unlocked yet. */
  lock?: string
  glossary?: readonly SpecialWordType[]
}

/**
 * A maximum of 0 means no limit: 7 capped by 5 gives 5, but 7 capped by 0 stays 7. `ofItem` writes
 * that same 0 as ∞.
 */
const capped = (level: number, max: number) => (max === 0 ? level : Math.min(level, max))

/**
 * With 3 of 10 reached, the condition is followed by " (3/ 10 )", the 3 in the colour for what is
 * missing. A needed value of 0 has no progress to count, so the brackets are left out.
 */
function lockText(record: ItemRecord): string {
  const need = record.getUnlockConditionNeedValue()
  const progress =
    need === 0 ? '' : ` (${colored(TOOLTIP_COLORS.missing, record.getUnlockConditionCurValue())}/ ${need} )`
  return colored(TOOLTIP_COLORS.effect, record.getUnlockConditionInfo() + progress)
}

/**
 * Shared by abilities, talents, weapons and skills. `level` is printed as given, so callers cap it
 * first. A locked item gets its condition in place of the glossary, never both.
 */
function ofItem(record: ItemRecord, kindKey: TextKey, level: number, max: number, effects: string): TooltipContent {
  return {
    title: record.getNameStr(),
    level: text('common_level', `${level}/${max || '∞'}`),
    kind: text(kindKey),
    description: record.getDescStr(),
    effects,
    tags: record.getTagTypes(),
    ...(isShownLocked(record) ? { lock: lockText(record) } : { glossary: record.getSpecialWordTypes() }),
  }
}

/** One threshold of a tag, counted from 1; `player` -1 describes it for nobody in particular. */
function thresholdLine(tag: TagData, threshold: number, player: number): string {
  const property = tag.getPropertyData(threshold)
  if (!property) return ''
  const { quiet, effect, count: bright, bonus } = TOOLTIP_COLORS
  const need = tag.getTagNeedNum(threshold)
  const repeats = tag.isLastLevel(threshold)
  // Null stands for nobody in particular: the line then shows the bare threshold and is written as
  // if it were reached.
  const count = player < 0 ? null : CharaDataManager.Instance.getTagNum(player, tag.getTagType())
  // The count stops at the threshold, so 5 tags for a threshold of 4 read 4/4.
  const once = count === null ? `${need}` : `${Math.min(count, need)}/${need}`
  // A repeating threshold of 6 reads (6/9/12/...), whatever the player's count is.
  const steps = `(${repeats ? `${need}/${need + REPEAT_EVERY}/${need + 2 * REPEAT_EVERY}/...` : once})`
  if (count !== null && count < need) {
    return `${colored(quiet, steps)} ${colored(quiet, property.getDescStrByLevel(player, 1, false, false))}`
  }
  let gain = property.getDescStrByLevel(player, 1)
  if (count !== null && repeats) {
    // The count is at least `need` here, because the branch above has returned otherwise, so there
    // is at least one stack. With a threshold of 6, 8 tags give 1 stack and 12 give 3.
    const stacks = Math.floor((count - need) / REPEAT_EVERY) + 1
    const inPercent = property.isValuePercentage()
    // A percentage is stored as a fraction: 0.05 with 3 stacks becomes 15. Rounding also removes
    // the floating-point remainder of such products.
    const total = Math.round(property.getPropertyValueByLevel(1) * stacks * (inPercent ? 100 : 1))
    gain += ` ${text('property_current_tip', colored(bonus, `+${total}${inPercent ? '%' : ''}`))}`
  }
  return `${colored(bright, steps)} ${colored(effect, gain)}`
}

type Writer = (request: DescriptionItemData) => TooltipContent | undefined

/**
 * Partial, so a kind without a writer is allowed; `tooltipContent` then returns undefined, just as
 * for a missing record.
 */
const WRITERS: Partial<Record<DescriptionType, Writer>> = {
  [DescriptionType.Inventory]({ itemId, level: asked, needShowCharaIndex: player, needShowLevelChange: change }) {
    const ability = BattleConfigDataManager.Instance.getInventoryData(itemId)
    if (!ability) return undefined
    const level = capped(asked, ability.getMaxNum())
    return ofItem(ability, 'common_ability', level, ability.getMaxNum(), ability.getInfoStr(player, level, change))
  },
  [DescriptionType.Module]({ itemId, level: asked, needShowCharaIndex: player, needShowLevelChange: change }) {
    const talent = BattleConfigDataManager.Instance.getModuleData(itemId)
    if (!talent) return undefined
    const level = capped(asked, talent.getMaxLevel())
    return ofItem(talent, 'common_talent', level, talent.getMaxLevel(), talent.getInfoStr(player, level, change))
  },
  [DescriptionType.Skill]({ itemId, level: asked, needShowCharaIndex: player }) {
    const skill = BattleConfigDataManager.Instance.getSkillData(itemId)
    if (!skill) return undefined
    // Unlike the other kinds, a skill's maximum depends on the player.
    const max = skill.getSkillMaxLevel(player)
    const level = capped(asked, max)
    const kindKey = skill.getSkillType() === SkillType.Main ? 'common_weapon' : 'common_skill'
    // The figures get the capped level, so the bars and the level in the title row agree.
    return { ...ofItem(skill, kindKey, level, max, skill.getInfoStrWithLevels(player)), figures: { skill, level } }
  },
  [DescriptionType.Tag]({ itemId, needShowCharaIndex: player }) {
    const tag = BattleConfigDataManager.Instance.getTagData(itemId)
    if (!tag) return undefined
    // Thresholds count from 1, hence the shifted index.
    const lines = Array.from({ length: tag.getPropertyCount() }, (_, index) => thresholdLine(tag, index + 1, player))
    return {
      title: tag.getNameStr(),
      kind: text('common_specialization'),
      thresholds: lines.join('\n'),
      glossary: tag.getSpecialWordTypes(),
    }
  },
  // Shows the part between the first and second underscore: "a_b_c" gives "b". Without an
  // underscore `effects` stays undefined.
  [DescriptionType.DailyChallenge]: ({ customStr }) => ({
    title: text('daily_challenge_title'),
    description: text('daily_challenge_desc'),
    effects: customStr.split('_')[1],
  }),
  [DescriptionType.Custom]: ({ customStr }) => ({ effects: customStr }),
}

/** Nothing for a request whose item has no record. */
export function tooltipContent(request: DescriptionItemData): TooltipContent | undefined {
  // The check for 0 comes before the choice of writer and so applies to every kind, including
  // those that read only `customStr`.
  return request.itemId === 0 ? undefined : WRITERS[request.descriptionType]?.(request)
}
