/*
 * Merges the Italian texts into one table; for equal keys, voices win.
 */
import screens from './interface.json'
import items from './items.json'
import voices from './voices.json'

export const LanguageConfig_Italian = { ...screens, ...items, ...voices }
