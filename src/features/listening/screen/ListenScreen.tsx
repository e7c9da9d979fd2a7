import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useStudyWordLists } from '@/features/wordLists/currentList/useStudyWordLists';
import { useTranslation } from '@/locales/i18n';
import { useLatest } from '@/platform/latest';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { goBackOr } from '@/shell/routing/goBackOr';
import { firstParam } from '@/shell/routing/routeQuery';
import { CircleButton } from '@/ui/buttons/CircleButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { EmptyState, ErrorState, InlineErrorBanner, LoadingState } from '@/ui/states/PageFlowState';
import { useFailureText } from '@/ui/states/useFailureText';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { listenPlayer, type ListenStartOptions } from '../player/listenPlayer';
import { useListenSessionStore } from '../player/listenSessionStore';
import { ListenControls } from './ListenControls';
import { ListenNowPlaying } from './ListenNowPlaying';
import { ListenPlaylist } from './ListenPlaylist';
import { ListenSettingsSheet } from './ListenSettingsSheet';
import { parseOptions } from './startOptions';

const PLAYER_WIDTH = 640;
const PLAYLIST_WIDTH = 360;
const PLAYLIST_SHARE = 0.6;
const COLUMN_TITLE_INSET = 8;

const goBack = () => goBackOr('/');

/** Plays the session that its address describes, as long as it is open. */
export function ListenScreen() {
  const params = useLocalSearchParams();
  const options = parseOptions({
    source: firstParam(params.source),
    list: firstParam(params.list),
    shuffle: firstParam(params.shuffle),
    fromStart: firstParam(params.fromStart),
  });
  // Another address is another session.
  return <SessionPage key={JSON.stringify(options)} options={options} />;
}

function SessionPage({ options }: { options: ListenStartOptions }) {
  const { failure, begin } = useSession(options);
  const { surface } = useAppTheme();
  const isWide = useWindowSize().tier !== 'compact';
  const hasPlaylist = useListenSessionStore(({ queue, status }) => queue.length > 0 && status !== 'ended');
  return (
    <View
      testID="listen-screen"
      style={{ flex: 1, flexDirection: 'row', backgroundColor: surface.appBackground }}
    >
      <TopBar />
      <View style={{ flex: 1, minWidth: 0 }}>
        <Body options={options} failure={failure} begin={begin} />
      </View>
      {isWide && hasPlaylist && failure === null && <PlaylistColumn />}
    </View>
  );
}

/** Null as long as nothing kept the session from starting. */
function useSession(options: ListenStartOptions) {
  const [failure, setFailure] = useState<unknown>(null);
  const latest = useLatest();

  function run(changes?: Partial<ListenStartOptions>): void {
    const signal = latest.begin();
    listenPlayer.start({ ...options, ...changes }).catch((error: unknown) => {
      if (!signal.aborted) setFailure(error);
    });
  }
  const open = useEffectEvent(run);
  useEffect(() => {
    open();
    return () => void listenPlayer.stop();
  }, []);
  function begin(changes?: Partial<ListenStartOptions>): void {
    setFailure(null);
    run(changes);
  }
  return { failure, begin };
}

function TopBar() {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const [areSettingsOpen, setSettingsOpen] = useState(false);
  const button = useRef<View>(null);
  return (
    <>
      <SubpageTopBar
        mode="detail"
        testID="listen-header"
        title={t('title')}
        onBack={goBack}
        right={
          <View ref={button} collapsable={false}>
            <CircleButton
              testID="listen-settings"
              accessibilityLabel={t('player.controls.settings')}
              icon="tune"
              iconColor={surface.text}
              onPress={() => setSettingsOpen(true)}
            />
          </View>
        }
      />
      <ListenSettingsSheet visible={areSettingsOpen} onClose={() => setSettingsOpen(false)} anchor={button} />
    </>
  );
}

interface BodyProps {
  options: ListenStartOptions;
  failure: unknown;
  begin: (changes?: Partial<ListenStartOptions>) => void;
}

function Body({ options, failure, begin }: BodyProps) {
  const { t } = useTranslation('listen');
  const status = useListenSessionStore((state) => state.status);
  const hasWords = useListenSessionStore((state) => state.queue.length > 0);
  if (failure !== null) return <StartError failure={failure} onRetry={() => begin()} />;
  if (status === 'ended') return <Ended options={options} begin={begin} />;
  // Even without words a session that failed is paused, and the player offers another try.
  if (!hasWords && status !== 'paused') {
    return <LoadingState testID="listen-loading" label={t('player.loading')} />;
  }
  return <Player />;
}

function StartError({ failure, onRetry }: { failure: unknown; onRetry: () => void }) {
  const { t } = useTranslation('listen');
  const area = useRef<View>(null);
  useContentFocus(area);
  return (
    <View ref={area} style={{ flex: 1 }}>
      <ErrorState
        testID="listen-start-error"
        icon="error_outline"
        title={t('player.startFailed')}
        description={useFailureText(failure) ?? undefined}
        action={
          <PrimaryButton tone="primary" testID="listen-start-retry" onPress={onRetry}>
            {t('player.retry')}
          </PrimaryButton>
        }
      />
    </View>
  );
}

function Ended({ options, begin }: Pick<BodyProps, 'options' | 'begin'>) {
  const { t } = useTranslation('listen');
  const area = useRef<View>(null);
  useContentFocus(area);
  const { queue, index, startOrdinal, total, wentToSleep } = useListenSessionStore();
  const hasWords = queue.length > 0;
  // A shuffled order isn't kept.
  const canResume = wentToSleep && !options.shuffle;

  function title(): string {
    if (!hasWords) return t('player.endedEmptyTitle');
    return wentToSleep
      ? t('player.progress', { current: startOrdinal + index, total })
      : t('player.endedTitle');
  }
  return (
    <View ref={area} style={{ flex: 1 }}>
      <EmptyState
        testID="listen-ended"
        icon="check_circle"
        title={title()}
        description={hasWords ? t('player.endedBody', { total, count: total }) : t('player.endedEmptyBody')}
        action={
          hasWords ? (
            <>
              <PrimaryButton
                tone="primary"
                testID="listen-again"
                onPress={() => begin({ fromStart: !wentToSleep })}
              >
                {t(canResume ? 'start.ctaResume' : 'player.again')}
              </PrimaryButton>
              <PrimaryButton variant="ghost" testID="listen-ended-back" onPress={goBack}>
                {t('player.back')}
              </PrimaryButton>
            </>
          ) : (
            <PrimaryButton tone="primary" testID="listen-ended-back" onPress={goBack}>
              {t('player.back')}
            </PrimaryButton>
          )
        }
      />
    </View>
  );
}

function Player() {
  const insets = useSafeAreaInsets();
  const { height, tier } = useWindowSize();
  const [isPlaylistOpen, setPlaylistOpen] = useState(false);
  const { t } = useTranslation('listen');
  const scrollRef = useRef<ScrollView>(null);
  const contentRef = useRef<View>(null);
  const isCompact = tier === 'compact';
  const closePlaylist = () => setPlaylistOpen(false);
  return (
    <>
      <ScrollView
        ref={scrollRef}
        testID="listen-player"
        showsVerticalScrollIndicator={false}
        style={{ flex: 1 }}
        contentContainerStyle={{ alignItems: 'center' }}
      >
        <View
          ref={contentRef}
          collapsable={false}
          style={{ width: '100%', maxWidth: PLAYER_WIDTH, padding: 16, gap: 16 }}
        >
          <Progress />
          <ListenNowPlaying scrollRef={scrollRef} contentRef={contentRef} />
        </View>
      </ScrollView>
      <View
        style={{
          alignSelf: 'center',
          width: '100%',
          maxWidth: PLAYER_WIDTH,
          paddingTop: 8,
          paddingBottom: insets.bottom + 16,
        }}
      >
        <PlaybackError />
        <ListenControls onOpenPlaylist={isCompact ? () => setPlaylistOpen(true) : undefined} />
      </View>
      <SheetShell
        visible={isCompact && isPlaylistOpen}
        onRequestClose={closePlaylist}
        title={t('playlist.title')}
        testID="listen-playlist-sheet"
      >
        <ListenPlaylist onJumped={closePlaylist} maxHeight={height * PLAYLIST_SHARE} />
      </SheetShell>
    </>
  );
}

function Progress() {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const subtitle = useSubtitle();
  const current = useListenSessionStore((state) => state.startOrdinal + state.index);
  const total = useListenSessionStore((state) => state.total);
  return (
    <View style={{ gap: 8 }}>
      {!!subtitle && (
        <Text testID="listen-subtitle" numberOfLines={1} style={{ fontSize: 14, color: surface.mutedText }}>
          {subtitle}
        </Text>
      )}
      <Text
        testID="listen-progress"
        style={{ fontSize: 16, fontWeight: '600', fontVariant: ['tabular-nums'], color: surface.text }}
      >
        {t('player.progress', { current, total })}
      </Text>
      <LinearProgressIndicator
        progress={total > 0 ? Math.min(100, Math.round((current / total) * 100)) : 0}
        height={4}
        color={surface.primary}
        trackColor={surface.muted}
      />
    </View>
  );
}

/** Such as "Food · New". */
function useSubtitle(): string {
  const { t } = useTranslation('listen');
  const { data } = useStudyWordLists();
  const scope = useListenSessionStore((state) => state.scope);
  const source = useListenSessionStore((state) => state.source);
  const list = scope === 'all' ? t('start.allBooks') : data?.items.find(({ id }) => id === scope)?.name;
  return [list, t(`sources.${source}`)].filter(Boolean).join(' · ');
}

function PlaybackError() {
  const { t } = useTranslation('listen');
  const error = useListenSessionStore((state) => (state.status === 'paused' ? state.error : null));
  if (!error) return null;
  return (
    <InlineErrorBanner
      testID="listen-error"
      message={t('player.errorMessage', { reason: error })}
      retryLabel={t('player.retry')}
      retryTestID="listen-retry"
      onRetry={() => listenPlayer.resume()}
      style={{ marginHorizontal: 16, marginBottom: 12 }}
    />
  );
}

function PlaylistColumn() {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  return (
    <PageSheet
      testID="listen-playlist-column"
      style={{
        width: PLAYLIST_WIDTH,
        marginTop: 8,
        marginRight: 24,
        marginBottom: insets.bottom + 16,
        paddingTop: 16,
      }}
    >
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{
          paddingHorizontal: COLUMN_TITLE_INSET,
          fontSize: 15,
          fontWeight: '600',
          color: surface.text,
        }}
      >
        {t('playlist.title')}
      </Text>
      <ListenPlaylist titleInset={COLUMN_TITLE_INSET} />
    </PageSheet>
  );
}
