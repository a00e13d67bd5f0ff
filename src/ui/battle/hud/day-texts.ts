import { engine, type Node } from '@/engine'
import { writeDayTip } from '../banners/day-tip-controller'
import { dayTip } from '../banners/layout'

/** Has the texts of the coming day set while the cover still hides the field: those of the HUD, and of the day's banner. */
export function prepareDayTexts(hud: Node): void {
  engine.prepareTexts(hud)
  const tip = dayTip()
  writeDayTip(tip)
  engine.prepareTexts(tip)
  tip.destroy()
}
