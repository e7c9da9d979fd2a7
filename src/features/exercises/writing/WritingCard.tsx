import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { courseV3WritingSoundAssetPath } from '@/features/courseContent/assets/audioPaths';
import { contractViolation } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { CardProgressCount, SoundRow } from '@/features/lessonKit/blocks/heroBlocks';
import { SampleBlock } from '@/features/lessonKit/blocks/SampleBlock';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';
import { useCardSplitFrame, useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { BareButton } from '@/ui/buttons/BareButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiSoundLabel } from '@/ui/thai/glyphRules';

import { StrokeDemo, StrokeGrid } from './StrokeGrid';
import { parseStrokeSvgNative } from './strokeSvg';

type WritingCardProps = Pick<CourseV3CardProps<'writing'>, 'card' | 'locale' | 'levelTheme' | 'onComplete'>;

/** Shows how letters are written. The learner goes on once each has been shown to its end. */
export function WritingCard({ card, locale, levelTheme, onComplete }: WritingCardProps) {
  const { characters } = card;
  if (characters.length === 0) {
    contractViolation('writing card characters 为空', { cardKind: card.kind });
  }
  const texts = chromeV3(locale);
  const isSplit = useCardSplitFrame() !== null;
  const isWide = useWideQuestion();
  const [index, setIndex] = useState(0);
  const [replays, setReplays] = useState(0);
  const [seen, setSeen] = useState<ReadonlySet<number>>(new Set());
  const hasSeenAll = characters.every((_, place) => seen.has(place));

  const { letter, sound, strokeSvg, sample } = characters[index];
  const strokes = parseStrokeSvgNative(strokeSvg);
  if (strokeSvg && !strokes) {
    contractViolation('writing card strokeSvg 解析失败', { letter, characterIndex: index });
  }

  const below = (
    <>
      <SampleBlock word={sample} locale={locale} levelTheme={levelTheme} />
      {characters.length > 1 && (
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <SecondaryPressable
            testID="course-v3-writing-previous"
            disabled={index === 0}
            onPress={() => setIndex(index - 1)}
          >
            {texts.previous}
          </SecondaryPressable>
          <CardProgressCount>{`${index + 1} / ${characters.length}`}</CardProgressCount>
          <SecondaryPressable
            testID="course-v3-writing-next"
            disabled={index === characters.length - 1}
            onPress={() => setIndex(index + 1)}
          >
            {texts.next}
          </SecondaryPressable>
        </View>
      )}
      <View style={!isWide && { marginTop: 'auto' }}>
        <ContinueButton levelTheme={levelTheme} disabled={!hasSeenAll} onPress={() => onComplete()}>
          {hasSeenAll ? texts.continue : texts.finishAfterAllChars}
        </ContinueButton>
      </View>
    </>
  );
  const shell = (
    <CardShell
      kind="writing"
      locale={locale}
      heroTop={
        <SoundRow
          thai={thaiSoundLabel(letter, sound.thai)}
          ipa={sound.ipa}
          trailing={
            // Each letter's button plays its own sound by itself.
            <AudioButton
              key={index}
              autoPlay
              path={courseV3WritingSoundAssetPath(letter, sound.thai)}
              locale={locale}
            />
          }
        />
      }
      hero={
        <SplitGridBox isSplit={isSplit}>
          {(size) => (
            <StrokeGrid size={size}>
              {strokes ? (
                <StrokeDemo
                  key={`${index}/${replays}`}
                  strokes={strokes}
                  label={texts.strokeDemoAria(letter)}
                  onFinished={() => setSeen((before) => new Set(before).add(index))}
                />
              ) : (
                <LoadingText>{texts.strokeLoading}</LoadingText>
              )}
            </StrokeGrid>
          )}
        </SplitGridBox>
      }
      heroBottom={
        strokes && <ReplayPill onPress={() => setReplays(replays + 1)}>{texts.replayStrokes}</ReplayPill>
      }
    >
      {isSplit && below}
    </CardShell>
  );
  if (isSplit) return shell;
  return (
    <View style={{ flexGrow: 1, gap: 16 }}>
      <View>{shell}</View>
      {below}
    </View>
  );
}

interface SplitGridBoxProps {
  isSplit: boolean;
  children: (size: number | undefined) => ReactNode;
}

/** In a pane of its own the grid takes whatever height is free. */
export function SplitGridBox({ isSplit, children }: SplitGridBoxProps) {
  const [size, setSize] = useState<number>();
  if (!isSplit) return children(undefined);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setSize(Math.floor(Math.min(layout.width, layout.height)))}
      style={{ flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0, justifyContent: 'center' }}
    >
      {children(size || undefined)}
    </View>
  );
}

function LoadingText({ children }: { children: string }) {
  const { on } = useTonal();
  return <Text style={{ fontSize: 14, color: on, opacity: 0.8 }}>{children}</Text>;
}

export function ReplayPill({ onPress, children }: { onPress: () => void; children: string }) {
  const { container, on } = useTonal();
  return (
    <BareButton
      testID="course-v3-writing-replay"
      onPress={onPress}
      style={({ pressed }) => ({
        alignSelf: 'flex-start',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        paddingHorizontal: 20,
        borderRadius: 999,
        backgroundColor: on,
        opacity: pressed ? 0.8 : 1,
      })}
    >
      <VelmarionIcon name="replay" size={18} color={container} accessibilityLabel="" />
      <Text style={{ fontSize: 16, fontWeight: '600', color: container }}>{children}</Text>
    </BareButton>
  );
}
