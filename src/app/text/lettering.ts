// The game's big letters, which the screens share with the words that float over the field.
import { type Fields, INK, Label, type Node } from '@/engine'

/** Letters with a thick lower edge of the colour `shade`, inside one ink outline. */
export function bigLetters(fontSize: number, color = '#fffaf0', shade = '#9c8eb5'): Fields<Label> {
  return {
    fontSize,
    color,
    outline: { color: INK, width: Math.max(3.5, fontSize * 0.12) },
    lip: { color: shade, depth: Math.max(2, Math.round(fontSize * 0.07)) },
  }
}

export function setText(text: Node, value: string): void {
  text.get(Label).text = value
}

/** `shade` is the lower edge of big letters. */
export function setTextColor(text: Node, color: string, shade?: string): void {
  const letters = text.get(Label)
  letters.color = color
  if (shade && letters.lip && letters.lip.color !== shade) letters.lip = { ...letters.lip, color: shade }
}
