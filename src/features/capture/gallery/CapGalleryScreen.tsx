import { useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useOpenWordbook } from '@/features/wordLists/wordbook/useOpenWordbook';
import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useTierRearrange } from '@/shell/chrome/splitHooks';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useScreenFocused } from '@/ui/layout/screenFocus';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { NumberHero } from '@/ui/numbers/NumberHero';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CapSnapModal } from '../CapSnapModal';
import { announceCapGalleryRemoval } from '../captureMemory';
import { capEntryRoute, capScanRoute } from '../captureRoutes';
import { HeaderIconButton } from '../components/HeaderIconButton';
import type { CapEntry, CapGalleryStats, LensCapture } from '../types';
import { CapEntryDetail } from './CapEntryDetail';
import { CapGalleryGrid } from './CapGalleryGrid';
import { confirmDeleteCapEntry, confirmDeleteLensCapture } from './deletion';
import { NoScans, NoSnaps } from './emptyStates';
import { LensHistoryList } from './LensHistoryList';
import { LensHistoryReplay } from './LensHistoryReplay';
import { useGalleryItems } from './useGalleryItems';
import { useRowMenu } from './useRowMenu';

type Segment = 'snap' | 'lens';

interface RouteSelection {
  entry: string | null;
  scan: string | null;
}

function useRouteSelection(): RouteSelection {
  const { entry, scan } = useLocalSearchParams<{ entry?: string | string[]; scan?: string | string[] }>();
  return { entry: [entry].flat()[0] ?? null, scan: [scan].flat()[0] ?? null };
}

/** The page's address decides when it names something new, and the learner in between. */
function useSegment({ entry, scan }: RouteSelection) {
  const [segment, setSegment] = useState<Segment>(scan && !entry ? 'lens' : 'snap');
  const [seen, setSeen] = useState({ entry, scan });
  if (entry !== seen.entry || scan !== seen.scan) {
    setSeen({ entry, scan });
    if (scan && scan !== seen.scan && !entry) setSegment('lens');
    else if (entry && entry !== seen.entry && !scan) setSegment('snap');
  }
  return [segment, setSegment] as const;
}

/** The learner's photos: collected words and saved texts. */
export function CapGalleryScreen() {
  const { t } = useTranslation(['cap', 'common']);
  const { surface } = useAppTheme();
  const router = useRouter();
  const split = useListDetailSplit();
  const route = useRouteSelection();
  const [segment, setSegment] = useSegment(route);
  const gallery = useGalleryItems(route, split);
  const { snaps, scans, entrySelection, scanSelection } = gallery;
  const [isCapturing, setIsCapturing] = useState(false);
  const wordbook = useOpenWordbook();
  useRouteSync(gallery, { route, segment, split });

  const deleteEntry = (entry: CapEntry) => confirmDeleteCapEntry(entry, t);
  const deleteScan = ({ id }: LensCapture) =>
    confirmDeleteLensCapture(t, async () => {
      await scans.deleteCapture(id);
      announceCapGalleryRemoval({ kind: 'scan', id });
    });
  const rowMenu = useRowMenu({ onDeleteEntry: deleteEntry, onDeleteScan: deleteScan });

  function openEntry({ id }: CapEntry) {
    if (split) router.setParams({ entry: id, scan: undefined });
    else router.push(capEntryRoute(id));
  }
  function openScan({ id }: LensCapture) {
    if (split) router.setParams({ scan: id, entry: undefined });
    else router.push(capScanRoute(id));
  }

  return (
    <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <ListDetailFrame
        testID="cap-gallery"
        split={split}
        header={<Header wordbook={wordbook} onCapture={() => setIsCapturing(true)} />}
        list={
          <>
            <View style={{ paddingHorizontal: split ? 0 : 20, paddingBottom: 12 }}>
              <M3SegmentedControl
                value={segment}
                onChange={setSegment}
                options={[
                  { value: 'snap', label: t('cap:gallery.segments.snap') },
                  { value: 'lens', label: t('cap:gallery.segments.lens') },
                ]}
              />
            </View>
            {segment === 'snap' ? (
              <CapGalleryGrid
                list={snaps.list}
                split={split}
                header={
                  <Counted
                    hero={snaps.stats && <SnapHero {...snaps.stats} />}
                    counting={snaps.list.loading}
                  />
                }
                selectedId={entrySelection.selected?.id ?? null}
                onOpen={openEntry}
                onDelete={deleteEntry}
                onLongPress={rowMenu.onEntryLongPress}
              />
            ) : (
              <LensHistoryList
                history={scans}
                split={split}
                header={
                  <Counted
                    hero={scans.total !== null && <ScanHero total={scans.total} />}
                    counting={scans.loading}
                  />
                }
                selectedId={scanSelection.selected?.id ?? null}
                onOpen={openScan}
                onDelete={deleteScan}
                onLongPress={rowMenu.onScanLongPress}
              />
            )}
          </>
        }
        detail={
          segment === 'snap' ? (
            <SnapPane gallery={gallery} wordbook={wordbook} onDelete={deleteEntry} />
          ) : (
            <ScanPane gallery={gallery} onDelete={deleteScan} />
          )
        }
      />
      {rowMenu.menu}
      <CapSnapModal
        visible={isCapturing}
        initialMode="lens"
        onClose={() => {
          setIsCapturing(false);
          snaps.list.refresh();
          scans.refresh();
        }}
      />
    </View>
  );
}

type Gallery = ReturnType<typeof useGalleryItems>;
type Wordbook = ReturnType<typeof useOpenWordbook>;

/** Keeps the address true to what the detail pane shows, and the item in sight when the pane goes. */
function useRouteSync(
  { snaps, scans, entrySelection, scanSelection }: Gallery,
  { route, segment, split }: { route: RouteSelection; segment: Segment; split: boolean },
): void {
  const router = useRouter();
  const navigation = useNavigation();
  const isFocused = useScreenFocused();
  const isSnap = segment === 'snap';
  const { lookup } = isSnap ? entrySelection : scanSelection;
  const { loading, error } = isSnap ? snaps.list : scans;
  const isBusy = loading || error !== null || lookup.pending || lookup.failed;
  const entry = isSnap ? (entrySelection.selected?.id ?? null) : null;
  const scan = isSnap ? null : (scanSelection.selected?.id ?? null);
  const isStale = split && isFocused && !isBusy && (entry !== route.entry || scan !== route.scan);

  const sync = useEffectEvent(() => {
    router.setParams({ entry: entry ?? undefined, scan: scan ?? undefined });
  });
  useEffect(() => {
    if (isStale) sync();
  }, [isStale, entry, scan]);

  useTierRearrange(split, ({ shrinking }) => {
    if (!shrinking || !navigation.isFocused()) return;
    const id = isSnap ? entrySelection.lastId : scanSelection.lastId;
    if (id) router.push(isSnap ? capEntryRoute(id) : capScanRoute(id));
  });
}

function Header({ wordbook, onCapture }: { wordbook: Wordbook; onCapture: () => void }) {
  const { t } = useTranslation('cap');
  return (
    <SubpageTopBar
      mode="detail"
      testID="cap-gallery-header"
      title={t('gallery.title')}
      right={
        <View style={{ flexDirection: 'row' }}>
          <HeaderIconButton
            testID="cap-gallery-header-wordbook"
            icon="menu_book"
            label={t('gallery.openWordbook')}
            busy={wordbook.openingWordbook}
            onPress={wordbook.openWordbook}
          />
          {CAP_ML_AVAILABLE && (
            <HeaderIconButton
              testID="cap-gallery-header-snap"
              icon="photo_camera"
              label={t('gallery.takeSnap')}
              onPress={onCapture}
            />
          )}
        </View>
      }
    />
  );
}

const HERO_STYLE = { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 20 };
const HERO_HEIGHT = 148;

/** Keeps the figures' room until they are known, so that the photos don't jump. */
function Counted({ hero, counting }: { hero: ReactNode; counting: boolean }) {
  if (hero || !counting) return hero;
  return <View style={{ height: HERO_HEIGHT }} />;
}

function SnapHero({ words, photos }: CapGalleryStats) {
  const { t } = useTranslation('cap');
  return (
    <NumberHero
      testID="cap-gallery-hero"
      title={t('gallery.hero.label')}
      primary={{ value: words, unit: t('gallery.hero.wordsUnit', { count: words }) }}
      secondary={[{ value: photos, label: t('gallery.hero.photos', { count: photos }) }]}
      style={HERO_STYLE}
    />
  );
}

function ScanHero({ total }: { total: number }) {
  const { t } = useTranslation('cap');
  return (
    <NumberHero
      testID="lens-history-hero"
      title={t('gallery.hero.scansLabel')}
      primary={{ value: total, unit: t('gallery.hero.scansUnit', { count: total }) }}
      style={HERO_STYLE}
    />
  );
}

interface PaneStateProps {
  loading: boolean;
  /** What tries again, when something failed. */
  retry: (() => void) | null;
  testIDPrefix: string;
  children: ReactNode;
}

/** Stands where the selected item will be. */
function PaneState({ loading, retry, testIDPrefix, children }: PaneStateProps) {
  const { t } = useTranslation('cap');
  if (loading) return <LoadingState testID={`${testIDPrefix}-loading`} />;
  if (!retry) return children;
  return (
    <ErrorState
      testID={`${testIDPrefix}-error`}
      title={t('lens.history.errorTitle')}
      description={t('lens.history.errorHint')}
      onRetry={retry}
    />
  );
}

interface SnapPaneProps {
  gallery: Gallery;
  wordbook: Wordbook;
  onDelete: (entry: CapEntry) => void;
}

function SnapPane({ gallery: { snaps, entrySelection }, wordbook, onDelete }: SnapPaneProps) {
  const { t } = useTranslation('cap');
  const insets = useSafeAreaInsets();
  const { selected, lookup } = entrySelection;
  const { list } = snaps;
  if (!selected) {
    const retryList = list.error === null ? null : list.refresh;
    return (
      <PaneState
        testIDPrefix="cap-gallery-detail"
        loading={list.loading || lookup.pending}
        retry={lookup.failed ? lookup.retry : retryList}
      >
        <NoSnaps placement="center" testID="cap-gallery-detail-empty" />
      </PaneState>
    );
  }
  return (
    <View testID="cap-gallery-pane-entry" style={{ flex: 1 }}>
      <View style={{ position: 'absolute', top: 0, right: 0, zIndex: 1 }}>
        <HeaderIconButton
          testID="cap-gallery-pane-delete"
          icon="delete_outline"
          label={t('gallery.delete')}
          onPress={() => onDelete(selected)}
        />
      </View>
      <ScrollView key={selected.id} contentContainerStyle={{ paddingBottom: insets.bottom + 24 }}>
        <CapEntryDetail
          entry={selected}
          variant="pane"
          onOpenWordbook={wordbook.openWordbook}
          openingWordbook={wordbook.openingWordbook}
        />
      </ScrollView>
    </View>
  );
}

function ScanPane({
  gallery: { scans, scanSelection },
  onDelete,
}: {
  gallery: Gallery;
  onDelete: (capture: LensCapture) => void;
}) {
  const insets = useSafeAreaInsets();
  const { selected, lookup } = scanSelection;
  if (!selected) {
    const retryList = scans.error === null ? null : scans.refresh;
    return (
      <PaneState
        testIDPrefix="lens-history"
        loading={scans.loading || lookup.pending}
        retry={lookup.failed ? lookup.retry : retryList}
      >
        <NoScans placement="center" testID="lens-history-empty" />
      </PaneState>
    );
  }
  return (
    <View
      style={{
        flex: 1,
        marginBottom: Math.max(insets.bottom, 24),
        borderRadius: borderRadius.sheet,
        overflow: 'hidden',
      }}
    >
      <LensHistoryReplay
        key={selected.id}
        capture={selected}
        onDelete={() => onDelete(selected)}
        deleting={scans.deletingIds.has(selected.id)}
      />
    </View>
  );
}
