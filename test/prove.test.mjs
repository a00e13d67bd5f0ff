/*
 * Feeds made-up results to the judge and checks its summary and its faults. A result without a
 * `scene` is one where nothing changed on the screen.
 */
import { expect, it } from 'vitest'
import { judge } from '../tools/prove/verdict.mjs'

/**
 * The two sources count singly, which is why one proven claim gives `2 proven`.
 */
const claim = { name: 'HIDDEN_BOSS', sources: ['ability 1', 'talent 2'] }
/**
 * The control has no sources: it must stay silent, and adds nothing to the counts.
 */
const control = { name: 'nothing', sources: [] }
const listedWith = (test, name = claim.name) => ({ [name]: { reason: '', test } })
const COVERED = listedWith('testing/proof/proof.test.ts')

it.each([
  ['a proven effect', { claim, scene: 'brawl' }, {}, '2 proven, 0 listed, 0 silent'],
  ['a listed one', { claim }, COVERED, '0 proven, 2 listed, 0 silent'],
  ['a silent control', { claim: control }, {}, '0 proven, 0 listed, 0 silent'],
])('passes %s', (_, result, listed, summary) => {
  expect(judge([result], { listed, all: [claim] })).toEqual({ faults: [], summary })
})

// A listing excuses silence only. It does not cover an error, and it becomes a fault itself once
// the effect shows, its row is gone or its test does not name it.
it.each([
  ['a silent effect', { claim }, {}, /^silent +HIDDEN_BOSS \(ability 1, talent 2\)/],
  ['an error, even in a listed effect', { claim, error: 'boom' }, COVERED, /^error .*boom/],
  ['a listed effect that shows', { claim, scene: 'brawl' }, COVERED, /^stale .*changes "brawl"/],
  ['a listed effect that no row has', { claim, scene: 'brawl' }, listedWith('', 'GONE'), /^stale .*no row has it/],
  ['a listed effect without its test', { claim }, listedWith('core/utils.test.ts'), /^stale .*does not name it/],
  ['a scene that changes by itself', { claim: control, scene: 'brawl' }, {}, /^unsound/],
])('fails %s', (_, result, listed, fault) => {
  // The list must hold exactly one fault, so no case may set off a second.
  expect(judge([result], { listed, all: [claim] }).faults).toEqual([expect.stringMatching(fault)])
})
