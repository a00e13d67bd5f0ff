import { type Node, Vec2, type XY } from '@/engine'
import { FOOT_DROP } from '@/pictures'
import type { BattleObjectManager } from './battle-object-manager'

/** The nodes of the canvas that keep to one character. */
export interface CharaFollowers {
  readonly bars: Node
  readonly aimMarker: Node
  readonly label: Node
  readonly shadow: Node
  /** This player's half of the line between two players, and the picture that is stretched along it. */
  readonly link: Node
  readonly linkSprite: Node
}

/** The mask darkens the half of the field behind its upward axis; `hole` is the circle of sight inside it. */
export interface NightView {
  readonly mask: Node
  readonly hole: Node
}

const AIM_MARKER_DISTANCE = 100
/** So far up that the half behind the mask is all that can be seen. */
const LONE_MASK_RISE = 2500

const direction = new Vec2()
const partnerPlace = new Vec2()

/** The node angle that turns an upward axis from one point to the other. */
function angleBetween(from: XY, to: XY): number {
  return -direction.copy(to).subtract(from).bearing()
}

function placeNight(world: BattleObjectManager, index: number, place: XY, partner: XY | undefined): void {
  const own = world.nightViews[index]
  if (!own?.mask.active) return
  if (partner) {
    const other = world.nightViews[1 - index]
    own.mask.setWorldPosition((place.x + partner.x) / 2, (place.y + partner.y) / 2)
    other.mask.position = own.mask
    own.mask.angle = angleBetween(place, partner)
    other.mask.angle = own.mask.angle + 180
    other.hole.worldPosition = partner
  } else {
    own.mask.setWorldPosition(place.x, place.y + LONE_MASK_RISE)
    own.mask.angle = 0
  }
  own.hole.worldPosition = place
}

function stretchLink({ link, linkSprite }: CharaFollowers, from: XY, to: XY): void {
  link.setWorldPosition(from.x, from.y - FOOT_DROP)
  link.angle = angleBetween(from, to)
  linkSprite.box.height = Vec2.distance(from, to) / 2
}

export function placeAimMarker(world: BattleObjectManager, index: number): void {
  const chara = world.getCharaController(index)
  if (!chara) return
  const marker = world.followers[index].aimMarker
  const aim = direction.copy(chara.getCurAimDirection()).normalize()
  marker.angle = -aim.bearing()
  marker.position = aim.scale(AIM_MARKER_DISTANCE).add(chara.node)
}

export function placeFollowers(world: BattleObjectManager, index: number, place: XY): void {
  const own = world.followers[index]
  if (!own) return
  const partner = world.getCharaNode(1 - index)?.getWorldPosition(partnerPlace)
  own.bars.worldPosition = place
  own.label.worldPosition = place
  own.shadow.worldPosition = place
  placeNight(world, index, place, partner)
  if (partner) {
    stretchLink(own, place, partner)
    stretchLink(world.followers[1 - index], partner, place)
  }
  placeAimMarker(world, index)
}
