// Shots that come from beyond the screen, one a wave. They need no attacker and cannot be blocked.
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { Vec2, type XY } from '@/engine'
import { BattleObjectManager, GameManager } from '@/managers'
import { EnemyBulletController } from './enemy-bullet-controller'
import { inWaves, launch, type ShotKind } from './launch'

const BEAD: ShotKind = { key: 'EnemyBulletMoveAttackObj2', type: EnemyBulletController }
const DOWN: XY = { x: 0, y: -1 }
/** From the left, the right, the top and the bottom. */
const NET_HEADINGS: readonly XY[] = [{ x: 1, y: 0 }, { x: -1, y: 0 }, DOWN, { x: 0, y: 1 }]
const DROP_HEIGHT = 2400

/** Each shot starts a whole screen from the camera, and crosses the screen along a random line. */
export function net(skillData: SkillData, damage: number): void {
  inWaves(skillData, () => {
    const heading = NET_HEADINGS[Utils.randomIntegerWithRange(1, NET_HEADINGS.length) - 1]
    const across = Utils.randomWithRange(-1, 1) / 2
    const start = new Vec2()
    BattleObjectManager.Instance.getBattleCameraLogicWorldPos(start)
    start.x += GameManager.Instance.getCanvasWidth() * (-heading.x || across)
    start.y += GameManager.Instance.getCanvasHeight() * (-heading.y || across)
    launch(BEAD, { skillData, damage }, start, (shot) => shot.setMoveDirection(heading))
  })
}

export function drop(skillData: SkillData, damage: number): void {
  inWaves(skillData, () => {
    const { x } = BattleObjectManager.Instance.getRandWorldPosInMap()
    launch(BEAD, { skillData, damage }, { x, y: DROP_HEIGHT }, (shot) => shot.setMoveDirection(DOWN))
  })
}
