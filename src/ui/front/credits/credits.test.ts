/*
 * Opens the credits on an empty stage and compares the scrolled share of the list with the time
 * that has passed.
 */
import { expect, it } from 'vitest'
import { engine, ScrollView } from '@/engine'
import { UIManager } from '@/managers'
import { bootEmptyStage } from '@/testing'

it('rolls from top to bottom in 40 s at an even speed', async () => {
  const runner = await bootEmptyStage()
  UIManager.Instance.open('UICreditController')
  const list = engine.scene.get(ScrollView, 'PopupCanvas/UICredit/SafeArea/List')
  // The second 1 checks that the list rests at the bottom afterwards.
  for (const share of [0.25, 0.5, 0.75, 1, 1]) {
    await runner.run(10, 10)
    expect(list.offset.y / list.maxOffset.y).toBeCloseTo(share, 2)
  }
})
