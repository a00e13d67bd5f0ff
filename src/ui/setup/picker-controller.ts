/*
 * Runs the screen on which players choose character, weapon, company and difficulty before a run.
 * onInit loads the last choice, connects the buttons, seats the players and draws everything once.
 * After that a click on an option changes the shared choice object, stores it and redraws the
 * panels. picksFor translates the player who clicked into the loadout being edited.
 */
import { CanvasLayerEnum } from '@/data/vocab'
import type { Node } from '@/engine'
import { AudioManager, GameManager, LanguageManager } from '@/managers'
import { grantCollectionAchievements } from '@/ui/front/unlock/collection-achievements'
import { ButtonView, enterEdges, SLIDE_SECONDS, ScreenController, squash } from '@/ui/kit'
import { type Choice, companies, DIFFICULTIES, lastChoice, ROLES, rememberChoice, WEAPONS } from './choice'
import { continueRun, startRun, storedRun } from './launch'
import { GROUPS, showChoice } from './picker-view'

/** The way into a run: who plays, with what, and how hard. */
export class PickerController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  private choice!: Choice
  /** For whom each player's picks count, so that one mouse can choose for both. */
  private picksFor = [0, 1]

  private get area(): Node {
    return this.node.at('SafeArea')
  }

  override onInit(): void {
    // Has to come first. The click handlers hold on to this very object, so later changes must be
    // written into it and not replace it.
    this.choice = lastChoice()
    AudioManager.Instance.playMusic('bgm_main')
    grantCollectionAchievements()
    this.offerChoices()
    this.offerRuns()
    this.seatPlayers()
    this.changed(0)
    enterEdges(this.node)
    this.lockInputFor(SLIDE_SECONDS)
  }

  private offerChoices(): void {
    const { choice } = this
    // The second argument is the owner of the loadout, already looked up in picksFor, and may
    // differ from the player who clicked.
    this.offer(GROUPS.role, ROLES, (role, player) => (choice.loadouts[player].role = role))
    this.offer(GROUPS.weapon, WEAPONS, (weapon, player) => {
      choice.loadouts[player].weapon = weapon
      squash(this.area.at(`Stage/Stand${player}/Figure`))
    })
    this.offer(GROUPS.difficulty, DIFFICULTIES, (difficulty) => (choice.difficulty = difficulty))
    // Seating resets picksFor before offer redraws, so the panels show the clicking player's own
    // loadout again.
    this.offer(GROUPS.company, companies(), (company) => {
      choice.company = company
      this.seatPlayers()
    })
    for (const owner of choice.loadouts.keys()) {
      this.onClick(this.area.at(`Stage/Stand${owner}/Tab`), (player) => {
        // If player 0 clicks tab 1, picksFor becomes [1, 1] and that mouse now equips loadout 1.
        // This is not stored with the choice.
        this.picksFor[player] = owner
        this.changed(player)
      })
    }
  }

  private offer<T extends string | number>(
    group: string,
    values: readonly T[],
    pick: (value: T, owner: number) => void,
  ): void {
    for (const value of values) {
      this.onClick(this.area.at(`${group}/Options/${value}`), (player) => {
        pick(value, this.picksFor[player])
        rememberChoice(this.choice)
        this.changed(player)
      })
    }
  }

  private changed(player: number): void {
    // Alone there is only loadout 0 to show, whoever clicked.
    showChoice(this.area, this.choice, this.choice.company === 'one' ? 0 : this.picksFor[player])
  }

  /** A second person gets a cursor and half of the keys at once. */
  private seatPlayers(): void {
    const game = GameManager.Instance
    const { company } = this.choice
    this.picksFor = [0, 1]
    game.setMultiController(company !== 'one', company === 'partner', false)
    game.checkEmptyAndFindNearestSelectableComponent(1)
  }

  /** A stored run takes the place of honour, so that nobody ends it by habit. */
  private offerRuns(): void {
    const run = storedRun()
    const [fresh, stored] = [this.area.at('DownNode/StartBtn'), this.area.at('DownNode/Stored')]
    const resume = stored.at('ContinueBtn')
    fresh.active = !run
    stored.active = run !== null
    // Both buttons begin a new run; which one is visible depends on whether a run is stored.
    for (const start of [fresh, stored.at('StartBtn')])
      this.onClick(start, () => this.leave(() => startRun(this.choice)))
    if (run) {
      // The count starts from zero, so a count of 0 reads as day 1.
      resume.get(ButtonView).setNote(LanguageManager.Instance.getText('common_day', run.getCurDayCount() + 1))
      this.onClick(resume, () => this.leave(() => continueRun(run)))
    }
    // Whoever has touched the mouse has no focus that Enter could press.
    this.hotkey('Space', (player) => (GameManager.Instance.getCurSelectable(player) ? null : run ? resume : fresh))
  }

  private leave(enterRun: () => void): void {
    GameManager.Instance.showBlackAnim(enterRun)
  }
}
