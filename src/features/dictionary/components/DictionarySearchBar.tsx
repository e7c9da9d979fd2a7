import type { Ref } from 'react';
import { ActivityIndicator, Pressable, type TextInput, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { CardSearchBar } from '@/ui/controls/CardSearchBar';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { useHoverLayer } from '@/ui/surfaces/useHoverLayer';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SearchMode } from '../dictionaryStore';
import { ENTRY_MARGIN } from './Hairline';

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
  const { surface } = useAppTheme();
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
            <ActivityIndicator size="small" color={surface.mutedText} />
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
  const hover = useHoverLayer();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 8 }}>
      <StatusBadge
        testID="dictionary-search-mode-badge"
        surface={onSheet ? 'card' : 'muted'}
        label={searchMode === 'thai' ? t('search.thaiToTarget') : t('search.targetToThai')}
      />
      <Pressable
        {...hover.props}
        testID="dictionary-search-clear"
        accessibilityRole="button"
        accessibilityLabel={t('translate.clear')}
        hitSlop={8}
        onPress={onClear}
        style={hover.style}
      >
        <VelmarionIcon name="close" size={20} color={surface.mutedText} />
      </Pressable>
    </View>
  );
}
