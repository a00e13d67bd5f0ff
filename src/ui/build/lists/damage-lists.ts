// What share of a player's damage each kind and each source has dealt.
import { range } from '@/data/range'
import { DamageDetailType, EventKey, HitType } from '@/data/vocab'
import { assets, type Node, Sprite } from '@/engine'
import { BattleAnalysisManager } from '@/managers'
import { inWriting, text } from '@/texts/text'
import { iconPath } from '@/ui/common/icons'
import { wholeNumber } from '@/ui/common/texts'
import { Bar, setText, widenValue, withoutColors } from '@/ui/kit'
import { ListPanel } from './list-panel'

interface Share {
  name: string
  damage: number
  picture?: string
}

/**
 * The second entry begins the text key: the skill with id 12 is named by "skill_name_12".
 */
const SOURCE_NAMES = [
  [DamageDetailType.SKILL, 'skill_name'],
  [DamageDetailType.BULLET, 'special_word_name'],
  [DamageDetailType.SUMMON, 'minion_real_name'],
] as const

abstract class DamageList extends ListPanel<Share> {
  protected abstract shares(): Share[]

  protected override subscribe(): void {
    // Redraws without the entrance animation, which also leaves the list where the player has
    // scrolled it.
    this.listen(EventKey.PROPERTY_REFRESH, () => this.refreshAll())
  }

  /**
   * Sources without damage get no row, and the largest comes first. If nothing remains, the panel
   * shows its "Empty" note.
   */
  protected entries(): Share[] {
    return this.shares()
      .filter(({ damage }) => damage > 0)
      .toSorted((a, b) => b.damage - a.damage)
  }

  protected fillRow(body: Node, { name, damage, picture }: Share): void {
    // 30 of 120 gives 0.25, written as 25.00%. Taking the larger of the two as divisor keeps the
    // share at 1 or below even if the total lags behind, and since entries() lets only positive
    // damage through, it is never zero.
    const share = damage / Math.max(damage, BattleAnalysisManager.Instance.getAllAccDamage(this.player))
    setText(body.at('Name'), name)
    setText(body.at('Value'), wholeNumber(damage))
    widenValue(body.at('Name'), body.at('Value'))
    setText(body.at('Share'), `${inWriting((100 * share).toFixed(2))}%`)
    body.get(Bar, 'Bar').value = share
    // Shares by source carry no picture, and their rows are built without an "Icon" node, so the
    // lookup must be skipped for them.
    if (picture) body.get(Sprite, 'Icon').frame = assets.frame(picture)
  }
}

export class DamageAnalysisScrollView extends DamageList {
  protected heading(): string {
    return text('common_damage_analysis_type')
  }

  protected shares(): Share[] {
    return range(HitType.DAMAGE_NORMAL, HitType.DAMAGE_HOLY).map((kind) => ({
      name: text(`damage_type_${kind}`),
      damage: BattleAnalysisManager.Instance.getAccDamageByHitType(this.player, kind),
      picture: iconPath('damage', kind),
    }))
  }
}

export class DamageDetailScrollView extends DamageList {
  protected heading(): string {
    return text('common_damage_analysis_detail')
  }

  /**
   * A rest of 0.3 rounds to 0 and is then dropped by entries(); from 0.5 on it rounds to 1 and
   * gets a row.
   */
  protected shares(): Share[] {
    const analysis = BattleAnalysisManager.Instance
    const named = SOURCE_NAMES.flatMap(([type, prefix]) =>
      [...analysis.getDamageDetailIdMap(this.player, type)].map(([id, damage]) => ({
        name: withoutColors(text(`${prefix}_${id}`)).trim(),
        damage,
      })),
    )
    // Rounded, since sums of fractions leave a tiny rest that belongs to no source.
    return [
      ...named,
      { name: text('common_others'), damage: Math.round(analysis.getDamageDetailOtherDamage(this.player)) },
    ]
  }
}
