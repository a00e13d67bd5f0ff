/*
 * Builds the node tree of a short message, plates below a sign and an empty label inside the safe
 * area, and lists it under its controller's name. The controller finds its nodes by path, so a
 * renamed node must change there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Node, node } from '@/engine'
import { GROUND_SHADOW, hug, INK, inset, picture, pin, plainText, plate, safeArea, screen, TYPE } from '@/ui/kit'
import { UITipLabelController } from './toast-controller'

const TEXT_WIDTH = 1400

function toast(): Node {
  // The controller moves this node to its height, then shrinks and fades it at the end.
  const content = node(
    'Content',
    { size: [0, 84], opacity: 255 },
    plate('Shadow', GROUND_SHADOW, 46, { with: [inset(-6, { top: 6, bottom: -16 })] }),
    plate('Ink', INK, 48, { with: [inset(-6)] }),
    plate('Line', '#62c7ff', 40, { with: [inset(1)] }),
    plate('Face', '#3a2860', 34, { with: [inset(7)] }),
    picture('Sign', 'notice', { with: [pin({ left: 18 })] }),
    plainText('Label', '', { x: 28, fontSize: TYPE.button, width: TEXT_WIDTH, with: [hug({ padX: 72 })] }),
  )
  return screen('UITipLabel', UITipLabelController, safeArea(content))
}

export const screens: ScreenTable = { UITipLabelController: toast }
