/*
 * Builds and fills one cell of the unlock screen. `unlockItem` lays out a stage with a light and
 * an empty picture above a name label, and attaches the component. The caller then adds the cell
 * and calls `setData`, which lets the entry for the kind fill the stage and writes the name it
 * returns. `setData` is meant for one call per cell, because figures and icons are added to the
 * stage and not removed.
 */
import {
  CommonIconType,
  DifficultyLabelColor,
  DifficultyLabelShadowColor,
  UnlockResultType as Kind,
} from '@/data/vocab'
import { Component, Label, type Node, node, tween, use } from '@/engine'
import { AudioManager, BattleConfigDataManager } from '@/managers'
import { text } from '@/texts/text'
import { charaFigure } from '@/ui/common/figures'
import { difficultyIconPath, iconPath } from '@/ui/common/icons'
import { bigText, icon, itemIcon, type Size, setText, setTextColor, spin, TONE } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'

const PICTURE_SIDE = 160
const LIGHT_TURN_SECONDS = 3

const tables = () => BattleConfigDataManager.Instance

/** One thing that has been unlocked, popping up in front of a turning light. */
export class UIUnlockItem extends Component {
  /** Each shows the thing with that id, and returns its name. For `NONE` the value is the number of those left out. */
  private readonly shows: Record<Kind, (id: number) => string | undefined> = {
    [Kind.NONE]: (count) => {
      const [stage, words] = [this.node.at('Stage'), this.node.at('Name')]
      // With the picture hidden, the label moves up. Its anchor is its top edge, so adding half
      // its height centres it where the stage was.
      stage.active = false
      words.get(Label).verticalAlign = 'center'
      words.y = stage.y + words.box.height / 2
      return `... +${count}`
    },
    [Kind.ROLE]: (id) => {
      this.node.at('Stage').addChild(charaFigure(id, { y: -20, scale: 1.25 }))
      return tables().getRoleData(id)?.getNameStr()
    },
    [Kind.INSTANCE_DIFFICULTY]: (id) => {
      this.picture.show(difficultyIconPath(id))
      setTextColor(this.node.at('Name'), DifficultyLabelColor[id], DifficultyLabelShadowColor[id])
      return text(`instance_difficulty_${id}`)
    },
    [Kind.INSTANCE_TYPE]: (id) => {
      this.picture.show(iconPath('instance', id))
      return text(`instance_name_${id}`)
    },
    [Kind.SKILL]: (id) => this.showItem(id, CommonIconType.Skill, tables().getSkillData(id)),
    [Kind.MODULE]: (id) => this.showItem(id, CommonIconType.Module, tables().getModuleData(id)),
    [Kind.INVENTORY]: (id) => this.showItem(id, CommonIconType.Inventory, tables().getInventoryData(id)),
  }

  private get picture(): LoadedSprite {
    return this.node.get(LoadedSprite, 'Stage/Picture')
  }

  setData(kind: Kind, value: number): void {
    setText(this.node.at('Name'), this.shows[kind](value) ?? '')
    spin(this.node.at('Stage/Light'), -LIGHT_TURN_SECONDS)
    // Ends at a scale of 1 in every arrangement, because the shrinking for long lists is done on
    // the parent of the cells.
    tween(this.node)
      .set({ scale: 0 })
      .to(0.2, { scale: 1.1 }, 'circOut')
      .to(0.2, { scale: 0.98 }, 'circInOut')
      .to(0.2, { scale: 1 }, 'circInOut')
      .start()
    AudioManager.Instance.playSound('emoji')
  }

  private showItem(id: number, type: CommonIconType, record?: { getNameStr(): string }): string | undefined {
    const made = this.node.at('Stage').addChild(itemIcon(PICTURE_SIDE - 10))
    made.get(CommonIconNode).setIcon(id, type)
    return record?.getNameStr()
  }
}

/**
 * For a cell of 290 by 330 the top is at 165, the name starts at 165 - 160 - 12 = -7 and its box
 * is 154 high. It ends at -161, just inside the lower edge at -165.
 */
export function unlockItem([width, height]: Size, fontSize: number): Node {
  const top = height / 2
  const name = bigText('Name', '', { y: top - PICTURE_SIDE - 12, anchor: [0.5, 1], fontSize })
  Object.assign(name.get(Label), { mode: 'fixed', wrap: true, verticalAlign: 'top', lineHeight: fontSize * 1.08 })
  name.box.setSize(width - 16, height - PICTURE_SIDE - 16)
  // In that same cell the stage sits at 85 and the light is 272 across, so it reaches up to 221.
  // That is 56 above the cell, the `HEADROOM` that the controller keeps free over the first row.
  return node(
    'UIUnlockItem',
    { size: [width, height], with: [use(UIUnlockItem)] },
    node(
      'Stage',
      { y: top - PICTURE_SIDE / 2 },
      icon('Light', 'glow', PICTURE_SIDE * 1.7, { color: TONE.purple.lip }),
      loadedSprite('Picture', { size: [PICTURE_SIDE, PICTURE_SIDE] }),
    ),
    name,
  )
}
