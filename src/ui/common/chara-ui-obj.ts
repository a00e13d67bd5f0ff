import { KelInstantiate } from '@/app/assets/instantiate'
import type { Node, Vec2 } from '@/engine'
import { ResourceManager } from '@/managers'
import { FigureObj } from './figure-obj'

const WEAPON_REACH = 50
const DOUBLE_SPREAD = 20
/** Where a weapon that is only shown off rests: in the hand, clear of the face. */
const AT_EASE = { x: 30, y: -36, angle: -62, scaleX: 0.8, scaleY: 0.8 }

/** A playable character in a menu, who may hold a weapon or lie in the tomb. */
export class CharaUIObj extends FigureObj {
  protected readonly animPath = 'BaseNode/AnimNode'
  protected readonly gaze = { eyes: 3, face: 2 }
  private weapon: { path: string; double: boolean } | null = null
  private mounts: Node[] = []
  private isAtEase = false

  override onDestroy(): void {
    this.removeWeapon()
  }

  /** The weapon points at the cursor. Of several calls the last wins, whatever order the loads end in. */
  setWeapon(weaponId: number, double = false): void {
    const path = `module/chara/prefab/CharaWeapon_${weaponId}`
    if (this.weapon?.path === path && this.weapon.double === double) return
    this.removeWeapon()
    const weapon = { path, double }
    this.weapon = weapon
    this.mounts = ['WeaponNode', 'WeaponNode2'].slice(0, double ? 2 : 1).map((name) => this.node.at(`BaseNode/${name}`))
    ResourceManager.Instance.loadPrefabAssetAsync(path, (_ok, prefab) => {
      if (!prefab || this.weapon !== weapon) return
      this.mounts.forEach((mount, index) => {
        mount.x = (this.isAtEase ? AT_EASE.x : 0) + (double ? (2 * index - 1) * DOUBLE_SPREAD : 0)
        mount.addChild(KelInstantiate(prefab)).setPosition(0, WEAPON_REACH)
      })
    })
  }

  /** From now on only the eyes follow the cursor. */
  standAtEase(): void {
    this.isAtEase = true
    for (const name of ['WeaponNode', 'WeaponNode2']) Object.assign(this.node.at(`BaseNode/${name}`), AT_EASE)
  }

  setTombShow(show: boolean): void {
    this.node.at(`${this.animPath}/TombNode`).active = show
    this.node.at(`${this.animPath}/ImageNode`).active = !show
  }

  setShadowShow(show: boolean): void {
    this.node.at('Shadow').active = show
  }

  override setClickable(clickable: boolean): void {
    super.setClickable(clickable)
    this.node.at('Btn').active = clickable
  }

  protected override lookAlong(aim: Vec2): void {
    super.lookAlong(aim)
    if (this.isAtEase) return
    for (const mount of this.mounts) {
      mount.angle = -aim.bearing()
      mount.scaleX = aim.x < 0 ? -1 : 1
    }
  }

  private removeWeapon(): void {
    for (const mount of this.mounts) mount.destroyChildren()
    if (this.weapon) ResourceManager.Instance.unloadAsset(this.weapon.path)
    this.weapon = null
  }
}
