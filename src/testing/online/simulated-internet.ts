import { type Link, type LinkHandlers, type Network, type PeerLink, type PeerOptions, Random } from '@/engine'
import type { Client } from '../../../server/client'
import { RoomServer } from '../../../server/room-server'

/** 15 June 2026, like the clock of a headless game. */
const START_TIME = 1_781_524_800_000
const NORMAL_CLOSE = 1000
const ABNORMAL_CLOSE = 1006

export interface InternetOptions {
  /** Milliseconds from one player to the other, of which each has half to the server. */
  lag?: number
  /** Whether direct channels can open. */
  direct?: boolean
  /** Decides the room numbers. */
  seed?: number
}

/** One end of a socket or a direct channel. */
class End {
  isOpen = false
  isClosed = false

  constructor(readonly handlers: LinkHandlers) {}

  open(): void {
    if (this.isClosed) return
    this.isOpen = true
    this.handlers.onOpen()
  }

  take(bytes: Uint8Array): void {
    if (this.isOpen) this.handlers.onMessage(bytes)
  }

  close(code: number): void {
    if (this.isClosed) return
    this.isOpen = false
    this.isClosed = true
    this.handlers.onClose(code, '')
  }
}

/** One player's way into the simulated internet, with the switches by which a test breaks it. */
export class Line implements Network {
  /** A pulled cable: nobody is told, and what is sent arrives when it is back, in order. */
  isCut = false
  /** The same for the direct channel alone. */
  isDirectCut = false
  /** Every frame that the game has sent, while a test keeps a list here. */
  sent: Uint8Array[] | null = null
  socket: End | null = null
  peer: End | null = null
  private client: Client | null = null

  constructor(
    private readonly internet: SimulatedInternet,
    private readonly address: string,
  ) {}

  /** Any page has rooms behind it. */
  async request() {
    if (this.isCut || !this.internet.server) throw new Error('The server does not answer')
    return { status: 204, text: '' }
  }

  openSocket(url: string, handlers: LinkHandlers): Link {
    const { server } = this.internet
    const end = (this.socket = new End(handlers))
    let client: Client | null = null
    const socket = {
      bufferedAmount: 0,
      send: (frame: Uint8Array, onTaken: () => void) => {
        onTaken()
        this.carry(() => end.take(frame))
      },
      terminate: () => this.carry(() => end.close(ABNORMAL_CLOSE)),
    }
    this.carry(() => {
      if (!server || end.isClosed) return socket.terminate()
      client = this.client = server.connect(socket, { address: this.address, key: url.split('key=')[1] })
      this.carry(() => end.open())
    })
    return {
      send: (frame) => {
        this.sent?.push(frame)
        this.carry(() => client && server === this.internet.server && server?.receive(client, frame))
        return end.isOpen
      },
      close: () =>
        this.carry(() => {
          if (client) server?.disconnect(client, NORMAL_CLOSE)
          this.carry(() => end.close(client ? NORMAL_CLOSE : ABNORMAL_CLOSE))
        }),
    }
  }

  /** Closes the socket at both ends at once. */
  closeSocket(code = ABNORMAL_CLOSE): void {
    if (this.client) this.internet.server?.disconnect(this.client, code)
    this.socket?.close(code)
  }

  /** As when the page is closed: the server is told, and the game hears nothing more. */
  dropSocket(): void {
    for (const end of [this.socket, this.peer]) if (end) Object.assign(end, { isOpen: false, isClosed: true })
    this.closeSocket()
  }

  /** The descriptions hold no more than the name by which the ends find each other. */
  openPeer(options: PeerOptions): PeerLink | null {
    const { internet } = this
    if (!internet.direct) return null
    const end = (this.peer = new End(options))
    const sdp = String(internet.peerEnds.push({ end, line: this }) - 1)
    let other: { end: End; line: Line } | undefined
    const passes = (line: Line) => !line.isCut && !line.isDirectCut
    const carry = (arrive: (otherEnd: End) => void) =>
      internet.after(
        internet.lag,
        () => other && arrive(other.end),
        () => passes(this) && passes(other?.line ?? this),
      )
    const describe = async <Type extends 'offer' | 'answer'>(type: Type) => {
      internet.after(0, () => options.onCandidate({ candidate: sdp, sdpMid: '0', sdpMLineIndex: 0 }))
      return { type, sdp }
    }
    return {
      send: (frame) => {
        this.sent?.push(frame)
        carry((otherEnd) => otherEnd.take(frame))
        return end.isOpen
      },
      close() {
        end.isOpen = false
        end.isClosed = true
        carry((otherEnd) => otherEnd.close(ABNORMAL_CLOSE))
      },
      createOffer: () => describe('offer'),
      answerOffer(offer) {
        other = internet.peerEnds[Number(offer.sdp)]
        return describe('answer')
      },
      async acceptAnswer(answer) {
        other = internet.peerEnds[Number(answer.sdp)]
        carry((otherEnd) => [otherEnd, end].forEach((each) => each.open()))
      },
      async addCandidate() {},
    }
  }

  private carry(arrive: () => unknown): void {
    this.internet.after(this.internet.lag / 2, arrive, () => !this.isCut)
  }
}

/** The real room server and the lines to it, in memory. Only bytes cross, and time passes only by `advance`. */
export class SimulatedInternet {
  readonly lag: number
  readonly direct: boolean
  /** Null while it is down. */
  server: RoomServer | null = null
  readonly serverLog: string[] = []
  readonly peerEnds: { end: End; line: Line }[] = []
  private readonly lines: Line[] = []
  private readonly random: Random
  private now = 0
  /** In the order of arrival. */
  private readonly underWay: { at: number; arrive: () => unknown; mayArrive: () => boolean }[] = []

  constructor({ lag = 40, direct = false, seed = 1 }: InternetOptions = {}) {
    this.lag = lag
    this.direct = direct
    this.random = new Random(seed)
    this.startServer()
  }

  addLine(): Line {
    const line = new Line(this, `10.0.0.${this.lines.length + 1}`)
    this.lines.push(line)
    return line
  }

  startServer(): void {
    const log = (line: string) => this.serverLog.push(line)
    this.server = new RoomServer({ now: () => START_TIME + this.now, random: () => this.random.next(), log })
  }

  stopServer(closeCode = ABNORMAL_CLOSE): void {
    this.server = null
    for (const line of this.lines) line.closeSocket(closeCode)
  }

  after(milliseconds: number, arrive: () => unknown, mayArrive = () => true): void {
    const at = this.now + milliseconds
    this.underWay.splice(this.underWay.findLastIndex((other) => other.at <= at) + 1, 0, { at, arrive, mayArrive })
  }

  advance(milliseconds: number): void {
    const end = this.now + milliseconds
    const isNewSecond = Math.floor(end / 1000) > Math.floor(this.now / 1000)
    const held: typeof this.underWay = []
    while (this.underWay.length > 0 && this.underWay[0].at <= end) {
      const [message] = this.underWay.splice(0, 1)
      this.now = Math.max(this.now, message.at)
      if (message.mayArrive()) message.arrive()
      else held.push(message)
    }
    this.underWay.unshift(...held)
    this.now = end
    if (isNewSecond) this.server?.sweep()
  }
}
