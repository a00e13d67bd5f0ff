import { loadHeadless } from '../lib/build.mjs'

/** Notes what the game asks of the speakers: each sound with its start, its end, and its volume over time, in seconds. */
function recordSounds({ audio, clock }) {
  const plays = []
  const play = audio.play
  const now = () => clock.now() / 1000
  audio.play = (request) => {
    const { name, seconds, loop, volume } = request
    const voice = play(request)
    const noted = { name, loop, start: now(), end: loop ? Infinity : now() + seconds, volumes: [[now(), volume]] }
    plays.push(noted)
    return {
      ...voice,
      setVolume: (level) => noted.volumes.push([now(), level]),
      stop() {
        noted.end = now()
        voice.stop()
      },
    }
  }
  return plays
}

/** The bot plays a run. Answers the sounds, the day's beginnings and ends, and the volumes that the players have set. */
export async function recordRun(options) {
  const game = await loadHeadless()
  const { DataManager, EventKey, EventManager } = game
  const days = []
  let recording
  const end = await game.playRun(options, {
    onStart({ platform }) {
      const data = DataManager.Instance
      const volumes = { total: data.getTotalVolume(), music: data.getMusicVolume(), sound: data.getSoundVolume() }
      recording = { plays: recordSounds(platform), volumes, now: () => platform.clock.now() / 1000 }
      EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, () => (recording.dayStart = recording.now()), recording)
    },
    onDay: ({ day }) => days.push({ day, start: recording.dayStart, end: recording.now() }),
  })
  if (end.result === 'failed') throw new Error(end.failure)
  return { plays: recording.plays, volumes: recording.volumes, days }
}
