// Listening words in the form that replies have.
import type { ListenQueueItem, ListenUnit } from '../../src/features/listening/types';
import type { GlossLanguage } from '../dictionary/glosses';
import { wordInTurn } from '../dictionary/guessedWords';
import { type Learner, meaningsOf } from '../learning/learner';
import type { WordSource } from '../learning/wordSources';
import { spokenAddress } from '../speech/spokenAddress';
import { transcribeSentence } from '../speech/transcribe';
import type { QueuedWord } from './queue';

export async function toQueueItem(
  learner: Learner,
  { wordId, key }: QueuedWord,
  place: WordSource | undefined,
  language: GlossLanguage,
): Promise<ListenQueueItem> {
  const word = await wordInTurn(wordId);
  const meaning = word && meaningsOf(learner, word).find((candidate) => candidate.key === key);
  return {
    wordId,
    senseKey: key,
    thai: word?.thai ?? '',
    meaning: meaning?.[language] ?? '',
    origin: place?.kind ?? 'wordList',
    ...(place?.kind === 'course' && { courseUnit: `L${place.level} U${place.unit}` }),
  };
}

/** Null when the word has no such meaning any more. `server` is any address of it, as the client named it. */
export async function toUnit(
  learner: Learner,
  wordId: string,
  key: string,
  language: GlossLanguage,
  server: string,
): Promise<ListenUnit | null> {
  const word = await wordInTurn(wordId);
  const meanings = word ? meaningsOf(learner, word) : [];
  const meaning = meanings.find((candidate) => candidate.key === key);
  if (!word || !meaning) return null;
  // People define words in either language, whichever they read.
  const say = (text: string) => spokenAddress(text, server, /\p{Script=Han}/u.test(text) ? 'zh' : 'en');
  const { th, [language]: translation } = word.example;
  // The dictionary's example shows its first sense.
  const isShown = meaning.ordinal === 1 || !meanings.some(({ ordinal }) => ordinal === 1);
  return {
    wordId,
    senseKey: key,
    thai: word.thai,
    meaning: meaning[language],
    ipa: word.ipa,
    ...(meaning.pos && { pos: meaning.pos }),
    audio: {
      word: spokenAddress(word.thai, server),
      meaning: say(meaning[language]),
      example: spokenAddress(th, server),
      translation: say(translation),
    },
    ...(isShown && { example: { th, ipa: transcribeSentence(th).ipa, translation } }),
  };
}
