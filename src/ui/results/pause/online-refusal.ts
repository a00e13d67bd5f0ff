import { NetworkManager, UIManager } from '@/managers'
import type { TextKey } from '@/texts/keys'

/** The first of these that is open decides. */
const WAITING_SCREENS = [
  ['UIBattleChooseController', 'online_ban_ready_road_tip'],
  ['UIBattleShopController', 'online_ban_ready_shop_tip'],
  ['UIBattleShopBlackController', 'online_ban_ready_shop_tip'],
] as const

/**
 * Why the settings and the compendium cannot be opened now, if so. An online run waits for nobody, except on the map
 * and in a shop until the own player has confirmed.
 */
export function onlineRefusal(): TextKey | null {
  if (!NetworkManager.Instance.isOnline()) return null
  const waiting = WAITING_SCREENS.find(([name]) => UIManager.Instance.isUIOpened(name))
  if (!waiting) return 'online_ban_battle_tip'
  const [name, tip] = waiting
  return UIManager.Instance.getUIControllerByName(name)?.isSelfChoosed() ? tip : null
}
