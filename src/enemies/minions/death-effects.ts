/*
 * Carries out what follows a minion's normal death. afterDeath builds one trigger from the minion,
 * goes through the fixed steps of effect, sound, death count and skills, and then runs up to three
 * tables with that trigger: replacements, the rows of the minion's kind, and the rows for any
 * kind. The controller calls it before it ends the minion's life, so the rows can still read its
 * place, kind and owner.
 */
import { EffectType, HitSound, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  chance,
  flash,
  frenzy,
  has,
  hasten,
  healAmount,
  nearestEnemy,
  onRandomEnemies,
  type Row,
  roll,
  runRows,
  SIN_DEMON,
  shadowStrike,
  shieldOne,
  stats,
  times,
  valueOf,
  when,
  world,
} from '@/effects'
import { AudioManager, BattleProcessManager } from '@/managers'
import type { MinionController } from './minion-controller'
import { forTotems, isTurret, kindOf, type OnMinion, triggerOf } from './trigger'

const SKELETONS = [MinionType.SKELETON, MinionType.SKELETON_ARCHER, MinionType.SKELETON_MAGE]
/**
 * The base chance of a skeleton to return, to which SKELETON_RESUMMON_RATE_ADD is added: 0.2 from
 * the build makes it 0.5.
 */
const SKELETON_RETURN = 0.3

/** Summons exactly one minion, which gets no replacement when it dies. */
const replace = ({ player, minion }: OnMinion) =>
  world().createMinion(player, minion._minionData.getMinionId(), 1, false)
/**
 * Rounds up, so that a small share still heals: 0.02 of 120 HP is 2.4 and heals 3.
 */
const healWholeShare = (t: OnMinion, share: number) => healAmount(t, Math.ceil(share * stats().getMaxHp(t.player)))

/**
 * The rows do not exclude one another. A skeleton that wins its own roll and also
 * MINION_CREATE_ON_DEAD is replaced twice.
 */
const replacements: readonly Row<OnMinion>[] = [
  when(
    ({ minion, player }) =>
      SKELETONS.includes(kindOf(minion)) && roll(SKELETON_RETURN + valueOf(player, P.SKELETON_RESUMMON_RATE_ADD)),
    replace,
  ),
  when(isTurret, chance(P.TURRET_RESUMMON_BY_DEAD, replace)),
  chance(P.MINION_CREATE_ON_DEAD, replace),
]

const tinySpider: readonly Row<OnMinion>[] = [
  has(P.POISON_EXPLODE_BY_MINI_SPIDER, ({ player, place }) => world().shots.createPoisonExplodeBullet(player, place)),
  has(P.POISON_LAKE_BY_MINI_SPIDER, ({ player, place }) => world().shots.createPoisonLakeBullet(player, place)),
]

/**
 * The archer and the mage have no entry, so the skeleton's heal is not theirs, although all three
 * share the return roll. The totems are spread in last, so their rows would overwrite a totem
 * entry written above them.
 */
const byKind: Partial<Record<MinionType, readonly Row<OnMinion>[]>> = {
  [MinionType.MINI_ICE_MAN]: [({ player, place }) => world().shots.createIceBo(player, 1, place)],
  [MinionType.BEAR]: [({ player }) => world().shots.createFlash(player)],
  [MinionType.SKELETON]: [has(P.HEAL_MAX_HP_BY_SKELETON_DEAD, healWholeShare)],
  [MinionType.MAGA]: [
    has(P.CREATE_MAGIC_BULLET_BY_MAGE_DEAD, ({ player, place }, count) =>
      world().shots.createMagicBullet(player, count, 1, place),
    ),
  ],
  [MinionType.TURRET]: [
    onRandomEnemies(P.TURRET_SHADOW_STRIKE_BY_DEAD, shadowStrike),
    chance(P.TURRET_FLASH_BY_DEAD, flash),
    chance(P.TURRET_POISON_BY_DEAD, ({ player }) => world().poisonToAllEnemies(player)),
  ],
  [MinionType.MINI_EARTH_SPIDER]: tinySpider,
  [MinionType.MINI_CHARM_SPIDER]: tinySpider,
  ...forTotems([has(P.HEAL_MAX_HP_BY_TOTEM_DEAD, healWholeShare), has(P.HEAL_BY_TOTEM_DEAD, healAmount)]),
}

/**
 * These run after the rows of the kind. The full heal draws a minion three times, each draw on its
 * own, so the same one may come up again.
 */
const ofAnyKind: readonly Row<OnMinion>[] = [
  has(P.MINION_EXPLODE_ON_DEAD, ({ player, place }) => world().shots.createExplodeBullet(player, place)),
  has(P.RECREATE_MIFA_BALL_BY_MINION_DEAD, ({ player, place }) => world().shots.createMifaBall(player, 1, true, place)),
  has(P.SHADOW_ATTACK_BY_MINION_DEAD, ({ player }) => nearestEnemy(player)?.triggerShadowAttack(player)),
  chance(P.BAD_LUCK_MARK_BY_MINION_DEAD, ({ player }) =>
    world().createSignToRandomEnemies(player, 1, EffectType.BAD_LUCK_SIGN),
  ),
  has(P.MINION_FIRE_ON_DEAD, ({ player, place }) => world().shots.createFireBullet(player, place)),
  chance(P.GET_SHIELD_WHEN_MINION_DEAD, shieldOne),
  has(P.HEAL_BY_MINION_DEAD, healAmount),
  chance(P.SKILL_1801_CD_REDUCE, hasten(SkillName.LOTTERY)),
  chance(P.CRAZY_BY_MINION_DEAD, frenzy),
  chance(P.HEAL_MINION_FULL_BY_MINION_DEAD, () => times(3, healRandomMinion)),
  chance(P.CREATE_SIN_DEMON_BY_MINION_DEAD, () => BattleProcessManager.Instance.addCreateEnemyEvent(SIN_DEMON, 1)),
]

export function afterDeath(minion: MinionController): void {
  const trigger = triggerOf(minion)
  world().createEffect(0, EffectType.DEAD, minion)
  AudioManager.Instance.playSound(HitSound.BLOOD)
  stats().addMinionDeadNum(trigger.player)
  for (const skill of minion.skills) skill.onDead()
  // Only this table depends on _canRevive; a replacement that dies still sets off the two tables
  // below.
  if (minion._canRevive) runRows(replacements, trigger)
  // A kind without an entry gets an empty list, which leaves it with the common rows.
  runRows(byKind[kindOf(minion)] ?? [], trigger)
  runRows(ofAnyKind, trigger)
}

/**
 * A fraction of 1 heals up to the whole maximum. A draw that finds no minion or a dead one is
 * lost, not repeated.
 */
function healRandomMinion(): void {
  const minion = world().getRandMinionObj()
  if (minion && !minion.isDead()) minion.healHpInPercentage(1)
}
