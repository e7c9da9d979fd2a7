import { View } from 'react-native';

import type { CourseTexts } from '@/features/courseContent/texts/chromeV3';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { ToolCardFrame } from '@/ui/chat/ToolCardFrame';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface TalkGoalsProps {
  isOpen: boolean;
  scenario: string;
  steps: string[];
  coveredSteps: number;
  texts: CourseTexts;
}

/** The scene, and what the learner is to get across in it. */
export function TalkGoals({ isOpen, scenario, steps, coveredSteps, texts }: TalkGoalsProps) {
  const { surface } = useAppTheme();
  return (
    <ToolCardFrame icon="forum" label={texts.talkTime} defaultOpen={isOpen} testID="course-v3-talk-goals">
      <View style={{ gap: 12 }}>
        <Text style={{ fontSize: 14, lineHeight: 20, color: surface.text }}>{scenario}</Text>
        {steps.length > 0 && (
          <>
            <Hairline />
            <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
              {texts.talkGoals}
            </Text>
            {steps.map((step, index) => (
              <GoalRow key={index} isDone={index < coveredSteps}>
                {step}
              </GoalRow>
            ))}
          </>
        )}
      </View>
    </ToolCardFrame>
  );
}

function GoalRow({ isDone, children }: { isDone: boolean; children: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      role="checkbox"
      aria-checked={isDone}
      aria-disabled
      tabIndex={-1}
      style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8 }}
    >
      <VelmarionIcon
        name={isDone ? 'check_circle' : 'circle'}
        size={18}
        color={isDone ? surface.primaryAccent : surface.mutedText}
        accessibilityLabel=""
      />
      <Text
        style={{
          flex: 1,
          fontSize: 14,
          lineHeight: 20,
          color: isDone ? surface.mutedText : surface.text,
          textDecorationLine: isDone ? 'line-through' : 'none',
        }}
      >
        {children}
      </Text>
    </View>
  );
}

/** The server keeps the conversation closed, and says why. */
export function LockedPanel({ texts, children }: { texts: CourseTexts; children: string }) {
  const { surface } = useAppTheme();
  return (
    <ToolCardFrame icon="lock" label={texts.talkPractice} testID="course-v3-talk-locked">
      <Text style={{ fontSize: 14, lineHeight: 20, color: surface.text }}>{children}</Text>
    </ToolCardFrame>
  );
}

export function FailurePanel({ texts, onRetry }: { texts: CourseTexts; onRetry: () => void }) {
  const { surface } = useAppTheme();
  return (
    <ToolCardFrame
      error
      icon="error_outline"
      label={texts.talkPractice}
      meta={texts.talkReplyFailed}
      testID="course-v3-talk-failed"
    >
      <View style={{ gap: 12 }}>
        <Text style={{ fontSize: 14, lineHeight: 20, color: surface.text }}>{texts.talkReplyFailed}</Text>
        <SecondaryPressable testID="course-v3-talk-retry" onPress={onRetry}>
          {texts.talkRetry}
        </SecondaryPressable>
      </View>
    </ToolCardFrame>
  );
}
