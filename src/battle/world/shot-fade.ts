import { clamp, engine, lerp, Opacity } from '@/engine'
import { DataManager } from '@/managers'
import type { BattleObjectManager } from './battle-object-manager'
import { BATTLE_LAYERS } from './layers'

export const OWN_SHOT_LAYERS = BATTLE_LAYERS.filter((name) => name.startsWith('Bullet'))
/** Up to `FEW` shots have the opacity that the player has chosen, and from `MANY` on half of it. */
const FEW = 60
const MANY = 300
const CHANGE_PER_SECOND = 130

export const chosenShotOpacity = () => 255 * clamp(DataManager.Instance.getBulletOpacity(), 0, 1)

/** The more shots the players have on the field, the fainter all of them are, so that enemies and loot stand out. */
export function fadeOwnShots({ layers, _bulletObjs: shots }: BattleObjectManager, dt: number): void {
  if (!layers || !engine.isWatched) return
  const opacity = layers.BulletNode.get(Opacity).opacity
  const crowding = clamp((shots.length - FEW) / (MANY - FEW), 0, 1)
  const wanted = chosenShotOpacity() * lerp(1, 0.5, crowding)
  if (opacity === wanted) return
  const step = CHANGE_PER_SECOND * dt
  const next = opacity + clamp(wanted - opacity, -step, step)
  for (const name of OWN_SHOT_LAYERS) layers[name].get(Opacity).opacity = next
}
