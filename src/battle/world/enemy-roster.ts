import { FieldMoment, HitType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { REMOVED_HP } from '@/enemies/body/host-link'
import type { XY } from '@/engine'
import { BattleObjectManager, BattleProcessManager, DataManager, NetworkManager } from '@/managers'
import type { CreateEnemyParam } from './create-params'
import { withId } from './online-sync'

/** Each answer may be as long as the field is full, so neither side does its part more often. */
const ASK_INTERVAL = 0.5
/** Most of what has fallen here alone falls on the host within this time, too. */
const SETTLING_SECONDS = 1
const TIME_AFTER_BREAK = 1.5
/** No field holds many more enemies, and few days see more fall in the seconds until a dead channel is noticed. */
export const MOST_IN_DOUBT = 200

/** What has become of one of the host's enemies on the guest's field. */
type Fate =
  /** The field is full. */
  | 'refused'
  /** Its flash still plays. */
  | 'coming'
  | 'alive'
  /** It was killed here, and its reward is paid. It counts as a kill once the host says so. */
  | 'felled'
  /** The host has said so. */
  | 'gone'

interface Copy {
  fate: Fate
  /** It has been felled here, now or in an earlier life. */
  isPaid: boolean
  isElite: boolean
  felledAt: number
  comeIntoPlay(): void
}

/** What the host needs to repeat a creation, and a death. */
interface EnemyRecord extends CreateEnemyParam {
  readonly createWorldPos: XY
  readonly lastAttacker: number
  readonly lastHitType: HitType
}

const recordOf = (enemy: EnemyController): EnemyRecord => ({
  enemyId: enemy.getEnemyData().getMonsterId(),
  attackRate: enemy.getAttackRate(),
  hpRate: enemy.getHpRate(),
  speedRate: enemy.getSpeedRate(),
  scaleRate: enemy.getScaleRate(),
  lootId: enemy._lootIds,
  createWorldPos: enemy.node.worldPosition,
  lastAttacker: enemy.life.lastAttacker,
  lastHitType: enemy.life.lastHitType,
})

/** Whether the guest still has to hear how it ended. */
const isOpen = ({ fate }: Copy) => fate === 'alive' || fate === 'felled'

/**
 * Who of the day's enemies lives, online. The host creates, moves and kills them, and the guest's copies follow its word:
 * one that falls there before it has appeared here appears at once, and falls. So each is paid to the guest, once.
 *
 * After a still page, with a full field or over a broken line the guest may have missed some of that word. It asks for
 * those whom the host speaks of and it does not have, and the host repeats what has become of each.
 */
export class EnemyRoster {
  /** On the guest. */
  private readonly copies = new Map<number, Copy>()
  /** On the host. */
  private readonly fallen = new Map<number, EnemyRecord>()
  /** On the guest those that it will ask for, on the host those whose fate it will repeat. */
  private readonly doubts = new Set<number>()
  /** The highest number that the guest has heard of. */
  private newest: number
  /** On the guest, which begins a day before the host and may still hear of the last one. */
  private readonly lastOfDayBefore: number
  private clock = 0
  private nextTurn = 0

  constructor(dayBefore?: EnemyRoster) {
    this.newest = this.lastOfDayBefore = dayBefore?.newest ?? 0
  }

  doubt(uid: number): void {
    if (this.doubts.size < MOST_IN_DOUBT) this.doubts.add(uid)
  }

  update(dt: number): void {
    this.clock += dt
    if (this.clock < this.nextTurn || this.doubts.size === 0) return
    if (DataManager.Instance.isOnlineHost()) for (const uid of this.doubts) this.repeat(uid)
    else NetworkManager.Instance.sendBattleRequireProcessTime([...this.doubts])
    this.doubts.clear()
    this.nextTurn = this.clock + ASK_INTERVAL
  }

  /** A connection has broken, and with it any of the host's last words may have been lost. */
  afterLoss(): void {
    if (DataManager.Instance.isOnlineHost()) {
      for (const uid of [...this.fallen.keys()].slice(-MOST_IN_DOUBT)) this.doubt(uid)
      for (const enemy of BattleObjectManager.Instance.getAllEnemy()) this.doubt(enemy.getId())
      return
    }
    this.doubtAll()
    // Until the host has noticed the break, too, its answers are lost.
    this.nextTurn = this.clock + ASK_INTERVAL
    // The host's time may end the day here, so it is asked for only after the answer about the enemies.
    BattleProcessManager.Instance.day.syncTimer = TIME_AFTER_BREAK
  }

  /**
   * The guest also does this whenever it asks for the host's time. If that ends the day, all who still stand here are
   * removed without pay, unless the host says in time that they have fallen.
   */
  doubtAll(): void {
    for (const [uid, copy] of this.copies) if (isOpen(copy)) this.doubt(uid)
  }

  onKill(enemy: EnemyController): void {
    const uid = enemy.getId()
    const copy = this.copies.get(uid)
    if (enemy.online.isHost) this.fallen.set(uid, recordOf(enemy))
    if (!copy) return
    copy.fate = 'felled'
    copy.isPaid = true
    copy.isElite = enemy._isElite
    copy.felledAt = this.clock
  }

  /** Whether the guest has had the reward already, since it has felled the enemy before. */
  isPaid(uid: number): boolean {
    return this.copies.get(uid)?.isPaid ?? false
  }

  // On the guest

  /** One that was felled here alone comes back, but not while the news of its death may be on the way. */
  isWanted(uid: number): boolean {
    if (uid <= this.lastOfDayBefore) return false
    const copy = this.copies.get(uid)
    if (copy?.fate === 'felled') return this.clock - copy.felledAt > SETTLING_SECONDS
    return !copy || copy.fate === 'refused'
  }

  /** Returns what the end of its flash is to call, if it has one. */
  expect(uid: number, isRefused: boolean, comeIntoPlay: () => void): () => void {
    const fate = isRefused ? 'refused' : 'coming'
    const { isPaid = false, isElite = false } = this.copies.get(uid) ?? {}
    this.copies.set(uid, { fate, comeIntoPlay, isPaid, isElite, felledAt: 0 })
    this.newest = Math.max(this.newest, uid)
    return () => this.appear(uid)
  }

  /** The host has dealt it the last blow. */
  onLastBlow(uid: number): void {
    if (!this.isPaid(uid)) this.appear(uid)
  }

  hear(uid: number, hp: number, x: number, y: number): void {
    const process = BattleProcessManager.Instance
    const isKill = hp <= 0 && hp !== REMOVED_HP
    if (isKill) this.onLastBlow(uid)
    withId(BattleObjectManager.Instance._enemyObjs.items, uid)?.syncOnlineEnemyInfo(hp, x, y)
    const copy = this.copies.get(uid)
    // Once the day is over, the guest's field is empty, and the last deaths may still be on the way.
    if (isKill && copy && copy.fate !== 'gone' && (copy.isPaid || process.isGameProcessEnd())) {
      copy.fate = 'gone'
      process.addKilledEnemyNum(1, copy.isElite)
    }
    const isMissing = uid > this.lastOfDayBefore && (!copy || copy.fate === 'refused')
    if (isMissing && hp !== REMOVED_HP && !process.isGameProcessEnd()) this.doubt(uid)
  }

  private appear(uid: number): void {
    const copy = this.copies.get(uid)
    if (copy?.fate !== 'refused' && copy?.fate !== 'coming') return
    copy.fate = 'alive'
    copy.comeIntoPlay()
  }

  // On the host

  private repeat(uid: number): void {
    const network = NetworkManager.Instance
    const enemy = withId(BattleObjectManager.Instance._enemyObjs.items, uid)
    const fallen = this.fallen.get(uid)
    const record = fallen ?? (enemy && !enemy.isDead() && recordOf(enemy))
    if (record) network.sendCreateEnemy(record, record.createWorldPos, uid)
    if (!fallen) return
    const { lastAttacker, lastHitType, createWorldPos } = fallen
    if (lastHitType !== HitType.NONE) network.sendBattleFieldMoment(FieldMoment.KILL, lastAttacker, lastHitType, uid)
    network.sendEnemyInfo(uid, 0, createWorldPos)
  }
}
