import { Fragment } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';

const ROWS = [0, 1, 2, 3, 4];
const DETAIL_ROWS = [0, 1, 2];

export function WordListDetailSkeleton() {
  const { t } = useTranslation('word-lists');
  const column = useColumnScrollStyles();
  const isCompact = useLayoutSize().tier === 'compact';
  return (
    <View style={[{ flex: 1 }, column.style]}>
      <View style={[{ flex: 1 }, column.contentContainerStyle]}>
        <Skeleton testID="word-list-loading" label={t('status.loading')}>
          <View style={{ gap: 12, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 20 }}>
            <SkeletonBlock width={160} height={40} />
            <SkeletonBlock width={120} height={64} radius={20} />
            <SkeletonBlock height={8} />
            {/* The search field and the filters. */}
            <SkeletonBlock height={48} />
            <SkeletonBlock width={220} height={34} />
          </View>
        </Skeleton>
        <PageSheet testID="word-list-loading-sheet" style={isCompact && { flexGrow: 1 }}>
          {ROWS.map((row) => (
            <Fragment key={row}>
              {row > 0 && <GroupedRowDivider />}
              <View
                testID={`word-list-loading-row-${row}`}
                style={{ gap: 8, paddingHorizontal: 12, paddingVertical: 16 }}
              >
                <SkeletonBlock width={96} height={18} />
                <SkeletonBlock width={180} height={12} />
              </View>
            </Fragment>
          ))}
        </PageSheet>
      </View>
    </View>
  );
}

export function WordListEntryDetailSkeleton() {
  return (
    <View testID="word-list-detail-loading" aria-hidden style={{ gap: 20, paddingTop: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 }}>
        <View style={{ flex: 1, gap: 8 }}>
          <SkeletonBlock width={160} height={64} radius={20} />
          <SkeletonBlock width={96} height={15} />
          <SkeletonBlock width={200} height={17} />
        </View>
        <SkeletonBlock width={44} height={44} />
        <SkeletonBlock width={52} height={52} />
      </View>
      <PageSheet testID="word-list-detail-loading-sheet">
        {DETAIL_ROWS.map((row) => (
          <View key={row} style={{ gap: 8, paddingHorizontal: 12, paddingVertical: 16 }}>
            <SkeletonBlock width={120} height={18} />
            <SkeletonBlock width={240} height={12} />
          </View>
        ))}
      </PageSheet>
    </View>
  );
}
