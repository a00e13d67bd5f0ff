import { EventKey } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { engine, type Node, node, tweens, use } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  LanguageManager,
  NetworkManager,
  UIManager,
} from '@/managers'
import { inWriting } from '@/texts/text'
import { bigText, column, fadeTo, pin, TEXT, TONE } from '@/ui/kit'
import { tremble } from '@/ui/widgets/idle-motions'
import { CUT_SECONDS, UNVEILS_AFTER } from '../banners/boss-tip-controller'
import { BattleWidget } from '../battle-widget'
import { BusyText } from '../busy-text'
import { BossBar, bossBar } from './boss-bar'
import { bossPointer, UIBattleBossPosNode } from './boss-pointer'
import { GivingWay, givingWay } from './fade-near-hero'

const ARRIVAL_SECONDS = 0.2
const TALKS_PER_BOSS = 1000
/** With the emblem at their left end. */
const BARS_WIDTH = 656

function rewardText(): string {
  const percent = inWriting((100 * BattleProcessManager.Instance.getBossRewardRate()).toFixed(1))
  return `${LanguageManager.Instance.getText('battle_reward_rate_tip')}+${percent}%`
}

/** Leads a boss from its arrival to the fight, and shows its bar, its pointer and the bonus for a quick kill. */
export class BossFightView extends BattleWidget {
  dusk!: Node
  private bars: BossBar[] = []
  private reward!: BusyText

  override onLoad(): void {
    this.bars = this.node.getComponentsInChildren(BossBar)
    this.reward = BusyText.on(this.node.at('Bars/RewardRateLabel'), rewardText)
  }

  /** The boss can neither hit nor be hit until its introduction is over. */
  register(boss: EnemyController): void {
    const slot = this.bars[0].assetId === 0 ? 0 : 1
    const assetId = boss.getAssetId()
    this.bars[slot].hold(assetId, boss.getMaxHp())
    this.node.getComponentsInChildren(UIBattleBossPosNode)[slot].initWithBoss(boss)
    this.node.get(GivingWay, 'Bars').bosses[slot] = boss
    const comesInPairs = BattleProcessManager.Instance.isBossRush()
    if (comesInPairs && slot === 0) return
    const talks = !comesInPairs && DataManager.Instance.isTalkOn() && !NetworkManager.Instance.isOnline()
    this.lease.battleTimer(() => this.introduce(assetId, talks), ARRIVAL_SECONDS)
  }

  protected override subscribe(): void {
    this.listen(EventKey.BOSS_HP_CHANGE, (hp: number, maxHp: number, assetId: number) =>
      this.bars[this.bars[1].assetId === assetId ? 1 : 0].setHp(hp, maxHp),
    )
    this.listen(EventKey.END_GAME_PROCESS_BOSS, this.onEndBoss)
    this.listen(EventKey.ENTER_NEXT_DAY, () => (this.reward.node.active = false))
  }

  protected override advance(): void {
    this.reward.invalidate()
  }

  private introduce(assetId: number, talks: boolean): void {
    const run = BattleProcessManager.Instance
    // Online, a boss may have fallen on the host before the news of it was read here.
    const isOver = this.bars[0].assetId === 0
    if (isOver || run.isAllPlayerDead()) return
    run.bossStartProcess(this.bars[1].assetId === 0 ? 1 : 2)
    const talkId = TALKS_PER_BOSS * assetId + CharaDataManager.Instance.getCurPlayingRoleId(0)
    // The fight starts as well when a screen cannot be shown, but not when it closes because the battle is left.
    const then = (next: () => void) => ({ onClosed: this.lease.guard(next), onFailed: this.lease.guard(next) })
    // Between the two dark screens the field would light up for a moment, and too many flashes can cause seizures.
    const dim = () => fadeTo(this.dusk, 255, CUT_SECONDS, UNVEILS_AFTER)
    const lighten = () => fadeTo(this.dusk, 0)
    const fight = () => {
      lighten()
      this.onStartBoss()
    }
    const talk = () => UIManager.Instance.open('UITalkController', { data: talkId, onOpened: lighten, ...then(fight) })
    const BossIds = talks ? [assetId] : this.bars.map((bar) => bar.assetId)
    const onOpened = talks ? dim : null
    UIManager.Instance.open('UIBattleBossTipController', { data: { BossIds }, onOpened, ...then(talks ? talk : fight) })
    this.reward.write()
    engine.prepareTexts(this.node)
  }

  private onStartBoss(): void {
    for (const bar of this.bars) if (bar.assetId !== 0) bar.unroll()
    const label = this.calmReward()
    label.active = true
    tremble(label)
    BattleObjectManager.Instance.createAllBossCollsionBody()
  }

  private onEndBoss(): void {
    for (const bar of this.bars) bar.release()
    this.calmReward()
  }

  private calmReward(): Node {
    const label = this.reward.node
    tweens.stopAll(label)
    label.setScale(1)
    label.angle = 1
    return label
  }
}

/** For a parent the size of the screen. `dusk` lies over all that the battle shows. */
export function bossFightView(dusk: Node): Node {
  return node(
    'BossFight',
    { with: [pin({ top: 0, bottom: 0 }), use(BossFightView, { dusk })] },
    givingWay(
      column(
        'Bars',
        { gap: 22, size: [BARS_WIDTH, 0], anchor: [0.5, 1], with: [pin({ top: 186 })] },
        bossBar('BossHpNode'),
        bossBar('BossHpNode2'),
        bigText('RewardRateLabel', '', { active: false, fontSize: 28, color: TEXT.gold, shade: TONE.gold.lip }),
      ),
    ),
    bossPointer('UIBattleBossPosNode'),
    bossPointer('UIBattleBossPosNode2'),
  )
}
