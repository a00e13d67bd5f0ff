/*
 * Keeps the state of a battle and is the front for the modules that work on it: many methods pass
 * `this` or one of the lists to a neighbour, which reads and changes the fields. In a logic frame
 * the passes drop what was deleted, find hits, create the enemies that wait and renew the scan
 * that the nearest-target queries answer from. Objects that leave play are only noted and stay
 * listed until the next `dealDelete`, so a walk over a list must expect the dead. Characters, aim
 * flags and the players' scan results share one index, the player's.
 */
import type { InputPressing } from '@/app/input/input-pressing'
import type { CharaController } from '@/chara/controller/chara-controller'
import { createPlayerSkill } from '@/chara/skills/player-skills'
import { Utils } from '@/core/utils'
import type { LootSingleData, SkillData } from '@/data/records'
import {
  type AttackButtonType,
  type BattleRemainType,
  type CtrlEffectType,
  EffectType,
  HitType,
  LootType,
  MinionType,
  SignType,
} from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import type { Lane } from '@/enemies/attacks/marks'
import { createEnemyBullet } from '@/enemies/attacks/patterns'
import type { Creature } from '@/enemies/body/creature'
import { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import type { MinionController } from '@/enemies/minions/minion-controller'
import { createEnemySkill } from '@/enemies/skills/enemy-skills'
import { type Node, Vec2, type XY } from '@/engine'
import type { LootController } from '@/feedback/loot/loot-controller'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  DataManager,
  FrameManager,
  GameManager,
  TweenManager,
} from '@/managers'
import type { BulletController } from '@/weapons/core/bullet-controller'
import * as creators from '@/weapons/creators'
import { castSkill } from '@/weapons/dispatch/cast'
import type { CastArgument } from '@/weapons/dispatch/requests'
import * as area from './area-effects'
import { eachLiving } from './area-effects'
import { FollowCamera } from './camera'
import * as commands from './chara-commands'
import { CollisionSap } from './collision-sap'
import { ConsumptionController } from './consumption-controller'
import { createEffect } from './create-effects'
import * as enemies from './create-enemies'
import * as loot from './create-loot'
import * as minions from './create-minions'
import type { CreateEnemyParam, CreateMinionParam, EffectTarget } from './create-params'
import { type CharaFollowers, type NightView, placeAimMarker, placeFollowers } from './followers'
import { IdCounters } from './id-counters'
import type { BattleLayers } from './layers'
import { LiveList } from './live-list'
import * as markers from './markers'
import { TimedNight } from './night'
import { applyControlEffect, withId } from './online-sync'
import { insideMap, pointInRing } from './placement'
import { Queue } from './queue'
import { createRemain } from './remains'
import { orderByHeight, Scan } from './scan'
import { fadeOwnShots } from './shot-fade'
import { Steering } from './steering'
import * as lifecycle from './world-lifecycle'

/** Rolls once, even for an empty list. What it returns may be dying. */
function randomOf<T>({ items }: { items: readonly T[] }): T | undefined {
  // For an empty list the range is 0 to -1. Whatever index that yields, no item is there, so the
  // caller gets undefined.
  return items[Utils.randomIntegerWithRange(0, items.length - 1)]
}

const isAlive = (unit: { isDead(): boolean }) => !unit.isDead()
const isAliveAndPoisoned = (enemy: EnemyController) => !enemy.isDead() && enemy.isPoisoned()

/**
 * The battle world: the characters, everything else that is in play, and the ways to create and find it. Between two
 * battles its lists are empty, it has no characters and it creates nothing. All positions are world positions.
 */
export class BattleObjectManager extends IdCounters {
  /** What abilities, summons and weapons set off: explosions, thunder, arrows and so on. */
  readonly shots = { ...creators }

  /**
   * Timers and screens can outlast the battle that started them. The tutorial's `goOn`, for one,
   * reads this before it touches anything else.
   */
  hasWorld = false
  layers: BattleLayers | null = null
  /**
   * Parallel to `_charaControllers`: the same index must mean the same player in both.
   */
  _charaNodes: readonly Node[] = []
  _charaControllers: readonly CharaController[] = []
  /**
   * Starts empty; a player without an entry counts as not aiming.
   */
  _charaAimTime: boolean[] = []
  followers: readonly CharaFollowers[] = []
  nightViews: readonly NightView[] = []

  readonly _bulletObjs = new LiveList<BulletController>()
  readonly _lootObjs = new LiveList<LootController>()
  readonly _enemyObjs = new LiveList<EnemyController>()
  readonly _minionObjs = new LiveList<MinionController>()
  readonly _enemyBulletObjs = new LiveList<EnemyBulletController>()
  /**
   * The same list objects as the fields above, not a second set. `dealDelete` walks only this
   * array, so a list left out of it would never drop its deleted objects.
   */
  readonly lists = [this._bulletObjs, this._lootObjs, this._enemyObjs, this._minionObjs, this._enemyBulletObjs]
  /**
   * Enemies that wait for `updateCollision`, which turns to them once the hits are done.
   */
  readonly _createEnemyParamQueue = new Queue<CreateEnemyParam>()

  /**
   * Renewed only by `updateEnemys`. Between two scans it can name enemies that have died since.
   */
  readonly scan = new Scan()
  readonly camera = new FollowCamera()
  steering = new Steering()
  night = new TimedNight()

  /**
   * Kept by hand through the add and reduce methods, not derived from `_lootObjs`. The end of the
   * day waits in its collect phase until this is 0 or less, so an add without its reduce would
   * hold the day there.
   */
  _expLootNum = 0
  _heartLootNum = 0
  _treasureLootNum = 0
  _remainObjNum = 0
  _needStopAttack = false
  /** First hits of either player's summoning staff that have failed since its last summon. */
  _minionStaffFailSummonCount = 0

  // Building and releasing, in the order of the calls
  initBattleCanvasNodes(layers: BattleLayers): void {
    lifecycle.takeLayers(this, layers)
  }
  initNightNode(views: readonly NightView[]): void {
    this.nightViews = views
  }
  initCharaNode(charaNodes: readonly Node[], followers: readonly CharaFollowers[]): void {
    lifecycle.takeCharacters(this, charaNodes, followers)
  }
  initBattleGame(cameraNode: Node, callback?: () => void): void {
    lifecycle.buildWorld(this, cameraNode)
    // Runs before this method returns, when the world has been built, so it may already use it.
    callback?.()
  }
  activateChara(): void {
    commands.activate(this)
  }
  /**
   * At the end of a day `keepLoot` is true except after a treasure mini game, and `dealMagnet`
   * follows at once to draw in what was kept.
   */
  clearAllObj(keepLoot = false): void {
    lifecycle.endAllObjects(this, keepLoot)
  }
  endEnemyAttacks(): void {
    lifecycle.endEnemyAttacks(this)
  }
  releaseAll(): void {
    lifecycle.releaseWorld(this)
  }

  // The passes of a logic frame, in their order
  dealDelete(): void {
    // The one place where the lists shrink during play. It has its own pass so that no other walk
    // is under way when items move up.
    for (let i = 0; i < this.lists.length; i++) this.lists[i].compact()
  }
  updateCollision(): void {
    const { hitTime } = FrameManager.Instance
    // A frame without hit time skips the collisions but still creates the waiting enemies. Player
    // 0 gives the x to work from, or 0 if there is no character.
    if (hitTime > 0) CollisionSap.Instance.update(hitTime, this.getCharaNode(0)?.worldX ?? 0)
    // After the collisions, so an enemy created here is not hit before the next collision pass.
    enemies.createQueuedEnemies(this)
  }
  updateLootCheker(dt: number): void {
    LootExpChecker.Instance.logicUpdate(dt)
  }
  updateEnemys(): void {
    // Replaces the answers of `getNearestEnemyObj`, `getCurScreenEnemyNum` and the other scan
    // queries. Until this has run they describe the previous scan.
    this.scan.update(this)
  }
  checkObjLayers(): void {
    orderByHeight(this._enemyObjs.items)
    orderByHeight(this._minionObjs.items)
  }
  updateOthers(dt: number): void {
    this.camera.update(dt, this._charaControllers)
    commands.autoAim(this)
    this.steering.coolDown(dt)
    this.night.update(dt)
    fadeOwnShots(this, dt)
  }

  // The characters
  getCharaNode(index: number): Node | undefined {
    // Undefined for an index without a character, for example player 1 in a solo battle or anyone
    // between two battles.
    return this._charaNodes[index]
  }
  getCharaController(index: number): CharaController | undefined {
    return this._charaControllers[index]
  }
  getNearestCharaController(worldPos: XY): CharaController | undefined {
    return commands.nearestLivingChara(this, worldPos)
  }
  getPlayersDistance(): number {
    const nodes = this._charaNodes
    // With fewer than two characters the distance is 0, which also reads as standing on the same
    // spot. Characters at (0, 0) and (300, 400) are 500 apart.
    return nodes.length < 2 ? 0 : Vec2.distance(nodes[0], nodes[1])
  }
  /** @public */
  isCharaMoving(index: number): boolean {
    return this.getCharaController(index)?.isMoving() ?? false
  }
  checkMoveChara(dt: number, index: number, input: InputPressing): void {
    this.steering.move(dt, index, input)
  }
  sprintChara(index: number): void {
    commands.sprint(this, index)
  }
  emojiChara(index: number): void {
    commands.emoji(this, index)
  }
  aimChara(index: number, worldPos: XY): void {
    commands.aim(this, index, worldPos)
  }
  aimCharaForce(index: number, worldPos: XY): void {
    commands.aimEvenIfBlind(this, index, worldPos)
  }
  attackChara(index: number, button: AttackButtonType): void {
    // A press during a pause is dropped, not kept for later.
    if (!GameManager.Instance.isBattlePause()) this.getCharaController(index)?.attack(button)
  }
  /** @public */
  setCharaActivated(index: number, isActive: boolean): void {
    this.getCharaController(index)?.setCharaLogicActive(isActive)
  }
  setCharaSpMoveSpeed(index: number, speed: number): void {
    this.getCharaController(index)?.setCharaSpMoveSpeed(speed)
  }
  playCharaDuangAnim(index: number): void {
    TweenManager.Instance.playDuangAnim(this.getCharaNode(index))
  }
  switchPlayersPos(): void {
    commands.switchPlaces(this)
  }
  updateCharaInfoUIPos(index: number, worldPos: XY): void {
    placeFollowers(this, index, worldPos)
  }
  /** @public */
  updateAimDirectionPos(index: number): void {
    placeAimMarker(this, index)
  }
  setCharaAimTime(index: number): void {
    // Holds until `clearCharaAimTargetNode`; no time runs out here.
    this._charaAimTime[index] = true
  }
  clearCharaAimTargetNode(index: number): void {
    // Ends what `setCharaAimTime` began. It only lowers the flag and touches no node.
    this._charaAimTime[index] = false
  }
  isInCharaAimTime(index: number): boolean {
    return this._charaAimTime[index] ?? false
  }
  setNeedStopAttack(stop: boolean): void {
    this._needStopAttack = stop
  }

  // Skills. One without a record or a class gets no controller and acts only when something else fires it.
  createCharaSkillController(index: number, skillId: number, level: number): ReturnType<typeof createPlayerSkill> {
    const owner = this.getCharaController(index)
    const skill = BattleConfigDataManager.Instance.getSkillData(skillId)
    // Null has three causes: no such character, no record for the id, or no class for the skill.
    // Callers must take it as a skill without a controller, not as a failure.
    return owner && skill ? createPlayerSkill(owner, skill, level, index) : null
  }
  createEnemySkillController(owner: Creature, skillId: number): ReturnType<typeof createEnemySkill> {
    const skill = BattleConfigDataManager.Instance.getEnemySkillData(skillId)
    return skill ? createEnemySkill(owner, skill) : null
  }
  createCharaConsumptionController(index: number, consumptionId: number): ConsumptionController | null {
    const owner = this.getCharaController(index)
    const item = BattleConfigDataManager.Instance.getConsumptionData(consumptionId)
    // The item comes first from the config, so an unknown id gives null even for a living owner.
    return owner && item ? new ConsumptionController(owner, item) : null
  }
  useConsumption(index: number, consumptionId: number): void {
    const item = BattleConfigDataManager.Instance.getConsumptionData(consumptionId)
    // Fires at once at level 1 without a `ConsumptionController`, so no cooldown or supply is
    // looked at here. An unknown id does nothing.
    if (item) this.createBullet(index, item.getConsumptionSkillId(), 1)
  }

  // Attacks
  /** One attack of a weapon or skill. */
  createBullet(index: number, skillId: number, level: number, ...extra: CastArgument[]): void {
    // The extra arguments travel on as one array, in the order given, and their meaning depends on
    // the skill.
    castSkill(index, skillId, level, extra)
  }
  /** Turns any enemy skill into its pattern. The day's script passes no attacker. */
  createEnemyBullet(damage: number, enemy: Creature | null, skillData: SkillData): void {
    createEnemyBullet(damage, enemy, skillData)
  }

  // What the last scan found
  getNearestEnemyObj(index: number): EnemyController | undefined {
    // Undefined when the player has no scan entry. The enemy may have died since the scan, so
    // check `isDead` where that matters.
    return this.scan.enemyOf[index]?.target
  }
  /** @public */
  getNearestEnemyDistancePow(index: number): number {
    // Squared: compare it with the square of a range, for example 90000 for a reach of 300. Unlike
    // the query above it needs an entry for the player and throws without one.
    return this.scan.enemyOf[index].distancePow
  }
  getNearestEnemyBulletObj(index: number): EnemyBulletController | undefined {
    return this.scan.enemyBulletOf[index]?.target
  }
  getMinionNearestEnemyObj(minionId: number): EnemyController | null {
    // Keyed by the minion's id, not by a player's index. A minion that the last scan did not match
    // gets null.
    return this.scan.enemyOfMinion.get(minionId) ?? null
  }
  getCurScreenEnemyNum(): number {
    return this.scan.onScreen.length
  }
  selectCurScreenEnemyPos(): Vec2 | null {
    // One pick and no second try: if the picked enemy has died since the scan, the answer is null
    // even though others on the screen are alive.
    const [enemy] = Utils.randomPick(this.scan.onScreen, 1)
    return enemy && !enemy.isDead() ? enemy.node.worldPosition : null
  }
  getCurBleedEnemyNum(): number {
    // A count from the last scan, so bleeding that starts or stops later in the frame does not
    // show yet. `getCurPoisonedEnemyNum`, by contrast, counts afresh at each call.
    return this.scan.bleedingCount
  }
  getCurFreezedEnemyNum(): number {
    return this.scan.frozenCount
  }

  // Queries over the lists; those who died in this frame are still in them
  getAllEnemy(): readonly EnemyController[] {
    return this._enemyObjs.items
  }
  getEnemyNum(): number {
    // Counts the dying as well. The collect phase at the end of a day relies on this number
    // reaching 0, which for the last enemy happens only when `dealDelete` has dropped it.
    return this._enemyObjs.length
  }
  getMinionNum(): number {
    return this._minionObjs.length
  }
  getCurMinionNum(): number {
    // Unlike `getMinionNum` it leaves out the dying: with five in the list and two of them dead,
    // this gives 3 and that gives 5.
    return this._minionObjs.count(isAlive)
  }
  getCurPoisonedEnemyNum(): number {
    return this._enemyObjs.count(isAliveAndPoisoned)
  }
  getRandEnemyObj(): EnemyController | undefined {
    // Can return an enemy that is already dead. `signRandomEnemies` checks for that after each
    // pick.
    return randomOf(this._enemyObjs)
  }
  getRandMinionObj(): MinionController | undefined {
    return randomOf(this._minionObjs)
  }
  getRandEnemyObjNodeInRadius(worldPos: XY, radius: number): Node | null {
    // Nothing is rolled: the first enemy in list order within the radius is taken, and one exactly
    // at `worldPos` is passed over. So an enemy can ask from its own place without finding itself.
    return area.enemyNodeInRadius(this, worldPos, radius)
  }
  getNearestNoLightingChainedEnemyControllerInRadius(radius: number, from: Node): EnemyController | null {
    // Strictly within the radius, and a dying enemy can still be the answer.
    return area.nearestEnemy(this._enemyObjs.items, from, radius, (e) => !e.isLightingChained())
  }
  getNearestNoLightingChainedEliteEnemyControllerInRadius(
    radius: number,
    maxChained: number,
    from: Node,
  ): EnemyController | null {
    // The limit lies one above `maxChained`. With `maxChained` 0 an elite that holds 0 or 1 chains
    // is free and one with 2 is not, so two chains can share it.
    const isFree = (e: EnemyController) => e.isBossOrElite() && e.getLightningChainedNum() <= maxChained + 1
    return area.nearestEnemy(this._enemyObjs.items, from, radius, isFree)
  }
  getObjNode(): Node | undefined {
    return this.layers?.ObjNode
  }
  /** @public */
  getMouseFollowNode(): Node | undefined {
    return this.layers?.MouseFollowNode
  }
  getRandWorldPosAroundChara(index: number, minDistance = 100, spread = 1000): Vec2 | undefined {
    const chara = this.getCharaNode(index)
    // Without a character there is nothing to measure from, so the result is undefined and no
    // point is rolled. The map's bounds are applied last, to the finished point.
    return chara && insideMap(pointInRing(chara.worldPosition, { inner: minDistance, spread }))
  }
  getRandWorldPosInMap(minDistance = 0, spread = 1300): Vec2 {
    // Centred on the object layer, not on a character, so it also works for a player index that
    // does not exist. Before the layers are taken a fresh vector is the centre.
    return insideMap(pointInRing(this.getObjNode()?.worldPosition ?? new Vec2(), { inner: minDistance, spread }))
  }

  // Camera, settings and night
  getBattleCameraLogicWorldPos(out: Vec2): void {
    // Writes into the caller's vector, so nobody can move the camera by changing the result.
    out.copy(this.camera.position)
  }
  setBattleCameraNodeWorldPos(worldPos: XY): void {
    this.camera.jumpTo(worldPos)
  }
  isOptimizeMode(): boolean {
    return DataManager.Instance.isOptimizeModeOn()
  }
  // Both settings are read as they are needed, so a change holds at once and there is nothing to read anew.
  /** @public */
  resetOptimizeMode(): void {}
  /** @public */
  resetCameraSpeedMode(): void {}
  setNight(seconds: number): void {
    this.night.start(seconds)
  }
  setHurtNightCd(seconds: number): void {
    // Separate from `setNight`: it sets only the cooldown and starts no night.
    this.night.hurtCooldown = seconds
  }
  getHurtNightCd(): number {
    return this.night.hurtCooldown
  }

  // Counts
  addExpLoot(): void {
    // Each pickup that adds itself must reduce once when it goes, whichever way it goes. The same
    // holds for the hearts, treasures and remains below.
    this._expLootNum++
  }
  reduceExpLoot(): void {
    this._expLootNum--
  }
  getExpLootNum(): number {
    return this._expLootNum
  }
  addHeartLoot(): void {
    this._heartLootNum++
  }
  reduceHeartLoot(): void {
    this._heartLootNum--
  }
  getHeartLootNum(): number {
    return this._heartLootNum
  }
  addTreasureLoot(): void {
    this._treasureLootNum++
  }
  reduceTreasureLoot(): void {
    this._treasureLootNum--
  }
  getTreasureLootNum(): number {
    return this._treasureLootNum
  }
  addRemainObjNum(): void {
    this._remainObjNum++
  }
  reduceRemainObjNum(): void {
    this._remainObjNum--
  }
  getRemainObjNum(): number {
    return this._remainObjNum
  }

  // Whoever leaves play says so here and returns true from `needDeleted` from then on; `dealDelete` drops it from its list.
  deleteEnemy(_uid: number): void {
    // Takes nothing out at once, so an enemy may die in the middle of a walk over the list. The id
    // is not needed, since `needDeleted` tells which object has left.
    this._enemyObjs.noteDeleted()
  }
  deleteMinion(_uid: number): void {
    this._minionObjs.noteDeleted()
  }
  deleteBullet(_uid: number): void {
    this._bulletObjs.noteDeleted()
  }
  deleteLoot(_uid: number): void {
    this._lootObjs.noteDeleted()
  }
  deleteEnemyBullet(_uid: number): void {
    this._enemyBulletObjs.noteDeleted()
  }

  // Enemies and minions. The `real` operations also serve a guest that repeats the host's creation.
  createEnemy(param: CreateEnemyParam): void {
    // Returns no enemy, because the request need not be met at once. Whoever needs the enemy has
    // to find it in the list later.
    enemies.requestEnemy(this, param)
  }
  createEnemyGroup(count: number, param: CreateEnemyParam): void {
    // The whole group shares one `param` object, its `createWorldPos` included. For a place of its
    // own each enemy needs a separate `createEnemy`, as in the tutorial's `sendSlimes`.
    for (let i = 0; i < count; i++) this.createEnemy(param)
  }
  realCreateEnemy(param: CreateEnemyParam, uid: number | null = null): void {
    // The sync methods further down look objects up by this id. A guest must therefore pass the
    // host's, or later messages would not find the enemy; null means that none is prescribed.
    enemies.createEnemy(this, param, uid)
  }
  createAllBossCollsionBody(): void {
    // The `&&` serves as a condition; `eachLiving` ignores what the action returns.
    eachLiving(this._enemyObjs, (enemy) => enemy.isBoss() && enemy.createCollsionBody())
  }
  healAnyBoss(healer: EnemyController | null, skill: SkillData | null): void {
    area.healNearestBoss(this, healer, skill)
  }
  createMinion(index: number, type: MinionType, count: number, isSummon = true, center: XY | null = null): void {
    // The minion need not be in its list when this returns, so wait for it before using it.
    minions.requestMinions(index, type, count, isSummon, center)
  }
  createTotem(index: number, count: number, center: XY | null = null): void {
    minions.requestTotems(index, count, center)
  }
  realCreateMinion(param: CreateMinionParam, uid: number | null = null): void {
    minions.createMinion(param, uid)
  }

  // Pickups and marks on the ground
  createLoot(worldPos: XY, lootId: number, popOut: boolean, spParam = LootSpParam.NONE): void {
    loot.createLoot(this, worldPos, lootId, popOut, spParam)
  }
  instantiateLoot(
    worldPos: XY,
    entry: LootSingleData,
    popOut: boolean,
    popOutParams: readonly number[],
    spParam: LootSpParam,
  ): void {
    loot.instantiateLoot(this, { worldPos, entry, popOut, popOutParams, spParam })
  }
  createExtraMoney(index: number, count: number, worldPos: XY): void {
    loot.createExtraMoney(this, index, count, worldPos)
  }
  createTreasure(index: number, count: number, worldPos: XY | null = null): void {
    loot.createTreasure(this, index, count, worldPos)
  }
  createHealHeart(_index: number, count: number): void {
    // The player's index has no effect: hearts are made for the field, not for one player.
    loot.createHealHearts(this, count)
  }
  dealMagnet(): void {
    // Pulls every pickup, experience included. The day's end depends on that, since it waits until
    // no experience is left on the ground.
    for (const pickup of this._lootObjs.items) pickup.magnetToChara(true)
  }
  dealForceMagnet(): void {
    // Leaves experience lying and pulls all the rest.
    for (const pickup of this._lootObjs.items) if (pickup.getLootType() !== LootType.EXP) pickup.magnetToChara(true)
  }
  createRemainObj(type: BattleRemainType, worldPos: XY): void {
    createRemain(type, worldPos)
  }

  // Effects, warnings and flashes
  createEffect(index: number, type: EffectType, target: EffectTarget | null): void {
    createEffect(index, type, target)
  }
  createLineWarning(seconds: number, enemy: EnemyController, lane?: Lane): void {
    markers.lineWarning('BattleWarningLineController', seconds, enemy, lane)
  }
  createLineBigWarning(seconds: number, enemy: EnemyController, lane?: Lane): void {
    markers.lineWarning('BattleWarningLineBigController', seconds, enemy, lane)
  }
  createCircleWarning(
    seconds: number,
    size: number,
    worldPos: XY,
    callback: ((worldPos: Vec2) => void) | null = null,
    followEnemy: EnemyController | null = null,
  ): void {
    markers.circleWarning(seconds, size, worldPos, callback, followEnemy)
  }
  createBossWarning(seconds: number, worldPos: XY, callback: (() => void) | null = null): void {
    markers.bossWarning(seconds, worldPos, callback)
  }
  createCharaLevelUpEffect(index: number): void {
    markers.levelUpFlash(this.getCharaNode(index))
  }
  createCharaReviveEffect(index: number): void {
    markers.reviveFlash(this.getCharaNode(index))
  }
  createBlockBulletEffect(worldPos: XY): void {
    markers.blockFlash(worldPos)
  }
  createSummonEffect(worldPos: XY, callback: () => void): void {
    markers.summonFlash(worldPos, callback)
  }
  createMoveDustEffect(worldPos: XY): void {
    markers.moveDust(worldPos)
  }
  createSprintDustEffect(worldPos: XY, direction: XY): void {
    markers.sprintDust(worldPos, direction)
  }

  // On every living enemy, on behalf of a player
  dealDamageToAllEnemies(index: number, damage: number): void {
    // The walk already skips the dead, so `isAlive` lets through everyone it reaches. It is there
    // because `damageEnemies` requires a condition.
    area.damageEnemies(this, index, damage, isAlive)
  }
  dealDamageToAllSignedEnemies(index: number, damage: number): void {
    // The condition is asked when each enemy's turn comes, not for all beforehand, so an earlier
    // hit in the same walk can still change who qualifies.
    area.damageEnemies(this, index, damage, (e) => e.isSigning())
  }
  dealDamageToAllStunEnemies(index: number, damage: number): void {
    area.damageEnemies(this, index, damage, (e) => e.isStunned())
  }
  dealDamageToAllSlowEnemies(index: number, damage: number): void {
    area.damageEnemies(this, index, damage, (e) => e.isSlowed())
  }
  dealSolidDamageToAllEnemies(index: number, damage: number): void {
    // Goes round `damageEnemies` because it calls `solidDamaged` where that calls `damaged`.
    eachLiving(this._enemyObjs, (e) => e.solidDamaged(index, damage, true, HitType.DAMAGE_NORMAL))
  }
  shadowAttackToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.triggerShadowAttack(index))
  }
  triggerPoisonDamageToAllPoisonEnemies(): void {
    // `dealPoisoned` is reached only by those who are poisoned already; this poisons nobody new.
    eachLiving(this._enemyObjs, (e) => e.isPoisoned() && e.dealPoisoned())
  }
  triggerBleedDamageToAllBleedEnemies(): void {
    eachLiving(this._enemyObjs, (e) => e.isBleeded() && e.dealBleeded())
  }
  backPowerToAllEnemies(index: number, power: number): void {
    // The push starts from the player's character, so without one nothing moves.
    area.pushEnemiesBack(this, index, power)
  }
  slowToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.slowDown(index))
  }
  stunToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.stunned(index))
  }
  bleedToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.bleeded(index))
  }
  poisonToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.poisoned(index))
  }
  burnToAllEnemies(index: number): void {
    eachLiving(this._enemyObjs, (e) => e.burned(index))
  }
  /** On behalf of player 0. */
  dealBomb(damage: number): void {
    // Walks the plain list and not `eachLiving`, so `onBombHit` is also called on enemies that
    // have died in this frame.
    for (const enemy of this._enemyObjs.items) enemy.onBombHit(0, damage)
  }
  dealBombWhenBossShow(damage: number): void {
    this.dealBomb(damage)
  }
  isSignEffectType(type: EffectType): boolean {
    return SignType.includes(type)
  }
  createSignToRandomEnemies(index: number, count: number, sign: EffectType | null = null): void {
    // `count` is an upper limit. With four enemies and a count of 3 there are four tries; if two
    // of them land on enemies that have the sign already, only two are signed. Null rolls one sign
    // that all of them share.
    area.signRandomEnemies(this, index, count, sign)
  }
  signToAllEnemies(index: number, sign: EffectType | null = null): void {
    // With null the sign is rolled at the first living enemy and then kept for the rest. If nobody
    // lives, nothing is rolled.
    area.signAllEnemies(this, index, sign)
  }
  curseSignAccProgressToAllEnemies(_index: number, amount: number): void {
    // Enemies without a curse sign are passed over: progress is added to an existing one and never
    // starts one. The player's index plays no part.
    eachLiving(this._enemyObjs, (e) => e.getEffectCtr(EffectType.CURSE_SIGN)?.addProgress(amount))
  }

  // On every minion and at every heal heart
  healAllMinions(amount: number, isPercentage: boolean): void {
    // The flag changes what `amount` means, so the same number must not be carried over from one
    // kind of call to the other.
    eachLiving(this._minionObjs, (m) => (isPercentage ? m.healHpInPercentage(amount) : m.healHp(amount)))
  }
  damagedAllMinions(damage: number): void {
    // Anything below `MinDamage` is raised to it, so even a damage of 0 costs each living minion
    // something.
    area.hurtMinions(this, damage)
  }
  damagedAllMinionsByMaxHpAndKillHealMaxHp(index: number, rate: number, healRate: number): void {
    // A minion with 200 maximum hp and a rate of 0.1 takes 20. If two die of it and the player has
    // 100 maximum hp, a `healRate` of 0.025 heals 3 for each, rounded up from 2.5, so 6 in all.
    area.sacrificeMinions(this, index, rate, healRate)
  }
  createExplodeInAllHealHeartPos(index: number, count: number): void {
    // `count` is per heart: two hearts and a count of 3 make six explosions. The places are
    // gathered once at the call, so a heart picked up in between does not stop its remaining ones.
    area.explodeAtHealHearts(this, index, count)
  }
  summonMinionInAllHealHeartPos(index: number, count: number): void {
    // `count` is per heart here too. The places are listed before the first request, and the
    // hearts themselves stay on the ground.
    for (const place of area.healHeartPlaces(this)) this.createMinion(index, MinionType.NORMAL, count, true, place)
  }

  // What the other player's messages say; an id that nobody has is ignored
  syncOnlineCharaInfo(index: number, hp: number, shield: number, x: number, y: number): void {
    this.getCharaController(index)?.syncOnlineCharaInfo(hp, shield, x, y)
  }
  syncOnlineCharaRevive(index: number): void {
    this.getCharaController(index)?.revive()
  }
  syncOnlineEnemyInfo(uid: number, hp: number, x: number, y: number): void {
    // Goes to the day's roster and not straight to the enemy, unlike the minions' message below,
    // which looks its object up by id.
    BattleProcessManager.Instance.day.roster.hear(uid, hp, x, y)
  }
  syncOnlineEnemyTriggerSignEffect(uid: number, index: number, sign: EffectType): void {
    // Calls the `real` operation because the other side has already decided on the effect; here it
    // is only repeated.
    withId(this._enemyObjs.items, uid)?.realShowEffect(sign, true, index)
  }
  syncOnlineEnemyTriggerCtrlEffect(uid: number, index: number, type: CtrlEffectType, flag: number): void {
    applyControlEffect(withId(this._enemyObjs.items, uid), index, type, flag)
  }
  syncOnlineEnemyBossSkill(uid: number, comboList: readonly number[]): void {
    const enemy = withId(this._enemyObjs.items, uid)
    // Covers two cases at once: an id that nobody has gives undefined, which is no instance of
    // anything, and an ordinary enemy has no combo list to set.
    if (enemy instanceof EnemyBossController) enemy.syncComboList(comboList)
  }
  syncOnlineMinionInfo(uid: number, hp: number, x: number, y: number): void {
    withId(this._minionObjs.items, uid)?.syncOnlineMinionInfo(hp, x, y)
  }
}
