import { HitSound, SkillName } from '@/data/vocab'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.AUTO_DAGGER]: autoDagger }

/** Daggers that fly again whenever a character walks up to them. Their upgrades act in the dagger itself. */
function autoDagger(cast: Cast): void {
  fire(cast, {
    resourceName: 'BulletAutoDaggerObj',
    soundName: 'throw_dagger',
    hitSound: HitSound.ARROW,
  })
}
