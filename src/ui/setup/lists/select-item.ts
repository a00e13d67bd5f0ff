/*
 * Holds the common behaviour of a selectable list cell: its look, its click handling and its
 * refusals. A subclass binds its data and calls `show`, which draws the cell and stores whether it
 * is selected or locked; a click then acts on that stored state, going to `select` or
 * `onClickLocked`. The cell's node must have an "AnimNode" with the children that `selectCell`
 * builds, because they are looked up by name.
 */
import type { SoundName } from '@/app/audio/sound-table'
import { UISelectable } from '@/app/focus/ui-selectable'
import { showTip } from '@/app/text/tips'
import { Component, type Node, Sprite } from '@/engine'
import { AudioManager, GameManager, TweenManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { SILHOUETTE } from '@/ui/common/icons'
import { INK, mix, refuse, setText, setTextColor, setTone, squash, type Tone } from '@/ui/kit'
import { LoadedSprite } from '@/ui/widgets/loaded-sprite'
import { nameY } from './list-layout'

const STAGGER_SECONDS = 0.05

export interface CellColors {
  tone: Tone
  text: string
  textShade: string
}

export interface CellLook extends CellColors {
  picture: string
  name: string
  isSelected: boolean
  /** What unlocks it; null once it is open. */
  condition: string | null
}

/**
 * `light` is mixed from the face as well, with a smaller share, so the tone's own light is
 * dropped.
 */
const dimmed = ({ face, lip }: Tone): Tone => ({
  face: mix(face, INK, 0.6),
  lip: mix(lip, INK, 0.6),
  light: mix(face, INK, 0.35),
})

/** Lets the "AnimNode" of a list's cell hop in, after those above it. */
export function enterCell(cell: Node, index: number): void {
  // The first cell gets 0 and the fourth, at index 3, gets 0.15 seconds.
  TweenManager.Instance.playListItemShowAnim(cell.at('AnimNode'), STAGGER_SECONDS * index)
}

/** A cell of the four lists from which one thing is chosen. Cells are reused, so each binding sets everything. */
export abstract class SelectItem extends Component {
  protected _isSelected = false
  protected _isLocked = false

  get isSelected(): boolean {
    return this._isSelected
  }

  protected get body(): Node {
    return this.node.at('AnimNode')
  }

  /**
   * A subclass with its own `onLoad` has to call this one, or its cells ignore clicks.
   */
  override onLoad(): void {
    this.node.on('click', this.onClickBtn, this)
  }

  preferFocus(): void {
    for (const player of [0, 1]) GameManager.Instance.preferFocus(player, this.node.get(UISelectable))
  }

  /**
   * Random picks come through here too, so they follow the same path as a real click.
   */
  onClickBtn(): void {
    if (this._isSelected) return
    if (this._isLocked) this.onClickLocked()
    else this.select()
  }

  protected abstract select(): void

  /**
   * The plain refusal; `EarnedItem` overrides it to offer an ad or count the clicks.
   */
  protected onClickLocked(): void {
    this.refuseWith('common_lock')
  }

  protected refuseWith(tip: TextKey): void {
    showTip(tip)
    refuse(this.body.at('Lock/Icon'))
  }

  protected celebrate(sound: SoundName = 'emoji'): void {
    squash(this.body.at('Icon'))
    AudioManager.Instance.playSound(sound)
  }

  protected reserveFor(player: number): void {
    this.node.get(UISelectable).reserveFor(player)
  }

  protected show(look: CellLook): void {
    const { body } = this
    const name = body.at('Name')
    this._isSelected = look.isSelected
    // Only null means open: an empty condition would still lock the cell.
    this._isLocked = look.condition !== null
    setTone(body, this._isLocked ? dimmed(look.tone) : look.tone)
    body.get(LoadedSprite, 'Icon').show(look.picture)
    // Opaque white shows the picture in its own colours and clears the silhouette left by an
    // earlier binding.
    body.get(Sprite, 'Icon').tint = this._isLocked ? SILHOUETTE : '#ffffffff'
    setText(name, look.name)
    setTextColor(name, look.text, look.textShade)
    // `showMastery` may move the name afterwards, so it has to be called after `show`.
    name.y = nameY(this._isLocked)
    body.at('Frame').active = body.at('Current').active = look.isSelected
    body.at('Lock').active = this._isLocked
    setText(body.at('Lock/Condition'), look.condition ?? '')
    setTextColor(body.at('Lock/Condition'), look.text)
  }
}
