import { type AnswerFields, type AnswerId, writeAnswer } from '../src/online/wire/frame'
import { Budget, type Limits } from './limits'

/** What a frame that waits takes of the memory, however few bytes it holds. */
export const FRAME_BYTES = 500

/** What the server needs of a connection. */
export interface Socket {
  /** The bytes that have been sent and not yet taken by the other end. */
  readonly bufferedAmount: number
  /** Calls back when the whole frame has been taken. */
  send(frame: Uint8Array, onTaken: () => void): void
  /** Cuts it without a goodbye. */
  terminate(): void
}

/** What is counted for all sockets from one network address. */
export class Address {
  sockets = 0
  rooms = 0
  readonly arrivals: Budget
  readonly misses: Budget
  readonly joins: Budget

  constructor(
    readonly name: string,
    limits: Limits,
    now: number,
  ) {
    this.arrivals = new Budget(limits.arrivals, now)
    this.misses = new Budget(limits.misses, now)
    this.joins = new Budget(limits.joins, now)
  }

  /** Whether nothing is lost by forgetting it. */
  isIdleAt(now: number): boolean {
    const budgets = [this.arrivals, this.misses, this.joins]
    return this.sockets === 0 && this.rooms === 0 && budgets.every((budget) => budget.isFullAt(now))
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
  private framesUnderWay = 0
  private readonly onTaken = () => {
    this.framesUnderWay--
  }

  constructor({ socket, address, key, build, limits, now }: Arrival) {
    this.socket = socket
    this.address = address
    this.key = key
    this.build = build
    this.frames = new Budget(limits.frames, now)
    this.bytes = new Budget(limits.bytes, now)
    this.roomLists = new Budget(limits.roomLists, now)
  }

  get unreadBytes(): number {
    return this.socket.bufferedAmount + this.framesUnderWay * FRAME_BYTES
  }

  send(frame: Uint8Array | null): void {
    if (!frame || !this.isConnected) return
    this.framesUnderWay++
    this.socket.send(frame, this.onTaken)
  }

  answer<Id extends AnswerId>(id: Id, fields: AnswerFields<Id>): void {
    this.send(writeAnswer(id, fields))
  }
}
