import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { LensCapture } from '../types';
import { formatCaptureDate, lensCaptureTitle } from './captureTexts';
import { NoScans } from './emptyStates';
import { GalleryList } from './GalleryList';
import { HistoryThumbRow } from './HistoryThumbRow';
import type { LensHistory } from './useLensHistory';

interface LensHistoryListProps {
  history: LensHistory;
  /** A detail pane is shown beside it. */
  split: boolean;
  header: ReactNode;
  selectedId: string | null;
  onOpen: (capture: LensCapture) => void;
  onDelete: (capture: LensCapture) => void;
  onLongPress?: (capture: LensCapture, x: number, y: number) => void;
}

/** The saved photos of text. */
export function LensHistoryList({
  history,
  split,
  header,
  selectedId,
  onOpen,
  onDelete,
  onLongPress,
}: LensHistoryListProps) {
  const { t } = useTranslation('cap');
  const { t: common } = useTranslation('common');
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const { captures, deletingIds } = history;
  const isSelected = (capture?: LensCapture) => split && capture !== undefined && capture.id === selectedId;
  return (
    <GalleryList
      testID="lens-history-rows"
      testIDPrefix="lens-history"
      list={history}
      rows={captures}
      keyOf={({ id }) => id}
      split={split}
      header={header}
      loadingState={
        <ActivityIndicator
          testID="lens-history-loading"
          accessibilityLabel={common('loading')}
          color={surface.mutedText}
          style={{ alignSelf: 'flex-start', margin: 16 }}
        />
      }
      emptyState={<NoScans placement="sheet" testID="lens-history-empty" />}
      renderRow={(capture, index) => (
        <HistoryThumbRow
          testIDPrefix="lens-history"
          id={capture.id}
          imageUri={capture.imageUrl}
          title={lensCaptureTitle(capture, t)}
          titleLines={2}
          subtitle={`${t('lens.history.lineCount', { count: capture.ocrPayload.lines.length })} · ${formatCaptureDate(capture.createdAt, locale)}`}
          index={index}
          pane={split}
          selected={isSelected(capture)}
          prevSelected={isSelected(captures[index - 1])}
          deleting={deletingIds.has(capture.id)}
          deleteLabel={common('delete')}
          onPress={() => onOpen(capture)}
          onDelete={split ? () => onDelete(capture) : undefined}
          onLongPress={onLongPress && ((x, y) => onLongPress(capture, x, y))}
        />
      )}
    />
  );
}
