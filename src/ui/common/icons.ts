// The icons that several screens show.

/** The tint of an icon whose owner is still locked. */
export const SILHOUETTE = '#000000b4'

type IconKind = 'role' | 'skill' | 'module' | 'minion' | 'enemy' | 'instance' | 'damage' | 'consumption' | 'strategy'

export const iconPath = (kind: IconKind, id: number): string => `common/texture_load/${kind}_icon_${id}/spriteFrame`

export const difficultyIconPath = (difficulty: number): string =>
  `common/texture_load/instance_difficulty_${difficulty}/spriteFrame`
