import { KelInstantiate } from '@/app/assets/instantiate'
import { CustomBlessType, SkillName, SkillRange } from '@/data/vocab'
import type { Node, Vec2 } from '@/engine'
import { ResourceManager } from '@/managers'
import { stats } from '../effects/acts'

/** How far from the character's middle a weapon circles, and how far apart two hands are. */
const ORBIT = 64
const HAND_OFFSET = 20
/** Aimed higher than this, a weapon passes behind the head instead of covering the face. */
const BEHIND_HEAD = 0.35
const STRIKE_SECONDS = 0.18
const RECOIL = 14
const SWING_DEGREES = 75

export function weaponPrefabPath(weaponId: number): string {
  return `module/chara/prefab/CharaWeapon_${weaponId}`
}

/** The first owned weapon, held toward the aim; twice under the blessing of two weapons. */
export class Hands {
  private readonly hands: Node[]
  private weaponId = 0
  private strikeLeft = 0
  private isSwing = false

  constructor(root: Node) {
    this.hands = [root.at('BaseNode/WeaponNode'), root.at('BaseNode/WeaponNode2')]
  }

  hold(player: number): void {
    const isDouble = stats().getCustomBlessCalValue(player, CustomBlessType.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE) !== 0
    this.hands[0].x = isDouble ? -HAND_OFFSET : 0
    this.hands[1].x = isDouble ? HAND_OFFSET : 0
    const weaponId = stats()
      .getOwnedSkillIdList(player)
      .find((id) => id < SkillName.MAX_WEAPON_ID)
    if (!weaponId || weaponId === this.weaponId) return
    this.drop()
    this.weaponId = weaponId
    ResourceManager.Instance.loadPrefabAssetAsync(weaponPrefabPath(weaponId), (_loaded, prefab) => {
      if (!prefab || weaponId !== this.weaponId) return
      for (const hand of this.hands.slice(0, isDouble ? 2 : 1))
        hand.addChild(KelInstantiate(prefab)).setPosition(0, ORBIT)
    })
  }

  drop(): void {
    if (!this.weaponId) return
    for (const hand of this.hands) hand.destroyChildren()
    ResourceManager.Instance.unloadAsset(weaponPrefabPath(this.weaponId))
    this.weaponId = 0
  }

  /** The weapon in hand answers its own attacks: a blade sweeps through the aim, anything else kicks back. */
  strike(skillId: number, range: SkillRange): void {
    if (skillId !== this.weaponId) return
    this.strikeLeft = STRIKE_SECONDS
    this.isSwing = range === SkillRange.MELEE
  }

  point(aim: Vec2, dt: number): void {
    const left = this.strikeLeft / STRIKE_SECONDS
    this.strikeLeft = Math.max(0, this.strikeLeft - dt)
    for (let i = 0; i < this.hands.length; i++) {
      const hand = this.hands[i]
      hand.angle = -aim.bearing()
      hand.scaleX = aim.x < 0 ? -1 : 1
      hand.box.priority = aim.y > BEHIND_HEAD ? -1 : 0
      const pose = hand.ensurePose()
      pose.y = this.isSwing ? 0 : -RECOIL * left * left
      pose.angle = this.isSwing ? SWING_DEGREES * Math.sqrt(left) * Math.cos((1 - left) * 1.5 * Math.PI) : 0
    }
  }
}
