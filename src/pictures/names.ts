import type { frames } from './baked/pictures.json'

/** Of numbered pictures any number will do, since code works it out: `box_${number}`. */
type Numbered<Name extends string> = Name extends `${infer Head}_${infer Tail}`
  ? `${Numbered<Head>}_${Numbered<Tail>}`
  : Name extends `${number}`
    ? `${number}`
    : Name

type NameOf<Frame> = Frame extends `ui/${infer Name}` ? Numbered<Name> : never

/** Every baked picture of the screens: "padlock" is "ui/padlock". */
export type ScreenPicture = NameOf<keyof typeof frames>
