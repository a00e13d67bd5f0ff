import { AchievementName, EventKey } from '@/data/vocab'
import { luckFactor, roll, stats, type Trigger, times, world } from '@/effects'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { DataManager, EventManager } from '@/managers'

const CHANCE_PER_LUCK = 0.01
const PRIZE = [
  { lootId: 6604, drops: 5 },
  { lootId: 6603, drops: 8 },
  { lootId: 6602, drops: 10 },
  { lootId: 6601, drops: 27 },
]

/** Luck adds to this chance, where it multiplies the other lucky ones. */
export function playLottery({ player }: Trigger, probability: number): void {
  if (!roll((probability + CHANCE_PER_LUCK * Math.max(0, stats().getLuck(player))) * luckFactor(player))) return
  stats().triggerLuck(player)
  for (const { lootId, drops } of PRIZE) {
    times(drops, () => {
      const place = world().getRandWorldPosAroundChara(player, 100, 100)
      if (place) world().createLoot(place, lootId, true, LootSpParam.MONEY_NO_EXP)
    })
  }
  DataManager.Instance.setAchievementDone(AchievementName.WIN_LOTTERY)
  EventManager.Instance.emit(EventKey.CHARA_WIN_LOTTERY, player)
}
