// The names that minions, enemies and online players bear until somebody gives them others.
import { text } from '@/texts/text'
import { range } from '../range'

const MINION_NAMES = 50
const ENEMY_NAMES = 10

export const defaultMinionNames = () => range(1, MINION_NAMES).map((number) => text(`default_minion_name_${number}`))
export const defaultEnemyNames = () => range(1, ENEMY_NAMES).map((number) => text(`default_enemy_name_${number}`))
