/*
 * Keeps the state of one online session in memory: the room id, the host flag, who the other
 * player is, and the lines drawn under each character index. Creating a room fills in only the id
 * and the flag, which leaves the other player's uid and name to the two setters; those emit an
 * event after storing, so that listeners read the new value. Joining and leaving replace all four
 * room fields together.
 */
import { Utils } from '@/core/utils'
import { DataStoreKey, EventKey } from '@/data/vocab'
import { EventManager } from '@/managers'
import { defaultMinionNames } from '../records/default-names'
import { currentRun } from '../run/current-run'
import type { ProfileStore } from './profile-store'

type DrawnLine = readonly [fromX: number, fromY: number, toX: number, toY: number]

/** The online room and the drawing board. Only the player's own name and preference are saved. */
export class RoomState {
  private _onlineRoomId = 0
  private _onlineOtherUserUid = ''
  private _onlineOtherUserName = ''
  private _onlineIsHost = false
  private readonly _drawDatas = new Map<number, DrawnLine[]>()

  constructor(private readonly store: ProfileStore) {}

  onlineCreateRoom(roomId: number): void {
    this._onlineIsHost = true
    this._onlineRoomId = roomId
  }

  onlineJoinRoom(roomId: number, otherUserUid: string, roomInfo: { onlineUserName?: string }): void {
    this.enterAsGuest(roomId, otherUserUid, roomInfo.onlineUserName ?? '')
  }

  onlineLeaveRoom(): void {
    // Room 0 without a uid or a name equals the initial state, so leaving undoes whatever creating
    // or joining had set.
    this.enterAsGuest(0, '', '')
    currentRun().forgetPartner()
  }

  private enterAsGuest(roomId: number, hostUid: string, hostName: string): void {
    this._onlineIsHost = false
    this._onlineRoomId = roomId
    this._onlineOtherUserUid = hostUid
    this._onlineOtherUserName = hostName
  }

  setOnlineOtherUserUid(uid: string): void {
    this._onlineOtherUserUid = uid
    EventManager.Instance.emit(EventKey.ONLINE_OTHER_USER_UID_CHANGE)
  }

  setOnlineOtherUserName(name: string): void {
    this._onlineOtherUserName = name
    EventManager.Instance.emit(EventKey.ONLINE_OTHER_USER_NAME_CHANGE)
  }

  getOnlineRoomId(): number {
    return this._onlineRoomId
  }
  getOnlineOtherUserUid(): string {
    return this._onlineOtherUserUid
  }
  getOnlineOtherUserName(): string {
    return this._onlineOtherUserName
  }
  isOnlineHost(): boolean {
    return this._onlineIsHost
  }
  /** Means something only while online: without a room it returns 1. */
  getOnlineSelfCharaIndex(): number {
    return this._onlineIsHost ? 0 : 1
  }
  setOnlineUserName(name: string): void {
    this.store.set(DataStoreKey.ONLINE_USER_NAME, name)
  }

  /** A player without a name is given one, and keeps it. */
  getOnlineUserName(): string {
    // An empty stored name counts as none. The chosen name is stored first and then read back, so
    // the next call finds it and draws no other.
    if (!this.store.getText(DataStoreKey.ONLINE_USER_NAME)) {
      const names = defaultMinionNames()
      this.setOnlineUserName(names[Utils.randomIntegerWithRangeNoLogic(0, names.length - 1)])
    }
    return this.store.getText(DataStoreKey.ONLINE_USER_NAME)
  }

  setOnlinePrivateRoom(on: boolean): void {
    this.store.set(DataStoreKey.ONLINE_PRIVATE_CREATE_ROOM, on)
  }
  isOnlinePrivateRoomOn(): boolean {
    return this.store.getText(DataStoreKey.ONLINE_PRIVATE_CREATE_ROOM) === 'true'
  }

  addDrawData(charaIndex: number, ...line: DrawnLine): void {
    // The list is made with the first line of an index; later lines are added to that same array.
    const lines = this._drawDatas.get(charaIndex) ?? []
    lines.push(line)
    this._drawDatas.set(charaIndex, lines)
  }

  /**
   * Hands out the live list, which grows with later lines. After clearDrawData it is undefined,
   * while a list fetched earlier keeps its lines.
   */
  getDrawData(charaIndex: number): readonly DrawnLine[] | undefined {
    return this._drawDatas.get(charaIndex)
  }
  clearDrawData(charaIndex: number): void {
    this._drawDatas.delete(charaIndex)
  }
}
