import { EventKey } from '@/data/vocab'
import { Layout, type Node, type NodeOptions, use } from '@/engine'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { Counter, playerTag, purse, row, Widget, withParts } from '@/ui/kit'

/** Keeps a player's coins and soul up to date. In single play it has no tag, and the second player's hides itself. */
class Wallet extends Widget {
  static override prefabFields = ['player']

  player = 0

  private get coins(): Counter {
    return this.node.get(Counter, 'MoneyNode')
  }

  private get soul(): Counter {
    return this.node.get(Counter, 'InfluenceNode')
  }

  protected override subscribe(): void {
    const together = BattleProcessManager.Instance.isMultiPlayer()
    for (const child of this.node.children) child.active = together || (this.player === 0 && child.name !== 'Tag')
    this.node.get(Layout).updateLayout()
    if (!together && this.player > 0) return
    this.coins.set(CharaDataManager.Instance.getCurMoney(this.player))
    this.soul.set(CharaDataManager.Instance.getCurInfluence(this.player))
    this.listen(EventKey.MONEY_CHANGE, this.onMoneyChange)
    this.listen(EventKey.INFLUENCE_CHANGE, this.onInfluenceChange)
  }

  private onMoneyChange(player: number): void {
    if (player === this.player) this.coins.countTo(CharaDataManager.Instance.getCurMoney(player))
  }

  private onInfluenceChange(player: number): void {
    if (player === this.player) this.soul.countTo(CharaDataManager.Instance.getCurInfluence(player))
  }
}

/** "Wallet1" or "Wallet2", for an upper corner: it stands by its outer end and grows towards the middle. */
export function wallet(player: number, options: NodeOptions = {}): Node {
  const parts = [
    playerTag('Tag', player, { fontSize: 30 }),
    purse('MoneyNode', 'coin', { width: 190 }),
    purse('InfluenceNode', 'soul', { width: 176 }),
  ]
  return row(
    `Wallet${player + 1}`,
    withParts({ anchor: [player, 0.5], gap: 14, ...options }, use(Wallet, { player })),
    player === 0 ? parts : parts.toReversed(),
  )
}
