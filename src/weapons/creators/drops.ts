// Stars, stones and swords that fall from the sky.
import { BattleRemainType, HitSound, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { after, doubledBy, healParty, holds, pick, randomEnemy, roll, staggered, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf, variant } from '../dispatch/requests'
import { createThunderBullet } from './thunder'

/**
 * Rolled anew for each enemy a star hits.
 */
const STUN_CHANCE = 0.3
const DROP_GAP = 0.1
const SCORCH_DELAY = 0.25

export function createStarDrop(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.STAR_DROP), SpecialWordType.STAR_DROP, {
    resourceName: 'BulletStarDropObj',
    soundName: 'magic_cast_star_drop',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(star) {
      // The stun, the healing and the slowing are decided separately, so one hit may bring all of
      // them or none. The healing is decided per enemy hit, not per star.
      star.setHitCallback(
        onLiving((_, enemy) => {
          if (roll(STUN_CHANCE)) enemy.stunned(player)
          if (wins(player, P.HEAL_ALL_BY_STAR_DROP)) healParty(player, 1)
          if (wins(player, P.SLOW_BY_STAR_DROP)) enemy.slowDown(player)
        }),
      )
    },
  })
}

/** Around the character, or all on one point. */
export function createChaosStone(player: number, count: number, at?: Readonly<Vec2> | null): void {
  // Copied because the stones fall one after another, and the caller's vector may have changed
  // before the last one. Null or undefined leaves no point, and then each stone gets a place of
  // its own.
  const point = at?.clone()
  // The horror belongs to the cast: it strikes once per call, however many stones fall.
  pick(valueOf(player, P.HORROR_RANDOM_ENEMY_BY_CHAOS_STONE_RAIN), (enemy) => enemy.horrored(player))
  // Decided once for the whole rain, so its stones are all poisonous or all plain.
  const poisons = wins(player, P.POISON_BY_CHAOS_STONE_RAIN)
  // A count of 3 with a doubling makes 6 stones, spread over about half a second.
  staggered(count * doubledBy(player, P.CHOAS_STONE_RAIN_NUM_DOUBLE), 0, DROP_GAP, () => {
    const position = point ?? world().getRandWorldPosAroundChara(player)
    // A stone for which no place is found is left out, and the others still fall.
    if (position) dropStone(player, position, poisons)
  })
}

function dropStone(player: number, position: Readonly<Vec2>, poisons: boolean): void {
  fireAbility(player, recordOf(SkillName.CHAOS_STONE), SpecialWordType.CHAOS_STONE, {
    resourceName: poisons ? 'BulletChaosStoneObj2' : 'BulletChaosStoneObj',
    createNode: 'Bullet5Node',
    soundName: 'attack_fire_stone',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(stone) {
      if (poisons) stone.setHitCallback(onLiving((_, enemy) => enemy.poisoned(player)))
      // The scorch mark and the possible thunder follow the stone's creation by 0.25, whether or
      // not it hit anyone. The thunder strikes anywhere on the map, not at the stone.
      after(SCORCH_DELAY, () => {
        world().createRemainObj(BattleRemainType.EXPLODE, position)
        if (wins(player, P.CREATE_THUNDER_BY_CHAOS_STONE_RAIN))
          createThunderBullet(player, world().getRandWorldPosInMap())
      })
    },
  })
}

/** Each on a random enemy; a sword that finds none does not fall. */
export function createJudgementSword(player: number, count: number): void {
  staggered(count, 0, DROP_GAP, () => {
    // The enemy is picked when each sword's turn comes, so later swords take account of enemies
    // that have died or appeared since the cast.
    const enemy = randomEnemy()
    if (enemy) dropSword(player, enemy.node.worldPosition)
  })
}

function dropSword(player: number, position: Readonly<Vec2>): void {
  // Read once, so that the picture and the effect on a hit agree.
  const horrifies = holds(player, P.HORROR_BY_JUDGEMENT_SWORD)
  fireAbility(player, recordOf(SkillName.JUDGEMENT_SWORD), SpecialWordType.JUDGEMENT_SWORD, {
    resourceName: variant(
      'BulletJudgementSwordObj',
      [horrifies, 'BulletJudgementSwordObj2'],
      [holds(player, P.CREATE_FIRE_BY_JUDGEMENT_SWORD_DEAD), 'BulletJudgementSwordObj3'],
    ),
    soundName: 'attack_judgement_sword',
    hitSound: HitSound.BLADE,
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(sword) {
      // This callback must also deal with enemies the hit has killed, since a kill can call down
      // another sword. Only the horror asks for a living enemy.
      sword.setHitCallback((_, enemy) => {
        if (horrifies && !enemy.isDead()) enemy.horrored(player)
        // The new sword carries the same callback, so the chain goes on for as long as the swords
        // kill and the build allows it.
        if (enemy.isKilled() && wins(player, P.CREATE_JUDGEMENT_SWORD_AGAIN_BY_KILL)) createJudgementSword(player, 1)
      })
    },
  })
}
