import { expect, it, onTestFinished, vi } from 'vitest'
import { engine } from '@/engine'
import { connectInput } from './browser-input'

it('gives up a finger whose end the system has swallowed, as soon as another comes down', () => {
  const page = {
    window: new EventTarget(),
    navigator: {},
    innerWidth: 1920,
    innerHeight: 1080,
    matchMedia: () => new EventTarget(),
  }
  for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value)
  onTestFinished(() => void vi.unstubAllGlobals())
  const canvas = new EventTarget()
  const fed = vi.spyOn(engine.input, 'feedTouch')
  connectInput(canvas as HTMLCanvasElement, () => false)

  const press = (identifier: number, ...others: number[]) => {
    const [touch, ...rest] = [identifier, ...others].map((finger) => ({ identifier: finger, clientX: 0, clientY: 0 }))
    canvas.dispatchEvent(Object.assign(new Event('touchstart'), { touches: [touch, ...rest], changedTouches: [touch] }))
  }
  press(5)
  press(6, 5)
  press(7, 6)
  press(7, 6)
  expect(fed.mock.calls.map(([type, id]) => `${type} ${id}`)).toEqual([
    'touch-start 0',
    'touch-start 1',
    'touch-cancel 0',
    'touch-start 0',
    'touch-cancel 0',
    'touch-start 0',
  ])
})
