export { CONTROL, listClaims } from './claims'
export { LISTED } from './listed'
export { prove } from './prove'
export { record } from './stage'
