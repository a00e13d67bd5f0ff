/*
 * Brings minions into battle for a player. `requestMinions` works out how many come and of which
 * type, runs the effects of a summon and calls `createMinion` once for each; `requestTotems` first
 * picks a totem and then takes the same path. `createMinion` settles place and uid, shows a flash
 * and spawns the minion when the flash calls back. Only the machine that decides creations acts on
 * a request; a guest repeats the result with the host's uid.
 */
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import { DailyChallengeType, FieldMoment, MinionType, PropertyType as P, TagType } from '@/data/vocab'
import { chance, has, holds, type Row, runRows, spendSummonBlessing, times, valueOf, when, wins } from '@/effects'
import { MinionController } from '@/enemies/minions/minion-controller'
import type { XY } from '@/engine'
import {
  AudioManager,
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  NetworkManager,
} from '@/managers'
import { decidesCreations, hasGuest } from './authority'
import type { CreateMinionParam } from './create-params'
import { summonFlash } from './markers'
import { insideMap, PLACE_TURNS, pointInRing, type Ring } from './placement'
import { spawnAt } from './spawn'

const MINION_RING: Ring = { inner: 100, spread: 200 }
/** Of the present hit points. */
const SUMMON_HURT_RATE = 0.3
const MINI_SPIDERS = [MinionType.MINI_EARTH_SPIDER, MinionType.MINI_CHARM_SPIDER]

/**
 * The type that may come instead, and the test that makes it a candidate for this player.
 */
type Substitute = readonly [MinionType, applies: (player: number) => boolean]

const byChance = (type: MinionType, property: P): Substitute => [type, (player) => wins(player, property)]

/** In order: a summon that has become a skeleton may then become an archer. */
const SUBSTITUTES: readonly (readonly [MinionType, readonly Substitute[]])[] = [
  [
    MinionType.NORMAL,
    [
      [MinionType.SKELETON, (player) => valueOf(player, P.MINION_REPLACE_BY_SKELETON) !== 0],
      byChance(MinionType.MAGA, P.CREATE_MINION_CHANGE_TO_MAGE),
      byChance(MinionType.WARRIOR, P.CREATE_MINION_CHANGE_TO_WARRIOR),
      byChance(MinionType.GUARD, P.CREATE_MINION_CHANGE_TO_GUARD),
      byChance(MinionType.EARTH_SPIDER, P.CREATE_MINION_CHANGE_TO_EARTH_SPIDER),
      byChance(MinionType.CHARM_SPIDER, P.CREATE_MINION_CHANGE_TO_CHARM_SPIDER),
    ],
  ],
  [
    MinionType.SKELETON,
    [
      byChance(MinionType.SKELETON_ARCHER, P.CREATE_SKELETON_CHANGE_TO_SKELETON_ARCHER),
      byChance(MinionType.SKELETON_MAGE, P.CREATE_SKELETON_CHANGE_TO_SKELETON_MAGE),
    ],
  ],
]

const TOTEMS = [
  [MinionType.TOTEM_FIRE, TagType.BURN],
  [MinionType.TOTEM_POISON, TagType.POISON],
  [MinionType.TOTEM_FREEZE, TagType.FREEZE],
  [MinionType.TOTEM_THUNDER, TagType.THUNDER],
] as const

/**
 * Runs once for each request, not for each minion. Only the first row scales with the count: a
 * damage of 5 with 3 summoned gives 15, while the challenge takes 30% of the present hit points
 * once, 30 out of 100.
 */
const onSummon: Row<{ player: number; count: number }>[] = [
  has(P.UNSOURCED_DAMAGE_BY_SUMMON, ({ player, count }, damage) =>
    CharaDataManager.Instance.unsourcedDamage(player, damage * count),
  ),
  chance(P.WILD_MAGIC_BY_SUMMON, ({ player }) => BattleObjectManager.Instance.shots.createWildMagic(player, 1)),
  when(
    () => CharaDataManager.Instance.hasChallengeId(DailyChallengeType.SUMMON_HURT),
    ({ player }) =>
      CharaDataManager.Instance.unsourcedDamage(player, SUMMON_HURT_RATE * CharaDataManager.Instance.getHp(player)),
  ),
]

function minionLimit(): number {
  return NetworkManager.Instance.isOnline()
    ? BattleConstConfig.MaxExistOnlineMinionNum
    : BattleConstConfig.MaxExistMinionNum
}

function summonCount(player: number, type: MinionType, asked: number): number {
  const chara = CharaDataManager.Instance
  // Additions come before the factors, so bonus minions are multiplied too: 2 asked, 1 added and
  // the doubling challenge give 6 when the blessing's factor is 1.
  let count = asked + chara.getSummonCountAdd(player)
  if (MINI_SPIDERS.includes(type)) count += valueOf(player, P.MINI_SPIDER_NUM_ADD)
  count *= spendSummonBlessing(player)
  if (chara.hasChallengeId(DailyChallengeType.SUMMON_NUM_DOUBLE)) count *= 2
  // The cap limits a single request; `createMinion` checks the field itself. VICE_DRAVOK comes
  // alone whatever the bonuses say.
  return type === MinionType.VICE_DRAVOK ? 1 : Math.min(count, minionLimit())
}

function substitute(player: number, asked: MinionType): MinionType {
  // Returns at once, so a hell dog takes no part in the table below.
  if (asked === MinionType.DOGGY && holds(player, P.SUMMON_DOG_CHANGE_TO_HELL_DOG)) return MinionType.HELL_DOG
  let type = asked
  for (const [replaced, substitutes] of SUBSTITUTES) {
    if (type !== replaced) continue
    // Each substitute is tested, so several can succeed together; the pick below then chooses
    // among them, and their order in the table gives no priority.
    const candidates = substitutes.filter(([, applies]) => applies(player))
    // Changing `type` inside the loop lets the next row match: NORMAL may become SKELETON in the
    // first row and SKELETON_MAGE in the second. With no candidate the type stays.
    type = Utils.randomPick(candidates, 1)[0]?.[0] ?? type
  }
  return type
}

/** With `isSummon` false it replaces a fallen minion: exactly one comes, and that one is not replaced in turn. */
export function requestMinions(
  summoner: number,
  asked: MinionType,
  askedCount: number,
  isSummon: boolean,
  center: XY | null,
): void {
  // A request for none ends before the bonuses, which could otherwise turn 0 into some.
  if (askedCount <= 0 || !decidesCreations()) return
  const count = isSummon ? summonCount(summoner, asked, askedCount) : 1
  // Decided once, so the whole group has one type. The count above was worked out from the asked
  // type, not from the substitute.
  const minionId = substitute(summoner, asked)
  const isGift = BattleProcessManager.Instance.isMultiPlayer() && holds(summoner, P.MINION_SEEN_AS_OTHER_CHARA)
  // From here on the minions belong to this player, who also bears the summon effects; count and
  // type still came from the summoner's own properties.
  const charaIndex = isGift ? CharaDataManager.Instance.getOtherCharaIndex(summoner) : summoner
  runSummonEffects(charaIndex, count)
  if (hasGuest()) NetworkManager.Instance.sendBattleFieldMoment(FieldMoment.SUMMON, charaIndex, count)
  // `canRevive` follows `isSummon`, which is what ends the chain after one replacement.
  times(count, () => createMinion({ charaIndex, minionId, canRevive: isSummon, center }, null))
}

/** On both machines, since each decides over its own player's hp and wild magic. */
export function runSummonEffects(player: number, count: number): void {
  runRows(onSummon, { player, count })
}

/** The totem of the element that the player's build has most of. */
export function requestTotems(player: number, count: number, center: XY | null): void {
  const anyWillDo = holds(player, P.SUMMON_RANDOM_TOTEM)
  // Zeros throughout make a tie of all four totems, so the pick below becomes an even draw.
  const tagCounts = TOTEMS.map(([, tag]) => (anyWillDo ? 0 : CharaDataManager.Instance.getTagNum(player, tag)))
  const most = Math.max(...tagCounts)
  // Ties are settled at random: with tag counts 2, 3, 3 and 0 either the poison or the freeze
  // totem comes. A player with none of these tags gets any of the four.
  const [[totem]] = Utils.randomPick(
    TOTEMS.filter((_, i) => tagCounts[i] === most),
    1,
  )
  requestMinions(player, totem, count, true, center)
}

/** `givenUid` is the host's id when a guest repeats a creation. */
export function createMinion(request: CreateMinionParam, givenUid: number | null): void {
  const world = BattleObjectManager.Instance
  const { charaIndex, minionId, canRevive } = request
  const owner = world.getCharaNode(charaIndex)
  // A minion joins `_minionObjs` in the callbacks below, so one that is still in its flash is not
  // counted here.
  if (!owner || BattleProcessManager.Instance.isGameProcessEnd() || world._minionObjs.length >= minionLimit()) return
  const data = BattleConfigDataManager.Instance.getMinionData(minionId)
  if (!data) return Logger.error('创建召唤物minionData为空, minionId', minionId)

  // A given place comes first, then the ring around the asked centre, then the ring around the
  // owner. `insideMap` is applied last, to a given place as well.
  const place = insideMap(
    request.createWorldPos ?? pointInRing(request.center ?? owner.worldPosition, MINION_RING, PLACE_TURNS),
  )
  // Drawn from the counter that enemies use too, so enemies and minions numbered here do not share
  // a uid.
  const uid = givenUid ?? world.getEnemyIncreasedId()
  summonFlash(place, () => {
    AudioManager.Instance.playSound('magic_cast_summon')
    spawnAt(`MinionObj_${minionId}`, 'ObjNode', MinionController, place, (minion, path) => {
      minion.initParam(uid, path, data, charaIndex)
      minion.setCanRevive(canRevive)
      minion.finishSetAllRevise()
      minion.createCollsionBody()
      world._minionObjs.push(minion)
    })
  })
  // Sent outside the flash callback, with place and uid already settled, so the guest has neither
  // to roll.
  if (hasGuest()) NetworkManager.Instance.sendCreateMinion(request, place, uid)
}
