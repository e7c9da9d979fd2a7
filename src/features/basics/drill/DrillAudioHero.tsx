import type { ReactNode } from 'react';
import { View } from 'react-native';

import { COMPACT_HERO_PADDING, useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { SolidPlayIcon } from '@/ui/numbers/SolidPlayIcon';
import { TonalSurface } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface DrillHeroProps {
  prompt: string;
  gap: number;
  children: ReactNode;
}

/** The card at the head of a question. */
export function DrillHero({ prompt, gap, children }: DrillHeroProps) {
  const { surface } = useAppTheme();
  const isLow = useAnswersBeside();
  return (
    <TonalSurface
      neutral
      testID="basics-drill-hero"
      style={isLow ? { padding: COMPACT_HERO_PADDING, gap: 8 } : { padding: 20, gap }}
    >
      <Text
        accessibilityRole="header"
        style={[isLow ? displayTypography.titleCompact : displayTypography.title, { color: surface.text }]}
      >
        {prompt}
      </Text>
      {children}
    </TonalSurface>
  );
}

interface DrillPlayButtonProps {
  size: number;
  iconSize: number;
  onPlay: () => void;
}

export function DrillPlayButton({ size, iconSize, onPlay }: DrillPlayButtonProps) {
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID="basics-drill-play"
      accessibilityLabel={t('common.playPronunciation')}
      size={size}
      color={surface.text}
      onPress={onPlay}
    >
      <SolidPlayIcon color={surface.appBackground} size={iconSize} />
    </RoundButton>
  );
}

export function AudioFailedNote() {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <Text
      testID="basics-drill-audio-failed"
      aria-live="polite"
      style={{ fontSize: 15, textAlign: 'center', color: surface.mutedText }}
    >
      {t('drill.audioFailed')}
    </Text>
  );
}

interface DrillAudioHeroProps {
  prompt: string;
  failed: boolean;
  onPlay: () => void;
}

/** Asks what a sound was. */
export function DrillAudioHero({ prompt, failed, onPlay }: DrillAudioHeroProps) {
  return (
    <DrillHero prompt={prompt} gap={24}>
      <View style={{ alignItems: 'center', gap: 12 }}>
        <DrillPlayButton size={88} iconSize={32} onPlay={onPlay} />
        {failed && <AudioFailedNote />}
      </View>
    </DrillHero>
  );
}
