interface Listed {
  reason: string
  /** Below `src`. It must name the effect. */
  test: string
}

const FOR_SHOW = 'chara/effects/for-show.test.ts'
const ACHIEVEMENTS = 'ui/front/unlock/achievements.test.ts'
const CHOICE = 'ui/between_days/choice/choice.test.ts'

/** The effects that no scene can show. One that a scene does show, or that no row has, fails the proof. */
export const LISTED: Record<string, Listed> = {
  CAN_NOT_ANIM: { reason: 'only a look: the legs stand still', test: FOR_SHOW },
  SPEEK_SKILL_NAME: { reason: 'only a floating word', test: FOR_SHOW },
  DODGE_CREATE_TEXT: { reason: 'only a floating word', test: FOR_SHOW },
  MORE_TEXT: { reason: 'only more floating words', test: 'feedback/numbers/hit-manager.test.ts' },
  BOSS_BGM: { reason: 'only the music', test: FOR_SHOW },
  GOD_START: { reason: 'an achievement', test: ACHIEVEMENTS },
  HIDDEN_BOSS: { reason: 'the last day of the hidden chapter', test: ACHIEVEMENTS },
  'blessing:MODULE_CAN_LOCK': { reason: 'a button of the choice screen', test: CHOICE },
  'blessing:EVO_CAN_REFRESH': { reason: 'a button of the choice screen', test: CHOICE },
}
