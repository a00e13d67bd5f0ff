import type { PrefabTable } from '@/engine'
import { bigText, hug, INK, plainText, plate, screen, unSafeArea } from '@/ui/kit'
import { UIBattleDayTipController } from './day-tip-controller'

const WIDEST_LINE = 1500

const dayTip = () =>
  screen(
    'UIBattleDayTip',
    UIBattleDayTipController,
    unSafeArea(
      bigText('DayLabel', '', { y: 282, fontSize: 104, width: WIDEST_LINE }),
      plate(
        'TimeNode',
        `${INK}d1`,
        34,
        { y: 174, size: [0, 72] },
        plainText('EndTimeLabel', '', { fontSize: 44, width: WIDEST_LINE, with: [hug({ padX: 40 })] }),
      ),
    ),
  )

export const prefabs: PrefabTable = { 'module/battle_tip/prefab/UIBattleDayTip': dayTip }
