import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackDictionaryTabOpened } from '@/services/telemetry';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { ColumnScrollArea } from '@/ui/layout/contentColumns';
import {
  WIDE_CONTENT_MAX_WIDTH,
  WIDE_DASHBOARD_GUTTER,
  WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH,
} from '@/ui/layout/layoutConstants';
import { ListDetailSplitContext } from '@/ui/layout/listDetail';
import { useTabWideLayout } from '@/ui/layout/wideLayouts';

import { WORD_LIST_TABS, WordListScreen } from './WordListScreen';

const CONTENT_TOP_INSET = 8;

export function WordListsIndexScreen() {
  const { t } = useTranslation('nav');
  const { subTab } = useLocalSearchParams<{ subTab?: string }>();
  const isSplit = useTabWideLayout() === 'split';
  useEffect(() => trackDictionaryTabOpened('wordlists'), []);
  const columnWidth = isSplit
    ? WIDE_DASHBOARD_SPLIT_CONTENT_WIDTH + 2 * WIDE_DASHBOARD_GUTTER
    : WIDE_CONTENT_MAX_WIDTH;
  return (
    // The header's controls stand above this page's one column.
    <ListDetailSplitContext value={false}>
      <ColumnScrollArea maxWidth={columnWidth}>
        <SubpageTopBar mode="detail" testID="word-lists-header" title={t('wordLibrary')} />
        <View style={{ flex: 1 }}>
          <WordListScreen
            contentTopInset={CONTENT_TOP_INSET}
            initialSubTab={WORD_LIST_TABS.find((tab) => tab === subTab)}
          />
        </View>
      </ColumnScrollArea>
    </ListDetailSplitContext>
  );
}
