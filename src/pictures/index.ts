export { battlePages, type FightCast, fightPages, heroPage, possibleShots } from './battle-pages'
export { crowdLook, wearLook } from './crowd-looks'
export { FOOT_DROP, figureNode, figureSize, GRIP_BACK, tombNode } from './figures'
export { costumeFrame, numberFont, shotFrame, shotNode, shotOf } from './shots'
