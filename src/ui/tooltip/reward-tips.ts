/*
 * Loads the reward tips prefab, places a new instance under the given parent, or else beside the
 * anchor, and fills it.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { isValid, type Node } from '@/engine'
import { ResourceManager } from '@/managers'
import { RewardItemTips } from '@/ui/widgets/reward-item-tips'

const REWARD_TIPS_PREFAB = 'common/prefab/NewRewardItemTips'

export function showCommonTips(
  anchor: Node,
  parent: Node | null,
  title: string,
  contents: string[],
  extra?: unknown,
): void {
  ResourceManager.Instance.loadPrefabAssetAsync(REWARD_TIPS_PREFAB, (_ok, prefab) => {
    // The anchor may have been destroyed while the prefab was loading.
    if (!prefab || !isValid(anchor)) return
    const tips = KelInstantiate(prefab)
    tips.setParent(parent ?? anchor.parent)
    tips.getComponent(RewardItemTips)?.setItem(anchor, title, contents, extra)
  })
}
