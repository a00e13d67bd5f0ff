/*
 * Builds the waiting screen invisible and with its blocker inactive; the controller changes both
 * later and finds AllNode, Loading and Blocker by name.
 */
import { type Node, node, type PrefabTable } from '@/engine'
import { blocker, picture, screen, unSafeArea } from '@/ui/kit'
import { UITipLoadingController } from './busy-controller'

function busy(): Node {
  const clock = node('AllNode', { opacity: 0 }, picture('Clock', 'spinner'), picture('Loading', 'spinner_hand'))
  return screen('UITipLoading', UITipLoadingController, unSafeArea(clock), blocker({ active: false }))
}

export const prefabs: PrefabTable = { 'module/loading/prefab/UITipLoading': busy }
