/*
 * Ties the nodes of the battlefield to the battle managers and drives what changes on them.
 * Loading builds the helpers for maps, night and souls. `onInit` then hands the layers to the
 * managers and starts the loads, and only when these have ended do the characters get their
 * followers and the caller its callback. After that, events and a frame update do the work: a new
 * day switches the map and the pictures to keep, pause and resume change the picture budget, and
 * an upgrade fetches further shots.
 */
import { BaseComponent } from '@/app/screens/base-component'
import type { BattleView } from '@/battle/battle-ui-manager'
import type { CharaFollowers } from '@/battle/world/followers'
import { BATTLE_LAYERS, type BattleLayers } from '@/battle/world/layers'
import { chosenShotOpacity, OWN_SHOT_LAYERS } from '@/battle/world/shot-fade'
import { CanvasLayerEnum, EventKey, RoleType } from '@/data/vocab'
import { Opacity, Skeleton, type XY } from '@/engine'
import { prepareFieldTexts } from '@/feedback/prepare-texts'
import {
  AudioManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  EventManager,
  FrameManager,
  GameManager,
  HitManager,
} from '@/managers'
import { NightOverlay } from './night-overlay'
import { SoulFlights } from './soul-flights'
import { Stage } from './stage'

const BUILD_CHANGES = [EventKey.UPGRADE_SKILL, EventKey.UPGRADE_MODULE, EventKey.UPGRADE_INVENTORY] as const
const SHADOW_SIZE = [80, 27] as const
const WIDE_SHADOW_SIZE = [110, 40] as const
/** The cover is closed for longer. */
const TEXTS_DELAY = 0.2
/**
 * Both delays count from the same moment, so the ribbon stays up for 6 - 1 = 5.
 */
const RIBBON = { startsAfter: 1, endsAfter: 6 }

/** The screen that is the field: the map, the layers of all battle objects, the characters and what follows them. */
export class UIInBattleController extends BaseComponent implements BattleView {
  override layer = CanvasLayerEnum.BATTLE

  /**
   * These four are set in `onLoad`, since they are made from child nodes. `onInit` and the event
   * handlers rely on them.
   */
  private layers!: BattleLayers
  private stage!: Stage
  private night!: NightOverlay
  private souls!: SoulFlights

  override onLoad(): void {
    const { node } = this
    // Comes first, because the stage takes the parent of its characters from the result. Each
    // listed name must be the name of a child node.
    this.layers = Object.fromEntries(BATTLE_LAYERS.map((name) => [name, node.at(name)])) as BattleLayers
    this.stage = new Stage(node.at('MapNode'), this.layers.ObjCharaNode)
    this.night = new NightOverlay(node.at('NightNode'))
    this.souls = new SoulFlights(node.at('SoulEffectNode/SoulEffect'))
  }

  /**
   * Each subscription names `this` as its owner, because `onDisable` removes them by owner: the
   * arrow functions are made anew here and could not be passed to a plain `off`.
   */
  override onEnable(): void {
    const events = EventManager.Instance
    events.on(EventKey.ENTER_NEXT_DAY, () => this.beginDay(), this)
    for (const key of BUILD_CHANGES) events.on(key, () => this.stage.followBuild(), this)
    events.on(EventKey.GAME_PAUSE, () => this.stage.limitPictures(), this)
    events.on(EventKey.GAME_RESUME, () => this.stage.limitPictures(), this)
    events.on(EventKey.SET_BATTTLE_NIGHT, (isNight: boolean) => this.night.set(isNight), this)
    events.on(EventKey.CHANGE_BULLET_OPACITY, () => this.readBulletOpacity(), this)
    events.on(EventKey.CHARA_WIN_LOTTERY, () => this.celebrateLottery(), this)
    FrameManager.Instance.registerLogicUpdate(this)
  }

  override onDisable(): void {
    EventManager.Instance.offOwner(this)
    FrameManager.Instance.unregisterLogicUpdate(this)
  }

  override onDestroy(): void {
    // Also drops the stage's ready callback, so a prefab that arrives after this is neither built
    // nor placed.
    this.stage.release()
  }

  /** `onLoaded` is called once, when the maps and the characters stand. */
  override onInit(onLoaded?: () => void): void {
    const world = BattleObjectManager.Instance
    BattleUIManager.Instance.registerBattleController(this)
    world.initBattleCanvasNodes(this.layers)
    world.initNightNode(this.night.views)
    HitManager.Instance.initHitManager()
    for (const parent of this.node.at('DamageNodes').children) {
      // The key is the number after the underscore: a child named `Damage_3` would register under
      // 3, and a name without an underscore would give NaN.
      HitManager.Instance.registerDamagePrefabNode(parent, Number(parent.name.split('_')[1]))
    }
    // The event tells only of later changes, so the setting in force has to be applied once here.
    this.readBulletOpacity()
    this.stage.build(() => {
      const followers = BattleProcessManager.Instance.getPlayerIndexes().map((player) => this.showFollowers(player))
      world.initCharaNode(this.stage.charaNodes, followers)
      // Each map was switched off when it was placed, so without this the first one would stay
      // hidden until the next day begins.
      this.stage.showCurrentMap()
      onLoaded?.()
    })
  }

  logicUpdate(): void {
    const game = GameManager.Instance
    // In a pause the node keeps its last place, while the step below still runs.
    if (!game.isBattlePause()) this.layers.MouseFollowNode.worldPosition = game.getMouseBattleWorldPos()
    HitManager.Instance.spots.giveWayToHeroes()
  }

  /**
   * Without `randomDirection` the soul first bursts away from the player, then turns and homes in.
   */
  createSoulEffect(charaIndex: number, worldPos: XY, randomDirection = false): void {
    if (this.valid) this.souls.launch(charaIndex, worldPos, randomDirection)
  }

  private beginDay(): void {
    this.stage.showCurrentMap()
    this.stage.keepPictures()
    // Reads the pause state itself: a running battle gets the budget of 110e6 bytes, a paused one
    // gets no limit.
    this.stage.limitPictures()
    // This frame has enough to do.
    this.scheduleOnce(prepareFieldTexts, TEXTS_DELAY)
  }

  /**
   * Bars and labels count players from 0, shadows and links from 1: player 1 owns `HpMpNode_1` but
   * `CharaShadowP2`. A lone player has the shadow without a number.
   */
  private showFollowers(player: number): CharaFollowers {
    const isMulti = BattleProcessManager.Instance.isMultiPlayer()
    const ground = this.layers.ShadowNode
    const bars = this.node.at(`CharaDataNode/HpMpNode_${player}`)
    const label = this.node.at(`CustomLabelNode_${player}`)
    const shadow = ground.at(isMulti ? `CharaShadowP${player + 1}` : 'CharaShadow')
    // Looked up for a lone player too, whose link is merely kept inactive, so `CharaLineP1` has to
    // exist in either case.
    const link = ground.at(`CharaLineP${player + 1}`)
    const isWide = CharaDataManager.Instance.getCurPlayingRoleId(player) === RoleType.FUTURE_WORRIOR
    const [width, height] = isWide ? WIDE_SHADOW_SIZE : SHADOW_SIZE
    shadow.at('Sprite').box.setSize(width, height)
    bars.active = label.active = shadow.active = true
    link.active = isMulti
    return {
      bars,
      label,
      shadow,
      link,
      linkSprite: link.at('Sprite'),
      aimMarker: this.node.at(`DirectionNode_${player}`),
    }
  }

  /** The setting thins the players' own projectiles only. */
  private readBulletOpacity(): void {
    for (const name of OWN_SHOT_LAYERS) this.layers[name].ensure(Opacity).opacity = chosenShotOpacity()
  }

  private celebrateLottery(): void {
    const lottery = this.node.at('LotteryNode')
    const throwConfetti = () => {
      if (!this.valid) return
      lottery.worldPosition = BattleObjectManager.Instance.camera.position
      lottery.active = true
      lottery.get(Skeleton, 'RibbonSpine').setAnimation('animation', false)
      AudioManager.Instance.playSound('ui_ribbon')
    }
    GameManager.Instance.registerTimer(throwConfetti, RIBBON.startsAfter)
    GameManager.Instance.registerTimer(() => {
      lottery.active = false
    }, RIBBON.endsAfter)
  }
}
