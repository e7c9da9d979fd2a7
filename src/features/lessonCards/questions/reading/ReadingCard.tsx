import { useState } from 'react';
import { View } from 'react-native';

import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import { useCardColumnStyle } from '@/features/lessonKit/cards/cardColumn';
import type { ReadingCardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { useCardSplitFrame } from '@/features/lessonKit/frame/questionLayout';
import { CardFooterContext } from '@/features/lessonKit/frame/sessionFooter';

import { ArticlePanel } from './ArticlePanel';
import { ReadingQuiz } from './ReadingQuiz';
import { useReadingQuizSession } from './useReadingQuizSession';

/** A passage, and questions about it. */
export function ReadingCard(props: ReadingCardProps) {
  const { group, locale, levelTheme, sentences, vocabIndex, onAnswerAt, onCompleteAll } = props;
  const quiz = useReadingQuizSession(group, sentences, onAnswerAt);
  const hasQuestions = group.questions.length > 0;
  const isSplit = useCardSplitFrame() !== null && hasQuestions;
  const columnStyle = useCardColumnStyle(hasQuestions);
  const hasMoved = useHasMoved(isSplit);

  const article = (
    <ArticlePanel
      group={group}
      locale={locale}
      levelTheme={levelTheme}
      showIPA={quiz.showIPA}
      showTranslation={quiz.showTranslation}
      autoPlay={!hasMoved}
      vocabIndex={vocabIndex}
      onToggleIPA={quiz.toggleIPA}
      onToggleTranslation={quiz.toggleTranslation}
    />
  );
  return (
    <CardFooterContext value={true}>
      <View style={columnStyle}>
        <CardShell
          kind="reading"
          locale={locale}
          heroTitle={i18nPick(group.title, locale)}
          splitLead={isSplit && article}
          footer={
            !hasQuestions && (
              <ContinueButton levelTheme={levelTheme} onPress={onCompleteAll}>
                {chromeV3(locale).continue}
              </ContinueButton>
            )
          }
        >
          {!isSplit && article}
          {!isSplit && hasQuestions && <SheetDivider />}
          {hasQuestions && (
            <ReadingQuiz
              quiz={quiz}
              locale={locale}
              levelTheme={levelTheme}
              vocabIndex={vocabIndex}
              onContinue={onCompleteAll}
            />
          )}
        </CardShell>
      </View>
    </CardFooterContext>
  );
}

/** The passage is drawn anew in its other place, and must not be read out once more. */
function useHasMoved(isSplit: boolean): boolean {
  const [wasSplit] = useState(isSplit);
  const [hasMoved, setMoved] = useState(false);
  if (isSplit !== wasSplit && !hasMoved) setMoved(true);
  return hasMoved;
}
