import { HeaderHeightContext, HeaderShownContext } from 'expo-router/react-navigation';
import { use, type ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { WIDE_QUESTION_SHORT_WINDOW_HEIGHT } from '@/ui/layout/layoutConstants';
import { useLayoutSize, useWindowSize, type WindowTier } from '@/ui/layout/windowTiers';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { EditionBadge, EditionBanner } from '../edition/EditionBanner';

const CARD_MAX_WIDTH = 488;
const SIDE_PADDING = 24;
const MARK_SIZE = 64;
/** The floating card needs more height than a phone's column. */
const WIDE_SHORT_WINDOW_HEIGHT = 880;

type Mark = 'tiko' | { icon: VelmarionIconName };

interface AuthScreenShellProps {
  title: string;
  description?: string;
  mark?: Mark;
  /** Stands at the top on the right. */
  header?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

interface Frame {
  compact: boolean;
  /** The window is low: gaps shrink and the dot makes room. */
  short: boolean;
}

function isShortAuthWindow(tier: WindowTier, windowHeight: number): boolean {
  return windowHeight < (tier === 'compact' ? WIDE_QUESTION_SHORT_WINDOW_HEIGHT : WIDE_SHORT_WINDOW_HEIGHT);
}

function useFrame(): Frame {
  const { tier } = useLayoutSize();
  const { height } = useWindowSize();
  return { compact: tier === 'compact', short: isShortAuthWindow(tier, height) };
}

function useTopPadding(short: boolean): number {
  const insets = useSafeAreaInsets();
  const headerShown = use(HeaderShownContext);
  const headerHeight = use(HeaderHeightContext) ?? 0;
  return headerShown ? headerHeight + (short ? 4 : 10) : insets.top + 8;
}

/**
 * The frame of every sign-in screen: on phones the intro over a sheet that reaches the bottom edge, on wider windows a
 * card in the middle.
 */
export function AuthScreenShell({
  title,
  description,
  mark = 'tiko',
  header,
  children,
  testID,
}: AuthScreenShellProps) {
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const frame = useFrame();
  const { compact, short } = frame;
  const scroll = useColumnScrollStyles();
  const paddingTop = useTopPadding(short);
  const hasForm = Boolean(children);
  const bottomRoom = compact ? Math.max(insets.bottom, 16) + 24 : Math.max(insets.bottom, 24);

  return (
    <View testID={testID} style={[styles.fill, { backgroundColor: surface.appBackground }]}>
      <KeyboardAvoidingView behavior="height" style={styles.fill}>
        <ScrollView
          style={[styles.fill, scroll.style]}
          contentContainerStyle={[
            scroll.contentContainerStyle,
            { flexGrow: 1, paddingTop, paddingBottom: compact && hasForm ? 0 : bottomRoom },
          ]}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <HeaderRow compact={compact}>{header}</HeaderRow>
          {!compact && <Spacer min={short ? 8 : 24} />}
          <View testID={testID && `${testID}-card`} style={contentStyle(frame, surface.cardBackground)}>
            <Intro title={title} description={description} mark={mark} {...frame} />
            {hasForm ? (
              <>
                {compact ? <Spacer min={short ? 12 : 28} /> : <View style={{ height: short ? 12 : 28 }} />}
                <PageSheet testID={testID && `${testID}-sheet`} style={!compact && styles.noPadding}>
                  <View style={compact && compactFormStyle(short, bottomRoom)}>
                    {children}
                    <EditionBadge />
                  </View>
                </PageSheet>
              </>
            ) : (
              <EditionBadge />
            )}
          </View>
          {!compact && <Spacer min={0} />}
        </ScrollView>
      </KeyboardAvoidingView>
    </View>
  );
}

/** Takes up spare height, in equal shares with its like. */
const Spacer = ({ min }: { min: number }) => <View style={{ flexGrow: 1, minHeight: min }} />;

function contentStyle({ compact, short }: Frame, cardBackground: string): ViewStyle {
  if (compact) return { flexGrow: 1 };
  return {
    width: '100%',
    maxWidth: CARD_MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: SIDE_PADDING,
    paddingVertical: short ? 16 : 24,
    borderRadius: borderRadius.sheet,
    backgroundColor: cardBackground,
  };
}

const compactFormStyle = (short: boolean, paddingBottom: number): ViewStyle => ({
  paddingHorizontal: 12,
  paddingTop: short ? 8 : 16,
  paddingBottom,
});

function HeaderRow({ compact, children }: { compact: boolean; children: ReactNode }) {
  if (compact) {
    return children && <View style={{ paddingHorizontal: SIDE_PADDING, paddingBottom: 12 }}>{children}</View>;
  }
  return (
    <View style={styles.wideHeader}>
      <View style={{ flexGrow: 1, flexShrink: 1, flexBasis: CARD_MAX_WIDTH }}>
        <EditionBanner variant="strip" />
      </View>
      {children}
    </View>
  );
}

interface IntroProps extends Frame {
  title: string;
  description?: string;
  mark: Mark;
}

function titleTopMargin(short: boolean, hasIcon: boolean): number {
  if (!short) return 20;
  return hasIcon ? 12 : 0;
}

function Intro({ title, description, mark, compact, short }: IntroProps) {
  const { surface } = useAppTheme();
  const hasIcon = mark !== 'tiko';
  return (
    <View style={compact && { paddingHorizontal: SIDE_PADDING }}>
      {compact && <EditionBanner variant="card" />}
      {hasIcon ? <IconTile icon={mark.icon} /> : !short && <Dot />}
      <Text
        accessibilityRole="header"
        maxFontSizeMultiplier={1.2}
        style={[
          short ? displayTypography.title : displayTypography.page,
          { marginTop: titleTopMargin(short, hasIcon), color: surface.text },
        ]}
      >
        {title}
      </Text>
      {description && (
        <Text style={{ marginTop: short ? 4 : 10, fontSize: 15, lineHeight: 24, color: surface.mutedText }}>
          {description}
        </Text>
      )}
    </View>
  );
}

const Dot = () => (
  <View aria-hidden>
    <TikoDot state="idle" color="brand" size={MARK_SIZE} fit="tight" />
  </View>
);

function IconTile({ icon }: { icon: VelmarionIconName }) {
  const { surface } = useAppTheme();
  return (
    <View aria-hidden style={[styles.tile, { backgroundColor: surface.muted }]}>
      <VelmarionIcon name={icon} size={32} color={surface.text} accessibilityLabel="" />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  noPadding: { padding: 0 },
  wideHeader: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 12,
    rowGap: 8,
    paddingHorizontal: SIDE_PADDING,
  },
  tile: {
    width: MARK_SIZE,
    height: MARK_SIZE,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
