// Boss attacks that mark a spot with a circle and then strike it. A marked spot is struck even if the boss has died.
import { Utils } from '@/core/utils'
import { SkillName } from '@/data/vocab'
import { after, world } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { GameManager } from '@/managers'
import type { Creature } from '../body/creature'
import { EnemyBulletCommonNotMoveOnceAnimController, type EnemyBulletController } from './enemy-bullet-controller'
import { createBossGroundFire } from './hazards'
import { type Attack, inWaves, launch, type ShotKind } from './launch'
import * as shots from './strike-projectiles'
import type { Pattern } from './volley'

/** `seconds` and `size` are those of the warning. The prefab's hit circle is derived from the same size. */
interface Strike<T extends EnemyBulletController = EnemyBulletController> extends ShotKind<T> {
  readonly seconds: number
  readonly size: number
}

const GROUND = 'EnemyBulletDownNode'

// biome-ignore format: a table
export const STRIKES = {
  stone: { key: 'EnemyBulletFireStoneObj', type: shots.EnemyBulletFireStoneController, seconds: 1, size: 200 },
  sickle: { key: 'EnemyBulletMeleeSickleObj', type: shots.EnemyBulletMeleeSickleController, seconds: 1, size: 1400 },
  slash: { key: 'EnemyBulletSlashObj', type: shots.EnemyBulletSlashController, seconds: 0.5, size: 1200 },
  moon: { key: 'EnemyBulletSlashObj2', type: shots.EnemyBulletSlashController, seconds: 1.5, size: 1000 },
  sword: { key: 'EnemyBulletFollowSwordObj', type: shots.EnemyBulletFollowSwordController, seconds: 1, size: 600 },
  landing: { key: 'EnemyBulletFlyUpToGroundObj', type: shots.EnemyBulletFlyUpToGroundController, seconds: 1, size: 1000, layer: GROUND },
  spike: { key: 'EnemyBulletGroundSpikeObj', type: EnemyBulletCommonNotMoveOnceAnimController, seconds: 0.5, size: 200, layer: GROUND },
} as const satisfies Record<string, Strike>

const STONE_RING = 300
/**
 * Counted from the launch of the stone, which lands after 0.2 seconds, so the fire starts after
 * the impact.
 */
const STONE_CATCHES_FIRE = 0.5
const SPIKE_SCATTER = 300
/**
 * Taken from the middle with `outwards`, 16 rows run from -1600 to 1400 and 12 columns from -2400
 * to 2000. The stagger is half a column step, so a shifted row falls midway between the columns of
 * its neighbours.
 */
const SPIKE_GRID = { rows: 16, columns: 12, rowStep: 200, columnStep: 400, stagger: 200 }

/**
 * Without a target the attacker's own position is used, so the strike falls on the attacker.
 * Callers change the result in place, so it must not be a vector that something else still relies
 * on.
 */
const targetOf = (attacker: Creature): Vec2 => (attacker.getMoveTargetNode() ?? attacker.node).worldPosition

/**
 * The spot is fixed when the warning starts, so a target that walks on can leave it. `onStruck`
 * goes in as the `aim` of `launch` and thus runs when the strike is launched, not when the mark
 * appears.
 */
function strikeSpot(strike: Strike, attack: Attack, spot: XY, onStruck?: () => void): void {
  world().createCircleWarning(strike.seconds, strike.size, spot, () => launch(strike, attack, spot, onStruck))
}

/** Strikes where the attacker stands when the warning ends. */
function aroundAttacker<T extends EnemyBulletController>(
  strike: Strike<T>,
  prepare?: (shot: T, attacker: Creature) => void,
): Pattern {
  return (skillData, attacker, damage) => {
    // Watched from before the warning. Once the attacker has died its node may serve another
    // creature, so the strike falls on `marked` and `prepare` is skipped, which keeps a sword from
    // being tied to that node.
    const isAlive = attacker.watchLife()
    world().createCircleWarning(strike.seconds, strike.size, attacker.node.worldPosition, (marked) => {
      const place = isAlive() ? attacker.node.worldPosition : marked
      launch(strike, { skillData, damage }, place, (shot) => isAlive() && prepare?.(shot, attacker))
    })
  }
}

/** One stone a wave, each of which leaves burning ground. `share` runs from 0 towards 1 over the waves. */
function fireStones(spotOf: (attacker: Creature, share: number) => XY): Pattern {
  return (skillData, attacker, damage) => {
    const isAlive = attacker.watchLife()
    inWaves(skillData, (wave) => {
      // The death of the boss ends the waves still to come, but not the marks that are already
      // down.
      if (!isAlive()) return
      const spot = spotOf(attacker, wave / skillData.getWaveNum(1))
      // Life is asked again when the fire is due: if the boss dies after the mark, its stone still
      // falls but leaves no fire.
      const ignite = () => after(STONE_CATCHES_FIRE, () => isAlive() && createBossGroundFire(damage, spot))
      strikeSpot(STRIKES.stone, { skillData, damage }, spot, ignite)
    })
  }
}

/**
 * With four waves the stones fall 300 from the target, at 0, 90, 180 and 270 degrees from the
 * attacker's line of aim, the first one beyond the target. Both positions are read anew for each
 * wave, so the ring moves with them. The clone keeps the subtraction from changing `target`, which
 * is still needed as the centre.
 */
function onRingAroundTarget(attacker: Creature, share: number): Vec2 {
  const target = targetOf(attacker)
  const aim = target.clone().subtract(attacker.node.worldPosition).bearing()
  return target.addScaled(new Vec2().setBearing(aim + 360 * share), STONE_RING)
}

/**
 * All marks go down at once: the first right on the target, the others up to 300 off on each axis.
 * The target is read again for each spike, because `add` changes `spot` in place and the offsets
 * would otherwise pile up.
 */
const spikesAtTarget: Pattern = (skillData, attacker, damage) => {
  const scatter = () => Utils.randomWithRange(-SPIKE_SCATTER, SPIKE_SCATTER)
  for (let index = 0; index < skillData.getSplitNum(1); index++) {
    const spot = targetOf(attacker)
    if (index > 0) spot.add({ x: scatter(), y: scatter() })
    strikeSpot(STRIKES.spike, { skillData, damage }, spot)
  }
}

/** 0, -1, 1, -2, 2 and so on: steps from the middle outwards. */
export const outwards = (index: number): number => Math.ceil(index / 2) * (index % 2 === 0 ? 1 : -1)

/** A staggered grid over the whole field. Each wave strikes the gaps of the one before. */
const spikesEverywhere: Pattern = (skillData, attacker, damage) => {
  const { rows, columns, rowStep, columnStep, stagger } = SPIKE_GRID
  const game = GameManager.Instance
  const isAlive = attacker.watchLife()
  inWaves(skillData, (wave) => {
    if (!isAlive()) return
    for (let row = 0; row < rows; row++) {
      // In an even wave the middle row is shifted by 0 and the next by 200. In an odd wave they
      // are shifted by 200 and 400, and 400 is a whole column step, so the two swap places.
      // `Math.abs` is needed because -1 % 2 is -1, which would shift rows on one side of the
      // middle to the left.
      const left = game.getCanvasWidthHalf() + stagger * (Math.abs(outwards(row) % 2) + (wave % 2))
      const y = game.getCanvasHeightHalf() + rowStep * outwards(row)
      // Each wave puts down 16 times 12, or 192, marks in one go.
      for (let column = 0; column < columns; column++)
        strikeSpot(STRIKES.spike, { skillData, damage }, { x: left + columnStep * outwards(column), y })
    }
  })
}

export const BOSS_STRIKES = {
  [SkillName.BOSS_FIRE_STORE]: fireStones(onRingAroundTarget),
  [SkillName.BOSS_FIRE_STORE_RAIN]: fireStones(() => world().getRandWorldPosInMap()),
  [SkillName.BOSS_MELEE_SICKLE]: aroundAttacker(STRIKES.sickle),
  [SkillName.BOSS_SLASH]: aroundAttacker(STRIKES.slash),
  [SkillName.BOSS_FLY_UP_TO_GROUND]: aroundAttacker(STRIKES.landing),
  [SkillName.BOSS_FOLLOW_SWORD]: aroundAttacker(STRIKES.sword, (sword, { node }) => sword.setMoveTarget(node)),
  // Marks where the target stands at the call, while the strikes made by `aroundAttacker` stay
  // with the boss.
  [SkillName.BOSS_MOON_ATTACK]: (skillData, attacker, damage) =>
    strikeSpot(STRIKES.moon, { skillData, damage }, targetOf(attacker)),
  [SkillName.BOSS_GROUND_SPIKE_LOCK]: spikesAtTarget,
  [SkillName.BOSS_GROUND_SPIKE_FULL]: spikesEverywhere,
} satisfies Partial<Record<SkillName, Pattern>>
