import { Utils } from '@/core/utils'
import type { Vec2 } from '@/engine'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { AudioManager, BattleObjectManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'

interface Shower {
  /** The weight that the two smallest coins share, and how much of it passes to the second each day. */
  readonly small: number
  readonly shiftPerDay: number
  /** The weight per day of the third coin; the biggest has a tenth of it. */
  readonly bigPerDay: number
  readonly spParam: LootSpParam
  place(): Vec2
}

const ABOVE_THE_MAP = 2400

function inMap(minDistance?: number, spread?: number): Vec2 {
  return BattleObjectManager.Instance.getRandWorldPosInMap(minDistance, spread)
}

function fromAbove(): Vec2 {
  const place = inMap()
  place.y = ABOVE_THE_MAP
  return place
}

const SHOWERS: Partial<Record<number, Shower>> = {
  6602: { small: 600, shiftPerDay: 10, bigPerDay: 1, spParam: LootSpParam.MONEY_NO_EXP, place: () => inMap() },
  6608: { small: 450, shiftPerDay: 20, bigPerDay: 1, spParam: LootSpParam.MONEY_NO_EXP_CAN_MOVE, place: fromAbove },
  6609: {
    small: 450,
    shiftPerDay: 200,
    bigPerDay: 10,
    spParam: LootSpParam.MONEY_NO_EXP,
    place: () => inMap(400, 600),
  },
  6610: {
    small: 400,
    shiftPerDay: 200,
    bigPerDay: 10,
    spParam: LootSpParam.MONEY_NO_EXP,
    place: () => inMap(400, 200),
  },
}

function coinWeights({ small, shiftPerDay, bigPerDay }: Shower, day: number): [lootId: number, weight: number][] {
  return [
    [6601, Math.max(10, small - shiftPerDay * day)],
    [6602, Math.min(small, shiftPerDay * day)],
    [6603, bigPerDay * day],
    [6604, (bigPerDay * day) / 10],
  ]
}

/** Throws coins in the mini-games that have a shower, and nothing on any other day. */
export function dealEventCreateMoney(process: BattleProcessManager, count: number): void {
  const shower = SHOWERS[process.day.miniGameDayId]
  if (!shower) return
  const weights = coinWeights(shower, process.dayCount)
  for (let i = 0; i < count; i++) {
    const [lootId = 0] = Utils.randomPickWithWeight(weights, 1)
    BattleObjectManager.Instance.createLoot(shower.place(), lootId, true, shower.spParam)
  }
  AudioManager.Instance.playSound('throw_coin_all')
}
