import type { LanguageConfig_English } from './en/table'

type AnyNumber<Word extends string> = Word extends `${number}` ? `${number}` : Word
type WithAnyNumbers<Key extends string> = Key extends `${infer Word}_${infer Rest}`
  ? `${AnyNumber<Word>}_${WithAnyNumbers<Rest>}`
  : AnyNumber<Key>

/** Texts that are asked for although no table has them yet; they read as empty. */
type OptionalKey = `err_ad_tip_${string}` | `consumption_${'name' | 'desc' | 'type'}_${number}`

/**
 * The key of an English text. Any number passes where a key has one, so that `skill_name_${id}` can be built; whether
 * each record has its texts is a question for `npm run check`.
 */
export type TextKey = WithAnyNumbers<keyof typeof LanguageConfig_English> | OptionalKey

/** The words that complete a key: `KeyEnding<'battle_key_tip_'>` is 'move', 'sprint' and so on. */
export type KeyEnding<Start extends string, Key = TextKey> = Key extends `${Start}${infer Ending}` ? Ending : never
