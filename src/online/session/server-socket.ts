import { HttpUtil } from '@/app/host/http-util'
import { Logger } from '@/core/logger'
import { Const } from '@/data/vocab'
import { engine, type Link } from '@/engine'
import { LinkState, ServerType } from '../vocab'

const RECONNECT_SECONDS = 4
/**
 * A pulled cable closes no socket for minutes. The server answers a heartbeat every second, and is as patient
 * (`server/web-sockets.ts`).
 */
const SILENCE_SECONDS = 25
const ABNORMAL_CLOSE = 1006
/** A server with rooms answers this address of its own with an empty page (`tools/lib/serve.mjs`). */
const ROOMS_SIGN = 'rooms'
const NO_CONTENT = 204

/**
 * A page that was opened before an update plays by other rules than one that was opened after it, so the server keeps
 * the two apart. The development server gives its pages no mark.
 */
const BUILD_MARK: string = import.meta.env.VITE_SOURCE_MARK ?? ''

const SERVERS = {
  [ServerType.TEST]: { url: Const.SERVER_URL_TEST, line: '[net] 连接测试服务器...' },
  [ServerType.PRO_CN]: { url: Const.SERVER_URL_PRO, line: '[net] 连接正式服务器（国内）...' },
  [ServerType.PRO_EN]: { url: Const.SERVER_URL_USA, line: '[net] 连接正式服务器（海外）...' },
}

interface SocketListener {
  onOpen(): void
  onFrame(bytes: Uint8Array): void
  /** The connection broke or could not be made. An orderly close is only followed by the next attempt. */
  onLost(): void
}

/** 128 bits by which the server knows this player again after a reconnect. */
function drawKey(): string {
  return Array.from({ length: 4 }, () => engine.platform.seed().toString(16).padStart(8, '0')).join('')
}

/** The connection to the room server. From `start` to `stop` it is made again whenever it ends. */
export class ServerSocket {
  _curServerType = ServerType.PRO_CN
  private _ws: Link | null = null
  private _needConnect = false
  private _wsState = LinkState.CLOSED
  private _wsReconnectTimer = RECONNECT_SECONDS
  private silentFor = 0
  private key = ''
  /** The socket belongs to a session that has ended, and only its close is still awaited. */
  private isClosing = false
  /** The page came from a server that only hands out files. */
  private _lacksRooms = false

  constructor(private readonly listener: SocketListener) {}

  get isWanted(): boolean {
    return this._needConnect
  }

  get isOpen(): boolean {
    return this._wsState === LinkState.OPEN && !this.isClosing
  }

  get lacksRooms(): boolean {
    return this._lacksRooms
  }

  start(): void {
    this._needConnect = true
    this._lacksRooms = false
    this.key = drawKey()
    this._connectWs()
  }

  stop(): void {
    this._needConnect = false
    this._closeWs()
  }

  send(frame: Uint8Array): void {
    this._ws?.send(frame)
  }

  update(dt: number): void {
    if (this._wsState !== LinkState.CLOSED) this.watch(dt)
    else if (this._wsReconnectTimer > 0) this._wsReconnectTimer -= dt
    else if (!this._lacksRooms) this._connectWs()
  }

  private _connectWs(): void {
    if (this._wsState !== LinkState.CLOSED) return
    const { url, line } = SERVERS[this._curServerType]
    Logger.warn(line)
    this._wsState = LinkState.CONNECTING
    this.silentFor = 0
    const socket = engine.platform.network.openSocket(`${url}?build=${BUILD_MARK}&key=${this.key}`, {
      onOpen: () => socket === this._ws && this.onOpen(),
      onMessage: (bytes) => socket === this._ws && this.onMessage(bytes),
      onClose: (code, reason) => socket === this._ws && this.onClose(code, reason),
    })
    this._ws = socket
  }

  private _closeWs(): void {
    this.isClosing = this._ws !== null
    this._ws?.close()
  }

  private watch(dt: number): void {
    this.silentFor += dt
    if (this.silentFor < SILENCE_SECONDS) return
    this._ws?.close()
    this.onClose(ABNORMAL_CLOSE, 'The server is silent')
  }

  private onOpen(): void {
    if (this.isClosing) return
    Logger.warn('[net] 连接成功！')
    this._wsState = LinkState.OPEN
    this.silentFor = 0
    this.listener.onOpen()
  }

  private onMessage(bytes: Uint8Array): void {
    this.silentFor = 0
    if (!this.isClosing) this.listener.onFrame(bytes)
  }

  private onClose(code: number, reason: string): void {
    Logger.warn('[net] 连接断开!', `\nCode: ${code}`, `\nReason: ${reason}`)
    const isLost = code === ABNORMAL_CLOSE && !this.isClosing
    this._ws = null
    this._wsState = LinkState.CLOSED
    this._wsReconnectTimer = RECONNECT_SECONDS
    this.isClosing = false
    if (!isLost) return
    this.listener.onLost()
    if (SERVERS[this._curServerType].url === '') this.lookForRooms()
  }

  /** A browser does not tell a page why a socket has failed. */
  private lookForRooms(): void {
    const { key } = this
    void HttpUtil.getString(ROOMS_SIGN, (status) => {
      const isFileServer = status >= 200 && status < 500 && status !== NO_CONTENT
      if (!isFileServer || this.isOpen || !this.isWanted || key !== this.key) return
      this._lacksRooms = true
      this.listener.onLost()
    })
  }
}
