// The name and the shadow, which a creature keeps all its life.
import { setText, setTextColor } from '@/app/text/lettering'
import { Utils } from '@/core/utils'
import { BattleMapLabelColor, BattleMapLabelShadowColor, EventKey } from '@/data/vocab'
import type { Creature } from '@/enemies/body/creature'
import type { MinionController } from '@/enemies/minions/minion-controller'
import { minionOpacity } from '@/enemies/minions/opacity'
import { clamp, engine, type Node, Opacity, Sprite } from '@/engine'
import {
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  DataManager,
  EventManager,
  GameManager,
  LanguageManager,
} from '@/managers'
import { FOOT_DROP } from '@/pictures'
import { EffectController } from './effect-controller'

const ENEMY_SHADOW = '#000000AA'
const MINION_SHADOWS = ['#00B8FFAA', '#00FF00AA']
/** Shares of the body's width. */
const SHADOW_WIDTH = 1.15
const SHADOW_HEIGHT = 0.38
export const NAME_SIZE = 20
const NAME_HEIGHT = 1.25
/** The feet are in the front half of a shadow, so most of it lies behind the body. */
const SHADOW_RISE = 3
/** From the head to the middle of the name. */
const NAME_GAP = 24
/** A name introduces its wearer and then steps back, so that a pack of them hides no enemy. */
const NAME = { introduces: 1.5, fadesPerSecond: 290, opacity: 110 }
/** What a fresh name needs for itself. Of a pack that comes at once, only those with room are introduced. */
const NAME_ROOM = { x: 170, y: 40 }
/** Beyond this many, the names of minions at heel would lie on each other: they only introduce. */
const MOST_LASTING_NAMES = 6

/** On a minion it fades with the player's setting for minions. */
class Companion extends EffectController {
  protected minion: MinionController | null = null

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.CHANGE_MINION_OPACITY, this.onChangeMinionOpacity, this)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.CHANGE_MINION_OPACITY, this.onChangeMinionOpacity, this)
  }

  override initParam(target: Creature, resourceName: string): void {
    super.initParam(target, resourceName)
    this.minion = target.isEnemy() ? null : (target as MinionController)
    this.onChangeMinionOpacity()
    this.setResting(!engine.isWatched)
  }

  onChangeMinionOpacity(): void {
    this.node.get(Opacity).opacity = this.minion ? minionOpacity() : 255
  }
}

export class EffectNameController extends Companion {
  protected override readonly mirrors = false
  private label!: Node
  private labelFader!: Opacity

  override onLoad(): void {
    this.label = this.node.at('Label')
    this.labelFader = this.label.ensure(Opacity)
  }

  override initParam(target: Creature, resourceName: string): void {
    super.initParam(target, resourceName)
    const { label } = this
    const map = BattleProcessManager.Instance.getCurMapAssetId()
    setText(label, this.minion ? minionName(this.minion) : oneOf(enemyNames()))
    setTextColor(label, BattleMapLabelColor[map], BattleMapLabelShadowColor[map])
    this.labelFader.opacity = this.hasRoom() ? 255 : 0
    label.y = target.node.box.width * NAME_HEIGHT - FOOT_DROP * target.node.scaleY + NAME_GAP
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    if (this.age < NAME.introduces) return
    const isCrowded = this.minion !== null && BattleObjectManager.Instance.getMinionNum() > MOST_LASTING_NAMES
    const change = (isCrowded ? 0 : NAME.opacity) - this.labelFader.opacity
    const step = NAME.fadesPerSecond * dt
    this.labelFader.opacity += clamp(change, -step, step)
  }

  private hasRoom(): boolean {
    const layer = this.node.parent
    if (!layer || !engine.isWatched) return true
    return !layer.children.some((node) => this.meets(node.get(EffectNameController)))
  }

  private meets(other: EffectNameController): boolean {
    if (other === this || !this._ctr || !other._ctr || other.isDead()) return false
    const [here, there] = [this._ctr.node, other._ctr.node]
    return (
      other.age < NAME.introduces &&
      other.labelFader.opacity > 0 &&
      Math.abs(here.worldX - there.worldX) < NAME_ROOM.x &&
      Math.abs(here.worldY - there.worldY) < NAME_ROOM.y
    )
  }
}

export class EffectShadowController extends Companion {
  override initParam(target: Creature, resourceName: string): void {
    super.initParam(target, resourceName)
    const { box } = this.node
    const body = this.bodyWidth()
    const rise = (SHADOW_RISE - FOOT_DROP) * target.node.scaleY
    this.node.get(Sprite).tint = this.minion ? MINION_SHADOWS[this.minion.getFromCharaIndex()] : ENEMY_SHADOW
    box.setSize(body * SHADOW_WIDTH, body * SHADOW_HEIGHT)
    box.setAnchor(0.5, 0.5 - rise / box.height)
  }
}

const realNameOf = (minionId: number) => LanguageManager.Instance.getText(`minion_real_name_${minionId}`)
const oneOf = (names: readonly string[]) => names[Utils.randomIntegerWithRange(0, names.length - 1)] ?? ''

function enemyNames(): readonly string[] {
  const custom = DataManager.Instance.getCustomEnemyNames()
  return custom.length > 0 ? custom : GameManager.Instance.getDefaultEnemyNames()
}

function givenMinionNames(): readonly string[] {
  const custom = DataManager.Instance.getCustomMinionNames()
  return custom.length > 0 ? custom : GameManager.Instance.getDefaultMinionNames()
}

function minionName(minion: MinionController): string {
  if (DataManager.Instance.isUseCustomMinionName()) return oneOf(givenMinionNames())
  return realNameOf(minion.getMinionData().getMinionId())
}

/** All names that the settings let the field show. */
export function possibleNames(): string[] {
  const settings = DataManager.Instance
  const minionNames = () =>
    settings.isUseCustomMinionName()
      ? givenMinionNames()
      : BattleConfigDataManager.Instance.getAllMinionIdList().map(realNameOf)
  return [...(settings.isMinionNameOn() ? minionNames() : []), ...(settings.isEnemyNameOn() ? enemyNames() : [])]
}
