import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3, SpokenTextV3 } from '@/features/courseContent/types';
import { CardProgressCount } from '@/features/lessonKit/blocks/heroBlocks';
import { CardExplanation } from '@/features/lessonKit/blocks/sheetBlocks';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { HeroIpa } from '@/features/lessonKit/frame/HeroText';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { isPlaybackRefused } from '@/platform/audioPlayer/playbackRefused';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { failureText } from '@/platform/failures';
import { audioService } from '@/services/audio/audioService';
import { captureError } from '@/services/telemetry';
import { BareButton } from '@/ui/buttons/BareButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIDES = ['left', 'right'] as const;
type Side = (typeof SIDES)[number];
type Contrast = Record<Side, SpokenTextV3>;

const FIRST_WORD_DELAY_MS = 300;
const BETWEEN_WORDS_MS = 800;

/** Pairs of words that differ in one sound. */
export function ContrastDrillCard({
  card,
  locale,
  levelTheme,
  onComplete,
}: CourseV3CardProps<'contrast_drill'>) {
  const { title, contrasts } = card;
  const texts = chromeV3(locale);
  const [index, setIndex] = useState(0);
  const [selected, setSelected] = useState<Side | null>(null);
  const contrast = contrasts.at(index);
  const isLast = index >= contrasts.length - 1;
  usePlayPair(contrast);

  const show = (next: number) => {
    setIndex(next);
    setSelected(null);
  };
  return (
    <CardShell
      kind="contrast_drill"
      locale={locale}
      heroTitle={title[locale]}
      hero={
        <View style={{ gap: 12 }}>
          {contrasts.length > 1 && (
            <CardProgressCount>{`${index + 1} / ${contrasts.length}`}</CardProgressCount>
          )}
          {contrast && (
            <View key={index} style={{ flexDirection: 'row', gap: 12 }}>
              {SIDES.map((side) => (
                <ContrastSide
                  key={side}
                  testID={`contrast-side-${side}`}
                  word={contrast[side]}
                  locale={locale}
                  isSelected={side === selected}
                  onPress={() => setSelected(side === selected ? null : side)}
                />
              ))}
            </View>
          )}
        </View>
      }
      footer={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          {index > 0 && (
            <SecondaryPressable size="lg" testID="contrast-drill-prev" onPress={() => show(index - 1)}>
              {texts.previousGroup}
            </SecondaryPressable>
          )}
          <View style={{ flex: 1 }}>
            <ContinueButton levelTheme={levelTheme} onPress={() => (isLast ? onComplete() : show(index + 1))}>
              {isLast ? texts.continue : texts.nextGroup}
            </ContinueButton>
          </View>
        </View>
      }
    >
      <CardExplanation>{contrast?.explanation[locale]}</CardExplanation>
    </CardShell>
  );
}

/** Plays the two words one after the other, whenever another pair is shown, unless the learner plays one meanwhile. */
function usePlayPair(contrast: Contrast | undefined) {
  const { playAudio } = useCourseV3Runtime();
  const canPlay = playAudio !== undefined;

  const playWord = useEffectEvent(async (side: Side, signal: AbortSignal) => {
    const { thai } = contrast![side];
    try {
      await playAudio?.(courseAudioAssetPath.inlinePhrase(thai));
    } catch (error) {
      if (signal.aborted || isPlaybackRefused(error)) return;
      const message = `course-v3: contrast drill autoplay failed (${side} ${thai}): ${failureText(error)}`;
      captureError(new Error(message), 'runtime', { thai, side });
    }
  });

  useEffect(() => {
    if (!contrast || !canPlay) return;
    const left = new AbortController();
    let timer = setTimeout(async () => {
      await playWord('left', left.signal);
      if (left.signal.aborted || audioService.isPlaybackInProgress()) return;
      timer = setTimeout(() => {
        if (!audioService.isPlaybackInProgress()) void playWord('right', left.signal);
      }, BETWEEN_WORDS_MS);
    }, FIRST_WORD_DELAY_MS);
    return () => {
      left.abort();
      clearTimeout(timer);
    };
  }, [contrast, canPlay]);
}

interface ContrastSideProps {
  word: SpokenTextV3;
  locale: LocaleV3;
  isSelected: boolean;
  onPress: () => void;
  testID: string;
}

function ContrastSide({ word, locale, isSelected, onPress, testID }: ContrastSideProps) {
  const { isDark } = useAppTheme();
  const { on } = useTonal();
  const [isPressed, setPressed] = useState(false);
  const { thai, ipa, translations } = word;
  return (
    <View
      testID={testID}
      style={{
        flex: 1,
        gap: 12,
        padding: 12,
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: isSelected ? on : 'transparent',
        backgroundColor: hexToRgba(on, isPressed ? ON_ALPHA.pressed : ON_ALPHA.cell),
      }}
    >
      <BareButton
        {...chosenProps(isSelected)}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={{ flexGrow: 1, borderRadius: 12 }}
      >
        <ThaiRNText
          style={{
            ...displayTypography.thaiMd,
            marginLeft: -5,
            fontWeight: isDark ? '500' : '600',
            color: on,
          }}
        >
          {thai}
        </ThaiRNText>
        <HeroIpa>{ipa}</HeroIpa>
        <Text style={{ fontSize: 14, color: on }}>{translations[locale]}</Text>
      </BareButton>
      <AudioButton
        path={courseAudioAssetPath.inlinePhrase(thai)}
        locale={locale}
        label={`${thai} ${chromeV3(locale).playAudio}`}
      />
    </View>
  );
}
