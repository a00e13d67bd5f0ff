import { remove, retain } from './lists'
import { reportError } from './runtime'

export type Handler = (...args: never[]) => unknown

interface Subscription {
  /** Null once it has ended. */
  handler: Handler | null
  owner: unknown
  once: boolean
}

const isLive = (subscription: Subscription) => subscription.handler !== null

/** The subscribers of one key. Leaving only marks an entry: thousands come and go, and nobody searches the list. */
class Channel {
  readonly inOrder: Subscription[] = []
  readonly byOwner = new Map<unknown, Subscription[]>()
  liveCount = 0
  emitDepth = 0

  find(handler: Handler, owner: unknown): Subscription | undefined {
    const owned = this.byOwner.get(owner)
    if (!owned) return undefined
    for (let i = 0; i < owned.length; i++) if (owned[i].handler === handler) return owned[i]
    return undefined
  }

  add(subscription: Subscription): void {
    const owned = this.byOwner.get(subscription.owner)
    if (owned) owned.push(subscription)
    else this.byOwner.set(subscription.owner, [subscription])
    this.inOrder.push(subscription)
    this.liveCount++
  }

  drop(subscription: Subscription): void {
    const owned = this.byOwner.get(subscription.owner) ?? []
    remove(owned, subscription)
    if (owned.length === 0) this.byOwner.delete(subscription.owner)
    // The entry may stay for long, and must not keep a closed screen in memory.
    subscription.handler = subscription.owner = null
    this.liveCount--
    this.tidy()
  }

  tidy(): void {
    if (this.emitDepth === 0 && this.inOrder.length > this.liveCount * 2) retain(this.inOrder, isLive)
  }
}

/**
 * Synchronous events, heard in order of subscription by the handlers present when `emit` began. One removed meanwhile
 * is skipped, a repeated registration counts once, and a handler that throws is logged while the rest run.
 */
export class Emitter<Key extends string = string> {
  private channels: Map<Key, Channel> | null = null

  on(key: Key, handler: Handler, owner?: unknown): void {
    this.subscribe(key, handler, owner, false)
  }

  once(key: Key, handler: Handler, owner?: unknown): void {
    this.subscribe(key, handler, owner, true)
  }

  off(key: Key, handler: Handler, owner?: unknown): void {
    const channel = this.channels?.get(key)
    const subscription = channel?.find(handler, owner)
    if (channel && subscription) channel.drop(subscription)
  }

  /** Ends every subscription of one owner. */
  offOwner(owner: unknown): void {
    for (const channel of this.channels?.values() ?? []) {
      for (const subscription of channel.byOwner.get(owner)?.slice() ?? []) channel.drop(subscription)
    }
  }

  offAll(): void {
    if (!this.channels) return
    for (const channel of this.channels.values())
      for (const subscription of channel.inOrder) subscription.handler = null
    this.channels = null
  }

  emit(key: Key, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    const channel = this.channels?.get(key)
    if (!channel) return
    const present = channel.inOrder.length
    channel.emitDepth++
    for (let i = 0; i < present; i++) {
      const subscription = channel.inOrder[i]
      const { handler, owner } = subscription
      if (!handler) continue
      if (subscription.once) channel.drop(subscription)
      try {
        ;(handler as (...args: unknown[]) => unknown).call(owner, a, b, c, d, e)
      } catch (error) {
        reportError(error)
      }
    }
    channel.emitDepth--
    channel.tidy()
  }

  /** The subscriptions of one key, or of all. */
  listenerCount(key?: Key): number {
    if (key !== undefined) return this.channels?.get(key)?.liveCount ?? 0
    let count = 0
    for (const channel of this.channels?.values() ?? []) count += channel.liveCount
    return count
  }

  protected subscribe(key: Key, handler: Handler, owner: unknown, once: boolean): void {
    this.channels ??= new Map()
    let channel = this.channels.get(key)
    if (!channel) {
      channel = new Channel()
      this.channels.set(key, channel)
    }
    if (!channel.find(handler, owner)) channel.add({ handler, owner, once })
  }
}
