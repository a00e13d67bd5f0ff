/*
 * Builds the splash as a stack of hidden cards inside a transparent Content node, above a
 * wallpaper. UISplashController switches the cards on by node name and fades Content as a whole,
 * so the cards need no fading of their own. Names such as Languages, List and LoginBtn are part of
 * the paths it looks up, and renaming one here breaks the lookup there.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import type { LanguageType } from '@/data/vocab'
import { type Node, node } from '@/engine'
import { DataManager } from '@/managers'
import { LANGUAGES, offeredLanguages } from '@/texts'
import { button, grid, paragraph, phrase, picture, row, safeArea, screen, TONE, unSafeArea, wallpaper } from '@/ui/kit'
import { studioLogo } from '../studio-logo'
import { UISplashController } from './splash-controller'

const HIDDEN = { active: false }
const DEVICES = ['keyboard', 'mouse', 'gamepad'] as const

/** The language of the device is the gold one, and has the focus. */
function languageButton(language: LanguageType): Node {
  const { name, note } = LANGUAGES[language]
  // For any other language this is false, and spreading false adds no properties.
  const suggested = language === DataManager.Instance.getLanguageType() && { tone: TONE.main, focusPriority: 1 }
  return button(language, name, { width: 400, height: 'large', fontSize: 44, note: note || undefined, ...suggested })
}

/**
 * Being a function, it reads the offered languages when the screen is built. Two languages make
 * two columns, while six make four columns and a second row.
 */
const languages = () =>
  node(
    'Languages',
    HIDDEN,
    picture('Tilly', 'tilly_asleep', { y: 290, scale: 1.2 }),
    grid(
      'List',
      { y: 120, anchor: [0.5, 1], columns: Math.min(4, offeredLanguages().length), gap: 40 },
      offeredLanguages().map(languageButton),
    ),
  )

const controls = () =>
  node(
    'Controls',
    HIDDEN,
    row(
      'Devices',
      { y: 120, gap: 40, scale: 1.2 },
      DEVICES.map((device) => picture(device, `device_${device}`)),
    ),
    paragraph('Tip', phrase('splash_op_tip'), { y: -190, width: 1600, fontSize: 42, align: 'center' }),
  )

const login = () =>
  node(
    'Login',
    HIDDEN,
    button('LoginBtn', phrase('splash_login'), { y: -260, width: 520, height: 'large', tone: TONE.main }),
  )

export const screens: ScreenTable = {
  // The controller sets the Opacity of both Bg and Content. Content starts at 0 so that the first
  // card fades in from nothing.
  UISplashController: () =>
    screen(
      'UISplash',
      UISplashController,
      unSafeArea(node('Bg', { opacity: 255 }, wallpaper('#1c1236', '#21163f'))),
      safeArea(node('Content', { opacity: 0 }, studioLogo(HIDDEN), languages(), controls(), login())),
    ),
}
