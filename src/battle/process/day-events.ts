/*
 * Takes the events whose time has come off the front of the day's list and passes each to the
 * handler for its type. An enemy event sends either a boss or a group, and the other handlers
 * bring money, magnets, a tip or an attack without an enemy. The choices leave traces that later
 * events read: the bosses met are kept in the process, the chosen variants and the first enemy in
 * the day. The list must be sorted by time, because the loop stops at the first event that is not
 * yet due.
 */
import { Utils } from '@/core/utils'
import { BOSSES_BY_CHAPTER } from '@/data/config/day-events'
import type { DayEventRow } from '@/data/records'
import { BattleProcessEventType as EventType, InstanceType, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, BattleObjectManager, UIManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { yardstickEvent } from './day-script'
import { endlessBossRank } from './endless'
import { dealEventCreateMoney } from './money-showers'
import { sendEnemies } from './revision'
import { bossHpFactor } from './scaling'

/** The attacks that can come from the place itself, without an enemy to fire them. */
const ENVIRONMENT_SKILLS = [SkillName.BOSS_BULLET_NET, SkillName.BOSS_BULLET_DROP, SkillName.BOSS_GLOST]

function endlessBossCandidates({ dayCount, instanceType }: BattleProcessManager): number[] {
  const rank = endlessBossRank(dayCount)
  if (!rank) return []
  // HIDDEN draws from the bosses of all chapters. A type without a chapter of its own gets an
  // empty list, and `chooseBoss` then falls back on the event's own boss.
  const chapters = BOSSES_BY_CHAPTER.filter(
    ({ chapter }) => instanceType === InstanceType.HIDDEN || chapter === instanceType,
  )
  return chapters.flatMap((bosses) => bosses[rank])
}

function chooseBoss(process: BattleProcessManager, event: DayEventRow): number {
  if (process.isInfinite()) return Utils.randomPick(endlessBossCandidates(process), 1)[0] ?? event.EventObjId
  // With the candidates 11 and 12 and 11 already met, 12 comes. Once both are met, or if there are
  // no candidates, the event's own boss is sent.
  const [unmet] = Utils.randomPick(
    event.EventParams.filter((id) => !process.createdBossIds.includes(id)),
    1,
  )
  return unmet ?? event.EventObjId
}

function sendBoss(process: BattleProcessManager, event: DayEventRow): void {
  const { scaling, createdBossIds } = process
  const bossId = chooseBoss(process, event)
  BattleObjectManager.Instance.createEnemyGroup(event.EventObjCount, {
    enemyId: bossId,
    attackRate: event.EventObjAttackRate * scaling.attack,
    hpRate: event.EventObjHpRate * bossHpFactor(scaling),
    speedRate: event.EventObjSpeedRate * scaling.speed,
    lootId: event.EventObjDropIds,
    scaleRate: event.EventObjScaleRate,
    eventParam: event.EventParams[0],
  })
  if (!createdBossIds.includes(bossId)) createdBossIds.push(bossId)
}

function chooseVariant({ day }: BattleProcessManager, event: DayEventRow): number {
  if (event.EventParams.length === 0) return event.EventObjId
  // The first pick holds for all later events with the same `EventObjId`. If 5 has become 7, the
  // next event for 5 sends 7 as well, even if its own list differs.
  const variant = day.variants.get(event.EventObjId) ?? Utils.randomPick(event.EventParams, 1)[0]
  day.variants.set(event.EventObjId, variant)
  return variant
}

function sendGroup(process: BattleProcessManager, event: DayEventRow): void {
  // In a mini-game, attack and health come from the yardstick event if there is one. Speed, size
  // and number remain those of the event itself.
  const strength = (process.isInMiniGame() && yardstickEvent(process)) || event
  const order = {
    enemyId: chooseVariant(process, event),
    attackRate: strength.EventObjAttackRate,
    hpRate: strength.EventObjHpRate,
    speedRate: event.EventObjSpeedRate,
    scaleRate: event.EventObjScaleRate,
  }
  sendEnemies(process, order, event.EventObjCount, event.EventObjDropIds, event.EventParams[0] ?? 0)
  // Only the first group of the day is remembered, and later ones leave it as it is.
  process.day.firstEnemy ??= order
}

function fireEnvironmentSkill(process: BattleProcessManager, event: DayEventRow): void {
  const skill = BattleConfigDataManager.Instance.getEnemySkillData(event.EventParams[0])
  const yardstick = yardstickEvent(process)
  if (!skill || !yardstick || !ENVIRONMENT_SKILLS.includes(skill.getSkillName())) return
  // The event's rate multiplies the yardstick's. With 1.5, 2 and a scaling of 1.2, the attack is
  // 3.6.
  const attack = event.EventObjAttackRate * yardstick.EventObjAttackRate * process.scaling.attack
  BattleObjectManager.Instance.createEnemyBullet(attack, null, skill)
}

/** An event of any other type only keeps the day open until its time. */
const HANDLERS: Partial<Record<EventType, (process: BattleProcessManager, event: DayEventRow) => void>> = {
  [EventType.ENEMY]: (process, event) => {
    if (BattleConfigDataManager.Instance.isEnemyBoss(event.EventObjId)) sendBoss(process, event)
    else sendGroup(process, event)
  },
  [EventType.CREATE_MONEY]: (process, event) => dealEventCreateMoney(process, event.EventObjCount),
  [EventType.SKILL]: fireEnvironmentSkill,
  [EventType.DAY_TIP]: () => UIManager.Instance.open('UIBattleDayTipController'),
  [EventType.SUPER_MAGNET]: () => BattleObjectManager.Instance.dealForceMagnet(),
  [EventType.NORMAL_MAGNET]: () => BattleObjectManager.Instance.dealMagnet(),
}

export function carryOutDueEvents(process: BattleProcessManager): void {
  const { events, time } = process.day
  // After a jump in time, all overdue events are carried out in this one call, in their order.
  while (events.length > 0 && events[0].eventTime <= time) {
    const { config } = events[0]
    // Removed before its handler runs, so an event whose handler throws is not tried again in the
    // next frame.
    events.shift()
    HANDLERS[config.EventType]?.(process, config)
  }
}
