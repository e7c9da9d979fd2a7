import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { EmptyState } from '@/ui/states/PageFlowState';

interface PlacedState {
  placement: 'center' | 'sheet';
  testID: string;
}

export function NoSnaps(place: PlacedState) {
  const { t } = useTranslation('cap');
  return (
    <EmptyState
      {...place}
      icon="photo_camera"
      title={t('gallery.empty.noPhotos')}
      description={CAP_ML_AVAILABLE ? t('gallery.empty.hintStart') : t('gallery.empty.hintNoCamera')}
    />
  );
}

export function NoScans(place: PlacedState) {
  const { t } = useTranslation('cap');
  return (
    <EmptyState
      {...place}
      icon="document_scanner"
      title={t('lens.history.emptyTitle')}
      description={t('lens.history.emptyHint')}
    />
  );
}
