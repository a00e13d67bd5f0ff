import { engine, guarded } from '@/engine'
import { GameManager } from '@/managers'
import { idOf, isWhole } from '../wire/frame'
import { ID } from '../wire/rooms_pb'
import { NO_ROOMS, NOT_CONNECTED, showNetError, UNREADABLE } from './net-errors'
import { type AnyCallback, NetPacket, type OnAnswer } from './net-packet'
import { OpenRequests } from './open-requests'
import { PeerChannel } from './peer-channel'
import { ServerSocket } from './server-socket'

const HEARTBEAT_MILLISECONDS = 1000
/** Several seconds of a partner's traffic; it piles up only while the socket is down. */
const MOST_WAITING_PACKETS = 4000

type Broadcasts = Partial<Record<ID, AnyCallback>>

interface SessionListener {
  /** For packets that no request waits for. */
  readonly broadcasts: Broadcasts
  onOpen(): void
  onLost(): void
  onDirectBreak(): void
}

const setGameClock: OnAnswer<ID.MSG_Heartbeat> = (_ok, answer) => {
  if (answer) GameManager.Instance.setTimeStamp(answer.NowTime)
}

/** Every packet leaves and arrives here. What arrives is only queued, and handled at one point of the frame. */
export class Session {
  readonly socket = new ServerSocket({
    onOpen: () => this.onOpen(),
    onFrame: (bytes) => this._receiveMsg(bytes),
    onLost: () => this.onLost(),
  })
  readonly peer = new PeerChannel(
    (bytes) => this._receiveMsg(bytes, true),
    () => this.listener.onDirectBreak(),
  )
  private readonly requests = new OpenRequests()
  private _receivePacketWaitingList: NetPacket[] = []
  private lastHeartbeatAt = 0

  constructor(private readonly listener: SessionListener) {}

  close(): void {
    this.socket.stop()
    this.peer.closePeer()
    this.forgetTraffic()
  }

  getAveragePing(): number {
    return (this.peer.isOpen ? this.peer : this.requests).roundTrips.average
  }

  /** Returns false only for a packet that cannot be framed. Nothing leaves while the socket is down. */
  _sendMsg(packet: NetPacket, callback: AnyCallback | null = null, preferPeer = false): boolean {
    const frame = packet.serialize()
    if (frame && this.socket.isOpen) {
      if (callback) this.requests.add(idOf(frame), callback)
      if (!preferPeer || !this.peer.send(frame)) this.socket.send(frame)
    } else if (callback) {
      callback(false)
      showNetError(this.socket.isOpen ? UNREADABLE : this.socket.lacksRooms ? NO_ROOMS : NOT_CONNECTED)
    }
    return frame !== null
  }

  /** The other player may send custom messages only: anything else would pass for the server's word. */
  _receiveMsg(bytes: Uint8Array, fromPeer = false): void {
    const hasSpace = this._receivePacketWaitingList.length < MOST_WAITING_PACKETS
    if (fromPeer && !(hasSpace && isWhole(bytes) && idOf(bytes) === ID.MSG_Custom)) return
    const packet = new NetPacket()
    if (packet.initReceivePacket(bytes, fromPeer)) this._receivePacketWaitingList.push(packet)
  }

  keepConnected(dt: number): void {
    this.socket.update(dt)
    this.peer.update(dt)
    // Driven by the frames, because the timers of a hidden tab all but stop.
    const now = engine.platform.clock.now()
    if (!this.socket.isOpen || Math.abs(now - this.lastHeartbeatAt) < HEARTBEAT_MILLISECONDS) return
    this.lastHeartbeatAt = now
    this._sendHeartBeat()
  }

  handleReceived(dt: number): void {
    this.requests.update(dt)
    const packets = this._receivePacketWaitingList
    if (packets.length === 0) return
    this._receivePacketWaitingList = []
    for (const packet of packets) guarded(() => this.handle(packet))
  }

  private handle(packet: NetPacket): void {
    const id = packet.getPbId()
    if (id === null || this.requests.answer(id, packet)) return
    const handler = this.listener.broadcasts[id]
    if (handler) packet.dealReceive(handler)
  }

  private _sendHeartBeat(): void {
    this._sendMsg(new NetPacket().initSendPacket(ID.MSG_Heartbeat, {}), setGameClock)
    this.peer._sendP2PHeartAsk()
  }

  private onOpen(): void {
    this.requests.fail(ID.MSG_Heartbeat)
    this.requests.roundTrips.clear()
    this.lastHeartbeatAt = engine.platform.clock.now()
    this.listener.onOpen()
  }

  private onLost(): void {
    this.forgetTraffic()
    this.listener.onLost()
  }

  /** No answer can come any more, and the wait overlay would lock the player in. */
  private forgetTraffic(): void {
    this._receivePacketWaitingList = []
    this.requests.failAll()
  }
}
