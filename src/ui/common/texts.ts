// Words and numbers that several screens show alike.
import { Formatter } from '@/app/text/formatter'
import { BattleProcessManager } from '@/managers'
import { text } from '@/texts/text'
import { erosionLevel } from './run-facts'

const run = () => BattleProcessManager.Instance

export const wholeNumber = (value: number) => Formatter.formatNumberWithSplit(Math.round(value))

export const chapterName = () => text(`instance_name_${run().getCurInstanceType()}`)

export const playSeconds = () => Math.round(run().getGameRealStartPlayTime())
export const playTime = () => Formatter.formatTimeStr(playSeconds())

/** What follows a number of days in an endless run. */
export const endlessMark = () => (run().isInfinite() ? ` (${text('game_infinite_short')})` : '')

/** Until the first day has begun, it is that day already. */
export const dayText = () => text('common_day', Math.max(1, run().getCurDayCount())) + endlessMark()

/** A run with Erosion is named after its Erosion level. */
export const difficultyName = (difficulty: number, erosion: number): string =>
  erosion > 0 ? `${text('game_corrosion')} ${text('common_level', erosion)}` : text(`instance_difficulty_${difficulty}`)

export const difficultyText = (): string =>
  `${text('common_difficulty')}-${difficultyName(run().getCurInstanceDifficulty(), erosionLevel())}`

export const playerName = (player: number) => text(player === 0 ? 'common_p1' : 'common_p2')

/** What a line begins with when it has to say whose it is. */
export const whose = (player: number) => (run().isMultiPlayer() ? `${playerName(player)} ` : '')
