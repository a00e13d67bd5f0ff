import type { Node, PrefabTable } from '@/engine'

/** The keys of every pooled battle prefab by folder; "Name2..4" stands for Name2, Name3 and Name4. */
const KEYS_BY_FOLDER: Record<string, string> = {
  'damage_text/prefab': `
    DamageObj_101..112 DamageObj_201..203 DamageObj_301 DamageObj_302 DamageObj_309..320`,
  'chara/prefab': `
    CharaObj_101..127 EnemyObj_101..104 EnemyObj_201..204 EnemyObj_301..304 EnemyObj_401..404 EnemyObj_501..504
    EnemyObj_601..604 EnemyObj_701..704 EnemyObj_801 EnemyObj_901..904 EnemyObj_6601..6603 EnemyBossObj_8801..8817
    MinionObj_9901..9924`,
  'chara_effect/prefab': `
    CharaLevelUpEffect EnemyDeadEffect EnemyDeadEffect_s EnemyOnHitEffect BlockBulletEffect EnemySpeedUpEffect
    EnemySlowEffect EnemyBurnEffect EnemyPoisonEffect EnemyBleedEffect EnemyStunEffect EnemyHorrorEffect
    EnemyFreezeEffect EnemyQTEEffect EnemyPrepareSignEffect EnemyHealEffect EnemyCritSignEffect EnemyOxSignEffect
    CharaNameEffect EnemyPoisonSignEffect EnemyTogetherSignEffect EnemyAngrySignEffect EnemyShieldEffect
    EnemyThunderSignEffect EnemyCurseSignEffect EnemyMinionSignEffect EnemyBadLuckSignEffect EnemyExplodeSignEffect
    EnemyRevengeSignEffect CharaReviveEffect EffectShadowEffect SummonEffect CharaMoveDustEffect
    CharaSprintDustEffect`,
  'bullet_warning/prefab': `
    BattleWarningLineController BattleWarningLineBigController BattleWarningCircleController
    BattleWarningBossController`,
  'loot/prefab': `
    LootObj_1_1..4 LootObj_2_1 LootObj_3_1 LootObj_4_1 LootObj_ShadowEffect`,
  'battle_remain/prefab': `
    BattleRemainBlood_1..7 BattleRemainBlood_s_1..7 BattleRemainExplode_1..5 BattleRemainFreeze_1..3
    BattleRemainFire_1..5`,
  'enemy_bullet/prefab': `
    EnemyBulletMoveAttackObj EnemyBulletMoveAttackObj2..8 EnemyBulletGlostFireFrontObj EnemyBulletGlostFireLockObj
    EnemyBulletGlostFireStayObj EnemyBulletOutInObj EnemyBulletCurseSwordObj EnemyBulletAccBallObj
    EnemyBulletSlowAccObj EnemyBulletShiftObj EnemyBulletExplodeBallObj EnemyBulletSpearObj EnemyBulletGlostObj
    EnemyBulletFollowFireBallObj EnemyBulletFlowerObj EnemyBulletFireStoneObj EnemyBulletBounceFireBallObj
    EnemyBulletMeleeSickleObj EnemyBulletSlashObj EnemyBulletSlashObj2 EnemyBulletFollowSwordObj
    EnemyBulletExplodeObj EnemyBulletAccAttackObj EnemyBulletFollowAttackObj EnemyBulletBounceAttackObj
    EnemyBulletRotateAttackObj`,
  'enemy_bullet/prefabDown': `
    EnemyBulletFlyUpToGroundObj EnemyBulletGroundSpikeObj EnemyBulletGroundFireObj EnemyBulletDeadPoisonObj`,
  'bullet/prefab': `
    BulletBulletObj_1 BulletBulletObj_2 BulletBulletObj2_1 BulletBulletObj2_2 BulletBulletObj3_1 BulletBulletObj3_2
    BulletBulletObj4_1 BulletBulletObj4_2 BulletBulletObj5_1 BulletBulletObj6_1 BulletBulletObj7_1 BulletBulletObj8_1
    BulletBulletObj9_1 BulletSpearObj BulletSpearObj2 BulletMiniArrowObj BulletMiniArrowObj2 BulletArrowObj_1..10
    BulletArrowObj2_1..8 BulletIceArrowObj BulletIceArrowObj2 BulletTripleBladeObj_1..3 BulletTripleBladeObj2_1..3
    BulletShortFireObj BulletShortFireObj2 BulletShortFireObj3 BulletRecycleDaggerObj BulletRecycleDaggerObj2
    BulletRecycleDaggerObj3 BulletMagicBallObj_1..8 BulletFlyCircleObj BulletFlyCircleObj2..4 BulletBloodBladeObj
    BulletPoisonBlowGunObj BulletPoisonBlowGunObj2..4 BulletBounceShurikenObj BulletBounceShurikenObj2
    BulletBounceShurikenObj3 BulletAutoDaggerObj BulletMagicArrowObj BulletMagicArrowObj2 BulletMagicArrowObj3
    BulletBubbleObj_1..6 BulletIceSpearObj BulletIceSpearObj2 BulletCurseHeadObj BulletShadowSickleObj
    BulletShadowSickleObj_2 BulletLaserObj BulletLaserObj2 BulletLaserObj3 BulletThunderTornadoObj
    BulletThunderTornadoObj2 BulletIceBallObj_1..4 BulletIceBoomObj BulletIceBoomObj2 BulletPoisonDaggerObj
    BulletPoisonDaggerObj2 BulletPoisonDaggerObj3 BulletSpinBladesObj BulletSpinBladesObj2 BulletSpinBladesObj3
    BulletBoomerangObj BulletBoomerangObj2 BulletBoomerangObj3 BulletYoyoObj BulletYoyoObj2 BulletYoyoObj3
    BulletMolotovObj BulletExplodeIceObj BulletExplodePoisonObj BulletBloodExplodeObj BulletExplodeObj
    BulletPoisonSmokeObj BulletFlyShieldObj BulletFlyShieldObj2 BulletMoneyObj BulletMoneyObj2..4
    BulletMagicBulletObj BulletMagicBulletObj2 BulletHolyBoObj BulletHolyBoObj2..6 BulletEvilFireBoObj
    BulletFriendBallObj BulletFriendBallObj2 BulletChainBattleCryObj BulletChainBattleCryObj2
    BulletChainBattleCryObj3 BulletCurseFireObj BulletThunderBallObj BulletJudgementSwordObj BulletJudgementSwordObj2
    BulletJudgementSwordObj3 BulletStarDropObj BulletPhantomObj BulletDeadGodAttackObj BulletSkeletonArrowObj
    BulletSkeletonArrowObj2 BulletBleedAttackObj`,
  'bullet/prefab2': `
    BulletCurseExplodeObj BulletMoonObj BulletMoonObj2..4 BulletThunderStaffObj BulletThunderStaffObj2..4
    BulletThunderObj BulletThunderObj2 BulletThunderObj3 BulletFireBallObj BulletFireBallExplodeObj
    BulletWindArrowObj BulletHadoukenObj BulletUltraHadoukenObj BulletShoryukenLObj BulletShoryukenRObj
    BulletUltraShoryukenLObj BulletUltraShoryukenRObj BulletBigBladeObj BulletBigBladeObj2 BulletRollRockObj
    BulletPhoenixObj BulletExplodeFuObj BulletExplodeFuObj2..4 BulletEndlessDaggerObj BulletEndlessDaggerObj2..6
    BulletFollowSwordObj BulletFollowSwordObj2..5 BulletMiniStarObj BulletMiniStarObj2..7 BulletButterflyObj
    BulletButterflyObj2..4 BulletMoneyFingerObj_1..4 BulletGrenadeObj BulletGrenadeObj2..4 BulletBossRotateObj
    BulletLightingChainObj BulletLightingChainObj2..6 BulletClawObj BulletWarriorSwordAttackObj`,
  'bullet/prefab3': `
    BulletThunderObj4..7 BulletHolyNovaObj BulletShadowSlashObj BulletLazerObj BulletLazerSubObj BulletSpikeBallObj
    BulletSpikeBallObj2..4 BulletStabSwordObj BulletTimeBladeObj BulletTimeBladeObj2 BulletBaseballBatObj
    BulletBaseballBallObj BulletWarFlagObj BulletWarFlagObj2 BulletCristalBallObj BulletCristalBallObj2..4
    BulletSakuraObj BulletSakuraObj2..4 BulletWrenchObj BulletWrenchObj2..5`,
  'bullet/prefab4': `
    BulletRainbowSwordObj BulletAngelSwordObj BulletAngelSwordObj2..5 BulletHellAxeObj BulletBlackSwordObj
    BulletBlunderbussObj BulletBlunderbussObj2 BulletBlunderbussObj3 BulletHolyHeapObj1..3 BulletHolyHeapObj21..23
    BulletIceStaffObj BulletIceStaffSubObj BulletMagicHornObj BulletMagicHornObj2 BulletWindAttackObj
    BulletWindAttackObj2 BulletWindAttackObj3 BulletMifaBallObj BulletMifaBallObj2..5`,
  'bullet/prefab5': `
    BulletMaceObj BulletMaceObj2 BulletChaosStoneObj BulletChaosStoneObj2 BulletMagicBlastObj BulletMagicBlastObj2
    BulletMagicBlastExplodeObj BulletMagicBlastExplodeObj2 BulletMultiRotateBladeObj BulletMultiRotateBladeObj2`,
  'bullet/prefab6': `
    BulletMaceObj3 BulletMaceObj4 BulletVampireObj BulletVampireObj2..4 BulletGodSwordObj BulletGodSwordObj2..7
    BulletGoldDaggerObj BulletGoldDaggerObj2 BulletGoldDaggerObj3 BulletMoonDaggerObj BulletMoonDaggerObj2
    BulletMoonDaggerObj3 BulletFutureSwordObjR BulletFutureSwordObjR2..4 BulletFutureSwordObjM
    BulletFutureSwordObjM2..4 BulletReflectBulletObj BulletReflectBulletObj2 BulletReflectBulletObj3
    BulletRotateBladeObj BulletRotateBladeObj2..5 BulletShadowFlashObj`,
  'bullet/prefab_down': `
    BulletHolyShieldObj BulletHolyShieldObj_2 BulletHolyShieldObj_3 BulletHummerObj BulletHummerObj2
    BulletBigShieldObj BulletBigShieldObj2..4 BulletIconStickObj BulletIconStickObj2..4 BulletDragonStaffObj
    BulletDragonStaffObj2 BulletDragonStaffObj3 BulletFireObj BulletBlackHoleObj BulletDoomBookObj BulletDoomBookObj2
    BulletDoomBookObj3 BulletPoisonObj BulletBackPowerBoObj BulletBackPowerBoObj2..5 BulletMagicBoObj BulletFireBoObj
    BulletIceBoObj BulletSlowDownAreaObj BulletShadowAreaObj BulletEnemyAreaBuffObj BulletEnemyAreaShieldObj
    BulletEnemyAreaHealObj`,
}

function expand(entry: string): string[] {
  const range = /^(.*?)(\d+)\.\.(\d+)$/.exec(entry)
  if (!range) return [entry]
  const first = Number(range[2])
  return Array.from({ length: Number(range[3]) - first + 1 }, (_, i) => `${range[1]}${first + i}`)
}

/** Resource key to prefab path. The path is also the key of the prefab's pool. */
export const BATTLE_OBJ_RESOURCE_NAME_MAP: ReadonlyMap<string, string> = new Map(
  Object.entries(KEYS_BY_FOLDER).flatMap(([folder, entries]) =>
    entries
      .trim()
      .split(/\s+/)
      .flatMap(expand)
      .map((key) => [key, `module/${folder}/${key}`] as const),
  ),
)

/** A key without a row answers itself, so that the load which then fails names it. */
export function resourcePath(key: string): string {
  return BATTLE_OBJ_RESOURCE_NAME_MAP.get(key) ?? key
}

export function resourceKeys(prefix: string): string[] {
  return [...BATTLE_OBJ_RESOURCE_NAME_MAP.keys()].filter((key) => key.startsWith(prefix))
}

/** The prefab rows of a family whose members are all made by one builder. */
export function prefabsByKey(keys: readonly string[], build: (key: string) => Node): PrefabTable {
  return Object.fromEntries(keys.map((key) => [resourcePath(key), () => build(key)]))
}
