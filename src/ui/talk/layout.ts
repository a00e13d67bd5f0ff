/*
 * Builds the node tree of the talk screen: a dimmed background, two bands, a speaker on either
 * side and the controls. Both speakers come from the same functions, mirrored by `away`, which is
 * 1 for the left speaker and -1 for the right. `UITalkController` and `SpeakerView` find their
 * nodes by path, so a node that is renamed or moved here has to be changed there as well.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { CANVAS_WIDTH, type Node, node, richText, sprite, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import {
  bigText,
  button,
  dimmer,
  type HandWords,
  handHint,
  hug,
  INK,
  icon,
  inset,
  phrase,
  picture,
  pin,
  plainText,
  plate,
  SURFACE,
  safeArea,
  screen,
  skin,
  slab,
  TYPE,
  unSafeArea,
} from '@/ui/kit'
import { SpeakerView } from './speaker-view'
import { UITalkController } from './talk-controller'

const tone = SURFACE.night
/**
 * Measured for the left speaker; the other side flips the sign of x. There the bubble spans from
 * 330 - 520 = -190 to 850.
 */
const BUBBLE = { x: 330, y: 130, width: 1040, height: 320 }
const FEET = { x: 590, y: -470 }
const GO_ON: HandWords = {
  finger: 'common_tap_to_go_on',
  mouse: 'story_continue_tip',
  keyboard: 'common_go_on',
  gamepad: 'common_go_on',
}
/** From the soles to the middle of a portrait. */
const PORTRAIT_RISE = 180

/** `away` is the direction from the speaker to the bubble. */
function bubble(away: number): Node {
  const { x, y, width, height } = BUBBLE
  // The tail is there twice: its ink under the body, its colour over the body's edge.
  const tail = (name: string, file: ScreenPicture) =>
    node(
      name,
      { x: (-away * width) / 2, y: -60, angle: -away * 90, scale: [1.3 * away, 1.3] },
      picture('Shape', file, { y: -10 }),
    )
  return node(
    'Bubble',
    { x: away * x, y, size: [width, height] },
    tail('TailInk', 'bubble_tail_ink'),
    skin({ tone, radius: 40, depth: 14 }),
    tail('Tail', 'bubble_tail'),
    plate('Field', tone.well, 26, { with: [inset(22, { bottom: 32 })] }),
    richText('Text', '', {
      x: -20,
      y: -4,
      size: [width - 160, height - 120],
      label: { mode: 'fixed', align: 'left', fontSize: 44, lineHeight: 56, minFontSize: 28 },
    }),
    node('Next', { x: width / 2 - 66, y: 80 - height / 2 }, icon('Arrow', 'arrow', 48, { angle: -90 })),
  )
}

function namePlate(away: number): Node {
  // The plate hangs over the bubble's corner next to the speaker: for `away` 1, x is 330 - 520 +
  // 56 = -134. The anchor lies on that same end, so a long name grows away from the speaker.
  const x = away * (BUBBLE.x - BUBBLE.width / 2 + 56)
  return slab(
    'Plate',
    {
      x,
      y: BUBBLE.y + BUBBLE.height / 2 + 8,
      size: [0, 84],
      anchor: [away > 0 ? 0 : 1, 0.5],
      angle: 3 * away,
      tone,
      radius: 24,
    },
    bigText('Label', '', { y: 5, width: 640, with: [hug({ padX: 30 }), pin({ left: 30 })] }),
  )
}

function speaker(name: string, away: number): Node {
  const portrait = sprite('Picture', null, { y: PORTRAIT_RISE })
  // The parts start inactive and are switched on by `takeTheFloor`, so a side that has not spoken
  // yet stays empty.
  const part = (partName: string, content: Node) => node(partName, { active: false, opacity: 255 }, content)
  return node(
    name,
    { with: [use(SpeakerView)] },
    part('PicturePart', node('Figure', { x: -away * FEET.x, y: FEET.y }, node('Pop', {}, portrait))),
    part('TextPart', bubble(away)),
    part('NamePart', namePlate(away)),
  )
}

function controls(): Node {
  return node(
    'TopNode',
    { opacity: 255, with: [inset()] },
    button('SkipBtn', phrase('common_skip'), {
      width: 240,
      height: 'small',
      tone: tone.button,
      hint: 'E',
      focus: false,
      with: [pin({ top: 20, right: 64 })],
    }),
    handHint('Hint', GO_ON, plainText('Label', '', { fontSize: TYPE.body, width: 400 }), { y: -490 }),
  )
}

const band = (name: string) => plate(name, INK, 0, { size: [CANVAS_WIDTH + 40, 220] })

/**
 * `Side1` has to stand before `Side2`, because the controller picks a view by `TalkSide - 1`.
 */
const talk = () =>
  screen(
    'UITalk',
    UITalkController,
    unSafeArea(dimmer('#150b26b4'), band('TopBand'), band('BottomBand'), speaker('Side1', 1), speaker('Side2', -1)),
    safeArea(controls()),
  )

export const screens: ScreenTable = { UITalkController: talk }
