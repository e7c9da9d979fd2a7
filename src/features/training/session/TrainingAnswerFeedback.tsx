import { useEffect, useState } from 'react';

import { AnswerFeedback } from '@/features/lessonKit/feedback/AnswerFeedback';
import type { AnswerFeedbackProps } from '@/features/lessonKit/feedback/answerFeedbackProps';
import { FeedbackBand } from '@/features/lessonKit/feedback/FeedbackBand';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooterBand } from '@/features/lessonKit/frame/sessionFooter';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { hapticError, hapticSuccess } from '@/stores/haptics';
import { EXPLAIN_SHEET_MARGIN, EXPLAIN_SHEET_MAX_WIDTH } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';

/** Says how an answer was: from below on phones, else in the footer of the question's shell, where it has to stand. */
export function TrainingAnswerFeedback(props: AnswerFeedbackProps) {
  const { isCorrect, haptic = true } = props;
  const isWide = useWideQuestion();
  useEffect(() => {
    if (!haptic) return;
    if (isCorrect) hapticSuccess();
    else hapticError();
  }, [isCorrect, haptic]);
  return isWide ? <WideFeedback {...props} /> : <AnswerFeedback {...props} haptic={false} />;
}

function WideFeedback(props: AnswerFeedbackProps) {
  const [isExplaining, setExplaining] = useState(false);
  const { width } = useWindowSize();
  const { left, right } = useSafeAreaInsets();
  const hasMore = props.customContent !== undefined;
  return (
    <>
      <SessionFooterBand>
        <FeedbackBand
          {...props}
          haptic={false}
          answerAsWord={hasMore}
          explainOpen={isExplaining}
          onExplain={hasMore ? () => setExplaining(true) : undefined}
        />
      </SessionFooterBand>
      {isExplaining && (
        <AnswerFeedback
          {...props}
          haptic={false}
          center={{
            width: Math.min(EXPLAIN_SHEET_MAX_WIDTH, width - left - right - EXPLAIN_SHEET_MARGIN),
            onClose: () => setExplaining(false),
          }}
        />
      )}
    </>
  );
}
