/*
 * Runs the lobby: it starts the online session, asks for the room list once the socket is open,
 * and turns clicks into network requests. Answers arrive in callbacks, which first clear the
 * matching pending flag and then check that the screen is still valid. A list goes through
 * _refreshAll into the rows, while a created or joined room goes through enterAsHost or
 * enterAsGuest, which record the room before fading to the run setup. Once the player has chosen
 * to go back, the click handlers do nothing.
 */
import { showTip } from '@/app/text/tips'
import { Logger } from '@/core/logger'
import { EventKey } from '@/data/vocab'
import { EditBox, type Node } from '@/engine'
import {
  AudioManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  LanguageManager,
  NetworkManager,
  SDKManager,
} from '@/managers'
import { nicknameIn, tidyNickname } from '@/online/room/nickname'
import type { S2C_JoinRoomMsg } from '@/online/wire/rooms_pb'
import { ButtonView, enterEdges, ScreenController, SLIDE_SECONDS, setTicked } from '@/ui/kit'
import { type OnlineRoomData, UIOnlineItem } from './room-row'

const REFRESH_COOLDOWN = 3

/**
 * The last argument, false, is the one that the mode popup's NPC choice passes as true.
 */
function enterRunSetup(): void {
  GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterMain(true, true, false))
}

function enterAsHost(roomId: number): void {
  DataManager.Instance.onlineCreateRoom(roomId)
  enterRunSetup()
  NetworkManager.Instance.checkSendConnect()
}

/**
 * Checks the host's information before anything is stored, so a room that cannot be used leaves no
 * trace in DataManager and the player stays in the lobby.
 */
function enterAsGuest(roomId: number, { customRoomInfo, otherPlayerID }: S2C_JoinRoomMsg): void {
  const network = NetworkManager.Instance
  const onlineUserName = nicknameIn(customRoomInfo)
  if (onlineUserName === null) {
    Logger.error('[net] join room custom room info json parse error.')
    // The server has given a seat, and would refuse every other room while it is held.
    return network.sendLeaveRoom(roomId)
  }
  DataManager.Instance.onlineJoinRoom(roomId, otherPlayerID, { onlineUserName })
  // Read after onlineJoinRoom, which makes this player the guest; the index is then 1.
  const own = DataManager.Instance.getOnlineSelfCharaIndex()
  // Choosing it again sends it to the host.
  CharaDataManager.Instance.setCurPlayingRoleId(own, CharaDataManager.Instance.getCurPlayingRoleId(own))
  // The peer connection is started last, after the messages that go with entering the room.
  network.sendBlessInfo()
  enterRunSetup()
  network.checkSendConnect()
  network.sendOnlineUserName()
  network.connectPeer()
}

/** Starts the online session, lists the open rooms, and creates or joins one. */
export class UIOnlineController extends ScreenController {
  /**
   * The latest list, sorted; the row at an index shows the room at the same index. It is empty
   * until the first answer, so the empty notice shows at first.
   */
  private rooms: OnlineRoomData[] = []
  private cooldown = 0
  /**
   * This flag and the two below are true from a request until its callback, so that a second click
   * does not send the same request again.
   */
  private isCreating = false
  private isJoining = false
  private isListing = false
  /** The first list is asked for as soon as the socket is open, which on a new session it is not yet. */
  private wantsFirstList = true

  private part(path: string): Node {
    return this.node.at(`SafeArea/${path}`)
  }

  /**
   * _refreshAll pairs rows with rooms by position, so this order has to be that of the layout.
   */
  private get rows(): UIOnlineItem[] {
    return this.part('AllNode/Layout').getComponentsInChildren(UIOnlineItem)
  }

  private get nameBox(): EditBox {
    return this.part('AllNode/NameEditBox').get(EditBox)
  }

  private get roomBox(): EditBox {
    return this.part('AllNode/RoomEditBox').get(EditBox)
  }

  /**
   * The blocker's active state is the only record of leaving. Nothing in this class switches it
   * off again.
   */
  private get isLeaving(): boolean {
    return this.node.at('UnSafeArea2/Blocker').active
  }

  override onInit(): void {
    // A fight whose partner has left leads here.
    AudioManager.Instance.playMusic('bgm_main')
    // The old peer connection is closed before the session is set up.
    NetworkManager.Instance.closePeer()
    NetworkManager.Instance.init()
    GameManager.Instance.setMultiController(false, false, false)
    this.part('AllNode/EmptyNode/WifiLabel').active = GameManager.Instance.isMobie()
    this.bind()
    this._refreshAll()
    enterEdges(this.node)
    // Clicks wait until the panels have finished sliding in.
    this.lockInputFor(SLIDE_SECONDS)
  }

  override update(dt: number): void {
    // Tried on each frame until the socket opens; askForRooms then clears the wish.
    if (this.wantsFirstList && NetworkManager.Instance.isWsOpen()) this.askForRooms()
    if (this.cooldown <= 0) return
    this.cooldown -= dt
    // Rounding up shows 3 for 2.98 and 1 for 0.02. The frame that reaches zero puts the normal
    // caption back, and later frames return early above.
    const caption =
      this.cooldown > 0 ? String(Math.ceil(this.cooldown)) : LanguageManager.Instance.getText('common_refresh_random')
    this.part('RefreshBtn').get(ButtonView).setText(caption)
  }

  onClickRefreshBtn(): void {
    if (!this.isLeaving && !this.isListing && this.cooldown <= 0) this.askForRooms()
  }

  onClickCreateRoomBtn(): void {
    if (this.isLeaving || this.isCreating) return
    this.isCreating = true
    // The private setting is not passed here, yet the request carries it, as isSecret. Without an
    // answer only the flag is cleared, and the player can try again.
    NetworkManager.Instance.sendCreateRoom((_ok, answer) => {
      this.isCreating = false
      if (answer && this.valid) enterAsHost(answer.roomID)
    })
  }

  onClickPrivateBtn(): void {
    if (this.isLeaving) return
    // The setting lives in DataManager, and the tick is redrawn from there.
    DataManager.Instance.setOnlinePrivateRoom(!DataManager.Instance.isOnlinePrivateRoomOn())
    this._refreshAll()
  }

  onClickJoinRoomBtn(): void {
    if (this.isLeaving) return
    const roomId = Number.parseInt(this.roomBox.text, 10)
    // An empty box parses to NaN, which fails this comparison and leads to the tip. Room 0 would
    // pass.
    if (roomId >= 0) this.realJoinRoom(roomId)
    else showTip('online_input_empty_tip')
  }

  /**
   * The row buttons and the room box both come through here, so one pending join blocks the other.
   */
  realJoinRoom(roomId: number): void {
    if (this.isLeaving || this.isJoining) return
    this.isJoining = true
    NetworkManager.Instance.sendJoinRoom(roomId, (_ok, answer) => {
      this.isJoining = false
      if (answer && this.valid) enterAsGuest(roomId, answer)
    })
  }

  onClickBackBtn(): void {
    if (this.isLeaving) return
    // Comes first, so that nothing else can be started during the fade.
    this.node.at('UnSafeArea2/Blocker').active = true
    EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
    GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterLogin())
  }

  private bind(): void {
    this.onClick(this.part('BackBtn'), () => this.onClickBackBtn())
    this.onClick(this.part('RefreshBtn'), () => this.onClickRefreshBtn())
    this.onClick(this.part('AllNode/CreateRoomBtn'), () => this.onClickCreateRoomBtn())
    this.onClick(this.part('AllNode/PrivateRoomNode/TickBtn'), () => this.onClickPrivateBtn())
    this.onClick(this.part('AllNode/JoinRoomBtn'), () => this.onClickJoinRoomBtn())
    // The handler reads row.room at the time of the click, so binding once is enough although the
    // rooms change. An empty row does nothing.
    for (const row of this.rows)
      this.onClick(row.node.at('JoinBtn'), () => row.room && this.realJoinRoom(row.room.roomID))
    this.hotkey('Esc', this.part('BackBtn'))
    this.nameBox.node.on('editing-ended', () => this.onNameEditBoxEditingDidEnded())
    // Removes pasted or typed non-digits at once: "12 3" becomes "123".
    this.roomBox.node.on('text-changed', () => (this.roomBox.text = this.roomBox.text.replace(/\D/g, '')))
  }

  private onNameEditBoxEditingDidEnded(): void {
    // The filter answers through a callback, by which time the screen may be gone. The cleaned
    // name is tidied, and the box and the saved profile get the same result.
    SDKManager.Instance.dirtyWordFilter(this.nameBox.text, (cleanName) => {
      if (!this.valid) return
      const name = tidyNickname(cleanName)
      this.nameBox.text = name
      DataManager.Instance.setOnlineUserName(name)
    })
  }

  private askForRooms(): void {
    // The wish is dropped only if the socket is open now. A refresh clicked before that keeps it,
    // so update asks again after the connection is made.
    this.wantsFirstList &&= !NetworkManager.Instance.isWsOpen()
    // Counts from the request and not from the answer, so the automatic first list starts the
    // countdown too.
    this.cooldown = REFRESH_COOLDOWN
    this.isListing = true
    NetworkManager.Instance.sendGetRoomList((_ok, answer) => {
      this.isListing = false
      // A failed request keeps the previous list on screen.
      if (!answer || !this.valid) return
      // Puts rooms with fewer players first: counts 2, 1, 1 become 1, 1, 2. With more rooms than
      // rows, the full ones are the first to be cut off.
      this.rooms = answer.roomList.toSorted((a, b) => a.playerNum - b.playerNum)
      this._refreshAll()
    })
  }

  private _refreshAll(): void {
    // A list that arrives while the player is typing must not overwrite the unfinished name.
    if (!this.nameBox.isEditing) this.nameBox.text = DataManager.Instance.getOnlineUserName()
    setTicked(this.part('AllNode/PrivateRoomNode/TickBtn'), DataManager.Instance.isOnlinePrivateRoomOn())
    this.part('AllNode/EmptyNode').active = this.rooms.length === 0
    // Past the end of the list at() gives undefined, which clears the row.
    this.rows.forEach((row, index) => row.setData(this.rooms.at(index)))
  }
}
