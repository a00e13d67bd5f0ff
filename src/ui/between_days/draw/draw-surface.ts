import { ownPlayer } from '@/app/focus/press-button'
import { EventKey } from '@/data/vocab'
import { Blocker, type Node, node, type PointerEvent, use, Vec2, VectorPad } from '@/engine'
import { DataManager, NetworkManager } from '@/managers'
import { type Size, TONE, Widget } from '@/ui/kit'

type Segment = readonly [fromX: number, fromY: number, toX: number, toY: number]

const PLAYERS = [0, 1]
const SHORTEST_SEGMENT = 10
const LINE_WIDTH = 9
/** The players' colours, deep enough for the paper. */
const INKS = [TONE.blue.lip, TONE.green.lip]
const DRAW_TYPE = { line: 0, clear: 1 }

const pad = (name: string, player: number) =>
  node(name, { with: [use(VectorPad, { lineWidth: LINE_WIDTH, color: INKS[player] })] })

/** Lets the players scribble on the route map. The strokes last for the run, and online both machines show them. */
export class UIBattleChooseDraw extends Widget {
  private pads: VectorPad[] = []
  /** Where the pen is down, in the pads' space. */
  private pen: Vec2 | null = null
  private touchId = 0

  get isDrawOpen(): boolean {
    return this.catcher.active
  }

  /** Lies over the sheet in drawing mode, and keeps the pointer from its nodes and its scrolling. */
  private get catcher(): Node {
    return this.node.at('MouseInputNode')
  }

  /** A mouse's left button gives touch events too. */
  override onLoad(): void {
    this.catcher.on('touch-start', this.onPenDown, this)
    this.catcher.on('touch-move', this.onPenMove, this)
  }

  protected override subscribe(): void {
    this.listen(EventKey.ONLINE_DRAW_LINE, (player, ...segment) => {
      if (this.isPeer(player) && segment.every(Number.isFinite)) this.addSegment(player, segment)
    })
    this.listen(EventKey.ONLINE_DRAW_CLEAR, (player) => this.isPeer(player) && this.clearDraw(player))
  }

  /** The pads join the map's content, and so scroll with it. */
  initData(content: Node): void {
    this.pads = [pad('Graphics', 0), pad('Graphics2', 1)].map((made) => content.addChild(made).get(VectorPad))
    for (const player of PLAYERS) {
      for (const segment of DataManager.Instance.getDrawData(player) ?? []) this.stroke(player, segment)
    }
  }

  setDrawOpen(on: boolean): void {
    this.catcher.active = on
    this.pen = null
  }

  /** Wiping one's own strokes wipes them on the other machine too. */
  clearDraw(player = ownPlayer()): void {
    this.pads[player].clear()
    DataManager.Instance.clearDrawData(player)
    if (player === ownPlayer()) this.send(DRAW_TYPE.clear, [0, 0, 0, 0])
  }

  private onPenDown(event: PointerEvent): void {
    this.touchId = event.id
    this.pen = event.localIn(this.pads[0].node, new Vec2())
  }

  private onPenMove(event: PointerEvent): void {
    if (!this.pen || event.id !== this.touchId) return
    const to = event.localIn(this.pads[0].node, new Vec2())
    if (Vec2.distanceSquared(this.pen, to) < SHORTEST_SEGMENT ** 2) return
    const segment = [this.pen.x, this.pen.y, to.x, to.y] as const
    this.pen = to
    this.addSegment(ownPlayer(), segment)
    this.send(DRAW_TYPE.line, segment)
  }

  private addSegment(player: number, segment: Segment): void {
    this.stroke(player, segment)
    DataManager.Instance.addDrawData(player, ...segment)
  }

  private stroke(player: number, [fromX, fromY, toX, toY]: Segment): void {
    const pad = this.pads[player]
    pad.moveTo(fromX, fromY)
    pad.lineTo(toX, toY)
    pad.stroke()
  }

  private send(type: number, segment: Segment): void {
    if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.sendDraw(type, ...segment)
  }

  private isPeer(player: number): boolean {
    return NetworkManager.Instance.isOnline() && player === 1 - ownPlayer()
  }
}

export function drawSurface(size: Size): Node {
  return node(
    'UIBattleChooseDraw',
    { with: [use(UIBattleChooseDraw)] },
    node('MouseInputNode', { size, active: false, with: [use(Blocker)] }),
  )
}
