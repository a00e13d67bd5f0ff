import {
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  Component,
  engine,
  Label,
  label,
  type Node,
  Opacity,
  sprite,
  tween,
  WHITE_FRAME,
} from '@/engine'
import { GameManager, LanguageManager } from '@/managers'

const NOTICE_SECONDS = 10
/** Clear of the experience bar. */
const ABOVE_BOTTOM = 66

interface Style {
  name: string
  width: number
  padding: number
  fontSize: number
}

const PASSING: Style = { name: 'Notice', width: 1400, padding: 24, fontSize: 32 }
/** It has to fit below the buttons of every screen, since it stays while the player goes on. */
const LASTING: Style = { name: 'LastingNotice', width: CANVAS_WIDTH, padding: 2, fontSize: 20 }
/** Letters of 10 px on a small phone. A line has room above and below its letters, of which the strip leaves some out. */
const LASTING_ON_PHONE: Style = { ...LASTING, padding: -3, fontSize: 28 }

/** Stands at the top of the screen, and in a fight, which has its clock and health there, near the bottom. */
class PassingNotice extends Component {
  override onAttach(): void {
    this.update()
  }

  override update(): void {
    const room = (CANVAS_HEIGHT - this.node.box.height) / 2
    this.node.y = GameManager.Instance.isBattleInputLive() ? ABOVE_BOTTOM - room : room - PASSING.padding
  }
}

// Notices need no prefab, picture or text table, since any of those may be the trouble.

/** A line that passes, below those that still show. */
export function showNotice(text: string): void {
  const canvas = engine.scene.find('TopCanvas')
  if (!canvas) return
  const showing = canvas.child(PASSING.name)?.get(Label, 'Label').text.split('\n')
  const notice = putLines(canvas, [...new Set(showing).add(text)], PASSING)
  notice.addComponent(PassingNotice)
  tween(notice.get(Opacity))
    .delay(NOTICE_SECONDS)
    .to(0.5, { opacity: 0 })
    .call(() => notice.destroy())
    .start()
}

/** In small letters at the bottom edge, until others take their place or none. */
export function showLastingNotices(texts: readonly string[]): void {
  const canvas = engine.scene.find('TopCanvas')
  if (!canvas) return
  if (texts.length === 0) return canvas.child(LASTING.name)?.destroy()
  const notice = putLines(canvas, texts, GameManager.Instance.isMobie() ? LASTING_ON_PHONE : LASTING)
  notice.y = (notice.box.height - CANVAS_HEIGHT) / 2
}

function putLines(canvas: Node, lines: readonly string[], { name, width, padding, fontSize }: Style): Node {
  canvas.child(name)?.destroy()
  const words = label('Label', lines.join('\n'), {
    label: { fontSize, maxWidth: width - 2 * padding, color: '#FFF4E0' },
  })
  const size = [width, words.box.height + 2 * padding] as const
  return canvas.addChild(
    sprite(name, WHITE_FRAME, { size, priority: 1, opacity: 240, sprite: { tint: '#5A2438' } }, words),
  )
}

export function tellTrouble(textKey: 'error_screen' | 'error_battle_load' | 'error_files'): void {
  showNotice(LanguageManager.Instance.getText(textKey))
}
