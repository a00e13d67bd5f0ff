/*
 * Checks which icons the preview switches on, with the day, the mode and the links of the route
 * set by hand. The choice is made when the component starts, so the mocks come before staging and
 * one step runs before the icons are read.
 */
import { beforeAll, expect, it, vi } from 'vitest'
import { LayerChooseType as Kind } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { nextPreview } from './next-preview'

let runner: Runner

beforeAll(async () => {
  runner = await bootEmptyStage()
})

it.each([
  { day: 3, links: [Kind.CHALLENGE, Kind.NORMAL, Kind.NORMAL], shown: ['NextNormal', 'NextChallenge'] },
  { day: 3, links: [Kind.REST], shown: [] },
  { day: 17, links: [Kind.TREATURE], shown: ['NextNormal'] },
  { day: 18, links: [], shown: ['NextElite'] },
  { day: 26, links: [], shown: ['NextBoss'] },
  { day: 30, links: [], shown: ['NextElite'] },
])('after day $day with links to $links it shows $shown', async ({ day, links, shown }) => {
  const process = BattleProcessManager.Instance
  process.dayCount = day
  // Past day 15 the run counts as endless and the links are ignored: day 17 has a treasure link,
  // yet day 18 shows as normal.
  vi.spyOn(process, 'isInfinite').mockReturnValue(day > 15)
  vi.spyOn(process, 'getCanChooseNextChooseDatas').mockReturnValue(
    links.map((ChooseType) => ({ ChooseType, NextIds: [] })),
  )
  const preview = nextPreview('Next')
  stage('Stage', preview)
  await runner.step()
  // The icons keep their own order, not that of the links, and two normal links light one icon.
  expect(preview.children.filter((child) => child.active).map((child) => child.name)).toEqual(['Label', ...shown])
})
