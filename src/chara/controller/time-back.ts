/*
 * Records a character's place and hp at a steady interval and puts it back to the oldest record on
 * demand. The record stays fresh only while advance is called every frame; rewind reads it without
 * removing anything.
 */
import { PropertyType as P } from '@/data/vocab'
import { heal, stats, valueOf, world } from '@/effects'
import { Vec2 } from '@/engine'
import type { CharaController } from './chara-controller'
import { Countdown } from './countdown'

const SAMPLES = 10
const SAMPLE_INTERVAL = 0.3
const INVULNERABLE_SECONDS = 0.2

/** Where the character stood about three seconds ago, and with how much hp. */
export class TimeBack {
  private readonly samples: { place: Vec2; hp: number }[] = []
  private readonly nextSample = new Countdown()

  constructor(private readonly chara: CharaController) {}

  advance(dt: number): void {
    if (!this.nextSample.tick(dt)) return
    this.nextSample.left += SAMPLE_INTERVAL
    // Once ten samples are held, the oldest is taken out and refilled, so the list stays in time
    // order without new objects.
    const sample = (this.samples.length >= SAMPLES && this.samples.shift()) || { place: new Vec2(), hp: 0 }
    this.chara.node.getWorldPosition(sample.place)
    sample.hp = stats().getHp(this.chara._charaIndex)
    this.samples.push(sample)
  }

  rewind(): void {
    const oldest = this.samples.at(0)
    if (!oldest) return
    const player = this.chara._charaIndex
    this.chara.node.worldPosition = oldest.place
    // The sample's vector is refilled later, so the shot gets a copy.
    world().shots.createBackPowerBo(player, oldest.place.clone())
    heal(player, valueOf(player, P.SPRINT_CHANGE_TO_TIME_BACK) * (oldest.hp - stats().getHp(player)))
    world().createCharaReviveEffect(player)
    stats().setInvulnerable(true, INVULNERABLE_SECONDS)
  }
}
