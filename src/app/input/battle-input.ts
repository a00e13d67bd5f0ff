import {
  type ActionFunction,
  AttackButtonType,
  BattleInputType,
  Const,
  EventKey,
  FuncButtonType as Func,
} from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, clamp, Vec2 } from '@/engine'
import { BattleObjectManager, BattleProcessManager, EventManager, GameManager, NetworkManager } from '@/managers'
import type { InputController } from './input-controller'
import { InputPressing } from './input-pressing'

type Effect = (held: InputPressing, player: number, value1: number, value2: number) => void

/** Units a second that the aim stick moves the cursor. */
const AIM_SPEED = 800
const ATTACK_SLOTS = [AttackButtonType.MAIN, AttackButtonType.SUB, AttackButtonType.SP1, AttackButtonType.SP2]

/** A direction input names its direction by the number of the function. */
const DIRECTION_FLAGS: Partial<
  Record<number, 'isPressingUp' | 'isPressingDown' | 'isPressingLeft' | 'isPressingRight'>
> = {
  [Func.UP]: 'isPressingUp',
  [Func.DOWN]: 'isPressingDown',
  [Func.LEFT]: 'isPressingLeft',
  [Func.RIGHT]: 'isPressingRight',
}

const vectorOrNone = (x: number, y: number) => (x === 0 && y === 0 ? null : new Vec2(x, y))

const EFFECTS: Partial<Record<BattleInputType, Effect>> = {
  [BattleInputType.Move]: (held, _player, x, y) => (held.isPressingMove = vectorOrNone(x, y)),
  [BattleInputType.Aim]: (held, _player, x, y) => (held.isPressingAim = vectorOrNone(x, y)),
  [BattleInputType.Mouse]: (held, _player, x, y) => (held.isPressingMouse = vectorOrNone(x, y)),
  [BattleInputType.Direction]: (held, _player, direction, pressed) => {
    const flag = DIRECTION_FLAGS[direction]
    if (flag) held[flag] = pressed > 0
  },
  [BattleInputType.Attack]: (_held, player) => GameManager.Instance.switchAutoAttack(player),
  [BattleInputType.Sprint]: (_held, player) => BattleObjectManager.Instance.sprintChara(player),
  [BattleInputType.Emoji]: (_held, player) => BattleObjectManager.Instance.emojiChara(player),
} satisfies Record<Exclude<BattleInputType, BattleInputType.Empty>, Effect>

/** The functions that are a single press, and how screens such as the tutorial hear of them. */
const ACTIONS: Partial<Record<Func, { type: BattleInputType; event?: EventKey }>> = {
  [Func.SPRINT]: { type: BattleInputType.Sprint, event: EventKey.BUTTON_SPRINT_INPUT },
  [Func.EMOJI]: { type: BattleInputType.Emoji },
  [Func.ATTACK]: { type: BattleInputType.Attack, event: EventKey.BUTTON_ATTACK_INPUT },
} satisfies Record<ActionFunction, unknown>

/** Keeps what each player holds down, on either machine, and hands it to the battle world once a logic frame. */
export class BattleInput {
  readonly held = Array.from({ length: Const.MAX_PLAYER }, () => new InputPressing())
  private readonly aimPoint = new Vec2()

  constructor(private readonly input: InputController) {}

  /** An input made on this machine. Releases come here outside a battle too, or the next one would begin walking. */
  dispatch(player: number, type: BattleInputType, value1 = 0, value2 = 0): void {
    if (GameManager.Instance.isInBattle() && BattleProcessManager.Instance.isOnline()) {
      NetworkManager.Instance.sendBattleInput(player, type, value1, value2)
    }
    this.apply(player, type, value1, value2)
  }

  /** The values may come from the other machine, so anything that is no input is ignored. */
  apply(player: number, type: BattleInputType, value1: number, value2: number): void {
    if (!Number.isInteger(player) || !Number.isInteger(type)) return
    if (!Number.isFinite(value1) || !Number.isFinite(value2)) return
    if (this.held[player]) EFFECTS[type]?.(this.held[player], player, value1, value2)
  }

  pressAction(player: number, func: Func): void {
    const action = ACTIONS[func]
    if (action && GameManager.Instance.isBattleInputLive()) this.dispatch(player, action.type)
    if (action?.event) EventManager.Instance.emit(action.event)
  }

  logicUpdate(dt: number): void {
    const game = GameManager.Instance
    const run = BattleProcessManager.Instance
    const world = BattleObjectManager.Instance
    if (!game.isInBattle()) return
    for (let player = 0; player < run.getPlayerNum(); player++) {
      // The computer partner follows the switches and the aim of player 0.
      const source = run.isCpuPlayer() ? 0 : player
      world.checkMoveChara(dt, player, this.held[source])
      if (game.isAutoAttack(source))
        for (let i = 0; i < ATTACK_SLOTS.length; i++) world.attackChara(player, ATTACK_SLOTS[i])
      if (!game.isBattleInputPause() && !game.isAutoAim(source)) this.aimByHand(player, source, dt)
    }
  }

  private aimByHand(player: number, source: number, dt: number): void {
    const cursor = this.input.cursors[source]?.node
    const stick = this.held[source].isPressingAim
    if (!cursor) return
    if (stick && player === source) {
      cursor.x = clamp(cursor.x + stick.x * dt * AIM_SPEED, -CANVAS_WIDTH / 2, CANVAS_WIDTH / 2)
      cursor.y = clamp(cursor.y + stick.y * dt * AIM_SPEED, -CANVAS_HEIGHT / 2, CANVAS_HEIGHT / 2)
    }
    const point = this.input.uiCamera.worldToScreen(cursor.getWorldPosition(this.aimPoint), this.aimPoint)
    BattleObjectManager.Instance.aimChara(player, this.input.battleCamera.screenToWorld(point, point))
  }
}
