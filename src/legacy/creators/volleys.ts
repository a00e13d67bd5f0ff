// The kinds of volley that the dispatch builds itself. Each takes its prefab and returns the cast.
import type { SoundName } from '@/app/audio/sound-table'
import { Utils } from '@/core/utils'
import { times } from '@/effects'
import type { Node } from '@/engine'
import { AudioManager } from '@/managers'
import { heading } from '../compat/bearings'
import type { LegacyRecord } from '../compat/record'
import { EnemyBulletCircleWarningController } from '../factory/circle-warning'
import type { Factory } from '../factory/factory'
import { after, put } from '../factory/put'
import type { ShotName, ShotOf } from '../projectiles/catalogue'
import { Quarry } from '../projectiles/quarry'
import { aimOf, directionTo, eachWave, fanOf, shoot, toNearestEnemy } from './shoot'

/**
 * The character's node is required here, so the caller has to make sure that there is one.
 */
export type Cast = (factory: Factory, record: LegacyRecord, chara: Node) => void

/** The prefabs whose class has this operation. */
type Having<Operation extends string> = {
  /**
   * A name whose class lacks the operation turns into never, which drops out of the union. Passing
   * such a prefab to a volley is then a type error and not a failed call in battle.
   */
  [Name in ShotName]: Operation extends keyof ShotOf<Name> ? Name : never
}[ShotName]

const BUCKET_SOUND_DELAY = 1.2
/** In degrees to either side of straight up. */
const AXE_SPREAD = 15
const PIN_WARNING = { path: 'module/bullet_warning/prefab/EnemyBulletCircleWarningObj2', seconds: 0.5, size: 300 }

const anyDirection = () => heading(Utils.randomIntegerWithRange(0, 360))

/**
 * The nearest enemy is looked up in each wave, so the volley can change its target midway; without
 * an enemy the bullet takes the aim.
 */
export const aimedWaves =
  (name: ShotName, sound?: SoundName): Cast =>
  (factory, record) =>
    eachWave(factory, record, () =>
      shoot(factory, { name, record, sound }, (bullet) => bullet.setMoveDirection(toNearestEnemy(factory))),
    )

/** All waves keep the aim of the call. */
export const bladeWaves =
  (name: Having<'setBladeDirection'>): Cast =>
  (factory, record) => {
    const aim = aimOf(factory)
    eachWave(factory, record, (wave) => shoot(factory, { name, record }, (blade) => blade.setBladeDirection(aim, wave)))
  }

/**
 * Keeps one aim as bladeWaves does, and the wave's index tells the spears apart.
 */
export const spearWaves: Cast = (factory, record) => {
  const aim = aimOf(factory)
  eachWave(factory, record, (wave) =>
    shoot(factory, { name: 'BulletSpearObj2', record }, (spear) => spear.setDirection(aim, wave)),
  )
}

/** Each wave takes the aim of its own moment. */
export const thrustWaves =
  (name: ShotName): Cast =>
  (factory, record) =>
    eachWave(factory, record, () => shoot(factory, { name, record }, (wave) => wave.setMoveDirection(aimOf(factory))))

/**
 * The damage is a second projectile, made from within the blade's aim callback because the blade's
 * length is read after its initParam. That length takes the owner's place in the initParam of the
 * damage.
 */
export const thrustsWithCompanion: Cast = (factory, record) =>
  eachWave(factory, record, () =>
    shoot(factory, { name: 'BulletNewBladeAdvancedExObj', record }, (blade) => {
      // Read once for both, so the damage lies along the blade.
      const aim = aimOf(factory)
      blade.setMoveDirection(aim)
      shoot(factory, { name: 'BulletNewBladeAdvancedExDamageObj', record, value: blade.getSpineLength() }, (damage) =>
        damage.setMoveDirection(aim),
      )
    }),
  )

/** All at once; `place` is told each one's count and index. */
const burst =
  <Name extends ShotName>(
    name: Name,
    place: (bullet: ShotOf<Name>, count: number, index: number, chara: Node) => void,
  ): Cast =>
  (factory, record, chara) => {
    // The record's wave number serves as the number of projectiles; its interval plays no part.
    const count = record.getWaveNum()
    times(count, (index) => shoot(factory, { name, record }, (bullet) => place(bullet, count, index, chara)))
  }

export const ring = (name: Having<'setRotateCenterNode'>): Cast =>
  burst(name, (guard, count, index, chara) => guard.setRotateCenterNode(chara, count, index))

export const returningBurst = (name: Having<'setBoomerangDirection'>): Cast =>
  burst(name, (blades, count, index, chara) => {
    blades.setBoomerangDirection(count, index)
    blades.setMoveTarget(chara)
  })

export const axeBurst: Cast = burst('BulletAxeExObj', (axe, count, index) => axe.setAxeDirection(count, index))

export const axeRing: Cast = burst('BulletAdvancedAxeExObj', (axe, count, index, chara) => {
  // Four axes get 0, 90, 180 and 270 degrees.
  const bearing = (index * 360) / count
  axe.setMoveDirection(heading(bearing))
  // The centre is the character's position at the cast, not the node, unlike the target in
  // returningBurst.
  axe.setTargetWorldPos(chara.worldPosition, bearing, false)
})

export const axeWaves =
  (name: ShotName): Cast =>
  (factory, record) =>
    eachWave(factory, record, () =>
      shoot(factory, { name, record }, (axe) =>
        axe.setMoveDirection(heading(Utils.randomWithRange(-AXE_SPREAD, AXE_SPREAD))),
      ),
    )

export const pinFan: Cast = (factory, record) => {
  // The fan counts its own calls, so it is made once, outside the loop, and asked once per pin.
  // Made inside, it would give each pin the first direction.
  const fan = fanOf(record.getWaveNum())
  times(record.getWaveNum(), () =>
    shoot(factory, { name: 'BulletFreezePinObj2', record }, (pin) =>
      pin.setMoveDirection(fan(toNearestEnemy(factory))),
    ),
  )
}

export const pinStrikes: Cast = (factory, record) => {
  // Ends the cast before a wave is planned.
  if (factory.getCurScreenEnemyNum() === 0) return
  eachWave(factory, record, () => {
    // Asked again in each wave, as the enemies seen at the start may be gone by then.
    const at = factory.selectCurScreenEnemyPos()
    if (at) shoot(factory, { name: 'BulletFreezePinExObj', record, at })
  })
}

/**
 * Each wave picks one spot and uses it three times: for the pin that flies down, for the warning
 * on the ground, and for the strike that the pin sets off through its callback. The spot does not
 * follow the enemy, which can walk out of it.
 */
export const pinDrops: Cast = (factory, record) => {
  if (factory.getCurScreenEnemyNum() === 0) return
  eachWave(factory, record, () => {
    const at = factory.selectCurScreenEnemyPos()
    if (!at) return
    const land = () => shoot(factory, { name: 'BulletFreezePinExObj2', record, at })
    shoot(factory, { name: 'BulletFreezePinExFlyObj2', record, at }, (pin) => pin.setDownWorldPosAndCallback(at, land))
    const { path, seconds, size } = PIN_WARNING
    // The warning is not in the catalogue of shots, so it goes through put directly, with an id
    // from the enemies' counter.
    put(factory, { path, layer: '_warningNode', type: EnemyBulletCircleWarningController, at }, (warning, key) => {
      warning.initParam(factory.getEnemyBulletIncreasedId(), key, null, seconds)
      // At a scale rate of 1.5 the warning measures 450.
      warning.setCallback(null, size * record.getScaleRate())
    })
  })
}

export const halo =
  (name: Having<'setHaloLevel'>): Cast =>
  (factory, record, chara) =>
    shoot(factory, { name, record }, (made) => {
      made.setFollowNode(chara)
      // The level comes from the stats by skill name, not from the record.
      made.setHaloLevel(factory.stats.getSkillLevel(record.getSkillName()))
    })

export const selfBody: Cast = (factory, _record, chara) =>
  shoot(factory, { name: 'BulletSelfObj', record: null }, (body) => body.setSelfNode(chara))

export const returningWaves =
  (name: Having<'setMoveTarget'>): Cast =>
  (factory, record, chara) =>
    eachWave(factory, record, () =>
      shoot(factory, { name, record }, (boomerang) => {
        // With no enemy on screen this gives the character's aim.
        boomerang.setMoveDirection(directionTo(factory, factory.selectCurScreenEnemyPos()))
        boomerang.setMoveTarget(chara)
      }),
    )

export const bouncingArrows: Cast = (factory, record) =>
  eachWave(factory, record, () =>
    shoot(factory, { name: 'BulletBowObj', record }, (arrow) => {
      // The camera node goes in here, where homingArrows passes the character's controller.
      arrow.registerCharaController(factory._battleCameraNode)
      arrow.setMoveDirection(anyDirection())
    }),
  )

/** All waves go for the one enemy that is chosen at the call. */
export const homingArrows: Cast = (factory, record) => {
  const chosen = factory.selectCurScreenEnemy()
  // One object is shared by all the arrows. It is null if no enemy was on screen at the call, and
  // then each arrow flies off in a direction of its own.
  const quarry = chosen && new Quarry(chosen)
  eachWave(factory, record, () =>
    shoot(factory, { name: 'BulletBowExObj', record }, (arrow) => {
      // Read again for each arrow, because the quarry may no longer hold an enemy in a later wave;
      // the arrow then starts in a random direction.
      const enemy = quarry?.enemy
      arrow.registerCharaController(factory._charaController)
      arrow.setMoveDirection(enemy ? directionTo(factory, enemy.node.worldPosition) : anyDirection())
      arrow.setTargetPos(quarry)
    }),
  )
}

export const bucketWaves =
  (name: Having<'throwBucket'>): Cast =>
  (factory, record) => {
    // Counts the buckets as they are made. It belongs to the one cast, so overlapping casts each
    // number theirs from 0.
    let thrown = 0
    eachWave(factory, record, () =>
      shoot(factory, { name, record }, (bucket) =>
        bucket.throwBucket(record.getWaveNum(), thrown++, factory.layers._bulletBottomNode),
      ),
    )
    // Sounds once per cast, 1.2 seconds after the call, however many buckets there are.
    after(factory, BUCKET_SOUND_DELAY, () => AudioManager.Instance.playSound('burnbucket_attack'))
  }
