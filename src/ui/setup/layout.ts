/*
 * Assembles the node tree of the setup screen: a backdrop that may reach past the safe area and,
 * inside it, a shared show view, the Back button and a stack of pages. Panels hang in edge groups,
 * so each position is measured from the edge the panel belongs to, and the shared constants keep
 * panels and buttons flush with one another. The builders only place views; `UIMainController`
 * sits on the root. The table at the end hands out the builder itself, so nodes come into being
 * only when it is called.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Child, type Node, node } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { blocker, edgeGroup, inset, phrase, safeArea, screen, unSafeArea } from '@/ui/kit'
import { backdrop } from './backdrop'
import { BELOW_BAR, DETAILS, LIST_WIDTH, PANEL_GAP, ROOM, SUMMARY, themedButton } from './blocks'
import { avatarView } from './chara/avatar-view'
import { classView } from './chara/class-view'
import { charaInfoView } from './chara/info-view'
import { charaSelectView } from './chara/select-view'
import { BAR, mainPage } from './main/page-layout'
import { showView } from './main/show-view'
import { type PageName, UIMainController } from './main-controller'
import { blessView } from './points/bless-view'
import { erosionView } from './points/erosion-view'
import { difficultyInfoView } from './stage/difficulty-info-view'
import { difficultySelectView } from './stage/difficulty-select-view'
import { instanceInfoView } from './stage/instance-info-view'
import { instanceSelectView } from './stage/instance-select-view'
import { weaponDescView } from './weapon/desc-view'
import { weaponInfoView } from './weapon/info-view'
import { weaponSelectView } from './weapon/select-view'

const STAGE_LIST_WIDTH = 720
/**
 * Left edge of the first button after Back, measured from the middle of the room, as x is in an
 * upper or lower edge group.
 */
const BESIDE_CLOSE = -ROOM.width / 2 + BAR.closeWidth + PANEL_GAP
/**
 * Back, one gap and one tool add up to the list's width, so the first tool ends flush with the
 * list panel below it.
 */
const TOOL_WIDTH = LIST_WIDTH - BAR.closeWidth - PANEL_GAP

/** Where the panels stand within their edge groups. */
const LIST = { x: LIST_WIDTH / 2, y: (BELOW_BAR - ROOM.height) / 2, size: [LIST_WIDTH, BELOW_BAR] } as const
/**
 * Flush with the right and upper edges of the room, while the list is flush with the left and
 * lower ones.
 */
const RIGHT = { x: -DETAILS.width / 2, y: (ROOM.height - DETAILS.height) / 2 }
const BELOW = { x: (ROOM.width - SUMMARY.width) / 2, y: SUMMARY.height / 2 }

/**
 * Built inactive, so a page stays unseen until something switches it on.
 */
const page = (name: PageName, ...children: Child[]): Node => node(name, { active: false, with: [inset()] }, children)

/** The buttons that follow Back along the upper edge. */
function tools(...buttons: [name: string, key: TextKey, icon: ScreenPicture][]): Node {
  // Positions are centres: index 0 lies half a button right of `BESIDE_CLOSE`, and each further
  // one a button and a gap on.
  const place = (index: number) => BESIDE_CLOSE + TOOL_WIDTH / 2 + index * (TOOL_WIDTH + PANEL_GAP)
  return edgeGroup(
    'up',
    buttons.map(([name, key, icon], index) =>
      themedButton(name, phrase(key), { x: place(index), y: BAR.y, width: TOOL_WIDTH, icon }),
    ),
  )
}

/**
 * Each view must already be positioned for its edge: `LIST` suits only the left group, `RIGHT` the
 * right one and `BELOW` the lower one.
 */
function loadoutPage(name: PageName, views: { list: Node; details: Node; summary: Node }): Node {
  return page(
    name,
    tools(['RandomBtn', 'common_random', 'sign_dice']),
    edgeGroup('left', views.list),
    edgeGroup('right', views.details),
    edgeGroup('down', views.summary),
  )
}

function stagePages(): Node[] {
  const size = [STAGE_LIST_WIDTH, BELOW_BAR] as const
  // Meant for the lower group, where x counts from the middle and y from the bottom. The Instance
  // list takes the same place in the left group, where x counts from the left edge instead.
  const onLeft = { x: (STAGE_LIST_WIDTH - ROOM.width) / 2, y: BELOW_BAR / 2, size }
  return [
    page(
      'Instance',
      edgeGroup('left', instanceSelectView({ x: STAGE_LIST_WIDTH / 2, y: LIST.y, size })),
      edgeGroup('right', instanceInfoView({ x: -440, y: -332, size: [880, 320] })),
    ),
    page('Difficulty', edgeGroup('down', difficultySelectView(onLeft), difficultyInfoView({ x: 456, y: 500 }))),
  ]
}

function pointPages(): Node[] {
  // The tuple is readonly because of `as const`, while `tools` takes mutable ones, hence the
  // spread copies on both pages.
  const reset = ['ResetBtn', 'common_reset', 'sign_refresh'] as const
  return [
    page(
      'Erosion',
      tools([...reset], ['ToBlessBtn', 'main_change_custom_bless', 'sign_sun']),
      edgeGroup('down', erosionView()),
    ),
    page(
      'Bless',
      tools([...reset], ['ToErosionBtn', 'main_change_custom_difficulty', 'sign_skull']),
      edgeGroup('down', blessView()),
    ),
  ]
}

function runSetup(): Node {
  const close = themedButton('CloseBtn', phrase('common_back'), {
    x: (BAR.closeWidth - ROOM.width) / 2,
    y: BAR.y,
    width: BAR.closeWidth,
    hint: 'Esc',
    toneOf: ({ back }) => back,
  })
  // Comes last in the screen and outside the safe area, so that once active it lies over all the
  // pages and the Back button.
  const startBlocker = blocker({ active: false })
  startBlocker.name = 'StartBlocker'
  return screen(
    'UIMain',
    UIMainController,
    unSafeArea(backdrop()),
    safeArea(
      showView(),
      avatarView(),
      edgeGroup('up', close),
      mainPage(),
      loadoutPage('Chara', { list: charaSelectView(LIST), details: classView(RIGHT), summary: charaInfoView(BELOW) }),
      loadoutPage('Weapon', {
        list: weaponSelectView(LIST),
        details: weaponDescView(RIGHT.y),
        summary: weaponInfoView(BELOW),
      }),
      stagePages(),
      pointPages(),
    ),
    startBlocker,
  )
}

export const screens: ScreenTable = { UIMainController: runSetup }
