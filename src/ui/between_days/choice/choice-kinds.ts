// What sets the four kinds of choice apart, read from the data with which the screen is opened.
import { ownPlayer } from '@/app/focus/press-button'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { ClassSelect } from '@/data/run/open-day'
import type { EarnedChoice, StoredChoices, StoredEvolution } from '@/data/run/open-stop'
import { CustomBlessType } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import { playersHere, sharesScreen } from '@/ui/common/seating'
import { whose } from '@/ui/common/texts'
import { phrase, type Words } from '@/ui/kit'
import type { Reveal } from '../choice_card/skill-select-extra-anim'
import { drawClasses, drawEvolutions, drawSpoils, drawTalents, type Offer } from './offers'
import { THEMES, type Theme } from './themes'

/** What is chosen: at most one entry is given, and without any it is a talent. */
export interface ChoiceData extends EarnedChoice {
  EvoParams?: StoredEvolution
  /** When the run was left here. */
  stored?: StoredChoices
}

export interface Choice {
  kind: 'talent' | 'spoils' | 'class' | 'evolution'
  title: Words
  theme: Theme
  /** Those who choose at this machine. */
  players: readonly number[]
  /** `notWanted` is all that the player has refreshed away here. */
  draw(player: number, notWanted: ReadonlySet<number>): Offer[]
  /** Multiplies the price of a refresh; null when there is no refreshing. */
  refreshRate: number | null
  /** The show that comes before the cards. */
  reveal?(player: number): Reveal
}

const only = (player: number) => [sharesScreen() ? player : ownPlayer()]

function talentChoice(): Choice {
  return {
    kind: 'talent',
    title: phrase('select_skill'),
    theme: THEMES.talent,
    players: playersHere(),
    draw: drawTalents,
    refreshRate: 1,
  }
}

function spoilsChoice(candidates: readonly (readonly number[])[]): Choice {
  return {
    kind: 'spoils',
    title: phrase('select_special_inventory'),
    theme: THEMES.spoils,
    players: playersHere(),
    draw: (player, notWanted) => drawSpoils(player, candidates[player] ?? [], notWanted),
    refreshRate: BattleConstConfig.SelectInventoryRefreshInfluenceRate,
  }
}

function classChoice({ isSubRole, classLevel }: ClassSelect): Choice {
  const level = Math.max(...classLevel)
  return {
    kind: 'class',
    title: phrase(isSubRole ? `select_sub_role_class_${level}` : `select_role_class_${level}`),
    theme: level === 1 ? THEMES.firstClass : THEMES.secondClass,
    players: isSubRole && classLevel.includes(0) ? only(classLevel.indexOf(level)) : playersHere(),
    draw: (player) => drawClasses(player, level, isSubRole),
    refreshRate: null,
    reveal: (player) => ({ classLevel: level, roleId: CharaDataManager.Instance.getCurPlayingRoleId(player) }),
  }
}

function evolutionChoice([evolving, evolution, candidates, skillId]: StoredEvolution): Choice {
  const stats = CharaDataManager.Instance
  const canRefresh = stats.getCustomBlessCalValue(evolving, CustomBlessType.EVO_CAN_REFRESH) > 0
  return {
    kind: 'evolution',
    title: whose(evolving) + text(`select_evo_${evolution}`),
    theme: THEMES.evolution,
    players: only(evolving),
    draw: (player) => (player === evolving ? drawEvolutions(player, candidates) : []),
    refreshRate: canRefresh ? 1 : null,
    reveal: (player) => ({ skillId, level: stats.getSkillLevel(player, skillId) }),
  }
}

export function readChoice({ InventoryIdList, RoleClassParam, EvoParams }: ChoiceData): Choice {
  if (InventoryIdList) return spoilsChoice(InventoryIdList)
  if (RoleClassParam) return classChoice(RoleClassParam)
  return EvoParams ? evolutionChoice(EvoParams) : talentChoice()
}
