import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseUnitV3, LocaleV3 } from '@/features/courseContent/types';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { trainerProducerSubLessonOrder } from '@/features/lessonKit/trainers/trainerSentences';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface MissingArtifactPanelProps {
  unit: CourseUnitV3;
  /** The sentences that the step goes on with, and that this device lacks. */
  trainerIds: string[];
  locale: LocaleV3;
  levelTheme: LevelColors;
  onGoToSubLesson: (order: number) => void;
  onSkip: () => void;
}

/** Leads to the lesson in which the learner builds what this step needs. */
export function MissingArtifactPanel({
  unit,
  trainerIds,
  locale,
  levelTheme,
  onGoToSubLesson,
  onSkip,
}: MissingArtifactPanelProps) {
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const orders = [...new Set(trainerIds.map((id) => trainerProducerSubLessonOrder(unit, id)))].sort(
    (a, b) => a - b,
  );
  const text = { fontSize: 16, lineHeight: 24, color: surface.text };
  return (
    <View style={{ flexGrow: 1, justifyContent: 'center', gap: 16 }}>
      <Text style={text}>{texts.trainerMissingBase}</Text>
      <Text style={[text, { fontWeight: '600' }]}>{`${texts.goToSubLesson} ${orders.join(' / ')}`}</Text>
      <ContinueButton
        levelTheme={levelTheme}
        testID="course-v3-trainer-missing-go"
        onPress={() => onGoToSubLesson(orders[0])}
      >
        {texts.trainerMissingGo}
      </ContinueButton>
      <View style={{ alignItems: 'center' }}>
        <TextLink testID="course-v3-trainer-missing-skip" onPress={onSkip}>
          {texts.trainerMissingSkip}
        </TextLink>
      </View>
    </View>
  );
}
