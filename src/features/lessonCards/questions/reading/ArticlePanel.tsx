import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { i18nPick } from '@/features/courseContent/contract';
import type { CourseLevelTheme } from '@/features/courseContent/levelTheme';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3VocabItem, LocaleV3 } from '@/features/courseContent/types';
import { SheetDivider, TogglePressable } from '@/features/lessonKit/blocks/sheetBlocks';
import type { VocabIndex } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import type { ReadingQuizGroup } from '@/features/lessonKit/session/scoring';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ArticlePanelProps {
  group: Pick<ReadingQuizGroup, 'passage' | 'slugs'>;
  locale: LocaleV3;
  levelTheme: CourseLevelTheme;
  showIPA: boolean;
  showTranslation: boolean;
  autoPlay: boolean;
  vocabIndex?: VocabIndex;
  onToggleIPA: () => void;
  onToggleTranslation: () => void;
}

/** A passage to read and to hear, with help on demand. */
export function ArticlePanel(props: ArticlePanelProps) {
  const { group, locale, levelTheme, showIPA, showTranslation, vocabIndex } = props;
  const { thai, ipa, translations } = group.passage;
  const { surface, isDark } = useAppTheme();
  const texts = chromeV3(locale);
  const words = group.slugs.flatMap((slug) => vocabIndex?.get(slug) ?? []);
  const audio = { path: courseAudioAssetPath.inlinePhrase(thai), locale, levelTheme };
  return (
    <View style={{ gap: 12 }}>
      <SelectableThaiText
        text={thai}
        color={surface.text}
        weight={isDark ? 'regular' : 'medium'}
        textAlign="left"
        numberOfLines={0}
        style={{ fontSize: 24, lineHeight: 37 }}
      />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <View
          testID="course-v3-reading-toggles"
          style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}
        >
          <TogglePressable active={showIPA} onPress={props.onToggleIPA} testID="course-v3-reading-toggle-ipa">
            {texts.showIPA}
          </TogglePressable>
          <TogglePressable
            active={showTranslation}
            onPress={props.onToggleTranslation}
            testID="course-v3-reading-toggle-translation"
          >
            {texts.showTranslation}
          </TogglePressable>
        </View>
        <AudioButton {...audio} size="sm" speed={SLOW_PLAYBACK_RATE} label={texts.playAudioSlow} />
        <AudioButton {...audio} size="md" label={texts.playPhraseAudio} autoPlay={props.autoPlay} />
      </View>
      {showIPA && (
        <IpaText fontSize={14} weight="500" textAlign="left" color={levelTheme.accentText}>
          {ipa}
        </IpaText>
      )}
      {showTranslation && (
        <Text style={{ fontSize: 16, lineHeight: 24, color: surface.mutedText }}>
          {i18nPick(translations, locale)}
        </Text>
      )}
      {words.length > 0 && <PassageWords words={words} locale={locale} />}
    </View>
  );
}

function PassageWords({ words, locale }: { words: CourseV3VocabItem[]; locale: LocaleV3 }) {
  const { surface } = useAppTheme();
  return (
    <>
      <SheetDivider />
      <Text style={{ fontSize: 12, fontWeight: '600', color: surface.mutedText }}>
        {chromeV3(locale).vocabInText}
      </Text>
      <View testID="course-v3-reading-vocab" style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 6 }}>
        {words.map(({ slug, thai, translations }) => (
          <View
            key={slug}
            style={{
              maxWidth: '100%',
              minHeight: 28,
              flexDirection: 'row',
              alignItems: 'center',
              gap: 4,
              paddingHorizontal: 10,
              borderRadius: 999,
              backgroundColor: surface.muted,
            }}
          >
            <ThaiRNText style={{ fontSize: 14, fontWeight: '500', color: surface.text }}>{thai}</ThaiRNText>
            <Text style={{ flexShrink: 1, fontSize: 13, color: surface.mutedText }}>
              {i18nPick(translations, locale)}
            </Text>
          </View>
        ))}
      </View>
    </>
  );
}
