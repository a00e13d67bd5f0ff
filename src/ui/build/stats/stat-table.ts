// The stats in the order of the list. A row's name is the end of its text keys and of its sign.
import type { CharaDataManager } from '@/chara/data/chara-data-manager'
import { cooldownEffect, defenceEffect } from '@/chara/data/stats/strength'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { RoleData } from '@/data/records'
import { Const, PropertyType as P, SkillRange, SkillType } from '@/data/vocab'
import type { KeyEnding, TextKey } from '@/texts/keys'
import { capped, decimal, percent, type StatFormat, signed, whole, withEffect } from './stat-formats'

/**
 * Reads from the data at the moment of the call, so an entry of the table holds no number itself
 * and can serve every later refresh.
 */
type Read = (data: CharaDataManager, player: number) => number
/**
 * The arguments stand in the order in which they are handed to the text lookup.
 */
type Phrase = [key: TextKey, ...args: (string | number)[]]

type StatName = KeyEnding<'property_view_name_'>

/**
 * Turns 'melee_damage_multi' into 'melee' and drops names without that ending. `Name` has to be a
 * type parameter: a conditional type goes through a union member by member only then, and
 * `StatName` tested directly as a whole would give never.
 */
type DamageKind<Name = StatName> = Name extends `${infer Kind}_damage_multi` ? Kind : never

/**
 * One row of the list as data. `format` and `describe` get the same unscaled value, in which 0.125
 * stands for 12.5%, and a cap of 0 where the stat has none.
 */
export interface Stat {
  name: StatName
  /**
   * Also gets the passing numbers of a running count, so it must be able to write values between
   * the old and the new one.
   */
  format: StatFormat
  read: Read
  cap?: Read
  /** What counts as neither good nor bad; 0 unless given. */
  baseline?: (role: RoleData) => number
  /** For a description that has arguments, or a key that is not the stat's own. */
  describe?: (value: number, cap: number) => Phrase
}

/**
 * The cast keeps the compiler from checking that the key exists. A new stat therefore needs a text
 * under its own name, or a `describe` that names another key.
 */
const desc = (name: StatName | KeyEnding<'property_view_desc_'>) => `property_view_desc_${name}` as TextKey
/**
 * Whole percents for the descriptions: 0.25 becomes 25, while the row itself shows one decimal.
 */
const inPercent = (share: number) => Math.round(100 * share)
/**
 * Expects the share above or below normal, which is why a multiplier has 1 taken off before it
 * comes here: 1.125 is read as 0.125 and written "+12.5%".
 */
const bonus = signed(percent)

/**
 * `rest` carries the optional fields. It is spread last, so a field given there wins over the same
 * one given by position.
 */
const stat = (name: StatName, format: StatFormat, read: Read, rest: Partial<Stat> = {}): Stat => ({
  name,
  format,
  read,
  ...rest,
})

/** So many for sure, and the chance of one more. */
const extra = (name: StatName, type: P) =>
  stat(name, signed(decimal), (d, p) => d.getPropertyValueByType(p, type), {
    // 1.25 gives 1 and 25, though the row shows "+1.3". Rounding down keeps the chance from going
    // negative: -0.5 gives -1 and 50.
    describe: (value) => [desc(name), Math.floor(value), inPercent(value - Math.floor(value))],
  })

/**
 * These stats have names of their own but share one description, which takes no arguments.
 */
const damageKind = (kind: DamageKind, read: Read) =>
  stat(`${kind}_damage_multi`, bonus, read, { describe: () => [desc('sp_damage_multi')] })

// biome-ignore format: one stat a line
export const statTable = (): Stat[] => [
  stat('damage_multi', bonus, (d, p) => d.getCalDamageMultiRate(p) - 1),
  stat('damage_add', signed(decimal), (d, p) => d.getCalDamageAdd(p)),
  stat('attack', decimal, (d, p) => d.getAttackDamage(p), { baseline: (role) => role.getAttackDamage() }),
  stat('hp', whole, (d, p) => d.getMaxHp(p), { baseline: (role) => role.getMaxHp() }),
  stat('speed', decimal, (d, p) => d.getMoveSpeed(p) / Const.MOVE_SPEED_FACTOR, { baseline: (role) => role.getMoveSpeed() }),
  stat('defence', withEffect(defenceEffect), (d, p) => d.getDefence(p), { describe: (value) => [desc('defence'), inPercent(defenceEffect(value))] }),
  stat('cd', withEffect(cooldownEffect), (d, p) => d.getCd(p), { describe: (value) => [desc(value < 0 ? 'cd_minus' : 'cd'), inPercent(Math.abs(cooldownEffect(value)))] }),
  stat('crit', capped, (d, p) => d.getCritRate(p), { cap: (d, p) => d.getMaxCritRate(p) }),
  stat('crit_damage', percent, (d, p) => d.getCritDamageRate(p), { baseline: () => BattleConstConfig.CritDamageRate }),
  stat('dodge', capped, (d, p) => d.getDodgeRate(p), { cap: (d, p) => d.getMaxDodgeRate(p), describe: (_, cap) => [desc('dodge'), decimal(100 * cap)] }),
  stat('recover', decimal, (d, p) => d.getRecoveryHp(p)),
  stat('back_power', bonus, (d, p) => d.getBackPowerRate(p) - 1),
  stat('scale', bonus, (d, p) => d.getScaleMultiRate(p, SkillType.None, SkillRange.NONE)),
  stat('life_time', bonus, (d, p) => d.getPropertyValueByType(p, P.LIFE_TIME_MULTI)),
  extra('split', P.SPLIT_ADD),
  extra('wave', P.WAVE_ADD),
  stat('through', signed(whole), (d, p) => d.getPropertyValueByType(p, P.DAMAGE_COUNT_ADD)),
  stat('lethal', percent, (d, p) => d.getLethalRate(p)),
  stat('reduce_damage_taken', percent, (d, p) => d.getDamageTakenReduce(p)),
  stat('multi_cast', percent, (d, p) => d.getMultiCastRate(p), { describe: () => ['special_word_desc_3301'] }),
  stat('linked_cast', percent, (d, p) => d.getLinkedCastRate(p), { describe: () => ['special_word_desc_3302'] }),
  damageKind('melee', (d, p) => d.getMeleeDamageMulti(p)),
  damageKind('ranged', (d, p) => d.getRangedDamageMulti(p)),
  damageKind('normal', (d, p) => d.getNormalDamageMulti(p)),
  damageKind('burn', (d, p) => d.getBurnDamageMulti(p)),
  damageKind('poison', (d, p) => d.getPoisonDamageMulti(p)),
  damageKind('freeze', (d, p) => d.getFreezeDamageMulti(p)),
  damageKind('thunder', (d, p) => d.getThunderDamageMulti(p)),
  damageKind('explode', (d, p) => d.getExplodeDamageMulti(p)),
  damageKind('bleed', (d, p) => d.getBleedDamageMulti(p)),
  damageKind('shadow', (d, p) => d.getShadowDamageMulti(p)),
  damageKind('holy', (d, p) => d.getHolyDamageMulti(p)),
  damageKind('chaos', (d, p) => d.getChaosDamageMulti(p)),
  stat('minion_count', signed(whole), (d, p) => d.getSummonCountAdd(p)),
  stat('minion_damage_multi', bonus, (d, p) => d.getSummonAttackMulti(p)),
  stat('minion_hp_multi', bonus, (d, p) => d.getSummonHpMulti(p)),
  stat('minion_speed_multi', bonus, (d, p) => d.getSummonSpeedMulti(p)),
  stat('lucky', whole, (d, p) => d.getLuck(p)),
  stat('potential', whole, (d, p) => d.getPotential(p)),
  stat('old_god', whole, (d, p) => d.getWhisper(p)),
]

/**
 * Expects a value already freed of rounding errors. A sum of 1.9999999999999998 would otherwise be
 * explained as 1 for sure and a chance of 100, instead of 2 and 0.
 */
export function descriptionOf({ name, describe }: Stat, value: number, cap: number): Phrase {
  return describe?.(value, cap) ?? [desc(name)]
}
