// What a player meets. Never a property, a counter or a value that is kept for later: those only promise something.
import type { CharaController } from '@/chara/controller/chara-controller'
import { stats, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Node } from '@/engine'

export type Seen = number | boolean

const placeAndSize = (node: Node): Seen[] => [node.x, node.y, node.box.width]

/** A few points of a chance need not show in a short battle, so these count as the stat panel shows them. */
function chancesOf(player: number): number[] {
  const rates = [
    stats().getCritRate(player),
    stats().getLethalRate(player),
    stats().getDodgeRate(player),
    stats().getMultiCastRate(player),
    stats().getLinkedCastRate(player),
  ]
  return rates.map((rate) => 100 * rate)
}

function seeChara(chara: CharaController): Seen[] {
  const player = chara.getCharaIndex()
  return [
    ...placeAndSize(chara.node),
    chara.pickBox.node.box.width,
    stats().getHp(player),
    stats().getMaxHp(player),
    stats().getShield(player),
    stats().getHasBlock(player),
    chara._energy,
    chara.isCrazy(),
    100 * chara._reviveProcess,
    stats().getCurMoney(player),
    stats().getCurInfluence(player),
    stats().getCalCurDayIncome(player),
    stats().getFreeRefreshTime(player),
    stats().getDeleteTime(player),
    stats().getAddTagWeightTime(player),
    stats().getReduceTagWeightTime(player),
    ...chancesOf(player),
    ...[...chara.getSkillCtrMap().values()].flatMap((skill) => [100 * skill.getCd(), skill.isCursed()]),
  ]
}

function seeEnemy(enemy: EnemyController): Seen[] {
  const { freeze, stun, horror, slow, burn, bleed, poison } = enemy.life
  const statuses = [freeze, stun, horror, slow, burn, bleed, poison].map((status) => status.on)
  return [...placeAndSize(enemy.node), enemy._hp, enemy.getSigningNum(), ...statuses]
}

export function seeField(): Seen[] {
  const { _charaControllers, _enemyObjs, _minionObjs, _bulletObjs, _enemyBulletObjs, _lootObjs, night } = world()
  return [
    stats().getLevel(),
    stats().getCurExp(),
    night['secondsLeft'] > 0,
    ..._charaControllers.flatMap(seeChara),
    ..._enemyObjs.items.flatMap(seeEnemy),
    ..._minionObjs.items.flatMap((minion) => [...placeAndSize(minion.node), minion._hp, minion._assetId]),
    ...[_bulletObjs, _enemyBulletObjs, _lootObjs].flatMap(({ items }) =>
      items.flatMap(({ node }) => placeAndSize(node)),
    ),
  ]
}

/** Differences below a hundredth are nothing that anyone could notice. */
export function fingerprint(seen: readonly Seen[]): number {
  let hash = seen.length
  for (const value of seen) {
    if (!Number.isFinite(Number(value))) throw new Error(`A player meets the number ${value}`)
    hash = Math.imul(hash ^ Math.round(100 * Number(value)), 0x01000193)
    hash ^= hash >>> 13
  }
  return hash
}
