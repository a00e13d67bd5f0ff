// In a test build the page's address leads past the menus:
//   ?fight=1001&day=7&weapon=102&seed=3   a fight: chapter, day, weapon and dice; all but the chapter may be left out
//   ?screen=UISettingController           a screen that needs no `data`
import type { ScreenName } from '@/app/screens/ui-form'
import { InstanceDifficulty } from '@/data/vocab'
import { engine } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { jumpToDay, startBattle } from '@/testing/battle'

const POLL_MILLISECONDS = 50

async function waitFor(test: () => unknown): Promise<void> {
  while (!test()) await new Promise((done) => setTimeout(done, POLL_MILLISECONDS))
}

/** A day takes its dice from the wall clock. */
function jumpWithDice(day: number, seed: number): void {
  const { clock } = engine.platform
  const { now } = clock
  clock.now = () => seed
  jumpToDay(day)
  clock.now = now
}

/** During the opening of the game its story would come and cover the screen. */
async function openOverTitle(screen: ScreenName): Promise<void> {
  const ui = UIManager.Instance
  GameManager.Instance.enterLogin()
  await waitFor(() => ui.isUIOpened('UILoginController'))
  ui.open(screen, { data: {} as never })
}

export async function followAddress(wishes: URLSearchParams): Promise<void> {
  const number = (name: string, other: number) => Number(wishes.get(name) ?? other)
  if (!wishes.has('fight') && !wishes.has('screen')) return
  await waitFor(() => GameManager.Instance.isInited)
  const screen = wishes.get('screen')
  if (screen) return openOverTitle(screen as ScreenName)
  const difficulty = number('difficulty', InstanceDifficulty.NORMAL)
  await startBattle({ waitFor }, { instance: number('fight', 1001), weapon: number('weapon', 101), difficulty })
  jumpWithDice(number('day', 1), number('seed', 1))
}
