import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { useFeedbackContextStore } from '@/features/lessonKit/feedback/feedbackContextStore';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { loadTexts } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { audioService } from '@/services/audio/audioService';
import { wordSavedSlot } from '@/stores/wordSaved';
import { useOnReturn } from '@/ui/layout/useOnReturn';

import { useFocusDisplaySession } from '../settings/focusDisplay';
import { resolveStudySessionKind, studySessionTone } from './sessionKind';
import { createStudySession } from './studySession';
import { StudySessionViews } from './StudySessionViews';
import type { StudySessionRoute } from './types';

/** What the steps read. It comes along with the set, or the page would be empty for a moment after the start. */
const LEARN_TEXTS = ['course', 'dictionary', 'cap', 'tutor'] as const;
const QUESTION_TEXTS = ['course', 'training'] as const;

/** Asks about the learner's words, or teaches new ones. Another address is another session. */
export function StudySessionScreen() {
  const { questionType, wordListId, mode, retryNonce } = useLocalSearchParams<{
    [Name in keyof StudySessionRoute]: string;
  }>();
  const route: StudySessionRoute = { questionType, wordListId, mode, retryNonce };
  return (
    <SessionToneProvider tone={studySessionTone(resolveStudySessionKind(route))}>
      <StudySessionScreenInner
        key={[questionType, wordListId, mode, retryNonce].map((value) => value ?? '').join('|')}
        route={route}
      />
    </SessionToneProvider>
  );
}

export function StudySessionScreenInner({ route }: { route: StudySessionRoute }) {
  const [store] = useState(() => createStudySession(route));
  const session = useStore(store);
  const language = useLocaleStore((state) => state.locale);
  useEffect(() => {
    store.getState().open();
    return () => store.getState().close();
  }, [store]);
  useEffect(() => () => void audioService.stop(), []);
  useEffect(() => wordSavedSlot.add(store.getState().setLearnSaved), [store]);
  // The server words a set in one language.
  useEffect(() => void store.getState().loadSession(), [store, language]);
  // Whoever had nothing to study may have added words elsewhere.
  useOnReturn(() => {
    const { stage, loadSession } = store.getState();
    if (stage.kind === 'empty' || stage.kind === 'blocked') void loadSession();
  });
  const kind = resolveStudySessionKind(route);
  useEffect(() => void loadTexts(...(kind === 'learn' ? LEARN_TEXTS : QUESTION_TEXTS)), [kind]);
  useReportContext(route.questionType);
  useFocusDisplay(route.questionType);
  return <StudySessionViews session={session} />;
}

/** So that reports about a question say what was practised. */
function useReportContext(questionType = '') {
  const setContext = useFeedbackContextStore((state) => state.setFeedbackContext);
  useEffect(() => {
    setContext({ area: 'study', mode: questionType, index: 0 });
    return () => setContext(null);
  }, [setContext, questionType]);
}

function useFocusDisplay(questionType?: string) {
  const { activate, deactivate } = useFocusDisplaySession.getState();
  useEffect(() => {
    if (!questionType) return;
    activate(questionType);
    return deactivate;
  }, [activate, deactivate, questionType]);
}
