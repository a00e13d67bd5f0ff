// The ways out of the run setup: into a run, after its checks, or back to where the players came from.
import { ownPlayer } from '@/app/focus/press-button'
import { showTip } from '@/app/text/tips'
import { InstanceType, OnlineBattleStatusType, StoryType } from '@/data/vocab'
import { DataManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { playerName } from '@/ui/common/texts'
import type { UIMainController } from './main-controller'
import { activeErosion, blessPointsLeft, EROSION_CAP, hasOnlinePartner, isHell } from './selection'

/** A dialog calls back before it closes, so the next one has to wait. */
const NEXT_DIALOG_SECONDS = 0.01

const ENTRIES: Partial<Record<InstanceType, { instanceId: number; story?: StoryType }>> = {
  [InstanceType.MAIN]: { instanceId: 1001, story: StoryType.INSTANCE_1 },
  [InstanceType.EPISODE_2]: { instanceId: 2001, story: StoryType.INSTANCE_2 },
  [InstanceType.EPISODE_3]: { instanceId: 3001, story: StoryType.INSTANCE_3 },
  [InstanceType.EPISODE_4]: { instanceId: 4001, story: StoryType.INSTANCE_4 },
  [InstanceType.HIDDEN]: { instanceId: 5001, story: StoryType.INSTANCE_5 },
  [InstanceType.BOSS_RUSH]: { instanceId: 6001 },
}

export class RunStart {
  /** By player; only online is anybody ever ready. */
  readonly _isOnlineReady = [false, false]
  _isClosing = false
  /** On the host: from now on the guest may enter, even if either takes the ready mark back. */
  private hasAsked = false

  constructor(private readonly screen: UIMainController) {}

  _onClickStartBtn(): void {
    this.screen.setBlocked(true)
    this.checkBlessings(this.screen.players, () => this._finalCheckErosion70())
  }

  _onClickPrepareBtn(): void {
    this.checkBlessings([ownPlayer()], () => this.declareReady(true))
  }

  _onClickUnPrepareBtn(): void {
    this.declareReady(false)
  }

  _onOnlineReadyChange(charaIndex: number, isReady: boolean): void {
    this._isOnlineReady[charaIndex] = isReady
    this.screen._refreshAll()
    if (DataManager.Instance.isOnlineHost() && this._isOnlineReady.every(Boolean)) this._realStart()
  }

  /** The guest enters on the host's request, and the host on the guest's echo. */
  _onOnlineStartBattle(): void {
    if (this._isClosing) return
    if (DataManager.Instance.isOnlineHost()) return this.followGuest()
    // The host has not heard yet that this player is no longer ready.
    if (!this._isOnlineReady[ownPlayer()]) return NetworkManager.Instance.sendReady(false)
    NetworkManager.Instance.sendAskStartGame()
    this._enterBattle()
  }

  /** If the guest's echo was lost with the connection, its status says that it has entered. */
  hearPartner(status: OnlineBattleStatusType): void {
    if (this.hasAsked && status !== OnlineBattleStatusType.IN_MAIN) this.followGuest()
  }

  /** Takes all ready marks back, since they were given for another stage. */
  _onInstanceChange(): void {
    const wasReady = this._isOnlineReady[ownPlayer()]
    this._isOnlineReady.fill(false)
    if (wasReady && hasOnlinePartner()) showTip('main_instance_changed')
    UIManager.Instance.close('UIConfirmController')
  }

  _onOnlineOtherUserUidChange(): void {
    if (!this.screen.mode.isOnline) return
    this._isOnlineReady.fill(false)
    this.screen._refreshAll()
    if (!DataManager.Instance.isOnlineHost()) this.screen._onClickCloseBtn()
  }

  /** For the title or, online, the lobby. */
  leave(): void {
    if (this._isClosing) return
    this._isClosing = true
    this.screen.setBlocked(true)
    const game = GameManager.Instance
    if (!this.screen.mode.isOnline) return this.underCover(() => game.enterLogin())
    NetworkManager.Instance.sendLeaveRoom(DataManager.Instance.getOnlineRoomId())
    DataManager.Instance.onlineLeaveRoom()
    this.underCover(() => game.enterOnline())
  }

  /** Asks only the first player whose blessings do not match the points. The other is then not checked. */
  private checkBlessings(players: readonly number[], proceed: () => void): void {
    const mayAllocate = DataManager.Instance.isUnlockedCustomDifficultyFunc()
    const isAmiss = (player: number) => blessPointsLeft(player) < 0 || (blessPointsLeft(player) > 0 && mayAllocate)
    const player = isHell() ? players.find(isAmiss) : undefined
    if (player === undefined) return proceed()

    const allocate = () => {
      this.screen.setBlocked(false)
      this.screen.showCustomBlessSelect(player)
    }
    if (blessPointsLeft(player) < 0) {
      allocate()
      const whose = players.length > 1 ? `${playerName(player)} ` : ''
      return GameManager.Instance.showTipLabel(whose + text('custom_bless_tip_unbalanced'))
    }
    GameManager.Instance.showLossConfirm(
      'custom_bless_tip_remain_title',
      'custom_bless_tip_remain_continue',
      'custom_bless_tip_remain_back',
      text('custom_bless_tip_remain_content'),
      proceed,
      allocate,
    )
  }

  private _finalCheckErosion70(): void {
    if (activeErosion() <= EROSION_CAP) return this._realStart()
    this.screen.after(NEXT_DIALOG_SECONDS, () =>
      GameManager.Instance.showLossConfirm(
        'custom_difficulty_beyond_tip_title',
        'custom_difficulty_beyond_tip_ok',
        'custom_difficulty_beyond_tip_cancel',
        text('custom_difficulty_beyond_tip_content'),
        () => this._realStart(),
        () => this.screen.setBlocked(false),
      ),
    )
  }

  /**
   * A new stage has taken the guest's ready mark back, and its run is for the old one. Then both meet in the room again.
   * The host's own mark does not count: a double press on Ready takes it back.
   */
  private followGuest(): void {
    if (!this.hasAsked || this._isOnlineReady[1 - ownPlayer()]) this._enterBattle()
    else NetworkManager.Instance.sendExitGame()
  }

  private declareReady(isReady: boolean): void {
    this._onOnlineReadyChange(ownPlayer(), isReady)
    NetworkManager.Instance.sendReady(isReady)
  }

  private _realStart(): void {
    if (!this.screen.mode.isOnline) return this._enterBattle()
    this.hasAsked = true
    NetworkManager.Instance.sendAskStartGame()
  }

  private _enterBattle(): void {
    if (this._isClosing) return
    this._isClosing = true
    this.underCover(() => this.openRun())
  }

  private openRun(): void {
    const game = GameManager.Instance
    const { isCpu, isOnline } = this.screen.mode
    const playerNum = this.screen.players.length
    const entry = ENTRIES[DataManager.Instance.getSelectInstanceType()]
    if (!entry) return game.enterTraingGame(playerNum, isCpu, isOnline)

    const enter = () => game.enterBattle(entry.instanceId, playerNum, isCpu, isOnline)
    if (isOnline || entry.story === undefined) return enter()
    UIManager.Instance.open('UIStoryController', {
      data: { StoryType: entry.story },
      onOpened: () => {
        this.screen.close()
        game.hideBlackAnim()
      },
      onClosed: enter,
      onFailed: enter,
    })
  }

  /** A message of the room may come while a cover is still up, which would drop a second one's callback. */
  private underCover(onCovered: () => void): void {
    if (UIManager.Instance.isUIOpened('UILoadingController')) this.screen.after(0, () => this.underCover(onCovered))
    else GameManager.Instance.showBlackAnim(onCovered)
  }
}
