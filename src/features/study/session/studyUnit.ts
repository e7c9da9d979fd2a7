/** Questions are written for course units, so the words of a set are handed to them as one. */
import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseUnitV3, CourseV3VocabItem } from '@/features/courseContent/types';

import type { StudySessionPayload } from './types';

const NO_DESCRIPTIONS = { zh: '', 'zh-Hant': '', en: '', ko: '', ja: '' };

export const buildStudyUnit = (vocabulary: CourseV3VocabItem[]): CourseUnitV3 => ({
  schemaVersion: 3,
  unit: {
    level: 'LEVEL_1',
    order: 0,
    kind: 'unit',
    titles: { zh: '背单词', 'zh-Hant': '背單詞', en: 'Study', ko: 'Study', ja: 'Study' },
    descriptions: NO_DESCRIPTIONS,
  },
  vocabulary,
  subLessons: [],
});

export type AudioSource = { url: string } | { text: string };

/** What sounds for the paths by which questions ask for a word: its recording, or its text spoken. */
export function buildAudioRoutes({
  vocabulary,
  audioIndex,
}: Pick<StudySessionPayload, 'vocabulary' | 'audioIndex'>): ReadonlyMap<string, AudioSource> {
  const routes = new Map<string, AudioSource>();
  for (const { slug, thai } of vocabulary ?? []) {
    const url = audioIndex?.[slug];
    const source = url ? { url } : { text: thai };
    routes.set(courseAudioAssetPath.vocab(slug), source);
    // Words that are written alike share this path, and a recording is better than none.
    const inlinePath = courseAudioAssetPath.inlinePhrase(thai);
    const earlier = routes.get(inlinePath);
    if (!earlier || !('url' in earlier)) routes.set(inlinePath, source);
  }
  return routes;
}
