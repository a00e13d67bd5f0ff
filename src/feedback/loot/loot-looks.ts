export const SHADOW_KEY = 'LootObj_ShadowEffect'

export interface LootLook {
  readonly shadow: { readonly width: number; readonly height: number; readonly y: number }
  /** The prefab of the glow around the rarer kinds. */
  readonly light?: string
}

const light = (name: string) => `module/loot/prefab/LootObj_${name}Effect`

/** By resource key: "LootObj_", the loot type and the asset id. */
export const LOOT_LOOKS: Readonly<Record<string, LootLook>> = {
  LootObj_1_1: { shadow: { width: 21.4, height: 7.7, y: -11.85 } },
  LootObj_1_2: { shadow: { width: 46, height: 13, y: -24.314 } },
  LootObj_1_3: { shadow: { width: 53.6, height: 18.5, y: -30.422 }, light: light('Rare') },
  LootObj_1_4: { shadow: { width: 75.3, height: 24.6, y: -39.524 }, light: light('Super') },
  LootObj_2_1: { shadow: { width: 28.2, height: 10.1, y: -16.156 } },
  LootObj_3_1: { shadow: { width: 96, height: 34.7, y: -37.761 }, light: light('Treasure') },
  LootObj_4_1: { shadow: { width: 49.6, height: 17.1, y: -25.727 } },
}
