/*
 * Pays out a won lottery: up to fifty loots in four kinds land around the player, then the
 * achievement is recorded and the win is announced.
 */
import { AchievementName, EventKey } from '@/data/vocab'
import { type Trigger, times, world } from '@/effects'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { DataManager, EventManager } from '@/managers'

const PRIZE = [
  { lootId: 6604, drops: 5 },
  { lootId: 6603, drops: 8 },
  { lootId: 6602, drops: 10 },
  { lootId: 6601, drops: 27 },
]

export function winLottery({ player }: Trigger): void {
  for (const { lootId, drops } of PRIZE) {
    times(drops, () => {
      const place = world().getRandWorldPosAroundChara(player, 100, 100)
      // A draw without a place drops nothing and is not repeated.
      if (place) world().createLoot(place, lootId, true, LootSpParam.MONEY_NO_EXP)
    })
  }
  DataManager.Instance.setAchievementDone(AchievementName.WIN_LOTTERY)
  EventManager.Instance.emit(EventKey.CHARA_WIN_LOTTERY, player)
}
