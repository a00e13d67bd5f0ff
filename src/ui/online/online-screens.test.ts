/*
 * Plays the online screens end to end in a headless game, with a simulated network between the
 * game and a room server. Each test starts from a freshly booted game at the run setup, drives it
 * by clicks, keys or pad states, and lets time pass with run, which moves the network and the game
 * together. Strangers' rooms are made by sending frames straight to the server. Results are read
 * from the scene, the managers, the server's counts and the frames sent on the player's line.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { EditBox, engine, KeyCode, Label, Opacity, Sprite } from '@/engine'
import { DataManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { ServerType } from '@/online/vocab'
import { readBody, writeRequest } from '@/online/wire/frame'
import { C2S_CreateRoomMsgSchema, ID, S2C_CreateRoomMsgSchema } from '@/online/wire/rooms_pb'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { Player } from '@/testing/online/player'
import { type Line, SimulatedInternet } from '@/testing/online/simulated-internet'

const LOBBY = 'PopupCanvas/UIOnline/SafeArea'
const BUILD = { version: '0.9.0', platForm: '0' }

let internet: SimulatedInternet
let line: Line
let runner: Runner
let player: Player

const at = (path: string) => engine.scene.at(path)
const textAt = (path: string) => at(path).get(Label).text
const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)

/**
 * Simulates 60 frames a second, so run(0.6) is 36 frames. The network moves first, so that what
 * arrives in a time slice is there for the frame that follows.
 */
async function run(seconds: number): Promise<void> {
  for (let frame = Math.round(seconds * 60); frame > 0; frame--) {
    internet.advance(1000 / 60)
    await runner.step()
  }
}

/** Returns the number of a stranger's room. */
function openRoom(customRoomInfo: string, { isFull = false } = {}): number {
  let roomID = 0
  const say = (frame: Uint8Array | null) => {
    // Keeps the first room number it reads; ||= stops later answers from replacing it.
    const send = (answer: Uint8Array) => (roomID ||= readBody(answer, S2C_CreateRoomMsgSchema)?.roomID ?? 0)
    // Each call connects a new client, so the join request below comes from a second stranger and
    // fills the other seat.
    const client = internet.server?.connect({ bufferedAmount: 0, send, terminate() {} }, { address: '', key: null })
    if (client && frame) internet.server?.receive(client, frame)
  }
  say(writeRequest(ID.MSG_CreateRoom, { ...BUILD, customRoomInfo }))
  // Needs the room number, so the answer to the creation must have come by now.
  if (isFull) say(writeRequest(ID.MSG_JoinRoom, { ...BUILD, roomID }))
  return roomID
}

/**
 * Builds the JSON that a room carries about its host. It takes any value, so that tests can also
 * send a name that is not a string.
 */
const named = (onlineUserName: unknown) => JSON.stringify({ onlineUserName })

async function enterLobby(): Promise<void> {
  player.enterLobby()
  await run(0.6)
}

/**
 * Goes through the platform's text editing like a real player, so the change and end handlers of
 * the box both run.
 */
function type(field: string, text: string): void {
  runner.click(`${LOBBY}/AllNode/${field}`)
  runner.platform.editing?.onChange(text)
  runner.platform.editing?.onEnd()
}

// The line has to exist before the game boots, since the game gets it as its network. The wait
// lets the run setup open.
beforeEach(async () => {
  internet = new SimulatedInternet()
  line = internet.addLine()
  runner = await bootGame({ network: line })
  player = new Player(runner)
  GameManager.Instance.enterMain(false, false, false)
  await run(1.5)
})

describe('the lobby', () => {
  const rows = () =>
    at(`${LOBBY}/AllNode/Layout`).children.map((row) =>
      [row.at('RoomDesc').get(Label).text, row.at('RoomNum').get(Label).text, row.at('JoinBtn').active].join(' | '),
    )

  it('lists the rooms on the first visit, open ones first, whatever their information holds', async () => {
    openRoom(named('Full'), { isFull: true })
    // Covers a long name with "$&", which a string replacement could take for a pattern, then JSON
    // that does not parse, JSON null, and a number as the name.
    for (const info of [named('$& a name that is far too long'), '{broken', 'null', named(5)]) openRoom(info)
    await enterLobby()
    // Sorting makes the check independent of the order among open rooms. The long name is cut to
    // 16 characters, and the three unusable ones become empty.
    expect(rows().slice(0, 4).sort()).toEqual([
      "$& a name that i's Room | Capacity: 1/2 | true",
      ...Array(3).fill("'s Room | Capacity: 1/2 | true"),
    ])
    // The full room was opened first and still comes fifth, after the open ones. The sixth row has
    // no room.
    expect(rows().slice(4)).toEqual(["Full's Room | Capacity: 2/2 | false", ' |  | false'])
    expect([at(`${LOBBY}/AllNode/EmptyNode`).active, player.tips]).toEqual([false, []])
  })

  it('counts down before it refreshes again, and a row leads into its room as the guest', async () => {
    await enterLobby()
    // Opened after the first list was fetched, so only a refresh can bring it in.
    const roomId = openRoom(named('Ada'))
    const captions = []
    // The clicks in the first three rounds fall into the countdown and change nothing, which the
    // empty notice proves. The fourth one refreshes.
    for (let second = 0; second < 4; second++) {
      expect(at(`${LOBBY}/AllNode/EmptyNode`).active).toBe(true)
      captions.push(textAt(`${LOBBY}/RefreshBtn/Top/Content/Label`))
      runner.click(`${LOBBY}/RefreshBtn`)
      await run(1)
    }
    expect(captions).toEqual(['3', '2', '1', 'Random Refresh'])
    runner.click(`${LOBBY}/AllNode/Layout/UIOnlineItem1/JoinBtn`)
    await run(2.5)
    const profile = DataManager.Instance
    expect([player.roomId, profile.getOnlineSelfCharaIndex(), profile.getOnlineOtherUserName()]).toEqual([
      roomId,
      1,
      'Ada',
    ])
    expect(player.isAt('UIMainController')).toBe(true)
  })

  it('creates a private room under the typed nickname', async () => {
    await enterLobby()
    // The name starts with the right-to-left override character, which has to be gone from the
    // name that is sent.
    type('NameEditBox', '\u202EGrace')
    await run(0.3)
    runner.click(`${LOBBY}/AllNode/PrivateRoomNode/TickBtn`)
    // Emptied so that the first frame recorded afterwards is the creation request.
    line.sent = []
    player.createRoom()
    expect(readBody(line.sent[0], C2S_CreateRoomMsgSchema)).toMatchObject({
      customRoomInfo: named('Grace'),
      isSecret: true,
    })
    await run(2.5)
    expect([player.isAt('UIMainController'), DataManager.Instance.isOnlineHost()]).toEqual([true, true])
  })

  // "abc" is stripped to an empty box, while "12 3" becomes 123, a room that does not exist.
  it.each([
    ['no digits', 'abc', 'Room ID cannot be empty'],
    ['the number of no room', '12 3', 'That room is gone. Pick another or open your own.'],
  ])('stays, and says why, when the room box holds %s', async (_case, text, tip) => {
    await enterLobby()
    type('RoomEditBox', text)
    await run(0.3)
    runner.click(`${LOBBY}/AllNode/JoinRoomBtn`)
    await run(0.3)
    expect([player.tips, player.isInLobby]).toEqual([[tip], true])
    expect(at(`${LOBBY}/AllNode/RoomEditBox`).get(EditBox).text).toMatch(/^\d*$/)
  })

  // Both devices make the same three moves: right, up and confirm.
  it.each<[string, (() => void)[]]>([
    ['keyboard', [KeyCode.KEY_D, KeyCode.KEY_W, KeyCode.ENTER].map((code) => () => runner.key(code))],
    ['gamepad', [{ dpad: { x: 1, y: 0 } }, { dpad: { x: 0, y: 1 } }, { a: 1 }].map((state) => () => runner.pad(state))],
  ])('is worked with the %s alone: from Create Room over to a row', async (_device, presses) => {
    const roomId = openRoom(named('Ada'))
    await enterLobby()
    for (const press of presses) {
      // Releases the pad first, so that each state counts as a new press.
      runner.pad({})
      await run(0.15)
      press()
      await run(0.15)
    }
    runner.pad({})
    await run(0.5)
    expect([player.roomId, DataManager.Instance.isOnlineHost()]).toEqual([roomId, false])
  })

  it('gives the seat back in a room whose information is broken', async () => {
    await enterLobby()
    player.joinRoom(openRoom('{broken'))
    await run(0.5)
    // The one seat left is the stranger's; the player's own was returned.
    expect([player.roomId, player.isInLobby, internet.server?.counts.seats]).toEqual([0, true, 1])
  })

  it('leads back to the title, which ends the session, also while the server cannot be reached', async () => {
    // Stopped before the lobby opens, so the session never gets a connection and the ping label
    // stays at dashes.
    internet.stopServer()
    await enterLobby()
    expect(textAt('InputCanvas/PingNode/PingLabel')).toBe('---')
    runner.key(KeyCode.ESCAPE)
    await run(8)
    expect([isOpen('UILoginController'), isOpen('UIOnlineController')]).toEqual([true, false])
    expect([NetworkManager.Instance.isOnline(), at('InputCanvas/PingNode').active]).toEqual([false, false])
  })

  it('takes no input while a request waits, and shows a clock only after three seconds', async () => {
    await enterLobby()
    // With the line cut the request gets no answer, which keeps the waiting cover up.
    line.isCut = true
    player.createRoom()
    await run(2.9)
    const clock = () => at('TopCanvas/UINetLoading/UnSafeArea/AllNode').get(Opacity).opacity
    // The cover already takes the clicks while its clock is still invisible.
    expect(() => runner.click(`${LOBBY}/BackBtn`)).toThrow('covered')
    expect(clock()).toBe(0)
    await run(0.5)
    expect(clock()).toBe(255)
  })
})

// The values sit on the edges of the bands: 99 is the last green, 100 the first yellow and 200 the
// first red. The label stops at 9999.
it.each([
  [99, '99', ['#55ff2a', '#55ff2a', '#55ff2a']],
  [100, '100', ['#886315', '#ffbb2a', '#ffbb2a']],
  [200, '200', ['#771212', '#771212', '#ff2a2a']],
  [20_000, '9999', ['#771212', '#771212', '#ff2a2a']],
])('shows a ping of %i', async (ping, label, bars) => {
  vi.spyOn(NetworkManager.Instance, 'getAveragePing').mockReturnValue(ping)
  await enterLobby()
  // Long enough for the indicator's two-second refresh to read the mocked ping.
  await run(2)
  const indicator = at('InputCanvas/PingNode')
  expect(textAt('InputCanvas/PingNode/PingLabel')).toBe(label)
  expect([1, 2, 3].map((bar) => indicator.get(Sprite, `Bar${bar}`).tint.toHex().toLowerCase())).toEqual(bars)
  // No partner is connected, so the route shown is the one through the server.
  expect([indicator.at('SocketNode').active, indicator.at('P2PNode').active]).toEqual([true, false])
})

describe('the popups', () => {
  const choice = (popup: string, name: string) => `PopupCanvas/${popup}/SafeArea/MainNode/Layout/${name}`

  beforeEach(async () => {
    UIManager.Instance.open('UIOnlineMultiController')
    await run(0.5)
  })

  it.each([
    ['LocalBtn', false],
    ['NpcBtn', true],
  ])('%s opens the run setup anew for two', async (button, isCpu) => {
    // Kept to prove that the run setup is replaced: the old controller has to be invalid
    // afterwards.
    const before = UIManager.Instance.getUIControllerByName('UIMainController')
    const enterMain = vi.spyOn(GameManager.Instance, 'enterMain')
    runner.click(choice('UIOnlineMulti', button))
    await run(3)
    expect(enterMain.mock.calls).toEqual([[false, true, isCpu]])
    expect([player.isAt('UIMainController'), before?.valid, isOpen('UIOnlineMultiController')]).toEqual([
      true,
      false,
      false,
    ])
  })

  it('lead through the choice of a server into the lobby; the test server is locked', async () => {
    const setServerType = vi.spyOn(NetworkManager.Instance, 'setServerType')
    runner.click(choice('UIOnlineMulti', 'OnlineBtn'))
    await run(0.5)
    expect(textAt(choice('UIOnlineServer', 'ServerBtn1/Label'))).toBe('Server1 (China)')
    runner.click(choice('UIOnlineServer', 'ServerBtn0'))
    runner.click(choice('UIOnlineServer', 'ServerBtn2'))
    await run(3)
    // The locked button gives only the tip; the single server choice recorded comes from the third
    // button.
    expect([player.tips, setServerType.mock.calls]).toEqual([['Coming soon...'], [[ServerType.PRO_EN]]])
    expect([player.isInLobby, isOpen('UIOnlineServerController'), isOpen('UIMainController')]).toEqual([
      true,
      false,
      false,
    ])
  })

  it('close on the exit key and leave the screen below as it is', async () => {
    runner.key(KeyCode.ESCAPE)
    await run(2)
    expect([isOpen('UIOnlineMultiController'), player.isAt('UIMainController')]).toEqual([false, true])
  })
})
