/*
 * Compares the room server with a bare relay, each forked into a process of its own, by latency,
 * processor time and memory under the same load. This process plays all the players: it sends
 * stamped messages and reads the stamps as the partners' copies arrive, so one clock gives both
 * ends of each latency. For each relay, warmUp has to come before the measured rounds, as it
 * connects the sockets and then clears the counters.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { WebSocket } from 'ws'
import { loadRoomServer } from '../lib/build.mjs'
import { printTimes } from './figures.mjs'

const ROOMS = 250
const MESSAGES_PER_SECOND = 30
/** About a host's list in an ordinary fight. */
const TEXT_LENGTH = 300
const STAMP_LENGTH = 16
const ROUNDS = 4
const ROUND_SECONDS = 3

const pause = (milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds))

class Relay {
  latencies = []
  sent = 0
  cpuMs = 0
  sockets = []

  constructor(kind, wire) {
    this.kind = kind
    this.wire = wire
    this.process = fork(new URL('relay-process.mjs', import.meta.url), [kind], { execArgv: ['--expose-gc'] })
    // Listens from the start, since the port is sent only once and would be missed if it came
    // before fill asked for it.
    this.started = once(this.process, 'message')
  }

  /**
   * A reply does not say which question it answers, so only one may be open at a time.
   */
  async measure(what) {
    this.process.send(what)
    return (await once(this.process, 'message'))[0]
  }

  async fill() {
    const [port] = await this.started
    const connect = async () => {
      const socket = new WebSocket(`ws://127.0.0.1:${port}/`)
      await once(socket, 'open')
      return socket
    }
    for (let room = 0; room < ROOMS; room++) {
      const pair = [await connect(), await connect()]
      if (this.kind !== 'bare') await this.meet(pair)
      this.sockets.push(...pair)
    }
    const arrive = (frame) =>
      this.latencies.push(performance.now() - Number(frame.toString('latin1', frame.length - STAMP_LENGTH)))
    // Attached after the rooms are set up, so that the replies to creating and joining are not
    // read as stamps.
    for (const socket of this.sockets) socket.on('message', arrive)
  }

  async meet([host, guest]) {
    const { ID, bodyTypeOf, readBody, writeRequest } = this.wire
    host.send(writeRequest(ID.MSG_CreateRoom, {}))
    const { roomID } = readBody((await once(host, 'message'))[0], bodyTypeOf(ID.MSG_CreateRoom, 'toClient'))
    guest.send(writeRequest(ID.MSG_JoinRoom, { roomID }))
    await Promise.all([once(host, 'message'), once(guest, 'message')])
  }

  /** The players take turns, evenly spread. Each message ends with the time at which it left. */
  async play(seconds) {
    const { ID, writeRequest } = this.wire
    const frame = Buffer.from(writeRequest(ID.MSG_Custom, { customJsonString: 'x'.repeat(TEXT_LENGTH) }))
    // 500 sockets at 30 messages a second make 15 a millisecond, so a round of 3 seconds sends
    // 45,000.
    const perMillisecond = (this.sockets.length * MESSAGES_PER_SECOND) / 1000
    const total = perMillisecond * seconds * 1000
    const before = await this.measure('time')
    const start = performance.now()
    for (let count = 0; count < total; await pause(1)) {
      // Sends all that has fallen due by the clock, so a pause that overruns is made up in the
      // next burst and the total still holds.
      for (const due = Math.min(total, (performance.now() - start) * perMillisecond); count < due; count++) {
        frame.write(performance.now().toFixed(3).padStart(STAMP_LENGTH), frame.length - STAMP_LENGTH)
        this.sockets[count % this.sockets.length].send(frame)
      }
    }
    // Gives messages under way time to arrive before the processor time is read; those that never
    // do show up as lost.
    await pause(200)
    this.sent += total
    this.cpuMs += (await this.measure('time')).cpuMs - before.cpuMs
  }

  async warmUp() {
    await this.fill()
    await this.play(2)
    Object.assign(this, { latencies: [], sent: 0, cpuMs: 0, bytesAtStart: (await this.measure('memory')).bytes })
  }

  stop() {
    for (const socket of this.sockets) socket.terminate()
    this.process.kill()
  }
}

/** The two servers take turns, so that whatever else the machine does falls on both. */
export async function benchRooms({ wire, ID }) {
  await loadRoomServer()
  const [ours, bare] = ['room server', 'bare'].map((kind) => new Relay(kind, { ...wire, ID }))
  try {
    for (const relay of [ours, bare]) await relay.warmUp()
    for (let round = 0; round < ROUNDS; round++) for (const relay of [ours, bare]) await relay.play(ROUND_SECONDS)
    console.log(
      `Relaying: ${ROOMS} rooms, ${MESSAGES_PER_SECOND} messages a second each way; the budget is a p99 of 10 ms`,
    )
    for (const relay of [ours, bare]) {
      const megabytes = [relay.bytesAtStart, (await relay.measure('memory')).bytes].map((bytes) =>
        (bytes / 1e6).toFixed(1),
      )
      const work = `${(relay.cpuMs / bare.cpuMs).toFixed(2)} × the processor time of the bare relay`
      const lost = relay.sent - relay.latencies.length
      printTimes(relay.kind, relay.latencies, `${work}, ${megabytes.join(' to ')} MB, ${lost} of ${relay.sent} lost`)
    }
  } finally {
    for (const relay of [ours, bare]) relay.stop()
  }
}
