import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ResultWord } from '../engines/cards';

/** Of its line. */
export const RECENT_TRANSLATION_HEIGHT = 18;

interface ReplayButtonProps {
  thai: string;
  onPress: () => void;
  size?: number;
  testID?: string;
}

export function ReplayButton({ thai, onPress, size = 36, testID }: ReplayButtonProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID={testID}
      accessibilityLabel={t('common.lastWordBar.play', { thai })}
      size={size}
      color={surface.muted}
      hitSlop={4}
      onPress={onPress}
    >
      <VelmarionIcon name="volume_up" size={18} color={surface.icon} accessibilityLabel="" />
    </RoundButton>
  );
}

interface RecentWordsProps {
  words: ResultWord[];
  onReplay: (cardId: string) => void;
}

/** What was just solved, to be read and heard again. */
export function RecentWords({ words, onReplay }: RecentWordsProps) {
  const { surface } = useAppTheme();
  if (words.length === 0) return null;
  return (
    <View testID="game-recent-words">
      {words.map(({ cardId, thai, ipa, translation }, index) => (
        <View
          key={`${index}-${cardId}`}
          style={{
            minHeight: 52,
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            paddingVertical: 6,
            borderTopWidth: index === 0 ? 0 : 1,
            borderTopColor: surface.border,
          }}
        >
          <View style={{ flex: 1, minWidth: 0 }}>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 }}>
              <ThaiRNText style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>{thai}</ThaiRNText>
              {!!ipa && (
                <IpaText fontSize={14} color={surface.mutedText} textAlign="left">
                  {ipa}
                </IpaText>
              )}
            </View>
            <Text
              numberOfLines={1}
              style={{ fontSize: 13, lineHeight: RECENT_TRANSLATION_HEIGHT, color: surface.mutedText }}
            >
              {translation}
            </Text>
          </View>
          <ReplayButton thai={thai} onPress={() => onReplay(cardId)} />
        </View>
      ))}
    </View>
  );
}
