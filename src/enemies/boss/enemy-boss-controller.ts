import { notYet } from '@/app/core/not-yet'
import { BattleProcessManager } from '@/managers'
import { EnemyController } from '../actor/enemy-controller'

const INTRODUCTION_WAIT = 1

/** A boss, which so far only chases and hurts by touch. It is untouchable until its fight begins. */
export class EnemyBossController extends EnemyController {
  override finishSetAllRevise(): void {
    super.finishSetAllRevise()
    this.lease.battleTimer(() => this.beginUnannounced(), INTRODUCTION_WAIT)
  }

  /** The battle screen begins a boss fight after its introduction. A boss that got none must not stay untouchable. */
  private beginUnannounced(): void {
    if (this._body) return
    notYet('bossIntroduction')
    BattleProcessManager.Instance.bossStartProcess(1)
    this.createCollsionBody()
  }
}
