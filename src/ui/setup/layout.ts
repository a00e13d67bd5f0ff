import type { ScreenTable } from '@/app/screens/ui-form'
import { CommonIconType } from '@/data/vocab'
import type { TextKey } from '@/texts/keys'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { type Node, type NodeOptions, node, sprite, use, Blocker } from '@/engine'
import { figureNode } from '@/pictures'
import {
  bigText,
  button,
  edgeGroup,
  focusable,
  grid,
  INK,
  inset,
  itemIcon,
  panel,
  paragraph,
  phrase,
  picture,
  plainText,
  plate,
  playerTag,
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
  type Words,
  well,
} from '@/ui/kit'
import { companies, DIFFICULTIES, ROLES, WEAPONS } from './choice'
import { PickerController } from './picker-controller'

const surface = SURFACE.night
const PANEL = { y: -4, size: [520, 560] } as const
const WELL_WIDTH = 464
const TEXT_WIDTH = WELL_WIDTH - 44
const PLAYERS = [0, 1]

/** A picture to pick. "Chosen" lies around it, and with two players each one's tag says who has it. */
function token(id: number, side: number, radius: number, face: Node): Node {
  const tag = (player: number) =>
    playerTag(`P${player + 1}`, player, { x: (player - 0.5) * side * 0.56, y: 8 - side / 2, fontSize: 18 })
  return node(
    String(id),
    { size: [side, side], with: [pressable()] },
    plate(
      'Chosen',
      INK,
      radius + 4,
      { with: [inset(-10)] },
      plate('Gold', TONE.gold.face, radius, { with: [inset(4)] }),
    ),
    face,
    PLAYERS.map(tag),
  )
}

function heroPanel(): Node {
  const side = 96
  const face = (id: number) => sprite('Face', `common/texture_load/role_icon_${id}/spriteFrame`, { size: [side, side] })
  return panel(
    'Hero',
    { ...PANEL, x: PANEL.size[0] / 2, surface, title: '' },
    row(
      'Options',
      { y: 166, gap: 22 },
      ROLES.map((id) => token(id, side, 52, face(id))),
    ),
    paragraph('Info', '', { y: 48, width: WELL_WIDTH - 12, fontSize: TYPE.small, color: surface.text }),
    well(
      'Feature',
      { y: -130, size: [WELL_WIDTH, 224], surface },
      itemIcon(60, { x: -184, y: 64, with: [focusable()] }),
      plainText('Name', '', { x: -138, y: 66, width: 350, fontSize: 26, color: TEXT.gold, align: 'left' }),
      paragraph('Rule', '', {
        y: 22,
        anchor: [0.5, 1],
        width: TEXT_WIDTH,
        fontSize: TYPE.smallest,
        color: surface.text,
      }),
    ),
  )
}

function weaponPanel(): Node {
  const side = 78
  const face = (id: number) => {
    const shown = itemIcon(side)
    shown.get(CommonIconNode).setIcon(id, CommonIconType.Skill, { checkLock: false })
    return shown
  }
  return panel(
    'Weapon',
    { ...PANEL, x: -PANEL.size[0] / 2, surface, title: '' },
    grid(
      'Options',
      { y: 88, gap: 15, columns: 5 },
      WEAPONS.map((id) => token(id, side, 20, face(id))),
    ),
    well(
      'Feature',
      { y: -150, size: [WELL_WIDTH, 184], surface },
      plainText('Flavour', '', { y: 56, width: TEXT_WIDTH, fontSize: TYPE.smallest, color: TEXT.gold }),
      paragraph('Rule', '', { y: -24, width: TEXT_WIDTH, fontSize: TYPE.small, color: surface.text, align: 'center' }),
    ),
  )
}

/** Three buttons of which one is on, and a line that explains that one. */
function switchRow(name: string, x: number, heading: TextKey, options: [id: string | number, words: Words][]): Node {
  return node(
    name,
    { x, y: -410 },
    bigText('Heading', phrase(heading), { y: 76, fontSize: 32, color: surface.text, shade: surface.textShade }),
    row(
      'Options',
      { gap: 20 },
      options.map(([id, words]) => button(String(id), words, { width: 160, height: 'small' })),
    ),
    plainText('Note', '', { y: -72, width: PANEL.size[0], fontSize: TYPE.smallest, color: TEXT.soft }),
  )
}

/** Where a player's figure stands. Its "Tab" turns the panels to that player. */
function stand(player: number): Node {
  const tab = slab(
    'Tab',
    { y: -44, size: [120, 64], tone: surface.button, radius: 22, depth: 8, with: [pressable()] },
    playerTag('Tag', player, { y: 4, fontSize: 26 }),
  )
  return node(`Stand${player}`, { y: -240 }, node('Figure'), tab)
}

function onlooker(id: number, options: NodeOptions): Node {
  return node('Onlooker', options, figureNode(`enemy-${id}`))
}

function stage(): Node {
  return node(
    'Stage',
    {},
    onlooker(201, { x: -290, y: 230, scale: 1.3 }),
    onlooker(101, { x: -312, y: -200, scale: 1.1 }),
    onlooker(401, { x: 316, y: -205, scale: [-1, 1] }),
    picture('Podium', 'podium', { y: -244 }),
    PLAYERS.map(stand),
  )
}

function picker(name: string): Node {
  const main = { height: 'large', tone: TONE.main, focusPriority: 2 } as const
  const half = PANEL.size[0] / 2
  return screen(
    name,
    PickerController,
    unSafeArea(picture('Night', 'title_night', { with: [use(Blocker)] })),
    safeArea(
      edgeGroup(
        'down',
        button('StartBtn', phrase('main_start'), { ...main, y: 72, width: 440 }),
        node(
          'Stored',
          { y: 72, active: false },
          button('ContinueBtn', phrase('game_continue'), { ...main, x: 140, width: 380, note: '', fontSize: 46 }),
          button('StartBtn', phrase('main_start'), {
            x: -206,
            width: 250,
            height: 'large',
            note: phrase('main_start_over'),
            fontSize: 40,
          }),
        ),
      ),
      stage(),
      // The licence of the icons asks for this line.
      plainText('Credit', phrase('main_icon_credit'), {
        x: 896,
        y: -522,
        align: 'right',
        fontSize: 18,
        color: surface.light,
      }),
      edgeGroup('up', picture('Logo', 'logo', { y: -96, scale: 0.8 })),
      edgeGroup(
        'left',
        heroPanel(),
        switchRow(
          'Company',
          half,
          'main_players',
          companies().map((company) => [company, phrase(`main_players_${company}`)]),
        ),
      ),
      edgeGroup(
        'right',
        weaponPanel(),
        switchRow(
          'Difficulty',
          -half,
          'main_difficulty',
          DIFFICULTIES.map((difficulty) => [difficulty, phrase(`instance_difficulty_${difficulty}`)]),
        ),
      ),
    ),
  )
}

/** It stands in for the run setup. */
export const screens: ScreenTable = {
  UIMainController: () => picker('UIMain'),
}
