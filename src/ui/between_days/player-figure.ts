/*
 * Looks up the role that the player has now, builds its figure with the given options, and hands
 * it the weapon bound to that player and role.
 */
import type { Node, NodeOptions } from '@/engine'
import { CharaDataManager } from '@/managers'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { charaFigure } from '@/ui/common/figures'

/** A player's character, off duty with the weapon in its hand. */
export function playerFigure(player: number, options: NodeOptions = {}): Node {
  const role = CharaDataManager.Instance.getCurPlayingRoleId(player)
  const figure = charaFigure(role, options)
  figure.get(CharaUIObj).standAtEase()
  figure.get(CharaUIObj).setWeapon(CharaDataManager.Instance.getCurBindingWeaponId(player, role))
  return figure
}
