import type { SoundName } from '@/app/audio/sound-table'
import { Utils } from '@/core/utils'
import { LanguageType } from '@/data/vocab'

const PITCHES = ['talk_l', 'talk_m', 'talk_h'] as const
const ALPHABET = 'abcdefghijklmnopqrstuvwxyz'

/** In these languages a sign is a whole syllable: blips come more often, and follow the sign's Latin spelling. */
const SPELLINGS: Partial<Record<LanguageType, (sign: string) => string>> = {
  [LanguageType.CHINESE]: Utils.chineseToPinyin,
  [LanguageType.CHINESETRADITIONAL]: Utils.chineseToPinyin,
  [LanguageType.JAPANESE]: Utils.japaneseToRomaji,
  [LanguageType.KOREAN]: Utils.koreanToRR,
}

/**
 * The sound for the last sign of what has been typed, if it has one. `voice` runs from 1 (low) to 3 (high). Each pitch
 * has a clip for every small letter; any other sign gets a random one.
 */
export function blipFor(typed: string, voice: number, language: LanguageType): SoundName | null {
  const spell = SPELLINGS[language]
  const sign = typed.slice(-1)
  if (typed.length % (spell ? 2 : 3) !== 0 || Utils.isPunctuation(sign)) return null
  const pitch = PITCHES[voice - 1] ?? 'talk_m'
  const letter = ALPHABET.indexOf((spell?.(sign) ?? sign)[0])
  return letter < 0 ? pitch : `${pitch}_${letter + 1}`
}
