export * from './battle'
export * from './boot'
export * from './quiet-field'
export * from './stage'
