// The icons that several screens show.

/** The tint of an icon whose owner is still locked. */
export const SILHOUETTE = '#000000b4'

export const iconPath = (kind: 'role' | 'minion' | 'enemy' | 'instance' | 'damage', id: number): string =>
  `common/texture_load/${kind}_icon_${id}/spriteFrame`

export const difficultyIconPath = (difficulty: number): string =>
  `common/texture_load/instance_difficulty_${difficulty}/spriteFrame`
