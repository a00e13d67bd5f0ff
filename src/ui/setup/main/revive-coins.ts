/*
 * Hands out revive coins through two buttons: one coin when a countdown has run out, and a growing
 * number for each ad watched. The profile in DataManager holds the coins, times and ad phase, and
 * _refreshReviveCoin copies them onto the buttons. Both clicks change the profile first and then
 * go through grant, which adds the coins and refreshes again.
 */
import { showTip } from '@/app/text/tips'
import { AdScene, Const } from '@/data/vocab'
import { Component, engine, type Node, use } from '@/engine'
import { AudioManager, DataManager, NetworkManager, TweenManager } from '@/managers'
import { text } from '@/texts/text'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { ButtonView, button, icon, phrase, row, spin, TONE } from '@/ui/kit'
import { Countdown } from './countdown'

const SCENE = AdScene.FREE_REVIVE_COIN_IN_MAIN
const ADS_BETWEEN_RUNS = 3
const FIRST_AD_COINS = 2
const TURN_SECONDS = 3

/**
 * Phases 0, 1 and 2 pay 2, 3 and 4 coins; from phase 3 on the ad button is hidden.
 */
const adCoins = () => FIRST_AD_COINS + DataManager.Instance.getFreeAdReviveCoinPhase()

/** On phones: a free revive coin every few hours, and more for ads. */
export class ReviveCoins extends Component {
  /** Online, a player who is ready is offered no ad. */
  private isReady = false
  /**
   * A null clock means the wait is over: the note then says that the coin can be taken, and the
   * light goes on.
   */
  private readonly countdown = new Countdown((clock) => {
    this.node.get(ButtonView, 'CoinBtn').setNote(clock ?? text('revive_coin_can_get'))
    this.node.at('CoinBtn/Light').active = clock === null
  })

  override onLoad(): void {
    this.node.at('CoinBtn').on('click', this._onClickReviveCoinBtn, this)
    this.node.at('AdBtn').on('click', this._onClickGetReviveCoinBtn, this)
    for (const button of this.node.children) spin(button.at('Light'), TURN_SECONDS)
  }

  override update(): void {
    this.countdown.tick()
  }

  _refreshReviveCoin(isReady = this.isReady): void {
    // Kept before the visibility check, so that a flag passed while the row is hidden still counts
    // at the next refresh.
    this.isReady = isReady
    if (!this.node.activeInHierarchy) return
    const profile = DataManager.Instance
    this.countdown.setEnd(profile.getNextFreeReviveCoinTimestamp())
    this.node.get(ButtonView, 'CoinBtn').setText(String(profile.getReviveCoin()))
    const offer = this.node.at('AdBtn')
    offer.active = !isReady && !Const.BANHAO_MODE && profile.getFreeAdReviveCoinPhase() < ADS_BETWEEN_RUNS
    if (!offer.active) return
    offer.get(ButtonView).setText(`+${adCoins()}`)
    reportAdOffered(SCENE)
  }

  private _onClickReviveCoinBtn(): void {
    if (!this.countdown.isOver) return showTip('revive_coin_cd')
    // Must come before grant, whose refresh reads the next free time and so restarts the
    // countdown.
    DataManager.Instance.setLastFreeReviveCoinTimestamp(engine.platform.clock.now())
    this.grant(1, 'CoinBtn')
  }

  private _onClickGetReviveCoinBtn(): void {
    if (NetworkManager.Instance.isOnline()) return showTip('online_ban_tip')
    watchAd(SCENE, () => {
      // Read before the phase goes up: at phase 0 the ad pays the 2 coins shown on the button, not
      // 3.
      const coins = adCoins()
      DataManager.Instance.addFreeAdReviveCoinPhase()
      this.grant(coins, 'AdBtn')
    })
  }

  private grant(coins: number, buttonName: string): void {
    DataManager.Instance.addReviveCoin(coins)
    showTip('revive_coin_get')
    // An ad can outlast the page. The coins are already added by now, so only the animation and
    // the refresh are skipped.
    if (!this.valid) return
    const source = this.node.at(buttonName)
    // Not into a row, which would line the coins up.
    TweenManager.Instance.playFlyCostReviveCoinAnim(coins, this.node.parent?.parent ?? null, source.worldPosition)
    AudioManager.Instance.playSound('ui_cost_money')
    this._refreshReviveCoin()
  }
}

export function reviveCoins(): Node {
  const look = { width: 320, icon: 'revive_coin' as const, tone: TONE.pink }
  const buttons = [
    button('CoinBtn', '', { ...look, note: '' }),
    button('AdBtn', '', { ...look, note: phrase('revive_coin_ad') }),
  ]
  for (const each of buttons) each.addChild(icon('Light', 'beams', 170, { priority: -1, opacity: 150 }))
  // Starts hidden, and a refresh fills in nothing until the row has been activated.
  return row('ReviveCoins', { gap: 24, active: false, with: [use(ReviveCoins)] }, buttons)
}
