import { HitSound } from '@/data/vocab'
import { type Cast, fire } from '../dispatch/requests'
import { BulletAutoDaggerController } from '../projectiles/returning/auto-dagger'

/** Daggers that fly again whenever a character walks up to them. Their upgrades act in the dagger itself. */
export function autoDagger(cast: Cast): void {
  fire(cast, {
    resourceName: 'BulletAutoDaggerObj',
    component: BulletAutoDaggerController,
    soundName: 'throw_dagger',
    hitSound: HitSound.ARROW,
  })
}
