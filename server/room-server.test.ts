/*
 * Drives a RoomServer through its public methods, without a network or real time. A World owns the
 * clock, the seeded random numbers and the server; its Visitors are sockets and games in one,
 * writing requests and decoding the frames that come back. Frames pile up in a visitor until it
 * reads, so tests must empty a queue before they check what comes next. Time stands still until
 * `pass` is called, which is why budgets run dry at exact counts. The cases cover ordinary play,
 * lost sockets, hostile strangers and a long run of random frames.
 */
import { describe, expect, it } from 'vitest'
import { Random } from '@/engine'
import {
  bodyTypeOf,
  idOf,
  type RequestFields,
  type RequestId,
  readBody,
  writeAnswer,
  writeRequest,
} from '../src/online/wire/frame'
import { ERRORCODE, ID } from '../src/online/wire/rooms_pb'
import type { Client } from './client'
import { DEFAULT_LIMITS } from './limits'
import { RoomServer } from './room-server'

/** For the long run: FUZZ_FRAMES=1000000. */
const FUZZ_FRAMES = Number(process.env.FUZZ_FRAMES ?? 30_000)
const BUILD = { version: '0.9.0', platForm: '0' }

type Heard = { id: ID } & Record<string, unknown>

/**
 * The random numbers come from a fixed seed and the time from a field, so a failing run repeats
 * exactly. The server gets functions instead of values and thereby sees each change of the clock.
 */
class World {
  time = Date.UTC(2030, 0)
  readonly random = new Random(5)
  readonly server = new RoomServer({ now: () => this.time, random: () => this.random.next() })
  private visitors = 0

  /**
   * Defaults are evaluated from left to right: the key raises the counter, then the address reads
   * it. The first visitor gets a key that ends in 1 and the address 10.0.0.1. A given key leaves
   * the counter alone, so one who returns with it has the address of the latest numbered visitor.
   */
  visit(key = String(++this.visitors).padStart(32, 'a'), address = `10.0.0.${this.visitors}`, build = ''): Visitor {
    return new Visitor(this.server, key, address, build)
  }

  visitWith(build: string): Visitor {
    return this.visit(undefined, undefined, build)
  }

  /**
   * Sweeps after moving the clock, so that seats and budgets are judged by the new time. A long
   * span is one jump with a single sweep at its end.
   */
  pass(seconds: number): void {
    this.time += seconds * 1000
    this.server.sweep()
  }

  /** Two players in a room, who have read all that came so far. */
  pair(settings = {}) {
    const [host, guest] = [this.visit(), this.visit()]
    const roomID = host.create(settings)
    // The answer to a join carries the host's alias. The guest's alias reaches the host in the
    // announcement, which is the first frame that waits because `create` has read its own answer.
    const hostAlias = guest.join(roomID)?.otherPlayerID
    return { host, guest, roomID, hostAlias, guestAlias: host.read()[0].joinPlayerID }
  }
}

/**
 * Plays the socket to the server and the game to the test. Sent frames count as under way until
 * `read` reports them taken, so a visitor who never reads builds up unread bytes. `bufferedAmount`
 * stays 0 unless a test sets it.
 */
class Visitor {
  bufferedAmount = 0
  isCut = false
  readonly client: Client
  private frames: { frame: Uint8Array; onTaken: () => void }[] = []

  constructor(
    private readonly server: RoomServer,
    readonly key: string,
    address: string,
    build: string,
  ) {
    this.client = server.connect(this, { key, address, build })
  }

  send(frame: Uint8Array, onTaken: () => void): void {
    this.frames.push({ frame, onTaken })
  }

  terminate(): void {
    // Only noted down. The visitor does not report a disconnect by itself, so a test that wants
    // one calls the server.
    this.isCut = true
  }

  /** What the frames that wait keep alive. */
  get bytesKept(): number {
    // Counts the whole buffer behind a frame instead of the frame's length: a view of 10 bytes
    // into a buffer of 60,000 counts as 60,000.
    return this.frames.reduce((bytes, { frame }) => bytes + frame.buffer.byteLength, 0)
  }

  read(): Heard[] {
    // The queue is emptied before any frame is reported as taken, so one that arrives during this
    // waits for the next read.
    return this.frames.splice(0).map(({ frame, onTaken }) => {
      onTaken()
      const type = bodyTypeOf(idOf(frame), 'toClient')
      // For an id without a body type the spread adds nothing, and the id alone is returned.
      return { id: idOf(frame), ...(type && readBody(frame, type)) }
    })
  }

  say<Id extends RequestId>(id: Id, fields: RequestFields<Id>): void {
    this.server.receive(this.client, writeRequest(id, fields) ?? new Uint8Array())
  }

  ask<Id extends RequestId>(id: Id, fields: RequestFields<Id>): Heard | undefined {
    this.say(id, fields)
    // Returns the oldest waiting frame and drops the others. With unread frames in the queue this
    // would not be the answer, so tests read first, or use `say` and `read` where later frames
    // matter.
    return this.read()[0]
  }

  tell(customJsonString: string): void {
    this.say(ID.MSG_Custom, { customJsonString })
  }

  create(settings = {}): number {
    const fields = { playerID: 'device-1', customRoomInfo: '{"onlineUserName":"Ada"}', ...BUILD, ...settings }
    // A refusal carries no room number and reads as 0, which is what the tests for refused rooms
    // compare with.
    return Number(this.ask(ID.MSG_CreateRoom, fields)?.roomID)
  }

  join(roomID: number, build = {}): Heard | undefined {
    // `build` is spread last and may replace any field, even the number: `{ roomID: 7 }` asks for
    // room 7 whatever was passed before.
    return this.ask(ID.MSG_JoinRoom, { playerID: 'device-2', roomID, ...BUILD, ...build })
  }
}

describe('rooms', () => {
  it('brings two players together under aliases and relays between them, in order', () => {
    const world = new World()
    const [host, guest] = [world.visit(), world.visit()]
    const roomID = host.create()
    expect(roomID).toBeGreaterThanOrEqual(100_000)
    expect(guest.join(roomID)).toMatchObject({ errorCode: 0, customRoomInfo: '{"onlineUserName":"Ada"}' })
    for (const text of ['a', 'b'.repeat(60_000)]) guest.tell(text)
    const heard = host.read()
    expect(heard).toMatchObject([
      { id: ID.MSG_OtherJoinRoom },
      { id: ID.MSG_Custom, customJsonString: 'a' },
      { id: ID.MSG_Custom, customJsonString: 'b'.repeat(60_000) },
    ])
    expect(guest.read()).toEqual([])
    // Both players named themselves `device-…` in their requests, so finding that word nowhere
    // shows that the partner and the list get aliases.
    expect(JSON.stringify([heard, guest.ask(ID.MSG_GetRoomList, BUILD)])).not.toContain('device')
  })

  it.each([
    ['the phone package of the page', { platForm: '4' }, ERRORCODE.ERR_Ok],
    ['another package', { platForm: '6' }, ERRORCODE.ERR_PlatFormNotMatch],
    ['another version', { version: '1.0.0' }, ERRORCODE.ERR_VersionNotMatch],
    ['an unknown number', { roomID: 7 }, ERRORCODE.ERR_NoRoom],
  ])('answers a join with %s', (_case, build, errorCode) => {
    const world = new World()
    expect(world.visit().join(world.visit().create(), build)).toMatchObject({ errorCode })
  })

  it('keeps pages of different builds apart, and lets one that names none join by the number', () => {
    const world = new World()
    const [old, updated] = ['0a1b2c3d', 'd3c2b1a0']
    const roomID = world.visitWith(old).create()
    // Lists, joins and leaves again, so that the next visitor finds the seat free. A page without
    // a build sees no rooms, since lists are kept per build, yet may join by number.
    const meet = (build: string) => {
      const visitor = world.visitWith(build)
      const { roomList } = visitor.ask(ID.MSG_GetRoomList, BUILD) as { roomList?: unknown[] }
      const answer = visitor.join(roomID)
      visitor.say(ID.MSG_LeaveRoom, { roomID })
      return [roomList?.length, answer?.errorCode]
    }
    expect([old, updated, '', old].map(meet)).toEqual([
      [1, ERRORCODE.ERR_Ok],
      [0, ERRORCODE.ERR_VersionNotMatch],
      [0, ERRORCODE.ERR_Ok],
      [1, ERRORCODE.ERR_Ok],
    ])
  })

  it('refuses a third player, and a second room to the same player', () => {
    const world = new World()
    const { host, guest, roomID } = world.pair()
    expect(world.visit().join(roomID)).toMatchObject({ errorCode: ERRORCODE.ERR_RoomPlayerMax })
    expect(host.ask(ID.MSG_CreateRoom, BUILD)).toMatchObject({ errorCode: ERRORCODE.ERR_HadInRoom })
    // The room of a stranger is open and fits, so the refusal can only come from the guest's own
    // seat.
    expect(guest.join(world.visit().create())).toMatchObject({ errorCode: ERRORCODE.ERR_HadInRoom })
  })

  it('lists public rooms of a fitting build, full ones last; a private one is joined by its number', () => {
    const world = new World()
    const full = world.pair().roomID
    const [open, secret] = [world.visit().create(), world.visit().create({ isSecret: true })]
    world.visit().create({ version: '0.1.0' })
    const visitor = world.visit()
    // Ten asks fit into the burst of 20 lists without any time passing. As the clock stands still,
    // they also fall within the span in which one list is shared.
    for (let count = 0; count < 10; count++)
      expect(visitor.ask(ID.MSG_GetRoomList, BUILD)?.roomList).toMatchObject([
        { roomID: open, playerNum: 1 },
        { roomID: full, playerNum: 2 },
      ])
    expect(visitor.join(secret)).toMatchObject({ errorCode: 0 })
  })

  // A list holds 6 rooms, and the next may repeat its last one. With 20 rooms, three lists move on
  // by at least 5 each and the fourth shows 6 more, which makes 21. With 12 rooms and two
  // visitors, lists that moved on by exactly 6 would show each of them the same half again and
  // again; the random repeat breaks this.
  it.each([
    [20, 1, 4],
    [12, 2, 20],
  ])(
    'lists a few of %i rooms at a time, and all of them to each of %i who refresh by turns',
    (count, people, times) => {
      const world = new World()
      const rooms = Array.from({ length: count }, () => world.visit().create())
      const visitors = Array.from({ length: people }, () => ({ visitor: world.visit(), listed: new Set<unknown>() }))
      for (let time = 0; time < times; time++) {
        for (const { visitor, listed } of visitors) {
          const { roomList } = visitor.ask(ID.MSG_GetRoomList, BUILD) as { roomList?: { roomID: number }[] }
          for (const { roomID } of roomList ?? []) listed.add(roomID)
          // A second is longer than a list is shared, so the next ask gets a new one.
          world.pass(1)
        }
      }
      for (const { listed } of visitors) expect(listed).toEqual(new Set(rooms))
    },
  )

  it('keeps the room when the guest leaves, and frees the guest when the host does', () => {
    const world = new World()
    const { host, guest, roomID, hostAlias, guestAlias } = world.pair()
    guest.ask(ID.MSG_LeaveRoom, { roomID })
    expect(host.read()).toMatchObject([{ id: ID.MSG_OtherLeaveRoom, leavePlayerID: guestAlias }])
    // Joining again shows that the guest's seat was free and that the room outlived the departure.
    expect(guest.join(roomID)).toMatchObject({ errorCode: 0 })
    host.ask(ID.MSG_LeaveRoom, { roomID })
    expect(guest.read()).toMatchObject([{ id: ID.MSG_OtherLeaveRoom, leavePlayerID: hostAlias }])
    expect(guest.create()).toBeGreaterThan(0)
    // What remains is the room that the former guest has just opened; the host's room and both its
    // seats are gone.
    expect(world.server.counts).toMatchObject({ rooms: 1, seats: 1 })
  })
})

describe('a lost socket', () => {
  it('gets its seat back with its key, and what was sent meanwhile, however often it is lost', () => {
    const world = new World()
    const { host, guest, roomID } = world.pair()
    // Follows the newest connection, because the second round has to lose the one that took the
    // seat over in the first.
    let { client } = guest
    for (const text of ['meanwhile', 'once more']) {
      // Three times the grace, spent connected. In the second round this would end the seat if the
      // earlier loss still counted.
      world.pass(30)
      world.server.disconnect(client)
      host.tell(text)
      // One second short of the grace, so the seat must still be there.
      world.pass(9)
      const again = world.visit(guest.key)
      again.say(ID.MSG_Connect, { battleID: roomID })
      expect(again.read()).toMatchObject([{ errorCode: 0 }, { customJsonString: text }])
      client = again.client
    }
    // The host is never told that the guest left, since each return came in time.
    expect(host.read()).toEqual([])
  })

  it.each<[string, (world: World, pair: { host: Visitor; guest: Visitor }) => void]>([
    ['after ten seconds', (world) => world.pass(10)],
    ['when its player opens another room', (world, { guest }) => world.visit(guest.key).create()],
    [
      'when it has missed more than can be kept for it',
      (world, { host }) => {
        // Half the grace, so the seat does not run out by time. It also lets the host's byte
        // budget refill to its burst of 5,000,000; the 1,000,000 it starts with would not cover
        // what follows.
        world.pass(5)
        const most = DEFAULT_LIMITS.unreadBytes / 60_000
        // 2,800,000 / 60,000 is 46.7, so counting from 0 sends 47 messages, 2,820,000 characters,
        // just over what is kept.
        for (let count = 0; count <= most; count++) host.tell('x'.repeat(60_000))
      },
    ],
  ])('is announced as having left %s', (_case, happen) => {
    const world = new World()
    const { host, guest, guestAlias } = world.pair()
    world.server.disconnect(guest.client)
    happen(world, { host, guest })
    expect(host.read()).toMatchObject([{ id: ID.MSG_OtherLeaveRoom, leavePlayerID: guestAlias }])
  })
})

describe('strangers', () => {
  it('can neither take a seat, read, write nor end a room whose number and ids they know', () => {
    const world = new World()
    const { host, guest, roomID, hostAlias } = world.pair()
    world.server.disconnect(host.client)
    // Tries the name that the host gave itself and the alias that the partner sees. Neither stands
    // in for the key.
    for (const playerID of ['device-1', String(hostAlias)]) {
      const stranger = world.visit()
      const answer = stranger.ask(ID.MSG_Connect, { playerID, battleID: roomID, token: playerID })
      expect(answer).toMatchObject({ errorCode: ERRORCODE.ERR_Token })
      stranger.tell('forged')
      stranger.ask(ID.MSG_LeaveRoom, { playerID, roomID })
      guest.tell('secret')
      // The stranger hears nothing of the guest's message, and the guest nothing of the forged
      // one.
      expect([stranger.read(), guest.read()]).toEqual([[], []])
    }
    // The host's seat still counts although its socket is gone, because no time has passed since.
    expect(world.server.counts).toMatchObject({ rooms: 1, seats: 2 })
  })

  it('cannot find a private room by trying numbers, and keeps nobody out of the public ones', () => {
    const world = new World()
    const secret = world.visit().create({ isSecret: true })
    const listed = world.visit().create()
    // Uses up the misses of the address with the numbers 1 to 20, far below any real room. Each
    // guess comes from a new visitor, so this fails if misses are counted by socket.
    for (let guess = 1; guess <= DEFAULT_LIMITS.misses.burst; guess++) world.visit(undefined, 'one').join(guess)
    const guesser = world.visit(undefined, 'one')
    // It reads the same whether or not there is such a room. A neighbour who knows the number can try again later.
    for (const number of [secret, 1]) {
      expect(guesser.join(number)).toMatchObject({ errorCode: ERRORCODE.ERR_ServerMaintain })
      expect(guesser.ask(ID.MSG_Connect, { battleID: number })).toMatchObject({
        errorCode: ERRORCODE.ERR_ServerMaintain,
      })
    }
    // Ten seconds at 0.1 a second give back one miss, the least that `lookUp` asks for.
    world.pass(10)
    const neighbour = world.visit(undefined, 'one')
    expect(neighbour.join(secret)).toMatchObject({ errorCode: 0 })
    // Frees the seat, so that the visitor from another address can enter the same room.
    neighbour.ask(ID.MSG_LeaveRoom, { roomID: secret })
    expect(world.visit().join(secret)).toMatchObject({ errorCode: 0 })
    // The crowded address may still enter a public room, which is let through before misses are
    // looked at.
    expect(world.visit(undefined, 'one').join(listed)).toMatchObject({ errorCode: 0 })
  })

  it('cannot keep a host busy by joining and leaving, and keeps no other address out', () => {
    const world = new World()
    const host = world.visit()
    const roomID = host.create()
    const comeAndGo = (address: string, times: number) => {
      const visitor = world.visit(undefined, address)
      for (let time = 0; time < times; time++) {
        visitor.join(roomID)
        visitor.ask(ID.MSG_LeaveRoom, { roomID })
      }
      // Each stay sends the host two frames, one for coming and one for going, so half their
      // number is the number of joins let through.
      return host.read().length / 2
    }
    const { burst, perSecond } = DEFAULT_LIMITS.joins
    // 250 rounds take 500 frames, fewer than the 600 that a new socket starts with. What stops the
    // visitor is therefore the join budget, which belongs to the address and outlasts the socket.
    expect(comeAndGo('pest', 250)).toBe(burst)
    expect(comeAndGo('pest', 250)).toBe(0)
    expect(comeAndGo('friend', 1)).toBe(1)
    world.pass(10)
    // Ten seconds refill half a join each, so five more get through.
    expect(comeAndGo('pest', 250)).toBe(10 * perSecond)
  })

  it('cannot crowd out others with many rooms, or with wordy ones', () => {
    const world = new World()
    const rooms = Array.from({ length: DEFAULT_LIMITS.roomsPerAddress }, () => world.visit(undefined, 'one').create())
    expect(Math.min(...rooms)).toBeGreaterThan(0)
    expect(world.visit(undefined, 'one').create()).toBe(0)
    // A thousand characters exceed both the 256 allowed for the info and the 32 that version and
    // platform may take together.
    for (const field of ['customRoomInfo', 'version', 'platForm'])
      expect(world.visit().create({ [field]: 'x'.repeat(1000) })).toBe(0)
    expect(world.visit().create()).toBeGreaterThan(0)
  })

  it('cannot pass an error code to the partner as if it came from the server', () => {
    const world = new World()
    const { host, guest } = world.pair()
    // A frame laid out like an answer, with an error code that a request has no business carrying.
    // The host must get nothing at all of it.
    const forged = writeAnswer(ID.MSG_Custom, { customJsonString: 'x', errorCode: ERRORCODE.ERR_ServerMaintain })
    world.server.receive(guest.client, forged ?? new Uint8Array())
    expect(host.read()).toEqual([])
  })

  // 7000 frames and 6,000,000 characters exceed even the full bursts of 6000 and 5,000,000, and no
  // time passes in which a budget could refill.
  it.each<[string, (world: World, visitor: Visitor) => void]>([
    ['floods with frames', (_, visitor) => Array.from({ length: 7000 }, () => visitor.tell('x'))],
    ['floods with bytes', (_, visitor) => Array.from({ length: 100 }, () => visitor.tell('x'.repeat(60_000)))],
    [
      'asks with thousands of tiny fields',
      (world, { client }) => {
        // In Protocol Buffers the byte 8 opens field 1 as a varint, and the following 8 is its
        // value. The 2000 bytes of the body thus hold 1000 fields.
        const frame = new Uint8Array(2003).fill(8)
        // The header is the body's length in two bytes, high one first, and then the id. 2000
        // becomes 7 and 208, and with these 3 bytes the frame measures 2003.
        frame.set([2000 >> 8, 2000 & 0xff, ID.MSG_Heartbeat])
        for (let count = 0; count < 50; count++) world.server.receive(client, frame)
      },
    ],
    ['sends a frame of the wrong length', (world, { client }) => world.server.receive(client, Uint8Array.of(0, 9, 2))],
    ['stops reading', (_, visitor) => (visitor.bufferedAmount = DEFAULT_LIMITS.unreadBytes + 1)],
    [
      'lets thousands of tiny answers wait',
      (world, visitor) => {
        // 500 beats a second stay below the 600 allowed, so the frame budget is not what trips.
        // After 12 seconds 6000 answers wait, and at 500 bytes each they count as 3,000,000, above
        // the limit of 2,800,000.
        for (let second = 0; second < 12; second++) {
          for (let beat = 0; beat < 500; beat++) visitor.say(ID.MSG_Heartbeat, {})
          world.pass(1)
        }
      },
    ],
  ])('one who %s is dropped, and the next room goes on', (_case, misbehave) => {
    const world = new World()
    const [bad, good] = [world.pair(), world.pair()]
    misbehave(world, bad.guest)
    // Gives the sweep a chance to act, since a visitor who merely stops reading sends nothing
    // more.
    world.pass(1)
    good.host.tell('fine')
    // The partner of the one who is dropped must keep its connection.
    expect([bad.guest.isCut, bad.host.isCut]).toEqual([true, false])
    expect(good.guest.read()).toMatchObject([{ customJsonString: 'fine' }])
  })

  it('cannot make a tiny message that waits keep alive what the server received with it', () => {
    const world = new World()
    const { host, guest } = world.pair()
    const message = writeRequest(ID.MSG_Custom, { customJsonString: 'x' }) ?? new Uint8Array()
    const received = new Uint8Array(60_000)
    received.set(message)
    // Hands over a short view into a large buffer. Relaying the view itself would keep all 60,000
    // bytes alive while the host does not read.
    world.server.receive(guest.client, received.subarray(0, message.length))
    expect(host.bytesKept).toBe(message.length)
  })

  it('one who comes straight back for a new budget has to wait, and other addresses do not', () => {
    const world = new World()
    const { server } = world
    // Ends as soon as the address is refused; 1000 is there so that the loop stops even if that
    // never happens.
    for (let visit = 0; visit < 1000 && server.hasRoomFor('pest'); visit++)
      server.disconnect(world.visit(undefined, 'pest').client)
    // No socket is left, yet the sweep must not forget the address while its budget is not full,
    // or it would begin anew with a full one.
    server.sweep()
    expect([server.hasRoomFor('pest'), server.hasRoomFor('friend')]).toEqual([false, true])
    world.pass(1)
    expect(server.hasRoomFor('pest')).toBe(true)
    // One second has given back two arrivals, and these two visits use them up.
    for (let visit = 0; visit < DEFAULT_LIMITS.arrivals.perSecond; visit++) world.visit(undefined, 'pest')
    expect(server.hasRoomFor('pest')).toBe(false)
  })

  it('survives random and mutated frames, keeps an honest room out of it, and forgets everything afterwards', () => {
    const world = new World()
    const honest = world.pair({ isSecret: true })
    const below = (limit: number) => Math.floor(world.random.next() * limit)
    const anyOf = <T>(options: T[]) => options[below(options.length)]
    // The honest room stays at index 0, so random requests keep aiming at it throughout the run.
    const roomIds = [honest.roomID]
    // The info has up to 299 characters against 256 allowed, so some of these well-formed requests
    // are refused. `€` takes three bytes in UTF-8, which sets characters and bytes apart.
    const wellFormed = () =>
      anyOf([
        writeRequest(ID.MSG_Heartbeat, {}),
        writeRequest(ID.MSG_CreateRoom, { ...BUILD, customRoomInfo: '€'.repeat(below(300)) }),
        writeRequest(ID.MSG_JoinRoom, { ...BUILD, roomID: anyOf(roomIds) }),
        writeRequest(ID.MSG_LeaveRoom, { roomID: anyOf(roomIds) }),
        writeRequest(ID.MSG_Connect, { battleID: anyOf(roomIds) }),
        writeRequest(ID.MSG_GetRoomList, BUILD),
        writeRequest(ID.MSG_Custom, { customJsonString: 'x'.repeat(below(300)) }),
      ]) ?? new Uint8Array()
    const noise = (length: number) => Uint8Array.from({ length }, () => below(256))
    // A correct header before random bytes gets the noise past the check of the length and on to
    // the decoding of the body.
    const framedNoise = (length: number) => Uint8Array.of(0, length, anyOf([1, 2, 5, 10, 16, 18, 20]), ...noise(length))
    // Replaces about one byte in twelve, so much of a request stays intact and the damage can fall
    // on header or body.
    const mutated = () => wellFormed().map((byte) => (below(12) === 0 ? below(256) : byte))
    const makers = [wellFormed, mutated, mutated, () => noise(below(12)), () => framedNoise(below(40))]
    // Only 60 keys and 20 addresses exist, so newcomers often share them and may take over seats.
    // Padding with `b` keeps the keys apart from those of the honest pair, which are padded with
    // `a`.
    const newcomer = () => world.visit(String(below(60)).padStart(32, 'b'), `10.9.9.${below(20)}`)
    const visitors = Array.from({ length: 30 }, newcomer)
    let relayed = 0

    for (let count = 0; count < FUZZ_FRAMES; count++) {
      const index = below(visitors.length)
      if (visitors[index].isCut) visitors[index] = newcomer()
      world.server.receive(visitors[index].client, anyOf(makers)())
      for (const { id, roomID } of visitors[index].read()) {
        // Writes to indexes 1 to 4 at most, so index 0 is never replaced and the list stays at
        // five numbers. While it is short, the index is at most its length, which leaves no gaps.
        if (roomID) roomIds[1 + below(Math.min(roomIds.length, 4))] = Number(roomID)
        if (id === ID.MSG_Custom) relayed++
      }
      if (count % 200 === 0) world.pass(1)
    }

    // Without this the run could pass although no message ever went from one visitor to another.
    expect(relayed).toBeGreaterThan(0)
    expect([honest.host.read(), honest.guest.read()]).toEqual([[], []])
    for (const { client } of visitors) world.server.disconnect(client)
    // Longer than the 10 seconds of grace and than the 200 in which 20 misses refill at 0.1 a
    // second. Until then an address may not be forgotten.
    world.pass(300)
    // The honest pair is all that is left: two sockets, two seats and two addresses around one
    // room.
    expect(world.server.counts).toEqual({ sockets: 2, rooms: 1, seats: 2, addresses: 2 })
  })
})
