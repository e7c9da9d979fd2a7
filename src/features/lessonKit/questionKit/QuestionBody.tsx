import { type ReactNode, use, useLayoutEffect, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';

import {
  type QuestionAnswerSpace,
  QuestionAnswerSpaceContext,
  useAnswersBeside,
  useWideQuestion,
  useWideQuestionPane,
  WIDE_QUESTION_COLUMN_STYLE,
} from '../frame/questionLayout';
import { QuestionPhoneFitContext, QuestionScrollMetricsContext } from '../frame/questionScroll';
import { QuestionPanes } from './QuestionPanes';

interface QuestionBodyProps {
  hero: ReactNode;
  /** The answers. */
  children?: ReactNode;
  testID?: string;
  /** Asks to watch whether the question fits a phone. */
  phoneFit?: boolean;
}

/** The hero and the answers. On wide windows the answers learn how much room they have. */
export function QuestionBody({ hero, children, testID, phoneFit = false }: QuestionBodyProps) {
  const isWide = useWideQuestion();
  const isAlone = useWideQuestionPane();
  usePhoneFitClaim(phoneFit && !isWide);
  const { space, onBodyLayout, onColumnLayout, onAnswerLayout } = useAnswerSpace(isWide);
  return (
    <View
      testID={testID}
      onLayout={onBodyLayout}
      style={[{ width: '100%' }, isWide && { flexGrow: 1, justifyContent: 'center' }]}
    >
      <QuestionPanes
        hero={hero}
        onLayout={onColumnLayout}
        onAnswerLayout={onAnswerLayout}
        style={isAlone && WIDE_QUESTION_COLUMN_STYLE}
      >
        <QuestionAnswerSpaceContext value={space}>{children}</QuestionAnswerSpaceContext>
      </QuestionPanes>
    </View>
  );
}

function usePhoneFitClaim(isWanted: boolean): void {
  const claim = use(QuestionPhoneFitContext)?.claim;
  useLayoutEffect(() => {
    if (isWanted) return claim?.();
  }, [isWanted, claim]);
}

interface Measured {
  body: number;
  column: number;
  answerWidth: number;
  answer: number;
}

const UNMEASURED: Measured = { body: 0, column: 0, answerWidth: 0, answer: 0 };

function useAnswerSpace(isWide: boolean) {
  const metrics = use(QuestionScrollMetricsContext);
  const isBeside = useAnswersBeside();
  const [measured, setMeasured] = useState(UNMEASURED);
  const keep = (change: Partial<Measured>) => {
    if (!isWide) return;
    setMeasured((last) => {
      const next = { ...last, ...change };
      return (Object.keys(next) as (keyof Measured)[]).every((name) => next[name] === last[name])
        ? last
        : next;
    });
  };

  const { body, column, answerWidth, answer } = measured;
  let space: QuestionAnswerSpace | null = null;
  if (isWide && answerWidth > 0) {
    const above = isBeside ? 0 : column - answer;
    const available =
      metrics && body > 0 && column > 0
        ? metrics.viewportHeight - (metrics.contentHeight - body) - above
        : null;
    space = { width: answerWidth, available, used: answer };
  }
  return {
    space,
    onBodyLayout: ({ nativeEvent }: LayoutChangeEvent) => keep({ body: nativeEvent.layout.height }),
    onColumnLayout: ({ nativeEvent }: LayoutChangeEvent) => keep({ column: nativeEvent.layout.height }),
    onAnswerLayout: ({ nativeEvent }: LayoutChangeEvent) =>
      keep({ answerWidth: nativeEvent.layout.width, answer: nativeEvent.layout.height }),
  };
}
