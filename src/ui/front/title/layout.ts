/*
 * Builds the node tree of the title and offers it under its controller's name. It settles place,
 * size and look, while the menu component and the controller decide which buttons show and what
 * they do. They find the nodes by name and path, so a node that is renamed or moved here has to be
 * followed there. The black cover comes last and opaque, and hides the rest until the controller
 * fades it.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { Const } from '@/data/vocab'
import { assets, Blocker, type Node, node, sprite, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { catFigure, charaFigure } from '@/ui/common/figures'
import {
  BLEED,
  type ButtonOptions,
  bigText,
  button,
  edgeGroup,
  iconButton,
  inset,
  phrase,
  picture,
  plainText,
  plate,
  pressable,
  row,
  SURFACE,
  safeArea,
  screen,
  slab,
  TEXT,
  TONE,
  TYPE,
  unSafeArea,
} from '@/ui/kit'
import { CommonShakeAnim } from '@/ui/widgets/idle-motions'
import { bubbleBackground } from '../bubbles/bubble-background'
import { TITLE_HEROES } from '../fetch-ahead'
import type { CornerName } from './corner-buttons'
import { CODE_AT_REST, GroupCode } from './group-code'
import { type MenuButton, TitleMenu } from './menu'
import { UILoginController } from './title-controller'

const MENU_WIDTH = 500
/** All levels share these rows, so that the next level's button appears under the one that was pressed. */
const ROW_Y = [84, -52, -168, -284, -400]
const QUIET = SURFACE.night

/**
 * A button missing here is a type error. Several buttons may share a row because they belong to
 * different levels: LoginBtn, SinglePlayBtn and LocalPlayBtn all stand in row 0, at y 84. BackBtn
 * keeps to row 4, where ExitBtn is, even when rows above it are empty.
 */
const MENU: Record<MenuButton, [row: number, label: TextKey, icon?: ScreenPicture]> = {
  LoginBtn: [0, 'game_login'],
  SettingBtn: [1, 'game_setting', 'sign_settings'],
  BookBtn: [2, 'book_title', 'sign_book'],
  RecordBtn: [3, 'record_title', 'sign_trophy'],
  ExitBtn: [4, 'game_exit', 'sign_exit'],
  SinglePlayBtn: [0, 'game_single_play'],
  MultiPlayBtn: [1, 'game_multi_play', 'title_friends'],
  LocalPlayBtn: [0, 'game_local_play'],
  NpcPlayBtn: [1, 'game_npc_play_new', 'sign_skull'],
  OnlinePlayBtn: [2, 'game_online_play', 'title_world'],
  BackBtn: [4, 'common_back', 'title_back'],
}

/** Light falls off in rings, as it does around the moon. */
const LIGHT = '#ffb52e3c'
/**
 * The colour is translucent, so plates laid over each other grow stronger towards the middle.
 */
const innerLight = (side: number, end: number) =>
  plate('Inner', LIGHT, 44, { with: [inset(end, { left: side, right: side })] })

/**
 * All buttons start inactive, and `TitleMenu.show` turns on those of one level. The light is the
 * first child, so the buttons are drawn over it. The column's x is 286, half of its width of 500
 * plus a margin of 36.
 */
function menu(): Node {
  const first: Partial<ButtonOptions> = { height: 'large', tone: TONE.main, focusPriority: 1 }
  // Spreading `false` adds nothing, so only the buttons of row 0 become large, get the main tone
  // and take priority for the focus.
  const buttons = Object.entries(MENU).map(([name, [place, label, icon]]) =>
    button(name, phrase(label), { y: ROW_Y[place], width: MENU_WIDTH, icon, active: false, ...(place === 0 && first) }),
  )
  const light = plate('BtnSelectedLight', LIGHT, 54, { y: ROW_Y[0] }, innerLight(16, 6), innerLight(32, 12))
  return node('Menu', { x: MENU_WIDTH / 2 + 36, with: [use(TitleMenu)] }, light, buttons)
}

/** Chinese and Japanese players get a line in their own script under the Latin letters. */
const logo = () =>
  node(
    'Title',
    { x: 540, y: 352, scale: 0.92 },
    picture('Shadow', 'logo', { y: -14, color: '#150b2660' }),
    picture('Logo', 'logo', { with: [use(CommonShakeAnim, { isLongPace: true })] }),
    node(
      'Local',
      { x: 300, y: -178, scale: 0.66 },
      picture('Chinese', 'logo_chinese'),
      picture('Japanese', 'logo_japanese'),
    ),
  )

/**
 * The name is typed as a `CornerName`, so a button without an entry in the corner table does not
 * compile.
 */
const textButton = (name: CornerName, label: TextKey, width = 220) =>
  button(name, phrase(label), { width, height: 'small', tone: QUIET })

const linkButton = (name: CornerName, file: ScreenPicture) => iconButton(name, file, { side: 76 })

/** Whoever runs the community adds a picture "group_code" to the recipes. */
function groupButton(): Node {
  const group = linkButton('GroupBtn', 'title_friends')
  if (!assets.has('ui/group_code', 'spriteFrame')) return group
  // `GroupCode` looks for a child called "Code", so the two are added together or, without the
  // picture, not at all.
  group.addChild(sprite('Code', 'ui/group_code', { x: -64, y: 40, anchor: [1, 1], ...CODE_AT_REST }))
  group.addComponent(GroupCode)
  return group
}

/**
 * The outer node takes the press and "Flight" carries what is seen. The controller bobs only
 * "Flight", so the area to press stays still.
 */
const news = () =>
  node(
    'NewsBtn',
    { x: -122, y: -40, size: [244, 140], with: [pressable()] },
    node(
      'Flight',
      {},
      picture('Bat', 'news_bat', { y: 160 }),
      slab(
        'Sign',
        { size: [244, 140], tone: SURFACE.shop.button, radius: 24 },
        bigText('Title', phrase('news_title'), { y: 42, fontSize: 32, width: 212 }),
        plainText('Topic', phrase('news_new_content'), { y: 2, fontSize: TYPE.small, color: TEXT.ink, width: 212 }),
        plainText('When', phrase('news_coming_soon'), { y: -30, fontSize: TYPE.small, color: TEXT.ink, width: 212 }),
      ),
    ),
  )

/**
 * The negative x scale mirrors the first figure. "Tilly" is a node of its own around the cat
 * because the controller bobs it by that name.
 */
const scene = () =>
  unSafeArea(
    plate('Night', '#2b1b57', 0, { size: BLEED, with: [use(Blocker)] }),
    picture('Scene', 'title_scene'),
    bubbleBackground(),
    charaFigure(TITLE_HEROES.demonLord, { x: 590, y: -290, scale: [-2.1, 2.1] }),
    charaFigure(TITLE_HEROES.courier, { x: 250, y: -290, scale: 2.5 }),
    node('Tilly', { x: -4, y: -270 }, catFigure({ scale: 1.15 })),
  )

/**
 * The corner buttons are all built here, whatever the package; the controller then switches each
 * on or off by its `isShown`. The names "Links" and "Corner" only group them, since the controller
 * searches the whole tree for buttons.
 */
const title = () =>
  screen(
    'UILogin',
    UILoginController,
    scene(),
    safeArea(
      edgeGroup(
        'left',
        logo(),
        menu(),
        plainText('Version', `v${Const.APP_VERSION}`, {
          x: 36,
          y: -496,
          align: 'left',
          fontSize: TYPE.small,
          color: TEXT.soft,
        }),
      ),
      edgeGroup(
        'right',
        // A hidden button leaves no gap: its neighbour moves into its place.
        row(
          'Links',
          { y: 448, anchor: [1, 0.5], gap: 28 },
          button('AgeTipBtn', '12+', { width: 120, height: 'small', tone: TONE.blue }),
          linkButton('SocialBtn', 'title_heart'),
          linkButton('VideoBtn', 'title_video'),
          linkButton('ChatBtn', 'title_chat'),
          groupButton(),
        ),
        news(),
        row(
          'Corner',
          { y: -468, anchor: [1, 0.5], gap: 24 },
          textButton('LanguageBtn', 'login_language', 200),
          textButton('CreditBtn', 'game_credits', 190),
          textButton('ReportBtn', 'login_report', 180),
          textButton('HelpTranslationBtn', 'login_help_translation', 270),
          textButton('PrivacyBtn', 'login_privacy'),
          textButton('ChangeSaveBtn', 'change_save_title', 240),
          textButton('CloudSaveBtn', 'cloud_save_title', 240),
        ),
      ),
    ),
    plate('BlackCover', '#000000', 0, { size: BLEED, opacity: 255 }),
  )

/**
 * The table holds the function and not a node, so each call builds a new tree.
 */
export const screens: ScreenTable = { UILoginController: title }
