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
