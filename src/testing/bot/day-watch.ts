import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { BattleObjectManager, BattleProcessManager, CharaDataManager, GameManager } from '@/managers'

export const FRAMES_PER_SECOND = 60

/** Levels and copies by id. */
type Build = Record<'skills' | 'talents' | 'abilities', Record<number, number>>

interface PlayerLine {
  hits: number
  coins: number
  soul: number
  hp: number
  maxHp: number
  build: Build
}

/** A day as it stands when its income is paid, or when the run ends in it. The player's own figures are the first's. */
export interface DayLine extends PlayerLine {
  day: number
  /** Of the fight, on the day's own clock. */
  seconds: number
  frames: number
  spawned: number
  killed: number
  level: number
  /** On a boss day: how long a boss stood on the field. */
  bossSeconds?: number
  partner?: PlayerLine
  /** By the wall clock: the only figures that differ between two runs of a seed. */
  frameMedianMs: number
  frameP99Ms: number
}

export const rounded = (value: number, digits: number) => Number(value.toFixed(digits))

const owned = (levels: ReadonlyMap<number, number>) => Object.fromEntries([...levels].filter(([, level]) => level > 0))

export function buildOf(player: number): Build {
  const stats = CharaDataManager.Instance
  return {
    skills: owned(stats.getRawOwnedSkillIds(player)),
    talents: owned(stats.getRawOwnedModuleIds(player)),
    abilities: owned(stats.getRawOwnedInventoryIds(player)),
  }
}

/** Keeps the books of the day that is running when it is made. */
export class DayWatch {
  readonly state = BattleProcessManager.Instance.day
  private readonly enemyIds = new Set<number>()
  private readonly frameTimes: number[] = []
  private readonly hits = [0, 0]
  private bossFrames = 0

  noteHit(player: number): void {
    this.hits[player]++
  }

  noteFrame(milliseconds: number): void {
    if (this.state.phase !== CheckWinPhase.IN_PROCESS || BattleProcessManager.Instance.isAllPlayerDead()) return
    this.frameTimes.push(milliseconds)
    if (this.state.liveBossCount > 0 && !GameManager.Instance.isBattlePause()) this.bossFrames++
    for (const enemy of BattleObjectManager.Instance.getAllEnemy()) this.enemyIds.add(enemy.getId())
  }

  line(): DayLine {
    const run = BattleProcessManager.Instance
    const times = this.frameTimes.toSorted((a, b) => a - b)
    const timeAt = (share: number) => rounded(times[Math.floor(times.length * share)] ?? 0, 3)
    return {
      day: run.getCurDayCount(),
      seconds: rounded(this.state.time, 1),
      frames: times.length,
      spawned: this.enemyIds.size,
      killed: this.state.kills,
      level: CharaDataManager.Instance.getLevel(),
      ...(this.bossFrames > 0 && { bossSeconds: rounded(this.bossFrames / FRAMES_PER_SECOND, 1) }),
      ...this.playerLine(0),
      ...(run.isMultiPlayer() && { partner: this.playerLine(1) }),
      frameMedianMs: timeAt(0.5),
      frameP99Ms: timeAt(0.99),
    }
  }

  private playerLine(player: number): PlayerLine {
    const stats = CharaDataManager.Instance
    return {
      hits: this.hits[player],
      coins: stats.getCurMoney(player),
      soul: stats.getCurInfluence(player),
      hp: stats.getHp(player),
      maxHp: stats.getMaxHp(player),
      build: buildOf(player),
    }
  }
}
