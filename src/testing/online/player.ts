import type { ScreenName } from '@/app/screens/ui-form'
import { GuideStage } from '@/data/vocab'
import { CharaDataManager, DataManager, GameManager, NetworkManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { dismissUnlockNews, unlockEverything, unlockLoadout } from '../unlocks'

const LOBBY = 'PopupCanvas/UIOnline/SafeArea/AllNode'

export interface Character {
  role?: number
  weapon?: number
  /** Opens everything in the profile. */
  unlocked?: boolean
}

/** Somebody at one of the two games. It is made inside that game's copy of the code, and so reaches its managers. */
export class Player {
  /** Every toast so far. */
  readonly tips: string[] = []

  constructor(readonly runner: Runner) {
    DataManager.Instance.setGuideStage(GuideStage.ALL_DONE)
    const game = GameManager.Instance
    const { showTipLabel } = game
    Object.assign(game, {
      showTipLabel: (text: string, offsetY?: number) => {
        this.tips.push(text)
        showTipLabel(text, offsetY)
      },
    })
  }

  get roomId(): number {
    return DataManager.Instance.getOnlineRoomId()
  }

  /** Whether the screen is open, and no cover or wait lies over it. */
  isAt(screen: ScreenName): boolean {
    const screens = UIManager.Instance
    const isBlocked = screens.isUIOpened('UILoadingController') || screens.isUIOpened('UINetLoadingController')
    return screens.getUIControllerByName(screen) !== null && !isBlocked && !GameManager.Instance.isLockingSelectable()
  }

  get isInLobby(): boolean {
    return this.isAt('UIOnlineController') && NetworkManager.Instance.isWsOpen()
  }

  enterLobby(): void {
    GameManager.Instance.enterOnline()
  }

  createRoom(): void {
    this.runner.click(`${LOBBY}/CreateRoomBtn`)
  }

  joinRoom(roomId: number): void {
    this.runner.click(`${LOBBY}/RoomEditBox`)
    this.runner.platform.editing?.onChange(String(roomId))
    this.runner.platform.editing?.onEnd()
    this.runner.click(`${LOBBY}/JoinRoomBtn`)
  }

  choose({ role = 101, weapon = 101, unlocked = false }: Character): void {
    const own = DataManager.Instance.getOnlineSelfCharaIndex()
    if (unlocked) unlockEverything()
    else unlockLoadout(role, weapon)
    CharaDataManager.Instance.setCurPlayingRoleId(own, role)
    CharaDataManager.Instance.setCurBindWeaponId(own, role, weapon)
  }

  /** What a finished run has unlocked is shown over the run setup. */
  dismissNews(): void {
    dismissUnlockNews()
  }

  getReady(): void {
    const setup = UIManager.Instance.getUIControllerByName('UIMainController')
    if (!setup) throw new Error('The run setup is not open')
    this.runner.click(setup.at('Main/DownNode/Go/PrepareBtn'))
  }
}
