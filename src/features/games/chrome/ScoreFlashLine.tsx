import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { USE_NATIVE_DRIVER } from '@/platform/animationDriver/animationDriver';
import { announce } from '@/platform/announce/announce';
import { standardSpring } from '@/ui/text/springs';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { GamesTranslate } from '../boards/types';
import type { ScoreFlash } from './scoreFlash';

const COVER_DELAY_MS = 150;

function bonusText({ comboBonus, cascade }: ScoreFlash, t: GamesTranslate): string | null {
  if (comboBonus > 0) return t('syllableMatch.comboBonus', { bonus: comboBonus });
  return cascade === undefined ? null : t('wordTripleMatch.cascadeBonus', { count: cascade });
}

/** Lies over the score's title: first the cover hides that, then the texts come. */
function useFlashOpacities({ key, leaving }: ScoreFlash, reducedMotion: boolean) {
  const [cover] = useState(() => new Animated.Value(1));
  const [content] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = leaving ? 0 : 1;
    if (!leaving) cover.setValue(1);
    if (reducedMotion) {
      content.setValue(toValue);
      cover.setValue(toValue);
      return;
    }
    const fade = (value: Animated.Value, delay = 0) =>
      Animated.spring(value, {
        ...standardSpring.defaultEffects,
        toValue,
        delay,
        useNativeDriver: USE_NATIVE_DRIVER,
      });
    const fades = Animated.parallel(leaving ? [fade(content), fade(cover, COVER_DELAY_MS)] : [fade(content)]);
    fades.start();
    return () => fades.stop();
  }, [key, leaving, reducedMotion, cover, content]);
  return { cover, content };
}

export function ScoreFlashLine({ flash, reducedMotion }: { flash: ScoreFlash; reducedMotion: boolean }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { cover, content } = useFlashOpacities(flash, reducedMotion);
  const { thai, translation } = flash.word;
  const points = `+${flash.points}`;
  const bonus = bonusText(flash, t);
  const summary = [points, bonus, `${thai} = ${translation}`].filter(Boolean).join(' ');
  useEffect(() => announce(summary), [flash.key, summary]);
  const figure = { fontVariant: ['tabular-nums' as const], flexShrink: 0 };
  return (
    <View accessible accessibilityLabel={summary} testID="game-score-flash">
      <Animated.View
        style={{
          position: 'absolute',
          inset: 0,
          backgroundColor: surface.appBackground,
          opacity: cover,
        }}
      />
      <Animated.View style={{ flexDirection: 'row', alignItems: 'baseline', opacity: content }}>
        <Text
          testID="game-score-flash-points"
          style={[{ fontSize: 15, fontWeight: '600', color: surface.successText }, figure]}
        >
          {points}
        </Text>
        {bonus !== null && (
          <Text
            testID="game-score-flash-bonus"
            style={[{ marginLeft: 4, fontSize: 13, color: surface.mutedForeground }, figure]}
          >
            {bonus}
          </Text>
        )}
        <ThaiRNText
          numberOfLines={1}
          style={{
            flexShrink: 0,
            maxWidth: '50%',
            marginLeft: 8,
            fontSize: 15,
            fontWeight: '600',
            color: surface.text,
          }}
        >
          {thai}
        </ThaiRNText>
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 15, color: surface.mutedForeground }}>
          {` = ${translation}`}
        </Text>
      </Animated.View>
    </View>
  );
}
