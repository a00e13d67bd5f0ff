// The pictures of the screens: every file of art/ui that exports `pictures` is taken, so a screen brings its own.
import { readdirSync } from 'node:fs'

const folder = new URL('../ui/', import.meta.url)
const files = readdirSync(folder).filter((file) => file.endsWith('.mjs'))
const modules = await Promise.all(files.sort().map((file) => import(new URL(file, folder).href)))

export const pictures = () => modules.flatMap((module) => module.pictures?.() ?? [])
