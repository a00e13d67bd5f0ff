/*
 * Shows one skill's icon with a shrinking sector and a countdown over it. setData ties an item to
 * a player and a skill, and refreshData looks up the skill's controller, level and curse. From
 * then on advance reads the controller and redraws the overlay. An item can be given another skill
 * at any time, so nothing about the old one may be relied on after setData.
 */
import type { CharaSkillCommonController } from '@/chara/skills/common-skill'
import { CommonIconLevelLabelColor, CommonIconLevelLabelShadowColor, CommonIconType, EventKey } from '@/data/vocab'
import { clamp, engine, Label, type Node, node, Sprite, sprite, use } from '@/engine'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import { inWriting } from '@/texts/text'
import { bigText, INK, icon, itemIcon, setText, setTextColor, TONE } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { BattleWidget } from '../battle-widget'
import { counting } from '../busy-text'

export const ITEM_SIDE = 96
const LAST_LABEL_LEVEL = 6
const STRAIGHT_UP = 0.25
/** The digits of a cooldown this short only flicker, so they step back. */
const BRIEF = { seconds: 1, opacity: 0.25 }

/** A weapon or skill with the time until it is ready again. */
export class UIBattleSkillCdItem extends BattleWidget {
  private skillId = 0
  private skill: CharaSkillCommonController | null = null
  private overlay!: Node
  private sector!: Sprite
  private seconds!: Node
  /**
   * No cooldown of zero or more rounds to -1, so the first one is sure to be written.
   */
  private shownTenths = -1

  override onAttach(): void {
    // The row calls setData right after adding an item, and that call already uses these nodes.
    this.overlay = this.node.at('Mask')
    this.sector = this.overlay.get(Sprite, 'CdSprite')
    this.seconds = this.overlay.at('CdLabel')
  }

  setData(player: number, skillId: number): void {
    this.player = player
    this.skillId = skillId
    this.refreshData()
  }

  protected override subscribe(): void {
    this.listen(EventKey.REFRESH_BATTLE_SKILL_CD, this.refreshData)
  }

  protected override advance(): void {
    if (!engine.isWatched) return
    const { skill } = this
    // A skill without a controller counts as ready: the icon stays and the overlay is hidden.
    this.overlay.active = skill?.isInCd() ?? false
    if (!skill || !this.overlay.active) return
    this.sector.fillRange = skill.getCdPercentage()
    const tenths = Math.round(10 * skill.getCd())
    // Time left is compared with the share left, which tests the length of the whole cooldown.
    // With 0.4 s left of 0.8 s, 0.4 < 0.5 is brief; with 2.5 s left of 5 s, 2.5 < 0.5 is not.
    const isBrief = skill.getCd() < BRIEF.seconds * this.sector.fillRange
    this.seconds.ensurePose().opacity = isBrief ? BRIEF.opacity : 1
    // The sector moves on each pass, but the text is set only when its tenth changes: 2.54 and
    // 2.52 both round to 25 and read 2.5.
    if (tenths === this.shownTenths) return
    this.shownTenths = tenths
    setText(this.seconds, inWriting((tenths / 10).toFixed(1)))
  }

  private refreshData(): void {
    const { node, player, skillId } = this
    // Either the character or its skill may not exist yet. The item then holds null until a later
    // refresh finds the controller.
    this.skill = BattleObjectManager.Instance.getCharaController(player)?.getSkillCtrById(skillId) ?? null
    const level = CharaDataManager.Instance.getSkillLevel(player, skillId)
    const isCursed = this.skill?.isCursed() ?? false
    // Turns a level into an index from 0 to 5: level 0 shares the first colour with level 1, and
    // level 9 the last with level 6.
    const colors = clamp(level, 1, LAST_LABEL_LEVEL) - 1
    node
      .get(CommonIconNode, 'CommonIconNode')
      .setIcon(skillId, CommonIconType.Skill, { level, forceMask: isCursed, checkLock: false })
    node.at('Curse').active = isCursed
    setTextColor(this.seconds, CommonIconLevelLabelColor[colors], CommonIconLevelLabelShadowColor[colors])
    // Brings the overlay in line with the new skill now, not on the next frame.
    this.advance()
  }
}

/** The outline is wide enough to close the gap above the decimal point, where the icon's frame would show as another. */
function secondsLabel(): Node {
  const seconds = bigText('CdLabel', '', { y: -40, fontSize: 28, width: ITEM_SIDE })
  seconds.get(Label).outline = { color: INK, width: 7 }
  return counting(seconds)
}

export function cooldownItem(): Node {
  const size = [ITEM_SIDE, ITEM_SIDE] as const
  const sector = sprite('CdSprite', 'common/texture_load/rank_outline_square_mask/spriteFrame', {
    size,
    sprite: { mode: 'radial', fillStart: STRAIGHT_UP, tint: `${INK}5c` },
  })
  return node(
    'UIBattleSkillCdItem',
    { size, with: [use(UIBattleSkillCdItem)] },
    itemIcon(ITEM_SIDE),
    node('Mask', { active: false }, sector, secondsLabel()),
    icon('Curse', 'boss_skull', 44, { x: 36, y: 34, active: false, color: TONE.purple.light }),
  )
}
