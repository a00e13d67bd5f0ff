import { expect, it } from 'vitest'
import { range } from '@/data/range'
import { type Node, ScrollView, Vec2, type XY } from '@/engine'
import { DataManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { pathOf } from '@/testing/hands'
import { tourMenus, tourRun } from '@/testing/screen-tour'

const DRAG_STEPS = 10
/** Shorter ways end before there is anything to see of the glide. */
const LEAST_TO_SCROLL = 100

let runner: Runner

/** Drags a list from its start, and returns what it does otherwise than following the finger and then gliding on. */
async function faultOf(list: ScrollView): Promise<string | null> {
  const axis = list.horizontal ? 'x' : 'y'
  const way = Math.min(300, list.maxOffset[axis] / 2)
  const place = screenMiddleOf(list.node)
  const fingerAt = (length: number): XY =>
    new Vec2(place.x, place.y).add(list.horizontal ? { x: -length, y: 0 } : { x: 0, y: length })
  list.scrollTo({ x: 0, y: 0 })
  const from = list.offset[axis]
  const scrolled = () => Math.round(Math.abs(list.offset[axis] - from))
  runner.touch('touch-start', place)
  for (let step = 1; step <= DRAG_STEPS; step++) {
    runner.touch('touch-move', fingerAt((step * way) / DRAG_STEPS))
    await runner.step()
  }
  const followed = scrolled()
  runner.touch('touch-end', fingerAt(way))
  await runner.run(0.3)
  if (Math.abs(followed - way) > 1) return `follows ${followed} of ${Math.round(way)}`
  return scrolled() > followed ? null : 'does not glide'
}

/** Whether anything is drawn in its view once it has been scrolled to its end. */
async function showsItsEnd(list: ScrollView): Promise<boolean> {
  const { x, y } = list.maxOffset
  const isEntry = (node: Node | null): boolean =>
    node !== null && (node.parent === list.content || isEntry(node.parent))
  const isInView = ({ worldPosition }: Node) => {
    const view = list.content?.parent
    const place = view?.toLocal(worldPosition)
    return place && view?.box.holds(place.x, place.y)
  }
  list.scrollTo({ x, y })
  // The cells of some lists hop in one after another.
  for (let second = 0; second < 4; second++) {
    if (runner.drawList().some((node) => isEntry(node) && isInView(node))) return true
    await runner.run(1)
  }
  return false
}

it('every list follows the finger, glides on, and shows something at its end', async () => {
  runner = await bootGame({ seed: 1 })
  DataManager.Instance.setCustomMinionNames(range(1, 50).map(String))
  const faults: string[] = []
  const visit = async (page: string, screen: Node) => {
    for (const list of screen.getComponentsInChildren(ScrollView)) {
      const max = list.maxOffset
      if (!list.running || (list.horizontal ? max.x : max.y) < LEAST_TO_SCROLL) continue
      const fault = await faultOf(list)
      if (fault) faults.push(`${page}: ${pathOf(list.node)} ${fault}`)
      if (!(await showsItsEnd(list))) faults.push(`${page}: ${pathOf(list.node)} is blank at its end`)
    }
  }
  await tourMenus(runner, visit)
  await tourRun(runner, visit)
  expect(faults).toEqual([])
})
