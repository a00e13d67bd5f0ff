import { Component, clamp, type Node, node, ScrollView, tween, tweens } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { landscape, roads } from './map-drawing'
import { jumpOnto, party } from './party'
import { routeNode, UIBattleChooseChooseItem } from './route-node'
import { columnX, planRoute, routeWidth, SHEET } from './route-plan'

const PAN_SECONDS = 5
const BOSS_RUSH_PAN_SECONDS = 3.5
const SCROLL_SECONDS = 0.5
/** The share of all that there is to scroll by which a page button moves the sheet. */
const PAGE = 0.1

const currentLayer = () => BattleProcessManager.Instance.getCurChooseLayer()

/** The scrolling sheet with the route and the party on it. */
export class RouteMap extends Component {
  /** The nodes that can be chosen, from top to bottom. */
  open: UIBattleChooseChooseItem[] = []
  private here: UIBattleChooseChooseItem | undefined

  get content(): Node {
    return this.node.at('View/Content')
  }

  build(): void {
    const { content } = this
    const layers = planRoute()
    content.box.width = routeWidth()
    content.addChild(landscape(layers.length, BattleProcessManager.Instance.getChooseConfigRandomIndex()))
    content.addChild(roads(layers))
    for (const [index, stops] of layers.entries()) {
      content.addChild(node(`LayerNode${index + 1}`, {}, stops.map(routeNode)))
    }
    const items = content.getComponentsInChildren(UIBattleChooseChooseItem)
    this.open = items.filter(({ stop }) => stop.isOpen)
    this.here = items.findLast(({ stop }) => stop.wasChosen)
    const start = this.here ?? this.open.at(0)
    if (start) content.addChild(party(start.stop))
  }

  /** Passes the whole route at a run's start; later it crosses out the day that is over and moves on by a layer. */
  playIntro(done: () => void): void {
    const layer = currentLayer()
    const intro = tween(this.content)
    const goal = { x: this.contentXAt(layer) }
    this.content.x = this.contentXAt(layer === 0 ? Infinity : layer - 1)
    if (layer === 0) {
      intro.to(BattleProcessManager.Instance.isBossRush() ? BOSS_RUSH_PAN_SECONDS : PAN_SECONDS, goal, 'cubicInOut')
    } else {
      intro.delay(1).call(() => this.here?.playCrossAnim())
      intro.delay(0.5).to(1, goal, 'cubicInOut')
    }
    intro.call(() => this.lightOpenNodes())
    intro.delay(0.2).call(done).start()
  }

  /** Leaves the map as the intro does, from wherever that is. */
  finishIntro(): void {
    tweens.stopAll(this.content)
    this.content.x = this.contentXAt(currentLayer())
    this.here?.playCrossAnim()
    this.lightOpenNodes()
  }

  scrollToCurPos(): void {
    this.node.get(ScrollView).scrollTo({ x: this.offsetAt(currentLayer()), y: 0 }, SCROLL_SECONDS)
  }

  /** 1 is towards the end of the route. */
  turnPage(direction: 1 | -1): void {
    const sheet = this.node.get(ScrollView)
    sheet.scrollTo({ x: direction * PAGE * sheet.maxOffset.x - sheet.offset.x, y: 0 }, SCROLL_SECONDS)
  }

  circle(chosen: UIBattleChooseChooseItem): void {
    for (const item of this.open) item.playChooseAnim(item === chosen)
  }

  jumpOnto(chosen: UIBattleChooseChooseItem): void {
    jumpOnto(this.content.at('Party'), chosen.stop)
  }

  private lightOpenNodes(): void {
    for (const item of this.open) item.playShowCanChooseAnim()
  }

  /** With the party on that layer, the next is left of the middle: its tooltip and what follows have room. */
  private offsetAt(layer: number): number {
    return clamp(columnX(layer + 1) - 0.45 * SHEET[0], 0, this.content.box.width - SHEET[0])
  }

  private contentXAt(layer: number): number {
    return -SHEET[0] / 2 - this.offsetAt(layer)
  }
}
