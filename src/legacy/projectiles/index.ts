export * from './anim-event-transmitter'
export * from './areas'
export * from './binded-motion-streak'
export * from './bows'
export {
  BulletAdvancedLightingChainController,
  BulletLightingChainController,
  BulletLightingChainExController,
} from './chains'
export { BulletDaggerController, type DaggerParam } from './dagger'
export * from './enemy-rotate-blade'
export * from './flyers'
export * from './guards'
export * from './halos'
export {
  BulletAdvancedThunderExSubController,
  BulletAdvancedThunderSubController,
  BulletDropSwordDownController,
  BulletRotateBladeEffectController,
  BulletSkyFireBallDownController,
  BulletThunderExSubController,
  BulletThunderSubController,
  EffectBurstController,
  EffectEliteBossCircle,
  EffectKillAddProperty,
  EquipFenghuangEffectController,
} from './marks'
export * from './rings'
export * from './slashes'
export * from './strikes'
export * from './thrown'
export * from './waves'
