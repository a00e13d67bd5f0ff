// All figures and weapons by key.
import { figures as bosses } from './bosses.mjs'
import { figures as commonEnemies } from './common-enemies.mjs'
import { figures as firstHeroes } from './heroes-101-109.mjs'
import { figures as middleHeroes } from './heroes-110-118.mjs'
import { figures as lastHeroes } from './heroes-119-127.mjs'
import { figures as minions } from './minions.mjs'
import { figures as specialEnemies } from './special-enemies.mjs'

export { figures as weapons } from './weapons.mjs'
/**
 * Where two of these files share a key, the later spread wins without a warning, though the key
 * keeps its first place in the order, so keys have to stay unique across them.
 */
export const figures = {
  ...firstHeroes,
  ...middleHeroes,
  ...lastHeroes,
  ...commonEnemies,
  ...specialEnemies,
  ...bosses,
  ...minions,
}
