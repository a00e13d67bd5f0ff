/*
 * Drives one reusable bubble from launch to return. setData resets it, picks a picture and starts
 * the turning and the fall; from then on it either lands or is clicked until it pops. Both ends go
 * through leave, which stops the motions and hands the node to the owner given in setData, so
 * setData has to come before clicks. isPopping decides which end does this when both happen at
 * once.
 */
import { Utils } from '@/core/utils'
import { Component, type Node, Opacity, Sprite, type TweenHandle, tween } from '@/engine'
import { AudioManager, DataManager } from '@/managers'
import { text } from '@/texts/text'
import { wholeNumber } from '@/ui/common/texts'
import { setText, squash } from '@/ui/kit'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { CREDIT_CODE_SPRITE_LIST } from './pictures'

/** From the nearest to the furthest. */
export const LAYERS = [
  { scale: 1.1, fallSeconds: 5 },
  { scale: 1, fallSeconds: 7 },
  { scale: 0.9, fallSeconds: 9 },
  { scale: 0.8, fallSeconds: 11 },
  { scale: 0.7, fallSeconds: 13 },
]
const TURN_SECONDS = 8
/** The chance to withstand the first click; it is multiplied by itself with each further one. */
const TOUGHNESS = 0.8
const POPS_WITHOUT_TIPS = 10
const TIP_CHANCE = 0.1
const TIPS = ['game_bubble_pop_tip1', 'game_bubble_pop_tip2', 'game_bubble_pop_tip3', 'game_bubble_pop_tip4'] as const

const roll = () => Utils.randomWithRangeNoLogic(0, 1)
/**
 * Varies a value by up to a fifth either way: a fall of 5 seconds takes 4 to 6. A negative angle
 * keeps its sign.
 */
const about = (value: number) => value * Utils.randomWithRangeNoLogic(0.8, 1.2)

function popText(earlierPops: number): string {
  // Up to and including 10 earlier pops it is the plain number. From 11 on, a roll of 0.05 gives a
  // tip and one of 0.15 still the number.
  if (earlierPops <= POPS_WITHOUT_TIPS || roll() > TIP_CHANCE) return wholeNumber(earlierPops)
  return text(TIPS[Utils.randomIntegerWithRangeNoLogic(0, TIPS.length - 1)])
}

interface Recycler {
  recycle(bubble: Node): void
}

/** A soap bubble with somebody inside. It is used over and over. */
export class CommonDropRandomItem extends Component {
  private owner!: Recycler
  private clicks = 0
  private isPopping = false
  private motions: TweenHandle[] = []
  private readonly picture = new HeldPicture((frame) => {
    // The frame may arrive after the node is gone, hence the check.
    if (this.valid) for (const part of this.turningParts) part.get(Sprite).frame = frame
  })

  private get turningParts(): Node[] {
    return [this.node.at('Body/Shadow'), this.node.at('Body/Picture')]
  }

  override onLoad(): void {
    this.node.on('click', this.onClick, this)
  }

  override onDestroy(): void {
    this.picture.release()
  }

  /** Lets it fall from where it is to as far below the middle. Layers count from 1. */
  setData(layer: number, background: Recycler): void {
    const { node } = this
    const { scale, fallSeconds } = LAYERS[layer - 1]
    this.owner = background
    this.clicks = 0
    this.isPopping = false
    this.showPopped(false)
    node.setScale(scale)
    const pictures = CREDIT_CODE_SPRITE_LIST
    this.picture.show(pictures[Utils.randomIntegerWithRangeNoLogic(0, pictures.length - 1)])

    const angle = about(Utils.randomIntegerWithRangeNoLogic(0, 1) === 0 ? 360 : -360)
    // The turns repeat forever, so any left from an earlier use would add to the new ones.
    this.stopMoving()
    // The fall ends at the mirrored height, from 900 to -900, so the node must be placed before
    // setData. A bubble that is popping as it lands is left to pop, or it would be recycled twice.
    this.motions = [
      ...this.turningParts.map((part) => tween(part).by(TURN_SECONDS, { angle }).repeatForever().start()),
      tween(node)
        .to(about(fallSeconds), { y: -node.y })
        .call(() => this.isPopping || this.leave())
        .start(),
    ]
  }

  private onClick(): void {
    if (this.isPopping) return
    // The click is counted first, so the chances to pop are 0.2, then 0.36, then 0.488.
    if (roll() <= 1 - TOUGHNESS ** ++this.clicks) return this.pop()
    squash(this.node.at('Body'))
    AudioManager.Instance.playSound('emoji')
  }

  private pop(): void {
    const { node } = this
    const burst = node.at('Pop')
    this.isPopping = true
    // Read before this pop is added, so the first one shows 0.
    setText(burst.at('Count'), popText(DataManager.Instance.getMainBubblePopCount()))
    DataManager.Instance.addMainBubblePopCount()

    // This tween is not among the motions, so stopMoving does not cut it short. The bubble keeps
    // falling while it swells.
    tween(node)
      .to(0.1, { scale: node.scaleX * 1.8 })
      .call(() => {
        this.stopMoving()
        this.showPopped(true)
      })
      .delay(0.5)
      .call(() => this.leave())
      .start()
    // Fades out by 0.6 seconds, just as the node leaves.
    tween(burst.get(Opacity)).set({ opacity: 255 }).delay(0.4).to(0.2, { opacity: 0 }).start()
    tween(burst).set({ scale: 0.7 }).delay(0.1).to(0.2, { scale: 1 }, 'sineOut').start()
    AudioManager.Instance.playSound('ui_popup_stage')
  }

  private showPopped(isPopped: boolean): void {
    this.node.at('Body').active = !isPopped
    this.node.at('Pop').active = isPopped
  }

  private stopMoving(): void {
    for (const motion of this.motions) motion.stop()
  }

  private leave(): void {
    this.stopMoving()
    this.owner.recycle(this.node)
  }
}
