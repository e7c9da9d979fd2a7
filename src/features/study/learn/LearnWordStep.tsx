import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { StepScroll } from '@/features/lessonKit/session/StepScroll';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAudio } from '@/services/audio/useAudio';
import { showToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { StudySession } from '../session/sessionState';
import type { StudyStepProps } from '../session/studyStep';
import type { LearnWordEntry } from '../session/types';
import { BarButton } from './BarButton';
import { BRAINWASH_REPEAT, useBrainwash } from './repeat/useBrainwash';
import { LearnShadowHoldButton } from './shadowing/LearnShadowHoldButton';
import { useLearnShadowing } from './shadowing/useLearnShadowing';
import type { LearnSessionWord, LearnSheet, LearnWordController } from './types';
import { LearnWordDetail } from './word/LearnWordDetail';

const HOLD_BUTTON_SIZE = 72;

function sessionWordsOf({ questions, payload, learnFlow, metaOf }: StudySession) {
  return questions.flatMap((question): (LearnSessionWord & { itemId: string })[] => {
    const meta = metaOf(question);
    const entry = meta && payload?.wordEntries?.[meta.wordId];
    if (!entry) return [];
    const studied = learnFlow?.studied.includes(question.id) === true;
    return [{ itemId: question.id, entry, senseKey: meta.senseKey, studied }];
  });
}

/** Says a word once. */
function usePlayLearnWord({ thai, audioUrl }: LearnWordEntry) {
  const { t } = useTranslation('study');
  const { play, playFromUrl } = useAudio();
  return async () => {
    const played = audioUrl ? await playFromUrl(audioUrl, { text: thai }) : await play(thai);
    if (played) return;
    showToast(t('learn.playFailed'), 'error');
    throw new Error('Learn word playback failed');
  };
}

/** The page of one new word, with what the learner can do there. Each step is a new one. */
export function LearnWordStep({ session, question }: StudyStepProps) {
  const locale = useContentLocale();
  const sessionWords = sessionWordsOf(session);
  const currentIndex = sessionWords.findIndex(({ itemId }) => itemId === question.id);
  const word = sessionWords[currentIndex];
  const { stop } = useAudio();
  const { evaluateSpeech } = useCourseV3Runtime();
  const [sheet, setSheet] = useState<LearnSheet>(null);
  const autoPlayTimerRef = useRef<ReturnType<typeof setTimeout> | null>(null);
  const playLearnWord = usePlayLearnWord(word.entry);
  const cancelAutoPlay = () => {
    if (autoPlayTimerRef.current) clearTimeout(autoPlayTimerRef.current);
    autoPlayTimerRef.current = null;
  };
  const repeatWord = () => {
    cancelAutoPlay(); // or it would end the repeats
    return playLearnWord();
  };
  const brainwash = useBrainwash(repeatWord, () => void stop());

  const makeQuiet = () => {
    brainwash.stop();
    cancelAutoPlay();
    void stop();
  };
  const { thai, globalWordId } = word.entry;
  const shadowing = useLearnShadowing(thai, globalWordId, locale, evaluateSpeech, makeQuiet, () =>
    setSheet('shadowing'),
  );

  const controller: LearnWordController = {
    sessionWords,
    currentIndex,
    revisitEntry: sessionWords.find(({ itemId }) => itemId === session.revisitItemId) ?? null,
    setRevisitEntry: (chosen) =>
      session.setRevisitItem(sessionWords.find((other) => other === chosen)?.itemId ?? null),
    stopBrainwash: brainwash.stop,
    sheet,
    setSheet,
    shadowing,
    autoPlayTimerRef,
    setSaved: session.setLearnSaved,
  };
  return (
    <>
      <StepScroll isQuestion={false}>
        <LearnWordDetail entry={word.entry} senseKey={word.senseKey} controller={controller} maskSenses />
      </StepScroll>
      <BottomBar session={session} controller={controller} brainwash={brainwash} />
    </>
  );
}

interface BottomBarProps {
  session: StudySession;
  controller: LearnWordController;
  brainwash: ReturnType<typeof useBrainwash>;
}

function BottomBar({ session, controller, brainwash }: BottomBarProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  const locale = useContentLocale();
  const { progress } = brainwash;
  return (
    <ToastAnchorView
      testID="study-learn-bar"
      style={{
        width: '100%',
        maxWidth: 600,
        alignSelf: 'center',
        paddingTop: 8,
        paddingHorizontal: 16,
        paddingBottom: Math.max(bottom, 16),
        backgroundColor: surface.appBackground,
      }}
    >
      {controller.revisitEntry ? (
        <PrimaryButton
          tone="primary"
          testID="study-back-to-current"
          onPress={() => controller.setRevisitEntry(null)}
        >
          {t('learn.backToCurrent')}
        </PrimaryButton>
      ) : (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          <BarButton
            testID="study-session-words"
            icon="format_list_bulleted"
            accessibilityLabel={t('learn.sessionWords')}
            onPress={() => {
              brainwash.stop();
              controller.setSheet('sessionWords');
            }}
          >
            {t('learn.sessionWordsShort')}
          </BarButton>
          <BarButton
            testID="study-loop"
            icon={progress === null ? 'replay' : 'stop'}
            active={progress !== null}
            accessibilityLabel={t(progress === null ? 'learn.brainwash' : 'learn.brainwashStop')}
            onPress={progress === null ? brainwash.start : brainwash.stop}
          >
            {progress === null
              ? t('learn.brainwash')
              : t('learn.brainwashProgress', { current: progress, total: BRAINWASH_REPEAT })}
          </BarButton>
          <LearnShadowHoldButton shadowing={controller.shadowing} locale={locale} size={HOLD_BUTTON_SIZE} />
          <View style={{ flex: 1 }}>
            <PrimaryButton
              tone="primary"
              testID="study-next-word"
              disabled={session.suspending}
              onPress={session.handleLearnStudyDone}
            >
              {t('learn.next')}
            </PrimaryButton>
          </View>
        </View>
      )}
    </ToastAnchorView>
  );
}
