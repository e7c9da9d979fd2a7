import { audioService, type UrlPlaybackOptions } from '@/services/audio/audioService';

import type { CourseV3AudioUrls } from './types';

/** Plays a unit's sound by its relative path, until it ends. */
export async function playCourseV3Audio(
  path: string,
  audioUrls: CourseV3AudioUrls,
  options?: UrlPlaybackOptions,
): Promise<void> {
  const url = Object.hasOwn(audioUrls, path) ? audioUrls[path] : '';
  if (!url) throw new Error(`course-v3: missing audio url for ${path}`);
  await audioService.playFromUrl(url, options);
}
