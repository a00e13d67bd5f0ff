// What the checks need of the game's code. None of it starts the game.
import { buildDayScripts } from '@/data/config/day-scripts'
import { buildInstances } from '@/data/config/instances'

export { SoundPlayConfig } from '@/app/audio/sound-table'
export { offerLists } from '@/data/config/offer-lists'
export { DAILY_RULES } from '@/data/records/daily-challenge-data'
export * from '@/data/vocab'
export { isCharge } from '@/enemies/skills/enemy-skills'
export { rigs, weapons as heldWeapons } from '@/pictures/baked/figures.json'
export { drawable } from '@/pictures/baked/fonts.json'
export { fightPages } from '@/pictures/battle-pages'
export { manifest } from '@/pictures/manifest'
export { BulletController } from '@/weapons/core/bullet-controller'
export { familyOf } from '@/weapons/families'
/**
 * Built once, when this module is first imported. Later imports get the same array, so a check
 * that changed it would change it for the others.
 */
export const days = buildDayScripts()
/**
 * Shared in the same way: treat the result as read-only.
 */
export const instances = buildInstances()
