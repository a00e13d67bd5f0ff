// How much of the usual HP a single hit takes. One forgotten row has ended every beginner's run on one day of a chapter.
import { range } from './findings.mjs'

/**
 * What a beginner on Easy can lose before he falls, by day: his max HP and what his Defense saves of it, as medians of
 * 48 runs.
 */
const USUAL_HP = [115, 115, 130, 140, 150, 160, 190, 225, 255, 280, 300, 315, 325, 335, 390]
const MOST = 0.5
const CHAPTERS = 5

const percent = (share) => `${Math.round(100 * share)}%`

/** The touch and each attack of one enemy, as factors of its attack value. */
function waysToHurt(enemy, enemySkills, isCharge) {
  const ids = enemy.SkillList.flatMap(({ SkillCombo }) => SkillCombo.split('|').map(Number))
  const attacks = enemySkills.filter(
    (row) => row.SkillRange > 0 && ids.includes(row.SkillId) && !isCharge(row.SkillName),
  )
  return [['touch', 1], ...attacks.map((row) => [row.SkillId, row.DamageRate[0]])]
}

/** Every hit on Easy that the scripts of the chapters can bring. Those of the boss rush may be heavier. */
function* singleHits({ enemies, enemySkills }, { days, isCharge, BattleProcessEventType: Event }) {
  for (const { DayId, Process } of days) {
    const [chapter, day] = [Math.floor(DayId / 100), DayId % 100]
    if (chapter > CHAPTERS) continue
    for (const event of Process.filter(({ EventType }) => EventType === Event.ENEMY)) {
      const ids = event.EventParams.length > 0 ? event.EventParams : [event.EventObjId]
      for (const enemy of enemies.filter(({ EnemyId }) => ids.includes(EnemyId))) {
        const touch = (enemy.Attack * event.EventObjAttackRate) / USUAL_HP[day - 1]
        for (const [attack, rate] of waysToHurt(enemy, enemySkills, isCharge))
          yield { chapter, day, id: enemy.EnemyId, attack, share: touch * rate }
      }
    }
  }
}

export function checkHits(content, findings, game) {
  for (const { chapter, day, id, attack, share } of singleHits(content, game))
    findings
      .at('enemies.json', id)
      .unless(share <= MOST, `${attack} takes ${percent(share)} of the usual HP on day ${day} of chapter ${chapter}`)
}

/** For each day the heaviest hit in each chapter. */
export function heaviestHits(content, game) {
  const hits = [...singleHits(content, game)]
  return range(1, USUAL_HP.length).map((day) => {
    const cells = range(1, CHAPTERS).map((chapter) => {
      const [heaviest] = hits
        .filter((hit) => hit.day === day && hit.chapter === chapter)
        .sort((a, b) => b.share - a.share)
      return heaviest ? `${percent(heaviest.share)} ${heaviest.id} ${heaviest.attack}` : ''
    })
    return [`day ${day}`, ...cells].map((cell) => cell.padEnd(16)).join('')
  })
}
