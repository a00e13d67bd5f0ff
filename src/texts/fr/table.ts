/*
 * Merges the French texts into one table; for equal keys, voices win.
 */
import screens from './interface.json'
import items from './items.json'
import voices from './voices.json'

export const LanguageConfig_French = { ...screens, ...items, ...voices }
