import { Formatter } from '@/app/text/formatter'
import { resourcePath } from '@/battle/world/resource-names'
import { HitType } from '@/data/vocab'
import { ClipPlayer, Component, PictureLabel } from '@/engine'
import { GameManager, GameObjectPoolManager, HitManager } from '@/managers'

export const NUMBER_SECONDS = 0.6
export const WORD_SECONDS = 1

/** Numbers take these in turn, so that the hits of one volley fan out instead of reading as one long number. */
export const FLIGHTS = [
  { clip: 'damage_obj_number_anim', drift: 0 },
  { clip: 'damage_obj_number_left', drift: -46 },
  { clip: 'damage_obj_number_right', drift: 46 },
]

/** Each kind's picture font draws its prefix as the kind's emblem. */
const PREFIXES: Partial<Record<HitType, string>> = {
  [HitType.DAMAGE_CRIT]: ',',
  [HitType.DAMAGE_FIRE]: '[',
  [HitType.DAMAGE_BOOM]: ')',
  [HitType.DAMAGE_POISON]: '{',
  [HitType.DAMAGE_BLEED]: '(',
  [HitType.DAMAGE_LETHAL]: '_',
  [HitType.DAMAGE_FREEZE]: ']',
  [HitType.DAMAGE_SHADOW]: '=',
  [HitType.DAMAGE_THUNDER]: '}',
  [HitType.DAMAGE_CHAOS]: ';',
  [HitType.DAMAGE_HOLY]: "'",
  [HitType.SELF_HEAL_HP]: '+',
  [HitType.SELF_GAIN_SHIELD]: '+',
  [HitType.SELF_DAMAGE]: '-',
}

/** A floating number, and the base of the words. */
export class DamageObj extends Component {
  protected kind = HitType.NONE

  initParam(hitType: HitType): void {
    this.kind = hitType
  }

  getDamageLevel(): HitType {
    return this.kind
  }

  showDamage(value: number): void {
    const label = this.node.get(PictureLabel, 'DamageText')
    const text = (PREFIXES[this.kind] ?? '') + Formatter.formatBigNumber(value, 0, false)
    if (label.text !== text) label.text = text
    this.node.get(ClipPlayer).play(FLIGHTS[HitManager.Instance.shownCount++ % FLIGHTS.length].clip)
    GameManager.Instance.registerLogicTimer(this.recycleSelfObj, NUMBER_SECONDS)
  }

  readonly recycleSelfObj = (): void => {
    GameObjectPoolManager.Instance.recycleObj(resourcePath(`DamageObj_${this.kind}`), this.node, false)
    HitManager.Instance.removeCurTextNum(this.kind)
  }
}

/** Dodge and block, which are pictures. */
export class DamageSpriteObj extends DamageObj {
  override showDamage(_value: number): void {
    this.node.get(ClipPlayer).play()
    GameManager.Instance.registerBattleTimer(() => this.expire(), WORD_SECONDS)
  }

  protected expire(): void {
    this.recycleSelfObj()
  }
}
