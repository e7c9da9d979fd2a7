import { memo, useEffect, useEffectEvent, useRef } from 'react';
import { FlatList, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useRowsInPlace } from '@/platform/keepRowsInPlace/keepRowsInPlace';
import { useStableCallback } from '@/platform/useStableCallback';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { Spinner } from '@/ui/states/Spinner';
import { Text } from '@/ui/text/Text';
import { alignThaiStart, ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useListenSettingsStore } from '../listenSettingsStore';
import { listenPlayer } from '../player/listenPlayer';
import { useListenSessionStore, type WindowDirection } from '../player/listenSessionStore';
import { estimateMinutes } from '../start/startRules';
import type { ListenQueueItem } from '../types';
import { CourseTag } from './ListenNowPlaying';

const ROW_HEIGHT = 64;
/** The row above the current one stays in sight. */
const SHOWN_ABOVE = 56;

interface ListenPlaylistProps {
  onJumped?: () => void;
  maxHeight?: number;
  visible?: boolean;
  /** Of the title above the list. */
  titleInset?: number;
}

/** The loaded part of the queue. It follows the current word as long as that is in sight. */
export function ListenPlaylist({ onJumped, maxHeight, visible = true, titleInset = 0 }: ListenPlaylistProps) {
  const queue = useListenSessionStore((state) => state.queue);
  const index = useListenSessionStore((state) => state.index);
  const startOrdinal = useListenSessionStore((state) => state.startOrdinal);
  const hasHeader = useListenSessionStore((state) => state.loadingPrevious || state.failedPrevious);
  const { fontScale } = useWindowDimensions();
  // All as high, so that the list knows where each stands without drawing it.
  const rowHeight = Math.round(ROW_HEIGHT * Math.max(1, fontScale));
  const headerHeight = hasHeader ? rowHeight : 0;
  const current = startOrdinal + index;

  const list = useRef<FlatList<ListenQueueItem>>(null);
  const rowsInPlace = useRowsInPlace({ list, rowOffset: headerHeight - startOrdinal * rowHeight });
  const scrolled = useRef({ offset: 0, height: 0 });
  const lastCurrent = useRef<number | null>(null);

  function isInSight(ordinal: number): boolean {
    const { offset, height } = scrolled.current;
    const top = headerHeight + (ordinal - startOrdinal) * rowHeight;
    return top + rowHeight > offset && top < offset + height;
  }

  const follow = useEffectEvent(() => {
    if (!visible || queue.length === 0) {
      lastCurrent.current = null;
      return;
    }
    const follows = lastCurrent.current === null || isInSight(lastCurrent.current);
    lastCurrent.current = current;
    if (!follows) return;
    const offset = Math.max(0, headerHeight + index * rowHeight - SHOWN_ABOVE);
    scrolled.current.offset = offset;
    list.current?.scrollToOffset({ offset, animated: false });
  });
  useEffect(() => follow(), [visible, current, queue.length === 0]);

  /** Within one visible height of an end the next window is fetched. A failed one waits for a tap. */
  const loadNearEnds = useStableCallback(() => {
    const { offset, height } = scrolled.current;
    const state = useListenSessionStore.getState();
    if (!visible || height === 0 || state.queue.length === 0) return;
    const length = state.queue.length * rowHeight;
    const canLoad = {
      previous: state.hasPrevious && !state.loadingPrevious && !state.failedPrevious,
      more: state.hasMore && !state.loadingMore && !state.failedMore,
    };
    if (canLoad.previous && offset < height) void listenPlayer.loadAdjacent('previous');
    if (canLoad.more && offset + 2 * height > length) void listenPlayer.loadAdjacent('more');
  });
  useEffect(() => loadNearEnds(), [visible, queue, loadNearEnds]);

  const jumpTo = useStableCallback((ordinal: number) => {
    // The window may have moved since the row was drawn.
    void listenPlayer.jumpTo(ordinal - useListenSessionStore.getState().startOrdinal);
    onJumped?.();
  });

  return (
    <View testID="listen-playlist-panel" style={{ flexShrink: 1, minHeight: 0, maxHeight }}>
      <Summary inset={titleInset} />
      <FlatList
        {...rowsInPlace}
        ref={list}
        testID="listen-playlist-list"
        data={queue}
        keyExtractor={(_, position) => String(startOrdinal + position)}
        getItemLayout={(_, position) => ({
          index: position,
          length: rowHeight,
          offset: headerHeight + position * rowHeight,
        })}
        renderItem={({ item, index: position }) => (
          <PlaylistRow
            item={item}
            ordinal={startOrdinal + position}
            height={rowHeight}
            isCurrent={position === index}
            isPlayed={position < index}
            onPress={jumpTo}
          />
        )}
        extraData={current}
        ListHeaderComponent={<WindowEnd direction="previous" height={rowHeight} />}
        ListFooterComponent={<WindowEnd direction="more" height={rowHeight} />}
        onLayout={({ nativeEvent }) => {
          scrolled.current.height = nativeEvent.layout.height;
          loadNearEnds();
        }}
        onScroll={({ nativeEvent }) => {
          scrolled.current.offset = nativeEvent.contentOffset.y;
          loadNearEnds();
        }}
        scrollEventThrottle={16}
        style={{ flexShrink: 1 }}
      />
    </View>
  );
}

function Summary({ inset }: { inset: number }) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const source = useListenSessionStore((state) => state.source);
  const total = useListenSessionStore((state) => state.total);
  const settings = useListenSettingsStore((state) => state.settings);
  return (
    <Text style={{ paddingHorizontal: inset, paddingBottom: 8, fontSize: 12, color: surface.mutedText }}>
      {t('playlist.summary', {
        source: t(`sources.${source}`),
        count: total,
        minutes: estimateMinutes(total, settings),
      })}
    </Text>
  );
}

interface PlaylistRowProps {
  item: ListenQueueItem;
  ordinal: number;
  height: number;
  isCurrent: boolean;
  isPlayed: boolean;
  onPress: (ordinal: number) => void;
}

/** The list asks for all its rows anew with each word; only those that change are drawn again. */
export const PlaylistRow = memo(function PlaylistRow({
  item,
  ordinal,
  height,
  isCurrent,
  isPlayed,
  onPress,
}: PlaylistRowProps) {
  const { t } = useTranslation('listen');
  const { surface, isDark } = useAppTheme();
  return (
    <PointerRowPressable
      testID={`listen-playlist-item-${ordinal}`}
      accessibilityRole="button"
      selected={isCurrent}
      onPress={() => onPress(ordinal)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        height,
        paddingHorizontal: 12,
        borderRadius: 16,
        opacity: isPlayed ? 0.5 : 1,
      }}
    >
      <View style={{ minWidth: 28, alignItems: 'center' }}>
        {isCurrent ? (
          <VelmarionIcon
            name="volume_up"
            size={20}
            color={surface.text}
            accessibilityLabel={t('player.nowPlaying')}
          />
        ) : (
          <Text style={{ fontSize: 14, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
            {ordinal}
          </Text>
        )}
      </View>
      <View style={{ flex: 1, minWidth: 0 }}>
        <ThaiRNText
          numberOfLines={1}
          style={{
            ...alignThaiStart(18),
            fontSize: 18,
            fontWeight: isDark ? '400' : '500',
            color: surface.text,
          }}
        >
          {item.thai}
        </ThaiRNText>
        <Text numberOfLines={1} style={{ fontSize: 14, color: surface.mutedText }}>
          {item.meaning}
        </Text>
      </View>
      <CourseTag item={item} />
    </PointerRowPressable>
  );
});

/** Above the first row or below the last one: more is on its way, or failed to come. */
function WindowEnd({ direction, height }: { direction: WindowDirection; height: number }) {
  const { t } = useTranslation('listen');
  const { surface } = useAppTheme();
  const isLoading = useListenSessionStore((state) =>
    direction === 'previous' ? state.loadingPrevious : state.loadingMore,
  );
  const hasFailed = useListenSessionStore((state) =>
    direction === 'previous' ? state.failedPrevious : state.failedMore,
  );
  const place = { height, alignItems: 'center', justifyContent: 'center' } as const;
  if (isLoading) {
    return (
      <View testID={`listen-playlist-loading-${direction}`} style={place}>
        <Spinner size="small" />
      </View>
    );
  }
  return (
    hasFailed && (
      <BareButton
        testID={`listen-playlist-retry-${direction}`}
        onPress={() => void listenPlayer.loadAdjacent(direction)}
        style={place}
      >
        <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('playlist.loadFailedRetry')}</Text>
      </BareButton>
    )
  );
}
