/*
 * Carries the setup from page to page through switchTo, which slides the edges out, swaps the
 * active page node, lets the caller fill the new page and slides the edges back in. Views are
 * looked up by class and drawn from what the managers hold, at once for single changes and on the
 * next update for changes that come in bulk. RunStart holds the ready flags and the closing flag,
 * which refreshes and clicks consult here. MainPage has to be initialised before the first
 * refresh, because its refresh reads the screen and the menus that its init stores.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { PlayMode } from '@/app/game/scene-changes'
import { CanvasLayerEnum, EventKey, OnlineBattleStatusType } from '@/data/vocab'
import { assets, type Component, type ComponentClass, type Node } from '@/engine'
import { AudioManager, DataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { enterEdges, leaveEdges, ScreenController, SLIDE_SECONDS } from '@/ui/kit'
import { grantCollectorAchievements } from './achievements'
import { Backdrop } from './backdrop'
import { mapPicture } from './blocks'
import { UIMainCharaAvatarView } from './chara/avatar-view'
import { UIMainCharaClassView } from './chara/class-view'
import { UIMainCharaInfoView } from './chara/info-view'
import { UIMainCharaSelectView } from './chara/select-view'
import { MainPage } from './main/main-page'
import { UIMainCharaShowView } from './main/show-view'
import { repaint } from './palette'
import { UIMainCustomBlessSelectView } from './points/bless-view'
import { UIMainCustomDifficultySelectView } from './points/erosion-view'
import { RunStart } from './run-start'
import { isGuest } from './selection'
import { UIMainDifficultyInfoView } from './stage/difficulty-info-view'
import { UIMainDifficultySelectView } from './stage/difficulty-select-view'
import { UIMainInstanceInfoView } from './stage/instance-info-view'
import { UIMainInstanceSelectView } from './stage/instance-select-view'
import { UIMainWeaponDescView } from './weapon/desc-view'
import { UIMainWeaponInfoView } from './weapon/info-view'
import { UIMainWeaponSelectView } from './weapon/select-view'

/**
 * Each name is also the name of a node under SafeArea, since switchTo hands it to `at` as a path.
 * A new page needs both.
 */
export type PageName = 'Main' | 'Chara' | 'Weapon' | 'Instance' | 'Difficulty' | 'Erosion' | 'Bless'

/** A little longer than the edges slide, so that they have arrived. */
const HALF_SWITCH_SECONDS = SLIDE_SECONDS + 0.01

/**
 * Each of these redraws the views within its listener, whereas the bulk events merely mark them
 * stale.
 */
const OWN_CHOICE_EVENTS = [
  EventKey.BIND_ROLE,
  EventKey.BIND_SUB_ROLE,
  EventKey.BIND_WEAPON,
  EventKey.DAILY_CHALLENGE_ON_CHANGE,
  EventKey.ONLINE_OTHER_USER_NAME_CHANGE,
] as const
/** These come by the dozen, from the unlock sweep or from one message of the other player. */
const BULK_EVENTS = [EventKey.UNLOCKED_SKILL, EventKey.CUSTOM_BLESS_CHANGE] as const
/**
 * These go to runStart before the redraw, so that the views show the ready flags as runStart
 * leaves them.
 */
const STAGE_EVENTS = [
  EventKey.INSTANCE_TYPE_CHANGE,
  EventKey.INSTANCE_DIFFICULTY_CHANGE,
  EventKey.CUSTOM_DIFFICULTY_CHANGE,
] as const

/** The run setup: one page at a time over the chapter's scenery. The choices themselves live in the profile. */
export class UIMainController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  mode: PlayMode = { isOnline: false, isMulti: false, isCpu: false }
  /**
   * Still names the old page during the first half of a switch, and the new one from the moment
   * the nodes are swapped.
   */
  page: PageName = 'Main'
  /**
   * Created together with the screen, so the mode it could see at that point is the default one,
   * not the one given to onInit.
   */
  readonly runStart = new RunStart(this)
  /**
   * Filled by `view` at the first lookup of each class.
   */
  private readonly views = new Map<ComponentClass, Component>()
  /**
   * True from the start of switchTo until the new page's edges have arrived. Meanwhile further
   * switches and clicks are dropped.
   */
  private isSwitching = false
  /** Where each player's focus stood when they left the main page. */
  private left: (UISelectable | null)[] = []
  /**
   * However many bulk events arrive between two updates, they cost one redraw.
   */
  private isStale = false

  get players(): number[] {
    return this.mode.isMulti ? [0, 1] : [0]
  }

  /**
   * The node's active flag is itself the blocked state; setBlocked writes it, and acceptsKeys and
   * onClick read it.
   */
  private get blocker(): Node {
    return this.node.at('StartBlocker')
  }

  /**
   * The order matters. The mode is stored first because MainPage.init reads it from the screen,
   * and the listeners are in place before the unlock sweep further down, so that the events it
   * raises are not missed.
   */
  override onInit(mode: PlayMode): void {
    AudioManager.Instance.playMusic('bgm_main')
    if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.setCurBattleStatus(OnlineBattleStatusType.IN_MAIN)
    this.mode = mode
    GameManager.Instance.setMultiController(mode.isMulti, mode.isCpu, mode.isOnline)
    this.view(UIMainCharaShowView).init(mode)
    this.view(MainPage).init(this)
    this.bindPageButtons()
    this.subscribe()
    this._refreshAll()
    // What the last run has unlocked may be shown before anybody has a focus here, and none would return.
    const start = this.at(`Main/DownNode/Go/${mode.isOnline ? 'PrepareBtn' : 'StartBtn'}`).get(UISelectable)
    for (const player of [0, 1]) GameManager.Instance.preferFocus(player, start)
    enterEdges(this.node)
    this.lockInputFor(SLIDE_SECONDS)
    DataManager.Instance.checkAnyCanUnlocked()
    grantCollectorAchievements()
    // Requests ahead the pictures that the battle panel shows for the unlocked stage types. Paths
    // without a sprite frame are dropped before the fetch.
    const strips = DataManager.Instance.getUnlockedInstanceTypes().map(mapPicture)
    assets.fetchPictures(strips.filter((path) => assets.has(path, 'spriteFrame')))
  }

  override update(): void {
    if (this.isStale) this._refreshAll()
  }

  /**
   * The flags live in runStart alone. Buttons ask here whenever they work out their refusal, so no
   * copy can go stale.
   */
  isOnlineReady(charaIndex: number): boolean {
    return this.runStart._isOnlineReady[charaIndex]
  }

  /**
   * One page serves both roles of a player, and isSubRole tells the views which one is being
   * chosen. The views are filled inside the switch, while the edges are out.
   */
  showCharaSelect(charaIndex: number, isSubRole: boolean): void {
    this.switchTo('Chara', () => {
      this.reserveFor(charaIndex, 'Chara/UpNode/RandomBtn')
      for (const kind of [UIMainCharaSelectView, UIMainCharaInfoView, UIMainCharaClassView])
        this.view<InstanceType<typeof kind>>(kind).setCharaIndex(charaIndex, isSubRole)
      this.showAvatar(charaIndex, false)
    })
  }

  /**
   * Works as showCharaSelect does, except that the avatar is asked to show the weapon.
   */
  showWeaponSelect(charaIndex: number): void {
    this.switchTo('Weapon', () => {
      this.reserveFor(charaIndex, 'Weapon/UpNode/RandomBtn')
      for (const kind of [UIMainWeaponSelectView, UIMainWeaponInfoView, UIMainWeaponDescView])
        this.view<InstanceType<typeof kind>>(kind).setCharaIndex(charaIndex)
      this.showAvatar(charaIndex, true)
    })
  }

  showInstanceSelect(): void {
    this.switchTo('Instance', () => {
      this.view(UIMainInstanceInfoView).refreshAll()
      this.view(UIMainInstanceSelectView).refreshAll(true)
    })
  }

  showDifficultySelect(): void {
    this.switchTo('Difficulty', () => {
      this.view(UIMainDifficultyInfoView).refreshAll(this.mode.isMulti)
      this.view(UIMainDifficultySelectView).refreshAll(true)
    })
  }

  /**
   * The check comes before the switch, so a call while the feature is locked leaves the current
   * page and its input alone.
   */
  showCustomDifficultySelect(): void {
    if (!DataManager.Instance.isUnlockedCustomDifficultyFunc()) return
    this.switchTo('Erosion', () => this.view(UIMainCustomDifficultySelectView).setCharaIndex())
  }

  showCustomBlessSelect(charaIndex: number): void {
    if (!DataManager.Instance.isUnlockedCustomDifficultyFunc()) return
    this.switchTo('Bless', () => {
      // Erosion is the host's to set, so a guest is not offered the way across from the blessings.
      // This is decided anew at each opening.
      this.at('Bless/UpNode/ToErosionBtn').active = !isGuest()
      this.reserveFor(charaIndex, 'Bless/UpNode/ResetBtn')
      this.view(UIMainCustomBlessSelectView).setCharaIndex(charaIndex)
    })
  }

  /**
   * The focus is handed back after the redraw, because the redraw decides which buttons are
   * active. A player who had no focus on leaving has null in `left`, and that is passed on as it
   * is.
   */
  backToMain(): void {
    this.switchTo('Main', () => {
      this.view(UIMainCharaShowView).playOpacityAnim(true)
      this._refreshAll()
      for (const [player, button] of this.left.entries()) GameManager.Instance.preferFocus(player, button)
    })
  }

  /**
   * One button with two meanings: on the main page it leaves the setup, elsewhere it returns to
   * the main page.
   */
  _onClickCloseBtn(): void {
    if (this.page === 'Main') this.runStart.leave()
    else this.backToMain()
  }

  /**
   * The flag is cleared before the drawing, so a bulk change raised during it is kept for the next
   * update. It is cleared even when the screen is closing; otherwise update would come back here
   * each time.
   */
  _refreshAll(): void {
    this.isStale = false
    if (this.runStart._isClosing) return
    this.view(UIMainCharaShowView).refreshAll(this.runStart._isOnlineReady)
    this.view(MainPage).refreshAll()
    this.view(Backdrop).refresh()
  }

  /** Holds the screen still while a start is checked. Unlike `lockInput`, it leaves the focus to the dialogs. */
  setBlocked(isBlocked: boolean): void {
    this.blocker.active = isBlocked
    if (isBlocked) EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
  }

  override acceptsKeys(): boolean {
    return !this.blocker.active && super.acceptsKeys()
  }

  /** A press by key clicks a moment later, when the screen may have begun something else. */
  override onClick(button: Node, handler: (player: number) => void): void {
    super.onClick(button, (player) => {
      if (!this.isSwitching && !this.blocker.active && !this.runStart._isClosing) handler(player)
    })
  }

  /**
   * Paths start at SafeArea. StartBlocker lies outside it, which is why `blocker` goes through the
   * node directly.
   */
  at(path: string): Node {
    return this.node.at(`SafeArea/${path}`)
  }

  /** Each view exists once. */
  private view<View extends Component>(kind: ComponentClass<View>): View {
    // A view must be in the tree by its first lookup, since whatever is found then is kept for
    // good, even undefined.
    if (!this.views.has(kind)) this.views.set(kind, this.node.getComponentsInChildren(kind)[0])
    return this.views.get(kind) as View
  }

  /**
   * The buttons are bound through onClick, so its checks for a running switch, a blocked screen
   * and a closing run hold for them too.
   */
  private bindPageButtons(): void {
    const click = (path: string, handler: (player: number) => void) => this.onClick(this.at(path), handler)
    click('UpNode/CloseBtn', () => this._onClickCloseBtn())
    click('Chara/UpNode/RandomBtn', () => this.view(UIMainCharaSelectView).randomSelect())
    click('Weapon/UpNode/RandomBtn', () => this.view(UIMainWeaponSelectView).randomSelect())
    click('Erosion/UpNode/ResetBtn', () => DataManager.Instance.resetCustomDifficulty())
    // Blessings belong to one player, so the page opens for whoever pressed the button.
    click('Erosion/UpNode/ToBlessBtn', (player) => this.showCustomBlessSelect(player))
    click('Bless/UpNode/ResetBtn', () => this.view(UIMainCustomBlessSelectView).resetCustomBless())
    click('Bless/UpNode/ToErosionBtn', () => this.showCustomDifficultySelect())
  }

  /**
   * A guest's stage changes wait for the next update, whereas a host or an offline player sees
   * them redrawn at once.
   */
  private subscribe(): void {
    const { runStart } = this
    const refreshSoon = () => (this.isStale = true)
    for (const key of OWN_CHOICE_EVENTS) this.listen(key, () => this._refreshAll())
    for (const key of BULK_EVENTS) this.listen(key, refreshSoon)
    for (const key of STAGE_EVENTS) {
      this.listen(key, () => {
        runStart._onInstanceChange()
        // One message of the host sets every option again.
        if (isGuest()) refreshSoon()
        else this._refreshAll()
      })
    }
    // A second listener on the same event: of the three stage events, this is the one after which
    // the whole tree is repainted.
    this.listen(EventKey.INSTANCE_TYPE_CHANGE, () => repaint(this.node))
    this.listen(EventKey.ONLINE_READY_CHANGE, (player, isReady) => runStart._onOnlineReadyChange(player, isReady))
    this.listen(EventKey.ONLINE_START_BATTLE, () => runStart._onOnlineStartBattle())
    this.listen(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, (status) => runStart.hearPartner(status))
    this.listen(EventKey.ONLINE_OTHER_USER_UID_CHANGE, () => runStart._onOnlineOtherUserUidChange())
  }

  /** As the page's list is: a friend's press would change the player's choice. */
  private reserveFor(player: number, button: string): void {
    this.at(button).get(UISelectable).reserveFor(player)
  }

  /**
   * The counterpart to the fade in switchTo, which hides the figures of the page being left. With
   * two controllers the other player is 1 - charaIndex, so player 0 choosing sends player 1 to the
   * close button, and the reverse.
   */
  private showAvatar(charaIndex: number, showWeapon: boolean): void {
    const game = GameManager.Instance
    const avatar = this.view(UIMainCharaAvatarView)
    avatar.playOpacityAnim(true)
    avatar.setCharaIndex(charaIndex, showWeapon)
    // Anywhere else a friend's focus would begin with a tooltip over the page.
    if (game.isMultiController()) game.preferFocus(1 - charaIndex, this.at('UpNode/CloseBtn').get(UISelectable))
  }

  /** The edges slide out, the page changes while they are out of sight, and they slide back in. */
  private switchTo(page: PageName, setUp: () => void): void {
    // A request during a running switch is dropped, not queued, and its setUp never runs.
    if (this.isSwitching) return
    this.isSwitching = true
    // The focus is noted when the main page is left and at no other time. Going from Bless to
    // Erosion therefore keeps the buttons to which backToMain will return.
    if (this.page === 'Main') this.left = [0, 1].map((player) => GameManager.Instance.getCurSelectable(player))
    const figures = page === 'Main' ? this.view(UIMainCharaAvatarView) : this.view(UIMainCharaShowView)
    figures.playOpacityAnim(false)
    // Stays locked through both halves, twice HALF_SWITCH_SECONDS in all, until the inner callback
    // unlocks it.
    this.lockInput()
    leaveEdges(this.node)
    this.after(HALF_SWITCH_SECONDS, () => {
      // `page` must still hold the old name here; reassigning it first would switch off the node
      // that is about to be shown.
      this.at(this.page).active = false
      this.page = page
      this.at(page).active = true
      enterEdges(this.node)
      this.after(HALF_SWITCH_SECONDS, () => {
        this.isSwitching = false
        this.unlockInput(true)
      })
      // Runs as soon as the new page is active, well before the inner callback above, which waits
      // for the edges. The page is thus filled before input returns.
      setUp()
    })
  }
}
