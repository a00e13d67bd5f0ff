import { Formatter } from '@/app/text/formatter'
import { HitType } from '@/data/vocab'
import { ClipPlayer, Component, engine, type Node, Opacity, PictureLabel, Vec2, type XY } from '@/engine'
import { GameManager, GameObjectPoolManager, HitManager } from '@/managers'
import { numberFont } from '@/pictures'
import { groupOf, isDamage, isWord, type PopupOwner, popupPath } from './popup-kinds'
import type { Popup } from './popup-spots'

export const NUMBER_SECONDS = 0.6
export const WORD_SECONDS = 1

/** How far above their place the clips bring numbers and words to rest. */
export const NUMBER_RISE = 66
export const WORD_RISE = 130
/** Numbers start this much higher where they would cover a face that matters. */
const LIFT = { hero: 96, boss: 96 }
const CREATURE_HEAL_SCALE = 0.75
const WORD_WIDTH = 260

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

/** A floating number, and the base of the words. The root stays where it was put; only its picture is moved aside. */
export class DamageObj extends Component implements Popup {
  readonly rest = new Vec2()
  value = 0
  kind = HitType.NONE
  protected face!: Node
  private clips!: ClipPlayer
  private fader!: Opacity
  private owner: PopupOwner | undefined

  get group(): number {
    return this.owner === 'creature' ? -this.kind : groupOf(this.kind)
  }
  get isWord(): boolean {
    return isWord(this.kind)
  }
  get width(): number {
    return this.isWord ? WORD_WIDTH : this.face.box.width
  }
  get age(): number {
    return this.clips.elapsed
  }

  override onLoad(): void {
    this.face = this.node.at('DamageText')
    this.clips = this.node.get(ClipPlayer)
    this.fader = this.node.get(Opacity)
  }

  initParam(hitType: HitType, owner?: PopupOwner): void {
    this.kind = hitType
    this.owner = owner
  }

  /** @public */
  getDamageLevel(): HitType {
    return this.kind
  }

  showDamage(value: number): void {
    this.value = value
    if (engine.isWatched) {
      this.write(value)
      this.appear(this.lift(), NUMBER_RISE)
    }
    GameManager.Instance.registerLogicTimer(this.recycleSelfObj, NUMBER_SECONDS)
  }

  private write(value: number): void {
    const { kind, face } = this
    const label = face.get(PictureLabel)
    const text = (PREFIXES[kind] ?? '') + Formatter.formatBigNumber(value, 0, false)
    const isCreature = this.owner === 'creature'
    if (kind === HitType.SELF_DAMAGE) label.font = numberFont(isCreature ? 'minion' : kind)
    if (kind === HitType.SELF_HEAL_HP) face.setScale(isCreature ? CREATURE_HEAL_SCALE : 1)
    if (label.text !== text) label.text = text
  }

  shift(by: XY): void {
    this.face.setPosition(this.face.x + by.x, this.face.y + by.y)
    this.rest.add(by)
  }

  fadeTo(opacity: number): void {
    this.fader.opacity = opacity
    // It stays hidden for the rest of its life, as most do in a crowd.
    if (opacity === 0) this.clips.pause()
  }

  readonly recycleSelfObj = (): void => {
    GameObjectPoolManager.Instance.recycleObj(popupPath(this.kind), this.node, false)
    HitManager.Instance.spots.remove(this)
    HitManager.Instance.removeCurTextNum(this.kind)
  }

  protected appear(lift: number, rise: number): void {
    this.fadeTo(255)
    this.face.setPosition(0, lift)
    this.rest.set(this.node.worldX, this.node.worldY + lift + rise)
    this.clips.play()
    HitManager.Instance.spots.add(this)
  }

  private lift(): number {
    if (this.owner) return this.owner === 'boss' ? LIFT.boss : 0
    return isDamage(this.kind) ? 0 : LIFT.hero
  }
}

/** Dodge and block, which are pictures. */
export class DamageSpriteObj extends DamageObj {
  override showDamage(value: number): void {
    this.value = value
    this.appear(0, WORD_RISE)
    GameManager.Instance.registerBattleTimer(() => this.expire(), WORD_SECONDS)
  }

  protected expire(): void {
    this.recycleSelfObj()
  }
}
