import { Utils } from '@/core/utils'
import { EventKey, PropertyType as P, SkillName, SkillType } from '@/data/vocab'
import { ECHO_DELAY, fireOwned, holds, isDayOver, pickOne, staggered, stats, valueOf, world } from '@/effects'
import { BattleConfigDataManager, EventManager, NetworkManager } from '@/managers'
import type { CharaSkillCommonController } from '../skills/common-skill'
import type { CharaController } from './chara-controller'
import { isReporting } from './mirror'

/** A character's weapons and skills, in the order in which they attack. */
export class SkillSet {
  readonly byId = new Map<number, CharaSkillCommonController>()
  /** The same controllers, for the loops that run several times a frame. */
  private all: CharaSkillCommonController[] = []
  private lastCastSkillId = 0

  constructor(private readonly chara: CharaController) {}

  private get player(): number {
    return this.chara._charaIndex
  }

  /** New controllers: all are ready, uncursed and at the start of their combos. */
  rebuild(): void {
    for (const skill of this.all) skill.onDead()
    this.all = []
    this.byId.clear()
    for (const id of stats().getOwnedSkillIdList(this.player)) this.learn(id)
  }

  /** Adds a new weapon or skill, or the new level of a known one. */
  learn(id: number): void {
    const level = stats().getSkillLevel(this.player, id)
    const known = this.byId.get(id)
    if (known) return known.resetSkillData(BattleConfigDataManager.Instance.getSkillData(id), level)
    const skill = world().createCharaSkillController(this.player, id, level)
    if (!skill) return
    skill.initParam(this.chara.node)
    this.byId.set(id, skill)
    this.all.push(skill)
  }

  refreshCooldowns(): void {
    for (const skill of this.all) skill.resetSkillData()
  }

  advance(dt: number): void {
    for (let i = 0; i < this.all.length; i++) this.all[i].logicUpdate(dt)
  }

  attack(): void {
    const { chara, player } = this
    if (chara.isDead() || isDayOver()) return
    for (let i = 0; i < this.all.length; i++) {
      const skill = this.all[i]
      const type = skill.getSkillType()
      if (holds(player, type === SkillType.Main ? P.CAN_NOT_USE_WEAPON : P.CAN_NOT_USE_SKILL) || !skill.attack())
        continue
      const skillId = skill._skillData.getSkillId()
      stats().addAttackCount(player)
      if (skill.countsAsSkill()) this.lastCastSkillId = skillId
      chara.hands.strike(skillId, skill.getSkillRange())
      chara._afterAttackEffect(type, skill.getSkillRange(), skillId)
    }
  }

  castLastAgain(): void {
    if (this.lastCastSkillId > 0) fireOwned(this.player, this.lastCastSkillId)
  }

  castLinked(causeId: number): void {
    const cause = this.byId.get(causeId)
    const candidates = this.all.filter((skill) => skill !== cause && !skill.isCursed() && skill.countsAsSkill())
    pickOne(candidates)?.linkedAttack()
  }

  /** Picks a weapon now and fires it `count` times, an echo apart, whatever its cooldown says. */
  fireRandomWeapon(count: number, exceptId = 0): void {
    const weaponId = pickOne([...this.byId.keys()].filter((id) => id < SkillName.MAX_WEAPON_ID && id !== exceptId))
    if (weaponId) staggered(count, ECHO_DELAY, ECHO_DELAY, () => this.byId.get(weaponId)?.inAttack())
  }

  rollCurses(): void {
    if (this.chara._isOnlineChara) return
    const count = valueOf(this.player, P.CURSE_FIRE_ADD)
    const skillIds = [...this.byId].filter(([, skill]) => skill.getSkillType() === SkillType.Special).map(([id]) => id)
    const cursed = pickLocally(skillIds, count)
    this.curse(cursed)
    if (isReporting(this.chara)) NetworkManager.Instance.sendBattleCharaCurseSkills(cursed)
  }

  curse(skillIds: readonly number[]): void {
    let levels = 0
    for (const id of skillIds) {
      const skill = this.byId.get(id)
      if (skill?.setCursed(true)) levels += skill.getSkillLevel()
    }
    stats().setCurseSkillLevel(this.player, levels)
    EventManager.Instance.emit(EventKey.REFRESH_BATTLE_SKILL_CD)
  }
}

/** Only a character's owner rolls its curses, so the rolls must stay out of the sequence that both peers share. */
function pickLocally(pool: number[], count: number): number[] {
  const picked: number[] = []
  while (picked.length < count && pool.length > 0) {
    picked.push(...pool.splice(Math.floor(Utils.randomWithRangeNoLogic(0, pool.length)), 1))
  }
  return picked
}
