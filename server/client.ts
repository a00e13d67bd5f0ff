import { type AnswerFields, type AnswerId, writeAnswer } from '../src/online/wire/frame'
import { Budget, type Limits } from './limits'

/** What the server needs of a connection. */
export interface Socket {
  /** What has been sent and not yet taken by the other end. */
  readonly bufferedAmount: number
  send(frame: Uint8Array): void
  /** Cuts it without a goodbye. */
  terminate(): void
}

/** What is counted for all sockets from one network address. */
export class Address {
  sockets = 0
  rooms = 0
  readonly arrivals: Budget
  readonly misses: Budget

  constructor(
    readonly name: string,
    limits: Limits,
    now: number,
  ) {
    this.arrivals = new Budget(limits.arrivals, now)
    this.misses = new Budget(limits.misses, now)
  }

  /** Whether nothing is lost by forgetting it. */
  isIdleAt(now: number): boolean {
    return this.sockets === 0 && this.rooms === 0 && this.arrivals.isFullAt(now) && this.misses.isFullAt(now)
  }
}

interface Arrival {
  socket: Socket
  address: Address
  key: string
  build: string
  limits: Limits
  now: number
}

/** One connected game. */
export class Client {
  readonly socket: Socket
  readonly address: Address
  /** The secret that the game brings with every reconnect. Seats belong to it. */
  readonly key: string
  /** The mark of the sources that the game was built from. Empty for one that names none. */
  readonly build: string
  readonly frames: Budget
  readonly bytes: Budget
  readonly roomLists: Budget
  isConnected = true

  constructor({ socket, address, key, build, limits, now }: Arrival) {
    this.socket = socket
    this.address = address
    this.key = key
    this.build = build
    this.frames = new Budget(limits.frames, now)
    this.bytes = new Budget(limits.bytes, now)
    this.roomLists = new Budget(limits.roomLists, now)
  }

  send(frame: Uint8Array | null): void {
    if (frame && this.isConnected) this.socket.send(frame)
  }

  answer<Id extends AnswerId>(id: Id, fields: AnswerFields<Id>): void {
    this.send(writeAnswer(id, fields))
  }
}
