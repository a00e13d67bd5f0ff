/*
 * Builds the node trees of an older title screen and of a loading cover. The names in the title
 * tree are a contract with its controller, which looks up the eight "Bg" layers, the version
 * label, the login button and the black cover by path. Layers are listed from the back to the
 * front, and each one's position here is the resting point it drifts around.
 */
import { type Node, node, sprite } from '@/engine'
import { catFigure, charaFigure } from '@/ui/common/figures'
import { iconPath } from '@/ui/common/icons'
import { transitionCover } from '@/ui/dialogs/transition/layout'
import {
  button,
  dimmer,
  phrase,
  picture,
  plainText,
  plate,
  safeArea,
  screen,
  TONE,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { UILoadingNoviceController, UILoginOldController } from './controllers'

/** Wider than the canvas by more than any layer drifts. */
const WIDTH = 2200

/**
 * The slope hangs down from its top edge, so `top` is where it starts and the crest straddles that
 * edge from 30 above it.
 */
function ridge(name: string, top: number, color: string): Node {
  const crest = picture('Crest', 'dusk_wave', { y: 30, size: [WIDTH, 80], color })
  return node(name, { y: top }, crest, plate('Slope', color, 0, { size: [WIDTH, 800], anchor: [0.5, 1] }))
}

/**
 * Stands the enemies 190 apart and lifts every second one by 40: x is 0, 190, 380, 570 and y is 0,
 * 40, 0, 40.
 */
const enemy = (id: number, index: number) =>
  sprite('Enemy', iconPath('enemy', id), { x: 190 * index, y: 40 * (index % 2), size: [170, 170] })

/**
 * "UnSafeArea2" comes last so that its black cover lies over everything until the controller has
 * faded it out.
 */
export const parallaxTitleScreen = (): Node =>
  screen(
    'UILoginOld',
    UILoginOldController,
    unSafeArea(
      wallpaper(),
      picture('BgBack4', 'dusk_sun', { x: 420, y: 140, color: '#ffd98a' }),
      ridge('BgBack3', 20, '#6a3f8f'),
      ridge('BgBack2', -70, '#55337f'),
      ridge('BgBack1', -160, '#42286c'),
      node('BgEnemy', { x: 260, y: -130 }, [101, 102, 103, 104].map(enemy)),
      ridge('BgGround', -290, '#2c1d57'),
      node(
        'BgChara',
        { x: -520, y: -200 },
        charaFigure(101, { scale: 2.4 }),
        catFigure({ x: -240, y: -60, scale: 1.1 }),
      ),
      ridge('BgFront', -470, '#150b26'),
    ),
    safeArea(
      picture('Logo', 'logo', { x: -420, y: 320, scale: 0.8 }),
      node(
        'BtnNode',
        { y: -380 },
        button('LoginBtn', phrase('game_login'), { width: 460, height: 'large', tone: TONE.main }),
      ),
      plainText('VersionLabel', '', { x: 896, y: -500, align: 'right' }),
    ),
    node('UnSafeArea2', {}, dimmer('#000000')),
  )

export const noviceLoadingScreen = (): Node => transitionCover('UILoadingNovice', UILoadingNoviceController)
