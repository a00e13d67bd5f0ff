import { Const, DataStoreKey as Key, LanguageType, PHONE_PACKAGES } from '@/data/vocab'
import { SDKManager } from '@/managers'
import type { ProfileStore } from './profile-store'

const PLATFORM_LANGUAGES: readonly (readonly [LanguageType, ...string[]])[] = [
  [LanguageType.CHINESE, 'schinese', 'zh_CN'],
  [LanguageType.CHINESETRADITIONAL, 'tchinese', 'zh_HK', 'zh_TW'],
  [LanguageType.JAPANESE, 'japanese', 'ja_JP'],
  [LanguageType.KOREAN, 'korean', 'ko_KR'],
  [LanguageType.RUSSIAN, 'russian', 'ru_RU'],
  [LanguageType.FRENCH, 'french', 'fr_FR'],
  [LanguageType.SPANISH, 'spanish', 'es_ES'],
  [LanguageType.PORTUGUESE, 'portuguese', 'pt_PT'],
  [LanguageType.GERMAN, 'german', 'de_DE'],
  [LanguageType.ITALIAN, 'italian', 'it_IT'],
]

/** What belongs to the device rather than to a slot: the window, the consent and the language. */
export class DeviceSettings {
  private _languageType = LanguageType.CHINESE

  constructor(private readonly store: ProfileStore) {}

  setFullWindow(on: boolean): void {
    this.store.setDeviceValue(Key.SETTING_FULL_WINDOW, String(on))
  }
  isFullWindow(): boolean {
    return this.store.getDeviceValue(Key.SETTING_FULL_WINDOW) === 'true'
  }
  setResolution(width: number, height: number): void {
    this.store.setDeviceValue(Key.SETTING_RESOLUTION, `${width}x${height}`)
  }

  /** As "1920x1080". By default the second largest size that fits, which leaves room around the window. */
  getResolution(): string {
    const sizes = SDKManager.Instance.getFitResolutionList()
    return this.store.getDeviceValue(Key.SETTING_RESOLUTION) || (sizes[1] ?? sizes[0])
  }

  setConfirmPrivacy(on: boolean): void {
    this.store.setDeviceValue(Key.CONFIRM_PRIVACY, String(on))
  }

  isConfirmPrivacy(): boolean {
    const stored = this.store.getDeviceValue(Key.CONFIRM_PRIVACY)
    return stored ? stored === 'true' : !PHONE_PACKAGES.includes(Const.PACKAGE_TYPE)
  }

  /** Takes the platform's name for its language; any that is not listed reads English. */
  initLanguage(code: string): void {
    this._languageType = PLATFORM_LANGUAGES.find(([, ...codes]) => codes.includes(code))?.[0] ?? LanguageType.ENGLISH
  }

  getLanguageType(): LanguageType {
    return (this.store._getDataStr(Key.SETTING_LANGUAGE_TYPE) as LanguageType) || this._languageType
  }
  setLanguageType(type: LanguageType): void {
    this.store._setDataStr(Key.SETTING_LANGUAGE_TYPE, type)
  }
  isNoLanguageType(): boolean {
    return !this.store._getDataStr(Key.SETTING_LANGUAGE_TYPE)
  }
}
