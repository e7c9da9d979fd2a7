import type { CourseV3Card, CourseV3Trainer } from '@/features/courseContent/cardTypes';
import { textIn, unitWith } from '@/features/courseContent/testUnit';

import {
  buildTrainerSentence,
  buildTrainerSentenceSets,
  buildTrainerTranslation,
  missingTrainerArtifactRefs,
  parseTrainerArtifacts,
  resolveTrainerParagraph,
  trainerProducerSubLessonOrder,
} from './trainerSentences';

const tile = (thai: string, ipa = thai) => ({ id: thai, thai, ipa, translations: textIn(` ${thai} `) });
const slot = (slotId: string, ...thai: string[]) => ({
  slotId,
  ask: textIn('Which?'),
  tiles: thai.map((each) => tile(each)),
});
const trainer = (trainerId: string, built: CourseV3Trainer): { card: CourseV3Card } => ({
  card: { kind: 'pattern_trainer', trainerId, intro: textIn('Build'), trainer: built },
});
const snowball = (base: Extract<CourseV3Trainer, { mode: 'snowball' }>['base']) =>
  ({
    mode: 'snowball',
    base,
    steps: [
      { position: 'prefix', ask: textIn('?'), tiles: [tile('p1'), tile('p2')] },
      { position: 'suffix', ask: textIn('?'), tiles: [tile('s')] },
    ],
  }) as const satisfies CourseV3Trainer;
const thaiOf = (sentences: { thai: string }[] = []) => sentences.map(({ thai }) => thai);

test('a frame gives every combination, the first slot changing slowest', () => {
  const sets = buildTrainerSentenceSets([
    trainer('t', {
      mode: 'substitute',
      frame: [tile('A'), { slotId: 'one' }, tile('B'), { slotId: 'two' }],
      slots: [slot('two', 'p', 'q'), slot('one', 'x', 'y')],
    }),
  ]);
  expect(thaiOf(sets.get('t')?.finals)).toEqual(['AxBp', 'AxBq', 'AyBp', 'AyBq']);
});

test('a sentence grows on both sides, and can begin with one that an earlier trainer ends with', () => {
  const steps = [trainer('first', snowball(tile('B'))), trainer('next', snowball({ trainerId: 'first' }))];
  const sets = buildTrainerSentenceSets(steps);
  expect(thaiOf(sets.get('first')?.all)).toEqual(['p1B', 'p2B', 'p1Bs', 'p2Bs']);
  expect(thaiOf(sets.get('next')?.finals)).toEqual(['p1p1Bss', 'p2p1Bss', 'p1p2Bss', 'p2p2Bss']);
  expect(() => buildTrainerSentenceSets(steps.toReversed())).toThrow('更晚或不存在');
});

test('readings are joined by one space, also where one is blank or was never stored', () => {
  const stored = { thai: 'c' } as { thai: string; ipa: string };
  expect(buildTrainerSentence([tile('a', ' aa '), tile('b', '  '), stored, tile('d', 'dii')])).toEqual({
    thai: 'abcd',
    ipa: 'aa dii',
  });
});

test('a translation names the picked words', () => {
  const template = textIn('I want {what}, yes, {what} and {more}.');
  const picks = { what: tile('tea'), more: tile('milk') };
  expect(buildTrainerTranslation(template, picks, 'en')).toBe('I want tea, yes, tea and milk.');
  expect(() => buildTrainerTranslation(template, { what: tile('tea') }, 'en')).toThrow('未选择的 slot');
});

test('a paragraph waits for the sentences that it consists of', () => {
  const parts = [{ trainerId: 't1' }, { thai: 'และ', ipa: 'láe' }, { trainerId: 't2' }];
  const card: CourseV3Card = {
    kind: 'question',
    question: { id: 'q', type: 'speech_repeat', question: textIn('Say'), trainerParagraph: { parts } },
  };
  const artifacts = new Map([['t1', { trainerId: 't1', thai: 'หนึ่ง', ipa: 'nùeng' }]]);
  expect(missingTrainerArtifactRefs(card, artifacts)).toEqual(['t2']);
  artifacts.set('t2', { trainerId: 't2', thai: 'สอง', ipa: '' });
  expect(resolveTrainerParagraph(parts, artifacts)).toMatchObject({ thai: 'หนึ่ง และ สอง', ipa: 'nùeng láe' });
});

test('a sentence leads back to the lesson that builds it', () => {
  const unit = unitWith([trainer('t', snowball(tile('B'))).card]);
  expect(trainerProducerSubLessonOrder(unit, 't')).toBe(1);
  expect(() => trainerProducerSubLessonOrder(unit, 'other')).toThrow('产出卡不存在');
});

test.each([
  ['[]', []],
  ['[{"trainerId":"t","thai":"ก"}]', [{ trainerId: 't', thai: 'ก', ipa: '' }]],
  ['{"trainerId":"t","thai":"ก"}', null],
  ['[{"thai":"ก"}]', null],
  ['[{"trainerId":"t","thai":7}]', null],
  ['[null]', null],
  ['no JSON', null],
])('stored sentences: %s', (text, artifacts) => {
  expect(parseTrainerArtifacts(text)).toEqual(artifacts);
});
