import { BattleConstConfig } from '@/data/config/battle-const'
import { BattleInputType, EventKey, HitType, PropertyType as P } from '@/data/vocab'
import { after, ECHO_DELAY, fizzles, holds, popUp, stats, valueOf, world } from '@/effects'
import { AudioManager, EventManager, GameManager } from '@/managers'
import type { CharaController } from './chara-controller'
import { coverCost, spendEnergy } from './energy'

const EMOTE_COOLDOWN = 0.07
const EMOTE_SECONDS = 0.24
const REPEAT_SECONDS = 0.25

/** The taunt button. It also helps a fallen partner up, calls for help, and ends the input of a special move. */
export function emote(chara: CharaController): void {
  const player = chara._charaIndex
  const { today } = chara
  if (GameManager.Instance.isBattlePause() || today.emoteCooldown.isRunning || holds(player, P.CAN_NOT_EMOJI)) return
  const cost = Math.max(0, BattleConstConfig.CharaEmojiEnergyCost * (1 - valueOf(player, P.EMOJI_COST_REDUCE)))
  if (!chara.isDead()) {
    today.hasOperated = true
    if (!coverCost(chara, cost)) return
    spendEnergy(chara, cost)
  }
  if (fizzles(player)) return

  today.emoteCooldown.left = EMOTE_COOLDOWN
  today.emoting.left = EMOTE_SECONDS
  chara.figure.bounce()
  AudioManager.Instance.playSound('emoji')
  if (chara._isCollisonOtherChara) world().getCharaController(stats().getOtherCharaIndex(player))?.addReviveProgress()
  if (chara.isDead()) return popUp(player, HitType.TEXT_HELP)

  EventManager.Instance.emit(EventKey.CHARA_EMOJI, player)
  chara.afterEmojiEffect()
  if (holds(player, P.EMOJI_SEEM_DOUBLE)) after(ECHO_DELAY, () => chara.afterEmojiEffect())
  chara.inputRecord.perform(cost)
}

/** At a partner's grave a held emote repeats, since help fades too fast for slow fingers. */
export function repeatHeldEmote(chara: CharaController, dt: number): void {
  const player = chara._charaIndex
  const { emoteRepeat } = chara.today
  const isHelping =
    chara._isCollisonOtherChara &&
    !chara.isDead() &&
    world()
      .getCharaController(1 - player)
      ?.isDead()
  if (!isHelping || !GameManager.Instance.input?.holdsEmote(player)) {
    emoteRepeat.left = REPEAT_SECONDS
  } else if (emoteRepeat.tick(dt)) {
    emoteRepeat.left = REPEAT_SECONDS
    GameManager.Instance.dispatchBattleInput(player, BattleInputType.Emoji)
  }
}

/** An automatic emote that falls due while the character moves is skipped. */
export function advanceAutoEmote(chara: CharaController, dt: number): void {
  const period = valueOf(chara._charaIndex, P.AUTO_EMOJI_WHEN_STOP)
  if (period === 0 || !chara.today.autoEmote.tick(dt)) return
  chara.today.autoEmote.left = period
  if (!chara.isMoving()) chara.afterEmojiEffect()
}
