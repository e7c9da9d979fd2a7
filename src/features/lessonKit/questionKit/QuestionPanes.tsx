import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';

import { useAnswersBeside } from '../frame/questionLayout';

type OnLayout = ViewProps['onLayout'];

interface QuestionPanesProps {
  hero: ReactNode;
  /** The answers. */
  children?: ReactNode;
  onLayout?: OnLayout;
  onAnswerLayout?: OnLayout;
  style?: StyleProp<ViewStyle>;
}

/** What is asked, over or beside its answers. */
export function QuestionPanes({ hero, children, onLayout, onAnswerLayout, style }: QuestionPanesProps) {
  const isBeside = useAnswersBeside();
  const pane = isBeside && { flex: 1, minWidth: 0, gap: 8 };
  return (
    <View
      testID="question-body-column"
      onLayout={onLayout}
      style={[{ gap: 16 }, isBeside && { flexDirection: 'row', alignItems: 'flex-start' }, style]}
    >
      <View testID="question-pane-hero" style={pane}>
        {hero}
      </View>
      <View testID="question-pane-answer" onLayout={onAnswerLayout} style={[{ gap: 16 }, pane]}>
        {children}
      </View>
    </View>
  );
}
