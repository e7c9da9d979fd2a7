import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type {
  ActiveVocabularyOutput,
  ConversationToolState,
  VocabInput,
  VocabItem,
  VocabOutput,
  VocabularyExample,
  VocabularyUsageHint,
} from '../types';
import { ExampleSentence } from './ExampleCard';
import { HintExplanation } from './LearningHintCard';
import { ToolCaption, ToolCard, ToolCardStatus } from './ToolCard';
import { ToolPlayButton } from './ToolPlayButtons';
import { exampleFace, toolCardFace } from './toolStates';
import { ToolCopyableText, ToolThaiText } from './ToolTexts';

interface VocabularyCardProps {
  input: VocabInput;
  output: VocabOutput | null;
  state: ConversationToolState;
  /** What the learner is studying. */
  activeVocabularySource: ActiveVocabularyOutput | null;
  usageHints: VocabularyUsageHint[];
  examples: VocabularyExample[];
}

/** The words of a reply, each with what was said about it. */
export function VocabularyCard(props: VocabularyCardProps) {
  const { input, output, state, activeVocabularySource, usageHints, examples } = props;
  const { t } = useTranslation('conversation');
  const items = output?.items ?? [];
  return (
    <ToolCard
      testID="conversation-vocabulary-card"
      icon="menu_book"
      label={t('toolCards.vocabLabel')}
      face={toolCardFace(state, items.length > 0)}
      pending={{
        meta: t('toolCards.lookingUp'),
        content: input.words?.length ? (
          <ToolCopyableText>{input.words.join(' / ')}</ToolCopyableText>
        ) : (
          <ToolCardStatus status="pending">{t('toolCards.vocabLookingUp')}</ToolCardStatus>
        ),
      }}
      failedText={t('toolCards.vocabFailed')}
      meta={t('toolCards.vocabCount', { count: items.length })}
    >
      <View style={{ gap: 12 }}>
        {items.map((item, index) => (
          <Fragment key={`${item.thai}-${index}`}>
            {index > 0 && <Hairline />}
            <VocabularyRow
              item={item}
              isActive={activeVocabularySource?.words.some(({ thai }) => thai === item.thai) ?? false}
              usageHints={usageHints.filter(({ targetThai }) => targetThai === item.thai)}
              examples={examples.filter(({ targetThai }) => targetThai === item.thai)}
            />
          </Fragment>
        ))}
      </View>
    </ToolCard>
  );
}

interface VocabularyRowProps {
  item: VocabItem;
  isActive: boolean;
  usageHints: VocabularyUsageHint[];
  examples: VocabularyExample[];
}

function VocabularyRow({ item, isActive, usageHints, examples }: VocabularyRowProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  const { thai, ipa, translation, error } = item;
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12 }}>
        <View style={{ flex: 1, gap: 4 }}>
          <ToolThaiText text={thai} style={{ fontSize: 18, fontWeight: '500' }} />
          {(isActive || ipa) && (
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 }}>
              {isActive && <RecentStudyPill />}
              {ipa && <IpaText textAlign="left" color={surface.mutedText}>{`[${ipa}]`}</IpaText>}
            </View>
          )}
          {translation && <ToolCopyableText>{translation}</ToolCopyableText>}
          {error && <ToolCardStatus status="error">{t('toolCards.vocabItemFailed')}</ToolCardStatus>}
        </View>
        {!error && <ToolPlayButton thai={thai} />}
      </View>
      {usageHints.map((hint, index) => (
        <View key={index} style={{ gap: 2 }}>
          <ToolCaption>{t('toolCards.usage')}</ToolCaption>
          <HintExplanation hint={hint} />
        </View>
      ))}
      {examples.map((example, index) => (
        <View key={index} style={{ gap: 2 }}>
          <ToolCaption>{t('toolCards.exampleLabel')}</ToolCaption>
          <RowExample example={example} />
        </View>
      ))}
    </View>
  );
}

function RowExample({ example }: { example: VocabularyExample }) {
  const { t } = useTranslation('conversation');
  const face = exampleFace(example);
  if (face === 'pending') {
    return <ToolCardStatus status="pending">{t('toolCards.exampleGenerating')}</ToolCardStatus>;
  }
  if (face === 'failed') {
    return <ToolCardStatus status="error">{t('toolCards.exampleFailed')}</ToolCardStatus>;
  }
  return <ExampleSentence output={example.output} />;
}

function RecentStudyPill() {
  const { t } = useTranslation('conversation');
  const { brandPrimaryA10, surface } = useAppTheme();
  return (
    <View
      style={{
        paddingHorizontal: 8,
        paddingVertical: 2,
        borderRadius: 999,
        backgroundColor: brandPrimaryA10,
      }}
    >
      <Text style={{ fontSize: 11, fontWeight: '600', color: surface.text }}>
        {t('toolCards.recentStudy')}
      </Text>
    </View>
  );
}
