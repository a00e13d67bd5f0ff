import type { VolleyTable } from './requests'

const modules = import.meta.glob<{ volleys?: VolleyTable }>(['../volleys/*.ts', '!**/*.test.ts'], { eager: true })

/** What each weapon and skill fires: the `volleys` tables of all files in `volleys/`, joined. */
export const VOLLEYS: VolleyTable = Object.assign({}, ...Object.values(modules).map((module) => module.volleys))
