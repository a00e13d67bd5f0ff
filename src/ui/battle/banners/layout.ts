/*
 * Builds the node trees of two banners, the day's and the boss's, and ties each to its controller.
 * Texts start empty here. The day's are written later through paths such as 'UnSafeArea/DayLabel',
 * so a node renamed here must be renamed there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Node, node, sprite } from '@/engine'
import { BLEED, dimmer, hug, INK, icon, pin, plainText, plate, screen, TONE, unSafeArea } from '@/ui/kit'
import { UIBattleBossTipController } from './boss-tip-controller'
import { dashedTitle } from './dashed-title'
import { UIBattleDayTipController } from './day-tip-controller'

const WIDEST_LINE = 1500
const BAND_WIDTH = 2300
const TILT = 6
const BACKDROP = '#150b26cb'
const BOSS_TITLE = { fontSize: 84, width: 1080 }

/** A sentence on a dark plate that grows with it. */
const linePlate = (name: string, y: number, ...line: Node[]) => plate(name, `${INK}d1`, 34, { y, size: [0, 72] }, line)

/**
 * Builds a new tree on each call, so a copy made just to prepare texts can be destroyed without
 * touching a banner on the screen.
 */
export const dayTip = () =>
  screen(
    'UIBattleDayTip',
    UIBattleDayTipController,
    unSafeArea(
      dashedTitle('DayLabel', { y: 256, fontSize: 104, width: WIDEST_LINE }),
      linePlate(
        'TimeNode',
        148,
        plainText('EndTimeLabel', '', { fontSize: 44, width: WIDEST_LINE, with: [hug({ padX: 40 })] }),
        // On a badge, or it would pass for an enemy that is there already.
        plate('Newcomer', `${INK}d1`, 60, { y: 14, active: false, size: [120, 120], with: [pin({ right: -132 })] }),
      ),
    ),
  )

/** One stripe of a band, between two lines of ink. */
function stripe(name: string, color: string, y: number, height: number): Node[] {
  // The ink is 16 higher than the colour and lies beneath it, so a rim of 8 shows above and below.
  return [
    plate('Ink', INK, 0, { y, size: [BAND_WIDTH, height + 16] }),
    plate(name, color, 0, { y, size: [BAND_WIDTH, height] }),
  ]
}

/**
 * With `i` from 0 to 14, x runs from -1050 to 1050 in steps of 150, centred on the band.
 */
const skulls = (y: number) =>
  Array.from({ length: 15 }, (_, i) => icon('Skull', 'boss_skull', 56, { x: (i - 7) * 150, y, opacity: 150 }))

/**
 * Later children are drawn over earlier ones, so the bands lie over the dimmer and the boss over
 * the bands. The name and the description share the front band's tilt of 6 degrees, while the back
 * band is turned by 10.
 */
const bossTip = () =>
  screen(
    'UIBattleBossTip',
    UIBattleBossTipController,
    unSafeArea(
      node(
        'AllNode',
        {},
        dimmer(BACKDROP),
        node(
          'Bg',
          { angle: TILT + 4 },
          stripe('Sprite', TONE.red.light, 0, 520),
          stripe('Sprite2', TONE.red.light, 312, 28),
        ),
        node(
          'Front',
          { y: -20, angle: TILT },
          stripe('Sprite', TONE.red.lip, 20, 380),
          stripe('Sprite2', TONE.red.lip, -250, 84),
          skulls(-250),
        ),
        sprite('BossImg2', null, { x: 720, y: 170, scale: 1.15 }),
        sprite('BossImg', null, { x: 560, y: 50, scale: 1.6 }),
        node('NameNode', { x: -340, y: 20, angle: TILT }, dashedTitle('NameLabel', BOSS_TITLE)),
        node(
          'DescNode',
          { x: -330, y: -90, angle: TILT },
          linePlate('Plate', 0, plainText('DescLabel', '', { fontSize: 38, width: 1000, with: [hug({ padX: 36 })] })),
          dashedTitle('SecondName', { ...BOSS_TITLE, y: 24, active: false }),
        ),
      ),
      plate('BlackBg2', BACKDROP, 0, { size: BLEED, opacity: 0 }),
    ),
  )

export const screens: ScreenTable = { UIBattleDayTipController: dayTip, UIBattleBossTipController: bossTip }
