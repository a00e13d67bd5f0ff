/**
 * Lets TypeScript code call recipe.mjs with a checked asset kind.
 */
export type AssetKind = 'pictures' | 'fonts' | 'sounds'
export const ROOT: string
export function recipeOf(kind: AssetKind): string
