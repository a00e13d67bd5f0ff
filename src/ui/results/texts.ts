import { Formatter } from '@/app/text/formatter'
import { BattleProcessManager, LanguageManager } from '@/managers'
import { playerPrefix } from '@/ui/common/seating'

export const text = (key: string, ...args: (string | number)[]) => LanguageManager.Instance.getText(key, ...args)

export const wholeNumber = (value: number) => Formatter.formatNumberWithSplit(Math.round(value))

export const chapterName = () => text(`instance_name_${BattleProcessManager.Instance.getCurInstanceType()}`)

export const playTime = () =>
  Formatter.formatTimeStr(Math.round(BattleProcessManager.Instance.getGameRealStartPlayTime()))

/** What follows a number of days in an endless run. */
export const endlessMark = () => (BattleProcessManager.Instance.isInfinite() ? ` (${text('game_infinite_short')})` : '')

/** What a title begins with when it has to say whose it is. */
export const whose = (player: number) => (BattleProcessManager.Instance.isMultiPlayer() ? playerPrefix(player) : '')
