import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { BilingualText, LensLine, LensSentenceResult } from '../types';
import type { LensMemory } from './lensMemory';
import { fetchSentenceTranslation, hasWordContent } from './sentence';

export type LensSentenceState =
  | { state: 'idle' | 'loading'; translation: null; aiTokens: null; glosses: null; error: null }
  | {
      state: 'done';
      translation: BilingualText;
      /** The words of the sentence as the server cuts it. */
      aiTokens: string[];
      /** One a word. */
      glosses: BilingualText[] | null;
      error: null;
    }
  | { state: 'error'; translation: null; aiTokens: null; glosses: null; error: unknown };

const NOTHING = { translation: null, aiTokens: null, glosses: null, error: null };
const IDLE: LensSentenceState = { state: 'idle', ...NOTHING };
const LOADING: LensSentenceState = { state: 'loading', ...NOTHING };

/** Drops what isn't a word, and its gloss with it. */
export function pairGlossesWithDisplayTokens({
  translation,
  tokens,
  glosses,
}: LensSentenceResult): LensSentenceState {
  const words = tokens
    .map((token, index) => ({ token: token.trim(), gloss: glosses?.[index] }))
    .filter(({ token }) => hasWordContent(token));
  return {
    state: 'done',
    translation,
    aiTokens: words.map(({ token }) => token),
    glosses: glosses && words.map(({ gloss }) => gloss!),
    error: null,
  };
}

/** The translation of the chosen line. Asked for once; after a failure again when the line is chosen anew. */
export function useLensSentence(line: LensLine | null, memory?: LensMemory): LensSentenceState {
  const [answers, setAnswers] = useState<ReadonlyMap<string, LensSentenceState>>(
    () => new Map(memory?.translations),
  );
  const underWay = useRef(new Set<string>());
  const key = line && `${line.blockIndex}:${line.text}`;

  const keep = (of: string, answer: LensSentenceState) => {
    underWay.current.delete(of);
    if (answer.state === 'done') memory?.translations.set(of, answer);
    setAnswers((before) => new Map(before).set(of, answer));
  };
  const ask = useEffectEvent((of: string, { text, tokens }: LensLine) => {
    if (answers.get(of)?.state === 'done' || underWay.current.has(of)) return;
    underWay.current.add(of);
    setAnswers((before) => new Map(before).set(of, LOADING));
    fetchSentenceTranslation(
      text,
      tokens.map((token) => token.text),
    ).then(
      (result) => keep(of, pairGlossesWithDisplayTokens(result)),
      (error: unknown) => keep(of, { ...NOTHING, state: 'error', error }),
    );
  });
  useEffect(() => {
    if (key && line) ask(key, line);
  }, [key]);

  if (!key) return IDLE;
  return answers.get(key) ?? LOADING;
}
