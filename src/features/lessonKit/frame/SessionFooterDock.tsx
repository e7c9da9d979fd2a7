import { type ReactNode, Suspense, use } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useClaimFloatingBall } from '@/stores/navigationStore';
import { useUiStore } from '@/stores/uiStore';
import { hasNode } from '@/ui/hasNode';
import { useFooterSlotHeight } from '@/ui/layout/contentSize';
import { useKeyboardBottomInset } from '@/ui/layout/keyboardInsets';
import { WIDE_FOOTER_ACTION_WIDTH } from '@/ui/layout/layoutConstants';
import { WideFooterRow } from '@/ui/states/WideFooter';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useToastBottomAnchor } from '@/ui/toast/toastAnchors';

import {
  useAnswersBeside,
  useCardSplitWindow,
  usePageWidth,
  useSessionRowStyle,
  useWideQuestion,
} from './questionLayout';
import { SessionFooterStateContext } from './sessionFooter';

const ABOVE_KEYBOARD = 8;

/** The bar clears the keyboard as a whole; a band brings its own room for the safe area. */
function useDockPadding(): { bar: number; band: number } {
  const { bottom } = useSafeAreaInsets();
  const { inset } = useKeyboardBottomInset();
  const isThaiKeyboardDocked = useUiStore((state) => state.thaiKeyboardDocked);
  const base = Math.max(bottom, 16);
  const padding = Math.max(base, inset + ABOVE_KEYBOARD);
  return { bar: isThaiKeyboardDocked ? ABOVE_KEYBOARD : padding, band: padding - base };
}

/** The footer of a session. Its children are the session's own: a link to skip the question, say. */
export function SessionFooterDock({ children }: { children?: ReactNode }) {
  const { footer, leading, band, questionScreen } = use(SessionFooterStateContext);
  const isWide = useWideQuestion();
  const isBeside = useAnswersBeside();
  const split = useCardSplitWindow();
  const pageWidth = usePageWidth();
  const rowStyle = useSessionRowStyle();
  const padding = useDockPadding();
  const slotHeight = useFooterSlotHeight();

  const wantsRow = isWide && (questionScreen || hasNode(footer) || hasNode(leading));
  const isSplit = wantsRow && split !== null;
  const spansPage = isSplit || (isBeside && questionScreen);
  const span: ViewStyle | undefined = spansPage ? { width: pageWidth, alignSelf: 'center' } : undefined;
  useClaimFloatingBall('splitFrame', isSplit);

  // An empty bar keeps its place in roomy windows. Here it would cover what there is to press.
  if (isBeside && ![footer, leading, band, children].some(hasNode)) return null;
  if (wantsRow && hasNode(band)) {
    return (
      <View testID="session-footer-band" style={[span, { paddingBottom: padding.band }]}>
        {/* While the band waits for its texts, the question that it belongs to has to stay: hidden, it would take the
            band back, and hand it up again, without end. */}
        <Suspense>{band}</Suspense>
      </View>
    );
  }
  if (!wantsRow && !hasNode(footer) && !hasNode(children)) return null;
  if (!isWide) {
    return (
      <PhoneBar paddingBottom={padding.bar} footer={footer}>
        {children}
      </PhoneBar>
    );
  }
  return (
    <WideFooterRow
      tone="bar"
      testID="session-footer"
      rowTestID="session-footer-row"
      style={span}
      rowStyle={[{ flexDirection: 'row', alignItems: 'center' }, rowStyle]}
      paddingBottom={padding.bar}
    >
      <View
        testID="session-footer-host"
        style={{
          flex: 1,
          flexDirection: 'row',
          alignItems: 'center',
          gap: 16,
          height: slotHeight,
        }}
      >
        {children}
        {leading}
      </View>
      <View testID="session-footer-submit" style={{ width: WIDE_FOOTER_ACTION_WIDTH }}>
        {footer}
      </View>
    </WideFooterRow>
  );
}

interface PhoneBarProps {
  paddingBottom: number;
  footer: ReactNode;
  children?: ReactNode;
}

function PhoneBar({ paddingBottom, footer, children }: PhoneBarProps) {
  const { surface } = useAppTheme();
  const onLayout = useToastBottomAnchor();
  return (
    <View
      testID="session-footer"
      onLayout={onLayout}
      style={{ paddingTop: 8, paddingHorizontal: 16, paddingBottom, backgroundColor: surface.appBackground }}
    >
      {footer}
      {children}
    </View>
  );
}
