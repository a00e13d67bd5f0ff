/*
 * Builds the node tree of the records screen: the page with the tabs and the list of runs, the two
 * pages of a build, and the bars around them. `UIRecordController` finds its parts by the names
 * given here, such as `ListPage` and `Panel/Empty`, so a name has to change in both places at
 * once. `screens` hands out a function, and the tree is built when that is called.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Node, node } from '@/engine'
import { figureNode } from '@/pictures'
import { challengeBadge } from '@/ui/common/challenge-badge'
import {
  edgeGroup,
  panel,
  phrase,
  plainText,
  recycledList,
  ribbon,
  SURFACE,
  safeArea,
  screen,
  TEXT,
  TONE,
  TYPE,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { pageSwitch, playerSwitch, propertyPage, skillPage } from '@/ui/results/pages/layout'
import { backButton, countBadge, TAB, tabButton } from '../archive-layout'
import { RESULTS } from './past-runs'
import { UIRecordController } from './record-controller'
import { RECORD_HEIGHT, RESULT_LOOKS, recordItem } from './record-item'

const NAME = 'UIRecord'

function listPage(): Node {
  // There is one tab more than `RESULTS`: tab 0 is "All" and tab 2 shows `RESULTS[1]`, which is
  // how the controller filters. Taking the labels from `RESULTS` keeps both in step.
  const keys = ['record_tab_all' as const, ...RESULTS.map((result) => RESULT_LOOKS[result].key)]
  const list = recycledList('List', {
    x: -14,
    y: 4,
    size: [1372, 792],
    makeCell: recordItem,
    cellHeight: RECORD_HEIGHT,
    focusGroup: NAME,
    bar: SURFACE.night.wellLip,
  })
  return node(
    'ListPage',
    {},
    node(
      'Tabs',
      {},
      keys.map((key, index) => tabButton(`Tab${index}`, phrase(key), index)),
    ),
    panel(
      'Panel',
      { x: 172, y: -64, size: [1448, 856] },
      list,
      plainText('Empty', phrase('record_tip_empty'), { fontSize: TYPE.heading, color: TEXT.soft, width: 1200 }),
    ),
    // The keeper of the records has fallen asleep over them.
    node('Archivist', { x: TAB.x, y: -340, scale: 1.6 }, figureNode('enemy-103')),
    countBadge({ x: TAB.x, y: -464 }),
  )
}

const records = () =>
  screen(
    NAME,
    UIRecordController,
    unSafeArea(wallpaper()),
    safeArea(
      listPage(),
      node('Pages', {}, skillPage(), propertyPage()),
      edgeGroup(
        'up',
        ribbon('Title', phrase('record_title'), { y: -46, tone: TONE.orange }),
        backButton(),
        challengeBadge({ x: 520, y: -36 }),
        pageSwitch(),
      ),
      playerSwitch(),
    ),
  )

export const screens: ScreenTable = { UIRecordController: records }
