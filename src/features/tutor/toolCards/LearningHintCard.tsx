import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Hairline } from '@/ui/surfaces/Hairline';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LearningHint } from '../types';
import { ToolCard, ToolCardStatus } from './ToolCard';
import { hintFace } from './toolStates';
import { ToolCopyableText, ToolThaiText } from './ToolTexts';

const TOPIC_LIMIT = 18;

interface LearningHintCardProps extends Partial<LearningHint> {
  hints?: LearningHint[];
}

/** What a reply explains beside its words: several hints, or the one that is given by itself. */
export function LearningHintCard({
  hints: given = [],
  input = {},
  output = null,
  state = 'output-error',
}: LearningHintCardProps) {
  const { t } = useTranslation('conversation');
  const hints = given.length > 0 ? given : [{ input, output, state }];
  const faces = hints.map(hintFace);
  const common = faces.every((face) => face === faces[0]) ? faces[0] : 'done';
  return (
    <ToolCard
      testID="conversation-learning-hint-card"
      icon="auto_awesome"
      label={t('toolCards.hintLabel')}
      face={common}
      pending={{
        meta: t('toolCards.generating'),
        content: <ToolCardStatus status="pending">{t('toolCards.hintPreparing')}</ToolCardStatus>,
      }}
      failedText={t('toolCards.hintFailed')}
      meta={
        hints.length > 1
          ? t('toolCards.hintCount', { count: hints.filter(({ output }) => output?.explanation).length })
          : shortTopic(hints[0].input.topic)
      }
    >
      <View style={{ gap: 12 }}>
        {hints.map((hint, index) => (
          <Fragment key={`${hint.input.topic ?? hint.input.thai ?? 'hint'}-${index}`}>
            {index > 0 && <Hairline />}
            <HintRow hint={hint} showsTopic={hints.length > 1} />
          </Fragment>
        ))}
      </View>
    </ToolCard>
  );
}

function shortTopic(topic: string | undefined): string | undefined {
  return topic && topic.length > TOPIC_LIMIT ? `${topic.slice(0, TOPIC_LIMIT)}…` : topic;
}

function HintRow({ hint, showsTopic }: { hint: LearningHint; showsTopic: boolean }) {
  const { surface } = useAppTheme();
  const { topic, thai } = hint.input;
  return (
    <View style={{ gap: 4 }}>
      {showsTopic && topic && (
        <ToolCopyableText style={{ fontSize: 12, color: surface.mutedText }}>{topic}</ToolCopyableText>
      )}
      {thai && <ToolThaiText text={thai} style={{ fontSize: 16, fontWeight: '500' }} />}
      <HintExplanation hint={hint} />
    </View>
  );
}

export function HintExplanation({ hint }: { hint: LearningHint }) {
  const { t } = useTranslation('conversation');
  const face = hintFace(hint);
  if (face === 'pending') {
    return <ToolCardStatus status="pending">{t('toolCards.hintPreparing')}</ToolCardStatus>;
  }
  if (face === 'failed') {
    return <ToolCardStatus status="error">{t('toolCards.hintFailed')}</ToolCardStatus>;
  }
  return <ToolCopyableText>{hint.output?.explanation ?? ''}</ToolCopyableText>;
}
