// Cold Midnight: a giant's nursery in the frost. Music box over a deep bass; the clock ticks on where the fifth note is missing.

export default {
  name: 'bgm_battle_3',
  key: 'A4 minor',
  tempo: 136,
  room: { seconds: 2.4, softness: 0.35 },
  parts: {
    tune: { plays: 'melody', voice: 'musicBox', transpose: 12, level: 1, echo: 0.24, room: 0.45 },
    second: { plays: 'harmony', voice: 'musicBox', transpose: 12, pan: 0.4, room: 0.5 },
    shadow: { plays: 'melody', voice: 'strings', transpose: -12, level: -6, pan: -0.2, room: 0.4 },
    frost: { plays: 'arpeggio', voice: 'bell', lowest: 69, level: -3, pan: 0.5, room: 0.5 },
    cold: { plays: 'chords', voice: 'choir', lowest: 52, level: -1.5, width: 1.2, room: 0.5 },
    owl: { plays: 'melody', voice: 'flute', pan: 0.1, echo: 0.2, room: 0.5 },
    bass: { plays: 'bass', voice: 'deepBass', lowest: 28, level: 0.5 },
  },
  sections: {
    A: {
      chords: 'Am Ammaj7 | F | Dm7 | E7 | Am Ammaj7 | F | Bm7b5 | E7 Am',
      tune: `1:3 5:3 #6 #7:8 | .:4 5 4 3:4 5:4 | 4:3 6:3 5 4:8 | .:4 2 3 4:4 2:4 |
             1:3 5:3 #6 #7:8 | .:4 10 9 8:4 5:4 | 9:3 8:3 6 4:8 | 5:3 4:3 2 1:8`,
      cold: 'x---------------',
      bass: '1-----1...1-5-1-',
      drums: 'night night night knock',
    },
    B: {
      chords: 'Fmaj7 | Fm | C | C/E | Dm7 | G7 | Am Em | Dm E7',
      tune: `5:6 6 8:8 | .:4 6 b8 10:8 | 10:6 9 7:8 | .:4 5 7 5:8 |
             4:6 5 6:8 | .:4 6 9 11:8 | 10:3 9:3 8 7:8 | 6:3 5:3 4 5:4 .:4`,
      frost: '1...3...2...4...',
      cold: 'x---------------',
      bass: '1-1-..1-1-1-..5-',
      drums: 'run run run run run run run knock',
    },
    pause: {
      chords: 'Ammaj7 | Ammaj7 | Fmaj7 | E7',
      tune: '1:3 5:3 #6 #7:8 | .:16 | 1:3 5:3 6 5:8 | .:16',
      frost: '................ | 4.......3....... | ................ | 4...3...2...1...',
      bass: '1---------------',
      drums: 'clock clock clock clock',
    },
    again: {
      like: 'A',
      second: 'tune',
      shadow: `1:3 5:3 #6 #7:8 | .:4 5 4 3:4 5:4 | 4:3 6:3 5 4:8 | .:4 2 3 4:4 2:4 |
             1:3 5:3 #6 #7:8 | .:4 10 9 8:4 5:4 | 9:3 8:3 6 4:8 | 5:3 4:3 2 1:8`,
      drums: 'run run run knock',
    },
    // Even the clock holds its breath.
    snow: {
      chords: 'F | G | Em7 | Am | F | G | C | E7',
      lead: 'owl',
      tune: `6:3 5:3 3 6 . 5 . | 4:3 2:3 4 7:4 .:4 | 5:3 4:3 2 5 . 4 . | 3:3 2:3 1 3:4 .:4 |
             6:3 8:3 10 8 . 6 . | 7:3 9:3 11 9:4 .:4 | 10:3 9:3 7 5 . 3 . | 2:3 4:3 5 2:4 .:4`,
      frost: '1.2.3.2.4.3.2.3.',
      cold: 'x---------------',
      bass: '1---------------',
    },
    toys: {
      chords: 'Am | Dm | G7 | C | F | Dm | E7 | Am',
      tune: `8 5 . 5 8 7 5 . | 6 4 . 4 6:3 5:3 4 | 7 4 . 4 7 6 4 . | 5 3 . 3 5:3 4:3 3 |
             6 8 . 10 8 6 5 . | 11 10 . 8 6:3 5:3 4 | 2 4 5 #7 9:3 #7:3 5 | 3 2 1 2 3 .:6`,
      bass: '1-..5-..1-..5-..',
      drums: 'night night night knock',
    },
    march: { like: 'toys', lead: 'owl', second: 'tune', frost: '1...3...2...4...', drums: 'run run run knock' },
    flight: { like: 'B', lead: 'owl', second: 'tune' },
    frozen: { like: 'A', lead: 'owl', frost: '1...3...2...4...' },
  },
  grooves: {
    night: { kick: 'x.........x.....', snare: '........x.......', tick: 'x...x...x...x...', tock: '..o...o...o...o.' },
    run: {
      kick: 'x.....x...x.....',
      snare: '........x.......',
      tick: 'x...x...x...x...',
      tock: '..x...x...x...x.',
      shaker: 'o.o.o.o.o.o.o.o.',
    },
    knock: {
      kick: 'x.........x.....',
      snare: '........x.......',
      tick: 'x...x...x...x...',
      lowTom: '............x.xx',
    },
    clock: { tick: 'x.......x.......', tock: '....x.......x...' },
  },
  form: 'A B pause again snow toys march flight pause frozen',
}
