/*
 * Builds the node tree of the settings screen and offers it to the screen table. The window holds
 * a column of six tabs beside five pages that share one place, since both name tabs lead to the
 * same page. Nothing here reacts to input: `UISettingController` finds tabs, pages and buttons by
 * node name and path, so a node renamed or moved here must be changed there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { Button, type Node, node, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { catFigure } from '@/ui/common/figures'
import {
  BLEED,
  bigText,
  button,
  edgeGroup,
  icon,
  panel,
  phrase,
  plainText,
  plate,
  ribbon,
  safeArea,
  screen,
  TEXT,
  TONE,
  tab,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { basePage } from './base-page'
import { battlePage } from './battle-page'
import { controlPage } from './control-page'
import { languagePage } from './language-page'
import { namePage } from './name-page'
import type { SettingType } from './setting-type'
import { UISettingController } from './settings-controller'
import { touchEditor } from './touch-editor'

const TAB_X = -724
const TAB_WIDTH = 344
const PANEL_X = 186

/**
 * The type is also the name of the tab's node, from which the controller gets the `SettingType`
 * back. Tabs stand 120 apart; the wider step from -56 to -250 leaves room for the heading of the
 * name tabs at -170.
 */
const TABS: readonly [type: keyof typeof SettingType, label: TextKey, sign: ScreenPicture, y: number][] = [
  ['BASE', 'setting_tab_base', 'sign_settings', 304],
  ['BATTLE', 'setting_tab_battle', 'sign_swords', 184],
  ['CONTROL', 'setting_tab_control', 'sign_gamepad', 64],
  ['LANGUAGE', 'setting_tab_language', 'sign_globe', -56],
  ['NAME_MINION', 'name_tab_minion', 'sign_summon', -250],
  ['NAME_ENEMY', 'name_tab_enemy', 'sign_skull', -370],
]

function settingsWindow(): Node {
  const tabs = TABS.map(([type, label, sign, y]) => tab(type, phrase(label), { y, width: TAB_WIDTH, icon: sign }))
  const pages = [basePage(), battlePage(), controlPage(), languagePage(), namePage()]
  return node(
    'Window',
    {},
    node('Tabs', { x: TAB_X }, tabs),
    plainText('NamesTitle', phrase('name_title'), { x: TAB_X, y: -170, width: TAB_WIDTH, color: TEXT.soft }),
    catFigure({ x: -340, y: 408, scale: 1.05 }),
    panel('Panel', { x: PANEL_X, y: -52, size: [1420, 880] }, node('Pages', { x: -14, y: -4 }, pages)),
    ribbon('Title', phrase('game_setting'), { x: PANEL_X, y: 436, tone: TONE.purple }),
  )
}

/** A click anywhere on it gives the binding up. */
function bindPrompt(): Node {
  // Starts inactive. The controller shows it when the controls page emits 'bind' and hides it once
  // the binding has changed or been given up.
  return plate(
    'BindPrompt',
    '#150b26e6',
    0,
    { size: BLEED, active: false, with: [use(Button)] },
    icon('Sign', 'sign_gamepad', 200, { y: 130 }),
    bigText('Label', phrase('setting_bind_button'), { y: -40, width: 1600 }),
    plainText('Cancel', phrase('setting_bind_cancel'), { y: -130, width: 1600, color: TEXT.soft }),
  )
}

/**
 * The controller's paths begin with the areas made here: the touch editor lies in the unsafe area,
 * the window and the two buttons in the safe area, and the prompt directly under the root.
 */
const settings = () =>
  screen(
    'UISetting',
    UISettingController,
    unSafeArea(wallpaper(), touchEditor()),
    safeArea(
      settingsWindow(),
      edgeGroup(
        'up',
        button('BackBtn', phrase('common_save_back'), { x: TAB_X, y: -36, width: TAB_WIDTH, hint: 'Esc' }),
        button('ResetBtn', phrase('common_reset'), { x: 746, y: -36, width: 300, icon: 'sign_refresh' }),
      ),
    ),
    bindPrompt(),
  )

/**
 * The key is the name by which `openSettings` opens the screen; the root node has another name,
 * UISetting.
 */
export const screens: ScreenTable = { UISettingController: settings }
