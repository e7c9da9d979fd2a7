import type { Ref } from 'react';
import { type TextInput, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Spinner } from '@/ui/states/Spinner';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ENTRY_MARGIN } from '../components/entryMargin';
import type { SearchMode } from '../dictionaryStore';

interface DictionarySearchBarProps {
  query: string;
  searchMode: SearchMode;
  isLoading: boolean;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  onClear: () => void;
  /** Without room of its own at the sides. */
  flush?: boolean;
  /** It stands on a sheet, not on the page. */
  onSheet?: boolean;
  inputRef?: Ref<TextInput>;
}

export function DictionarySearchBar({
  query,
  searchMode,
  isLoading,
  onChangeText,
  onSubmit,
  onClear,
  flush = false,
  onSheet = false,
  inputRef,
}: DictionarySearchBarProps) {
  const { t } = useTranslation('dictionary');
  return (
    <View
      style={{
        paddingTop: flush ? 0 : 4,
        paddingBottom: flush ? 0 : 12,
        paddingHorizontal: flush ? 0 : ENTRY_MARGIN,
      }}
    >
      <CardSearchBar
        testID="dictionary-search-input"
        inputRef={inputRef}
        surface={onSheet ? 'muted' : 'card'}
        clearable={false}
        value={query}
        placeholder={t('searchPlaceholder')}
        onChangeText={onChangeText}
        onSubmitEditing={() => {
          dismissKeyboard();
          onSubmit();
        }}
        rightAccessory={
          isLoading ? (
            <Spinner size="small" />
          ) : (
            query !== '' && <ModeAndClear searchMode={searchMode} onSheet={onSheet} onClear={onClear} />
          )
        }
      />
    </View>
  );
}

type ModeAndClearProps = Pick<DictionarySearchBarProps, 'searchMode' | 'onSheet' | 'onClear'>;

function ModeAndClear({ searchMode, onSheet, onClear }: ModeAndClearProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 8 }}>
      <StatusBadge
        testID="dictionary-search-mode-badge"
        surface={onSheet ? 'card' : 'muted'}
        label={searchMode === 'thai' ? t('search.thaiToTarget') : t('search.targetToThai')}
      />
      <RoundButton
        testID="dictionary-search-clear"
        accessibilityLabel={t('translate.clear')}
        size={20}
        hitSlop={8}
        onPress={onClear}
      >
        <VelmarionIcon name="close" size={20} color={surface.mutedText} accessibilityLabel="" />
      </RoundButton>
    </View>
  );
}
