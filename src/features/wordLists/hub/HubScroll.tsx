import { type ReactNode, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';

import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useTabRootPaddingBottom } from '@/ui/layout/tabLayout';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** What the page of the word lists hands to each of its tabs. */
export interface HubTabProps {
  /** Stands at the top in every state: the tabs' own chips. */
  topHeader: ReactNode;
  /** From the top to the spinner of a pull. */
  progressViewOffset?: number;
}

/** Of a tab with lists that others made. */
export interface ListsTabProps extends HubTabProps {
  /** The learner has subscribed to one or left it. */
  onSubscriptionChanged: () => void;
}

interface HubScrollProps extends HubTabProps {
  /** Absent while there is nothing that a pull could renew. */
  onRefresh?: () => Promise<void>;
  children: ReactNode;
}

export function HubScroll({ topHeader, progressViewOffset = 0, onRefresh, children }: HubScrollProps) {
  const { surface } = useAppTheme();
  const column = useColumnScrollStyles();
  const bottomGap = useTabRootPaddingBottom();
  const isCompact = useWindowSize().tier === 'compact';
  const [isRefreshing, setIsRefreshing] = useState(false);

  async function refresh(): Promise<void> {
    setIsRefreshing(true);
    await onRefresh?.();
    setIsRefreshing(false);
  }
  return (
    <ScrollView
      testID="word-lists-scroll"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      refreshControl={
        onRefresh && (
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={() => void refresh()}
            progressViewOffset={progressViewOffset}
            tintColor={surface.primaryAccent}
            colors={[surface.primaryAccent]}
          />
        )
      }
      style={[{ flex: 1 }, column.style]}
      contentContainerStyle={[
        { flexGrow: 1, paddingBottom: isCompact ? 0 : bottomGap },
        column.contentContainerStyle,
      ]}
    >
      {topHeader}
      {children}
    </ScrollView>
  );
}
