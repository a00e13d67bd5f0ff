// The sub-skills of wind and fire.
import { Utils } from '@/core/utils'
import { SkillName } from '@/data/vocab'
import { times } from '@/effects'
import type { Node, XY } from '@/engine'
import { heading } from '../compat/bearings'
import type { SubSkillParam, SubSkillRequest } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import type { Factory } from '../factory/factory'
import { inWaves } from '../factory/put'
import { aimOf, charaPlace, leaveMark, shoot, withChara } from './shoot'

/** Seconds from a fire ball to its mark. */
const MARK_DELAY = 0.3

/**
 * The number of pieces in a volley: the record's waves plus its extra number. 3 waves with 2 extra
 * give 5.
 */
const countOf = (record: LegacyRecord) => record.getWaveNum() + record.getNumUp()

/**
 * Spreads the volley over the record's duration, so extra pieces shorten the interval and do not
 * lengthen the volley. A duration of 6 with 3 pieces gives an interval of 2. `make` runs anew for
 * each piece, so whatever it reads is as fresh as that piece, while values taken outside it are
 * fixed at the cast.
 */
function overDuration(factory: Factory, record: LegacyRecord, make: () => void): void {
  inWaves(factory, countOf(record), record.getDuration() / countOf(record), make)
}

export function createTornado(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  overDuration(factory, record, () =>
    shoot(factory, { name: 'BulletTornadoObj', record, param, fromCharaId }, (tornado) => {
      // Read in the callback, so each tornado takes the aim of its own moment and not that of the
      // cast.
      tornado.setMoveDirection(aimOf(factory))
      withChara(factory, (chara) => tornado.setMoveTarget(chara))
    }),
  )
}

export function createWhirlwind(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  const count = countOf(record)
  // One random angle turns the whole ring, and the even steps keep the gaps equal. With 4 winds
  // and a first angle of 30, the angles are 30, 120, 210 and 300. Drawing an angle per wind would
  // lose the even spread.
  const first = Utils.randomWithRange(0, 360)
  times(count, (index) =>
    shoot(factory, { name: 'BulletWhirlwindObj', record, param, fromCharaId, at: param?.pos }, (wind) =>
      wind.setMoveDirection(heading(first + (index * 360) / count)),
    ),
  )
}

/** It leaves no mark once it has a sub-skill, which takes the mark's place. */
export function createSkyFireBall(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  // With no enemy on screen at the cast, the whole volley is dropped, including the balls that
  // would have been due later.
  if (factory.getCurScreenEnemyNum() === 0) return
  const { config, stats } = factory
  // Taken once at the cast, so all marks of a volley share one scale even if the stats change
  // while it runs.
  const scale = stats.scaleFactorOf(record)
  overDuration(factory, record, () => {
    // Each ball picks its target when it is due. If the screen is empty by then, only this ball is
    // skipped and the later ones still get their chance.
    const at = factory.selectCurScreenEnemyPos()
    if (!at) return
    shoot(factory, { name: 'BulletSkyFireBallObj', record, param, fromCharaId, at, sound: 'sky_fireball_attack' })
    // Checked for each ball after it is shot, so a sub-skill learned in the middle of a volley
    // stops the marks of the remaining balls only.
    if (stats.getCurLearnedSubSkillIdMap().has(config.getGroupIdBySkillName(SkillName.SKY_FIREBALL))) return
    leaveMark(factory, { name: 'BulletSkyFireBallDownObj', at, delay: MARK_DELAY, scale })
  })
}

interface FireBalls {
  name: 'BulletAdvancedSkyFireBallObj' | 'BulletFlagFireBallObj'
  skill: SkillName
  /**
   * A function and not a position, because it is asked again for each ball.
   */
  place: () => XY
}

function rainFire(
  factory: Factory,
  { name, skill, place }: FireBalls,
  [record, param, fromCharaId]: SubSkillRequest,
): void {
  const scale = factory.stats.scaleFactorOf(record)
  overDuration(factory, record, () => {
    // Kept in one constant so that the ball and its mark share a place. Asking `place` twice could
    // give two different answers, as the flag picks at random.
    const at = place()
    // The callback belongs to a single ball, so obtainSkill is called per ball and not once per
    // volley.
    shoot(factory, { name, record, param, fromCharaId, at, sound: 'sky_fireball_attack' }, () =>
      factory.stats.obtainSkill(skill),
    )
    leaveMark(factory, { name: 'BulletFlagFireBallDownObj', at, delay: MARK_DELAY, scale })
  })
}

export function createAdvancedSkyFireBall(factory: Factory, ...request: SubSkillRequest): void {
  const skill = SkillName.ADVANCED_SKY_FIREBALL
  // The place is looked up per ball, so the volley follows a character that moves. No enemy is
  // needed, unlike in createSkyFireBall.
  rainFire(factory, { name: 'BulletAdvancedSkyFireBallObj', skill, place: () => charaPlace(factory) }, request)
}

/** All of them or none: the flag has to last until the last one is due. */
export function createBattleFlagSkyFireBall(factory: Factory, record: LegacyRecord, param?: SubSkillParam): void {
  const flag = factory._battleFlagController
  const count = countOf(record)
  // The last ball is due after count - 1 intervals. With a duration of 10 and 5 balls that is 2 *
  // 4 = 8, so a countdown of 7 refuses the volley and exactly 8 still allows it. A single ball
  // needs no time at all.
  if (!flag || flag.getIsEnd() || flag.getFlagCountdown() < (record.getDuration() / count) * (count - 1)) return
  const skill = SkillName.BATTLE_FLAG_SKY_FIREBALL
  rainFire(factory, { name: 'BulletFlagFireBallObj', skill, place: () => flag.selectRandomPos() }, [record, param])
}

export function createBattleFlagSlowArea(factory: Factory, record: LegacyRecord, param?: SubSkillParam): void {
  // Without a flag there is no position, and so no area.
  const at = factory._battleFlagController?.node.worldPosition
  if (at) shoot(factory, { name: 'BulletFlagSlowAreaObj', record, param, at })
}

/** A bucket names the layer for its fire. */
export function createGroundFire(
  factory: Factory,
  record: LegacyRecord,
  param?: SubSkillParam & { layer?: Node },
  fromCharaId?: number,
): void {
  // The position is required here: without one nothing burns, and there is no fallback to the
  // character's place.
  if (param?.pos)
    shoot(factory, { name: 'BulletGroundFireObj', record, param, fromCharaId, at: param.pos, layer: param.layer })
}

export function createFlagFireBallWave(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  if (param?.pos) shoot(factory, { name: 'BulletFlagFireBallWaveObj', record, param, fromCharaId, at: param.pos })
}

export function createThunderClap(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  // The place given is the character's, even when the request carries a position of its own.
  shoot(factory, { name: 'BulletThunderClapObj', record, param, fromCharaId, at: charaPlace(factory) })
}

export function createFireRing(factory: Factory, ...[record, param, fromCharaId]: SubSkillRequest): void {
  shoot(factory, { name: 'BulletFireRingObj', record, param, fromCharaId, at: charaPlace(factory) })
}

/**
 * Takes a settled place and not a request. The fallback for a missing position is made in
 * SUB_SKILLS.
 */
export function createArrowBomb(factory: Factory, record: LegacyRecord, at: XY): void {
  shoot(factory, { name: 'BulletArrowBombObj', record, at })
}
