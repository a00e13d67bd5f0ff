// What the factory hands on to its character. All of it does nothing while there is none.
import { EventKey } from '@/data/vocab'
import { type Node, Vec2, type XY } from '@/engine'
import { EventManager, TweenManager } from '@/managers'
import { CHARA_ID } from '../compat/chara-stats'
import type { Factory } from './factory'

const MARKER_DISTANCE = 100

const scratch = new Vec2()

function keepOn(node: Node | null, place: XY): void {
  if (node) node.worldPosition = place
}

/** The live character takes its step in its own update, so the host calls this in every frame. */
export function followChara(factory: Factory): void {
  if (!factory._charaNode) return
  const place = factory._charaNode.getWorldPosition(factory._charaTempWorldPos)
  keepOn(factory._hpNode, place)
  keepOn(factory._nightNode, place)
  keepOn(factory._customLabelNode, place)
  keepOn(factory._blockNode, place)
}

export function placeDirectionNode(
  { _directionNode: marker, _charaTempWorldPos: chara }: Factory,
  heading: number,
): void {
  if (!marker) return
  marker.worldPosition = scratch.setBearing(heading).scale(MARKER_DISTANCE).add(chara)
  marker.angle = -heading
}

export function moveChara(factory: Factory, direction: XY): void {
  factory._charaController?.setMoveDirection(direction)
  followChara(factory)
}

/** Left wins over right, and up over down. */
export function checkMoveChara(
  factory: Factory,
  ...[left, right, up, down]: [left: boolean, right: boolean, up: boolean, down: boolean]
): void {
  scratch.set(left ? -1 : Number(right), up ? 1 : -Number(down))
  if (scratch.isZero()) idleChara(factory)
  else moveChara(factory, scratch.normalize())
}

export function aimChara(factory: Factory, worldPos: XY): void {
  const chara = factory._charaController
  if (!chara) return
  chara.aim(worldPos)
  const { x, y } = chara.getCurAimDirection()
  // Adding 0 turns -0 into 0, so that straight down is always 180.
  placeDirectionNode(factory, scratch.set(x + 0, y).bearing())
}

export function activateChara({ _charaController: chara }: Factory): void {
  if (!chara) return
  chara.activateChara(CHARA_ID)
  EventManager.Instance.emit(EventKey.BATTLE_ACTIVE_CHARA)
}

export function setCharaActivated(factory: Factory, isActive: boolean): void {
  factory._charaController?.setCharaLogicActive(isActive)
}

export function idleChara(factory: Factory): void {
  factory._charaController?.playIdleAnim()
}

export function setCharaSpMoveSpeed(factory: Factory, speed: number): void {
  factory._charaController?.setCharaSpMoveSpeed(speed)
}

export function attackChara(factory: Factory, button?: number): void {
  factory._charaController?.attack(button)
}

/** The night stays as it is. */
export function setCharaNodeActive(factory: Factory, isActive: boolean): void {
  const { _charaNode, _hpNode, _directionNode, _blockNode, _customLabelNode } = factory
  for (const node of [_charaNode, _hpNode, _directionNode, _blockNode, _customLabelNode])
    if (node) node.active = isActive
}

export function playCharaDuangAnim(factory: Factory): void {
  TweenManager.Instance.playDuangAnim(factory._charaNode)
}
