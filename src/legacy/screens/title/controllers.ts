import { CanvasLayerEnum, Const } from '@/data/vocab'
import { lerp, type Node, Opacity, tween, type Vec2 } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { UILoadingController } from '@/ui/dialogs/transition/transition-controller'
import { ScreenController, setText } from '@/ui/kit'

/** What the mouse's offset is divided by for each layer; below 0 it moves against the mouse. */
const DIVISORS = {
  BgFront: 30,
  BgGround: 40,
  BgChara: 50,
  BgEnemy: -50,
  BgBack1: -30,
  BgBack2: -20,
  BgBack3: -10,
  BgBack4: -5,
}
/** The mouse's offset at the edges of the canvas. */
const REACH = { x: 400, y: 225 }
/** The share of the way that a layer goes in each frame, however long that takes. */
const DRIFT = 0.01

/** An older title screen, whose eight layers drift with the mouse. */
export class UILoginOldController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  private layers: { node: Node; rest: Vec2; divisor: number }[] = []

  override onLoad(): void {
    this.layers = Object.entries(DIVISORS).map(([name, divisor]) => {
      const node = this.node.at(`UnSafeArea/${name}`)
      return { node, rest: node.position, divisor }
    })
    setText(this.node.at('SafeArea/VersionLabel'), `版本号：${Const.APP_VERSION}`)
  }

  override onInit(): void {
    AudioManager.Instance.playMusic('bgm_main')
    this.onClick(this.node.at('SafeArea/BtnNode/LoginBtn'), () => this._onClickLoginBtn())
    const cover = this.node.get(Opacity, 'UnSafeArea2/BlackBg')
    tween(cover)
      .to(0.3, { opacity: 0 }, 'circOut')
      .call(() => (cover.node.active = false))
      .start()
  }

  override update(): void {
    const game = GameManager.Instance
    const mouse = game.getMouseUILocalPos()
    const x = (REACH.x * mouse.x) / game.getCanvasWidthHalf()
    const y = (REACH.y * mouse.y) / game.getCanvasHeightHalf()
    for (const { node, rest, divisor } of this.layers) {
      node.setPosition(lerp(node.x, rest.x + x / divisor, DRIFT), lerp(node.y, rest.y + y / divisor, DRIFT))
    }
  }

  private _onClickLoginBtn(): void {
    GameManager.Instance.showBlackAnim(() => this._doLogin())
  }

  private _doLogin(): void {
    GameManager.Instance.enterMain(false, false, false)
    this.close()
  }
}

export class UILoadingNoviceController extends UILoadingController {}
