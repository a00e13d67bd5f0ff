import { TimeScaleUtils } from '@/app/time/time-scale'
import { Utils } from '@/core/utils'
import { type Node, tween, tweens } from '@/engine'

const REACH = 5
const SECONDS = 0.02

/** The twitch of something that has been hit. While one runs, further hits add nothing. */
export function jolt(node: Node): void {
  const pose = node.ensurePose()
  if (tweens.count(pose) > 0) return
  const seconds = SECONDS * TimeScaleUtils.getTimeScale()
  const offset = () => Utils.randomWithRangeNoLogic(-REACH, REACH)
  tween(pose).to(seconds, { x: offset(), y: offset() }).to(seconds, { x: 0, y: 0 }).start()
}
