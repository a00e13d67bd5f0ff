// The pages outside the game. Their addresses are deployment settings, and a button without one is not shown.
import { Const, LanguageType, PackageType } from '@/data/vocab'
import { LanguageManager } from '@/managers'

type Address = string | undefined

const readsChinese = () => LanguageManager.Instance.getLanguageType() === LanguageType.CHINESE

const LINKS = {
  report: (): Address => (readsChinese() ? import.meta.env.VITE_PROBLEM_PAGE_CN : import.meta.env.VITE_PROBLEM_PAGE),
  group: (): Address => import.meta.env.VITE_GROUP_PAGE,
  video: (): Address => import.meta.env.VITE_VIDEO_PAGE,
  chat: (): Address => import.meta.env.VITE_CHAT_PAGE,
  social: (): Address => import.meta.env.VITE_SOCIAL_PAGE,
  translation: (): Address => addressOf(readsChinese() ? 'group' : 'chat'),
  store: (): Address => import.meta.env.VITE_STORE_PAGE && `${import.meta.env.VITE_STORE_PAGE}?utm_source=ingame`,
  privacy(): Address {
    if (Const.PACKAGE_TYPE === PackageType.HYKB) return import.meta.env.VITE_PRIVACY_PAGE_HYKB
    return Const.PACKAGE_TYPE === PackageType.TAPTAP ? import.meta.env.VITE_PRIVACY_PAGE_TAPTAP : undefined
  },
}

export type LinkName = keyof typeof LINKS

/** Empty when the page is not set up. */
export function addressOf(link: LinkName): string {
  return LINKS[link]() ?? ''
}
