/*
 * Fires a yoyo whose hits on living enemies may call thunder and may turn a burn into an extra
 * fire strike. One thunder caller, made when the module loads, serves all casts, while each cast
 * settles for itself whether its hits use it.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { callThunder, holds, valueOf, wins } from '@/effects'
import { extraStrike } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.YOYO]: yoyo }

const thunderSoon = callThunder(0.2)

/** Out and back, and harder the faster the character is. */
function yoyo(cast: Cast): void {
  const { player } = cast
  const thunders = wins(player, P.SKILL_210_CREATE_THUNDER)
  const flareShare = valueOf(player, P.SKILL_210_CANCEL_BURN)

  fire(cast, {
    resourceName: variant('BulletYoyoObj', [thunders, 'BulletYoyoObj3'], [flareShare > 0, 'BulletYoyoObj2']),
    soundName: 'throw_axe',
    hitSound: HitSound.BLADE,
    aimType: holds(player, P.SKILL_210_AROUND) ? CreateBulletAimType.Rotate : CreateBulletAimType.Direction,
    afterInitCallback(bullet) {
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isDead()) return
        if (thunders) thunderSoon({ player, enemy })
        if (flareShare > 0 && enemy.isBurned()) {
          // The burn is the price of the strike: once it is put out, later hits find nothing to
          // cash in until the enemy burns again.
          enemy.burnRecover()
          extraStrike(bullet, enemy, flareShare, HitType.DAMAGE_FIRE)
        }
      })
    },
  })
}
