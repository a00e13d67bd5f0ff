import olderTexts from './language-config.json'

export { CommonBuffData } from './buffs/common-buff-data'
export * from './buffs/equip-buffs'
export * from './buffs/skill-buffs'
export * from './buffs/stat-buffs'
export * from './challenge'
export * from './fixed-point'
export * from './map-event'

/** An older table of texts in Simplified Chinese, with the tags' colours. No language is read from it. */
export const LanguageConfig: Readonly<Record<string, string>> = olderTexts
