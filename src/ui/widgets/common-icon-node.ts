/*
 * Shows an item as a picture in a frame chosen by kind and rank, with a cover, a lock, rank
 * effects and a tooltip. One call sets everything and may be repeated on the same node for another
 * item. It stores a tooltip request, from which the inherited target code gets a new description
 * whenever it asks. Four picture holders load the textures on their own and put the frames on the
 * sprites when they arrive, so the rest of the icon changes at once and the pictures may follow
 * later.
 */
import { CommonIconLevelLabelColor, CommonIconType, Const } from '@/data/vocab'
import { clamp, Mask, Opacity, Sprite, type SpriteFrame, tween, tweens } from '@/engine'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { isShownLocked, itemRecord } from '@/ui/tooltip/item-records'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'
import { CommonAnimStar } from './common-anim-star'
import { HeldPicture } from './held-picture'

interface Kind {
  picture: string
  frames: string
  tooltip: DescriptionType
  /** The ids that have a milder picture. */
  safe: readonly number[]
}

/**
 * A type without an entry here gets no pictures, no lock and no tooltip.
 */
const KINDS: Partial<Record<CommonIconType, Kind>> = {
  [CommonIconType.Skill]: {
    picture: 'skill_icon',
    frames: 'rank_outline_square',
    tooltip: DescriptionType.Skill,
    safe: [],
  },
  [CommonIconType.Module]: {
    picture: 'module_icon',
    frames: 'rank_outline_poly',
    tooltip: DescriptionType.Module,
    safe: [2005, 2401, 2407],
  },
  [CommonIconType.Inventory]: {
    picture: 'inventory_icon',
    frames: 'rank_outline',
    tooltip: DescriptionType.Inventory,
    safe: [107, 115, 605, 610, 6648],
  },
}

/** From rank 1 to 7: the colour of the frame's shadow and of the effects that the rank has. */
const RANKS: readonly { shadow: string; sparkles?: string; glow?: string; sweep?: boolean }[] = [
  { shadow: '#635142' },
  { shadow: '#305F1A' },
  { shadow: '#1A5F49' },
  { shadow: '#3B1A5F', sparkles: '#F6E7FF' },
  { shadow: '#5F411A', sparkles: '#FFFDEB', glow: '#E9E7D2' },
  { shadow: '#5F1A41', sparkles: '#FFE9E9', glow: '#E9D2D2' },
  { shadow: '#372F52', sparkles: '#F1E7FF', glow: '#DCD2E9', sweep: true },
]
const COVER_SECONDS = 0.2
const GLOW_TURN_SECONDS = 5

const texture = (name: string) => `common/texture_load/${name}/spriteFrame`

interface IconOptions {
  /** The level or the count; it gives the frame its rank. */
  level?: number
  /** Whether the pointer opens the tooltip. */
  canShowDesc?: boolean
  /** The player whose build the tooltip describes; -1 for none. */
  needShowCharaIndex?: number
  needShowLevelChange?: boolean
  /** Greys it out. */
  forceMask?: boolean
  showRankEffects?: boolean
  /** False shows an item that is not unlocked yet as if it were. */
  checkLock?: boolean
}

/** An item's picture in the frame of its kind and rank, with its lock and its tooltip. */
export class CommonIconNode extends TooltipTarget {
  override byPointer = false
  private request: Partial<DescriptionItemData> | null = null
  private readonly picture = new HeldPicture((frame) => this.setFrame(frame, 'OutlineMask/Icon'))
  private readonly outline = new HeldPicture((frame) => this.setFrame(frame, 'Outline', 'Shadow'))
  private readonly shine = new HeldPicture((frame) => this.setFrame(frame, 'Light'))
  /**
   * The same shape serves twice: as the sprite of the grey cover and as the stencil that cuts the
   * sweep.
   */
  private readonly stencil = new HeldPicture((frame) => {
    this.setFrame(frame, 'Mask')
    this.node.get(Mask, 'OutlineMask').frame = frame
  })

  override onDestroy(): void {
    // Gives back the loaded textures; otherwise they would stay held after the icon is gone.
    this.releasePictures()
  }

  setIcon(itemId: number, itemType: CommonIconType, options: IconOptions = {}): void {
    const { needShowCharaIndex = -1, needShowLevelChange = false, checkLock = true } = options
    const level = Math.max(1, options.level ?? 1)
    // Only the rank is capped: level 12 takes the frame and colours of rank 7, while the tooltip
    // still gets 12. Levels below 1 count as 1 for both.
    const rank = clamp(level, 1, RANKS.length)
    const kind = KINDS[itemType]
    this.byPointer = options.canShowDesc ?? false
    this.request =
      kind && itemId !== 0
        ? { itemId, descriptionType: kind.tooltip, level, needShowCharaIndex, needShowLevelChange }
        : null
    if (kind) this.showPictures(itemId, kind, rank)
    else this.releasePictures()

    const locked = checkLock && kind !== undefined && isShownLocked(itemRecord(kind.tooltip, itemId))
    const covered = locked || options.forceMask === true
    this.node.get(Sprite, 'Shadow').tint = RANKS[rank - 1].shadow
    this.node.at('LockNode').active = locked
    this.node.get(Sprite, 'LockNode/Lock').tint = CommonIconLevelLabelColor[rank - 1]
    const cover = this.node.get(Opacity, 'Mask')
    // A reused icon may still be fading for its previous item, and two fades would pull the
    // opacity both ways.
    tweens.stopAll(cover)
    tween(cover)
      .to(COVER_SECONDS, { opacity: covered ? 255 : 0 })
      .start()
    // Rank 1 has no sparkles, glow or sweep, so passing it switches all effects off for covered
    // icons.
    this.showEffects(options.showRankEffects && !covered ? rank : 1)
  }

  setCanShowDesc(on: boolean): void {
    this.byPointer = on
  }

  protected describe(): DescriptionItemData | null {
    // Builds a new object for each question, so that no caller shares one with the icon; a null
    // request stays null.
    return this.request && new DescriptionItemData(this.request)
  }

  private showPictures(itemId: number, { picture, frames, safe }: Kind, rank: number): void {
    // In safe mode, module 2005 gives common/texture_load/module_icon_2005_safe/spriteFrame; an id
    // that is not listed keeps the plain name.
    this.picture.show(texture(`${picture}_${itemId}${Const.SAFE_MODE && safe.includes(itemId) ? '_safe' : ''}`))
    this.outline.show(texture(`${frames}_${rank}`))
    this.shine.show(texture(`${frames}_light_${rank}`))
    this.stencil.show(texture(`${frames}_mask`))
  }

  private releasePictures(): void {
    // Releasing also sends null to each callback, which clears the sprites and the stencil.
    for (const held of [this.picture, this.outline, this.shine, this.stencil]) held.release()
  }

  private setFrame(frame: SpriteFrame | null, ...paths: string[]): void {
    for (const path of paths) this.node.get(Sprite, path).frame = frame
  }

  private showEffects(rank: number): void {
    const { sparkles, glow, sweep = false } = RANKS[rank - 1]
    const [stars, light] = [this.node.at('CommonAnimStar'), this.node.at('LightEffect')]
    stars.active = sparkles !== undefined
    if (sparkles) stars.get(CommonAnimStar).setColor(sparkles)
    light.active = glow !== undefined
    if (glow) light.get(Sprite, 'Sprite').tint = glow
    // The turn is started only if none is running, since a second one added by another call would
    // make the light spin faster.
    if (!glow) tweens.stopAll(light)
    else if (tweens.count(light) === 0) tween(light).by(GLOW_TURN_SECONDS, { angle: 360 }).repeatForever().start()
    this.node.at('OutlineMask/CommonAnimSweep').active = sweep
    // The pictures are already cut to shape. Only the sweep needs the stencil, which is slow in long lists.
    this.node.get(Mask, 'OutlineMask').enabled = sweep
  }
}
