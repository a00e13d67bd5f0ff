import { KelInstantiate } from '@/app/assets/instantiate'
import { Utils } from '@/core/utils'
import { easings, type Node, Opacity, tween, Vec2, type XY } from '@/engine'
import { BattleObjectManager } from '@/managers'

const FADE_IN_SECONDS = 0.2
const BURST = { seconds: 0.3, min: 50, max: 200 }
const HOMING_SECONDS = 1
/** From here on a soul shrinks into its taker: at full size it would sit on the face for half of its flight. */
const ABSORB_DISTANCE = 70

const scratch = new Vec2()

function anyDirection(): Vec2 {
  const direction = new Vec2(Utils.randomWithRangeNoLogic(-1, 1), Utils.randomWithRangeNoLogic(-1, 1))
  return direction.isZero() ? direction.set(1, 0) : direction
}

/** The souls that leave a fallen enemy and home in on a player. They fly on through a pause. */
export class SoulFlights {
  private readonly idle: Node[] = []

  constructor(private readonly template: Node) {}

  launch(player: number, worldPos: XY, randomDirection: boolean): void {
    const chara = BattleObjectManager.Instance.getCharaNode(player)
    const soul = this.idle.pop() ?? this.makeSoul()
    soul.active = true
    soul.setScale(1)
    soul.worldPosition = worldPos
    const direction = randomDirection ? anyDirection() : soul.position.subtract(chara ?? soul)
    const burstPoint = direction.normalize().scale(Utils.randomWithRangeNoLogic(BURST.min, BURST.max)).add(soul)
    const homeIn = (_: Node, ratio: number) => {
      if (!chara) return
      soul.position = scratch.copy(soul).lerp(chara, easings.sineIn(ratio))
      soul.setScale(Math.min(1, Vec2.distance(soul, chara) / ABSORB_DISTANCE))
    }
    tween(soul.get(Opacity)).set({ opacity: 0 }).to(FADE_IN_SECONDS, { opacity: 255 }).start()
    tween(soul)
      .to(BURST.seconds, { position: burstPoint }, 'sineOut')
      .to(HOMING_SECONDS, {}, { onUpdate: homeIn })
      .call(() => this.putAway(soul))
      .start()
  }

  private makeSoul(): Node {
    const soul = KelInstantiate(this.template)
    soul.setParent(this.template.parent)
    return soul
  }

  private putAway(soul: Node): void {
    soul.active = false
    soul.get(Opacity).opacity = 0
    this.idle.push(soul)
  }
}
