import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import {
  QuestionScrollProvider,
  type ScrollMetricsOptions,
  useQuestionScrollMetrics,
} from '@/features/lessonKit/frame/questionScroll';
import { SessionFooterProvider } from '@/features/lessonKit/frame/sessionFooter';
import {
  CourseV3RecordingOverlayProvider,
  type RecordingOverlayState,
} from '@/features/lessonKit/runtime/runtimeContext';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { RecordingOverlay } from './speaking/RecordingOverlay';
import { ThaiKeyboardDock, ThaiKeyboardDockProvider } from './typing/ThaiKeyboardDock';

interface QuestionHostProps extends ScrollMetricsOptions {
  /** Changes from one question to the next. The host itself stays for the whole session. */
  questionKey: unknown;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** The scroll view with the question (`StepScroll`, or one that uses `useQuestionScroll`), and `SessionFooterDock`. */
  children: ReactNode;
}

/** What every question needs around it: a footer for its buttons, the Thai keyboard, the recording, its measures. */
export function QuestionHost({ questionKey, testID, style, children, ...measuring }: QuestionHostProps) {
  const { surface } = useAppTheme();
  const [recording, setRecording] = useState<RecordingOverlayState | null>(null);
  const scroll = useQuestionScrollMetrics(questionKey, measuring);
  return (
    <CourseV3RecordingOverlayProvider setOverlay={setRecording}>
      <ThaiKeyboardDockProvider>
        <SessionFooterProvider>
          <View testID={testID} style={[{ flex: 1, backgroundColor: surface.appBackground }, style]}>
            <QuestionScrollProvider scroll={scroll}>{children}</QuestionScrollProvider>
            <ThaiKeyboardDock />
          </View>
        </SessionFooterProvider>
      </ThaiKeyboardDockProvider>
      {recording && <RecordingOverlay {...recording} />}
    </CourseV3RecordingOverlayProvider>
  );
}
