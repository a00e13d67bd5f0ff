export * from './anim-event-transmitter'
export * from './areas'
export * from './binded-motion-streak'
export * from './bows'
export { BulletDaggerController, type DaggerParam } from './dagger'
export * from './enemy-rotate-blade'
export * from './flyers'
export * from './guards'
export * from './halos'
export * from './rings'
export * from './slashes'
export * from './strikes'
export * from './thrown'
export * from './waves'
export {
  BulletLightingChainController,
  BulletAdvancedLightingChainController,
  BulletLightingChainExController,
} from './chains'
export {
  BulletThunderSubController,
  BulletThunderExSubController,
  BulletAdvancedThunderSubController,
  BulletAdvancedThunderExSubController,
  BulletSkyFireBallDownController,
  BulletDropSwordDownController,
  BulletRotateBladeEffectController,
  EquipFenghuangEffectController,
  EffectBurstController,
  EffectEliteBossCircle,
  EffectKillAddProperty,
} from './marks'
