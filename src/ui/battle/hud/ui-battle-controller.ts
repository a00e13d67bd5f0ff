/*
 * Gives the rest of the game one object through which to reach the battle's display. It finds its
 * parts in onLoad, registers itself in onInit, and from then on mostly passes calls to the
 * overlays, the status blocks, the boss view or the choice queue. The waiting choices and their
 * count are kept by the queue, not here.
 */
import { BaseComponent } from '@/app/screens/base-component'
import type { BattleHud } from '@/battle/battle-ui-manager'
import type { OpenChoices } from '@/data/run/open-day'
import { Const, EventKey, GameEnv, InstanceType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { engine, Opacity } from '@/engine'
import { BattleProcessManager, BattleUIManager, EventManager } from '@/managers'
import { CharaStatusNode } from '../status/chara-status-node'
import { BossFightView } from './boss-fight-view'
import { ChoiceQueue } from './choice-queue'
import { Overlays } from './overlays'

const GROUPS = ['UpNode', 'DownNode', 'LeftNode', 'RightNode', 'PauseCorner']

/** What lies over the field for a whole battle. Its widgets follow the game by themselves; this is the way in to them. */
export class UIBattleController extends BaseComponent implements BattleHud {
  private queue!: ChoiceQueue
  private overlays!: Overlays
  private statuses: CharaStatusNode[] = []

  override onLoad(): void {
    this.queue = this.node.get(ChoiceQueue)
    this.overlays = this.node.get(Overlays, 'UnSafeArea/Overlays')
    // The list is in tree order and is later indexed by player, so the first player's block must
    // come before the second's.
    this.statuses = this.node.getComponentsInChildren(CharaStatusNode)
  }

  override onInit(): void {
    const { node } = this
    const instance = BattleProcessManager.Instance.getCurInstanceType()
    BattleUIManager.Instance.registerUIController(this)
    node.at('SafeArea/LeftNode/DpsText').active = instance === InstanceType.TRAIN && Const.GAME_ENV === GameEnv.TEST
    // These groups are made inactive, not transparent, so a later setUIShow(true) does not bring
    // them back.
    if (instance === InstanceType.VIDEO) for (const group of GROUPS) node.at(`SafeArea/${group}`).active = false
    engine.prepareTexts(node)
    // One pass at the start cannot cover nodes that join the tree later, such as the items a
    // cooldown row adds for new skills.
    EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, () => engine.prepareTexts(node), this)
  }

  override onDestroy(): void {
    // Matches the owner passed in onInit; without it the day's event would still reach a destroyed
    // display.
    EventManager.Instance.offOwner(this)
  }

  /** The joystick looks at the pause itself. */
  setJoyStickActive(): void {}

  playExplodeAnim(): void {
    this.overlays.explode('ExplodeAnim')
  }
  playExplodeBlackAnim(): void {
    this.overlays.explode('ExplodeBlackAnim')
  }
  playBeDamagedEffect(charaIndex: number): void {
    this.overlays.flashHit(charaIndex)
  }
  setAimTimeEffect(charaIndex: number, on: boolean): void {
    this.overlays.showAimTime(charaIndex, on)
  }
  setCharaHpShake(charaIndex: number): void {
    this.statuses[charaIndex].setCharaHpShake()
  }
  registerEnemyBossCtr(boss: EnemyController): void {
    this.node.get(BossFightView, 'SafeArea/BossFight').register(boss)
  }

  /** The pause button and the touch controls stay: the tutorial needs them while the rest is hidden. */
  setUIShow(show: boolean): void {
    // Opacity leaves the parts active, so their widgets can go on following the game while unseen.
    for (const part of this.node.at('SafeArea').children)
      if (part.name !== 'PauseCorner') part.ensure(Opacity).opacity = show ? 255 : 0
  }
  getUIShow(): boolean {
    // One group can answer for the rest, since setUIShow gives them the same opacity. The match is
    // exact: 254 would already count as hidden.
    return this.node.at('SafeArea/UpNode').ensure(Opacity).opacity === 255
  }

  hasSkillSelectWaiting(): boolean {
    return this.queue.count > 0
  }
  reduceSkillSelectNum(): void {
    this.queue.finishOne()
  }
  getOpenChoices(): OpenChoices {
    return this.queue.open
  }
  addOpenChoices(choices: OpenChoices): void {
    this.queue.add(choices)
  }
  getNeedOpenSkillSelectNum(): number {
    return this.queue.count
  }
  setNeedOpenSkillSelectNum(count: number): void {
    // Overwrites the count, whereas reduceSkillSelectNum lets the queue finish one choice.
    this.queue.count = count
  }
}
