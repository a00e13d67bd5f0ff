import { type Node, type PrefabTable, use } from '@/engine'
import { bigText, type Currency, column, hug, icon, paragraph, SURFACE, slab } from '@/ui/kit'
import { RewardItemTips } from './reward-item-tips'

const flying = (name: string, currency: Currency) => () => icon(name, currency, 48, { opacity: 255 })

function rewardItemTips(): Node {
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

export const prefabs: PrefabTable = {
  'common/prefab/CommonFlyMoney': flying('CommonFlyMoney', 'coin'),
  'common/prefab/CommonFlySoul': flying('CommonFlySoul', 'soul'),
  'common/prefab/CommonFlyReviveCoin': flying('CommonFlyReviveCoin', 'revive_coin'),
  'common/prefab/NewRewardItemTips': rewardItemTips,
}
