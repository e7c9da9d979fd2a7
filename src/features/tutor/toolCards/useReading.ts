import { useEffect, useEffectEvent, useRef } from 'react';

import { useLatest } from '@/platform/latest';
import { useAudio } from '@/services/audio/useAudio';

import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import type { ThaiTranslation } from '../types';
import { useReadingAloud } from './readingAloud';

/** Reads the Thai of a reply aloud: once by itself for each key, and whenever the returned function is called. */
export function useReading(translations: ThaiTranslation[], autoPlayKey: string | undefined): () => void {
  const { playInTurn } = useAudio();
  const autoPlay = useConversationSettingsStore((state) => state.autoPlay);
  const playbackRate = useConversationSettingsStore((state) => state.playbackRate);
  const readingAloud = useReadingAloud();
  const reading = useLatest();
  const keysPlayed = useRef(new Set<string>());

  const sentences = translations.map(({ thai }) => thai.trim()).filter(Boolean);
  const key =
    autoPlay && autoPlayKey && sentences.length > 0 ? `${autoPlayKey}:${sentences.join('|')}` : null;

  function readAll() {
    playInTurn(sentences, playbackRate, reading.begin()).catch((error: unknown) => {
      console.warn('[MessageEnrichment] Reading aloud failed', error);
    });
  }
  const readOnce = useEffectEvent((ownKey: string) => {
    if (readingAloud === 'later' || keysPlayed.current.has(ownKey)) return;
    keysPlayed.current.add(ownKey);
    // Once the recording is sent, this reply is old.
    if (readingAloud === 'now') readAll();
  });

  useEffect(() => {
    if (readingAloud !== 'now') reading.cancel();
    if (key !== null) readOnce(key);
  }, [key, readingAloud, reading]);
  // Another reply is read now.
  useEffect(() => (key === null ? undefined : reading.cancel), [key, reading]);

  return readAll;
}
