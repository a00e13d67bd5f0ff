// The players on the stone: winners with their weapons, the beaten as tombs.

import { CustomBlessType as Bless } from '@/data/vocab'
import { CANVAS_HEIGHT, type Node, tween } from '@/engine'
import { AudioManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { FOOT_DROP, figureSize } from '@/pictures'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { charaFigure } from '@/ui/common/figures'
import { bob, icon } from '@/ui/kit'
import { playSquash, SQUASH } from '@/ui/widgets/squash'

/** `apart` lies between the players, and `offset` between a player's place and each of two characters. */
const ALONE = { apart: 0, offset: 0, scale: 2.4 }
/**
 * A second character asks for more room, so the variants with one use a smaller scale than their
 * counterparts: 1.9 instead of 2.4 alone, and 1.3 instead of 1.9 together.
 */
const ALONE_WITH_SECOND = { apart: 0, offset: 95, scale: 1.9 }
const TOGETHER = { apart: 200, offset: 0, scale: 1.9 }
const TOGETHER_WITH_SECOND = { apart: 248, offset: 60, scale: 1.3 }
/** The stone is wide enough for three. */
const WIDE_STONE = 1.02
const CROWN_SIDE = 44
const FALL_SECONDS = 1
const FALL_STAGGER = 0.05

const isBlessed = (player: number, type: Bless) => CharaDataManager.Instance.getCustomBlessCalValue(player, type) !== 0

function addFigure(slot: Node, roleId: number, x: number, scale: number, isWin: boolean): CharaUIObj {
  const figure = slot.addChild(charaFigure(roleId, { x, y: FOOT_DROP * scale, scale })).get(CharaUIObj)
  figure.setTombShow(!isWin)
  figure.setShadowShow(false)
  figure.standAtEase()
  return figure
}

function crown(slot: Node, roleId: number, x: number, scale: number): void {
  const side = CROWN_SIDE * scale
  // At a scale of 1.9 the crown's side is 83.6, so its place is about 37.6 above the scaled height
  // of the figure.
  const y = figureSize(`chara-${roleId}`).height * scale + side * 0.45
  bob(slot.addChild(icon('Crown', 'sign_crown', side, { x: x + 8 * scale, y })), 6, 0.8)
}

export function placeFigures(stage: Node, isWin: boolean): void {
  const stats = CharaDataManager.Instance
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  // After a defeat the second character stays away, whatever the player's blessings.
  const hasSecond = (player: number) => isWin && isBlessed(player, Bless.SUB_ROLE)
  const places = players.length > 1 ? [TOGETHER, TOGETHER_WITH_SECOND] : [ALONE, ALONE_WITH_SECOND]
  // The flag picks the first or the second layout. One winner with a second character is enough to
  // put both players into the tighter one.
  const place = places[Number(players.some(hasSecond))]
  const { apart, offset, scale } = place
  if (place === TOGETHER_WITH_SECOND) stage.at('Podium').scaleX = WIDE_STONE
  for (const player of players) {
    const slot = stage.at(`Slot${player}`)
    const shadow = stage.at(`Shadow${player}`)
    const roleId = stats.getCurPlayingRoleId(player)
    const x = hasSecond(player) ? offset : 0
    // With 200 between them, player 0 stands at -100 and player 1 at 100. Alone, `apart` is 0 and
    // the place is the middle.
    shadow.x = slot.x = (player - 0.5) * apart
    shadow.setScale(scale)
    // The box is stretched by the shadow's own scale, hence the division: an offset of 95 at 1.9
    // adds 100 to the box and 190 on the stage.
    shadow.box.width += (2 * x) / scale
    if (x > 0) addFigure(slot, stats.getCurBindingSubRoleId(player, roleId), x, scale, isWin)
    // When two winners each bring a second character, player 0's slot is mirrored further down. So
    // the main ones stand at -64 and 64, the second ones at -184 and 184.
    const figure = addFigure(slot, roleId, -x, scale, isWin)
    if (!isWin) continue
    figure.setWeapon(
      stats.getCurBindingWeaponId(player, roleId),
      isBlessed(player, Bless.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE),
    )
    crown(slot, roleId, -x, scale)
    // Two winners stand back to back.
    if (player < players.length - 1) slot.scaleX = -1
  }
}

/** Drops the figures onto the stone. Until they land, only their growing shadows show there. */
export function dropFigures(stage: Node, delay: number): void {
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
    const slot = stage.at(`Slot${player}`)
    const shadow = stage.at(`Shadow${player}`)
    // This is the size that `placeFigures` gave, so it has to run first: the layout builds the
    // shadows at 0, and they would grow to nothing. It is read before the tween sets 0.
    const scale = shadow.scaleX
    tween(shadow)
      .set({ scale: 0 })
      .delay(delay + player * FALL_STAGGER)
      .to(FALL_SECONDS, { scale }, 'quadIn')
      .start()
    // The fall moves the pose and ends at 0 there, so the slot keeps its own place on the stone.
    const pose = slot.ensurePose()
    pose.y = CANVAS_HEIGHT
    // Delay and length match the shadow's, so both finish together. With a delay of 0.2, player 0
    // lands after 1.2 s and player 1 after 1.25 s.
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
