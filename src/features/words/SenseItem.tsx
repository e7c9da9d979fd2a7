import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { useAudio } from '@/services/audio/useAudio';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { DISPLAY_FONT_FAMILY, DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { translationFor } from './bilingual';
import { ExampleSentenceRow } from './ExampleSentenceRow';
import { getPosLabel } from './senseLabels';
import type { DictionaryExample, DictionarySense } from './types';
import { useSenseDomainLabel } from './useSenseDomainLabel';

interface SenseItemProps {
  sense: DictionarySense;
  /** From 0. */
  index: number;
  /** Underlined in the example. */
  word: string;
  usageLabel?: string;
  onExamplePlayFailed?: () => void;
}

/** One meaning of a word, with its example. */
export function SenseItem({ sense, index, word, usageLabel, onExamplePlayFailed }: SenseItemProps) {
  const { surface } = useAppTheme();
  const locale = useLocaleStore((state) => state.locale);
  const translation = translationFor(sense.translations, locale);
  const english = locale === 'zh' ? sense.translations?.en : null;
  return (
    <View style={{ flexDirection: 'row', gap: 14 }}>
      <Text
        testID="sense-number"
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={{
          minWidth: 22,
          fontFamily: DISPLAY_FONT_FAMILY.regular,
          fontSize: 30,
          lineHeight: 34,
          fontWeight: '400',
          fontVariant: ['tabular-nums'],
          color: surface.mutedForeground,
        }}
      >
        {index + 1}
      </Text>
      <View style={{ flex: 1, minWidth: 0, gap: 6 }}>
        <SenseTags sense={sense} usageLabel={usageLabel} />
        {!!translation.trim() && (
          <Text style={{ fontSize: 18, lineHeight: 26, fontWeight: '600', color: surface.text }}>
            {translation}
          </Text>
        )}
        {!!english?.trim() && (
          <Text
            testID="sense-secondary-translation"
            style={{ fontSize: 15, lineHeight: 21, color: surface.mutedForeground }}
          >
            {english}
          </Text>
        )}
        {!!sense.examples?.th && (
          <SenseExample example={sense.examples} word={word} onPlayFailed={onExamplePlayFailed} />
        )}
      </View>
    </View>
  );
}

function SenseTags({ sense, usageLabel }: { sense: DictionarySense; usageLabel?: string }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const domainLabel = useSenseDomainLabel()(sense.domain);
  const pos = getPosLabel(sense.pos);
  const labels = [...new Set([domainLabel, usageLabel])].filter((label) => !!label);
  if (!sense.isUserDefined && !pos && labels.length === 0) return null;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: 30 }}>
      {sense.isUserDefined && <StatusBadge testID="sense-user-defined-badge" label={t('userDefinedBadge')} />}
      {pos && <Text style={{ fontSize: 14, fontStyle: 'italic', color: surface.mutedText }}>{pos}</Text>}
      {labels.map((label) => (
        <View
          key={label}
          style={{
            flexShrink: 1,
            paddingHorizontal: 8,
            paddingVertical: 3,
            borderRadius: 999,
            backgroundColor: surface.muted,
          }}
        >
          <Text style={{ fontSize: 11, lineHeight: 15, color: surface.mutedText }}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

interface SenseExampleProps {
  example: DictionaryExample;
  word: string;
  onPlayFailed?: () => void;
}

function SenseExample({ example, word, onPlayFailed }: SenseExampleProps) {
  const { t } = useTranslation('dictionary');
  const locale = useLocaleStore((state) => state.locale);
  const { play, playingText } = useAudio();
  const [mode, setMode] = useState<'normal' | 'slow' | null>(null);
  const playingMode = playingText === example.th ? mode : null;

  async function start(way: 'normal' | 'slow'): Promise<void> {
    setMode(way);
    try {
      const played = await play(example.th, way === 'slow' ? SLOW_PLAYBACK_RATE : undefined);
      if (!played) onPlayFailed?.();
    } catch (error) {
      console.error('[SenseItem] example play error:', error);
    }
    setMode(null);
  }

  return (
    <View style={{ marginTop: 6 }}>
      <ExampleSentenceRow
        thai={example.th}
        targetWord={word}
        translation={translationFor(example, locale)}
        isPlaying={playingMode === 'normal'}
        onPressPlay={() => void start('normal')}
        isPlayingSlow={playingMode === 'slow'}
        onPressSlowPlay={() => void start('slow')}
        testID="play-example-button"
        accessibilityLabel={t('audio.playExample')}
        slowAccessibilityLabel={t('audio.playExampleSlow')}
      />
    </View>
  );
}
