/*
 * Plays a short show in which a character or a weapon is revealed before the cards. revealNode
 * builds the hidden tree, and setInfo wakes it, fills in the hero and the caption, and starts the
 * timeline. That runs through charge for 0.85 s, shine for 0.2 s and a retreat of 0.35 s to the
 * resting place, 1.4 s in all. The steps find their nodes by name, so the names in revealNode and
 * the lookups must change together.
 */
import { CommonIconType } from '@/data/vocab'
import { Component, type Node, node, tween, use } from '@/engine'
import { LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { charaFigure } from '@/ui/common/figures'
import { fadeTo, icon, itemIcon, popIn, ribbon, setText, spin, squash, stampDown, type Tone } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'

/** A character who rises to a class, or a weapon that evolves. */
export type Reveal = { classLevel: number; roleId: number } | { skillId: number; level: number }

/**
 * Times the wobble and the sparks, and also the delay before the burst, so these cannot drift
 * apart.
 */
export const CHARGE_SECONDS = 0.85
const SHINE_SECONDS = 0.2
const RETREAT_SECONDS = 0.35
const SPARKS = 12
const SPARK_REACH = 420

interface Place {
  x: number
  y: number
  scale: number
}

/** The show before the cards: the hero gathers light, bursts, and steps aside to watch. */
export class SkillSelectExtraAnim extends Component {
  rest: Place = { x: 0, y: 0, scale: 1 }

  /**
   * Meant for one call on a fresh node: the figure or icon is added to the hero and nothing is
   * cleared first.
   */
  setInfo(reveal: Reveal): void {
    this.node.active = true
    const hero = this.node.at('Hero')
    let captionKey: TextKey = 'select_reveal_evo'
    // Only the class variant has a roleId, so its presence tells the two kinds of reveal apart.
    if ('roleId' in reveal) {
      captionKey = `select_reveal_class_${reveal.classLevel}`
      const figure = hero.addChild(charaFigure(reveal.roleId, { y: -40, scale: 2.6 })).get(CharaUIObj)
      figure.setClickable(false)
      figure.setShadowShow(false)
    } else {
      hero
        .addChild(itemIcon(240))
        .get(CommonIconNode)
        .setIcon(reveal.skillId, CommonIconType.Skill, { level: reveal.level })
    }
    setText(this.node.at('Banner/Label'), LanguageManager.Instance.getText(captionKey))
    this.charge()
    tween(this.node)
      .delay(CHARGE_SECONDS)
      .call(() => this.shine())
      .delay(SHINE_SECONDS)
      .to(RETREAT_SECONDS, { ...this.rest }, 'sineInOut')
      .start()
  }

  private charge(): void {
    const hero = this.node.at('Hero')
    popIn(hero)
    // The shaking grows with the progress t: at 0.5 the swing is at most 3.5 degrees, at the end
    // at most 7.
    const onUpdate = (_: Node, t: number) => (hero.angle = 7 * t * Math.sin(60 * t))
    // The wobble does not end at zero, as 7 * sin(60) is about -2.1 degrees, so the final set puts
    // the hero upright and back to full size.
    tween(hero).to(CHARGE_SECONDS, { scale: 0.8 }, { onUpdate }).set({ scale: 1, angle: 0 }).start()
    const sparks = this.node.at('Sparks')
    tween(sparks).to(CHARGE_SECONDS, { scale: 0.1, angle: 200 }, 'sineIn').start()
    fadeTo(sparks, 255)
  }

  /**
   * The burst. The sparks that charge has drawn in to a tenth of their size fly out again with the
   * flash, and both fade during the retreat.
   */
  private shine(): void {
    const [light, flash, sparks] = ['Light', 'Flash', 'Sparks'].map((name) => this.node.at(name))
    light.active = flash.active = true
    popIn(light)
    spin(light.at('Beams'), -12)
    squash(this.node.at('Hero'))
    stampDown(this.node.at('Banner'))
    for (const burst of [flash, sparks]) {
      tween(burst).to(RETREAT_SECONDS, { scale: 1.8 }, 'quadOut').start()
      fadeTo(burst, 0, RETREAT_SECONDS)
    }
  }
}

/** Hidden until its `SkillSelectExtraAnim` starts; it plays at `x` and ends at `rest`. */
export function revealNode(tone: Tone, rest: Place, x = 0): Node {
  // Twelve rays stand 30 degrees apart. Even ones carry their spark at 420 and odd ones at 294,
  // which gives two rings.
  const sparks = Array.from({ length: SPARKS }, (_, index) =>
    node(
      'Ray',
      { angle: (360 * index) / SPARKS },
      icon('Spark', 'sparkle', 72, { x: SPARK_REACH * (index % 2 ? 0.7 : 1), color: tone.light }),
    ),
  )
  return node(
    'SkillSelectExtraAnim',
    { x, y: 20, active: false, with: [use(SkillSelectExtraAnim, { rest })] },
    node(
      'Light',
      { active: false },
      icon('Beams', 'glow', 460, { color: `${tone.light}66` }),
      icon('Disc', 'disc', 300, { color: `${tone.face}88` }),
    ),
    node('Sparks', { opacity: 0 }, sparks),
    node('Hero'),
    ribbon('Banner', '', { y: -200, fontSize: 44, tone, active: false }),
    icon('Flash', 'disc', 420, { active: false }),
  )
}
