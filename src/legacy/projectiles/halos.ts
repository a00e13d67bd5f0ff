// Rings that stay on the character and hurt whatever is inside, without a life or a hit limit.
import type { EventManager } from '@/app/event-manager'
import { EventKey } from '@/data/vocab'
import { AudioManager } from '@/managers'
import { LegacySkillName } from '../compat/vocab'
import { adoptRecord } from './refresh'
import { StandingBullet } from './timed-bullet'

const TOP_LEVEL = 5

/** Reads the records of whatever skill it was made from. */
export class BulletHaloExController extends StandingBullet {
  /** Set for a ring that belongs to one skill. */
  protected readonly ownSkill: number | null = null
  protected _skillName = 0

  protected override subscribe(events: EventManager): void {
    // Both events lead to the same reload, which reads the player from their first argument.
    events.on(EventKey.PROPERTY_REFRESH, this.onPassiveSkillUpgrade, this)
    events.on(EventKey.PROPERTY_UP_BY_PICK, this.onPassiveSkillUpgrade, this)
  }

  protected override begin(): void {
    // A fixed skill wins over the record's, and the earlier value is the last resort. The operator
    // falls through on null or undefined only, so a skill numbered 0 still counts.
    this._skillName = this.ownSkill ?? this.record?.getSkillName() ?? this._skillName
    this.live(Infinity)
    this.setMaxDamageCount(0)
  }

  setHaloLevel(level: number): void {
    // Picture and damage switch together, so a hidden ring can't hurt. It stays alive, and a later
    // level can bring it back.
    this._baseNode.active = this.showsAt(level)
    if (this._baseNode.active) this.inflictDamage()
    else this.removeDamage()
  }

  resetSkillData(level: number): void {
    adoptRecord(this, this.world.config.getSkillData(this._skillName, level), this.world.stats)
  }

  onPassiveSkillUpgrade(player?: number): void {
    // A call without a player matches no ring and changes nothing.
    if (player !== this._charaIndex || this._isDead || !this.record) return
    this.applyLevel(this.record.getSkillMaxLevel())
  }

  protected applyLevel(level: number): void {
    // The new record goes in before the damage is switched on, so that the ring hurts by the new
    // level's values.
    this.resetSkillData(level)
    this.setHaloLevel(level)
  }

  protected showsAt(_level: number): boolean {
    return true
  }
}

export class BulletAdvancedHaloExController extends BulletHaloExController {
  protected override readonly ownSkill = LegacySkillName.ADVANCED_HALO
}

/** The ordinary form follows its skill's level. */
export class BulletHaloController extends BulletHaloExController {
  protected override readonly ownSkill: number = LegacySkillName.HALO

  protected override subscribe(events: EventManager): void {
    super.subscribe(events)
    // The event sends player, skill, level, while the handler takes skill, level, player, so the
    // arrow function reorders them.
    events.on(EventKey.UPGRADE_SKILL, (player, skill, level) => this.onSkillUpgrade(skill, level, player), this)
  }

  protected override begin(): void {
    super.begin()
    // Applies the current level straight away, since no upgrade event need follow. A ring made
    // while its skill is at level 0 therefore ends here.
    this.onSkillUpgrade(this.ownSkill, this.world.stats.getSkillLevel(this.ownSkill), this._charaIndex)
  }

  onSkillUpgrade(skillName: number, level: number, player: number): void {
    if (this._isDead || player !== this._charaIndex || skillName !== this.ownSkill) return
    AudioManager.Instance.playSound('halo_attack')
    // Any level but 0 reloads the ring and leaves it alive. Level 0 ends it, and may call for its
    // successor.
    if (level !== 0) return this.applyLevel(level)
    this.startDead()
    // Another ordinary ring would retire at once and ask again, without end.
    if (this.world.config.getSkillData(skillName)?.isEx()) this.world.createBullet(skillName)
  }

  protected override showsAt(level: number): boolean {
    // Levels 1 to 5 show the ring. Level 6 hides it and stops its damage without ending it.
    return level > 0 && level <= TOP_LEVEL
  }
}

export class BulletAdvancedHaloController extends BulletHaloController {
  /**
   * The inherited methods read ownSkill throughout, so this one value redirects the loading, the
   * level lookup and the event filter.
   */
  protected override readonly ownSkill = LegacySkillName.ADVANCED_HALO
}
