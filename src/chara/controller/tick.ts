/*
 * Advances one character through a logic frame in a fixed order. Skills and hit records come
 * first, then movement, aiming and the decay of forces, then energy, healing and the timed states.
 * Death does not cut the frame short: here it skips the aiming and adds a last step.
 */
import { DailyChallengeType, PropertyType as P } from '@/data/vocab'
import { gainOf, holds, stats } from '@/effects'
import { BattleUIManager, FrameManager, GameManager } from '@/managers'
import type { CharaController } from './chara-controller'
import { advancePartnerTouch } from './contact'
import { endCrazy } from './crazy'
import { advanceWhileDead } from './death-and-revival'
import { advanceAutoEmote, repeatHeldEmote } from './emote'
import { recoverEnergy } from './energy'
import { reportWhenDue } from './mirror'
import { move } from './move'

const SHORTEST_REGENERATION_INTERVAL = 0.01

/** One logic frame of a character. */
export function tick(chara: CharaController, dt: number): void {
  const { today, _charaIndex: player } = chara
  chara.skills.advance(dt)
  chara.enemyHits.tick(FrameManager.Instance.hitTime)
  chara.shotHits.tick(FrameManager.Instance.hitTime)
  move(chara, dt)
  reportWhenDue(chara, dt)
  if (!chara.isDead()) {
    chara.figure.look(holds(player, P.CAN_NOT_SEE) ? null : chara.aimDirection)
    chara.hands.point(chara.aimDirection, dt)
  }
  // Counts in target frames: at a rate of 60, a dt of 1/60 decays the forces by one frame's worth.
  chara.forces.decay(dt * GameManager.Instance.getTargetFrameRate())
  recoverEnergy(chara, dt)
  // Follows the recovery, so energy regained in this frame can already pay for the automatic
  // sprint.
  if (stats().hasChallengeId(DailyChallengeType.AUTO_SPRINT) && chara.hasEnoughSprintEnergy()) chara.sprint()
  if (today.regeneration.tick(dt)) {
    chara.recoverHp()
    // A reduction of 0.3 gives 0.7 seconds; one of 1.2 would give -0.2, so the floor of 0.01
    // applies.
    today.regeneration.left = Math.max(SHORTEST_REGENERATION_INTERVAL, 1 - gainOf(player, P.RECOVER_INTERVAL_REDUCE))
  }
  if (chara._needBeDamagedEffect) {
    chara._needBeDamagedEffect = false
    BattleUIManager.Instance.playBeDamagedEffect(player)
  }
  if (chara._isInvulnerable && today.invulnerability.tick(dt)) {
    chara._isInvulnerable = false
    stats().setInvulnerable(false)
  }
  if (chara._isCrazy && chara.crazyTime.tick(dt)) endCrazy(chara)
  today.advanceWaits(dt)
  advancePartnerTouch(chara, dt)
  advanceAutoEmote(chara, dt)
  repeatHeldEmote(chara, dt)
  chara.timeBack.advance(dt)
  chara.clocks.advance(dt, chara.trigger)
  if (chara.isDead()) advanceWhileDead(chara, dt)
}
