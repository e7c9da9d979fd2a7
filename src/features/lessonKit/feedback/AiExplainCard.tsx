import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { failureText } from '@/platform/failures';
import { ApiError } from '@/services/apiClient';
import { captureError, reportAiRejection } from '@/services/telemetry';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { CourseV3RuntimeActions } from '../runtime/runtimeContext';
import { useChipFill } from './FeedbackDrawerHeader';

interface AiExplainCardProps {
  questionId: string;
  userAnswer: string;
  expectedAnswer: string;
  locale: LocaleV3;
  /** The question's own, for when there is no explanation. */
  hint?: string;
  explainAnswer?: CourseV3RuntimeActions['explainAnswer'];
}

type Explanation =
  | { status: 'loading' }
  | { status: 'done'; text: string }
  /** The question's hint stands in, or a note that there is none. */
  | { status: 'error'; hint: string | null }
  /** The server refuses this learner; its message says why. */
  | { status: 'blocked'; text: string };

/** Says why an answer was wrong. Asks as soon as it is shown. */
export function AiExplainCard({ locale, ...request }: AiExplainCardProps) {
  const { explanation, ask } = useExplanation(request);
  const texts = chromeV3(locale);
  const { on } = useTonal();
  const isLoading = explanation.status === 'loading';
  const secondary = { fontSize: 13, color: hexToRgba(on, ON_ALPHA.secondary) };

  let text = '';
  if (explanation.status === 'error') text = explanation.hint ?? texts.usingBasicExplanation;
  else if (explanation.status !== 'loading') ({ text } = explanation);
  return (
    <View testID="course-v3-ai-explain" style={{ width: '100%', gap: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <VelmarionIcon name="auto_awesome" size={16} color={secondary.color} accessibilityLabel="" />
        <Text style={[secondary, { fontWeight: '600' }]}>
          {isLoading ? texts.aiAnalyzing : texts.aiExplanation}
        </Text>
      </View>
      {isLoading && <Skeleton />}
      {explanation.status === 'error' && explanation.hint !== null && (
        <Text testID="course-v3-ai-explain-error" style={[secondary, { fontStyle: 'italic' }]}>
          {texts.usingBasicExplanation}
        </Text>
      )}
      {!!text && (
        <Text testID="course-v3-ai-explain-result" style={{ fontSize: 16, lineHeight: 28, color: on }}>
          {text}
        </Text>
      )}
      {explanation.status === 'error' && <RetryPill onPress={ask}>{texts.retry}</RetryPill>}
    </View>
  );
}

function useExplanation({
  questionId,
  userAnswer,
  expectedAnswer,
  hint,
  explainAnswer,
}: Omit<AiExplainCardProps, 'locale'>) {
  const [explanation, setExplanation] = useState<Explanation>({ status: 'loading' });
  const inFlight = useRef(false);

  const request = async (): Promise<Explanation> => {
    try {
      if (!explainAnswer) {
        throw new Error('explainAnswer prop missing (course-v3 runtime not wired)');
      }
      return { status: 'done', text: await explainAnswer({ questionId, userAnswer, expectedAnswer }) };
    } catch (error) {
      const refusal = { feature: 'study_explain', endpoint: '/api/ai/explain' };
      if (reportAiRejection(error, refusal) && error instanceof ApiError) {
        return { status: 'blocked', text: error.userMessage };
      }
      const message = `course-v3: ai explain failed (${questionId}): ${failureText(error)}`;
      captureError(new Error(message), 'runtime', { scope: 'course-v3-ai-explain', questionId });
      return { status: 'error', hint: hint?.trim() ? hint : null };
    }
  };
  const run = async () => {
    if (inFlight.current) return;
    inFlight.current = true;
    const outcome = await request();
    inFlight.current = false;
    setExplanation(outcome);
  };
  const ask = () => {
    setExplanation({ status: 'loading' });
    void run();
  };

  const runFirst = useEffectEvent(run);
  useEffect(() => void runFirst(), []);
  return { explanation, ask };
}

const BAR_WIDTHS = ['100%', '88%', '62%'] as const;

function Skeleton() {
  return (
    <View testID="course-v3-ai-explain-loading" style={{ gap: 10, paddingVertical: 4 }}>
      {BAR_WIDTHS.map((width) => (
        <SkeletonBar key={width} width={width} />
      ))}
    </View>
  );
}

export function SkeletonBar({ width }: { width: (typeof BAR_WIDTHS)[number] }) {
  const { on } = useTonal();
  return (
    <PulsingView
      dimmedTo={0.35}
      durationMs={600}
      style={{ width, height: 10, borderRadius: 999, backgroundColor: hexToRgba(on, ON_ALPHA.track) }}
    />
  );
}

function RetryPill({ onPress, children }: { onPress: () => void; children: string }) {
  const { on } = useTonal();
  const fill = useChipFill();
  return (
    <BareButton
      testID="course-v3-ai-explain-retry"
      onPress={onPress}
      style={({ pressed }) => ({
        alignSelf: 'flex-start',
        minHeight: 44,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        paddingHorizontal: 16,
        borderRadius: 999,
        backgroundColor: fill(pressed),
      })}
    >
      <VelmarionIcon name="refresh" size={16} color={on} accessibilityLabel="" />
      <Text style={{ fontSize: 14, fontWeight: '600', color: on }}>{children}</Text>
    </BareButton>
  );
}
