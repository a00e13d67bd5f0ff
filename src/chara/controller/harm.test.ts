/*
 * Checks what damage, death, revival and a new day do to a character's hp, shield and looks. The
 * tests boot a quiet field through a shared helper, cause harm by an enemy or directly through the
 * stats, and let the runner pass game time before they look. Several expected values sit just on
 * either side of a limit, so a change of timing or reach shows up here first.
 */
import { describe, expect, it, vi } from 'vitest'
import { EventKey, InstanceDifficulty, PropertyType as P } from '@/data/vocab'
import { KeyCode, Opacity } from '@/engine'
import { AudioManager, BattleProcessManager, CharaDataManager, DataManager } from '@/managers'
import { bootQuietField, jumpToDay, standEnemy } from '@/testing'
import { type Build, chara, grant, listen, stripBuilds } from '@/testing/chara-fixtures'

const stats = () => CharaDataManager.Instance

/**
 * Builds are stripped and invulnerability is lifted after the boot, so that a hit takes its plain
 * amount from the hp.
 */
async function exposed(options: Parameters<typeof bootQuietField>[0] = {}) {
  const runner = await bootQuietField(options)
  stripBuilds()
  stats().setInvulnerable(false)
  return runner
}

describe('being hit', () => {
  it('by an enemy that stays hurts once for each of its cooldowns, the first time stopped by a block', async () => {
    const runner = await exposed()
    // Held at false so that only the enemy's own cooldown spaces the hits.
    vi.spyOn(DataManager.Instance, 'isHurtGodOn').mockReturnValue(false)
    const enemy = await standEnemy(runner, { x: 1400, y: 540 })
    vi.spyOn(enemy, 'getDamage').mockReturnValue(5)
    vi.spyOn(enemy, 'getDamageCooldown').mockReturnValue(1)
    stats().blockSet(0)
    chara().node.position = enemy.node
    await runner.run(3)
    // Three hits fit into the three seconds: the block takes the first, and the other two cost 5
    // each, which leaves 90.
    expect([stats().getHp(0), stats().getHasBlock(0)]).toEqual([90, false])
  })

  // Each row gives a build, the enemy's horizontal offset and the hp lost from a hit of 40.
  // Reductions of 3 and 2 would multiply to (1 - 3) * (1 - 2) = 2 and deal 80 if they were not
  // limited. With 100 hp a tenth is 10, so the overflow row takes 10 + 30 * 0.5 = 25. The last two
  // rows place the edge of "behind" between 9 and 11 units.
  it.each<[string, Build, number, number]>([
    ['defence halves it', { [P.DEFENCE_ADD]: 12 }, 300, 20],
    ['it never falls below 1', { [P.DAMAGE_TAKEN_SOLID_REDUCE]: 99 }, 300, 1],
    [
      'reductions beyond the whole do not multiply into damage',
      { [P.REDUCE_TAKEN_DAMAGE_RATE]: 3, [P.DAMAGE_TAKEN_REDUCE_WHEN_FULL_HP]: 2 },
      300,
      1,
    ],
    ['only the part above a tenth of the hp is cut', { [P.REDUCE_DAMAGE_BY_OVERFLOW_HP_PERCENTAGE]: 0.5 }, 300, 25],
    ['a guarded back spares it from behind', { [P.REDUCE_TAKEN_DAMAGE_ON_BEHIND]: 1 }, -11, 1],
    ['but not from beside', { [P.REDUCE_TAKEN_DAMAGE_ON_BEHIND]: 1 }, -9, 40],
  ])('for 40: %s', async (_name, build, enemyX, taken) => {
    const runner = await exposed()
    const enemy = await standEnemy(runner, { x: 960 + enemyX, y: 800 })
    grant(build)
    chara().damaged(40, enemy)
    expect(100 - stats().getHp(0)).toBe(taken)
  })
})

describe('falling', () => {
  it('asks for the result once the tomb has settled', async () => {
    const runner = await exposed()
    const asked = vi.spyOn(BattleProcessManager.Instance, 'checkShowDeadView').mockImplementation(() => {})
    const died = listen(EventKey.CHARA_DEAD)
    // Far more than the hp, so the fall is certain.
    stats().changeHp(0, -999)
    await runner.run(2)
    // The result may not be asked for within 2 seconds, but must be by 2.2.
    expect(asked).not.toHaveBeenCalled()
    await runner.run(0.2)
    expect([asked.mock.calls.length, died.mock.calls.length]).toEqual([1, 1])
  })

  it('sounds like a blow, and then like the stone that lands', async () => {
    const runner = await exposed()
    const sounds = vi.spyOn(AudioManager.Instance, 'playSound')
    stats().changeHp(0, -999)
    await runner.run(1.5)
    // Flattening gives a plain list of names because playSound gets a single argument; a second
    // one would appear in this list.
    expect(sounds.mock.calls.flat()).toEqual(['hit_blood', 'ui_item_drop', 'emoji'])
  })

  it('takes the glow of a frenzy off the tomb, until whoever wakes in time wears it again', async () => {
    const runner = await exposed({ players: 2 })
    // Looks the node up anew at each call. A missing node gives undefined, so the check for 0
    // cannot pass by accident.
    const glow = () =>
      chara()
        .node.getComponentsInChildren(Opacity)
        .find(({ node }) => node.name === 'CrazyNode')?.opacity
    stats().triggerCrazy(0)
    stats().changeHp(0, -999)
    await runner.run(0.5)
    expect(glow()).toBe(0)
    stats().revive(0, 0.5)
    await runner.run(0.5)
    expect(glow()).toBe(255)
  })

  it('is undone by the emotes of a touching partner, even while the tomb still drops', async () => {
    const runner = await exposed({ players: 2 })
    // A reduction of 1 makes emotes free, so nine in a row cannot fail for lack of energy.
    grant({ [P.EMOJI_COST_REDUCE]: 1 })
    stats().changeHp(1, -999)
    chara(0).node.position = chara(1).node
    await runner.run(0.1)
    for (let emotes = 0; emotes < 9; emotes++) {
      chara(0).emoji()
      // Longer than the emote cooldown of 0.07 seconds, without which the next emote would be
      // ignored.
      await runner.run(0.1)
    }
    await runner.run(1.5)
    expect([chara(1).isDead(), stats().getHp(1), chara(1).getImageNode().active]).toEqual([false, 20, true])
    expect(runner.drawList().map((node) => node.name)).not.toContain('TombSprite')
  })

  it('is undone by an emote that a partner holds at the grave', async () => {
    const runner = await exposed({ players: 2 })
    stats().changeHp(1, -999)
    chara(0).node.position = chara(1).node
    runner.key(KeyCode.KEY_E, true)
    // A held emote repeats every 0.25 seconds, so this leaves room for about fifteen.
    await runner.run(4)
    expect(chara(1).isDead()).toBe(false)
  })

  it.each([
    [100, true],
    [130, false],
  ])('lets a partner help from %d units away: %s', async (gap, helps) => {
    const runner = await exposed({ players: 2 })
    stats().changeHp(1, -999)
    chara(0).node.setPosition(chara(1).node.x - gap, chara(1).node.y)
    await runner.run(0.5)
    chara(0).emoji()
    // Read right after the emote, before the progress has time to fade.
    expect(chara(1)._reviveProcess > 0).toBe(helps)
  })
})

describe('a new day', () => {
  // NORMAL refills the bar. On HARD the 30 hp left become 60, and a character who had fallen
  // stands up with 50.
  it.each([
    [InstanceDifficulty.NORMAL, -70, 100],
    [InstanceDifficulty.HARD, -70, 60],
    [InstanceDifficulty.HARD, -999, 50],
  ])('at difficulty %d after a change of %d begins with %d hp', async (difficulty, change, hp) => {
    await exposed({ difficulty })
    stats().changeHp(0, change)
    jumpToDay(2)
    expect([stats().getHp(0), chara().isDead()]).toEqual([hp, false])
  })

  // Half of 41 is 20.5, which is kept as 21; the odd amount makes the rounding visible.
  it.each<[Build, number]>([
    [{}, 0],
    [{ [P.SHIELD_CAN_SAVE_TO_NEXT_DAY]: 0.5 }, 21],
  ])('with %o keeps %d of 41 shield', async (build, kept) => {
    await exposed()
    grant(build)
    stats().gainShield(0, 41)
    jumpToDay(2)
    expect(stats().getShield(0)).toBe(kept)
  })
})
