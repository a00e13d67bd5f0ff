/*
 * Makes the shopkeeper talk and, when poked, sometimes give away a coin. Every remark goes through
 * playTalk, which picks a line, restarts the patience and has the bubble animated; the screen can
 * call it, and so do the idle timer and a poke. The count of coins given sets both the odds of the
 * next one and the pile on display. It must be set before start runs if coins of an earlier moment
 * are to lie there.
 */
import { showTip } from '@/app/text/tips'
import { Utils } from '@/core/utils'
import { range } from '@/data/range'
import { AchievementName } from '@/data/vocab'
import { roll } from '@/effects'
import { Component, Opacity, remove, tween, tweens } from '@/engine'
import { AudioManager, CharaDataManager, DataManager, TweenManager } from '@/managers'
import { text } from '@/texts/text'
import { CatObj } from '@/ui/common/cat-obj'
import { playersHere } from '@/ui/common/seating'
import { setText, showCopies } from '@/ui/kit'

/**
 * A number picked from a kind's range completes a text key such as shop_talk_enter_1, so a higher
 * count needs a text to go with it.
 */
const LINE_COUNTS = { enter: 16, refresh: 11, buy: 18, wait: 9, click: 16 }
export type TalkKind = keyof typeof LINE_COUNTS

const PATIENCE_SECONDS = 20
const POP_SCALES = [1.1, 0.95, 1.025, 1]
const FAINT = 170
const FIRST_COIN_CHANCE = 0.03
const NEXT_COIN_RATE = 0.3
const COINS_FOR_ACHIEVEMENT = 3

/** Tilly. She says every line of a kind before she repeats one, and now and then a coin falls out of her. */
export class BattleShopKeeper extends Component {
  /**
   * A kind that is missing here starts again with all its lines; an empty list is never stored.
   */
  private readonly unsaid = new Map<TalkKind, number[]>()
  private patience = PATIENCE_SECONDS
  coinsGiven = 0

  override start(): void {
    if (this.coinsGiven > 0) showCopies(this.node.at('Coins'), this.coinsGiven)
    this.node.get(CatObj, 'CatObj').setClickCallback(() => this.onPoked())
  }

  override update(dt: number): void {
    // playTalk refills the patience, so the waiting line comes only after 20 seconds without any
    // remark.
    this.patience -= dt
    if (this.patience <= 0) this.playTalk('wait')
  }

  playTalk(kind: TalkKind): void {
    const lines = this.unsaid.get(kind) ?? range(1, LINE_COUNTS[kind])
    const [line] = Utils.randomPick(lines, 1)
    remove(lines, line)
    if (lines.length > 0) this.unsaid.set(kind, lines)
    else this.unsaid.delete(kind)
    this.patience = PATIENCE_SECONDS
    this.say(text(`shop_talk_${kind}_${line}`))
  }

  private say(line: string): void {
    const talk = this.node.at('TalkNode')
    const fader = talk.get(Opacity)
    setText(talk.at('Bubble/Label'), line)
    // A remark may interrupt another. Scale and opacity run as two separate tweens, and one left
    // running would shrink or hide the new bubble.
    tweens.stopAll(talk)
    tweens.stopAll(fader)
    tween(fader)
      .set({ opacity: FAINT })
      .to(0.2, { opacity: 255 })
      .delay(5.12)
      .to(0.2, { opacity: FAINT })
      .set({ opacity: 0 })
      .start()
    // Keeps time with the fade: four steps of 0.08 and a pause of 5 make 5.32 seconds, just like
    // 0.2 and 5.12 there. Both then take 0.2 seconds to end.
    const pop = tween(talk).set({ scale: 0.7 })
    for (const scale of POP_SCALES) pop.to(0.08, { scale }, 'sineOut')
    pop.delay(5).to(0.1, { scale: 1.1 }, 'sineOut').to(0.1, { scale: 0 }, 'sineOut').start()
    AudioManager.Instance.playSound('ui_popup_stage')
  }

  private onPoked(): void {
    this.playTalk('click')
    // The chance falls with each coin: 3 % for the first, 0.9 % for the second, 0.27 % for the
    // third.
    if (!roll(FIRST_COIN_CHANCE * NEXT_COIN_RATE ** this.coinsGiven)) return
    this.coinsGiven++
    // Every player at this machine gets a coin, though the poke counts only once.
    for (const player of playersHere()) CharaDataManager.Instance.tryChangeMoney(player, 1)
    TweenManager.Instance.playFlyCostMoneyAnim(1, this.node, this.node.at('TalkNode').worldPosition)
    AudioManager.Instance.playSound('throw_coin_single')
    showTip('shop_talk_click_tip')
    showCopies(this.node.at('Coins'), this.coinsGiven)
    // The count rises by one at a time, so equality reports the achievement just once per keeper.
    if (this.coinsGiven === COINS_FOR_ACHIEVEMENT) DataManager.Instance.setAchievementDone(AchievementName.SHOP_CLICK)
  }
}
