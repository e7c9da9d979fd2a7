import { useEffect } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { appearing, FADE_MS, smoothly } from '../boards/tiles/tileMotion';
import type { GamesTranslate } from '../types';
import type { ScoreFlash } from './scoreFlash';

const COVER_DELAY_MS = 150;

function bonusText({ comboBonus, cascade }: ScoreFlash, t: GamesTranslate): string | null {
  if (comboBonus > 0) return t('syllableMatch.comboBonus', { bonus: comboBonus });
  return cascade === undefined ? null : t('wordTripleMatch.cascadeBonus', { count: cascade });
}

/** The cover keeps the score's title hidden until the texts are gone. */
const uncovering = {
  transitionProperty: 'opacity' as const,
  transitionDuration: FADE_MS,
  transitionDelay: COVER_DELAY_MS,
  transitionTimingFunction: 'ease' as const,
};

/** Lies over the score's title. */
export function ScoreFlashLine({ flash, reducedMotion }: { flash: ScoreFlash; reducedMotion: boolean }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { thai, translation } = flash.word;
  const opacity = flash.leaving ? 0 : 1;
  const points = `+${flash.points}`;
  const bonus = bonusText(flash, t);
  const summary = [points, bonus, `${thai} = ${translation}`].filter(Boolean).join(' ');
  useEffect(() => announce(summary), [flash.key, summary]);
  const figure = { fontVariant: ['tabular-nums' as const], flexShrink: 0 };
  return (
    <View accessible accessibilityLabel={summary} testID="game-score-flash">
      <Animated.View
        style={[
          { position: 'absolute', inset: 0, backgroundColor: surface.appBackground, opacity },
          flash.leaving && !reducedMotion && uncovering,
        ]}
      />
      <Animated.View
        style={[
          { flexDirection: 'row', alignItems: 'baseline', opacity },
          smoothly(reducedMotion),
          appearing(reducedMotion),
        ]}
      >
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
