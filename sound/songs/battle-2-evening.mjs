// Lantern Evening: roofs, drizzle, the last tram is gone. Accordion and brushes; the tram's bell rings where the fifth note is missing.

export default {
  name: 'bgm_battle_2',
  key: 'D4 minor',
  tempo: 140,
  swing: 0.14,
  parts: {
    tune: { plays: 'melody', voice: 'accordion', transpose: 12, level: -0.5, echo: 0.1, room: 0.28 },
    second: { plays: 'harmony', voice: 'accordion', transpose: 12, pan: 0.35, room: 0.3 },
    guitar: { plays: 'chords', voice: 'guitar', lowest: 57, strum: 0.007, pan: -0.35, room: 0.2 },
    plucked: { plays: 'arpeggio', voice: 'pizzicato', lowest: 62, pan: 0.4, room: 0.35 },
    flute: { plays: 'melody', voice: 'flute', transpose: 12, level: 0.5, pan: -0.1, echo: 0.16, room: 0.4 },
    bass: { plays: 'bass', voice: 'roundBass' },
  },
  sections: {
    A: {
      chords: 'Dm A7 | A7 Dm | Gm | Gm A7 | Dm A7 | A7 D7 | Gm6 | A7 Dm',
      tune: `1:3 5:3 #6 #7:8 | .:4 5 6 5:3 4:3 3 | 4:3 3:3 4 6:8 | .:4 6 5 4:3 3:3 2 |
             1:3 5:3 #6 #7:8 | .:4 9 8 7:3 6:3 5 | 4:3 5:3 6 8:4 6:4 | 5:3 4:3 2 1:8`,
      guitar: '....x-......x-x-',
      bass: '1-----5-1---5---',
      drums: 'bell tram tram tram bell tram tram turn',
    },
    B: {
      chords: 'Bbmaj7 | F/A | Gm7 | C7 | Am7 | Dm7 | Ebmaj7 | A7',
      tune: `5:6 4 3:8 | .:4 3 4 5:4 7:4 | 6:6 5 4:8 | .:4 4 5 6:4 8:4 |
             9:6 8 7:8 | .:4 5 8 10:4 8:4 | 7:3 6:3 5 6:8 | 5:4 4:4 3 2 .:4`,
      plucked: '1.3.2.4.1.3.2.4.',
      guitar: '....x-......x---',
      bass: '1-----1-5---1---',
      drums: 'roof roof roof roof roof roof roof turn',
    },
    pause: {
      chords: 'Dm A7 | A7 | Eb A7 | A7',
      tune: '1:3 5:3 #6 #7:8 | .:16 | b2:3 4:3 6 5:8 | .:16',
      plucked: '................ | 5...4...3...2... | ................ | 1.2.3.4.5.4.3.2.',
      drums: 'wait bell wait bell',
    },
    again: { like: 'A', second: 'tune', plucked: '1...3...2...4...' },
    // It rains, and the drummer waits under a chimney.
    rain: {
      chords: 'Gm | C7 | F | Bb | Gm | A7 | Dm | Dm',
      lead: 'flute',
      tune: `4:3 6:3 4 3 . 4 . | 2:3 4:3 6 4:4 .:4 | 3:3 5:3 3 8 . 7 . | 6:3 8:3 10 8:4 .:4 |
             9:3 8:3 6 4 . 6 . | 5:3 #7:3 9 #7:4 .:4 | 5:3 4:3 3 2:3 1:3 2 | 3:6 1 .:8`,
      plucked: '1.2.3.4.3.2.3.2.',
      guitar: 'x-------x-------',
      bass: '1-------5-------',
    },
    square: {
      chords: 'Dm | Gm | C | F | Bb | Gm | Em7b5 | A7',
      tune: `8 . 8 7 5 . 5 4 | 6 . 6 5 4:3 3:3 4 | 7 . 7 6 4 . 4 2 | 5 . 5 4 3:3 2:3 3 |
             6 . 8 6 10 . 8 6 | 9:1 10:1 9 8 6 8:3 6:3 4 | 2 4 6 8 9:3 8:3 6 | 5:3 #7:3 5 3 2 .:4`,
      guitar: '..x-..x-..x-..x-',
      bass: '1---5---1---5---',
      drums: 'roof tram roof tram roof tram roof turn',
    },
    crowd: { like: 'square', lead: 'flute', second: 'tune', plucked: '1.3.2.4.1.3.2.4.', drums: 'tram tram tram turn' },
    late: { like: 'B', lead: 'flute', second: 'tune' },
    last: { like: 'A', lead: 'flute', plucked: '1...3...2...4...' },
  },
  grooves: {
    bell: {
      ding: 'x...............',
      softKick: 'x.....x.x.......',
      brush: '....x.......x..o',
      sweep: 'x.......x.......',
    },
    tram: { softKick: 'x.....x.x.......', brush: '....x..o....x..o', sweep: 'x.......x.......' },
    roof: { softKick: 'x.........x.....', brush: '..o.x.o...o.x.o.', rim: '......x.......x.' },
    turn: { softKick: 'x.....x.x.......', brush: '....x..ox.x.xxoo' },
    wait: { softKick: 'x...............' },
  },
  form: 'A B pause again rain square crowd late pause last',
}
