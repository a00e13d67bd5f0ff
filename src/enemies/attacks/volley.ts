// How a row of a volley table becomes shots that leave from the attacker.
import type { SoundName } from '@/app/audio/sound-table'
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { type Node, Vec2 } from '@/engine'
import { AudioManager } from '@/managers'
import { costumeFrame } from '@/pictures'
import type { Creature } from '../body/creature'
import type { EnemyBulletController } from './enemy-bullet-controller'
import { type EnemyShotKey, inWaves, launch, type ShotKind } from './launch'

/** `damage` is the attacker's attack value. */
export type Pattern = (skillData: SkillData, attacker: Creature, damage: number) => void

/** One shot's place in its volley. `aim` is the bearing of the target as its wave leaves. */
interface Round {
  readonly aim: number
  readonly index: number
  readonly count: number
  readonly wave: number
  readonly skillData: SkillData
}

/** Returns the bearing of one shot. */
type Spread = (round: Round) => number

interface Volley<T extends EnemyBulletController> extends Omit<ShotKind<T>, 'key'> {
  /** Of several prefabs, the record's first parameter picks one. */
  readonly key: EnemyShotKey | readonly EnemyShotKey[]
  readonly spread: Spread
  /** Without it, the record's waves of the record's number of shots. */
  readonly timing?: 'at once' | 'one a wave'
  /** An ordinary enemy's: it can be blocked, looks like its shooter's, and its waves outlive the shooter. */
  readonly isPlain?: boolean
  readonly startsOnShooter?: boolean
  readonly staysUpright?: boolean
  /** Played at the call, and with each wave that leaves. */
  readonly sound?: SoundName
  readonly waveSound?: SoundName
  readonly prepare?: (shot: T, muzzle: Muzzle, bearing: number, wave: number) => void
}

const FAN_STEP = 15

/** An even number of shots leans one step to the left. Each strays by up to `jitter` degrees. */
export function fan({ step = FAN_STEP, jitter = 0 } = {}): Spread {
  return ({ aim, index, count }) =>
    aim + step * (index - Math.floor(count / 2)) + (jitter > 0 ? Utils.randomWithRange(-jitter, jitter) : 0)
}

export const ring: Spread = ({ aim, index, count }) => aim + (index * 360) / count

/** Where a shooter stands and aims. Later waves must not follow its node into another life. */
class Muzzle {
  readonly place = new Vec2()
  readonly assetId: number
  target: Node | null = null
  isReversed = false
  private readonly uid: number

  constructor(private readonly shooter: Creature) {
    this.uid = shooter.getId()
    this.assetId = shooter.getAssetId()
    this.aim()
  }

  /** Returns the bearing of the target. */
  aim(): number {
    const { shooter } = this
    if (shooter.getId() === this.uid && shooter.node.activeInHierarchy) {
      shooter.node.getWorldPosition(this.place)
      this.target = shooter.getMoveTargetNode()
      this.isReversed = shooter.isReversed()
    }
    return this.target?.worldPosition.subtract(this.place).bearing() ?? 0
  }
}

export function volley<T extends EnemyBulletController>(row: Volley<T>): Pattern {
  return (skillData, shooter, damage) => fire(row, skillData, shooter, damage)
}

function fire<T extends EnemyBulletController>(
  row: Volley<T>,
  skillData: SkillData,
  shooter: Creature,
  damage: number,
): void {
  const key: EnemyShotKey | undefined = typeof row.key === 'string' ? row.key : row.key[skillData.getCustomParam(0)]
  if (!key) return
  const muzzle = new Muzzle(shooter)
  const count = row.timing === 'one a wave' ? 1 : skillData.getSplitNum(1)

  const shoot = (bearing: number, wave: number) =>
    launch({ ...row, key }, { skillData, damage }, muzzle.place, (shot) => {
      shot.setMoveDirection(new Vec2().setBearing(bearing), row.startsOnShooter, row.staysUpright)
      if (row.isPlain) {
        shot.setCostume(costumeFrame(key, muzzle.assetId))
        shot.setCanBeDefended(true)
      }
      row.prepare?.(shot, muzzle, bearing, wave)
    })
  const sendWave = (wave: number) => {
    const aim = muzzle.aim()
    if (row.waveSound) AudioManager.Instance.playSound(row.waveSound)
    for (let index = 0; index < count; index++) shoot(row.spread({ aim, index, count, wave, skillData }), wave)
  }

  if (row.sound) AudioManager.Instance.playSound(row.sound)
  if (row.timing === 'at once') return sendWave(0)
  const isAlive = shooter.watchLife()
  inWaves(skillData, (wave) => {
    if (row.isPlain || isAlive()) sendWave(wave)
  })
}
