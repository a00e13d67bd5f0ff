import { UIPathMap } from '@/app/screens/ui-form'
import { BATTLE_OBJ_RESOURCE_NAME_MAP } from '@/battle/world/resource-names'
import { EventKey } from '@/data/vocab'
import { EventManager, ResourceManager } from '@/managers'

const GAMEPAD_GLYPHS = [0, 1, 2, 4, 5, 6, 7, 8, 9, 10, 11]
const RANK_SHAPES = ['rank_outline', 'rank_outline_square', 'rank_outline_poly']
const RANKS = 7

function numbered(prefix: string, count: number, first = 1): string[] {
  return Array.from({ length: count }, (_, index) => `${prefix}_${first + index}`)
}

function commonPictures(): string[] {
  return [
    ...GAMEPAD_GLYPHS.map((code) => `gamepad_${code}`),
    ...numbered('role_icon', 21, 101),
    ...numbered('instance_icon', 4),
    ...numbered('instance_difficulty', 5),
    ...RANK_SHAPES.flatMap((shape) => [
      ...numbered(shape, RANKS),
      ...numbered(`${shape}_light`, RANKS),
      `${shape}_mask`,
    ]),
  ].map((name) => `common/texture_load/${name}/spriteFrame`)
}

/** Loads the shared icons and every prefab and keeps them for good: screens then open inside the call. */
export class CommonResourceManager {
  /** An entry that cannot be loaded is logged by the loader and counts all the same. */
  initCommonResources(callback: () => void): void {
    const pictures = commonPictures()
    const prefabs = [...Object.values(BATTLE_OBJ_RESOURCE_NAME_MAP), ...Object.values(UIPathMap)]
    const total = pictures.length + prefabs.length
    let answered = 0
    const count = () => {
      EventManager.Instance.emit(EventKey.INIT_COMMON_RESOURCE_PROGRESS, ++answered / total)
      if (answered === total) callback()
    }
    for (const path of pictures) ResourceManager.Instance.loadSpriteFrameAssetAsync(path, count)
    for (const path of prefabs) ResourceManager.Instance.loadPrefabAssetAsync(path, count)
  }
}
