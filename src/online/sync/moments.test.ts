// Moments that only one machine sees, and what they do on the other. Player 1 is the guest, on a slow line.
import { expect, it, vi } from 'vitest'
import { BattleInputType, EffectType, HitType, MinionType, PropertyType as P } from '@/data/vocab'
import { enemyParam } from '@/testing/enemy-param'
import type { Pair, Side } from '@/testing/online/pair'
import { pairInFight } from '@/testing/online/two-games'

/**
 * The guest's player number, and also its place in pair.sides.
 */
const GUEST = 1

const stats = ({ game }: Side) => game.CharaDataManager.Instance
const world = ({ game }: Side) => game.BattleObjectManager.Instance
const foes = (side: Side) => world(side).getAllEnemy()
/**
 * The hp missing from all enemies that this side has, as its own copies show it.
 */
const wounds = (side: Side) => foes(side).reduce((sum, enemy) => sum + enemy._maxHp - enemy._hp, 0)
const hp = (side: Side) => stats(side).getHp(GUEST)
const setHp = (side: Side, value: number) => stats(side).getCharaData(GUEST).forceSetHp(value)

/** A quiet field with four enemies at the left edge, which stay where they are. */
async function open(build: Partial<Record<P, number>> = {}): Promise<Pair> {
  const pair = await pairInFight({ lag: 150 })
  for (const side of pair.sides) {
    side.game.emptyDay()
    side.game.BattleProcessManager.Instance.setAutoPlayer(false)
    stats(side).setGodMode(false)
    // The enemies of the running day are cleared away on both sides. The second that follows lets
    // them leave, so the wait for four enemies below counts only the new ones.
    for (const enemy of foes(side)) enemy.startDead(false)
    for (const player of [0, GUEST]) side.game.GameManager.Instance.switchAutoAttack(player, false)
    // The build is written on both machines, since each reckons with its own copy of the run.
    Object.assign(stats(side)['run'].of(GUEST).values, build)
  }
  await pair.run(1)
  for (const y of [300, 500, 700, 900])
    world(pair.host).createEnemy(enemyParam(101, { hpRate: 1e6, speedRate: 0, createWorldPos: { x: 50, y } }))
  await pair.waitForBoth((side) => foes(side).length === 4)
  return pair
}

it('what saves or overfills the guest has its effects on the host’s enemies, once', async () => {
  const pair = await open({ [P.REVIVE_3_TIMES]: 2 })
  const { host, guest } = pair
  // Far more than the guest has, so this kills unless the revival steps in. The hp is full again
  // in the same call, before the host can have heard of it.
  stats(guest).changeHp(GUEST, -1000, false)
  expect(hp(guest)).toBe(stats(guest).getMaxHp(GUEST))
  await pair.run(0.5)
  const [first, ...others] = foes(host).map((enemy) => enemy._maxHp - enemy._hp)
  // The property's value of 2 is the factor. If the revival took effect twice on the host, the
  // wound would be four times the attack damage.
  expect(first).toBe(2 * stats(host).getAttackDamage(GUEST))
  expect(others).toEqual([first, first, first])

  for (const side of pair.sides) stats(side)['run'].of(GUEST).values[P.HEAL_OVERFLOW_POISON] = 20
  // The guest was just brought back to full hp, so the heal of 10 overflows. It runs on both
  // sides, as each has its own copy of the player.
  for (const side of pair.sides) stats(side).heal(GUEST, 10, false)
  await pair.run(0.5)
  expect(foes(host).some((enemy) => enemy.isPoisoned())).toBe(true)
})

it('summons, repeated freezes and knocks into the wall reach the guest’s hp, once', async () => {
  const pair = await open({
    [P.HEAL_MAX_HP_BY_REPEAT_FREEZE]: 0.01,
    [P.HEAL_BY_BACK_POWER_WALL]: 3,
    [P.UNSOURCED_DAMAGE_BY_SUMMON]: 2,
  })
  const { host, guest } = pair
  // Starts from 50 hp on the guest, lets that reach the host, acts on each side in turn and
  // returns what the guest has gained or lost a second later.
  const change = async (act: (side: Side) => void) => {
    setHp(guest, 50)
    await pair.run(0.5)
    for (const side of pair.sides) act(side)
    await pair.run(1)
    return hp(guest) - 50
  }
  // The knocks are credited to whoever struck last, so that is set to the guest on each copy.
  for (const side of pair.sides) for (const enemy of foes(side)) enemy.life.lastAttacker = GUEST
  // The copies may meet the wall never, or more often.
  expect(await change((side) => side === host && foes(side)[0].onWallCollision())).toBe(3)
  // The same knock seen only by the guest's copy brings nothing, for the host's collisions alone
  // count.
  expect(await change((side) => side === guest && foes(side)[1].onWallCollision())).toBe(0)
  const share = Math.round(0.01 * stats(guest).getMaxHp(GUEST))
  // The first freeze is no repetition, the second is. Both machines carry out both, and still one
  // share is healed.
  expect(await change((side) => [1, 2].forEach(() => foes(side)[0].frozen(GUEST)))).toBe(share)
  // Three minions at 2 damage each make 6. Were the summons of both machines counted, it would be
  // 12.
  expect(await change((side) => world(side).createMinion(GUEST, MinionType.NORMAL, 3))).toBe(-6)
})

it('a kill pays the guest once, whether its own copy of the enemy was still alive or not', async () => {
  const pair = await open({ [P.HEAL_BY_KILL_FREEZE_ENEMY]: 5 })
  const { host, guest } = pair
  setHp(guest, 50)
  await pair.run(0.3)
  // Frozen on the host only. The 0.3 s that follow carry it to the guest's copies, whose kill
  // effects depend on it.
  for (const enemy of foes(host)) enemy.frozen(GUEST)
  await pair.run(0.3)
  const [first, second] = foes(host)
  first.damaged(GUEST, 2 * first._maxHp, false, HitType.DAMAGE_NORMAL)
  // The copy is looked up by its uid, since the order of the lists may differ between the
  // machines.
  const copy = foes(guest).find((enemy) => enemy.getId() === second.getId())!
  copy.damaged(GUEST, 2 * copy._maxHp, false)
  second.damaged(GUEST, 2 * second._maxHp, false)
  await pair.run(1)
  // Two kills at 5 hp each on top of 50. The first enemy died on the host while the guest's copy
  // lived, the second was dead on the guest already.
  expect(hp(guest)).toBe(60)
  expect(foes(guest)).toHaveLength(2)
})

it('a guest’s effects for a kill at one blow count the blows that only the host saw', async () => {
  const pair = await open({ [P.HEAL_MAX_HP_BY_ONCE_KILL]: 0.1 })
  const { host, guest } = pair
  // The first is killed untouched. The other two are wounded on the host beforehand, and then one
  // is killed there and one through the guest's copy. Only the first may heal.
  const [once, twice, thrice] = foes(host)
  const copy = foes(guest).find((enemy) => enemy.getId() === thrice.getId())!
  const kill = (enemy: typeof once) => enemy.damaged(GUEST, 2 * enemy._maxHp, false)
  setHp(guest, 50)
  for (const enemy of [twice, thrice]) enemy.damaged(GUEST, 100, false)
  await pair.run(0.5)
  for (const enemy of [twice, copy]) kill(enemy)
  await pair.run(0.5)
  expect(hp(guest)).toBe(50)
  kill(once)
  await pair.run(0.5)
  expect(hp(guest)).toBe(50 + Math.round(0.1 * stats(guest).getMaxHp(GUEST)))
})

it('the players change places on both screens, at the hit that leaves the guest little hp', async () => {
  const pair = await open({ [P.SWITCH_POS_BY_BIG_DAMAGED]: 1 })
  const places = pair.sides.map((side, player) => {
    // Each machine places only its own player: the host at x 500, the guest at 1200. The second
    // that follows brings both places to the other side.
    const place = { x: 500 + 700 * player, y: 500 }
    world(side).getCharaNode(player)!.setWorldPosition(place.x, place.y)
    return place.x
  })
  await pair.run(1)
  for (const side of pair.sides)
    world(side)
      .getCharaController(GUEST)
      ?.unsourcedDamaged(stats(side).getHp(GUEST) - 2)
  await pair.run(2)
  // Swapped once, the places read 1200 and 500. A second swap would put them back to 500 and 1200.
  for (const side of pair.sides)
    expect([0, 1].map((player) => Math.round(world(side).getCharaNode(player)!.worldX))).toEqual(places.toReversed())
})

it('a sprint is judged by the ring that its player sees', async () => {
  const pair = await open()
  const { host, guest } = pair
  foes(host)[0].showSign(EffectType.QTE_SIGN, GUEST)
  // Reads the rank from the sign on the guest's own copies. An enemy without a sign yields
  // undefined, which is not 3.
  const isPerfect = () =>
    foes(guest).some((enemy) => Reflect.get(enemy.getEffectCtr(EffectType.QTE_SIGN) ?? {}, '_qteRank') === 3)
  await pair.waitFor(isPerfect)
  const shown = vi.spyOn(host.game.HitManager.Instance, 'damageShow')
  guest.game.GameManager.Instance.dispatchBattleInput(GUEST, BattleInputType.Sprint)
  await pair.run(0.5)
  // The host's ring stands elsewhere because of the lag, yet the one rank it shows has to be the 3
  // that the guest saw as it sprinted.
  expect(shown.mock.calls.filter(([, type]) => type === HitType.TEXT_QTE_RANK).map(([, , rank]) => rank)).toEqual([3])
  expect(wounds(host)).toBeGreaterThan(0)
})
