import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import {
  courseAudioAssetPath,
  courseV3VocabExampleAudioPath,
} from '@/features/courseContent/assets/audioPaths';
import { requireEntity } from '@/features/courseContent/contract';
import type { CourseV3VocabItem, LocaleV3 } from '@/features/courseContent/types';
import { CardExplanation, SheetDivider } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { HeroThai } from '@/features/lessonKit/frame/HeroText';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { audioService } from '@/services/audio/audioService';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { useUiStore } from '@/stores/uiStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from '../FinishButton';
import { unitName } from '../unitName';
import { VocabImageV3 } from './VocabImage';

/** Beside the word, for its play button. */
const BUTTON_ROOM = 56;

/** Teaches one word. Plays the word and then its example by itself, if the learner wants that. */
export function VocabCard(props: CourseV3CardProps<'vocab'>) {
  const { card, unit, vocabIndex, locale, levelTheme } = props;
  const { surface } = useAppTheme();
  const [playsExample, setPlaysExample] = useState(false);
  const { slug } = card;
  const word = requireEntity(vocabIndex.get(slug), 'vocab card slug 未命中词汇池', {
    slug,
    unit: unitName(unit),
  });
  const translation = word.translations[locale];
  const explanation = word.explanations?.[locale];

  const goOnWithExample = () => {
    // The word also ends when the learner plays something else, which the example mustn't cut off.
    if (audioService.isPlaybackInProgress()) return;
    const settings = useUiStore.getState();
    if (settings.isAutoPlayEnabled() && settings.isAutoPlayExampleEnabled()) setPlaysExample(true);
  };
  return (
    <CardShell
      kind="vocab"
      locale={locale}
      heroNeutral
      hero={
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <VocabImageV3
            src={word.imageUrl}
            alt={translation}
            thai={word.thai}
            size={124}
            borderRadius={16}
            priority="high"
          />
          <WordHeadText word={word} translation={translation} />
          <AudioButton
            path={courseAudioAssetPath.vocab(slug)}
            autoPlay
            onPlayEnd={goOnWithExample}
            locale={locale}
            style={{ position: 'absolute', top: 0, right: 0 }}
          />
        </View>
      }
      footer={<FinishButton {...props} />}
    >
      {!!explanation && (
        <>
          <View style={{ flexDirection: 'row', gap: 8 }}>
            <View style={{ marginTop: 3 }}>
              <VelmarionIcon
                name="lightbulb"
                size={18}
                color={surface.mutedForeground}
                accessibilityLabel=""
              />
            </View>
            <View style={{ flex: 1 }}>
              <CardExplanation>{explanation}</CardExplanation>
            </View>
          </View>
          <SheetDivider />
        </>
      )}
      <Example
        word={word}
        locale={locale}
        levelTheme={levelTheme}
        audio={
          <AudioButton
            size="sm"
            path={courseV3VocabExampleAudioPath(word)}
            autoPlay={playsExample}
            onPlayEnd={() => setPlaysExample(false)}
            levelTheme={levelTheme}
            locale={locale}
          />
        }
      />
    </CardShell>
  );
}

export function WordHeadText({ word, translation }: { word: CourseV3VocabItem; translation: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flex: 1, gap: 2 }}>
      <View testID="vocab-word-thai-gutter" style={{ paddingRight: BUTTON_ROOM }}>
        {/* A word that is a little too wide would break within a syllable. */}
        <HeroThai fit text={word.thai} size="sm" minFontSize={28} testID="vocab-word-thai" />
      </View>
      <IpaText weight="500" textAlign="left" color={surface.mutedText}>
        {word.ipa}
      </IpaText>
      <Text style={{ fontSize: 20, fontWeight: '600', color: surface.text }}>{translation}</Text>
    </View>
  );
}

interface ExampleProps {
  word: CourseV3VocabItem;
  locale: LocaleV3;
  levelTheme: LevelColors;
  /** At its normal speed. */
  audio: ReactNode;
}

function Example({ word, locale, levelTheme, audio }: ExampleProps) {
  const { surface, isDark } = useAppTheme();
  const { thai, ipa, translations } = word.exampleSentence;
  const { accentText } = levelTheme;
  return (
    <View testID="course-v3-vocab-example" style={{ gap: 4 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Text style={{ flex: 1, fontSize: 13, fontWeight: '600', color: accentText }}>
          {locale === 'en' ? 'Example' : '例句'}
        </Text>
        {audio}
        <AudioButton
          size="sm"
          speed={SLOW_PLAYBACK_RATE}
          path={courseV3VocabExampleAudioPath(word)}
          levelTheme={levelTheme}
          locale={locale}
        />
      </View>
      <SelectableThaiText
        text={thai}
        fontSize={24}
        color={surface.text}
        weight={isDark ? 'regular' : 'medium'}
        textAlign="left"
        numberOfLines={0}
      />
      <IpaText textAlign="left" color={accentText}>
        {ipa}
      </IpaText>
      <Text style={{ fontSize: 16, color: surface.mutedText }}>{translations[locale]}</Text>
    </View>
  );
}
