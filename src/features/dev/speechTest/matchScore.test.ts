import { matchScore, modelShortName } from './matchScore';

test.each([
  ['หมา', 'หมา', true, true, 100],
  ['ไป กลับ, วันศุกร์ 123!', 'ไปกลับ วันศุกร์', true, true, 100],
  ['มา', 'หมา', false, true, 67], // a part of it
  ['หมาครับ', 'หมา', false, true, 100], // and more
  ['มหา', 'หมา', false, false, 100], // the order plays no part in the percentage
  ['ปลา', 'หมา', false, false, 33],
  ['maa', 'หมา', false, false, 0],
  ['', 'หมา', false, false, 0],
  [null, 'หมา', false, false, 0],
  ['หมา', 'dog', false, false, 0],
])('%j for %j', (transcript, expected, exact, contains, charMatch) => {
  expect(matchScore(transcript, expected)).toEqual({ exact, contains, charMatch });
});

test.each([
  ['openai/whisper-large-v3', 'whisper-large-v3'],
  ['whisper', 'whisper'],
])('%s is called %s', (id, name) => expect(modelShortName(id)).toBe(name));
