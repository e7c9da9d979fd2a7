import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ON_ALPHA, useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';

interface SplitResultProps {
  isRight: boolean;
  pieces: string[];
  words: string[];
  /** Of the words; some may be missing. */
  glosses?: string[];
  locale: LocaleV3;
}

/** Says how the learner's cuts were, and shows the words. */
export function SplitResult({ isRight, pieces, words, glosses, locale }: SplitResultProps) {
  const { success, danger } = useStatusTonal();
  const { container, on } = isRight ? success : danger;
  const secondary = { fontSize: 12, color: hexToRgba(on, ON_ALPHA.secondary) };
  const texts = chromeV3(locale);
  return (
    <View style={{ gap: 12, padding: 16, borderRadius: 24, backgroundColor: container }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <VelmarionIcon
          name={isRight ? 'check_circle' : 'cancel'}
          size={24}
          color={on}
          accessibilityLabel=""
        />
        <Text accessibilityRole="alert" style={{ flexShrink: 1, fontSize: 15, fontWeight: '700', color: on }}>
          {isRight ? texts.sliceCorrect : texts.sliceWrong}
        </Text>
      </View>
      {!isRight && pieces.length > 0 && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
          <Text style={secondary}>{texts.yourAnswerPrefix}</Text>
          <ThaiRNText style={secondary}>{pieces.join(' / ')}</ThaiRNText>
        </View>
      )}
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          justifyContent: 'center',
          gap: 8,
        }}
      >
        {words.map((word, index) => (
          <View key={index} style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
            {index > 0 && <Text style={{ fontSize: 16, color: secondary.color }}>+</Text>}
            <View
              style={{
                alignItems: 'center',
                paddingHorizontal: 12,
                paddingVertical: 6,
                borderRadius: 12,
                backgroundColor: hexToRgba(on, ON_ALPHA.cell),
              }}
            >
              <ThaiRNText style={{ fontSize: 20, fontWeight: '600', textAlign: 'center', color: on }}>
                {word}
              </ThaiRNText>
              {!!glosses?.[index] && <Text style={secondary}>{glosses[index]}</Text>}
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}
