/** The older icons that were never drawn, and the live ones that take turns in their place. */
const BORROWED: readonly [RegExp, readonly string[]][] = [
  [/consumption_icon_(\d+)/, ['sign_dice', 'sign_health', 'sign_stat_recover', 'sign_refresh']],
  [/strategy_icon_(\d+)/, ['sign_sun', 'sign_chest', 'sign_swords', 'revive_coin', 'sign_crown', 'sign_flame']],
  [/texture\/loot_(\d+)_/, ['sign_coins', 'coin', 'sign_health', 'sign_chest', 'soul']],
  [/equip_atlas\/equip_(\d+)_/, ['sign_stat_defence', 'sign_swords']],
  [/equip_atlas\/upgradestone_(\d+)/, ['sign_stat_potential']],
  [/common_good_icon_(\d+)/, ['soul', 'sign_sun', 'coin', 'sign_coins']],
]

export function livePicture(path: string): string {
  for (const [pattern, pictures] of BORROWED) {
    const id = pattern.exec(path)?.[1]
    if (id) return `ui/${pictures[Number(id) % pictures.length]}`
  }
  return path
}
