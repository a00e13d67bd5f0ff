// The least that shows each behaviour. These numbers are no part of the game's balance.
import { CtrlEffectType, SkillName as Live } from '@/data/vocab'
import type { LegacyRow } from '../compat/record'
import { LegacySkillName as Old, PassiveSkillName } from '../compat/vocab'

/**
 * Holds what a row says apart from whose row it is, so one set of values can serve several ids;
 * `weapons` and `each` put the id in. An empty set is allowed and leaves the row with its id
 * alone, or, for an Ex row, with the id, the Ex mark and a damage of 2.
 */
type Values = Omit<LegacyRow, 'id'>

/** Both forms of these skills. The Ex form deals twice the damage, and differs further as its values say. */
const weapons = (ids: readonly number[], values: Values, ex: Values = {}): LegacyRow[] =>
  ids.flatMap((id) => [
    { id, ...values },
    { id, ...values, isEx: true, damage: 2 * (values.damage ?? 1), ...ex },
  ])

/**
 * Gives one row for each id and no Ex row, unlike `weapons`, which gives two. The values are
 * spread into a new object each time, but a nested array such as `status` stays the same object in
 * all the rows made from it.
 */
const each = (ids: readonly number[], values: Values): LegacyRow[] => ids.map((id) => ({ id, ...values }))

/**
 * Spread into a row, this adds a whole `status` entry and replaces one that was spread earlier.
 * For the freeze pins it is part of the common values, so the Ex form keeps it while overriding
 * `waves` and `hits`.
 */
const FREEZING = { status: [CtrlEffectType.FREEZE, 0, 1] } as const
/**
 * The clap and revive wave rows consist of this and their id. `as const` keeps the three places a
 * fixed tuple, where a plain array literal would widen to a list of any length.
 */
const PUSHING = { status: [CtrlEffectType.BACK, 5, 0] } as const
/**
 * Shared by the three sky fireballs. The life of 0.8 s has to outlast the hit windows in
 * `strikes.ts`, which close at 0.5 s, because a timed step that lies beyond the end of a life is
 * not run.
 */
const FALLING = { waves: 3, duration: 0.9, life: 0.8, damage: 2 }

/**
 * An id may occur several times, told apart by `isEx` and `level`: `HALO` has a normal row with
 * damage 0.5, an Ex row with 1, and a level 3 row with 0.75. Ex values are applied last, so a
 * `damage` among them would replace the doubled one. Some special parameters point elsewhere: the
 * Ex row of `ADVANCED_SPEAR` names `CONFIG_SPEAR_FIRST`, whose own row must therefore stay in the
 * table, while the 1500 of the blades is a rate in thousandths, 1.5.
 */
export const rows: readonly LegacyRow[] = [
  ...weapons([Old.ADVANCED_NORMAL], { waves: 3, duration: 0.6, speed: 1100, hits: 2 }),
  ...weapons([Live.LITTLE_GUN], { waves: 2, splits: 3, duration: 0.6, speed: 900, hits: 1, custom: ['0.3', '2'] }),
  ...weapons([Live.SPEAR], { waves: 2, splits: 2, duration: 0.6, life: 0.4 }),
  ...weapons(
    [Old.ADVANCED_SPEAR],
    { waves: 2, duration: 0.6, life: 0.4 },
    { life: 0.9, specialParam: Live.CONFIG_SPEAR_FIRST },
  ),
  ...weapons(
    [Old.BLADE, Old.ADVANCED_BLADE_JUSTICE, Old.ADVANCED_BLADE_EVIL, Old.ADVANCED_NEWBLADE],
    { waves: 3, duration: 0.9, life: 0.45 },
    { waves: 2, life: 1.1, specialParam: 1500 },
  ),
  ...weapons([Old.ADVANCED_TRIPLEBLADE], { waves: 2, speed: 700, life: 0.6, custom: ['60||100'] }, { waves: 3 }),
  ...weapons([Old.ADVANCED_SICKLE], { waves: 2, duration: 0.8, life: 0.6 }),
  ...weapons([Old.STICK, Old.ADVANCED_STICK], { waves: 2, duration: 1, life: 0.45, ...PUSHING }),
  ...weapons([Old.SWORD, Old.ADVANCED_SWORD], { life: 1.2 }, { scale: 1.3 }),
  ...weapons(
    [Old.DROP_SWORD, Old.ADVANCED_DROP_SWORD],
    { waves: 4, duration: 0.4, life: 0.6 },
    { waves: 5, duration: 0.5 },
  ),
  ...weapons([Old.DEFENDER], { waves: 3, life: 2 }, { hits: 40 }),
  ...weapons([Old.HALO, Old.ADVANCED_HALO], { damage: 0.5 }, { scale: 1.4 }),
  ...each([Old.HALO, Old.ADVANCED_HALO], { level: 3, damage: 0.75, scale: 1.2 }),
  ...weapons([Old.THUNDER, Old.ADVANCED_THUNDER], { waves: 3, duration: 0.9, damage: 2 }, { waves: 4 }),
  ...weapons([Live.LIGHTING_CHAIN, Old.ADVANCED_LIGHTING_CHAIN], { waves: 2, duration: 1, scale: 1.5, custom: ['2'] }),
  ...weapons(
    [Live.BOOMERANG, Old.ADVANCED_BOOMERANG],
    { waves: 2, splits: 3, duration: 0.6, speed: 1400, life: 3 },
    { waves: 4 },
  ),
  ...weapons([Old.BOW], { waves: 2, duration: 0.4, speed: 1000, life: 2.5 }, { hits: 4, damageCooldown: 0.2 }),
  ...weapons(
    [Old.BURNBUCKET, Old.ADVANCED_BURNBUCKET],
    { waves: 3, duration: 0.3, speed: 220, life: 1.5, damage: 0.5 },
    { waves: 6 },
  ),
  ...weapons(
    [Old.AXE, Old.ADVANCED_AXE],
    { waves: 3, duration: 0.6, speed: 1200, life: 1.6 },
    { waves: 6, speed: 600, rotateSpeed: 90 },
  ),
  ...weapons(
    [Old.FREEZEPIN, Old.ADVANCED_FREEZEPIN],
    { waves: 5, duration: 1, speed: 1000, hits: 1, ...FREEZING },
    { waves: 3, hits: 0 },
  ),
  ...weapons([Old.HADOKEN], { speed: 800 }),
  ...weapons([Live.SELF_COLLISION], {}),

  { id: Live.ROTATE_BLADE, waves: 2, life: 10, custom: ['1'] },
  { id: Live.ROTATE_BLADE, level: 3, waves: 4, life: 10, custom: ['2'] },
  { id: Live.ROTATE_BLADE, level: 5, waves: 6, life: 10, custom: ['3'] },
  { id: Live.YOYO, waves: 2, splits: 2, duration: 0.6, speed: 1700, life: 3 },
  { id: Live.HEAL_ONCE_POINT, damage: 10 },
  { id: Live.HEAL_ONCE_PERCENTAGE, damage: 0.3 },
  { id: PassiveSkillName.GOD, duration: 5, damage: 3 },

  // Sub-skills and equipment.
  { id: Live.TORNADO, waves: 2, duration: 0.6, speed: 450, life: 2.5 },
  { id: Live.WHIRLWIND, waves: 4, speed: 450, life: 1.2 },
  ...each([Live.THUNDERCLAP, Live.STICKCLAP, Live.SUBSKILL_THUNDERCLAP, Live.PHOENIX_REVIVE_WAVE], PUSHING),
  ...each(
    [Live.SUBSKILL_FIRERING, Live.BATTLE_FLAG_FIREBALL_WAVE, Live.ADVANCED_NEWBLADE_EX_CIRCLE, Live.EQUIP_HALO],
    {},
  ),
  { id: Live.ADVANCED_NEWBLADE_BULLET, speed: 700 },
  { id: Live.SUBSKILL_ARROWBOMB, life: 0.5 },
  { id: Live.CONFIG_SPEAR_FIRST, damage: 3, ...FREEZING },
  { id: Live.CONFIG_EX_ADVANCED_SWORD_FINAL, damage: 5, life: 0.6, ...PUSHING },
  { id: Live.SUBSKILL_LIGHTNING_ARC, life: 1.5 },
  { id: Live.SUBSKILL_FLY_SICKLE, speed: 600, life: 1.5, custom: ['0'] },
  { id: Live.SUBSKILL_ADVANCED_FLY_SICKLE, speed: 1000, life: 1.5 },
  { id: Live.EQUIP_DEFENDER, waves: 2, life: 2.5 },
  ...each([Live.SKY_FIREBALL, Live.ADVANCED_SKY_FIREBALL, Live.BATTLE_FLAG_SKY_FIREBALL], FALLING),
  { id: Live.EQUIP_DROPSWORD, waves: 4, duration: 0.4, life: 0.6 },
  { id: Live.EQUIP_FREEZEPIN, waves: 3, duration: 0.6, speed: 1000, hits: 1, ...FREEZING },
  // A dagger's hit limit is read as its damage.
  { id: Live.BATTLE_DAGGER, hits: 20 },
  { id: Live.GROUND_FIRE, life: 2, damage: 0.5 },
  { id: Live.BATTLE_FLAG_FREEZE_SLOW, life: 2, damage: 0.1, custom: ['2000', '400'] },
]
