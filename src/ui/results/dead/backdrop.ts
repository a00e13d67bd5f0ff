// The ground of the result screen, which tells how the run has ended.
import { range } from '@/data/range'
import { DirectWinType } from '@/data/vocab'
import { assets, type Node, node, Sprite, Vec2 } from '@/engine'
import { icon, mix, picture, spin, wallpaper } from '@/ui/kit'
import { isHiddenBossWin, type Outcome } from './end-of-run'

interface Look {
  ground: string
  /** The picture that circles the winners of a rare victory. */
  emblem?: string
}

const DEFEAT: Look = { ground: '#251a47' }
const HIDDEN_BOSS: Look = { ground: '#5C3D92', emblem: 'sign_skull' }
const VICTORIES: Record<DirectWinType, Look> = {
  [DirectWinType.NONE]: { ground: '#4a2c7c' },
  [DirectWinType.MONEY]: { ground: '#AFA532', emblem: 'coin' },
  [DirectWinType.KINDNESS]: { ground: '#899CA2', emblem: 'sign_health' },
  [DirectWinType.LUCK]: { ground: '#509630', emblem: 'sign_stat_lucky' },
}
/**
 * With 12 emblems the step is 30 degrees: index 3 gets a bearing of 90, lies 400 from the centre
 * and is itself turned by -90.
 */
const EMBLEMS = { count: 12, radius: 400 }
const TURN_SECONDS = 60

export function backdrop(): Node {
  const emblem = (index: number) => {
    const angle = (360 * index) / EMBLEMS.count
    const { x, y } = new Vec2().setBearing(angle)
    return icon('Emblem', 'coin', 84, { x: x * EMBLEMS.radius, y: y * EMBLEMS.radius, angle: -angle })
  }
  return node(
    'Backdrop',
    {},
    wallpaper(),
    node('Glory', { y: 110 }, picture('Rays', 'result_rays'), node('Emblems', {}, range(1, EMBLEMS.count).map(emblem))),
  )
}

function lookOf(outcome: Outcome): Look {
  if (!outcome.isWin) return DEFEAT
  // The hidden boss must be asked about first. Such a win has the direct type `NONE`, so the table
  // alone would give it the plain victory ground.
  return isHiddenBossWin(outcome) ? HIDDEN_BOSS : VICTORIES[outcome.directWinType]
}

/**
 * Expects the tree made by `backdrop`, because it finds the sprites by their paths.
 */
export function showBackdrop(root: Node, outcome: Outcome): void {
  const { ground, emblem } = lookOf(outcome)
  root.get(Sprite, 'Wallpaper').tint = ground
  root.get(Sprite, 'Wallpaper/Tilt/Pattern').tint = mix(ground, '#ffffff', 0.04)
  root.get(Sprite, 'Glory/Rays').tint = outcome.isWin ? '#ffcf6b21' : '#8fa8ff0d'
  for (const sign of root.at('Glory/Emblems').children) {
    // The emblems are built once for every outcome. A look without an emblem, such as a defeat,
    // hides them all; any other look swaps their frame.
    sign.active = emblem !== undefined
    if (emblem) sign.get(Sprite).frame = assets.frame(`ui/${emblem}`)
  }
  // Turning the parent carries the rays and emblems round together.
  spin(root.at('Glory'), TURN_SECONDS)
}
