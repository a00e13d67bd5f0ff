import { Component } from '@/engine'
import { DamageAnalysisScrollView, DamageDetailScrollView } from '@/ui/build/lists/damage-lists'
import { PropertyScrollView } from '@/ui/build/stats/property-scroll-view'

/** The colour of a stat that is at its baseline. */
const NEUTRAL = '#D8E1FF'
const NEUTRAL_ON_RECORD = '#E3DBFF'

/** A player's stats beside the damage that they have led to. */
export class UIBattleStatusPropertyPage extends Component {
  setData(player: number, group: string): void {
    const { node } = this
    node.get(PropertyScrollView, 'Stats/List').init(player, group, group === 'UIRecord' ? NEUTRAL_ON_RECORD : NEUTRAL)
    for (const list of [node.get(DamageDetailScrollView, 'Sources'), node.get(DamageAnalysisScrollView, 'Kinds')]) {
      list.init(player)
      list.refreshAll(true)
    }
  }
}
