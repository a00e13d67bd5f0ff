import { writeAnswer } from '../src/online/wire/frame'
import { ID } from '../src/online/wire/rooms_pb'
import type { Room, RoomSettings } from './rooms'

export type Program = Pick<RoomSettings, 'version' | 'platForm' | 'build'>

/** The lobby has no more rows. */
const MOST_LISTED_ROOMS = 6
/** Whoever asks within this time gets the same list, since making one takes as long as relaying many frames. */
const SHARED_MILLISECONDS = 250

/** The page is package 4 on a phone and 0 on a desktop, but one and the same program. */
export const packageOf = ({ platForm }: Program) => (platForm === '4' ? '0' : platForm)

const keyOf = (program: Program) => `${packageOf(program)} ${program.build} ${program.version}`

function write(rooms: Room[]): Uint8Array | null {
  const roomList = rooms.map(({ id, settings, host, guest }) => ({
    ...settings,
    playerID: host.alias,
    roomID: id,
    playerNum: guest ? 2 : 1,
  }))
  return writeAnswer(ID.MSG_GetRoomList, { roomList })
}

const NO_ROOMS = write([])

/** The public rooms, sorted beforehand, so that a list costs the same however many there are. */
export class RoomLists {
  /** By program. */
  private readonly joinable = new Map<string, Set<Room>>()
  private readonly full = new Map<string, Set<Room>>()
  private readonly answers = new Map<string, Uint8Array | null>()
  private answersSince = 0

  constructor(private readonly random: () => number) {}

  /** Puts a room behind all others that are like it now. */
  file(room: Room): void {
    this.withdraw(room)
    if (room.settings.isSecret) return
    const shelves = room.guest ? this.full : this.joinable
    const key = keyOf(room.settings)
    shelves.set(key, (shelves.get(key) ?? new Set()).add(room))
  }

  withdraw(room: Room): void {
    const key = keyOf(room.settings)
    for (const shelves of [this.joinable, this.full]) {
      const shelf = shelves.get(key)
      if (shelf?.delete(room) && shelf.size === 0) shelves.delete(key)
    }
  }

  answerFor(program: Program, now: number): Uint8Array | null {
    if (Math.abs(now - this.answersSince) >= SHARED_MILLISECONDS) {
      this.answers.clear()
      this.answersSince = now
    }
    const key = keyOf(program)
    if (!this.joinable.has(key) && !this.full.has(key)) return NO_ROOMS
    const answer = this.answers.get(key) ?? write(this.next(key))
    this.answers.set(key, answer)
    return answer
  }

  /** Rooms that can be joined come first. Each list goes on where the last one ended, so that all get their turn. */
  private next(key: string): Room[] {
    const listed: Room[] = []
    for (const shelves of [this.joinable, this.full]) {
      for (const room of shelves.get(key) ?? []) {
        if (listed.length === MOST_LISTED_ROOMS) break
        if (room.host.client) listed.push(room)
      }
    }
    // Otherwise two who refresh by turns would each see only every other list, which may be the same one for ever.
    const isLastRepeated = listed.length === MOST_LISTED_ROOMS && this.random() < 0.5
    for (const room of isLastRepeated ? listed.slice(0, -1) : listed) this.file(room)
    return listed
  }
}
