import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { makeWord } from '@/features/courseContent/testUnit';

import { buildAudioRoutes } from './studyUnit';

test.each([
  [{ first: 'first.mp3' }, 'first.mp3'],
  [{ second: 'second.mp3' }, 'second.mp3'],
  [{}, undefined],
])('of two words written alike the one with a recording sounds: %j', (audioIndex, url) => {
  const vocabulary = ['first', 'second'].map((slug) => ({ ...makeWord('มา'), slug }));
  const routes = buildAudioRoutes({ vocabulary, audioIndex });
  const spoken = { text: 'มา' };
  expect(routes.get(courseAudioAssetPath.inlinePhrase('มา'))).toEqual(url ? { url } : spoken);
  const recording = (audioIndex as Record<string, string>).first;
  expect(routes.get(courseAudioAssetPath.vocab('first'))).toEqual(recording ? { url: recording } : spoken);
});

test('a sentence sounds by the name that its question has for it', () => {
  const { slug: _, exampleSentence: __, ...spoken } = makeWord('ไปไหน');
  const routes = buildAudioRoutes({
    sentences: [{ id: 'q1', words: [], ...spoken }],
    practicalPhrases: [{ id: 'q2', ...spoken }],
    audioIndex: { q1: 'q1.mp3' },
  });
  expect(routes.get(courseAudioAssetPath.sentence('q1'))).toEqual({ url: 'q1.mp3' });
  expect(routes.get(courseAudioAssetPath.phrase('q2'))).toEqual({ text: 'ไปไหน' });
});
