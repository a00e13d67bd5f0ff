/*
 * Runs a talk from its opening to its closing: the bands slide in, pages are typed out sign by
 * sign, and a confirm finishes or turns them until no line is left. `onInit` queues the lines,
 * `turnPage` takes the next and chooses the side that speaks, `update` reveals it, and
 * `playClosing` fades the screen before it closes. A talk that lies on a menu locks the focus from
 * `onInit` until `onClose`.
 */
import type { ScreenName } from '@/app/screens/ui-form'
import { BattleConfig } from '@/data/config/battle-config'
import type { TalkLineRow } from '@/data/config/row-types'
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { CANVAS_HEIGHT, type Node, tween, tweens } from '@/engine'
import { AudioManager, GameManager, LanguageManager, UIManager } from '@/managers'
import { fadeIn, fadeTo, ScreenController } from '@/ui/kit'
import { SpeakerView } from './speaker-view'
import { wordsOf } from './speakers'
import { blipFor } from './voice'

const FIRST_PAGE_DELAY = 0.3
/**
 * The three moves of the bands take 0.2 s apiece, which makes 0.6 s. Skipping is barred until
 * then, though the first page starts at 0.3 s.
 */
const OPENING_SECONDS = 0.6
const SECONDS_PER_SIGN = 0.03
/** A confirm that comes before more signs than this show is ignored, as the second half of a double press. */
const GUARDED_SIGNS = 3
/**
 * Distances from the middle of the canvas; `side` gives the sign. The dip lies 50 further in than
 * the rest, so the bands overshoot and swing back.
 */
const BAND = { rest: CANVAS_HEIGHT / 2, dip: CANVAS_HEIGHT / 2 - 50, away: CANVAS_HEIGHT, seconds: 0.2 }
const FADING = ['UnSafeArea/BlackBg', 'SafeArea/TopNode']
/** The menus that a talk explains, and so has to lie on. */
const EXPLAINED: ScreenName[] = ['UISkillSelectController', 'UIBattleShopController', 'UIBattleShopBlackController']

interface Page {
  readonly line: TalkLineRow
  readonly view: SpeakerView
  readonly text: string
  revealed: number
}

const isOverMenu = () => EXPLAINED.some((name) => UIManager.Instance.isUIOpened(name))

/** Types a talk out page by page over the paused battle. Its opener goes on in `onClosed`. */
export class UITalkController extends ScreenController {
  private linesToCome: TalkLineRow[] = []
  private page: Page | null = null
  private nextSignIn = SECONDS_PER_SIGN
  private isOpening = true
  private isClosing = false
  private locksFocus = false

  private get views(): SpeakerView[] {
    return this.node.getComponentsInChildren(SpeakerView)
  }

  private get bands(): [band: Node, side: number][] {
    return [
      [this.node.at('UnSafeArea/TopBand'), 1],
      [this.node.at('UnSafeArea/BottomBand'), -1],
    ]
  }

  override getCanvasLayer(): CanvasLayerEnum {
    this.layer = isOverMenu() ? CanvasLayerEnum.POPUP : CanvasLayerEnum.OPT
    return this.layer
  }

  override onInit(talkId: number): void {
    // Or a confirm would also press whatever has the focus below.
    this.locksFocus = isOverMenu()
    // `locksFocus` keeps the answer from this moment, so `onClose` frees the lock if this talk
    // took it, even when the menu has gone by then.
    if (this.locksFocus) GameManager.Instance.setLockingSelectable(true)
    const talk = BattleConfig.TalkConfig.find(({ TalkId }) => TalkId === talkId)
    // A copy, because `turnPage` shifts lines out and would otherwise empty the config. An unknown
    // id leaves the queue empty, and the first turn then closes the screen.
    this.linesToCome = [...(talk?.TalkStage ?? [])]

    const skip = this.node.at('SafeArea/TopNode/SkipBtn')
    skip.active = talk !== undefined && (talk.CanSkip || GameManager.Instance.isMobie())
    this.onClick(skip, () => this.skip())
    this.hotkey('E', skip)
    this.node.at('UnSafeArea/BlackBg').on('touch-end', this.confirm, this)
    this.listen(EventKey.UI_CONFIRM_INPUT, this.confirm)

    this.playOpening()
    this.after(FIRST_PAGE_DELAY, () => this.turnPage())
    this.after(OPENING_SECONDS, () => (this.isOpening = false))
  }

  override update(dt: number): void {
    const { page } = this
    if (!page || this.isClosing || page.revealed >= page.text.length) return
    // At most one sign comes per frame. What the countdown falls below zero is carried over, so
    // frames of 0.02 s show about two signs in three frames and keep the pace of 0.03 s.
    if (this.nextSignIn <= 0) {
      this.nextSignIn += SECONDS_PER_SIGN
      this.reveal(page, page.revealed + 1)
      const language = LanguageManager.Instance.getLanguageType()
      AudioManager.Instance.playSound(blipFor(page.text.slice(0, page.revealed), page.line.TalkVoice, language))
    }
    this.nextSignIn -= dt
  }

  override onClose(): void {
    if (this.locksFocus) GameManager.Instance.setLockingSelectable(false)
  }

  /** The lock on the focus is its own, so that does not count. */
  override acceptsKeys(): boolean {
    return !this.isOpening && !this.isClosing && this.isOnTop
  }

  /** Shows the rest of the page, or else the next. */
  confirm(): void {
    const { page } = this
    if (!page || this.isClosing || !this.isOnTop) return
    if (page.revealed >= page.text.length) this.turnPage()
    else if (page.revealed > GUARDED_SIGNS) this.reveal(page, page.text.length)
  }

  skip(): void {
    if (!this.isOpening && !this.isClosing) this.playClosing()
  }

  private turnPage(): void {
    const line = this.linesToCome.shift()
    if (!line) return this.playClosing()
    const view = this.views[line.TalkSide - 1]
    const last = this.page
    // On the first page `last` is null and nobody has to step back. A speaker who goes on talking
    // on the same side gets no new entrance, just the pop.
    if (last?.view !== view) last?.view.listen()
    if (last?.view !== view || last.line.TalkChara !== line.TalkChara) view.takeTheFloor(line.TalkChara)
    this.page = { line, view, text: wordsOf(line), revealed: 0 }
    this.reveal(this.page, 0)
    view.pop()
    AudioManager.Instance.playSound('emoji')
  }

  private reveal(page: Page, signs: number): void {
    page.revealed = signs
    page.view.write(page.text, signs)
  }

  private playOpening(): void {
    for (const path of FADING) fadeIn(this.node.at(path))
    for (const [band, side] of this.bands) {
      band.y = side * BAND.away
      tween(band)
        .to(BAND.seconds, { y: side * BAND.dip }, 'sineOut')
        .to(BAND.seconds, { y: side * (BAND.rest + 20) }, 'sineInOut')
        .to(BAND.seconds, { y: side * BAND.rest }, 'sineInOut')
        .start()
    }
  }

  private playClosing(): void {
    this.isClosing = true
    for (const path of FADING) fadeTo(this.node.at(path), 0)
    for (const view of this.views) view.fadeOut()
    for (const [band, side] of this.bands) {
      // Moves left over from the opening would pull against these.
      tweens.stopAll(band)
      tween(band)
        .to(BAND.seconds, { y: side * BAND.dip }, 'sineInOut')
        .to(BAND.seconds, { y: side * BAND.away }, 'sineIn')
        .start()
    }
    // As long as the two moves of the bands, 0.4 s; closing sooner would cut them off.
    this.after(2 * BAND.seconds, () => this.close())
  }
}
