import { KelInstantiate } from '@/app/assets/instantiate'
import { tellTrouble } from '@/app/game/trouble'
import { resourcePath } from '@/battle/world/resource-names'
import { Logger } from '@/core/logger'
import { roomOf } from '@/data/config/rooms'
import { assets, guarded, type Node, sprite, WHITE_FRAME } from '@/engine'
import { BattleProcessManager, CharaDataManager, GameManager, ResourceManager } from '@/managers'
import { likelyShots, mapIdsOfRun, pagesOfRun, pagesOfToday } from './run-pages'

/** Decoded pictures and texts: little enough for a phone. */
export const FIGHT_PICTURE_BYTES = 110e6
const STAND_IN_ROLE = 101
const PLAIN_FLOOR = '#5c8389'
const TWO_PLAYER_GAP = 200

function plainFloor(mapId: number): Node {
  const { width, height } = roomOf(mapId)
  return sprite('PlainFloor', WHITE_FRAME, { size: [width, height], sprite: { tint: PLAIN_FLOOR } })
}

/** The maps and the characters of a run. What cannot be loaded is replaced, so that the battle always opens. */
export class Stage {
  readonly charaNodes: Node[] = []
  private readonly cells = new Map<number, Node>()
  private readonly heldPaths: string[] = []
  private pendingLoads = 0
  private onReady: (() => void) | null = null

  constructor(
    private readonly mapParent: Node,
    private readonly charaParent: Node,
  ) {}

  build(onReady: () => void): void {
    this.onReady = onReady
    const pagesLoaded = this.beginLoad()
    for (const id of mapIdsOfRun()) this.loadCell(id)
    for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
      this.loadChara(player, CharaDataManager.Instance.getCurPlayingRoleId(player))
    }
    assets.loadPages(pagesOfRun(), (ok) => {
      if (!ok) tellTrouble('error_files')
      pagesLoaded()
    })
  }

  keepPictures(): void {
    assets.keepPages(pagesOfToday(), likelyShots())
  }

  /** Call it when a build has grown: its first new shots would else be fired before their pictures have come. */
  followBuild(): void {
    this.keepPictures()
    assets.loadPagesLater(likelyShots())
  }

  /** A pause has time to decode what its screens show. Its choices may bring shots that the day lacked. */
  limitPictures(): void {
    const isPaused = GameManager.Instance.isBattlePause()
    assets.pagePlan.budget = isPaused ? null : FIGHT_PICTURE_BYTES
    if (isPaused && BattleProcessManager.Instance.isStarted) assets.loadPagesLater(likelyShots())
  }

  showCurrentMap(): void {
    const current = BattleProcessManager.Instance.getCurMapAssetId()
    for (const [id, cell] of this.cells) cell.active = id === current
  }

  release(): void {
    this.onReady = null
    assets.pagePlan.budget = null
    assets.pagePlan.kept = assets.pagePlan.likely = new Set()
    for (const path of this.heldPaths.splice(0)) ResourceManager.Instance.unloadAsset(path)
  }

  /** Returns the callback for when the load has ended, well or not. */
  private beginLoad(): () => void {
    this.pendingLoads++
    return () => {
      if (--this.pendingLoads === 0) this.onReady?.()
    }
  }

  private load(path: string, place: (node: Node | null) => void): void {
    const done = this.beginLoad()
    this.heldPaths.push(path)
    ResourceManager.Instance.loadPrefabAssetAsync(path, (_loaded, prefab) => {
      if (!this.onReady) return
      let built: Node | null = null
      if (prefab) guarded(() => (built = KelInstantiate(prefab)))
      place(built)
      done()
    })
  }

  private loadCell(id: number): void {
    this.load(`module/battle_map/prefab/MapCell_${id}`, (loaded) => {
      const cell = loaded ?? plainFloor(id)
      cell.active = false
      this.cells.set(id, this.mapParent.addChild(cell))
    })
  }

  private loadChara(player: number, roleId: number): void {
    const path = resourcePath(`CharaObj_${roleId}`)
    this.load(path, (chara) => {
      if (chara) {
        chara.setPosition(BattleProcessManager.Instance.isMultiPlayer() ? (player - 0.5) * TWO_PLAYER_GAP : 0, 0)
        this.charaNodes[player] = this.charaParent.addChild(chara)
        return
      }
      Logger.error('角色资源加载失败:', path)
      if (roleId !== STAND_IN_ROLE) this.loadChara(player, STAND_IN_ROLE)
    })
  }
}
