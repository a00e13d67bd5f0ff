// The guided first day. Its script stands still until the last lesson is done.
import { GuideStage } from '@/data/vocab'
import {
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  DataManager,
  GameManager,
  UIManager,
} from '@/managers'

type Prompt = 'UIGuideMoveController' | 'UIGuideSprintController' | 'UIGuideAttackController'

interface Step {
  /** Seconds of free play before it. */
  after?: number
  /** A talk's id, or a prompt. */
  show: number | Prompt
  reached: GuideStage
  onDone?: () => void
}

const FIRST_TALK_DELAY = 4
const CLOSE_UP = { height: 0.5, holdSeconds: 0.5, easeSeconds: 3.5 }
const SLIMES = { enemyId: 101, count: 2, distance: 700, spread: 100 }
const SPRINT_DELAY = 0.1

const STEPS: readonly Step[] = [
  { show: 1, reached: GuideStage.TALK_1_DONE },
  { show: 'UIGuideMoveController', reached: GuideStage.MOVE_DONE },
  { after: 2, show: 2, reached: GuideStage.TALK_2_DONE },
  { show: 'UIGuideSprintController', reached: GuideStage.SPRINT_DONE, onDone: sprintSoon },
  { after: 2, show: 3, reached: GuideStage.TALK_3_DONE, onDone: sendSlimes },
  { after: 2, show: 4, reached: GuideStage.TALK_4_DONE },
  { after: 2, show: 5, reached: GuideStage.TALK_5_DONE },
  { show: 'UIGuideAttackController', reached: GuideStage.ATTACK_DONE, onDone: releaseDay },
]

/** The press that answered the prompt came during its pause, so the battle has not heard of it. */
function sprintSoon(): void {
  GameManager.Instance.registerLogicTimer(() => BattleObjectManager.Instance.sprintChara(0), SPRINT_DELAY)
}

function sendSlimes(): void {
  const world = BattleObjectManager.Instance
  const { enemyId, count, distance, spread } = SLIMES
  for (let i = 0; i < count; i++) {
    const createWorldPos = world.getRandWorldPosAroundChara(0, distance, spread)
    world.createEnemy({ enemyId, attackRate: 1, hpRate: 1, speedRate: 1, scaleRate: 1, lootId: [1], createWorldPos })
  }
}

function releaseDay(): void {
  GameManager.Instance.switchAutoAttack(0)
  BattleProcessManager.Instance.checkGuide()
  BattleUIManager.Instance.setUIShow(true)
}

/** A screen that cannot be shown counts as done: a lesson missed is better than a day that never starts. */
function playStep(index: number): void {
  const { show, reached, onDone } = STEPS[index]
  const goOn = () => {
    // Leaving the battle closes the screen too.
    if (!BattleObjectManager.Instance.hasWorld) return
    DataManager.Instance.setGuideStage(reached)
    onDone?.()
    const next = STEPS.at(index + 1)
    if (next?.after) GameManager.Instance.registerLogicTimer(() => playStep(index + 1), next.after)
    else if (next) playStep(index + 1)
  }
  const ends = { onClosed: goOn, onFailed: goOn }
  if (typeof show === 'number') UIManager.Instance.open('UITalkController', { data: show, ...ends })
  else UIManager.Instance.open(show, ends)
}

/** The camera draws back from a close-up of the hero; then talks and prompts take turns. */
export function openTutorial(): void {
  const game = GameManager.Instance
  BattleUIManager.Instance.setUIShow(false)
  game.switchAutoAttack(0, false)
  game.setCameraHeightValue(CLOSE_UP.height, 0)
  game.registerBattleTimer(() => game.setCameraHeightValue(1, CLOSE_UP.easeSeconds, 'sineInOut'), CLOSE_UP.holdSeconds)
  game.registerBattleTimer(() => playStep(0), FIRST_TALK_DELAY)
}
