// The Missing Hour: the call runs backwards, and every second bar has lost a beat: four and three make seven.

export default {
  name: 'bgm_battle_5',
  key: 'Db4 major',
  tempo: 144,
  beats: 7,
  room: { seconds: 2.8, softness: 0.4 },
  parts: {
    tune: { plays: 'melody', voice: 'flute', transpose: 12, echo: 0.25, room: 0.5 },
    second: { plays: 'harmony', voice: 'musicBox', transpose: 12, level: 1, pan: 0.4, room: 0.5 },
    hush: { plays: 'chords', voice: 'choir', lowest: 53, level: 0.5, width: 1.3, room: 0.5 },
    dust: { plays: 'arpeggio', voice: 'musicBox', lowest: 65, level: -1, pan: -0.4, echo: 0.15, room: 0.4 },
    whistle: { plays: 'melody', voice: 'whistle', transpose: 12, pan: 0.15, echo: 0.25, room: 0.5 },
    bass: { plays: 'bass', voice: 'deepBass', lowest: 30, level: 0.5 },
  },
  sections: {
    A: {
      chords: 'Dbmaj7 Bbm7 | Gbmaj7 Ab7 | Dbmaj7 Fm7 | Gbmaj7 Ab7',
      tune: '7:8 6 5:3 1:3 2:4 3:8 | 6:8 5 4:3 2:3 3:4 2:8 | 7:8 6 5:3 1:3 3:4 5:8 | 6:8 b6 5:3 3:3 2:4 .:8',
      dust: '1.2.3.4.3.2.3.4.1.2.3.4.3.2.',
      bass: '1-----1-5-----1-1---..5-1---',
      drums: 'seven seven seven turn',
    },
    B: {
      chords: 'Dbmaj7 Bbm7 | Emaj7 | Gmaj7 | Ab7sus',
      tune: '3:14 4 5:12 | 5:16 b7:12 | b7:12 b9:4 11:12 | 9:8 8:8 5:12',
      hush: 'x---------------x-----------',
      dust: '4.3.2.1.4.3.2.1.4.3.2.1.2.3.',
      bass: '1-------1---5---1-------1---',
      drums: 'float float float turn',
    },
    pause: {
      chords: 'Dbmaj7 | Gbmaj7 Ab7',
      tune: '7:8 6 5:3 1:3 .:12 | 7:8 6 5:3 2:3 .:12',
      drums: 'gone gone',
    },
    again: { like: 'A', second: 'tune', hush: 'x---------------x-----------' },
    // The hour itself: nothing ticks.
    still: {
      chords: 'Gbmaj7 Ab | Fm7 Bbm7 | Gbmaj7 Ab | Dbmaj7',
      lead: 'whistle',
      tune: `4:3 6:3 5 4:4 .:4 5:3 7:3 5 9:4 | 7:3 5:3 3 5:4 .:4 6:3 5:3 3 1:4 |
             4:3 6:3 8 10:4 .:4 9:3 7:3 5 4:4 | 3:6 5 3:4 .:4 1:8 .:4`,
      hush: 'x---------------x-----------',
      dust: '1...2...3...2...1...2...3...',
      bass: '1---------------1-----------',
    },
    spin: {
      chords: 'Bbm7 Ebm7 | Ab7 Dbmaj7 | Bbm7 Ebm7 | Gbm Ab7',
      tune: `6 8 . 6 5 3 5 . 4 6 . 4 2 4 | 5 7 . 5 4 2 4 . 3 5 . 3 1 3 |
             6 8 . 10 8 6 5 . 9 8 . 6 4 6 | b6 8 . 11 8 b6 4 . 5 4 2 .:6`,
      bass: '1---5---1---5---1---5---1---',
      drums: 'float seven float turn',
    },
    whirl: {
      like: 'spin',
      lead: 'whistle',
      second: 'tune',
      dust: '4.3.2.1.4.3.2.1.4.3.2.1.2.3.',
      drums: 'seven seven seven turn',
    },
    dream: { like: 'B', lead: 'whistle', second: 'tune' },
    gone: { like: 'A', lead: 'whistle' },
  },
  grooves: {
    seven: {
      kick: 'x.....x.........x.....x.....',
      snare: '........x...........x.......',
      tick: 'x...x...x...x...x...x...x...',
      shaker: 'o.x.o.x.o.x.o.x.o.x.o.x.o.x.',
    },
    float: {
      softKick: 'x.........x.....x...........',
      rim: '........x...........x.......',
      tick: 'x...x...x...x...x...x...x...',
    },
    turn: {
      kick: 'x.....x.........x...........',
      snare: '........x...........x...x.x.',
      tick: 'x...x...x...x...x...x.......',
    },
    gone: { tick: 'x...x...x...x...x...x.......' },
  },
  form: 'A B A pause again still spin whirl dream gone pause whirl',
}
