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

const picture = (key: string) => shotNode('Sprite', key)

function fadingPicture(key: string): Node {
  return picture(key).addComponent(Opacity).node
}

function family(type: ComponentClass, keys: readonly string[], child: (key: string) => Node = picture): PrefabTable {
  return prefabsByKey(keys, (key) => node(key, { opacity: 255, with: [use(type)] }, child(key)))
}

/** A single node, since a crowd wears hundreds. */
function bare(type: ComponentClass, keys: readonly string[]): PrefabTable {
  return prefabsByKey(keys, (key) => shotNode(key, key).addComponent(Opacity).node.addComponent(type).node)
}

const STATUSES = ['SpeedUp', 'Slow', 'Burn', 'Poison', 'Bleed', 'Stun', 'Freeze', 'Shield']

export const prefabs: PrefabTable = {
  ...family(
    EffectCommonAnimController,
    STATUSES.map((status) => `Enemy${status}Effect`),
  ),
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
