import { spawnNode } from '@/battle/world/spawn'
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import { HitType, PropertyType } from '@/data/vocab'
import { staggered, valueOf } from '@/effects'
import { isValid, type Node, type XY } from '@/engine'
import { BattleProcessManager, DataManager } from '@/managers'
import { DamageObj } from './damage-obj'
import { isDamage, isWord, type PopupOwner, popupPath } from './popup-kinds'
import { PopupSpots } from './popup-spots'

/** The numbers of one kind that are showing. */
interface Tally {
  live: number
  readonly cap: number
}

enum Layer {
  PLAIN = 1,
  LUCKY = 2,
  OWN = 3,
}

const COPY_GAP = 0.1
const SCATTER_X = 30
const SCATTER_Y = 60

/** Every number and word that pops up over the field. */
export class HitManager {
  private readonly layers = new Map<number, Node>()
  readonly spots = new PopupSpots<DamageObj>()
  readonly damage: Tally = { live: 0, cap: BattleConstConfig.MaxDamageTextNum }
  private readonly heal: Tally = { live: 0, cap: BattleConstConfig.MaxHealTextNum }
  private readonly shield: Tally = { live: 0, cap: BattleConstConfig.MaxShieldTextNum }
  private readonly hurt: Tally = { live: 0, cap: BattleConstConfig.MaxHurtTextNum }

  initHitManager(): void {
    this.damage.live = this.heal.live = this.shield.live = this.hurt.live = 0
    this.spots.clear()
  }

  forgetField(): void {
    this.layers.clear()
    this.spots.clear()
  }

  /** Words end on battle timers, so whoever clears those calls this. */
  recycleWords(): void {
    for (const popup of this.spots.live) if (popup.isWord) popup.recycleSelfObj()
  }

  resetCurDamageTextNum(): void {
    this.damage.live = 0
  }
  resetCurHealTextNum(): void {
    this.heal.live = 0
  }
  resetCurShieldTextNum(): void {
    this.shield.live = 0
  }
  resetCurHurtTextNum(): void {
    this.hurt.live = 0
  }

  // The switches are read for each popup, so a change holds at once and there is nothing to read anew.
  /** @public */
  resetIsDamageOn(): void {}
  /** @public */
  resetIsHurtOn(): void {}
  /** @public */
  resetIsHealOn(): void {}
  /** @public */
  resetIsCharOn(): void {}

  registerDamagePrefabNode(node: Node, key: number): void {
    this.layers.set(key, node)
  }

  getParentNodeByHitType(hitType: HitType): Node | undefined {
    if (hitType === HitType.DAMAGE_CRIT || hitType === HitType.DAMAGE_LETHAL) return this.layers.get(Layer.LUCKY)
    return this.layers.get(isDamage(hitType) ? Layer.PLAIN : Layer.OWN)
  }

  hasRoomFor(hitType: HitType): boolean {
    const tally = this.tallyOf(hitType)
    return !tally || tally.live <= tally.cap
  }

  /** Shows from the next frame on, near the world position that it is given now. */
  damageShow({ x, y }: XY, hitType: HitType, value = 0, owner?: PopupOwner): void {
    if (!this.hasRoomFor(hitType)) return
    const parent = this.getParentNodeByHitType(hitType)
    if (!this.isSwitchedOn(hitType) || !isValid(parent)) return
    const tally = this.tallyOf(hitType)
    if (tally) tally.live++
    const show = (node: Node) => {
      node.setWorldPosition(x + SCATTER_X * Utils.randomWithRange(-1, 1), y + SCATTER_Y * Utils.randomWithRange(-1, 1))
      const popup = node.get(DamageObj)
      popup.initParam(hitType, owner)
      popup.showDamage(Math.round(value))
    }
    staggered(copiesOf(hitType), 0, COPY_GAP, () => spawnNode(popupPath(hitType), parent, show, false))
  }

  /** A popup has gone back to its pool. */
  removeCurTextNum(hitType: HitType): void {
    const tally = this.tallyOf(hitType)
    if (tally) tally.live--
  }

  /** Dodge and block obey no switch. */
  private isSwitchedOn(type: HitType): boolean {
    const settings = DataManager.Instance
    if (isDamage(type)) return settings.isDamageTextOn()
    if (isWord(type)) return type <= HitType.TEXT_BLOCK || settings.isCharTextOn()
    return type === HitType.SELF_DAMAGE ? settings.isHurtTextOn() : settings.isHealTextOn()
  }

  private tallyOf(type: HitType): Tally | null {
    if (isDamage(type)) return this.damage
    if (isWord(type)) return null
    if (type === HitType.SELF_DAMAGE) return this.hurt
    return type === HitType.SELF_HEAL_HP ? this.heal : this.shield
  }
}

function copiesOf(type: HitType): number {
  if (!isWord(type)) return 1
  return BattleProcessManager.Instance.getPlayerIndexes().reduce(
    (sum, player) => sum + valueOf(player, PropertyType.MORE_TEXT),
    1,
  )
}
