/*
 * Defines the developer buttons of a battle as a table from node name to label and action, which
 * ButtonPanel wires up. The actions work directly on the battle's managers, and the two that spawn
 * enemies first read a number from the text boxes of the open panel. The layout makes its buttons
 * from the keys of the same table, so their order here is their order on the screen.
 */
import type { CreateEnemyParam } from '@/battle/world/create-params'
import { DirectWinType } from '@/data/vocab'
import { EditBox } from '@/engine'
import { BattleObjectManager, BattleProcessManager, BattleUIManager, CharaDataManager, UIManager } from '@/managers'
import { openCovered } from '@/ui/common/covered-change'
import { ButtonPanel, type PanelButton, type PanelButtons } from './button-panel'

const PLAIN_ENEMY = 101
const GIFT = 1000
const FASTEST_RATE = 8

const run = () => BattleProcessManager.Instance
const stats = () => CharaDataManager.Instance
const world = () => BattleObjectManager.Instance

function usualEnemy(enemyId: number): CreateEnemyParam {
  return { enemyId, attackRate: 1, hpRate: 1, speedRate: 1, lootId: [1], scaleRate: 1 }
}

/**
 * One press pays every player in the battle, not just the one who pressed.
 */
function gift(label: string, give: (player: number) => void): PanelButton {
  return { label, press: () => run().getPlayerIndexes().forEach(give), staysOpen: true }
}

/**
 * The panel is closed by `onOpened`, once the picker is there, so `staysOpen` keeps ButtonPanel
 * from closing it as well. Players count from 0 but are labelled from 1: player 0 reads P1.
 */
function picker(player: number): PanelButton {
  const onOpened = () => UIManager.Instance.close('UITestController')
  return {
    label: `打开模块道具大全 P${player + 1}`,
    press: () => UIManager.Instance.open('UITestPropertyController', { data: player, onOpened }),
    staysOpen: true,
  }
}

function shop(label: string, name: 'UIBattleShopController' | 'UIBattleShopBlackController'): PanelButton {
  return { label, press: () => openCovered((options) => UIManager.Instance.open(name, options)) }
}

/** The leading digits of one of the open panel's text boxes; 0 without any. */
function typed(box: 'EnemyCount' | 'BossId'): number {
  // ButtonPanel closes only after the press, so the boxes can still be read here. "7 bats" gives
  // 7; "bats", an empty box or a missing panel gives NaN, which `||` turns into 0.
  const panel = UIManager.Instance.getUIControllerByName('UITestController')
  return Number.parseInt(panel?.node.get(EditBox, `SafeArea/Panel/Buttons/${box}`).text ?? '', 10) || 0
}

/**
 * The first two entries must remain the enemy and the boss, because the layout takes them by
 * position to put a number box beside each.
 */
export const battleButtons = (): PanelButtons => ({
  _createEnemy: {
    label: '生成小怪',
    press: () => world().createEnemyGroup(typed('EnemyCount'), { ...usualEnemy(PLAIN_ENEMY), eventParam: 1 }),
  },
  // The HUD starts the boss phase when the boss arrives. Started here too, it would wait for a second death.
  _createBoss: { label: '生成BOSS', press: () => world().createEnemy(usualEnemy(typed('BossId'))) },
  _changeProcessRate: {
    label: () => `当前时间流速X${run().getGameProcessRate()}`,
    // From 1 the presses lead to 2, 4, 8 and back to 1, since 8 is no longer below FASTEST_RATE.
    press() {
      const rate = run().getGameProcessRate()
      run().setGameProcessRate(rate < FASTEST_RATE ? 2 * rate : 1)
    },
    staysOpen: true,
  },
  _godMode: {
    label: () => (stats().getGodMode() ? '正在无敌中...' : '无敌'),
    press: () => stats().setGodMode(!stats().getGodMode()),
    staysOpen: true,
  },
  _levelUp: { label: '升级！', press: () => stats().executeLevelUp() },
  _winBattle: {
    label: '直接通关',
    press() {
      UIManager.Instance.open('UIBattleDeadController', { data: { isWin: true, directWinType: DirectWinType.NONE } })
    },
  },
  _passDay: { label: '下一天', press: () => UIManager.Instance.open('UIBattleDayEndController') },
  _getMoney: gift('获得1000钱钱', (player) => stats().tryChangeMoney(player, GIFT)),
  _getInfluence: gift('获得1000影响力', (player) => stats().tryChangeInfluence(player, GIFT)),
  _openTestPropertyView: picker(0),
  _enterShop: shop('进入商店', 'UIBattleShopController'),
  _openTestPropertyView2: picker(1),
  _enterShopBlack: shop('进入黑市', 'UIBattleShopBlackController'),
  _setOpacity: {
    label: () => (BattleUIManager.Instance.getUIShow() ? '隐藏UI' : '正在隐藏UI中...'),
    press: () => BattleUIManager.Instance.setUIShow(!BattleUIManager.Instance.getUIShow()),
    staysOpen: true,
  },
})

/** The developer panel during a battle. */
export class UITestController extends ButtonPanel {
  protected readonly buttons = battleButtons()

  /**
   * The boxes need real text: their placeholder is not read by `typed`, so an untouched box would
   * otherwise count as 0.
   */
  override onInit(): void {
    super.onInit()
    this.part('EnemyCount').get(EditBox).text = '100'
    this.part('BossId').get(EditBox).text = '8801'
  }
}
