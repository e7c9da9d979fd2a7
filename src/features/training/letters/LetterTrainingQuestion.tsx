import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import type { FeedbackWordInfo } from '@/features/lessonKit/feedback/answerFeedbackProps';
import type { ReportIssueType } from '@/features/lessonKit/feedback/wordReport';
import { HeroIpa, HeroThai } from '@/features/lessonKit/frame/HeroText';
import { useAnswersBeside, useShortQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { SessionHero } from '@/features/lessonKit/frame/SessionHero';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { COMPACT_CELL } from '@/features/lessonKit/questionKit/optionSizes';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { SessionToneProvider } from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { useUiStore } from '@/stores/uiStore';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';

import { trainingHeroPadding } from '../question/stimulusText';
import { TrainingHeroStimulus } from '../question/TrainingHeroStimulus';
import { TrainingAnswerFeedback } from '../session/TrainingAnswerFeedback';
import { type PlayOptions, sayCardText } from './cardAudio';
import { displayLetterIpa, SILENT_IPA } from './displayLetterIpa';
import type { PhonemeQuestion } from './types';

const AUTO_PLAY_DELAY_MS = 500;

interface LetterTrainingQuestionProps {
  question: PhonemeQuestion;
  /** The learner goes on after the feedback. */
  onAnswer: (isCorrect: boolean) => void;
  onCheck: () => void;
  eyebrow: string;
  prompt: string;
  /** In place of a sound that is none. */
  silentLabel: string;
  showThai: boolean;
  showIpa: boolean;
  audioText: string;
  /** Below the letter. */
  footer?: ReactNode;
  play: (options?: PlayOptions) => void;
  isPlaying: boolean;
  feedbackWordInfo: FeedbackWordInfo;
  reportHiddenIssueTypes: readonly ReportIssueType[];
}

/** Asks for a letter's sound, or for the letter of a sound. */
export function LetterTrainingQuestion(props: LetterTrainingQuestionProps) {
  const { question, silentLabel, onCheck, onAnswer } = props;
  const { card, type, options, correctAnswer } = question;
  const { t } = useTranslation(['course', 'training']);
  const [selected, setSelected] = useState<string | null>(null);
  const [isChecked, setChecked] = useState(false);
  useAutoPlay(question.id, props.play);
  useWebNumberKeys(options.length, (index) => setSelected(options[index]), !isChecked);

  const isLetters = type === 'sound-to-letter';
  const labelOf = (option: string) => (isLetters ? option : displayLetterIpa(option, silentLabel));
  const isCorrect = selected === correctAnswer;

  function check(): void {
    setChecked(true);
    onCheck();
  }
  function goOn(): void {
    setSelected(null);
    setChecked(false);
    onAnswer(isCorrect);
  }
  return (
    <>
      <QuestionBody hero={<Hero {...props} isChecked={isChecked} />}>
        <OptionGrid layout="compact">
          {options.map((option, index) => (
            <View key={option} style={COMPACT_CELL}>
              <QuestionOption
                testID={`question-option-${index}`}
                text={labelOf(option)}
                thaiFont={isLetters}
                ipaFont={!isLetters && option !== SILENT_IPA}
                isSelected={option === selected}
                isCorrect={option === correctAnswer}
                isChecked={isChecked}
                onPress={() => setSelected(option)}
              />
            </View>
          ))}
        </OptionGrid>
      </QuestionBody>
      {!isChecked && (
        <SessionFooter>
          <SubmitPressable
            testID="question-check-button"
            label={t('practiceQuestion.check')}
            disabled={selected === null}
            onPress={check}
          />
        </SessionFooter>
      )}
      {isChecked && (
        <TrainingAnswerFeedback
          isCorrect={isCorrect}
          correctAnswer={labelOf(correctAnswer)}
          userAnswer={isCorrect || selected === null ? undefined : labelOf(selected)}
          wordInfo={props.feedbackWordInfo}
          wordAudio={{
            label: t('training:common.playPronunciation'),
            play: () => sayCardText(props.audioText),
          }}
          wordId={card.id}
          questionType={isLetters ? 'audio_to_text' : 'thai_to_chinese'}
          reportHiddenIssueTypes={props.reportHiddenIssueTypes}
          onContinue={goOn}
        />
      )}
    </>
  );
}

/** Once a question, a little after it is shown. */
function useAutoPlay(questionId: string, play: LetterTrainingQuestionProps['play']): void {
  const playLatest = useEffectEvent(() => play({ autoPlayContext: true }));
  const begin = useEffectEvent(() => {
    if (!useUiStore.getState().autoPlay) return;
    const timer = setTimeout(() => playLatest(), AUTO_PLAY_DELAY_MS);
    return () => clearTimeout(timer);
  });
  useEffect(() => begin(), [questionId]);
}

function Hero(props: LetterTrainingQuestionProps & { isChecked: boolean }) {
  const { question, eyebrow, prompt, silentLabel, showThai, showIpa, audioText, footer, isChecked } = props;
  const { card, type } = question;
  const { t } = useTranslation('training');
  const isShort = useShortQuestion();
  const isBeside = useAnswersBeside();
  const ipa = <HeroIpa>{displayLetterIpa(card.ipa, silentLabel)}</HeroIpa>;

  const asksForSound = type === 'letter-to-sound';
  const letter = <HeroThai text={card.letter} size={card.kind === 'vowel' || isShort ? 'xl' : 'letter'} />;
  const hints = (showThai || showIpa) && (
    <View style={{ gap: 8 }}>
      {showThai && <HeroThai text={audioText} size="sm" />}
      {showIpa && ipa}
    </View>
  );
  return (
    <SessionToneProvider tone="neutral">
      <SessionHero
        eyebrow={eyebrow}
        title={prompt}
        padding={trainingHeroPadding(isShort)}
        compactType={isBeside}
      >
        <View style={{ gap: 12 }}>
          <TrainingHeroStimulus
            audioBeside="all"
            before={asksForSound ? letter : hints}
            after={asksForSound && isChecked && showIpa && ipa}
            audio={
              <AudioPlayButton
                ink
                size={isBeside ? 'xs' : undefined}
                testID="question-play"
                text={audioText}
                accessibilityLabel={t('common.playPronunciation')}
                isPlayingOverride={props.isPlaying}
                disabledOverride={false}
                onPressOverride={() => props.play()}
              />
            }
          />
          {footer}
        </View>
      </SessionHero>
    </SessionToneProvider>
  );
}
