import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { useWindowSize } from '@/ui/layout/windowTiers';
import { BRAND_ON_PRIMARY_DARK_HEX, BRAND_PRIMARY_HEX } from '@/ui/theme/palette';

import background from '../../../assets/images/splash-background.png';
import mark from '../../../assets/images/splash-mark.png';
import { StatusBarLook } from './StatusBarLook';

const LONGEST_WAIT_MS = 5000;

const splashMarkSize = (windowWidth: number) => Math.min(Math.max(windowWidth * 0.24, 92), 116);

interface StartupSplashProps {
  /** The pictures are on screen, or are not waited for any longer. May be called more than once. */
  onReady?: () => void;
}

export function StartupSplash({ onReady }: StartupSplashProps) {
  const { width, height } = useWindowSize();
  const [backgroundLoaded, setBackgroundLoaded] = useState(false);
  const [markLoaded, setMarkLoaded] = useState(false);
  const loaded = backgroundLoaded && markLoaded;
  const reportReady = useEffectEvent(() => onReady?.());

  useEffect(() => {
    if (loaded) reportReady();
  }, [loaded]);

  useEffect(() => {
    const timer = setTimeout(() => onReady?.(), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [onReady]);

  const size = splashMarkSize(width);
  const plate = { width: size, height: size, borderRadius: size * 0.22 };
  return (
    <View style={{ flex: 1, backgroundColor: BRAND_ON_PRIMARY_DARK_HEX }}>
      <StatusBarLook scheme="dark" background={BRAND_ON_PRIMARY_DARK_HEX} />
      <Image
        source={background}
        resizeMode="cover"
        style={[StyleSheet.absoluteFill, { width: '100%', height: '100%' }]}
        onLoad={() => setBackgroundLoaded(true)}
        onError={() => setBackgroundLoaded(true)}
      />
      <View
        style={[
          plate,
          {
            position: 'absolute',
            top: height * 0.35,
            alignSelf: 'center',
            backgroundColor: BRAND_PRIMARY_HEX,
            boxShadow: `0 0 14px ${BRAND_PRIMARY_HEX}29`,
            elevation: 6,
          },
        ]}
      >
        <Image
          source={mark}
          style={plate}
          onLoad={() => setMarkLoaded(true)}
          onError={() => setMarkLoaded(true)}
        />
      </View>
    </View>
  );
}
