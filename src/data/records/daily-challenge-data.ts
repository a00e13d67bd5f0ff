/*
 * Picks the day's challenge rules from two ranges of the enum and renders them as coloured text.
 * Either `initDataWithCurTime` draws them with a seed made from the day's midnight, or
 * `initDataWithIds` takes a given list; before that the list is empty. Order matters, as the text
 * is split by position and not by kind.
 */
import { Utils } from '@/core/utils'
import { DailyChallengeType } from '@/data/vocab'
import { engine } from '@/engine'
import { text } from '@/texts/text'
import { range } from '../range'

/**
 * The MAX members are bounds and not rules, hence the - 1 here and below.
 */
const ALL_GIFTS = range(DailyChallengeType.TALENT_ON_DAY_END, DailyChallengeType.MAX_POSITIVE - 1)
const ALL_HANDICAPS = range(DailyChallengeType.HALF_ENERGY_RECOVERY, DailyChallengeType.MAX_NEGATIVE - 1)
export const DAILY_RULES: readonly DailyChallengeType[] = [...ALL_GIFTS, ...ALL_HANDICAPS]

const GIFTS = 2
const HANDICAPS = 4
const GREEN_LINE = '<color=#55FF5C>------------------------------</color>'
const RED_LINE = '<color=#FF5555>------------------------------</color>'

/** Six rules that are the same for everyone whose day began at the same moment: gifts first, then handicaps. */
export class DailyChallengeData {
  private ids: DailyChallengeType[] = []
  /**
   * Stays as it is when the rules come through `initDataWithIds`.
   */
  private today = '2077/12/31'

  /** Reseeds the shared logic generator, so it must not be called while a battle runs. */
  initDataWithCurTime(): void {
    const now = engine.platform.clock.now()
    const { year, month, day } = engine.platform.clock.local(now)
    this.today = [year, month, day].map((part) => String(part).padStart(2, '0')).join('/')

    const seed = engine.platform.clock.midnight(now)
    Utils.setRandomSeed(seed)
    const gifts = Utils.randomPick(ALL_GIFTS, GIFTS)
    // Seeded anew, so that the handicaps do not depend on how many rolls the gifts took.
    Utils.setRandomSeed(seed + 1)
    const handicaps = Utils.randomPick(ALL_HANDICAPS, HANDICAPS)
    this.ids = [...gifts, ...handicaps]
  }

  initDataWithIds(ids: readonly DailyChallengeType[]): void {
    this.ids = [...ids]
  }
  getChallengeIds(): readonly DailyChallengeType[] {
    return this.ids
  }
  hasChallengeId(type: DailyChallengeType): boolean {
    return this.ids.includes(type)
  }
  getTodayStr(): string {
    return this.today
  }

  getChallengeStr(): string {
    const rules = this.ids.map((id) => text(`daily_challenge_type_${id}`))
    // Six rules become eight entries: two gifts, a green line, a red line, four handicaps.
    if (rules.length > GIFTS) rules.splice(GIFTS, 0, GREEN_LINE, RED_LINE)
    return `${GREEN_LINE}\n${rules.join('\n')}\n${RED_LINE}`
  }
}
