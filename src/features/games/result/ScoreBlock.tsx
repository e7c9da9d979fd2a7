import { type ReactNode, useEffect } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { DISPLAY_NUMBER_MAX_FONT_SCALE, DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { SkeletonBlock } from '@/ui/states/Skeleton';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';

const DOT_SIZE = 64;
const DOT_GAP = 16;
/** Of those that come below the score once it is saved. */
const FIGURES_HEIGHT = 56;

function Caption({ children, isHeading = false }: { children: ReactNode; isHeading?: boolean }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole={isHeading ? 'header' : undefined}
      style={{ fontSize: 15, color: surface.mutedText }}
    >
      {children}
    </Text>
  );
}

export function SavingScore({ game }: { game: string }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <View testID="game-result-settling" style={{ gap: 8 }}>
      <Caption>{t('native.shell.scoreTitle', { game })}</Caption>
      <SkeletonBlock width={200} height={displayTypography.lg.lineHeight} radius={16} />
      <View
        aria-live="polite"
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8, height: FIGURES_HEIGHT }}
      >
        <ActivityIndicator aria-hidden size="small" color={surface.mutedText} />
        <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('native.result.saving')}</Text>
      </View>
    </View>
  );
}

export function UnsavedScore({ game, message }: { game: string; message: string }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <View testID="game-result-unsaved" role="alert" style={{ gap: 8 }}>
      <Caption>{t('native.result.unsavedEyebrow', { game })}</Caption>
      <Text
        accessibilityRole="header"
        maxFontSizeMultiplier={1.2}
        style={[displayTypography.title, { color: surface.text }]}
      >
        {t('native.result.unsaved.title')}
      </Text>
      <Text style={{ fontSize: 15, color: surface.text }}>{message}</Text>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('native.result.unsaved.body')}</Text>
    </View>
  );
}

interface SavedScoreProps {
  game: string;
  score: number;
  isRecord: boolean;
}

export function SavedScore({ game, score, isRecord }: SavedScoreProps) {
  const { t } = useTranslation('games');
  const text = GAME_SCORE_FORMAT.format(score);
  const title = t('native.shell.scoreTitle', { game });
  useEffect(() => announce(`${title} ${text}`), [title, text]);
  const { lg, md, sm } = displayTypography;
  const fit = useFitSingleLineFontSize(text, lg.fontSize, sm.fontSize);
  const { fontSize } = fit.fitTo(fit.availableWidth - DOT_SIZE - DOT_GAP);
  const smaller = fontSize >= md.fontSize ? 'md' : 'sm';
  return (
    <View
      onLayout={fit.onAvailableLayout}
      style={{ flexDirection: 'row', alignItems: 'center', gap: DOT_GAP }}
    >
      <ThaiSingleLineMeasure
        plain
        text={text}
        style={[lg, { fontVariant: ['tabular-nums'] }]}
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        onLayout={fit.onNaturalLayout}
      />
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <View
          style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 }}
        >
          <Caption isHeading>{title}</Caption>
          {isRecord && <StatusBadge testID="game-result-new-record" label={t('native.result.newRecord')} />}
        </View>
        <DisplayNumber
          testID="game-result-score"
          value={text}
          size={fontSize >= lg.fontSize ? 'lg' : smaller}
        />
      </View>
      <View aria-hidden>
        <TikoDot state="done" color="brand" size={DOT_SIZE} fit="tight" />
      </View>
    </View>
  );
}
