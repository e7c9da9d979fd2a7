import { useState } from 'react';
import { Pressable } from 'react-native';

import { AnswerFeedback } from '@/features/lessonKit/feedback/AnswerFeedback';
import type { AnswerFeedbackProps, FeedbackSense } from '@/features/lessonKit/feedback/answerFeedbackProps';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';

import { Section } from './Section';

type Sample = Pick<AnswerFeedbackProps, 'isCorrect' | 'correctAnswer' | 'userAnswer' | 'wordInfo'>;

const CHICKEN = { thai: 'ไก่', ipa: 'gài', chinese: 'chicken' };

export const FEEDBACK_SAMPLES = {
  correct: {
    isCorrect: true,
    correctAnswer: 'ตลาด',
    wordInfo: { thai: 'ตลาด', ipa: 'dta-làat', chinese: '市场' },
  },
  wrong: { isCorrect: false, correctAnswer: 'ไก่', userAnswer: 'ง', wordInfo: CHICKEN },
  'wrong-gloss': {
    isCorrect: false,
    correctAnswer: 'ไก่ (chicken)',
    userAnswer: 'งู (snake)',
    wordInfo: CHICKEN,
  },
  'wrong-long': {
    isCorrect: false,
    correctAnswer: 'พรุ่งนี้เช้าผมอยากไปตลาดน้ำ',
    userAnswer: 'พรุ่งนี้ผมอยากไปตลาด',
    wordInfo: { thai: 'ตลาดน้ำ', ipa: 'dta-làat náam', chinese: '水上市场' },
  },
} satisfies Record<string, Sample>;

type SampleKey = keyof typeof FEEDBACK_SAMPLES;

const BUTTONS: { key: SampleKey; label: string }[] = [
  { key: 'correct', label: '打开答对抽屉' },
  { key: 'wrong', label: '打开答错抽屉（短词）' },
  { key: 'wrong-gloss', label: '打开答错抽屉（带括号释义）' },
  { key: 'wrong-long', label: '打开答错抽屉（整句）' },
];

const SENSES: FeedbackSense[] = [
  { text: '周末赶集的地方', isUserDefined: true, isBound: false },
  { text: '市场；集市', isUserDefined: false, isBound: true },
  { text: '市面；销路', isUserDefined: false, isBound: false },
];
const EXAMPLE = { thai: 'ไปตลาดกัน', translation: '我们去市场吧' };

export function FeedbackSection() {
  const [shown, setShown] = useState<SampleKey | null>(null);
  return (
    <Section title="答题反馈抽屉">
      {BUTTONS.map(({ key, label }) => (
        <PrimaryButton
          key={key}
          tone={key === 'correct' ? 'primary' : 'destructive'}
          testID={`v3-showcase-open-feedback-${key}`}
          onPress={() => setShown(key)}
        >
          {label}
        </PrimaryButton>
      ))}
      {shown && (
        <AnswerFeedback
          {...FEEDBACK_SAMPLES[shown]}
          senseList={SENSES}
          senseExample={EXAMPLE}
          aiContent={shown === 'correct' ? undefined : <StaticAiContent />}
          onContinue={() => setShown(null)}
        />
      )}
    </Section>
  );
}

export function StaticAiContent() {
  const { on } = useTonal();
  return (
    <Pressable accessibilityRole="text">
      <Text style={{ fontSize: 16, lineHeight: 28, color: on }}>
        ผลไม้（pǒn-lá-máai）有三个音节，ตลาด（dta-làat）只有两个。听的时候先数音节，再留意结尾：ตลาด
        以低声调收尾，一直低到最后，不往上扬。
      </Text>
    </Pressable>
  );
}
