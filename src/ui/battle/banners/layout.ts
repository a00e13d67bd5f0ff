import type { ScreenTable } from '@/app/screens/ui-form'
import type { Node } from '@/engine'
import { bigText, hug, INK, plainText, plate, screen, unSafeArea } from '@/ui/kit'
import { UIBattleDayTipController } from './day-tip-controller'

const WIDEST_LINE = 1500
const TITLE_TYPE = 104

/** The pairs of dashes at a title's ends have a notch in the middle, so one long dash covers each. */
function title(): Node {
  const made = bigText('DayLabel', '', { y: 282, fontSize: TITLE_TYPE, width: WIDEST_LINE })
  for (const name of ['LeftDash', 'RightDash'])
    made.addChild(bigText(name, '—', { fontSize: TITLE_TYPE, scale: [2, 1] }))
  return made
}

const dayTip = () =>
  screen(
    'UIBattleDayTip',
    UIBattleDayTipController,
    unSafeArea(
      title(),
      plate(
        'TimeNode',
        `${INK}d1`,
        34,
        { y: 174, size: [0, 72] },
        plainText('EndTimeLabel', '', { fontSize: 44, width: WIDEST_LINE, with: [hug({ padX: 40 })] }),
      ),
    ),
  )

export const screens: ScreenTable = { UIBattleDayTipController: dayTip }
