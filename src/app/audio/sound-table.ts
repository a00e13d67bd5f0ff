/*
 * Holds the playing rules for sounds that come in numbered variants, and derives from them the
 * names that code may use. Two builders fill in the rules: one for sounds whose overlapping plays
 * are counted and damped, one for sounds without such a limit. The table keeps its exact keys, so
 * the name types follow from it, while the exported view of the same object takes any string. The
 * baked list serves the compiler alone, through a type import, and supplies the names of songs and
 * of sounds without variants.
 */
import type baked from '@/pictures/baked/sounds.json'

/**
 * Three of the fields work together on one variant: endTime sets how long a play counts, maxCount
 * how many may count, and minus what each of them costs a further play. With the values of
 * hit_blood, a play that finds two others from the last 0.7 seconds loses 2 × 0.025 = 0.05.
 */
export interface SoundRule {
  /** The number of variant files, "<name>_1" and up. */
  randomNum: number
  /**
   * Both builders start from 1. The table only goes down from there, as far as 0.1 for
   * ui_mouse_click.
   */
  volumeRate: number
  /** How many plays of one variant may be counted at once; 0 for no limit. */
  maxCount: number
  /** The volume taken off for each play of the same variant that is still counted. */
  minus: number
  /** The seconds for which a play stays counted. */
  endTime: number
  /** Steps back when many such sounds come together. */
  isCrowd?: boolean
}

/**
 * For sounds that many fighters can set off at once. The entry names only what differs from the
 * usual values, and isCrowd is on unless it is switched off, as for role_hurt and emoji.
 */
function limited(randomNum: number, own?: Partial<SoundRule>): SoundRule {
  // The spread must stay last, or the usual values would win over the entry's own. So enemy_shot
  // ends up with volumeRate 0.6, maxCount 1 and endTime 0.5, but keeps minus 0.05 and isCrowd
  // true.
  return { randomNum, volumeRate: 1, maxCount: 2, minus: 0.05, endTime: 0.3, isCrowd: true, ...own }
}

/**
 * A maxCount of 0 lifts the limit. It leaves isCrowd unset and has no parameter for it, so ui_fart
 * and ui_popup_stage spread the result and add the flag themselves.
 */
function unlimited(randomNum: number, volumeRate = 1): SoundRule {
  return { randomNum, volumeRate, maxCount: 0, minus: 0, endTime: 0 }
}

/** How each sound with variants is played. Any other name is a single file, played as it is. */
const RULES = {
  attack_angel_sword: limited(3),
  attack_axe_heavy: limited(3),
  attack_baseball_bat: limited(3),
  attack_black_sword: limited(3),
  attack_blade_blood: limited(2),
  attack_blade_bo: limited(2),
  attack_blade_heavy: limited(2),
  attack_blade_light: limited(2),
  attack_blade_round: limited(5),
  attack_claw: limited(2, { volumeRate: 0.7 }),
  attack_dagger: limited(3),
  attack_dragon: limited(3, { volumeRate: 0.4 }),
  attack_fire_stone: limited(4, { volumeRate: 0.5, minus: 0.03 }),
  attack_flag_spear: limited(3),
  attack_follow_sword: limited(3, { volumeRate: 0.7 }),
  attack_future_sword_m: limited(3),
  attack_future_sword_r: limited(3, { volumeRate: 0.5 }),
  attack_heap: limited(8),
  attack_hummer: limited(3),
  attack_ice_spear: limited(2),
  attack_judgement_sword: limited(3),
  attack_mace: limited(3, { volumeRate: 0.5 }),
  attack_magic_dagger: limited(3),
  attack_rainbow: limited(3),
  attack_round: limited(2),
  attack_shadow_slash: limited(3),
  attack_shoryuken: limited(3),
  attack_sickle: limited(4),
  attack_sword: limited(2),
  attack_thunder_flash: limited(3),
  attack_wind_attack: limited(3, { volumeRate: 0.7 }),
  boom_blood: limited(2, { endTime: 0.7 }),
  boom_curse: limited(3, { endTime: 0.7 }),
  boom_fire: limited(4, { volumeRate: 0.5 }),
  boom_fire_ball: limited(3, { minus: 0.03 }),
  boom_flash: limited(3),
  boom_ice: limited(2, { endTime: 0.7 }),
  boom_magic: limited(3, { endTime: 0.7 }),
  boom_poison: limited(3, { endTime: 0.7 }),
  emoji: limited(4, { minus: 0.03, endTime: 0.7, isCrowd: false }),
  enemy_down: limited(3, { volumeRate: 0.5, maxCount: 1 }),
  enemy_shot: limited(2, { volumeRate: 0.6, maxCount: 1, endTime: 0.5 }),
  get_exp: limited(10, { volumeRate: 0.7, minus: 0.025, endTime: 0.2 }),
  hit_arrow: limited(3, { minus: 0.025 }),
  hit_blade: limited(3, { minus: 0.025 }),
  hit_blood: limited(1, { maxCount: 3, minus: 0.025, endTime: 0.7 }),
  hit_dagger: limited(3, { minus: 0.025 }),
  hit_normal: limited(5, { minus: 0.025 }),
  magic_cast_attack: limited(2, { volumeRate: 0.5 }),
  magic_cast_black_hole: limited(3, { endTime: 1.2 }),
  magic_cast_boss_rotate: limited(3),
  magic_cast_butterfly: limited(3),
  magic_cast_cristal_ball: limited(3),
  magic_cast_curse: limited(3),
  magic_cast_defender_create: limited(2, { volumeRate: 0.7 }),
  magic_cast_doom_book: limited(3),
  magic_cast_finger: limited(3),
  magic_cast_fire_ball: limited(3),
  magic_cast_fire_bo: limited(2),
  magic_cast_hadouken: limited(3),
  magic_cast_holy_nova: limited(3, { volumeRate: 0.3 }),
  magic_cast_horn: limited(3),
  magic_cast_ice_bo: limited(3),
  magic_cast_icon_stick: limited(3),
  magic_cast_lauch_missile: limited(3, { volumeRate: 0.5 }),
  magic_cast_lazer: limited(3, { volumeRate: 0.5, endTime: 1 }),
  magic_cast_lighting_ball: limited(3),
  magic_cast_lighting_chain: limited(2, { endTime: 0.7 }),
  magic_cast_magic_bo: limited(3),
  magic_cast_missile: limited(3, { volumeRate: 0.3 }),
  magic_cast_moon: limited(3, { volumeRate: 0.5 }),
  magic_cast_phantom: limited(3),
  magic_cast_phoenix: limited(3),
  magic_cast_poison: limited(2),
  magic_cast_roll_rock: limited(3),
  magic_cast_sakura: limited(3),
  magic_cast_shield_break: limited(2),
  magic_cast_shield_create: limited(2),
  magic_cast_star_drop: limited(3, { volumeRate: 0.5 }),
  magic_cast_star_show: limited(3, { volumeRate: 0.5 }),
  magic_cast_summon: limited(2),
  magic_cast_thunder: limited(3, { volumeRate: 0.5 }),
  magic_cast_tornado: limited(3),
  magic_cast_vampire: limited(3),
  magic_cast_wave: limited(2),
  role_hurt: limited(2, { isCrowd: false }),
  shoot_arrow: limited(2),
  shoot_arrow_ice: limited(2, { volumeRate: 0.5 }),
  shoot_arrow_magic: limited(2),
  shoot_arrow_shadow: limited(3),
  shoot_blow_gun: limited(4),
  shoot_blunderbuss: limited(3, { volumeRate: 0.5 }),
  shoot_bow: limited(3),
  shoot_bubble: limited(5),
  shoot_gun: limited(2, { volumeRate: 0.5 }),
  shoot_ice_lazer: limited(3),
  shoot_lazer: limited(2),
  throw_all: limited(3, { endTime: 0.7 }),
  throw_axe: limited(2, { volumeRate: 0.5, minus: 0.03 }),
  throw_boomerang: limited(2, { volumeRate: 0.5, minus: 0.03 }),
  throw_coin_all: limited(2, { minus: 0.03, endTime: 0.7 }),
  throw_coin_single: limited(3),
  throw_dagger: limited(5),
  throw_fly_circle: limited(2),
  throw_fu: limited(3, { volumeRate: 0.7 }),
  throw_shield: limited(2),
  throw_shuriken: limited(4),
  throw_wrench: limited(3),

  talk_h: unlimited(26),
  talk_l: unlimited(26),
  talk_m: unlimited(26),
  ui_bell_ring: unlimited(4),
  ui_btn_click: unlimited(3),
  ui_bubble: unlimited(3),
  ui_cost_money: unlimited(3),
  ui_cost_soul: unlimited(4),
  ui_dash: unlimited(4),
  ui_drop_down: unlimited(3),
  ui_equip_on: unlimited(3),
  ui_fart: { ...unlimited(3), isCrowd: true },
  ui_flip: unlimited(4),
  ui_lock: unlimited(4),
  ui_lock_sway: unlimited(8),
  ui_mouse_click: unlimited(3, 0.1),
  ui_number_change: unlimited(3),
  ui_popup_stage: { ...unlimited(10), isCrowd: true },
  ui_raise_up: unlimited(3),
  ui_select: unlimited(6, 0.15),
  ui_skill_shine: unlimited(3),
  ui_talk_chara_2: unlimited(2),
  ui_unlock: unlimited(6),
}

/**
 * The wider type lets a lookup use any string and makes the caller deal with undefined for a name
 * without a rule. Putting this type on RULES itself would turn its keys into plain strings, and
 * SoundName would then accept every name. Keys carry no variant number: attack_claw has a rule,
 * attack_claw_1 has none.
 */
export const SoundPlayConfig: Readonly<Partial<Record<string, SoundRule>>> = RULES

/** Only a rule lets a sound with variants be played: by its first file alone, the others would never be heard. */
type SingleFile = Exclude<keyof typeof baked.effects, `${string}_${number}`>

/** A sound with variants, one of its variants by number, or a single file. */
export type SoundName = keyof typeof RULES | `${keyof typeof RULES}_${number}` | SingleFile
/**
 * Songs have no rules, so a song added to the baked list is a valid name without any change here.
 */
export type SongName = keyof typeof baked.songs
