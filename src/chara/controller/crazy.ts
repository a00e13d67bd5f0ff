// The crazy state: a strong boost that costs a fifth of the current hp each second.
import { PropertyType as P } from '@/data/vocab'
import { pick, valueOf } from '@/effects'
import type { CharaController } from './chara-controller'

const CRAZY_SECONDS = 3

export function startCrazy(chara: CharaController): void {
  const player = chara._charaIndex
  const seconds = CRAZY_SECONDS * (1 + valueOf(player, P.CRAZY_TIME_MULTI))
  if (chara.crazyTime.left > seconds) return
  if (!chara._isCrazy) chara.auras.showCrazy(true)
  chara._isCrazy = true
  chara.crazyTime.left = seconds
  pick(valueOf(player, P.FREEZE_BY_CRAZY), (enemy) => enemy.frozen(player))
}

export function endCrazy(chara: CharaController): void {
  if (chara._isCrazy) chara.auras.showCrazy(false)
  chara._isCrazy = false
  chara.crazyTime.left = 0
}
