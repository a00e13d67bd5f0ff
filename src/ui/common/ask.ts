import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'

type TopicWith<Ending extends string, Key = TextKey> = Key extends `${infer Topic}_${Ending}` ? Topic : never
type Topic = TopicWith<'title'> & TopicWith<'continue'> & TopicWith<'back'>

export interface QuestionDetails {
  title?: TextKey
  content?: TextKey
  /** A line of its own after the content. */
  consequence?: TextKey
  /** Confirming cannot be taken back. */
  isLoss?: boolean
  onCancel?: () => void
}

/** A question whose text keys all begin with `topic`, unless another title or content is given. */
export function ask(
  topic: Topic,
  onConfirm: () => void,
  {
    title = `${topic}_title`,
    content = `${topic}_content` as TextKey,
    consequence,
    isLoss,
    onCancel,
  }: QuestionDetails = {},
): void {
  const show = isLoss ? GameManager.Instance.showLossConfirm : GameManager.Instance.showCommonConfirm
  const words = consequence ? `${text(content)}\n${text(consequence)}` : text(content)
  show(title, `${topic}_continue`, `${topic}_back`, words, onConfirm, onCancel)
}
