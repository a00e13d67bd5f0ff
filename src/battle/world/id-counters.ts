/** The ids of a world's objects, from 1 on. Never reset: an id names one object for as long as the program runs. */
export class IdCounters {
  private _enemyIncreasedId = 0
  private _bulletIncreasedId = 0
  private _lootIncreasedId = 0
  private _enemyBulletIncreaseId = 0
  private _barrierIncreaseId = 0

  /** Minions take theirs from here too. */
  getEnemyIncreasedId(): number {
    return ++this._enemyIncreasedId
  }
  getBulletIncreasedId(): number {
    return ++this._bulletIncreasedId
  }
  getLootIncreasedId(): number {
    return ++this._lootIncreasedId
  }
  getEnemyBulletIncreasedId(): number {
    return ++this._enemyBulletIncreaseId
  }
  getBarrierIncreasedId(): number {
    return ++this._barrierIncreaseId
  }
}
