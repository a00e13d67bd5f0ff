// Builds that nobody planned, on a late day: the game must bear whatever the shops can add up to.

import { BattleConfig } from '@/data/config/battle-config'
import { EventKey, InstanceDifficulty, type TagType } from '@/data/vocab'
import { stats, world } from '@/effects'
import { Random } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager, DataManager, EventManager, GameManager } from '@/managers'
import type { MemoryStorage } from '@/platform/headless/memory-storage'
import type { Runner } from '@/platform/headless/runner'
import { BOSS_RUSH, CHAPTERS, jumpToDay, keepScreensShut, startBattle } from '../battle'
import { bootGame } from '../boot'
import * as act from './acts'
import { fingerprint, seeField } from './sight'

/**
 * The position in this list matters, because `playRandomBuild` picks from it by seed.
 */
const INSTANCES = [...CHAPTERS, BOSS_RUSH]
/** A little more than a whole run brings. */
const RUN = { skills: 7, talents: 8, abilities: 45, copies: 3 }
const FPS = 60

interface BuildReport {
  what: string
  /** Empty when all went well. */
  faults: string[]
  /**
   * The longest that one frame took, with the inputs and revivals before its step.
   */
  worstFrameMs: number
  mostShots: number
  mostMinions: number
}

const config = () => BattleConfigDataManager.Instance

/**
 * Has a generator of its own, so the rolls of a battle do not shift what is bought. The choices
 * come from one sequence: one more draw in the middle changes all later ones for the same seed.
 */
class Shopper {
  private readonly random: Random

  constructor(seed: number) {
    this.random = new Random(seed)
  }

  /**
   * Both ends can come up. `between(3, 6)` draws from 3 to 7 and rounds down, which gives 3, 4, 5
   * or 6.
   */
  between(least: number, most: number): number {
    return Math.floor(this.random.randomInRange(least, most + 1))
  }

  /**
   * Draws without putting back, from a copy, so nothing comes twice and the caller's options stay
   * whole. If more are asked for than there are, all come, in random order.
   */
  some<T>(options: Iterable<T>, count: number): T[] {
    const rest = [...options]
    return Array.from(
      { length: Math.min(count, rest.length) },
      () => rest.splice(this.between(0, rest.length - 1), 1)[0],
    )
  }

  /** With tags, everything that carries one of them. */
  equip(player: number, tags: readonly TagType[]): void {
    const choose = <T extends { getTagTypes(): readonly TagType[] }>(all: ReadonlyMap<number, T>, count: number) =>
      tags.length > 0
        ? [...all].filter(([, item]) => tags.some((tag) => item.getTagTypes().includes(tag)))
        : this.some(all, count)
    const learnable = [...config().getSkillDataMap()].filter(([, skill]) => skill.getEvoInventoryIds().length > 0)
    // With tags, `choose` returns all that match, so the outer `some` holds the skills to seven.
    // Talents and abilities have no such limit there.
    for (const [id, skill] of this.some(choose(new Map(learnable), RUN.skills), RUN.skills)) {
      stats().buySkill(player, id, true, this.between(3, 6))
      for (const evolution of this.some(skill.getEvoInventoryIds(), 3)) stats().buyInventory(player, evolution, true)
    }
    for (const [id] of choose(config().getModuleDataMap(), RUN.talents))
      stats().upgradeModule(player, id, true, this.between(1, 5))
    // Evolutions are taken out of the common pool, so that each is bought only along with a skill
    // that leads to it.
    const evolutions = new Set(learnable.flatMap(([, skill]) => skill.getEvoInventoryIds()))
    const abilities = [...config().getInventoryDataMap()].filter(([id]) => !evolutions.has(id))
    for (const [id] of choose(new Map(abilities), RUN.abilities))
      stats().buyInventory(player, id, true, this.between(1, RUN.copies))
  }
}

async function boot(seed: number, storage?: MemoryStorage): Promise<Runner> {
  const runner = await bootGame({ seed, storage })
  keepScreensShut()
  // Set again after every boot, also the one that resumes a saved battle.
  DataManager.Instance.hasUnlocked = () => true
  return runner
}

async function fight(runner: Runner, seconds: number, report: BuildReport): Promise<void> {
  const { clock } = runner.platform
  // Six seconds are 360 frames, with sprints at 90, 180, 270 and 360. The loop stops early when
  // the game ends the battle.
  for (let frame = 1; frame <= seconds * FPS && !BattleProcessManager.Instance.isGameProcessEnd(); frame++) {
    const start = clock.precise()
    if (frame % 90 === 0) act.sprint()
    if (frame % 50 === 0) act.emote()
    // Nobody stays dead, so a weak build also gets through its whole time.
    for (const chara of act.charas()) chara.revive()
    if (frame % FPS === 0) world().createAllBossCollsionBody()
    await runner.step(1 / FPS)
    report.worstFrameMs = Math.max(report.worstFrameMs, clock.precise() - start)
    report.mostShots = Math.max(report.mostShots, world()._bulletObjs.length)
    report.mostMinions = Math.max(report.mostMinions, world().getMinionNum())
    // Throws when a number on the field has become NaN.
    if (frame % 10 === 0) fingerprint(seeField())
  }
}

/** What the players own, have gained and add up to, one fact a line. */
function buildFacts(): Set<string> {
  // Zeros are left out, so an entry that is missing and one that is 0 count as the same. Ten
  // digits hide rounding noise: 0.1 + 0.2 and 0.3 both read 0.3000000000.
  const facts = stats()['run'].players.flatMap((player) => {
    const tables = {
      skill: player.skills.levels,
      talent: player.talents.levels,
      ability: player.abilities.levels,
      gain: player.foreverValues,
      sum: player.values,
      purse: [player.money, player.influence],
    }
    return Object.entries(tables).flatMap(([name, table]) =>
      [...table.entries()]
        .filter(([, value]) => value !== 0)
        .map(([key, value]) => `player ${player.index}, ${name} ${key}: ${value.toPrecision(10)}`),
    )
  })
  return new Set(facts)
}

/**
 * Compares the build just before saving with the build that a second boot loads from the same
 * storage. The errors of the first runner are copied before that boot, as the resumed one reports
 * its own.
 */
async function saveAndResume(runner: Runner, seed: number): Promise<string[]> {
  const saved = buildFacts()
  DataManager.Instance.saveUnfinishedBattleData()
  runner.hide()
  const faults = [...runner.platform.errors]
  const resumed = await boot(seed, runner.platform.storage)
  // Stays empty if the event does not come, and then every saved fact is reported as lost. The
  // listener must be in place before `continueBattle`.
  let loaded = new Set<string>()
  // Before the next morning adds to the build.
  EventManager.Instance.once(EventKey.BATTLE_ACTIVE_CHARA, () => (loaded = buildFacts()), null)
  GameManager.Instance.continueBattle()
  await resumed.waitFor(() => GameManager.Instance.isInBattle())
  // Facts are compared as whole lines, so a value that changed shows up twice: the old one as
  // lost, the new one as gained.
  for (const fact of saved) if (!loaded.has(fact)) faults.push(`Lost in saving: ${fact}`)
  for (const fact of loaded) if (!saved.has(fact)) faults.push(`Gained in saving: ${fact}`)
  return [...faults, ...resumed.platform.errors]
}

/** Even seeds draw from everything; odd ones take one or two whole tags. */
export async function playRandomBuild(seed: number, seconds: number): Promise<BuildReport> {
  const shopper = new Shopper(seed)
  const runner = await boot(seed)
  // Neighbours share an instance: 6 and 7 both give 3. So the choice between tags and no tags,
  // which hangs on odd and even, does not also decide the chapter.
  const instance = INSTANCES[Math.floor(seed / 2) % INSTANCES.length]
  const day = instance === BOSS_RUSH ? shopper.between(4, 7) : shopper.between(10, 15)
  // An even seed multiplies the count by 0 and gets no tags.
  const tags = shopper.some(config().getTagDataMap().keys(), (seed % 2) * shopper.between(1, 2))
  const role = shopper.some(BattleConfig.RoleConfig, 1)[0].RoleType
  const players = shopper.between(1, 2)
  const what = `seed ${seed}: chapter ${instance}, day ${day}, ${players} of character ${role}, tags [${tags.join()}]`
  const report: BuildReport = { what, faults: [], worstFrameMs: 0, mostShots: 0, mostMinions: 0 }
  try {
    await startBattle(runner, { instance, role, players, difficulty: InstanceDifficulty.HELL, autoPlay: true })
    // The build is bought once the battle has started and before the jump, so that the late day
    // begins with it.
    for (let player = 0; player < players; player++) shopper.equip(player, tags)
    jumpToDay(day)
    await fight(runner, seconds, report)
    act.endDay()
    report.faults = await saveAndResume(runner, seed)
  } catch (error) {
    // A throw, also one from the check for NaN, becomes a fault like the others. The caller still
    // gets a report with the measures taken so far.
    report.faults = [String(error), ...runner.platform.errors]
  }
  return report
}
