// The pictures of the screens before a run. Each one that fills the screen has a page to itself.
import { backdrops } from '../front/backdrops.mjs'
import { overlays } from '../front/overlays.mjs'
import { smallPictures } from '../front/small.mjs'
import { bubblePop, gamepad, keyboard, mouse, sleepingTilly, soapBubble, studioMark } from '../front/splash.mjs'
import { newsBat, subtitle, TITLE_SIGNS, titleNight } from '../front/title.mjs'
import { tokens } from '../front/tokens.mjs'
import { reset } from '../kit.mjs'
import { centred, picture, sign } from '../ui/draw.mjs'

/**
 * The name doubles as the page, with every underscore turned into a hyphen: `setup_backdrop_x`
 * goes to `setup-backdrop-x`. Two screens of one name would therefore share a page. `draw` must
 * return an array, since its parts are joined here.
 */
function fullScreen(name, draw, scale) {
  reset()
  return picture(name, 1920, 1080, draw().join(''), { overhang: 20, group: name.replaceAll('_', '-'), scale })
}

/** Name, width, height, drawing and page. */
const CUT_OUTS = [
  ['studio_mark', 620, 620, studioMark, 'splash'],
  ['device_keyboard', 360, 300, keyboard, 'splash'],
  ['device_mouse', 300, 300, mouse, 'splash'],
  ['device_gamepad', 340, 300, gamepad, 'splash'],
  ['tilly_asleep', 260, 260, () => sleepingTilly([0, 90, 200]), 'splash'],
  ['logo_chinese', 620, 160, () => subtitle('chinese'), 'title'],
  ['logo_japanese', 840, 160, () => subtitle('japanese'), 'title'],
  ['news_bat', 200, 220, newsBat, 'title'],
  ['soap_bubble', 156, 156, soapBubble, 'title'],
  ['bubble_pop', 176, 176, bubblePop, 'title'],
]

/**
 * Takes a row of `CUT_OUTS` by position. The drawing is held there as a function so that it runs
 * only after `reset()`; its result is handed on as it is, not joined as in `fullScreen`.
 */
function cutOut([name, width, height, draw, group]) {
  reset()
  return centred(name, width, height, draw(), { group, scale: 1.25 })
}

function titleSign([name, [glyph, colour]]) {
  reset()
  // `name` and `group` must follow the spread, or values from `sign` would win over them.
  return { ...sign(name, glyph, colour), name: `ui/title_${name}`, group: 'title' }
}

/**
 * Overlays share the `setup_` prefix with the backdrops, so an overlay key must not start with
 * `backdrop_` and then repeat a backdrop's type.
 */
export const pictures = () => [
  fullScreen('title_scene', titleNight, 1),
  ...Object.entries(backdrops).map(([type, draw]) => fullScreen(`setup_backdrop_${type}`, draw, 0.9)),
  ...Object.entries(overlays).map(([name, draw]) => fullScreen(`setup_${name}`, draw, 0.75)),
  ...CUT_OUTS.map(cutOut),
  ...Object.entries(TITLE_SIGNS).map(titleSign),
  ...tokens(),
  ...smallPictures(),
]
