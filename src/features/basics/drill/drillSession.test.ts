import { createRng } from '@/features/gameKit/seededRandom';

import { composeDrills } from '../../../../server/content/scriptDrills/composeDrills';
import { drillGroupContrast, drillGroupsForLetter, DRILL_KIND_GROUPS, groupsFor } from './drillGroups';
import { createDrillScore, recordAnswer, recordSkip, summarizeDrill } from './drillScore';
import { buildDrillSession, toneOfIpa } from './drillSession';
import { DRILL_SETS } from './drillSets';
import type { DrillFillMode, DrillKind, DrillQuestion } from './types';

const KINDS = Object.keys(DRILL_KIND_GROUPS) as DrillKind[];
const run = (kind: DrillKind, options = {}) => buildDrillSession(kind, { random: createRng(7), ...options });

test('the drills are those of the word bank', () => {
  // Else make the table anew, as drillSets.ts says.
  expect(DRILL_SETS).toEqual(composeDrills());
});

test.each(KINDS)('a run of %s has ten questions with one right answer each', (kind) => {
  const questions = run(kind);
  expect(questions).toHaveLength(10);
  expect(new Set(questions.map(({ id }) => id)).size).toBe(10);
  for (const { options, answerId } of questions) {
    expect(options.filter(({ id }) => id === answerId)).toHaveLength(1);
    expect(new Set(options.map(({ id }) => id)).size).toBe(options.length);
  }
  expect(run(kind)).toEqual(questions);
});

test('a run asks as much as its group has, and no word twice in a row', () => {
  expect(run('listen-consonant', { groupId: 'c-dt-t' })).toHaveLength(4);
  for (let seed = 0; seed < 50; seed++) {
    const words = buildDrillSession('listen-consonant', { count: 100, random: createRng(seed) }).map(
      ({ answerId }) => answerId,
    );
    expect(words).toHaveLength(44);
    expect(words.filter((word, at) => word === words[at + 1])).toEqual([]);
  }
});

test.each<[string, DrillFillMode | undefined, string]>([
  ['fill-vowel', undefined, 'vvvvvvvvvv'],
  ['fill-vowel', 'consonant', 'cccccccccc'],
  ['fill-consonant', 'mixed', 'cvcvcvcvcv'],
])('%s in mode %s asks %s', (kind, mode, expected) => {
  const asked = run(kind as DrillKind, { mode }).map((question) => question.kind['fill-'.length]);
  expect(asked.join('')).toBe(expected);
});

test('tones are told from the reading, and only where they are asked', () => {
  const [question] = run('listen-tone');
  expect(question.options.every(({ tone, ipa }) => tone === toneOfIpa(ipa))).toBe(true);
  expect(run('listen-consonant')[0].options.every(({ tone }) => tone === null)).toBe(true);
  expect(['maa', 'sà-wàt-dii', 'mʉ̂ʉa', 'máa', 'wɛ̌ɛn'].map(toneOfIpa)).toEqual([
    'mid',
    'low',
    'falling',
    'high',
    'rising',
  ]);
});

test('a letter to fill in is explained by its class, then by its spelling', () => {
  const questions = run('fill-consonant', { count: 20 });
  const explain = (thai: string) =>
    (
      questions.find(
        (question) => question.type === 'fill' && question.word.thai === thai,
      ) as DrillQuestion & {
        explanation: object;
      }
    ).explanation;
  expect(explain('ผัก')).toMatchObject({
    sound: 'p',
    tone: 'low',
    possibleClasses: ['A', 'B'],
    answerClass: 'A',
    excluded: ['พ', 'ภ'],
    sameClassLetters: ['ผ'],
  });
  expect(explain('ธง')).toMatchObject({ excluded: ['ฐ', 'ถ'], sameClassLetters: ['ฑ', 'ฒ', 'ท', 'ธ'] });
});

test('letters find the groups with their sound', () => {
  expect(drillGroupsForLetter('ต')).toEqual(['c-d-dt', 'c-dt-t']);
  expect(drillGroupsForLetter('ม')).toEqual([]);
  expect(drillGroupContrast('c-g-k')).toEqual(['g', 'k']);
});

test.each([
  [() => groupsFor('picture', 'nowhere'), '没有题组 nowhere'],
  [() => groupsFor('picture', 't-main'), '题组 t-main 是 listen-tone，不能当 picture 用'],
  [() => buildDrillSession('spelling' as never), 'spelling 没有上线题组'],
  [() => drillGroupContrast('pic-main'), '题组 pic-main 是 picture，没有对比音'],
  [() => run('fill-vowel', { mode: 'tones' }), '填空出题范围 mode=tones 不认识'],
])('a wrong address is refused: %#', (build, message) => {
  expect(build).toThrow(message);
});

test('the first answer counts as the first, and skips count apart', () => {
  const wrongThenRight = recordAnswer(recordAnswer(createDrillScore(), 'a', false), 'a', true);
  const score = recordSkip(recordAnswer(wrongThenRight, 'b', true), 'c');
  expect(summarizeDrill(score, 1_000, 5_000)).toEqual({
    answered: 2,
    correct: 2,
    firstTryCorrect: 1,
    accuracy: 1,
    durationMs: 4_000,
  });
  expect(() => recordSkip(score, 'a')).toThrow('a 已经作答，不能算跳过');
  expect(summarizeDrill(recordSkip(createDrillScore(), 'a'), 0, 0)).toMatchObject({
    answered: 0,
    accuracy: null,
  });
});
