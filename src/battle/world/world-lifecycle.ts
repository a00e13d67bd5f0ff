/*
 * Fills and empties the state of a battle world that can serve several battles in turn.
 * `takeLayers` has to come before `takeCharacters`, because it releases the world and would drop
 * the characters, and `buildWorld` follows them, since it hands their controllers to the camera.
 * The two functions that end objects do not clear the lists: they only tell the objects to die.
 */
import { CharaController } from '@/chara/controller/chara-controller'
import type { Node } from '@/engine'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import { BattleWarningCircleController } from '@/feedback/warnings/warnings'
import type { BattleObjectManager } from './battle-object-manager'
import { CollisionSap } from './collision-sap'
import { type CharaFollowers, placeFollowers } from './followers'
import type { BattleLayers } from './layers'
import { TimedNight } from './night'
import { Steering } from './steering'

/** The first step of building a battle. Whatever an earlier one may have left is forgotten. */
export function takeLayers(world: BattleObjectManager, layers: BattleLayers): void {
  releaseWorld(world)
  world.layers = layers
}

export function takeCharacters(
  world: BattleObjectManager,
  nodes: readonly Node[],
  followers: readonly CharaFollowers[],
): void {
  world._charaNodes = nodes
  world._charaControllers = nodes.flatMap((node) => node.getComponent(CharaController) ?? [])
  // `placeFollowers` is given the world and not this list, so the followers are set before the
  // loop.
  world.followers = followers
  world._charaControllers.forEach((chara, index) => {
    chara.createCollsionBody()
    placeFollowers(world, index, chara.node.worldPosition)
  })
}

export function buildWorld(world: BattleObjectManager, cameraNode: Node): void {
  world.hasWorld = true
  world._needStopAttack = false
  world.camera.attach(cameraNode, world._charaControllers)
}

/** Only forgets. The objects go with the canvas and with the pools. */
export function releaseWorld(world: BattleObjectManager): void {
  CollisionSap.Instance.reset()
  LootExpChecker.Instance.reset()
  for (const list of world.lists) list.clear()
  world._createEnemyParamQueue.clear()
  world._expLootNum = world._heartLootNum = world._treasureLootNum = world._remainObjNum = 0
  world.hasWorld = false
  world.layers = null
  world.camera.node = null
  // The four fields share one empty array, so they are to be given new arrays, not pushed into.
  world._charaNodes = world._charaControllers = world.followers = world.nightViews = []
  world._charaAimTime = []
  world._minionStaffFailSummonCount = 0
  world.scan.clear()
  // Fresh steering starts without a picked threat or a running cooldown.
  world.steering = new Steering()
  world.night = new TimedNight()
}

/** Nothing counts as a kill. Marks on the ground stay and fade by themselves. */
export function endAllObjects(world: BattleObjectManager, keepLoot: boolean): void {
  for (const enemy of world._enemyObjs.items) enemy.startDead(false)
  for (const minion of world._minionObjs.items) minion.startDead(false)
  for (const bullet of world._bulletObjs.items) bullet.startDead()
  if (!keepLoot) for (const loot of world._lootObjs.items) loot.readyToDead()
  for (const bullet of world._enemyBulletObjs.items) bullet.startDead()
}

/** What enemies have fired, and where they are about to strike. */
export function endEnemyAttacks(world: BattleObjectManager): void {
  for (const bullet of world._enemyBulletObjs.items) bullet.startDead()
  // Once the world is released there are no layers, and the loop has nothing to do. Children
  // without the controller are passed over.
  for (const node of world.layers?.WarningNode.children ?? [])
    node.getComponent(BattleWarningCircleController)?.callOff()
}
