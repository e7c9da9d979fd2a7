import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter, SessionFooterLeading } from '@/features/lessonKit/frame/sessionFooter';
import { QuestionPanes } from '@/features/lessonKit/questionKit/QuestionPanes';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useTranslation } from '@/locales/i18n';
import { hapticError, hapticImpact, hapticSuccess } from '@/stores/haptics';
import { useUiStore } from '@/stores/uiStore';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';

import { useShownSound } from '../question/useShownSound';
import { SlicerHero } from './SlicerHero';
import { SlicerResult } from './SlicerResult';
import {
  answerDetails,
  chosenTones,
  isRightlySliced,
  NO_SLICES,
  type Slices,
  syllableRows,
  withTone,
} from './slices';
import { ToneRows } from './ToneRows';
import type { SyllableAnswerDetails, SyllableQuestion } from './types';

const FIRST_SOUND_MS = 400;
/** A wrong answer is looked at first. */
const SOUND_AFTER_MS = { right: 300, wrong: 600 };

interface SyllableSlicerProps {
  question: SyllableQuestion;
  onComplete: (isCorrect: boolean, details: SyllableAnswerDetails) => void;
  /** On phones the instruction is open at first. */
  showInstruction?: boolean;
}

/** The learner cuts a written word into its syllables and says which tones they have. */
export const SyllableSlicer = (props: SyllableSlicerProps) => <Slicer key={props.question.id} {...props} />;

function Slicer({ question, onComplete, showInstruction = true }: SyllableSlicerProps) {
  const { word } = question;
  const [slices, setSlices] = useState(NO_SLICES);
  const [isCorrect, setCorrect] = useState<boolean | null>(null);
  const isAnswered = isCorrect !== null;
  const sound = useShownSound(word, FIRST_SOUND_MS);
  useSoundAfterAnswer(isCorrect, sound.say);

  const rows = syllableRows(word.thai, slices);
  const toneCount = chosenTones(rows, slices).length;
  const change = (next: Slices) => {
    if (isAnswered) return;
    hapticImpact('light');
    setSlices(next);
  };
  const confirm = () => {
    if (isAnswered) return;
    const isRight = isRightlySliced(question, slices);
    setCorrect(isRight);
    if (isRight) hapticSuccess();
    else hapticError();
    onComplete(isRight, answerDetails(word.thai, slices));
  };
  return (
    <QuestionPanes
      hero={
        <SlicerHero
          word={word}
          slices={slices}
          isCorrect={isCorrect}
          showInstruction={showInstruction}
          isPlaying={sound.isPlaying}
          onPlay={sound.say}
          onChange={change}
        />
      }
    >
      {isAnswered ? (
        <SlicerResult question={question} isCorrect={isCorrect} />
      ) : (
        <>
          <ToneRows
            rows={rows}
            tones={slices.tones}
            toneCount={toneCount}
            onChoose={(row, tone) => change(withTone(slices, row, tone))}
          />
          <SlicerFooter
            canConfirm={rows.length > 0 && toneCount === rows.length}
            onConfirm={confirm}
            onClear={() => setSlices(NO_SLICES)}
          />
        </>
      )}
    </QuestionPanes>
  );
}

function useSoundAfterAnswer(isCorrect: boolean | null, say: () => void): void {
  const sayAgain = useEffectEvent(say);
  useEffect(() => {
    if (isCorrect === null || !useUiStore.getState().autoPlay) return;
    const timer = setTimeout(() => sayAgain(), isCorrect ? SOUND_AFTER_MS.right : SOUND_AFTER_MS.wrong);
    return () => clearTimeout(timer);
  }, [isCorrect]);
}

interface SlicerFooterProps {
  canConfirm: boolean;
  onConfirm: () => void;
  onClear: () => void;
}

function SlicerFooter({ canConfirm, onConfirm, onClear }: SlicerFooterProps) {
  const { t } = useTranslation('training');
  const isWide = useWideQuestion();
  const clear = (
    <SecondaryPressable size="lg" testID="syllable-clear-button" onPress={onClear}>
      {t('common.clear')}
    </SecondaryPressable>
  );
  const confirm = (
    <SubmitPressable
      testID="syllable-confirm-button"
      label={t('common.confirm')}
      disabled={!canConfirm}
      onPress={onConfirm}
    />
  );
  if (isWide) {
    return (
      <>
        <SessionFooterLeading>{clear}</SessionFooterLeading>
        <SessionFooter>{confirm}</SessionFooter>
      </>
    );
  }
  return (
    <SessionFooter>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ flex: 1 }}>{clear}</View>
        <View style={{ flex: 2 }}>{confirm}</View>
      </View>
    </SessionFooter>
  );
}
