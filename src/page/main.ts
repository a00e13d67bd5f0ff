import { isPackageName } from '@/data/vocab/const'
import { CODE_SHARE, hideNotice, showNotice, showProgress } from './notice'

const wishes = new URLSearchParams(location.search)

/** A device without a mouse plays the phone package; "?package=" chooses by hand. */
function choosePackage(): string {
  // Android counts a phone's pen as a fine pointer.
  const hasMouse = matchMedia('(any-pointer: fine)').matches && !navigator.userAgent.includes('Android')
  const touchOnly = matchMedia('(pointer: coarse)').matches && !hasMouse
  const wish = wishes.get('package')
  if (wish && isPackageName(wish)) return wish
  return touchOnly ? 'android' : 'windows'
}

async function main(): Promise<void> {
  showProgress(0.08, CODE_SHARE)
  // The game's modules may read the package as they load, so they are imported only afterwards.
  Reflect.set(globalThis, '__KEL_PACKAGE_TYPE__', Reflect.get(globalThis, '__KEL_PACKAGE_TYPE__') ?? choosePackage())
  const { frameLoop, startInBrowser } = await import('./start-in-browser')
  await startInBrowser()
  hideNotice()
  if (import.meta.env.DEV || wishes.has('inspect'))
    Reflect.set(window, 'quorvane', { ...(await import('@/inspect')), frameLoop })
  if (import.meta.env.DEV) await (await import('./shortcuts')).followAddress(wishes)
}

main().catch((error: unknown) => {
  console.error(error)
  showNotice(`The game could not start. ${error instanceof Error ? error.message : String(error)}`)
})
