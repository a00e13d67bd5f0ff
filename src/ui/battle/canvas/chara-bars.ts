/*
 * Shows the state of one player's character: health, shield, revival, energy, name, input record
 * and whether the partner is awaited. Events set the widths and texts, while `advance` moves what
 * changes with time: the trail, the energy gauge and the waiting line. The nodes are looked up by
 * path in `onLoad`, so the tree must be complete by then. Health and shield are both measured
 * against the maximum health.
 */
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { EventKey } from '@/data/vocab'
import { type Box, clamp, Label } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  LanguageManager,
  NetworkManager,
} from '@/managers'
import { BattleWidget } from '../battle-widget'
import { takeMapColors } from '../map-colors'
import { EnergyGauge } from './energy-gauge'

export const BAR_WIDTH = 150
/** However little is left, it can be seen. */
const SHORTEST_BAR = 45
const TRAIL_SHRINK_PER_SECOND = 30
/** Two who wait tend to stand side by side, so each has a line of their own. */
const WAITING_LINE = 36

/**
 * A fraction of 0.1 would be 15 wide and is raised to 45, 0.5 gives 75, and 1.2 is held at 150.
 * Nothing shows for zero, for less, or for 0 / 0, since NaN > 0 is false.
 */
function barWidth(fraction: number): number {
  return fraction > 0 ? clamp(BAR_WIDTH * fraction, SHORTEST_BAR, BAR_WIDTH) : 0
}

function isAwaitingPartner(): boolean {
  // Compares by order, so phases after `SELECT_END` count too. A silent partner is awaited
  // whatever the phase.
  const hasPlayedDay = BattleProcessManager.Instance.getCheckWinPhase() >= CheckWinPhase.SELECT_END
  return hasPlayedDay || NetworkManager.Instance.membership.partner.isSilent
}

/** The bars and labels that go about with one player's character. */
export class CharaBars extends BattleWidget {
  private hp!: Box
  private shield!: Box
  /** Shows for a while what the last hits have taken. */
  private trail!: Box
  private revive!: Box
  private energy!: EnergyGauge
  private nameLabel!: Label
  private inputLabel!: Label
  private waitingLabel!: Label

  override onLoad(): void {
    const { node } = this
    this.hp = node.at('CharaHpNode/HpBar').box
    this.shield = node.at('CharaHpNode/ShieldBar').box
    this.trail = node.at('CharaHpNode/HpRemainBar').box
    this.revive = node.at('CharaHpNode/ReviveBar').box
    this.energy = new EnergyGauge(node.at('EnergyBg'))
    this.nameLabel = node.get(Label, 'NameNode/NameLabel')
    this.inputLabel = node.get(Label, 'InputNode/InputLabel')
    this.waitingLabel = node.get(Label, 'OnlineWaitingNode/OnlineWaitingLabel')
    this.waitingLabel.node.active = false
    this.waitingLabel.node.y += this.player * WAITING_LINE
    node.at('Tag').active = BattleProcessManager.Instance.isMultiPlayer()
    // Must come before `readHp`, because `showHp` never shortens the trail. It is built at full
    // width, so a character that starts hurt would otherwise show a loss that never was.
    this.trail.width = 0
    this.readHp()
    this.showRevival(0)
    this.showName()
  }

  protected override subscribe(): void {
    this.listenOwn(EventKey.PROPERTY_REFRESH, this.readHp)
    this.listenOwn(EventKey.CHARA_HP_CHANGE, this.showHp)
    this.listenOwn(EventKey.CHARA_DEAD, this.comeToFront)
    this.listenOwn(EventKey.CHARA_REVIVE_PROGRESS, this.showRevival)
    this.listenOwn(EventKey.CHARA_REVIVE, () => this.showRevival(0))
    this.listenOwn(EventKey.CHARA_ENERGY_CHANGE, (fraction: number) => this.energy.setFill(fraction))
    this.listenOwn(EventKey.CHARA_INPUT_RECORD_UPDATE, this.showInputRecord)
    this.listen(EventKey.AUTO_PLAY_CHANGE, this.showName)
    this.listen(EventKey.ENTER_NEXT_DAY, () => takeMapColors(this.inputLabel.node, this.waitingLabel.node))
  }

  protected override advance(dt: number): void {
    this.energy.update(dt)
    // Never shorter than the health bar. After a fall from 150 to 75 it takes 2.5 seconds to catch
    // up.
    this.trail.width = Math.max(this.hp.width, this.trail.width - TRAIL_SHRINK_PER_SECOND * dt)
    this.waitingLabel.node.active = NetworkManager.Instance.isOnline() && isAwaitingPartner()
  }

  private readHp(): void {
    const chara = CharaDataManager.Instance
    this.showHp(chara.getHp(this.player), chara.getShield(this.player), chara.getMaxHp(this.player))
  }

  private showHp(hp: number, shield: number, maxHp: number): void {
    this.hp.width = barWidth(hp / maxHp)
    this.shield.width = barWidth(shield / maxHp)
    // Healing beyond the trail pushes it along, while a loss leaves it where it was, for `advance`
    // to shorten.
    this.trail.width = Math.max(this.trail.width, this.hp.width)
  }

  /** The helper stands on the grave, and their own bars must not hide how far the rescue has come. */
  private comeToFront(): void {
    // The parent holds two groups of bars, so index 1 is the last and is drawn on top.
    this.node.siblingIndex = 1
  }

  private showRevival(progress: number): void {
    this.revive.width = barWidth(progress)
  }

  private showInputRecord(): void {
    this.inputLabel.text = BattleObjectManager.Instance.getCharaController(this.player)?.getInputRecordStr() ?? ''
  }

  private showName(): void {
    this.nameLabel.text = this.nameText()
    this.nameLabel.node.active = this.nameLabel.text !== ''
  }

  private nameText(): string {
    const process = BattleProcessManager.Instance
    const profile = DataManager.Instance
    if (NetworkManager.Instance.isOnline()) {
      return this.player === profile.getOnlineSelfCharaIndex()
        ? profile.getOnlineUserName()
        : profile.getOnlineOtherUserName()
    }
    // Offline, the label is used just to tell a lone player that the autopilot is on. An empty
    // text makes `showName` hide it.
    return process.isAutoPlayer() && !process.isMultiPlayer() ? LanguageManager.Instance.getText('game_npc_ctr_on') : ''
  }
}
