import { type ReactNode, use, useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { CircleButton } from '@/ui/buttons/CircleButton';
import { TAB_GLASS_HEADER_MAX_FONT_SCALE } from '@/ui/header/glassHeaderGeometry';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

import { PaneStackContext } from './paneStack';
import { useSubpageBack } from './useSubpageBack';

const FADE_MS = 200;
const CONTROL_SIZE = 44;

interface SubpageHeaderProps {
  title: string;
  mode: 'list' | 'detail';
  titleVisible?: boolean;
  scrolled?: boolean;
  right?: ReactNode;
  onBack?: () => void;
  testID?: string;
}

/** A header within the page, for screens in a pane: no stack draws one there. */
export function SubpageHeader({
  title,
  mode,
  titleVisible = false,
  scrolled = false,
  right,
  onBack,
  testID = 'subpage-header',
}: SubpageHeaderProps) {
  const { surface } = useAppTheme();
  const { top } = useSafeAreaInsets();
  const pane = use(PaneStackContext);
  return (
    <View
      testID={testID}
      style={{
        paddingTop: 4 + (pane?.hasFrameHeader ? 0 : top),
        paddingBottom: 4,
        paddingHorizontal: 16,
        borderBottomWidth: 1,
        borderBottomColor: scrolled ? surface.border : 'transparent',
        backgroundColor: surface.appBackground,
      }}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: CONTROL_SIZE }}>
        {pane?.isPaneRoot ? (
          <View testID={`${testID}-back-placeholder`} style={{ width: CONTROL_SIZE, height: CONTROL_SIZE }} />
        ) : (
          <BackControl onBack={onBack} testID={`${testID}-back`} />
        )}
        <FadingTitle title={title} shown={mode === 'detail' || titleVisible} testID={`${testID}-title`} />
        {right}
      </View>
    </View>
  );
}

function BackControl({ onBack, testID }: { onBack?: () => void; testID: string }) {
  const { t } = useTranslation('common');
  const goBack = useSubpageBack(onBack);
  return (
    <CircleButton
      testID={testID}
      accessibilityLabel={t('back')}
      icon="arrow_back_ios_new"
      iconSize={18}
      onPress={goBack}
    />
  );
}

function FadingTitle({ title, shown, testID }: { title: string; shown: boolean; testID: string }) {
  const { surface } = useAppTheme();
  const reducedMotion = useReducedMotionFlag();
  const [opacity] = useState(() => new Animated.Value(shown ? 1 : 0));

  useEffect(() => {
    if (reducedMotion) {
      opacity.setValue(shown ? 1 : 0);
      return;
    }
    const fade = Animated.timing(opacity, {
      toValue: shown ? 1 : 0,
      duration: FADE_MS,
      useNativeDriver: USE_NATIVE_DRIVER,
    });
    fade.start();
    return () => fade.stop();
  }, [opacity, shown, reducedMotion]);

  return (
    <Animated.View
      aria-hidden={!shown}
      accessibilityElementsHidden={!shown}
      importantForAccessibility={shown ? 'auto' : 'no-hide-descendants'}
      style={{ flex: 1, minWidth: 0, opacity }}
    >
      <Text
        testID={testID}
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={TAB_GLASS_HEADER_MAX_FONT_SCALE}
        style={{ fontSize: 15, fontWeight: '600', color: surface.text }}
      >
        {title}
      </Text>
    </Animated.View>
  );
}
