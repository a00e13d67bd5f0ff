import { UnlockResultType as Kind } from '@/data/vocab'
import { assets, type Node, node, Opacity, ScrollView, tween } from '@/engine'
import { AudioManager, DataManager, UIManager } from '@/managers'
import { Confetti } from '@/ui/common/confetti'
import { fadeIn, onPhone, ScreenController, slideIn } from '@/ui/kit'
import { UIUnlockItem, unlockItem } from './unlock-item'

const CELL_SECONDS = 0.08
/** After the last cell. */
const RIBBON_DELAY = 0.5
const CONTINUE_DELAY = 1.7
const MOST_CELLS = 75
const CELL_WIDTH = 290
export const ROOM = { width: 1760, height: 750 }
/** So far the lights of the first row reach above their cells, at full size. */
const HEADROOM = 56
const SCROLL_SECONDS = 0.3
/** From the last cell back to the first, before the player may go on. */
const RETURN_SECONDS = 1
/** Continue lies over the run setup's Start, and players who go on pressing would begin a run. */
const REST_SECONDS = 1

/** The first that holds all cells is taken. The smaller the cells, the larger their letters in proportion. */
const ARRANGEMENTS = [
  { upTo: 12, columns: 6, scale: 1, fontSize: 34, height: 330 },
  { upTo: 21, columns: 7, scale: 0.8, fontSize: 36, height: 293 },
  { upTo: 40, columns: 10, scale: 0.6, fontSize: 40, height: 298 },
  { upTo: MOST_CELLS, columns: 15, scale: 0.4, fontSize: 48, height: 362 },
]
/** Anything smaller could not be read there, so a longer list scrolls. */
const SMALLEST_ON_PHONE = ARRANGEMENTS[1]

function arrange(count: number) {
  const fitting = ARRANGEMENTS.find(({ upTo }) => count <= upTo) ?? ARRANGEMENTS[0]
  return count > SMALLEST_ON_PHONE.upTo ? onPhone(SMALLEST_ON_PHONE, fitting) : fitting
}

const heroPicture = (roleId: number) => `figures/chara-${roleId}/0@large`

type News = [kind: Kind, value: number]

/** Where there is too much, the last cell counts the rest. */
function waitingNews(): News[] {
  const all = [...DataManager.Instance.getUnlockWaitingMap()].flatMap(([kind, ids]) =>
    ids.map((id): News => [kind, id]),
  )
  const own = MOST_CELLS - 1
  return all.length <= own ? all : [...all.slice(0, own), [Kind.NONE, all.length - own]]
}

/** Announces all that the profile has unlocked since it was last shown. */
export class UIUnlockRoleController extends ScreenController {
  private canClick = false

  private get continueButton(): Node {
    return this.node.at('SafeArea/DownNode/ContinueBtn')
  }

  private get list(): ScrollView {
    return this.node.get(ScrollView, 'SafeArea/List')
  }

  override onInit(): void {
    const news = waitingNews()
    if (news.length === 0) return this.close()
    assets.loadPictures(news.flatMap(([kind, id]) => (kind === Kind.ROLE ? heroPicture(id) : [])))
    this.lockInput()
    this.onClick(this.continueButton, () => this.onClickContinueButton())
    this.hotkey('Space', this.continueButton)
    fadeIn(this.node.at('UnSafeArea'))
    slideIn(this.node.at('SafeArea/UpNode'), 'up')
    AudioManager.Instance.playSound('ui_unlock_new')
    this.showCells(news)
    const allShown = news.length * CELL_SECONDS
    this.after(allShown + RIBBON_DELAY, () => {
      this.list.scrollToTop(RETURN_SECONDS)
      this.node.get(Confetti, 'SafeArea/Confetti').burst()
    })
    this.after(allShown + CONTINUE_DELAY, () => this.offerContinue())
  }

  onClickContinueButton(): void {
    if (!this.canClick) return
    this.canClick = false
    DataManager.Instance.clearUnlockWaitingMap()
    UIManager.Instance.getUIControllerByName('UIMainController')?.restFor(REST_SECONDS)
    this.close()
  }

  /** Every cell appears in its final place, so that none moves while the others come. */
  private showCells(news: News[]): void {
    const { content } = this.list
    const { columns, scale, fontSize, height } = arrange(news.length)
    const length = Math.ceil(news.length / columns) * height * scale
    const room = ROOM.height - HEADROOM * scale
    const top = HEADROOM * scale + Math.max(0, room - length) / 2
    const cells = node('Cells', { y: -top, scale })
    content?.box.setSize(ROOM.width, Math.max(ROOM.height, top + length))
    content?.addChild(cells)
    for (const [index, [kind, value]] of news.entries()) {
      const row = Math.floor(index / columns)
      const inRow = Math.min(columns, news.length - row * columns)
      this.after(index * CELL_SECONDS, () => {
        const cell = cells.addChild(unlockItem([CELL_WIDTH, height], fontSize))
        cell.setPosition(((index % columns) - (inRow - 1) / 2) * CELL_WIDTH, -(row + 0.5) * height)
        // Or a light would cover the last line of the name above it.
        cell.box.priority = -row
        cell.get(UIUnlockItem).setData(kind, value)
        this.list.scrollTo({ x: 0, y: top + (row + 1) * height * scale - ROOM.height }, SCROLL_SECONDS)
      })
    }
  }

  private offerContinue(): void {
    tween(this.continueButton.get(Opacity))
      .to(0.2, { opacity: 255 }, 'sineOut')
      .call(() => {
        this.canClick = true
        this.unlockInput()
      })
      .start()
  }
}
