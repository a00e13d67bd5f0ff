/*
 * Boots one game against a scripted server and checks what the session makes of answers, faults,
 * silence and lost sockets. A test sends through `NetworkManager`, then speaks for the server by
 * calling the handlers that the game gave to `openSocket`. Arrived packets are only queued, so the
 * runner must step before a callback can have its answer. The server, the runner and the list of
 * tips are new for each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { LinkHandlers, Network } from '@/engine'
import { GameManager, LanguageManager, NetworkManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { allowErrors } from '@/testing/logged-errors'
import { Player } from '@/testing/online/player'
import { type AnswerFields, type AnswerId, idOf, writeAnswer, writeRequest } from '../wire/frame'
import { ID } from '../wire/rooms_pb'

/** A server that says only what the test makes it say. */
class ScriptedServer implements Network {
  /**
   * One entry for each attempt to connect, so the length tells whether the game has tried again.
   */
  readonly sockets: (LinkHandlers & { url: string })[] = []
  heard: ID[] = []
  request = vi.fn<Network['request']>().mockRejectedValue(new Error('No answer'))
  /**
   * Without a link `connectPeer` gives up at once, and all frames go through the socket.
   */
  openPeer = () => null

  get socket() {
    return this.sockets[this.sockets.length - 1]
  }

  /**
   * `close` does nothing, so a socket's end is reported only when a test calls `onClose` itself.
   * That lets a close arrive late.
   */
  openSocket(url: string, handlers: LinkHandlers) {
    this.sockets.push({ ...handlers, url })
    return { send: (frame: Uint8Array) => this.heard.push(idOf(frame)) > 0, close() {} }
  }

  say<Id extends AnswerId>(id: Id, fields: AnswerFields<Id> = {} as AnswerFields<Id>): void {
    this.socket.onMessage(writeAnswer(id, fields) ?? new Uint8Array())
  }
}

let server: ScriptedServer
let runner: Runner
let tips: string[]
const network = () => NetworkManager.Instance
const errorTip = (code: number) => LanguageManager.Instance.getText(`net_error_${code}`)
const isWaiting = () => UIManager.Instance.isUIOpened('UINetLoadingController')

/**
 * The heartbeat in each second resets the count of silence. Without it the socket would be given
 * up after 25 s, before a request reaches its limit of 30 s.
 */
async function runAlive(seconds: number): Promise<void> {
  for (let second = 0; second < seconds; second++) {
    server.say(ID.MSG_Heartbeat)
    await runner.run(1, 10)
  }
}

beforeEach(async () => {
  server = new ScriptedServer()
  runner = await bootGame({ network: server })
  tips = new Player(runner).tips
  GameManager.Instance.enterMain(false, false, false)
  await runner.run(1)
  network().init()
})

// A status from 200 to 499 other than 204 marks a server of files, and the game stops trying. 502
// lies outside that range, so it counts as a passing loss and the attempts go on.
it.each([
  { page: 'that is only files', status: 404, code: 777 },
  { page: 'that answers each address with the game', status: 200, code: 777 },
  { page: 'with rooms', status: 204, code: 888 },
  { page: 'behind a proxy that waits for its server', status: 502, code: 888 },
])('says of a page $page what is wrong: $code', async ({ status, code }) => {
  server.request.mockResolvedValue({ status, text: '' })
  server.socket.onClose(1006, '')
  await runner.run(10)
  expect([tips.at(-1), server.sockets.length > 1]).toEqual([errorTip(code), code === 888])
  network().sendCreateRoom(() => {})
  expect(tips.at(-1)).toBe(errorTip(code === 777 ? 777 : 666))
})

// Nothing has called `onOpen` yet, so the request never enters the table of open requests and no
// overlay appears.
it('fails a request at once while the socket connects', () => {
  const answered = vi.fn()
  network().sendGetRoomList(answered)
  expect([answered.mock.calls, tips, isWaiting()]).toEqual([[[false]], [errorTip(666)], false])
})

describe('with an open socket', () => {
  beforeEach(() => server.socket.onOpen())

  // Answer 7 serves both waiting callbacks, and the second sends a third request. The entry left
  // the table before they ran, so the third gets an entry of its own and waits for 8.
  it('serves all waiting requests with one answer, and keeps one that a callback sends', async () => {
    const answers: unknown[] = []
    const note = (ok: boolean, answer?: { roomID: number }) => answers.push([ok, answer?.roomID])
    network().sendCreateRoom(note)
    network().sendCreateRoom(() => network().sendCreateRoom(note))
    for (const roomID of [7, 8]) {
      server.say(ID.MSG_CreateRoom, { roomID })
      // Still true after the answer has arrived, because it is handled only in the step below.
      expect(isWaiting()).toBe(true)
      await runner.step()
    }
    expect(answers).toEqual([
      [true, 7],
      [true, 8],
    ])
    expect(isWaiting()).toBe(false)
  })

  // A wrong length still leaves a readable id, so the packet is queued and fails its request as
  // unreadable. The lost socket fails all open requests without waiting for a frame.
  it.each<[string, () => unknown, number]>([
    ['an error code', () => server.say(ID.MSG_CreateRoom, { errorCode: 7 }), 7],
    ['a wrong length', () => server.socket.onMessage(Uint8Array.of(0, 10, 5, ...new Uint8Array(12))), 999],
    ['no answer for 30 s', () => runAlive(31), 666],
    ['a lost socket', () => server.socket.onClose(1006, ''), 888],
  ])('reports %s by one tip and frees the screen', async (_case, happen, code) => {
    const answered = vi.fn()
    network().sendCreateRoom(answered)
    await runAlive(1)
    await happen()
    await runner.step()
    expect([answered.mock.calls, tips, isWaiting()]).toEqual([[[false]], [errorTip(code)], false])
  })

  // Each is dropped at another point: the scrap is queued but has no id, the undecodable body is
  // not queued, and a peer's frame must be a custom message.
  it('takes neither scraps, nor an undecodable body, nor the other player’s frame for an answer', async () => {
    const answered = vi.fn()
    network().sendJoinRoom(1, answered)
    server.socket.onMessage(Uint8Array.of(0, 0))
    server.socket.onMessage(Uint8Array.of(0, 1, ID.MSG_JoinRoom, 0xff))
    network().session._receiveMsg(writeRequest(ID.MSG_JoinRoom, {}) ?? new Uint8Array(), true)
    await runner.step()
    expect([answered.mock.calls, tips]).toEqual([[], []])
  })

  // The entry is removed before its callbacks run, and each callback is guarded, so a throw
  // neither repeats the packet nor holds up the next.
  it('handles a packet once even when its callback throws, and goes on with the next', async () => {
    allowErrors(/broken/)
    const [broken, sound] = [vi.fn(() => JSON.parse('broken')), vi.fn()]
    network().sendCreateRoom(broken)
    network().sendGetRoomList(sound)
    server.say(ID.MSG_CreateRoom)
    server.say(ID.MSG_GetRoomList)
    await runner.run(0.1)
    expect([broken.mock.calls.length, sound.mock.calls.length]).toEqual([1, 1])
  })

  it('beats once a second, takes the server’s time and averages the last three round trips', async () => {
    for (const roundTrip of [100, 120, 130, 150]) {
      server.heard = []
      await runner.waitFor(() => server.heard.includes(ID.MSG_Heartbeat), 1.1)
      server.say(ID.MSG_Heartbeat, { NowTime: 2_000_000_000 })
      await runner.step(roundTrip / 1000)
    }
    // The 100 has dropped out: (120 + 130 + 150) / 3 rounds to 133, while all four would give 125.
    expect([network().getAveragePing(), isWaiting()]).toEqual([133, false])
    // A precision of -1 allows a difference of less than 5.
    expect(GameManager.Instance.getTimeStamp()).toBeCloseTo(2_000_000_000, -1)
  })

  // Only 1006 counts as a loss that the player hears of; both codes start the same wait of 4 s,
  // which 3.9 s and 4.1 s enclose. The key is drawn in `start`, so a reconnect repeats the
  // address.
  it.each([
    [1000, false],
    [1006, true],
  ])('connects again 4 s after close code %i, with the same key', async (code, isTold) => {
    server.socket.onClose(code, '')
    await runner.run(3.9)
    expect(server.sockets).toHaveLength(1)
    await runner.run(0.2)
    expect(server.sockets.map(({ url }) => url)).toEqual([
      expect.stringMatching(/key=[0-9a-f]{32}$/),
      server.sockets[0].url,
    ])
    expect([tips.length > 0, UIManager.Instance.isUIOpened('UIOnlineController')]).toEqual([isTold, isTold])
  })

  // The old socket has not reported its close when `init` runs, so the new session draws its key
  // but cannot connect yet. The late 1006 belongs to the ended session: it raises no tip and only
  // starts the 4 s wait for the next socket.
  it('says nothing of a close that comes after the session’s end, and begins the next with a new key', async () => {
    network().close()
    network().init()
    server.socket.onClose(1006, '')
    await runner.run(4.1)
    expect([tips, UIManager.Instance.isUIOpened('UIOnlineController')]).toEqual([[], false])
    expect(new Set(server.sockets.map(({ url }) => url)).size).toBe(2)
  })
})
