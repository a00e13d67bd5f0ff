import { bigLetters, setText } from '@/app/text/lettering'
import { engine, label } from '@/engine'
import { NAME_SIZE, possibleNames } from './effects/companions'
import { commonWords, WORD_SIZE } from './numbers/words'

function prepare(fontSize: number, texts: readonly string[]): void {
  const sample = label('Sample', '', { label: bigLetters(fontSize) })
  for (const text of texts) {
    setText(sample, text)
    engine.prepareTexts(sample)
  }
  sample.destroy()
}

/** Renders the words and names that may float over the field while the cover still hides it. */
export function prepareFieldTexts(): void {
  prepare(WORD_SIZE, commonWords())
  prepare(NAME_SIZE, possibleNames())
}
