// A player's numbers, in the form that `per` takes.
import type { TagType } from '@/data/vocab'
import { stats } from './values'

/**
 * Readers of one number for a given player index. Each call asks the character data manager anew
 * and nothing is kept here, so a caller that holds on to the function gets the number of that
 * moment, while one that holds on to a result keeps an old one.
 */
export const attackOf = (player: number) => stats().getAttackDamage(player)
export const defenceOf = (player: number) => stats().getDefence(player)
export const hpOf = (player: number) => stats().getHp(player)
export const maxHpOf = (player: number) => stats().getMaxHp(player)
export const lostHpOf = (player: number) => stats().getLostHp(player)
export const coinsOf = (player: number) => stats().getCurMoney(player)
export const whisperOf = (player: number) => stats().getWhisper(player)
export const potentialOf = (player: number) => stats().getPotential(player)
export const skillCountOf = (player: number) => stats().getOwnedSkillNum(player)
export const talentCountOf = (player: number) => stats().getOwnedModuleNum(player)
export const abilityCountOf = (player: number) => stats().getOwnedInventoryNum(player)
export const deletedAbilitiesOf = (player: number) => stats().getDeletedInventoryNum(player)
export const curseLevelOf = (player: number) => stats().getCurseSkillLevel(player)
/**
 * Takes the tag first and returns the reader, so `tagsOf(tag)` fits wherever `attackOf` does.
 */
export const tagsOf = (tag: TagType) => (player: number) => stats().getTagNum(player, tag)
