/*
 * Casts lightning as chains that jump from a node to a random enemy in reach, as thunder on
 * enemies that are on screen, and as arcs spaced around the character. Each projectile goes
 * through shoot, where beforeInit runs ahead of initParam and the aim callback after it, so the
 * choice between the two decides what a projectile knows while it is set up. Targets are looked up
 * at the moment of each link or strike, and a link or strike that finds none is skipped.
 */
import { Utils } from '@/core/utils'
import { times } from '@/effects'
import { DEG_TO_RAD, type Node } from '@/engine'
import { AudioManager } from '@/managers'
import type { SubSkillParam } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import { BuffType, LegacyProperty } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import { after, inWaves } from '../factory/put'
import { nameOf, type ShotPath } from '../projectiles/catalogue'
import { CHAIN_REACH } from '../projectiles/chains'
import { eachWave, leaveMark, shoot, withChara } from './shoot'

/** Seconds from a strike to its scorch mark. */
const MARK_DELAY = 0.2
const ARCS = 6

/**
 * The count of links left goes to the projectile as it is; nothing here lowers it or stops at 0.
 */
type Link = [record: LegacyRecord, from: Node, linksLeft: number, mayFindChara?: boolean]

export function createLightingChain(factory: Factory, ...[record, from, linksLeft, mayFindChara]: Link): void {
  const reach = CHAIN_REACH * record.getScaleRate()
  const to = factory.getRandEnemyObjNodeInRadius(from.worldPosition, reach, mayFindChara ? factory._charaNode : null)
  if (to) shoot(factory, { name: 'BulletLightingChainObj', record }, (link) => link.setTarget(from, to, linksLeft))
}

export function createAdvancedLightingChain(factory: Factory, ...[record, from, linksLeft, mayFindChara]: Link): void {
  // The scale comes from the factory's stats, not from the record alone as in the plain chain.
  const reach = CHAIN_REACH * factory.stats.scaleFactorOf(record)
  const to = factory.getRandEnemyObjNodeInRadius(from.worldPosition, reach, mayFindChara ? factory._charaNode : null)
  if (!to) return
  shoot(factory, { name: 'BulletAdvancedLightingChainObj', record }, (link) => {
    // Set ahead of setTarget, so the link already has it when it learns its target.
    link.findsSelf = factory.stats.getBuffDataListByType(BuffType.LIGHTNING_CHAIN_FIND_SELF).length > 0
    link.setTarget(from, to, linksLeft)
  })
}

function beam(factory: Factory, record: LegacyRecord, name: `Bullet${'' | 'Advanced'}LightingChainExObj`): void {
  // A fraction is dropped, so 1.8 gives 1 extra chain.
  const extraChains = Math.trunc(factory.stats.getBuffProperty(LegacyProperty.LIGHTNINGCHAIN_ADD_TO_BOSS_OR_ELITE))
  withChara(factory, (chara) => shoot(factory, { name, record, value: extraChains }, (chain) => chain.setTarget(chara)))
}

export function createLightingChainEx(factory: Factory, record: LegacyRecord): void {
  beam(factory, record, 'BulletLightingChainExObj')
}

export function createAdvancedLightingChainEx(factory: Factory, record: LegacyRecord): void {
  beam(factory, record, 'BulletAdvancedLightingChainExObj')
}

export function createThunder(factory: Factory, record: LegacyRecord): void {
  // Leaves before the sound too, so a cast at an empty screen is silent.
  if (factory.getCurScreenEnemyNum() === 0) return
  const form = record.isEx() ? 'Ex' : ''
  eachWave(factory, record, () => {
    // Chosen anew in each wave; a wave without an enemy is skipped and the later ones still come.
    const at = factory.selectCurScreenEnemyPos()
    if (!at) return
    shoot(factory, { name: `BulletThunder${form}Obj`, record, at })
    leaveMark(factory, { name: `BulletThunder${form}SubObj`, at, delay: MARK_DELAY })
  })
  AudioManager.Instance.playSound('thunder_attack')
}

/** The Ex form is silent, and each of its strikes comes a moment late; the last has a prefab of its own. */
export function createAdvancedThunder(
  factory: Factory,
  path: ShotPath<`BulletAdvancedThunder${'' | 'Ex'}Obj`>,
  record: LegacyRecord,
  ...[interval, count, isEx]: [interval: number, count: number, isEx: boolean]
): void {
  const strike = (isLast: boolean) => {
    const at = factory.selectCurScreenEnemyPos()
    if (!at) return
    const name = isLast ? 'BulletAdvancedThunderFinalExObj' : nameOf(path)
    // Not every class here has setIsLast, hence the test.
    shoot(factory, { name, record, at, beforeInit: (bolt) => 'setIsLast' in bolt && bolt.setIsLast(isLast) })
    leaveMark(factory, { name: `BulletAdvancedThunder${isEx ? 'FinalEx' : ''}SubObj`, at, delay: MARK_DELAY })
  }
  // Waves count from 0: of 3 waves, wave 2 is the last.
  inWaves(factory, count, interval, (wave) => {
    if (isEx) after(factory, 0, () => strike(wave === count - 1))
    else strike(false)
  })
  if (!isEx) AudioManager.Instance.playSound('thunder_attack')
}

/** The arcs share one id, so an enemy's cooldown counts them as one projectile. */
export function createLightningArc(
  factory: Factory,
  record: LegacyRecord,
  param?: SubSkillParam,
  fromCharaId?: number,
): void {
  // The id is drawn once here; without it shoot would draw a new one for each arc.
  const shot = {
    name: 'BulletLightningArcObj',
    record,
    param,
    fromCharaId,
    id: factory.getBulletIncreasedId(),
  } as const
  // With 6 arcs the step is 60 degrees. A first bearing of 20 gives 20, 80, 140, 200, 260 and 320;
  // a start beyond one step would only repeat such a pattern.
  const step = 360 / ARCS
  const first = Utils.randomWithRange(0, step)
  withChara(factory, (chara) =>
    times(ARCS, (index) =>
      shoot(factory, {
        ...shot,
        beforeInit: (arc) => {
          arc.setIndexAndRadian(index, (first + step * index) * DEG_TO_RAD)
          arc.setMoveTarget(chara)
        },
      }),
    ),
  )
}
