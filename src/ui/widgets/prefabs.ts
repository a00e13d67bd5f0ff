/*
 * Ties prefab paths to builder functions, so that code which knows just a path can get a node made
 * in code. The table holds the builders themselves, not finished nodes, and a call makes a new
 * one.
 */
import { type Node, node, type PrefabTable, use } from '@/engine'
import { bigText, type Currency, column, hug, icon, paragraph, pin, plate, SURFACE, slab } from '@/ui/kit'
import { RewardItemTips } from './reward-item-tips'

const flying = (name: string, currency: Currency) => () => icon(name, currency, 48, { opacity: 255 })

function rewardItemTips(): Node {
  // The texts are 344 wide in a slab of 400, which leaves 28 at either side, the same as the
  // padding above and below.
  return slab(
    'NewRewardItemTips',
    { size: [400, 0], tone: SURFACE.choice, radius: 24, depth: 8, with: [use(RewardItemTips)] },
    column(
      'Layout',
      { y: 4, gap: 8, with: [hug({ padY: 28 })] },
      bigText('Title', '', { fontSize: 32, width: 344 }),
      paragraph('Contents', '', { width: 344, align: 'center' }),
    ),
  )
}

function underline(): Node {
  // The width of 0 is a placeholder: the pins to left and right stretch the line.
  const line = (name: string, height: number) =>
    plate(name, '#ffffff', 0, { size: [0, height], with: [pin({ left: 0, right: 0, bottom: 2 })] })
  return node('LabelUnderLine', { anchor: [0, 0] }, line('UnderlineOutline', 4), line('UnderLineNormal', 2))
}

export const prefabs: PrefabTable = {
  'common/prefab/CommonFlyMoney': flying('CommonFlyMoney', 'coin'),
  'common/prefab/CommonFlySoul': flying('CommonFlySoul', 'soul'),
  'common/prefab/CommonFlyReviveCoin': flying('CommonFlyReviveCoin', 'revive_coin'),
  'common/prefab/LabelUnderLine': underline,
  'common/prefab/NewRewardItemTips': rewardItemTips,
}
