/*
 * Builds both confirm dialogs from one function that takes the panel's size, the alignment of the
 * text and any extra nodes. Titles, text and button labels are left empty here, and the
 * controllers fill them in `onInit`. They find the nodes by name, so a renamed node has to be
 * renamed there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import type { Child, Node, TextAlign } from '@/engine'
import { catFigure } from '@/ui/common/figures'
import {
  button,
  dimmer,
  edgeGroup,
  panel,
  paragraph,
  phrase,
  plainText,
  row,
  type Size,
  SURFACE,
  safeArea,
  screen,
  scrollArea,
  TEXT,
  TONE,
  unSafeArea,
  well,
} from '@/ui/kit'
import { UIConfirmBigController, UIConfirmController } from './confirm-controller'

const surface = SURFACE.night

function dialog([width, height]: Size, align: TextAlign, ...extras: Child[]): Node[] {
  // For a panel of 1000 by 540 the well is 904 by 272 and the text area 792 by 224. At any height
  // the well ends 88 below the panel's top and 180 above its bottom, which leaves room for the
  // title and the buttons.
  const page = { y: 46, size: [width - 96, height - 268] } as const
  const [textWidth, textHeight] = [page.size[0] - 112, page.size[1] - 48]
  const body = paragraph('Content', '', { width: textWidth, fontSize: 32, align })
  const main = panel(
    'MainNode',
    { size: [width, height], surface, title: '' },
    well('Well', { ...page, surface }),
    scrollArea('ScrollView', { y: page.y - 3, size: [textWidth, textHeight], bar: surface.wellLip, by: 'keys' }, body),
    row(
      'ButtonNode',
      { y: 98 - height / 2, gap: 48 },
      button('ConfirmBtn', '', { width: 380, tone: TONE.main, hint: 'R', priority: 1 }),
      button('CancelBtn', '', { width: 380, tone: surface.button, hint: 'Esc' }),
    ),
  )
  const cat = catFigure({ x: width / 2 - 110, y: height / 2 + 26, scale: 1.4 })
  const back = button('BackBtn', phrase('common_back'), {
    x: -724,
    y: -36,
    width: 344,
    hint: 'Esc',
    tone: surface.button,
  })
  return [unSafeArea(dimmer()), safeArea(cat, main, edgeGroup('up', back), extras)]
}

const cloudSaveTip = () =>
  plainText('CloudSaveTip', phrase('cloud_save_tip'), { y: -350, width: 1600, color: TEXT.gold })

export const screens: ScreenTable = {
  // This controller sets `CloudSaveTip` active or not at each opening, so its dialog must contain
  // that node; the big one does not look for it.
  UIConfirmController: () => screen('UIConfirm', UIConfirmController, dialog([1000, 540], 'center', cloudSaveTip())),
  UIConfirmBigController: () => screen('UIConfirmBig', UIConfirmBigController, dialog([1400, 720], 'left')),
}
