import { StyleSheet, TextInput, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TEXT_TRANSLATE_LIMITS } from '@/services/featureLimits';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/numbers/DisplayNumber';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Translate } from './useTranslate';

const { MAX_TEXT_LENGTH } = TEXT_TRANSLATE_LIMITS;
const LOOK = displayTypography.title;
const MIN_HEIGHT = LOOK.lineHeight * 3;
const MAX_HEIGHT = LOOK.lineHeight * 8;

/** A field that grows with its text. An unseen copy of the text gives it its height. */
export function SourceBox({ translate }: { translate: Translate }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  const { sourceText, translation, editSource } = translate;
  const placeholder = t('translate.sourcePlaceholderShort');
  return (
    <View
      testID="translate-source-box"
      style={{ minHeight: MIN_HEIGHT, maxHeight: MAX_HEIGHT, overflow: 'hidden' }}
    >
      <Text
        testID="translate-source-sizer"
        aria-hidden
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={[LOOK, { opacity: 0 }]}
      >
        {`${sourceText || placeholder} `}
      </Text>
      <TextInput
        testID="translate-source-input"
        multiline
        value={sourceText}
        onChangeText={editSource}
        placeholder={placeholder}
        placeholderTextColor={surface.mutedText}
        accessibilityLabel={placeholder}
        maxLength={MAX_TEXT_LENGTH}
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        textAlignVertical="top"
        style={[
          LOOK,
          StyleSheet.absoluteFill,
          {
            padding: 0,
            color: translation ? surface.mutedText : surface.text,
            // Browsers ignore the width of their own outline style.
            outlineStyle: 'solid',
            outlineWidth: 0,
          },
        ]}
      />
    </View>
  );
}

export function SourceCounter({ translate: { sourceText, isTooLong } }: { translate: Translate }) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <Text
      style={{
        fontSize: 12,
        fontVariant: ['tabular-nums'],
        color: isTooLong ? surface.destructive : surface.mutedText,
      }}
    >
      {isTooLong
        ? t('translate.tooLong', { max: MAX_TEXT_LENGTH })
        : `${sourceText.length}/${MAX_TEXT_LENGTH}`}
    </Text>
  );
}
