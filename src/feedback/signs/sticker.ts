// The signs that are worn above the head, side by side.
import { SignType } from '@/data/vocab'
import { type Node, Sprite, type Tween, tween, tweens } from '@/engine'
import { FOOT_DROP } from '@/pictures'
import { SignController } from './sign'

/** The height of a figure as a share of its body's width. */
const HEAD_HEIGHT = 1.25
const ROW = { length: 4, across: 38, up: 38, gap: 16 }
const PULSE_STEP = 0.1

export abstract class StickerController extends SignController {
  /** How many places of a row it takes. */
  protected readonly places: number = 1

  override setCharaIndex(charaIndex: number): void {
    super.setCharaIndex(charaIndex)
    if (!this._isDead) this.arrange()
  }

  protected override dead(): void {
    super.dead()
    this.arrange()
  }

  /** Lays out all that the wearer has, in centred rows. A new sticker is not in its slot yet. */
  private arrange(): void {
    const rows: StickerController[][] = [[]]
    const lengthOf = (row: StickerController[]) => row.reduce((sum, { places }) => sum + places, 0)
    for (const type of SignType) {
      const sign = type === this.type ? this : this._ctr?.getEffectCtr(type)
      if (!(sign instanceof StickerController) || sign.isDead()) continue
      if (lengthOf(rows[rows.length - 1]) + sign.places > ROW.length) rows.push([])
      rows[rows.length - 1].push(sign)
    }
    const head = this.bodyWidth() * HEAD_HEIGHT - FOOT_DROP * (this._ctr?.node.scaleY ?? 1)
    rows.forEach((row, line) => {
      let place = -lengthOf(row) / 2
      for (const { node, places } of row) {
        node.at('Node').setPosition((place + places / 2) * ROW.across, head + ROW.gap + line * ROW.up)
        place += places
      }
    })
  }
}

/** A sticker that is grey, and takes its colour from below as it fills. */
export abstract class GaugeController extends StickerController {
  protected _triggerSprite!: Sprite

  override onLoad(): void {
    this._triggerSprite = this.node.get(
      Sprite,
      this.node.child('Node/Trigger') ? 'Node/Trigger' : 'Node/AnimNode/Trigger',
    )
  }

  protected showFill(share: number): void {
    this._triggerSprite.fillRange = share
  }
}

/** A gauge that throbs when it is touched. */
export abstract class PulsingGaugeController extends GaugeController {
  private _animNode!: Node
  private _animTween!: Tween<Node>

  override onLoad(): void {
    super.onLoad()
    this._animNode = this.node.at('Node/AnimNode')
    this._animTween = tween(this._animNode)
      .set({ scale: 0.8 })
      .to(PULSE_STEP, { scale: 1.2 }, 'sineOut')
      .to(PULSE_STEP, { scale: 0.9 }, 'sineOut')
      .to(PULSE_STEP, { scale: 1 }, 'sineOut')
  }

  override onGamePause(): void {
    tweens.pauseAll(this._animNode)
  }

  override onGameResume(): void {
    tweens.resumeAll(this._animNode)
  }

  protected pulse(): void {
    tweens.stopAll(this._animNode)
    this._animTween.start()
  }

  protected override dead(): void {
    super.dead()
    tweens.stopAll(this._animNode)
    this._animNode.setScale(1)
  }
}
