import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3, SpokenTextV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SpokenExampleProps {
  example: SpokenTextV3;
  locale: LocaleV3;
  levelTheme: LevelColors;
  thaiSize: number;
}

/** On a sheet: a sentence, its reading and meaning, and a button that plays it. */
export function SpokenExample({ example, locale, levelTheme, thaiSize }: SpokenExampleProps) {
  const { surface } = useAppTheme();
  const { thai, ipa, translations } = example;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16 }}>
      <View style={{ flex: 1 }}>
        <SelectableThaiText
          text={thai}
          fontSize={thaiSize}
          color={surface.text}
          textAlign="left"
          numberOfLines={0}
        />
        <IpaText textAlign="left" color={levelTheme.accentText}>
          {ipa}
        </IpaText>
        <Text style={{ fontSize: 14, color: surface.mutedText }}>{translations[locale]}</Text>
      </View>
      <AudioButton
        size="sm"
        path={courseAudioAssetPath.inlinePhrase(thai)}
        levelTheme={levelTheme}
        locale={locale}
        label={chromeV3(locale).playPhraseAudio}
      />
    </View>
  );
}
