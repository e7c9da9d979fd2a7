import { useEffect, useState } from 'react';

import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { useTranslation } from '@/locales/i18n';
import { trackScreenView } from '@/services/telemetry';
import { useSubpageBack } from '@/shell/chrome/useSubpageBack';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';

import { TrainingQuestionShell } from '../session/TrainingQuestionShell';
import { TrainingResults } from '../session/TrainingResults';
import { accuracyOf } from '../session/trainingStats';
import { useTrainingExit } from '../session/useTrainingExit';
import { getCardAudioText, useCardAudio } from './cardAudio';
import { displayLetterIpa } from './displayLetterIpa';
import { ExampleDetails, hasVisibleExampleDetails, useShownDetails } from './ExampleDetails';
import { LetterGroupPicker } from './LetterGroupPicker';
import { LetterTrainingProgress } from './LetterTrainingProgress';
import { LetterTrainingQuestion } from './LetterTrainingQuestion';
import { HIDDEN_ISSUE_TYPES } from './reportTypes';
import type { LetterTrainingSession } from './types';
import { type PlayedLetters, useLetterTraining } from './useLetterTraining';

const SETTINGS = { focusDisplayToggles: ['thaiHint', 'ipa', 'translation'] } as const;
const PHONE_PADDING = { paddingTop: 16, paddingBottom: 24 };

/** Letters and vowels with their sounds, group by group. */
export function LetterTrainingScreen() {
  const { t } = useTranslation(['games', 'training', 'study', 'course', 'common']);
  const { state, start, answer, skip, reset } = useLetterTraining();
  const audio = useCardAudio();
  const leave = useSubpageBack();
  useEffect(() => trackScreenView('LetterTraining'), []);

  const toPicker = () => {
    audio.stop();
    reset();
  };
  const { requestExit, exitModalProps } = useTrainingExit({
    active: state.phase === 'playing',
    onConfirmExit: toPicker,
  });

  switch (state.phase) {
    case 'selecting-group':
      return (
        <>
          <QuizHeader title={t('letterTraining.title')} leading="back" />
          <LetterGroupPicker onPick={start} />
        </>
      );
    case 'playing':
      return (
        <>
          <Question
            {...state}
            audio={audio}
            onClose={requestExit}
            onAnswer={(isCorrect) => {
              audio.stop();
              answer(isCorrect);
            }}
            onSkip={() => {
              audio.stop();
              skip();
            }}
          />
          <ExitConfirmModal
            {...exitModalProps}
            title={t('training:exitModal.title')}
            continueLabel={t('training:exitModal.continue')}
            exitLabel={t('study:session.exit')}
          />
        </>
      );
    case 'completed':
      return (
        <>
          <QuizHeader title={t('letterTraining.title')} onClose={toPicker} />
          <Results
            session={state.session}
            onNext={toPicker}
            onExit={() => {
              toPicker();
              leave();
            }}
          />
        </>
      );
  }
}

interface QuestionProps extends PlayedLetters {
  audio: ReturnType<typeof useCardAudio>;
  onClose: () => void;
  onAnswer: (isCorrect: boolean) => void;
  onSkip: () => void;
}

function Question({ session, question, audio, onClose, onAnswer, onSkip }: QuestionProps) {
  const { t } = useTranslation('games');
  const meaningOf = useBasicsMeaning();
  const shown = useShownDetails();
  const [checkedId, setCheckedId] = useState<string | null>(null);
  const { id, card, type } = question;
  const { letter, ipa, example = '', exampleTranslation } = card;
  const silentLabel = t('letterTraining.silentSound');
  const isOpen = id !== checkedId;
  return (
    <>
      <QuizHeader
        title={t(`letterTraining.groups.${session.groupId}`)}
        onClose={onClose}
        settings={SETTINGS}
        progress={(inHeader) => (
          <LetterTrainingProgress
            inHeader={inHeader}
            mastered={session.masteredIds.size}
            total={session.totalCards}
            question={question}
          />
        )}
      />
      <TrainingQuestionShell
        questionKey={id}
        questionType={`letter-${type}`}
        phoneContentStyle={PHONE_PADDING}
        phoneFit={isOpen}
        onSkip={isOpen ? onSkip : undefined}
      >
        <LetterTrainingQuestion
          key={id}
          question={question}
          onAnswer={onAnswer}
          onCheck={() => setCheckedId(id)}
          eyebrow={t('letterTraining.title')}
          prompt={t(`letterTraining.prompts.${type}`)}
          silentLabel={silentLabel}
          showThai={shown.thaiHint}
          showIpa={shown.ipa}
          audioText={getCardAudioText(card)}
          footer={hasVisibleExampleDetails(card, shown) && <ExampleDetails card={card} shown={shown} />}
          play={(options) => void audio.play(card, options)}
          isPlaying={audio.playingId === card.id}
          feedbackWordInfo={{
            thai: letter,
            ipa: displayLetterIpa(ipa, silentLabel),
            chinese: exampleTranslation ? meaningOf(exampleTranslation) : example,
          }}
          reportHiddenIssueTypes={HIDDEN_ISSUE_TYPES}
        />
      </TrainingQuestionShell>
    </>
  );
}

interface ResultsProps {
  session: LetterTrainingSession;
  onNext: () => void;
  onExit: () => void;
}

function Results({ session, onNext, onExit }: ResultsProps) {
  const { t } = useTranslation('games');
  const { groupId, totalCards, attempts } = session;
  const group = t(`letterTraining.groups.${groupId}`);
  return (
    <TrainingResults
      title={t('letterTraining.completedTitle')}
      description={t('letterTraining.completedDescription', { total: totalCards, group })}
      heroTitle={t('letterTraining.statAccuracy')}
      accuracy={accuracyOf({ total: attempts, correct: totalCards })}
      secondary={[{ value: attempts, label: t('letterTraining.statAttempts') }]}
      restartLabel={t('letterTraining.nextGroup')}
      restartTrailingIcon="arrow_forward"
      onRestart={onNext}
      backLabel={t('common.exit')}
      onBack={onExit}
    />
  );
}
