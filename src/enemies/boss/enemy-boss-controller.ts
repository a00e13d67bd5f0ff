import { EnemyController } from '../actor/enemy-controller'

/** A boss, which so far only chases and hurts by touch. It is untouchable until the HUD has introduced it. */
export class EnemyBossController extends EnemyController {}
