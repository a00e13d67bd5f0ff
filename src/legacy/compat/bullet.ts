import type { SkillData } from '@/data/records'
import { attackShare } from '@/effects'
import type { XY } from '@/engine'
import { CharaDataManager } from '@/managers'
import { BulletController } from '@/weapons/core/bullet-controller'
import { CHARA_ID } from './chara-stats'
import { LegacyRecord } from './record'

/** Where and on whose behalf a sub-skill is set off. */
export interface SubSkillParam {
  pos?: XY
  parentSkillName?: number
  buffId?: number
}

export type SubSkillRequest = [record: LegacyRecord, param?: SubSkillParam, charaId?: number]

/** The live projectile, set up the older way: its record brings the level, and the fourth value is its owner. */
export class LegacyBullet extends BulletController {
  record: LegacyRecord | null = null
  _charaIndex = CHARA_ID
  _parentSkillName: number | undefined
  _fromBuffId: number | undefined

  /** An owner of -1 is the one character. */
  override initParam(uid: number, resourceName: string, record: SkillData | null, owner = -1): void {
    this.record = record instanceof LegacyRecord ? record : null
    this._charaIndex = owner < 0 ? CHARA_ID : owner
    this._parentSkillName = this._fromBuffId = undefined
    super.initParam(uid, resourceName, record, this.record?.level ?? 1, this._charaIndex)
  }

  getBulletDamageByRate(rate: number): number {
    return attackShare(this._charaIndex, rate)
  }

  getBulletBackPowerBySkillData(backPower: number): number {
    return backPower * CharaDataManager.Instance.getBackPowerRate(this._charaIndex)
  }

  setParentSkillName(skillName: number | undefined): void {
    this._parentSkillName = skillName
  }

  setBuffId(buffId: number | undefined): void {
    this._fromBuffId = buffId
  }
}
