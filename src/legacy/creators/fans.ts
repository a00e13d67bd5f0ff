// Volleys that fan out around the aim in waves, with the character's extra waves and splits.
import { Utils } from '@/core/utils'
import { PropertyType } from '@/data/vocab'
import { times } from '@/effects'
import type { Vec2 } from '@/engine'
import type { LegacyRecord } from '../compat/record'
import type { Factory } from '../factory/factory'
import { after } from '../factory/put'
import { aimOf, fanOf, shoot } from './shoot'

/** `nextDirection` is to be called when the projectile is made, since each takes the aim of its own moment. */
function inFans(factory: Factory, record: LegacyRecord, throwOne: (nextDirection: () => Vec2) => void): void {
  const waves = record.getWaveNum() + factory.stats.getPropertyValueByType(PropertyType.WAVE_ADD)
  const splits = record.getSplitNum() + factory.stats.getPropertyValueByType(PropertyType.SPLIT_ADD)
  times(waves, (wave) => {
    const fan = fanOf(splits)
    times(splits, () =>
      after(factory, (wave * record.getDuration()) / waves, () => throwOne(() => fan(aimOf(factory)))),
    )
  })
}

/** The custom parameters are the chance of a keyboard and the factor on its damage. */
export function createThrowMouse(factory: Factory, record: LegacyRecord): void {
  inFans(factory, record, (nextDirection) => {
    const isKeyboard = Utils.randomWithRange(0, 1) <= record.getCustomParam(0)
    const name = isKeyboard ? 'BulletThrowKeyboardObj' : 'BulletThrowMouseObj'
    shoot(factory, { name, record, sound: 'normal_attack' }, (bullet) => {
      if (isKeyboard) bullet.multiBulletDamage(record.getCustomParam(1))
      bullet.setMoveDirection(nextDirection())
    })
  })
}

export function createThrowMonitor(factory: Factory, record: LegacyRecord): void {
  inFans(factory, record, (nextDirection) =>
    shoot(factory, { name: 'BulletSpearObj', record, sound: 'blade_attack' }, (spear) =>
      spear.setMoveDirection(nextDirection()),
    ),
  )
}

function throwAndCatch(factory: Factory, record: LegacyRecord, name: 'BulletBoomerangObj' | 'BulletYoyoObj'): void {
  inFans(factory, record, (nextDirection) =>
    shoot(factory, { name, record, sound: 'boomerang_attack' }, (bullet) => bullet.setMoveDirection(nextDirection())),
  )
}

export function _createBoomerangBullet(factory: Factory, record: LegacyRecord): void {
  throwAndCatch(factory, record, 'BulletBoomerangObj')
}

export function _createYoyoBullet(factory: Factory, record: LegacyRecord): void {
  throwAndCatch(factory, record, 'BulletYoyoObj')
}
