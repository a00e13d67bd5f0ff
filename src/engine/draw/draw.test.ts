/*
 * Drives the engine through a headless runner and checks what would be drawn, heard or answered,
 * with no screen. A test hangs nodes under a canvas, then either steps the runner, so that
 * updates, clips, layouts and loads go on, or paints the scene directly and compares the
 * rectangles. The engine and its scene are shared by the whole module, so a test depends on the
 * runner made just before it. Expected positions are in screen space, where the middle of the
 * canvas is (960, 540).
 */
import { beforeEach, describe, expect, it } from 'vitest'
import {
  Align,
  AudioSource,
  assets,
  BUILT_IN_PAGE,
  Canvas,
  ClipPlayer,
  Component,
  compressText,
  decompressText,
  engine,
  type Fields,
  Label,
  Layout,
  label,
  Mask,
  MotionStreak,
  NO_RECORD,
  type Node,
  node,
  Opacity,
  PictureLabel,
  paintScene,
  Random,
  RectColumn,
  RichText,
  rectTable,
  richText,
  Skeleton,
  type Space,
  Sprite,
  SpriteFrame,
  STAND_IN_FRAME,
  sprite,
  tween,
  use,
  WHITE_FRAME,
} from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { NullPainter } from '@/render/null/null-painter'

let runner: Runner
// Tests leave their nodes in the scene and compare whole draw lists, so they need a fresh engine
// each time. The asset tests put a second one, with a manifest, in its place.
beforeEach(() => {
  runner = createEngine()
})

/**
 * Returns the canvas, not the children, so callers look up a child by name or add components to
 * the canvas node itself. Children lie around its middle: x = 7 is drawn at 967.
 */
const onCanvas = (...children: Node[]) => engine.scene.addChild(node('Canvas', { with: [use(Canvas)] }, children))

/**
 * Paints the whole scene at once, without a step, and returns the rectangles in drawing order.
 * Whatever else is still in the scene is included.
 */
function painted() {
  const found: { place: number[]; edges: number[]; colors: number[] }[] = []
  const rects = (first: number, { a, b, c, d, tx, ty, alpha }: Space) => {
    // Taken from the table anew for each list, because adding rectangles may have replaced the
    // arrays since the last one.
    const { floats, ints } = rectTable
    // A list is linked through NEXT and ends at NO_RECORD. Each record is copied out, since a
    // subarray is only a view and would show what later drawings write there.
    for (let rect = first; rect !== NO_RECORD; rect = ints[rect + RectColumn.NEXT]) {
      const edges = [...floats.subarray(rect, rect + RectColumn.ALPHA)]
      const colors = [...ints.subarray(rect + RectColumn.ALPHA, rect + RectColumn.NEXT), alpha]
      // The opacity of the space goes in with the colours, so a node that only fades differs here
      // too.
      found.push({ place: [a, b, c, d, tx, ty], edges, colors })
    }
  }
  paintScene(engine.scene, Object.assign(new NullPainter(), { rects }))
  return found
}

// The nodes lie at 100,000, far outside the 1920 units of the canvas. The streak replaces the
// `with` of the others and so does not count updates, which is why 3000 are expected and not 3001.
it('keeps updating parked nodes without drawing them, and never draws the jump of a streak', async () => {
  let updates = 0
  class Counting extends Component {
    override update(): void {
      updates++
    }
  }
  const parked = { x: 100_000, y: 100_000, with: [use(Counting)] }
  const streaking = node('Streak', { ...parked, with: [use(MotionStreak)] })
  onCanvas(streaking, ...Array.from({ length: 3000 }, () => sprite('Shot', WHITE_FRAME, parked)))
  await runner.step()
  expect([updates, runner.drawList()]).toEqual([3000, []])
  // A jump of 100,000 back into view must leave no segment, while the ordinary move of 50 in the
  // next step leaves one.
  streaking.setPosition(0, 0)
  await runner.step()
  expect([runner.drawList(), streaking.get(MotionStreak).segmentCount]).toEqual([[streaking], 0])
  streaking.x = 50
  await runner.step()
  expect(streaking.get(MotionStreak).segmentCount).toBe(1)
})

// The box runs from -100 to 100 and the picture hangs over by 6, which gives -106 and 106. The
// cuts lie 10 inside the box, at -90 and 90, so the outer columns keep their 16 units and only the
// middle stretches. The set merges the rows, which share their columns.
it('stretches only the middle of a sliced picture and keeps its overhang', () => {
  const row = { rect: [0, 0, 4, 2], size: [40, 40], drawn: [-6, -6, 52, 52], slice: [10, 10, 10, 10] }
  onCanvas(sprite('Panel', new SpriteFrame('panel', BUILT_IN_PAGE, row), { size: [200, 100] }))
  const columns = new Set(painted().map(({ edges }) => `${edges[RectColumn.LEFT]}..${edges[RectColumn.RIGHT]}`))
  expect([...columns]).toEqual(['-106..-90', '-90..90', '90..106'])
})

describe('a node that has been drawn', () => {
  const HALF = new SpriteFrame('half', BUILT_IN_PAGE, { rect: [0, 0, 2, 2], size: [4, 4] })
  // Both glyphs advance by 4, so changing the text from 1 to 2 leaves the width as it was. The new
  // picture must then be noticed without any change of size.
  const font = { height: 4, glyphs: { 1: { frame: HALF, advance: 4 }, 2: { frame: WHITE_FRAME, advance: 4 } } }
  // Bar has a pose before it is first drawn and A gets one only through a change, so the table
  // covers both an old pose and one that arrives later.
  const build = () =>
    node(
      'Group',
      {},
      sprite('A', WHITE_FRAME, { x: 5 }),
      sprite('B', WHITE_FRAME, { opacity: 255 }),
      sprite('Bar', HALF, { sprite: { mode: 'horizontal' }, with: [(bar) => bar.ensurePose()] }),
      node('Number', { with: [use(PictureLabel, { font, text: '1' })] }),
    )
  const spriteOf = (group: Node) => group.get(Sprite, 'A')

  // Each change is made to a group that has been drawn and to one that has not, so it must not
  // depend on an earlier drawing. What it returns is ignored.
  it.each<[string, (group: Node) => unknown]>([
    ['place', (group) => (group.y = 3)],
    ['angle', (group) => (group.angle = 30)],
    ['scale', (group) => group.setScale(1, -1)],
    ['pose', (group) => (group.ensurePose().x = 4)],
    ['pose of a sprite', (group) => (group.at('A').ensurePose().opacity = 0.5)],
    ['turn of an old pose', (group) => (group.at('Bar').ensurePose().angle = 30)],
    ['tint under a pose', (group) => (group.get(Sprite, 'Bar').tint = '#102030')],
    ['filling', (group) => (group.get(Sprite, 'Bar').fillRange = 0.5)],
    ['character of the same width', (group) => (group.get(PictureLabel, 'Number').text = '2')],
    ['opacity', (group) => (group.get(Opacity, 'B').opacity = 100)],
    ['new opacity', (group) => group.addComponent(Opacity, { opacity: 100 })],
    ['new sprite', (group) => group.addComponent(Sprite, { frame: HALF })],
    ['new mask', (group) => group.addComponent(Mask)],
    ['size', (group) => (group.at('B').box.width = 9)],
    ['anchor', (group) => (group.at('B').box.anchorX = 0)],
    ['frame', (group) => Object.assign(spriteOf(group), { autoSize: false, frame: HALF })],
    ['mode', (group) => (spriteOf(group).mode = 'radial')],
    ['grey', (group) => (spriteOf(group).grey = true)],
    ['tint, in place', (group) => (spriteOf(group).tint.a = 9)],
    ['added colour', (group) => (spriteOf(group).add = '#aaaaaa')],
    ['disabled sprite', (group) => (spriteOf(group).enabled = false)],
    ['priority', (group) => (group.at('A').box.priority = 1)],
    ['hidden child', (group) => (group.at('B').active = false)],
    ['destroyed child', (group) => group.at('A').destroy()],
    ['moved child', (group) => group.at('B').setParent(group.at('A'))],
  ])('shows a change as a new node would: %s', (_name, change) => {
    // The first group has filled rows when it changes, so it shows the change only if that was
    // written or reported to the draw table. The second is changed before its first drawing and
    // has its rows filled from scratch, which makes it the measure.
    const [seen, fresh] = [build(), build()]
    const canvas = onCanvas(seen)
    const before = painted()
    change(seen)
    const after = painted()
    // Must go before the second painting, which would otherwise contain both groups.
    seen.destroy()
    change(canvas.addChild(fresh))
    expect(after).toEqual(painted())
    // Without this, a change with no visible effect would pass for every node.
    expect(after).not.toEqual(before)
  })
})

// Left was the next sibling of Moved. If that link outlived the move, Left would be drawn a second
// time after Moved. Moved comes last because it now follows the canvas among the scene's children.
it('draws a node that has moved to the root without its former siblings', () => {
  const [moved, left] = [sprite('Moved', WHITE_FRAME), sprite('Left', WHITE_FRAME)]
  onCanvas(moved, left)
  expect(runner.drawList()).toEqual([moved, left])
  moved.setParent(engine.scene)
  expect(runner.drawList()).toEqual([left, moved])
})

// Tiles of 2 × 2 fill 400 × 400 with 40,000 rectangles, added while the frame is being drawn. The
// node after them must still come out at its place, 960 + 7.
it('draws on when its tables grow in the middle of a frame', () => {
  const floor = sprite('Floor', WHITE_FRAME, { size: [400, 400], sprite: { mode: 'tiled' } })
  onCanvas(sprite('Before', WHITE_FRAME), floor, sprite('After', WHITE_FRAME, { x: 7 }))
  const rects = painted()
  expect([rects.length, rects.at(-1)?.place[4]]).toEqual([200 * 200 + 2, 967])
})

// Halfway through, the easing gives 0.25 × (3 - 1) = 0.5, so the shift is 5, and `unit` doubles it
// to 10. The node's own y stays 0, since clips write to poses only. The second after the pause
// would be enough to finish the clip if time still ran.
it('plays a clip on poses only, holds it when paused and clears it when stopped', async () => {
  const head = node('head')
  const clips = {
    nod: {
      seconds: 1,
      tracks: {
        head: [
          [0, 0, 0, 0, 1, 1],
          [1, 0, 10, 0, 1, 1],
        ],
      },
      events: [{ seconds: 0.2, text: 'hit' }],
    },
  }
  const player = onCanvas(node('Anim', { with: [use(ClipPlayer, { clips, unit: 2 })] }, head)).get(ClipPlayer, 'Anim')
  const events: string[] = []
  player.node.on('clip-event', (text: string) => events.push(text))
  player.play()
  await runner.run(0.5)
  player.pause()
  await runner.run(1)
  expect([head.y, head.pose?.y, player.isPlaying('nod'), events]).toEqual([0, expect.closeTo(10), true, ['hit']])
  player.stop()
  expect(head.pose?.y).toBe(0)
})

// Starting at 0.25 skips the event at 0 until the next round, where it is due at 0 + 1. A step
// announces from its start up to, but not including, its end. One that ends exactly on 1 therefore
// leaves the event to the next step, which begins at 0, and it is heard once.
it('announces the timed events of a skeleton once a round, from its start time on', async () => {
  const clips = { swing: { seconds: 1, events: [0, 0.5].map((seconds) => ({ seconds, text: `at ${seconds}` })) } }
  const skeleton = onCanvas().addComponent(Skeleton, { clips })
  const heard: string[] = []
  skeleton.node.on('clip-event', (text: string) => heard.push(text))
  skeleton.setAnimation('swing', true, 0.25)
  await runner.run(2, 4)
  expect(heard).toEqual(['at 0.5', 'at 0', 'at 0.5', 'at 0'])
})

describe('text and layout', () => {
  // Two characters of half an em make 100, so the row is 100 + 10 + 100 = 210; the hidden child
  // adds neither width nor spacing. Four characters make 310, without waiting for a frame because
  // the layout is updated by hand.
  it('are right within one call', () => {
    const caption = label('Caption', 'ab', { label: { fontSize: 100 } })
    const row = node(
      'Row',
      { with: [use(Layout, { spacingX: 10 })] },
      caption,
      node('Hidden', { size: [100, 0], active: false }),
      node('Icon', { size: [100, 0] }),
    )
    onCanvas(row)
    expect(row.box.width).toBe(210)
    caption.get(Label).text = 'abcd'
    row.get(Layout).updateLayout()
    expect(row.box.width).toBe(310)
  })

  // One step must carry the width from the leaf through Inner to Outer, so Inner has to be laid
  // out first. Moving the leaf afterwards must not cause a layout, which would put it back.
  it('follow nested changes by the end of the frame, and leave a tweened child alone', async () => {
    const leaf = node('Leaf', { size: [10, 10] })
    const outer = node('Outer', { with: [use(Layout)] }, node('Inner', { with: [use(Layout)] }, leaf))
    onCanvas(outer)
    leaf.box.width = 70
    await runner.step()
    leaf.x = 33
    await runner.step()
    expect([outer.box.width, leaf.x]).toEqual([70, 33])
  })

  // Inner starts out higher in the tree than Outer and ends up below it. An order kept from when
  // they joined would measure Outer before Inner has its new width, and the result would be a
  // frame late.
  it('follow nested changes within the frame after a layout has moved deeper', async () => {
    const leaf = node('Leaf', { size: [10, 10] })
    const inner = node('Inner', { with: [use(Layout)] }, leaf)
    const outer = node('Outer', { with: [use(Layout)] })
    onCanvas(node('Group', {}, inner, node('Deep', {}, outer)))
    inner.setParent(outer)
    await runner.step()
    leaf.box.width = 70
    await runner.step()
    expect(outer.box.width).toBe(70)
  })

  it.each([
    ['built', (style: Fields<Label>) => node('Text', { size: [50, 0], with: [use(Label, style)] })],
    [
      'added to a running node',
      (style: Fields<Label>) => engine.scene.addChild(node('Text', { size: [50, 0] })).addComponent(Label, style).node,
    ],
  ])('keep the width of a wrapping label that is %s without a text', (_, make) => {
    // An empty text must not shrink the box to nothing, because its width is what later lines wrap
    // at. At 10 a character, "aa bb" fills the 50 exactly and "cc" needs a second line of 30.
    const { box, drawable } = onCanvas().addChild(make({ fontSize: 20, lineHeight: 30, mode: 'grow' }))
    expect([box.width, box.height]).toEqual([50, 30])
    Object.assign(drawable!, { text: 'aa bb cc' })
    expect([box.width, box.height]).toEqual([50, 60])
  })

  it('align once, on joining', async () => {
    const group = node('Group', { size: [300, 10], with: [use(Align, { right: 40 })] })
    onCanvas(group)
    // The right edge lies at 960 from the middle, so 960 - 40 - 150, half the group's width, gives
    // 770. The tween then ends at 790 and stays there, which it could not if the alignment were
    // repeated.
    expect(group.x).toBe(770)
    tween(group).to(0.1, { x: 790 }).start()
    await runner.run(0.5)
    expect(group.x).toBe(790)
  })

  it.each([
    ['aa bb cc', ['aa bb', 'cc']],
    ['aa\n\nbb', ['aa', '', 'bb']],
    ['aaaaaaa', ['aaaaa', 'aa']],
    ['aa b<color=#ff0000>bb</color>', ['aa', 'bbb']],
    ['一二三。四', ['一二', '三。', '四']],
    ['<color=#ff0000>a </color> <color=#ff0000>b </color>)', ['a b)']],
  ])('break %j at five half ems', (text, lines) => {
    // Five half ems of size 20 are the 50 units of the box; a Chinese character takes two of them.
    // A word is kept whole even where a colour tag cuts it, as with "bbb".
    const rich = richText('Text', text, { size: [50, 0], label: { fontSize: 20, lineHeight: 30, mode: 'grow' } })
    const { segments } = rich.get(RichText)
    const top = rich.box.height / 2
    // Lines are found by their bottom edge, counted down from the top of the grown box. With two
    // lines the top is 30 and the bottoms are 0 and -30. An empty line has no text to find, so the
    // height is compared as well.
    const shown = lines.map((_, line) =>
      segments
        .filter((s) => s.bottom === top - 30 * (line + 1))
        .map((s) => s.text)
        .join(''),
    )
    expect([shown, rich.box.height]).toEqual([lines, 30 * lines.length])
  })

  // A closing tag goes back to the colour around it, and text outside all tags has null rather
  // than a colour of its own.
  it('restore the outer colour after a nested one', () => {
    const colors: unknown[] = []
    const painter = Object.assign(new NullPainter(), {
      text: (block: { runs: { text: string; color: string | null }[] }) =>
        colors.push(...block.runs.map((run) => [run.text, run.color])),
    })
    onCanvas(richText('Text', '<color=#111111>a<color=#222222> b </color>c</color>d'))
    paintScene(engine.scene, painter)
    expect(colors).toEqual([
      ['a', '#111111'],
      [' b ', '#222222'],
      ['c', '#111111'],
      ['d', null],
    ])
  })

  it('shrink to fit, but not below the smallest size', () => {
    const sizeFor = (text: string) =>
      label('Text', text, { label: { fontSize: 40, maxWidth: 100, minFontSize: 10, wrap: false } }).get(Label)
        .actualFontSize
    // At size 40 a character is 20 wide, so three fit into 100. Ten fit at size 20. A hundred
    // would need size 2 and stop at the smallest, 10.
    expect(['abc', 'abcdefghij', 'a'.repeat(100)].map(sizeFor)).toEqual([40, 20, 10])
  })
})

describe('assets', () => {
  const manifest = {
    pages: { one: { file: 'one.webp', width: 8, height: 8 } },
    frames: { coin: { page: 'one', rect: [0, 0, 8, 8], size: [8, 8] } },
    sounds: {
      'audios/ting': { file: 'effects.ogg', start: 1, seconds: 0.2 },
      'audios/song': { file: 'song.ogg', start: 0, seconds: 60 },
    },
    fonts: {},
  }

  it('answer between frames the first time and inside the call afterwards', async () => {
    runner = createEngine({ manifest })
    const answers: unknown[] = []
    const load = (path: string) =>
      assets.load(path, 'spriteFrame', (error, frame) => answers.push(error ? 'error' : frame?.id))
    // Keeps the page from arriving until `release` is called, so the unknown path can answer with
    // its error while the picture still waits.
    const release = runner.hold('one.webp')
    load('coin/spriteFrame')
    load('nothing/spriteFrame')
    await runner.run(0.1)
    expect(answers).toEqual(['error'])
    release()
    await runner.step()
    // No step follows before the check, so this answer must come inside the call.
    load('coin/spriteFrame')
    expect(answers).toEqual(['error', 'coin', 'coin'])
    expect(assets.frame('nothing')).toBe(STAND_IN_FRAME)
  })

  it('let go of the sounds that nobody counts, but of no picture', async () => {
    runner = createEngine({ manifest })
    assets.load('audios/song', 'audio', (_error, clip) => clip?.addRef())
    assets.load('audios/ting', 'audio', () => {})
    assets.load('coin', 'spriteFrame', () => {})
    await runner.step()
    assets.releaseUnused()
    // Collects only answers given inside the call. The uncounted sound has to be loaded again and
    // answers too late to be listed, while the picture is still there although nobody counted it.
    const atOnce: string[] = []
    for (const path of Object.keys(manifest.sounds)) assets.load(path, 'audio', () => atOnce.push(path))
    assets.load('coin', 'spriteFrame', () => atOnce.push('coin'))
    expect(atOnce).toEqual(['audios/song', 'coin'])
  })

  it('end a sound exactly once for each play', async () => {
    runner = createEngine({ manifest })
    const source = engine.scene.addChild(node('Source')).addComponent(AudioSource)
    let ends = 0
    source.node.on('ended', () => ends++)
    assets.load('audios/ting', 'audio', (_error, clip) => (source.clip = clip))
    await runner.step()
    // Nothing plays yet, so this ends nothing. The first play is ended by `stop`, the second by
    // running out after 0.2 seconds, and the last `stop` finds nothing left to end.
    source.stop()
    source.play()
    source.stop()
    source.play()
    await runner.run(1)
    source.stop()
    expect(ends).toBe(2)
  })
})

it('packs any text and refuses damaged or oversized ones', () => {
  const text = Array.from({ length: 20_000 }, (_, index) => `ü${index}夜`).join('')
  const packed = compressText(text)
  // A fixed packed text holds the format still; a round trip alone would also pass if packing and
  // unpacking changed together.
  expect(decompressText('S0xKBgA')).toBe('abc')
  expect(decompressText(packed)).toBe(text)
  expect(() => decompressText(packed.slice(0, packed.length / 2))).toThrow()
  expect(() => decompressText(packed, 1000)).toThrow('larger')
})

// 2 ** 40 is a multiple of 2 ** 32, so both seeds have the same low 32 bits, 5. Cutting a seed to
// 32 bits would make their draws equal.
it('tells apart seeds that differ only above 32 bits', () => {
  const firstDraw = (seed: number) => new Random(seed).next()
  expect(firstDraw(2 ** 40 + 5)).toBe(firstDraw(2 ** 40 + 5))
  expect(firstDraw(2 ** 40 + 5)).not.toBe(firstDraw(5))
})
