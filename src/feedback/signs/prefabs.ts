/*
 * Builds the node trees that the sign controllers work on. A table pairs a resource key with a
 * controller and a function that draws its picture, and the export turns each pair into a factory
 * that makes a fresh tree when called. The node names are a contract: the controllers find their
 * parts by paths such as Node/Trigger, so a renamed node must be renamed there too.
 */
import { resourcePath } from '@/battle/world/resource-names'
import { type Child, type ComponentClass, type Node, node, type PrefabTable, Sprite, use } from '@/engine'
import { shotNode } from '@/pictures'
import * as gauges from './gauge-signs'
import * as plain from './plain-signs'
import { EffectPrepareSignController, LAMPS } from './prepare-sign'
import { EffectQTEController } from './timing-sign'

const STICKER_SCALE = 0.66
const LAMP = { gap: 24, sag: 2.5 }

/**
 * The controller sets the fill of the Trigger picture, so the grey Empty one shows where the
 * colour has not yet risen.
 */
function fillable(key: string): Node[] {
  const full = shotNode('Trigger', key, { part: 'full' })
  full.get(Sprite).mode = 'vertical'
  return [shotNode('Empty', key, { part: 'empty' }), full]
}

/** On a low arc. */
function lamp(name: string, key: string, part: string, n: number): Node {
  // Lamps count from 1, so five of them stand at -2 to 2 from the middle: x runs from -48 to 48,
  // and the outer two hang 2.5 * 4 = 10 lower than the middle one.
  const fromMiddle = n - (LAMPS.length + 1) / 2
  const picture = shotNode(`${name}${n}`, key, { part })
  picture.setPosition(fromMiddle * LAMP.gap, -LAMP.sag * fromMiddle ** 2)
  return picture
}

const sticker = (key: string) => node('Node', { scale: STICKER_SCALE }, shotNode('Sprite', key))
const gauge = (key: string) => node('Node', { scale: STICKER_SCALE }, fillable(key))
/**
 * The pulse tweens the scale of AnimNode down to 0.8 and back to 1. On the outer node it would
 * overwrite STICKER_SCALE.
 */
const pulsingGauge = (key: string) => node('Node', { scale: STICKER_SCALE }, node('AnimNode', {}, fillable(key)))
const ring = (key: string) => [shotNode('Standard', key, { part: 'goal' }), shotNode('Sprite', key, { part: 'ring' })]
const lamps = (key: string) =>
  node(
    'Node',
    {},
    LAMPS.map((n) => [lamp('UnTrigger', key, 'dark', n), lamp('Trigger', key, 'lit', n)]),
  )

const SIGNS: Record<string, [controller: ComponentClass, picture: (key: string) => Child]> = {
  EnemyQTEEffect: [EffectQTEController, ring],
  EnemyPrepareSignEffect: [EffectPrepareSignController, lamps],
  EnemyCritSignEffect: [plain.EffectCritSignController, sticker],
  EnemyOxSignEffect: [plain.EffectOxSignController, sticker],
  EnemyPoisonSignEffect: [gauges.EffectPoisonSignController, gauge],
  EnemyTogetherSignEffect: [plain.EffectTogetherSignController, sticker],
  EnemyAngrySignEffect: [gauges.EffectAngrySignController, pulsingGauge],
  EnemyThunderSignEffect: [gauges.EffectThunderSignController, pulsingGauge],
  EnemyCurseSignEffect: [gauges.EffectCurseSignController, pulsingGauge],
  EnemyMinionSignEffect: [plain.EffectMinionSignController, sticker],
  EnemyBadLuckSignEffect: [plain.EffectBadLuckSignController, sticker],
  EnemyExplodeSignEffect: [plain.EffectExplodeSignController, sticker],
  EnemyRevengeSignEffect: [plain.EffectRevengeSignController, sticker],
}

export const prefabs: PrefabTable = Object.fromEntries(
  Object.entries(SIGNS).map(([key, [controller, picture]]) => [
    resourcePath(key),
    () => node(key, { opacity: 255, with: [use(controller)] }, picture(key)),
  ]),
)
