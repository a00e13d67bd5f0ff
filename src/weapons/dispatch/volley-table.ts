import { SkillName } from '@/data/vocab'
import { aimTime } from '../volleys/aim-time'
import { autoDagger } from '../volleys/auto-dagger'
import { bigGun } from '../volleys/big-gun'
import { bloodBlade } from '../volleys/blood-blade'
import { blowGun } from '../volleys/blow-gun'
import { boomerang } from '../volleys/boomerang'
import { bounceShuriken } from '../volleys/bounce-shuriken'
import { fireGun } from '../volleys/fire-gun'
import { flyCircle } from '../volleys/fly-circle'
import { healOncePercentage, healOncePoint } from '../volleys/heal-once'
import { holyShield } from '../volleys/holy-shield'
import { iceArrow } from '../volleys/ice-arrow'
import { littleArrow } from '../volleys/little-arrow'
import { littleGun } from '../volleys/little-gun'
import { minionStaff } from '../volleys/minion-staff'
import { poisonDagger } from '../volleys/poison-dagger'
import { recycleDagger } from '../volleys/recycle-dagger'
import { roundBall } from '../volleys/round-ball'
import { spear } from '../volleys/spear'
import { tripleBlade } from '../volleys/triple-blade'
import { vampireStaff } from '../volleys/vampire-staff'
import type { Volley } from './requests'

/** What each weapon and skill fires. One that is absent here fires nothing, and is not offered. */
export const VOLLEYS: Partial<Record<SkillName, Volley>> = {
  [SkillName.LITTLE_GUN]: littleGun,
  [SkillName.LITTLE_ARROW]: littleArrow,
  [SkillName.BIG_GUN]: bigGun,
  [SkillName.TRIPLE_BLADE]: tripleBlade,
  [SkillName.FIRE_GUN]: fireGun,
  [SkillName.RECYCLE_DAGGER]: recycleDagger,
  [SkillName.MINION_STAFF]: minionStaff,
  [SkillName.FLY_CIRCLE]: flyCircle,
  [SkillName.HOLY_SHIELD]: holyShield,
  [SkillName.BLOOD_BLADE]: bloodBlade,
  [SkillName.BLOW_GUN]: blowGun,
  [SkillName.BOUNCE_SHURIKEN]: bounceShuriken,
  [SkillName.AUTO_DAGGER]: autoDagger,
  [SkillName.VAMPIRE_STAFF]: vampireStaff,
  [SkillName.ROUND_BALL]: roundBall,
  [SkillName.SPEAR]: spear,
  [SkillName.ICE_ARROW]: iceArrow,
  [SkillName.POISON_DAGGER]: poisonDagger,
  [SkillName.BOOMERANG]: boomerang,
  [SkillName.AIM_TIME]: aimTime,
  [SkillName.HEAL_ONCE_POINT]: healOncePoint,
  [SkillName.HEAL_ONCE_PERCENTAGE]: healOncePercentage,
}
