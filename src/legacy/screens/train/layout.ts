/*
 * Builds the overlay for the training battle: a plate with four readings, a tab button and a grid
 * of keys that the tab button shows or hides. The controller fills the readings and the camera
 * key's label, and it finds each node by name.
 */
import type { Node } from '@/engine'
import { bigText, grid, iconButton, plainText, plate, pressable, SURFACE, screen, slab, TEXT, TYPE } from '@/ui/kit'
import { SPANS, UITrainController } from './train-controller'

/** The battle runs on beneath, so the buttons take no focus. */
const key = (name: string, words: string) =>
  slab(
    name,
    { size: [150, 64], tone: SURFACE.night.button, radius: 16, depth: 8, with: [pressable({ focus: false })] },
    bigText('Label', words, { y: 4, fontSize: TYPE.body, width: 130 }),
  )

/**
 * Starts blank. The lines share a left edge and stand 42 apart, from 63 down to -63.
 */
const line = (name: string, y: number, color = TEXT.bright) =>
  plainText(name, '', { x: -180, y, color, align: 'left', width: 360 })

/**
 * Seven spans, the reset key and the camera key fill a grid of three by three. "BossButton1"
 * belongs to the first span, a numbering the controller repeats.
 */
export const trainScreen = (): Node =>
  screen(
    'UITrain',
    UITrainController,
    plate('InfoNode', '#150b26c0', 20, { x: 720, y: 200, size: [400, 190] }, [
      line('Label1', 63),
      line('Label2', 21),
      line('Label3', -21),
      line('Label5', -63, TEXT.gold),
    ]),
    iconButton('TabBtn', 'sign_skull', { x: 876, y: 40, focus: false }),
    grid(
      'BossNode',
      { x: 670, y: -160, columns: 3, gap: 24 },
      SPANS.map((span, index) => key(`BossButton${index + 1}`, `${span}s`)),
      key('BossButton8', '重置'),
      key('CameraButton', ''),
    ),
  )
