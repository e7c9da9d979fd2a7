import { View, type ViewStyle } from 'react-native';

import {
  useAnswersBeside,
  useCompactPhoneQuestion,
  useWideQuestion,
} from '@/features/lessonKit/frame/questionLayout';
import { QUESTION_OPTION_THAI_COMPACT_SIZE } from '@/features/lessonKit/questionKit/optionSizes';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { MatchCellState } from './MatchCell';
import type { MatchingItem } from './matchingItem';

const THAI_SIZE = 30;
/** Where the pairs stand beside their question. */
const THAI_SIZE_BESIDE = 22;
const SMALLEST_THAI_SIZE = 20;

/** Reaches into the room that the Thai line keeps for vowels below it. */
const FOOT_ROW: ViewStyle = {
  marginTop: -8,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: 4,
};

interface MatchThaiColumnProps {
  item: MatchingItem;
  state: MatchCellState;
  /** Of the cell's text. */
  color: string;
}

/** A Thai word with its reading, and the mark that it can be heard. */
export function MatchThaiColumn({ item, state, color }: MatchThaiColumnProps) {
  const isBeside = useAnswersBeside();
  const isWide = useWideQuestion();
  const isCompactPhone = useCompactPhoneQuestion();
  const well = <IconWell state={state} color={color} />;
  const ipa = <CellIpa item={item} state={state} color={color} />;
  if (isWide) {
    return (
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        {/* Where both don't fit a line, the reading goes below the word: cut off, it would say nothing. */}
        <View
          style={{ flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 }}
        >
          <View style={{ flexShrink: 0, maxWidth: '100%', marginBottom: isBeside ? -6 : 0 }}>
            <ThaiWord text={item.thai} color={color} fontSize={isBeside ? THAI_SIZE_BESIDE : THAI_SIZE} />
          </View>
          {ipa}
        </View>
        {well}
      </View>
    );
  }
  if (isCompactPhone) {
    return (
      <View>
        <FittedWord text={item.thai} color={color} base={QUESTION_OPTION_THAI_COMPACT_SIZE} />
        <View style={FOOT_ROW}>
          <View style={{ flexShrink: 1 }}>{ipa}</View>
          {well}
        </View>
      </View>
    );
  }
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <View style={{ flex: 1 }}>
        <FittedWord text={item.thai} color={color} base={THAI_SIZE} />
        {ipa}
      </View>
      {well}
    </View>
  );
}

interface ThaiWordProps {
  text: string;
  color: string;
  fontSize: number;
  numberOfLines?: number;
}

function ThaiWord({ text, color, fontSize, numberOfLines }: ThaiWordProps) {
  const { isDark } = useAppTheme();
  return (
    <ThaiRNText
      numberOfLines={numberOfLines}
      style={{ flexShrink: 1, fontSize, fontWeight: isDark ? '500' : '600', color }}
    >
      {text}
    </ThaiRNText>
  );
}

function FittedWord({ text, color, base }: { text: string; color: string; base: number }) {
  const { isDark } = useAppTheme();
  const line = useFitSingleLineFontSize(text, base, SMALLEST_THAI_SIZE);
  return (
    <View onLayout={line.onAvailableLayout}>
      <ThaiSingleLineMeasure
        text={text}
        onLayout={line.onNaturalLayout}
        style={{ fontSize: base, fontWeight: isDark ? '500' : '600' }}
      />
      <ThaiWord
        text={text}
        color={color}
        fontSize={line.fontSize}
        numberOfLines={line.overflowsAtMin ? undefined : 1}
      />
    </View>
  );
}

const isTinted = ({ isMatched, isWrong }: MatchCellState) => isMatched || isWrong;

function CellIpa({ item, state, color }: MatchThaiColumnProps) {
  const { surface } = useAppTheme();
  const isWide = useWideQuestion();
  return (
    <IpaText
      fontSize={12}
      textAlign="left"
      numberOfLines={isWide ? 1 : undefined}
      color={isTinted(state) ? color : surface.mutedText}
      style={{ flexShrink: 1 }}
    >
      {item.ipa}
    </IpaText>
  );
}

function IconWell({ state, color }: { state: MatchCellState; color: string }) {
  const { surface } = useAppTheme();
  const isCompactPhone = useCompactPhoneQuestion();
  const size = isCompactPhone ? 24 : 36;
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: isTinted(state) ? hexToRgba(color, 0.12) : surface.muted,
      }}
    >
      <VelmarionIcon
        name={state.isMatched ? 'check' : 'volume_up'}
        size={isCompactPhone ? 14 : 18}
        color={isTinted(state) ? color : surface.mutedText}
        accessibilityLabel=""
      />
    </View>
  );
}
