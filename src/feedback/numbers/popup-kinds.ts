import { resourcePath } from '@/battle/world/resource-names'
import { HitType } from '@/data/vocab'

export const isDamage = (type: HitType) => type < HitType.SELF_DAMAGE
export const isWord = (type: HitType) => type >= HitType.TEXT_DODGE

/** Whom a number belongs to, where its kind does not tell. It changes the number's look and nothing else. */
export type PopupOwner = 'boss' | 'creature'

/** Numbers that come again and again. They are drawn smaller and fade sooner. */
export const TICKS: readonly HitType[] = [HitType.DAMAGE_FIRE, HitType.DAMAGE_POISON, HitType.DAMAGE_BLEED]

const paths: string[] = []

/** The prefab and pool of a kind. Remembered, since joining and hashing the key for every number shows in a crowd. */
export function popupPath(type: HitType): string {
  return (paths[type] ??= resourcePath(`DamageObj_${type}`))
}

/** All damage is one group and all words in letters another; every other kind is its own. */
export function groupOf(type: HitType): HitType {
  return isDamage(type) ? HitType.DAMAGE_NORMAL : Math.min(type, HitType.TEXT_PRAISE)
}
