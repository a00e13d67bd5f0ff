// The splash and the stories keep their time whatever the line does, so what follows them is fetched while they play.
import { StoryType } from '@/data/vocab'
import { assets } from '@/engine'
import { BattleResourceManager, CharaDataManager } from '@/managers'
import { heroPage } from '@/pictures'
import { pagesOfChapter } from '@/ui/battle/canvas/run-pages'
import { panelsOf } from './story/pages'

export const TITLE_HEROES = { courier: 101, demonLord: 108 }

/** The chapter that comes after a story. After the opening that is the tutorial's, and most players' next run. */
const chapterAfter = (story: StoryType): number => Math.max(story, StoryType.INSTANCE_1) * 1000 + 1

const fetchPanels = (story: StoryType, done: () => void) =>
  assets.loadPictures(
    panelsOf(story).map((file) => `ui/${file}`),
    done,
  )

function fetchBattle(story: StoryType): void {
  const role = CharaDataManager.Instance.getCurPlayingRoleId(0)
  void pagesOfChapter(chapterAfter(story), role).then((pages) => assets.loadPagesLater(pages))
  BattleResourceManager.Instance.fetchPortraits()
}

export function fetchTitle(done?: () => void): void {
  assets.loadPages(['title', 'title-scene', 'large-tilly', ...Object.values(TITLE_HEROES).map(heroPage)], done)
}

/** One thing after the other, so that on a slow line each is there by the time it is seen. */
export function fetchWayIn(isTitleNext: boolean): void {
  const fetchFirstBattle = () => fetchBattle(StoryType.LOGIN)
  assets.loadPages(['splash'], () =>
    fetchPanels(StoryType.LOGIN, isTitleNext ? () => fetchTitle(fetchFirstBattle) : fetchFirstBattle),
  )
}

export function fetchStory(story: StoryType): void {
  if (story !== StoryType.LOGIN) fetchPanels(story, () => fetchBattle(story))
}
