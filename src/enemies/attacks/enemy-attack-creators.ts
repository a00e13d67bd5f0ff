import { WeaponCreators } from '@/weapons/creators/weapon-creators'

export class EnemyAttackCreators extends WeaponCreators {}
