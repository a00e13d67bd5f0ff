// What tools see of the game: the headless build exports it, and a page offers it as `window.quorvane`.
export { Utils } from '@/core/utils'
export * from '@/data/vocab'
export * from '@/engine'
export * from '@/managers'
export { manifest } from '@/pictures/manifest'
export { screenMiddleOf } from '@/platform/headless/runner'
export { prefabTables } from '@/prefab-index'
