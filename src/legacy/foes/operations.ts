// Every function that is exported from here becomes a method of the factory.
export * from './effects/creators'
export * from './enemies/creation'
export * from './items/creators'
export * from './loot/placement'
export * from './patterns/areas'
export { createEnemyBullet } from './patterns/dispatch'
export { createEnemySkillController } from './skills/table'
