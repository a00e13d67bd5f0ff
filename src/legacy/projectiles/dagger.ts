import { EffectType, HitType } from '@/data/vocab'
import { attackShare } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { clamp, lerp, Vec2 } from '@/engine'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { livePicture } from '../compat/borrowed-icons'
import { Quarry } from './quarry'
import { StandingBullet } from './timed-bullet'

export interface DaggerParam {
  /** Each tick of the bleeding, as a multiple of the attack. */
  damageMulti: number
  /** Seconds between two ticks. */
  cooldown: number
  totalTime: number
  skillLevel: number
  /** A share by which the ticks are raised. */
  hurtAdditon?: number
}

const RAISED = { place: new Vec2(-112.585, 100.31), angle: -200.944 }
const STRUCK = { place: new Vec2(-31.657, 27.442), angle: -160.051 }
/** In seconds. */
export const STAB = { hit: 0.4, wait: 0.28, turn: 0.15, fade: 0.05, blood: 0.45, armorBreak: 0.25 }
const DAGGER_SCALE = 0.4
const ARMOR_BREAK_LEVEL = 5

const place = new Vec2()
const share = (value: number) => clamp(value, 0, 1)

/** A stab that is staged on one enemy. It has no body, and ends with its pictures. */
export class BulletDaggerController extends StandingBullet {
  private quarry: Quarry | null = null
  private readonly icon = new HeldPicture((frame) => {
    if (frame) this.spriteAt('Dagger').frame = frame
  })

  protected override begin(): void {
    this.clearCollsionBody()
    this.live(Infinity)
    this.setMaxDamageCount(0)
  }

  /** Right after `initParam`. */
  stab(target: EnemyController, param: DaggerParam): void {
    const quarry = new Quarry(target)
    this.quarry = quarry
    for (const picture of this._picture.node.children) {
      picture.setScale(target.getScaleRate() * (picture.name === 'Dagger' ? DAGGER_SCALE : 1))
    }
    this.showOnly('Dagger')
    this.pose()
    this.at(STAB.hit, () => {
      this.showOnly('Sprite')
      quarry.enemy?.damaged(this._charaIndex, this.record?.getDamageCount() ?? 0, true)
      if (quarry.enemy) setBleed(quarry.enemy, this._charaIndex, param)
    })
    this.at(STAB.hit + STAB.blood, () => {
      if (param.skillLevel === ARMOR_BREAK_LEVEL && quarry.enemy) this.showOnly('ArmorBreak')
      else this.startDead()
    })
    this.at(STAB.hit + STAB.blood + STAB.armorBreak, () => this.startDead())
  }

  setDaggerIcon(id: number): void {
    this.icon.show(livePicture(`module/equip/equip_atlas/equip_6_${id}/spriteFrame`))
  }

  override move(dt: number): void {
    // The node of a dead enemy goes back to its pool.
    if (this.quarry?.enemy) super.move(dt)
    this.pose()
  }

  override onDestroy(): void {
    super.onDestroy()
    this.icon.release()
  }

  private showOnly(name: string): void {
    for (const picture of this._picture.node.children) picture.active = picture.name === name
  }

  private pose(): void {
    const age = this._lifedTime
    const { node, tint } = this.spriteAt('Dagger')
    node.position = place.copy(RAISED.place).lerp(STRUCK.place, share((age - STAB.wait) / (STAB.hit - STAB.wait)))
    node.angle = lerp(RAISED.angle, STRUCK.angle, share(age / STAB.turn))
    tint.a = 255 * share(Math.min(age, STAB.hit - age) / STAB.fade)
  }
}

/** The live bleeding has a strength and a pace of its own, so the dagger deals its ticks itself. */
function setBleed(enemy: EnemyController, owner: number, param: DaggerParam): void {
  const { damageMulti, cooldown, totalTime, hurtAdditon = 0 } = param
  const damage = attackShare(owner, damageMulti * (1 + hurtAdditon))
  const ticks = cooldown > 0 ? Math.floor(totalTime / cooldown) : 0
  enemy.showEffect(EffectType.BLEED, true, owner)
  enemy.lease.battleTimer(() => enemy.showEffect(EffectType.BLEED, enemy.isBleeded(), owner), totalTime)
  for (let tick = 1; tick <= ticks; tick++) {
    enemy.lease.battleTimer(() => enemy.damaged(owner, damage, true, HitType.DAMAGE_BLEED), tick * cooldown)
  }
}
