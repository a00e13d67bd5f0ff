/*
 * Lays out the credits as one long column in a scroll area. Small builders each return a piece of
 * it, and `roll` strings the pieces together, taking the headings and works from WORKS. The
 * controller finds the list and the back button by their paths, so the node names here are part of
 * its contract.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { Button, type Child, type Node, node, sprite, use } from '@/engine'
import type { TextKey } from '@/texts/keys'
import { catFigure } from '@/ui/common/figures'
import { iconPath } from '@/ui/common/icons'
import {
  bigText,
  button,
  column,
  divider,
  edgeGroup,
  grid,
  phrase,
  picture,
  plainText,
  plate,
  ribbon,
  SURFACE,
  safeArea,
  screen,
  scrollArea,
  sparkles,
  TEXT,
  TONE,
  TYPE,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { bubbleBackground } from '../bubbles/bubble-background'
import { FRIENDLY_ROLES } from '../bubbles/pictures'
import { TITLE_HEROES } from '../fetch-ahead'
import { studioLogo } from '../studio-logo'
import { UICreditController, UICreditItem } from './credit-controller'
import { WORKS, type Work } from './works'

const WIDTH = 1040

const block = (name: string, height: number, ...children: Child[]) => node(name, { size: [WIDTH, height] }, children)
/**
 * UICreditItem only listens for a click on its own node, so it goes together with a Button. Each
 * call makes a new pair for one picture.
 */
const clickable = () => [use(Button), use(UICreditItem)]

/**
 * The key serves both as the node's name and as the text to show.
 */
const heading = (key: TextKey) =>
  block(
    key,
    190,
    bigText('Label', phrase(key), { y: -10, fontSize: TYPE.title, color: TEXT.gold, width: WIDTH - 80 }),
    divider('Line', 520, SURFACE.night.light, { y: -70 }),
  )

/**
 * Authors are optional: with them the second line reads "authors · licence", without them, as for
 * the fonts, the licence stands alone and no separator is left over.
 */
const entry = ({ title, authors, licence }: Work) =>
  block(
    'Work',
    116,
    bigText('Title', title, { y: 22 }),
    plainText('Terms', authors ? `${authors} · ${licence}` : licence, { y: -28, color: TEXT.soft }),
  )

/**
 * The first two values of TITLE_HEROES become the left and the right hero, so the order of that
 * object decides the sides. Further values would be ignored.
 */
function studio(): Node {
  const [left, right] = Object.values(TITLE_HEROES)
  const hero = (role: number, x: number) =>
    sprite(`Hero${role}`, iconPath('role', role), { x, y: -120, with: clickable() })
  return block('Studio', 560, studioLogo({ y: -30, scale: 0.75 }), hero(left, -360), hero(right, 360))
}

/**
 * Of the three, only the sleeping picture is given `clickable()` here.
 */
const cats = () =>
  block(
    'Cats',
    300,
    catFigure({ x: -310, y: -40, scale: 1.35 }),
    catFigure({ y: -40, scale: 1.35, shades: true }),
    picture('Asleep', 'tilly_asleep', { x: 310, y: -10, scale: 1.08, with: clickable() }),
  )

/** The special thanks go to the characters of the game. */
const castMember = (role: number) =>
  node(
    `Role${role}`,
    { size: [440, 96] },
    sprite('Icon', iconPath('role', role), { x: -140, size: [88, 88], with: clickable() }),
    bigText('Name', phrase(`role_name_${role}`), { x: -76, align: 'left', fontSize: TYPE.button, width: 290 }),
  )

/**
 * Each pair in WORKS turns into a heading followed by its entries, in the order of the table. The
 * empty block at the end lets the last row of the cast scroll up clear of the lower edge.
 */
const roll = () =>
  column(
    'Content',
    { gap: 12 },
    block('Title', 420, ribbon('Ribbon', phrase('game_credits'), { y: -120, tone: TONE.purple })),
    heading('credit_studio'),
    studio(),
    WORKS.map(([key, works]) => [heading(key), works.map(entry)]),
    heading('credit_special_thanks'),
    cats(),
    grid('Cast', { columns: 2 }, FRIENDLY_ROLES.map(castMember)),
    block('End', 160),
  )

/**
 * Renaming `List` or `BackBtn` breaks the lookups in UICreditController, and `List` also the test.
 */
export const screens: ScreenTable = {
  UICreditController: () =>
    screen(
      'UICredit',
      UICreditController,
      unSafeArea(
        wallpaper(),
        bubbleBackground(),
        plate('Band', '#1c1236e6', 0, { size: [WIDTH, 1120] }),
        sparkles({ size: [WIDTH + 60, 1040] }),
      ),
      safeArea(
        scrollArea('List', { size: [WIDTH, 1080], by: 'keys' }, roll()),
        edgeGroup('left', button('BackBtn', phrase('common_back'), { x: 150, y: 448, width: 300, hint: 'Esc' })),
      ),
    ),
}
