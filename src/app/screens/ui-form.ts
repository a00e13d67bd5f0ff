// What follows from the table in `src/screens.ts`.
import type { Node } from '@/engine'
import { SCREENS } from '@/screens'

export type ScreenName = keyof typeof SCREENS

export type ControllerOf<Name extends ScreenName> = NonNullable<(typeof SCREENS)[Name]['controller']>

/** What the screen's `onInit` takes. */
export type DataOf<Name extends ScreenName> = Parameters<ControllerOf<Name>['onInit']>[0]

/** The screens that open without data. */
export type PlainScreenName = { [Name in ScreenName]: undefined extends DataOf<Name> ? Name : never }[ScreenName]

/** What a screen's `layout.ts` exports as `screens`. */
export type ScreenTable = Partial<Record<ScreenName, () => Node>>

export function namesOf<Name extends ScreenName>(screens: Partial<Record<Name, unknown>>): Name[] {
  return Object.keys(screens) as Name[]
}

export const UIPathMap = Object.fromEntries(namesOf(SCREENS).map((name) => [name, SCREENS[name].path])) as Readonly<
  Record<ScreenName, string>
>
