// The rows decide what is cast here, so a new weapon, skill or evolution is covered as soon as it has one.
import { expect, it } from 'vitest'
import { BattleConfig } from '@/data/config/battle-config'
import { SkillName } from '@/data/vocab'
import { BattleConfigDataManager, GameObjectPoolManager } from '@/managers'
import { type Build, FiringRange } from '@/testing/firing-range'
import { recordOf } from '../dispatch/requests'

/** A line along the aim, and a ring for what lands at random. */
const DUMMY_PLACES = [
  [0, 120],
  [0, 210],
  [0, 300],
  [200, 110],
  [200, -110],
  [0, -220],
  [-200, -110],
  [-200, 110],
]
/** Of the auto daggers only those that creep home, to be thrown again. */
const LAST_ALL_DAY: number[] = [SkillName.ENDLESS_DAGGER, SkillName.AUTO_DAGGER]
/** What lands at random may miss them all, so a cast is repeated. */
const TRIES = 3

function buildOf(evolutions: readonly number[]): Build {
  const lines = evolutions.flatMap((id) => BattleConfigDataManager.Instance.getInventoryData(id)!.getProperties())
  return Object.fromEntries(lines.map((line) => [line.getPropertyType(), line.getPropertyValueByLevel(1)]))
}

async function castAtDummies(range: FiringRange, name: SkillName, level: number) {
  const dummies = await Promise.all(DUMMY_PLACES.map(([x, y]) => range.dummy(x, y)))
  const isHurt = () => dummies.some((dummy) => dummy.getCurHpPercentage() < 1)
  for (let tries = 0; tries < TRIES && !isHurt(); tries++) {
    range.world.createBullet(0, name, level)
    await range.run(1.5)
  }
  return { hurts: isHurt(), isFinite: dummies.every((dummy) => Number.isFinite(dummy.getCurHp())) }
}

/** Lets the shots run out on an empty field, and returns the prefabs that are then missing from their pools. */
async function missingFromPools(range: FiringRange): Promise<string[]> {
  const isOver = () => {
    for (const creature of [...range.world.getAllEnemy(), ...range.world._minionObjs.items]) creature.startDead(false)
    for (const bullet of range.live) if (LAST_ALL_DAY.includes(bullet.getSkillId())) bullet.startDead()
    return range.live.length === 0
  }
  range.chara.node.worldPosition = range.at(1100, -700)
  // Some follow-ups come a moment after the last projectile has ended.
  do {
    await range.runner.waitFor(isOver, 60)
    await range.run(1)
  } while (!isOver())
  range.chara.node.worldPosition = range.at(0, 0)

  const paths = [...new Set(range.fired)].map((bullet) => bullet.getResourceName())
  const pooled = (path: string) => GameObjectPoolManager.Instance.getPool(path)?.getPoolNum() ?? 0
  return [...new Set(paths)].filter((path) => pooled(path) < paths.filter((other) => other === path).length)
}

it.each(BattleConfig.BookShowSkillIds.map((id) => [SkillName[id], id] as const))(
  '%s hurts a dummy and leaves nothing behind, at levels 1 and 6, plain and with each evolution',
  async (_, name) => {
    const build: Build = {}
    const range = await FiringRange.open(build)
    range.stats.setGodMode(true)
    range.stats.buySkill(0, name, true)
    const all = recordOf(name).getEvoInventoryIds()

    for (const evolutions of [[], ...all.map((id) => [id]), all]) {
      Object.assign(build, buildOf(evolutions))
      for (const level of [1, 6]) {
        const outcome = { ...(await castAtDummies(range, name, level)), missing: await missingFromPools(range) }
        expect({ evolutions, level, ...outcome }).toEqual({
          evolutions,
          level,
          hurts: true,
          isFinite: true,
          missing: [],
        })
      }
      for (const property of Object.keys(build)) Reflect.deleteProperty(build, property)
    }
  },
)

it('keeps hp and shield numbers when effects cast what the player does not own, at level 0', async () => {
  const build: Build = {}
  const range = await FiringRange.open(build)
  for (const name of BattleConfig.BookShowSkillIds) {
    Object.assign(build, buildOf(recordOf(name).getEvoInventoryIds()))
    range.world.createBullet(0, name, 0)
    await range.run(0.1)
    expect([name, Number.isFinite(range.stats.getHp(0) + range.stats.getShield(0))]).toEqual([name, true])
  }
})
