/*
 * Builds the prefab of each popup kind from its resource key, whose digits are the `HitType`. The
 * kind decides the component, the clips and whether the face is lettering, a picture or a picture
 * font. The clips share their rise and length constants with `DamageObj`, because the code there
 * computes where a popup rests and when it ends without asking the clip.
 */
import { bigLetters } from '@/app/text/lettering'
import { prefabsByKey, resourceKeys } from '@/battle/world/resource-names'
import { HitType } from '@/data/vocab'
import {
  type Clip,
  ClipPlayer,
  type ComponentClass,
  label,
  type Node,
  node,
  PictureLabel,
  type PrefabTable,
  use,
} from '@/engine'
import { numberFont, shotNode } from '@/pictures'
import { DamageObj, DamageSpriteObj, NUMBER_RISE, NUMBER_SECONDS, WORD_RISE, WORD_SECONDS } from './damage-obj'
import { isWord, TICKS } from './popup-kinds'
import { DamageWordObj, WORD_SIZE, WORDS } from './words'

/**
 * Must stay the same as the name that `popupPath` builds, or spawning would ask for a key that has
 * no prefab.
 */
const PREFIX = 'DamageObj_'

/**
 * Only the picture fades sooner. The node still lives for `NUMBER_SECONDS` and counts towards the
 * cap and the crowd until then.
 */
const TICK_SECONDS = 0.42

/** Jumps out large, settles above the hit and floats away. */
const numberClips = (seconds: number, pop: number): Record<string, Clip> => ({
  damage_obj_number_anim: {
    seconds,
    tracks: {
      DamageText: [
        [0, 0, NUMBER_RISE - 30, 0, 0.9, 0.9, 1],
        [0.12, 0, NUMBER_RISE - 8, 0, pop, pop, 1],
        [0.3, 0, NUMBER_RISE, 0, 1, 1, 1],
        [0.7, 0, NUMBER_RISE + 6, 0, 1, 1, 1],
        [1, 0, NUMBER_RISE + 28, 0, 0.6, 0.6, 0],
      ],
    },
  },
})

const HIT_CLIPS = numberClips(NUMBER_SECONDS, 1.35)
const TICK_CLIPS = numberClips(TICK_SECONDS, 1.1)

/**
 * `appear` reports `WORD_RISE` as the resting height, so the clip has to settle there too;
 * otherwise `PopupSpots` would keep the wrong places apart.
 */
const WORD_CLIPS: Record<string, Clip> = {
  damage_obj_sprite_anim: {
    seconds: WORD_SECONDS,
    tracks: {
      DamageText: [
        [0, 0, 60, -8, 0.4, 0.4, 1],
        [0.12, 0, WORD_RISE - 10, 5, 1.25, 1.25, 1],
        [0.24, 0, WORD_RISE, 0, 1, 1, 1],
        [0.8, 0, WORD_RISE + 8, 0, 1, 1, 1],
        [1, 0, WORD_RISE + 36, 0, 0.85, 0.85, 0],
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
  // `DamageObj.onLoad` looks up the clip player, the opacity and a child called `DamageText`, so
  // every kind needs all three.
  const root = (kind: ComponentClass, clips: Record<string, Clip>, face: Node) =>
    node(key, { opacity: 255, with: [use(ClipPlayer, { clips }), use(kind)] }, face)
  // Asked before `isWord`, which is true for these kinds as well and would give them a picture
  // instead of letters.
  if (WORDS[type]) {
    const letters = bigLetters(WORD_SIZE, WORD_COLORS[type]?.color, WORD_COLORS[type]?.shade)
    return root(DamageWordObj, WORD_CLIPS, label('DamageText', '', { label: letters }))
  }
  if (isWord(type)) return root(DamageSpriteObj, WORD_CLIPS, shotNode('DamageText', key))
  const clips = TICKS.includes(type) ? TICK_CLIPS : HIT_CLIPS
  return root(DamageObj, clips, node('DamageText', { with: [use(PictureLabel, { font: numberFont(type) })] }))
}

export const prefabs: PrefabTable = prefabsByKey(resourceKeys(PREFIX), popup)
