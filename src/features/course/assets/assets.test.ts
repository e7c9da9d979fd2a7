import {
  courseAudioAssetPath,
  courseV3LetterAssetText,
  courseV3LetterItemAsset,
  courseV3VocabExampleAudioPath,
  courseV3WritingSoundAssetPath,
  grammarVowelAudioAsset,
} from '@/features/courseContent/assets/audioPaths';
import { CONSONANT_BY_LETTER, getConsonantAudioText } from '@/features/courseContent/assets/consonants';
import {
  courseV3LetterKey,
  THAI_UNICODE_KEYS,
  vowelPatternKey,
} from '@/features/courseContent/assets/thaiLetterKeys';
import { makeWord, unitWith } from '@/features/courseContent/testUnit';

import {
  applyCourseV3AssetUrls,
  buildCourseV3AssetUrl,
  buildCourseV3VocabImageUrl,
  resolveCourseV3AssetEnvironment,
} from './assetUrls';
import { collectFlowAudioAssetPaths } from './flowAudio';

const { vocab, letter, vowel, tone, inlinePhrase } = courseAudioAssetPath;

// The server's files lie at these paths, so they can never change.
test.each([
  [vocab('a b/c'), 'audio/vocab/a%20b%2Fc.mp3'],
  [letter('ko-kai', 'กอ ไก่'), 'audio/letters/letter-ko-kai-0e01-0e2d-0020-0e44-0e01-0e48.mp3'],
  [
    vowel('เ-ีย', 'สระ เอีย'),
    'audio/letters/vowel-sara-e_sara-ii_yo-yak-0e2a-0e23-0e30-0020-0e40-0e2d-0e35-0e22.mp3',
  ],
  [tone('rising', 'ขา'), 'audio/letters/tone-rising-0e02-0e32.mp3'],
  [inlinePhrase(' สวัสดี '), 'audio/phrases/inline-0e2a-0e27-0e31-0e2a-0e14-0e35.mp3'],
  [inlinePhrase('e\u0301'), inlinePhrase('\u00e9')],
  // FNV-1a of 141 times ก, as other programs work it out.
  [inlinePhrase('ก'.repeat(141)), 'audio/phrases/inline-h5e6d93fca8bfec10.mp3'],
])('%s', (path, expected) => expect(path).toBe(expected));

test('a text keeps its readable key up to 140 letters, and an empty one has none', () => {
  expect(inlinePhrase('ก'.repeat(140))).toHaveLength('audio/phrases/inline-.mp3'.length + 699);
  expect(() => inlinePhrase(' ')).toThrow('Course v3 audio text key cannot be empty');
});

test.each([
  ['ก', 'กอ', 'audio/phrases/inline-0e01-0e2d.mp3'],
  ['ฤ', 'รึ', 'audio/phrases/inline-0e23-0e36.mp3'],
  ['-ะ', 'อะ', vowel('-ะ', 'สระ อะ')],
  ['เีย', 'เอีย', vowel('เีย', 'สระ เอีย')],
  ['', 'กอ', ''],
  ['ก', '', ''],
])('the sound of writing %s', (character, sound, path) => {
  expect(courseV3WritingSoundAssetPath(character, sound)).toBe(path);
});

test('letters are called by their name and word', () => {
  expect(THAI_UNICODE_KEYS.size).toBe(86);
  expect([...CONSONANT_BY_LETTER.values()].every((info) => info.letterThaiName === `${info.letter}อ`)).toBe(
    true,
  );
  expect(CONSONANT_BY_LETTER.size).toBe(42);
  expect([getConsonantAudioText('ห'), getConsonantAudioText('ฃ')]).toEqual(['หอ หีบ', null]);
  expect(['๑', 'กร', '-', 'abc', '฿', 'ฃ'].map(courseV3LetterKey)).toEqual([
    'digit-one',
    'ko-kai_ro-rua',
    undefined,
    undefined,
    undefined,
    'kho-khuat',
  ]);
  expect([vowelPatternKey('◌ั'), vowelPatternKey('-')]).toEqual(['mai-han-akat', '']);
  expect(courseV3LetterAssetText(' ก ', 'ko', 'ไก่')).toBe('กอ ไก่');
  expect(courseV3LetterItemAsset('ก')).toEqual({
    key: 'ko-kai',
    relativePath: letter('ko-kai', 'กอ ไก่'),
    sourceText: 'กอ ไก่',
  });
  expect(courseV3LetterItemAsset('ฃ')).toBeNull();
  const vowelEntry = { pattern: '◌ี', example: 'อี', speakExample: null };
  expect(grammarVowelAudioAsset(vowelEntry).sourceText).toBe('สระ อี');
  expect(() => grammarVowelAudioAsset({ pattern: '◌ี', example: '' })).toThrow('has no example to speak');
});

test.each([
  [{}, 'dev'],
  [{ NODE_ENV: 'production' }, 'prod'],
  [{ VERCEL_ENV: 'preview', NODE_ENV: 'production' }, 'dev'],
  [{ VERCEL_ENV: 'production' }, 'prod'],
  [{ COURSE_V3_ASSET_ENV: 'prod', VERCEL_ENV: 'preview' }, 'prod'],
])('the set of sounds for %j', (settings, environment) => {
  expect(resolveCourseV3AssetEnvironment(settings)).toBe(environment);
});

test('whole addresses', () => {
  const options = { cdnOrigin: 'https://media.example//', environment: 'dev' } as const;
  expect(() => resolveCourseV3AssetEnvironment({ COURSE_V3_ASSET_ENV: 'PROD' })).toThrow('received "PROD"');
  expect(buildCourseV3AssetUrl('/audio/x.mp3', options)).toBe(
    'https://media.example/thai/dev/v3/audio/x.mp3',
  );
  expect(buildCourseV3AssetUrl('x.mp3', { cdnOrigin: '' })).toBe('http://localhost:3000/thai/prod/v3/x.mp3');
  expect(buildCourseV3VocabImageUrl('th_e8aa15cc_s1', options)).toMatch(/s1\.webp\?v=2026-09-12$/);

  const board = { kind: 'ipa_board', mode: 'word', title: makeWord('ก').translations } as const;
  const { thai, ipa, translations } = makeWord('มา');
  const items = [{ thai, ipa, translations, sound: { thai, ipa } }];
  const unit = unitWith([{ ...board, items }], [{ ...makeWord('มา'), senseIndex: 0 }]);
  const filled = applyCourseV3AssetUrls(unit, options);
  const picture = 'https://media.example/thai/dev/v3/image/vocab/w-%E0%B8%A1%E0%B8%B2_s0.webp';
  expect(filled.vocabulary[0].imageUrl).toBe(picture);
  expect(filled.subLessons[0].flow[0].card).toMatchObject({ items: [{ imageUrl: picture }] });
  expect(unit.vocabulary[0].imageUrl).toBeUndefined();
  expect(() => applyCourseV3AssetUrls(unitWith([], [makeWord('มา')]))).toThrow('缺 senseIndex');
});

test('the sounds of a stretch of a lesson, also of a trainer before it', () => {
  const [first, second] = ['มา', 'ไป'].map((thai) => ({ id: thai, ...makeWord(thai) }));
  const { translations } = first;
  const { flow } = unitWith([
    {
      kind: 'pattern_trainer',
      trainerId: 't1',
      intro: translations,
      trainer: {
        mode: 'substitute',
        frame: [{ slotId: 's' }],
        slots: [{ slotId: 's', ask: translations, tiles: [first, second] }],
      },
    },
    { kind: 'vocab', slug: 'w-มา' },
    {
      kind: 'question',
      question: {
        id: 'q1',
        type: 'speech_repeat',
        question: translations,
        trainerParagraph: { parts: [{ trainerId: 't1' }, { thai: 'ครับ', ipa: 'kráp' }] },
      },
    },
  ]).subLessons[0];
  const withOwnExample = { ...makeWord('มา'), exampleSentence: { ...makeWord('มา'), audioPath: 'own.mp3' } };
  expect(courseV3VocabExampleAudioPath(withOwnExample)).toBe('own.mp3');
  expect(
    collectFlowAudioAssetPaths(flow, 1, 2, undefined, new Map([[withOwnExample.slug, withOwnExample]])),
  ).toEqual([
    vocab('w-มา'),
    'own.mp3',
    courseAudioAssetPath.trainer('มา'),
    courseAudioAssetPath.trainer('ไป'),
    inlinePhrase('ครับ'),
  ]);
  expect(collectFlowAudioAssetPaths(flow, 3, 5)).toEqual([]);
});
