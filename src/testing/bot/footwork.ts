import type { CharaController } from '@/chara/controller/chara-controller'
import { range } from '@/data/range'
import { BattleInputType, LootType } from '@/data/vocab'
import { Vec2, type XY } from '@/engine'
import { BattleObjectManager, BattleProcessManager, CharaDataManager, GameManager } from '@/managers'
import { fightsInMelee } from './appraisal'
import { emoteAtFallen, fallenPartnerOf } from './companions'
import { type Danger, Dangers } from './dangers'
import { FRAMES_PER_SECOND } from './day-watch'

/** A quick human's reaction: it looks and decides five times a second, and holds its course in between. */
const FRAMES_BETWEEN_LOOKS = 12
const SECONDS_BETWEEN_LOOKS = FRAMES_BETWEEN_LOOKS / FRAMES_PER_SECOND
/** The moments at which each course is judged. The later ones count less, since there is time to change one's mind. */
const OUTLOOK = [
  { seconds: 0.1, weight: 1 },
  { seconds: 0.2, weight: 1 },
  { seconds: 0.35, weight: 0.7 },
  { seconds: 0.5, weight: 0.4 },
  { seconds: 0.75, weight: 0.2 },
]
const COURSES = [new Vec2(), ...range(0, 15).map((step) => new Vec2().setBearing(22.5 * step))]
const DASH = { distance: 200, seconds: 0.16, cost: 0.4 }
/** The room that it likes to have around its body, and how deep in a circle counts as a second hit. */
const ELBOW_ROOM = 90
const DEPTH = 150
/** From the body of its quarry. */
const REACH = { melee: 130, ranged: 330 }
/** What 100 units of distance are worth, in hits. */
const PULL = { quarry: 0.08, coin: 0.05, prize: 0.15, partner: 0.3, wall: 0.12 }
const WALL_ROOM = 350
const WANTS_HEART_BELOW = 0.75

/** A place to be within `reach` of. */
interface Goal {
  readonly place: XY
  readonly reach: number
  readonly pull: number
}

interface Sight {
  readonly start: Vec2
  readonly speed: number
  readonly radius: number
  readonly dangers: readonly Danger[]
  readonly goals: readonly Goal[]
}

/** Steers a character as a good player does: it tries every course in its head, and takes the safest that gets it somewhere. */
export class Footwork {
  private readonly dangers = new Dangers()
  private frame = 0
  private wantsDash = false

  constructor(private readonly player: number) {}

  act(): void {
    const game = GameManager.Instance
    const chara = BattleObjectManager.Instance.getCharaController(this.player)
    if (!chara || chara.isDead() || !game.isBattleInputLive()) return
    // A dash follows the last step, so it comes a frame after the turn.
    if (this.wantsDash) game.dispatchBattleInput(this.player, BattleInputType.Sprint)
    this.wantsDash = false
    if (this.frame++ % FRAMES_BETWEEN_LOOKS !== 0) return

    emoteAtFallen(this.player)
    const sight = this.look(chara)
    const walk = bestCourse(sight, false)
    const dash = walk.cost > DASH.cost && chara.hasEnoughSprintEnergy() ? bestCourse(sight, true) : walk
    this.wantsDash = dash.cost + DASH.cost < walk.cost
    const { course } = this.wantsDash ? dash : walk
    game.dispatchBattleInput(this.player, BattleInputType.Move, course.x, course.y)
  }

  private look({ node }: CharaController): Sight {
    const start = node.worldPosition
    const fallen = fallenPartnerOf(this.player)
    return {
      start,
      speed: CharaDataManager.Instance.getMoveSpeed(this.player),
      radius: node.box.width / 2,
      dangers: this.dangers.look(start, SECONDS_BETWEEN_LOOKS),
      goals: fallen
        ? [{ place: fallen.node.worldPosition, reach: 0, pull: PULL.partner }]
        : [...this.quarry(), ...this.pickup(start)],
    }
  }

  private quarry(): Goal[] {
    const world = BattleObjectManager.Instance
    const enemy = world.getAllEnemy().find((one) => one.isBoss()) ?? world.getNearestEnemyObj(this.player)
    if (!enemy || enemy.isDead()) return []
    const reach = enemy.node.box.width / 2 + (fightsInMelee(this.player) ? REACH.melee : REACH.ranged)
    return [{ place: enemy.node.worldPosition, reach, pull: PULL.quarry }]
  }

  /** The one that is most worth the way. Hearts are left lying until they are needed. */
  private pickup(start: Vec2): Goal[] {
    const wantsHeart = CharaDataManager.Instance.getPercentHp(this.player) < WANTS_HEART_BELOW
    const goals = BattleObjectManager.Instance._lootObjs.items
      .filter((loot) => !loot.needDeleted() && (wantsHeart || loot.getLootType() !== LootType.HP))
      .map((loot) => ({
        place: loot.node.worldPosition,
        reach: 0,
        pull: loot.getLootType() === LootType.EXP ? PULL.coin : PULL.prize,
      }))
    const effort = ({ place, pull }: Goal) => Vec2.distance(place, start) / pull ** 2
    return goals.length > 0 ? [goals.reduce((best, goal) => (effort(goal) < effort(best) ? goal : best))] : []
  }
}

function bestCourse(sight: Sight, dashes: boolean): { course: Vec2; cost: number } {
  return COURSES.filter((course) => !(dashes && course.isZero()))
    .map((course) => ({ course, cost: costOf(sight, course, dashes) }))
    .reduce((best, plan) => (plan.cost < best.cost ? plan : best))
}

/** In hits to be expected. */
function costOf(sight: Sight, course: Vec2, dashes: boolean): number {
  const place = new Vec2()
  let cost = 0
  for (const { seconds, weight } of OUTLOOK) {
    const dashed = dashes ? DASH.distance * (1 - Math.exp(-seconds / DASH.seconds)) : 0
    place.copy(sight.start).addScaled(course, sight.speed * seconds + dashed)
    BattleProcessManager.Instance.resetPosByMapSize(place)
    cost += weight * (riskAt(sight, place, seconds) + detourAt(sight, place) - detourAt(sight, sight.start))
  }
  return cost
}

function riskAt(sight: Sight, { x, y }: XY, seconds: number): number {
  let risk = 0
  for (const { place, velocity, radius, weight } of sight.dangers) {
    const [dx, dy] = [place.x + velocity.x * seconds - x, place.y + velocity.y * seconds - y]
    const gap = Math.sqrt(dx * dx + dy * dy) - radius - sight.radius
    if (gap < 0) risk += weight * (1 - gap / DEPTH)
    else if (gap < ELBOW_ROOM) risk += (weight / 2) * (1 - gap / ELBOW_ROOM) ** 2
  }
  return risk
}

/** How far a place is from the goals, and how near to being cornered. */
function detourAt({ goals }: Sight, place: XY): number {
  const { minX, maxX, minY, maxY } = BattleProcessManager.Instance.map
  const cramped = (room: number) => Math.max(0, WALL_ROOM - room) * PULL.wall
  let detour = cramped(Math.min(place.x - minX, maxX - place.x)) + cramped(Math.min(place.y - minY, maxY - place.y))
  for (const goal of goals) detour += Math.max(0, Vec2.distance(place, goal.place) - goal.reach) * goal.pull
  return detour / 100
}
