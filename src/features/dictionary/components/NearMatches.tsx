import { View } from 'react-native';

import type { DictionarySuggestion } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface NearMatchesProps {
  suggestions: DictionarySuggestion[];
  onSelect: (thai: string) => void;
  testID?: string;
}

/** "Did you mean": the words close to one that the dictionary doesn't have. */
export function NearMatches({ suggestions, onSelect, testID }: NearMatchesProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View testID={testID} style={{ flexDirection: 'row', gap: 10 }}>
      <VelmarionIcon name="lightbulb" size={18} color={surface.mutedText} accessibilityLabel="" />
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <Text style={{ fontSize: 14, lineHeight: 18, fontWeight: '500', color: surface.mutedText }}>
          {t('suggest.didYouMean')}
        </Text>
        {suggestions.map((suggestion) => (
          <NearMatch
            key={suggestion.thai}
            suggestion={suggestion}
            thaiTestID={testID && `${testID}-thai`}
            onPress={() => onSelect(suggestion.thai)}
          />
        ))}
      </View>
    </View>
  );
}

interface NearMatchProps {
  suggestion: DictionarySuggestion;
  thaiTestID?: string;
  onPress: () => void;
}

function NearMatch({ suggestion: { thai, ipa, translation }, thaiTestID, onPress }: NearMatchProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      accessibilityLabel={[thai, ipa, translation].filter(Boolean).join(', ')}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => ({
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        opacity: pressed ? 0.7 : 1,
      })}
    >
      <ThaiRNText
        testID={thaiTestID}
        style={{ flexShrink: 0, marginLeft: -3, fontSize: 18, fontWeight: '600', color: surface.text }}
      >
        {thai}
      </ThaiRNText>
      <IpaText
        fontSize={13}
        color={surface.mutedText}
        textAlign="left"
        numberOfLines={1}
        style={{ flexShrink: 1 }}
      >
        {ipa}
      </IpaText>
      <Text
        numberOfLines={1}
        style={{ flex: 1, minWidth: 40, textAlign: 'right', fontSize: 14, color: surface.mutedText }}
      >
        {translation}
      </Text>
      <VelmarionIcon name="arrow_forward" size={16} color={surface.mutedText} accessibilityLabel="" />
    </BareButton>
  );
}
