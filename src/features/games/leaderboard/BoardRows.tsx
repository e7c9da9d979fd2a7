import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Picture } from '@/platform/picture/Picture';
import { TextLink } from '@/ui/buttons/TextLink';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import type { SurfaceTokens } from '@/ui/theme/useAppTheme';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { BoardEntryView } from './boardEntries';

export const PODIUM_N = 3;
const STEP_HEIGHTS = [60, 44, 32];
/** The winner stands in the middle. */
const PODIUM_ORDER = [1, 0, 2];
const ROW_HEIGHT = 56;

interface BoardAvatarProps {
  uri?: string;
  label: string;
  size: number;
  ringed?: boolean;
  surface: SurfaceTokens;
}

export function BoardAvatar({ uri, label, size, ringed = false, surface }: BoardAvatarProps) {
  const frame = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderWidth: ringed ? 1.5 : 0,
    borderColor: surface.text,
    backgroundColor: surface.muted,
  };
  if (uri)
    return <Picture uri={uri} fit="cover" accessibilityLabel="" style={[frame, { overflow: 'hidden' }]} />;
  return (
    <View aria-hidden style={[frame, { alignItems: 'center', justifyContent: 'center' }]}>
      <Text style={{ fontSize: 0.4 * size, fontWeight: '600', color: surface.text }}>
        {label.charAt(0).toUpperCase()}
      </Text>
    </View>
  );
}

function Rank({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <Text
      numberOfLines={1}
      style={{
        minWidth: 32,
        fontSize: 15,
        fontWeight: '600',
        fontVariant: ['tabular-nums'],
        color: surface.mutedText,
      }}
    >
      {children}
    </Text>
  );
}

function BoardRow({ entry, last, testID }: { entry: BoardEntryView; last: boolean; testID: string }) {
  const { surface } = useAppTheme();
  const { rank, name, value, isMe, avatar } = entry;
  return (
    <View
      role="listitem"
      testID={testID}
      style={{
        minHeight: ROW_HEIGHT,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 12,
        borderRadius: 16,
        backgroundColor: isMe ? surface.pressedBackground : undefined,
      }}
    >
      <Rank>{rank}</Rank>
      <BoardAvatar uri={avatar} label={name} size={36} ringed={isMe} surface={surface} />
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 16, color: surface.text }}>
        {name}
      </Text>
      <Text style={{ fontSize: 15, fontWeight: '500', fontVariant: ['tabular-nums'], color: surface.text }}>
        {value}
      </Text>
      {!last && !isMe && (
        <View
          style={{
            position: 'absolute',
            left: 12,
            right: 12,
            bottom: 0,
            height: 1,
            backgroundColor: surface.border,
          }}
        />
      )}
    </View>
  );
}

export function BoardRowList({ entries, testIDPrefix }: { entries: BoardEntryView[]; testIDPrefix: string }) {
  return (
    <View role="list">
      {entries.map((entry, index) => (
        <BoardRow
          key={entry.key}
          entry={entry}
          last={index === entries.length - 1}
          testID={`${testIDPrefix}-row-${entry.rank}`}
        />
      ))}
    </View>
  );
}

/** The first three, by their place in the list. */
export function BoardPodium({ entries, testIDPrefix }: { entries: BoardEntryView[]; testIDPrefix: string }) {
  return (
    <View role="list" style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 8 }}>
      {PODIUM_ORDER.map((index) => {
        const entry = entries.at(index);
        return entry ? (
          <PodiumColumn key={entry.key} entry={entry} index={index} testIDPrefix={testIDPrefix} />
        ) : (
          <EmptyStep key={index} index={index} testID={`${testIDPrefix}-empty-step-${index + 1}`} />
        );
      })}
    </View>
  );
}

function EmptyStep({ index, testID }: { index: number; testID: string }) {
  const { surface } = useAppTheme();
  return (
    <View aria-hidden style={{ flex: 1 }}>
      <View
        testID={testID}
        style={{
          height: STEP_HEIGHTS[index],
          borderTopLeftRadius: 12,
          borderTopRightRadius: 12,
          borderBottomLeftRadius: 4,
          borderBottomRightRadius: 4,
          backgroundColor: surface.muted,
          opacity: 0.4,
        }}
      />
    </View>
  );
}

interface PodiumColumnProps {
  entry: BoardEntryView;
  index: number;
  testIDPrefix: string;
}

function PodiumColumn({ entry, index, testIDPrefix }: PodiumColumnProps) {
  const { surface } = useAppTheme();
  const { rank, name, value, isMe, avatar } = entry;
  const isFirst = index === 0;
  return (
    <View
      role="listitem"
      testID={`${testIDPrefix}-row-${rank}`}
      style={{ flex: 1, minWidth: 0, alignItems: 'center' }}
    >
      <BoardAvatar uri={avatar} label={name} size={isFirst ? 48 : 40} surface={surface} />
      <Text
        numberOfLines={1}
        style={{ maxWidth: '100%', marginTop: 6, fontSize: 14, fontWeight: '500', color: surface.text }}
      >
        {name}
      </Text>
      <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedForeground }}>
        {value}
      </Text>
      <View
        testID={`${testIDPrefix}-step-${rank}`}
        style={{
          alignSelf: 'stretch',
          height: STEP_HEIGHTS[index],
          marginTop: 6,
          alignItems: 'center',
          justifyContent: 'center',
          borderTopLeftRadius: 12,
          borderTopRightRadius: 12,
          borderBottomLeftRadius: 4,
          borderBottomRightRadius: 4,
          borderWidth: isMe ? 1.5 : 0,
          borderColor: surface.text,
          backgroundColor: isFirst ? surface.text : surface.muted,
        }}
      >
        <Text
          maxFontSizeMultiplier={1.2}
          style={{
            fontFamily: DISPLAY_FONT_FAMILY.medium,
            fontSize: 22,
            color: isFirst ? surface.appBackground : surface.text,
          }}
        >
          {rank}
        </Text>
      </View>
    </View>
  );
}

interface BoardMeRowProps {
  name: string;
  rank?: number | null;
  value?: string;
  note?: string;
  action?: { label: string; onPress: () => void };
  testID: string;
}

/** The learner's own place, wherever it is. */
export function BoardMeRow({ name, rank, value, note, action, testID }: BoardMeRowProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={{
        minHeight: ROW_HEIGHT,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingHorizontal: 12,
        paddingVertical: 6,
        borderRadius: 16,
        backgroundColor: surface.pressedBackground,
      }}
    >
      <Rank>{rank ?? '—'}</Rank>
      <BoardAvatar label={name} size={36} ringed surface={surface} />
      <View style={{ flex: 1, minWidth: 0 }}>
        <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600', color: surface.text }}>
          {name}
        </Text>
        {!!note && (
          <Text numberOfLines={1} style={{ fontSize: 12, color: surface.mutedText }}>
            {note}
          </Text>
        )}
      </View>
      {!!value && (
        <Text style={{ fontSize: 15, fontWeight: '500', fontVariant: ['tabular-nums'], color: surface.text }}>
          {value}
        </Text>
      )}
      {action && (
        <View>
          <TextLink testID={`${testID}-action`} onPress={() => action.onPress()}>
            {action.label}
          </TextLink>
        </View>
      )}
    </View>
  );
}
