/** The sheets in which the tabs of the word lists show their rows, or what there is in their place. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { useLayoutSize, useWindowSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { ErrorState } from '@/ui/states/PageFlowState';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useWordListGutter } from './useWordListGutter';
import { ACTION_HEIGHT, ROW_MIN_HEIGHT, ROW_PADDING, TILE_RADIUS, TILE_SIZE } from './WordListRow';

/** On phones it reaches the screen's end. */
export function WordListSheet({ testID, children }: { testID: string; children: ReactNode }) {
  const { sheetMargin } = useWordListGutter();
  const paddingBottom = useTabRootPaddingBottom();
  const isCompact = useWindowSize().tier === 'compact';
  return (
    <PageSheet
      testID={testID}
      style={[{ marginHorizontal: sheetMargin }, isCompact && { flexGrow: 1, paddingBottom }]}
    >
      {children}
    </PageSheet>
  );
}

export function WordListStateSheet({ children }: { children: ReactNode }) {
  const { sheetMargin } = useWordListGutter();
  const isCompact = useLayoutSize().tier === 'compact';
  return (
    <PageSheet
      testID="word-list-state-sheet"
      style={[{ marginHorizontal: sheetMargin }, isCompact && { flexGrow: 1 }]}
    >
      {children}
    </PageSheet>
  );
}

interface WordListsErrorProps {
  title: string;
  onRetry: () => void;
  testID: string;
}

export function WordListsError(error: WordListsErrorProps) {
  return (
    <WordListStateSheet>
      <ErrorState {...error} placement="sheet" />
    </WordListStateSheet>
  );
}

export function WordListRowSkeleton({ rowCount = 3 }: { rowCount?: number }) {
  const { t } = useTranslation('common');
  const { sheetMargin } = useWordListGutter();
  const isCompact = useWindowSize().tier === 'compact';
  return (
    <PageSheet
      testID="word-list-skeleton-list"
      style={[{ marginHorizontal: sheetMargin }, isCompact && { flexGrow: 1 }]}
    >
      <View accessible accessibilityRole="progressbar" accessibilityLabel={t('loading')}>
        {Array.from({ length: rowCount }, (_, index) => (
          <SkeletonRow key={index} index={index} />
        ))}
      </View>
    </PageSheet>
  );
}

function SkeletonRow({ index }: { index: number }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={`word-list-skeleton-row-${index}`}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_PADDING,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        borderTopWidth: index > 0 ? 1 : 0,
        borderTopColor: surface.border,
      }}
    >
      <SkeletonBlock width={TILE_SIZE} height={TILE_SIZE} radius={TILE_RADIUS} />
      <View style={{ flex: 1, gap: 6 }}>
        <SkeletonBlock width={128} height={16} />
        <SkeletonBlock width={80} height={12} />
      </View>
      <SkeletonBlock width={72} height={ACTION_HEIGHT} />
    </View>
  );
}
