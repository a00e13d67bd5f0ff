// A shot key names a picture, the prefab built around it, and through its family the class that moves it.
import type { frames } from '@/pictures/baked/pictures.json'
import type { BulletController } from './core/bullet-controller'
import type { FAMILIES } from './families'

type KeyOf<Frame> = Frame extends `shots/${infer Key extends `Bullet${string}`}/0` ? Key : never

/** Every baked picture of a player's projectile. The enemies' aura pulses are named alike, but are no shots. */
export type ShotKey = Exclude<KeyOf<keyof typeof frames>, `BulletEnemy${string}`>

type FamilyOf<Key> = Key extends `Bullet${infer Stem}Obj${infer Rest}`
  ? Rest extends `${infer Form extends 'R' | 'M'}${string}`
    ? `${Stem}${Form}`
    : Stem
  : never

type ClassOf<Family> = Family extends keyof typeof FAMILIES
  ? InstanceType<(typeof FAMILIES)[Family][0]>
  : BulletController

/** The controller on the prefab of a key. */
export type ShotOf<Key extends ShotKey> = ClassOf<FamilyOf<Key>> & BulletController
