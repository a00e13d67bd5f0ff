import { CustomEventName } from '@/data/vocab'
import { Component, type Node, tween, tweens } from '@/engine'
import { GameManager } from '@/managers'

/** In the order of their light indices. */
export const MENU_BUTTONS = [
  ...(['LoginBtn', 'SettingBtn', 'BookBtn', 'RecordBtn', 'ExitBtn'] as const),
  ...(['SinglePlayBtn', 'MultiPlayBtn', 'LocalPlayBtn', 'NpcPlayBtn', 'OnlinePlayBtn', 'BackBtn'] as const),
]
export type MenuButton = (typeof MENU_BUTTONS)[number]

const LEVELS = {
  main: ['LoginBtn', 'SettingBtn', 'BookBtn', 'RecordBtn', 'ExitBtn'],
  play: ['SinglePlayBtn', 'MultiPlayBtn', 'BackBtn'],
  twoPlayers: ['LocalPlayBtn', 'NpcPlayBtn', 'OnlinePlayBtn', 'BackBtn'],
} satisfies Record<string, MenuButton[]>
type Level = keyof typeof LEVELS

const STAGGER_SECONDS = 0.05
const LIGHT_SECONDS = 0.1
const LIGHT_LIFT = 4
const LIGHT_OVERHANG = 100

function popUp(button: Node): void {
  button.active = true
  button.setScale(0.5)
  tweens.stopAll(button)
  tween(button)
    .to(0.04, { scale: 1.1 })
    .to(0.08, { scale: 0.95 })
    .to(0.08, { scale: 1.02 })
    .to(0.04, { scale: 1 })
    .start()
}

/** The title's column of buttons, of which one level shows at a time, and the light behind them. */
export class TitleMenu extends Component {
  level: Level = 'main'
  _curSelectedBtnIndex = -1

  private get light(): Node {
    return this.node.at('BtnSelectedLight')
  }

  override onLoad(): void {
    this.light.active = !GameManager.Instance.isMobie()
    for (const [index, name] of MENU_BUTTONS.entries()) {
      const follow = () => this._setBtnSelectedLight(index)
      this.node.at(name).on(CustomEventName.SELECTABLE_ENTER, follow)
      this.node.at(name).on('mouse-move', follow)
    }
  }

  /** `heir` takes the place of the button that was pressed, and with it the light and the focus. */
  show(level: Level, heir: MenuButton): void {
    this.level = level
    this.unscheduleAll()
    for (const name of MENU_BUTTONS) this.node.at(name).active = false
    for (const [place, name] of LEVELS[level].entries()) {
      const appear = () => {
        popUp(this.node.at(name))
        // Before it shows, the focus would go to another button that is near the cursor.
        if (name === heir) GameManager.Instance.checkEmptyAndFindNearestSelectableComponent(0, true)
      }
      if (place === 0) appear()
      else this.scheduleOnce(appear, place * STAGGER_SECONDS)
    }
    this._setBtnSelectedLight(MENU_BUTTONS.indexOf(heir))
  }

  _setBtnSelectedLight(index: number): void {
    if (index === this._curSelectedBtnIndex) return
    this._curSelectedBtnIndex = index
    const { light } = this
    const { y, box } = this.node.at(MENU_BUTTONS[index])
    for (const target of [light, light.box]) tweens.stopAll(target)
    tween(light)
      .to(LIGHT_SECONDS, { y: y + LIGHT_LIFT }, 'circOut')
      .start()
    tween(light.box)
      .to(LIGHT_SECONDS, { width: box.width + LIGHT_OVERHANG, height: box.height + 36 }, 'circOut')
      .start()
  }
}
