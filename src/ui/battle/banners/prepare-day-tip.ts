import { engine } from '@/engine'
import { writeDayTip } from './day-tip-controller'
import { dayTip } from './layout'

/** Has the banner's texts set while the cover still hides the field. They are the largest of a day. */
export function prepareDayTip(): void {
  const tip = dayTip()
  writeDayTip(tip)
  engine.prepareTexts(tip)
  tip.destroy()
}
