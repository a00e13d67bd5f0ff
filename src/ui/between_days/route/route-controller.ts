/*
 * Runs the route map from its opening to the start of the next day. Opening saves the run, builds
 * the map, binds the nodes and controls, and plays the intro under an input lock. Each open node
 * becomes a way in an Agreement, which takes presses from here and messages from the other side;
 * once it settles on a way, travelTo records the choice, plays the animation and leaves. A route
 * without open nodes goes straight on to the next day.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import { CustomEventName, EventKey } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleProcessManager, DataManager, GameManager, LanguageManager, NetworkManager } from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import { Agreement, type Way } from '@/ui/common/agreement'
import { closeBattleMenus } from '@/ui/common/close-battle-menus'
import { takesCard } from '@/ui/common/tap-mark'
import { bob, enterEdges, fadeTo, joinFocusGroup, ScreenController, setText } from '@/ui/kit'
import { UIBattleChooseDraw } from '../draw/draw-surface'
import { bindDrawTools } from '../draw/draw-tools'
import { leaveUnderCover, startNextDay } from '../screen-changes'
import { RouteMap } from './route-map'
import type { UIBattleChooseChooseItem } from './route-node'
import type { Stop } from './route-plan'
import { drawMissingOffsets, startDayOf, tipKey } from './rules'

const SAVE_TIP_SECONDS = 2.5
const CIRCLE_SECONDS = 0.5
/**
 * Has to last until the figures in party.ts have landed: with two players the second jumps at 0.2
 * and lands at 0.4.
 */
const JUMP_SECONDS = 0.5
const PAUSE_BUTTON_ROOM = 112

/** The route map: it saves the run, lets the players choose the next node and starts that node's day. */
export class UIBattleChooseController extends ScreenController {
  private isIntroPlaying = true
  private readonly ways = new Map<number, Way>()
  private agreement!: Agreement

  /** What can be chosen now: nothing during the intro, and nothing once the choice is made. */
  get openStops(): Stop[] {
    // The intro is tested first because the agreement does not exist before bindNodes has run.
    return this.isIntroPlaying || this.agreement.isSettled ? [] : this.map.open.map(({ stop }) => stop)
  }

  private get map(): RouteMap {
    return this.node.get(RouteMap, 'SafeArea/MiddleNode/ScrollView')
  }

  private get controls(): Node {
    return this.node.at('SafeArea/Controls')
  }

  /** The openers say whether the run is starting; the map knows that from the route itself. */
  override onInit(_data?: { IsOpenFromStart: boolean }): void {
    closeBattleMenus()
    this.lockInput()
    this.saveRun()
    // The map is built before bindNodes, which reads its open nodes, and before bindDrawing, which
    // hands its content to the surface.
    this.map.build()
    joinFocusGroup(this.node, this.node.name)
    this.bindNodes()
    this.bindControls()
    this.bindTip()
    this.bindDrawing()
    this.map.playIntro(() => this.endIntro())
    // Comes last, since ending the intro may leave the screen or unlock the input, and both need
    // the bindings above.
    if (DataManager.Instance.isSkipAnimOn()) this.endIntro()
  }

  endIntro(): void {
    // Several paths lead here: the intro's own end, the skip setting and travelTo. A second call
    // must not unlock the input again.
    if (!this.isIntroPlaying) return
    this.isIntroPlaying = false
    this.map.finishIntro()
    // With nothing to choose, the controls stay hidden and the input locked while the screen
    // leaves.
    if (this.map.open.length === 0) return leaveUnderCover(this, startNextDay)
    this.controls.active = true
    enterEdges(this.controls)
    this.unlockInput()
  }

  /** A player's confirmation of the open node with that id. */
  choose(id: number, player = 0): void {
    const way = this.ways.get(id)
    // An unknown id, or a press during the intro or after the choice, is dropped without a sound.
    if (way && this.openStops.length > 0) this.agreement.press(player, way)
  }

  isSelfChoosed(): boolean {
    return [...this.ways.values()].some(({ marks }) => marks.isConfirm(ownPlayer()))
  }

  /** The offsets are rolled first, so that a run continued from its very first map shows the same shape. */
  private saveRun(): void {
    drawMissingOffsets()
    DataManager.Instance.saveUnfinishedBattleData()
    const tip = this.node.at('SafeArea/SaveTipNode')
    bob(tip.at('Arrow'), 3, 0.4)
    this.after(SAVE_TIP_SECONDS, () => fadeTo(tip, 0))
    const network = NetworkManager.Instance
    if (!network.isOnline()) return
    network.setCurBattleStatus(Status.IN_CHOOSE)
    network.sendBattleData()
    network.checkOnlineSyncBattleData()
  }

  private bindNodes(): void {
    // Read once for this opening; the ways below and the check on incoming messages rely on the
    // same number.
    const nextLayer = BattleProcessManager.Instance.getCurChooseLayer() + 1
    for (const item of this.map.open) {
      const { id } = item.stop
      this.ways.set(id, {
        marks: item.marks,
        ask: Status.ASK_ENTER_BATTLE,
        entered: Status.IN_BATTLE,
        params: [nextLayer, id],
        send: (player) => NetworkManager.Instance.sendBattleAskChooseOp(player, nextLayer, id),
        take: () => this.travelTo(item),
      })
      this.onClick(item.button, (player) => takesCard(item.button, item.node) && this.choose(id, player))
      item.button.on(CustomEventName.SELECTABLE_ENTER, () => this.map.scrollToCurPos())
      // Sideways runs the road, and a step along it must not end on the drawing tools above.
      const focus = item.button.get(UISelectable)
      focus.leadsTo = ({ x }) => (x === 0 ? undefined : focus)
    }
    // Made after the loop, because it is given a list of the ways as they are at this moment.
    this.agreement = new Agreement([...this.ways.values()])
    this.listen(EventKey.ONLINE_ASK_CHOOSE_OP, (player: number, layer: number, id: number) => {
      // A message about another layer is late or early and does not count as a choice on this map.
      if (layer === nextLayer) this.agreement.receive(player, this.ways.get(id))
    })
    this.listen(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, (status: Status, params?: number[] | null) =>
      this.agreement.hear(status, params),
    )
  }

  private bindControls(): void {
    const { controls } = this
    const [next, last] = [controls.at('DownNode/NextBtn'), controls.at('DownNode/LastBtn')]
    this.onClick(next, () => this.map.turnPage(1))
    this.onClick(last, () => this.map.turnPage(-1))
    this.hotkey('C', next)
    this.hotkey('Z', last)
    const pause = controls.at('UpNode/PauseBtn')
    pause.active = GameManager.Instance.isMobie()
    // The pause button stands where the first wallet would be, so the wallet moves 112 to the
    // right when the button is shown.
    if (pause.active) controls.at('UpNode/Wallet1').x += PAUSE_BUTTON_ROOM
    this.onClick(pause, () => GameManager.Instance.setBattlePauseUIShow(true))
  }

  /** A tooltip stands in the tip's place, so the tip is hidden while either player reads one. */
  private bindTip(): void {
    const tip = this.controls.at('DownNode/TopTip')
    // A set of players, not a flag: when one closes a tooltip while the other still reads, the tip
    // stays hidden.
    const readers = new Set<number>()
    // Picked once, so a change of language rewrites the same tip instead of picking another.
    const key = tipKey()
    const write = () => setText(tip, LanguageManager.Instance.getText(key))
    const show = () => (tip.active = DataManager.Instance.isDailyTipOn() && readers.size === 0)
    write()
    show()
    this.listen(EventKey.LANGUAGE_CHANGE, write)
    this.listen(EventKey.DAILY_TIP_CHANGE, show)
    this.listen(EventKey.DESC_VIEW_SHOW, (player) => {
      readers.add(player)
      show()
    })
    this.listen(EventKey.DESC_VIEW_HIDE, (player) => {
      readers.delete(player)
      show()
    })
  }

  private bindDrawing(): void {
    const surface = this.node.get(UIBattleChooseDraw, 'SafeArea/MiddleNode/UIBattleChooseDraw')
    surface.initData(this.map.content)
    bindDrawTools(this.controls.at('UpNode/DrawTools'), surface)
  }

  private travelTo(item: UIBattleChooseChooseItem): void {
    const { layer, id, kind } = item.stop
    this.endIntro()
    // Must follow endIntro, which unlocks the input if the intro was still playing; the other way
    // round, the players could press during the journey.
    this.lockInput()
    this.map.scrollToCurPos()
    BattleProcessManager.Instance.setLayerChoose(layer, id)
    this.map.circle(item)
    this.after(CIRCLE_SECONDS, () => this.map.jumpOnto(item))
    // The circle takes the first half second and the jump the next, so the cover comes after 1
    // second. The new day is started before the black is lifted.
    this.after(CIRCLE_SECONDS + JUMP_SECONDS, () =>
      leaveUnderCover(this, () => {
        startDayOf(kind)
        GameManager.Instance.hideBlackAnim()
      }),
    )
  }
}
