import { Text as PlainText, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundPlayButton } from '@/ui/buttons/RoundPlayButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/numbers/DisplayNumber';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { containsThaiScript } from '@/ui/thai/glyphRules';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { trimThaiLine } from '@/ui/thai/trimThaiLine';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Translate } from './useTranslate';

export function TranslationResult({ translate }: { translate: Translate }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { isThaiTarget, sentenceIpa, words, isPlaying, play } = translate;
  return (
    <View testID="translate-result" style={{ gap: 12 }}>
      <TranslatedText translate={translate} />
      {isThaiTarget && (
        <IpaText testID="translate-sentence-ipa" fontSize={14} color={surface.mutedText} textAlign="left">
          {sentenceIpa}
        </IpaText>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 20, minHeight: 32 }}>
        {isThaiTarget && (
          <RoundPlayButton
            testID="translate-play-button"
            accessibilityLabel={t('translate.play')}
            isPlaying={isPlaying}
            onPress={play}
          />
        )}
        <CopyControl onPress={translate.copy} />
      </View>
      {isThaiTarget && words && (
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{t('translate.tapWordHint')}</Text>
      )}
    </View>
  );
}

function TranslatedText({ translate }: { translate: Translate }) {
  const { surface } = useAppTheme();
  const look = useThaiResultLook();
  const { translation, isThaiTarget, words, openWord } = translate;
  if (!isThaiTarget) {
    return (
      <Text
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={[displayTypography.title, { color: surface.text }]}
      >
        {translation}
      </Text>
    );
  }
  // The same text with and without words to tap: it must not break anew when they arrive.
  return (
    <ThaiRNText style={[look, { color: surface.text }]}>
      {words
        ? words.map(({ thai }, index) => (
            <ResultToken key={index} thai={thai} index={index} onOpen={openWord} />
          ))
        : translation}
    </ThaiRNText>
  );
}

function useThaiResultLook() {
  const { isDark } = useAppTheme();
  const { fontSize, lineHeight } = displayTypography.thaiMd;
  return {
    ...trimThaiLine(fontSize),
    marginLeft: -5,
    fontSize,
    lineHeight,
    fontWeight: isDark ? '500' : '600',
  } as const;
}

interface ResultTokenProps {
  thai: string;
  index: number;
  onOpen: (thai: string) => void;
}

function ResultToken({ thai, index, onOpen }: ResultTokenProps) {
  const { surface } = useAppTheme();
  if (!containsThaiScript(thai)) return <PlainText style={{ color: surface.mutedText }}>{thai}</PlainText>;
  return (
    <PlainText testID={`translate-word-${index}`} accessibilityRole="button" onPress={() => onOpen(thai)}>
      {thai}
    </PlainText>
  );
}

function CopyControl({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <BareButton
      accessibilityLabel={t('translate.copy')}
      hitSlop={12}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}
    >
      <VelmarionIcon name="content_copy" size={18} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('translate.copy')}</Text>
    </BareButton>
  );
}
