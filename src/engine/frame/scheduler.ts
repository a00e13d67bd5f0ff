import { runtime } from '../core/runtime'
import { Roster } from './roster'

/** Rounding must not cost a frame: thirty steps of 1/60 s are half a second. */
export const TIME_EPSILON = 1e-9

interface TaskOwner {
  readonly running: boolean
  tasks: Set<Task> | null
}

export interface Task {
  owner: TaskOwner
  callback: () => void
  remaining: number
  /** Null for a task that fires once. */
  interval: number | null
  bornInFrame: number
}

/** The delayed calls of components. They stand while their owner is disabled, and all of them at time scale 0. */
class Scheduler {
  timeScale = 1
  private readonly tasks = new Roster<Task>((task, dt) => this.advance(task, dt))

  get size(): number {
    return this.tasks.size
  }

  add(owner: TaskOwner, callback: () => void, delay: number, interval: number | null): void {
    const task = { owner, callback, remaining: delay, interval, bornInFrame: runtime.frame }
    owner.tasks ??= new Set()
    owner.tasks.add(task)
    this.tasks.join(task)
  }

  /** Without a callback, all tasks of the owner. */
  cancel(owner: TaskOwner, callback?: () => void): void {
    if (!owner.tasks?.size) return
    for (const task of owner.tasks) if (!callback || task.callback === callback) this.end(task)
  }

  tick(dt: number): void {
    if (this.timeScale > 0) this.tasks.pass(dt * this.timeScale)
  }

  private advance(task: Task, dt: number): void {
    if (this.timeScale === 0 || !task.owner.running || task.bornInFrame === runtime.frame) return
    task.remaining -= dt
    if (task.remaining > TIME_EPSILON) return
    if (task.interval === null) this.end(task)
    else task.remaining = Math.max(0, task.remaining + task.interval)
    task.callback.call(task.owner)
  }

  private end(task: Task): void {
    task.owner.tasks?.delete(task)
    this.tasks.leave(task)
  }
}

export const scheduler = new Scheduler()
