import { writeAnswer } from '../src/online/wire/frame'
import { ID } from '../src/online/wire/rooms_pb'
import { type Address, type Client, FRAME_BYTES } from './client'
import { RoomLists } from './room-lists'

const FIRST_ROOM_ID = 100_000
const ROOM_IDS = 900_000

export interface RoomSettings {
  readonly customRoomInfo: string
  readonly version: string
  readonly platForm: string
  readonly isSecret: boolean
  readonly build: string
}

/** A player's place in a room. It outlasts their socket for a moment, and keeps what arrives meanwhile. */
class Seat {
  readonly key: string
  /** Null while the player has no socket, or has not claimed the seat with the new one. */
  client: Client | null
  vacatedAt = 0
  heldBytes = 0
  private held: Uint8Array[] = []

  constructor(
    readonly room: Room,
    client: Client,
    /** Stands in for the player's id in all that others are told. */
    readonly alias: string,
  ) {
    this.key = client.key
    this.client = client
  }

  get partner(): Seat | null {
    return this === this.room.host ? this.room.guest : this.room.host
  }

  send(frame: Uint8Array | null): void {
    if (!frame) return
    // While it waits, a view would keep all alive that its sender's socket had received with it.
    const copy = new Uint8Array(frame)
    if (this.client) return this.client.send(copy)
    this.held.push(copy)
    this.heldBytes += copy.length + FRAME_BYTES
  }

  vacate(now: number): void {
    this.client = null
    this.vacatedAt = now
  }

  resume(client: Client): void {
    this.client = client
    for (const frame of this.held) client.send(frame)
    this.held = []
    this.heldBytes = 0
  }
}

export class Room {
  readonly host: Seat
  readonly address: Address
  guest: Seat | null = null
  private seatsGiven = 0

  constructor(
    readonly id: number,
    readonly settings: RoomSettings,
    creator: Client,
  ) {
    this.address = creator.address
    this.host = this.newSeat(creator)
  }

  newSeat(client: Client): Seat {
    return new Seat(this, client, `${this.id}-${++this.seatsGiven}`)
  }
}

/** Who sits where. A room lasts as long as its creator's seat. */
export class Rooms {
  readonly byId = new Map<number, Room>()
  readonly seatsByKey = new Map<string, Seat>()
  readonly lists: RoomLists

  constructor(private readonly random: () => number) {
    this.lists = new RoomLists(random)
  }

  /** The number is random, since nothing else guards a private room, and since the run takes its seed from it. */
  open(creator: Client, settings: RoomSettings): Room {
    let id: number
    do id = FIRST_ROOM_ID + Math.floor(this.random() * ROOM_IDS)
    while (this.byId.has(id))
    const room = new Room(id, settings, creator)
    this.byId.set(id, room)
    this.lists.file(room)
    this.seatsByKey.set(creator.key, room.host)
    room.address.rooms++
    return room
  }

  join(room: Room, client: Client): void {
    room.guest = room.newSeat(client)
    this.lists.file(room)
    this.seatsByKey.set(client.key, room.guest)
    room.host.send(writeAnswer(ID.MSG_OtherJoinRoom, { joinPlayerID: room.guest.alias }))
  }

  leave(seat: Seat): void {
    const { room } = seat
    seat.partner?.send(writeAnswer(ID.MSG_OtherLeaveRoom, { leavePlayerID: seat.alias }))
    if (room.guest) this.seatsByKey.delete(room.guest.key)
    room.guest = null
    this.lists.file(room)
    if (seat !== room.host) return
    this.lists.withdraw(room)
    this.seatsByKey.delete(seat.key)
    this.byId.delete(room.id)
    room.address.rooms--
  }
}
