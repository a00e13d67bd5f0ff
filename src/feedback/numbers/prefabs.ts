import { prefabsByKey, resourceKeys } from '@/battle/world/resource-names'
import { HitType } from '@/data/vocab'
import {
  type Clip,
  ClipPlayer,
  type ComponentClass,
  type Node,
  node,
  PictureLabel,
  type PrefabTable,
  use,
} from '@/engine'
import { numberFont, shotNode } from '@/pictures'
import { bigText } from '@/ui/kit/text'
import { DamageObj, DamageSpriteObj, FLIGHTS, NUMBER_SECONDS, WORD_SECONDS } from './damage-obj'
import { DamageWordObj, WORDS } from './words'

const PREFIX = 'DamageObj_'

/** Jumps out large, settles above the hit and floats away. */
const flight = (drift: number): Clip => ({
  seconds: NUMBER_SECONDS,
  tracks: {
    DamageText: [
      [0, 0.4 * drift, 30, 0, 0.9, 0.9, 1],
      [0.12, 0.8 * drift, 58, 0, 1.45, 1.45, 1],
      [0.3, drift, 66, 0, 1, 1, 1],
      [0.7, 1.1 * drift, 74, 0, 1, 1, 1],
      [1, 1.2 * drift, 100, 0, 0.6, 0.6, 0],
    ],
  },
})

const NUMBER_CLIPS = Object.fromEntries(FLIGHTS.map(({ clip, drift }) => [clip, flight(drift)]))

const WORD_CLIPS: Record<string, Clip> = {
  damage_obj_sprite_anim: {
    seconds: WORD_SECONDS,
    tracks: {
      DamageText: [
        [0, 0, 60, -8, 0.4, 0.4, 1],
        [0.12, 0, 120, 5, 1.25, 1.25, 1],
        [0.24, 0, 130, 0, 1, 1, 1],
        [0.8, 0, 146, 0, 1, 1, 1],
        [1, 0, 175, 0, 0.85, 0.85, 0],
      ],
    },
  },
}

/** Of the words that do not choose their own. */
const WORD_COLORS: Partial<Record<HitType, { color: string; shade: string }>> = {
  [HitType.TEXT_DISABLE]: { color: '#D9B8FF', shade: '#5B3F8A' },
  [HitType.TEXT_MULTI_CAST]: { color: '#B0C4FF', shade: '#455888' },
  [HitType.TEXT_SWIFT_CAST]: { color: '#ADFFD1', shade: '#4A925B' },
}

function popup(key: string): Node {
  const type: HitType = Number(key.slice(PREFIX.length))
  const root = (kind: ComponentClass, clips: Record<string, Clip>, face: Node) =>
    node(key, { with: [use(ClipPlayer, { clips }), use(kind)] }, face)
  if (WORDS[type])
    return root(DamageWordObj, WORD_CLIPS, bigText('DamageText', '', { fontSize: 36, ...WORD_COLORS[type] }))
  if (type >= HitType.TEXT_DODGE) return root(DamageSpriteObj, WORD_CLIPS, shotNode('DamageText', key))
  return root(DamageObj, NUMBER_CLIPS, node('DamageText', { with: [use(PictureLabel, { font: numberFont(type) })] }))
}

export const prefabs: PrefabTable = prefabsByKey(resourceKeys(PREFIX), popup)
