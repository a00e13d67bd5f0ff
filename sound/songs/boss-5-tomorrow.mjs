// Tomorrow, under the blanket. The call comes and creeps back again; once the sun nearly rises. The last note is still missing:
// it sounds only when Tomorrow is beaten (the effect `last_note`), in this key.

export default {
  name: 'bgm_boss_5',
  key: 'F4 minor',
  tempo: 158,
  room: { seconds: 2.6, softness: 0.4 },
  parts: {
    tune: { plays: 'melody', voice: 'brass', echo: 0.1, room: 0.4 },
    light: { plays: 'melody', voice: 'bell', transpose: 12, level: -4, pan: 0.15, echo: 0.12, room: 0.4 },
    second: { plays: 'harmony', voice: 'strings', level: 1.5, pan: -0.3, room: 0.4 },
    choir: { plays: 'chords', voice: 'choir', lowest: 53, level: 2, width: 1.3, room: 0.5 },
    stars: { plays: 'arpeggio', voice: 'musicBox', lowest: 65, pan: 0.4, echo: 0.1, room: 0.35 },
    bass: { plays: 'bass', voice: 'driveBass' },
  },
  sections: {
    A: {
      chords: 'Fm C | C Fm | Ab Eb | Eb Ab | Bbm C | C Gb | Fm Bbm | C7',
      tune: `1:3 5:3 #6 #7:8 | #7:8 #6 5:3 1:3 | 3:3 5:3 6 7:8 | 7:8 6 5:3 3:3 |
             4:3 6:3 8 9:8 | 9:8 8 6:3 4:3 | 5:3 6:3 5 4:4 3:4 | 4:3 3:3 2 5:8`,
      choir: 'x-------x-------',
      stars: '1.2.3.4.5.4.3.2.',
      bass: '1-1.1-1.1-1.1-1.',
      drums: 'vast vast vast vast vast vast vast swell',
    },
    B: {
      chords: 'Db | Eb | F | Fm | Db | Eb | C | C7',
      tune: '6:8 8:8 | 7:8 9:8 | #10:6 9 8:8 | 10:4 9 8 5:8 | 6:8 8:8 | 9:8 11:8 | 12:6 11 9:8 | #7:8 .:8',
      light: '6:8 8:8 | 7:8 9:8 | #10:6 9 8:8 | 10:4 9 8 5:8 | 6:8 8:8 | 9:8 11:8 | 12:6 11 9:8 | #7:8 .:8',
      choir: 'x---------------',
      stars: '1234543212345432',
      bass: '1.111.111.111.11',
      drums: 'sun sun sun sun sun sun sun gone',
    },
    pause: {
      chords: 'Fm C | C Fm | Fm C | C',
      light: '1:3 5:3 #6 #7:8 | #7:8 #6 5:3 1:3 | 1:3 5:3 #6 #7:8 | .:16',
      choir: 'x-------x-------',
      drums: 'hush hush hush swell',
    },
    yawn: {
      key: 'Ab4 major',
      chords: 'Ab | Eb | Fm | C7',
      light: '5:6 4 3:4 5:4 | 4:6 3 2:4 4:4 | 3:8 1:8 | 2:12 .:4',
      choir: 'x---------------',
      bass: '1-------5-------',
      drums: 'hush hush hush swell',
    },
    again: { like: 'A', second: 'tune', drums: 'sun sun sun sun sun sun sun swell' },
    // Under the blanket it is dark and warm.
    asleep: {
      chords: 'Db | Ab | Eb | Fm | Db | Ab | Gm7b5 | C7',
      light: `3:3 5:3 6 5:6 . | 3:3 5:3 7 5:6 . | 2:3 4:3 7 4:6 . | 1:3 3:3 5 3:6 . |
             6:3 8:3 10 8:6 . | 7:3 5:3 3 7:6 . | 6:3 4:3 2 6:6 . | 5:3 #7:3 9 5:6 .`,
      choir: 'x---------------',
      stars: '1...3...2...4...',
      bass: '1---------------',
    },
    restless: {
      chords: 'Fm | Db | Bbm | C | Fm | Ab | Db | C7',
      tune: `8 5 . 3 5:3 4:3 3 | 6 5 . 3 6:3 5:3 3 | 4 6 . 8 6:3 5:3 4 | 5 #7 . 9 #7:3 5:3 2 |
             3 5 . 8 10:3 9:3 8 | 10 7 . 5 7:3 5:3 3 | 6 8 . 10 11:3 10:3 8 | 9 #7 . 5 5 .:6`,
      stars: '1.2.3.4.5.4.3.2.',
      bass: '1-1.5-1.1-1.5-1.',
      drums: 'vast vast vast swell',
    },
    awake: { like: 'restless', lead: 'light', second: 'tune', choir: 'x-------x-------', drums: 'sun sun sun swell' },
    noon: { like: 'B', tune: '', second: 'light', drums: 'vast vast vast swell' },
    last: { like: 'A', lead: 'light', drums: 'sun sun sun sun sun sun sun swell' },
  },
  grooves: {
    vast: { kick: 'x.....x.x.......', snare: '....x.......x...', lowTom: '..........x...x.', hat: 'x.x.x.x.x.x.x.x.' },
    sun: {
      kick: 'x...x...x...x...',
      snare: '....x.......x...',
      openHat: '..x...x...x...x.',
      tambourine: 'x.x.x.x.x.x.x.x.',
    },
    hush: { softKick: 'x..x............', tick: 'x...x...x...x...' },
    swell: { kick: 'x.......x.......', lowTom: '....x.x.x.x.xxxx', rise: '....x...........' },
    gone: { kick: 'x...............' },
  },
  form: 'A B pause again yawn asleep restless awake noon last yawn awake',
}
