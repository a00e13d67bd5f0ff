import { prefabsByKey, resourceKeys } from '@/battle/world/resource-names'
import { type ComponentClass, type Node, node, Opacity, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { bigText } from '@/ui/kit/text'
import {
  BlockBulletEffectController,
  EfffectLevelUpController,
  EfffectReviveController,
  SummonEffectController,
} from '../warnings/flashes'
import { EffectNameController, EffectShadowController } from './companions'
import {
  EffectCommonAnimController,
  EffectCommonAnimOnceController,
  EffectHealController,
  EffectHorrorController,
  EffectSignController,
} from './overlays'

const SIGN_HEIGHT = 96

const picture = (key: string) => shotNode('Sprite', key)

function fadingPicture(key: string): Node {
  return picture(key).addComponent(Opacity).node
}

function sticker(key: string): Node {
  return Object.assign(picture(key), { y: SIGN_HEIGHT })
}

function family(type: ComponentClass, keys: readonly string[], child: (key: string) => Node = picture): PrefabTable {
  return prefabsByKey(keys, (key) => node(key, { opacity: 255, with: [use(type)] }, child(key)))
}

const STATUSES = ['SpeedUp', 'Slow', 'Burn', 'Poison', 'Bleed', 'Stun', 'Freeze', 'Shield']
const SIGNS = ['EnemyQTEEffect', ...resourceKeys('Enemy').filter((key) => key.endsWith('SignEffect'))]

export const prefabs: PrefabTable = {
  ...family(
    EffectCommonAnimController,
    STATUSES.map((status) => `Enemy${status}Effect`),
  ),
  ...family(EffectCommonAnimOnceController, ['EnemyDeadEffect', 'EnemyDeadEffect_s', 'EnemyOnHitEffect']),
  ...family(EffectHealController, ['EnemyHealEffect'], fadingPicture),
  ...family(EffectHorrorController, ['EnemyHorrorEffect'], (key) => node('AnimNode', {}, picture(key))),
  ...family(EffectNameController, ['CharaNameEffect'], () => bigText('Label', '', { fontSize: 20 })),
  ...family(EffectShadowController, ['EffectShadowEffect']),
  ...family(EffectSignController, SIGNS, sticker),
  ...family(BlockBulletEffectController, ['BlockBulletEffect']),
  ...family(SummonEffectController, ['SummonEffect']),
  ...family(EfffectLevelUpController, ['CharaLevelUpEffect']),
  ...family(EfffectReviveController, ['CharaReviveEffect']),
}
