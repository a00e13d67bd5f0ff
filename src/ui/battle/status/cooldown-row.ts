import { EventKey, GamepadKeyCode } from '@/data/vocab'
import { type Node, node, use, Vec2 } from '@/engine'
import { CharaDataManager, GameManager } from '@/managers'
import { iconButton, keyCap, onPhone, padGlyph, phrase, pressable } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { givingWay } from '../hud/fade-near-hero'
import { isUnderTouchControl } from '../hud/touch-actions'
import { cooldownItem, ITEM_SIDE, UIBattleSkillCdItem } from './cooldown-item'
import { inwards } from './sides'

const STEP = ITEM_SIDE + 16
/** With more, the details button would meet the pause button and the level, or a phone's joystick. */
const perColumn = () => onPhone(3, 5)

/** A player's weapons and skills in columns, above the way to the details of the build. */
class UIBattleSkillCdList extends BattleWidget {
  override onLoad(): void {
    this.node.at('TabNode').on('click', () => GameManager.Instance.showBattleStatusUI(this.player))
    this.refresh()
  }

  protected override subscribe(): void {
    this.listenOwn(EventKey.IS_USING_GAMEPAD_CHANGE, this.showKey)
    this.showKey()
    // The character makes the controller of a new skill on these same events, perhaps after this row has heard them.
    const refreshSoon = () => this.scheduleOnce(() => this.refresh())
    this.listen(EventKey.ENTER_NEXT_DAY, refreshSoon)
    this.listenOwn(EventKey.UPGRADE_SKILL, refreshSoon)
    this.listen(EventKey.BATTLE_ACTIVE_CHARA, this.refresh)
    this.listen(EventKey.SETTING_TOUCH_POS_CHANGE, this.refresh)
    this.listen(EventKey.IS_USING_TOUCH_CHANGE, this.refresh)
  }

  private showKey(): void {
    if (GameManager.Instance.isMobie()) return
    const onPad = GameManager.Instance.isUsingGamepad(this.player)
    this.node.at('TabNode/TabKeyboard').active = !onPad
    this.node.at('TabNode/TabGamepad').active = onPad
  }

  private refresh(): void {
    const skillIds = CharaDataManager.Instance.getOwnedSkillIdList(this.player)
    const items = this.node.at('CdLayout')
    while (items.children.length < skillIds.length) items.addChild(givingWay(cooldownItem()))
    const places = this.freePlaces(skillIds.length)
    items.children.forEach((item, index) => {
      item.active = index < skillIds.length
      if (!item.active) return
      item.position = places[index]
      item.get(UIBattleSkillCdItem).setData(this.player, skillIds[index])
    })
    const tab = this.node.at('TabNode')
    tab.y = ITEM_SIDE / 2 - Math.min(perColumn(), skillIds.length) * STEP - tab.box.height / 2
  }

  /** Column by column from the edge, leaving out what a phone's controls cover. */
  private freePlaces(count: number): Vec2[] {
    const rows = perColumn()
    const places: Vec2[] = []
    for (let index = 0; places.length < count; index++) {
      const place = new Vec2(Math.floor(index / rows) * STEP * inwards(this.player), -(index % rows) * STEP)
      if (!isUnderTouchControl(this.node.toWorld(place), ITEM_SIDE)) places.push(place)
    }
    return places
  }
}

function detailsButton(): Node {
  if (GameManager.Instance.isMobie()) {
    return iconButton('TabNode', 'sign_book', { caption: phrase('game_info'), focus: false })
  }
  return node(
    'TabNode',
    { size: [ITEM_SIDE, 56], with: [pressable({ focus: false })] },
    keyCap('TabKeyboard', 'Tab'),
    padGlyph('TabGamepad', GamepadKeyCode.Share),
  )
}

/** For the edge group on the player's side. */
export function cooldownRow(player: number): Node {
  return node(
    `UIBattleSkillCdListP${player + 1}`,
    { x: 40 * inwards(player), y: 264, with: [use(UIBattleSkillCdList, { player })] },
    node('CdLayout'),
    givingWay(detailsButton()),
  )
}
