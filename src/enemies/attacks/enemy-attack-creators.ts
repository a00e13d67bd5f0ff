/*
 * Gives callers one object through which to start enemy attacks, and adds no state of its own.
 * Each method passes its arguments on, often in another order, to the modules for patterns,
 * volleys, hazards or pulses. A skill can go through the general entry, which takes any record, or
 * straight to one kind of attack when the caller already knows which it wants.
 */
import type { SkillData } from '@/data/records'
import type { Node, XY } from '@/engine'
import { WeaponCreators } from '@/weapons/creators/weapon-creators'
import type { EnemyController } from '../actor/enemy-controller'
import { sendPulse } from '../auras/pulses'
import type { Creature } from '../body/creature'
import * as hazards from './hazards'
import { attack } from './patterns'
import * as volleys from './plain-volleys'

/** The part of the battle world that puts the enemies' attacks on the field. `damage` is the attacker's attack value. */
export class EnemyAttackCreators extends WeaponCreators {
  /** Turns any enemy skill into its pattern. The day's script passes no attacker. */
  createEnemyBullet(damage: number, enemy: Creature | null, skillData: SkillData): void {
    // The one entry that takes a record without needing an attacker; the volleys below require
    // one.
    attack(damage, enemy, skillData)
  }
  createEnemyMoveAttack(skillData: SkillData, enemy: Creature, damage: number): void {
    volleys.straight(skillData, enemy, damage)
  }
  createEnemyAccAttack(skillData: SkillData, enemy: Creature, damage: number): void {
    volleys.darting(skillData, enemy, damage)
  }
  createEnemyFollowAttack(skillData: SkillData, enemy: Creature, damage: number): void {
    volleys.homing(skillData, enemy, damage)
  }
  createEnemyBounceAttack(skillData: SkillData, enemy: Creature, damage: number): void {
    volleys.bouncing(skillData, enemy, damage)
  }
  createEnemyRotateAttack(skillData: SkillData, enemy: Creature, damage: number): void {
    volleys.spiral(skillData, enemy, damage)
  }
  createEnemyExplode(damage: number, position: XY, enemy: EnemyController | null = null): void {
    // The enemy is optional, so a blast can be set off with just a damage and a place.
    hazards.explode(damage, position, enemy)
  }
  createBossGroundFire(damage: number, position: XY): void {
    hazards.burnGround(damage, position)
  }
  createEnemyDeadPoison(skillData: SkillData, enemy: Creature, damage: number): void {
    // Passes on where the enemy is, not the enemy itself.
    hazards.poisonGround(skillData, damage, enemy.node.worldPosition)
  }
  createEnemyAreaBuff(enemy: Creature, skillData: SkillData, speedUpRate: number): void {
    // Of the three pulses only this one carries an extra number, the speed-up rate.
    sendPulse('BulletEnemyAreaBuffObj', enemy.node, skillData, speedUpRate)
  }
  createEnemyAreaShield(enemy: Creature, skillData: SkillData): void {
    sendPulse('BulletEnemyAreaShieldObj', enemy.node, skillData)
  }
  createEnemyAreaHeal(followNode: Node, skillData: SkillData): void {
    // Takes the node to follow directly, where the other two pulses take it from a creature.
    sendPulse('BulletEnemyAreaHealObj', followNode, skillData)
  }
}
