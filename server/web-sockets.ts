// Puts a room server behind the WebSocket upgrades of an HTTP server.
import { randomInt } from 'node:crypto'
import type { IncomingMessage, Server } from 'node:http'
import { isIPv6 } from 'node:net'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { MAX_FRAME_BYTES } from '../src/online/wire/frame'
import type { Client } from './client'
import type { Limits } from './limits'
import { RoomServer } from './room-server'

const RANDOM_STEPS = 2 ** 32
/**
 * A line that was dead for 15 seconds may be silent for some more, until TCP sends again what was lost. So a socket is
 * given up after 20 to 25 seconds.
 */
const PING_SECONDS = 5
const MOST_MISSED_PINGS = 4
/**
 * A piece of an unfinished frame takes some 200 bytes of the memory, however small it is. An honest frame never comes in
 * more than a hundred or two.
 */
const MOST_PIECES = 1024
/** A message may also be sent as several frames, each of which takes as long as a whole message. Browsers send one. */
const MOST_FRAGMENTS = 16
const SERVICE_RESTART = 1012
const GOODBYE_MILLISECONDS = 1000

export interface RoomOptions {
  log?: (line: string) => void
  limits?: Partial<Limits>
  /** For a test that needs the same room number, and so the same run, each time. */
  random?: () => number
  /** Pages that may connect, besides those from the server's own host name. */
  allowedOrigins?: readonly string[]
  /** Believes the address that a proxy has added to X-Forwarded-For. */
  trustProxy?: boolean
}

interface Connection {
  client: Client
  missedPings: number
}

const hostNameOf = (url: string) => (URL.canParse(url) ? new URL(url).hostname : null)

/** Browsers name the page; without this check any site could use a visitor to reach a server in their network. */
function isFromOurPage({ headers: { origin, host } }: IncomingMessage, allowed: readonly string[]): boolean {
  if (origin === undefined || allowed.includes(origin)) return true
  return hostNameOf(origin) !== null && hostNameOf(origin) === hostNameOf(`http://${host}`)
}

/** Whoever has one IPv6 address has all those that begin with the same 64 bits, so these count as one. */
function networkOf(address: string): string {
  if (!isIPv6(address) || address.includes('.')) return address
  const [start, end] = address.split('::').map((part) => part.split(':').filter(Boolean))
  const groups = end ? [...start, ...Array(8 - start.length - end.length).fill('0'), ...end] : start
  return `${groups.slice(0, 4).join(':')}::/64`
}

/** The address that the nearest proxy has added, without the port that some add to it: each socket has another. */
function forwardedFor({ headers }: IncomingMessage): string {
  return String(headers['x-forwarded-for'] ?? '')
    .split(',')
    .at(-1)!
    .trim()
    .replace(/^([^:]+|\[.+\]):\d+$/, '$1')
    .replace(/^\[(.+)\]$/, '$1')
}

function refuse(stream: Duplex, status: string): void {
  stream.on('error', () => {})
  stream.end(`HTTP/1.1 ${status}\r\nConnection: close\r\n\r\n`, () => stream.destroy())
}

export class WebSocketRooms {
  readonly core: RoomServer
  private readonly upgrader = new WebSocketServer({
    noServer: true,
    clientTracking: false,
    maxPayload: MAX_FRAME_BYTES,
    maxBufferedChunks: MOST_PIECES,
    maxFragments: MOST_FRAGMENTS,
  })
  private readonly connections = new Map<WebSocket, Connection>()
  private readonly explained = new Set<string>()
  private strangers = 0
  private readonly timers = [
    setInterval(() => this.core.sweep(), 1000).unref(),
    setInterval(() => this.ping(), PING_SECONDS * 1000).unref(),
  ]

  constructor(
    http: Server,
    private readonly options: RoomOptions = {},
  ) {
    const { log, limits, random = () => randomInt(RANDOM_STEPS) / RANDOM_STEPS } = options
    this.core = new RoomServer({ now: () => performance.now(), date: Date.now, random, log, limits })
    http.on('upgrade', (request, stream, head) => this.upgrade(request, stream, head))
  }

  /** Says goodbye to every game, and cuts those that don't answer. */
  close(): void {
    for (const timer of this.timers) clearInterval(timer)
    this.upgrader.close()
    for (const socket of this.connections.keys()) {
      socket.close(SERVICE_RESTART, 'The server is stopping')
      setTimeout(() => socket.terminate(), GOODBYE_MILLISECONDS).unref()
    }
  }

  private upgrade(request: IncomingMessage, stream: Duplex, head: Buffer): void {
    const { origin, host } = request.headers
    if (!isFromOurPage(request, this.options.allowedOrigins ?? [])) {
      this.explain(`Refused a page from ${origin}: it is neither from ${host} nor in ALLOWED_ORIGINS`, 'refusal')
      return refuse(stream, '403 Forbidden')
    }
    const address = this.addressOf(request)
    if (!this.core.hasRoomFor(address)) return refuse(stream, '429 Too Many Requests')
    const query = new URLSearchParams(request.url?.split('?')[1])
    const [key, build] = [query.get('key'), query.get('build')]
    this.upgrader.handleUpgrade(request, stream, head, (socket) =>
      this.serve(socket, this.core.connect(socket, { address, key, build })),
    )
  }

  /** What the limits count by. A proxy that names nobody must not make one player of all. */
  private addressOf(request: IncomingMessage): string {
    const forwarded = forwardedFor(request)
    if (!this.options.trustProxy) {
      if (forwarded) this.explain('Behind a proxy, set TRUST_PROXY=1: without it all players count as one')
      return networkOf(request.socket.remoteAddress ?? 'nowhere')
    }
    if (forwarded) return networkOf(forwarded)
    this.explain('The proxy sends no X-Forwarded-For, so the limits for each address hold nobody back')
    return `unknown ${++this.strangers}`
  }

  /** Once, for whoever sets the server up: a line for each case would let strangers fill the log. */
  private explain(line: string, kind = line): void {
    if (this.explained.has(kind)) return
    this.explained.add(kind)
    this.options.log?.(line)
  }

  private serve(socket: WebSocket, client: Client): void {
    const connection = { client, missedPings: 0 }
    this.connections.set(socket, connection)
    socket.on('message', (data: Buffer, isBinary) =>
      isBinary ? this.core.receive(client, data) : this.core.drop(client, 'sends text'),
    )
    // The library answers pings by itself, so they would be a way to flood past the count of frames.
    socket.on('ping', () => this.core.count(client, 0))
    socket.on('pong', () => {
      connection.missedPings = 0
      this.core.count(client, 0)
    })
    socket.on('error', (error) => this.core.drop(client, `failed (${error.message})`))
    socket.on('close', (code) => {
      this.connections.delete(socket)
      this.core.disconnect(client, code)
    })
  }

  private ping(): void {
    for (const [socket, connection] of this.connections) {
      if (connection.missedPings++ < MOST_MISSED_PINGS) socket.ping()
      else this.core.drop(connection.client, 'has gone silent')
    }
  }
}
