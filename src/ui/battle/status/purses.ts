import { EventKey } from '@/data/vocab'
import { type Node, use } from '@/engine'
import { CharaDataManager } from '@/managers'
import { wholeNumber } from '@/ui/common/texts'
import { type Currency, purse, row } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { BusyText } from '../busy-text'

/** The icon, and the margin behind the number. */
const AROUND_NUMBER = 86

/** A player's coins, with those picked up today, and their soul. */
class Purses extends BattleWidget {
  private coins!: BusyText
  private soul!: BusyText

  override onLoad(): void {
    const stats = CharaDataManager.Instance
    const coinText = () => `${wholeNumber(stats.getCurMoney(this.player))} (+${wholeNumber(stats.getCurDayMoney())})`
    this.coins = BusyText.on(this.node.at('TotalMoneyNode/Label'), coinText)
    this.soul = BusyText.on(this.node.at('InfluenceNode/Label'), () => wholeNumber(stats.getCurInfluence(this.player)))
  }

  protected override subscribe(): void {
    this.listenOwn(EventKey.MONEY_CHANGE, () => this.coins.invalidate())
    this.listenOwn(EventKey.INFLUENCE_CHANGE, () => this.soul.invalidate())
    this.listen(EventKey.ENTER_NEXT_DAY, () => [this.coins, this.soul].forEach((text) => text.invalidate()))
  }
}

/** As wide as its number, up to the limit. */
function growingPurse(name: string, currency: Currency, widthLimit: number): Node {
  const made = purse(name, currency, { width: widthLimit })
  const label = made.at('Label')
  const fit = () => (made.box.width = label.box.width + AROUND_NUMBER)
  label.on('size-changed', fit)
  fit()
  return made
}

/** The place is that of the end nearest to the player's edge. */
export function purses(player: number, x: number, y: number): Node {
  const both = [growingPurse('TotalMoneyNode', 'coin', 290), growingPurse('InfluenceNode', 'soul', 170)]
  return row(
    'Purses',
    { x, y, gap: 10, anchor: [player, 0.5], with: [use(Purses, { player })] },
    player === 0 ? both : both.toReversed(),
  )
}
