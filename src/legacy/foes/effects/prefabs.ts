/*
 * Turns the rows of `MARKS` and `SUITS`, and the label, into builders keyed by path, which run
 * only when a node is wanted.
 */
import { bigLetters } from '@/app/text/lettering'
import { type ComponentClass, label, node, type PrefabTable, use } from '@/engine'
import { type Look, lookNode } from '../look'
import { EffectEquipPatternController, EffectLabelController } from './controllers'
import { LABEL_PATH, MARKS, SUITS } from './kinds'

/**
 * The opacity has to be there, because `Flash` fades it.
 */
const effect = (type: ComponentClass, look: Look) => () =>
  node('Effect', { opacity: 255, with: [use(type)] }, lookNode('Sprite', look))

export const prefabs: PrefabTable = {
  ...Object.fromEntries(Object.values(MARKS).map(({ path, type, look }) => [path, effect(type, look)])),
  ...Object.fromEntries(
    Object.values(SUITS).map(({ path, look }) => [path, effect(EffectEquipPatternController, look)]),
  ),
  // `EffectLabelController` looks up the child by the name `Label`.
  [LABEL_PATH]: () =>
    node('CharaLabelEffect', { with: [use(EffectLabelController)] }, label('Label', '', { label: bigLetters(32) })),
}
