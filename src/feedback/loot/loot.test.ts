/*
 * Plays pickups on a quiet field and checks who gets paid, how much and when. Each test boots its
 * own field, drops loot through the battle world, then lets the runner play a stretch of game time
 * and reads money, health, shield and loot counts from the managers. The waiting times follow from
 * the bounce, kick and flight motions, so changing a constant there can break a test here. Only
 * the slice test drives the pickup checker by hand.
 */
import { describe, expect, it, vi } from 'vitest'
import { LootSingleData } from '@/data/records'
import { LootType, PropertyType as P } from '@/data/vocab'
import { Opacity, Vec2, type XY } from '@/engine'
import { BattleObjectManager, CharaDataManager, GameManager } from '@/managers'
import { bootQuietField, feignProperties, standEnemy } from '@/testing'
import { LootExpChecker } from './loot-exp-checker'
import { LootSpParam } from './loot-sp-param'

/**
 * Take-off at 1200 against a gravity of 6000 makes a first hop of 0.4 seconds. Each further hop
 * starts at half the speed, so the four last 0.4 + 0.2 + 0.1 + 0.05, about 0.75 seconds.
 * `BounceOut.start` reads the first four numbers only.
 */
const STRAIGHT_UP = [0, 1200, 1, 6000, 400]
const world = () => BattleObjectManager.Instance
const chara = () => CharaDataManager.Instance
/**
 * A world position given as an offset from (960, 540), where the layers have their origin: `at(0,
 * 600)` ends up as a node y of 600.
 */
const at = (x: number, y = 0) => new Vec2(960 + x, 540 + y)

/**
 * Returns the last loot in the list. When the drop was refused, that is one that lay there before,
 * so the result counts only where the drop succeeds.
 */
function drop(type: LootType, place: XY, { asset = 1, popOut = false, spParam = LootSpParam.NONE } = {}) {
  const entry = new LootSingleData({ LootType: type, AssetId: asset, Count: 1, Weight: 1 })
  world().instantiateLoot(place, entry, popOut, STRAIGHT_UP, spParam)
  return world()._lootObjs.items[world()._lootObjs.length - 1]
}

describe('a coin', () => {
  // A coin of asset 2 is worth 5, so the day's money must be 0 and then 5 while the coin is still
  // in flight, and 5 more after it arrives. The second round shows that nothing of the first
  // coin's life spoils the next.
  it('cannot be taken while it bounces; then it is kicked away, flies in and pays once, and so does the next', async () => {
    const runner = await bootQuietField()
    for (const paid of [0, 5]) {
      const coin = drop(LootType.EXP, at(0, 20), { asset: 2, popOut: true })
      // The hops take about 0.75 seconds, so the coin is still in the air here although it bounces
      // close to the player.
      await runner.run(0.6)
      expect(coin.needDeleted()).toBe(false)
      const landing = new Vec2()
      await runner.waitFor(() => {
        // Copied on every check until the coin is picked, so what stays is the place from which
        // the kick starts.
        if (!coin.needDeleted()) landing.copy(coin.node)
        return coin.needDeleted()
      }, 1.5)
      await runner.run(0.28)
      // The kick throws the coin 100 units and slows down towards its end, so by now it must be
      // within half a unit of the full distance.
      expect(Vec2.distance(coin.node, landing)).toBeCloseTo(100, 0)
      await runner.run(0.1)
      expect(chara().getCurDayMoney()).toBe(paid)
      await runner.run(0.9)
      expect([chara().getCurDayMoney(), world().getExpLootNum(), world()._lootObjs.length]).toEqual([paid + 5, 0, 0])
    }
    expect(runner.drawList().filter((node) => node.parent?.name.startsWith('LootObj'))).toEqual([])
  })

  it('has its shadow below it wherever it comes to lie', async () => {
    const runner = await bootQuietField()
    const { node, look } = drop(LootType.EXP, at(500), { popOut: true })
    await runner.run(2)
    const shadow = world().layers?.ShadowNode.child('LootObj_ShadowEffect')
    expect([shadow?.x, shadow?.y]).toEqual([node.x, node.y + look.shadow.y])
    expect(shadow?.get(Opacity).opacity).toBe(255)
  })

  // Ten bodies give slices of ceil(10 * 0.4) = 4. The first update only starts the sweep, so
  // nothing is touched yet. At 60 frames the fourth update is a last slice, cut to the two that
  // remain; at 30 the timer has run out by then, and the same two are finished just before a new
  // sweep starts.
  it.each([60, 30])(
    'is one of a slice of four, four and two when ten are tested at %d frames a second',
    async (rate) => {
      await bootQuietField()
      const checker = LootExpChecker.Instance
      // The checker is one shared instance. Bodies left in it would change the slice size, and a
      // timer still running would keep the first update from starting a sweep.
      checker.reset()
      const coins = Array.from({ length: 10 }, () => drop(LootType.EXP, world()._charaNodes[0].worldPosition))
      const touches = coins.map((coin) => vi.spyOn(coin, 'onCollision'))
      const touchedByFrame = Array.from({ length: 4 }, () => {
        checker.logicUpdate(1 / rate)
        return touches.filter(({ mock }) => mock.calls.length > 0).length
      })
      expect(touchedByFrame).toEqual([0, 4, 8, 10])
    },
  )

  // The coin lies right on player 1, yet the circles are tried in player order. The shield tells
  // who took it, since the day's money is read without a player.
  it('goes to player 0 when it lies in both circles', async () => {
    const runner = await bootQuietField({ players: 2 })
    await runner.step()
    world()._charaNodes[1].x = world()._charaNodes[0].x + 20
    for (const player of [0, 1]) feignProperties(player, { [P.GET_SHIELD_WHEN_COLLECT_COIN]: 1 })
    drop(LootType.EXP, world()._charaNodes[1].worldPosition)
    await runner.run(1.5)
    expect([chara().getShield(0), chara().getShield(1)]).toEqual([1, 0])
  })

  // The special parameter keeps the coin from paying experience, while its one piece of money
  // still counts.
  it('of a shower falls until it is caught, not in a pause, and gives no experience', async () => {
    const runner = await bootQuietField()
    const coin = drop(LootType.EXP, at(0, 600), { spParam: LootSpParam.MONEY_NO_EXP_CAN_MOVE })
    GameManager.Instance.setBattlePause(true)
    await runner.run(0.5)
    expect(coin.node.y).toBe(600)
    GameManager.Instance.setBattlePause(false)
    await runner.run(2.5)
    expect([chara().getCurDayMoney(), chara().getCurExp()]).toEqual([1, 0])
  })

  it('comes by itself to a player who collects on landing', async () => {
    const runner = await bootQuietField()
    feignProperties(0, { [P.AUTO_COLLECT_WHEN_CREATE_COIN]: 1 })
    drop(LootType.EXP, at(900), { popOut: true })
    await runner.run(3)
    expect(chara().getCurDayMoney()).toBe(1)
  })

  // With 401 coins lying there, the next one finds no room. A coin of asset 3 has no older one of
  // its kind to replace, so the count and the money stay as they are. A coin of asset 1 makes the
  // oldest pay 1 and reuses it, and is itself collected later for the second 1.
  it('on a full field pays out the oldest of its kind and takes its node; one of another kind is lost', async () => {
    const runner = await bootQuietField()
    const [oldest] = Array.from({ length: 401 }, () => drop(LootType.EXP, at(900)))
    await runner.run(0.1)
    drop(LootType.EXP, at(0), { asset: 3 })
    expect(drop(LootType.EXP, at(0), { popOut: true })).toBe(oldest)
    expect([world().getExpLootNum(), chara().getCurDayMoney()]).toEqual([401, 1])
    await runner.run(2.5)
    expect([world().getExpLootNum(), chara().getCurDayMoney()]).toEqual([400, 2])
  })
})

describe('beside a grave', () => {
  // Player 0 has no health left, so the pick circle on top of the loot is closed and the partner
  // 60 units away gets it: 10 health, from 50 to 60, and 5 money. The ten coins then give one
  // shield each, all to the living player.
  it('hearts and treasures are the partner’s, and a magnet draws coins to the living', async () => {
    const runner = await bootQuietField({ players: 2 })
    await runner.run(0.1)
    const [fallen, partner] = world()._charaNodes
    chara().getCharaData(0).forceSetHp(0)
    chara().getCharaData(1).forceSetHp(50)
    partner.x = fallen.x + 60
    const purses = () => [0, 1].map((player) => chara().getCurMoney(player))
    const [own, partners] = purses()
    for (const type of [LootType.HP, LootType.TREASURE]) drop(type, fallen.worldPosition)
    await runner.run(2)
    expect([chara().getHp(1), ...purses()]).toEqual([60, own, partners + 5])
    for (const player of [0, 1]) feignProperties(player, { [P.GET_SHIELD_WHEN_COLLECT_COIN]: 1 })
    for (let coin = 0; coin < 10; coin++) drop(LootType.EXP, at(-700))
    world().dealMagnet()
    await runner.run(3)
    expect([chara().getShield(0), chara().getShield(1)]).toEqual([0, 10])
  })
})

describe('the other pickups', () => {
  // The coin pays 1 into the day's money. The purse must not change, which shows that the treasure
  // left without paying its 5.
  it.each([
    [0, 0],
    [1, 1],
  ])('vanish at a magnet, but for coins and, with %d of the ability, %d heart', async (ability, hearts) => {
    const runner = await bootQuietField()
    feignProperties(0, { [P.AUTO_COLLECT_HEAL_HEART_ON_DAY_END]: ability })
    const heal = vi.spyOn(chara(), 'heal')
    const money = chara().getCurMoney(0)
    for (const type of [LootType.EXP, LootType.HP, LootType.TREASURE, LootType.DEMON_HEART])
      drop(type, at(-900), { popOut: true })
    world().dealMagnet()
    await runner.run(3)
    expect([chara().getCurDayMoney(), chara().getCurMoney(0)]).toEqual([1, money])
    // Only heals of exactly 10, the worth of a heart, are counted, so a heal of another size does
    // not disturb the result.
    expect(heal.mock.calls.filter(([, amount]) => amount === 10)).toHaveLength(hearts)
    expect([world().getExpLootNum(), world().getHeartLootNum(), world().getTreasureLootNum()]).toEqual([0, 0, 0])
  })

  it('pay their taker: a treasure coins, a demon heart a blast for half the health', async () => {
    const runner = await bootQuietField()
    const enemy = await standEnemy(runner, at(700))
    const [money, hp] = [chara().getCurMoney(0), chara().getHp(0)]
    drop(LootType.TREASURE, at(10))
    drop(LootType.DEMON_HEART, at(-10))
    await runner.waitFor(() => world().getHeartLootNum() + world().getTreasureLootNum() === 0, 2)
    expect(chara().getCurMoney(0)).toBe(money + 5)
    // A precision of -0.5 allows a difference of about 1.6 health.
    expect(chara().getHp(0)).toBeCloseTo(hp / 2, -0.5)
    expect(enemy.isDead()).toBe(true)
  })
})
