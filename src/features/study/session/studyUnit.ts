/** Questions are written for course units, so what a set asks about is handed to them as one. */
import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseUnitV3 } from '@/features/courseContent/types';

import type { StudySessionPayload } from './types';

const NO_DESCRIPTIONS = { zh: '', 'zh-Hant': '', en: '', ko: '', ja: '' };

type SetContent = Pick<StudySessionPayload, 'vocabulary' | 'sentences' | 'practicalPhrases'>;

export const buildStudyUnit = ({ vocabulary, sentences, practicalPhrases }: SetContent): CourseUnitV3 => ({
  schemaVersion: 3,
  unit: {
    level: 'LEVEL_1',
    order: 0,
    kind: 'unit',
    titles: { zh: '背单词', 'zh-Hant': '背單詞', en: 'Study', ko: 'Study', ja: 'Study' },
    descriptions: NO_DESCRIPTIONS,
  },
  vocabulary: vocabulary ?? [],
  sentences: sentences ?? [],
  practicalPhrases: practicalPhrases ?? [],
  subLessons: [],
});

export type AudioSource = { url: string } | { text: string };

/** What sounds for the paths by which questions ask for a word or sentence: its recording, or its text spoken. */
export function buildAudioRoutes({
  vocabulary,
  sentences,
  practicalPhrases,
  audioIndex,
}: SetContent & Pick<StudySessionPayload, 'audioIndex'>): ReadonlyMap<string, AudioSource> {
  const routes = new Map<string, AudioSource>();
  const sourceOf = (name: string, thai: string): AudioSource => {
    const url = audioIndex?.[name];
    return url ? { url } : { text: thai };
  };
  for (const { id, thai } of sentences ?? [])
    routes.set(courseAudioAssetPath.sentence(id), sourceOf(id, thai));
  for (const { id, thai } of practicalPhrases ?? [])
    routes.set(courseAudioAssetPath.phrase(id), sourceOf(id, thai));
  for (const { slug, thai } of vocabulary ?? []) {
    const source = sourceOf(slug, thai);
    routes.set(courseAudioAssetPath.vocab(slug), source);
    // Words that are written alike share this path, and a recording is better than none.
    const inlinePath = courseAudioAssetPath.inlinePhrase(thai);
    const earlier = routes.get(inlinePath);
    if (!earlier || !('url' in earlier)) routes.set(inlinePath, source);
  }
  return routes;
}
