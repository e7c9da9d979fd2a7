/** What a word is made of, and words that mean the same. */
import { View } from 'react-native';

import type { ThaiReading } from '@/features/courseContent/cardTypes';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface WordPartsProps {
  parts: ThaiReading[];
  onLookUp: (thai: string) => void;
}

export function WordParts({ parts, onLookUp }: WordPartsProps) {
  const { t } = useTranslation('study');
  const { surface, isDark } = useAppTheme();
  return parts.map(({ thai, ipa }, index) => (
    <BareButton
      key={index}
      testID={`study-word-part-${index}`}
      accessibilityLabel={t('learn.lookupPart', { thai })}
      onPress={() => onLookUp(thai)}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 }}
    >
      <ThaiRNText
        style={{
          fontSize: 18,
          fontWeight: isDark ? '400' : '500',
          textDecorationLine: 'underline',
          color: surface.text,
        }}
      >
        {thai}
      </ThaiRNText>
      <IpaText textAlign="left" color={surface.mutedText}>
        {ipa && `· [${ipa}]`}
      </IpaText>
    </BareButton>
  ));
}

interface SynonymsProps {
  synonyms: string[];
  onLookUp: (thai: string) => void;
}

export function Synonyms({ synonyms, onLookUp }: SynonymsProps) {
  const { t } = useTranslation('study');
  const { surface, isDark } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {synonyms.map((thai) => (
        <BareButton
          key={thai}
          accessibilityLabel={t('learn.lookupPart', { thai })}
          onPress={() => onLookUp(thai)}
          style={({ pressed }) => ({
            minHeight: 40,
            justifyContent: 'center',
            paddingHorizontal: 12,
            borderRadius: 999,
            backgroundColor: pressed ? surface.pressedBackground : surface.muted,
          })}
        >
          <ThaiRNText style={{ fontSize: 16, fontWeight: isDark ? '400' : '500', color: surface.text }}>
            {thai}
          </ThaiRNText>
        </BareButton>
      ))}
    </View>
  );
}
