/*
 * Shows a banner for one boss or two, then closes itself. On opening it fills in portraits and
 * titles, shifts the layout if there is a second boss, colours everything after the first one and
 * only then starts the motion, which takes the places of the parts as its targets. The tweens and
 * the closing timer run side by side and agree only through the shared time constants. Portraits
 * are held until the screen is destroyed.
 */
import { BaseComponent } from '@/app/screens/base-component'
import { CanvasLayerEnum } from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, Opacity, Sprite, tween } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { fadeIn, setText, setTextColor } from '@/ui/kit'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { BOSS_COLORS } from './boss-colors'
import { setDashedTitle } from './dashed-title'

const LIFE_SECONDS = 2.8
/**
 * The length of each half of the final cut: darkening, then clearing.
 */
export const CUT_SECONDS = 0.1
/** When it begins to let the field be seen again. */
export const UNVEILS_AFTER = LIFE_SECONDS - CUT_SECONDS
/**
 * Rush and drift take 2.3 s together. The latest part starts after 0.4 s and so ends at 2.7 s,
 * just when the banner is hidden; longer times would be cut off.
 */
const RUSH_SECONDS = 0.3
const DRIFT_SECONDS = 2
const DRIFT = 50
const BAND_DRIFT = 10
/** Until then a portrait stays undrawn, so that no frame has to wait for its decoding. */
const PORTRAIT_DELAY = 0.2
/** What makes room for a second boss. */
const PAIR_SHIFT = { portrait: -60, lineX: 50, lineY: -30 }

const titleOf = (bossId: number) => text('battle_boss_tip_day', text(`boss_name_${bossId}`))

function rise(band: Node, delay: number): void {
  // Reads the resting place before moving the band away from it, since both tweens aim relative to
  // it.
  const { y } = band
  band.y -= CANVAS_HEIGHT
  tween(band)
    .delay(delay)
    .to(RUSH_SECONDS, { y: y - BAND_DRIFT }, 'sineIn')
    .to(DRIFT_SECONDS, { y: y + BAND_DRIFT }, 'sineOut')
    .start()
}

/** Rushes in from the left (-1) or the right (1), and drifts on past its place. */
function rushIn(part: Node, side: number, delay: number): void {
  // With side 1 and a place of x = 100, the part starts a canvas width to the right, rushes to 150
  // and drifts to 50.
  const { x } = part
  part.x += side * CANVAS_WIDTH
  tween(part)
    .delay(delay)
    .to(RUSH_SECONDS, { x: x + side * DRIFT }, 'sineOut')
    .to(DRIFT_SECONDS, { x: x - side * DRIFT })
    .start()
}

/** Presents the boss that has arrived, or the pair, while the battle stands still. */
export class UIBattleBossTipController extends BaseComponent {
  override layer = CanvasLayerEnum.POPUP
  /**
   * Every portrait shown, kept so that onDestroy can release it.
   */
  private readonly portraits: HeldPicture[] = []

  /** A second id of 0 is no boss. */
  override onInit({ BossIds: [first, second] }: { BossIds: readonly number[] }): void {
    this.showPortrait('BossImg', first)
    const labels = setDashedTitle(this.part('NameNode/NameLabel'), titleOf(first))
    // Zero and a missing id both count as no second boss. The second name joins the same list of
    // labels, so that paint colours it too.
    if (second) labels.push(...this.showSecond(second))
    else setText(this.part('DescNode/Plate/DescLabel'), text(`boss_desc_${first}`))
    this.paint(first, labels)
    // Has to follow showSecond: the tweens read the positions when they are made, and would
    // otherwise bring a pair back to the places for one boss.
    this.play()
    AudioManager.Instance.playSound('boss_conquer_season_reward')
    // The screen may be gone before the time is up, for instance when the battle is left, hence
    // the check.
    GameManager.Instance.registerLogicTimer(() => this.valid && this.close(), LIFE_SECONDS)
  }

  override onDestroy(): void {
    for (const portrait of this.portraits) portrait.release()
  }

  private part(path: string): Node {
    return this.node.at(`UnSafeArea/AllNode/${path}`)
  }

  private showPortrait(name: string, bossId: number): void {
    const picture = this.part(name).get(Sprite)
    const portrait = new HeldPicture((frame) => (picture.frame = frame))
    portrait.show(`module/battle_tip/texture_load/boss_icon_${bossId}/spriteFrame`)
    this.portraits.push(portrait)
    picture.node.active = false
    tween(picture.node)
      .delay(PORTRAIT_DELAY)
      .call(() => (picture.node.active = true))
      .start()
  }

  /** Its name takes the description's place. Returns that name's labels. */
  private showSecond(bossId: number): Node[] {
    const [line, first] = [this.part('DescNode'), this.part('BossImg')]
    this.showPortrait('BossImg2', bossId)
    // Makes room on the first portrait's side and gives it the scale of the second, so that the
    // two match.
    first.x += PAIR_SHIFT.portrait
    first.setScale(this.part('BossImg2').scaleX)
    line.setPosition(line.x + PAIR_SHIFT.lineX, line.y + PAIR_SHIFT.lineY)
    line.at('Plate').active = false
    line.at('SecondName').active = true
    return setDashedTitle(line.at('SecondName'), titleOf(bossId))
  }

  private paint(bossId: number, titles: Node[]): void {
    const colors = BOSS_COLORS[bossId]
    // A boss without a row keeps the colours that the screen already has.
    if (!colors) return
    const [bands, front, backdrop, letters, shadow] = colors
    const tint = (color: string, ...paths: string[]) => {
      for (const path of paths) this.part(path).get(Sprite).tint = color
    }
    tint(bands, 'Bg/Sprite', 'Bg/Sprite2')
    tint(front, 'Front/Sprite', 'Front/Sprite2')
    tint(backdrop, 'BlackBg')
    // This curtain lies outside `AllNode`, where `tint` looks, so it needs its full path. It has
    // to stay visible when `AllNode` is switched off.
    this.node.get(Sprite, 'UnSafeArea/BlackBg2').tint = backdrop
    for (const label of [...titles, this.part('DescNode/Plate/DescLabel')]) setTextColor(label, letters, shadow)
  }

  private play(): void {
    fadeIn(this.part('BlackBg'))
    rise(this.part('Bg'), 0)
    rise(this.part('Front'), 0.1)
    rushIn(this.part('BossImg'), 1, PORTRAIT_DELAY)
    // Runs for a single boss too; the node then has no portrait loaded.
    rushIn(this.part('BossImg2'), 1, 0.3)
    rushIn(this.part('NameNode'), -1, 0.3)
    rushIn(this.part('DescNode'), -1, 0.4)
    // Darkens from 2.6 s to 2.7 s, switches the banner off behind the full curtain, and clears
    // until 2.8 s, when the timer closes the screen.
    tween(this.node.get(Opacity, 'UnSafeArea/BlackBg2'))
      .delay(LIFE_SECONDS - 2 * CUT_SECONDS)
      .to(CUT_SECONDS, { opacity: 255 })
      .call(() => (this.node.at('UnSafeArea/AllNode').active = false))
      .to(CUT_SECONDS, { opacity: 0 })
      .start()
  }
}
