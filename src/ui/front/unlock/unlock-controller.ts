import { UnlockResultType as Kind, SkillType } from '@/data/vocab'
import { assets, type Node, node, Opacity, ScrollView, tween } from '@/engine'
import { AudioManager, BattleConfigDataManager, DataManager } from '@/managers'
import { Confetti } from '@/ui/common/confetti'
import { fadeIn, onPhone, ScreenController, slideIn } from '@/ui/kit'
import { UIUnlockItem, unlockItem } from './unlock-item'

const CELL_SECONDS = 0.08
/** After the last cell. */
const RIBBON_DELAY = 0.5
const CONTINUE_DELAY = 1.7
const MOST_CELLS = 75
/** So many share the page, large; beyond that, the cards get a part of their own below the great news. */
const MOST_TOGETHER = 12
const CELL_WIDTH = 290
export const ROOM = { width: 1760, height: 780 }
/** The lights of the first row reach above their cells. */
const HEADROOM = 50
const SCROLL_SECONDS = 0.3
/** From the last cell back to the great news, before the player may go on. */
const RETURN_SECONDS = 1

/** The first that holds all cells is taken. The smaller the cells, the larger their letters in proportion. */
const ARRANGEMENTS = [
  { upTo: 4, columns: 4, scale: 1.4, fontSize: 32, height: 330 },
  { upTo: 5, columns: 5, scale: 1.2, fontSize: 32, height: 330 },
  { upTo: MOST_TOGETHER, columns: 6, scale: 1, fontSize: 34, height: 330 },
  { upTo: 21, columns: 7, scale: 0.8, fontSize: 36, height: 304 },
  { upTo: MOST_CELLS, columns: 10, scale: 0.6, fontSize: 40, height: 304 },
]
/** Anything smaller could not be read there. */
const SMALLEST_ON_PHONE = ARRANGEMENTS[3]

function arrange(count: number) {
  const fitting = ARRANGEMENTS.find(({ upTo }) => count <= upTo) ?? ARRANGEMENTS[0]
  const arrangement = count > SMALLEST_ON_PHONE.upTo ? onPhone(SMALLEST_ON_PHONE, fitting) : fitting
  const rowStep = arrangement.height * arrangement.scale
  return { ...arrangement, rowStep, length: Math.ceil(count / arrangement.columns) * rowStep }
}

const heroPicture = (roleId: number) => `figures/chara-${roleId}/0@large`

type News = [kind: Kind, value: number]

/** A skill that is no weapon is one card among many, as are talents and abilities. */
function isCard([kind, id]: News): boolean {
  if (kind === Kind.SKILL) return BattleConfigDataManager.Instance.getSkillData(id)?.getSkillType() !== SkillType.Main
  return kind === Kind.MODULE || kind === Kind.INVENTORY || kind === Kind.NONE
}

/** Where there is too much, the last cell counts the rest. */
function waitingNews(): News[] {
  const all = [...DataManager.Instance.getUnlockWaitingMap()].flatMap(([kind, ids]) =>
    ids.map((id): News => [kind, id]),
  )
  const sorted = [...all.filter((news) => !isCard(news)), ...all.filter(isCard)]
  const own = MOST_CELLS - 1
  return sorted.length <= own ? sorted : [...sorted.slice(0, own), [Kind.NONE, sorted.length - own]]
}

/** Characters, weapons and chapters stay large above many cards. */
function partsOf(news: News[]): News[][] {
  if (news.length <= MOST_TOGETHER) return [news]
  return [news.filter((one) => !isCard(one)), news.filter(isCard)].filter(({ length }) => length > 0)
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
    this.close()
  }

  /** Every cell appears in its final place, so that none moves while the others come. */
  private showCells(news: News[]): void {
    const { content } = this.list
    const parts = partsOf(news).map((news) => ({ news, ...arrange(news.length) }))
    const length = parts.reduce((sum, part) => sum + part.length, 0)
    const room = ROOM.height - HEADROOM
    content?.box.setSize(ROOM.width, HEADROOM + Math.max(room, length))
    let top = HEADROOM + Math.max(0, room - length) / 2
    let shown = 0
    for (const { news, columns, scale, fontSize, height, rowStep, length } of parts) {
      const holder = node('Cells', { y: -top, scale })
      // Or a light would cover the last line of the name above it, here and among the rows.
      holder.box.priority = -top
      content?.addChild(holder)
      for (const [index, [kind, value]] of news.entries()) {
        const row = Math.floor(index / columns)
        const inRow = Math.min(columns, news.length - row * columns)
        const lowerEdge = top + (row + 1) * rowStep
        this.after(shown++ * CELL_SECONDS, () => {
          const cell = holder.addChild(unlockItem([CELL_WIDTH, height], fontSize))
          cell.setPosition(((index % columns) - (inRow - 1) / 2) * CELL_WIDTH, -(row + 0.5) * height)
          cell.box.priority = -row
          cell.get(UIUnlockItem).setData(kind, value)
          this.list.scrollTo({ x: 0, y: lowerEdge - ROOM.height }, SCROLL_SECONDS)
        })
      }
      top += length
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
