/*
 * Passes calls from battle code on to whichever HUD and field view are registered. The two
 * interfaces list what a screen must offer, so battle code depends on them and not on the screens
 * themselves. Calls made before a screen registers, or after forgetScreens, are dropped and not
 * kept for later. Queries then return undefined, except getOpenChoices, which returns an empty
 * set.
 */
import type { OpenChoices } from '@/data/run/open-day'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { XY } from '@/engine'

/** What battle code asks of the HUD. */
export interface BattleHud {
  setJoyStickActive(active: boolean): void
  playExplodeAnim(): void
  playExplodeBlackAnim(): void
  playBeDamagedEffect(charaIndex: number): void
  setAimTimeEffect(charaIndex: number, on: boolean): void
  setUIShow(show: boolean): void
  getUIShow(): boolean
  hasSkillSelectWaiting(): boolean
  reduceSkillSelectNum(): void
  getOpenChoices(): OpenChoices
  addOpenChoices(choices: OpenChoices): void
  getNeedOpenSkillSelectNum(): number
  setNeedOpenSkillSelectNum(count: number): void
  setCharaHpShake(charaIndex: number): void
  registerEnemyBossCtr(boss: EnemyController): void
}

/** What battle code asks of the canvas that holds the field. */
export interface BattleView {
  createSoulEffect(charaIndex: number, worldPos: XY, randomDirection: boolean): void
}

/** The way from battle code to the two screens of a battle. Without a screen, its operations do nothing. */
export class BattleUIManager {
  private _battleController: BattleView | null = null
  private _uiController: BattleHud | null = null

  registerUIController(hud: BattleHud): void {
    // A later screen simply takes the place of the one before.
    this._uiController = hud
  }
  registerBattleController(view: BattleView): void {
    this._battleController = view
  }
  /** A closed screen that is still known keeps its whole field in memory. */
  forgetScreens(): void {
    this._battleController = this._uiController = null
  }

  setJoyStickActive(active: boolean): void {
    this._uiController?.setJoyStickActive(active)
  }
  playExplodeAnim(): void {
    this._uiController?.playExplodeAnim()
  }
  playExplodeBlackAnim(): void {
    this._uiController?.playExplodeBlackAnim()
  }
  playBeDamagedEffect(charaIndex: number): void {
    this._uiController?.playBeDamagedEffect(charaIndex)
  }
  setAimTimeEffect(charaIndex: number, on: boolean): void {
    this._uiController?.setAimTimeEffect(charaIndex, on)
  }
  setUIShow(show: boolean): void {
    this._uiController?.setUIShow(show)
  }
  /**
   * Undefined means that there is no HUD. It passes for false in a plain condition, but a
   * comparison with false tells the two apart.
   */
  getUIShow(): boolean | undefined {
    return this._uiController?.getUIShow()
  }
  hasSkillSelectWaiting(): boolean | undefined {
    return this._uiController?.hasSkillSelectWaiting()
  }
  reduceSkillSelectNum(): void {
    this._uiController?.reduceSkillSelectNum()
  }
  getOpenChoices(): OpenChoices {
    // The fallback is a new object at each call, so a caller that changes it leaves no trace for
    // the next one.
    return this._uiController?.getOpenChoices() ?? { talents: 0, spoils: [], classes: [] }
  }
  addOpenChoices(choices: OpenChoices): void {
    this._uiController?.addOpenChoices(choices)
  }
  /**
   * Without a HUD this is undefined and not 0, so adding to it unchecked gives NaN.
   */
  getNeedOpenSkillSelectNum(): number | undefined {
    return this._uiController?.getNeedOpenSkillSelectNum()
  }
  setNeedOpenSkillSelectNum(count: number): void {
    this._uiController?.setNeedOpenSkillSelectNum(count)
  }
  setCharaHpShake(charaIndex: number): void {
    this._uiController?.setCharaHpShake(charaIndex)
  }
  registerEnemyBossCtr(boss: EnemyController): void {
    this._uiController?.registerEnemyBossCtr(boss)
  }

  /**
   * The direction may be left out here, but the view is given false in its place, as its interface
   * requires a value.
   */
  createSoulEffect(charaIndex: number, worldPos: XY, randomDirection = false): void {
    this._battleController?.createSoulEffect(charaIndex, worldPos, randomDirection)
  }
}
