/*
 * Runs the room server behind a real HTTP server on the loopback address and checks from outside
 * what its clients see. Each test calls `start`, which opens a fresh server and returns a function
 * that connects `ws` clients to it; `ask` then sends one request and takes the next message as the
 * answer. The tests share `stop`, which `start` replaces, so one server at a time can be cleaned
 * up. Server and clients share one process, so a test must await something before the other side
 * can act.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { setImmediate, setTimeout } from 'node:timers/promises'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { type ClientOptions, WebSocket } from 'ws'
import { MAX_FRAME_BYTES, type RequestFields, type RequestId, readBody, writeRequest } from '../src/online/wire/frame'
import {
  ERRORCODE,
  ID,
  S2C_CreateRoomMsgSchema,
  S2C_HeartBeatMsgSchema,
  S2C_JoinRoomMsgSchema,
} from '../src/online/wire/rooms_pb'
import { type RoomOptions, WebSocketRooms } from './web-sockets'

let stop = () => {}
afterEach(() => {
  vi.useRealTimers()
  stop()
})

/**
 * Port 0 lets the system pick a free one, read back for each connection. A refused handshake makes
 * `once` reject with the HTTP status in its message, which the tests below look for.
 */
async function start(options: RoomOptions = {}) {
  const http = createServer()
  const rooms = new WebSocketRooms(http, options)
  await once(http.listen(0, '127.0.0.1'), 'listening')
  stop = () => {
    rooms.close()
    http.close()
  }
  return async (client: ClientOptions = {}, query = '') => {
    const socket = new WebSocket(`ws://127.0.0.1:${(http.address() as AddressInfo).port}/${query}`, client)
    await once(socket, 'open')
    return socket
  }
}

/**
 * Takes whatever message arrives next, so nothing else may be on its way to this socket.
 */
async function ask<Id extends RequestId>(socket: WebSocket, id: Id, fields: RequestFields<Id>): Promise<Uint8Array> {
  socket.send(writeRequest(id, fields) ?? '')
  return (await once(socket, 'message'))[0]
}

it('answers a heartbeat with the time, and says goodbye when it stops', async () => {
  const socket = await (await start())()
  socket.send(Uint8Array.of(0, 0, 2))
  const [answer] = await once(socket, 'message')
  expect([...answer.subarray(0, 4)]).toEqual([0, 6, 2, 8])
  stop()
  expect((await once(socket, 'close'))[0]).toBe(1012)
})

it('tells builds apart by the address of the socket', async () => {
  const connect = await start()
  const askFrom = async <Id extends RequestId>(build: string, id: Id, fields: RequestFields<Id>) =>
    ask(await connect({}, `?build=${build}`), id, fields)
  const created = readBody(await askFrom('0a1b2c3d', ID.MSG_CreateRoom, {}), S2C_CreateRoomMsgSchema)
  const join = (build: string) => askFrom(build, ID.MSG_JoinRoom, { roomID: created?.roomID })
  const { ERR_Ok, ERR_VersionNotMatch } = ERRORCODE
  // The foreign build goes first, while the guest's seat is still free, so a full room cannot be
  // what refuses it.
  for (const [build, errorCode] of [
    ['d3c2b1a0', ERR_VersionNotMatch],
    ['0a1b2c3d', ERR_Ok],
  ] as const)
    expect(readBody(await join(build), S2C_JoinRoomMsgSchema)).toMatchObject({ errorCode })
})

it.each([
  { bytes: 100, outcome: 'message' },
  { bytes: 20, outcome: 'close' },
])('after a large frame in pieces of $bytes bytes comes a $outcome', async ({ bytes, outcome }) => {
  const socket = await (await start())()
  // `send` would pass the frame on whole, so the pieces are written to the TCP socket beneath.
  // Without `setNoDelay` the system could join small writes together again.
  const { _socket: line } = socket as unknown as { _socket: Socket }
  line.setNoDelay(true)
  // Just over 60,000 bytes, which makes about 600 pieces of 100 bytes or 3000 of 20. It must stay
  // below 65,536, as the header has two bytes for the length.
  const body = writeRequest(ID.MSG_Custom, { customJsonString: 'x'.repeat(60_000) }) ?? new Uint8Array()
  // A whole binary message, masked with zeros.
  const frame = Buffer.from([0x82, 0xfe, body.length >> 8, body.length & 0xff, 0, 0, 0, 0, ...body])
  // Listens before the first write, since the server may hang up halfway.
  const next = Promise.race(['message', 'close'].map((event) => once(socket, event).then(() => event)))
  for (let at = 0; at < frame.length && line.writable; at += bytes) {
    line.write(frame.subarray(at, at + bytes))
    // Gives the server a turn to read this piece before the next is written.
    await setImmediate()
  }
  // A sender without a seat has no partner and gets no reply to the relayed frame, so a message
  // can only answer this heartbeat.
  socket.send(Uint8Array.of(0, 0, 2))
  expect(await next).toBe(outcome)
})

it.each([
  { fragments: 8, outcome: 'message' },
  { fragments: 1000, outcome: 'close' },
])('after a message in $fragments fragments comes a $outcome', async ({ fragments, outcome }) => {
  const socket = await (await start())()
  const next = Promise.race(['message', 'close'].map((event) => once(socket, event).then(() => event)))
  const body = writeRequest(ID.MSG_Custom, { customJsonString: 'x'.repeat(2000) }) ?? new Uint8Array()
  // Rounding up makes fewer fragments than asked for: a little over 2000 bytes in 1000 parts gives
  // a size of 3, hence about 670 fragments.
  const size = Math.ceil(body.length / fragments)
  for (let at = 0; at < body.length; at += size)
    socket.send(body.subarray(at, at + size), { fin: at + size >= body.length })
  socket.send(Uint8Array.of(0, 0, 2))
  expect(await next).toBe(outcome)
})

it('gives up an empty seat in time though the clock is set back, and tells the games the new time', async () => {
  // Only `setInterval` is faked, so the sweep waits for `advanceTimersByTime` while the pauses
  // below take real time.
  vi.useFakeTimers({ toFake: ['setInterval'] })
  const clock = vi.spyOn(Date, 'now')
  onTestFinished(() => clock.mockRestore())
  const connect = await start({ limits: { graceSeconds: 0.1 } })
  const [host, guest] = [await connect(), await connect()]
  const { roomID } = readBody(await ask(host, ID.MSG_CreateRoom, {}), S2C_CreateRoomMsgSchema) ?? {}
  await ask(guest, ID.MSG_JoinRoom, { roomID })
  // Ends without close code 1001, which would give up the seat at once instead of leaving it
  // empty.
  host.terminate()
  await setTimeout(50)
  const newTime = Date.UTC(2020, 0)
  clock.mockReturnValue(newTime)
  const beat = readBody(await ask(guest, ID.MSG_Heartbeat, {}), S2C_HeartBeatMsgSchema)
  expect(beat?.NowTime).toBe(newTime / 1000)
  // Falls back to an empty list after 5 s, so missing news fails the check below rather than
  // hanging.
  const news = Promise.race([once(guest, 'message'), setTimeout(5000, [], { ref: false })])
  // With the 50 ms before, this passes the grace of 100 ms. Measured by the clock just set back,
  // the seat's age would be negative and it would be kept.
  await setTimeout(150)
  vi.advanceTimersByTime(1000)
  expect((await news)[0]?.[2]).toBe(ID.MSG_OtherLeaveRoom)
})

it('bears with a line that is dead for 15 s, and gives up one that stays so', async () => {
  vi.useFakeTimers({ toFake: ['setInterval'] })
  const socket = await (await start())({ autoPong: false })
  const pings = vi.fn()
  socket.on('ping', pings)
  const silence = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 5) {
      vi.advanceTimersByTime(5000)
      // Real time for pings to cross the connection, as the faked interval moves no data.
      await setTimeout(20)
    }
  }
  await silence(20)
  expect([pings.mock.calls.length, socket.readyState]).toEqual([4, WebSocket.OPEN])
  await silence(5)
  expect(socket.readyState).toBe(WebSocket.CLOSED)
})

it('lets in pages from its own host name and those that are allowed, and explains one refusal', async () => {
  const log = vi.fn()
  const connect = await start({ allowedOrigins: ['https://game.test'], log })
  // The port differs from the server's, so only the host name can have matched.
  await connect({ origin: 'http://127.0.0.1:5180' })
  await connect({ origin: 'https://game.test' })
  for (const origin of ['https://other.test', 'null']) await expect(connect({ origin })).rejects.toThrow('403')
  expect(log.mock.calls).toEqual([[expect.stringContaining('https://other.test')]])
})

it.each([false, true])('counts sockets by address, believing a proxy: %s', async (trustProxy) => {
  const connect = await start({ trustProxy, limits: { socketsPerAddress: 1 } })
  // The proxy appends the address it saw, so the last entry counts. Going by the first, all would
  // be `forged` and the third socket refused; with no trust in the proxy, all share the loopback
  // address and it is.
  const from = (address: string) => connect({ headers: { 'X-Forwarded-For': `forged, ${address}` } })
  await from('192.0.2.1')
  await expect(from('192.0.2.1')).rejects.toThrow('429')
  expect(await from('192.0.2.2').then(Boolean, () => false)).toBe(trustProxy)
})

it('tells players apart behind a proxy that passes no addresses on, and says so once', async () => {
  const log = vi.fn()
  const connect = await start({ trustProxy: true, limits: { socketsPerAddress: 1 }, log })
  await connect()
  await connect()
  expect(log.mock.calls).toEqual([[expect.stringContaining('X-Forwarded-For')]])
})

// IPv6 addresses count by their first four groups: `2001:db8:1::2` has 0 as its fourth, not 2, and
// so is a stranger to the second row. IPv4 addresses count whole, and ports are ignored.
it.each([
  ['2001:db8::1', '2001:db8:0:0:5::1', '2001:db8:0:1::1'],
  ['2001:db8:1:2:3:4:5:6', '2001:db8:1:2::', '2001:db8:1::2'],
  ['::ffff:192.0.2.1', '::ffff:192.0.2.1', '::ffff:192.0.2.2'],
  ['192.0.2.1', '192.0.2.1:5678', '192.0.2.2:5678'],
  ['2001:db8::1', '[2001:db8::2]:5678', '[2001:db8:0:1::1]:5678'],
])('counts one network as one address: %s and %s, but not %s', async (first, neighbour, stranger) => {
  const connect = await start({ trustProxy: true, limits: { socketsPerAddress: 1 } })
  const from = (address: string) => connect({ headers: { 'X-Forwarded-For': address } })
  await from(first)
  await expect(from(neighbour)).rejects.toThrow('429')
  await from(stranger)
})

it.each([
  ['text', 'hello'],
  ['an oversized frame', new Uint8Array(MAX_FRAME_BYTES + 1)],
])('drops a socket that sends %s, with one line in the log', async (_case, message) => {
  const lines: string[] = []
  const socket = await (await start({ log: (line) => lines.push(line) }))()
  socket.on('error', () => {}).send(message)
  // Not `once`, which would reject if an `error` came before the close.
  await new Promise((resolve) => socket.on('close', resolve))
  expect(lines).toHaveLength(1)
})
