export * from './boot'
