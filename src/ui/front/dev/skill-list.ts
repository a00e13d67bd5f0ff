// A list of a player's weapons and skills in which a press binds a weapon to the character. No screen places it.
import { UISelectable } from '@/app/focus/ui-selectable'
import { showTip } from '@/app/text/tips'
import { CommonIconType, CustomEventName, EventKey, SkillType } from '@/data/vocab'
import { ListView, ListViewItem, type Node, node, use } from '@/engine'
import { AudioManager, BattleConfigDataManager, CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import { isDeliberate } from '@/ui/common/seating'
import {
  badge,
  bigText,
  itemIcon,
  phrase,
  plainText,
  plate,
  pressable,
  recycledList,
  type Size,
  type Sized,
  SURFACE,
  setText,
  TEXT,
  TONE,
  Widget,
  withParts,
} from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'

const CELL = 128
const GLIDE_SECONDS = 0.3

const stats = () => CharaDataManager.Instance

interface SkillEntry {
  itemId: number
  charaIndex: number
  uiSelectableName: string
}

export class SkillScrollView extends Widget {
  private charaIndex = 0
  private uiSelectableName = ''

  init(player: number, focusGroup: string): void {
    this.charaIndex = player
    this.uiSelectableName = focusGroup
    this.refill()
  }

  protected override subscribe(): void {
    this.listen(EventKey.UPGRADE_SKILL, this.refill)
    this.listen(EventKey.BIND_WEAPON, this.refill)
  }

  private refill(): void {
    const { charaIndex, uiSelectableName } = this
    const owned = stats().getOwnedSkillIdList(charaIndex)
    // A cell is handed nothing but its entry when it is bound, so each entry carries the player
    // and the focus group along.
    this.node.get(ListView).setDataSource(owned.map((itemId): SkillEntry => ({ itemId, charaIndex, uiSelectableName })))
  }
}

class SkillListItem extends ListViewItem<SkillEntry> {
  /**
   * Cells are recycled: these fields hold the entry bound last, and `bindWeapon` reads them at the
   * press.
   */
  private skillId = 0
  private player = 0

  private get button(): Node {
    return this.node.at('Btn')
  }

  private get icon(): CommonIconNode {
    return this.button.get(CommonIconNode, 'CommonIconNode')
  }

  /**
   * Added on enable and dropped by owner on disable, so that a cell switched on again does not
   * answer a press twice. The arrow function has the same owner, which lets `offOwner` remove it
   * too.
   */
  override onEnable(): void {
    this.button.on('click', this.bindWeapon, this)
    this.button.on(CustomEventName.SELECTABLE_ENTER, this.onFocus, this)
    this.button.on(CustomEventName.SELECTABLE_LEAVE, (player: number) => this.icon.onUnSelectItem(player), this)
  }

  override onDisable(): void {
    this.button.offOwner(this)
  }

  override onBindItem(_index: number, { itemId, charaIndex, uiSelectableName }: SkillEntry): void {
    this.skillId = itemId
    this.player = charaIndex
    this.button.get(UISelectable).setUIName(uiSelectableName)
    if (itemId === 0) return
    // A level below 1 is raised to 1, for the label and the icon alike.
    const level = Math.max(1, stats().getSkillLevel(charaIndex, itemId))
    setText(this.button.at('Level/Label'), text('common_level', level))
    this.icon.setIcon(itemId, CommonIconType.Skill, { level, canShowDesc: true })
    // The bound weapon is kept per player and character, so the mark depends on the character
    // played now. It is worked out only when a cell is bound, hence the refill on `BIND_WEAPON`.
    const isBound = itemId === stats().getCurBindingWeaponId(charaIndex, stats().getCurPlayingRoleId(charaIndex))
    this.button.at('EquipBg').active = this.button.at('EquipNode').active = isBound
  }

  private onFocus(player: number): void {
    this.icon.onSelectItem(player)
    this.list?.scrollTo(this.listId, GLIDE_SECONDS)
  }

  /**
   * An unknown id, a press that `isDeliberate` turns down and a skill that is not of type `Main`
   * end without a word; a locked main skill gets a tip. The binding is written before the tip and
   * the sound that announce it.
   */
  private bindWeapon(): void {
    const { button, player, skillId } = this
    const skill = BattleConfigDataManager.Instance.getSkillData(skillId)
    if (!skill || !isDeliberate(button)) return
    if (skill.getSkillType() !== SkillType.Main) return
    if (!skill.isUnlocked()) return showTip('common_lock')
    stats().setCurBindWeaponId(player, stats().getCurPlayingRoleId(player), skillId)
    showTip('battle_skill_bind', skill.getNameStr())
    AudioManager.Instance.playSound('ui_equip_on')
  }
}

function skillCell(size: Size): Node {
  return node(
    'SkillListItem',
    { size, with: [use(SkillListItem)] },
    node(
      'Btn',
      { size: [CELL, CELL], with: [pressable()] },
      plate('EquipBg', TONE.gold.face, 24, { size: [CELL, CELL] }),
      itemIcon(CELL - 20),
      badge('Level', '', { x: 24, y: -44 }),
      badge('EquipNode', 'E', { x: -44, y: 44, color: TEXT.bright, face: TONE.green.lip }),
    ),
  )
}

/** The title and the subtitle stand above the box. */
export function skillScrollView(name: string, options: Sized): Node {
  const [width, height] = options.size
  // A column takes the cell of 128 and 16 of room, 144 in all: a width of 600 gives 4 columns, and
  // one under 144 still gives 1.
  const list = recycledList(name, {
    ...withParts(options, use(SkillScrollView)),
    makeCell: skillCell,
    cellHeight: CELL,
    columns: Math.max(1, Math.floor(width / (CELL + 16))),
    focusGroup: '',
    bar: SURFACE.night.wellLip,
  })
  // Heights count from the middle of the list, so `height / 2` is its upper edge: at a height of
  // 400 the title stands at 284 and the subtitle at 232.
  list.addChild(bigText('Title', phrase('common_cur_weapon_skill'), { y: height / 2 + 84, width }))
  list.addChild(plainText('Subtitle', phrase('battle_change_skill_tip'), { y: height / 2 + 32, width }))
  return list
}
