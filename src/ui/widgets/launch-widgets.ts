// What the launch scene shows before the first screen, and the border around the game.
import { Const, EventKey, GameEnv } from '@/data/vocab'
import {
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  Component,
  lerp,
  type Node,
  type NodeOptions,
  node,
  Opacity,
  Sprite,
  tween,
  use,
} from '@/engine'
import { DataManager, EventManager, GameManager, NetworkManager, SDKManager } from '@/managers'
import privacy from '@/texts/privacy-notice.json'
import { catFigure } from '@/ui/common/figures'
import {
  Bar,
  bar,
  bigText,
  button,
  dimmer,
  iconButton,
  panel,
  paragraph,
  picture,
  plate,
  setText,
  TONE,
  wallpaper,
} from '@/ui/kit'

/** The bar fills up to this share before any progress is reported. */
const HEAD_START = 0.3
/** The share of the way to its goal that the bar goes in each frame. */
const CATCH_UP = 0.05

class InitLoading extends Component {
  private goal = HEAD_START

  override onEnable(): void {
    this.node.at('Bg').active = !GameManager.Instance.isMobie()
    EventManager.Instance.on(EventKey.INIT_COMMON_RESOURCE_PROGRESS, this.onProgress, this)
    EventManager.Instance.on(EventKey.INIT_COMMON_RESOURCE_FINISH, () => this.node.destroy(), this)
  }

  override onDisable(): void {
    EventManager.Instance.offOwner(this)
  }

  override update(): void {
    const progress = this.node.get(Bar, 'Progress')
    progress.value = lerp(progress.value, this.goal, CATCH_UP)
    this.node.at('Chara').x = CANVAS_WIDTH * (progress.value - 0.5)
    setText(this.node.at('Chara/Label'), `${(100 * progress.value).toFixed(1)}%`)
  }

  private onProgress(share: number): void {
    this.goal = Math.min(1, share + HEAD_START)
  }
}

export function buildInitLoading(): Node {
  return node(
    'InitLoading',
    { with: [use(InitLoading)] },
    node('Bg', {}, wallpaper()),
    bar('Progress', { y: -440, size: [CANVAS_WIDTH, 32], tone: TONE.gold, value: 0 }),
    node(
      'Chara',
      { x: -CANVAS_WIDTH / 2, y: -360 },
      catFigure({ small: true }),
      bigText('Label', '0%', { y: 150, fontSize: 36 }),
    ),
  )
}

/** Holds the start back until the player has agreed to the privacy policy. */
export class PrivacyNode extends Component {
  private onAgreed: (() => void) | null = null

  override onLoad(): void {
    this.node.at('PrivacyBtn').active = SDKManager.Instance.hasLink('privacy')
    this.node.at('PrivacyBtn').on('click', () => SDKManager.Instance.openPrivacy())
    this.node.at('CancelBtn').on('click', () => SDKManager.Instance.exit())
    this.node.at('ConfirmBtn').once('click', this.agree, this)
  }

  setConfirmCallback(callback: () => void): void {
    this.onAgreed = callback
  }

  private agree(): void {
    DataManager.Instance.setConfirmPrivacy(true)
    tween(this.node.get(Opacity))
      .to(0.3, { opacity: 0 }, 'circOut')
      .call(() => this.onAgreed?.())
      .call(() => this.node.destroy())
      .start()
  }
}

/** In Chinese only: the stores that ask for it are. */
export function buildPrivacyNode(): Node {
  return node(
    'PrivacyNode',
    { opacity: 255, with: [use(PrivacyNode)] },
    dimmer(),
    panel('Panel', { size: [1080, 560] }, paragraph('Notice', privacy.notice, { y: 150, width: 960, fontSize: 36 })),
    button('PrivacyBtn', privacy.policy, { y: 0, width: 320, focus: false }),
    button('CancelBtn', privacy.refuse, { x: -240, y: -160, width: 440, focus: false }),
    button('ConfirmBtn', privacy.agree, { x: 240, y: -160, width: 440, focus: false, tone: TONE.main }),
  )
}

/** The picture behind the first screens on phones. */
export function buildNewKV(): Node {
  return node(
    'NewKV',
    {},
    wallpaper(),
    picture('Beams', 'beams', { y: 80, size: [2400, 2400], color: '#ffffff0d' }),
    bigText('Title', 'QUORVANE', { y: 80, fontSize: 190, color: '#ffe58a', shade: '#ff8a3a' }),
  )
}

/** Phones have no key for the developer panels. */
export function buildGMNode(): Node {
  const open = iconButton('Btn', 'sign_settings', { side: 72, focus: false })
  open.on('click', () => {
    if (!NetworkManager.Instance.isOnline()) GameManager.Instance.toggleDeveloperPanels()
  })
  const hasPanels = Const.GAME_ENV === GameEnv.TEST
  return node('GMNode', { x: -880, active: hasPanels && GameManager.Instance.isMobie() }, open)
}

const BORDER_DEPTH = 4000
/** Each side is built lying above the canvas and then turned into its place. */
const BORDERS: Record<string, { color: string; place: NodeOptions }> = {
  Up: { color: '#002753', place: { y: CANVAS_HEIGHT / 2 } },
  Down: { color: '#521926', place: { y: -CANVAS_HEIGHT / 2, angle: 180 } },
  Left: { color: '#521926', place: { x: -CANVAS_WIDTH / 2, angle: 90 } },
  Right: { color: '#002753', place: { x: CANVAS_WIDTH / 2, angle: -90 } },
}

/** The letterbox: black, or decorated when the player likes it so. */
class CanvasMask extends Component {
  override onEnable(): void {
    EventManager.Instance.on(EventKey.BEAUTY_BORDER_CHANGE, this.refresh, this)
  }

  override onDisable(): void {
    EventManager.Instance.offOwner(this)
  }

  private refresh(): void {
    const decorated = DataManager.Instance.isBeautyBorderOn()
    for (const side of this.node.children) {
      side.get(Sprite).tint = decorated ? BORDERS[side.name].color : '#000000'
      for (const decoration of side.children) decoration.active = decorated
    }
  }
}

export function buildCanvasMask(): Node {
  const strip = (height: number): NodeOptions => ({ size: [CANVAS_WIDTH, height], anchor: [0.5, 0] })
  const sides = Object.entries(BORDERS).map(([name, { place }]) =>
    plate(
      name,
      '#000000',
      0,
      { ...place, ...strip(BORDER_DEPTH) },
      picture('BoSprite', 'wallpaper', { ...strip(1200), active: false, color: '#ffffff10', tiled: true }),
      // Most windows show a border, and it must not be louder than the game.
      plate('Shade', '#150b26a8', 0, { ...strip(BORDER_DEPTH), active: false }),
      plate('LineSprite', '#150b26', 0, { ...strip(8), active: false }),
    ),
  )
  return node('CanvasMask', { with: [use(CanvasMask)] }, sides)
}
