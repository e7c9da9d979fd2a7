import type { ReactElement, ReactNode } from 'react';
import { FlatList, type LayoutChangeEvent, RefreshControl, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { ErrorState, InlineErrorBanner } from '@/ui/states/PageFlowState';
import { Spinner } from '@/ui/states/Spinner';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CursorList } from './useCursorList';

type LoadingOfList = Pick<
  CursorList<never>,
  'loading' | 'refreshing' | 'loadingMore' | 'hasMore' | 'error' | 'refresh' | 'loadMore'
>;

interface GalleryListProps<Row> {
  list: LoadingOfList;
  rows: Row[];
  keyOf: (row: Row) => string;
  renderRow: (row: Row, index: number) => ReactElement;
  header: ReactNode;
  /** The detail pane beside it tells of loading, failures and emptiness. */
  split: boolean;
  loadingState: ReactNode;
  emptyState: ReactNode;
  onLayout?: (event: LayoutChangeEvent) => void;
  testID: string;
  /** Of the parts: "lens-history" for "lens-history-error". */
  testIDPrefix: string;
}

/** A scrolling list whose rows look like one sheet. */
export function GalleryList<Row>(props: GalleryListProps<Row>) {
  const { list, rows, keyOf, renderRow, header, split, onLayout, testID, testIDPrefix } = props;
  const { t } = useTranslation(['cap', 'common']);
  const { brandPrimary } = useAppTheme();
  const column = useColumnScrollStyles();
  const isCompact = useWindowSize().tier === 'compact';
  const shown = list.loading ? [] : rows;
  return (
    <FlatList
      testID={testID}
      onLayout={onLayout}
      data={shown}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => renderRow(item, index)}
      showsVerticalScrollIndicator={false}
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[column.contentContainerStyle, { flexGrow: 1 }]}
      refreshControl={
        <RefreshControl
          refreshing={list.refreshing}
          onRefresh={list.refresh}
          tintColor={brandPrimary}
          colors={[brandPrimary]}
        />
      }
      onEndReached={() => {
        if (list.hasMore) list.loadMore();
      }}
      onEndReachedThreshold={0.3}
      ListHeaderComponent={
        <>
          {header}
          {list.error !== null && shown.length > 0 && (
            <InlineErrorBanner
              testID={`${testIDPrefix}-inline-error`}
              retryTestID={`${testIDPrefix}-inline-retry`}
              message={t('cap:lens.history.errorHint')}
              retryLabel={t('common:retry')}
              onRetry={list.refresh}
              style={{ marginHorizontal: 12, marginBottom: 12 }}
            />
          )}
        </>
      }
      ListEmptyComponent={split ? null : <EmptyList {...props} />}
      ListFooterComponent={
        shown.length > 0 ? (
          <GallerySheetFooter testID={`${testIDPrefix}-footer`} loadingMore={list.loadingMore} />
        ) : null
      }
      ListFooterComponentStyle={isCompact && shown.length > 0 && { flexGrow: 1 }}
    />
  );
}

function EmptyList<Row>({ list, loadingState, emptyState, testIDPrefix }: GalleryListProps<Row>) {
  const { t } = useTranslation('cap');
  const failure = (
    <ErrorState
      placement="sheet"
      testID={`${testIDPrefix}-error`}
      title={t('lens.history.errorTitle')}
      description={t('lens.history.errorHint')}
      onRetry={list.refresh}
    />
  );
  return (
    <PageSheet testID={`${testIDPrefix}-state-sheet`} style={{ flexGrow: 1 }}>
      {list.loading ? loadingState : list.error !== null ? failure : emptyState}
    </PageSheet>
  );
}

/** Closes the sheet that the rows look like. */
export function GallerySheetFooter({ loadingMore, testID }: { loadingMore: boolean; testID: string }) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const isCompact = useWindowSize().tier === 'compact';
  const bottomRadius = isCompact ? 0 : borderRadius.sheet;
  return (
    <View
      testID={testID}
      style={{
        flexGrow: isCompact ? 1 : 0,
        alignItems: 'center',
        paddingTop: 12,
        paddingBottom: Math.max(insets.bottom, 16) + 32,
        borderBottomLeftRadius: bottomRadius,
        borderBottomRightRadius: bottomRadius,
        backgroundColor: surface.cardBackground,
      }}
    >
      {loadingMore && <Spinner size="small" />}
    </View>
  );
}
