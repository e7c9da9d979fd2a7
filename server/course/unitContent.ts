// What the app gets of a unit, put together from its plan, its lessons and the word bank.
import { createHash } from 'node:crypto';
import { setImmediate as nextTurn } from 'node:timers/promises';

import type {
  CourseUnitV3,
  CourseV3ContentEnvelope,
  CourseV3VocabItem,
} from '../../src/features/courseContent/types';
import { questionEntries } from '../../src/features/lessonKit/session/scoring';
import { type ComposedUnit, composeUnit, i18n } from '../content/course/compose';
import type { I18n, TalkScript } from '../content/course/records';
import { taughtExample, taughtOrdinal, taughtPicture, taughtSense } from '../content/course/taught';
import type { CourseUnit, Texts } from '../content/course/types';
import { findTaughtWord, wordById } from '../content/wordBank';
import { spokenAddress } from '../speech/spokenAddress';
import { transcribeSentence } from '../speech/transcribe';
import { askBySound } from './bySound';
import { courseLevels, type ListedUnit } from './catalogue';
import { reviewedBy } from './choices';
import { type Clips, clipsOf, speakerOf } from './clips';
import { lessonsOf } from './lessons';
import { asksBySound, type CanRead, readerIn, readsAll } from './reading';

export interface MadeUnit {
  /** Without the addresses of pictures, which depend on how the client names this server. */
  content: CourseUnitV3;
  clips: Clips;
  /** Changes with the content, and only with it. */
  revision: string;
  /** For the server alone: what the other one says in conversations, by step. */
  talkScripts: Record<string, TalkScript>;
}

/** Raised when words are spoken otherwise than before, so that clients ask for the addresses again. */
const AUDIO_REVISION = '1';

const SECONDS_A_STEP = 20;

function vocabularyItem(wordId: string, { wordNotes }: ComposedUnit): CourseV3VocabItem {
  const word = wordById(wordId)!;
  const { thai, ipa } = word;
  const { en, zh } = taughtSense(word);
  const [exampleTh, ...meaning] = taughtExample(word);
  const note = wordNotes[wordId];
  return {
    slug: wordId,
    thai,
    ipa,
    translations: i18n([en, zh]),
    exampleSentence: note?.example ?? {
      thai: exampleTh,
      ipa: transcribeSentence(exampleTh, findTaughtWord).ipa,
      translations: i18n(meaning),
    },
    senseIndex: taughtOrdinal(wordId) - 1,
    ...(note?.explanation && { explanations: note.explanation }),
  };
}

function outcomesByLocale(outcomes: Texts[]): Record<keyof I18n, string[]> {
  const texts = outcomes.map(i18n);
  const inLocale = (locale: keyof I18n) => texts.map((text) => text[locale]);
  return {
    en: inLocale('en'),
    zh: inLocale('zh'),
    'zh-Hant': inLocale('zh-Hant'),
    ko: inLocale('ko'),
    ja: inLocale('ja'),
  };
}

const isWordUnit = (plan: ListedUnit['plan']): plan is CourseUnit => 'words' in plan;

function makeUnit(listed: ListedUnit, canRead: CanRead): MadeUnit {
  const { level, kind, order, plan } = listed;
  const asWritten = composeUnit({ words: [], ...plan }, lessonsOf(listed, canRead));
  const composed = asksBySound(listed) ? askBySound(asWritten, canRead) : asWritten;
  const { vocabulary, otherMeanings, subLessons, sentences, practicalPhrases } = composed;
  const { readingPassages, grammarPoints } = composed;
  const cards = subLessons.flatMap(({ flow }) => flow.map(({ card }) => card));
  const content: CourseUnitV3 = {
    schemaVersion: 3,
    unit: { level, order, kind, titles: i18n(plan.title), descriptions: i18n(plan.description) },
    vocabulary: [
      ...vocabulary.map((wordId) => vocabularyItem(wordId, composed)),
      ...Object.entries(otherMeanings).map(([slug, { wordId, translations }]) => ({
        ...vocabularyItem(wordId, composed),
        slug,
        translations,
      })),
    ],
    subLessons,
    sentences,
    practicalPhrases,
    readingPassages,
    grammarPoints,
    metadata: {
      estimatedMinutes: Math.ceil((cards.length * SECONDS_A_STEP) / 60),
      ...(isWordUnit(plan)
        ? { wordCount: plan.words.length }
        : {
            // A milestone teaches no words: without a count the app takes all that its questions use for its own.
            wordCount: 0,
            questionCount: subLessons.flatMap(({ flow }) => questionEntries(flow)).length,
            reviewScope: reviewedBy(listed).map(({ id }) => id),
          }),
    },
    preview: { outcomes: outcomesByLocale(plan.outcomes) },
  };
  return {
    content,
    clips: clipsOf(content),
    revision: createHash('sha256').update(JSON.stringify(content)).digest('hex').slice(0, 8),
    talkScripts: composed.talkScripts,
  };
}

const madeUnits = new Map<string, MadeUnit>();

/** Made when first asked for, then kept. Who can read everything already gets harder questions in units that don't ask for it. */
export function unitContent(unit: ListedUnit, isReader = false): MadeUnit {
  const isHarder = isReader && asksBySound(unit);
  const key = isHarder ? `${unit.id} for readers` : unit.id;
  const made = madeUnits.get(key) ?? makeUnit(unit, isHarder ? readsAll : readerIn(unit));
  madeUnits.set(key, made);
  return made;
}

/** For whoever needs many: right after a start it takes seconds to make them all, and others are answered in between. */
export async function unitContentInTurn(unit: ListedUnit): Promise<MadeUnit> {
  if (!madeUnits.has(unit.id)) await nextTurn();
  return unitContent(unit);
}

/** All units, one at a time: requests are answered in between. Made only when asked for, they would keep a learner waiting. */
export async function prepareCourse(): Promise<void> {
  for (const unit of courseLevels.flatMap(({ units }) => units)) {
    for (const isReader of [false, true]) {
      unitContent(unit, isReader);
      await nextTurn();
    }
  }
}

/** `server` is any address of the server, as the client named it: on a phone "localhost" is the phone. */
export function courseAssets(server: string) {
  // Another voice gives other addresses.
  return {
    audioRevision: AUDIO_REVISION + new URL(spokenAddress('', server)).search,
    cdnOrigin: new URL(server).origin,
  };
}

function withPictures(content: CourseUnitV3, server: string): CourseUnitV3 {
  const pictures = new Map<string, string>();
  const vocabulary = content.vocabulary.map((word) => {
    const path = taughtPicture(word.slug);
    if (!path) return word;
    const imageUrl = new URL(path, server).href;
    pictures.set(word.thai, imageUrl);
    return { ...word, imageUrl };
  });
  const subLessons = content.subLessons.map((subLesson) => ({
    ...subLesson,
    flow: subLesson.flow.map((step) => {
      if (step.card.kind !== 'ipa_board' || step.card.mode === 'vowel') return step;
      const items = step.card.items.map((item) => {
        const imageUrl = pictures.get(item.thai);
        return imageUrl ? { ...item, imageUrl } : item;
      });
      return { ...step, card: { ...step.card, items } };
    }),
  }));
  return { ...content, vocabulary, subLessons };
}

export function unitEnvelope(unit: ListedUnit, server: string, isReader = false): CourseV3ContentEnvelope {
  const { content, clips, revision } = unitContent(unit, isReader);
  return {
    revision,
    assets: courseAssets(server),
    audioUrls: Object.fromEntries(
      [...clips].map(([path, thai]) => [path, spokenAddress(thai, server, speakerOf(path))]),
    ),
    unit: withPictures(content, server),
  };
}
