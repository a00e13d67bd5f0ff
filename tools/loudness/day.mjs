import { gain, mix, SAMPLE_RATE } from '../../sound/synth.mjs'
import { limiterTakes, loudnessOf, musicHeard, signalMoments } from './measure.mjs'
import { heardEffect, isSong, mixStretch } from './mix.mjs'

const OWN_SHOTS = /^(attack|shoot|throw|magic_cast|boom)_/
const SIGNALS = /^(role_hurt|role_level_up|boss_warning|boss_conquer_season_reward|battle_countdown)/

const toMiddle = ([left, right]) => left.map((value, i) => (value + right[i]) / 2)
const scaled = (sound, factor) => gain(sound.slice(), factor)

/** With all sliders at their ends, from what was recorded with those of a new player. */
function atFullVolume({ music, sounds }, { total, music: musicVolume, sound }) {
  const effects = scaled(sounds, 1 / (total * sound))
  return music.map((channel) => mix(scaled(channel, 1 / (total * musicVolume)), effects))
}

/** A day's figures for the table, and what the signals of `noteSignals` have to rise above. */
export function measureDay({ plays, volumes }, day) {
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
export function noteSignals(moments, { heard, started }, day) {
  for (const play of started.filter(({ name }) => SIGNALS.test(name))) {
    const { sound, volume } = heardEffect(play)
    const from = Math.round((play.start - day.start) * SAMPLE_RATE)
    const signal = scaled(sound, volume)
    const rest = mix(heard.slice(from, from + signal.length), signal, -1)
    const name = play.name.replace(/_\d+$/, '')
    moments[name] = [...(moments[name] ?? []), ...signalMoments(signal, rest)]
  }
}
