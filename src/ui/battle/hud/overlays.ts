import { Const, EventKey } from '@/data/vocab'
import { clamp, type Node, node, Opacity, Sprite, tween, tweens, use } from '@/engine'
import { BattleObjectManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { isHere, playersHere } from '@/ui/common/seating'
import { BLEED, fadeTo, picture } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { Flash, flash, VEIL_SECONDS } from '../canvas/flash'

const WINDOW_MAP = 6608
const AIM_TIME_FADE_SECONDS = 0.3

/**
 * What tints the whole screen or its edges. Online it tells only of the own player. `test/browser/flashes.test.mjs`
 * counts how often the screen flashes: a new effect belongs into its list.
 */
export class Overlays extends BattleWidget {
  flashHit(player: number): void {
    if (!isHere(player)) return
    const flash = this.node.get(Opacity, 'BeDamagedEffect')
    tweens.stopAll(flash)
    flash.opacity = 0
    tween(flash).to(0.1, { opacity: 255 }).delay(0.05).to(0.05, { opacity: 0 }).start()
  }

  showAimTime(player: number, on: boolean): void {
    if (isHere(player)) fadeTo(this.node.at('AimTimeOutlineEffect'), on ? 255 : 0, AIM_TIME_FADE_SECONDS)
  }

  /**
   * The veils lie in the field, right under the characters, so that these stay clear. One that still plays is not started
   * anew: more than three flashes of the screen a second can cause seizures.
   */
  explode(name: 'ExplodeAnim' | 'ExplodeBlackAnim'): void {
    const veil = BattleObjectManager.Instance.layers?.EffectUpNode.get(Flash, name)
    if (veil && !veil.node.active) veil.showFor(VEIL_SECONDS)
  }

  protected override subscribe(): void {
    this.listen(EventKey.CHARA_HP_CHANGE, this.showLowHealth)
    this.listen(EventKey.PROPERTY_REFRESH, this.showLowHealth)
    this.listen(EventKey.CHARA_RESET_POWERFUL_TIME, (seconds: number) =>
      this.node.get(Flash, 'FastEffectNode').showFor(seconds),
    )
    this.listen(EventKey.ENTER_NEXT_DAY, () => this.scheduleOnce(() => this.showWindow()))
  }

  /** Of two players at one machine the weaker counts. */
  private showLowHealth(): void {
    const players = playersHere()
    const health = Math.min(...players.map((player) => CharaDataManager.Instance.getPercentHp(player)))
    this.node.get(Opacity, 'HpOutlineEffect').opacity = 255 * clamp(1 - health, 0, 1)
  }

  private showWindow(): void {
    this.node.at('WindowNode').active = BattleProcessManager.Instance.getCurMapAssetId() === WINDOW_MAP
  }
}

/** Two sets of lines, one the other's mirror image, take turns rushing outwards. */
function speedLines(): Node {
  const key = (time: number, scale: number, opacity: number) => [time, 0, 0, 0, scale, scale, opacity]
  const tracks = {
    Lines: [key(0, 1, 0), key(0.25, 1.04, 1), key(0.6, 1.16, 0), key(1, 1.16, 0)],
    Lines2: [key(0, 1, 0), key(0.4, 1, 0), key(0.7, 1.04, 1), key(1, 1.16, 0)],
  }
  const lines = (name: string, scale: number) => picture(name, 'speed_lines', { size: BLEED, scale })
  return flash('FastEffectNode', { seconds: 0.4, loop: true, tracks }, lines('Lines', 1), lines('Lines2', -1))
}

export function overlays(): Node {
  const outline = (name: string, color: string) => picture(name, 'vignette', { size: BLEED, color, opacity: 0 })
  // These two come again and again in a fight, and must not hide the shots near the edge.
  const rim = (name: string, color: string) => picture(name, 'screen_rim', { size: BLEED, color, opacity: 0 })
  const frame = picture('WindowNode', 'window_frame', { size: BLEED, active: false })
  frame.get(Sprite).mode = 'border'
  return node(
    'Overlays',
    { with: [use(Overlays)] },
    frame,
    rim('AimTimeOutlineEffect', '#7fe3ff90'),
    outline('HpOutlineEffect', '#272727'),
    rim('BeDamagedEffect', Const.SAFE_MODE ? '#e04a14' : '#d0103c'),
    speedLines(),
  )
}
