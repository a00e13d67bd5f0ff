/*
 * Builds the tree of the battle's main screen: map, world layers, night, bars, damage numbers and
 * confetti. Order in the tree is order of drawing, and `canvas` puts the groups together from the
 * lowest to the highest. Much of it starts hidden, at zero opacity or without length, to be
 * switched on later. Other code finds nodes by name, as `CharaBars` does with 'CharaHpNode/HpBar',
 * so names and nesting must stay in step with those paths.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { BATTLE_LAYERS, type BattleLayer } from '@/battle/world/layers'
import { type Child, Mask, type Node, type NodeOptions, node, sprite, use, WHITE_FRAME } from '@/engine'
import { FOOT_DROP } from '@/pictures'
import { bigText, INK, phrase, playerTag, type Words } from '@/ui/kit'
import { buttonPressTip } from '../guide/button-press-tip'
import { keyGuide } from '../guide/key-guide'
import { BAR_WIDTH, CharaBars } from './chara-bars'
import { veils } from './flash'
import { ribbon } from './ribbon'
import { UIInBattleController } from './ui-in-battle-controller'

const NIGHT = '#0d0820'
const PLAYER_COLORS = ['#8fdcff', '#a8f0a0']
/** Night, bars and numbers lie under these: nothing may cover what can hurt. */
const FIRST_DANGER_LAYER = BATTLE_LAYERS.indexOf('EnemyBulletNode')
const SIGHT_DIAMETER = 1100
/** More than the way from any character to the edge of any view. */
const NIGHT_REACH = 6000
const BAR_SCALE = 0.62
const ENERGY_COLORS = [
  ['#8fdcff', '#4a8df6'],
  ['#ffe27a', '#ff9636'],
  ['#ff8a7a', '#f2485a'],
]

const pill = (name: string, tint: string, options: NodeOptions) =>
  sprite(name, 'fx/pill', { ...options, sprite: { tint } })

function hpBar(): Node {
  // Held by its left end at -75, so that a new width moves the right end alone.
  const fill = (name: string, tint: string, height = 16, y = 0) =>
    pill(name, tint, { x: -BAR_WIDTH / 2, y, anchor: [0, 0.5], size: [BAR_WIDTH, height] })
  // The track is 161 by 27.2 after its own scaling, which leaves a rim of about 5.5 around the
  // fills. The trail comes before the health bar and is covered by it, except for the part just
  // lost.
  return node(
    'CharaHpNode',
    { y: -FOOT_DROP - 26, scale: BAR_SCALE },
    pill('Track', INK, { size: [(BAR_WIDTH + 11) / 1.7, 16], scale: 1.7 }),
    fill('HpRemainBar', '#fff4da'),
    fill('HpBar', '#5fd068'),
    fill('ShieldBar', '#8fdcff', 8, -4),
    fill('ReviveBar', '#ffcb3d'),
  )
}

function energyBar(): Node {
  const width = BAR_WIDTH - 20
  // These keep their width of 130; `EnergyGauge` sets `fillRange` and opacity instead.
  const fill = (name: string, tint: string, height: number, y: number) =>
    sprite(name, WHITE_FRAME, { y, size: [width, height], opacity: 0, sprite: { mode: 'horizontal', tint } })
  return node(
    'EnergyBg',
    { y: -FOOT_DROP - 40, scale: BAR_SCALE, opacity: 0 },
    pill('Track', INK, { size: [width + 14, 18] }),
    ENERGY_COLORS.flatMap(([light, shade], i) => [
      fill(`EnergyBar${i + 1}`, light, 8, 0),
      fill(`EnergyBarShadow${i + 1}`, shade, 3, -2.5),
    ]),
  )
}

function caption(name: string, y: number, fontSize: number, words: Words = ''): Node {
  // 'Name' becomes 'NameNode/NameLabel', the path that `CharaBars` looks for.
  return node(`${name}Node`, { y }, bigText(`${name}Label`, words, { fontSize }))
}

function barGroup(player: number): Node {
  return node(
    `HpMpNode_${player}`,
    { active: false, with: [use(CharaBars, { player })] },
    playerTag('Tag', player, { x: -76, y: -FOOT_DROP - 26, fontSize: 22 }),
    hpBar(),
    energyBar(),
    buttonPressTip(player, 124),
    caption('Name', 96, 24),
    caption('Input', 130, 30),
    caption('OnlineWaiting', 168, 26, phrase('online_waiting_host')),
  )
}

function groundMarks(): Child {
  const shadow = (name: string, tint: string) =>
    node(name, { active: false }, sprite('Sprite', 'fx/shadow', { y: -FOOT_DROP, sprite: { tint } }))
  // Has no length yet and stands on its lower end, so a new height stretches it away from the
  // node.
  const link = (name: string, tint: string) =>
    node(name, { active: false }, sprite('Sprite', WHITE_FRAME, { size: [6, 0], anchor: [0.5, 0], sprite: { tint } }))
  return [
    shadow('CharaShadow', '#1b103066'),
    PLAYER_COLORS.map((color, i) => [
      link(`CharaLineP${i + 1}`, `${color}55`),
      shadow(`CharaShadowP${i + 1}`, `${color}aa`),
    ]),
  ]
}

/**
 * Dark all around a soft circle of sight, cut to the player's own half of the field. Like a pinwheel, so that no two parts
 * overlap: that would show while the night fades in.
 */
function nightMask(player: number): Node {
  // The centre is (2450, 3550), so the square covers x from -550 to 5450 and y from 550 to 6550.
  // Turned by 90 degrees it covers x from -6550 to -550 and y from -550 to 5450, so the two meet
  // at x = -550. The four leave a square of 1100 free in the middle, just where the sight goes.
  const [x, y] = [(NIGHT_REACH - SIGHT_DIAMETER) / 2, (NIGHT_REACH + SIGHT_DIAMETER) / 2]
  const darkness = [0, 90, 180, 270].map((angle) =>
    node(
      'Dark',
      { angle },
      sprite('Sprite', WHITE_FRAME, { x, y, size: [NIGHT_REACH, NIGHT_REACH], sprite: { tint: NIGHT } }),
    ),
  )
  // Hangs from the middle of its upper edge, reaching 6000 to each side and 6000 down. Sight and
  // darkness move together as 'NightGo', which `NightOverlay` hands on as the hole.
  return node(
    `NightMask${player}`,
    { active: false, size: [2 * NIGHT_REACH, NIGHT_REACH], anchor: [0.5, 1], with: [use(Mask)] },
    node('NightGo', {}, sprite('Sight', 'fx/night', { size: [SIGHT_DIAMETER, SIGHT_DIAMETER] }), darkness),
  )
}

const LAYER_CONTENT: Partial<Record<BattleLayer, () => Child>> = { ShadowNode: groundMarks, EffectUpNode: veils }

function layer(name: BattleLayer): Node {
  // A layer without an entry starts empty.
  return node(name, {}, LAYER_CONTENT[name]?.())
}

function canvas(): Node {
  const perPlayer = (build: (player: number) => Child) => [0, 1].map(build)
  return node(
    'UIInBattle',
    { with: [use(UIInBattleController)] },
    node('MapNode'),
    keyGuide(-268),
    BATTLE_LAYERS.slice(0, FIRST_DANGER_LAYER).map(layer),
    node('NightNode', { opacity: 0 }, perPlayer(nightMask)),
    node('SoulEffectNode', {}, sprite('SoulEffect', 'fx/soul', { active: false, opacity: 0 })),
    perPlayer((player) => [
      sprite(`DirectionNode_${player}`, 'fx/arrow', { active: false }),
      node(`CustomLabelNode_${player}`, { active: false }),
    ]),
    node('CharaDataNode', {}, perPlayer(barGroup)),
    node(
      'DamageNodes',
      {},
      [1, 2, 3].map((key) => node(`DamageNode_${key}`)),
    ),
    node('LotteryNode', { active: false }, ribbon('RibbonSpine')),
    BATTLE_LAYERS.slice(FIRST_DANGER_LAYER).map(layer),
  )
}

export const screens: ScreenTable = { UIInBattleController: canvas }
