import { Countdown } from './countdown'

export type Cooldown = 'hurtMoney' | 'dodgeMoney'

/** A character's state that starts afresh with each day. */
export class Today {
  hasOperated = false
  /** Dodges and blocks. */
  avoidedHits = 0
  emotes = 0
  skillCasts = 0
  damageTowardCoins = 0
  /** Extra power for the next sprint only. */
  nextSprintBonus = 0

  /** The once-a-day rows that have acted. */
  readonly spentRows = new Set<symbol>()

  readonly regeneration = new Countdown(1)
  readonly invulnerability = new Countdown()
  readonly partnerTouch = new Countdown()
  readonly autoEmote = new Countdown()
  readonly emoteRepeat = new Countdown()

  private readonly waits: Countdown[] = []
  /** While it runs, contacts are dropped whole; invulnerability only spares the hp. */
  readonly contactImmunity = this.wait()
  readonly selfDodge = this.wait()
  readonly emoteCooldown = this.wait()
  readonly emoting = this.wait()
  readonly fatalWildMagic = this.wait()
  readonly luckyMoney = this.wait()
  readonly goldenSwordMoney = this.wait()
  readonly thunderMoney = this.wait()
  readonly lethalMoney = this.wait()
  readonly hurtMoney = this.wait()
  readonly dodgeMoney = this.wait()

  /** Advances the countdowns that only block something and need no action at their end. */
  advanceWaits(dt: number): void {
    for (let i = 0; i < this.waits.length; i++) this.waits[i].tick(dt)
  }

  private wait(): Countdown {
    const countdown = new Countdown()
    this.waits.push(countdown)
    return countdown
  }
}
