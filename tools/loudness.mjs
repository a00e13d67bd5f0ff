// npm run loudness: how a fight sounds, without ears. The bot plays, and what the game has played is mixed and measured.
import { gain, mix, SAMPLE_RATE } from '../sound/synth.mjs'
import { install } from './lib/project.mjs'
import { limiterTakes, loudnessOf, musicHeard, signalMoments } from './loudness/measure.mjs'
import { heardEffect, isSong, mixStretch } from './loudness/mix.mjs'
import { recordRun } from './loudness/record.mjs'
import { readOptions } from './sim/options.mjs'

const USAGE = `npm run loudness -- [options]
Takes the options of \`npm run sim\` that choose runs; without any it plays a strong build to the end.
Sounds come from the recipes as they are now, not from what was baked. For each day:
  effects   how much louder than the music they are, in LU
  shots     the same of the player's own shots alone
  a second  how many sounds start
  music     the share of it that the effects don't cover
  limiter   the decibels that it takes at the median when all sliders are full
Then, for each important signal, the share of its moments in which it stands out.`

const STRONG_BUILD = ['--god', '--unlocked', '--seed', '3']
const OWN_SHOTS = /^(attack|shoot|throw|magic_cast|boom)_/
const SIGNALS = /^(role_hurt|role_level_up|role_dead|boss_warning|battle_countdown)/

const toMiddle = ([left, right]) => left.map((value, i) => (value + right[i]) / 2)
const scaled = (sound, factor) => gain(sound.slice(), factor)

/** With all sliders at their ends, from what was recorded with those of a new player. */
function atFullVolume({ music, sounds }, { total, music: musicVolume, sound }) {
  const effects = scaled(sounds, 1 / (total * sound))
  return music.map((channel) => mix(scaled(channel, 1 / (total * musicVolume)), effects))
}

function measureDay({ plays, volumes }, day) {
  const heard = mixStretch(plays, day)
  const ownShots = mixStretch(plays, day, (name) => OWN_SHOTS.test(name)).sounds
  const music = loudnessOf(heard.music)
  const started = plays.filter(({ name, start }) => !isSong(name) && start >= day.start && start < day.end)
  const middle = toMiddle(heard.music)
  return {
    heard: mix(middle.slice(), heard.sounds),
    started,
    figures: {
      effects: loudnessOf([heard.sounds]) - music,
      shots: loudnessOf([ownShots]) - music,
      'a second': started.length / (day.end - day.start),
      'music %': 100 * musicHeard(middle, heard.sounds),
      limiter: limiterTakes(atFullVolume(heard, volumes)),
    },
  }
}

/** Adds to `moments`, by the name of the signal, whether each of its moments stood out. */
function noteSignals(moments, { heard, started }, day) {
  for (const play of started.filter(({ name }) => SIGNALS.test(name))) {
    const { sound, volume } = heardEffect(play)
    const from = Math.round((play.start - day.start) * SAMPLE_RATE)
    const signal = scaled(sound, volume)
    const rest = mix(heard.slice(from, from + signal.length), signal, -1)
    const name = play.name.replace(/_\d+$/, '')
    moments[name] = [...(moments[name] ?? []), ...signalMoments(signal, rest)]
  }
}

const line = (cells) => console.log(cells.map((cell) => String(cell).padStart(9)).join(''))

const args = process.argv.slice(2)
const { runs, help } = readOptions(args.length > 0 ? args : STRONG_BUILD)
if (help) {
  console.log(USAGE)
  process.exit()
}
install({ development: false })
for (const options of runs) {
  const recording = await recordRun(options)
  console.log(`\ncharacter ${options.role}, weapon ${options.weapon}, seed ${options.seed}`)
  const moments = {}
  for (const [index, day] of recording.days.entries()) {
    const measured = measureDay(recording, day)
    if (index === 0) line(['day', ...Object.keys(measured.figures)])
    line([day.day, ...Object.values(measured.figures).map((figure) => figure.toFixed(1))])
    noteSignals(moments, measured, day)
  }
  for (const [name, clear] of Object.entries(moments))
    console.log(`  ${name}: clear in ${Math.round((100 * clear.filter(Boolean).length) / clear.length)}% of moments`)
}
