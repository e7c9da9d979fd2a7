/**
 * The letters' sample words that no picture in server/content/pictures shows yet, and what to draw. The other 30 have one.
 */
// prettier-ignore
export const SAMPLES_TO_DRAW: [thai: string, picture: string][] = [
  ['ชฎา', 'the tall golden crown of a Thai dancer, with its pointed spire'],
  ['ปฏัก', 'a long wooden stick with a short spike at its end, an ox beside it'],
  ['ฉิ่ง', 'two small brass hand cymbals joined by a cord'],
  ['ฝา', 'a pot lid with a knob, lifted off its pot'],
  ['ศาลา', 'an open Thai pavilion: four posts, a tiered roof, no walls'],
  ['ฤๅษี', 'a bearded hermit in a tiger-skin robe, with a tall round headdress'],
  ['ฐาน', 'a stepped stone base, drawn stronger than the statue on it'],
  ['มณโฑ', 'a Thai queen of the old epics: golden crown, green and gold dress'],
  ['พาน', 'a golden bowl on a high foot, with flowers on it'],
  ['เณร', 'a boy with a shaved head in an orange robe'],
  ['ยักษ์', 'a green temple giant with tusks and a crown, leaning on his club'],
  ['จุฬา', 'a star-shaped Thai kite with five points in the sky'],
];
