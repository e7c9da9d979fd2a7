import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Hairline } from '@/ui/surfaces/Hairline';
import { Text } from '@/ui/text/Text';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ExampleChip } from '../examples/ExampleChip';
import { O_NAM_WORDS } from '../examples/exampleWords';
import type { GrammarExampleKey } from '../examples/grammarExamples';
import { useBasicsWordAudio } from '../examples/useBasicsWordAudio';
import { type ResolvedExample, useGrammarExample } from '../examples/useGrammarExample';
import { MixedText } from '../widgets/MixedText';
import { ReferenceScroll } from '../widgets/ReferenceScroll';
import { useRevealWhen } from '../widgets/revealing';
import { SectionTitle } from '../widgets/SectionTitle';
import { RULE_GROUPS, type RuleItem } from './ruleGroups';

interface RulesListProps {
  scrollToRule: string | null;
  onOpenFinals: () => void;
}

const RULE_KEYS: string[] = RULE_GROUPS.flatMap(({ items }) => items.map(({ key }) => key));

/** How Thai spelling differs from what the letters alone would say. */
export function RulesList({ scrollToRule, onOpenFinals }: RulesListProps) {
  if (scrollToRule !== null && !RULE_KEYS.includes(scrollToRule)) {
    throw new Error(`规则页没有 ${scrollToRule} 这一条`);
  }
  const { t } = useTranslation('basics');
  return (
    <ReferenceScroll testID="basics-rules-scroll">
      <View style={{ gap: 24 }}>
        {RULE_GROUPS.map((group) => (
          <View key={group.key} testID={`basics-rule-group-${group.key}`}>
            <SectionTitle>{t(`rules.groups.${group.key}`)}</SectionTitle>
            {group.items.map((rule, index) => (
              <RulePlace key={rule.key} isWanted={scrollToRule === rule.key}>
                {index > 0 && <Hairline />}
                {rule.examples === 'finals' ? (
                  <FinalsRule rule={rule} onPress={onOpenFinals} />
                ) : (
                  <ExampleRule rule={rule} examples={rule.examples} />
                )}
              </RulePlace>
            ))}
          </View>
        ))}
      </View>
    </ReferenceScroll>
  );
}

function RulePlace({ isWanted, children }: { isWanted: boolean; children: ReactNode }) {
  return <View ref={useRevealWhen(isWanted, 'top')}>{children}</View>;
}

function RuleTexts({ rule }: { rule: RuleItem }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexShrink: 1, gap: 2 }}>
      <MixedText fontSize={15} color={surface.text} isBold>
        {t(`rules.items.${rule.key}.title`)}
      </MixedText>
      <MixedText fontSize={14} color={surface.mutedText}>
        {t(`rules.items.${rule.key}.desc`)}
      </MixedText>
    </View>
  );
}

function useExamples(): (examples: readonly GrammarExampleKey[] | 'oNam') => ResolvedExample[] {
  const exampleOf = useGrammarExample();
  const meaningOf = useBasicsMeaning();
  return (examples) =>
    examples === 'oNam'
      ? O_NAM_WORDS.map((word) => ({ ...word, meaning: meaningOf(word.meaning) }))
      : examples.map(exampleOf);
}

interface ExampleRuleProps {
  rule: RuleItem;
  examples: readonly GrammarExampleKey[] | 'oNam';
}

function ExampleRule({ rule, examples }: ExampleRuleProps) {
  const examplesOf = useExamples();
  const { playWord } = useBasicsWordAudio();
  return (
    <View testID={`basics-rule-${rule.key}`} style={{ gap: 10, paddingVertical: 12 }}>
      <RuleTexts rule={rule} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {examplesOf(examples).map((example) => (
          <ExampleChip key={example.thai} {...example} onPress={() => void playWord(example.thai)} />
        ))}
      </View>
    </View>
  );
}

/** Its examples are the table of finals itself. */
function FinalsRule({ rule, onPress }: { rule: RuleItem; onPress: () => void }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const link = t('rules.seeFinalsTable');
  return (
    <BareButton
      testID={`basics-rule-${rule.key}`}
      accessibilityLabel={`${t(`rules.items.${rule.key}.title`)}，${link}`}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56, paddingVertical: 12 }}
    >
      <View style={{ flex: 1, minWidth: 0 }}>
        <RuleTexts rule={rule} />
      </View>
      <Text
        style={{ flexShrink: 1, fontSize: 14, fontWeight: '600', textAlign: 'right', color: surface.text }}
      >
        {link}
      </Text>
      <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
    </BareButton>
  );
}
