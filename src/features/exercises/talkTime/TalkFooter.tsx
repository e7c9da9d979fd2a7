import { useEffect } from 'react';
import { View } from 'react-native';
import { useStore } from 'zustand';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import type { useRecorder } from '@/services/audio/useRecorder';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SkipLink } from '../SkipLink';
import { RecordButton } from '../speaking/RecordButton';
import { useHeldRecording } from '../speaking/useHeldRecording';
import type { TalkTime } from './createTalkTime';

interface TalkFooterProps {
  talk: TalkTime;
  recorder: ReturnType<typeof useRecorder>;
  steps: string[];
  /** Its steps don't count. */
  isFreeForm: boolean;
  isInFlight: boolean;
  hasFailed: boolean;
  isLocked: boolean;
  locale: LocaleV3;
  levelTheme: LevelColors;
  onComplete: () => void;
}

/** The learner's turn, and the way on once the conversation is over. */
export function TalkFooter(props: TalkFooterProps) {
  const { talk, recorder, steps, isFreeForm, isInFlight, hasFailed, isLocked } = props;
  const { locale, levelTheme, onComplete } = props;
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const isWide = useWideQuestion();
  const { sessionEnded, coveredSteps, retryPrompt } = useStore(talk.store);
  const { beginTurn, endTurn } = useVoiceTurn(talk, recorder);

  if (sessionEnded && !isInFlight) {
    return (
      <View style={{ gap: 8 }}>
        {!isFreeForm && steps.length > 0 && (
          <Text style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
            {texts.talkCoverage(coveredSteps, steps.length)}
          </Text>
        )}
        <ContinueButton levelTheme={levelTheme} onPress={() => onComplete()}>
          {texts.continue}
        </ContinueButton>
      </View>
    );
  }
  const dueStep = steps[Math.min(coveredSteps, steps.length - 1)];
  return (
    <View style={{ gap: 8 }}>
      {retryPrompt && !isInFlight && (
        <Text
          testID="course-v3-talk-again"
          aria-live="polite"
          style={{ fontSize: 14, fontWeight: '500', textAlign: 'center', color: surface.warningText }}
        >
          {dueStep && `${texts.talkNeedToSay(dueStep)}\n`}
          {retryPrompt.feedback ? texts.talkAiFeedback(retryPrompt.feedback) : texts.talkRetryRecording}
        </Text>
      )}
      {!isLocked && (
        <RecordButton
          permissionGranted={recorder.permissionGranted}
          recordingUnavailable={recorder.recordingUnavailable}
          onRequestPermission={() => void recorder.requestPermission()}
          disabled={isInFlight || hasFailed}
          busy={isInFlight}
          compact={isWide}
          locale={locale}
          levelTheme={levelTheme}
          onRecordStart={beginTurn}
          onRecordEnd={endTurn}
        />
      )}
      <SkipLink testID="course-v3-talk-skip" inFooter={!isLocked} onPress={() => onComplete()}>
        {texts.talkSkip}
      </SkipLink>
      {recorder.isRecording && !isWide && <RoomForRecording />}
    </View>
  );
}

/** By so much the sheet that shows meanwhile would cover the line to say, which stands above the record button. */
const RECORDING_ROOM = 140;

function RoomForRecording() {
  const scrollToEnd = useCourseV3ScrollControl();
  useEffect(() => afterTwoFrames(scrollToEnd), [scrollToEnd]);
  return <View style={{ height: RECORDING_ROOM }} />;
}

function useVoiceTurn(talk: TalkTime, recorder: ReturnType<typeof useRecorder>) {
  const held = useHeldRecording(recorder);
  return {
    beginTurn() {
      if (talk.isInFlight()) return;
      talk.beginTurn();
      held.start((error) => {
        console.warn('[TalkTimeCard] Failed to start recording:', error);
        talk.askAgain();
      });
    },
    async endTurn(cancelled: boolean) {
      try {
        const recording = await held.stop();
        if (recording && !cancelled) talk.sendRecording(recording);
      } catch (error) {
        if (cancelled) return;
        console.warn('[TalkTimeCard] Failed to stop recording:', error);
        talk.askAgain();
      }
    },
  };
}
