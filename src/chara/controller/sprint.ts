/*
 * Turns a sprint request into a dash or into the effects that replace it. A request passes the
 * pause and death test, then the energy cost, then a possible ban, and it pays before the chance
 * to fizzle is taken. After the dash or the replacements, the bonus for this sprint is cleared,
 * the event goes out and the triggered effects run.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { Const, CustomDifficultyType, EventKey, PropertyType as P } from '@/data/vocab'
import { fizzles, holds, stats, valueOf, wins, world } from '@/effects'
import { AudioManager, DataManager, EventManager, GameManager } from '@/managers'
import { runSprintEffects } from '../effects/sprint'
import type { CharaController } from './chara-controller'
import { announceEnergy, coverCost, spendEnergy } from './energy'

const DASH_IMMUNITY = 0.5

/** What a sprint can be turned into. Every replacement that the player has takes place, instead of the dash. */
const REPLACEMENTS: [P, (chara: CharaController) => void][] = [
  [P.SPRINT_CHANGE_TO_BLOCK, (chara) => stats().blockSet(chara._charaIndex)],
  [P.SPRINT_CHANGE_TO_WILD_MAGIC, (chara) => world().shots.createWildMagic(chara._charaIndex, 1)],
  [P.SPRINT_CHANGE_TO_CAST_LAST_SKILL, (chara) => chara.castLastSkill()],
  [P.SPRINT_CHANGE_TO_TIME_BACK, (chara) => chara.timeBack.rewind()],
]

export function sprintCost(player: number): number {
  return BattleConstConfig.CharaSprintEnergyCost * (holds(player, P.SPRINT_COST_HALF) ? 0.5 : 1)
}

export function sprint(chara: CharaController): void {
  const player = chara._charaIndex
  if (GameManager.Instance.isBattlePause() || chara.isDead()) return
  chara.today.hasOperated = true
  const cost = sprintCost(player)
  if (!coverCost(chara, cost)) return
  const replacements = REPLACEMENTS.filter(([property]) => holds(player, property))
  // The ban stops only the plain dash, so a player with a replacement still sprints.
  if (replacements.length === 0 && holds(player, P.CAN_NOT_SPRINT)) return
  if (!wins(player, P.SPRINT_COST_FREE)) spendEnergy(chara, cost)
  announceEnergy(chara)
  // The energy has been dealt with by now, but a fizzled sprint keeps its bonus for the next one.
  if (fizzles(player)) return

  if (replacements.length === 0) dash(chara)
  for (const [, replacement] of replacements) replacement(chara)
  // Cleared after dash has read it; replacements use it up too.
  chara.today.nextSprintBonus = 0
  EventManager.Instance.emit(EventKey.TRIGGER_CHARA_SPRINT, player)
  runSprintEffects(chara.trigger)
}

/** Along the last move input, also from a standstill. */
function dash(chara: CharaController): void {
  const { forces, moveDirection, today } = chara
  const isEroded = stats().getCustomDifficultyCalValue(CustomDifficultyType.CHARA_SPIRNT_POWER_HALF) > 0
  // With a gain of 0.5, a bonus of 1 and the erosion, the factors are 1.5 * 2 * 0.5, so the power
  // is 1.5 times the base.
  const power =
    BattleConstConfig.CharaSprintPower *
    (1 + valueOf(chara._charaIndex, P.SPRINT_POWER_MULTI)) *
    (1 + today.nextSprintBonus) *
    (isEroded ? 0.5 : 1)
  forces.push(forces.sprint, moveDirection, power * Const.BACK_POWER_FACTOR)
  chara.figure.stretch(moveDirection)
  AudioManager.Instance.playSound('ui_dash')
  world().createSprintDustEffect(chara.node.worldPosition, moveDirection.clone())
  if (DataManager.Instance.isSprintGodOn()) today.contactImmunity.left = DASH_IMMUNITY
}
