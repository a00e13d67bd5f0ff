import { showTip } from '@/app/text/tips'
import type { Unlockable } from '@/data/records/unlockable'
import type { AdScene } from '@/data/vocab'
import { assets, type ComponentClass, type Node, node, Sprite } from '@/engine'
import { NetworkManager } from '@/managers'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { conditionOf } from '../unlock-texts'
import { cellWidth, selectCell } from './list-layout'
import { type BestWin, masteryColors, showMastery } from './mastery'
import { type CellLook, SelectItem } from './select-item'

/** The next click after as many refusals unlocks. */
const PATIENCE = 11

/** A cell of something that is earned by play, by an ad or by sheer persistence. */
export abstract class EarnedItem<Entry extends Unlockable> extends SelectItem {
  protected _charaIndex = 0
  protected id = 0
  protected record: Entry | undefined
  protected abstract readonly adScenes: Partial<Record<number, AdScene>>
  private _clickCount = 0

  /** Whether a random pick may land on it. */
  get isChoosable(): boolean {
    return !this._isLocked && !this._isSelected
  }

  /** The abilities that come with it when it is clicked open. */
  protected abstract abilitiesOf(record: Entry): readonly number[]
  /** The abilities that come with it after an ad. */
  protected abilitiesByAd(record: Entry): readonly number[] {
    return this.abilitiesOf(record)
  }
  protected abstract unlock(id: number, abilities: readonly number[]): void

  protected bind(player: number, id: number, record: Entry | undefined): void {
    this._charaIndex = player
    this.id = id
    this.record = record
    this._clickCount = 0
    this.reserveFor(player)
  }

  protected showEarned(record: Entry, best: BestWin, look: Pick<CellLook, 'picture' | 'name' | 'isSelected'>): void {
    this.show({ ...look, ...masteryColors(best), condition: record.isUnlocked() ? null : conditionOf(record) })
    showMastery(this.body, best)
    this.body.get(Sprite, 'Lock/Icon').frame = assets.frame(record.isAdUnlock() ? 'ui/ad_hourglass' : 'ui/padlock')
    const scene = this.adScenes[this.id]
    if (scene && this._isLocked && record.isAdUnlock()) reportAdOffered(scene)
  }

  protected override onClickLocked(): void {
    const { record } = this
    if (!record) return
    if (record.isAdUnlock()) return this.unlockByAd(record)
    if (this._clickCount === PATIENCE) return this.unlock(this.id, this.abilitiesOf(record))
    this.refuseWith(this._clickCount === 0 ? 'common_lock' : `game_unlock_tip_${this._clickCount}`)
    this._clickCount++
  }

  private unlockByAd(record: Entry): void {
    // By the end of the ad the cell may show something else.
    const { id } = this
    const scene = this.adScenes[id]
    if (NetworkManager.Instance.isOnline()) showTip('online_ban_tip')
    else if (scene) watchAd(scene, () => this.unlock(id, this.abilitiesByAd(record)))
  }
}

export function earnedCell(kind: ComponentClass, panelWidth: number): Node {
  return selectCell(kind, cellWidth(panelWidth), node('Mastery', { active: false }))
}
