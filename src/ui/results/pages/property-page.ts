import { Component } from '@/engine'
import { DamageAnalysisScrollView, DamageDetailScrollView } from '@/ui/build/lists/damage-lists'
import { PropertyScrollView } from '@/ui/build/stats/property-scroll-view'

/** A player's stats beside the damage that they have led to. */
export class UIBattleStatusPropertyPage extends Component {
  setData(player: number, group: string): void {
    const { node } = this
    node.get(PropertyScrollView, 'Stats/List').init(player, group)
    for (const list of [node.get(DamageDetailScrollView, 'Sources'), node.get(DamageAnalysisScrollView, 'Kinds')]) {
      list.init(player)
      list.refreshAll(true)
    }
  }
}
