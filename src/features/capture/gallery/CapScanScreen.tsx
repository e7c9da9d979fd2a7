import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useApi } from '@/services/useApi';
import { useCollapseIntoHostOnSplit } from '@/shell/chrome/splitHooks';
import { TabGlassHeader, tabGlassHeaderContentInsetTop } from '@/ui/header/glassHeader';
import { LoadPlaceholder } from '@/ui/states/LoadPlaceholder';
import { ErrorState } from '@/ui/states/PageFlowState';
import { useLoadState } from '@/ui/states/useLoadState';

import { deleteLensCapture, getLensCapture } from '../api';
import { announceCapGalleryRemoval, rememberedLensCapture } from '../captureMemory';
import { CAP_GALLERY_ROUTE_NAME, capGallerySelectedRoute } from '../captureRoutes';
import { HeaderIconButton } from '../components/HeaderIconButton';
import type { LensCapture } from '../types';
import { confirmDeleteLensCapture } from './deletion';
import { leaveToGallery, useLeaveDeleted } from './leaveToGallery';
import { LensHistoryReplay } from './LensHistoryReplay';

/** One saved photo of text on a page of its own. */
export function CapScanScreen() {
  const { captureId } = useLocalSearchParams<{ captureId?: string | string[] }>();
  const id = typeof captureId === 'string' ? captureId.trim() : '';
  useCollapseIntoHostOnSplit(
    (below) => below?.name === CAP_GALLERY_ROUTE_NAME,
    id && capGallerySelectedRoute('scan', id),
  );
  return <ScanPage key={id} id={id} />;
}

function ScanPage({ id }: { id: string }) {
  const { t } = useTranslation(['cap', 'common']);
  const insets = useSafeAreaInsets();
  const remembered = rememberedLensCapture(id);
  const request = useApi(async () => {
    if (!id) throw new Error('[cap-scan] missing captureId');
    return remembered ?? getLensCapture(id);
  }, [id]);
  const load = useLoadState({ ...request, data: remembered ?? request.data });
  if (load.kind === 'ready') return <Scan capture={load.data} />;

  return (
    <View style={{ flex: 1 }}>
      <TabGlassHeader
        floating
        left={
          <HeaderIconButton
            testID="cap-scan-back"
            icon="chevron_left"
            size={26}
            label={t('cap:lens.close')}
            onPress={leaveToGallery}
          />
        }
      />
      <View style={{ flex: 1, paddingTop: tabGlassHeaderContentInsetTop(insets.top) }}>
        {id ? (
          <LoadPlaceholder testID="cap-scan-error" load={load} />
        ) : (
          <ErrorState testID="cap-scan-error" title={t('common:error')} />
        )}
      </View>
    </View>
  );
}

function Scan({ capture }: { capture: LensCapture }) {
  const { t } = useTranslation(['cap', 'common']);
  const [isDeleting, setIsDeleting] = useState(false);
  const leaveDeleted = useLeaveDeleted();

  async function deleteScan() {
    setIsDeleting(true);
    await deleteLensCapture(capture.id).finally(() => setIsDeleting(false));
    announceCapGalleryRemoval({ kind: 'scan', id: capture.id });
    leaveDeleted();
  }

  return (
    <View testID="cap-scan-screen" style={{ flex: 1 }}>
      <LensHistoryReplay
        capture={capture}
        onClose={leaveToGallery}
        onDelete={() => confirmDeleteLensCapture(t, deleteScan)}
        deleting={isDeleting}
      />
    </View>
  );
}
