// Takes a drawn figure apart into the layers that move against each other. What never moves alone stays one layer.
import { eyesAsleep, faceHurt, reset } from '../kit.mjs'

const LIMBS = new Set(['back', 'wing-b', 'wing-f', 'leg-b', 'leg-f', 'arm-b', 'arm-f', 'hand-f'])
/** Elements that paint nothing themselves; every layer keeps them. */
const DEFINITIONS = new Set(['clipPath', 'mask', 'defs', 'linearGradient', 'radialGradient', 'pattern', 'filter'])

function parse(markup) {
  const open = [{ tag: 'g', start: '<g>', children: [] }]
  for (const [start, closing, tag, empty] of markup.matchAll(/<(\/?)(\w+)[^>]*?(\/?)>/g)) {
    if (closing) {
      open.pop()
      continue
    }
    const element = { tag, start, children: empty ? null : [] }
    const [, part, x, y] = /id="([\w-]+)" data-pivot="(\S+) (\S+)"/.exec(start) ?? []
    if (part) Object.assign(element, { part, pivot: [+x, +y] })
    open.at(-1).children.push(element)
    if (!empty) open.push(element)
  }
  return open[0]
}

/** The markup with only the painting elements that `keeps` accepts, inside all their groups. */
function write(element, keeps) {
  const { tag, start, children } = element
  if (tag !== 'g' && !DEFINITIONS.has(tag) && !keeps(element)) return ''
  if (!children) return start
  return `${start}${children.map((child) => write(child, tag === 'g' ? keeps : () => true)).join('')}</${tag}>`
}

const TRANSFORMS = {
  translate: ([x, y], dx, dy = 0) => [x + dx, y + dy],
  scale: ([x, y], sx, sy = sx) => [x * sx, y * sy],
  rotate([x, y], degrees, cx = 0, cy = 0) {
    const [cos, sin] = [Math.cos, Math.sin].map((f) => f((degrees * Math.PI) / 180))
    return [cx + (x - cx) * cos - (y - cy) * sin, cy + (x - cx) * sin + (y - cy) * cos]
  },
}

/** Where a point inside these nested groups lies in the figure's box. */
function outermost(point, groups) {
  const steps = groups.flatMap(({ start }) => [...start.matchAll(/(translate|scale|rotate)\(([^)]*)\)/g)])
  return steps.reduceRight(
    (at, [, kind, numbers]) => TRANSFORMS[kind](at, ...numbers.split(/[ ,]+/).map(Number)),
    point,
  )
}

/** The groups from `element` down to the part of this name. */
function pathTo(element, part) {
  if (element.part === part) return [element]
  for (const child of element.children ?? []) {
    const path = pathTo(child, part)
    if (path) return [element, ...path]
  }
}

/** Eyes and mouth that lie in no part get one of their own. */
function gatherLooseFace(root) {
  const places = ['eyes', 'face'].map((part) => root.children.findIndex((child) => pathTo(child, part)))
  const [first, last] = [Math.min(...places.filter((place) => place >= 0)), Math.max(...places)]
  const head = { tag: 'g', start: '<g>', part: 'features', pivot: [0, 0] }
  head.children = root.children.splice(first, last - first + 1, head)
  return head
}

const paintOf = (element) =>
  element.tag === 'g' ? element.children.flatMap(paintOf) : DEFINITIONS.has(element.tag) ? [] : [element]

/** The figure in one piece, with its eyes shut and without what moves behind it. */
export function asleep(figure) {
  const root = parse(figure.draw())
  pathTo(root, 'eyes').at(-1).children = [parse(eyesAsleep(...figure.eyes))]
  const tuckedIn = ['back', 'wing-b', 'wing-f'].flatMap((part) => pathTo(root, part)?.at(-1) ?? []).flatMap(paintOf)
  return write(root, (element) => !tuckedIn.includes(element))
}

/**
 * Returns the layers from back to front. A layer is `{ svg }`, or a joint `{ part, pivot, layers }`.
 * The part around the eyes is the joint 'head'; it always holds 'eyes' and 'face', which share its pivot.
 * With `hurts`, 'eyes' has two layers that take turns, the whole face and the hurt one, and 'face' has none.
 */
export function rig(figure, { key, hurts }) {
  reset()
  const root = parse(figure.draw())
  const toEyes = pathTo(root, 'eyes')
  if (!toEyes) throw new Error(`${key} has no part 'eyes'; every figure needs one`)
  const eyes = toEyes.at(-1)
  const head = toEyes.slice(0, -1).findLast(({ part }) => part) ?? gatherLooseFace(root)
  const face = pathTo(head, 'face')?.at(-1)

  const [eyePaint, facePaint] = [paintOf(eyes), face ? paintOf(face) : []]
  const hurt = figure.eyes && parse(faceHurt(...figure.eyes))
  if (hurt) eyes.children.push(hurt)
  const wholeFace = [...eyePaint, ...facePaint]
  const eyeLayers = hurts ? [wholeFace, hurt ? paintOf(hurt) : wholeFace] : [eyePaint]
  const faceLayers = hurts || !face ? [] : [facePaint]

  function gather(group, above, joint) {
    const groups = [...above, group]
    const add = (part, layers, pivot = joint.pivot) => joint.layers.push({ part, pivot, layers })
    for (const child of group.children) {
      if (child === eyes) {
        add('eyes', eyeLayers)
        if (!face) add('face', [])
      } else if (child === face) add('face', faceLayers)
      else if (child === head || LIMBS.has(child.part)) {
        add(child === head ? 'head' : child.part, [], outermost(child.pivot, groups))
        gather(child, groups, joint.layers.at(-1))
      } else if (child.tag === 'g') gather(child, groups, joint)
      else if (!DEFINITIONS.has(child.tag)) {
        if (!Array.isArray(joint.layers.at(-1))) joint.layers.push([])
        joint.layers.at(-1).push(child)
      }
    }
    return joint
  }

  const finish = (layer) =>
    Array.isArray(layer)
      ? { svg: write(root, (element) => layer.includes(element)) }
      : { ...layer, layers: layer.layers.map(finish) }
  return { layers: gather(root, [], { layers: [] }).layers.map(finish), nods: head.part === 'head' }
}
