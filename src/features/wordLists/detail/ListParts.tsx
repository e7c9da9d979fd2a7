/** What the layouts of a word list's page share. */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { ErrorState } from '@/ui/states/PageFlowState';
import { Spinner } from '@/ui/states/Spinner';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { WordListView } from './useWordListView';

interface ViewProps {
  view: WordListView;
}

/** Nothing for a subscriber of a list without words. */
export function primaryActionOf({ list }: WordListView): 'study' | 'subscribe' | null {
  if (list.isOwner) return 'study';
  if (!list.isSubscribed) return 'subscribe';
  return list.wordCount > 0 ? 'study' : null;
}

export function PrimaryAction({ view, fit = false }: ViewProps & { fit?: boolean }) {
  const { t } = useTranslation(['word-lists', 'study']);
  const { actions, list } = view;
  const action = primaryActionOf(view);
  if (action === 'study') {
    return (
      <PrimaryButton
        tone="primary"
        icon="play_circle"
        fit={fit}
        testID="word-list-detail-study"
        disabled={list.wordCount === 0}
        onPress={() => void actions.study()}
      >
        {t('study:wordbook.setCurrentAndStart')}
      </PrimaryButton>
    );
  }
  return (
    action && (
      <PrimaryButton
        tone="primary"
        icon="add"
        fit={fit}
        testID="word-list-detail-subscribe"
        loading={actions.isSubscribing}
        onPress={() => void actions.subscribe()}
      >
        {t('word-lists:buttons.subscribe')}
      </PrimaryButton>
    )
  );
}

/** Marks the chosen words. */
export function SelectBar({ view }: ViewProps) {
  const { t } = useTranslation('word-lists');
  const { select, markSelected } = view;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <PrimaryButton
        variant="ghost"
        fit
        testID="word-list-select-all"
        disabled={!select.canSelectAll}
        onPress={select.toggleAll}
      >
        {t(select.isAllSelected ? 'markKnown.deselectAll' : 'markKnown.selectAll')}
      </PrimaryButton>
      <View style={{ flex: 1 }}>
        <PrimaryButton
          tone="primary"
          testID="word-list-mark-selected"
          disabled={select.count === 0}
          loading={select.isMarking}
          onPress={markSelected}
        >
          {t('markKnown.action', { count: select.count })}
        </PrimaryButton>
      </View>
    </View>
  );
}

export function LoadFailed({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation('word-lists');
  return (
    <ErrorState
      testID="word-list-error"
      placement="sheet"
      title={t('errors.loadFailedRetry')}
      onRetry={onRetry}
    />
  );
}

const FOOTER_HEIGHT = 56;

/**
 * Closes the sheet that the rows look like. As high while a page loads as before: a list that grows at its end asks for
 * the next page anew, so one that fails would be asked for without end.
 */
export function SheetEnd({ isLoading, children }: { isLoading: boolean; children?: ReactNode }) {
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const insets = useSafeAreaInsets();
  const radius = tier === 'compact' ? 0 : borderRadius.sheet;
  return (
    <View
      testID="word-list-footer"
      style={{
        flexGrow: 1,
        minHeight: FOOTER_HEIGHT,
        justifyContent: 'center',
        marginBottom: tier === 'compact' ? 0 : Math.max(insets.bottom, 24),
        borderBottomLeftRadius: radius,
        borderBottomRightRadius: radius,
        backgroundColor: surface.cardBackground,
      }}
    >
      {isLoading ? <Spinner size="small" /> : children}
    </View>
  );
}
