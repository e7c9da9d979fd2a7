import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { FadeInView } from '../session/FadeInView';
import { TrainingAnswerFeedback } from '../session/TrainingAnswerFeedback';
import { TrainingHeader } from '../session/TrainingHeader';
import { TrainingQuestionShell } from '../session/TrainingQuestionShell';
import { IpaFillBlank } from './IpaFillBlank';
import { SOUND_WORDS } from './soundTexts';
import type { IpaTrainingQuestion, SoundType } from './types';
import type { IpaTraining } from './useIpaTraining';

interface RunningQuizProps {
  type: SoundType;
  training: IpaTraining;
  title: string;
  onClose: () => void;
}

/** The question of now, and how it was answered. */
export function RunningQuiz({ type, training, title, onClose }: RunningQuizProps) {
  const { currentQuestion: question, currentIndex, questions, trainingMode, showFeedback } = training;
  const { t } = useTranslation('training');
  const isWide = useWideQuestion();
  if (!question) return null;
  const { id, word, thaiLetter, vowelPattern } = question;
  const questionType = `ipa-${SOUND_WORDS[type]}`;
  const testedItem = type === 'vowels' ? vowelPattern : thaiLetter;
  const reportContext = {
    wordId: word.id,
    wordThai: word.thai,
    wordIpa: word.ipa,
    wordTranslation: word.translation,
    testedItem,
    questionType,
  };
  return (
    <FadeInView durationMs={250} style={{ flex: 1 }}>
      <QuizHeader
        title={title}
        onClose={onClose}
        settings={{}}
        progress={(inHeader) => (
          <TrainingHeader
            inHeader={inHeader}
            mode={trainingMode}
            currentIndex={currentIndex}
            totalQuestions={questions.length}
            reportContext={reportContext}
          />
        )}
      />
      <TrainingQuestionShell
        questionKey={`${currentIndex}-${id}`}
        questionType={questionType}
        phoneFit={!showFeedback}
        onSkip={showFeedback ? undefined : () => void training.handleSkip()}
        after={
          showFeedback && (
            <TrainingAnswerFeedback
              isCorrect={training.lastAnswerCorrect}
              correctAnswer={question.correctAnswer}
              userAnswer={training.lastAnswerCorrect ? undefined : (training.lastSelectedAnswer ?? undefined)}
              wordId={word.id}
              testedItem={testedItem}
              questionType={questionType}
              wordInfo={{ thai: word.thai, ipa: word.ipa, chinese: word.translation }}
              showWordInfoSummary={false}
              haptic={false} // the question itself does it, in quick mode too
              onContinue={() => void training.handleNext()}
              onSkipCorrect={training.skipCorrectFeedback ? undefined : training.enableSkipCorrect}
            />
          )
        }
      >
        <Question key={id} type={type} question={question} onAnswer={training.submitAnswer} />
        {isWide && !showFeedback && (
          <SessionFooter>
            <PrimaryButton tone="primary" decorative disabled testID="training-check-inactive">
              {t('common.check')}
            </PrimaryButton>
          </SessionFooter>
        )}
      </TrainingQuestionShell>
    </FadeInView>
  );
}

interface QuestionProps {
  type: SoundType;
  question: IpaTrainingQuestion;
  onAnswer: IpaTraining['submitAnswer'];
}

function Question({ type, question, onAnswer }: QuestionProps) {
  const { thai, translation, audioUrl, ipa } = question.word;
  return (
    <FadeInView durationMs={200}>
      <IpaFillBlank
        thai={thai}
        translation={translation}
        audioUrl={audioUrl}
        fullIpa={ipa}
        maskedIpa={question.maskedIpa}
        correctAnswer={question.correctAnswer}
        options={question.options}
        type={SOUND_WORDS[type]}
        onAnswer={onAnswer}
        highlightIndex={question.thaiLetterIndex}
        highlightIndices={type === 'vowels' ? question.thaiLetterIndices : undefined}
      />
    </FadeInView>
  );
}
