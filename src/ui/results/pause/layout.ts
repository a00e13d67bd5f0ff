/*
 * Builds the node tree of the pause screen: a dimmer behind, lists at both sides, a badge and the
 * report button above, the menu and the auto-play group below. The node names form the paths by
 * which UIBattlePauseController finds its nodes, such as DownNode/Menu/ContinueBtn, so a rename
 * has to be made in both places. Texts that are empty here are filled in by the controller when it
 * refreshes.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Node, node } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { blessPanels, erosionPanel } from '@/ui/build/lists/layout'
import { challengeBadge } from '@/ui/common/challenge-badge'
import { catFigure } from '@/ui/common/figures'
import {
  bigText,
  button,
  dimmer,
  divider,
  edgeGroup,
  icon,
  panel,
  phrase,
  plainText,
  SURFACE,
  safeArea,
  screen,
  TEXT,
  TONE,
  unSafeArea,
} from '@/ui/kit'
import { UIBattlePauseController } from './pause-controller'

const surface = SURFACE.night
const BUTTON_WIDTH = 480
/**
 * Width and height of each side list; half the width, 240, also sets it inwards from its edge.
 */
const LISTS = [480, 600] as const

function menu(): Node {
  // The entries stand 106 apart, from 18 down to -406. Their order matters to the arrow keys:
  // three steps down from Continue reach Replay.
  const entry = (name: string, key: TextKey, sign: ScreenPicture, y: number) =>
    button(name, phrase(key), { y, width: BUTTON_WIDTH, icon: sign })
  return panel(
    'Menu',
    { y: 480, size: [608, 968], surface, title: '' },
    plainText('Chapter', '', { y: 398, width: BUTTON_WIDTH, color: TEXT.soft }),
    bigText('Day', '', { y: 336, fontSize: 72, width: BUTTON_WIDTH, color: TEXT.gold, shade: TONE.gold.lip }),
    plainText('Time', '', { y: 272, width: BUTTON_WIDTH }),
    divider('Divider', BUTTON_WIDTH, surface.light, { y: 236 }),
    button('ContinueBtn', phrase('game_continue'), {
      y: 144,
      width: BUTTON_WIDTH,
      height: 'large',
      tone: TONE.main,
      hint: 'Esc',
      focusPriority: 1,
    }),
    entry('SettingBtn', 'game_setting', 'sign_settings', 18),
    entry('BookBtn', 'book_title', 'sign_book', -88),
    entry('ReplayBtn', 'game_replay_day', 'sign_refresh', -194),
    entry('BackBtn', 'game_give_up', 'sign_thumb_down', -300),
    entry('ExitBtn', 'game_exit', 'sign_exit', -406),
  )
}

/**
 * The button gets no phrase because its text changes with the state. The controller hides the
 * whole group online, in a multiplayer run and while the tutorial is needed.
 */
const autoPlay = () =>
  node(
    'Auto',
    { x: 656, y: 114 },
    icon('Flame', 'sign_flame', 150, { x: -30, y: 96 }),
    catFigure({ x: 120, y: 78, scale: 1.2 }),
    button('Btn', '', { width: BUTTON_WIDTH, fontSize: 32 }),
  )

const pause = () =>
  screen(
    'UIBattlePause',
    UIBattlePauseController,
    unSafeArea(dimmer()),
    safeArea(
      edgeGroup('left', node('Lists', { x: LISTS[0] / 2, y: 98, size: LISTS }, erosionPanel({ size: LISTS }))),
      edgeGroup('right', node('Lists', { x: -LISTS[0] / 2, y: 98, size: LISTS }, blessPanels({ size: LISTS }))),
      edgeGroup(
        'up',
        challengeBadge({ x: -852, y: -30 }),
        button('ReportBtn', phrase('login_report'), { x: 786, y: -30, width: 220, height: 'small' }),
      ),
      edgeGroup('down', menu(), autoPlay()),
    ),
  )

export const screens: ScreenTable = { UIBattlePauseController: pause }
