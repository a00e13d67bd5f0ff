// All figures and weapons by key.
import { figures as bosses } from './bosses.mjs'
import { figures as enemiesA } from './enemies-a.mjs'
import { figures as enemiesB } from './enemies-b.mjs'
import { figures as friends } from './friends.mjs'
import { figures as heroesA } from './heroes-a.mjs'
import { figures as heroesB } from './heroes-b.mjs'
import { figures as heroesC } from './heroes-c.mjs'

export { figures as weapons } from './weapons.mjs'
export const figures = { ...heroesA, ...heroesB, ...heroesC, ...enemiesA, ...enemiesB, ...bosses, ...friends }
