// The small buttons around the title's menu: what they do, and in which packages they show.
import type { LinkName } from '@/app/host/links'
import { showTip } from '@/app/text/tips'
import { Const, PackageType } from '@/data/vocab'
import { SDKManager, UIManager } from '@/managers'
import { openScreenCovered } from '@/ui/common/covered-change'
import { openCloudSaves } from '../saves/open-cloud-saves'
import { openSettings } from '../settings/open-settings'
import { SettingType } from '../settings/setting-type'
import { showAgeRating } from './actions'

const { STEAM, MAC, WEGAME, TAPTAP_PC, ANDROID, HYKB, TAPTAP } = PackageType

interface CornerButton {
  isShown: () => boolean
  press: () => void
}

const always = () => true
/**
 * Gives back a check that reads the package type at each call, so the answer is not fixed when the
 * module loads.
 */
const inPackages =
  (...packages: PackageType[]) =>
  () =>
    packages.includes(Const.PACKAGE_TYPE)
const worldwide = inPackages(STEAM, MAC, ANDROID)
const inPhoneStores = inPackages(HYKB, TAPTAP)
const hasCloudSaves = () => Const.PACKAGE_TYPE === TAPTAP_PC && !Const.BANHAO_MODE

/**
 * A link shows only if the package offers it and the SDK manager has one of that name. Without a
 * second argument the latter alone decides.
 */
const link = (name: LinkName, isOffered = always): CornerButton => ({
  isShown: () => isOffered() && SDKManager.Instance.hasLink(name),
  press: () => SDKManager.Instance.openLink(name),
})

/** By the name of the button's node. */
export const CORNER_BUTTONS = {
  LanguageBtn: { isShown: always, press: () => openSettings(SettingType.LANGUAGE) },
  CreditBtn: { isShown: always, press: () => openScreenCovered('UICreditController') },
  ReportBtn: link('report'),
  GroupBtn: link('group'),
  VideoBtn: link('video'),
  ChatBtn: link('chat', worldwide),
  SocialBtn: link('social', worldwide),
  HelpTranslationBtn: link('translation', worldwide),
  PrivacyBtn: link('privacy', inPhoneStores),
  AgeTipBtn: { isShown: inPhoneStores, press: showAgeRating },
  ChangeSaveBtn: {
    // `inPackages` returns a function, which would count as true by itself, hence the extra call.
    // In TAPTAP_PC this button and CloudSaveBtn exclude each other: with BANHAO_MODE off the cloud
    // button shows, with it on this one does.
    isShown: () => inPackages(STEAM, MAC, WEGAME, TAPTAP_PC)() && !hasCloudSaves(),
    press: () => UIManager.Instance.open('UIChangeSaveController'),
  },
  CloudSaveBtn: { isShown: hasCloudSaves, press: openCloudSaves },
  NewsBtn: {
    isShown: inPackages(STEAM, MAC),
    press: () => showTip('news_coming_soon'),
  },
} satisfies Record<string, CornerButton>

/**
 * `satisfies` keeps the literal keys of the table, so a new entry there is at once a valid name
 * here.
 */
export type CornerName = keyof typeof CORNER_BUTTONS
