import { TagTypeBgColor, TagTypeShadowColor, TagTypeTextColor } from '@/data/vocab'
import { Component, Label, type Node, type NodeOptions, node, Sprite, use } from '@/engine'
import { LanguageManager } from '@/managers'
import { hug, inset, pin, withParts } from './arrange'
import { picture, plate } from './blocks'
import { readable } from './phone'
import { plainText } from './text'
import { INK, mix, readableOn, TYPE } from './theme'

/** A face of middle brightness suits neither dark nor light letters, so it moves away from the ones that it takes. */
export function tagColors(tagType: number): { face: string; lip: string; letters: string } {
  const [face, lip] = [TagTypeBgColor[tagType], TagTypeShadowColor[tagType]]
  // The tags' own letters are all pale, which cannot be read on the brighter faces.
  if (readableOn(face) === INK) return { face: mix(face, '#ffffff', 0.2), lip, letters: INK }
  return { face: mix(face, INK, 0.15), lip, letters: mix(TagTypeTextColor[tagType], '#ffffff', 0.5) }
}

/** A tag's chip: its name in its colours. The width is right as soon as it is set. */
export class TagObj extends Component {
  setData(tagType: number, count = 0): void {
    const name = LanguageManager.Instance.getText(`tag_type_${tagType}`)
    this.setLook(count > 0 ? `${name} ${count}` : name, tagType)
  }

  /** Any text in a tag's colours. */
  setLook(text: string, tagType: number): void {
    const { face, lip, letters } = tagColors(tagType)
    this.node.get(Sprite, 'Face').tint = face
    this.node.get(Sprite, 'Lip').tint = lip
    Object.assign(this.node.get(Label, 'Label'), { color: letters, text })
  }

  getWidth(): number {
    return this.node.box.width
  }
}

/** A chip in the shape of a luggage tag; its `TagObj` fills it. */
export function chip(name: string, options: NodeOptions & { fontSize?: number } = {}): Node {
  const fontSize = readable(options.fontSize ?? TYPE.small)
  return node(
    name,
    withParts({ ...options, size: [0, Math.round(fontSize * 1.67)] }, use(TagObj)),
    picture('Ink', 'chip_ink', { with: [inset()] }),
    picture('Lip', 'chip', { with: [inset()] }),
    picture('Face', 'chip', { with: [inset(0, { bottom: 5 })] }),
    plate('Hole', INK, 4, { y: 2, size: [9, 9], with: [pin({ left: 11 })] }),
    plainText('Label', '', { y: 2, fontSize, align: 'left', with: [hug({ padX: 20 }), pin({ left: 28 })] }),
  )
}
