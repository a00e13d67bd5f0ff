// Bosses of Almost Dawn: all machines on, and under them someone very old who only leaned on the wrong lever.

export default {
  name: 'bgm_boss_4',
  key: 'E4 minor',
  tempo: 170,
  parts: {
    tune: { plays: 'melody', voice: 'brass', level: 0.5, echo: 0.07, room: 0.35 },
    second: { plays: 'harmony', voice: 'brass', pan: 0.35, room: 0.35 },
    steam: { plays: 'chords', voice: 'strings', lowest: 59, width: 1.1, room: 0.3 },
    guitar: { plays: 'bass', voice: 'crunch', lowest: 40, level: -6.5, pan: -0.3 },
    wheels: { plays: 'arpeggio', voice: 'lead', lowest: 64, level: -2.5, pan: -0.4, room: 0.2 },
    strings: { plays: 'melody', voice: 'strings', level: 1, pan: -0.1, room: 0.4 },
    bass: { plays: 'bass', voice: 'driveBass', lowest: 28 },
  },
  sections: {
    A: {
      chords: 'Em B | B7 Am | G | D | C D | G Bm | C F | B7 Em',
      tune: `1:3 5:3 #6 #7:8 | .:4 5 5 6 5 4 5 | 3:3 3:3 4 5:4 4 3 | 4:3 3:3 2 4:4 2:4 |
             1:3 5:3 6 7:8 | .:4 7 6 5 6 7 9 | 10:3 9:3 8 6:8 | 5:3 4:3 2 1:8`,
      guitar: '1-1.111.1-1.111.',
      bass: '1-1.111.1-1.111.',
      drums: 'strike forge forge forge strike forge forge shift',
    },
    B: {
      chords: 'C B | Em | F C | Am | G D | G | Bm C | B7',
      tune: '3:8 2:8 | 1:4 2 3:6 2 3 | 4:8 3:8 | 4:4 5 6:6 5 6 | 5:8 4:8 | 5:4 6 7:6 6 7 | 9:6 7 10:8 | 9:8 5:4 .:4',
      steam: 'x-------x-------',
      wheels: '1232343212323432',
      bass: '1.111.111.111.11',
      drums: 'grand grand grand grand grand grand grand shift',
    },
    pause: {
      chords: 'Em B | B | C D | B7',
      tune: '1:3 5:3 #6 #7:8 | .:16 | 1:3 5:3 6 7:8 | .:16',
      guitar: '................ | 1---1---1-1-1111 | ................ | 1---1---1-1-1111',
      drums: 'wait strike wait strike',
    },
    yawn: {
      key: 'G4 major',
      chords: 'G | D | Em | B7',
      tune: '3:8 5:8 | 2:8 4:8 | 1:8 3:8 | 2:12 .:4',
      steam: 'x---------------',
      bass: '1-------5-------',
      drums: 'doze doze doze shift',
    },
    again: { like: 'A', second: 'tune', steam: 'x-------x-------' },
    // He only wanted to sit down for a moment.
    bench: {
      chords: 'Em | G | D | Am | C | G | F | B7',
      lead: 'strings',
      tune: `1:6 3 5:4 3 . | 5:6 7 10:4 7 . | 4:6 2 7:4 4 . | 6:6 4 8:4 6 . |
             6:6 8 10:4 8 . | 7:6 5 10:4 7 . | 6:6 4 b9:4 6 . | 5:6 4 #7:4 2 .`,
      steam: 'x---------------',
      bass: '1---------------',
    },
    pistons: {
      chords: 'Em | D | C | B7 | Em | G | A | B7',
      tune: `1 . 1 3 . 5 8 5 | 2 . 2 4 . 7 9 7 | 3 . 3 6 . 8 10 8 | 9 . 9 #7 . 5 4 2 |
             1 . 1 3 . 5 8 5 | 7 . 7 5 . 7 10 9 | 8 . 8 #6 . 8 11 9 | 9 . 9 #7 5 4 .:4`,
      guitar: '1-1.1-1.1-1.1-1.',
      bass: '1-1.1-1.1-1.1-1.',
      drums: 'forge forge forge shift',
    },
    boiler: {
      like: 'pistons',
      lead: 'strings',
      second: 'tune',
      steam: 'x---x---x---x---',
      drums: 'strike forge forge shift',
    },
    sky: { like: 'B', lead: 'strings', second: 'tune' },
    last: { like: 'A', lead: 'strings', steam: 'x-------x-------' },
  },
  grooves: {
    doze: { softKick: 'x.........x.....', anvil: '........o.......' },
    strike: {
      crash: 'x...............',
      anvil: 'X.......x.....x.',
      kick: 'x.x...x.x.x...x.',
      snare: '....x.......x...',
    },
    forge: { anvil: '......o.......o.', kick: 'x.x...x.x.x...x.', snare: '....x.......x...', hat: 'x.x.x.x.x.x.x.x.' },
    grand: {
      kick: 'x...x...x...x...',
      snare: '....x.......x...',
      openHat: '..x...x...x...x.',
      anvil: 'x...............',
    },
    shift: { kick: 'x.x...x.x...x...', snare: '....x...x.xxxxxx', lowTom: '..........x.x.x.' },
    wait: { kick: 'x...............' },
  },
  form: 'A B pause again yawn bench pistons boiler sky last pause yawn boiler',
}
