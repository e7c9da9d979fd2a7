import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { deriveUnitIdV3 } from '@/features/lessonKit/cards/unitIndex';
import { useCompactPhoneQuestion } from '@/features/lessonKit/frame/questionLayout';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { useRecorder } from '@/services/audio/useRecorder';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SkipLink } from '../SkipLink';
import { ParagraphAudioButton } from './ParagraphAudioButton';
import { RecordButton } from './RecordButton';
import { SpeechHeroText } from './SpeechHeroText';
import { SpeechResultCard } from './SpeechResultCard';
import { resolveSpeechTarget } from './speechTarget';
import { useSpeechEvaluation } from './useSpeechEvaluation';

type SpeechRepeatQuestionProps = Omit<
  QuestionWidgetProps<'speech_repeat'>,
  'scoring' | 'onSpeechResult' | 'revealAnswer'
> &
  Partial<Pick<QuestionWidgetProps, 'scoring' | 'onSpeechResult'>>;

/** The learner says a word, a sentence or what they built of several; the server scores how. */
export function SpeechRepeatQuestion({
  question,
  unit,
  vocabIndex,
  locale,
  levelTheme,
  trainerArtifacts,
  onAttempt,
  onSpeechResult,
  solved,
  scoring = 'completion',
}: SpeechRepeatQuestionProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { evaluateSpeech, analyticsUnitId } = useCourseV3Runtime();
  const isCompact = useCompactPhoneQuestion();
  const target = resolveSpeechTarget(question, { unit, vocabIndex, trainerArtifacts, locale });
  const recorder = useRecorder();
  const { state, startRecording, endRecording } = useSpeechEvaluation({
    recorder,
    referenceText: target.thai,
    unitId: analyticsUnitId ?? deriveUnitIdV3(unit),
    questionId: question.id,
    locale,
    onScored(result) {
      if (solved) return;
      onSpeechResult?.(result);
      onAttempt(result.passed);
    },
  });
  const isEvaluating = state.kind === 'evaluating';

  return (
    <QuestionBody
      phoneFit={state.kind === 'idle' && !solved}
      hero={
        <QuestionHero
          question={question}
          locale={locale}
          eyebrowTrailing={
            recorder.isRecording && (
              <View style={{ marginVertical: -8 }}>
                <TikoDot state="listening" accessory="headphones" color="brand" size={32} />
              </View>
            )
          }
        >
          <SpeechHeroText target={target} />
          {target.parts ? (
            <ParagraphAudioButton paths={target.audioPaths} locale={locale} />
          ) : (
            <HeroAudio
              path={target.audioPaths[0]}
              locale={locale}
              label={texts.playOriginalAudio}
              autoPlay
              onPlayEnd={() => void recorder.prewarmRecording()}
            />
          )}
        </QuestionHero>
      }
    >
      <View style={{ gap: 12 }}>
        <RecordButton
          permissionGranted={recorder.permissionGranted}
          recordingUnavailable={recorder.recordingUnavailable}
          onRequestPermission={() => void recorder.requestPermission()}
          disabled={solved || isEvaluating || !evaluateSpeech}
          busy={isEvaluating}
          compact={isCompact}
          locale={locale}
          levelTheme={levelTheme}
          onRecordStart={startRecording}
          onRecordEnd={endRecording}
        />
        {isEvaluating && (
          <PulsingView dimmedTo={0.4} durationMs={600}>
            <Text style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
              {texts.evaluating}
            </Text>
          </PulsingView>
        )}
        {state.kind === 'judged' && <SpeechResultCard outcome={state.outcome} locale={locale} />}
      </View>
      {!solved && (
        <SkipLink
          testID="course-v3-speech-skip"
          inFooter
          onPress={() => {
            if (scoring === 'first-attempt') onAttempt(false);
            onAttempt(true);
          }}
        >
          {texts.skipSpeechEval}
        </SkipLink>
      )}
    </QuestionBody>
  );
}
