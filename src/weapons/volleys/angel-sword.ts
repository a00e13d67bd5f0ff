/*
 * Draws one element for the whole cast, and that choice sets the picture, the hit type and the
 * effect on victims. The effect also goes to some picked enemies at once, before a blade has hit.
 * Blades of one cast therefore share their element.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  callThunder,
  doubledBy,
  freeze,
  groundFire,
  laterThere,
  pick,
  roll,
  shadowStrike,
  valueOf,
  wins,
} from '@/effects'
import { onLiving, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, pickVariant, sizeFactor, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ANGEL_SWORD]: angelSword }

/**
 * Must stand above the table, which reads it while the module loads.
 */
const DELAY = 0.2
const ELEMENTS = {
  holy: { key: 'BulletAngelSwordObj', hitType: HitType.DAMAGE_HOLY, touch: null },
  thunder: { key: 'BulletAngelSwordObj4', hitType: HitType.DAMAGE_THUNDER, touch: callThunder(DELAY) },
  flame: { key: 'BulletAngelSwordObj2', hitType: HitType.DAMAGE_FIRE, touch: laterThere(DELAY, groundFire) },
  ice: { key: 'BulletAngelSwordObj3', hitType: HitType.DAMAGE_FREEZE, touch: freeze },
  dark: { key: 'BulletAngelSwordObj5', hitType: HitType.DAMAGE_SHADOW, touch: shadowStrike },
} as const

/** A holy slash that now and then takes another element, and does to its victims what that element does. */
function angelSword(cast: Cast): void {
  const { player } = cast
  const { key, hitType, touch } = ELEMENTS[rollElement(cast)]
  // For holy the effect is null, so the picked enemies get nothing.
  pick(valueOf(player, P.SKILL_143_TRIGGER_RANDOM), (enemy) => touch?.({ player, enemy }))

  fire(cast, {
    resourceName: key,
    createNode: 'Bullet4Node',
    soundName: 'attack_angel_sword',
    hitSound: HitSound.BLADE,
    createForwardDistance: 72,
    splitAngle: 30,
    afterInitCallback(bullet) {
      // The range upgrade works through the speed.
      bullet.multiMoveSpeed(sizeFactor(cast) * doubledBy(player, P.SKILL_143_RANGE_DOUBLE))
      bullet.setHitType(hitType)
      shakeOnFirstHit(bullet)
      if (touch) bullet.setHitCallback(onLiving((_, enemy) => touch({ player, enemy })))
    },
  })
}

function rollElement({ player, skill }: Cast): keyof typeof ELEMENTS {
  // Holy is in the list from the start, so the draw never faces an empty one. The rolls only admit
  // an element: if thunder and ice get in, the draw is among three, and holy may still come out.
  const candidates: (keyof typeof ELEMENTS)[] = ['holy']
  if (roll(skill.getCustomParam(0))) candidates.push('thunder')
  if (wins(player, P.SKILL_143_FIRE_POWER)) candidates.push('flame')
  if (wins(player, P.SKILL_143_ICE_POWER)) candidates.push('ice')
  if (wins(player, P.SKILL_143_DARK_POWER)) candidates.push('dark')
  return pickVariant(candidates)
}
