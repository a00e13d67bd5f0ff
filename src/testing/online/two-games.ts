// For tests of a pair: a second copy of all the game's modules, and a check that neither copy has logged an error.
import { expect, onTestFinished, vi } from 'vitest'
import * as firstGame from '@/headless'
import { type Game, Pair } from './pair'
import type { InternetOptions } from './simulated-internet'

let secondGame: Promise<Game> | undefined

export async function twoGames(): Promise<Game[]> {
  vi.resetModules()
  secondGame ??= import('@/headless')
  return [firstGame, await secondGame]
}

/** The host is the copy whose managers the test itself imports. */
async function pairInLobby(options?: InternetOptions): Promise<Pair> {
  const pair = await Pair.boot(await twoGames(), options)
  onTestFinished(() => expect(pair.guest.player.runner.platform.errors).toEqual([]))
  return pair
}

export async function pairInRoom(options?: InternetOptions): Promise<Pair> {
  const pair = await pairInLobby(options)
  await pair.meet()
  return pair
}

/** A few seconds into the first day, with players who cannot be hurt. */
export async function pairInFight(options?: InternetOptions): Promise<Pair> {
  const pair = await pairInRoom(options)
  await pair.start()
  await pair.playUntil(({ game }) => game.BattleProcessManager.Instance.getGameProcessTime() > 3)
  return pair
}
