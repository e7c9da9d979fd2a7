import { usePathname, useSegments } from 'expo-router';
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';

import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { hasFloatingBallClaim, useNavigationStore } from '@/stores/navigationStore';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FLOATING_BALL_SIZE } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useRootNavChrome } from '@/ui/toast/rootNavChrome';
import { useOtherScreenAnchorMax, useToastBottomAnchorHeight } from '@/ui/toast/toastAnchors';

import { floatingBallPlace, offersFloatingBall } from './floatingBall';

/** Opens the quick dictionary from the screens where people study. */
export function FloatingDictionaryButton({ hidden = false }: { hidden?: boolean }) {
  const { surface } = useAppTheme();
  const openQuickSheet = useDictionaryUiStore((state) => state.openQuickSheet);
  const isRefused = useNavigationStore(
    (state) => state.answerFeedbackOpenCount > 0 || hasFloatingBallClaim(state, 'hidden'),
  );
  const path = usePathname();
  const isShown = !hidden && !isRefused && offersFloatingBall(path);

  const anchorId = useId();
  const { right, bottom } = useBallPlace(path, anchorId);
  useToastBottomAnchorHeight(isShown ? bottom + FLOATING_BALL_SIZE : null, anchorId);

  if (!isShown) return null;
  return (
    <View style={styles.layer}>
      <BareButton
        testID="dictionary-floating-ball"
        accessibilityLabel="Open dictionary"
        hitSlop={8}
        onPress={openQuickSheet}
        style={({ pressed }) => [
          styles.ball,
          {
            right,
            bottom,
            backgroundColor: surface.text,
            shadowColor: surface.shadowColorStrong,
            opacity: pressed ? 0.9 : 1,
          },
        ]}
      >
        <VelmarionIcon name="menu_book" size={22} fill color={surface.appBackground} accessibilityLabel="" />
      </BareButton>
    </View>
  );
}

function useBallPlace(path: string, anchorId: string) {
  const { width } = useWindowSize();
  const insets = useSafeAreaInsets();
  const segments: string[] = useSegments();
  const chrome = useRootNavChrome();
  const anchorHeight = useOtherScreenAnchorMax(anchorId);
  const besideSplitCard = useNavigationStore((state) => hasFloatingBallClaim(state, 'splitFrame'));
  return floatingBallPlace({
    ...chrome,
    windowWidth: width,
    insets,
    segments,
    path,
    anchorHeight,
    besideSplitCard,
  });
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 9000, pointerEvents: 'box-none' },
  ball: {
    position: 'absolute',
    width: FLOATING_BALL_SIZE,
    height: FLOATING_BALL_SIZE,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.25,
    shadowRadius: 12,
    elevation: 8,
  },
});
