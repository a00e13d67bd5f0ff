/*
 * Runs timed measurements against a boss that it creates itself. A key starts a span, which resets
 * the statistics, the meter and the counters. From then on update counts seconds, and each tick
 * refreshes the readings and moves the meter's window along, until the span is over or the reset
 * key ends it. Boss health events feed the total, while the five-second figure comes from the
 * battle's statistics. The camera key is independent of all this.
 */
import { Formatter } from '@/app/text/formatter'
import { EventKey } from '@/data/vocab'
import {
  BattleAnalysisManager,
  BattleObjectManager,
  BattleProcessManager,
  EventManager,
  GameManager,
  UIManager,
} from '@/managers'
import { ScreenController, setText } from '@/ui/kit'
import { CHARA_ID } from '../../compat/chara-stats'
import { DamageMeter } from './damage-meter'

/** In seconds, for "BossButton1" to "BossButton7". */
export const SPANS = [5, 10, 20, 30, 60, 180, 9999]
/** The zoom factors of the levels 1 to 4. */
const CameraHeightLevel = [0.6, 0.8, 1, 1.3]

/**
 * Levels count from 1, so this is the third factor, 1.
 */
const USUAL_CAMERA_LEVEL = 3
/** It stands still, does no harm and outlasts any build. */
const TRAINING_BOSS = { enemyId: 8801, attackRate: 0, hpRate: 1e6, speedRate: 0, lootId: [1], scaleRate: 1 }

/**
 * Steps on and wraps round: 3 becomes 4, and 4 becomes 1.
 */
const levelAfter = (level: number) => (level % CameraHeightLevel.length) + 1

/** Lies over a battle and measures the damage dealt to a training boss. */
export class UITrainController extends ScreenController {
  private meter = new DamageMeter()
  /**
   * True from the creation of a boss until _cleanBoss. It blocks a second boss and lets update
   * count.
   */
  private _startRecordDPS = false
  private _dpsCountdown = 1
  private _dps5sMax = 0
  /**
   * Whole seconds measured so far; the divisor of the average.
   */
  private _bossCurTime = 0
  private _bossLastTime = 0
  private _curCameraLevel = USUAL_CAMERA_LEVEL

  override get isModal(): boolean {
    return false
  }

  override onInit(): void {
    const buttons = this.node.at('BossNode')
    // Hidden until the tab button is clicked.
    buttons.active = false
    for (const [index, span] of SPANS.entries()) {
      this.onClick(buttons.at(`BossButton${index + 1}`), () => this._createBoss(span))
    }
    this.onClick(buttons.at('BossButton8'), () => this._cleanBoss())
    this.onClick(buttons.at('CameraButton'), () => this._setCamera())
    this.onClick(this.node.at('TabBtn'), () => this._clickTabBtn())
    this.listen(EventKey.BOSS_HP_CHANGE, (hp, maxHp, assetId) => this.meter.onBossHp(hp, maxHp, assetId))
    this.listen(EventKey.BATTLE_EXIT, this.close)
    this.nameNextCameraLevel()
    this._updateInfo()
  }

  override update(dt: number): void {
    // A paused battle does not use up the span.
    if (!this._startRecordDPS || GameManager.Instance.isBattlePause()) return
    if (this._dpsCountdown > 0) this._dpsCountdown -= dt
    else this.tick()
  }

  private tick(): void {
    this._dpsCountdown = 1
    // With a span of 5, the fifth tick ends the measurement, and _cleanBoss then shows the average
    // over all 5 seconds.
    if (++this._bossCurTime >= this._bossLastTime) return this._cleanBoss()
    // Reads before the new mark is set. At the first tick the meter has one mark and divides by 1;
    // marking first would make it divide by 2.
    this._updateInfo()
    this.meter.setSecondDamageCountdown()
  }

  private _createBoss(span: number): void {
    if (this._startRecordDPS) return GameManager.Instance.showTipLabel('有Boss存在 请重置')
    // Must come before the meter starts, because setRecordDPS takes its first mark from these
    // statistics.
    BattleAnalysisManager.Instance.initAnalysisData()
    this.meter = new DamageMeter()
    this.meter.setRecordDPS(true)
    this._startRecordDPS = true
    this._dpsCountdown = 1
    this._dps5sMax = this._bossCurTime = 0
    this._bossLastTime = span
    BattleObjectManager.Instance.createEnemy(TRAINING_BOSS)
    // The HUD starts the boss phase by itself; started twice, it would wait for a second death.
    if (!UIManager.Instance.isUIOpened('UIBattleController')) BattleProcessManager.Instance.bossStartProcess(1)
  }

  private _cleanBoss(): void {
    // Recording stops before the boss is killed, so health lost through startDead does not count
    // as damage and the readings stay as they are.
    this.meter.setRecordDPS(false)
    this._startRecordDPS = false
    this._updateInfo()
    BattleObjectManager.Instance.getNearestEnemyObj(CHARA_ID)?.startDead(true)
  }

  private _updateInfo(): void {
    const info = this.node.at('InfoNode')
    const [total, recent] = [this.meter.getDamageAgainstBoss(), this.meter.getSecondDamage()]
    // Before the first full second there is nothing to divide by, so the average shows as 0.
    const average = this._bossCurTime > 0 ? total / this._bossCurTime : 0
    // The peak is gathered from the values shown, so it is as fine as the refreshes, once a
    // second.
    this._dps5sMax = Math.max(this._dps5sMax, recent)
    setText(info.at('Label1'), `DPS: ${average.toFixed(2)}`)
    setText(info.at('Label2'), `5s内DPS: ${recent.toFixed(2)}`)
    setText(info.at('Label3'), `5sDPS峰值: ${this._dps5sMax.toFixed(2)}`)
    setText(info.at('Label5'), Formatter.formatNumberWithSplit(total))
  }

  private _setCamera(): void {
    // From level 3, a click sets level 4 with factor 1.3, and the key then offers 0.6.
    this._curCameraLevel = levelAfter(this._curCameraLevel)
    GameManager.Instance.setCameraHeightValue(CameraHeightLevel[this._curCameraLevel - 1], 0)
    EventManager.Instance.emit(EventKey.CAMERA_HEIGHT_CHANGE)
    this.nameNextCameraLevel()
  }

  /**
   * The key shows the factor that the next click will set, not the present one.
   */
  private nameNextCameraLevel(): void {
    setText(
      this.node.at('BossNode/CameraButton/Label'),
      `镜头${CameraHeightLevel[levelAfter(this._curCameraLevel) - 1]}`,
    )
  }

  private _clickTabBtn(): void {
    const buttons = this.node.at('BossNode')
    buttons.active = !buttons.active
  }
}
