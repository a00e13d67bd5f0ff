// Bosses of the Lantern Evening: the roofs' tune as a last dance. Nobody may sit down before the curtain.

export default {
  name: 'bgm_boss_2',
  key: 'D4 minor',
  tempo: 168,
  parts: {
    tune: { plays: 'melody', voice: 'accordion', transpose: 12, level: -0.5, echo: 0.08, room: 0.28 },
    violins: { plays: 'melody', voice: 'strings', transpose: 12, level: 1, pan: -0.15, room: 0.4 },
    second: { plays: 'harmony', voice: 'strings', transpose: 12, pan: 0.35, level: 1, room: 0.35 },
    stabs: { plays: 'chords', voice: 'accordion', lowest: 53, pan: -0.3, room: 0.2 },
    runs: { plays: 'arpeggio', voice: 'pizzicato', lowest: 62, pan: 0.4, level: 1, room: 0.3 },
    bass: { plays: 'bass', voice: 'driveBass', level: -0.5 },
  },
  sections: {
    A: {
      chords: 'Dm A7 | A7 Dm | Gm | Gm A7 | Dm A7 | A7 Bb | Ebmaj7 | A7 Dm',
      tune: `1:3 5:3 #6 #7:8 | .:4 5 6 5:1 6:1 5 4 3 | 4:3 3:3 4 6:4 5 4 | 6:3 5:3 4 #3:1 4:1 4 3 2 |
             1:3 5:3 #6 #7:8 | .:4 9 8 10:3 9:3 8 | 7:3 6:3 5 6:8 | 5:3 4:3 2 1:8`,
      stabs: 'x..x..x.x.......',
      bass: '1--1--5-1--1--5-',
      drums: 'bell dance dance dance bell dance dance roll',
    },
    B: {
      chords: 'F | Gm F | Gm | Ebmaj7 | D7 | Gm6 | Dm A7 | A7',
      violins:
        '3:6 4 5:8 | 6:4 5 4 5:8 | 4:6 5 6:8 | 8:4 6 5 6:8 | 5:6 6 8:8 | 9:4 8 6 8:8 | 10:4 9 8 #7:8 | 5:4 6 5 4:4 .:4',
      runs: '1232343212323432',
      bass: '1-1.1-1.5-1.1-1.',
      drums: 'spin spin spin spin spin spin spin roll',
    },
    pause: {
      chords: 'Dm A7 | A7 | Eb Bb | A7',
      tune: '1:3 5:3 #6 #7:8 | .:16 | b2:3 4:3 6 8:8 | .:16',
      runs: '................ | 1.2.3.4.5.4.3.2. | ................ | 1234543234565434',
      drums: 'wait bell wait roll',
    },
    yawn: {
      key: 'F4 major',
      chords: 'F | C | Dm | A7',
      violins: '5:6 4 3:4 5:4 | 4:6 3 2:4 4:4 | 3:6 2 1:8 | 2:8 .:8',
      runs: '1...3...2...3...',
      bass: '1-------5-------',
      drums: 'doze doze doze roll',
    },
    again: { like: 'A', second: 'tune', runs: '1.2.3.2.4.3.2.3.' },
    // The band puts its sticks down and watches.
    breath: {
      chords: 'Gm | Dm | A7 | Dm | Bb | F | Em7b5 | A7',
      violins: `4:4 6:3 4:3 3 4 . | 3:4 5:3 3:3 2 3 . | 2:4 5:3 2:3 #0 2 . | 1:4 3:3 5:3 4 3 . |
             6:4 8:3 6:3 5 6 . | 5:4 8:3 5:3 4 5 . | 4:4 6:3 8:3 6 4 . | 5:4 #7:3 9:3 #7 5 .`,
      runs: '1...3...2...3...',
      bass: '1-------5-------',
    },
    reel: {
      chords: 'Dm | C | Dm | A7 | Dm | C | Gm A7 | Dm',
      tune: `8:1 9:1 10:1 9:1 8 5 3:1 4:1 5:1 4:1 3 1 | 4 7 9:1 8:1 7 4:3 3:3 2 | 5:1 6:1 5:1 4:1 3 5 8:1 9:1 10:1 9:1 8 5 |
             #7 5 4 2 5:3 4:3 2 | 3 5 10:1 9:1 8 5:3 4:3 3 | 4 7 9:1 8:1 7 4:3 3:3 2 | 4 6 8 6 5 #7 9 #7 | 5:3 3:3 2 1:4 .:4`,
      stabs: '..x-..x-..x-..x-',
      bass: '1--1--5-1--1--5-',
      drums: 'dance dance dance roll',
    },
    faster: { like: 'reel', lead: 'violins', second: 'tune', runs: '1.2.3.2.4.3.2.3.', drums: 'spin spin spin roll' },
    lamps: { like: 'B', second: 'violins' },
    last: { like: 'A', lead: 'violins', runs: '1.2.3.2.4.3.2.3.' },
  },
  grooves: {
    doze: { softKick: 'x.........x.....', brush: '....x...x...x...' },
    bell: {
      crash: 'o...............',
      ding: 'X...............',
      kick: 'x..x..x.x..x..x.',
      snare: '....x.......x...',
      shaker: 'xoxoxoxoxoxoxoxo',
    },
    dance: { kick: 'x..x..x.x..x..x.', snare: '....x.......x.o.', shaker: 'xoxoxoxoxoxoxoxo' },
    spin: {
      kick: 'x...x...x...x...',
      snare: '....x.......x...',
      tambourine: '..x...x...x...x.',
      hat: 'x.x.x.x.x.x.x.x.',
    },
    roll: { kick: 'x..x..x.x...x...', snare: '....x...x.xxxxxx' },
    wait: { kick: 'x...............' },
  },
  form: 'A B pause again yawn breath reel faster lamps last pause yawn faster',
}
