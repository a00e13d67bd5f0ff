// A title between two pairs of dashes. Each pair has a notch in the middle, so one long dash covers it.
import { Label, type Node } from '@/engine'
import { bigText, setText, type TextOptions } from '@/ui/kit'

export function dashedTitle(name: string, options: TextOptions): Node {
  const title = bigText(name, '', options)
  for (const dash of ['LeftDash', 'RightDash']) {
    title.addChild(bigText(dash, '—', { fontSize: options.fontSize, scale: [2, 1] }))
  }
  return title
}

/** Returns the title's labels, for colouring. */
export function setDashedTitle(title: Node, words: string): Node[] {
  setText(title, words)
  title.children.forEach((dash, index) => {
    dash.active = words.startsWith('——')
    dash.get(Label).fontSize = title.get(Label).actualFontSize
    dash.x = (index === 0 ? -1 : 1) * (title.box.width / 2 - dash.box.width)
  })
  return [title, ...title.children]
}
