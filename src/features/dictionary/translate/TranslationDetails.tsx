import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { TikoDot } from '@/ui/mascot/TikoDot';
import { InlineErrorBanner } from '@/ui/states/InlineErrorBanner';
import { Text } from '@/ui/text/Text';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Translate } from './useTranslate';
import { WordGrid } from './WordGrid';

interface TranslationDetailsProps {
  translate: Translate;
  /** Wide layouts show each word as a card. */
  asCards?: boolean;
  explainTestID: string;
}

/** A translation word by word, and why it reads as it does. */
export function TranslationDetails({ translate, asCards = false, explainTestID }: TranslationDetailsProps) {
  const { t } = useTranslation('dictionary');
  const { isThaiTarget, thaiWords, explainError, isExplaining, explanation } = translate;
  return (
    <View style={{ flexGrow: 1, gap: 16 }}>
      {isThaiTarget && thaiWords.length > 0 && (
        <WordGrid words={thaiWords} asCards={asCards} onOpen={translate.openWord} />
      )}
      {explainError && <InlineErrorBanner message={t(explainError)} />}
      {(isExplaining || explanation) && <Explanation translate={translate} />}
      <View style={{ flexGrow: 1 }} />
      <PrimaryButton
        tone="primary"
        icon="lightbulb"
        testID={explainTestID}
        loading={isExplaining}
        accessibilityLabel={isExplaining ? t('translate.explaining') : t('translate.explainSentence')}
        onPress={() => void translate.explain()}
      >
        {t('translate.explainSentence')}
      </PrimaryButton>
    </View>
  );
}

function Explanation({ translate: { isExplaining, keyPoints, explanation } }: { translate: Translate }) {
  const { t } = useTranslation(['dictionary', 'common']);
  const { surface } = useAppTheme();
  return (
    <View testID="translate-explanation" style={{ gap: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <VelmarionIcon name="lightbulb" size={18} color={surface.text} accessibilityLabel="" />
        <Text style={{ flexShrink: 1, fontSize: 14, fontWeight: '600', color: surface.text }}>
          {t('dictionary:translate.explainTitle')}
        </Text>
        {isExplaining && (
          <View
            testID="translate-explaining-tiko"
            accessibilityRole="progressbar"
            accessibilityLabel={t('common:loading')}
          >
            <TikoDot state="thinking" size={20} color={surface.mutedText} />
          </View>
        )}
      </View>
      {keyPoints.length > 0 && (
        <View style={{ gap: 6 }}>
          <ExplainLabel>{t('dictionary:translate.keyPoints')}</ExplainLabel>
          {keyPoints.map((point, index) => (
            <View key={index} style={{ flexDirection: 'row', gap: 8 }}>
              <Text
                testID="translate-keypoint-bullet"
                style={{ fontSize: 14, lineHeight: 25, color: surface.mutedText }}
              >
                •
              </Text>
              <View style={{ flex: 1, minWidth: 0 }}>
                <ExplainText>{point}</ExplainText>
              </View>
            </View>
          ))}
        </View>
      )}
      {!!explanation?.register && (
        <View style={{ gap: 4 }}>
          <ExplainLabel>{t('dictionary:translate.register')}</ExplainLabel>
          <ExplainText>{explanation.register}</ExplainText>
        </View>
      )}
      {!!explanation?.culture && (
        <View style={{ gap: 4 }}>
          <ExplainLabel>{t('dictionary:translate.culture')}</ExplainLabel>
          <ExplainText>{explanation.culture}</ExplainText>
        </View>
      )}
    </View>
  );
}

function ExplainLabel({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 12, color: surface.mutedText }}>{children}</Text>;
}

/** Its Thai words can be selected and looked up. */
export function ExplainText({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <SelectableThaiText text={children} fontSize={14} color={surface.text} numberOfLines={0} />;
}
