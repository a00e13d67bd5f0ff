export { battlePages, heroPage } from './battle-pages'
export { FOOT_DROP, figureNode, figureSize, GRIP_BACK, tombNode } from './figures'
export { addShot, costumeFrame, numberFont, type Shot, type ShotOptions, shotFrame, shotNode, shotOf } from './shots'
export { crowdLook, wearLook } from './crowd-looks'
