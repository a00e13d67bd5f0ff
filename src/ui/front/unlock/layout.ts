import type { ScreenTable } from '@/app/screens/ui-form'
import { node } from '@/engine'
import { button, dimmer, edgeGroup, phrase, ribbon, safeArea, screen, TONE, unSafeArea } from '@/ui/kit'
import { Confetti, confetti } from '@/ui/common/confetti'
import { UIUnlockRoleController } from './unlock-controller'

function unlock() {
  const snippets = confetti({ y: 80 })
  // It bursts once, when the controller says so.
  snippets.get(Confetti).enabled = false
  const proceed = { y: 48, width: 400, height: 'large', tone: TONE.main, hint: 'Space', opacity: 0 } as const
  return screen(
    'UIUnlock',
    UIUnlockRoleController,
    unSafeArea(dimmer('#1d1233f2')),
    safeArea(
      node('Cells', { y: -4 }),
      edgeGroup('up', ribbon('Title', phrase('unlock_new_content'), { y: -40, tone: TONE.orange })),
      edgeGroup('down', button('ContinueBtn', phrase('unlock_congrats'), proceed)),
      snippets,
    ),
  )
}

export const screens: ScreenTable = { UIUnlockController: unlock }
