/*
 * Picks the controller class for a player's record: a special one for the skills that keep state
 * between casts, the common one otherwise.
 */
import type { SkillData } from '@/data/records'
import { SkillName, SkillType } from '@/data/vocab'
import type { CharaController } from '../controller/chara-controller'
import { CharaSkillCommonController } from './common-skill'
import {
  CharaSkillAimTimeController,
  CharaSkillFutureSwordController,
  CharaSkillTripleBladeController,
} from './special-skills'

/**
 * Typed by the common class, since all of them are built with the same four arguments; a subclass
 * must keep that constructor.
 */
const OWN_CLASSES: Partial<Record<SkillName, typeof CharaSkillCommonController>> = {
  [SkillName.TRIPLE_BLADE]: CharaSkillTripleBladeController,
  [SkillName.FUTURE_SWORD]: CharaSkillFutureSwordController,
  [SkillName.AIM_TIME]: CharaSkillAimTimeController,
}

/** Only weapons and skills cast by themselves; every other record is fired by an effect and gets no controller. */
export function createPlayerSkill(
  owner: CharaController,
  skill: SkillData,
  level: number,
  player: number,
): CharaSkillCommonController | null {
  const type = skill.getSkillType()
  // Callers must expect null and leave such a record out.
  if (type !== SkillType.Main && type !== SkillType.Special) return null
  const Controller = OWN_CLASSES[skill.getSkillName()] ?? CharaSkillCommonController
  return new Controller(owner, skill, level, player)
}
