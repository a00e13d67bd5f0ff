// Shows a choice on the picker's nodes.
import type { TextKey } from '@/texts/keys'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { CommonIconType } from '@/data/vocab'
import { assets, isValid, type Node } from '@/engine'
import { BattleConfigDataManager, LanguageManager } from '@/managers'
import { FOOT_DROP, heroPage } from '@/pictures'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { charaFigure } from '@/ui/common/figures'
import { ButtonView, popIn, SURFACE, setText, setTone, TONE, type Tone } from '@/ui/kit'
import { type Choice, type Loadout, playingLoadouts } from './choice'

/**
 * Paths below the safe area. The controller appends /Options/ and a value, so each option node
 * must be named after the value it stands for.
 */
export const GROUPS = {
  role: 'LeftNode/Hero',
  weapon: 'RightNode/Weapon',
  company: 'LeftNode/Company',
  difficulty: 'RightNode/Difficulty',
}

const ALONE = { apart: 0, scale: 2.6 }
const TOGETHER = { apart: 230, scale: 2.1 }

const switchTone = (on: boolean): Tone => (on ? TONE.teal : SURFACE.night)

/** The panels tell of the loadout of the player `shown`. */
export function showChoice(area: Node, choice: Choice, shown: number): void {
  // Holds only those who play, so `shown` must be below its length. The loop over the stands runs
  // through all loadouts instead, in order to hide the stand nobody uses.
  const loadouts = playingLoadouts(choice)
  for (const part of ['role', 'weapon'] as const) {
    const picks = loadouts.map((loadout) => loadout[part])
    markTokens(area.at(GROUPS[part]), picks, shown)
  }
  describeHero(area.at(GROUPS.role), loadouts[shown].role)
  describeWeapon(area.at(GROUPS.weapon), loadouts[shown].weapon)
  // The text key is built from the value: company `two` reads main_players_two_tip. A new option
  // therefore needs a text of that name.
  showSwitch(area.at(GROUPS.company), choice.company, `main_players_${choice.company}_tip`)
  showSwitch(area.at(GROUPS.difficulty), choice.difficulty, `main_difficulty_tip_${choice.difficulty}`)

  const { apart, scale } = loadouts.length > 1 ? TOGETHER : ALONE
  for (const player of choice.loadouts.keys()) {
    const stand = area.at(`Stage/Stand${player}`)
    stand.active = player < loadouts.length
    // Two players stand at -0.5 * 230 = -115 and 0.5 * 230 = 115. Alone the distance is 0, which
    // puts the stand in the middle.
    stand.x = (player - 0.5) * apart
    // Two stand back to back.
    stand.at('Figure').setScale(loadouts.length > 1 && player === 0 ? -scale : scale, scale)
    // Multiplied by the scale, so that the offset keeps its proportion to the figure's size.
    stand.at('Figure').y = FOOT_DROP * scale
    stand.at('Tab').active = loadouts.length > 1
    setTone(stand.at('Tab'), switchTone(player === shown))
    if (stand.active) showFigure(stand.at('Figure'), loadouts[player])
  }
}

/**
 * With picks [117, 124] and player 1 shown, token 124 is marked Chosen and P2, and token 117 only
 * P1. Alone, the player marks stay off.
 */
function markTokens(panel: Node, picks: number[], shown: number): void {
  for (const token of panel.at('Options').children) {
    const id = Number(token.name)
    token.at('Chosen').active = picks[shown] === id
    for (const player of [0, 1]) token.at(`P${player + 1}`).active = picks.length > 1 && picks[player] === id
  }
}

function describeHero(panel: Node, roleId: number): void {
  const config = BattleConfigDataManager.Instance
  const role = config.getRoleData(roleId)
  // An id without data leaves the panel as it was.
  if (!role) return
  // The first key of the initial inventory is taken as the hero's ability; further keys are
  // ignored.
  const [abilityId] = role.getInitInventoryIdAndNums().keys()
  const ability = config.getInventoryData(abilityId)
  setText(panel.at('Title/Label'), role.getNameStr())
  setText(panel.at('Info'), role.getInfoStr())
  setText(panel.at('Feature/Name'), ability?.getNameStr() ?? '')
  setText(panel.at('Feature/Rule'), ability?.getInfoStr(-1, 1) ?? '')
  panel.get(CommonIconNode, 'Feature/CommonIconNode').setIcon(abilityId, CommonIconType.Inventory, { checkLock: false })
}

function describeWeapon(panel: Node, weaponId: number): void {
  const weapon = BattleConfigDataManager.Instance.getSkillData(weaponId)
  if (!weapon) return
  setText(panel.at('Title/Label'), weapon.getNameStr())
  setText(panel.at('Feature/Flavour'), weapon.getDescStr())
  setText(panel.at('Feature/Rule'), weapon.getInfoStr())
}

function showSwitch(group: Node, value: string | number, noteKey: TextKey): void {
  // Node names are strings while the difficulty is a number, hence the conversion before
  // comparing.
  for (const option of group.at('Options').children)
    option.get(ButtonView).setTone(switchTone(option.name === String(value)))
  setText(group.at('Note'), LanguageManager.Instance.getText(noteKey))
}

/** Until the hero's picture has arrived, the weapon would hover by itself. */
function popInWhenDrawn(figure: Node, role: number): void {
  figure.ensurePose().opacity = 0
  // Another hero may be picked while the picture loads, which destroys this figure; the check
  // keeps the late callback off it.
  assets.loadPages([heroPage(role)], () => isValid(figure) && popIn(figure))
}

function showFigure(holder: Node, { role, weapon }: Loadout): void {
  // Every click redraws the stand, so a figure of the same role is kept and does not pop in again.
  // Only a change of role clears the holder and builds a new one.
  let figure = holder.child(`CharaUIObj_${role}`)
  if (!figure) {
    holder.destroyChildren()
    figure = holder.addChild(charaFigure(role))
    figure.get(CharaUIObj).standAtEase()
    popInWhenDrawn(figure, role)
  }
  // Done for kept and new figures alike, as the weapon can change without the role.
  figure.get(CharaUIObj).setWeapon(weapon)
}
