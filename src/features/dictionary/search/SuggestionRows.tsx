import { ActivityIndicator, View } from 'react-native';

import type { DictionarySuggestion } from '@/features/words/types';
import { useTranslation } from '@/locales/i18n';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { SuggestionListItem } from './SuggestionListItem';

interface SuggestionRowsProps {
  /** Empty while the first ones are on their way. */
  suggestions: DictionarySuggestion[];
  onSelect: (suggestion: DictionarySuggestion) => void;
}

export function SuggestionRows({ suggestions, onSelect }: SuggestionRowsProps) {
  if (suggestions.length === 0) return <LoadingRow />;
  return suggestions.map((suggestion, index) => (
    <SuggestionListItem
      key={`${index}-${suggestion.thai}`}
      thai={suggestion.thai}
      ipa={suggestion.ipa}
      translation={suggestion.translation}
      showDivider={index < suggestions.length - 1}
      onSelect={() => onSelect(suggestion)}
    />
  ));
}

function LoadingRow() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      testID="dictionary-suggestions-loading"
      style={{ minHeight: 52, alignItems: 'center', justifyContent: 'center' }}
    >
      <ActivityIndicator size="small" color={surface.mutedText} accessibilityLabel={t('loading')} />
    </View>
  );
}
