import type { SoundName } from '@/app/audio/sound-table'
import type { CreateBulletAimType } from '@/battle/world/create-params'
import type { BattleLayer } from '@/battle/world/layers'
import type { SkillData } from '@/data/records'
import type { DamageDetailType, HitSound } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import type { ShotKey, ShotOf } from '../shot-keys'

/** The request for one volley: `waveNum` waves of `splitNum` projectiles, spread over the skill's duration. */
export interface CreateBulletParam<Key extends ShotKey = ShotKey> {
  skillData: SkillData
  skillLevel: number
  /** The fraction of either count is the chance of one more. */
  waveNum: number
  splitNum: number
  /** Each bearing strays by up to this many degrees. */
  accuracyOffset?: number
  /** The prefab; `FAMILIES` names its class. */
  resourceName?: Key
  /** Asked for each projectile, in place of `resourceName`. */
  getResourceNameFunc?: () => Key
  soundName?: SoundName
  createNode: BattleLayer
  /** A given place cancels the forward push. Without one, projectiles start at the character. */
  createWorldPos?: Readonly<Vec2>
  getCreateWorldPosFunc?: (splitIndex: number) => Readonly<Vec2> | undefined
  /** In place of the character's aim, which is otherwise read as each projectile fires. */
  createDirection?: Readonly<Vec2>
  /** Straight up, whatever the aim and the aim type. */
  lockDirection?: boolean
  /** 0 counts as not given: the projectile keeps the distance it had. */
  createForwardDistance?: number
  getCreateForwardDistance?: (splitCount: number, waveIndex: number) => number
  /** Runs before the projectile is aimed and placed. */
  afterInitCallback?(bullet: ShotOf<Key>, waveIndex: number): void
  /** Runs once the projectile stands where it starts, with a copy of that place. */
  afterPlaceCallback?(place: Vec2): void
  /** `Direction` unless given; such a fan leans one step to the left when its count is even. */
  aimType?: CreateBulletAimType
  hitSound?: HitSound
  damageDetailType: DamageDetailType
  damageDetailId: number
  /** Degrees between the projectiles of a fan, 15 unless given. */
  splitAngle?: number
  /** False for casts that another effect sets off: they pay no attack costs. */
  canTriggerAttackEffect?: boolean
}
