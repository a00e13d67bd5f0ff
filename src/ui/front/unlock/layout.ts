import type { ScreenTable } from '@/app/screens/ui-form'
import { node } from '@/engine'
import { Confetti, confetti } from '@/ui/common/confetti'
import {
  button,
  dimmer,
  edgeGroup,
  phrase,
  ribbon,
  SURFACE,
  safeArea,
  screen,
  scrollArea,
  TONE,
  unSafeArea,
} from '@/ui/kit'
import { ROOM, UIUnlockRoleController } from './unlock-controller'

/**
 * The controller finds its parts by path, such as `SafeArea/List` and
 * `SafeArea/DownNode/ContinueBtn`, so names and nesting must agree with it.
 */
function unlock() {
  const snippets = confetti({ y: 80 })
  // It bursts once, when the controller says so.
  snippets.get(Confetti).enabled = false
  // Starts invisible; the controller fades it in after the last cell and accepts presses only from
  // then on.
  const proceed = { y: 48, width: 400, height: 'large', tone: TONE.main, hint: 'Space', opacity: 0 } as const
  const list = { y: 36, size: [ROOM.width, ROOM.height], by: 'keys', bar: SURFACE.night.wellLip } as const
  return screen(
    'UIUnlock',
    UIUnlockRoleController,
    unSafeArea(dimmer('#1d1233f2')),
    safeArea(
      // Below the list, so that it never covers a name.
      snippets,
      scrollArea('List', list, node('Content')),
      edgeGroup('up', ribbon('Title', phrase('unlock_new_content'), { y: -40, tone: TONE.orange })),
      edgeGroup('down', button('ContinueBtn', phrase('unlock_congrats'), proceed)),
    ),
  )
}

/**
 * The screen is opened and looked up by this key, which differs from the name of the controller
 * class.
 */
export const screens: ScreenTable = { UIUnlockController: unlock }
