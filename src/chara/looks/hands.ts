import { KelInstantiate } from '@/app/assets/instantiate'
import { CustomBlessType, SkillName, SkillRange } from '@/data/vocab'
import { stats } from '@/effects'
import { clamp, type Node, node, sprite, type Vec2 } from '@/engine'
import { ResourceManager } from '@/managers'
import { GRIP_BACK } from '@/pictures'

/** The fist stays beside the belly, clear of the face; aiming up lifts it and takes it further out. */
const FIST = { x: 46, y: -22, spread: 14, lift: 6 }
/** How fast a fist crosses the body when the aim changes sides, in sides a second. */
const CROSSING_SPEED = 16
const WEAPON_SCALE = 1.1
const MUZZLE_DISTANCE = 78
/** The share of a strike that is left when its flash goes out. */
const FLASH_END = 0.55
const STRIKE_SECONDS = 0.18
const RECOIL = 14
const SWING_DEGREES = 75

function weaponPrefabPath(weaponId: number): string {
  return `module/chara/prefab/CharaWeapon_${weaponId}`
}

/** A fist that turns about its own middle, with room for a weapon in it. */
export function handNode(name: string, figureKey: string): Node {
  return node(
    name,
    { x: FIST.x, y: FIST.y },
    node(
      'Grip',
      { active: false },
      node('Weapon', { scale: WEAPON_SCALE }),
      sprite('Fist', `figures/${figureKey}/fist`),
      sprite('Flash', 'fx/muzzle', { y: MUZZLE_DISTANCE, active: false }),
    ),
  )
}

/** The first owned weapon, held toward the aim; twice under the blessing of two weapons. */
export class Hands {
  private readonly hands: { mount: Node; grip: Node; weapon: Node; flash: Node }[]
  private weaponId = 0
  private strikeLeft = 0
  private isSwing = false
  /** Of the first hand, from -1 on the left to 1 on the right. The second is opposite. */
  private side = 1

  constructor(root: Node) {
    this.hands = ['WeaponNode', 'WeaponNode2'].map((name) => {
      const mount = root.at(`BaseNode/${name}`)
      const grip = mount.at('Grip')
      return { mount, grip, weapon: grip.at('Weapon'), flash: grip.at('Flash') }
    })
  }

  hold(player: number): void {
    const isDouble = stats().getCustomBlessCalValue(player, CustomBlessType.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE) !== 0
    const weaponId = stats()
      .getOwnedSkillIdList(player)
      .find((id) => id < SkillName.MAX_WEAPON_ID)
    if (!weaponId || weaponId === this.weaponId) return
    this.drop()
    this.weaponId = weaponId
    ResourceManager.Instance.loadPrefabAssetAsync(weaponPrefabPath(weaponId), (_loaded, prefab) => {
      if (!prefab || weaponId !== this.weaponId) return
      for (const { grip, weapon } of this.hands.slice(0, isDouble ? 2 : 1)) {
        grip.active = true
        weapon.addChild(KelInstantiate(prefab)).setPosition(0, GRIP_BACK)
      }
    })
  }

  drop(): void {
    if (!this.weaponId) return
    for (const { grip, weapon } of this.hands) {
      grip.active = false
      weapon.destroyChildren()
    }
    ResourceManager.Instance.unloadAsset(weaponPrefabPath(this.weaponId))
    this.weaponId = 0
  }

  /** The weapon in hand moves with its own attacks: a blade sweeps through the aim, anything else flashes and kicks back. */
  strike(skillId: number, range: SkillRange): void {
    if (skillId !== this.weaponId) return
    this.strikeLeft = STRIKE_SECONDS
    this.isSwing = range === SkillRange.MELEE
  }

  point(aim: Vec2, dt: number): void {
    const left = this.strikeLeft / STRIKE_SECONDS
    this.strikeLeft = Math.max(0, this.strikeLeft - dt)
    const aimSide = aim.x < 0 ? -1 : 1
    this.side = clamp(this.side + aimSide * CROSSING_SPEED * dt, -1, 1)
    const reach = this.side * (FIST.x + FIST.spread * aim.y)
    for (let i = 0; i < this.hands.length; i++) {
      const { mount, flash } = this.hands[i]
      mount.setPosition(i === 0 ? reach : -reach, FIST.y + FIST.lift * aim.y)
      mount.angle = -aim.bearing()
      mount.scaleX = aimSide
      flash.active = !this.isSwing && left > FLASH_END
      flash.setScale(left)
      const pose = mount.ensurePose()
      pose.y = this.isSwing ? 0 : -RECOIL * left * left
      pose.angle = this.isSwing ? SWING_DEGREES * Math.sqrt(left) * Math.cos((1 - left) * 1.5 * Math.PI) : 0
    }
  }
}
