import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { MixedText } from '../widgets/MixedText';
import type { RelatedRuleLink, RuleTarget } from './types';

interface RelatedRulesProps {
  rules: RelatedRuleLink[];
  title: string;
  onOpenRule: (target: RuleTarget) => void;
}

export function RelatedRules({ rules, title, onOpenRule }: RelatedRulesProps) {
  const { surface } = useAppTheme();
  if (rules.length === 0) return null;
  return (
    <View style={{ gap: 8 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 13, fontWeight: '600', color: surface.mutedText }}
      >
        {title}
      </Text>
      {rules.map(({ key, target, label, caption }, index) => (
        <BareButton
          key={key}
          testID={`basics-breakdown-rule-${index}`}
          onPress={() => onOpenRule(target)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 56,
            paddingLeft: 14,
            paddingRight: 8,
            paddingVertical: 10,
            borderRadius: 12,
            backgroundColor: surface.muted,
          }}
        >
          <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
            <MixedText fontSize={15} color={surface.text}>
              {label}
            </MixedText>
            <MixedText fontSize={13} color={surface.mutedText}>
              {caption}
            </MixedText>
          </View>
          <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
        </BareButton>
      ))}
    </View>
  );
}
