/*
 * Builds the loadout screen: the character with its stats, the lists to choose from, the bound
 * skills and the buttons. The tree is static, and `UIPrepareController` fills it by node path, so
 * names must change in both places together. The stat rows come from the controller's `STAT_ROWS`,
 * combined by index with the looks kept here. The character and main skill lists are laid out in
 * the same place, and the controller moves them in and out.
 */
import { type ComponentClass, type Node, node, sprite, WHITE_FRAME } from '@/engine'
import {
  bigText,
  button,
  column,
  INK,
  icon,
  itemIcon,
  paragraph,
  phrase,
  picture,
  plate,
  recycledList,
  row,
  type Sized,
  SURFACE,
  safeArea,
  screen,
  TONE,
  TYPE,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { CELL, markedIcon, skillBindingItem, square } from '../cells/layout'
import { RoleCell, SkillCell, UIPrepareInventoryShowItem } from './cells'
import { LIST_Y, STAT_ROWS, UIPrepareController } from './prepare-controller'

const GROUP = 'UIPrepare'
const GAP = 12
const BAR = [340, 36] as const
/**
 * Matched by index to `STAT_ROWS`. A stat added there needs an entry here at the same position, or
 * `statRow` fails when it takes the missing pair apart.
 */
const STAT_LOOKS = [
  ['sign_stat_hp', TONE.health],
  ['sign_stat_potential', TONE.blue],
  ['sign_stat_attack', TONE.orange],
  ['sign_stat_speed', TONE.green],
] as const

/**
 * Fits as many columns as the width allows, counting 112 + 12 per cell: a width of 1260 gives 10
 * columns, and 500 gives 4.
 */
function iconList(name: string, type: ComponentClass, options: Sized): Node {
  return recycledList(name, {
    ...options,
    makeCell: () => square('Cell', type, {}, markedIcon()),
    cellHeight: CELL,
    columns: Math.floor(options.size[0] / (CELL + GAP)),
    gap: GAP,
    focusGroup: GROUP,
    bar: SURFACE.night.wellLip,
  })
}

/**
 * The track is 12 larger than the bar both ways, which leaves a rim of 6 around the fill. The
 * controller sets the fill's range and the label.
 */
function statRow(name: string, index: number): Node {
  const [sign, tone] = STAT_LOOKS[index]
  return node(
    name,
    { size: BAR },
    icon('Sign', sign, 48, { x: -210 }),
    plate('Track', INK, 8, { size: [BAR[0] + 12, BAR[1] + 12] }),
    sprite('ProcessFill', WHITE_FRAME, { size: BAR, sprite: { mode: 'horizontal', tint: tone.face } }),
    bigText('ProcessLabel', '', { fontSize: TYPE.body }),
  )
}

/**
 * `CharaObjNode` is an empty holder: the controller adds the loaded figures to it, and they take
 * on its scale.
 */
const charaShow = () =>
  node(
    'CharaShowNode',
    { x: -620, y: 100 },
    picture('Podium', 'podium', { y: -150, scale: 0.7 }),
    node('CharaObjNode', { y: -10, scale: 2.4 }),
    bigText('CharaNameLabel', '', { y: 350, fontSize: TYPE.title, width: 560 }),
    paragraph('CharaDescLabel', '', { x: 560, y: 370, width: 500, anchor: [0.5, 1] }),
    column(
      'CharaPropertyNode',
      { x: 560, y: 40, gap: 28 },
      STAT_ROWS.map(([name], index) => statRow(name, index)),
    ),
    square(
      'UIPrepareInventoryShowItem',
      UIPrepareInventoryShowItem,
      { x: 380, y: -170 },
      itemIcon(CELL),
      bigText('NumLabel', '', { x: 44, y: -44, fontSize: TYPE.small }),
    ),
  )

export function prepareScreen(): Node {
  // Shared by the two lists that take turns. The height is 2 * 112 + 12 + 8 = 244, enough for two
  // rows and the gap between them.
  const pageList = { x: -240, y: LIST_Y, size: [1260, 2 * CELL + GAP + 8] } as const
  // Numbered from 1, as the controller looks the slots up by index + 1.
  const slots = [1, 2, 3, 4].map((number) => skillBindingItem(`SkillBindingItem${number}`))
  return screen(
    GROUP,
    UIPrepareController,
    unSafeArea(wallpaper()),
    safeArea(
      charaShow(),
      iconList('CharaSelectScrollView', RoleCell, pageList),
      iconList('NormalSkillSelectScrollView', SkillCell, pageList),
      iconList('SpecialSkillSelectScrollView', SkillCell, { x: 600, y: 280, size: [500, 368] }),
      row('BindedSkillNode', { x: 600, y: -40, gap: GAP }, slots),
      button('BackBtn', phrase('prepare_back_chara'), { x: 690, y: -220, width: 400 }),
      button('TestBtn', phrase('main_train'), { x: 690, y: -330, width: 400 }),
      button('StartBtn', phrase('prepare_ready'), { x: 690, y: -440, width: 400, tone: TONE.main, focusPriority: 1 }),
    ),
  )
}
