import { type Node, Sprite } from '@/engine'
import { HeldPicture } from '@/ui/widgets/held-picture'

/** The pictures of these screens that were never drawn, and the live ones that take turns in their place. */
const STAND_INS: readonly [RegExp, readonly string[]][] = [
  [/consumption_icon_(\d+)/, ['sign_dice', 'sign_health', 'sign_stat_recover', 'sign_refresh']],
  [/strategy_icon_(\d+)/, ['sign_sun', 'sign_chest', 'sign_swords', 'revive_coin', 'sign_crown', 'sign_flame']],
  [/texture\/loot_(\d+)_/, ['sign_coins', 'coin', 'sign_health', 'sign_chest', 'soul']],
  [/equip_atlas\/equip_(\d+)_/, ['sign_stat_defence', 'sign_swords']],
  [/equip_atlas\/upgradestone_(\d+)/, ['sign_stat_potential']],
  [/common_good_icon_(\d+)/, ['soul', 'sign_sun', 'coin', 'sign_coins']],
]

function livePicture(path: string): string {
  for (const [pattern, pictures] of STAND_INS) {
    const id = pattern.exec(path)?.[1]
    if (id) return `ui/${pictures[Number(id) % pictures.length]}`
  }
  return path
}

export const iconPath = (kind: 'skill' | 'role' | 'consumption' | 'strategy', id: number): string =>
  `common/texture_load/${kind}_icon_${id}/spriteFrame`

/** A sprite whose picture is swapped by path. The last request wins, and a failed one leaves the old picture. */
export class IconSlot {
  private isWanted = false
  private readonly sprite: Sprite
  private readonly picture = new HeldPicture((frame) => {
    this.sprite.frame = frame
    this.node.active = this.isWanted && frame !== null
  })

  constructor(private readonly node: Node) {
    this.sprite = node.get(Sprite)
  }

  show(path: string, onFailed?: () => void): void {
    this.isWanted = true
    this.picture.show(livePicture(path), onFailed)
    this.node.active = this.sprite.frame !== null
  }

  hide(): void {
    this.node.active = this.isWanted = false
  }

  release(): void {
    this.picture.release()
  }
}
