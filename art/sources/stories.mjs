// The panels of the six stories; a story is one page.
import { reset } from '../kit.mjs'
import { afternoon } from '../story/afternoon.mjs'
import { dawn } from '../story/dawn.mjs'
import { evening } from '../story/evening.mjs'
import { midnight } from '../story/midnight.mjs'
import { missingHour } from '../story/missing-hour.mjs'
import { opening } from '../story/opening.mjs'
import { CHAPTER_WIDTH, framed, PANEL_HEIGHT } from '../story/page.mjs'
import { picture } from '../ui/draw.mjs'

const chapters = [afternoon, evening, midnight, dawn, missingHour]
/**
 * The opening already consists of pairs of width and draw function; the chapters hold bare
 * functions and get one common width here. The position in this list is the story's number, so the
 * opening is 0.
 */
const stories = [opening, ...chapters.map((scenes) => scenes.map((draw) => [CHAPTER_WIDTH, draw]))]

export const pictures = () =>
  stories.flatMap((panels, story) =>
    panels.map(([width, draw], index) => {
      // This must come before draw(), which does the drawing two lines below.
      reset()
      const options = { group: `story-${story}`, scale: 1.1 }
      // Stories count from 0 but panels from 1: the first panel of the afternoon is story_1_1.
      return picture(`story_${story}_${index + 1}`, width, PANEL_HEIGHT, framed(width, draw()), options)
    }),
  )
