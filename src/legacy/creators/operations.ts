// Every function that is exported from here becomes a method of the factory.
export * from './dispatch'
export * from './elements'
export * from './equipment'
export * from './fans'
export * from './lightning'
export * from './skills'
export * from './swings'
export * from './swords'
