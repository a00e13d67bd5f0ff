// What the second player lives through, alike on one machine and on two. It runs inside each copy of the game that takes
// part, and each act says who sees it: the machine that decides the field, the one that owns the player, or both.
import { runDodgeEffects } from '@/chara/effects/dodge'
import { BattleInputType, EffectType, MinionType, PropertyType as P, SignType } from '@/data/vocab'
import { stats, times, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Vec2 } from '@/engine'
import { BattleAnalysisManager, GameManager } from '@/managers'
import * as act from './acts'
import { PLAIN } from './builds'
import { loadDice, lucky } from './dice'
import { type Kit, type Line, makeUpAbility, removeOwnEffects } from './kit'

type Seer = 'field' | 'owner' | 'both'
type Act = readonly [second: number, seer: Seer, act: (life: SecondPlayer) => void]
export type Tally = Record<string, number>

/** Some of what other effects wait for. With lucky dice, the least chance is enough. */
const OWN: Kit = {
  skills: PLAIN.kit.skills,
  lines: [
    [P.ATTACK_ADD, 40],
    [P.MAX_HP_ADD, 100],
    [P.DEFENCE_ADD, 10],
    [P.CRIT_RATE_ADD, 0.01],
    [P.MULTI_CAST_RATE_ADD, 0.01],
    [P.LINKED_CAST_RATE_ADD, 0.01],
    [P.WILD_MAGIC_AGAIN, 0.01],
  ],
}
/** Only before the lethal hit, since nothing else would be blocked or hurt. */
const DODGE: Line = [P.DODGE_ADD, 0.01]

const PARTNER = 0
const SECOND = 1
export const FPS = 60
const INSTANCE = 1001
const SKILL_LEVEL = 3
const TOUGHS = 6
const LEAP = 50
const PLACES = [
  { x: 700, y: 540 },
  { x: 1000, y: 540 },
]
/** Little enough for the Mark that deals to its enemy what a player suffers. */
const LETHAL = 1000

const chara = () => act.charas()[SECOND]
const beside = (x: number, y: number): Vec2 => chara().node.worldPosition.add({ x, y })
const isTough = (enemy: EnemyController) => enemy.getMaxHp() > 100 * act.WEAK
const tough = () => act.enemies().filter(isTough)
const press = (player: number, type: BattleInputType, x = 0, y = 0) =>
  GameManager.Instance.dispatchBattleInput(player, type, x, y)

function gather(): void {
  for (let i = 0; i < TOUGHS; i++) act.send(act.WALKER, act.TOUGH, beside(90 * (i - 2.5), 220), 0)
  for (let i = 0; i < act.DAMAGE_TYPES.length; i++) act.send(act.WALKER, act.WEAK, beside(50 * (i - 6), -260), 0)
}

function afflictAll(): void {
  tough().forEach(act.afflictBy(SECOND))
}

function signAll(): void {
  for (const enemy of tough().slice(0, 2)) for (const sign of SignType) enemy.showSign(sign, SECOND)
}

function hitAll(): void {
  for (const enemy of tough()) act.hitWithEveryType(enemy, 20, SECOND)
}

const weak = () => act.enemies().filter((enemy) => !isTough(enemy))

function killTheWeak(): void {
  weak().forEach((enemy, i) => enemy.damaged(SECOND, 2 * act.WEAK, false, act.DAMAGE_TYPES[i]))
}

function knockIntoWall(): void {
  for (const enemy of tough()) {
    enemy.addBackPowerForce(SECOND, chara().node, 300)
    enemy.onWallCollision()
  }
}

/** Knocks have strewn them over the field, where shots would meet them by chance alone. */
function gatherAgain(someStandFirm: boolean): void {
  tough().forEach((enemy, i) => {
    enemy.setCanApplyBackPowerForce(i % 2 === 1 || !someStandFirm)
    enemy.node.worldPosition = beside(90 * (i - 2.5), 220)
  })
}

function placePartner(x: number): void {
  const place = beside(x, 0)
  act.charas()[PARTNER].node.setWorldPosition(place.x, place.y)
}

const ACTS: readonly Act[] = [
  [0, 'field', gather],
  [0.8, 'owner', (life) => life.setHp(0.5)],
  [1.4, 'both', afflictAll],
  [1.6, 'both', afflictAll],
  [1.7, 'both', hitAll],
  [1.8, 'field', signAll],
  [2, 'owner', () => press(SECOND, BattleInputType.Sprint)],
  [2.1, 'owner', () => press(SECOND, BattleInputType.Emoji)],
  [2.6, 'both', hitAll],
  [3, 'both', () => stats().heal(SECOND, 20)],
  [3.1, 'both', () => stats().gainShield(SECOND, 10)],
  [3.2, 'both', () => stats().unsourcedDamage(SECOND, 10)],
  [3.3, 'field', () => act.dropLoot(SECOND, [act.COIN, act.HEART])],
  [3.6, 'both', () => stats().blockSet(SECOND)],
  [
    4,
    'both',
    () =>
      tough()
        .slice(0, 1)
        .forEach((enemy) => chara().onCollision(enemy)),
  ],
  [4.4, 'both', () => chara().damaged(30, tough()[0])],
  [4.6, 'both', () => runDodgeEffects(chara().trigger)],
  [4.8, 'both', knockIntoWall],
  [5.2, 'both', () => world().createMinion(SECOND, MinionType.NORMAL, 2)],
  [5.3, 'field', () => weak().forEach((enemy) => enemy.showSign(EffectType.EXPLODE_SIGN, SECOND))],
  [5.5, 'both', killTheWeak],
  [6, 'owner', (life) => life.setHp(1)],
  [6.3, 'both', () => stats().heal(SECOND, 50)],
  [6.5, 'owner', (life) => life.setHp(0.5)],
  [6.6, 'both', () => act.charas()[PARTNER].damaged(10, tough()[0])],
  [6.8, 'both', () => stats().heal(PARTNER, 10)],
  [7, 'field', () => press(PARTNER, BattleInputType.Sprint)],
  [7.2, 'field', () => press(PARTNER, BattleInputType.Emoji)],
  [7.4, 'field', () => placePartner(30)],
  // Otherwise a step decides who of the two gets the loot.
  [7.7, 'field', () => placePartner(-500)],
  [7.8, 'owner', () => press(SECOND, BattleInputType.Move, 1)],
  [9, 'owner', () => press(SECOND, BattleInputType.Move)],
  [9, 'both', () => gatherAgain(true)],
  [9.2, 'owner', () => press(SECOND, BattleInputType.Attack)],
  [9.4, 'both', () => times(5, () => world().createMinion(SECOND, MinionType.NORMAL, 1))],
  [10.6, 'owner', () => press(SECOND, BattleInputType.Attack)],
  [10.8, 'owner', (life) => life.setHp(0.1)],
  [11, 'both', () => chara().damaged(5, tough()[0])],
  [11.2, 'both', () => gatherAgain(false)],
  [11.3, 'owner', (life) => life.learnToDodge()],
  [11.4, 'owner', (life) => life.setHp(0.1)],
  [11.4, 'both', () => chara().damaged(LETHAL, tough()[0])],
  [12, 'owner', () => chara().revive()],
  [12.2, 'field', () => act.dropLoot(SECOND, [act.TREASURE])],
  [13.2, 'both', act.endDay],
]
export const LIFE_SECONDS = 13.5

export class SecondPlayer {
  private frame = 0
  private luck = 0
  private readonly tally: Tally = {}
  private readonly last: Tally = {}
  private place: Vec2 | null = null
  private dodgeId = 0

  /** Which of the two machines this is; a second local player has both. */
  constructor(private readonly sees: { readonly field: boolean; readonly owner: boolean }) {
    // The same picks at any moment, since the two machines do everything a little apart.
    loadDice(lucky, () => this.luck)
    // An online player has clicked through the menus.
    GameManager.Instance.isUsingMouse = () => false
  }

  /** Begins a new run. Another luck picks other enemies, places and skills. */
  equip(kits: readonly Kit[], luck: number): void {
    this.luck = luck
    world().clearAllObj(false)
    stats().initCharaInfo(INSTANCE)
    removeOwnEffects()
    const all = [OWN, ...kits]
    const ids = all.map(({ lines = [] }) => makeUpAbility(lines))
    this.dodgeId = makeUpAbility([DODGE])
    if (!this.sees.owner) return
    for (const { skills = [] } of all) for (const id of skills) stats().buySkill(SECOND, id, true, SKILL_LEVEL)
    for (const id of ids) stats().buyInventory(SECOND, id, true)
  }

  startDay(): void {
    this.frame = 0
    this.place = null
    for (const table of [this.tally, this.last]) for (const name in table) delete table[name]
    act.startEmptyDay()
    act.holdFire()
    act.charas().forEach(({ node }, player) => node.setWorldPosition(PLACES[player].x, PLACES[player].y))
  }

  step(): void {
    this.frame++
    for (const [second, seer, happen] of ACTS)
      if (Math.round(second * FPS) + 1 === this.frame && (seer === 'both' || this.sees[seer])) happen(this)
    if (this.sees.field) this.lookAtField()
    if (this.sees.owner) this.lookAtPlayer()
  }

  /** Neither a heal nor a wound. */
  setHp(share: number): void {
    this.last.hp = Math.ceil(share * stats().getMaxHp(SECOND))
    stats().getCharaData(SECOND).forceSetHp(this.last.hp)
  }

  learnToDodge(): void {
    stats().buyInventory(SECOND, this.dodgeId, true)
  }

  end(): Tally {
    return { ...this.tally }
  }

  private lookAtField(): void {
    const analysis = BattleAnalysisManager.Instance
    this.follow('damage', analysis.getAllAccDamage(SECOND))
    this.follow('damage by the partner', analysis.getAllAccDamage(PARTNER))
    this.follow('hp of the partner', stats().getHp(PARTNER))
    this.follow('coins of the partner', stats().getCurMoney(PARTNER))
    this.lasts('summons', world()._minionObjs.length)
    for (const enemy of act.enemies()) {
      const { freeze, stun, horror, slow, burn, bleed, poison } = enemy.life
      for (const status of [freeze, stun, horror, slow, burn, bleed, poison])
        if (status.on) this.lasts('statuses on enemies', 1)
      this.lasts('marks', enemy.getSigningNum())
      this.lasts('knock-back', enemy.getBackPowerForce().length() / 1000)
    }
  }

  private lookAtPlayer(): void {
    this.follow('hp', stats().getHp(SECOND))
    this.noteLeap(chara().node.worldPosition)
    this.follow('shield', stats().getShield(SECOND))
    this.follow('coins', stats().getCurMoney(SECOND))
    this.follow('soul', stats().getCurInfluence(SECOND))
    this.lasts('frenzy', Number(chara().isCrazy()))
    this.lasts('block', Number(stats().getHasBlock(SECOND)))
  }

  /** Nobody walks that far in a frame. */
  private noteLeap(place: Vec2): void {
    if (this.place && Vec2.distance(place, this.place) > LEAP) this.add('leaps', 1)
    this.place = place
  }

  /** Ups and downs count apart, or a heal would hide a wound. */
  private follow(name: string, value: number): void {
    const change = value - (this.last[name] ?? value)
    this.last[name] = value
    if (change !== 0) this.add(`${change > 0 ? 'more' : 'less'} ${name}`, Math.abs(change))
  }

  private lasts(name: string, amount: number): void {
    if (amount !== 0) this.add(`seconds of ${name}`, amount / FPS)
  }

  private add(name: string, amount: number): void {
    this.tally[name] = (this.tally[name] ?? 0) + amount
  }
}
