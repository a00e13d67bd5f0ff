/*
 * Links two games and feeds one of them messages that a regular partner would not send, to show
 * that the receiving game keeps running, keeps its profile and does a bounded amount of work. The
 * first test records real messages, alters them at random and compares the receiver before and
 * after. The others each press on particular limits: those per kind in `kinds.ts` and the
 * unpacking budget in `inbox.ts`. A change to those limits can therefore move the numbers expected
 * here.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { compressText, Random } from '@/engine'
import type { Side } from '@/testing/online/pair'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'
import { forge, forgePacked, listOf, type Message, tap, unlisted } from '@/testing/online/wiretap'
import { CustomMsgType as Kind } from '../vocab'
import { isRecord } from './checks'
import { MESSAGES, type MessageKind, MOST_PER_SECOND } from './kinds'

/** For the long run: FUZZ_MESSAGES=25000, for each of the four cases. */
const FUZZ_MESSAGES = Number(process.env.FUZZ_MESSAGES ?? 2000)
const MESSAGES_A_FRAME = 20
const NUMBERS = [0, 1, 2, 3, 5, -1, 0.5, 101, 205, 701, 9901, -9999, 1e6, 2 ** 31, 1e99, -1e99, 1e308]
const ODDITIES = [
  null,
  undefined,
  true,
  '',
  '1',
  'x'.repeat(5000),
  [],
  [[]],
  [1, 2, 3],
  {},
  { length: 1e9 },
  '__proto__',
]
/** What a partner may change in a profile: the choices for a run, and the run itself. */
const SHARED_KEYS = /SELECT_|BINDED_|CUSTOM_(DIFFICULTY|BLESS)_VALUE|BATTLE_DATA/

/**
 * The four fuzz cases draw from this one generator in turn, so a case run on its own gets other
 * values than in the full run.
 */
const random = new Random(3)
const anyOf = <T>(options: readonly T[]) => options[Math.floor(random.next() * options.length)]

/** Changes one value somewhere inside, also inside the snapshot's JSON. */
function mutated(value: unknown): unknown {
  if (typeof value === 'string' && value.startsWith('{')) return JSON.stringify(mutated(JSON.parse(value)))
  if (!isRecord(value) || Object.keys(value).length === 0 || random.next() < 0.05)
    return anyOf<unknown>(random.next() < 0.7 ? NUMBERS : ODDITIES)
  // One random key is followed at each level, and every level on the way is copied, so the sample
  // that later rounds start from stays as it was.
  const key = anyOf(Object.keys(value))
  return Object.assign(Array.isArray(value) ? [...value] : { ...value }, { [key]: mutated(value[key]) })
}

/** The first values that pass each field's check, for the kinds that a short game does not send. */
function madeUp(kind: MessageKind): Message {
  // The order matters, as the first value that passes is taken. Zero comes after the other numbers
  // so that a plain whole number becomes 1, and the arrays of ones serve lists of a fixed length,
  // such as the five numbers in `ir`.
  const values: unknown[] = [
    ...NUMBERS.slice(1),
    0,
    9,
    false,
    '1.00',
    [101],
    ...[5, 16, 30].map((n) => Array(n).fill(1)),
  ]
  const fields = Object.entries(MESSAGES[kind].fields).map(([name, check]) => [
    name,
    values.find((each) => check(each)),
  ])
  return { cmt: kind, ...Object.fromEntries(fields) }
}

function profileOf({ game }: Side): string[] {
  const entries = [...game.DataManager.Instance['store']['_dataMap']]
  return entries.filter(([key]) => !SHARED_KEYS.test(key)).map((entry) => entry.join())
}

it.each([
  ['host', 'run setup', pairInRoom],
  ['guest', 'run setup', pairInRoom],
  ['host', 'fight', pairInFight],
  ['guest', 'fight', pairInFight],
] as const)('a hostile partner does no harm to the %s in the %s', async (role, _place, arrive) => {
  const pair = await arrive()
  const [victim, attacker] = role === 'host' ? pair.sides : pair.sides.toReversed()
  const sent = tap(attacker)
  const network = attacker.game.NetworkManager.Instance
  network.sendRoleInfo()
  network.sendBlessInfo()
  if (arrive === pairInFight) network.sendBattleData()
  await pair.run(2)
  pair.stopped.add(attacker)
  const kinds = Object.keys(MESSAGES).map(Number)
  const ownIndex = attacker.game.DataManager.Instance.getOnlineSelfCharaIndex()
  // The receiver refuses a `ci` equal to its own index, so the partner's index replaces the
  // made-up one. Recorded messages then take the place of made-up ones of the same kind.
  const samples = new Map(kinds.map((kind) => [kind, { ...madeUp(kind), ci: ownIndex } as Message]))
  for (const message of unlisted(sent())) samples.set(message.cmt, message)
  // A partner may end the fight or start one, after which there would be nothing left to attack.
  const isTurningPoint = (message: unknown) =>
    isRecord(message) && (message.cmt === Kind.EXIT_GAME || message.cmt === Kind.ASK_START_GAME)
  const [profileBefore, nodesBefore] = [profileOf(victim), victim.player.runner.nodeCount()]

  forgePacked(victim, compressText(`{"cmt":1003,"x":"${' '.repeat(40_000_000)}"}`))
  await pair.run(1)
  for (let count = 0; count < FUZZ_MESSAGES; count++) {
    const kind = anyOf(kinds) as MessageKind
    const message = mutated(samples.get(kind))
    // Every 50th round sends a packed array with up to six characters cut from its start: none at
    // 0, one at 50, two at 100. Even uncut, an array has no `cmt` and is dropped.
    if (count % 50 === 0) forgePacked(victim, compressText(JSON.stringify([message])).slice(count % 7))
    else if (!isTurningPoint(message)) forge(victim, MESSAGES[kind].isBatched ? listOf(message) : message)
    if (count % MESSAGES_A_FRAME === 0) await pair.step()
  }
  await pair.run(2)

  expect(victim.player.runner.platform.errors).toEqual([])
  expect(victim.game.GameManager.Instance.isInBattle()).toBe(arrive === pairInFight)
  expect(victim.player.runner.nodeCount()).toBeLessThan(nodesBefore + 20_000)
  expect(profileOf(victim)).toEqual(profileBefore)
})

it('a host cannot bury the guest under minions, nor freeze it with a build of millions', async () => {
  const pair = await pairInFight()
  const { host, guest } = pair
  const sent = tap(host)
  host.game.NetworkManager.Instance.sendBattleData()
  const snapshot = JSON.parse(String(sent()[0].bds))
  snapshot.OwnedInventoryIds[0] = [[301, 1e9]]
  forge(guest, { cmt: Kind.BattleData, bds: JSON.stringify(snapshot) })
  const minion = { cmt: Kind.BATTLE_MINION_CREATE, ci: 0, mid: 9901, cr: false, wpx: 0, wpy: 0, uid: 900 }
  // All 2000 fit into one list, which may hold 4000, so the limit per second decides: 300 minions
  // appear and 1700 messages are dropped.
  forge(guest, listOf(...Array(2000).fill(minion)))
  await pair.run(0.3)
  expect(guest.game.BattleObjectManager.Instance._minionObjs.length).toBe(MOST_PER_SECOND[Kind.BATTLE_MINION_CREATE])
  expect(guest.game.CharaDataManager.Instance.getRawOwnedInventoryIds(0).get(301)).toBe(0)
})

// The last column follows from the budget of 8,000,000 bytes a second. Two texts of 3,900,000 stay
// just below it, so a third is still unpacked before the rest are refused. A list of 4000
// unreadable elements uses it up alone, at 2000 bytes each. Tiny packets also count 2000 each,
// which allows 4000 calls.
it.each([
  ['inflate too far', { cmt: Kind.CHAT, padding: ' '.repeat(5_000_000) }, 5],
  ['inflate almost too far', { cmt: Kind.CHAT, padding: ' '.repeat(3_900_000) }, 5],
  ['are lists of rubbish', listOf(...Array(4000).fill('{')), 5],
  ['are tiny', {}, 4001],
])('a guest cannot freeze the host with packets that %s', async (_case, message, most) => {
  const pair = await pairInRoom()
  const unpack = vi.spyOn(Utils, 'decompressFromString')
  onTestFinished(() => unpack.mockRestore())
  const packed = compressText(JSON.stringify(message))
  for (let frame = 0; frame < 3; frame++) {
    for (let count = 0; count < 4000; count++) forgePacked(pair.host, packed)
    await pair.step()
  }
  expect(unpack.mock.calls.length).toBeLessThan(most)
  // The host must still be able to start a fight after the flood.
  await pair.start()
})

it.each([
  { cmt: Kind.P2P_HEART_ASK, timestamp: 1 },
  { cmt: Kind.READY_GAME, ci: 1, isReady: true },
])('a guest cannot make the host flood the server with answers to kind $cmt', async (message) => {
  const pair = await pairInRoom()
  await pair.run(1)
  pair.host.player.getReady()
  pair.stopped.add(pair.guest)
  const sent = tap(pair.host)
  for (let count = 0; count < 1000; count++) forge(pair.host, message)
  await pair.step()
  // The limits are 30 heartbeat questions and 60 ready messages a second, so 1000 of either must
  // bring fewer than 100 messages. The lower bound shows that the host does still answer.
  expect(sent().length).toSatisfy((count) => count > 1 && count < 100)
})
