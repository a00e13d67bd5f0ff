import { ObjGroup, ObjMask } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleObjectManager } from '@/managers'
import { BattleComponent } from './battle-component'
import type { CollisionBody } from './collision-body'
import { CollisionSap } from './collision-sap'

/** Whoever lists the objects of a battle, and is told when one leaves play. */
export type Keeper = Record<'deleteEnemy' | 'deleteBullet' | 'deleteLoot' | 'deleteEnemyBullet', (uid: number) => void>

/** Anything that can touch or be touched. Its circle is as wide as its node's box, whatever the node's scale. */
export class CollisionObj extends BattleComponent {
  _group = ObjGroup.NONE
  _mask = ObjMask.NONE
  _body: CollisionBody | null = null
  /** Whether one of the world's lists holds it. */
  isListed = false
  /** Only for an object that the battle world did not create. */
  keeper: Keeper | null = null

  getKeeper(): Keeper {
    return this.keeper ?? BattleObjectManager.Instance
  }

  /** An object that has a body keeps it. */
  createCollsionBody(): void {
    this._body ??= CollisionSap.Instance.getOneCollisionBody(this)
  }

  clearCollsionBody(): void {
    if (this._body) this._body.needRemoved = true
    this._body = null
  }

  getObjGroup(): ObjGroup {
    return this._group
  }

  /** @public */
  getUiTransform(): Node['box'] {
    return this.node.box
  }

  onCollision(_other: CollisionObj): void {}
}
