import { Label, type Node } from '@/engine'

/** At the size of a letter these would be specks on an empty key. The dot stays low, or it would pass for a bullet. */
const SMALL_SIGNS: Record<string, { scale: number; y: number } | undefined> = {
  '.': { scale: 2, y: 4 },
  ',': { scale: 2, y: 17 },
  ';': { scale: 1.4, y: 8 },
  ':': { scale: 1.4, y: 8 },
}
const LETTER = { scale: 1, y: 3 }

export function setKeyCapName(cap: Node, name: string): void {
  const label = cap.get(Label, 'Label')
  const { scale, y } = SMALL_SIGNS[name] ?? LETTER
  label.text = name
  label.node.setScale(scale)
  label.node.y = y
}
