/*
 * Joins the parts of online play into one object that the rest of the game calls. Messages for the
 * partner pass through the outbox to the session; what comes back goes from the session to the
 * inbox and on to the receiver for its kind. `update` has to run each frame between `init` and
 * `close`, since it keeps the line up, sends the gathered messages and handles those received. The
 * session calls `membership` back when the socket or the server has news of the room.
 */
import { EventKey } from '@/data/vocab'
import { engine } from '@/engine'
import { BattleProcessManager, DataManager, EventManager, GameManager } from '@/managers'
import { Inbox } from './messages/inbox'
import type { Receivers } from './messages/kinds'
import { Outbox } from './messages/outbox'
import { Membership } from './room/membership'
import { Repeats } from './room/repeats'
import * as requests from './room/room-requests'
import * as stage from './room/room-stage'
import { peerReceivers } from './session/peer-signals'
import { Session } from './session/session'
import { BattleStatus } from './sync/battle-status'
import * as characters from './sync/characters'
import * as field from './sync/field'
import { HandOver, sendBattleData } from './sync/hand-over'
import { onlyInBattle } from './sync/in-battle'
import * as moments from './sync/moments'
import * as steps from './sync/shared-steps'
import type { OnlineBattleStatusType, ServerType } from './vocab'
import { ID, type S2C_CustomMsg } from './wire/rooms_pb'

/**
 * The first three groups are not tied to a fight, since room and setup messages come before one;
 * the last three pass through `onlyInBattle`. A later spread silently replaces a receiver of the
 * same kind, so a kind belongs in one group.
 */
const RECEIVERS: Receivers = {
  ...peerReceivers,
  ...stage.roomStageReceivers,
  ...steps.sharedStepReceivers,
  ...onlyInBattle(characters.characterReceivers),
  ...onlyInBattle(field.fieldReceivers),
  ...onlyInBattle(moments.momentReceivers),
}

const INSTANCE_EVENTS = [
  EventKey.INSTANCE_TYPE_CHANGE,
  EventKey.INSTANCE_DIFFICULTY_CHANGE,
  EventKey.CUSTOM_DIFFICULTY_CHANGE,
] as const

/** Online play, from the lobby's `init` to the title's `close`. Outside that span whatever is sent is dropped. */
export class NetworkManager {
  /**
   * Fields are set up from top to bottom, and the ones below depend on it: the session reads the
   * handlers of `membership` while it is built, and the outbox is given the session.
   */
  readonly membership = new Membership()
  readonly session = new Session({
    broadcasts: {
      [ID.MSG_Connect]: this.membership.onSeatAnswer,
      [ID.MSG_OtherJoinRoom]: this.membership.onOtherJoin,
      [ID.MSG_OtherLeaveRoom]: this.membership.onOtherLeave,
      [ID.MSG_Start]: this.membership.onStart,
      // `inbox` is built further down, so it is looked up when a message arrives and not here.
      [ID.MSG_Custom]: (_ok, message?: S2C_CustomMsg) => this.inbox.receive(message?.customJsonString ?? ''),
    },
    onOpen: () => {
      this.membership.onSocketOpen()
      this.repeats.afterLoss()
    },
    onLost: () => this.membership.onSocketLost(),
    onDirectBreak: () => this.repeats.afterLoss(),
  })
  readonly outbox = new Outbox(this.session)
  readonly handOver = new HandOver()
  private readonly inbox = new Inbox(RECEIVERS)
  private readonly repeats = new Repeats()
  private status = new BattleStatus()

  // The session

  init(): void {
    if (this.isOnline()) return
    this.session.socket.start()
    const events = EventManager.Instance
    events.on(EventKey.BATTLE_EXIT, this.onBattleExit, this)
    for (const key of INSTANCE_EVENTS) events.on(key, this.sendInstanceInfo, this)
    events.on(EventKey.CUSTOM_BLESS_CHANGE, this.shareBlessings, this)
    // Comes after the socket has been started, since it asks `isOnline()` for the new state; in
    // `close` it follows the session's end for the same reason.
    this.onSessionChange()
  }

  close(): void {
    if (!this.isOnline()) return
    this.session.close()
    this.membership.reset()
    // Takes off what `init` registered, which is why each listener there names `this` as its
    // owner.
    EventManager.Instance.offOwner(this)
    this.onSessionChange()
  }

  update(dt: number): void {
    if (!this.isOnline()) return
    this.session.keepConnected(dt)
    this.membership.update(dt)
    // Reconnecting and the watch over the room go on without a socket; everything below waits for
    // one.
    if (!this.isWsOpen()) return
    this.status._checkSendBattleStatus(dt)
    // Batched messages that the steps below queue leave with the next frame's flush.
    this.outbox.flush()
    this.handOver.apply()
    this.inbox.update(dt)
    this.session.handleReceived(dt)
    this.repeats.update()
    BattleProcessManager.Instance.day.roster.update(dt)
  }

  setServerType(type: ServerType): void {
    this.session.socket._curServerType = type
  }
  /** Whether or not the socket is open at the moment. */
  isOnline(): boolean {
    return this.session.socket.isWanted
  }
  isWsOpen(): boolean {
    return this.session.socket.isOpen
  }
  isPeerOpen(): boolean {
    return this.session.peer.isOpen
  }
  getAveragePing(): number {
    return this.session.getAveragePing()
  }
  connectPeer(): void {
    this.session.peer.connectPeer()
  }
  closePeer(): void {
    this.session.peer.closePeer()
  }

  /**
   * Nothing queued, handed over or reported in one session may reach the next. The game keeps
   * running while hidden because messages leave and are handled in `update`, and the partner would
   * otherwise wait in vain.
   */
  private onSessionChange(): void {
    this.outbox.clear()
    this.handOver.clear()
    this.status = new BattleStatus()
    GameManager.Instance.setPingShow(this.isOnline())
    engine.platform.host.keepRunningHidden(this.isOnline())
  }

  private shareBlessings(player: number): void {
    // Blessings of the partner's character are the partner's to share; sending them back would be
    // an echo.
    if (player === DataManager.Instance.getOnlineSelfCharaIndex()) this.sendBlessInfo()
  }

  private onBattleExit(): void {
    // A key held when the fight ends may never report its release, so both characters are let go
    // here.
    for (const player of [0, 1]) characters.releaseInputs(player)
  }

  // Rooms

  readonly checkSendConnect = requests.checkSendConnect
  /**
   * These fields hold the functions themselves. Replacing one on the instance, as a test does,
   * changes only the calls that are made through the manager.
   */
  readonly sendCreateRoom = requests.sendCreateRoom
  readonly sendJoinRoom = requests.sendJoinRoom
  readonly sendLeaveRoom = requests.sendLeaveRoom
  readonly sendGetRoomList = requests.sendGetRoomList

  // The run setup

  readonly sendRoleInfo = stage.sendRoleInfo
  readonly sendInstanceInfo = stage.sendInstanceInfo
  readonly sendOnlineUserName = stage.sendOnlineUserName
  readonly sendBlessInfo = stage.sendBlessInfo
  readonly sendReady = stage.sendReady
  readonly sendAskStartGame = stage.sendAskStartGame
  readonly sendExitGame = stage.sendExitGame
  readonly sendChat = stage.sendChat
  readonly sendDraw = stage.sendDraw

  // The own character

  readonly sendBattleInput = characters.sendBattleInput
  readonly sendBattleCharaInfo = characters.sendBattleCharaInfo
  readonly sendBattleCharaExp = characters.sendBattleCharaExp
  readonly sendBattleCharaRevive = characters.sendBattleCharaRevive
  readonly sendBattleCharaBlock = characters.sendBattleCharaBlock
  readonly sendBattleCharaCrazy = characters.sendBattleCharaCrazy
  readonly sendBattleCharaWildMagic = characters.sendBattleCharaWildMagic
  readonly sendBattleCharaCurseSkills = characters.sendBattleCharaCurseSkills

  // What the host owns: enemies, minions and loot

  readonly sendCreateEnemy = field.sendCreateEnemy
  readonly sendEnemyInfo = field.sendEnemyInfo
  readonly sendEnemyTriggerCtrlEffect = field.sendEnemyTriggerCtrlEffect
  readonly sendEnemyTriggerSignEffect = field.sendEnemyTriggerSignEffect
  readonly sendEnemyBossSkill = field.sendEnemyBossSkill
  readonly sendCreateMinion = field.sendCreateMinion
  readonly sendMinionInfo = field.sendMinionInfo
  readonly sendCreateLoot = field.sendCreateLoot

  // What only one of the two machines sees

  readonly sendBattleCharaMoment = moments.sendBattleCharaMoment
  readonly sendBattleFieldMoment = moments.sendBattleFieldMoment

  // Moving through the run together

  readonly sendBattleAskDayEndOp = steps.sendBattleAskDayEndOp
  readonly sendBattleAskShopOp = steps.sendBattleAskShopOp
  readonly sendBattleAskDeadOp = steps.sendBattleAskDeadOp
  readonly sendBattleAskChooseOp = steps.sendBattleAskChooseOp
  readonly sendBattleProcessTime = steps.sendBattleProcessTime
  readonly sendBattleRequireProcessTime = steps.sendBattleRequireProcessTime
  readonly sendBattleData = sendBattleData

  setCurBattleStatus(status: OnlineBattleStatusType, params?: readonly number[] | null): void {
    this.status.set(status, params)
  }
  getCurBattleStatus(): OnlineBattleStatusType {
    return this.status._curBattleStatusType
  }
  checkOnlineSyncBattleData(): void {
    // Does at once what `update` does each frame, and also while the socket is down, when `update`
    // stops short of it.
    this.handOver.apply()
  }
  clearWaitingSyncBattleData(): void {
    this.handOver.clear()
  }
}
