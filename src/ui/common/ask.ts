import { GameManager } from '@/managers'
import { text } from './texts'

/** A question whose text keys all begin with `topic`, unless another title or content is given. */
export function ask(
  topic: string,
  onConfirm: () => void,
  { title = `${topic}_title`, content = `${topic}_content` } = {},
): void {
  GameManager.Instance.showCommonConfirm(title, `${topic}_continue`, `${topic}_back`, text(content), onConfirm)
}
