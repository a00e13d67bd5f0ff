export * from './boot'
export * from './battle'
export * from './quiet-field'
export * from './stage'
