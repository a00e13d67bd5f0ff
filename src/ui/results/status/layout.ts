/*
 * Builds the node tree of the status screen: a wallpaper behind, both pages, and the title, back
 * button and switches over them. The title is empty here because the controller writes the player
 * into it whenever a page is shown.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { node } from '@/engine'
import { button, edgeGroup, phrase, ribbon, safeArea, screen, TONE, unSafeArea, wallpaper } from '@/ui/kit'
import { pageSwitch, playerSwitch, propertyPage, skillPage } from '../pages/layout'
import { UIBattleStatusController } from './status-controller'

/**
 * The hint names Esc only, though the controller lets Tab press the same button.
 */
const status = () =>
  screen(
    'UIBattleStatus',
    UIBattleStatusController,
    unSafeArea(wallpaper()),
    safeArea(
      node('Pages', {}, skillPage(), propertyPage()),
      edgeGroup(
        'up',
        ribbon('Title', '', { y: -46, tone: TONE.purple }),
        button('Back', phrase('common_back'), {
          x: -776,
          y: -36,
          width: 240,
          height: 'small',
          hint: 'Esc',
          anyColumn: true,
        }),
        pageSwitch(),
      ),
      playerSwitch(),
    ),
  )

export const screens: ScreenTable = { UIBattleStatusController: status }
