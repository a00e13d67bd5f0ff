/*
 * Carries out commands on the characters of a battle world, which each function receives and looks
 * up by player index. Aiming passes through layers: `autoAim` picks an enemy and calls `aim`,
 * which stops for a blinded character and otherwise hands over to `aimEvenIfBlind`, which turns
 * the character and places its marker. Position reads share one scratch vector, so each result has
 * to be used before the next read.
 */
import type { CharaController } from '@/chara/controller/chara-controller'
import { relocate } from '@/chara/controller/mirror'
import { Utils } from '@/core/utils'
import { EventKey, GuideStage, PropertyType } from '@/data/vocab'
import { holds } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { AudioManager, BattleProcessManager, EventManager, GameManager } from '@/managers'
import type { BattleObjectManager } from './battle-object-manager'
import { placeAimMarker, placeFollowers } from './followers'
import { summonFlash } from './markers'
import { EMOJI_COOLDOWN, isHeldByTutorial } from './steering'

const ANSWER_DELAY = { min: 0.05, max: 0.2 }

const scratch = new Vec2()

export function activate(world: BattleObjectManager): void {
  world._charaControllers.forEach((chara, index) => chara.activateChara(index))
  // Sent last, so listeners find the characters already activated.
  EventManager.Instance.emit(EventKey.BATTLE_ACTIVE_CHARA)
}

export function sprint(world: BattleObjectManager, index: number): void {
  if (!isHeldByTutorial(GuideStage.TALK_2_DONE)) world.getCharaController(index)?.sprint()
}

/** The computer partner answers player 0's emote after a moment. */
export function emoji(world: BattleObjectManager, index: number): void {
  const chara = world.getCharaController(index)
  if (!chara) return
  chara.emoji()
  const isAnswered = index === 0 && BattleProcessManager.Instance.isCpuPlayer() && !chara.isDead()
  // The cooldown limits only the partner's answer; player 0's own emote has already played.
  if (!isAnswered || !world.getCharaController(1) || world.steering.emojiCooldown > 0) return
  // The answer comes back here with index 1, for which `isAnswered` is false, so it sets off no
  // further answer.
  GameManager.Instance.registerBattleTimer(
    () => emoji(world, 1),
    Utils.randomWithRange(ANSWER_DELAY.min, ANSWER_DELAY.max),
  )
  // Starts when the answer is scheduled, so a second emote before it plays doesn't queue another.
  world.steering.emojiCooldown = EMOJI_COOLDOWN
}

/**
 * Skips the blindness check but still does nothing while the battle is paused.
 */
export function aimEvenIfBlind(world: BattleObjectManager, index: number, worldPos: XY): void {
  if (GameManager.Instance.isBattlePause()) return
  world.getCharaController(index)?.aim(worldPos)
  placeAimMarker(world, index)
}

export function aim(world: BattleObjectManager, index: number, worldPos: XY): void {
  if (world.getCharaController(index) && !holds(index, PropertyType.CAN_NOT_SEE)) aimEvenIfBlind(world, index, worldPos)
}

/** The computer partner follows player 0's setting. */
export function autoAim(world: BattleObjectManager): void {
  // With a partner, index 1 also reads setting 0; otherwise each index reads its own.
  const hasPartner = BattleProcessManager.Instance.isCpuPlayer()
  for (let index = 0; index < world._charaControllers.length; index++) {
    const enemy = world.getNearestEnemyObj(index)
    // A dead enemy's node may already lie in its pool, far from the field.
    if (enemy && !enemy.isDead() && GameManager.Instance.isAutoAim(hasPartner ? 0 : index))
      aim(world, index, enemy.node.getWorldPosition(scratch))
  }
}

/** Player 0's when nobody lives. */
export function nearestLivingChara(world: BattleObjectManager, worldPos: XY): CharaController | undefined {
  const first = world.getCharaController(0)
  const second = world.getCharaController(1)
  if (!first || !second || second.isDead()) return first
  if (first.isDead()) return second
  // Reduced to a number at once, since the next read overwrites the scratch vector. On a tie the
  // first character wins.
  const firstGap = Vec2.distanceSquared(first.node.getWorldPosition(scratch), worldPos)
  return Vec2.distanceSquared(second.node.getWorldPosition(scratch), worldPos) < firstGap ? second : first
}

export function switchPlaces(world: BattleObjectManager): void {
  if (world._charaNodes.length < 2) return
  // Both places are read before either character moves, so the second doesn't get the first one's
  // new place. `1 - index` then swaps 0 and 1.
  const places = world._charaNodes.map((node) => node.worldPosition)
  world._charaControllers.forEach((chara, index) => {
    summonFlash(places[index], () => {
      relocate(chara, places[1 - index])
      placeFollowers(world, index, places[1 - index])
    })
  })
  AudioManager.Instance.playSound('magic_cast_summon')
}
