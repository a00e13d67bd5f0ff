// Everything that the rows promise, line by line.
import type { InventoryData, ModuleData, SkillData } from '@/data/records'
import { DAILY_RULES } from '@/data/records/daily-challenge-data'
import { CustomBlessType, CustomDifficultyType, DailyChallengeType, PropertyType } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { bootGame } from '../boot'
import { listFirstCards } from './first-cards'
import { joined, type Kit, type Line, linesOf } from './kit'
import { NEEDS, OPTION_NEEDS } from './needs'

export interface Claim {
  /** The member of its vocabulary; those of run options with a word before it. */
  name: string
  /** The rows that promise just this, such as "ability 101". */
  sources: string[]
  /** What is played with and without. */
  effect: Kit
  /** What both plays have besides, tried in turn: from the least to all that its record is offered with. */
  companies: Kit[]
  /** A whole card, for somebody who owns nothing but a character and its weapon. */
  isFirstCard?: boolean
}

/** No effect at all. If that changes a scene, the scene proves nothing. */
const CONTROL: Claim = { name: 'nothing', sources: [], effect: {}, companies: [{}] }
export const CONTROLS: readonly Claim[] = [CONTROL, { ...CONTROL, isFirstCard: true }]

type Passive = ModuleData | InventoryData

const config = () => BattleConfigDataManager.Instance

const kitOf = (record: Passive): Kit => ({ lines: linesOf(record.getProperties()) })

/** What a player owns by the time that a record is offered. */
function openerOf(isOpener: (record: Passive | SkillData) => boolean): Kit {
  const passive = [...config().getInventoryDataMap().values(), ...config().getModuleDataMap().values()].find(isOpener)
  const skill = [...config().getSkillDataMap().values()].find(isOpener)
  return joined(passive ? kitOf(passive) : {}, { skills: skill ? [skill.getSkillId()] : [] })
}

function lineClaims(source: string, lines: readonly Line[], least: Kit = {}, opener: Kit = {}): Claim[] {
  return lines.map((line) => {
    const [property] = line
    const most = joined(joined(least, opener), { lines })
    const others = { ...most, lines: most.lines?.filter(([other]) => other !== property) }
    const companies = [joined(least, NEEDS[property] ?? {}), others]
    return { name: PropertyType[property], sources: [source], effect: { lines: [line] }, companies }
  })
}

function talentClaims([id, talent]: [number, ModuleData]): Claim[] {
  const opener = openerOf((record) => record.getUnlockModuleIds().includes(id))
  return lineClaims(`talent ${id}`, linesOf(talent.getProperties()), {}, opener)
}

function abilityClaims([id, ability]: [number, InventoryData]): Claim[] {
  const evolved = [...config().getSkillDataMap().values()].find((skill) => skill.getEvoInventoryIds().includes(id))
  const opener = openerOf((record) => record.getUnlockInventoryIds().includes(id))
  return lineClaims(
    `ability ${id}`,
    linesOf(ability.getProperties()),
    evolved && { skills: [evolved.getSkillId()] },
    opener,
  )
}

function optionClaim(kind: string, id: number, member: string, effect: Kit): Claim {
  const name = `${kind}:${member}`
  return { name, sources: [`${kind} ${id}`], effect, companies: [OPTION_NEEDS[name] ?? {}] }
}

/** Lines with the same property and value are one claim. */
function merged(claims: Claim[]): Claim[] {
  const byEffect = new Map<string, Claim>()
  for (const claim of claims) {
    const key = JSON.stringify(claim.effect)
    const first = byEffect.get(key)
    first?.sources.push(...claim.sources)
    first?.companies.push(...claim.companies)
    if (!first) byEffect.set(key, claim)
  }
  return [...byEffect.values()]
}

export async function listClaims(): Promise<Claim[]> {
  await bootGame()
  const keys = <Key>(map: ReadonlyMap<Key, unknown>) => [...map.keys()]
  const effects = merged([
    ...[...config().getModuleDataMap()].flatMap(talentClaims),
    ...[...config().getInventoryDataMap()].flatMap(abilityClaims),
    ...[...config().getTagDataMap()].flatMap(([tag, row]) =>
      lineClaims(`tag ${tag}`, linesOf([...row.getLevelPropertiesMap().values()])),
    ),
    ...keys(config().getCustomBlessDataMap()).map((blessing) =>
      optionClaim('blessing', blessing, CustomBlessType[blessing], { blessing }),
    ),
    ...keys(config().getCustomDifficultyDataMap()).map((erosion) =>
      optionClaim('erosion', erosion, CustomDifficultyType[erosion], { erosion }),
    ),
    ...DAILY_RULES.map((dailyRule) => optionClaim('daily', dailyRule, DailyChallengeType[dailyRule], { dailyRule })),
  ])
  return [...effects, ...(await listFirstCards())]
}
