import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

import { QuestionHost } from '@/features/exercises/QuestionHost';
import { SkipLink } from '@/features/exercises/SkipLink';
import {
  useQuestionScrollStyles,
  useWideQuestion,
  useWideQuestionPadding,
  useWideQuestionPane,
  WIDE_QUESTION_COLUMN_STYLE,
} from '@/features/lessonKit/frame/questionLayout';
import { useQuestionScroll } from '@/features/lessonKit/frame/questionScroll';
import { useSessionQuestionScreen } from '@/features/lessonKit/frame/sessionFooter';
import { SessionFooterDock } from '@/features/lessonKit/frame/SessionFooterDock';
import { useTranslation } from '@/locales/i18n';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useClaimFloatingBall } from '@/stores/navigationStore';
import { useKeepFocusedInputVisible } from '@/ui/layout/stepScrolling';

interface PhonePadding {
  paddingTop: number;
  paddingBottom: number;
}

interface QuestionScrollProps {
  phoneContentStyle?: PhonePadding;
  /** For whoever scrolls by themselves: the view that scrolls, and the one in it that holds everything. */
  scrollRef?: Ref<ScrollView>;
  contentRef?: Ref<View>;
  onContentSizeChange?: () => void;
  onScrollLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

interface TrainingQuestionShellProps extends QuestionScrollProps {
  /** Changes from one question to the next, each of which begins at its top. */
  questionKey: string | number;
  questionType: string;
  /** Watches whether the question fits a phone. */
  phoneFit?: boolean;
  onSkip?: () => void;
  /** In front of the question: feedback, dialogs. */
  after?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const PHONE_PADDING: PhonePadding = { paddingTop: 16, paddingBottom: 120 };

/** The frame of one training question: it scrolls, and has a footer to skip it and for its feedback. */
export function TrainingQuestionShell({
  questionKey,
  questionType,
  phoneFit = false,
  onSkip,
  after,
  style,
  ...scroll
}: TrainingQuestionShellProps) {
  const { t } = useTranslation('study');
  useClaimFloatingBall('hidden');
  const { paddingTop } = scroll.phoneContentStyle ?? PHONE_PADDING;
  return (
    <QuestionHost
      questionKey={questionKey}
      fit={phoneFit}
      insetTop={paddingTop}
      measureWide={false}
      telemetry={{ host: 'training', questionType }}
      style={style}
    >
      <QuestionScroll key={questionKey} {...scroll} />
      <SessionFooterDock>
        {onSkip && (
          <SkipLink testID="training-skip-button" onPress={onSkip}>
            {t('session.skipQuestion')}
          </SkipLink>
        )}
      </SessionFooterDock>
      {after}
    </QuestionHost>
  );
}

function QuestionScroll({
  phoneContentStyle = PHONE_PADDING,
  scrollRef,
  contentRef,
  onContentSizeChange,
  onScrollLayout,
  children,
}: QuestionScrollProps) {
  const isWide = useWideQuestion();
  const isAlone = useWideQuestionPane();
  const widePadding = useWideQuestionPadding();
  const measures = useQuestionScroll();
  const columnStyles = useQuestionScrollStyles();
  const ownRef = useRef<ScrollView>(null);
  useImperativeHandle(scrollRef, () => ownRef.current!, []);
  const { innerViewRef, revealFocusedInput } = useKeepFocusedInputVisible(ownRef);
  useImperativeHandle(contentRef, () => innerViewRef.current!, [innerViewRef]);
  useContentFocus(innerViewRef);
  useSessionQuestionScreen();

  const padding = isWide ? widePadding : phoneContentStyle;
  return (
    <ScrollView
      ref={ownRef}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={(event) => {
        measures.onViewportLayout(event);
        revealFocusedInput();
        onScrollLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        measures.onContentSizeChange(width, height);
        onContentSizeChange?.();
      }}
      style={[{ flex: 1 }, columnStyles.style]}
      contentContainerStyle={[{ flexGrow: 1 }, columnStyles.contentContainerStyle]}
    >
      <View ref={innerViewRef} collapsable={false} style={[{ flexGrow: 1 }, padding]}>
        <View
          testID="training-question-area"
          onLayout={measures.onQuestionAreaLayout}
          style={[{ flexGrow: 1, paddingHorizontal: 16 }, isWide && { justifyContent: 'center' }]}
        >
          <View testID="training-question-column" style={isAlone && WIDE_QUESTION_COLUMN_STYLE}>
            {children}
          </View>
        </View>
      </View>
    </ScrollView>
  );
}
