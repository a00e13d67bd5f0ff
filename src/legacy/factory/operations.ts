// Every function that is exported from here becomes a method of the factory.
export * from '../creators/operations'
export * from '../foes/operations'
export * from './chara'
export * from './deletion'
export * from './queries'
export * from './set-up'
export * from './upkeep'
