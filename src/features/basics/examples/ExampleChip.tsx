import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ExampleChipProps {
  thai: string;
  ipa: string;
  meaning: string;
  onPress: () => void;
}

/** An example word that can be heard. */
export function ExampleChip({ thai, ipa, meaning, onPress }: ExampleChipProps) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={`basics-example-${thai}`}
      accessibilityLabel={t('a11y.playButton', { text: thai })}
      hitSlop={{ top: 4, bottom: 4 }}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        flexWrap: 'wrap',
        columnGap: 8,
        minHeight: 44,
        paddingHorizontal: 12,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <ThaiRNText style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>{thai}</ThaiRNText>
      <IpaText fontSize={15} color={surface.mutedText}>
        {ipa}
      </IpaText>
      {!!meaning && <Text style={{ fontSize: 13, color: surface.mutedText }}>{meaning}</Text>}
    </BareButton>
  );
}
