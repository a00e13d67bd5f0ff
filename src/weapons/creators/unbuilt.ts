/*
 * Declares creators whose bodies do nothing but pass their own name to notYet. The signatures are
 * complete, so callers can be written and type-checked against them, and the underscores mark
 * parameters that the bodies do not read. The name is passed as a plain string, so renaming a
 * function means changing its string as well.
 */
import { notYet } from '@/core/not-yet'
import type { MinionController } from '@/enemies/minions/minion-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'

export function createMagicBo(_player: number): void {
  notYet('createMagicBo')
}

export function createFireBo(_player: number, _waves: number): void {
  notYet('createFireBo')
}

/**
 * Waves may be left out and count as 1. To give a position but keep the default, pass undefined
 * for the waves, since null is not accepted there.
 */
export function createIceBo(_player: number, _waves = 1, _position?: Readonly<Vec2> | null): void {
  notYet('createIceBo')
}

export function createHolyNova(_player: number, _waves = 1): void {
  notYet('createHolyNova')
}

export function createEvilFireBo(_player: number, _waves = 1): void {
  notYet('createEvilFireBo')
}

export function createFriendBall(_player: number, _splits = 1): void {
  notYet('createFriendBall')
}

/**
 * The target is required, while the start may be missing or null, so a body has to handle a call
 * without a starting point.
 */
export function createMagicBlast(
  _player: number,
  _target: Readonly<Vec2>,
  _count: number,
  _start?: Readonly<Vec2> | null,
): void {
  notYet('createMagicBlast')
}

/**
 * Takes the controller of an existing beam plus an index and a level, the same shape as
 * createLazerSub.
 */
export function createIceStaffSub(_player: number, _beam: BulletController, _index: number, _level: number): void {
  notYet('createIceStaffSub')
}

export function createLazerSub(_player: number, _beam: BulletController, _index: number, _level: number): void {
  notYet('createLazerSub')
}

export function createBaseballBall(_player: number, _count: number): void {
  notYet('createBaseballBall')
}

export function createWindArrow(_player: number, _count: number): void {
  notYet('createWindArrow')
}

export function createWindAttack(_player: number, _position: Readonly<Vec2>): void {
  notYet('createWindAttack')
}

export function createFlash(_player: number): void {
  notYet('createFlash')
}

/**
 * This and the three functions after it share name and signature with those in special-moves.ts,
 * so the import path alone decides which one a caller gets.
 */
export function createHadouken(_player: number): void {
  notYet('createHadouken')
}

export function createUltraHadouken(_player: number): void {
  notYet('createUltraHadouken')
}

export function createShoryuken(_player: number): void {
  notYet('createShoryuken')
}

export function createUltraShoryuken(_player: number): void {
  notYet('createUltraShoryuken')
}

export function createCurseFire(_player: number, _count: number): void {
  notYet('createCurseFire')
}

export function createPhantom(_player: number, _position: Readonly<Vec2>): void {
  notYet('createPhantom')
}

/**
 * The flag stands before the position, so a caller with a position must also fill the flag's
 * place.
 */
export function createMifaBall(
  _player: number,
  _count: number,
  _isExtra = false,
  _position?: Readonly<Vec2> | null,
): void {
  notYet('createMifaBall')
}

export function createGodSword(_player: number, _count: number): void {
  notYet('createGodSword')
}

export function createMiniStar(_player: number, _count: number): void {
  notYet('createMiniStar')
}

/**
 * Same name and parameters as the function in thunder-balls.ts; here too the import path decides.
 */
export function createThunderBall(_player: number, _count: number): void {
  notYet('createThunderBall')
}

export function createMultiRotateBlade(_player: number): void {
  notYet('createMultiRotateBlade')
}

export function createChaosStone(_player: number, _count: number, _position?: Readonly<Vec2> | null): void {
  notYet('createChaosStone')
}

export function createJudgementSword(_player: number, _count: number): void {
  notYet('createJudgementSword')
}

export function createTurretBulletInPos(_player: number, _position: Readonly<Vec2>, _direction: Readonly<Vec2>): void {
  notYet('createTurretBulletInPos')
}

/**
 * The damage is a parameter, as in createSkeletonArrowAttack and createBossRotate, so the caller
 * settles it beforehand.
 */
export function createWarriorSwordAttack(
  _player: number,
  _position: Readonly<Vec2>,
  _direction: Readonly<Vec2>,
  _damage: number,
): void {
  notYet('createWarriorSwordAttack')
}

export function createSkeletonArrowAttack(
  _player: number,
  _position: Readonly<Vec2>,
  _direction: Readonly<Vec2>,
  _damage: number,
): void {
  notYet('createSkeletonArrowAttack')
}

/**
 * Receives the minion's controller in place of a position and direction.
 */
export function createBossRotate(_player: number, _minion: MinionController, _damage: number): void {
  notYet('createBossRotate')
}
