import { View } from 'react-native';

import { HeroIpa, HeroThai } from '@/features/lessonKit/frame/HeroText';
import { SessionHero } from '@/features/lessonKit/frame/SessionHero';
import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { hexToRgba } from '@/ui/theme/strictColors';

import type { LearnWordEntry } from '../../session/types';

interface LearnWordHeadProps {
  entry: LearnWordEntry;
  isSaving: boolean;
  onSave: () => void;
}

export function LearnWordHead({ entry, isSaving, onSave }: LearnWordHeadProps) {
  return (
    <SessionHero>
      <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 12 }}>
        <View style={{ flex: 1, gap: 4 }}>
          <HeroThai text={entry.thai} size="lg" fit testID="study-word-thai" />
          <HeroIpa>{entry.ipa && `[${entry.ipa}]`}</HeroIpa>
        </View>
        <SaveStar
          isSaved={entry.inVocabularyBook}
          disabled={isSaving || !entry.globalWordId}
          onPress={onSave}
        />
      </View>
    </SessionHero>
  );
}

interface SaveStarProps {
  isSaved: boolean;
  disabled: boolean;
  onPress: () => void;
}

function SaveStar({ isSaved, disabled, onPress }: SaveStarProps) {
  const { t } = useTranslation(['study', 'dictionary']);
  const { on } = useTonal();
  return (
    <BareButton
      testID="study-save-word"
      accessibilityLabel={isSaved ? t('dictionary:save.inWordLists') : t('study:learn.favorite')}
      {...chosenProps(isSaved)}
      disabled={disabled}
      onPress={onPress}
      style={{
        width: 44,
        height: 44,
        marginTop: -8,
        marginRight: -8,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: disabled ? 0.4 : 1,
      }}
    >
      <VelmarionIcon
        name="star"
        size={24}
        solid={isSaved}
        color={isSaved ? on : hexToRgba(on, ON_ALPHA.secondary)}
        accessibilityLabel=""
      />
    </BareButton>
  );
}
