/*
 * Holds one character's state and is the way in to everything done with it. Most methods pass the
 * controller to functions in the neighbouring modules, which read and write its fields directly.
 * Activation sets the player index and opens the gate for `tick`; from then on frames, collisions
 * and battle events drive the character. State that lasts one day sits in `today` and `timeBack`,
 * which are replaced as whole objects when a day begins, so reach them through the controller each
 * time and don't keep a reference. Handlers that receive a player index act only for their own
 * player.
 */
import { CollisionObj } from '@/battle/world/collision-obj'
import { EventKey, ObjGroup, ObjMask, PropertyType as P, type SkillRange, type SkillType } from '@/data/vocab'
import { type CharaTrigger, holds, runRows, stats, valueOf, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { HitCooldowns } from '@/enemies/body/hit-cooldowns'
import { type Node, Vec2, type XY } from '@/engine'
import type { Subscription } from '@/events'
import { AudioManager, BattleProcessManager, EventManager, GameManager } from '@/managers'
import { runAttackEffects } from '../effects/attack'
import { afterShieldBreak } from '../effects/bump-and-shield-break'
import { CharaClocks } from '../effects/clocks'
import { dayEnd } from '../effects/day-end'
import { Odometer } from '../effects/distance'
import { runEmoteEffects } from '../effects/emote'
import { runHurtEffects } from '../effects/hurt'
import { Auras } from '../looks/auras'
import { Figure } from '../looks/figure'
import { Hands } from '../looks/hands'
import type { CharaSkillCommonController } from '../skills/common-skill'
import * as contact from './contact'
import { Countdown } from './countdown'
import { startCrazy } from './crazy'
import * as damage from './damage'
import { activate, startDay } from './day-start'
import * as life from './death-and-revival'
import { emote } from './emote'
import { addEnergy, FULL_ENERGY } from './energy'
import { Forces } from './forces'
import { InputRecord } from './input-record'
import { adoptPeerState } from './mirror'
import * as movement from './move'
import { CharaPickController } from './pick-controller'
import { SkillSet } from './skill-set'
import { sprint, sprintCost } from './sprint'
import { tick } from './tick'
import { TimeBack } from './time-back'
import { Today } from './today'

/** One player's character on the field. Its numbers live in `CharaDataManager`; here it moves, fights and falls. */
export class CharaController extends CollisionObj {
  override _group = ObjGroup.CHARA
  override _mask = ObjMask.CHARA

  _charaIndex = 0
  /** It mirrors the online peer's character. */
  _isOnlineChara = false
  /**
   * Cleared together with `departure` on activation and at each day start, so a reader has to
   * expect null.
   */
  _onlineWorldPos: Vec2 | null = null
  /** The place from which this machine has moved the copy, and how many reports may still come from there. */
  departure: { readonly place: Vec2; reports: number } | null = null
  timeToReport = 0
  /**
   * A placeholder until activation puts in the real player. Effects that need more data get a
   * spread copy with fields added, so this shared object stays as it is.
   */
  trigger: CharaTrigger = { player: 0, chara: this }

  today = new Today()
  timeBack = new TimeBack(this)
  readonly clocks = new CharaClocks()

  /** The last move input that was not zero. */
  readonly moveDirection = new Vec2(1, 0)
  readonly aimDirection = new Vec2(1, 0)
  readonly forces = new Forces()
  readonly odometer = new Odometer()
  readonly inputRecord = new InputRecord(this)
  distanceSinceDust = 0
  _needMove = false
  /**
   * `moveDirection` keeps its last value when the character stops, so whether it walks has to be
   * asked here.
   */
  _isMoving = false
  _energy = FULL_ENERGY

  readonly skills = new SkillSet(this)
  _bladeAttackCount = 0
  _weapon111SplitAdd = 0
  /**
   * Changes only through the add and reset methods below. Replacing `today` doesn't touch it, so a
   * streak can run on from one day to the next.
   */
  private _lotteryContinusLowCount = 0

  /**
   * Contacts are keyed by enemy id here and by bullet id in `shotHits`. With two separate records,
   * an enemy and a bullet that happen to have the same id don't share a cooldown.
   */
  readonly enemyHits = new HitCooldowns()
  readonly shotHits = new HitCooldowns()
  /**
   * Belongs with `_isCrazy`: starting and ending the state set both. It lies outside `today`, so
   * the day start has to end the state explicitly.
   */
  readonly crazyTime = new Countdown()
  readonly allDeadCheck = new Countdown()
  _isCrazy = false
  /**
   * While this is true, `takeDamage` leaves out the flinch and the cry. The matching seconds are
   * in `today.invulnerability`.
   */
  _isInvulnerable = false
  _needBeDamagedEffect = false
  /**
   * True from the first contact with the partner until `today.partnerTouch` has run out. It
   * separates a new bump from one that goes on.
   */
  _isCollisonOtherChara = false
  _isDead = false
  /**
   * Revival is due at 1. Without a bonus each emote of the partner adds 0.14, so seven give 0.98
   * and the eighth completes it; fading between emotes makes it take longer.
   */
  _reviveProcess = 0

  /**
   * This and the next three fields are filled in `onLoad`, hence the `!`. Activation uses all
   * four, so it must come after loading.
   */
  figure!: Figure
  hands!: Hands
  auras!: Auras
  pickBox!: CharaPickController
  private _isActivated = false

  override onLoad(): void {
    this.figure = new Figure(this.node)
    this.hands = new Hands(this.node)
    this.auras = new Auras(this.node)
    this.pickBox = this.node.get(CharaPickController, 'PickNode')
  }

  override onEnable(): void {
    // The methods are handed over unbound, so `this` has to go along as their owner. The same
    // owner lets `onDisable` drop all the subscriptions with one call.
    for (const [event, handler] of this.handlers()) EventManager.Instance.on(event, handler, this)
    super.onEnable()
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.offOwner(this)
  }

  override onDestroy(): void {
    this.hands.drop()
    super.onDestroy()
  }

  override logicUpdate(dt: number): void {
    // Frames before activation or during a pause are dropped, not saved up: no time passes for the
    // character's countdowns in them.
    if (this._isActivated && !GameManager.Instance.isBattlePause()) tick(this, dt)
  }

  override onGamePause(): void {
    // Holding back `tick` doesn't reach the figure and the auras, so they are paused and resumed
    // separately.
    this.figure.setPaused(true)
    this.auras.setPaused(true)
  }

  override onGameResume(): void {
    this.figure.setPaused(false)
    this.auras.setPaused(false)
  }

  override onCollision(other: CollisionObj): void {
    contact.collide(this, other)
  }

  activateChara(player: number): void {
    activate(this, player)
  }

  setCharaLogicActive(flag: boolean): void {
    // Gates `tick` and, through `isOwn`, the handlers that check the player. Day changes,
    // level-ups and property refreshes are handled whatever the flag says.
    this._isActivated = flag
  }

  /** No movement goes by a special speed. */
  setCharaSpMoveSpeed(_speed: number): void {}

  getCharaIndex(): number {
    return this._charaIndex
  }

  getImageNode(): Node {
    return this.figure.image
  }

  getCharaPickController(): CharaPickController {
    return this.pickBox
  }

  isAnyOperateInDay(): boolean {
    return this.today.hasOperated
  }

  // Moving

  /** `direction` has length 1, or 0 for none. */
  setMoveDirection(direction: XY): void {
    movement.steer(this, direction)
  }

  getCurMoveDirection(): Readonly<Vec2> {
    // Hands out the live vector, not a copy: a caller that keeps it will see later turns. It still
    // points somewhere when the character stands.
    return this.moveDirection
  }

  aim(worldPoint: XY): void {
    movement.aimAt(this, worldPoint)
  }

  getCurAimDirection(): Readonly<Vec2> {
    return this.aimDirection
  }

  isMoving(): boolean {
    return this._isMoving
  }

  playIdleAnim(): void {
    movement.setMoving(this, false)
  }

  addBackPowerForce(from: Node, power: number): void {
    movement.knockAway(this, from, power)
  }

  sprint(): void {
    sprint(this)
  }

  isSprinting(): boolean {
    // There is no separate flag. A sprint lasts exactly as long as its force has a component other
    // than zero.
    return this.forces.sprint.x !== 0 || this.forces.sprint.y !== 0
  }

  hasEnoughSprintEnergy(): boolean {
    return this._energy >= sprintCost(this._charaIndex)
  }

  addEnergyPercentage(fraction: number): void {
    // The fraction is of the full energy, not of what is left: 0.25 adds a quarter of
    // `FULL_ENERGY`, and the day start passes 1.
    addEnergy(this, FULL_ENERGY * fraction)
  }

  emoji(): void {
    emote(this)
  }

  isEmojing(): boolean {
    return this.today.emoting.isRunning
  }

  afterEmojiEffect(): void {
    runEmoteEffects(this.trigger)
  }

  getInputRecordStr(): string {
    return this.inputRecord.text
  }

  syncOnlineCharaInfo(hp: number, shield: number, x: number, y: number): void {
    adoptPeerState(this, hp, shield, x, y)
  }

  // Fighting

  /** Fires every weapon and skill that is ready, whichever button was pressed. */
  attack(_button?: number): void {
    this.skills.attack()
  }

  /** Without a skill it is an empty attack: one that only has an attack's effects. */
  _afterAttackEffect(type: SkillType, range: SkillRange, skillId = 0): void {
    // The spread makes a new object for each attack, so `type`, `range` and `skillId` don't leak
    // into the shared trigger.
    runAttackEffects({ ...this.trigger, type, range, skillId })
  }

  reduceSkillCd(skillId: number, fraction: number): void {
    // A skill the character doesn't have is passed over silently.
    this.skills.byId.get(skillId)?.reduceCd(fraction)
  }

  castLastSkill(): void {
    this.skills.castLastAgain()
  }

  triggerLinkedCast(causeSkillId: number): void {
    this.skills.castLinked(causeSkillId)
  }

  getSkillCtrMap(): ReadonlyMap<number, CharaSkillCommonController> {
    return this.skills.byId
  }

  getSkillCtrById(skillId: number): CharaSkillCommonController | null {
    return this.skills.byId.get(skillId) ?? null
  }

  realSetSkillCurse(skillIds: readonly number[]): void {
    this.skills.curse(skillIds)
  }

  triggerCrazy(): void {
    startCrazy(this)
  }

  isCrazy(): boolean {
    return this._isCrazy
  }

  useWeapon111SplitAdd(): number {
    // Reading uses the splits up: with 3 stored, the first call returns 3 and the next returns 0.
    // The value is saved before the field is cleared, so call this only when the splits will
    // really be fired.
    const splits = this._weapon111SplitAdd
    this._weapon111SplitAdd = 0
    return splits
  }

  getLotteryContinusLowCount(): number {
    return this._lotteryContinusLowCount
  }

  addLotteryContinusLowCount(): void {
    this._lotteryContinusLowCount++
  }

  resetLotteryContinusLowCount(): void {
    this._lotteryContinusLowCount = 0
  }

  getFatalWildMagicCd(): number {
    // This pair and the four money pairs below read and write countdowns in `today`, in seconds. A
    // setter overwrites what is left, even with a shorter time, and a value set on one day is gone
    // the next.
    return this.today.fatalWildMagic.left
  }

  setFatalWildMagicCd(seconds: number): void {
    this.today.fatalWildMagic.left = seconds
  }

  getLuckyTriggerMoneyCd(): number {
    return this.today.luckyMoney.left
  }

  setLuckyTriggerMoneyCd(seconds: number): void {
    this.today.luckyMoney.left = seconds
  }

  getGoldenSwordCreateMoneyCd(): number {
    return this.today.goldenSwordMoney.left
  }

  setGoldenSwordCreateMoneyCd(seconds: number): void {
    this.today.goldenSwordMoney.left = seconds
  }

  getThunderCreateMoneyCd(): number {
    return this.today.thunderMoney.left
  }

  setThunderCreateMoneyCd(seconds: number): void {
    this.today.thunderMoney.left = seconds
  }

  getLethalCreateMoneyCd(): number {
    return this.today.lethalMoney.left
  }

  setLethalCreateMoneyCd(seconds: number): void {
    this.today.lethalMoney.left = seconds
  }

  // Being hurt

  damaged(
    amount: number,
    enemy?: EnemyController | null,
    bullet?: EnemyBulletController | null,
    share = true,
    flash = true,
  ): boolean {
    // `share` set to false keeps minions and the partner out of it. The partner's part of a hit
    // arrives this way, which stops two players from passing the same damage back and forth.
    return damage.takeDamage(this, amount, { enemy, bullet }, { isShared: share, isFelt: flash })
  }

  unsourcedDamaged(amount: number): boolean {
    // Goes through the contact module and not straight to `takeDamage`, because some players may
    // dodge even damage that has no attacker.
    return contact.receiveSelfDamage(this, amount)
  }

  dealDamagedEffect(
    amount: number,
    enemy?: EnemyController | null,
    bullet?: EnemyBulletController | null,
    fromPartner = false,
  ): void {
    runHurtEffects({ ...this.trigger, damage: amount, enemy, bullet, fromPartner })
  }

  recoverHp(): void {
    damage.regenerate(this)
  }

  isDead(): boolean {
    return this._isDead
  }

  revive(): void {
    // Does nothing for a living character, so the day start can call it without asking first.
    life.revive(this)
  }

  addReviveProgress(): void {
    life.receiveHelp(this)
  }

  dealDead(): void {
    // Runs when the fall has finished and then again every 5 seconds while the character stays
    // dead, so the check has to bear being repeated.
    BattleProcessManager.Instance.checkShowDeadView()
  }

  // Events

  private handlers(): Subscription[] {
    return [
      [EventKey.UPGRADE_SKILL, this.onSkillUpgrade],
      [EventKey.ENTER_NEXT_DAY, this.onEnterNextDay],
      [EventKey.END_THIS_DAY, this.onEndThisDay],
      [EventKey.CHARA_RESET_INVULNERABLE_TIME, this.onSetInvulnerabel],
      [EventKey.CHARA_SHIELD_BREAK, this.onShieldBreak],
      [EventKey.BLOCK_OBTAIN, this.onBlockObtain],
      [EventKey.BLOCK_USE, this.onBlockUse],
      [EventKey.EXP_UP, this.onExpUp],
      [EventKey.CHARA_HP_CHANGE, this.onHpChange],
      [EventKey.PROPERTY_REFRESH, this.onPropertyRefresh],
      [EventKey.INVENTORY_SELECT, this.onInventorySelect],
    ]
  }

  /** The player index is not set before the character is activated. */
  private isOwn(player: number): boolean {
    // The index alone would not do: it reads 0 before activation, which is also a real player's
    // index, so an inactive character would answer to events of player 0.
    return this._isActivated && player === this._charaIndex
  }

  private onSkillUpgrade(player: number, skillId: number): void {
    if (this.isOwn(player)) this.skills.learn(skillId)
  }

  private onEnterNextDay(): void {
    // The event names no player; each character starts its own day.
    startDay(this)
  }

  private onEndThisDay(): void {
    runRows(dayEnd, this.trigger)
  }

  private onSetInvulnerabel(seconds: number): void {
    this._isInvulnerable = true
    // A shorter grant never cuts a longer one: with 3 seconds left, a new grant of 1 second keeps
    // 3. Grants don't add up either.
    this.today.invulnerability.left = Math.max(seconds, this.today.invulnerability.left)
  }

  private onShieldBreak(player: number): void {
    if (this.isOwn(player)) runRows(afterShieldBreak, this.trigger)
  }

  private onBlockObtain(player: number): void {
    if (!this.isOwn(player)) return
    // The aura is asked before it is switched on, so the sound marks the step from no block to a
    // block. Further blocks gained on top of it are silent.
    if (!this.auras.showsBlock) AudioManager.Instance.playSound('magic_cast_shield_create')
    this.auras.showBlock(true)
  }

  /** Every spent charge is heard, also while the bubble stays for further ones. */
  private onBlockUse(player: number): void {
    if (!this.isOwn(player)) return
    // Must come before the next line, which may hide the bubble and with it the sign that there
    // was one to break.
    if (this.auras.showsBlock) AudioManager.Instance.playSound('magic_cast_shield_break')
    this.auras.showBlock(stats().getHasBlock(player))
  }

  private onExpUp(_gain: number, _exp: number, _needed: number, _level: number, levelledUp: boolean): void {
    // The event carries no player index, so the effect appears at this character whoever gained
    // the experience.
    if (levelledUp) world().createCharaLevelUpEffect(this._charaIndex)
  }

  private onInventorySelect(): void {
    world().createCharaLevelUpEffect(this._charaIndex)
  }

  private onHpChange(player: number, hp: number): void {
    // Death and waking both hang on this announcement. An hp above 0 wakes a dead character
    // without the push and the revive effect that `revive` adds.
    if (this.isOwn(player)) life.followHp(this, hp)
  }

  onPropertyRefresh(): void {
    // Cooldowns, slipperiness and the trail are derived from properties and kept until the next
    // refresh, so a changed property shows here only after the event. Activation calls this
    // directly to get the first values.
    this.skills.refreshCooldowns()
    this.forces.isSlippery = valueOf(this._charaIndex, P.MOVE_CHANGE_TO_FORCE) !== 0
    this.auras.showTrail(holds(this._charaIndex, P.SPRINT_CHANGE_TO_TIME_BACK))
  }
}
