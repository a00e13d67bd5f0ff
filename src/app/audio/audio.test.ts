/*
 * Drives `AudioManager` on a headless runner and checks what reaches the platform's audio output.
 * Before each test `play` is replaced by a recorder that keeps one entry in `voices` per started
 * sound, and `heard` reads those not yet stopped. Requests only take effect as frames run, so each
 * test asks, advances the runner and then looks. Tests that need files to fail or wait from the
 * start open a second shell, which has no recorder, and inspect the calls to `play` instead.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { assets } from '@/engine'
import { AudioManager } from '@/managers'
import { pickupNotes, tunings } from '@/pictures/baked/sounds.json'
import { manifest } from '@/pictures/manifest'
import type { Runner } from '@/platform/headless/runner'
import { bareShell } from '@/testing/bare-shell'
import { allowErrors } from '@/testing/logged-errors'
import { type SongName, SoundPlayConfig } from './sound-table'

let runner: Runner
let voices: { name: string; volume: number; from: number; rate: number; stopped: boolean; end?: () => void }[]
/**
 * Volumes are read live, so a fade shows its present level. A sound that has ended by itself stays
 * listed, because only `stop` marks a voice.
 */
const heard = () => voices.filter(({ stopped }) => !stopped).map(({ name, volume }) => `${name} ${volume.toFixed(2)}`)

beforeEach(async () => {
  runner = bareShell({ manifest })
  voices = []
  vi.spyOn(runner.platform.audio, 'play').mockImplementation(({ name, volume, from = 0, rate = 1, onEnd: end }) => {
    const voice = { name, volume, from, rate, stopped: false, end }
    voices.push(voice)
    // Moved back by `from`, so a song started at 20 seconds reports place 20 at once and counts on
    // from there.
    const start = runner.platform.clock.now() - from * 1000
    return {
      setVolume: (level) => void (voice.volume = level),
      place: () => (runner.platform.clock.now() - start) / 1000,
      stop: () => void (voice.stopped = true),
    }
  })
  // Fixes the variant, so names end in `_1` wherever a rule picks one at random.
  vi.spyOn(Utils, 'randomIntegerWithRangeNoLogic').mockReturnValue(1)
  AudioManager.Instance.initAudioManager()
  AudioManager.Instance.setTotalVolume(1)
  AudioManager.Instance.setSoundVolume(1)
  await runner.step()
})
afterEach(() => void vi.restoreAllMocks())

it('has a file for every variant in the sound table', () => {
  // The first and the last variant stand for the range between them.
  const files = Object.entries(SoundPlayConfig).flatMap(([name, rule]) =>
    [1, rule?.randomNum].map((n) => `audios/${name}_${n}`),
  )
  expect(files.filter((file) => !assets.has(file, 'audio'))).toEqual([])
})

it('plays a name once a frame, repeats quieter, and drops what would pile up', async () => {
  for (let frame = 0; frame < 3; frame++) {
    for (let request = 0; request < 50; request++) AudioManager.Instance.playSound('emoji')
    await runner.step()
  }
  // Fifty requests in a frame are one entry in the `wanted` set. The second frame finds one play
  // counted and gets quieter by the rule's `minus`; the third finds the limit reached.
  expect(heard()).toEqual(['emoji_1 1.00', 'emoji_1 0.97'])
  // Long enough for the timers of `endTime` to take both plays off the count, so the next one has
  // full volume again.
  await runner.run(0.8)
  AudioManager.Instance.playSound('emoji')
  await runner.step()
  expect(heard().at(2)).toBe('emoji_1 1.00')
})

it('still plays when every source is busy, and stays silent about an unknown name', async () => {
  for (let frame = 0; frame < 30; frame++) {
    AudioManager.Instance.playSound('boss_warning')
    AudioManager.Instance.playSound('no_such_sound' as never)
    await runner.step()
  }
  // This name has no rule, so nothing limits its repeats. The recorder never reports an end by
  // itself, so the sources fill up and the rest goes through the overflow source.
  expect(heard()).toEqual(Array(30).fill('boss_warning 1.00'))
  expect(runner.platform.errors).toEqual([])
})

it('fetches the effects again with the next song once their file has failed, but not for every sound', async () => {
  runner = bareShell({ manifest })
  const loadSound = vi.spyOn(runner.platform.files, 'loadSound').mockImplementation((_file, done) => {
    runner.platform.clock.after(0, () => done(null))
  })
  const play = vi.spyOn(runner.platform.audio, 'play')
  AudioManager.Instance.initAudioManager()
  AudioManager.Instance.playSound('boss_warning')
  // Leaves time for all the tries of the warm-up file to fail, which is what sets
  // `areEffectsLost`.
  await runner.run(5)
  expect(loadSound).toHaveBeenCalled()
  loadSound.mockClear()
  AudioManager.Instance.playSound('boss_warning')
  await runner.run(1)
  expect(loadSound).not.toHaveBeenCalled()

  loadSound.mockRestore()
  // `playMusic` retries the effects before it looks at the song. Their arrival clears `clips`, and
  // with it any null noted for `boss_warning` that would keep it silent.
  AudioManager.Instance.playMusic('bgm_main')
  await runner.run(1)
  AudioManager.Instance.playSound('boss_warning')
  await runner.step()
  expect(play.mock.calls.map(([{ name }]) => name)).toEqual(['bgm_main', 'boss_warning'])
})

it('fades one song out and the next in, and holds the music back behind a mask', async () => {
  AudioManager.Instance.playMusic('bgm_battle')
  await runner.run(1)
  AudioManager.Instance.playMusic('bgm_boss_1')
  await runner.run(0.25)
  // Halfway through the fade of 0.5 seconds, the music volume of 0.5 is down to about 0.25.
  expect(heard()).toEqual([expect.stringMatching(/^bgm_battle 0\.2/)])
  await runner.run(0.5)
  // After 0.75 seconds the old song is gone and the new one is halfway up.
  expect(heard()).toEqual([expect.stringMatching(/^bgm_boss_1 0\.2/)])
  AudioManager.Instance.setMusicInMask(true)
  await runner.run(0.5)
  // The fade has reached 1 and the mask 0.4, so 0.5 * 0.4 gives 0.20.
  expect(heard()).toEqual(['bgm_boss_1 0.20'])
})

it('plays hits and shots softer as they become many, but not what warns the player', async () => {
  for (let frame = 0; frame < 60; frame++) {
    for (const name of ['boom_fire_ball', 'hit_normal', 'role_hurt'] as const) AudioManager.Instance.playSound(name)
    await runner.step()
  }
  const volumesOf = (name: string) => voices.filter((voice) => voice.name === name).map(({ volume }) => volume)
  const [first, last] = [volumesOf('boom_fire_ball_1')[0], volumesOf('boom_fire_ball_1').at(-1)!]
  expect(first).toBe(1)
  // For `Crowd` alone to bring a full volume below 0.75, its power must exceed 0.6 / 0.75², about
  // 1.07.
  expect(last).toBeLessThan(0.75)
  // This one adds to the crowd's power too, but is played at its own rate, which only its rule's
  // `minus` can lower.
  expect(volumesOf('role_hurt_1').at(-1)).toBeGreaterThan(0.9)
})

it('takes up a song where another interrupted it, but only then', async () => {
  const playFor = async (seconds: number, song: SongName, goesOn?: boolean) => {
    AudioManager.Instance.playMusic(song, goesOn)
    await runner.run(seconds)
    return voices.at(-1)!
  }
  await playFor(20, 'bgm_battle')
  expect((await playFor(10, 'bgm_boss_1')).from).toBe(0)
  const day = await playFor(10, 'bgm_battle', true)
  // Rounded, since loading and frame steps shift the place slightly.
  expect([day.name, Math.round(day.from)]).toEqual(['bgm_battle', 20])
  expect((await playFor(10, 'bgm_boss_1')).from).toBe(0)
  await playFor(10, 'bgm_main')
  // `left` remembers a single song, by now `bgm_boss_1`, so the place in `bgm_battle` is lost.
  expect((await playFor(10, 'bgm_battle', true)).from).toBe(0)
})

it('drops a sound whose file comes too late to belong to anything', async () => {
  runner = bareShell({ manifest })
  const play = vi.spyOn(runner.platform.audio, 'play')
  const arrive = runner.hold(manifest.sounds['audios/boss_warning'].file)
  AudioManager.Instance.initAudioManager()
  AudioManager.Instance.playSound('boss_warning')
  await runner.run(0.5)
  AudioManager.Instance.playSound('role_hurt')
  await runner.run(0.1)
  arrive()
  await runner.run(0.1)
  // The warning arrives about 0.6 seconds after it was asked for, beyond the limit of 0.3; the
  // hurt sound has waited 0.1 at most.
  expect(play.mock.calls.map(([{ name }]) => name)).toEqual([expect.stringMatching('role_hurt')])
})

it('plays a melody in the key of the song', async () => {
  for (const song of ['bgm_battle', 'bgm_battle_4'] as const) {
    AudioManager.Instance.playMusic(song)
    await runner.run(1)
    AudioManager.Instance.playSound('role_level_up')
    await runner.step()
  }
  const rates = voices.filter(({ name }) => name === 'role_level_up').map(({ rate }) => rate)
  // Twelve semitones double the rate; a song without a tuning for this file leaves it at 1.
  expect(rates).toEqual([1, 2 ** (tunings.bgm_battle_4.role_level_up / 12)])
})

it('picks up coins on notes of the song that plays', async () => {
  // Returning the upper bound makes the last note the expected one.
  const picks = vi.spyOn(Utils, 'randomIntegerWithRangeNoLogic').mockImplementation((_least, most) => most)
  AudioManager.Instance.playMusic('bgm_battle_5')
  // No frame is needed in between, because the player's `song` changes with the request, not when
  // the file arrives.
  AudioManager.Instance.playSound('get_exp')
  await runner.step()
  expect(picks).toHaveBeenCalledWith(1, pickupNotes.bgm_battle_5.length)
  expect(heard()).toContainEqual(expect.stringContaining(`get_exp_${pickupNotes.bgm_battle_5.at(-1)} `))
})

it('lets a solo sound alone and whole, and then starts the song that was asked for meanwhile', async () => {
  AudioManager.Instance.playMusic('bgm_boss_5')
  await runner.run(1)
  AudioManager.Instance.playSolo('last_note')
  AudioManager.Instance.playMusic('bgm_main')
  AudioManager.Instance.playSound('role_level_up')
  await runner.run(2)
  expect(heard()).toEqual(['last_note 1.00'])
  // Ends the solo by hand, which releases the music; `bgm_main` had arrived and was kept as the
  // held clip.
  voices.at(-1)!.end!()
  await runner.run(1)
  AudioManager.Instance.playSound('role_level_up')
  await runner.step()
  expect(heard()).toEqual(['last_note 1.00', 'bgm_main 0.50', 'role_level_up 1.00'])
})

it('does not go back to the old song after a solo while the new one is still on its way', async () => {
  AudioManager.Instance.playMusic('bgm_boss_5')
  await runner.run(1)
  AudioManager.Instance.playSolo('last_note')
  const arrive = runner.hold(manifest.sounds['audios/bgm_main'].file)
  AudioManager.Instance.playMusic('bgm_main')
  await runner.run(2)
  voices.at(-1)!.end!()
  await runner.run(1)
  // Every request sets the held clip to null, so the release finds nothing to start, not even the
  // old song.
  expect(heard()).toEqual(['last_note 1.00'])
  arrive()
  await runner.run(1)
  expect(heard()).toEqual(['last_note 1.00', 'bgm_main 0.50'])
})

it('lets go of a decoded song as soon as another plays', async () => {
  const loadSound = vi.spyOn(runner.platform.files, 'loadSound')
  for (const song of ['bgm_battle', 'bgm_boss_1', 'bgm_battle'] as const) {
    AudioManager.Instance.playMusic(song)
    await runner.run(2)
  }
  const files = ['bgm_battle', 'bgm_boss_1', 'bgm_battle'].map((song) => manifest.sounds[`audios/${song}`].file)
  // The third load shows that the first song was released: audio has no release delay, so coming
  // back means fetching again.
  expect(loadSound.mock.calls.map(([file]) => file)).toEqual(files)
})

it('goes on with the music when a solo cannot be loaded', async () => {
  runner = bareShell({ manifest })
  runner.platform.brokenFiles.add(manifest.sounds['audios/last_note'].file)
  const play = vi.spyOn(runner.platform.audio, 'play')
  AudioManager.Instance.initAudioManager()
  AudioManager.Instance.playSolo('last_note')
  AudioManager.Instance.playMusic('bgm_main')
  // Once its tries are used up, the solo gets a null clip and does not play, so `endSolo` runs
  // directly instead of waiting for an end.
  await runner.run(5)
  expect(play.mock.calls.map(([{ name }]) => name)).toEqual(['bgm_main'])
})

it('tries a song again that could not be loaded', async () => {
  allowErrors(/bgm_battle/)
  const loadSound = vi.spyOn(runner.platform.files, 'loadSound').mockImplementation((_file, done) => done(null))
  AudioManager.Instance.playMusic('bgm_battle')
  await runner.run(1)
  loadSound.mockRestore()
  AudioManager.Instance.playMusic('bgm_battle')
  await runner.run(1)
  // The song has loaded by now, so the same name is ignored.
  AudioManager.Instance.playMusic('bgm_battle')
  await runner.run(1)
  expect(heard()).toEqual(['bgm_battle 0.50'])
})

it('lets the newest song win over one that arrives late, and a stop over both', async () => {
  const arrive = runner.hold(manifest.sounds['audios/bgm_battle'].file)
  AudioManager.Instance.playMusic('bgm_battle')
  AudioManager.Instance.playMusic('bgm_main')
  await runner.run(1)
  // `bgm_battle` lost its only user when `bgm_main` was asked for, so its callback is no longer
  // waiting.
  arrive()
  await runner.run(2)
  expect(heard()).toEqual(['bgm_main 0.50'])

  AudioManager.Instance.playMusic('bgm_battle')
  AudioManager.Instance.stopMusic()
  await runner.run(2)
  expect(heard()).toEqual([])
  // `playMusic` would ignore the name, which is still the last one asked for.
  AudioManager.Instance.continueMusic()
  await runner.run(1)
  expect(heard()).toEqual(['bgm_battle 0.50'])
})
