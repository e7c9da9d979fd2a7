import { View } from 'react-native';

import { blankSlotStyle } from '@/ui/surfaces/appCardStyle';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const PIECES = /(_+|-)/;

interface MaskedIpaProps {
  maskedIpa: string;
  fontSize: number;
}

/** A reading with an empty place for what is asked. */
export function MaskedIpa({ maskedIpa, fontSize }: MaskedIpaProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
      {maskedIpa
        .split(PIECES)
        .filter(Boolean)
        .map((piece, index) => {
          if (piece.startsWith('_')) {
            return <View key={index} testID="ipa-fill-blank-slot" style={blankSlotStyle(surface)} />;
          }
          if (piece === '-') {
            return (
              <IpaText key={index} fontSize={fontSize} color={surface.mutedForeground}>
                -
              </IpaText>
            );
          }
          return (
            <View
              key={index}
              testID="ipa-fill-blank-given"
              style={{
                height: 48,
                justifyContent: 'center',
                paddingHorizontal: 12,
                borderRadius: 12,
                backgroundColor: surface.muted,
              }}
            >
              <IpaText fontSize={fontSize} color={surface.text}>
                {piece}
              </IpaText>
            </View>
          );
        })}
    </View>
  );
}
