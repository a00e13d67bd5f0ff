/*
 * Shows the connection's ping as a number, three bars and a route icon, all tinted by how slow it
 * is. The component reads NetworkManager when it is enabled and about every two seconds after
 * that, picks a colour band and repaints its children. buildPingNode makes the matching nodes,
 * whose names are the paths that refresh looks up.
 */
import { Component, type Node, node, Sprite, use } from '@/engine'
import { NetworkManager } from '@/managers'
import type { ScreenPicture } from '@/pictures'
import { bigText, icon, pin, plate, setText, setTextColor, TYPE } from '@/ui/kit'

const REFRESH_SECONDS = 2
const HIGHEST_SHOWN = 9999
/**
 * The numbers are part of the node names, from "Bar1" to "Bar3".
 */
const BARS = [1, 2, 3]

type Ink = readonly [color: string, shadow: string]

interface Band {
  /** The lowest ping that has it. */
  from: number
  /** "Bar1" is the tallest, and the first to go dim. */
  dimBars: number
  /**
   * Also colours the number and the route icon, not just the bars that stay lit.
   */
  lit: Ink
  dim: Ink
}

const RED: Band = { from: 200, dimBars: 2, lit: ['#FF2A2A', '#920527'], dim: ['#771212', '#440016'] }
const YELLOW: Band = { from: 100, dimBars: 1, lit: ['#FFBB2A', '#8A4404'], dim: ['#886315', '#461F00'] }
/**
 * Catches whatever the other two bands do not. With no dim bars its dim colours go unused, so they
 * repeat the lit ones.
 */
const GREEN: Band = { from: 0, dimBars: 0, lit: ['#55FF2A', '#399406'], dim: ['#55FF2A', '#399406'] }

/** The round trip to the other player, or to the room server while that relays. It shows for a whole session. */
export class PingNode extends Component {
  /**
   * Seconds until the next reading. At zero or below, update reads again and refresh sets it back.
   */
  private refreshIn = 0

  /**
   * Reads at once, so that the indicator does not come up with old or empty content.
   */
  override onEnable(): void {
    this.refresh()
  }

  override update(dt: number): void {
    if (this.refreshIn <= 0) this.refresh()
    this.refreshIn -= dt
  }

  setShow(show: boolean): void {
    this.node.active = show
  }

  private refresh(): void {
    this.refreshIn = REFRESH_SECONDS
    const network = NetworkManager.Instance
    // Without a socket the ping counts as infinite, which selects red, while the label shows
    // dashes.
    const ping = network.isWsOpen() ? network.getAveragePing() : Infinity
    // The order matters: a ping of 250 also passes the yellow limit, so red has to be tested
    // first.
    const { lit, dim, dimBars } = [RED, YELLOW].find(({ from }) => ping >= from) ?? GREEN
    setText(this.node.at('PingLabel'), network.isWsOpen() ? String(Math.min(ping, HIGHEST_SHOWN)) : '---')
    setTextColor(this.node.at('PingLabel'), ...lit)
    // In the red band dimBars is 2, so bars 1 and 2 are dim and only bar 3 is lit.
    for (const bar of BARS) this.paint(`Bar${bar}`, `BarShadow${bar}`, bar > dimBars ? lit : dim)
    const isDirect = network.isWsOpen() && network.isPeerOpen()
    for (const route of ['P2PNode', 'SocketNode']) {
      // Exactly one icon is visible: the P2P one if both socket and peer are open, otherwise the
      // socket one.
      this.node.at(route).active = (route === 'P2PNode') === isDirect
      this.paint(`${route}/Sprite`, `${route}/Shadow`, lit)
    }
  }

  private paint(path: string, shadowPath: string, [color, shadow]: Ink): void {
    this.node.get(Sprite, path).tint = color
    this.node.get(Sprite, shadowPath).tint = shadow
  }
}

function bar(name: string, number: number, drop: number): Node {
  // Gives heights of 26, 18 and 10. Half the height in y puts every bar's foot at -12, and drop
  // lowers the shadow by 3.
  const height = 34 - 8 * number
  return plate(`${name}${number}`, '#ffffff', 2, { x: 6 - 11 * number, y: height / 2 - 12 - drop, size: [8, height] })
}

function route(name: string, file: ScreenPicture): Node {
  return node(name, { x: -58 }, icon('Shadow', file, 26, { y: -2 }), icon('Sprite', file, 26, { y: 1 }))
}

/** It stands in the upper margin, which no screen uses, beside the second player's portrait. */
export function buildPingNode(): Node {
  // Starts hidden until setShow(true). Shadows are listed before their bars so that they lie
  // underneath.
  return plate(
    'PingNode',
    '#150b26c8',
    16,
    { active: false, size: [168, 38], with: [pin({ top: 2, right: 170 }), use(PingNode)] },
    BARS.flatMap((number) => [bar('BarShadow', number, 3), bar('Bar', number, 0)]),
    bigText('PingLabel', '', { x: 42, y: 1, fontSize: TYPE.small, width: 68 }),
    route('P2PNode', 'ping_p2p_icon'),
    route('SocketNode', 'ping_socket_icon'),
  )
}
