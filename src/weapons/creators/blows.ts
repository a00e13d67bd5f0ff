// Melee blows that abilities strike on the player's behalf.
import {
  BattleRemainType,
  DamageDetailType,
  HitSound,
  HitType,
  PropertyType as P,
  SkillName,
  SkillRange,
  SpecialWordType,
} from '@/data/vocab'
import { charaPosition, heal, holds, stats, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hit-callbacks'
import { fire, fireAbility, RING, recordOf, splitAdd, withAdds } from '../dispatch/requests'

/**
 * How far ahead of the character claws and bleeding slashes are placed.
 */
const ARMS_LENGTH = 124
/**
 * Added for each repeat, not compounded: the third repeat has a scale of 1 + 0.2 * 3 = 1.6.
 */
const CLAW_GROWTH_PER_REPEAT = 0.2

/** A claw that repeats, or strikes at a given place, is a single one. */
export function createClaw(player: number, againIndex = 0, position?: Readonly<Vec2> | null): void {
  // Heals once for each call, repeats included, however many claws the call strikes.
  if (holds(player, P.HEAL_BY_CLAW)) heal(player, 1)
  const skill = recordOf(SkillName.CLAW)
  // Leaves out the wave and split additions below, so a repeat does not multiply into further
  // claws.
  const single = againIndex > 0 || position
  fireAbility(player, skill, SpecialWordType.CLAW, {
    resourceName: 'BulletClawObj',
    createNode: 'Bullet2Node',
    soundName: 'attack_claw',
    hitSound: HitSound.BLADE,
    createWorldPos: position ?? undefined,
    createForwardDistance: ARMS_LENGTH,
    ...(!single && withAdds(player, skill, 1 + valueOf(player, P.CLAW_WAVE_ADD), 1)),
    afterInitCallback(claw) {
      claw.setAgainIndex(againIndex)
      claw.multiScale(1 + CLAW_GROWTH_PER_REPEAT * againIndex)
      claw.setHitCallback(
        onLiving((_, enemy) => {
          // Tried anew for each living enemy that a claw hits.
          if (wins(player, P.BLEED_BY_CLAW)) enemy.bleeded(player)
        }),
      )
    },
  })
}

/** The triple blade's pirouette, which counts for that weapon in the statistics. */
export function createBigBlade(player: number): void {
  // Read once, so that the burning prefab and the burning hits go together even if the build
  // changes in mid-swing.
  const burns = holds(player, P.SKILL_104_BURN)
  fire(
    { player, skill: recordOf(SkillName.BIG_BLADE), level: 1, extra: [] },
    {
      resourceName: burns ? 'BulletBigBladeObj2' : 'BulletBigBladeObj',
      soundName: 'attack_blade_round',
      hitSound: HitSound.BLADE,
      damageDetailType: DamageDetailType.SKILL,
      damageDetailId: SkillName.TRIPLE_BLADE,
      waveNum: 1 + stats().getWaveAddNum(player, SkillRange.MELEE),
      splitNum: 1 + splitAdd(player),
      ...RING,
      createWorldPos: charaPosition(player),
      afterInitCallback(blade) {
        // Without the upgrade no hit callback is set at all.
        if (burns) blade.setHitCallback(onLiving((_, enemy) => enemy.burned(player)))
      },
    },
  )
}

/**
 * `waves` is the base number; the build's own blood blade waves and the general additions come on
 * top.
 */
export function createBleedAttack(player: number, waves = 1): void {
  const skill = recordOf(SkillName.BLEED_ATTACK)
  fireAbility(player, skill, SpecialWordType.BLEED_ATTACK, {
    resourceName: 'BulletBleedAttackObj',
    soundName: 'attack_blade_light',
    hitSound: HitSound.BLADE,
    createForwardDistance: ARMS_LENGTH,
    ...withAdds(player, skill, waves + valueOf(player, P.BLOOD_BLADE_WAVE_NUM_ADD), 1),
    afterInitCallback(slash) {
      // The blood is left where the slash appears, whether or not it hits anyone.
      world().createRemainObj(BattleRemainType.BLOOD, slash.node.worldPosition)
      slash.setHitType(HitType.DAMAGE_BLEED)
      // Needs no roll, unlike the claw: each living enemy that is hit bleeds.
      slash.setHitCallback(onLiving((_, enemy) => enemy.bleeded(player)))
    },
  })
}
