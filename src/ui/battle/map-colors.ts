import { BattleMapLabelColor, BattleMapLabelShadowColor } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { setTextColor } from '@/ui/kit'

const BEFORE_FIRST_DAY = { color: '#D8E1FF', shade: '#506A92' }

/** Gives letters that stand over the field the colours of the day's map. */
export function takeMapColors(...labels: Node[]): void {
  const mapId = BattleProcessManager.Instance.getCurMapAssetId()
  const color = BattleMapLabelColor[mapId] ?? BEFORE_FIRST_DAY.color
  const shade = BattleMapLabelShadowColor[mapId] ?? BEFORE_FIRST_DAY.shade
  for (const label of labels) setTextColor(label, color, shade)
}
