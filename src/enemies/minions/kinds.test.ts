/*
 * Runs one test for each minion type, with its expectations taken from KINDS. A minion is placed
 * in the middle of a crowd of harmless enemies and left alone for seven seconds, after which its
 * hits, creator calls and offspring are checked. Then it is struck down to see what its death sets
 * off. The call counts belong to this duration and this crowd, so changing either may change them.
 */
import { expect, it, vi } from 'vitest'
import { MinionType as M } from '@/data/vocab'
import { EnemyField } from '@/testing/enemy-field'

type Shots = EnemyField['world']['shots']

interface Kind {
  /** Its creator, and how often it is called in the first seven seconds. */
  casts?: [keyof Shots, number]
  /**
   * The type of the second minion on the field after the seven seconds. Where it is left out,
   * there must be no second one.
   */
  breeds?: M
  /**
   * The spy is set before the minion is summoned, so a call during its life would count against
   * the single one expected.
   */
  atDeath?: keyof Shots
}

const KINDS: Record<M, Kind> = {
  [M.NORMAL]: {},
  [M.SKELETON]: {},
  [M.DOGGY]: {},
  [M.DEAD_GOD]: { casts: ['createDeadGodAttack', 6] },
  [M.SKELETON_ARCHER]: { casts: ['createSkeletonArrowAttack', 6] },
  [M.SKELETON_MAGE]: { casts: ['createMagicBlast', 1] },
  [M.INVINCIBLE_CAT]: {},
  [M.MAGA]: { casts: ['createMagicBulletInPos', 6] },
  [M.WARRIOR]: { casts: ['createWarriorSwordAttack', 1] },
  [M.GUARD]: {},
  [M.VICE_DRAVOK]: { casts: ['createBossRotate', 1] },
  [M.EARTH_SPIDER]: { breeds: M.MINI_EARTH_SPIDER },
  [M.CHARM_SPIDER]: { breeds: M.MINI_CHARM_SPIDER },
  [M.MINI_EARTH_SPIDER]: {},
  [M.MINI_CHARM_SPIDER]: {},
  [M.MINI_ICE_MAN]: { atDeath: 'createIceBo' },
  [M.MINI_FIRE_MAN]: {},
  [M.BEAR]: { casts: ['createBackPowerBo', 1], atDeath: 'createFlash' },
  [M.HELL_DOG]: { casts: ['createFireBall', 1] },
  [M.TOTEM_FIRE]: { casts: ['createFireBall', 1] },
  [M.TOTEM_POISON]: { casts: ['createPoisonSmokeBullet', 5] },
  [M.TOTEM_FREEZE]: { casts: ['createIceBall', 1] },
  [M.TOTEM_THUNDER]: { casts: ['createThunderBullet', 5] },
  [M.TURRET]: { casts: ['createTurretBulletInPos', 32] },
}

/** So dense that a minion which stands on its target also has somebody ahead. */
const CROWD = [-160, -80, 0, 80, 160].flatMap((x) => [-160, -80, 80, 160].map((y) => [x, y]))

// Object keys arrive as strings, so each is turned back into a number, which also looks up the
// enum name for the title.
it.each(Object.entries(KINDS).map(([type, kind]) => [M[Number(type)], Number(type), kind] as const))(
  '%s hurts the enemies around it, and does what its kind does',
  async (_name, minionId, { casts, breeds, atDeath }) => {
    const field = await EnemyField.open()
    const { world } = field
    const enemies = []
    for (const [x, y] of CROWD) enemies.push(await field.enemy(500 + x, y))
    for (const enemy of enemies) {
      // With zero damage the enemies' touch is turned away in touchEnemy, and without knockback
      // the crowd is not driven apart by the hits.
      enemy.getDamage = () => 0
      enemy.setCanApplyBackPowerForce(false)
    }
    const shotHits = enemies.map((enemy) => vi.spyOn(enemy, 'onBulletCollision'))
    const cast = casts && vi.spyOn(world.shots, casts[0])
    const lastCast = atDeath && vi.spyOn(world.shots, atDeath)
    const createWorldPos = world._charaNodes[0].worldPosition.add({ x: 500, y: 0 })
    // With canRevive off, the death below runs no replacement rows.
    world.realCreateMinion({ charaIndex: 0, minionId, canRevive: false, createWorldPos })
    const minion = await field.runner.waitFor(() => world._minionObjs.items.at(0))

    await field.run(7)
    expect(enemies.some((enemy) => enemy.life.hits > 0)).toBe(true)
    // For a kind without casts both sides are undefined, so the line holds without a spy.
    expect(cast?.mock.calls.length).toBe(casts?.[1])
    if (casts) expect(shotHits.some((hits) => hits.mock.calls.length > 0)).toBe(true)
    expect(world._minionObjs.items.at(1)?.getMinionData().getMinionType()).toBe(breeds)

    minion.damaged(1e6, true)
    await field.run(0.1)
    // The cat is the one type expected to live through this blow.
    expect(minion.isDead()).toBe(minionId !== M.INVINCIBLE_CAT)
    if (lastCast) expect(lastCast).toHaveBeenCalledOnce()
  },
)
