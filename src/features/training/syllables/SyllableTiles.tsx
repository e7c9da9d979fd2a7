import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { useAnswersBeside, useWideQuestionPane } from '@/features/lessonKit/frame/questionLayout';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { IN_THAI } from '@/platform/textLanguage/textLanguage';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { splitThaiOrthographicUnits } from './orthographicUnits';
import { type Slices, withCutToggled, withLinkingToggled, withSilentToggled } from './slices';
import { LOW_UNIT_METRICS, syllableUnitMetrics } from './unitMetrics';

interface SyllableTilesProps {
  thai: string;
  slices: Slices;
  /** Null until the learner has answered. */
  isCorrect: boolean | null;
  onChange: (slices: Slices) => void;
}

/** The word's units side by side. Between them it can be cut; each can be marked silent, or as said once more. */
export function SyllableTiles({ thai, slices, isCorrect, onChange }: SyllableTilesProps) {
  const isWide = useWideQuestionPane();
  const [width, setWidth] = useState(0);
  const units = splitThaiOrthographicUnits(thai);
  const fullSize = useAnswersBeside() ? LOW_UNIT_METRICS : undefined;
  const metrics = syllableUnitMetrics(units.length, isWide ? 0 : width, fullSize);
  const isAnswered = isCorrect !== null;
  const tiles = units.map((unit, index) => (
    <View key={index} style={{ flexDirection: 'row' }}>
      <View style={{ alignItems: 'center', gap: 8 }}>
        <UnitTile
          testID={`syllable-unit-${index}`}
          unit={unit}
          metrics={metrics}
          isSilent={slices.silent.includes(index)}
          isCorrect={isCorrect}
          onPress={() => onChange(withSilentToggled(slices, index))}
        />
        {!isAnswered && (
          <LinkButton
            testID={`syllable-link-${index}`}
            label={`${unit}ะ`}
            isLinked={slices.linking.includes(index)}
            onPress={() => onChange(withLinkingToggled(slices, index))}
          />
        )}
      </View>
      {index < units.length - 1 && (
        <CutButton
          cut={index + 1}
          metrics={metrics}
          isCut={slices.cuts.includes(index + 1)}
          isAnswered={isAnswered}
          onPress={() => onChange(withCutToggled(slices, index + 1))}
        />
      )}
    </View>
  ));
  return (
    <View
      testID="syllable-unit-frame"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ width: '100%' }}
    >
      {isWide ? (
        <ScrollingRow frameWidth={width}>{tiles}</ScrollingRow>
      ) : (
        <View
          testID="syllable-unit-row"
          style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 8 }}
        >
          {tiles}
        </View>
      )}
    </View>
  );
}

type Metrics = ReturnType<typeof syllableUnitMetrics>;

interface UnitTileProps {
  unit: string;
  metrics: Metrics;
  isSilent: boolean;
  isCorrect: boolean | null;
  onPress: () => void;
  testID: string;
}

function UnitTile({ unit, metrics, isSilent, isCorrect, onPress, testID }: UnitTileProps) {
  const { surface, isDark } = useAppTheme();
  const { success, danger } = useStatusTonal();
  const verdict = isCorrect === null || isSilent ? null : isCorrect ? success : danger;
  const background = isSilent ? surface.pressedBackground : surface.appBackground;
  const color = isSilent ? surface.mutedText : surface.text;
  return (
    <BareButton
      testID={testID}
      {...chosenProps(isSilent)}
      disabled={isCorrect !== null}
      onPress={onPress}
      style={{
        minWidth: metrics.unitWidth,
        height: metrics.unitHeight,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        borderWidth: 1.5,
        borderColor: verdict?.container ?? (isSilent ? surface.borderStrong : surface.border),
        backgroundColor: verdict?.container ?? background,
      }}
    >
      <ThaiRNText
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={{
          fontSize: metrics.thaiSize,
          fontWeight: isDark ? '500' : '600',
          color: verdict?.on ?? color,
        }}
      >
        {thaiDisplayForm(unit)}
      </ThaiRNText>
      {isSilent && (
        <View
          style={{
            position: 'absolute',
            left: 8,
            right: 8,
            height: 2,
            borderRadius: 1,
            // Letters stand below the middle of their line.
            transform: [{ translateY: Math.round(metrics.thaiSize / 6) }],
            backgroundColor: surface.dangerText,
          }}
        />
      )}
    </BareButton>
  );
}

interface LinkButtonProps {
  label: string;
  isLinked: boolean;
  onPress: () => void;
  testID: string;
}

function LinkButton({ label, isLinked, onPress, testID }: LinkButtonProps) {
  const { surface, brandPrimary, brandPrimaryOnSurface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      {...IN_THAI}
      accessibilityLabel={label}
      {...chosenProps(isLinked)}
      hitSlop={{ top: 4, bottom: 8, left: 5, right: 5 }}
      onPress={onPress}
      style={{
        width: 26,
        height: 26,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 13,
        borderWidth: 1,
        borderColor: isLinked ? brandPrimary : surface.borderStrong,
        backgroundColor: isLinked ? brandPrimary : undefined,
      }}
    >
      <VelmarionIcon
        name={isLinked ? 'check' : 'add'}
        size={16}
        color={isLinked ? brandPrimaryOnSurface : surface.mutedText}
        accessibilityLabel=""
      />
    </BareButton>
  );
}

interface CutButtonProps {
  /** The unit that it stands before. */
  cut: number;
  metrics: Metrics;
  isCut: boolean;
  isAnswered: boolean;
  onPress: () => void;
}

function CutButton({ cut, metrics, isCut, isAnswered, onPress }: CutButtonProps) {
  const { surface, brandPrimary } = useAppTheme();
  const texts = chromeV3(useContentLocale());
  return (
    <BareButton
      testID={`syllable-cut-${cut}`}
      accessibilityLabel={texts.sliceAria(cut)}
      {...chosenProps(isCut)}
      disabled={isAnswered}
      onPress={onPress}
      style={{
        width: metrics.sliceWidth,
        height: metrics.unitHeight,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 6,
      }}
    >
      <View
        style={{
          width: 4,
          height: '70%',
          borderRadius: 2,
          backgroundColor: isCut ? brandPrimary : surface.border,
        }}
      />
    </BareButton>
  );
}

const ARROW_WIDTH = 28;
const ARROW_STEP = 120;

interface ScrollArrows {
  left: boolean;
  right: boolean;
}

/** Where more of the row can be reached. */
export function scrollArrows(frameWidth: number, contentWidth: number, offset: number): ScrollArrows {
  const canScroll = frameWidth > 0 && contentWidth > frameWidth + 2;
  return { left: canScroll && offset > 4, right: canScroll && offset < contentWidth - frameWidth - 4 };
}

/** One line, on which long words scroll. */
function ScrollingRow({ frameWidth, children }: { frameWidth: number; children: ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const [contentWidth, setContentWidth] = useState(0);
  const [offset, setOffset] = useState(0);
  const arrows = scrollArrows(frameWidth, contentWidth, offset);
  const scrollTo = (x: number) => scroll.current?.scrollTo({ x, animated: true });
  return (
    <View>
      <ScrollView
        ref={scroll}
        horizontal
        testID="syllable-unit-row"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        onContentSizeChange={setContentWidth}
        contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}
      >
        {children}
      </ScrollView>
      {arrows.left && <ScrollArrow side="left" onPress={() => scrollTo(Math.max(0, offset - ARROW_STEP))} />}
      {arrows.right && (
        <ScrollArrow
          side="right"
          onPress={() => scrollTo(Math.min(contentWidth - frameWidth, offset + ARROW_STEP))}
        />
      )}
    </View>
  );
}

function ScrollArrow({ side, onPress }: { side: 'left' | 'right'; onPress: () => void }) {
  const { surface } = useAppTheme();
  const place: ViewStyle = side === 'left' ? { left: 0 } : { right: 0 };
  return (
    <BareButton
      testID={`syllable-scroll-${side}`}
      // The keyboard reaches all tiles anyway.
      tabIndex={-1}
      aria-hidden
      onPress={onPress}
      style={{
        position: 'absolute',
        top: 0,
        bottom: 0,
        ...place,
        width: ARROW_WIDTH,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.cardBackground,
      }}
    >
      <VelmarionIcon name={`chevron_${side}`} size={24} color={surface.text} accessibilityLabel="" />
    </BareButton>
  );
}
