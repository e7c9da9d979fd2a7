import { View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { ThaiWordToken } from '@/services/thaiTranscription';
import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface WordGridProps {
  words: ThaiWordToken[];
  /** Three cards a row instead of two plain columns. */
  asCards: boolean;
  onOpen: (thai: string) => void;
}

/** The words of a Thai translation one by one, to be looked up. */
export function WordGrid({ words, asCards, onOpen }: WordGridProps) {
  const { t } = useTranslation('dictionary');
  const { surface } = useAppTheme();
  return (
    <View testID="translate-word-grid" style={{ gap: 8 }}>
      <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
        {t('translate.wordByWord')}
      </Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', margin: asCards ? -4 : 0 }}>
        {words.map((word, index) =>
          asCards ? (
            <View
              key={index}
              testID={`translate-grid-cell-${index}`}
              style={{ width: `${100 / 3}%`, padding: 4 }}
            >
              <GridWord
                word={word}
                index={index}
                onOpen={onOpen}
                style={{ flexGrow: 1, padding: 12, borderRadius: 16, backgroundColor: surface.muted }}
              />
            </View>
          ) : (
            <GridWord
              key={index}
              word={word}
              index={index}
              onOpen={onOpen}
              style={[
                { width: '50%', paddingVertical: 8 },
                index % 2 === 1 && { paddingLeft: 16, borderLeftWidth: 1, borderLeftColor: surface.border },
              ]}
            />
          ),
        )}
      </View>
    </View>
  );
}

interface GridWordProps {
  word: ThaiWordToken;
  index: number;
  onOpen: (thai: string) => void;
  style: ViewStyle | (ViewStyle | false)[];
}

function GridWord({ word: { thai, ipa }, index, onOpen, style }: GridWordProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <BareButton
      testID={`translate-grid-word-${index}`}
      accessibilityLabel={thai}
      onPress={() => onOpen(thai)}
      style={style}
    >
      <ThaiRNText
        style={{ marginLeft: -3, fontSize: 20, fontWeight: isDark ? '400' : '500', color: surface.text }}
      >
        {thai}
      </ThaiRNText>
      <IpaText fontSize={13} color={surface.mutedText} textAlign="left">
        {ipa}
      </IpaText>
    </BareButton>
  );
}
