// Online, both sides run both characters from the same inputs; the hp and position that the owner sends correct its copy.
import { stats } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { NetworkManager } from '@/managers'
import type { CharaController } from './chara-controller'

const SYNC_INTERVAL = 0.02
const SNAP_DISTANCE = 1
/** A second of them. */
const MOST_STALE_REPORTS = 50

export function isReporting(chara: CharaController): boolean {
  return !chara._isOnlineChara && NetworkManager.Instance.isOnline()
}

export function reportWhenDue(chara: CharaController, dt: number): void {
  if (chara.timeToReport <= 0) report(chara)
  chara.timeToReport -= dt
}

export function report(chara: CharaController): void {
  chara.timeToReport = SYNC_INTERVAL
  if (isReporting(chara)) NetworkManager.Instance.sendBattleCharaInfo()
}

export function adoptPeerState(chara: CharaController, hp: number, shield: number, x: number, y: number): void {
  stats().forceSetOnlineCharaStatus(chara._charaIndex, hp, shield)
  if (isStale(chara, { x, y })) return
  chara.departure = null
  chara._onlineWorldPos = new Vec2(x, y)
}

/** Puts a character elsewhere. What its owner sends before hearing of it would pull the copy back, into whoever stands there. */
export function relocate(chara: CharaController, place: XY): void {
  chara.departure = chara._isOnlineChara ? { place: chara.node.worldPosition, reports: MOST_STALE_REPORTS } : null
  chara._onlineWorldPos = null
  chara.node.setWorldPosition(place.x, place.y)
}

function isStale({ node, departure }: CharaController, reported: XY): boolean {
  if (!departure || departure.reports-- <= 0) return false
  return Vec2.distanceSquared(reported, departure.place) < Vec2.distanceSquared(reported, node.worldPosition)
}

/** Turns this frame's own displacement into one that also catches up with the received place. */
export function blendTowardPeer(chara: CharaController, step: Vec2, dt: number): void {
  const target = chara._onlineWorldPos
  if (!target) return
  const gapX = target.x - chara.node.worldX
  const gapY = target.y - chara.node.worldY
  if (gapX === 0 && gapY === 0) chara._onlineWorldPos = null
  else step.set(blend(step.x, gapX, dt), blend(step.y, gapY, dt))
}

function blend(own: number, gap: number, dt: number): number {
  const mixed = (own + gap * Math.min(1, dt / SYNC_INTERVAL)) / 2
  return Math.abs(mixed - gap) <= SNAP_DISTANCE ? gap : mixed
}
