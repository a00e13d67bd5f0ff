// The ways into the lobby, shared by the title, the run setup and the mode popup.
import { Const, GameEnv, PackageType } from '@/data/vocab'
import { GameManager, NetworkManager, UIManager } from '@/managers'
import { ServerType } from '@/online/vocab'

const PACKAGES_WITH_ONE_SERVER = [PackageType.WEGAME, PackageType.TAPTAP_PC, PackageType.TAPTAP, PackageType.HYKB]

export const offersServerChoice = () => !PACKAGES_WITH_ONE_SERVER.includes(Const.PACKAGE_TYPE)

export function enterLobby(server: ServerType): void {
  NetworkManager.Instance.setServerType(server)
  GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterOnline())
}

export function enterDefaultLobby(): void {
  enterLobby(Const.GAME_ENV === GameEnv.PRO ? ServerType.PRO_CN : ServerType.TEST)
}

/** What an "Online Play" button does. */
export function startOnlinePlay(): void {
  if (offersServerChoice()) UIManager.Instance.open('UIOnlineServerController')
  else enterDefaultLobby()
}
