import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'

type TopicWith<Ending extends string, Key = TextKey> = Key extends `${infer Topic}_${Ending}` ? Topic : never
type Topic = TopicWith<'title'> & TopicWith<'continue'> & TopicWith<'back'>

/** A question whose text keys all begin with `topic`, unless another title or content is given. */
export function ask(
  topic: Topic,
  onConfirm: () => void,
  { title = `${topic}_title`, content = `${topic}_content` as TextKey }: { title?: TextKey; content?: TextKey } = {},
): void {
  GameManager.Instance.showCommonConfirm(title, `${topic}_continue`, `${topic}_back`, text(content), onConfirm)
}
