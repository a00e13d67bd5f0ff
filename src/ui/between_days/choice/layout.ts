import type { ScreenTable } from '@/app/screens/ui-form'
import { node } from '@/engine'
import { safeArea, screen, unSafeArea } from '@/ui/kit'
import { FOCUS_GROUP } from './seat'
import { UISkillSelectController } from './skill-select-controller'

/** Only the frame: what stands in it depends on the kind of choice and on who chooses, see `buildBoard`. */
const choiceScreen = () => screen(FOCUS_GROUP, UISkillSelectController, unSafeArea(), safeArea(), node('DiscardNode'))

export const screens: ScreenTable = { UISkillSelectController: choiceScreen }
