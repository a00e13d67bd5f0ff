export { GuestTrial } from './as-guest'
export { CONTROLS, listClaims } from './claims'
export { LISTED } from './listed'
export { prove } from './prove'
/** @public For scripts outside the project. */
export { playRandomBuild } from './random-build'
/** @public */
export { SCENES } from './scenes'
export { SecondPlayer } from './second-player'
/** @public */
export { differs, record } from './stage'
