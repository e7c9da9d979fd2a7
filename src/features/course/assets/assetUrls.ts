// Addresses of the course's sounds and pictures on the media server. Lessons don't need them: their content brings
// whole addresses along.
import {
  courseAudioAssetPath,
  courseV3LetterItemAudioPath,
  courseV3WritingSoundAssetPath,
} from '@/features/courseContent/assets/audioPaths';
import type { CourseV3CardOf } from '@/features/courseContent/cardTypes';
import type { CourseUnitV3, CourseV3VocabItem } from '@/features/courseContent/types';
import { readSettings } from '@/platform/settings/settings';
import { resolvePublicMediaOrigin } from '@/services/mediaOrigin';

import { collectFlowAudioAssetPaths } from './flowAudio';

export type CourseV3AssetEnvironment = 'dev' | 'prod';

/** By the names of the environment variables. */
interface BuildSettings {
  COURSE_V3_ASSET_ENV?: string;
  VERCEL_ENV?: string;
  NODE_ENV?: string;
  R2_PUBLIC_URL?: string;
}

function appBuildSettings(): BuildSettings {
  const { courseV3AssetEnv, vercelEnv, r2PublicUrl } = readSettings();
  return {
    COURSE_V3_ASSET_ENV: courseV3AssetEnv,
    VERCEL_ENV: vercelEnv,
    R2_PUBLIC_URL: r2PublicUrl,
    NODE_ENV: 'production',
  };
}

export function resolveCourseV3AssetEnvironment(
  settings: BuildSettings = appBuildSettings(),
): CourseV3AssetEnvironment {
  const { COURSE_V3_ASSET_ENV: override, VERCEL_ENV: deployment, NODE_ENV: buildMode } = settings;
  if (override !== undefined) {
    if (override === 'dev' || override === 'prod') return override;
    throw new Error(`COURSE_V3_ASSET_ENV must be "dev" or "prod", received "${override}"`);
  }
  return (deployment ?? buildMode) === 'production' ? 'prod' : 'dev';
}

export interface AssetUrlOptions {
  environment?: CourseV3AssetEnvironment;
  /** Such as the one that the course's list names. */
  cdnOrigin?: string;
}

const withoutLeadingSlashes = (path: string) => path.replace(/^\/+/, '');

export function buildCourseV3AudioObjectKey(path: string, environment: CourseV3AssetEnvironment): string {
  return `thai/${environment}/v3/${withoutLeadingSlashes(path)}`;
}

export function buildCourseV3AssetUrl(path: string, options: AssetUrlOptions = {}): string {
  const environment = options.environment ?? resolveCourseV3AssetEnvironment();
  const origin = options.cdnOrigin || appBuildSettings().R2_PUBLIC_URL || resolvePublicMediaOrigin();
  return `${origin.replace(/\/+$/, '')}/${buildCourseV3AudioObjectKey(path, environment)}`;
}

export const buildCourseV3AudioUrl = buildCourseV3AssetUrl;

export function courseV3WritingSoundPath(
  character: string | null | undefined,
  sound: string,
  environment?: CourseV3AssetEnvironment,
): string {
  const path = courseV3WritingSoundAssetPath(character, sound);
  return path && buildCourseV3AudioUrl(path, { environment });
}

type PathBuilders = typeof courseAudioAssetPath;
type UrlBuilders = {
  [Name in keyof PathBuilders]: (
    ...args: [...Parameters<PathBuilders[Name]>, environment?: CourseV3AssetEnvironment]
  ) => string;
};

/** Like `courseAudioAssetPath`, but with whole addresses. */
export function createCourseAudioPath(cdnOrigin?: string): UrlBuilders & {
  letterItem: (letter: string, environment?: CourseV3AssetEnvironment) => string | null;
} {
  const url = (path: string, environment?: CourseV3AssetEnvironment) =>
    buildCourseV3AudioUrl(path, { environment, cdnOrigin });
  const paths = courseAudioAssetPath;
  return {
    vocab: (slug, environment) => url(paths.vocab(slug), environment),
    vocabExample: (slug, environment) => url(paths.vocabExample(slug), environment),
    sentence: (id, environment) => url(paths.sentence(id), environment),
    phrase: (id, environment) => url(paths.phrase(id), environment),
    letter: (key, spoken, environment) => url(paths.letter(key, spoken), environment),
    vowel: (pattern, spoken, environment) => url(paths.vowel(pattern, spoken), environment),
    tone: (tone, spoken, environment) => url(paths.tone(tone, spoken), environment),
    inlinePhrase: (thai, environment) => url(paths.inlinePhrase(thai), environment),
    dialogueTurn: (thai, voice, environment) => url(paths.dialogueTurn(thai, voice), environment),
    trainer: (sentence, environment) => url(paths.trainer(sentence), environment),
    letterItem(letter, environment) {
      const path = courseV3LetterItemAudioPath(letter);
      return path && url(path, environment);
    },
  };
}

export const courseAudioPath = createCourseAudioPath();

/** Pictures that were drawn anew: the date makes browsers fetch them again. */
export const VOCAB_IMAGE_REVISIONS: Readonly<Record<string, string>> = {
  th_0ece71b6_s0: '2026-07-20',
  th_142d3671_s0: '2026-07-20',
  th_d8db7c8a_s0: '2026-07-20',
  th_2d41e744_s0: '2026-09-12',
  th_f40e7a4c_s0: '2026-08-01',
  th_e8aa15cc_s1: '2026-09-12',
  th_12589833_s0: '2026-08-05',
  th_1310e893_s0: '2026-09-12',
  th_c5547bc3_s0: '2026-07-22',
  th_7d3c236f_s0: '2026-07-22',
  th_12257f6c_s0: '2026-07-22',
  th_6c6722a3_s0: '2026-08-25',
  th_6a7238e0_s0: '2026-08-25',
};

export function buildCourseV3VocabImageUrl(pictureId: string, options: AssetUrlOptions = {}): string {
  const url = buildCourseV3AssetUrl(`image/vocab/${encodeURIComponent(pictureId)}.webp`, options);
  const revision = Object.hasOwn(VOCAB_IMAGE_REVISIONS, pictureId) && VOCAB_IMAGE_REVISIONS[pictureId];
  return revision ? `${url}?v=${revision}` : url;
}

/** A word has a picture for each of its senses. */
function pictureIdOf({ slug, senseIndex }: CourseV3VocabItem): string {
  if (typeof senseIndex !== 'number') {
    throw new Error(`[course-v3] 词条 ${slug} 缺 senseIndex，无法定位义项图`);
  }
  return `${slug}_s${senseIndex}`;
}

type BoardCard = CourseV3CardOf<'ipa_board'>;

/** The unit with the addresses of its pictures. */
export function applyCourseV3AssetUrls(unit: CourseUnitV3, options: AssetUrlOptions = {}): CourseUnitV3 {
  const pictureIds = new Map(unit.vocabulary.map((word) => [word.thai, pictureIdOf(word)]));

  const withPictures = (card: BoardCard): BoardCard => ({
    ...card,
    items: card.items.map((item) => {
      const pictureId = item.imageAssetId ?? (item.translations && pictureIds.get(item.thai));
      return pictureId ? { ...item, imageUrl: buildCourseV3VocabImageUrl(pictureId, options) } : item;
    }),
  });
  return {
    ...unit,
    vocabulary: unit.vocabulary.map((word) => ({
      ...word,
      imageUrl: buildCourseV3VocabImageUrl(pictureIdOf(word), options),
    })),
    subLessons: unit.subLessons.map((subLesson) => ({
      ...subLesson,
      flow: subLesson.flow.map((step) =>
        step.card.kind === 'ipa_board' ? { ...step, card: withPictures(step.card) } : step,
      ),
    })),
  };
}

type CollectArguments = Parameters<typeof collectFlowAudioAssetPaths>;

export function collectFlowAudioUrls(
  flow: CollectArguments[0],
  start: number,
  count: number,
  options: AssetUrlOptions = {},
  trainerSets?: CollectArguments[3],
  vocabIndex?: CollectArguments[4],
  readingPassages?: CollectArguments[5],
): string[] {
  return collectFlowAudioAssetPaths(flow, start, count, trainerSets, vocabIndex, readingPassages).map(
    (path) => buildCourseV3AudioUrl(path, options),
  );
}
