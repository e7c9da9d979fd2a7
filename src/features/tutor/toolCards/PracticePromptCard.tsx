import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ConversationToolState, PracticePromptInput, PracticePromptOutput } from '../types';
import { ToolCard, ToolCardStatus } from './ToolCard';
import { toolCardFace } from './toolStates';
import { ToolCopyableText, ToolThaiText } from './ToolTexts';

interface PracticePromptCardProps {
  part: {
    type: string;
    state: ConversationToolState;
    input: PracticePromptInput;
    output: PracticePromptOutput | null;
  };
}

/** What the learner could try to say next. */
export function PracticePromptCard({ part }: PracticePromptCardProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const { type, state, input, output } = part;
  const prompt = output?.prompt ?? input.prompt;
  const pattern = output?.pattern ?? input.pattern;
  return (
    <ToolCard
      testID={`tool-card-${type}`}
      icon="lightbulb"
      label={t('toolCards.practiceLabel')}
      face={toolCardFace(state, Boolean(prompt))}
      pending={{
        meta: t('toolCards.preparing'),
        content: <ToolCardStatus status="pending">{t('toolCards.practicePreparing')}</ToolCardStatus>,
      }}
      failedText={t('toolCards.practiceFailed')}
    >
      <View style={{ gap: 4 }}>
        <ToolThaiText text={prompt ?? ''} style={{ fontSize: 16 }} />
        {pattern && (
          <ToolCopyableText style={{ fontStyle: 'italic', color: surface.mutedText }}>
            {pattern}
          </ToolCopyableText>
        )}
      </View>
    </ToolCard>
  );
}
