import { Logger } from '@/core/logger'
import { Const } from '@/data/vocab'
import { engine, type PeerCandidate, type PeerDescription, type PeerLink } from '@/engine'
import { DataManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind, LinkState } from '../vocab'
import { RoundTrips } from './round-trips'

const CHANNEL_NAME = 'gameDataChannel'
/**
 * How long each state may last. An open channel that brings not even heartbeats is cut, whatever it reports. But a player
 * whose socket to the server has closed sends nothing for the 4 seconds until the next one.
 */
const PATIENCE_SECONDS = { [LinkState.CLOSED]: 4, [LinkState.CONNECTING]: 15, [LinkState.OPEN]: 6 }
const MOST_OPEN_ASKS = 10

const isHost = () => DataManager.Instance.isOnlineHost()
const side = () => (isHost() ? '(房主)' : '(非房主)')

const sendP2POffer = (offer: PeerDescription) => post(Kind.P2P_OFFER, { offerJsonStr: JSON.stringify(offer) })
const sendP2PAnswer = (answer: PeerDescription) => post(Kind.P2P_ANSWER, { answerJsonStr: JSON.stringify(answer) })

function sendP2PIceCandidate(candidate: PeerCandidate | null): void {
  if (candidate) post(Kind.P2P_ICE_CANDIDATE, { iceCandidateJsonStr: JSON.stringify(candidate) })
  else Logger.log('[net] 所有ICE候选者已收集完毕')
}

/**
 * The direct channel to the other player, which the host offers through the room server. It is tried again and again
 * while the two share a room; without it the server relays, and the players are never told.
 */
export class PeerChannel {
  readonly roundTrips = new RoundTrips()
  private _peerConnection: PeerLink | null = null
  private _peerState = LinkState.CLOSED
  private _canPeerReconnect = false
  private waited = 0
  private hasOffer = false
  /** The timestamps of the heart asks that have no answer yet. */
  private openAsks: number[] = []

  constructor(
    private readonly onFrame: (bytes: Uint8Array) => void,
    /** What was under way then is lost, however long ago it was sent. */
    private readonly onBreak: () => void,
  ) {}

  get isOpen(): boolean {
    return this._peerState === LinkState.OPEN
  }

  send(frame: Uint8Array): boolean {
    return this.isOpen && (this._peerConnection?.send(frame) ?? false)
  }

  connectPeer(): void {
    if (this._peerState !== LinkState.CLOSED) return
    Logger.warn('[net] 连接P2P...')
    const link: PeerLink | null = engine.platform.network.openPeer({
      stunServers: Const.STUN_URL ? [Const.STUN_URL] : [],
      onOpen: () => link === this._peerConnection && this.onOpen(),
      onMessage: (bytes) => link === this._peerConnection && this.onMessage(bytes),
      onClose: () => link === this._peerConnection && this.onClose(),
      onCandidate: (candidate) => link === this._peerConnection && sendP2PIceCandidate(candidate),
      onIceState: (state) => Logger.log('[net] ICE连接状态: ', state),
      onError: (message, detail) =>
        Logger.error('[net] p2p异常错误!', `\nMessage: ${message}`, `\nErrorDetail: ${detail}`),
    })
    if (!link) return
    this._peerConnection = link
    this._canPeerReconnect = true
    this.enter(LinkState.CONNECTING)
    if (isHost()) this._createPeerOffer(link)
  }

  closePeer(): void {
    this._canPeerReconnect = false
    this.hangUp()
  }

  update(dt: number): void {
    if (!this._canPeerReconnect) return
    this.waited += dt
    if (this.waited < PATIENCE_SECONDS[this._peerState]) return
    if (this._peerState === LinkState.CLOSED) this._reconnectPeer()
    else this.onClose()
  }

  /** The host may be ahead with its next try; the guest then begins its own at once. */
  _recievePeerOfferCreatePeerAnswer(offer: PeerDescription): void {
    if (!this._canPeerReconnect) return
    if (this.hasOffer || !this._peerConnection) this._reconnectPeer()
    const link = this._peerConnection
    this.hasOffer = true
    this.waited = 0
    link?.answerOffer(offer).then(
      (answer) => link === this._peerConnection && sendP2PAnswer(answer),
      (error: unknown) => Logger.error('[net] 创建answer异常', error),
    )
  }

  _recievePeerAnswer(answer: PeerDescription): void {
    this._peerConnection?.acceptAnswer(answer).catch((error: unknown) => Logger.error('[net] 接收answer异常', error))
  }

  _receieveIceCandidate(candidate: PeerCandidate): void {
    this._peerConnection?.addCandidate(candidate).then(
      () => Logger.log('[net] 添加ICE候选者成功'),
      (error: unknown) => Logger.error('[net] 添加ICE候选者异常', error),
    )
  }

  _sendP2PHeartAsk(): void {
    if (!this.isOpen) return
    const timestamp = engine.platform.clock.now()
    this.openAsks = [...this.openAsks, timestamp].slice(-MOST_OPEN_ASKS)
    post(Kind.P2P_HEART_ASK, { timestamp })
  }

  takeHeartAnswer(timestamp: number): void {
    if (!this.openAsks.includes(timestamp)) return
    this.openAsks = this.openAsks.filter((asked) => asked !== timestamp)
    this.roundTrips.add(engine.platform.clock.now() - timestamp)
  }

  private _reconnectPeer(): void {
    this.hangUp()
    this.connectPeer()
  }

  private _createPeerOffer(link: PeerLink): void {
    link.createOffer(CHANNEL_NAME).then(
      (offer) => link === this._peerConnection && sendP2POffer(offer),
      (error: unknown) => Logger.error('[net] 创建offer异常', error),
    )
  }

  private onOpen(): void {
    Logger.warn(`[net] p2p已连通${side()}`)
    this.openAsks = []
    this.roundTrips.clear()
    this.enter(LinkState.OPEN)
  }

  private onMessage(bytes: Uint8Array): void {
    this.waited = 0
    this.onFrame(bytes)
  }

  private onClose(): void {
    Logger.warn(`[net] p2p连接断开${side()}!`)
    this.hangUp()
  }

  private hangUp(): void {
    const link = this._peerConnection
    const isBreak = this.isOpen && this._canPeerReconnect
    this._peerConnection = null
    this.hasOffer = false
    this.enter(LinkState.CLOSED)
    link?.close()
    if (isBreak) this.onBreak()
  }

  private enter(state: LinkState): void {
    this._peerState = state
    this.waited = 0
  }
}
