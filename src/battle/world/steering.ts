/*
 * Works out one direction per call of `move` and gives it to the character, normalised. The
 * direction comes from the input, from auto-play or from the partner's own rules; the last two add
 * up pushes away from threats and a pull towards the centre or player 0. The helpers write into
 * one shared vector, which `move` clears first, so they are of no use apart from it. Flags and
 * picked threats live on between calls, and `coolDown` has to run as well, or the waits do not run
 * out.
 */
import type { InputPressing } from '@/app/input/input-pressing'
import type { CharaController } from '@/chara/controller/chara-controller'
import { countDown } from '@/core/count-down'
import { BattleConstConfig as Tuning } from '@/data/config/battle-const'
import { GuideStage } from '@/data/vocab'
import { type Node, Vec2 } from '@/engine'
import { BattleObjectManager, BattleProcessManager, CharaDataManager, DataManager, GameManager } from '@/managers'

const ENEMY_REPICK_SECONDS = 0.2
const BULLET_REPICK_SECONDS = 0.1
export const EMOJI_COOLDOWN = 0.2
/** Squared distances at which the partner sets out for player 0 and stops, and how much the way counts. */
const ESCORT = { setOut: Tuning.CPUCharaMoveMaxDistance ** 2, stop: Tuning.CPUCharaMoveMinDistance ** 2, weight: 1 }
/**
 * Squared like those above: the partner sets out beyond about 45 units, stops at about 22, and is
 * pulled five times as hard.
 */
const RESCUE = { setOut: 2000, stop: 500, weight: 5 }
/** So weak that it only decides when nothing else does. */
const CENTER_PULL = 0.0001
const CENTER_SLACK = 300

/** The tutorial gives the controls one by one. */
export function isHeldByTutorial(unlockedAt: GuideStage): boolean {
  return BattleProcessManager.Instance.isAttackGuiding() && DataManager.Instance.getGuideStage() < unlockedAt
}

function sprintIfAble(index: number, chara: CharaController): void {
  if (chara.hasEnoughSprintEnergy()) BattleObjectManager.Instance.sprintChara(index)
}

/**
 * Within 300 of the centre on an axis there is no pull; at an offset of 500 it is 0.05.
 */
function pullToCenter(offset: number): number {
  return Math.abs(offset) < CENTER_SLACK ? 0 : offset * CENTER_PULL
}

interface Threat {
  readonly node: Node
  isDead(): boolean
}

/** Backs away from one threat: it starts near and stops only further out, so that a character does not dither. */
class Avoidance {
  cooldown = 0
  private threat: Threat | undefined = undefined
  private isBackingAway = false

  constructor(private readonly repickSeconds: number) {}

  steer(index: number, chara: CharaController, nearest: Threat | undefined, direction: Vec2): void {
    // A picked threat is kept for the repick time even if another comes nearer, but a dead one is
    // replaced at once. While there is none, the next call asks again.
    if (!this.threat || this.threat.isDead() || this.cooldown <= 0) {
      this.threat = nearest
      this.cooldown = this.repickSeconds
    }
    if (!this.threat) {
      this.isBackingAway = false
      return
    }
    const gapPow = Vec2.distanceSquared(chara.node, this.threat.node)
    const wasBackingAway = this.isBackingAway
    // At rest the first distance to beat is the smaller one, during a retreat the larger: with 200
    // and 300, a gap of 250 continues a retreat but starts none. The flag survives a change of
    // threat.
    this.isBackingAway =
      gapPow <= (wasBackingAway ? Tuning.CPUEnemyMoveMaxDistance : Tuning.CPUEnemyMoveMinDistance) ** 2
    if (!wasBackingAway || !this.isBackingAway) return
    direction.add(chara.node).subtract(this.threat.node)
    if (gapPow <= Tuning.CPUEnemySprintMinDistance ** 2) sprintIfAble(index, chara)
  }
}

/** Turns what a player holds down, or the computer's own judgement, into each frame's step of a character. */
export class Steering {
  emojiCooldown = 0
  /** Shared by the computer partner and auto-play. */
  private readonly fromEnemy = new Avoidance(ENEMY_REPICK_SECONDS)
  private readonly fromBullet = new Avoidance(BULLET_REPICK_SECONDS)
  private isOnWayToLeader = false
  private readonly direction = new Vec2()

  coolDown(dt: number): void {
    if (this.emojiCooldown > 0) this.emojiCooldown = countDown(this.emojiCooldown, dt)
    if (this.fromEnemy.cooldown > 0) this.fromEnemy.cooldown = countDown(this.fromEnemy.cooldown, dt)
    if (this.fromBullet.cooldown > 0) this.fromBullet.cooldown = countDown(this.fromBullet.cooldown, dt)
  }

  move(dt: number, index: number, input: InputPressing): void {
    const chara = BattleObjectManager.Instance.getCharaController(index)
    if (!chara) return
    const process = BattleProcessManager.Instance
    const { direction } = this
    direction.set(0, 0)
    // The partner is asked first, so the tutorial does not hold it. Auto-play gets its turn only
    // while the hand steering reports that nothing is held.
    if (index === 1 && process.isCpuPlayer()) this.steerPartner(chara)
    else if (isHeldByTutorial(GuideStage.TALK_1_DONE)) return
    else if (!this.steerByHand(dt, index, chara, input) && process.isAutoPlayer()) this.steerAutomatically(index, chara)

    // A zero vector has no direction to normalise, so the character gets no call then.
    if (!direction.isZero()) chara.setMoveDirection(direction.normalize())
  }

  /** Returns whether anything is held down. Left wins over right, up over down. */
  private steerByHand(dt: number, index: number, chara: CharaController, input: InputPressing): boolean {
    const { isPressingMouse: pointer, isPressingMove: stick } = input
    if (pointer) {
      const way = this.direction.set(pointer.x - chara.node.worldX, pointer.y - chara.node.worldY)
      // Nearer than one step, the character would overshoot the pointer again and again: at a
      // speed of 300 and a dt of 0.02 that is 6 units. The result is still true, so auto-play does
      // not cut in.
      if (way.length() < CharaDataManager.Instance.getMoveSpeed(index) * dt) way.set(0, 0)
      return true
    }
    if (stick) {
      this.direction.copy(stick)
      return true
    }
    const x = input.isPressingLeft ? -1 : Number(input.isPressingRight)
    const y = input.isPressingUp ? 1 : -Number(input.isPressingDown)
    this.direction.set(x, y)
    return x !== 0 || y !== 0
  }

  private avoidThreats(index: number, chara: CharaController): void {
    const world = BattleObjectManager.Instance
    this.fromEnemy.steer(index, chara, world.getNearestEnemyObj(index), this.direction)
    this.fromBullet.steer(index, chara, world.getNearestEnemyBulletObj(index), this.direction)
  }

  private steerAutomatically(index: number, chara: CharaController): void {
    this.avoidThreats(index, chara)
    this.direction.x += pullToCenter(GameManager.Instance.getCanvasWidthHalf() - chara.node.worldX)
    this.direction.y += pullToCenter(GameManager.Instance.getCanvasHeightHalf() - chara.node.worldY)
  }

  /** A fallen player is revived by emoting at them. */
  private steerPartner(partner: CharaController): void {
    const world = BattleObjectManager.Instance
    const leader = world._charaControllers[0]
    this.avoidThreats(1, partner)
    const gapPow = Vec2.distanceSquared(partner.node, leader.node)
    // Emoting begins at a squared gap of 2000, before the run ends at 500, and the cooldown spaces
    // the emotes by 0.2 s.
    if (leader.isDead() && gapPow <= RESCUE.setOut && this.emojiCooldown <= 0) {
      world.emojiChara(1)
      this.emojiCooldown = EMOJI_COOLDOWN
    }
    const { setOut, stop, weight } = leader.isDead() ? RESCUE : ESCORT
    const wasOnWay = this.isOnWayToLeader
    // Between the two bounds the partner stays in whichever state it was, resting or on its way.
    this.isOnWayToLeader = gapPow > (wasOnWay ? stop : setOut)
    if (!wasOnWay || !this.isOnWayToLeader) return
    this.direction.addScaled(leader.node, weight).addScaled(partner.node, -weight)
    if (gapPow > Tuning.CPUCharaSprintMaxDistance ** 2) sprintIfAble(1, partner)
  }
}
