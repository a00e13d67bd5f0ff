import type { SoundName } from '@/app/audio/sound-table'
import { resourcePath } from '@/battle/world/resource-names'
import type { Node } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { Fleeting } from '../fleeting'

const ARRIVAL_DELAY = 0.1

/** Marks the spot where a player's projectile stopped an enemy's. */
export class BlockBulletEffectController extends Fleeting {
  initParam(resourceName: string): void {
    this.beginOnce(resourceName)
  }
}

/** Comes just before an enemy or a minion, which its callback creates. */
export class SummonEffectController extends Fleeting {
  protected override readonly parksInPlace = true

  initParam(resourceName: string, callback: () => void): void {
    this.beginOnce(resourceName)
    GameManager.Instance.registerBattleTimer(callback, ARRIVAL_DELAY)
  }
}

/** Plays on a character. A pause holds its picture, but does not lengthen its stay. */
abstract class CharaFlash extends Fleeting {
  protected abstract readonly look: { key: string; sound: SoundName; seconds: number }
  private _followNode: Node | null = null

  initParam(followNode: Node | null): void {
    const { key, sound, seconds } = this.look
    this._followNode = followNode
    this.beginOnce(resourcePath(key))
    if (!followNode) return this.effectEnd()
    AudioManager.Instance.playSound(sound)
    this.node.position = followNode
    this.lease.logicTimer(() => this.effectEnd(), seconds)
  }

  override logicUpdate(): void {
    if (!this._isDead && this._followNode) this.node.position = this._followNode
  }
}

export class EfffectLevelUpController extends CharaFlash {
  protected override readonly look = { key: 'CharaLevelUpEffect', sound: 'role_level_up', seconds: 1 } as const
}

export class EfffectReviveController extends CharaFlash {
  protected override readonly look = { key: 'CharaReviveEffect', sound: 'role_revive', seconds: 2 } as const
}
