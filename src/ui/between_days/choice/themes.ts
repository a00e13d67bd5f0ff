import type { ScreenPicture } from '@/pictures'
import { TONE, type Tone, toneOf } from '@/ui/kit'

/** The colours by which the players tell one kind of choice from another. */
export interface Theme {
  ground: string
  label: string
  ribbon: Tone
  button: Tone
  /** The picture that drifts through the background. */
  mote: ScreenPicture
}

// biome-ignore format: one theme a line
export const THEMES = {
  talent: { ground: '#021818D2', label: '#DDFFFE', ribbon: TONE.teal, button: toneOf('#6DC5C3', '#2A7C6F'), mote: 'diamond' },
  firstClass: { ground: '#181802D2', label: '#FFFEDD', ribbon: TONE.orange, button: toneOf('#C9C662', '#836E2A'), mote: 'sparkle' },
  secondClass: { ground: '#180202D2', label: '#FFDDDD', ribbon: TONE.red, button: toneOf('#D65454', '#861E2F'), mote: 'sign_crown' },
  spoils: { ground: '#0E0218D2', label: '#E9DDFF', ribbon: TONE.purple, button: toneOf('#7C50CE', '#382486'), mote: 'sign_skull' },
  evolution: { ground: '#021518D2', label: '#DDF7FF', ribbon: TONE.blue, button: toneOf('#3F88AA', '#186974'), mote: 'glow' },
} satisfies Record<string, Theme>
