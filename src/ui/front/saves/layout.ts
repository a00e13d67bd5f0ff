/*
 * Builds the node trees of the two slot screens and lists them under their controllers' names.
 * Both share one window with a title, three rows and a way back; they differ in the controls of a
 * row and in the tip that only the cloud has. The controllers look nodes up by paths such as
 * SafeArea/Panel/Slots, so a node renamed here must be renamed there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Child, type Node, node } from '@/engine'
import type { TextKey } from '@/texts/keys'
import { catFigure } from '@/ui/common/figures'
import {
  bar,
  bigText,
  button,
  dimmer,
  edgeGroup,
  hug,
  INK,
  icon,
  panel,
  paragraph,
  phrase,
  plainText,
  plate,
  safeArea,
  screen,
  stamp,
  TEXT,
  TONE,
  unSafeArea,
  well,
} from '@/ui/kit'
import { UIChangeSaveController } from './change-save-controller'
import { UICloudSaveController } from './cloud-save-controller'

/**
 * The order gives the slot numbers, from 0 at the top. Steps of 176 between rows 156 high leave
 * gaps of 20.
 */
const ROW_YS = [168, -8, -184]
const TEXT_PLACE = { x: -420, align: 'left', width: 360 } as const

/**
 * The controls come as a function because each row needs nodes of its own, while the extras are
 * made once for the whole window.
 */
function slotsWindow(title: TextKey, controls: () => Node[], ...extras: Child[]): Node[] {
  const rows = ROW_YS.map((y, slot) =>
    well(
      `Slot${slot}`,
      { y, size: [1160, 156] },
      icon('Sign', 'sign_save', 96, { x: -500, y: -3 }),
      bigText('Name', '', { ...TEXT_PLACE, y: 24 }),
      plainText('Detail', '', { ...TEXT_PLACE, y: -34, color: TEXT.soft }),
      controls(),
    ),
  )
  const back = button('BackBtn', phrase('common_back'), {
    x: -724,
    y: -36,
    width: 344,
    hint: 'Esc',
    opacity: 255,
    focusPriority: 1,
  })
  return [
    unSafeArea(dimmer()),
    safeArea(
      catFigure({ x: 500, y: 346, scale: 1.4 }),
      panel('Panel', { size: [1256, 640], title: phrase(title) }, node('Slots', {}, rows)),
      edgeGroup('up', back),
      extras,
    ),
  ]
}

/**
 * ChangeBtn and Current share the place at x 404, as the controller shows just one of them in a
 * row.
 */
const localControls = () => [
  bar('Progress', { x: 84, y: -3, size: [260, 28], tone: TONE.gold }),
  button('ChangeBtn', phrase('change_save_change'), { x: 404, width: 288 }),
  stamp('Current', phrase('common_current'), { x: 404, y: -3, fontSize: 36, width: 220 }),
]

const cloudControls = () => [
  button('UploadBtn', phrase('cloud_save_upload'), { x: 100, width: 280, icon: 'sign_upload', fontSize: 32 }),
  button('DownloadBtn', phrase('cloud_save_download'), {
    x: 408,
    width: 280,
    icon: 'sign_download',
    fontSize: 32,
    tone: TONE.teal,
  }),
]

/**
 * The label starts empty: its text depends on where the copies are kept, which the controller asks
 * when it opens.
 */
const cloudTip = () =>
  plate(
    'Tip',
    INK,
    24,
    { y: -416, size: [1256, 0] },
    paragraph('Label', '', { width: 1180, align: 'center', color: TEXT.gold, with: [hug({ padY: 20 })] }),
  )

/**
 * Screens are opened by these keys; openCloudSaves, for one, passes the second.
 */
export const screens: ScreenTable = {
  UIChangeSaveController: () =>
    screen('UIChangeSave', UIChangeSaveController, slotsWindow('change_save_title', localControls)),
  UICloudSaveController: () =>
    screen('UICloudSave', UICloudSaveController, slotsWindow('cloud_save_title', cloudControls, cloudTip())),
}
