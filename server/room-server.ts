import { bodyTypeOf, holdsOneText, idOf, isWhole, type RequestId, readBody } from '../src/online/wire/frame'
import { ID } from '../src/online/wire/rooms_pb'
import { Address, Client, type Socket } from './client'
import { DEFAULT_LIMITS, type Limits } from './limits'
import { type Context, HANDLERS } from './requests'
import { Rooms } from './rooms'

const KEY_FORM = /^[0-9a-f]{32}$/
const BUILD_FORM = /^[0-9a-f]{8}$/
/** The page has been closed, and its key with it. */
const GOING_AWAY = 1001
/** A byte of a request counts as so many that are only relayed: reading a frame full of tiny fields takes long. */
const READING_COST = 100

interface RoomServerOptions {
  /** Milliseconds. Seats and budgets go by it, so setting the machine's clock must not move it. */
  now: () => number
  /** Milliseconds since 1970, which the games are told. The same as `now` if not given. */
  date?: () => number
  /** From 0 up to 1, and not to be guessed. */
  random: () => number
  log?: (line: string) => void
  limits?: Partial<Limits>
}

interface Handshake {
  address: string
  /** Without one a player cannot come back to their seat. */
  key: string | null
  /** Games of different builds do not meet. One without a mark finds others like it, or joins a room by its number. */
  build?: string | null
}

/** The room server without any input or output of its own: it is told of sockets, frames and the passing of time. */
export class RoomServer {
  private readonly context: Context
  private readonly log: (line: string) => void
  private readonly clientsByKey = new Map<string, Client>()
  private readonly addresses = new Map<string, Address>()
  private keylessClients = 0

  constructor({ now, date = now, random, log = () => {}, limits }: RoomServerOptions) {
    this.context = { rooms: new Rooms(random), limits: { ...DEFAULT_LIMITS, ...limits }, now, date }
    this.log = log
  }

  /** All that it keeps. */
  get counts() {
    const { byId, seatsByKey } = this.context.rooms
    return { sockets: this.clientsByKey.size, rooms: byId.size, seats: seatsByKey.size, addresses: this.addresses.size }
  }

  hasRoomFor(addressName: string): boolean {
    const { sockets, socketsPerAddress } = this.context.limits
    if (this.clientsByKey.size >= sockets) return false
    const address = this.addresses.get(addressName)
    return !address || (address.sockets < socketsPerAddress && address.arrivals.leftAt(this.context.now()) >= 1)
  }

  connect(socket: Socket, handshake: Handshake): Client {
    const { limits, now } = this.context
    const key = handshake.key && KEY_FORM.test(handshake.key) ? handshake.key : `keyless ${++this.keylessClients}`
    const build = handshake.build && BUILD_FORM.test(handshake.build) ? handshake.build : ''
    const previous = this.clientsByKey.get(key)
    if (previous) this.drop(previous, 'has reconnected')
    const address = this.addresses.get(handshake.address) ?? new Address(handshake.address, limits, now())
    this.addresses.set(address.name, address)
    address.sockets++
    address.arrivals.spend(1, now())
    const client = new Client({ socket, address, key, build, limits, now: now() })
    this.clientsByKey.set(key, client)
    return client
  }

  receive(client: Client, frame: Uint8Array): void {
    this.count(client, frame.length)
    if (client.isConnected && !(isWhole(frame) && this.handle(client, frame))) this.drop(client, 'sends rubbish')
  }

  /** Charges one message of any kind to its sender. */
  count(client: Client, bytes: number): void {
    const now = this.context.now()
    if (!client.frames.spend(1, now) || !client.bytes.spend(bytes, now)) this.drop(client, 'floods')
  }

  disconnect(client: Client, closeCode?: number): void {
    if (!client.isConnected) return
    const { rooms, now } = this.context
    client.isConnected = false
    client.address.sockets--
    this.clientsByKey.delete(client.key)
    const seat = rooms.seatsByKey.get(client.key)
    if (seat && closeCode === GOING_AWAY) rooms.leave(seat)
    else if (seat?.client) seat.vacate(now())
  }

  drop(client: Client, reason: string): void {
    if (!client.isConnected) return
    this.log(`Dropped a socket from ${client.address.name}: it ${reason}`)
    this.disconnect(client)
    client.socket.terminate()
  }

  /** To be called about once a second. */
  sweep(): void {
    const { rooms, limits } = this.context
    const now = this.context.now()
    for (const client of this.clientsByKey.values()) {
      if (client.unreadBytes > limits.unreadBytes) this.drop(client, 'does not read')
    }
    for (const seat of rooms.seatsByKey.values()) {
      if (!seat.client && now - seat.vacatedAt >= limits.graceSeconds * 1000) rooms.leave(seat)
    }
    for (const address of this.addresses.values()) if (address.isIdleAt(now)) this.addresses.delete(address.name)
  }

  /** Returns false for a frame that no game would send. */
  private handle(client: Client, frame: Uint8Array): boolean {
    const id = idOf(frame)
    if (id === ID.MSG_Custom && holdsOneText(frame)) {
      this.relay(client, frame)
      return true
    }
    if (!client.bytes.spend(frame.length * READING_COST, this.context.now())) return false
    const type = bodyTypeOf(id, 'toServer')
    const request = type && readBody(frame, type)
    if (request) HANDLERS[id as RequestId]?.(this.context, client, request as never)
    return Boolean(request)
  }

  private relay(sender: Client, frame: Uint8Array): void {
    const { rooms, limits } = this.context
    const seat = rooms.seatsByKey.get(sender.key)
    const partner = seat?.client === sender && seat.partner
    if (!partner) return
    partner.send(frame)
    if (partner.heldBytes > limits.unreadBytes) rooms.leave(partner)
  }
}
