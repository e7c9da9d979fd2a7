import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ConversationToolState, ExampleInput, ExampleOutput } from '../types';
import { ToolCard, ToolCardStatus } from './ToolCard';
import { ToolPlayButton } from './ToolPlayButtons';
import { exampleFace } from './toolStates';
import { ToolCopyableText, ToolThaiText } from './ToolTexts';

interface ExampleCardProps {
  input: ExampleInput;
  output: ExampleOutput | null;
  state: ConversationToolState;
}

export function ExampleCard({ input, output, state }: ExampleCardProps) {
  const { t } = useTranslation('conversation');
  const { word } = input;
  return (
    <ToolCard
      testID="conversation-example-card"
      icon="format_quote"
      label={t('toolCards.exampleLabel')}
      face={exampleFace({ state, output })}
      pending={{
        meta: t('toolCards.generating'),
        content: (
          <ToolCardStatus status="pending">
            {word ? t('toolCards.exampleGeneratingFor', { word }) : t('toolCards.exampleGenerating')}
          </ToolCardStatus>
        ),
      }}
      failedText={t('toolCards.exampleFailed')}
      meta={word}
    >
      <ExampleSentence output={output} />
    </ToolCard>
  );
}

/** A sentence with its sound and its meaning. */
export function ExampleSentence({ output }: { output: ExampleOutput | null }) {
  const { surface } = useAppTheme();
  if (!output?.thai) return null;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12 }}>
      <View style={{ flex: 1, gap: 2 }}>
        <ToolThaiText text={output.thai} style={{ fontSize: 16, fontWeight: '500' }} />
        {output.translation && (
          <ToolCopyableText style={{ color: surface.mutedText }}>{output.translation}</ToolCopyableText>
        )}
      </View>
      <ToolPlayButton thai={output.thai} />
    </View>
  );
}
