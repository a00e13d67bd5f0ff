// For the tests of the screens that interrupt or end a battle.
import type { ScreenName } from '@/app/screens/ui-form'
import { DataManager } from '@/data/profile/data-manager'
import { SaveFileType } from '@/data/vocab'
import { engine, type KeyCode, Label, type Node } from '@/engine'
import { GameManager, DataManager as Profile, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'

/** The real game on a first day in which nothing comes, with one screen under watch. */
export class Sitting {
  private constructor(
    readonly runner: Runner,
    private readonly screen: string,
  ) {}

  static async begin(screen: string, options: BattleOptions = {}): Promise<Sitting> {
    const runner = await bootGame({ seed: 1 })
    await startBattle(runner, options)
    emptyDay()
    await runner.run(1)
    return new Sitting(runner, screen)
  }

  at(path: string): Node {
    return engine.scene.at(`PopupCanvas/${this.screen}/SafeArea/${path}`)
  }

  textAt(path: string): string {
    return this.at(path).get(Label).text
  }

  /** Each with time for what it sets going. */
  async press(...keys: KeyCode[]): Promise<void> {
    for (const key of keys) {
      this.runner.key(key)
      await this.runner.run(0.8)
    }
  }

  async click(path: string): Promise<void> {
    this.runner.click(this.at(path))
    await this.runner.run(0.8)
  }

  async reaches(name: ScreenName): Promise<void> {
    await this.runner.waitFor(() => isOpen(name) && !isOpen('UILoadingController'))
  }
}

/**
 * What the next visit would find if the page were closed now, or after any tenth of the next two seconds. The same answers
 * in a row count once.
 */
export async function findAfterClosing<Found>(
  { runner }: Sitting,
  look: (profile: DataManager) => Found,
): Promise<Found[]> {
  const saves: string[] = []
  const file = Profile.Instance.getUserDataFileName(SaveFileType.MAIN)
  const { storage } = runner.platform
  for (let tenth = 0; tenth < 20; tenth++) {
    Profile.Instance.saveNow()
    saves.push(storage.get(file) ?? '')
    await runner.run(0.1)
  }
  const found = [...new Set(saves)].map((save) => {
    storage.set(file, save)
    const profile = new DataManager()
    profile.initUserUid(Profile.Instance.getUserUid())
    return look(profile)
  })
  return found.filter((each, i) => JSON.stringify(each) !== JSON.stringify(found[i - 1]))
}

export const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)

export const focusName = (player = 0) => GameManager.Instance.getCurSelectable(player)?.node.name
