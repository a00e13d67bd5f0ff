// The works of others that the game uses; public/CREDITS.txt has the same in full.
import type { TextKey } from '@/texts/keys'

export interface Work {
  title: string
  authors?: string
  licence: string
}

const font = (title: string): Work => ({ title, licence: 'SIL Open Font License 1.1' })

/** By heading. One under which nobody can be named is left out. */
export const WORKS: [heading: TextKey, works: Work[]][] = [
  [
    'credit_programmer',
    [
      { title: 'fflate', authors: 'Arjun Barrett', licence: 'MIT' },
      { title: 'Protobuf-ES', authors: 'Buf Technologies', licence: 'Apache-2.0, BSD-3-Clause' },
    ],
  ],
  [
    'credit_artist',
    [
      { title: 'game-icons.net', authors: 'Lorc, Delapouite et al.', licence: 'CC BY 3.0' },
      ...['Nunito', 'Roboto Condensed', 'Noto Sans', 'M PLUS Rounded 1c'].map(font),
    ],
  ],
  ['credit_translation', [{ title: 'Unihan', authors: '© Unicode, Inc.', licence: 'Unicode License' }]],
]
