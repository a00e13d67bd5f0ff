// Every flying, flashing and lying thing of a battle under the name by which the game asks for it.
//
//   draw(t)      markup around (0, 0), the place of the thing; what flies points up. t runs from 0 to 1 through the frames
//   box          width and height of the picture; `rise` lifts its middle above the place (things that fall or strike)
//   frames, frameTime, once   an animation of that many frames; it loops unless `once` is set
//   parts        the pictures of a thing that the game moves, fills or tints one by one; `draw` shows them together
//   sharpness    pixels for one unit, for a shot that the game enlarges a lot; otherwise they follow from the box
//   costumes     other outlines of a shot by the enemy or weapon that fires it
import * as area from './areas.mjs'
import * as blade from './blades.mjs'
import * as bolt from './bolts.mjs'
import * as foe from './danger.mjs'
import * as mark from './marks.mjs'
import { advance, fonts, glyph, signs } from './numbers.mjs'
import { at, liveries as dress, veil } from './paint.mjs'

/**
 * The height falls back to the width, so one number makes a square box. `more` is spread last and
 * can add `rise`, `parts`, `costumes` or `sharpness`, or replace what stands before it. With no
 * `frames` set, `moment` counts one frame and gives t = 0.
 */
const still = (draw, w, h = w, more = {}) => ({ draw, box: [w, h], ...more })
/**
 * Four frames are drawn at t = 0, 0.25, 0.5 and 0.75. As t = 1 is not among them, a drawing should
 * look the same at 1 as at 0, or the loop jumps when it starts again.
 */
const loop = (frames, frameTime, draw, w, h = w, more = {}) => ({ draw, box: [w, h], frames, frameTime, ...more })
/**
 * The flag also changes which moments are drawn: five frames fall at t = 0.1, 0.3, 0.5, 0.7 and
 * 0.9. A drawing that is empty at t = 0 or t = 1 therefore wastes no frame on it.
 */
const once = (frames, frameTime, draw, w, h = w, more = {}) => ({
  draw,
  box: [w, h],
  frames,
  frameTime,
  once: true,
  ...more,
})
/** The moment of frame i: loops start at 0, a blow shows the middle of each step. */
export const moment = ({ frames = 1, once: single }, i) => (single ? (i + 0.5) / frames : i / frames)

/**
 * Filled by the statements below while the module loads. They store functions, so no picture is
 * drawn until somebody calls `draw`, a part, a costume or a glyph. A name that is set twice keeps
 * the later entry without any warning.
 */
export const shots = {}
/** One drawing in several liveries: the endings of the names and what each wears. */
const wear = (name, outfits, make) => {
  // The ending '-' stands for no ending: { '-': 'steel', 2: 'guard' } under BulletSpearObj gives
  // BulletSpearObj and BulletSpearObj2. `make` still receives the '-' itself, which is how `quiet`
  // and some drawings know the first of a family. Endings arrive as strings, so compare with '2'
  // and not 2. A livery name missing from the table is passed on as undefined and shows up only
  // when something reads its colours.
  for (const [ending, livery] of Object.entries(outfits))
    shots[name + (ending === '-' ? '' : ending)] = make(dress[livery], ending)
}
/** A livery with another small shape, or with none. */
const marked = ([base, shade, light], name) => [base, shade, light, name]
/** The first of a family goes without the small shape. */
const quiet = (c, ending) => (ending === '-' ? marked(c) : c)
/** Numbered pictures that differ in shape. */
const rows = (name, count, make) => {
  // Counts from 1 up to and including `count`, so a `make` that looks something up in an array has
  // to use i - 1.
  for (let i = 1; i <= count; i++) shots[name + i] = make(i)
}

// The first weapons
const peas = {
  _: 'blue',
  '2_': 'magic',
  '3_': 'fire',
  '4_': 'blast',
  '5_': 'bleed',
  '6_': 'guard',
  '7_': 'stun',
  '8_': 'poison',
  '9_': 'friend',
}
// The keys of `peas` stop before the level, and the 1 is added here: '_' becomes BulletBulletObj_1
// and '2_' becomes BulletBulletObj2_1.
wear('BulletBulletObj', Object.fromEntries(Object.entries(peas).map(([k, v]) => [`${k}1`, v])), (c) =>
  still(() => bolt.pea(c, 1.45), 48, 140),
)
// The second level of the first four kinds: the same drawing at size 2 in place of 1.45, with a
// box that grows to match. Here the keys are written out whole, so '3_2' gives BulletBulletObj3_2.
wear('BulletBulletObj', { _2: 'blue', '2_2': 'magic', '3_2': 'fire', '4_2': 'blast' }, (c) =>
  still(() => bolt.pea(c, 2), 64, 194),
)
// Added afterwards because `wear` makes every outfit with the same function, and only two of these
// shots have a costume. The line must stay below the `wear` call that creates the entry, or there
// is no object to set it on. The costume has no box of its own.
shots.BulletBulletObj_1.costumes = { 103: () => bolt.slug(dress.steel) }
shots.BulletBulletObj5_1.costumes = { 103: () => bolt.slug(dress.bleed) }
wear('BulletSpearObj', { '-': 'steel', 2: 'guard' }, (c) =>
  once(6, 0.06, (t) => blade.thrust(c, t, 'spear', 190), 80, 302),
)
wear('BulletMiniArrowObj', { '-': 'wind', 2: 'crit' }, (c) => still(() => bolt.splinter(c), 28, 110))
// Each livery has three pictures of its own, so the endings are looped over here and `rows` adds
// the step: BulletTripleBladeObj_1 to _3, then BulletTripleBladeObj2_1 to _3. The plain ending is
// '' and not '-', since it goes straight into the name.
for (const [ending, livery] of [
  ['', 'steel'],
  ['2', 'fire'],
]) {
  rows(`BulletTripleBladeObj${ending}_`, 3, (step) => {
    // The third step is the big one of the combo. Its larger radius, thickness and span go
    // together with the two extra frames and the larger box below, so change them together.
    const size = step === 3 ? { r: 190, thick: 84, span: 190, y: 96 } : { r: 138, thick: 54, span: 160, y: 74 }
    // Step 2 is the same swing mirrored left to right by a horizontal scale of -1. The last 1 has
    // to be written out: `at` takes the vertical scale from the horizontal one when it is left
    // out, and the swing would be turned upside down as well.
    return once(
      step === 3 ? 8 : 6,
      0.055,
      (t) => at(0, 0, blade.swing(dress[livery], t, size), 0, step === 2 ? -1 : 1, 1),
      step === 3 ? 400 : 290,
      step === 3 ? 270 : 190,
    )
  })
}
shots.BulletWake = still(() => blade.wake(dress.steel, 128), 256)
wear('BulletShortFireObj', { '-': 'fire', 2: 'poison', 3: 'ice' }, (c) => loop(4, 0.07, (t) => bolt.puff(c, t), 72, 96))
// The second livery given to the dagger stays blue whatever the first one is.
// BulletEndlessDaggerObj gives magic there, and BulletPoisonDaggerObj gives its own livery twice.
wear('BulletRecycleDaggerObj', { '-': 'steel', 2: 'bleed', 3: 'blast' }, (c) =>
  still(() => bolt.dagger(c, dress.blue), 34, 84),
)
// One numbered family shared out over three calls, because the balls differ in the extra drawn on
// them: 1, 2, 5, 6 and 7 have none, 3 and 8 have 'tick', and 4 has 'glasses'. Each number must
// stand in just one of the calls, or the later call replaces the earlier picture.
wear('BulletMagicBallObj_', { 1: 'magic', 2: 'ice', 5: 'fire', 6: 'poison', 7: 'thunder' }, (c) =>
  still(() => bolt.ball(c), 46, 72),
)
wear('BulletMagicBallObj_', { 3: 'pearl', 8: 'chaos' }, (c) => still(() => bolt.ball(c, 'tick'), 46, 72))
wear('BulletMagicBallObj_', { 4: 'blue' }, (c) => still(() => bolt.ball(c, 'glasses'), 46, 72))
wear('BulletFlyCircleObj', { '-': 'blue', 2: 'magic', 3: 'slow', 4: 'shadow' }, (c) => still(() => bolt.plate(c), 66))
wear('BulletHolyShieldObj', { '-': 'holy', _2: 'thunder', _3: 'guard' }, (c) => still(() => area.gong(c), 400))
wear('BulletBloodBladeObj', { '-': 'bleed' }, (c) => once(6, 0.055, (t) => blade.ripple(c, t), 210, 150))
wear('BulletPoisonBlowGunObj', { '-': 'poison', 2: 'curse', 3: 'stun', 4: 'ice' }, (c) =>
  still(() => bolt.dart(c), 32, 126),
)
wear('BulletBounceShurikenObj', { '-': 'steel', 2: 'chaos', 3: 'poison' }, (c) => still(() => bolt.bounceStar(c), 58))
wear('BulletAutoDaggerObj', { '-': 'steel' }, (c) => still(() => bolt.puppy(c), 40, 130))
wear('BulletVampireObj', { '-': 'bleed', 2: 'heal', 3: 'poison', 4: 'curse' }, (c) =>
  loop(4, 0.07, (t) => bolt.sip(c, t), 72, 122),
)

// Enemy shots and hazards of the first days
shots.EnemyBulletMoveAttackObj = still(() => foe.shot('spore'), 92, 92, {
  costumes: { 701: () => foe.shot('crumb'), 702: () => foe.shot('tomato') },
})
shots.EnemyBulletAccAttackObj = still(() => foe.shot('ember'), 92, 104, { costumes: { 703: () => foe.shot('spark') } })
shots.EnemyBulletFollowAttackObj = still(() => foe.shot('note'), 84, 96)
shots.EnemyBulletBounceAttackObj = still(() => foe.shot('rivet'), 84, 84, { costumes: { 704: () => foe.shot('nut') } })
// A costume changes the drawing alone. It has no box of its own here, so each outline has to fit
// the 84 by 96 of the entry it belongs to.
shots.EnemyBulletRotateAttackObj = still(() => foe.shot('petal'), 84, 96, {
  costumes: { 602: () => foe.shot('candle'), 603: () => foe.shot('flake'), 604: () => foe.shot('cog') },
})
shots.EnemyBulletExplodeObj = once(8, 0.06, (t) => foe.blast(t), 480)
shots.EnemyBulletGroundFireObj = loop(4, 0.09, (t) => foe.hotGround(t), 190, 170)
shots.EnemyBulletDeadPoisonObj = loop(6, 0.1, (t) => foe.venom(t), 250, 210)
/** A warning that fills up: at once the outline, then the filling from nothing to full size. */
const warning = (parts, w, h = w, rise = 0) => ({
  ...still(() => parts.outline() + at(0, 0, parts.filling(), 0, rise ? 1 : 0.6, 0.6), w, h, { rise }),
  parts,
})
// The box is twice the 200 given to both drawings, plus 4. With no `rise`, the combined picture
// shows the filling at 0.6 in both directions, while `parts.filling` gives it at full size for the
// game to scale.
shots.BattleWarningCircleController = warning(
  { outline: () => foe.circleOutline(200), filling: () => foe.circleFilling(200) },
  404,
)
/** The game makes it as wide as the charge; these are usual widths. */
const lane = (w, h) =>
  warning({ outline: () => foe.lineOutline(w, h), filling: () => foe.lineFilling(w, h) }, w * 2, h + 16, h / 2)
// Gives a box of 120 by 516 and a rise of 250, half the length, so that the lane runs forward from
// the place. Because `rise` is not 0, the combined picture shortens the filling to 0.6 of its
// length and leaves the full width. Scaling works around (0, 0), so the foot of the lane stays
// put.
shots.BattleWarningLineController = lane(60, 500)
shots.BattleWarningLineBigController = lane(125, 900)
shots.BattleWarningBossController = still(() => foe.bossMark(140), 300)

// Flashes, dust and shadows
shots.SummonEffect = once(6, 0.06, (t) => mark.arrive(dress.slow, t), 130, 170)
/** Not white: the numbers are, and they rise out of it. */
const lilac = ['#bfaee0', '#5d4a8c', '#e4dbf7']
shots.EnemyDeadEffect = once(7, 0.06, (t) => mark.poof(lilac, t, mark.jam), 156)
// Takes the same time and box as EnemyDeadEffect and differs only in the function handed to
// `poof`. `jam` and `confetti` are passed uncalled, for `poof` to use.
shots.EnemyDeadEffect_s = once(7, 0.06, (t) => mark.poof(lilac, t, mark.confetti), 156)
shots.EnemyOnHitEffect = once(4, 0.045, (t) => mark.smack(t), 120)
shots.BlockBulletEffect = once(5, 0.05, (t) => mark.parry(dress.blue, t), 110)
// The drawing is enlarged 1.5 times, so it has 200 of its own units to fit into the box of 300.
shots.CharaLevelUpEffect = once(12, 0.08, (t) => at(0, 0, mark.levelUp(dress.gold, t), 0, 1.5), 300, 300)
shots.CharaReviveEffect = once(12, 0.16, (t) => mark.revive(dress.heal, t), 190, 200, {
  parts: { ring: () => mark.reviveRing(dress.heal), wing: () => mark.featherWing(dress.heal) },
})
shots.CharaMoveDustEffect = once(5, 0.07, (t) => mark.dust(t), 70, 56)
shots.CharaSprintDustEffect = once(6, 0.06, (t) => mark.dust(t, 1.7), 104, 96)
shots.EffectShadowEffect = still(() => mark.shade(80, 24, '#ffffff', 0.5), 82, 26)
shots.LootObj_ShadowEffect = still(() => mark.shade(60, 20, '#1b1030', 0.4), 62, 22)

// Pickups
rows('LootObj_1_', 4, (size) => loop(8, 0.08, (t) => mark.coin(size, t), [0, 36, 46, 56, 72][size]))
// A drawing given without a wrapper receives t as its first argument. That suits functions that
// need nothing else; one that also takes a livery or a size needs the arrow function, as the coins
// above show.
shots.LootObj_2_1 = loop(4, 0.12, mark.heart, 38)
shots.LootObj_3_1 = loop(4, 0.15, mark.chest, 80, 68)
shots.LootObj_4_1 = loop(4, 0.12, mark.demonHeart, 60, 66)
// Rare and Treasure share the gold livery, so the number of beams, 6 against 10, is what tells
// them apart.
for (const [name, livery, n] of [
  ['Rare', 'gold', 6],
  ['Super', 'magic', 8],
  ['Treasure', 'gold', 10],
])
  shots[`LootObj_${name}Effect`] = loop(6, 0.1, (t) => mark.beams(dress[livery], n, t), 130)

// Statuses on a figure
shots.EnemyBurnEffect = loop(4, 0.08, (t) => mark.burning(dress.fire, t), 110, 120)
shots.EnemyPoisonEffect = loop(6, 0.1, (t) => mark.bubbling(dress.poison, t), 110, 120)
shots.EnemyBleedEffect = loop(6, 0.08, (t) => mark.dripping(dress.bleed, t), 90, 110)
shots.EnemyStunEffect = loop(6, 0.07, (t) => mark.dizzy(dress.stun, t), 110, 150)
shots.EnemyHorrorEffect = still(() => mark.scared(dress.shadow), 98, 186)
shots.EnemyFreezeEffect = still(() => mark.frozen(dress.ice), 112, 120)
shots.EnemySlowEffect = loop(6, 0.2, (t) => mark.sticky(dress.slow, t), 110, 124)
// The veil makes the whole drawing a little over half opaque, so the figure it is laid on can
// still be seen through it.
shots.EnemySpeedUpEffect = loop(6, 0.05, (t) => veil(0.55, mark.hurried(dress.gold, t)), 172, 158)
shots.EnemyShieldEffect = still(() => mark.guarded(dress.guard), 130, 134)
shots.EnemyHealEffect = still(() => mark.healed(dress.heal), 36)

// Stickers
const gauge = (c, icon) => ({
  ...still(() => mark.sticker(c, icon), 64),
  parts: { empty: () => mark.sticker(mark.pale, icon), full: () => mark.sticker(c, icon) },
})
/**
 * Takes the name of a livery and looks it up, while `gauge` takes the colours themselves. Mixing
 * the two up gives a sticker without proper colours. A sticker made here has no `parts`, so there
 * is nothing to fill up.
 */
const stick = (livery, icon) => still(() => mark.sticker(dress[livery], icon), 64)
// The order of the two matters in the combined picture: later markup is painted on top, so the
// ring lies over the goal. The game gets them apart through `parts`, as the ring has to change on
// its own.
shots.EnemyQTEEffect = {
  ...still(() => mark.timingGoal(dress.holy) + mark.timingRing(), 190),
  parts: { ring: mark.timingRing, goal: () => mark.timingGoal(dress.holy) },
}
// The two parts are states of one lamp and not layers, so `draw` shows the lit one alone.
shots.EnemyPrepareSignEffect = {
  ...still(() => mark.lamp(dress.gold, true), 28),
  parts: { dark: () => mark.lamp(dress.gold, false), lit: () => mark.lamp(dress.gold, true) },
}
shots.EnemyCritSignEffect = stick('crit', 'bullseye')
shots.EnemyOxSignEffect = stick('wood', 'boot')
// Both parts of a gauge are the same sticker with the same icon, one in pale colours and one in
// the livery. They cover each other exactly, so uncovering the full one over the empty one reads
// as filling up.
shots.EnemyPoisonSignEffect = gauge(dress.poison, 'flask')
shots.EnemyTogetherSignEffect = stick('stun', 'mugs')
shots.EnemyAngrySignEffect = gauge(dress.fire, 'horn')
shots.EnemyThunderSignEffect = gauge(dress.thunder, 'bolt')
shots.EnemyCurseSignEffect = gauge(dress.curse, 'doll')
shots.EnemyMinionSignEffect = stick('friend', 'bell')
shots.EnemyBadLuckSignEffect = stick('slow', 'mirror')
shots.EnemyExplodeSignEffect = stick('blast', 'bomb')
shots.EnemyRevengeSignEffect = stick('bleed', 'plaster')

// Stains
rows('BattleRemainBlood_', 7, (i) => still(() => mark.splat('#6b2a5c', i), 106, 60))
// The _s_ belongs to the name, so these are BattleRemainBlood_s_1 to BattleRemainBlood_s_7, a
// second set beside the seven above.
rows('BattleRemainBlood_s_', 7, (i) => still(() => mark.crumbs(i), 110, 64))
rows('BattleRemainExplode_', 5, (i) => still(() => mark.scorch(i), 128, 84))
rows('BattleRemainFreeze_', 3, (i) => still(() => mark.frost(i), 92, 56))
rows('BattleRemainFire_', 5, (i) => still(() => mark.cinder(i), 100, 60))

// Numbers: `glyphs` holds every sign of the font with its advance
for (const font of Object.keys(fonts)) {
  // The same fallback as in `glyph` and `advance`. The box must grow by the factor that `glyph`
  // draws with, or large signs are cut off: font 102, at 1.35, gets 59.4 by 62.1.
  const size = fonts[font].size ?? 1
  // These entries have neither `draw` nor `box` of their own; both sit on each glyph, so code that
  // walks through `shots` has to look for `glyphs` first. The advance is already scaled: a 4 in
  // font 102 takes 23 * 1.35 = 31.05. A sign in front that has no stroke counts as 30 wide before
  // scaling. JavaScript puts the digit keys first, 0 to 9, whatever order `signs` gives.
  shots[`DamageObj_${font}`] = {
    glyphs: Object.fromEntries(
      signs(font).map((sign) => [
        sign,
        { draw: () => glyph(font, sign), box: [44 * size, 46 * size], advance: advance(font, sign) },
      ]),
    ),
  }
}
// Whole pictures in the numbering of the fonts. They have a `draw` and no `glyphs`, although the
// name looks like that of a font.
shots.DamageObj_301 = still(mark.dodgeSign, 84, 76)
shots.DamageObj_302 = still(mark.blockSign, 64, 68)

// Further weapons: arrows, balls and blades
const rainbow = { 1: 'blast', 2: 'fire', 3: 'bleed', 4: 'thunder', 5: 'guard', 6: 'ice', 7: 'poison', 8: 'stun' }
wear('BulletArrowObj_', rainbow, (c) => still(() => bolt.arrow(c), 34, 98))
// The same eight liveries as BulletArrowObj_, with the second argument of `arrow` switched on.
// That variant needs a box of 52 in place of 34.
wear('BulletArrowObj2_', rainbow, (c) => still(() => bolt.arrow(c, true), 52, 98))
// Carries on the numbers of the `rainbow` arrows. These two use the wide variant and also pass
// their own livery as the third argument, so they need the wide box although they belong to the
// BulletArrowObj_ family.
wear('BulletArrowObj_', { 9: 'shadow', 10: 'holy' }, (c) => still(() => bolt.arrow(c, true, c), 52, 98))
// The first arrow is the plain variant and the others are the wide one. The box is that of the
// wide arrow enlarged 1.15 times: 52 by 98 becomes about 60 by 112.
wear('BulletMagicArrowObj', { '-': 'lush', 2: 'thunder', 3: 'blast' }, (c, i) =>
  still(() => at(0, 0, bolt.arrow(c, i !== '-'), 0, 1.15), 60, 112),
)
wear('BulletIceArrowObj', { '-': 'ice', 2: 'magic' }, (c) => still(() => bolt.icicle(c), 32, 90))
wear('BulletWindArrowObj', { '-': 'wind' }, (c) => still(() => bolt.gustArrow(c), 60, 90))
// The first keeps the holy colours without a small shape. The second does not turn fire-coloured:
// it wears holy as well and borrows only the flame, the fourth entry of the fire livery.
wear('BulletSkeletonArrowObj', { '-': 'holy', 2: 'fire' }, (c, i) =>
  still(() => bolt.rib(i === '-' ? quiet(c, i) : marked(dress.holy, c[3])), 34, 90),
)
wear('BulletBubbleObj_', { 1: 'blue', 2: 'stun', 3: 'slow', 4: 'ice', 5: 'shadow', 6: 'blast' }, (c) =>
  still(() => bolt.bubble(c), 62),
)
wear('BulletIceSpearObj', { '-': 'ice', 2: 'thunder' }, (c) =>
  once(6, 0.055, (t) => blade.thrust(c, t, 'lolly', 170), 80, 272),
)
wear('BulletCurseHeadObj', { '-': 'curse' }, (c) => once(8, 0.06, (t) => blade.sulk(c, t), 120, 140))
wear('BulletShadowSickleObj', { '-': 'shadow', _2: 'bleed' }, (c) =>
  once(7, 0.055, (t) => blade.scythe(c, t), 370, 300),
)
wear('BulletLaserObj', { '-': 'holy', 2: 'fire', 3: 'heal' }, (c) => once(6, 0.06, (t) => area.ray(c, t), 80, 400))
wear('BulletThunderTornadoObj', { '-': 'thunder', 2: 'fire' }, (c) =>
  loop(6, 0.07, (t) => area.twister(c, t), 170, 170),
)
rows('BulletIceBallObj_', 4, (i) => still(() => bolt.chunk(dress.ice, i), 44, 60))
wear('BulletIceBoomObj', { '-': 'ice', 2: 'curse' }, (c) => still(() => bolt.snowball(c), 50, 72))
wear('BulletPoisonDaggerObj', { '-': 'poison', 2: 'lush', 3: 'shadow' }, (c) => still(() => bolt.dagger(c, c), 34, 84))
wear('BulletSpinBladesObj', { '-': 'steel', 2: 'magic', 3: 'wind' }, (c) =>
  loop(4, 0.04, (t) => blade.wheel(c, 44, 3, t), 104),
)
wear('BulletBoomerangObj', { '-': 'wood', 2: 'blast', 3: 'fire' }, (c) =>
  loop(8, 0.035, (t) => bolt.boomerang(c, t), 92),
)
wear('BulletYoyoObj', { '-': 'pearl', 2: 'ice', 3: 'thunder' }, (c) => loop(4, 0.04, (t) => bolt.yoyo(c, t), 74))
shots.BulletMolotovObj = still(bolt.sauce, 44, 80)
wear('BulletFlyShieldObj', { '-': 'guard', 2: 'blast' }, (c) => still(() => bolt.lid(c), 62))
wear('BulletMoneyObj', { '-': 'silver', 2: 'stun', 3: 'blast', 4: 'guard' }, (c) => still(() => bolt.toss(c), 40, 72))
wear('BulletMagicBulletObj', { '-': 'magic', 2: 'wind' }, (c) => still(() => bolt.marble(c), 30, 52))
wear('BulletHolyBoObj', { '-': 'holy', 2: 'heal', 3: 'crit', 4: 'fire', 5: 'slow', 6: 'ice' }, (c) =>
  still(() => blade.waveBlade(c), 162, 72),
)
wear('BulletEvilFireBoObj', { '-': 'poison' }, (c) => still(() => blade.waveBlade(c), 162, 72))
wear('BulletFriendBallObj', { '-': 'stun', 2: 'fire' }, (c) => still(() => bolt.ball(c, 'heart'), 46, 72))
wear('BulletChainBattleCryObj', { '-': 'wind', 2: 'blast', 3: 'heal' }, (c) => still(() => bolt.yell(c), 150, 130))
wear('BulletCurseFireObj', { '-': 'curse' }, (c) => loop(4, 0.08, (t) => bolt.grudge(c, t), 60, 84))
// `storm` comes in three sizes. BulletThunderStaffObj shows it whole in a box of 104; here it is
// scaled by 0.75, which makes 78 of those 104 and fits into 84. BulletMagicBlastObj uses 0.65,
// about 68 in a box of 74.
wear('BulletThunderBallObj', { '-': 'thunder' }, (c) => loop(4, 0.07, (t) => at(0, 0, area.storm(c, t), 0, 0.75), 84))
// The half turn makes this sword point the opposite way from the others drawn by `sword`. It goes
// around (0, 0), so what lay above the place comes to lie below it.
wear('BulletJudgementSwordObj', { '-': 'holy', 2: 'shadow', 3: 'fire' }, (c) =>
  still(() => at(0, 0, blade.sword(c, 1.5), 180), 76, 200),
)
// With a rise of 40 the box of 144 reaches 112 above the place and 32 below it.
shots.BulletStarDropObj = still(() => area.fallingStar(dress.pearl), 74, 144, { rise: 40 })
wear('BulletPhantomObj', { '-': 'slow' }, (c) => still(() => blade.afterimage(c), 104, 114))
wear('BulletDeadGodAttackObj', { '-': 'shadow' }, (c) =>
  once(7, 0.055, (t) => blade.swing(c, t, { r: 150, thick: 70, span: 200, y: 70, edge: 0.3 }), 330, 240),
)
wear('BulletBleedAttackObj', { '-': 'bleed' }, (c) =>
  once(6, 0.055, (t) => blade.swing(c, t, { r: 150, thick: 46, span: 150, y: 90, edge: 0.5 }), 300, 190),
)
// Holy has a glint of its own, and `quiet` takes it off the first moon only. The other three keep
// the small shapes of their liveries.
wear('BulletMoonObj', { '-': 'holy', 2: 'thunder', 3: 'fire', 4: 'heal' }, (c, i) =>
  still(() => bolt.moon(quiet(c, i)), 84),
)
wear('BulletThunderStaffObj', { '-': 'thunder', 2: 'magic', 3: 'holy', 4: 'guard' }, (c) =>
  loop(4, 0.07, (t) => area.storm(c, t), 104),
)
// The rise puts most of the height above the place that is struck: 165 + 125 = 290 above and 165 -
// 125 = 40 below. A change of the height shifts both numbers.
wear(
  'BulletThunderObj',
  { '-': 'thunder', 2: 'magic', 3: 'holy', 4: 'wind', 5: 'blast', 6: 'fire', 7: 'silver' },
  (c) => once(5, 0.07, (t) => area.strike(c, t), 170, 330, { rise: 125 }),
)
wear('BulletFireBallObj', { '-': 'fire' }, (c) => loop(4, 0.07, (t) => bolt.fireball(c, t), 64, 100))
wear('BulletHadoukenObj', { '-': 'blue' }, (c) => still(() => bolt.rosette(c), 62, 92))
wear('BulletUltraHadoukenObj', { '-': 'magic' }, (c) =>
  still(() => at(0, 0, bolt.rosette(c, 0, true), 0, 1.5), 92, 136),
)
// The side is handed to the drawing as -1 or 1 instead of mirroring the finished picture. The
// letter stands inside the name, BulletShoryukenLObj, which `wear` cannot do as it only adds
// endings.
for (const [side, way] of [
  ['L', -1],
  ['R', 1],
]) {
  shots[`BulletShoryuken${side}Obj`] = once(7, 0.06, (t) => bolt.jack(dress.stun, t, way), 80, 130)
  shots[`BulletUltraShoryuken${side}Obj`] = once(
    7,
    0.06,
    (t) => at(0, 0, bolt.jack(dress.magic, t, way), 0, 1.4),
    112,
    180,
  )
}
// `pirouette` takes finished markup as its last argument, so the sword is drawn first and then
// handed over. The war flag and BulletFutureSwordObjM work the same way.
wear('BulletBigBladeObj', { '-': 'steel', 2: 'fire' }, (c) =>
  still(() => blade.pirouette(c, 150, blade.sword(c, 1.05)), 318),
)
// Colours written out in the order of a livery: base, shade, light. There is no fourth entry, so
// `mote` would draw nothing for them.
shots.BulletRollRockObj = loop(8, 0.07, (t) => bolt.boulder(['#a9aecb', '#666a97', '#d9def0'], t), 156)
wear('BulletPhoenixObj', { '-': 'fire' }, (c) => loop(4, 0.08, (t) => area.firebird(c, t), 202, 260))
// Every slip wears the holy colours, and only the small shape changes: a burst in place of the
// glint on the first, then the eye of curse, the shield of guard and the star of stun.
wear('BulletExplodeFuObj', { '-': 'holy', 2: 'curse', 3: 'guard', 4: 'stun' }, (c, i) =>
  still(() => bolt.slip(marked(dress.holy, i === '-' ? 'burst' : c[3])), 60, 66),
)
wear('BulletEndlessDaggerObj', { '-': 'steel', 2: 'guard', 3: 'wind', 4: 'silver', 5: 'magic', 6: 'poison' }, (c) =>
  still(() => bolt.dagger(c, dress.magic), 34, 84),
)
wear('BulletFollowSwordObj', { '-': 'wind', 2: 'steel', 3: 'heal', 4: 'shadow', 5: 'bleed' }, (c) =>
  still(() => blade.sword(c, 0.85), 44, 112),
)
wear(
  'BulletMiniStarObj',
  { '-': 'pearl', 2: 'wind', 3: 'poison', 4: 'stun', 5: 'thunder', 6: 'heal', 7: 'blast' },
  (c, i) => loop(4, 0.12, (t) => bolt.starlet(quiet(c, i), t), 62),
)
wear('BulletButterflyObj', { '-': 'stun', 2: 'bleed', 3: 'shadow', 4: 'blast' }, (c) =>
  loop(6, 0.06, (t) => bolt.butterfly(c, t), 66, 70),
)
// The two arrays are read side by side with i - 1: the first is silver with 0.9, the last silver
// again with 0.4. Pewter and steel have no small shape, so `marked` gives each of them the coin.
rows('BulletMoneyFingerObj_', 4, (i) =>
  still(
    () =>
      bolt.toss(
        marked([dress.silver, dress.pewter, dress.steel, dress.silver][i - 1], 'coin'),
        [0.9, 0.65, 0.8, 0.4][i - 1],
      ),
    40,
    72,
  ),
)
// The colours are those of wood throughout. The element shows only in the small shape: a burst, a
// crystal, a bubble or a drop. A livery without one would leave the grenade unmarked.
wear('BulletGrenadeObj', { '-': 'blast', 2: 'ice', 3: 'poison', 4: 'bleed' }, (c) =>
  still(() => bolt.potato(marked(dress.wood, c[3])), 50, 84),
)
wear('BulletBossRotateObj', { '-': 'slow' }, (c) => still(() => bolt.briefcase(c), 74, 68))
// A negative rise moves the middle down, so the picture hangs from its place: 118 - 110 = 8 above
// it and 118 + 110 = 228 below.
wear('BulletLightingChainObj', { '-': 'thunder', 2: 'fire', 3: 'poison', 4: 'blast', 5: 'bleed', 6: 'ice' }, (c) =>
  once(4, 0.06, (t) => area.link(c, t), 56, 236, { rise: -110 }),
)
wear('BulletClawObj', { '-': 'steel' }, (c) => once(6, 0.055, (t) => blade.rake(c, t), 270, 200))
// The two numbers replace the default size of `waveBlade`, which fits a box of 162 by 72. Here and
// in the next entry the box is fitted to the numbers, so change them together.
wear('BulletWarriorSwordAttackObj', { '-': 'steel' }, (c) => still(() => blade.waveBlade(c, 56, 28), 110, 52))
wear('BulletShadowSlashObj', { '-': 'shadow' }, (c) => still(() => blade.waveBlade(c, 104, 46), 200, 92))
wear('BulletShadowFlashObj', { '-': 'magic' }, (c) => once(5, 0.06, (t) => blade.flashCut(c, t), 110, 220))
wear('BulletLazerObj', { '-': 'wind' }, (c) => loop(3, 0.06, (t) => area.muzzle(c, t, 66), 160))
// The last number given to `beam` is also the height of the box, 60 here and 40 for
// BulletIceStaffSubObj. Keep the two equal when changing either.
wear('BulletLazerSubObj', { '-': 'wind' }, (c) => still(() => area.beam(c, 56, 60), 118, 60))
wear('BulletIceStaffObj', { '-': 'ice' }, (c) => loop(3, 0.06, (t) => area.muzzle(c, t, 30), 84))
wear('BulletIceStaffSubObj', { '-': 'ice' }, (c) => still(() => area.beam(c, 24, 40), 54, 40))
wear('BulletSpikeBallObj', { '-': 'friend', 2: 'bleed', 3: 'stun', 4: 'poison' }, (c, i) =>
  still(() => bolt.urchin(quiet(c, i)), 76),
)
wear('BulletStabSwordObj', { '-': 'steel' }, (c) => once(5, 0.055, (t) => blade.thrust(c, t, 'needle', 170), 64, 272))
wear('BulletTimeBladeObj', { '-': 'holy', 2: 'poison' }, (c) =>
  once(6, 0.055, (t) => blade.swing(c, t, { r: 160, thick: 58, span: 170, y: 86, edge: 0.45 }), 330, 220),
)
wear('BulletBaseballBatObj', { '-': 'wind' }, (c) => once(7, 0.055, (t) => blade.bat(c, t), 270, 230))
shots.BulletBaseballBallObj = still(bolt.baseball, 36)
wear('BulletWarFlagObj', { '-': 'blue', 2: 'friend' }, (c) =>
  still(() => blade.pirouette(c, 140, blade.banner(c)), 286, 334),
)
wear('BulletCristalBallObj', { '-': 'blue', 2: 'magic', 3: 'wind', 4: 'blast' }, (c, i) =>
  still(() => bolt.seer(quiet(c, i)), 66),
)
wear('BulletSakuraObj', { '-': 'holy', 2: 'bleed', 3: 'slow', 4: 'poison' }, (c, i) =>
  still(() => bolt.petal(quiet(c, i)), 38, 56),
)
wear('BulletWrenchObj', { '-': 'steel', 2: 'magic', 3: 'bleed', 4: 'stun', 5: 'friend' }, (c) =>
  still(() => bolt.wrench(c), 48, 92),
)
shots.BulletRainbowSwordObj = once(7, 0.055, (t) => blade.crayon(t), 350, 250)
wear('BulletAngelSwordObj', { '-': 'holy', 2: 'fire', 3: 'ice', 4: 'thunder', 5: 'shadow' }, (c) =>
  once(7, 0.055, (t) => blade.plumes(c, t), 350, 240),
)
wear('BulletHellAxeObj', { '-': 'steel' }, (c) => once(8, 0.06, (t) => blade.axe(c, t), 292, 276))
wear('BulletBlackSwordObj', { '-': 'curse' }, (c) =>
  once(7, 0.06, (t) => blade.swing(c, t, { r: 140, thick: 60, span: 300, y: 0, edge: 0.3 }), 300),
)
wear('BulletBlunderbussObj', { '-': 'steel', 2: 'fire', 3: 'crit' }, (c) => still(() => bolt.pea(c, 0.9), 26, 42))
// The ending stands directly before the number, so the second set is named BulletHolyHeapObj21 to
// BulletHolyHeapObj23. The empty ending counts as false and picks holy without its glint; '2'
// picks pearl with its glint kept.
for (const ending of ['', '2'])
  rows(`BulletHolyHeapObj${ending}`, 3, (i) =>
    still(() => bolt.note(ending ? dress.pearl : marked(dress.holy), i), 56, 60),
  )
wear('BulletMagicHornObj', { '-': 'pewter', 2: 'magic' }, (c) => still(() => bolt.shout(c, 2), 130, 100))
wear('BulletWindAttackObj', { '-': 'wind', 2: 'bleed', 3: 'shadow' }, (c) =>
  once(5, 0.05, (t) => blade.ripple(c, t), 210, 150),
)
// Unlike the other balls this one is animated, so t goes along as the third argument.
wear('BulletMifaBallObj', { '-': 'friend', 2: 'guard', 3: 'thunder', 4: 'slow', 5: 'shadow' }, (c) =>
  loop(4, 0.08, (t) => bolt.ball(c, 'paw', t), 46, 72),
)
wear('BulletMaceObj', { '-': 'pewter', 2: 'magic', 3: 'guard', 4: 'wood' }, (c) =>
  once(7, 0.06, (t) => blade.knocker(c, t), 246, 220),
)
wear('BulletMagicBlastObj', { '-': 'chaos', 2: 'thunder' }, (c) =>
  loop(4, 0.07, (t) => at(0, 0, area.storm(c, t), 0, 0.65), 74),
)
// The last argument sets the size of the blast, and the box follows it: 100 goes with 250 here,
// 120 with 290 for BulletChaosStoneObj. The plain explosions leave it out and use 270.
wear('BulletMagicBlastExplodeObj', { '-': 'chaos', 2: 'thunder' }, (c) =>
  once(7, 0.055, (t) => area.boom(c, t, 100), 250),
)
wear('BulletMultiRotateBladeObj', { '-': 'blue', 2: 'friend' }, (c) => still(() => blade.tandem(c), 190))
wear(
  'BulletGodSwordObj',
  { '-': 'holy', 2: 'thunder', 3: 'fire', 4: 'poison', 5: 'guard', 6: 'shadow', 7: 'bleed' },
  (c) => still(() => blade.sword(c), 52, 132),
)
wear('BulletGoldDaggerObj', { '-': 'silver', 2: 'pewter', 3: 'bleed' }, (c) =>
  once(4, 0.05, (t) => blade.thrust(c, t, 'stub', 100), 80, 200),
)
wear('BulletMoonDaggerObj', { '-': 'slow', 2: 'heal', 3: 'bleed' }, (c) =>
  once(4, 0.05, (t) => blade.thrust(c, t, 'stub', 100), 80, 200),
)
wear('BulletFutureSwordObjR', { '-': 'wind', 2: 'fire', 3: 'guard', 4: 'heal' }, (c) =>
  still(() => blade.lightSword(c), 40, 130),
)
// The M is part of the name and comes before the ending, so the second of these is
// BulletFutureSwordObjM2.
wear('BulletFutureSwordObjM', { '-': 'wind', 2: 'thunder', 3: 'slow', 4: 'guard' }, (c) =>
  still(() => blade.pirouette(c, 130, blade.lightSword(c)), 270),
)
wear('BulletReflectBulletObj', { '-': 'blue', 2: 'magic', 3: 'slow' }, (c) => still(() => bolt.stampOrb(c), 70))
// The height has to be repeated although the box is square, because `more` is the fourth argument.
// Without it the options would be taken for the height.
wear('BulletRotateBladeObj', { '-': 'steel', 2: 'guard', 3: 'thunder', 4: 'fire', 5: 'holy' }, (c) =>
  still(() => blade.rotor(c, 62), 146, 146, { sharpness: 2 }),
)

// Waves, areas and blasts
wear('BulletHummerObj', { '-': 'slow', 2: 'guard' }, (c) => still(() => area.feathers(c), 380))
wear('BulletBigShieldObj', { '-': 'guard', 2: 'holy', 3: 'stun', 4: 'heal' }, (c) => still(() => area.dome(c), 310))
wear('BulletIconStickObj', { '-': 'friend', 2: 'wind', 3: 'slow', 4: 'blast' }, (c) =>
  still(() => area.spear(c), 52, 124),
)
wear('BulletDragonStaffObj', { '-': 'friend', 2: 'magic', 3: 'thunder' }, (c) =>
  still(() => blade.dragonBite(c), 210, 200),
)
wear('BulletFireObj', { '-': 'fire' }, (c) => loop(4, 0.09, (t) => area.campfire(c, t), 110, 110))
wear('BulletBlackHoleObj', { '-': 'magic' }, (c) => still(() => area.pit(c), 270))
wear('BulletDoomBookObj', { '-': 'magic', 2: 'guard', 3: 'slow' }, (c) => still(() => area.book(c), 230))
wear('BulletPoisonObj', { '-': 'poison' }, (c) => loop(6, 0.1, (t) => area.pool(c, t), 220, 180))
wear('BulletBackPowerBoObj', { '-': 'wind', 2: 'stun', 3: 'thunder', 4: 'holy', 5: 'guard' }, (c) =>
  still(() => area.ripplet(c), 400),
)
wear('BulletMagicBoObj', { '-': 'magic' }, (c) => still(() => area.ripplet(c), 400))
wear('BulletFireBoObj', { '-': 'fire' }, (c) => still(() => area.ripplet(c, 190, 14), 400))
wear('BulletIceBoObj', { '-': 'ice' }, (c) => still(() => area.ripplet(c, 190, 12), 400))
wear('BulletHolyNovaObj', { '-': 'holy' }, (c) => still(() => area.petals(c), 410))
wear('BulletSlowDownAreaObj', { '-': 'slow' }, (c) => still(() => area.field(c, 240), 490))
wear('BulletShadowAreaObj', { '-': 'shadow' }, (c) => still(() => area.field(c, 200, 5), 410))
// The kind stands in the middle of the name, as in BulletEnemyAreaBuffObj, so these are put
// together by hand and not by `wear`.
for (const [name, livery] of [
  ['Buff', 'gold'],
  ['Shield', 'guard'],
  ['Heal', 'heal'],
]) {
  // An array of functions and not of markup, so that the same three can serve as `parts` and be
  // drawn only when needed.
  const rings = [1, 2, 3].map((n) => () => area.pulse(dress[livery], n))
  // The combined picture shrinks the rings so that they lie inside each other, at 1, 0.72 and
  // 0.44. The parts are handed over at full size and without the veil.
  shots[`BulletEnemyArea${name}Obj`] = still(
    () => rings.map((ring, i) => veil(0.9, at(0, 0, ring(), 0, 1 - i * 0.28))).join(''),
    370,
    370,
    {
      parts: { ring1: rings[0], ring2: rings[1], ring3: rings[2] },
    },
  )
}
const booms = {
  BulletExplodeObj: 'blast',
  BulletExplodeIceObj: 'ice',
  BulletExplodePoisonObj: 'poison',
  BulletBloodExplodeObj: 'bleed',
  BulletCurseExplodeObj: 'curse',
  BulletFireBallExplodeObj: 'fire',
}
// The names share no common beginning with only the ending changed, so the table holds them whole.
for (const [name, livery] of Object.entries(booms))
  shots[name] = once(7, 0.055, (t) => area.boom(dress[livery], t), 270)
wear('BulletPoisonSmokeObj', { '-': 'poison' }, (c) => once(8, 0.08, (t) => area.fog(c, t), 200))
// The falling stone is a picture of its own, taken at the fixed moment 0.2. `draw` shows the blast
// without it.
wear('BulletChaosStoneObj', { '-': 'chaos', 2: 'poison' }, (c) =>
  once(7, 0.055, (t) => area.boom(c, t, 120), 290, 290, { parts: { falling: () => area.meteor(c, 0.2) } }),
)

// Boss shots
const volley = {
  MoveAttackObj2: ['bead', 1.2],
  MoveAttackObj3: ['icing', 1.1],
  MoveAttackObj4: ['cherry', 1.1],
  MoveAttackObj5: ['change', 0.95],
  MoveAttackObj7: ['ray', 1.1],
  MoveAttackObj8: ['drip', 1.05],
  AccBallObj: ['ticket', 1.1],
  ShiftObj: ['diamond', 1.1],
  SlowAccObj: ['shard', 1.15],
  FlowerObj: ['blossom', 1.1],
}
// The box grows with the drawing from 78 by 92 and is rounded up so that nothing is shaved off:
// 'bead' at 1.2 needs 93.6 by 110.4 and gets 94 by 111. MoveAttackObj6 is not in the table because
// it has a drawing of its own below.
for (const [name, [outline, size]] of Object.entries(volley))
  shots[`EnemyBullet${name}`] = still(() => foe.shot(outline, size), Math.ceil(78 * size), Math.ceil(92 * size))
shots.EnemyBulletOutInObj = still(foe.halo, 84)
shots.EnemyBulletMoveAttackObj6 = still(foe.screech, 240, 130)
shots.EnemyBulletSpearObj = still(() => foe.shot('bill'), 76, 220)
shots.EnemyBulletCurseSwordObj = still(() => foe.shot('sword'), 100, 230)
shots.EnemyBulletExplodeBallObj = loop(4, 0.1, foe.luggage, 124, 140)
// The three ghosts differ only in the look handed to `wraith`; time, livery and box are the same.
for (const [name, look] of [
  ['Front', 'none'],
  ['Lock', 'open'],
  ['Stay', 'shut'],
])
  shots[`EnemyBulletGlostFire${name}Obj`] = loop(4, 0.1, (t) => foe.wraith(t, look), 90, 116)
shots.EnemyBulletFollowFireBallObj = loop(4, 0.08, (t) => foe.meatball(t, 24), 92, 184)
shots.EnemyBulletBounceFireBallObj = loop(4, 0.08, (t) => foe.meatball(t, 34), 126, 258)
// The eyes are added after the body so that they are painted over it. As parts, both are passed
// uncalled, and the game can move the eyes by themselves.
shots.EnemyBulletGlostObj = still(() => foe.seekerBody() + foe.seekerEyes(), 184, 168, {
  parts: { body: foe.seekerBody, eyes: foe.seekerEyes },
})
shots.EnemyBulletFireStoneObj = loop(4, 0.1, foe.coal, 190, 230, { rise: 30 })
shots.EnemyBulletGroundSpikeObj = once(7, 0.06, foe.thorns, 190, 200, { rise: 20 })
// With two frames t is 0 and 0.5, so the last argument is 0 and then 0.1. The box is twice the 690
// plus 20. BulletSlashObj, its second form and BulletFlyUpToGroundObj of the enemy follow the same
// sum, so a larger first number needs a larger box.
shots.EnemyBulletMeleeSickleObj = loop(2, 0.05, (t) => foe.reaper(690, 2, t * 0.2), 1400)
shots.EnemyBulletSlashObj = still(() => foe.reaper(590, 3), 1200)
shots.EnemyBulletSlashObj2 = still(() => foe.moonCut(490), 1000)
shots.EnemyBulletFollowSwordObj = still(() => foe.whirlSword(290), 616)
shots.EnemyBulletFlyUpToGroundObj = still(() => foe.quake(495), 1010)
