// Shots that come from beyond the screen, wave after wave. They cannot be blocked.
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { world } from '@/effects'
import { Vec2, type XY } from '@/engine'
import { GameManager } from '@/managers'
import { EnemyBulletController } from './enemy-bullet-controller'
import { EnemyBulletGlostController } from './ghost'
import { inWaves, launch, type ShotKind } from './launch'
import { outwards } from './strikes'
import type { Pattern } from './volley'

const BEAD: ShotKind = { key: 'EnemyBulletMoveAttackObj2', type: EnemyBulletController }
const SWORD: ShotKind = { key: 'EnemyBulletCurseSwordObj', type: EnemyBulletController }
const GHOST: ShotKind = { key: 'EnemyBulletGlostObj', type: EnemyBulletGlostController }
const UP: XY = { x: 0, y: 1 }
const DOWN: XY = { x: 0, y: -1 }
/** From the left, the right, the top and the bottom. */
const NET_HEADINGS: readonly XY[] = [{ x: 1, y: 0 }, { x: -1, y: 0 }, DOWN, UP]
const DROP_HEIGHT = 2400
const ARROW_GAP = 200
const GHOST_START: XY = { x: 0, y: 2000 }
const SWORD_LINES: readonly Partial<XY>[] = [{ y: 2400 }, { y: -2400 }, { x: -2400 }, { x: 2400 }]

/** Each shot starts a whole screen from the camera, and crosses the screen along a random line. */
export function net(skillData: SkillData, damage: number): void {
  inWaves(skillData, () => {
    const heading = NET_HEADINGS[Utils.randomIntegerWithRange(1, NET_HEADINGS.length) - 1]
    const across = Utils.randomWithRange(-1, 1) / 2
    const start = new Vec2()
    world().getBattleCameraLogicWorldPos(start)
    start.x += GameManager.Instance.getCanvasWidth() * (-heading.x || across)
    start.y += GameManager.Instance.getCanvasHeight() * (-heading.y || across)
    launch(BEAD, { skillData, damage }, start, (shot) => shot.setMoveDirection(heading))
  })
}

export function drop(skillData: SkillData, damage: number): void {
  inWaves(skillData, () => {
    const { x } = world().getRandWorldPosInMap()
    launch(BEAD, { skillData, damage }, { x, y: DROP_HEIGHT }, (shot) => shot.setMoveDirection(DOWN))
  })
}

/** Rows of arrows over the middle of the field. Every other row falls through the gaps of the one before. */
export function arrowDrop(skillData: SkillData, damage: number): void {
  inWaves(skillData, (wave) => {
    const middle = GameManager.Instance.getCanvasWidthHalf() + (wave % 2) * (ARROW_GAP / 2)
    for (let index = 0; index < skillData.getSplitNum(1); index++) {
      const start = { x: middle + ARROW_GAP * outwards(index), y: DROP_HEIGHT }
      launch(BEAD, { skillData, damage }, start, (shot) => shot.setMoveDirection(DOWN))
    }
  })
}

export function ghosts(skillData: SkillData, damage: number): void {
  inWaves(skillData, () => launch(GHOST, { skillData, damage }, GHOST_START, (shot) => shot.setMoveDirection(UP)))
}

/** From above, below, the left and the right in turn, each aimed at the attacker's target. */
export const swords: Pattern = (skillData, attacker, damage) => {
  inWaves(skillData, (wave) => {
    const start = Object.assign(world().getRandWorldPosInMap(), SWORD_LINES[wave % SWORD_LINES.length])
    const heading = attacker.getMoveTargetNode()?.worldPosition.subtract(start) ?? DOWN
    launch(SWORD, { skillData, damage }, start, (shot) => shot.setMoveDirection(heading))
  })
}
