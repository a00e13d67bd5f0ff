// Which panels a story has, and from which side each comes.

import { StoryType } from '@/data/vocab'
import type { ScreenPicture } from '@/pictures'

type EntrySide = 'left' | 'right'

const CHAPTER: readonly EntrySide[] = ['left', 'right', 'left', 'right']

export const ENTRY_SIDES: Record<StoryType, readonly EntrySide[]> = {
  [StoryType.LOGIN]: ['left', 'right', 'right', 'left', 'right', 'right'],
  [StoryType.INSTANCE_1]: CHAPTER,
  [StoryType.INSTANCE_2]: CHAPTER,
  [StoryType.INSTANCE_3]: CHAPTER,
  [StoryType.INSTANCE_4]: CHAPTER,
  [StoryType.INSTANCE_5]: CHAPTER,
}

export const STORY_TYPES: StoryType[] = Object.keys(ENTRY_SIDES).map(Number)

/** In the order of telling, as the kit's `picture` names them. */
export const panelsOf = (story: StoryType): ScreenPicture[] =>
  ENTRY_SIDES[story].map((_side, index) => `story_${story}_${index + 1}` as const)
