import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { containsThaiScript } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SearchHistoryProps {
  /** Newest first. */
  words: string[];
  onSelect: (word: string) => void;
  onClear: () => void;
  /** The chips stand on the page itself, not on a sheet. */
  onPage?: boolean;
}

export function SearchHistory({ words, onSelect, onClear, onPage = false }: SearchHistoryProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const chipStyle: ViewStyle = onPage
    ? { backgroundColor: surface.cardBackground, borderWidth: 1, borderColor: surface.border }
    : { backgroundColor: surface.muted };
  return (
    <View testID="dictionary-search-history" style={{ gap: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 }}>
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {t('suggest.recentSearches')}
        </Text>
        <BareButton hitSlop={8} onPress={onClear}>
          <Text style={{ fontSize: 13, color: surface.mutedText }}>{t('suggest.clearAll')}</Text>
        </BareButton>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {words.map((word) => (
          <HistoryChip key={word} word={word} chipStyle={chipStyle} onPress={() => onSelect(word)} />
        ))}
      </View>
    </View>
  );
}

interface HistoryChipProps {
  word: string;
  chipStyle: StyleProp<ViewStyle>;
  onPress: () => void;
}

export function HistoryChip({ word, chipStyle, onPress }: HistoryChipProps) {
  const { surface } = useAppTheme();
  const look = { fontSize: 15, color: surface.text, textAlign: 'center' } as const;
  return (
    <BareButton
      testID="dictionary-search-history-chip-pressable"
      onPress={onPress}
      style={({ pressed }) => ({ maxWidth: '100%', opacity: pressed ? 0.7 : 1 })}
    >
      <View
        testID="dictionary-search-history-chip"
        style={[
          { minHeight: 36, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 999 },
          chipStyle,
        ]}
      >
        {containsThaiScript(word) ? (
          <ThaiRNText numberOfLines={1} style={look}>
            {word}
          </ThaiRNText>
        ) : (
          <Text numberOfLines={1} style={look}>
            {word}
          </Text>
        )}
      </View>
    </BareButton>
  );
}
