import { View } from 'react-native';

import { useUiStore } from '@/stores/uiStore';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useBasicsMeaning } from '@/ui/thai/script/useBasicsMeaning';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { PhonemeCard } from './types';

interface ShownDetails {
  thaiHint: boolean;
  ipa: boolean;
  translation: boolean;
}

/** What the learner wants to see beside questions. */
export function useShownDetails(): ShownDetails {
  return {
    thaiHint: useUiStore((state) => state.focusShowThaiHint),
    ipa: useUiStore((state) => state.focusShowIpa),
    translation: useUiStore((state) => state.focusShowTranslation),
  };
}

export const hasVisibleExampleDetails = (card: PhonemeCard, shown: ShownDetails): boolean =>
  (shown.thaiHint && !!card.example) ||
  (shown.ipa && !!card.exampleIpa) ||
  (shown.translation && !!card.exampleTranslation);

interface ExampleDetailsProps {
  card: PhonemeCard;
  shown: ShownDetails;
}

/** The word that a letter is called by, as much of it as the learner wants to see. */
export function ExampleDetails({ card, shown }: ExampleDetailsProps) {
  const { surface } = useAppTheme();
  const meaningOf = useBasicsMeaning();
  const { example, exampleIpa, exampleTranslation } = card;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 4 }}>
      {shown.thaiHint && !!example && (
        <SelectableThaiText
          text={example}
          fontSize={16}
          weight="bold"
          color={surface.mutedText}
          textAlign="left"
          numberOfLines={0}
          style={{ maxWidth: '100%' }}
        />
      )}
      {shown.ipa && !!exampleIpa && (
        <IpaText fontSize={14} weight="700" color={surface.mutedText}>{`/${exampleIpa}/`}</IpaText>
      )}
      {shown.translation && !!exampleTranslation && (
        <Text style={{ fontSize: 14, fontWeight: '600', color: surface.mutedText }}>
          {meaningOf(exampleTranslation)}
        </Text>
      )}
    </View>
  );
}
