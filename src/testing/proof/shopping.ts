/*
 * Takes player 0 through a day's end, two shops and a series of purchases, and hands the numbers
 * met on the way to the stage. The stage hashes each batch in turn and, given an expected
 * recording, stops at the first that differs, so the order of the steps is part of the result.
 */
import { stats } from '@/effects'
import { drawTalents, idOf } from '@/ui/between_days/choice/offers'
import { earnedWin, paySkipBonus, rollLuckWin } from '@/ui/between_days/day_end/rules'
import { Deal } from '@/ui/between_days/shop/deal'
import { MYSTERY_SHOP, SOUL_SHOP, Stock } from '@/ui/between_days/shop/stock'
import { startEmptyDay } from './acts'
import { makeUpAbility } from './kit'
import { nextMorning } from './scripts'
import type { Stage } from './stage'

const FORTUNE = 100_000
const VISITS = 3
const PURCHASES = 5

function dealsOf(stock: Stock): Deal[] {
  return stock.rows.flatMap((ids, row) => ids.map((id, i) => new Deal(0, { kind: stock.rules.rows[row], id }, i === 0)))
}

function look(stage: Stage, stock: Stock): void {
  // A missing refresh price counts as 0, which keeps the ids and prices after it in place.
  stage.see([stock.refreshPrices()?.real ?? 0, ...dealsOf(stock).flatMap((deal) => [deal.offer.id, deal.prices.real])])
}

/** The rules of the day's end, the shops and the choice of talents, without their screens. */
export async function visitShops(stage: Stage): Promise<void> {
  startEmptyDay()
  stats().tryChangeMoney(0, FORTUNE)
  stats().tryChangeInfluence(0, FORTUNE)
  stage.see([rollLuckWin(), earnedWin() ?? 0])
  paySkipBonus()
  stats().upgradeModule(0, stats().getCanUpgradeModuleIdList(0)[0])
  for (const rules of [SOUL_SHOP, MYSTERY_SHOP]) {
    const stock = new Stock(0, rules)
    for (let visit = 0; visit < VISITS; visit++) {
      look(stage, stock)
      // Visit 0 locks all deals but the first before its refresh; visits 1 and 2 unlock them
      // before theirs.
      for (const deal of dealsOf(stock).slice(1)) deal.setLocked(visit === 0)
      stage.see(drawTalents(0, new Set()).map(idOf))
      stock.refresh()
      // 0.1 seconds are 3 frames at 30 a second, and every third frame is looked at, so this adds
      // exactly one look.
      await stage.run(0.1)
    }
  }
  for (const isRecommended of [true, false]) new Deal(0, { kind: 'ability', id: stage.abilityId }, isRecommended).buy()
  for (let i = 0; i < PURCHASES; i++) {
    const deal = new Deal(0, { kind: 'ability', id: makeUpAbility([]) }, false)
    stats()['run'].of(0).abilities.setLevel(deal.offer.id, 0)
    deal.buy()
    if (i === 0) deal.remove()
    await stage.run(0.1)
  }
  for (const id of stats().getOwnedSkillIdList(0)) {
    stats().buySkill(0, id, true, Infinity)
    // The level has to come back finite, since a fingerprint throws on Infinity.
    stage.see([stats().getSkillLevel(0, id)])
  }
}

export async function shopping(stage: Stage): Promise<void> {
  await visitShops(stage)
  await nextMorning(stage)
}
