/*
 * Builds a text label that reports frame rate, longest frame, logic objects and tweens. Its
 * component counts frames in `update` and rewrites the text about twice a second, then starts a
 * new period.
 */
import { CANVAS_HEIGHT, CANVAS_WIDTH, Component, engine, Label, label, type Node, tweens, use } from '@/engine'
import { FrameManager } from '@/managers'

const PERIOD_MILLISECONDS = 500
const MARGIN = 16

/** Measured by the wall clock: the frame's own time step is scaled and clamped. */
class FrameStats extends Component {
  private frames = 0
  private longest = 0
  private periodStart = 0
  private lastFrame = 0

  override onEnable(): void {
    // Time before enabling must count neither as a long frame nor towards the period.
    this.periodStart = this.lastFrame = engine.platform.clock.now()
  }

  override update(): void {
    const now = engine.platform.clock.now()
    this.frames++
    this.longest = Math.max(this.longest, now - this.lastFrame)
    this.lastFrame = now
    if (now - this.periodStart < PERIOD_MILLISECONDS) return
    // Divides by the time really passed, which may exceed the period: 30 frames in 600 ms give 50
    // fps.
    this.node.get(Label).text = [
      `${Math.round((1000 * this.frames) / (now - this.periodStart))} fps`,
      `longest frame ${this.longest} ms`,
      `${FrameManager.Instance.registeredCount} logic objects`,
      `${tweens.count()} tweens`,
    ].join('\n')
    this.frames = this.longest = 0
    this.periodStart = now
  }
}

/** For the lower left corner of a canvas. */
export function frameStats(name: string): Node {
  return label(name, '', {
    x: MARGIN - CANVAS_WIDTH / 2,
    y: MARGIN - CANVAS_HEIGHT / 2,
    anchor: [0, 0],
    label: { fontSize: 26, align: 'left', outline: { color: '#000000', width: 4 } },
    with: [use(FrameStats)],
  })
}
