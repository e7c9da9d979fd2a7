import { View } from 'react-native';

import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { COMPACT_CELL } from '@/features/lessonKit/questionKit/optionSizes';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';

import { Section } from './Section';

const OPTIONS = [
  { text: 'ตลาด', isSelected: false, isChecked: false, isCorrect: false },
  { text: 'ผัก', isSelected: true, isChecked: false, isCorrect: false },
  { text: 'ราคา', isSelected: true, isChecked: true, isCorrect: true },
  { text: 'ผลไม้', isSelected: true, isChecked: true, isCorrect: false },
  { text: 'ของ', isSelected: false, isChecked: true, isCorrect: false },
];

/** Idle, chosen, right, wrong, and left over. */
export function OptionSection() {
  return (
    <Section title="答题选项的五种状态">
      <OptionGrid layout="compact">
        {OPTIONS.map((option) => (
          <View key={option.text} style={COMPACT_CELL}>
            <QuestionOption thaiFont onPress={() => {}} {...option} />
          </View>
        ))}
      </OptionGrid>
    </Section>
  );
}
