// Buying, upgrading, locking and giving up weapons, skills, talents and abilities.
import { Logger } from '@/core/logger'
import { BattleConfig } from '@/data/config/battle-config'
import type { InventoryData, ModuleData, SkillData } from '@/data/records'
import { AchievementName, CommonIconType, EventKey, PropertyType as P, SkillName } from '@/data/vocab'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  DataManager,
  EventManager,
  GameManager,
  NetworkManager,
  ReportManager,
  UIManager,
} from '@/managers'
import { playedRoleId } from './bindings'
import { changeInfluence, changeMoney } from './economy'
import { abilityLimit, offerFollowUps, offerSkills } from './offers'
import { isMirrored } from './ownership'
import type { PlayerState, Shelf } from './player-state'
import { rebuildProperties } from './properties'

/** The levels that bring the first, second and third evolution. */
const EVOLUTION_LEVELS = [3, 5, 6]
const MASTER_LEVEL = 6
const SEAL_COUNT = 5

/**
 * What tells the three shelves apart, so that raise, giveUp and store can serve them all.
 */
interface ItemKind {
  shelf: 'skills' | 'talents' | 'abilities'
  icon: CommonIconType
  event: EventKey
  missing: string
}

const SKILL: ItemKind = {
  shelf: 'skills',
  icon: CommonIconType.Skill,
  event: EventKey.UPGRADE_SKILL,
  missing: '无技能数据:',
}
const TALENT: ItemKind = {
  shelf: 'talents',
  icon: CommonIconType.Module,
  event: EventKey.UPGRADE_MODULE,
  missing: '无模块数据:',
}
const ABILITY: ItemKind = {
  shelf: 'abilities',
  icon: CommonIconType.Inventory,
  event: EventKey.UPGRADE_INVENTORY,
  missing: '无道具数据:',
}

/**
 * The levels map lists what can be bought for a price; free skips both that test and the cost. The
 * price is taken before the level rises, and a failed payment ends the call before any raise.
 */
export function buySkill(p: PlayerState, id: number, free: boolean, setLevel?: number | null): boolean {
  const skill = BattleConfigDataManager.Instance.getSkillData(id)
  if (!skill) return reportMissing(SKILL, id)
  const listed = p.skills.levels.has(id)
  if (listed && !free) {
    // Asks for the price of the level to come: at level 2 that is the price of level 3.
    const price = skill.getPrice(p.index, p.skills.level(id) + 1, p.skills.locks.get(id) ?? 0)
    if (!changeInfluence(p, -price)) return false
  }
  // raise does its work inside this condition, and its result is the level reached, after the
  // limit.
  if ((listed || free) && raise(p, SKILL, id, skill.getSkillMaxLevel(p.index), setLevel) >= MASTER_LEVEL) {
    achieve(p, id < SkillName.MAX_WEAPON_ID ? AchievementName.WEAPON_LEVEL_6 : AchievementName.SKILL_LEVEL_6)
  }
  offerFollowUps(p, skill)
  offerEvolution(p, skill)
  tellPeer()
  return true
}

export function upgradeTalent(p: PlayerState, id: number, addIfAbsent: boolean, setLevel?: number | null): void {
  const talent = BattleConfigDataManager.Instance.getModuleData(id)
  if (!talent) return void reportMissing(TALENT, id)
  // Comes before takeEffect, whose effects read values that the raise has rebuilt.
  if (addIfAbsent || p.talents.levels.has(id)) raise(p, TALENT, id, talent.getMaxLevel(), setLevel)
  takeEffect(p, talent)
}

export function buyAbility(p: PlayerState, id: number, free: boolean, setCount?: number | null): boolean {
  const ability = BattleConfigDataManager.Instance.getInventoryData(id)
  if (!ability) return reportMissing(ABILITY, id)
  // Treasures can be bought without being on offer.
  const listed = p.abilities.levels.has(id) || BattleConfig.RoleBlackCanBuyInventoryIds.includes(id)
  if (listed && !free) {
    if (!changeMoney(p, -ability.getPrice(p.index, p.abilities.locks.get(id) ?? 0))) return false
    // Reached only after payment, so refused and free purchases do not count.
    p.purchasesToday++
  }
  if (listed || free) raise(p, ABILITY, id, abilityLimit(ability), setCount)
  takeEffect(p, ability)
  return true
}

export function giveUpTalent(p: PlayerState, id: number): void {
  if (BattleConfigDataManager.Instance.getModuleData(id)) giveUp(p, TALENT, id)
  else reportMissing(TALENT, id)
}

export function giveUpAbility(p: PlayerState, id: number): void {
  if (BattleConfigDataManager.Instance.getInventoryData(id)) giveUp(p, ABILITY, id)
  else reportMissing(ABILITY, id)
}

/** Some stats depend on the number of locks, hence the rebuilds. Day 0 means today. */
export function lock(p: PlayerState, shelf: Shelf, id: number, day: number): void {
  if (!shelf.locks.has(id)) shelf.locks.set(id, day || BattleProcessManager.Instance.getCurDayCount())
  rebuildProperties(p)
}

export function unlock(p: PlayerState, shelf: Shelf, id: number): void {
  shelf.locks.delete(id)
  rebuildProperties(p)
}

/** The shops no longer offer it; the copies already owned stay. */
export function strikeAbility(p: PlayerState, id: number): void {
  if (!p.deletedAbilities.has(id)) p.deletedAbilities.set(id, BattleProcessManager.Instance.getCurDayCount())
  unlock(p, p.abilities, id)
}

/** Returns the new level. */
function raise(p: PlayerState, kind: ItemKind, id: number, limit: number, setLevel?: number | null): number {
  // At level 5 with a limit of 6, the next level is 6; at 6 it stays 6. A given setLevel replaces
  // the step of one, but not the limit.
  const level = Math.min(setLevel ?? p[kind.shelf].level(id) + 1, limit)
  ReportManager.Instance.reportBattleGet(kind.icon, id, level, playedRoleId(p.run, p.index))
  store(p, kind, id, level)
  return level
}

function giveUp(p: PlayerState, kind: ItemKind, id: number): void {
  store(p, kind, id, 0)
  tellPeer()
}

function store(p: PlayerState, kind: ItemKind, id: number, level: number): void {
  p[kind.shelf].setLevel(id, level)
  // Done before the event, so that listeners find the stats of the new level.
  rebuildProperties(p)
  EventManager.Instance.emit(kind.event, p.index, id, level)
  Logger.log(`player ${p.index} ${kind.shelf} ${id}: ${level}`)
}

/** What a talent or an ability does at the moment it is taken, again with every further level. */
function takeEffect(p: PlayerState, record: ModuleData | InventoryData): void {
  offerFollowUps(p, record)
  for (const line of record.getProperties()) {
    // Uses the value of level 1, since the effect comes again with each further level: at a value
    // of 100, two purchases give 100 each. A jump by setLevel also gives it once. Lines without an
    // immediate effect are skipped.
    IMMEDIATE_EFFECTS[line.getPropertyType()]?.(p, line.getPropertyValueByLevel(1))
  }
  tellPeer()
}

const IMMEDIATE_EFFECTS: Partial<Record<P, (p: PlayerState, value: number) => void>> = {
  [P.GET_MONEY_IMMEDIATELY]: changeMoney,
  // Offers the weapons that the played character can use; without a character record the list is
  // empty.
  [P.CAN_BUY_OTHER_WEAPON]: (p) => {
    const role = BattleConfigDataManager.Instance.getRoleData(playedRoleId(p.run, p.index))
    offerSkills(p, role?.getCanUseWeaponIdList() ?? [])
  },
  [P.GOD_START]: (p) => achieve(p, AchievementName.EROSION),
  [P.SUMMON_VICE_DRAVOK_ON_DAY_START]: (p) => {
    // Reads the player's value, which the raise before has rebuilt, not the value of this one
    // line.
    if (p.value(P.SUMMON_VICE_DRAVOK_ON_DAY_START) >= SEAL_COUNT) achieve(p, AchievementName.SEAL_5)
  },
}

function offerEvolution(p: PlayerState, skill: SkillData): void {
  // Level 3 is at index 0 and gives stage 1, level 6 gives stage 3; level 4 is not found, so -1 +
  // 1 gives 0 and nothing opens. A jump from 2 to 6 offers stage 3 alone.
  const stage = EVOLUTION_LEVELS.indexOf(p.skills.level(skill.getSkillId())) + 1
  if (stage > 0) openEvolution(p, skill, stage)
}

/** Waits for a choice that is open already, such as the other player's evolution. */
function openEvolution(p: PlayerState, skill: SkillData, stage: number): void {
  if (UIManager.Instance.isUIOpened('UISkillSelectController')) {
    // Tries again with the same skill and stage until the screen is free, so an open choice is not
    // replaced.
    GameManager.Instance.registerLogicTimer(() => openEvolution(p, skill, stage))
    return
  }
  const config = BattleConfigDataManager.Instance
  // Filtered at opening, after any wait, so abilities gained meanwhile are left out along with
  // locked ones.
  const candidates = skill
    .getEvoInventoryIds()
    .filter((id) => config.getInventoryData(id)?.isUnlocked() && p.abilities.level(id) === 0)
  UIManager.Instance.open('UISkillSelectController', {
    data: { EvoParams: [p.index, stage, candidates, skill.getSkillId()] },
  })
}

function achieve(p: PlayerState, name: AchievementName): void {
  // A mirrored player's feats stay out of this machine's records.
  if (!isMirrored(p.index)) DataManager.Instance.setAchievementDone(name)
}

/**
 * Call this after the state has changed, since the message is given no data of its own.
 */
function tellPeer(): void {
  if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.sendBattleData()
}

/**
 * The false return type lets the buying functions hand the failure straight on.
 */
function reportMissing(kind: ItemKind, id: number): false {
  Logger.error(kind.missing + id)
  return false
}
