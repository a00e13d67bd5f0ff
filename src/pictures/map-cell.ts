// A room: its ground, what lies beyond, the borders, and things scattered the same way every time.
import { assets, type Node, node, Random, sprite, WHITE_FRAME } from '@/engine'
import { foot, places } from './baked/places.json'

/** More than any camera sees past the edge, zoomed out and shaking. */
const BEYOND = 1200
/** One at most in each cell of a grid, and none nearer to the border than the margin. */
const SCATTERS = {
  patch: { cell: 330, margin: 150, chance: 0.8 },
  decal: { cell: 145, margin: 72, chance: 0.75 },
}
const PROP_SPACING = 520
/** Props stand astride the border, so that nobody walks through more than their edge. */
const PROP_INSET = { top: 64, side: -58 }
/** The room bounds the middles of figures, so the ground goes on: beside it, under their feet, and under the fence. */
const APRON = { side: 56, feet: 36, fence: 110 }
const TALL_RIM = 256
const WALL_SHADE = { depth: 40, tint: '#1b103024' }

export const mapIds = (): number[] => Object.keys(places).map(Number)

interface Plot {
  width: number
  height: number
  random: Random
  /** The path of one of the place's pictures. */
  piece(name: string): string
  /** How many there are of each. */
  patches: number
  decals: number
  props: number
}

const tiled = (name: string, picture: string, x: number, y: number, width: number, height: number, scaleX = 1) =>
  sprite(name, picture, { x, y, size: [width, height], scale: [scaleX, 1], sprite: { mode: 'tiled' } })

function scatter({ width, height, random, piece }: Plot, kind: keyof typeof SCATTERS, variants: number): Node[] {
  const { cell: side, margin, chance } = SCATTERS[kind]
  const [columns, rows] = [width, height].map((length) => Math.floor((length - 2 * margin) / side))
  const place = (cell: number, cells: number) => (cell + random.randomInRange(0.15, 0.85) - cells / 2) * side
  return Array.from({ length: columns * rows }, (_, cell) => cell)
    .filter(() => random.next() < chance)
    .map((cell) =>
      sprite('Decal', piece(`${kind}${Math.floor(random.next() * variants)}`), {
        x: place(cell % columns, columns),
        y: place(Math.floor(cell / columns), rows),
        scale: [random.next() < 0.5 ? -1 : 1, 1],
      }),
    )
}

function wallShade({ width, height }: Plot): Node[] {
  const { depth, tint } = WALL_SHADE
  const band = (x: number, y: number, size: [number, number]) =>
    sprite('Shade', WHITE_FRAME, { x, y, size, sprite: { tint } })
  return [band(0, (height - depth) / 2, [width, depth]), band((depth - width) / 2, -depth, [depth, height])]
}

/** The lower border repeats the upper one, unless that is so tall that a side wall must be laid flat instead. */
const hasTallRim = ({ piece }: Plot) => assets.frame(piece('rim')).height > TALL_RIM

const apronOf = (plot: Plot) => APRON.feet + (hasTallRim(plot) ? foot : APRON.fence)

function lowerRim(plot: Plot, span: number): Node {
  const { width, height, piece } = plot
  const rim = assets.frame(piece('rim'))
  const side = assets.frame(piece('side'))
  if (!hasTallRim(plot)) return tiled('Rim', piece('rim'), 0, -APRON.feet - (height + rim.height) / 2, span, rim.height)
  const flat = tiled('Rim', piece('side'), 0, -APRON.feet - (height + side.width) / 2, side.width, width + side.width)
  flat.angle = 90
  return flat
}

function borders(plot: Plot): { behind: Node[]; before: Node } {
  const { width, height, piece } = plot
  const [rim, side] = [assets.frame(piece('rim')), assets.frame(piece('side'))]
  const post = (width + side.width) / 2 - foot
  const top = height / 2 - foot
  const apron = apronOf(plot)
  const behind = [
    tiled('Rim', piece('rim'), 0, top + rim.height / 2, 2 * post, rim.height),
    ...[1, -1].flatMap((way) => [
      tiled('Side', piece('side'), -way * post, -apron / 2, side.width, height + apron, way),
      sprite('Corner', piece('corner'), { x: -way * post, y: top - 4, scale: [way, 1] }),
    ]),
  ]
  return { behind, before: lowerRim(plot, 2 * post + side.width) }
}

function standingProps({ width, height, random, piece, props }: Plot): Node[] {
  const along = (length: number) => {
    const count = Math.round(length / PROP_SPACING)
    return Array.from({ length: count }, (_, i) => ((i + random.randomInRange(0.3, 0.7)) / count - 0.5) * length)
  }
  const spots = [
    ...along(width).map((x) => [x, height / 2 - PROP_INSET.top]),
    ...[-1, 1].flatMap((way) => along(height - PROP_SPACING).map((y) => [way * (width / 2 - PROP_INSET.side), y - 80])),
  ]
  return spots.map(([x, y], index) => sprite('Prop', piece(`prop${index % props}`), { x, y }))
}

/** The room is centred on the node. */
export function mapCell(id: number, roomWidth: number, height: number): Node {
  const width = roomWidth + 2 * APRON.side
  const counts = (places as Record<number, Pick<Plot, 'patches' | 'decals' | 'props'>>)[id]
  const plot: Plot = { ...counts, width, height, random: new Random(id), piece: (name) => `places/${id}/${name}` }
  const { behind, before } = borders(plot)
  return node(
    `MapCell_${id}`,
    {},
    tiled('Beyond', plot.piece('beyond'), 0, 0, width + 2 * BEYOND, height + 2 * BEYOND),
    tiled('Ground', plot.piece('tile'), 0, -apronOf(plot) / 2, width, height + apronOf(plot)),
    plot.patches > 0 && scatter(plot, 'patch', plot.patches),
    wallShade(plot),
    scatter(plot, 'decal', plot.decals),
    behind,
    standingProps(plot),
    before,
  )
}
