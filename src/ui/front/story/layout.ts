/*
 * Builds the story screen with one hidden page for each story type, its panels set out in two
 * rows. Positions are computed once, when the page is built, from the widths of the pictures.
 * Behind the pages lies a button that covers the background, and below them a hint that starts out
 * empty and transparent.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import type { StoryType } from '@/data/vocab'
import { Button, type Node, node, use } from '@/engine'
import { BLEED, bigText, handHint, picture, safeArea, screen, TEXT, TYPE, unSafeArea, wallpaper } from '@/ui/kit'
import { panelsOf, STORY_TYPES } from './pages'
import { UIStoryStageItem } from './stage-item'
import { SKIP, UIStoryController } from './story-controller'

const GUTTER = 22
const ROW_Y = [272, -200]

/** Placed by hand, since a layout would pull the sliding panels back. */
function lineUp(panels: Node[], y: number): void {
  // Starting the sum at -GUTTER leaves one gutter fewer than panels. Two panels of 300 make 622,
  // so the row begins at -311 and the centres land on -161 and 161.
  let left = -panels.reduce((width, panel) => width + panel.box.width + GUTTER, -GUTTER) / 2
  for (const panel of panels) {
    panel.setPosition(left + panel.box.width / 2, y)
    left += panel.box.width + GUTTER
  }
}

function page(story: StoryType): Node {
  const panels = panelsOf(story).map((file) => picture(file, file, { with: [use(UIStoryStageItem)] }))
  // Six panels give three per row. With five it is 2.5, which slice cuts down to 2, so the rows
  // get two and three and no panel is lost.
  const perRow = panels.length / ROW_Y.length
  for (const [row, y] of ROW_Y.entries()) lineUp(panels.slice(row * perRow, (row + 1) * perRow), y)
  return node(`Story${story}`, { active: false }, panels)
}

export const screens: ScreenTable = {
  UIStoryController: () =>
    screen(
      'UIStory',
      UIStoryController,
      // No focus target: a confirm key would press it too, and so count twice.
      unSafeArea(wallpaper('#1c1236', '#21163f'), node('BgBtn', { size: BLEED, with: [use(Button)] })),
      safeArea(
        STORY_TYPES.map(page),
        handHint('Tip', SKIP, bigText('Label', '', { fontSize: TYPE.button, color: TEXT.gold, width: 1400 }), {
          y: -478,
          opacity: 0,
        }),
      ),
    ),
}
