/*
 * Chooses a picture for each bubble and later finds the colour again by the name of its node. The
 * table joins the two steps: it holds the picture, the upgrade needed and the effect of the hit.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, freeze, holds, horrify, type OnEnemy, roll, slow, stun } from '@/effects'
import type { Vec2 } from '@/engine'
import { createExplodeBullet } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, pickVariant, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BUBBLE_GUN]: bubbleGun }

const PLAIN = 'BulletBubbleObj_1'
const COLOURS = [
  { key: 'BulletBubbleObj_2', needs: null, pop: stun },
  { key: 'BulletBubbleObj_3', needs: null, pop: slow },
  { key: 'BulletBubbleObj_4', needs: P.SKILL_116_FREEZE, pop: freeze },
  { key: 'BulletBubbleObj_5', needs: P.SKILL_116_HORROR, pop: horrify },
  { key: 'BulletBubbleObj_6', needs: P.SKILL_116_EXPLODE, pop: burst },
] as const

/** Bubbles that come to hang in the air. Some are coloured, and each colour does something to what it hits. */
function bubbleGun(cast: Cast): void {
  const { player, skill } = cast
  // A parameter of 0.2 with the doubling gives 0.4.
  const colourChance = skill.getCustomParam(0) * doubledBy(player, P.SKILL_116_DOUBLE_COLOR_RATE)

  fire(cast, {
    getResourceNameFunc() {
      if (!roll(colourChance)) return PLAIN
      // Two colours need no upgrade, so the list is never empty. With only the freeze upgrade, the
      // draw is among three.
      return pickVariant(COLOURS.filter(({ needs }) => needs === null || holds(player, needs))).key
    },
    soundName: 'shoot_bubble',
    accuracyOffset: 20,
    afterInitCallback(bullet) {
      // Relies on the node bearing the picture's key as its name. A plain bubble matches no row
      // and gets no callback.
      const colour = COLOURS.find(({ key }) => key === bullet.node.name)
      if (colour) bullet.setHitCallback(onLiving((position, enemy) => colour.pop({ player, enemy }, position)))
    },
  })
}

function burst({ player }: OnEnemy, position: Vec2): void {
  createExplodeBullet(player, position)
}
