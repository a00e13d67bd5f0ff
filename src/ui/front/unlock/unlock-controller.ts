import { UnlockResultType as Kind, SkillType } from '@/data/vocab'
import { assets, type Node, Opacity, tween } from '@/engine'
import { AudioManager, BattleConfigDataManager, DataManager } from '@/managers'
import { Confetti } from '@/ui/common/confetti'
import { fadeIn, onPhone, ScreenController, slideIn } from '@/ui/kit'
import { UIUnlockItem, unlockItem } from './unlock-item'

const CELL_SECONDS = 0.08
/** After the last cell. */
const RIBBON_DELAY = 0.5
const CONTINUE_DELAY = 1.7
const MOST_CELLS = 75
/** So many keep the full size. */
const MOST_LARGE = 12
const MOST_ON_PHONE = 21
const CELL = { width: 290, height: 330 }
export const ROOM = { width: 1760, height: 780 }
/** The lights of the first row reach above their cells. */
const HEADROOM = 50

/** The first that holds all cells is taken. The smaller the cells, the larger their letters in proportion. */
const ARRANGEMENTS = [
  { cells: 4, columns: 4, scale: 1.4, fontSize: 32 },
  { cells: 5, columns: 5, scale: 1.2, fontSize: 32 },
  { cells: MOST_LARGE, columns: 6, scale: 1, fontSize: 34 },
  { cells: MOST_ON_PHONE, columns: 7, scale: 0.8, fontSize: 36 },
  { cells: 40, columns: 10, scale: 0.6, fontSize: 40 },
  { cells: MOST_CELLS, columns: 15, scale: 0.4, fontSize: 42 },
]

/** The smaller arrangements cannot be read on a phone, so there the list scrolls instead. */
function arrangementFor(count: number) {
  const shown = onPhone(Math.min(count, MOST_ON_PHONE), count)
  return ARRANGEMENTS.find(({ cells }) => shown <= cells) ?? ARRANGEMENTS[0]
}

const heroPicture = (roleId: number) => `figures/chara-${roleId}/0@large`

type News = [kind: Kind, value: number]

/** A skill that is no weapon is one card among many, as are talents and abilities. */
function isCard([kind, id]: News): boolean {
  if (kind === Kind.SKILL) return BattleConfigDataManager.Instance.getSkillData(id)?.getSkillType() !== SkillType.Main
  return kind === Kind.MODULE || kind === Kind.INVENTORY
}

/** Characters, weapons and chapters come first. Where the cards would make them small, one cell counts the cards. */
function waitingNews(): News[] {
  const all = [...DataManager.Instance.getUnlockWaitingMap()].flatMap(([kind, ids]) =>
    ids.map((id): News => [kind, id]),
  )
  const cards = all.filter(isCard)
  const great = all.filter((news) => !isCard(news))
  if (all.length <= MOST_LARGE) return [...great, ...cards]
  const own = great.length > 0 ? great.slice(0, MOST_CELLS - 1) : cards.slice(0, MOST_LARGE - 1)
  const rest = all.length - own.length
  return rest > 0 ? [...own, [Kind.NONE, rest]] : own
}

/** Announces all that the profile has unlocked since it was last shown. */
export class UIUnlockRoleController extends ScreenController {
  private canClick = false

  private get continueButton(): Node {
    return this.node.at('SafeArea/DownNode/ContinueBtn')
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
    this.after(allShown + RIBBON_DELAY, () => this.node.get(Confetti, 'SafeArea/Confetti').burst())
    this.after(allShown + CONTINUE_DELAY, () => this.offerContinue())
  }

  onClickContinueButton(): void {
    if (!this.canClick) return
    this.canClick = false
    DataManager.Instance.clearUnlockWaitingMap()
    this.close()
  }

  /** Every cell appears in its final place, so that none moves while the others come. */
  private showCells(news: readonly News[]): void {
    const content = this.node.at('SafeArea/List/View/Content')
    const holder = content.at('Cells')
    const { cells, columns, scale, fontSize } = arrangementFor(news.length)
    const rows = Math.ceil(news.length / columns)
    const room = ROOM.height - HEADROOM
    const rowsInSight = Math.min(rows, cells / columns)
    const height = Math.min(CELL.height, room / (rowsInSight * scale))
    const length = Math.max(room, rows * height * scale)
    content.box.setSize(ROOM.width, length + HEADROOM)
    holder.y = -HEADROOM - length / 2
    holder.setScale(scale)
    for (const [index, [kind, value]] of news.entries()) {
      const row = Math.floor(index / columns)
      const inRow = Math.min(columns, news.length - row * columns)
      this.after(index * CELL_SECONDS, () => {
        const cell = holder.addChild(unlockItem([CELL.width, height], fontSize))
        cell.setPosition(((index % columns) - (inRow - 1) / 2) * CELL.width, ((rows - 1) / 2 - row) * height)
        // Or its light would cover the last line of the name above.
        cell.box.priority = -row
        cell.get(UIUnlockItem).setData(kind, value)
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
