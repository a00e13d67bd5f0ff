import { countDown } from '@/core/count-down'
import { Logger } from '@/core/logger'
import type { EnemyData } from '@/data/records'
import { DailyChallengeType, EnemyRunType } from '@/data/vocab'
import { stats } from '@/effects'
import { Vec2 } from '@/engine'
import { BattleProcessManager, GameManager, NetworkManager } from '@/managers'
import { EnemyController } from '../actor/enemy-controller'
import { watchDay } from '../attacks/launch'
import { Flight } from './flight'

const COMBO_INTERVAL = 5
const HECTIC_COMBO_INTERVAL = 1
/** A boss blinks red for this long before each combo. */
const WARNING_SECONDS = 2

const scratch = new Vec2()

const comboInterval = () =>
  stats().hasChallengeId(DailyChallengeType.BOSS_MORE_SKILL) ? HECTIC_COMBO_INTERVAL : COMBO_INTERVAL

/**
 * Chases like any enemy, and every few seconds stands still to play a combo of skills. Each skill calls `finishSkill`
 * when it is over. Online, the host rolls the combos. A boss is untouchable until the HUD has introduced it.
 */
export class EnemyBossController extends EnemyController {
  private _skillCheckTimer = COMBO_INTERVAL
  private _comboList: number[] = []
  private _isUsingSkill = false
  private _enemyRunType: EnemyRunType | null = null
  /** False while a run is only being aimed. */
  private _startRun = false
  private flight!: Flight

  override onLoad(): void {
    super.onLoad()
    this.flight = new Flight(this.figure.image)
  }

  override initParam(
    uid: number,
    resourceName: string,
    enemyData: EnemyData,
    lootIds: readonly number[],
    scaleRate: number,
  ): void {
    // First, because the set-up aims and picks a target, which a skill left over from the last life would forbid.
    this._comboList = []
    this._isUsingSkill = this._startRun = false
    this._enemyRunType = null
    this._skillCheckTimer = comboInterval()
    this.flight.reset()
    super.initParam(uid, resourceName, enemyData, lootIds, scaleRate)
  }

  protected override live(dt: number): void {
    super.live(dt)
    this.flight.advance(dt)
    if (!this._isUsingSkill && !this.isFroze() && !this.isStunned()) this.awaitCombo(dt)
  }

  // Combos

  isUsingSkill(): boolean {
    return this._isUsingSkill
  }

  /** Starts at once, whatever the boss is doing. */
  syncComboList(comboList: readonly number[]): void {
    if (this._isDead || comboList.length === 0) return
    this._comboList = [...comboList]
    this.finishSkill()
  }

  /** Starts the next skill of the combo, the first one too. After the last the boss chases again; a dead one starts none. */
  finishSkill(): void {
    const id = this._isDead ? undefined : this._comboList.shift()
    const skill = this.skills.find(({ _skillData }) => _skillData.getSkillId() === id)
    this._isUsingSkill = skill !== undefined
    if (skill) skill.attack()
    else if (id !== undefined) Logger.error('没有这个技能：', id)
  }

  /** A later step of a skill. It comes even if the boss has died, but not in the next life of its node or another day. */
  addStep(step: () => void, seconds: number): void {
    const { life } = this
    const isSameDay = watchDay()
    GameManager.Instance.registerBattleTimer(() => {
      if (this.life === life && isSameDay()) step()
    }, seconds)
  }

  private awaitCombo(dt: number): void {
    if (this._skillCheckTimer <= 0) {
      if (!this.online.isCopy) this._useSkill()
      this._skillCheckTimer = comboInterval()
      return
    }
    if (this.life.warningLeft <= 0 && this._skillCheckTimer <= WARNING_SECONDS) this.life.warningLeft = WARNING_SECONDS
    this._skillCheckTimer = countDown(this._skillCheckTimer, dt)
  }

  private _useSkill(): void {
    if (this._comboList.length === 0) {
      this._comboList = this._enemyData.getRandSkillCombo()
      if (this.online.isHost) NetworkManager.Instance.sendEnemyBossSkill(this._uid, [...this._comboList])
    }
    if (this._comboList.length === 0) Logger.error('没有连招')
    else this.finishSkill()
  }

  // Runs and flights

  readyRun(runType: EnemyRunType): void {
    this.aim()
    this._enemyRunType = runType
  }

  startRun(speedRate: number, seconds: number, runType: EnemyRunType, callback: () => void): void {
    this.readyRun(runType)
    this._startRun = true
    this._moveSpeed = this._originMoveSpeed * speedRate
    this.addStep(() => {
      this._startRun = false
      this._enemyRunType = null
      this._moveSpeed = this._originMoveSpeed
      callback()
    }, seconds)
  }

  playFlyToSkyAnim(up: boolean): void {
    this.flight.start(up)
  }

  setPosToTarget(): void {
    const place = this._moveTargetNode?.worldPosition
    if (place) this.node.setWorldPosition(place.x, place.y)
  }

  /** Of the hit circle: a share of its usual size when `rate` is given, else `size`. */
  setContentSize(size: number | null, rate?: number): void {
    const side = rate === undefined ? (size ?? 0) : this.loadedSize.x * rate
    this.node.box.setSize(side, side)
  }

  override move(dt: number): void {
    if (this.isRunningStraight()) this.charge(dt)
    else if (this._startRun) super.move(dt)
    else if (this._enemyRunType) this.aim()
    else if (!this._isUsingSkill) {
      super.move(dt)
      if (!this.isFroze() && !this.isStunned()) this.playMoveAnim()
    }
  }

  override resetMoveTarget(): void {
    if (!this._isUsingSkill) super.resetMoveTarget()
  }
  override updateDirection(direction?: Readonly<Vec2> | null): void {
    if (!this.isRunningStraight()) super.updateDirection(direction)
  }
  override checkReversed(): void {
    if (!this.isRunningStraight()) super.checkReversed()
  }
  override refreshMoveSpeed(): void {
    if (!this._enemyRunType) super.refreshMoveSpeed()
  }

  override playMoveAnim(): void {
    if (!this._isUsingSkill) super.playMoveAnim()
  }
  override playIdleAnim(): void {
    if (!this._isUsingSkill) super.playIdleAnim()
  }
  playSprintAnim(): void {
    super.playMoveAnim()
  }
  playSkillAnim(): void {
    super.playIdleAnim()
  }

  private isRunningStraight(): boolean {
    return this._startRun && this._enemyRunType === EnemyRunType.STRAIGHT
  }

  private aim(): void {
    this.updateDirection()
    this.checkReversed()
  }

  /** No force, status or wall trigger acts on a charge. */
  private charge(dt: number): void {
    const { node } = this
    const step = this._tempVelocity.copy(this._tempDirection).scale(this._moveSpeed)
    const place = node.getWorldPosition(scratch).addScaled(step, dt)
    BattleProcessManager.Instance.resetPosByMapSize(place)
    node.setWorldPosition(place.x, place.y)
  }
}
