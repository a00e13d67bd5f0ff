/*
 * Builds the table of effect prefabs, pairing resource keys with a node tree and the controller
 * that runs it. `family` puts the controller on a parent with the picture or label below it, while
 * `bare` puts everything on one node. The child names matter, because controllers look their parts
 * up by them when they load.
 */
import { bigLetters } from '@/app/text/lettering'
import { prefabsByKey } from '@/battle/world/resource-names'
import { type ComponentClass, label, type Node, node, Opacity, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import {
  BlockBulletEffectController,
  EfffectLevelUpController,
  EfffectReviveController,
  SummonEffectController,
} from '../warnings/flashes'
import { EffectNameController, EffectShadowController, NAME_SIZE } from './companions'
import {
  EffectCommonAnimController,
  EffectCommonAnimOnceController,
  EffectHealController,
  EffectHorrorController,
} from './overlays'

/** An aunt's umbrella shields a whole crowd, whose bubbles add up until nobody can be told apart. */
const SHIELD_OPACITY = 120

const picture = (key: string) => shotNode('Sprite', key)

function fadingPicture(key: string): Node {
  return picture(key).addComponent(Opacity).node
}

/**
 * The lower opacity sits on the child, so the root keeps its own 255.
 */
function sheerPicture(key: string): Node {
  const sheer = fadingPicture(key)
  sheer.get(Opacity).opacity = SHIELD_OPACITY
  return sheer
}

/**
 * `child` is called inside the builder, so each prefab built gets a child of its own.
 */
function family(type: ComponentClass, keys: readonly string[], child: (key: string) => Node = picture): PrefabTable {
  return prefabsByKey(keys, (key) => node(key, { opacity: 255, with: [use(type)] }, child(key)))
}

/** A single node, since a crowd wears hundreds. */
function bare(type: ComponentClass, keys: readonly string[]): PrefabTable {
  return prefabsByKey(keys, (key) => shotNode(key, key).addComponent(Opacity).node.addComponent(type).node)
}

/**
 * Burn becomes EnemyBurnEffect; a status added here gets the plain looping controller.
 */
const STATUSES = ['SpeedUp', 'Slow', 'Burn', 'Poison', 'Bleed', 'Stun', 'Freeze']

/**
 * EnemyHorrorEffect has an AnimNode between root and picture: size and foot offset are set on that
 * node, the bobbing on the Sprite inside it, so neither overwrites the other.
 */
export const prefabs: PrefabTable = {
  ...family(
    EffectCommonAnimController,
    STATUSES.map((status) => `Enemy${status}Effect`),
  ),
  ...family(EffectCommonAnimController, ['EnemyShieldEffect'], sheerPicture),
  ...bare(EffectCommonAnimOnceController, ['EnemyDeadEffect', 'EnemyDeadEffect_s', 'EnemyOnHitEffect']),
  ...family(EffectHealController, ['EnemyHealEffect'], fadingPicture),
  ...family(EffectHorrorController, ['EnemyHorrorEffect'], (key) => node('AnimNode', {}, picture(key))),
  ...family(EffectNameController, ['CharaNameEffect'], () => label('Label', '', { label: bigLetters(NAME_SIZE) })),
  ...bare(EffectShadowController, ['EffectShadowEffect']),
  ...bare(BlockBulletEffectController, ['BlockBulletEffect']),
  ...bare(SummonEffectController, ['SummonEffect']),
  ...family(EfffectLevelUpController, ['CharaLevelUpEffect']),
  ...family(EfffectReviveController, ['CharaReviveEffect']),
}
