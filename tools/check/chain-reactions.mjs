// What feeds itself must die out. Blasts leave flames that end in blasts; a mark heals, healing strikes, a strike marks.
// With every copy bought and the classes of any two characters, each generation of events must be smaller than the last.
import { abilityKind } from './content.mjs'
import { copiesOf } from './items.mjs'

const GROWTH_LIMIT = 0.98
const GENERATIONS = 60
const SETTLING_GENERATIONS = 20

/** [cause, result, results per cause]. A new effect that causes another belongs here. */
function linksOf(P, count) {
  const share = (type) => count(type) / 100
  const has = (type) => (count(type) > 0 ? 1 : 0)
  const shadows = 1 + count(P.DARKNESS_EXTRA_TRIGGER) + share(P.SHADOW_DAMAGE_TRIGGER_MORE_FOR_EACH_SKILL) * 7
  const jumps = 4 + count(P.LIGHTING_CHAIN_BOUNCE_ADD)
  const blasts = 1 + Math.min(share(P.CREATE_EXPLODE_AGAIN), 1)
  const heals = 3 * (1 + count(P.HEAL_NUM_ADD)) * 0.5
  return [
    [
      'shadow',
      'hit',
      shadows *
        (share(P.SOLID_DAMAGE_BY_SHADOW_DAMAGE) +
          has(P.EXTRA_BLEED_DAMAGE_BY_SHADOW_DAMAGE_ON_BLEED_ENEMY) +
          0.5 * has(P.DAMAGE_BY_NON_NORMAL_DAMAGE_BASE_DODGE_RATE)) +
        share(P.CHAOS_DAMAGE_BY_SHADOW_ATTACK),
    ],
    [
      'shadow',
      'shadow',
      shadows *
        (share(P.SLOW_DOWN_BY_SHADOW_DAMAGE) * has(P.SHADOW_ATTACK_BY_SLOW) +
          share(P.HORROR_BY_SHADOW_DAMAGE) * has(P.SHADOW_ATTACK_BY_HORROR)),
    ],
    ['shadow', 'heal', shadows * share(P.HEAL_BY_SHADOW_DAMAGE)],
    ['shadow', 'mark', shadows * share(P.THUNDER_SIGN_BY_SHADOW_DAMAGE)],
    [
      'hit',
      'shadow',
      share(P.SHADOW_DAMAGE_BY_NOT_SHADOW_DAMAGE) +
        share(P.SHADOW_DAMAGE_WHEN_ENEMY_STUN) +
        share(P.SHADOW_DAMAGE_BY_NON_SHADOW_DAMAGE_TO_LOWER_HP_ENENY),
    ],
    ['hit', 'mark', share(P.EXPLODE_SIGN_BY_NORMAL_DAMAGE)],
    ['thunder', 'thunder', share(P.CREATE_THUNDER_AGAIN)],
    ['thunder', 'chain', share(P.CREATE_LIGHTING_CHAIN_BY_THUNDER)],
    ['chain', 'thunder', jumps * share(P.CREATE_THUNDER_BY_LIGHTING_CHAIN)],
    ['thunder', 'flame', share(P.CREATE_FIRE_BY_THUNDER)],
    ['flame', 'thunder', share(P.CREATE_THUNDER_BY_FIRE_DISAPPER)],
    ['thunder', 'blast', share(P.EXPLODE_BY_THUNDER)],
    ['chain', 'blast', jumps * share(P.CREATE_EXPLODE_BY_LIGHTNING_CHAIN)],
    ['thunder', 'burn', 3 * share(P.BURN_TRIGGER_BY_THUNDER_DAMAGE)],
    ['chain', 'burn', jumps * share(P.BURN_TRIGGER_BY_THUNDER_DAMAGE)],
    ['burn', 'thunder', share(P.CREATE_THUNDER_BY_BURN)],
    ['blast', 'flame', blasts * share(P.CREATE_FIRE_BY_EXPLODE)],
    ['flame', 'blast', share(P.CREATE_EXPLODE_BY_FIRE_DEAD)],
    ['heal', 'shadow', has(P.SHADOW_ATTACK_BY_HEAL)],
    ['heal', 'wave', share(P.CREATE_BACK_POWER_BO_BY_HEAL)],
    ['wave', 'heal', share(P.HEAL_BY_BACK_POWER_BO)],
    ['heal', 'mark', 3 * share(P.CRIT_SIGN_RANDOM_BY_HEAL)],
    ['mark', 'heal', has(P.HEAL_BY_SIGN)],
    ['heal', 'hurt', share(P.HEAL_SEEM_AS_UNSOURCED_DAMAGE)],
    [
      'hurt',
      'heal',
      share(P.RECOVER_HP_ON_DAMAGED) +
        share(P.HEAL_MAX_HP_WHEN_DAMAGED) +
        0.2 * has(P.HEAL_HP_WHEN_DAMAGED) +
        share(P.UNSOURCED_DAMAGE_CHANGE_TO_HEAL),
    ],
    ['heal', 'heal', share(P.HEAL_CHANGE_TO_BLEED_RANDOM) * heals * share(P.HEAL_WHEN_BLEED_TRIGGER)],
    ['mark', 'mark', share(P.CREATE_SAME_SIGN_TO_RANDOM_ENEMY)],
    ['mark', 'hit', has(P.SOLID_DAMAGE_BY_CREATE_SIGN) + has(P.DAMAGE_FOR_EVERY_SIGN)],
    [
      'coin',
      'coin',
      (1 + count(P.EXTRA_MONEY_CREATE)) *
        (share(P.CREATE_MONEY_RANDOM_BY_COLLECT_MONEY) +
          (share(P.CREATE_COIN_BULLET_BY_COLLECT_MONEY) + 3 * share(P.CREATE_MONEY_BULLET_BY_CREATE_EXTRA_MONEY)) *
            (share(P.CREATE_MONEY_BY_COIN_BULLET_FIRST_HIT) + share(P.CREATE_MONEY_BY_BULLET_FIRST_HIT))),
    ],
    ['coin', 'treasure', share(P.CREATE_TREASURE_BY_COLLECT_COIN)],
    [
      'treasure',
      'treasure',
      share(P.CREATE_TREASURE_BY_COLLECT_TREASURE) + 0.5 * share(P.CREATE_TREASURE_BOUNY_BY_COLLECT_TREASURE),
    ],
    ['wild', 'wild', share(P.WILD_MAGIC_AGAIN) + share(P.WILD_MAGIC_CAST_AGAIN_BUT_FAIL_UNSOURCED_DAMAGE)],
    ['wild', 'summon', 0.1],
    ['summon', 'wild', share(P.WILD_MAGIC_BY_SUMMON)],
    [
      'summon',
      'summon',
      share(P.CREATE_SIN_DEMON_BY_MINION_DEAD) * share(P.SUMMON_MINION_BY_SIN_DEMON_DEAD) +
        share(P.MINION_CREATE_ON_DEAD),
    ],
    ['emote', 'hit', 1],
    [
      'emote',
      'emote',
      30 * has(P.DAMAGE_ALL_STUN_ENEMY_BY_EMOJI) * (1 + has(P.EMOJI_SEEM_DOUBLE)) * share(P.AUTO_EMOJI_WHEN_CRIT),
    ],
    ['claw', 'claw', share(P.CLAW_AGAIN)],
    ['orb', 'orb', share(P.CREATE_MIFA_BALL_BY_ENEMY_KILLED_BY_MIFA_BALL) + share(P.CREATE_MIFA_BALL_BY_MIFA_BALL)],
  ]
}

/** The factor from one generation to the next once it has settled, and the event that leads. */
function growthOf(allLinks) {
  const links = allLinks.filter(([, , weight]) => weight > 0)
  let events = Object.fromEntries(
    links.flatMap(([cause, result]) => [
      [cause, 1],
      [result, 1],
    ]),
  )
  let logarithms = 0
  let leader
  for (let generation = 0; generation < GENERATIONS; generation++) {
    const next = {}
    for (const [cause, result, weight] of links) next[cause] = (next[cause] ?? 0) + weight * (events[result] ?? 0)
    const most = Math.max(0, ...Object.values(next))
    if (most === 0) return { factor: 0 }
    leader = Object.keys(next).find((event) => next[event] === most)
    for (const event in next) next[event] /= most
    events = next
    if (generation >= SETTLING_GENERATIONS) logarithms += Math.log(most)
  }
  return { factor: Math.exp(logarithms / (GENERATIONS - SETTLING_GENERATIONS)), leader }
}

function addLines(totals, lines, copies = 1) {
  for (const { PropertyType, PropertyValues } of lines) {
    totals[PropertyType] = (totals[PropertyType] ?? 0) + Math.max(...PropertyValues) * copies
  }
  return totals
}

/** What shops, talents and tags give together. */
function everythingBought({ talents, abilities, tags }) {
  const totals = addLines({}, [
    ...talents.flatMap((row) => row.Properties),
    ...tags.flatMap((row) => row.TagProperties),
  ])
  for (const row of abilities) {
    if (['ordinary', 'treasure'].includes(abilityKind(row.InventoryId))) addLines(totals, row.Properties, copiesOf(row))
  }
  return totals
}

/** The two classes that a run can end with. A character without a second stage draws both from the first. */
function classPairsOf({ RoleClassInventoryIds: classes }) {
  const firstStage = classes.map((entry) => entry.Stage1)
  return classes.flatMap(({ Stage1, Stage2 }) =>
    (Stage2.length > 0 ? Stage2 : firstStage).map((second) => [Stage1, second]),
  )
}

/** The class pairs of every character that differ in the given effects. */
function buildsOf({ characters, abilities }, effects) {
  const linesById = new Map(
    abilities.map((row) => [row.InventoryId, row.Properties.filter((line) => effects.has(line.PropertyType))]),
  )
  const builds = new Map()
  for (const character of characters) {
    for (const classes of classPairsOf(character)) {
      const owned = [...classes, character.InitInventoryIdAndNums[0][0]]
      const totals = addLines(
        {},
        owned.flatMap((id) => linesById.get(id) ?? []),
      )
      builds.set(character.RoleType + JSON.stringify(totals), { role: character.RoleType, classes, totals })
    }
  }
  return [...builds.values()]
}

export function checkChainReactions(content, findings, { PropertyType: P }) {
  const bought = everythingBought(content)
  const linked = new Set()
  linksOf(P, (type) => linked.add(type).size)
  const builds = buildsOf(content, linked)

  let worst = { factor: 0 }
  for (const first of builds) {
    for (const second of [{ classes: [], totals: {} }, ...builds.filter((build) => build.role > first.role)]) {
      const growth = growthOf(
        linksOf(P, (type) => (bought[type] ?? 0) + (first.totals[type] ?? 0) + (second.totals[type] ?? 0)),
      )
      if (growth.factor > worst.factor) worst = { ...growth, classes: [...first.classes, ...second.classes] }
    }
  }

  const bad = findings.at('abilities.json', 'all together')
  const verdict = `what feeds itself grows by ${worst.factor.toFixed(2)} (most at: ${worst.leader}; classes ${worst.classes})`
  if (worst.factor >= GROWTH_LIMIT) bad(`${verdict}; it must stay below 1`)
  else bad.remark(verdict)
  bad.unless(bought[P.KINDNESS_ADD] === 6, 'the Merit must add up to 6: the win by kindness needs every copy')
  bad.unless(bought[P.SUMMON_VICE_DRAVOK_ON_DAY_START] >= 5, 'the seals must reach 5')
}
