import { KelInstantiate } from '@/app/assets/instantiate'
import { Component, type Node, node, use } from '@/engine'
import { ResourceManager } from '@/managers'
import { FOOT_DROP } from '@/pictures'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'

const STEP_ASIDE = -40
const SUB_SHARE = 0.68

/** Where one character's figure stands, with its feet at (0, 0). Of several requests the last wins. */
export class FigureSlot extends Component {
  static override prefabFields = ['figureScale']

  figureScale = 1
  figure: CharaUIObj | null = null
  /** The character that was last asked for; 0 for none. */
  roleId = 0
  private request: object | null = null
  private readonly loadedPaths: string[] = []

  override onDestroy(): void {
    for (const path of this.loadedPaths) ResourceManager.Instance.unloadAsset(path)
  }

  /** The former figure stays until the new one has arrived. */
  show(roleId: number, onMade: (figure: CharaUIObj) => void): void {
    const path = `module/chara/prefab/CharaUIObj_${roleId}`
    const request = (this.request = {})
    this.roleId = roleId
    this.loadedPaths.push(path)
    ResourceManager.Instance.loadPrefabAssetAsync(path, (_ok, prefab) => {
      if (!prefab || !this.valid || this.request !== request) return
      this.figure?.node.destroy()
      const made = this.node.at('Feet').addChild(KelInstantiate(prefab))
      made.setScale(this.figureScale)
      this.node.at('Feet').y = FOOT_DROP * this.figureScale
      this.figure = made.get(CharaUIObj)
      this.figure.standAtEase()
      onMade(this.figure)
    })
  }

  /** Beside a sub-character the main figure steps aside and turns its back, so that its weapon hides nobody. */
  makeRoom(isAccompanied: boolean): void {
    this.node.x = isAccompanied ? STEP_ASIDE : 0
    this.node.scaleX = isAccompanied ? -1 : 1
  }

  /** Empties the slot. What becomes of the figure is up to the caller. */
  takeFigure(): Node | undefined {
    const taken = this.figure?.node
    this.figure = this.request = null
    this.roleId = 0
    return taken
  }
}

/** "Sub" and, in front of it, "Main". */
export function figureSlots(): Node[] {
  return ['Sub', 'Main'].map((name) => node(name, { with: [use(FigureSlot)] }, node('Feet')))
}

/** Sizes the two slots below the node, whose (0, 0) is the middle of the podium. */
export function scaleFigures(stand: Node, scale: number): void {
  stand.get(FigureSlot, 'Main').figureScale = scale
  stand.get(FigureSlot, 'Sub').figureScale = scale * SUB_SHARE
  stand.at('Sub').setPosition(58 * scale, -2 * scale)
}
