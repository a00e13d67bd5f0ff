/*
 * Blows rings of sound, after running the block and healing rows once for the whole cast. The
 * rings themselves carry the size upgrade and a chance to send the player crazy.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { block, chance, doubledBy, healParty, type Row, runRows, stats, wins } from '@/effects'
import { type Cast, fire, type VolleyTable, waveAdd } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MAGIC_HORN]: magicHorn }

const onBlow: Row[] = [
  chance(P.SKILL_142_BLOCK, block),
  chance(P.SKILL_142_HEAL_ALL, ({ player }) => healParty(player, 1)),
]

/** Rings of sound. Extra waves count twice. */
function magicHorn(cast: Cast): void {
  const { player, skill, level } = cast
  runRows(onBlow, { player })
  const size = doubledBy(player, P.SKILL_142_DOUBLE_SIZE_RANGE)

  fire(cast, {
    resourceName: size > 1 ? 'BulletMagicHornObj2' : 'BulletMagicHornObj',
    createNode: 'Bullet4Node',
    soundName: 'magic_cast_horn',
    waveNum: skill.getWaveNum(level) + 2 * waveAdd(player, skill),
    // One factor scales both the size and the life time, so a doubled ring is also twice as long
    // on the field.
    afterInitCallback(bullet) {
      bullet.multiScale(size)
      bullet.multiTotalLifeTime(size)
      bullet.setHitCallback((_, enemy) => {
        // Rolled anew for each kill, unlike the rows above.
        if (enemy.isKilled() && wins(player, P.SKILL_142_CRAZY)) stats().triggerCrazy(player)
      })
    },
  })
}
