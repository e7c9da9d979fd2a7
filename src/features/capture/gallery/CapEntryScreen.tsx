import { useLocalSearchParams } from 'expo-router';
import { ScrollView, View } from 'react-native';

import { useOpenWordbook } from '@/features/wordLists/wordbook/useOpenWordbook';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useApi } from '@/services/useApi';
import { useCollapseIntoHostOnSplit } from '@/shell/chrome/splitHooks';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { LoadPlaceholder } from '@/ui/states/LoadPlaceholder';
import { ErrorState } from '@/ui/states/PageFlowState';
import { useLoadState } from '@/ui/states/useLoadState';

import { fetchCapEntry } from '../api';
import { rememberedCapEntry } from '../captureMemory';
import { CAP_GALLERY_ROUTE_NAME, capGallerySelectedRoute } from '../captureRoutes';
import { HeaderIconButton } from '../components/HeaderIconButton';
import { CapEntryDetail } from './CapEntryDetail';
import { confirmDeleteCapEntry } from './deletion';
import { useLeaveDeleted } from './leaveToGallery';

/** One collected word on a page of its own. */
export function CapEntryScreen() {
  const { entryId } = useLocalSearchParams<{ entryId?: string | string[] }>();
  const id = typeof entryId === 'string' ? entryId.trim() : '';
  useCollapseIntoHostOnSplit(
    (below) => below?.name === CAP_GALLERY_ROUTE_NAME,
    id && capGallerySelectedRoute('entry', id),
  );
  return <EntryPage key={id} id={id} />;
}

function EntryPage({ id }: { id: string }) {
  const { t } = useTranslation(['cap', 'common']);
  const column = useColumnScrollStyles();
  const insets = useSafeAreaInsets();
  const { openWordbook, openingWordbook } = useOpenWordbook();
  const leaveAfterDelete = useLeaveDeleted();
  const remembered = rememberedCapEntry(id);
  const request = useApi(async () => {
    if (!id) throw new Error('[cap-entry] missing entryId');
    return remembered ?? fetchCapEntry(id);
  }, [id]);
  const load = useLoadState({ ...request, data: remembered ?? request.data });
  const entry = load.kind === 'ready' && load.data;

  return (
    <View style={{ flex: 1 }}>
      <SubpageTopBar
        mode="detail"
        title=""
        testID="cap-entry-header"
        right={
          entry && (
            <HeaderIconButton
              testID="cap-entry-header-delete"
              icon="delete_outline"
              label={t('cap:gallery.delete')}
              onPress={() => confirmDeleteCapEntry(entry, t, leaveAfterDelete)}
            />
          )
        }
      />
      {load.kind === 'ready' ? (
        <ScrollView
          testID="cap-entry-screen"
          style={column.style}
          contentContainerStyle={[
            column.contentContainerStyle,
            // The sheet's colour goes on below it, and must not be scrolled into.
            { flexGrow: 1, paddingBottom: insets.bottom + 24, overflow: 'hidden' },
          ]}
        >
          <CapEntryDetail
            entry={load.data}
            variant="page"
            onOpenWordbook={openWordbook}
            openingWordbook={openingWordbook}
          />
        </ScrollView>
      ) : id ? (
        <LoadPlaceholder testID="cap-entry-error" load={load} />
      ) : (
        <ErrorState testID="cap-entry-error" title={t('common:error')} />
      )}
    </View>
  );
}
