import { Component, type Node, RichText, Sprite, tween, tweens } from '@/engine'
import { TweenManager } from '@/managers'
import { portraitOf } from '@/pictures/portraits'
import { bob, colored, fadeTo, INK, mix, setText, setTextColor, setTone, toneOf } from '@/ui/kit'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { colorsOf, nameOf } from './speakers'

const PARTS = ['TextPart', 'PicturePart', 'NamePart']
const PART_STAGGER = 0.05
const SPEAKING = { scale: 1.5, tint: '#ffffff' }
const LISTENING = { scale: 0.85, tint: '#9a93a8' }
const POP_STRETCHES = [0.2, 0, -0.15, 0, 0.1, 0, -0.05, 0]
const POP_STEP_SECONDS = 0.04
const UNSEEN = '#00000000'

/** One side of a talk: a speaker with bubble and name plate, who steps back into the shade while the other talks. */
export class SpeakerView extends Component {
  private readonly portrait = new HeldPicture((frame) => (this.picture.frame = frame))

  private get figure(): Node {
    return this.node.at('PicturePart/Figure')
  }

  private get picture(): Sprite {
    return this.figure.get(Sprite, 'Pop/Picture')
  }

  private get bubble(): Node {
    return this.node.at('TextPart/Bubble')
  }

  override onLoad(): void {
    bob(this.bubble.at('Next/Arrow'))
  }

  override onDestroy(): void {
    this.portrait.release()
  }

  takeTheFloor(speaker: number): void {
    this.portrait.show(portraitOf(speaker))
    setText(this.node.at('NamePart/Plate/Label'), nameOf(speaker))
    this.paint(speaker)
    this.stand(SPEAKING)
    PARTS.forEach((name, index) => {
      const part = this.node.at(name)
      part.active = true
      TweenManager.Instance.playListItemShowAnim(part, index * PART_STAGGER)
    })
  }

  listen(): void {
    this.node.at('TextPart').active = this.node.at('NamePart').active = false
    this.stand(LISTENING)
  }

  pop(): void {
    const body = this.figure.at('Pop')
    tweens.stopAll(body)
    const pop = tween(body).set({ scale: 1 })
    for (const stretch of POP_STRETCHES) pop.to(POP_STEP_SECONDS, { scaleX: 1 + stretch, scaleY: 1 - stretch })
    pop.start()
  }

  /** The rest of the page is laid out unseen, so that no word jumps to the next line while it is typed. */
  write(page: string, revealed: number): void {
    const rest = page.slice(revealed)
    setText(this.bubble.at('Text'), page.slice(0, revealed) + (rest && colored(UNSEEN, rest)))
    this.bubble.at('Next').active = rest === ''
  }

  fadeOut(): void {
    for (const name of PARTS) fadeTo(this.node.at(name), 0)
  }

  private stand({ scale, tint }: typeof SPEAKING): void {
    this.figure.setScale(scale)
    this.picture.tint = tint
  }

  private paint(speaker: number): void {
    const [letters, face, lip, plate, plateLip] = colorsOf(speaker)
    const { bubble } = this
    // The pale letters would drown on the lighter bubbles, so they are written on a dark field.
    const field = mix(lip, INK, 0.35)
    setTone(bubble, toneOf(face, lip))
    bubble.get(Sprite, 'Field').tint = field
    bubble.get(Sprite, 'Tail/Shape').tint = face
    bubble.get(Sprite, 'Next/Arrow').tint = letters
    bubble.get(RichText, 'Text').color = letters
    setTone(this.node.at('NamePart/Plate'), toneOf(plate, plateLip))
    setTextColor(this.node.at('NamePart/Plate/Label'), letters, plateLip)
  }
}
