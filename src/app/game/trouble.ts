import { CANVAS_HEIGHT, engine, Label, label, Opacity, sprite, tween, WHITE_FRAME } from '@/engine'
import { LanguageManager } from '@/managers'

const NOTICE_SECONDS = 10
const WIDTH = 1400
const PADDING = 24

/**
 * A line at the top of the screen, below those that still show; one that lasts for ever stands at the bottom. It needs
 * no prefab, picture or text table, since any of those may be the trouble.
 */
export function showNotice(text: string, seconds = NOTICE_SECONDS): void {
  const canvas = engine.scene.find('TopCanvas')
  if (!canvas) return
  const isLasting = seconds === Infinity
  const name = isLasting ? 'LastingNotice' : 'Notice'
  const earlier = canvas.child(name)
  const lines = new Set(earlier?.get(Label, 'Label').text.split('\n')).add(text)
  earlier?.destroy()
  const words = label('Label', [...lines].join('\n'), {
    label: { fontSize: 32, maxWidth: WIDTH - 2 * PADDING, color: '#FFF4E0' },
  })
  const height = words.box.height + 2 * PADDING
  const y = (CANVAS_HEIGHT / 2 - PADDING - height / 2) * (isLasting ? -1 : 1)
  const options = { y, size: [WIDTH, height], priority: 1, opacity: 240, sprite: { tint: '#5A2438' } } as const
  const notice = canvas.addChild(sprite(name, WHITE_FRAME, options, words))
  if (isLasting) return
  tween(notice.get(Opacity))
    .delay(seconds)
    .to(0.5, { opacity: 0 })
    .call(() => notice.destroy())
    .start()
}

export function tellTrouble(textKey: 'error_screen' | 'error_battle_load' | 'error_files'): void {
  showNotice(LanguageManager.Instance.getText(textKey))
}
