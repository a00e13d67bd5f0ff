// Every sound effect of the game. A recipe gets the gestures (gestures.mjs) and the number of its variant, from 0;
// it answers a sound, or a list of layers: a sound or [sound, strength, delay in seconds].

import { createGestures } from './gestures.mjs'
import {
  activeLevel,
  createRandom,
  drive,
  filter,
  fromDecibels,
  gain,
  midiToHertz,
  peakOf,
  samplesIn,
} from './synth.mjs'

const PEAK = fromDecibels(-3)
const QUIETEST = fromDecibels(-12.5) // loudest moment of a sound, at least
const LOUDEST = fromDecibels(-9) // and at most

/**
 * Decibels below the common level. The shots of all weapons, each at its pace, are about as loud as each other; and what
 * goes off ten times a second leaves the music alone.
 */
const SOFTER = {
  attack_angel_sword: 1,
  attack_blade_blood: 2.5,
  attack_black_sword: 2,
  attack_blade_bo: 2,
  attack_flag_spear: 4,
  attack_ice_spear: 2,
  attack_rainbow: 2,
  attack_sickle: 2.5,
  attack_sword: 2.5,
  magic_cast_horn: 3,
  magic_cast_sakura: 1.5,
  magic_cast_star_drop: 5,
  magic_cast_vampire: 2.5,
  shoot_bubble: 2,
  shoot_ice_lazer: 2.5,
  throw_dagger: 1.5,
}

/**
 * Decibels above the common level, for what the game plays at a low volume (`src/app/audio/sound-table.ts`) and one should
 * still hear. Here they may pass full scale: the files and the player keep samples as floats. Sounds of the fight get back
 * a little less than the low volume takes: where many play at once, quiet ones soften each other less
 * (`src/app/audio/crowd.ts`).
 */
const LOUDER = {
  attack_dragon: 4.7,
  attack_mace: 3.3,
  magic_cast_attack: 3.7,
  magic_cast_moon: 4.5,
  shoot_blunderbuss: 5.4,
  shoot_gun: 5.7,
  ui_mouse_click: 12,
  ui_select: 8.5,
}

/** The notes of the pickups. Every song has at least four of them in its key. */
export const PICKUP_NOTES = [89, 91, 92, 93, 94, 96, 97, 98, 99, 100]
/** Melodies that the game plays a little higher or lower where they would rub against the song. */
export const MELODIES = { battle_countdown: [65], role_level_up: [65, 72, 74, 79] }

// Notes that sound well in any order, upwards from F: what is gained is never out of tune.
const LADDER = [65, 67, 69, 72, 74, 77, 79, 81, 84, 86, 89, 91, 93, 96]

/** An effect with several variants: files with a number, 'hit_normal_1' and so on. */
const several = (variants, recipe) => ({ variants, recipe })

/** An effect in one file, without a number. */
const single = (recipe) => ({ variants: 0, recipe })

const attacks = {
  attack_angel_sword: several(3, (g) => [
    g.swish(900, 3200, 0.26),
    [g.notes('choir', [81], 0.16), 0.5],
    [g.ting(2100, 0.3, 'glass'), 0.2],
  ]),
  attack_axe_heavy: several(3, (g) => [
    [g.swish(260, 900, 0.15, { rise: 0.6 }), 0.8],
    [g.thud(75, 0.22), 1, 0.1],
    [g.ting(430, 0.16), 0.25, 0.1],
  ]),
  attack_baseball_bat: several(3, (g) => [
    g.swish(500, 1500, 0.14, { rise: 0.7 }),
    [g.ting(720, 0.12, 'wood'), 1.1, 0.1],
    [g.scatter(5, 0.2, () => g.ting(g.between(2600, 4600), 0.12, 'glass')), 0.14, 0.26],
  ]),
  attack_black_sword: several(3, (g) => [g.swish(1800, 420, 0.24), [g.slide('hollow', 190, 95, 0.24), 0.6]]),
  attack_blade_blood: several(2, (g) => [
    g.swish(1100, 2600, 0.13),
    [g.bubble(260, 0.07), 0.5, 0.09],
    [g.crack(700, 0.06), 0.8, 0.1],
  ]),
  attack_blade_bo: several(2, (g) => [
    g.swish(700, 3600, 0.3, { rise: 0.2 }),
    [g.slide('triangle', 520, 780, 0.25), 0.35],
  ]),
  attack_blade_heavy: several(2, (g) => [
    g.swish(380, 1300, 0.24, { rise: 0.5 }),
    [g.thud(95, 0.18, { snap: 0.2 }), 0.7, 0.12],
  ]),
  attack_blade_light: several(2, (g) => g.swish(2100, 4800, 0.1, { rise: 0.3 })),
  attack_blade_round: several(5, (g) => [
    g.swish(800, 1900, 0.17, { rise: 0.5 }),
    [g.swish(1900, 800, 0.17, { rise: 0.5 }), 0.7, 0.1],
  ]),
  attack_claw: several(2, (g) => [
    g.swish(1500, 2900, 0.07),
    [g.swish(1700, 3200, 0.07), 0.9, 0.045],
    [g.swish(1900, 3600, 0.08), 0.9, 0.09],
  ]),
  attack_dagger: several(3, (g) => [
    g.swish(2600, 5200, 0.08, { rise: 0.2 }),
    [g.scatter(3, 0.06, () => g.ting(g.between(3100, 4400), 0.09, 'coin')), 0.3, 0.03],
  ]),
  attack_dragon: several(3, (g) => [
    [g.speak('o', 130, 80, 0.14, { breath: 0.3 }), 0.8],
    [g.ting(340, 0.08, 'wood'), 1, 0.12],
    [g.crack(900, 0.06), 0.7, 0.12],
  ]),
  attack_fire_stone: several(4, (g) => [g.burst(62, 0.4, { open: 2200 }), [g.flames(0.35), 0.4, 0.04]]),
  attack_flag_spear: several(3, (g) => [
    [g.scatter(4, 0.13, () => g.crack(g.between(700, 1500), 0.04)), 0.9],
    [g.swish(700, 1700, 0.18), 0.6, 0.03],
  ]),
  attack_follow_sword: several(3, (g) =>
    g.scatter(4, 0.17, () =>
      g.layers(g.swish(g.between(1500, 2100), 3300, 0.05, { rise: 0.2 }), [g.ting(g.between(1300, 1900), 0.06), 0.5]),
    ),
  ),
  attack_future_sword_m: several(3, (g) => [
    [g.slide('hollow', 340, 430, 0.2, { attack: 0.03 }), 0.8],
    [g.swish(2400, 3300, 0.16), 0.5],
  ]),
  attack_future_sword_r: several(3, (g) => [
    [g.slide('pulse', 980, 420, 0.13), 0.5],
    [g.slide('sine', 1960, 840, 0.13), 0.4],
  ]),
  attack_heap: several(8, (g, variant) => g.notes('guitar', [LADDER[variant + 4]], 0.3)),
  attack_hummer: several(3, (g) => [
    [g.swish(300, 700, 0.14, { rise: 0.7 }), 0.5],
    [g.thud(58, 0.32, { snap: 0.15 }), 1, 0.11],
    [g.swish(900, 350, 0.3, { rise: 0.1 }), 0.4, 0.12],
  ]),
  attack_ice_spear: several(2, (g) => [
    g.swish(1300, 3400, 0.11),
    [g.scatter(5, 0.09, () => g.crack(g.between(2600, 5200), 0.025)), 0.9, 0.06],
    [g.ting(1900, 0.14, 'glass'), 0.3, 0.06],
  ]),
  attack_judgement_sword: several(3, (g) => [
    [g.swish(3600, 700, 0.2, { rise: 0.6 }), 0.7],
    [g.ting(620, 0.45), 0.7, 0.16],
    [g.thud(85, 0.2), 0.7, 0.16],
  ]),
  attack_mace: several(3, (g) => [
    g.ting(410, 0.1, 'wood'),
    [g.thud(120, 0.09), 0.5],
    [g.ting(380, 0.12, 'wood'), 1, 0.11],
    [g.thud(110, 0.12), 0.6, 0.11],
  ]),
  attack_magic_dagger: several(3, (g) => [
    g.swish(2300, 4100, 0.08),
    [g.ting(1568, 0.22, 'glass'), 0.5],
    [g.slide('triangle', 196, 185, 0.2), 0.7],
  ]),
  attack_rainbow: several(3, (g) => [
    [g.slide('hollow', 620, 1450, 0.09), 0.5],
    [g.slide('hollow', 1300, 760, 0.1), 0.5, 0.08],
    [g.swish(1600, 2600, 0.18), 0.6],
  ]),
  attack_round: several(2, (g) => [
    [g.ting(1750, 0.07), 0.6],
    [g.swish(2400, 3600, 0.06), 0.9],
    [g.ting(2050, 0.07), 0.5, 0.075],
    [g.swish(2700, 3900, 0.06), 0.8, 0.075],
  ]),
  attack_shadow_slash: several(3, (g) => [
    g.swish(2600, 600, 0.2, { rise: 0.15 }),
    [g.swish(480, 1100, 0.22, { rise: 0.7 }), 0.6, 0.05],
  ]),
  attack_shoryuken: several(3, (g) => [
    g.swish(400, 3000, 0.3, { rise: 0.5 }),
    [g.slide('saw', 150, 620, 0.22), 0.25],
    [g.thud(105, 0.12), 0.8],
  ]),
  attack_sickle: several(4, (g) => [
    g.swish(700, 2300, 0.21, { rise: 0.6, width: 3 }),
    [g.ting(1320, 0.2), 0.16, 0.12],
  ]),
  attack_sword: several(2, (g) => [g.swish(1000, 2900, 0.15, { rise: 0.4 }), [g.ting(2350, 0.1), 0.1, 0.04]]),
  attack_thunder_flash: several(3, (g) => [
    [g.zap(3200, 700, 0.11), 0.7],
    [g.swish(900, 3000, 0.12), 0.8, 0.14],
    [g.swish(1100, 3300, 0.12), 0.7, 0.2],
  ]),
  attack_wind_attack: several(3, (g) => g.swish(420, 1250, 0.32, { rise: 0.45, width: 2.4 })),
}

const booms = {
  boom_blood: several(2, (g) => [
    g.burst(90, 0.24, { open: 1300 }),
    [g.scatter(5, 0.14, () => g.bubble(g.between(210, 420), 0.05)), 0.45, 0.03],
  ]),
  boom_curse: several(3, (g) => [
    g.burst(68, 0.42, { open: 1500 }),
    [g.speak('u', 210, 105, 0.34, { breath: 0.3 }), 0.7, 0.03],
  ]),
  boom_fire: several(4, (g) => [g.burst(60, 0.45, { open: 4200 }), [g.flames(0.4), 0.45, 0.05]]),
  boom_fire_ball: several(3, (g) => [g.burst(82, 0.32, { open: 3000 }), [g.flames(0.3, 1000), 0.5]]),
  boom_flash: several(3, (g) => [g.crack(3000, 0.16), [g.ting(1480, 0.3, 'glass'), 0.5], [g.burst(120, 0.2), 0.6]]),
  boom_ice: several(2, (g) => [
    g.burst(110, 0.2, { open: 5000, belly: 0.5 }),
    [g.scatter(9, 0.24, () => g.ting(g.between(2200, 5000), 0.12, 'glass')), 0.35, 0.02],
  ]),
  boom_magic: several(3, (g) => [
    g.burst(95, 0.28, { open: 2400 }),
    [g.slide('triangle', 980, 240, 0.26), 0.5],
    [g.ting(1240, 0.25, 'bell'), 0.25],
  ]),
  boom_poison: several(3, (g) => [
    g.burst(84, 0.22, { open: 1100 }),
    [g.swish(2600, 3800, 0.34, { rise: 0.1 }), 0.45],
    [g.scatter(4, 0.2, () => g.bubble(g.between(300, 620), 0.06)), 0.5, 0.06],
  ]),
}

// What is hit sits below and above the music's tune: a low body and a dry click.
const hits = {
  enemy_down: several(3, (g) => [g.bubble(310, 0.09), [g.crack(1300, 0.03), 0.5]]),
  hit_arrow: several(3, (g) => [g.crack(2900, 0.035), [g.ting(520, 0.06, 'wood'), 0.8], [g.thud(150, 0.06), 0.45]]),
  hit_blade: several(3, (g) => [g.crack(4200, 0.08), [g.ting(1650, 0.07), 0.25], [g.thud(140, 0.07), 0.6]]),
  hit_blood: several(1, (g) => [
    g.thud(95, 0.13),
    [g.crack(1100, 0.09), 1],
    [g.slide('sine', 420, 150, 0.13), 0.5, 0.02],
  ]),
  hit_dagger: several(3, (g) => [g.crack(5600, 0.045), [g.thud(190, 0.05), 0.5]]),
  hit_normal: several(5, (g, variant) => [
    g.thud([130, 104, 158, 116, 142][variant], 0.08),
    [g.crack([2600, 1800, 3700, 3100, 2200][variant], 0.045), 1],
    [g.ting([430, 360, 560, 390, 500][variant], 0.05, 'wood'), 0.35],
  ]),
}

const casts = {
  magic_cast_attack: several(2, (g) => [
    [g.slide('triangle', 460, 700, 0.1), 0.8],
    [g.swish(1400, 2300, 0.1), 0.4],
  ]),
  magic_cast_black_hole: several(3, (g) => [
    g.swish(2400, 150, 0.6, { rise: 0.5, width: 3 }),
    [g.slide('sine', 260, 48, 0.6, { attack: 0.1 }), 0.9],
  ]),
  magic_cast_boss_rotate: several(3, (g) => [
    g.tremble(g.slide('hollow', 150, 210, 0.4, { attack: 0.05, sustain: 0.4 }), 17, 0.8),
    [g.tremble(g.swish(500, 900, 0.42), 17, 0.7), 0.8],
  ]),
  magic_cast_butterfly: several(3, (g) => [
    g.tremble(g.swish(1900, 3000, 0.2, { rise: 0.5 }), 32, 0.9),
    [g.notes('musicBox', [91, 94], 0.06), 0.25],
  ]),
  magic_cast_cristal_ball: several(3, (g) => [g.ting(392, 0.5, 'bell'), [g.ting(1568, 0.4, 'glass'), 0.6]]),
  magic_cast_curse: several(3, (g) => [
    g.speak('o', 145, 98, 0.32, { breath: 0.15, attack: 0.04 }),
    [g.swish(500, 300, 0.3), 0.3],
  ]),
  magic_cast_defender_create: several(2, (g) => [
    g.ting(262, 0.5, 'bell'),
    [g.slide('triangle', 262, 264, 0.45, { attack: 0.05 }), 0.4],
  ]),
  magic_cast_doom_book: several(3, (g) => [
    [g.scatter(4, 0.1, () => g.crack(g.between(1600, 3000), 0.04)), 0.6],
    [g.thud(105, 0.16), 1, 0.1],
    [g.crack(1000, 0.07), 0.9, 0.1],
  ]),
  magic_cast_finger: several(3, (g) => [
    g.crack(2400, 0.05, 2),
    [g.ting(1250, 0.05, 'wood'), 0.6],
    [g.slide('hollow', 420, 130, 0.4, { attack: 0.03 }), 0.5, 0.06],
  ]),
  magic_cast_fire_ball: several(3, (g) => [
    g.flames(0.26, 850),
    [g.swish(500, 1500, 0.2), 0.7],
    [g.slide('triangle', 240, 130, 0.16), 0.5],
  ]),
  magic_cast_fire_bo: several(2, (g) => [g.flames(0.38, 600), [g.swish(350, 1100, 0.34, { rise: 0.25 }), 1]]),
  magic_cast_hadouken: several(3, (g) => [
    [g.slide('hollow', 170, 430, 0.16, { attack: 0.02 }), 0.7],
    [g.burst(115, 0.24, { open: 1900 }), 0.8, 0.1],
    [g.swish(900, 2300, 0.2), 0.5, 0.1],
  ]),
  magic_cast_holy_nova: several(3, (g) => [
    [g.notes('choir', [77, 84], 0.02, 0.2), 0.6],
    [g.swish(1200, 4200, 0.35, { rise: 0.2 }), 0.6],
    [g.ting(1397, 0.4, 'glass'), 0.25],
  ]),
  magic_cast_horn: several(3, (g) => [g.notes('brass', [58], 0.12), [g.notes('brass', [65], 0.16), 0.9, 0.1]]),
  magic_cast_ice_bo: several(3, (g) => [
    g.swish(2000, 4700, 0.3, { rise: 0.2 }),
    [g.scatter(6, 0.22, () => g.ting(g.between(2400, 4200), 0.1, 'glass')), 0.25],
  ]),
  magic_cast_icon_stick: several(3, (g) => [
    g.ting(520, 0.2),
    [g.ting(585, 0.22), 0.9, 0.06],
    [g.thud(100, 0.12), 0.7],
  ]),
  magic_cast_lauch_missile: several(3, (g) => [
    g.swish(500, 2600, 0.28, { rise: 0.15 }),
    [g.slide('saw', 210, 560, 0.22), 0.2],
  ]),
  magic_cast_lazer: several(3, (g) => [
    [g.tremble(g.slide('saw', 180, 150, 0.6, { sustain: 0.5 }), 45, 0.5), 0.45],
    [g.burst(70, 0.55, { open: 4000 }), 0.7],
    [g.slide('pulse', 1400, 300, 0.3), 0.25],
  ]),
  magic_cast_lighting_ball: several(3, (g) => [
    [g.tremble(g.zap(900, 600, 0.34, { rough: 0.5 }), 27, 0.8), 0.6],
    [g.slide('hollow', 300, 380, 0.3), 0.5],
  ]),
  magic_cast_lighting_chain: several(2, (g) => [
    [g.zap(2600, 1200, 0.07), 0.8],
    [g.zap(3000, 1400, 0.07), 0.7, 0.07],
    [g.zap(3500, 1500, 0.1), 0.6, 0.14],
  ]),
  magic_cast_magic_bo: several(3, (g) => [
    g.swish(600, 2400, 0.28, { rise: 0.2 }),
    [g.slide('triangle', 330, 660, 0.26), 0.6],
  ]),
  magic_cast_missile: several(3, (g) => [
    [g.slide('triangle', 880, 1320, 0.07), 0.7],
    [g.swish(2200, 3400, 0.09), 0.5],
  ]),
  magic_cast_moon: several(3, (g) => [
    g.ting(330, 0.2, 'wood'),
    [g.slide('sine', 330, 320, 0.28, { attack: 0.01 }), 0.8],
  ]),
  magic_cast_phantom: several(3, (g) => [
    g.swish(700, 1700, 0.36, { rise: 0.5, width: 4 }),
    [g.speak('u', 330, 420, 0.3, { breath: 0.6, attack: 0.1 }), 0.5],
  ]),
  magic_cast_phoenix: several(3, (g) => [
    g.flames(0.42, 750),
    [g.slide('hollow', 700, 1500, 0.22, { attack: 0.03 }), 0.4],
    [g.slide('hollow', 1500, 1050, 0.2), 0.35, 0.2],
  ]),
  magic_cast_poison: several(2, (g) => [
    g.swish(3200, 2300, 0.2, { rise: 0.1 }),
    [g.scatter(3, 0.12, () => g.bubble(g.between(360, 640), 0.06)), 0.7, 0.05],
  ]),
  magic_cast_roll_rock: several(3, (g) =>
    g.scatter(6, 0.36, () =>
      g.layers(
        g.thud(g.between(70, 110), 0.1),
        [g.ting(g.between(240, 330), 0.09, 'stone'), 0.7],
        [g.ting(g.between(700, 1100), 0.06, 'stone'), 0.5],
      ),
    ),
  ),
  magic_cast_sakura: several(3, (g) => [
    [g.swish(2600, 1500, 0.3, { rise: 0.3 }), 0.8],
    [g.notes('musicBox', [86, 81], 0.07), 0.3],
  ]),
  magic_cast_shield_break: several(2, (g) => [
    g.crack(2200, 0.07),
    [g.scatter(8, 0.26, () => g.ting(g.between(1500, 3600), 0.12, 'glass')), 0.5],
    [g.thud(110, 0.12), 0.6],
  ]),
  magic_cast_shield_create: several(2, (g) => [
    [g.slide('triangle', 392, 587, 0.22, { attack: 0.03 }), 0.8],
    [g.ting(1175, 0.34, 'glass'), 0.35, 0.08],
  ]),
  magic_cast_star_drop: several(3, (g) => [
    [g.slide('triangle', 2100, 700, 0.22), 0.6],
    [g.ting(1760, 0.2, 'glass'), 0.4, 0.18],
  ]),
  magic_cast_star_show: several(3, (g) => g.notes('musicBox', [89, 93, 96], 0.055)),
  magic_cast_summon: several(2, (g) => [
    [g.bubble(240, 0.12), 0.9],
    [g.swish(700, 2000, 0.2, { rise: 0.3 }), 0.6],
    [g.notes('marimba', [72, 77], 0.07), 0.5, 0.06],
  ]),
  magic_cast_thunder: several(3, (g) => [
    [g.zap(2400, 500, 0.12), 0.8],
    [g.burst(58, 0.48, { open: 2600 }), 1, 0.02],
  ]),
  magic_cast_tornado: several(3, (g) => [
    g.tremble(g.swish(400, 1100, 0.5, { rise: 0.4, width: 2.4 }), 11, 0.6),
    [g.zap(1900, 900, 0.08), 0.25, 0.2],
  ]),
  magic_cast_vampire: several(3, (g) => [
    [g.slide('sine', 260, 620, 0.12, { attack: 0.02 }), 0.8],
    [g.swish(900, 2300, 0.14, { rise: 0.7 }), 0.7],
    [g.bubble(420, 0.05), 0.6, 0.13],
  ]),
  magic_cast_wave: several(2, (g) => [g.ting(220, 0.55, 'bell'), [g.swish(350, 1100, 0.4, { rise: 0.3 }), 0.6]]),
}

const shots = {
  shoot_arrow: several(2, (g) => [
    [g.slide('triangle', 260, 190, 0.07), 0.7],
    [g.swish(1900, 3600, 0.1, { rise: 0.2 }), 0.8],
  ]),
  shoot_arrow_ice: several(2, (g) => [
    [g.swish(2500, 4700, 0.12, { rise: 0.2 }), 0.6],
    [g.ting(2640, 0.22, 'glass'), 0.7],
  ]),
  shoot_arrow_magic: several(2, (g) => [
    [g.slide('triangle', 520, 390, 0.16), 0.7],
    [g.swish(1500, 3100, 0.12), 0.6],
    [g.ting(1040, 0.16, 'bell'), 0.2],
  ]),
  shoot_arrow_shadow: several(3, (g) => [
    [g.swish(3000, 1100, 0.15, { rise: 0.15 }), 0.9],
    [g.slide('hollow', 230, 150, 0.12), 0.6],
  ]),
  shoot_blow_gun: several(4, (g) => [
    [g.crack(1100, 0.07), 1],
    [g.bubble(620, 0.04), 0.4, 0.04],
  ]),
  shoot_blunderbuss: several(3, (g) => [
    g.burst(92, 0.24, { open: 3200 }),
    [g.swish(2600, 1500, 0.16, { rise: 0.1 }), 0.5],
  ]),
  shoot_bow: several(3, (g) => [
    [g.notes('pizzicato', [50], 0.1), 0.8],
    [g.swish(1200, 2700, 0.13, { rise: 0.2 }), 0.7],
  ]),
  shoot_bubble: several(5, (g) => g.bubble(g.between(380, 560), 0.11)),
  shoot_gun: several(2, (g) => [g.crack(1700, 0.06), [g.slide('triangle', 620, 170, 0.07), 0.8]]),
  shoot_ice_lazer: several(3, (g) => [
    [g.slide('hollow', 1250, 1180, 0.3, { attack: 0.03, sustain: 0.3 }), 0.5],
    [g.scatter(7, 0.25, () => g.crack(g.between(3000, 5200), 0.02)), 0.6],
  ]),
  shoot_lazer: several(2, (g) => [
    [g.slide('triangle', 440, 445, 0.26, { attack: 0.03, sustain: 0.3 }), 0.8],
    [g.slide('sine', 1320, 1335, 0.22, { attack: 0.05 }), 0.25],
  ]),
}

const throws = {
  throw_all: several(3, (g) => g.swish(380, 900, 0.2, { rise: 0.4 })),
  throw_axe: several(2, (g) => g.tremble(g.swish(600, 1000, 0.3, { rise: 0.3 }), 14, 0.8)),
  throw_boomerang: several(2, (g) => [
    g.tremble(g.swish(850, 1300, 0.28, { rise: 0.3 }), 19, 0.85),
    [g.ting(640, 0.06, 'wood'), 0.5],
  ]),
  throw_coin_all: several(2, (g) => g.scatter(8, 0.28, () => g.ting(g.between(2300, 3700), 0.14, 'coin'))),
  throw_coin_single: several(3, (g) => [g.ting(2500, 0.2, 'coin'), [g.ting(3340, 0.18, 'coin'), 0.7, 0.05]]),
  throw_dagger: several(5, (g) => g.swish(1700, 3300, 0.09, { rise: 0.25 })),
  throw_fly_circle: several(2, (g) => [
    g.ting(1380, 0.3, 'glass'),
    [g.ting(1840, 0.26, 'glass'), 0.6, 0.05],
    [g.swish(700, 1300, 0.18), 0.3],
  ]),
  throw_fu: several(3, (g) => [
    g.scatter(4, 0.12, () => g.crack(g.between(900, 1700), 0.035)),
    [g.swish(700, 1400, 0.14), 0.4],
  ]),
  throw_shield: several(2, (g) => [
    [g.ting(370, 0.26), 0.6],
    [g.swish(450, 1200, 0.22), 0.8],
  ]),
  throw_shuriken: several(4, (g) => [
    g.tremble(g.swish(2300, 3600, 0.14, { rise: 0.2 }), 38, 0.85),
    [g.ting(2200, 0.2, 'coin'), 0.5],
  ]),
  throw_wrench: several(3, (g) => [g.tremble(g.swish(500, 850, 0.24), 15, 0.8), [g.ting(830, 0.12), 0.35]]),
}

// The enemy's sounds lie lower than the heroes' and begin before the blow.
const dangers = {
  // A boss has arrived: a blow, and a chord that belongs to no key. Its name is older than its use.
  boss_conquer_season_reward: single((g) => [
    g.thud(44, 0.7),
    [g.notes('brass', [41, 47, 50, 56], 0.01, 1.1), 1],
    [g.tremble(g.notes('strings', [65, 71, 74], 0.01, 1.4), 11, 0.6), 0.7, 0.1],
    [g.slide('saw', 98, 55, 1.5, { attack: 0.01, sustain: 0.3 }), 0.3],
    [g.ting(233, 1.4, 'bell'), 0.4],
    [g.thud(40, 0.6), 0.9, 0.75],
  ]),
  boss_warning: single((g) => [
    [g.notes('brass', [41], 0.16), 0.5],
    [g.notes('brass', [47], 0.3), 0.5, 0.18],
    // Two octaves up as well, or a fight covers it and small speakers lose it.
    g.slide('saw', 349, 349, 0.17, { sustain: 0.8 }),
    [g.slide('saw', 494, 494, 0.5, { sustain: 0.8 }), 1, 0.18],
    [g.thud(55, 0.3), 0.6],
  ]),
  enemy_bullet_hummer: single((g) => [
    [g.swish(250, 700, 0.28, { rise: 0.8 }), 0.6],
    [g.thud(50, 0.42), 1, 0.25],
    [g.ting(300, 0.25), 0.3, 0.25],
  ]),
  enemy_bullet_jade: single((g) => [
    [g.tremble(g.slide('hollow', 200, 260, 0.4, { attack: 0.05 }), 13, 0.7), 0.8],
    [g.ting(440, 0.35, 'stone'), 0.5],
  ]),
  // Phones give nothing below some 500 Hz, so what must be heard has a layer above.
  enemy_shot: several(2, (g) => [
    g.slide('hollow', 330, 150, 0.16),
    [g.slide('hollow', 1320, 640, 0.14), 0.45],
    [g.crack(600, 0.05), 0.4],
  ]),
  enemy_skill_fire_strike: single((g) => [
    [g.swish(1800, 300, 0.4, { rise: 0.7 }), 0.8],
    [g.burst(52, 0.5), 1, 0.32],
    [g.flames(0.4, 500), 0.4, 0.35],
  ]),
  enemy_skill_fly_axe: single((g) => [
    g.tremble(g.swish(300, 620, 0.45, { rise: 0.3 }), 12, 0.8),
    [g.slide('hollow', 120, 90, 0.3), 0.5],
  ]),
  enemy_skill_fly_down: single((g) => [
    [g.slide('hollow', 900, 130, 0.36, { attack: 0.05, sustain: 0.5 }), 0.5],
    [g.thud(46, 0.45), 1, 0.34],
    [g.crack(500, 0.2), 0.6, 0.34],
  ]),
  enemy_skill_fly_up: single((g) => [
    [g.slide('hollow', 120, 760, 0.45, { attack: 0.03, sustain: 0.4 }), 0.6],
    [g.swish(250, 1600, 0.45, { rise: 0.2 }), 0.8],
  ]),
  enemy_skill_rock: single((g) => [
    g.burst(56, 0.4, { open: 900 }),
    [g.scatter(7, 0.3, () => g.ting(g.between(190, 380), 0.1, 'stone')), 0.7],
  ]),
  enemy_skill_run: single((g) =>
    g.scatter(5, 0.45, () =>
      g.layers(g.thud(g.between(62, 78), 0.13), [g.ting(g.between(650, 950), 0.07, 'wood'), 0.5]),
    ),
  ),
  enemy_skill_run_rotate: single((g) =>
    g.tremble(
      g.layers(g.swish(350, 700, 0.55, { rise: 0.4 }), [g.slide('saw', 90, 130, 0.5, { attack: 0.1 }), 0.2]),
      16,
      0.8,
    ),
  ),
  enemy_skill_stone_formation: single((g) => [
    g.scatter(5, 0.4, () => g.ting(g.between(160, 300), 0.14, 'stone')),
    [g.slide('sine', 52, 74, 0.45, { attack: 0.1 }), 0.7],
  ]),
  bullet_fly_sickle: single((g) => g.tremble(g.swish(480, 1500, 0.4, { rise: 0.3, width: 3 }), 10, 0.6)),
  bullet_sickle: single((g) => [g.swish(420, 1700, 0.28, { rise: 0.6, width: 3 }), [g.ting(880, 0.25), 0.2, 0.16]]),
  // A held, falling buzz, since every blow around it is a click or a hiss.
  role_hurt: several(2, (g) => [
    g.slide('saw', 740, 260, 0.28, { sustain: 0.9 }),
    [g.slide('saw', 2220, 780, 0.28, { sustain: 0.9 }), 0.7],
    [g.speak('a', 520, 300, 0.24), 0.6],
    [g.thud(70, 0.16), 0.7],
  ]),
  sky_ball_fall: single((g) => [
    [g.swish(2100, 350, 0.3, { rise: 0.8 }), 0.6],
    [g.burst(66, 0.36, { open: 1800 }), 1, 0.27],
  ]),
}

const arms = {
  axe_attack: single((g) => [g.tremble(g.swish(420, 800, 0.26), 13, 0.7), [g.thud(90, 0.12), 0.5]]),
  blade_attack: single((g) => g.swish(900, 2500, 0.16, { rise: 0.4 })),
  blade_ex_attack: single((g) => [g.swish(500, 3300, 0.3, { rise: 0.4 }), [g.ting(1250, 0.3), 0.25, 0.08]]),
  boomerang_attack: single((g) => g.tremble(g.swish(900, 1400, 0.25, { rise: 0.3 }), 18, 0.8)),
  bow_attack: single((g) => [
    [g.notes('pizzicato', [53], 0.1), 0.8],
    [g.swish(1500, 3000, 0.11), 0.7],
  ]),
  burnbucket_attack: single((g) => [g.flames(0.42, 500), [g.ting(310, 0.16), 0.4], [g.swish(300, 900, 0.3), 0.7]]),
  defender_attack: single((g) => [g.ting(294, 0.36, 'bell'), [g.swish(500, 1000, 0.25), 0.4]]),
  equip_phoenix: single((g) => [g.flames(0.45, 850), [g.slide('hollow', 620, 1650, 0.3, { attack: 0.04 }), 0.4]]),
  freeze_pin_attack: single((g) => [
    [g.scatter(4, 0.08, () => g.crack(g.between(3000, 5000), 0.02)), 0.7],
    [g.ting(1568, 0.26, 'glass'), 0.8],
  ]),
  hadoken_attack: single((g) => [
    [g.slide('hollow', 190, 480, 0.18), 0.7],
    [g.burst(105, 0.26, { open: 1900 }), 0.8, 0.09],
  ]),
  halo_attack: single((g) => [
    [g.notes('choir', [84], 0.14), 0.6],
    [g.swish(1500, 3000, 0.2), 0.6],
  ]),
  lighting_chain_attack: single((g) => [
    [g.zap(2900, 1100, 0.09), 0.8],
    [g.zap(3300, 1500, 0.12), 0.7, 0.08],
  ]),
  newblade_ex_attack1: single((g) => [g.swish(1200, 4100, 0.22, { rise: 0.25 }), [g.ting(1980, 0.25), 0.25]]),
  normal_attack: single((g) => [g.swish(700, 1700, 0.13), [g.thud(125, 0.08), 0.5, 0.05]]),
  rotate_blade_dead: single((g) => [
    g.ting(1180, 0.24),
    [g.scatter(3, 0.16, () => g.ting(g.between(1500, 2300), 0.12)), 0.5, 0.05],
  ]),
  sky_fireball_attack: single((g) => [
    [g.swish(2000, 600, 0.3, { rise: 0.4 }), 0.8],
    [g.flames(0.4), 0.7],
  ]),
  spear_ex_attack: single((g) => [
    g.swish(1000, 3900, 0.16, { rise: 0.3 }),
    [g.slide('hollow', 260, 620, 0.14), 0.6],
    [g.ting(1560, 0.3), 0.4, 0.05],
  ]),
  thunder_attack: single((g) => [
    [g.zap(2800, 600, 0.1), 0.9],
    [g.burst(60, 0.42, { open: 2900 }), 1, 0.015],
  ]),
  triple_blade_attack: single((g) => [
    g.swish(700, 1700, 0.13),
    [g.swish(850, 2000, 0.13), 1, 0.11],
    [g.swish(450, 2600, 0.22), 1.2, 0.22],
    [g.thud(85, 0.16), 0.7, 0.25],
  ]),
}

const gains = {
  battle_countdown: single((g) => [
    [g.ting(1397, 0.09, 'wood'), 0.6],
    g.slide('triangle', 1397, 1397, 0.2, { sustain: 0.6 }),
    [g.slide('triangle', 2794, 2794, 0.2, { sustain: 0.6 }), 0.5],
  ]),
  battle_flag_start: single((g) => [
    g.notes('brass', [65, 72], 0.11),
    [g.scatter(4, 0.16, () => g.crack(g.between(700, 1400), 0.05)), 0.4],
  ]),
  battle_victory: single((g) => [
    g.notes('brass', [65, 65, 65, 69], 0.13, 0.12),
    [g.notes('brass', [60, 65, 69, 72], 0.01, 1.3), 1.1, 0.54],
    [g.notes('strings', [53, 65, 72, 77], 0.01, 1.3), 0.6, 0.54],
    [g.notes('bell', [77, 81, 84, 89], 0.07), 0.5, 0.56],
    [g.thud(65, 0.4), 0.6, 0.54],
  ]),
  emoji: several(4, (g, variant) =>
    g.speak('aoie'[variant], [420, 350, 520, 460][variant], [620, 560, 760, 380][variant], 0.16),
  ),
  get_exp: several(10, (g, variant) => [
    g.ting(midiToHertz(PICKUP_NOTES[variant]), 0.11, 'coin'),
    [g.bubble(900, 0.03), 0.2],
  ]),
  role_level_up: single((g) => [
    g.notes('musicBox', [77, 84, 86, 91], 0.075),
    [g.notes('bell', [89, 96, 98, 103], 0.075), 0.5],
    [g.notes('marimba', [65, 72, 74, 79], 0.075), 0.6],
  ]),
  role_revive: single((g) => [
    [g.scatter(6, 0.26, () => g.ting(g.between(1500, 1900), 0.04, 'wood')), 0.5],
    [g.notes('bell', [65, 72, 74], 0.11), 0.8, 0.26],
    [g.swish(400, 2600, 0.5, { rise: 0.7 }), 0.3, 0.1],
  ]),
  // The fifth note of the call, at last. The game plays it when Tomorrow is beaten, and never else.
  last_note: single((g) => {
    const bell = (note, seconds) => g.notes('bell', [note], seconds)
    const call = [
      [bell(65, 0.4), 0.7, 0],
      [bell(72, 0.4), 0.7, 0.36],
      [bell(74, 0.4), 0.7, 0.72],
      [bell(76, 0.9), 0.7, 0.96],
    ]
    const dawn = [
      [g.notes('choir', [65, 69, 72, 77], 0.02, 2), 0.7, 1.92],
      [g.notes('strings', [53, 60, 65, 69], 0.02, 2), 0.6, 1.92],
    ]
    return g.layers(...call, [bell(77, 1.6), 1, 1.92], ...dawn)
  }),
}

const surfaces = {
  ui_bell_ring: several(4, (g) => [g.ting(1400, 0.5, 'bell'), [g.ting(1400, 0.5, 'bell'), 0.7, 0.1]]),
  ui_btn_click: several(3, (g) => [g.bubble(330, 0.05), [g.crack(1800, 0.02), 0.5]]),
  ui_bubble: several(3, (g) => g.scatter(6, 0.3, () => g.bubble(g.between(300, 800), 0.07))),
  ui_cost_money: several(3, (g) => [
    g.scatter(5, 0.2, () => g.ting(g.between(2000, 3100), 0.13, 'coin')),
    [g.ting(1560, 0.3, 'bell'), 0.5, 0.2],
  ]),
  ui_cost_soul: several(4, (g) => [
    g.speak('u', 520, 780, 0.3, { breath: 0.4, attack: 0.05 }),
    [g.ting(1568, 0.3, 'glass'), 0.3, 0.08],
  ]),
  ui_dash: several(4, (g) => g.swish(700, 2200, 0.17, { rise: 0.2 })),
  ui_draw_circle: single((g) => [
    g.filter(g.swish(1500, 2800, 0.3, { rise: 0.5 }), 'high', 900),
    [g.slide('triangle', 440, 880, 0.3, { attack: 0.05 }), 0.35],
  ]),
  ui_drop_down: several(3, (g) => [g.swish(1600, 350, 0.26, { rise: 0.4 }), [g.thud(85, 0.14), 0.8, 0.2]]),
  ui_equip_off: single((g) => [g.ting(620, 0.08, 'wood'), [g.slide('triangle', 520, 330, 0.1), 0.7]]),
  ui_equip_on: several(3, (g) => [
    g.ting(820, 0.13),
    [g.thud(130, 0.09), 0.8],
    [g.slide('triangle', 392, 587, 0.11), 0.5, 0.05],
  ]),
  ui_fart: several(3, (g) => g.tremble(g.slide('saw', 125, 74, 0.36, { sustain: 0.5 }), 31, 0.75)),
  ui_flip: several(4, (g) => [g.swish(1300, 2600, 0.07), [g.crack(2100, 0.03), 0.6, 0.05]]),
  ui_item_drop: single((g) => [g.thud(78, 0.2), [g.ting(360, 0.12, 'wood'), 0.6], [g.crack(900, 0.07), 0.5]]),
  ui_jump: single((g) => g.slide('triangle', 280, 640, 0.15)),
  ui_light_show: single((g) => [
    [g.swish(1400, 4200, 0.4, { rise: 0.6 }), 0.5],
    [g.notes('musicBox', [77, 81, 84, 89], 0.06), 0.8],
  ]),
  // Named after the padlock that was pressed: this opens it, and ui_unlock closes it.
  ui_lock: several(4, (g) => [
    g.ting(640, 0.07),
    [g.ting(1080, 0.16), 0.9, 0.07],
    [g.slide('triangle', 523, 784, 0.12), 0.5, 0.07],
  ]),
  ui_lock_sway: several(8, (g) => g.scatter(4, 0.2, () => g.ting(g.between(1100, 1500), 0.06))),
  ui_mouse_click: several(3, (g) => [g.crack(2700, 0.02), [g.ting(1300, 0.025, 'wood'), 0.8]]),
  ui_number_change: several(3, (g) => g.scatter(6, 0.22, () => g.ting(1750, 0.03, 'wood'))),
  ui_popup_stage: several(10, (g, variant) => [
    g.notes('marimba', [LADDER[variant]], 0.2),
    [g.bubble(260 + 40 * variant, 0.07), 0.5],
  ]),
  ui_raise_up: several(3, (g) => [g.swish(350, 1900, 0.28, { rise: 0.4 }), [g.slide('triangle', 260, 520, 0.2), 0.35]]),
  ui_ribbon: single((g) => [g.swish(1700, 3100, 0.2), [g.notes('marimba', [72, 77, 81, 79, 84], 0.07), 0.7, 0.08]]),
  // High, where the menu's song leaves room: it has to be heard without being loud.
  ui_select: several(6, (g) => [
    g.ting(2200, 0.12, 'wood'),
    [g.ting(3300, 0.06, 'wood'), 0.5],
    [g.bubble(700, 0.05), 0.3],
  ]),
  ui_skill_charge: single((g) => [
    g.tremble(g.slide('triangle', 130, 560, 0.85, { attack: 0.6, decay: 2 }), 19, 0.45),
    [g.swish(400, 3400, 0.85, { rise: 0.9 }), 0.6],
  ]),
  ui_skill_shine: several(3, (g) => [g.notes('musicBox', [84, 89, 93], 0.045), [g.crack(5200, 0.2), 0.25]]),
  ui_talk_chara_2: several(2, (g) => [
    g.tremble(g.speak('e', 480, 640, 0.15), 34, 0.6),
    [g.speak('a', 640, 500, 0.14), 0.9, 0.12],
  ]),
  ui_unlock: several(6, (g) => [
    g.ting(950, 0.06),
    [g.crack(2300, 0.03), 0.8],
    [g.ting(640, 0.09), 1, 0.07],
    [g.thud(140, 0.06), 0.7, 0.07],
  ]),
  ui_unlock_new: single((g) => [
    g.ting(700, 0.08),
    [g.notes('musicBox', [77, 84, 86, 88], 0.09), 0.8, 0.1],
    [g.notes('brass', [65, 69, 72], 0.01, 0.3), 0.5, 0.46],
  ]),
}

// One short syllable for every letter: its vowel colours it, its place in the alphabet moves it a little up or down.
const LETTER_VOWELS = { a: 'a', e: 'e', i: 'i', o: 'o', u: 'u', y: 'i', w: 'u', j: 'i', k: 'a', q: 'u', r: 'a', h: 'a' }
const HISSING = 'sfzxcvh'
const POPPING = 'pbtdkgq'

const letter = (hertz) => (g, variant) => {
  const sign = String.fromCharCode(97 + variant)
  const vowel = LETTER_VOWELS[sign] ?? 'eo'[variant % 2]
  const from = hertz * 2 ** ([0, 2, 4, 7, 9, -3][(variant * 5) % 6] / 24)
  const to = from * ('aeiou'.includes(sign) ? 1.08 : 0.95)
  const voice = g.speak(vowel, from, to, 0.075, { attack: POPPING.includes(sign) ? 0.002 : 0.01 })
  if (HISSING.includes(sign)) return [voice, [g.crack(4200, 0.05), 0.22]]
  return POPPING.includes(sign) ? [voice, [g.crack(1500, 0.015), 0.35]] : voice
}

const letters = { talk_l: several(26, letter(118)), talk_m: several(26, letter(215)), talk_h: several(26, letter(385)) }

const effects = {
  ...attacks,
  ...booms,
  ...hits,
  ...casts,
  ...shots,
  ...throws,
  ...dangers,
  ...arms,
  ...gains,
  ...surfaces,
  ...letters,
}

/** The files of all effects: 'hit_blood_1', 'role_revive' and so on. */
export const effectFiles = Object.entries(effects).flatMap(([name, { variants }]) =>
  variants === 0
    ? [{ file: name, name, variant: 0 }]
    : Array.from({ length: variants }, (_, variant) => ({ file: `${name}_${variant + 1}`, name, variant })),
)

// These variants are steps of a scale or letters: their pitch is already their difference.
const TUNED = /^(get_exp|ui_popup_stage|attack_heap|talk_.)$/

function trim(sound, level = 0.002) {
  let end = sound.length
  while (end > 1 && Math.abs(sound[end - 1]) < level) end--
  const trimmed = sound.slice(0, end)
  const fade = Math.min(end, samplesIn(0.004))
  for (let i = 0; i < fade; i++) trimmed[end - 1 - i] *= i / fade
  return trimmed
}

/** Renders one file of an effect: as loud as the others, its highest peak at -3 dB (lower only for steady tones). */
export function renderEffect({ file, name, variant }) {
  const random = createRandom(file)
  const { variants, recipe } = effects[name]
  const pitch =
    TUNED.test(name) || variants === 0 ? 1 : 1 + 0.09 * ((variant + 0.5) / variants - 0.5) + 0.01 * (random() - 0.5)
  const gestures = createGestures(random, pitch)
  const made = recipe(gestures, variant)
  const sound = trim(filter(Array.isArray(made) ? gestures.layers(...made) : made, 'high', 45))
  gain(sound, 1 / peakOf([sound]))
  // A sound that is all peak would be too quiet: press it, step by step, until its loudest moment is loud enough.
  for (let push = 0; push < 8 && (activeLevel([sound], 0.03, 0.1) * PEAK) / peakOf([sound]) < QUIETEST; push++)
    drive(sound, 1.35)
  return gain(
    sound,
    fromDecibels((LOUDER[name] ?? 0) - (SOFTER[name] ?? 0)) *
      Math.min(PEAK / peakOf([sound]), LOUDEST / activeLevel([sound], 0.03, 0.1)),
  )
}
