import { IS_TEST_BUILD } from '@/core/build-mode'
import { GameContent, GameEnv, PackageType } from './editions'
import { LanguageType } from './interface'

const HOST_PACKAGES = new Map<unknown, PackageType>([
  ['windows', PackageType.STEAM],
  ['taptappc', PackageType.TAPTAP_PC],
  ['mac', PackageType.MAC],
  ['wegame', PackageType.WEGAME],
  ['android', PackageType.ANDROID],
  ['hykb', PackageType.HYKB],
  ['taptap', PackageType.TAPTAP],
])

export const isPackageName = (text: unknown): boolean => HOST_PACKAGES.has(text)

/** The package that a host's text names, letter for letter. Any other text selects the default. */
export function packageTypeOf(hostText: unknown): PackageType {
  return HOST_PACKAGES.get(hostText) ?? PackageType.TAPTAP
}

/** A deployment setting: a host name, or a whole address, which an HTTPS page needs. Empty without one. */
function address(scheme: string, host: unknown, rest: string): string {
  if (typeof host !== 'string' || host === '') return ''
  return host.includes('://') ? host : `${scheme}://${host}${rest}`
}

/** Empty means the server that the page came from. */
const roomAddress = (host: unknown) => address('ws', host, ':10086/')

let packageType: PackageType | undefined

/** The values fixed when the program is built. */
export const Const = {
  APP_VERSION: '0.9.0',
  GAME_ENV: IS_TEST_BUILD ? GameEnv.TEST : GameEnv.PRO,
  /** Settled at the first read, from the text that the host sets before the program starts. */
  get PACKAGE_TYPE(): PackageType {
    packageType ??= packageTypeOf((globalThis as { __KEL_PACKAGE_TYPE__?: string }).__KEL_PACKAGE_TYPE__)
    return packageType
  },
  GAME_CONTENT: GameContent.PRO as GameContent,
  /** Shows the milder variant of anything gory. */
  SAFE_MODE: true as boolean,
  /** The review build: no ads, no cloud saves, nothing that is "coming soon". */
  BANHAO_MODE: false as boolean,
  /** World units a second of one table speed unit. */
  MOVE_SPEED_FACTOR: 80,
  /** Push force of one table knock-back unit. */
  BACK_POWER_FACTOR: 60,
  /** The language whose words are drawn into pictures that have variants per language. */
  DEFAULT_LANGUAGE: LanguageType.CHINESE as LanguageType,
  MAX_PLAYER: 2,
  MAX_CUSTOM_NAME: 50,
  MAX_RECORD_NUM: 50,
  DOUBLE_CLICK_TIME: 0.3,
  SERVER_URL_PRO: roomAddress(import.meta.env.VITE_ROOM_HOST_PRO),
  SERVER_URL_TEST: roomAddress(import.meta.env.VITE_ROOM_HOST_TEST),
  SERVER_URL_USA: roomAddress(import.meta.env.VITE_ROOM_HOST_USA),
  /** Without one, a direct channel opens only within one network. */
  STUN_URL: String(import.meta.env.VITE_STUN_URL ?? ''),
  /** Without one nothing is sent. Each kind of report has a path below it. */
  REPORT_URL: address('http', import.meta.env.VITE_REPORT_HOST, ':8081/report/'),
  /** The fixed-point decimal type holds thousandths. */
  OFLOAT_OFFSET: 1000,
  // No behaviour reads these four.
  TEST_SAFE_AREA: false,
  USER_ID_CHANGE_TEST: false,
  USER_ID_RANDOM_TEST: false,
  SKIN_UNLOCK_LEVEL: 3,
} as const

/** Development switches that no behaviour reads. @public */
export const DevConfig = { MOCK_ENABLE: false, HEARTBEAT_LOG_ENABLE: false } as const
