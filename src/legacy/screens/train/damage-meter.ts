import { BattleAnalysisManager } from '@/managers'
import { CHARA_ID } from '../../compat/chara-stats'

const WINDOW_SECONDS = 5

const totalDamage = () => BattleAnalysisManager.Instance.getAllAccDamage(CHARA_ID)

/** One measurement, read off the battle's statistics and the bosses' health. Its values stand still once it stops. */
export class DamageMeter {
  private isRecording = false
  private bossDamage = 0
  private stoppedAt = 0
  private readonly bossHp = new Map<number, number>()
  /** The total damage at the start of each of the last seconds. */
  private marks = [0]

  setRecordDPS(on: boolean): void {
    if (on) this.marks = [totalDamage()]
    else if (this.isRecording) this.stoppedAt = totalDamage()
    this.isRecording = on
  }

  onBossHp(hp: number, maxHp: number, assetId: number): void {
    if (!this.isRecording) return
    this.bossDamage += Math.max(0, (this.bossHp.get(assetId) ?? maxHp) - hp)
    this.bossHp.set(assetId, hp)
  }

  /** A second has passed. */
  setSecondDamageCountdown(): void {
    this.marks = [...this.marks, totalDamage()].slice(-WINDOW_SECONDS)
  }

  /** Per second, over the last five seconds. */
  getSecondDamage(): number {
    return ((this.isRecording ? totalDamage() : this.stoppedAt) - this.marks[0]) / this.marks.length
  }

  getDamageAgainstBoss(): number {
    return this.bossDamage
  }
}
