// What equipment keeps around the character, the rotating blades of both sides, and three effects on a target.
import type { CharaController } from '@/chara/controller/chara-controller'
import { SkillName } from '@/data/vocab'
import { times } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { EventManager } from '@/managers'
import type { SubSkillParam } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import { REPLACE_ROTATE_BLADE } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import { put, track } from '../factory/put'
import { EnemyBulletRotateBladeController } from '../projectiles/enemy-rotate-blade'
import { BulletRotateBladeController } from '../projectiles/guards'
import { BoundEffect } from '../projectiles/marks'
import { eachWave, shoot, toNearestEnemy, withChara } from './shoot'

/**
 * The number becomes part of a prefab path, so it has to be whole: 2.7 gives 2 and the path ends
 * in BulletRotateBlade2Obj.
 */
const bladeNumber = (record: LegacyRecord) => Math.trunc(record.getCustomParam(0))

export function createEquipHalo(factory: Factory, record: LegacyRecord, param?: SubSkillParam): void {
  shoot(factory, { name: 'BulletEquipHaloObj', record, param }, (halo) => {
    // Following depends on there being a character, but the level on the next line is set either
    // way.
    withChara(factory, (chara) => halo.setFollowNode(chara))
    halo.setHaloLevel(factory.stats.getSkillLevel(SkillName.EQUIP_HALO))
  })
}

export function createEquipDefender(factory: Factory, record: LegacyRecord | undefined, param?: SubSkillParam): void {
  const chara = factory._charaNode
  // The record may be undefined here, so this has to come before the count is read from it.
  if (!record || !chara) return
  const count = record.getWaveNum() + record.getNumUp()
  // Every guard gets the total and its own index, which together tell it its share of the ring.
  // With 2 waves and 1 extra, the total is 3 and the indexes are 0, 1 and 2. The total must be the
  // same number that drives the loop.
  times(count, (index) =>
    shoot(factory, { name: 'BulletEquipDefenderObj', record, param }, (guard) =>
      guard.setRotateCenterNode(chara, count, index),
    ),
  )
}

export function createEquiFreezePin(factory: Factory, record: LegacyRecord, param?: SubSkillParam): void {
  // The direction is asked for in the innermost callback, so each pin turns to the enemy that is
  // nearest when that pin is made.
  eachWave(factory, record, () =>
    shoot(factory, { name: 'BulletEquipFreezePinObj', record, param }, (pin) =>
      pin.setMoveDirection(toNearestEnemy(factory)),
    ),
  )
}

/** The new set replaces the old one, even if it has no blades. */
export function createRotateBlade(factory: Factory, level: number): void {
  const record = factory.config.getRotateBladeSkillDataBySkillLevel(level)
  const chara = factory._charaNode
  // Leaving here, before the event, keeps the old blades in place when the level has no record or
  // there is no character.
  if (!record || !chara) return
  // Has to come before the new blades are put: sent afterwards, the event could also reach the set
  // that is meant to stay.
  EventManager.Instance.emit(REPLACE_ROTATE_BLADE)
  const path = `module/bullet/prefab3/BulletRotateBlade${bladeNumber(record)}Obj`
  times(record.getSkillNum(), (index) =>
    put(factory, { path, layer: '_bullet3Node', type: BulletRotateBladeController }, (blade, key) => {
      // The blade gets its id, pool key and record first, then its place in the ring, and is
      // entered in the factory's list of bullets last, when it is fully set up.
      blade.initParam(factory.getBulletIncreasedId(), key, record)
      blade.setRotateCenterNode(chara, record.getSkillNum(), index)
      blade.setRotateBladeLevel(level)
      track(factory._bulletObjs, blade)
    }),
  )
}

/**
 * The counterpart for enemies. The blades circle the given enemy, deal the damage passed by the
 * caller, and use the enemy side's id counter and list. No replace event is sent, so a second call
 * for the same enemy adds blades to those it already has.
 */
export function createEnemyRotateBlade(
  factory: Factory,
  damage: number,
  enemy: EnemyController,
  record: LegacyRecord | undefined,
): void {
  if (!record) return
  const path = `module/enemy_bullet/prefab2/EnemyBulletRotateBlade${bladeNumber(record)}Obj`
  times(record.getSkillNum(), (index) =>
    put(factory, { path, layer: '_enemyBullet2Node', type: EnemyBulletRotateBladeController }, (blade, key) => {
      blade.initParam(factory.getEnemyBulletIncreasedId(), key, record, damage)
      blade.setRotateCenterNode(enemy, record.getSkillNum(), index)
      blade.setCanBeDefended(true)
      track(factory._enemyBulletObjs, blade)
    }),
  )
}

/** Unlike the factory's other effects, these show in the low mode too. */
function showOn(factory: Factory, name: string, target: EnemyController | CharaController | null): void {
  // Lets callers pass a controller that may be null without checking it themselves.
  if (!target) return
  const placement = {
    path: `module/chara/prefab/${name}`,
    layer: '_effectNode',
    type: BoundEffect,
    at: target.node,
  } as const
  put(factory, placement, (effect, key) => {
    effect.initParam(key, target)
    // The effect is placed at the target's own node but then follows its image node, so the two
    // must not be taken for the same node.
    effect.setFollowNode(target.getImageNode())
  })
}

export function createEnemyBurstEffect(factory: Factory, enemy: EnemyController): void {
  showOn(factory, 'EffectBurst', enemy)
}

export function createEliteBossCircleEffect(factory: Factory, enemy: EnemyController): void {
  showOn(factory, 'EffectEliteBossCircle', enemy)
}

export function createKillAddPropertyEffect(factory: Factory): void {
  // The character's controller can be null, in which case showOn does nothing.
  showOn(factory, 'EffectKillAddProperty', factory._charaController)
}
