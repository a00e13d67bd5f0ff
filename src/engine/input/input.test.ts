/*
 * Plays keys, pointers, touches and pads into the engine through a headless runner and checks what
 * nodes and widgets make of them. Small builders put buttons, lists and canvases into the scene;
 * their handlers write to `log`, so one comparison covers what was heard, how often and in which
 * order. Pointer places are in screen space with y upwards, and a canvas child at x 0 appears at
 * 960. Much input takes effect at once, without a frame; pads, springing back and changed layouts
 * need the runner to step.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import {
  Blocker,
  Button,
  Camera,
  Canvas,
  EditBox,
  engine,
  KeyCode,
  Layout,
  ListView,
  ListViewItem,
  Mask,
  type Node,
  node,
  type PadReport,
  type PointerEvent,
  richText,
  ScrollView,
  Slider,
  sprite,
  Toggle,
  use,
  WHITE_FRAME,
} from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'

/**
 * The centre of a picture of 1920 by 1080, where a node without a position lands.
 */
const MIDDLE = { x: 960, y: 540 }
let runner: Runner
let log: string[]

beforeEach(() => {
  runner = createEngine()
  log = []
})

const canvas = (name: string, ...children: Node[]) =>
  engine.scene.addChild(node(name, { with: [use(Canvas)] }, children))

/**
 * Reaches 100 to each side of its centre; many of the distances below are chosen around that rim.
 */
function button(name: string, ...children: Node[]): Node {
  const made = sprite(name, WHITE_FRAME, { size: [200, 200], with: [use(Button)] }, children)
  made.on('click', () => log.push(`${name} click`))
  return made
}

/**
 * A distance of 0 makes it a plain click.
 */
function drag(up: number): void {
  runner.pointer('down', MIDDLE)
  runner.pointer('move', { x: 960, y: 540 + up })
  runner.pointer('up', { x: 960, y: 540 + up })
}

/**
 * The content hangs by its top edge from the top of the view, so a child at y -200 starts in the
 * middle of the list. With 1000 of content in a view of 400, the offset can reach 600.
 */
function scroller(...children: Node[]): Node {
  const content = node('Content', { y: 200, size: [400, 1000], anchor: [0.5, 1] }, children)
  const view = node('View', { size: [400, 400], with: [use(Mask)] }, content)
  return node('List', { size: [400, 400], with: [use(ScrollView, { content })] }, view)
}

it('draws, hits and lays out siblings by priority and keeps their child order', () => {
  const [a, b, c] = ['A', 'B', 'C'].map((name) => button(name))
  const row = node('Row', {}, a, b, c)
  b.box.priority = 0.5
  canvas('Canvas', row)
  // Before the layout runs, the three buttons lie on top of one another, so the click tells which
  // of them is uppermost.
  drag(0)
  row.addComponent(Layout).updateLayout()
  expect(runner.drawList()).toEqual([a, c, b])
  expect(log).toEqual(['B click'])
  expect([a.x, c.x, b.x]).toEqual([-200, 0, 200])
  expect(row.children).toEqual([a, b, c])
})

it('leaves no button hovered by a child that sticks out of it', () => {
  const badge = Object.assign(button('Badge'), { x: 300 })
  const card = button('Card', badge)
  canvas('Canvas', card)
  // Hits the badge 300 to the right, well outside the card. Input sends "mouse-leave" just to
  // nodes it has told of entering, so a card that took this move for hovering would stay lit.
  runner.pointer('move', { x: 1260, y: 540 })
  runner.pointer('move', { x: 100, y: 100 })
  expect(card.get(Button).state).toBe('normal')
  // Shows that the card does react to a move as such, so the "normal" above is not for want of a
  // reaction.
  card.emit('mouse-move')
  expect(card.get(Button).state).toBe('hover')
})

it('takes clicks at opacity 0 and through a moved, zoomed camera', () => {
  const target = button('Hidden')
  target.x = 500
  // The camera looks at the button's centre and magnifies twice. The press 190 beside the middle
  // is therefore 95 from that centre, inside the rim at 100, and would miss without the zoom.
  const camera = engine.scene.addChild(node('Camera', { x: 1460, y: 540 })).addComponent(Camera, { orthoHeight: 270 })
  canvas('Canvas', node('Faded', { opacity: 0 }, target)).get(Canvas).camera = camera
  runner.pointer('down', { x: 960 + 190, y: 540 })
  runner.pointer('up', { x: 960 + 190, y: 540 })
  expect([runner.drawList(), log]).toEqual([[], ['Hidden click']])
})

it('presses a button by emitted events as by a finger', () => {
  const target = button('B')
  canvas('Canvas', target)
  // An end without a start must not click, which is why one entry is expected after the three
  // events.
  target.emit('touch-end')
  target.emit('touch-start')
  target.emit('touch-end')
  expect(log).toEqual(['B click'])
  target.get(Button).interactable = false
  target.emit('touch-start')
  target.emit('touch-end')
  expect(log).toHaveLength(1)
})

it('counts a release on the rim of a button that shrank under the press, and none outside', () => {
  const target = button('B')
  canvas('Canvas', target)
  // The release is measured with the scale from the start of the press. At 90 the pointer is
  // outside the shrunken button, which reaches 50, yet within the 100 it had when pressed.
  target.on('touch-start', () => target.setScale(0.5))
  drag(90)
  // Brings the rim back to 100, so that 110 lies just outside it.
  target.setScale(1)
  drag(110)
  expect(log).toEqual(['B click'])
})

it('routes to the topmost node, past those that let through, and never past a blocker', () => {
  const upper = button('Upper')
  canvas('Main', button('Lower'), upper)
  const blocker = node('Blocker', { size: [1920, 1080], active: false, with: [use(Blocker)] })
  canvas('Top', blocker)
  const listener = canvas('Input')
  // The canvas added last hears these events first; letting them through passes them on to the
  // buttons below.
  for (const type of ['touch-start', 'mouse-move', 'mouse-wheel']) {
    listener.on(type, (event: PointerEvent) => {
      log.push(`input ${type}`)
      event.letThrough = true
    })
  }
  for (const type of ['mouse-enter', 'mouse-leave', 'mouse-wheel']) upper.on(type, () => log.push(type))
  runner.click(upper)
  // `splice(0)` also empties the log, so the part with the blocker is compared on its own.
  expect(log.splice(0)).toEqual(['input mouse-move', 'mouse-enter', 'input touch-start', 'Upper click'])
  blocker.active = true
  expect(() => runner.click(upper)).toThrow('Blocker')
  runner.wheel(MIDDLE, 100)
  // The pointer has not moved, so `upper` is left because the blocker now takes the move, not
  // because of its place. Neither the wheel nor the press reaches it.
  expect(log).toEqual(['input mouse-move', 'mouse-leave', 'input touch-start', 'input mouse-wheel'])
})

it('takes a press beside the picture for one on a ground, and not on a widget at the edge', () => {
  const ground = button('Ground')
  // The ground sticks out 20 beyond the picture on the left and right, whereas the widget's right
  // edge ends exactly at 1920. The press at 2200 is beyond both, and goes to the ground; the one
  // at 1900 is on the widget.
  ground.box.setSize(1960, 1120)
  const widget = button('Widget')
  widget.x = 860
  canvas('Menu', ground, widget)
  for (const x of [2200, 1900]) {
    runner.pointer('down', { x, y: 540 })
    runner.pointer('up', { x, y: 540 })
  }
  expect(log).toEqual(['Ground click', 'Widget click'])
})

describe('a scroll view', () => {
  // Either the button or the list can be the inner node, and the division between tap and drag
  // must be the same.
  it.each([
    ['inside', () => scroller(node('Row', { y: -200 }, button('B')))],
    ['around', () => button('B', scroller())],
  ])('leaves a short drag to a button %s it and takes a long one', (_where, build) => {
    const root = canvas('Canvas', build())
    const [scroll] = root.getComponentsInChildren(ScrollView)
    scroll.node.on('touch-start', (event: PointerEvent) => (event.letThrough = true))
    drag(5)
    expect([log, scroll.offset.y]).toEqual([['B click'], 0])
    drag(30)
    // Once the drag counts, its whole length scrolls, including the first stretch that could still
    // have been a click.
    expect([log, scroll.offset.y]).toEqual([['B click'], 30])
    scroll.scrollTo({ x: 0, y: 700 })
    // A target past the end stops at 600, the content's height less that of the view.
    expect(scroll.offset.y).toBe(600)
  })

  it('takes a trembling finger for a tap', () => {
    const scroll = canvas('Canvas', scroller(node('Row', { y: -200 }, button('B')))).get(ScrollView, 'List')
    // A finger may stray 20 and still tap, while the mouse drag of 30 above scrolls.
    const raised = { x: MIDDLE.x, y: MIDDLE.y + 20 }
    runner.touch('touch-start', MIDDLE)
    for (const type of ['touch-move', 'touch-end'] as const) runner.touch(type, raised)
    expect([log, scroll.offset.y]).toEqual([['B click'], 0])
  })

  it('leaves a button at rest after a drag that ends outside', () => {
    const row = Object.assign(button('Row'), { y: -200 })
    canvas('Canvas', scroller(row))
    runner.pointer('move', MIDDLE)
    // Ends 100 above the list's upper edge, after the button was hovered and pressed.
    drag(300)
    expect([row.get(Button).state, log]).toEqual(['normal', []])
  })

  it('springs back from beyond its end', async () => {
    const scroll = canvas('Canvas', scroller()).get(ScrollView, 'List')
    drag(-100)
    expect(scroll.offset.y).toBeLessThan(0)
    await runner.run(0.5)
    expect(scroll.offset.y).toBeCloseTo(0)
  })

  it('shows what is left when its content gets shorter', async () => {
    const scroll = canvas('Canvas', scroller()).get(ScrollView, 'List')
    scroll.scrollToBottom()
    await runner.step()
    if (scroll.content) scroll.content.box.height = 500
    await runner.step()
    // The bottom was at 600; with a content of 500 it is at 100, and the next step moves the
    // offset there.
    expect(scroll.offset.y).toBe(100)
  })

  it('shows a long list with a few reused cells', () => {
    class Cell extends ListViewItem<string> {
      override onBindItem(_index: number, record: string): void {
        // Names the reused node after its record, so that the click below can find it by path.
        this.node.name = record
      }
      override onSelectItem(index: number): void {
        log.push(`select ${index}`)
      }
    }
    const makeCell = () => node('Cell', { size: [100, 100], with: [use(Cell)] })
    const list = canvas('Canvas', scroller()).at('List').addComponent(ListView, { makeCell, columns: 4 })
    list.setDataSource(Array.from({ length: 1848 }, (_, index) => `record ${index}`))
    // In four columns, record 1001 is in row 250, far from the cells of the start.
    list.scrollTo(1001, 0, 0.5)
    runner.click('Canvas/List/View/Content/record 1001')
    expect(log).toEqual(['select 1001'])
    // The list is four rows high, so fewer than 32 cells leaves room for some spare rows, but not
    // for 1848 records.
    expect(list.node.at('View/Content').children.length).toBeLessThan(32)
  })
})

it('tells of a slider that is dragged, within its ends, and not of one that is set', () => {
  const track = node('Track', { size: [400, 40], with: [use(Slider)] })
  const slider = track.get(Slider)
  track.on('slide', () => log.push(`${slider.progress}`))
  canvas('Canvas', track)
  slider.progress = 0.2
  // 100 right of the centre of a track of 400 is 300 from its left end, hence 0.75.
  runner.pointer('down', { x: 1060, y: 540 })
  // Beyond the right end and far below the track: the drag still belongs to the slider, and the
  // value stops at 1.
  runner.pointer('move', { x: 1900, y: 100 })
  expect(log).toEqual(['0.75', '1'])
})

it('shows the mark of a tick after every other click', () => {
  const mark = node('Mark')
  const tick = node('Tick', { size: [80, 80], with: [use(Toggle, { mark })] }, mark)
  // Reads the mark inside the handler, so the mark must change before the event is sent.
  tick.on('toggle', (on: boolean) => log.push(`${on} ${mark.active}`))
  canvas('Canvas', tick)
  drag(0)
  drag(0)
  expect(log).toEqual(['true true', 'false false'])
})

it('reports a click on a named stretch of a rich text, and none beside it', () => {
  const text = richText('Text', 'aaaa<on click="more">bbbb</on>', { label: { fontSize: 40, clickable: true } })
  text.on('text-click', (name: string) => log.push(name))
  canvas('Canvas', text)
  // The text is centred, so 920 falls on the plain letters and 1000 on the named stretch.
  for (const x of [920, 1000]) for (const action of ['down', 'up'] as const) runner.pointer(action, { x, y: 540 })
  expect(log).toEqual(['more'])
})

it('reports repeats of a key as held and releases everything on blur', () => {
  for (const type of ['key-down', 'key-held', 'key-up'] as const) engine.input.on(type, () => log.push(type))
  const root = canvas('Canvas')
  for (const type of ['mouse-up', 'touch-cancel']) root.on(type, () => log.push(type))
  for (let i = 0; i < 4; i++) runner.key(KeyCode.KEY_W, true)
  runner.pointer('down', MIDDLE)
  runner.blur()
  runner.key(KeyCode.KEY_W, false)
  // Blur releases keys first, then mouse buttons, then touches. The late release of the key adds
  // nothing, as it is no longer held.
  expect(log).toEqual(['key-down', 'key-held', 'key-held', 'key-held', 'key-up', 'mouse-up', 'touch-cancel'])
})

it('still sees a finger that was down on blur, but not a mouse, and tells nobody of it', () => {
  const { touches } = engine.input
  canvas('Canvas', button('B'))
  runner.pointer('down', MIDDLE)
  // Id 1, because the mouse's left button holds touch 0.
  runner.touch('touch-start', MIDDLE, 1)
  runner.blur()
  // Listens only after the blur, whose own releases would otherwise fill the log.
  engine.input.on('any', (name: string) => log.push(name))
  runner.touch('touch-move', { x: 960, y: 500 }, 1)
  expect([...touches].map(([id, { last }]) => [id, last.y])).toEqual([[1, 500]])
  runner.touch('touch-end', MIDDLE, 1)
  expect([touches.size, log]).toEqual([0, []])
})

it('releases what an unplugged pad held', async () => {
  engine.input.on('pad', (report: PadReport) => log.push(`a ${report.buttons.a}`))
  engine.input.on('pad-disconnected', () => log.push('gone'))
  runner.pad({ a: 1 })
  await runner.step()
  runner.pad(null)
  await runner.run(0.1)
  // The pad reports once more at rest before it is gone, and the further frames repeat neither.
  expect(log).toEqual(['a 1', 'a 0', 'gone'])
})

it('ends an editing once, with the text cut to its limit', () => {
  const field = node('Field', { size: [200, 50], with: [use(EditBox, { maxLength: 4 })] })
  canvas('Canvas', field)
  field.on('editing-ended', (box: EditBox) => log.push(box.text))
  runner.click(field)
  runner.platform.editing?.onChange('Tilly')
  field.get(EditBox).blur()
  // Would end the editing a second time if the blur had not already done so.
  field.active = false
  expect(log).toEqual(['Till'])
})
