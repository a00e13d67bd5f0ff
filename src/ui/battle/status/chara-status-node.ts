/*
 * Builds a player's status block and keeps its health bar, numbers and low-health alarm up to
 * date. Health and property events lead to showHealth, which sets the bar at once and marks the
 * numbers for rewriting, while advance drains the trail over time. The second player's block is
 * laid out as a mirror image through inwards.
 */
import { EventKey, PlayerLabelColor, PlayerLabelShadowColor } from '@/data/vocab'
import { assets, clamp, Mask, type Node, node, tween, tweens, use } from '@/engine'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { charaFigure } from '@/ui/common/figures'
import { Bar, bar, crests, INK, inset, mix, plate, playerTag, TEXT, TONE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { BusyText } from '../busy-text'
import { jolt } from '../jolt'
import { purses } from './purses'
import { inwards } from './sides'

/**
 * A share of the whole bar, not of the loss: a trail that falls from 1 to 0.5 takes 0.5 / 0.2 =
 * 2.5 seconds.
 */
const TRAIL_SHARE_PER_SECOND = 0.2
const LOW_HEALTH = 0.3
const PULSE_SECONDS = 0.3
const PORTRAIT_SIDE = 116
const BAR_WIDTH = 376

/** A player's health, beside their character's face. */
export class CharaStatusNode extends BattleWidget {
  private bar!: Bar
  private numbers!: BusyText
  private isLow = false

  override onLoad(): void {
    this.bar = this.node.get(Bar, 'CharaHpNode')
    this.numbers = BusyText.on(this.node.at('CharaHpNode/Label'), () => this.healthText())
    this.showHealth()
  }

  setCharaHpShake(): void {
    jolt(this.node.at('CharaHpNode'))
    jolt(this.node.at('CharaAvatarNode'))
  }

  protected override subscribe(): void {
    this.listenOwn(EventKey.CHARA_HP_CHANGE, this.showHealth)
    this.listenOwn(EventKey.PROPERTY_REFRESH, this.showHealth)
  }

  protected override advance(dt: number): void {
    this.bar.drainTrail(TRAIL_SHARE_PER_SECOND * dt)
  }

  private showHealth(): void {
    const { bar, player } = this
    const stats = CharaDataManager.Instance
    bar.value = clamp(stats.getHp(player) / stats.getMaxHp(player), 0, 1)
    // Unlike health, the shield is not clamped here: 150 on a maximum of 100 gives 1.5.
    bar.shield = stats.getShield(player) / stats.getMaxHp(player)
    // Healing lifts the trail along with the bar, from 0.4 to 0.6 for instance. After a loss the
    // old, higher trail stays and is left to advance.
    bar.trail = Math.max(bar.trail, bar.value)
    this.numbers.invalidate()
    // An empty bar is not low, so the alarm stops at zero health. Exactly 0.3 is not low either.
    this.setLow(bar.value > 0 && bar.value < LOW_HEALTH)
  }

  private healthText(): string {
    const stats = CharaDataManager.Instance
    const shield = stats.getShield(this.player)
    return `${stats.getHp(this.player)}/${stats.getMaxHp(this.player)}${shield > 0 ? ` (${shield})` : ''}`
  }

  private setLow(isLow: boolean): void {
    // Health changes often; without this check each change during an alarm would start the pulse
    // afresh.
    if (isLow === this.isLow) return
    this.isLow = isLow
    const alarm = this.node.at('CharaHpNode/Alarm')
    const glow = alarm.ensurePose()
    alarm.active = isLow
    // The pulse repeats for ever, so it has to be stopped by hand when health recovers.
    tweens.stopAll(glow)
    if (!isLow) return
    tween(glow)
      .to(PULSE_SECONDS, { opacity: 0.1 }, 'sineInOut')
      .to(PULSE_SECONDS, { opacity: 1 }, 'sineInOut')
      .repeatForever()
      .start()
  }
}

function portrait(player: number): Node {
  const role = CharaDataManager.Instance.getCurPlayingRoleId(player)
  const way = inwards(player)
  const backdrop = mix(PlayerLabelShadowColor[player], TONE.shield.face, 0.4)
  // The plates lie on top of one another, each reaching less far out: 15, 9, then 3 units. What
  // stays visible is a ring of 6 in ink, 6 in the player's colour and 3 in ink around the picture.
  // The negative scale for the second player mirrors the figure.
  return node(
    'CharaAvatarNode',
    { x: 58 * way, y: -14, size: [PORTRAIT_SIDE, PORTRAIT_SIDE] },
    crests(player, 0.72, player === 0 ? -2 : -10),
    plate('Ink', INK, 48, { with: [inset(-15)] }),
    plate('Frame', PlayerLabelColor[player], 42, { with: [inset(-9)] }),
    plate('Seam', INK, 36, { with: [inset(-3)] }),
    plate(
      'OutlineMask',
      backdrop,
      34,
      { with: [inset(), use(Mask, { frame: assets.frame('ui/box_34') })] },
      charaFigure(role, { x: -11 * way, y: -33, scale: [1.3 * way, 1.3] }),
    ),
    BattleProcessManager.Instance.isMultiPlayer() && playerTag('PlayerLabel', player, { y: -76 }),
  )
}

function healthBar(player: number, x: number): Node {
  const strip = bar('CharaHpNode', { x, y: 26, size: [BAR_WIDTH, 44], mirror: player === 1 })
  // Starts hidden; setLow finds it by this name and switches it.
  strip.addChild(plate('Alarm', TEXT.bad, 32, { active: false, priority: -1, with: [inset(-13)] }))
  return strip
}

/** For the edge group on the player's side. */
export function statusBlock(player: number): Node {
  const way = inwards(player)
  // The bar is placed by its middle: 150 + 376 / 2 = 338, so its near end lies 150 from the
  // group's origin.
  return node(
    `CharaStatusNodeP${player + 1}`,
    { y: 440, with: [use(CharaStatusNode, { player })] },
    healthBar(player, (150 + BAR_WIDTH / 2) * way),
    purses(player, 146 * way, -44),
    portrait(player),
  )
}
