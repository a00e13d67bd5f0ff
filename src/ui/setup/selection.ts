// What the views of the run setup ask about the stored selection.
import { isMirrored } from '@/chara/data/ownership'
import { BattleConstConfig } from '@/data/config/battle-const'
import { range } from '@/data/range'
import { CustomBlessType, InstanceDifficulty, InstanceType } from '@/data/vocab'
import { CharaDataManager, DataManager } from '@/managers'

/**
 * Both ends belong to the range, so the boss rush is the last entry and gets a record and a cell
 * like the chapters before it.
 */
export const CHAPTERS = range(InstanceType.MAIN, InstanceType.BOSS_RUSH)
export const DIFFICULTIES = range(InstanceDifficulty.EASY, InstanceDifficulty.HELL)
/**
 * The highest Erosion that starts a run without a question. The run start compares with <=, so a
 * total equal to the cap still passes and one point more opens the confirmation.
 */
export const EROSION_CAP = BattleConstConfig.MaxCustomDifficultyCount

/**
 * Gates everything that is bought or raised by hand: activeErosion, the blessings below and the
 * check of the points before a run all depend on it.
 */
export const isHell = (): boolean => DataManager.Instance.getSelectInstanceDifficulty() >= InstanceDifficulty.HELL

/** Stored counts stay in the profile, but count only on the highest difficulty. */
export const activeErosion = (): number => (isHell() ? DataManager.Instance.getTotalCustomDifficultyValue() : 0)

/** Negative when the Erosion was lowered after the blessings were bought. */
export const blessPointsLeft = (player: number): number =>
  DataManager.Instance.getTotalCustomDifficultyValue() - DataManager.Instance.getTotalCustomBlessValue(player)

/**
 * A count stays stored when the player picks a lower difficulty, so the count alone is not enough.
 * Below HELL a blessing bought earlier reads as absent, and it is back as soon as HELL is chosen
 * again.
 */
const isBlessed = (player: number, type: CustomBlessType) =>
  isHell() && DataManager.Instance.getCustomBlessCount(player, type) > 0

export const hasSubRole = (player: number): boolean => isBlessed(player, CustomBlessType.SUB_ROLE)

export const hasDoubleWeapon = (player: number): boolean =>
  isBlessed(player, CustomBlessType.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE)

export const roleOf = (player: number): number => CharaDataManager.Instance.getCurPlayingRoleId(player)

/**
 * The binding is looked up for the role that the player has now, so a change of role can change
 * the answer although nobody touched the sub role. weaponOf works the same way.
 */
export const subRoleOf = (player: number): number =>
  CharaDataManager.Instance.getCurBindingSubRoleId(player, roleOf(player))

export const weaponOf = (player: number): number =>
  CharaDataManager.Instance.getCurBindingWeaponId(player, roleOf(player))

export const isGuest = (): boolean => isMirrored(0)

export const hasOnlinePartner = (): boolean => DataManager.Instance.getOnlineOtherUserUid() !== ''
