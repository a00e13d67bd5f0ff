/*
 * Brings the game from wherever the monkey left it back to the title, by reading the top screen
 * and pressing what leads on from there. `goHome` repeats single tries through `attempt`, which
 * notes an error in `complaint` instead of passing it on and then lets 0.3 seconds pass. In each
 * try `move` looks at the game afresh and picks the way for the screen on top, so no plan is
 * carried over except `hasPlayedOn`. None of the loops has a limit of its own; the caller must
 * stop waiting at some point.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { ScreenName } from '@/app/screens/ui-form'
import { FuncButtonType, TouchButtonType } from '@/data/vocab'
import { CANVAS_WIDTH, engine, KeyCode } from '@/engine'
import { BattleProcessManager, DataManager, GameManager, UIManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { ScreenController } from '@/ui/kit'
import { screenOf } from '../bot/bot'
import {
  type Control,
  Finger,
  FocusHand,
  Gamepad,
  type Hand,
  isInSight,
  Keyboard,
  Mouse,
  pathOf,
  widgetsOf,
} from '../hands'
import type { Dice } from './dice'
import { hurryDay, isFighting } from './fate'

const game = () => GameManager.Instance
const run = () => BattleProcessManager.Instance

/**
 * Tested against the end of a widget's path, so a longer name such as "SettingBackBtn" fits as
 * well.
 */
const BACK = /(Back|Close)(Btn)?$/
const AT_THE_TITLE: ScreenName[] = ['UILoginController', 'UITipLabelController']
const DIRECTIONS = ['up', 'down', 'left', 'right'] as const

/** The screen that takes the player's input. */
function topScreen(): ScreenName | undefined {
  // Searches from the end of the list, and passes over names whose screen is no
  // `ScreenController`, is not modal or is covered.
  return UIManager.Instance.getOpenedNames().findLast((name) => {
    const screen = screenOf(name)
    return screen instanceof ScreenController && screen.isModal && screen.isOnTop
  })
}

/** The hands know only the keys that a new profile has. */
function hasUsualKeys(): boolean {
  const { UP, DOWN, LEFT, RIGHT } = FuncButtonType
  // Read in the order up, down, left, right, the codes 87, 83, 65, 68 spell "WSAD". A single
  // rebound key rules the keyboard out.
  const keys = [UP, DOWN, LEFT, RIGHT].map((func) => DataManager.Instance.getFuncButtonBindValue(0, func, false))
  return String.fromCharCode(...keys) === 'WSAD' && game().input?.bindings.keepsFixedWork(KeyCode.KEY_E) === true
}

/** What is left over at the title would spoil the next run. */
function checkAtRest(): void {
  // A condition that does not hold leaves `false` in the list, which the filter drops, so only the
  // words for real leftovers reach the message.
  const leftovers = [
    game().isBattleInputPause() && 'a pause',
    engine.timeScale !== 1 && 'slow motion',
    ...UIManager.Instance.getOpenedNames().filter((name) => !AT_THE_TITLE.includes(name)),
  ].filter(Boolean)
  if (leftovers.length > 0) throw new Error(`Left over at the title: ${leftovers.join(', ')}`)
}

/**
 * Takes over from the monkey with one device, and nothing but real input. It plays on until another day has begun, goes
 * to the title and tries a menu there. Where it cannot, it keeps trying: the episode's patience decides.
 */
export class SanePlayer {
  /** Why the latest try came to nothing. */
  complaint = ''
  private readonly hand: Hand
  private readonly second: Gamepad
  /**
   * Read when the player is created, so that has to happen at the takeover: a later battle count
   * is what shows that play went on.
   */
  private readonly firstBattle = run().getCurBattleCount()
  /**
   * Once set it stays set, and turns the aim around: the pause screen is then left by its back
   * button instead of continued, and the question that follows is confirmed.
   */
  private hasPlayedOn = false

  /**
   * A screen without an entry is left by its back control. `everybody` serves the screens where
   * each player has to choose, the others need the first hand only.
   */
  private readonly ways: Partial<Record<ScreenName, (hand: Hand) => Promise<void>>> = {
    UISplashController: (hand) => this.press(hand, /English$|LoginBtn$/),
    UIStoryController: (hand) => hand.pressAnywhere(),
    UITalkController: (hand) => hand.pressAnywhere(),
    UIGuideMoveController: () => this.doAsTaught(FuncButtonType.RIGHT, TouchButtonType.JOYSTICK),
    UIGuideSprintController: () => this.doAsTaught(FuncButtonType.SPRINT, TouchButtonType.SPRINT),
    UIGuideAttackController: () => this.doAsTaught(FuncButtonType.ATTACK, TouchButtonType.AUTO_ATTACK),
    UISkillSelectController: () => this.everybody(/\/Card$/),
    UIBattleDayEndController: () => this.everybody(/NormalNode\/Btn$/),
    UIBattleShopController: () => this.everybody(/ExitShopBtn$/),
    UIBattleShopBlackController: () => this.everybody(/ExitShopBtn$/),
    UIBattleChooseController: (hand) => this.travel(hand),
    UIBattleDeadController: () => this.everybody(/\/BackBtn$/, /SwitchPage$/),
    UIBattlePauseController: (hand) => this.press(hand, this.hasPlayedOn ? /BackBtn$/ : /ContinueBtn$/),
    UIMainController: (hand) => this.leaveSetup(hand),
    UIUnlockController: (hand) => this.press(hand, /ContinueBtn$/),
    UIConfirmController: (hand) => this.answer(hand),
    UIConfirmBigController: (hand) => this.answer(hand),
  }

  constructor(
    private readonly runner: Runner,
    private readonly dice: Dice,
  ) {
    // With two controllers in play the second hand is already a gamepad, so the first must be
    // something else. On a mobile device the list is ignored in favour of a finger.
    const devices = [Mouse, ...(hasUsualKeys() ? [Keyboard] : []), ...(game().isMultiController() ? [] : [Gamepad])]
    this.hand = new (game().isMobie() ? Finger : dice.pick(devices))(runner)
    this.second = new Gamepad(runner)
  }

  get device(): string {
    return this.hand.constructor.name
  }

  async goHome(): Promise<void> {
    await this.runner.run(0.5)
    await this.reach('UILoginController')
    // Opening the settings and coming back proves that the title still answers to input, which its
    // mere presence would not.
    while (topScreen() !== 'UISettingController') await this.attempt(() => this.openSettings())
    await this.reach('UILoginController')
    checkAtRest()
  }

  /**
   * Takes three tries in a row that end on an unlocked `screen`, about 0.9 seconds; one that ends
   * elsewhere sets the count back to 0.
   */
  private async reach(screen: ScreenName): Promise<void> {
    const isThere = () => topScreen() === screen && !game().isLockingSelectable()
    // A question may still be on its way.
    for (let calmTries = 0; calmTries < 3; calmTries = isThere() ? calmTries + 1 : 0)
      await this.attempt(() => (isThere() ? Promise.resolve() : this.move()))
  }

  private async openSettings(): Promise<void> {
    if (topScreen() === 'UILoginController') await this.press(this.hand, /LanguageBtn$/)
    else await this.move()
  }

  /** A hand that cannot find the focus throws. Then this moves the focus, as a player does to see where it is. */
  private async attempt(act: () => Promise<void>): Promise<void> {
    try {
      await act()
    } catch (error) {
      this.complaint = String(error)
      // Only hands that work by focus get this nudge; a pointer simply tries again.
      for (const hand of this.hands) if (hand instanceof FocusHand) await hand.tap(this.dice.pick(DIRECTIONS))
    }
    // Runs after failures and idle tries, too; otherwise the loops would come round again with no
    // game time passed.
    await this.runner.run(0.3)
  }

  private get hands(): Hand[] {
    return game().isMultiController() ? [this.hand, this.second] : [this.hand]
  }

  private async move(): Promise<void> {
    const { hand } = this
    const screen = topScreen()
    // The order matters: an open text field takes all keys, and a waiting rebinding would take the
    // next one, so both are dealt with before any screen.
    this.runner.platform.editing?.onEnd()
    if (game().input?.rebinding.isWaiting) return new Mouse(this.runner).pressAnywhere()
    // While selection is locked a try just lets time pass. The talk screen is exempt and still
    // gets its press.
    if (game().isLockingSelectable() && screen !== 'UITalkController') return
    if (!screen || screen === 'UIBattleController') return this.fight()
    // Each way returns a promise, so the right side runs only where the screen has no entry.
    await (this.ways[screen]?.(hand) ?? this.use(hand, 'back', BACK))
  }

  private async fight(): Promise<void> {
    if (!game().isBattleInputLive()) return
    // Practice counts at once; otherwise a fight has to be on in a battle other than the one at
    // the takeover. From then on the player pauses in order to leave, until then the day is
    // hurried to its end.
    if (isFighting() && (run().isPractice() || run().getCurBattleCount() !== this.firstBattle)) this.hasPlayedOn = true
    if (this.hasPlayedOn) await this.use(this.hand, 'pause', /PauseBtn$/)
    else hurryDay()
  }

  private async doAsTaught(func: FuncButtonType, control: TouchButtonType): Promise<void> {
    const profile = DataManager.Instance
    // Any hand but a finger uses the key bound for player 0, even if it is a mouse or a gamepad.
    if (this.hand instanceof Finger) await this.hand.pressAt(profile.getTouchWorldPos(control))
    else this.runner.key(profile.getFuncButtonBindValue(0, func, false))
  }

  /** The pen may be out, and the map scrolled anywhere. */
  private async travel(hand: Hand): Promise<void> {
    const screen = screenOf('UIBattleChooseController')
    const stop = screen?.openStops.at(0)
    if (!screen || !stop) return
    if (screen.node.at('SafeArea/Controls/UpNode/DrawTools/DrawBtn/SelectedBg').active && !(hand instanceof FocusHand))
      return this.press(hand, /DrawBtn$/)
    // For layer 2 and id 1 the path must end in "/LayerNode2/ChooseNode1/Btn"; the slash after the
    // id keeps "ChooseNode12" out.
    const pattern = new RegExp(`/LayerNode${stop.layer}/ChooseNode${stop.id}/Btn$`)
    const button = widgetsOf(screen.node).find((node) => pattern.test(pathOf(node)))
    if (!button || isInSight(button) || hand instanceof FocusHand) return this.everybody(pattern)
    // One press towards the side where the button lies. The next try looks again, until the button
    // is in sight.
    await this.press(hand, screenMiddleOf(button).x < CANVAS_WIDTH / 2 ? /LastBtn$/ : /NextBtn$/)
  }

  /** A player who is ready has to take that back first. */
  private leaveSetup(hand: Hand): Promise<void> {
    const screen = screenOf('UIMainController')
    const isReady = screen?.page === 'Main' && screen.isOnlineReady(hand.player)
    return isReady ? this.press(hand, /UnPrepareBtn$/) : this.use(hand, 'back', BACK)
  }

  /** It leaves a run when asked, and agrees to nothing else. */
  private answer(hand: Hand): Promise<void> {
    // The pause screen counts only after playing on. In all other cases a pointer goes back or
    // cancels, and takes the confirm button only where it finds neither.
    const isLeaving = screenOf('UIBattleDeadController') ?? (this.hasPlayedOn && screenOf('UIBattlePauseController'))
    return isLeaving
      ? this.press(hand, /ConfirmBtn$/)
      : this.use(hand, 'back', /UpNode\/BackBtn$/, /CancelBtn$/, /ConfirmBtn$/)
  }

  private async everybody(...patterns: RegExp[]): Promise<void> {
    // One after the other, and `press` looks up the top screen each time, since the first hand's
    // choice may have changed it.
    for (const hand of this.hands) await this.press(hand, ...patterns)
  }

  private use(hand: Hand, control: Control, ...buttons: RegExp[]): Promise<void> {
    // A focus hand has a control of its own for this; a pointer needs a button to aim at, so
    // callers give both.
    return hand instanceof FocusHand ? hand.tap(control) : this.press(hand, ...buttons)
  }

  /** One of the player's own widgets, of the first pattern that has any. */
  private async press(hand: Hand, ...patterns: RegExp[]): Promise<void> {
    const screen = screenOf(topScreen() ?? 'UIBattleController')
    // A widget without a `UISelectable` belongs to everybody.
    const own = (screen ? widgetsOf(screen.node) : []).filter(
      (node) => node.getComponent(UISelectable)?.canSelect(hand.player) ?? true,
    )
    // The patterns rank: with /BackBtn$/ before /SwitchPage$/, the page is switched only if there
    // is no back button.
    const fitting = patterns
      .map((pattern) => own.filter((node) => pattern.test(pathOf(node))))
      .find((some) => some.length > 0)
    if (fitting) await hand.pressWidget(this.dice.pick(fitting))
    else this.complaint = `No widget ${patterns.join(' or ')}`
  }
}
