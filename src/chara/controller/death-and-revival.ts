// Death and revival. Both follow the hp: any hp above 0 wakes the character, wherever it comes from.
import { Const, EventKey, PropertyType as P } from '@/data/vocab'
import { gainOf, stats, valueOf, world } from '@/effects'
import { EventManager, NetworkManager } from '@/managers'
import { runDeathEffects } from '../effects/death'
import type { CharaController } from './chara-controller'
import { isReporting, report } from './mirror'

const ALL_DEAD_CHECK_INTERVAL = 5
const REVIVE_HP = 0.2
const REVIVE_PUSH = 5 * Const.BACK_POWER_FACTOR
const HELP_STEP = 0.14
const SELF_RESCUE_PER_SECOND = 0.1
const FADING_PER_SECOND = 0.2

export function followHp(chara: CharaController, hp: number): void {
  if (hp > 0) wake(chara)
  else if (!chara._isDead) die(chara)
}

function die(chara: CharaController): void {
  // Dead before the effects run: one that changes the shield announces the hp again.
  chara._isDead = true
  runDeathEffects(chara.trigger)
  chara.playIdleAnim()
  chara.auras.showCrazy(false)
  chara.forces.clear()
  chara.figure.fall(() => chara.dealDead())
  chara.allDeadCheck.left = ALL_DEAD_CHECK_INTERVAL
  EventManager.Instance.emit(EventKey.CHARA_DEAD, chara._charaIndex)
  report(chara)
}

function wake(chara: CharaController): void {
  if (!chara._isDead) return
  chara._isDead = false
  chara._reviveProcess = 0
  chara.auras.showCrazy(chara._isCrazy)
  chara.figure.stand()
}

export function revive(chara: CharaController): void {
  const player = chara._charaIndex
  if (!chara._isDead) return
  wake(chara)
  stats().revive(player, REVIVE_HP)
  world().createCharaReviveEffect(player)
  world().backPowerToAllEnemies(player, REVIVE_PUSH)
  if (isReporting(chara)) NetworkManager.Instance.sendBattleCharaRevive()
}

/** One emote of the partner. A mirrored character is revived only by its owner's message. */
export function receiveHelp(chara: CharaController): void {
  if (!chara._isDead) return
  const skill = gainOf(stats().getOtherCharaIndex(chara._charaIndex), P.REVIVE_HELP_SPEED_MULTI)
  setProgress(chara, chara._reviveProcess + HELP_STEP * (1 + skill))
  if (chara._reviveProcess >= 1 && !chara._isOnlineChara) revive(chara)
}

/** The revival progress changes slowly by itself, but only an emote completes it. */
export function advanceWhileDead(chara: CharaController, dt: number): void {
  const progress = chara._reviveProcess
  if (progress < valueOf(chara._charaIndex, P.AUTO_SAVE)) setProgress(chara, progress + SELF_RESCUE_PER_SECOND * dt)
  else if (progress > 0) setProgress(chara, Math.max(0, progress - FADING_PER_SECOND * dt))
  if (chara.allDeadCheck.tick(dt)) {
    chara.allDeadCheck.left = ALL_DEAD_CHECK_INTERVAL
    chara.dealDead()
  }
}

function setProgress(chara: CharaController, progress: number): void {
  chara._reviveProcess = progress
  EventManager.Instance.emit(EventKey.CHARA_REVIVE_PROGRESS, chara._charaIndex, progress)
}
