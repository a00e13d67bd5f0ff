import { EnemyAttackCreators } from '@/enemies/attacks/enemy-attack-creators'

export class BattleObjectManager extends EnemyAttackCreators {}
