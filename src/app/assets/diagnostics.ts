import { Component, engine, Label, type Node, Sprite } from '@/engine'
import { ResourceManager } from '@/managers'
import { frameStats } from './frame-stats'

const STATS_NAME = 'FrameStats'

const print = (text: string, level: 'log' | 'warn' | 'error' = 'log') => engine.platform.log(level, text)

function assetsInUse(): [path: string, users: number][] {
  return [...ResourceManager.Instance.getRefCounts()].filter(([, users]) => users > 0)
}

function describe([path, users]: [string, number]): string {
  const steps = path.replace(/\/spriteFrame$/, '').split('/')
  return `${path}:${steps.at(-1)}:${users}`
}

function headingOfNew(path: string): string {
  if (engine.assets.has(path, 'prefab')) return '=====新增prefab:'
  return engine.assets.has(path, 'spriteFrame') ? '=====新增spriteframe:' : '=====新增其他assets:'
}

/** For a developer at the console, hunting leaks and drawing costs. It prints in every environment. */
export class GetBundleResourcePath extends Component {
  private known = new Set<string>()

  /** Notes the assets in use. @public */
  btn1(): void {
    this.known = new Set(assetsInUse().map(([path]) => path))
    print('=====记录之前的assets')
  }

  /** Lists those that have come into use since. @public */
  btn2(): void {
    print('=====计算新增的assets')
    for (const asset of assetsInUse()) if (!this.known.has(asset[0])) print(headingOfNew(asset[0]) + describe(asset))
  }

  /** @public */
  btn3(): void {
    for (const asset of assetsInUse()) print(`=====显示所有assets:${describe(asset)}`)
  }

  /** Shows the frame statistics, or hides them. @public */
  btn4(): void {
    const canvas = engine.scene.at('InputCanvas')
    const shown = canvas.child(STATS_NAME)
    if (shown) shown.destroy()
    else canvas.addChild(frameStats(STATS_NAME))
  }

  /** Lists what the active nodes from here on draw. */
  traverseNode(node: Node): void {
    if (!node.active) return
    const path = this.getNodePath(node)
    const frame = node.getComponent(Sprite)?.frame
    if (frame) print(`Sprite节点树路径：${path}，资源名：${frame.name}，资源路径：${frame.id}`)
    else if (node.getComponent(Label)) print(`Label节点树路径：${path}`, 'warn')
    else if (node.drawable) print(`Renderer节点树路径：${path}`, 'error')
    for (const child of node.children) this.traverseNode(child)
  }

  getNodePath(node: Node): string {
    return node.parent && node.parent !== engine.scene ? `${this.getNodePath(node.parent)}/${node.name}` : node.name
  }
}
