// The players on the stone: winners with their weapons, the beaten as tombs.

import { CustomBlessType as Bless } from '@/data/vocab'
import { CANVAS_HEIGHT, type Node, tween } from '@/engine'
import { AudioManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { FOOT_DROP, figureSize } from '@/pictures'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { charaFigure } from '@/ui/common/figures'
import { bob, icon } from '@/ui/kit'
import { playSquash, SQUASH } from '@/ui/widgets/squash'

const ALONE = { apart: 0, scale: 2.4 }
const TOGETHER = { apart: 200, scale: 1.9 }
const CROWN_SIDE = 44
const SUB_ROLE_OFFSET = 40
const FALL_SECONDS = 1
const FALL_STAGGER = 0.05

const standing = (players: readonly number[]) => (players.length > 1 ? TOGETHER : ALONE)

function addFigure(slot: Node, roleId: number, x: number, scale: number, isWin: boolean): CharaUIObj {
  const figure = slot.addChild(charaFigure(roleId, { x, y: FOOT_DROP * scale, scale })).get(CharaUIObj)
  figure.setTombShow(!isWin)
  figure.setShadowShow(false)
  figure.standAtEase()
  return figure
}

function crown(slot: Node, roleId: number, x: number, scale: number): void {
  const side = CROWN_SIDE * scale
  const y = figureSize(`chara-${roleId}`).height * scale + side * 0.45
  bob(slot.addChild(icon('Crown', 'sign_crown', side, { x: x + 8 * scale, y })), 6, 0.8)
}

export function placeFigures(stage: Node, isWin: boolean): void {
  const stats = CharaDataManager.Instance
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  const { apart, scale } = standing(players)
  for (const player of players) {
    const slot = stage.at(`Slot${player}`)
    const roleId = stats.getCurPlayingRoleId(player)
    const isBlessed = (type: Bless) => stats.getCustomBlessCalValue(player, type) !== 0
    const offset = isWin && isBlessed(Bless.SUB_ROLE) ? SUB_ROLE_OFFSET : 0
    slot.x = (player - 0.5) * apart
    if (offset) addFigure(slot, stats.getCurBindingSubRoleId(player, roleId), offset, scale, isWin)
    const figure = addFigure(slot, roleId, -offset, scale, isWin)
    if (!isWin) continue
    figure.setWeapon(stats.getCurBindingWeaponId(player, roleId), isBlessed(Bless.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE))
    crown(slot, roleId, -offset, scale)
    // Two winners stand back to back.
    if (player < players.length - 1) slot.scaleX = -1
  }
}

/** Drops the figures onto the stone. Until they land, only their growing shadows show there. */
export function dropFigures(stage: Node, delay: number): void {
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  const { scale } = standing(players)
  for (const player of players) {
    const slot = stage.at(`Slot${player}`)
    const shadow = stage.at(`Shadow${player}`)
    shadow.x = slot.x
    tween(shadow)
      .delay(delay + player * FALL_STAGGER)
      .to(FALL_SECONDS, { scale }, 'quadIn')
      .start()
    const pose = slot.ensurePose()
    pose.y = CANVAS_HEIGHT
    const fall = tween(pose)
      .delay(delay + player * FALL_STAGGER)
      .to(FALL_SECONDS, { y: 0 }, 'quintIn')
      .call(() => {
        AudioManager.Instance.playSound('ui_item_drop')
        AudioManager.Instance.playSound('emoji')
      })
    playSquash(fall, SQUASH.strong).start()
  }
}
