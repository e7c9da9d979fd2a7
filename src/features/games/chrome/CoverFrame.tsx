import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ThaiKeyboard } from '@/features/exercises/keyboard/ThaiKeyboard';
import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

const DOT_COUNT = 3;
const DOT_STEP_MS = 400;
const SKELETON_GAP = 8;
const MAX_SKELETON_TILE = 56;

/** In games that ask for spelling the board has a keyboard below it. */
export const hasKeyboard = (gameId: GameId) => getGameMeta(gameId).spellingAssistKinds.length > 0;

interface CoverFrameProps {
  gameId: GameId;
  layout: 'stack' | 'split';
  testID: string;
  children: ReactNode;
}

/** Hides the board, but for the keyboard, which stays where it was, if that leaves room for the message. */
export function CoverFrame({ gameId, layout, testID, children }: CoverFrameProps) {
  const { surface } = useAppTheme();
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  return (
    <View
      testID={testID}
      style={[StyleSheet.absoluteFill, { zIndex: 2, backgroundColor: surface.cardBackground }]}
    >
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16 }}>{children}</View>
      {hasKeyboard(gameId) && !isLow && <DimmedKeyboard layout={layout} testID={`${testID}-keyboard`} />}
    </View>
  );
}

function DimmedKeyboard({ layout, testID }: { layout: 'stack' | 'split'; testID: string }) {
  const { t } = useTranslation('games');
  const insets = useSafeAreaInsets();
  const isSplit = layout === 'split';
  const reach = isSplit
    ? null
    : { marginHorizontal: -PAGE_SHEET_PADDING, marginBottom: -(PAGE_SHEET_PADDING + insets.bottom) };
  return (
    <View testID={testID} aria-hidden style={[{ opacity: 0.4, pointerEvents: 'none' }, reach]}>
      <ThaiKeyboard
        onKey={() => {}}
        onBackspace={() => {}}
        labels={{
          keyboard: t('spelling.keyboard'),
          shift: t('spelling.shift'),
          backspace: t('spelling.backspace'),
          space: t('spelling.space'),
        }}
        hideSpace
        inline={isSplit}
      />
    </View>
  );
}

export function IconWell({ icon }: { icon: VelmarionIconName }) {
  const { surface } = useAppTheme();
  return (
    <View
      aria-hidden
      style={{
        width: 64,
        height: 64,
        borderRadius: 16,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name={icon} size={30} color={surface.text} accessibilityLabel="" />
    </View>
  );
}

/** The head of a cover's message. */
export function CoverText({ icon, title, body }: { icon: VelmarionIconName; title: string; body: string }) {
  const { surface } = useAppTheme();
  return (
    <>
      <IconWell icon={icon} />
      <Text
        accessibilityRole="header"
        style={[displayTypography.title, { marginTop: 8, textAlign: 'center', color: surface.text }]}
      >
        {title}
      </Text>
      <Text style={{ fontSize: 15, lineHeight: 22, textAlign: 'center', color: surface.mutedText }}>
        {body}
      </Text>
    </>
  );
}

export function SkeletonDots() {
  const { surface } = useAppTheme();
  const isStill = useReducedMotionFlag();
  const [active, setActive] = useState(0);
  useEffect(() => {
    if (isStill) return;
    const timer = setInterval(() => setActive((index) => (index + 1) % DOT_COUNT), DOT_STEP_MS);
    return () => clearInterval(timer);
  }, [isStill]);
  return (
    <View aria-hidden style={{ flexDirection: 'row', gap: 6 }}>
      {Array.from({ length: DOT_COUNT }, (_, index) => (
        <View
          key={index}
          style={{
            width: 8,
            height: 8,
            borderRadius: 4,
            backgroundColor: index === active ? surface.text : surface.border,
          }}
        />
      ))}
    </View>
  );
}

/** For a board that is so wide. */
function skeletonGrid(gameId: GameId, width: number) {
  const { columns, rows } = hasKeyboard(gameId) ? { columns: 6, rows: 5 } : { columns: 4, rows: 4 };
  const gaps = SKELETON_GAP * (columns - 1);
  const tile = Math.min(MAX_SKELETON_TILE, Math.floor((width - gaps) / columns));
  return { columns, rows, tile, gridWidth: tile * columns + gaps };
}

export function BoardSkeleton({ gameId, width }: { gameId: GameId; width: number }) {
  const { surface } = useAppTheme();
  const { columns, rows, tile, gridWidth } = skeletonGrid(gameId, width);
  return (
    <View
      aria-hidden
      style={{
        width: gridWidth,
        flexDirection: 'row',
        flexWrap: 'wrap',
        justifyContent: 'center',
        gap: SKELETON_GAP,
      }}
    >
      {Array.from({ length: columns * rows }, (_, index) => (
        <View
          key={index}
          style={{ width: tile, height: tile, borderRadius: 8, backgroundColor: surface.muted }}
        />
      ))}
    </View>
  );
}
