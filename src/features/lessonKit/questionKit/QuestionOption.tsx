import { type ReactNode, use, useEffect, useState } from 'react';
import { type GestureResponderEvent, type TextStyle, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { Picture } from '@/platform/picture/Picture';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { partTestID } from '@/ui/layout/testIds';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { ThaiSingleLineMeasure, useFitSingleLineFontSize } from '@/ui/thai/fitSingleLine';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useAnswersBeside, useCompactPhoneQuestion, useCompactQuestion } from '../frame/questionLayout';
import { OptionGridContext } from './OptionGrid';
import {
  QUESTION_OPTION_BORDER_WIDTH,
  QUESTION_OPTION_MIN_HEIGHT,
  QUESTION_OPTION_RADIUS,
  QUESTION_OPTION_REPLY_THAI_SIZE,
  QUESTION_OPTION_THAI_COMPACT_SIZE,
  QUESTION_OPTION_THAI_SIZE,
  WIDE_OPTION_MIN_HEIGHT,
} from './optionSizes';

const TYPE = { plain: 20, replyThai: QUESTION_OPTION_REPLY_THAI_SIZE, smallestThai: 24 };
/** Beside the question rows are dear. */
const TYPE_BESIDE = { plain: 17, replyThai: 20, smallestThai: 20 };
const useType = () => (useAnswersBeside() ? TYPE_BESIDE : TYPE);

const SINGLE_COLUMN_MIN_HEIGHT = 56;
const COMPACT_REPLY_MIN_HEIGHT = 60;
const SMALLEST_PLAIN_SIZE = 12;
/** A word this long may be wider than its tile. It can't be broken, as Chinese can. */
const LONG_WORD = /[a-z]{10,}/i;
const ICON_SIZE = 18;
/** Of the text below a picture. */
const LABEL_SIZE = 14;
/** Between the text and the icon that says how the answer was. */
const ICON_GAP = 6;

interface QuestionOptionProps {
  text: string;
  /** Below the text. */
  subText?: string;
  /** Gets the colour that the option's text has now. */
  footer?: (color: string) => ReactNode;
  imageUrl?: string;
  /** Without it the picture is as wide as the option. */
  imageSize?: number;
  isSelected: boolean;
  isCorrect: boolean;
  isChecked: boolean;
  disabled?: boolean;
  onPress: (event: GestureResponderEvent) => void;
  /** The text is Thai. */
  thaiFont?: boolean;
  thaiSize?: number;
  /** The text is a transcription. */
  ipaFont?: boolean;
  /** A reply in a conversation begins at the left. */
  variant?: 'default' | 'reply';
  testID?: string;
}

interface Look {
  background: string;
  border: string;
  text: string;
  icon?: VelmarionIconName;
  faded?: boolean;
}

function useLook({ isSelected, isCorrect, isChecked }: QuestionOptionProps): Look {
  const { surface } = useAppTheme();
  const { success, danger } = useStatusTonal();
  const plain: Look = { background: surface.cardBackground, border: surface.border, text: surface.text };
  if (!isChecked) return isSelected ? { ...plain, border: surface.primary } : plain;
  if (isCorrect) {
    return {
      background: success.container,
      border: success.container,
      text: success.on,
      icon: 'check_circle',
    };
  }
  if (isSelected) {
    return { background: danger.container, border: danger.container, text: danger.on, icon: 'cancel' };
  }
  return { ...plain, text: surface.mutedText, faded: true };
}

/** An answer to choose. */
export function QuestionOption(props: QuestionOptionProps) {
  const { text, subText, footer, imageUrl, imageSize, isSelected, isChecked, testID } = props;
  const { surface } = useAppTheme();
  const look = useLook(props);
  const minHeight = useMinHeight(props);
  const isCompact = useCompactQuestion();
  const isBeside = useAnswersBeside();
  const isInGrid = use(OptionGridContext) !== null;
  const [isPressed, setPressed] = useState(false);
  const isReply = props.variant === 'reply';
  const isDisabled = props.disabled === true || isChecked;
  const hasImage = !!imageUrl;
  const isPlain = !props.thaiFont && !props.ipaFont && !hasImage && !isReply;
  const longWord = LONG_WORD.exec(text)?.[0];
  const frame: ViewStyle = {
    minHeight,
    flexGrow: isInGrid ? 1 : undefined,
    justifyContent: 'center',
    alignItems: isReply ? 'flex-start' : 'center',
    gap: hasImage ? 8 : 4,
    padding: hasImage ? 10 : 16,
    borderRadius: QUESTION_OPTION_RADIUS,
    borderWidth: QUESTION_OPTION_BORDER_WIDTH,
    borderColor: look.border,
    backgroundColor: look.background,
    opacity: look.faded ? 0.5 : isPressed && !isChecked ? 0.85 : 1,
  };
  if (isCompact && !hasImage) frame.paddingVertical = isBeside && isReply ? 4 : 8;
  if (isBeside) frame.paddingHorizontal = isReply ? 12 : 8;
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      {...chosenProps(isSelected)}
      disabled={isDisabled}
      onPress={props.onPress}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      style={frame}
    >
      {hasImage && (
        <Picture
          uri={imageUrl}
          accessibilityLabel={text}
          style={{ borderRadius: 16, width: imageSize ?? '100%', aspectRatio: 1 }}
        />
      )}
      {props.thaiFont && !isReply ? (
        <FittedThai {...props} look={look} />
      ) : isPlain && longWord ? (
        <FittedWord text={text} word={longWord} look={look} />
      ) : (
        <TextRow look={look} isReply={isReply}>
          <PlainText {...props} color={look.text} />
        </TextRow>
      )}
      {!!subText && (
        <Text
          style={{
            fontSize: isReply ? 14 : 13,
            textAlign: isReply ? 'left' : 'center',
            color: look.icon ? look.text : surface.mutedText,
          }}
        >
          {subText}
        </Text>
      )}
      {footer?.(look.text)}
    </PointerRowPressable>
  );
}

function useMinHeight({ thaiFont, variant, imageUrl }: QuestionOptionProps): number {
  const isSingleColumn = use(OptionGridContext)?.isSingleColumn === true;
  const isCompactPhone = useCompactPhoneQuestion();
  const isCompact = useCompactQuestion();
  const isReply = variant === 'reply';
  if (thaiFont && !isReply && !imageUrl && isCompactPhone && isSingleColumn) return SINGLE_COLUMN_MIN_HEIGHT;
  if (!isCompact) return QUESTION_OPTION_MIN_HEIGHT;
  return isReply ? COMPACT_REPLY_MIN_HEIGHT : WIDE_OPTION_MIN_HEIGHT;
}

interface TextRowProps {
  look: Look;
  isReply?: boolean;
  children: ReactNode;
}

function TextRow({ look, isReply = false, children }: TextRowProps) {
  return (
    <View
      style={{
        maxWidth: '100%',
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: isReply ? 'flex-start' : 'center',
        gap: ICON_GAP,
      }}
    >
      {children}
      <StatusIcon look={look} />
    </View>
  );
}

function StatusIcon({ look: { icon, text } }: { look: Look }) {
  const { t } = useTranslation('study');
  if (!icon) return null;
  return (
    <VelmarionIcon
      name={icon}
      size={ICON_SIZE}
      color={text}
      accessibilityLabel={t(icon === 'check_circle' ? 'feedback.correctAnswer' : 'feedback.yourAnswer')}
      style={{ flexShrink: 0 }}
    />
  );
}

function useThaiWeight(): TextStyle['fontWeight'] {
  return useAppTheme().isDark ? '500' : '600';
}

function PlainText(props: QuestionOptionProps & { color: string }) {
  const { text, thaiFont, ipaFont, variant, imageUrl, color } = props;
  const type = useType();
  const fontWeight = useThaiWeight();
  const textAlign = variant === 'reply' ? 'left' : 'center';
  const shared: TextStyle = { flexShrink: 1, textAlign, color };
  if (thaiFont) {
    const fontSize = imageUrl ? LABEL_SIZE : type.replyThai;
    return <ThaiRNText style={[shared, { fontSize, fontWeight }]}>{text}</ThaiRNText>;
  }
  if (imageUrl) return <Text style={[shared, { fontSize: LABEL_SIZE }]}>{text}</Text>;
  if (ipaFont) return <Text style={[shared, { fontFamily: 'GentiumPlus', fontSize: 24 }]}>{text}</Text>;
  return <Text style={[shared, { fontSize: type.plain, fontWeight: '700' }]}>{text}</Text>;
}

/** Shrinks until its longest word fits. */
function FittedWord({ text, word, look }: { text: string; word: string; look: Look }) {
  const { plain } = useType();
  const line = useFitSingleLineFontSize(word, plain, SMALLEST_PLAIN_SIZE);
  const { fontSize } = look.icon ? line.fitTo(line.availableWidth - ICON_SIZE - ICON_GAP) : line;
  const type = { fontSize, fontWeight: '700' } as const;
  return (
    <View onLayout={line.onAvailableLayout} style={{ alignSelf: 'stretch', alignItems: 'center' }}>
      <TextRow look={look}>
        <Text style={[type, { flexShrink: 1, textAlign: 'center', color: look.text }]}>{text}</Text>
      </TextRow>
      <ThaiSingleLineMeasure
        plain
        text={word}
        onLayout={line.onNaturalLayout}
        style={[type, { fontSize: plain }]}
      />
    </View>
  );
}

function useThaiBaseSize({ thaiSize, imageUrl }: QuestionOptionProps): number {
  const isCompactPhone = useCompactPhoneQuestion();
  if (imageUrl) return LABEL_SIZE;
  if (thaiSize !== undefined) return thaiSize;
  return isCompactPhone ? QUESTION_OPTION_THAI_COMPACT_SIZE : QUESTION_OPTION_THAI_SIZE;
}

/** Shrinks to stay on one line, and tells the grid when even that isn't enough. */
function FittedThai({ look, ...props }: QuestionOptionProps & { look: Look }) {
  const { text, testID, thaiSize } = props;
  const { smallestThai } = useType();
  const base = useThaiBaseSize(props);
  const fontWeight = useThaiWeight();
  const isSingleColumn = use(OptionGridContext)?.isSingleColumn === true;
  // One below the other, they need the height.
  const isSmall = useCompactPhoneQuestion() && isSingleColumn && thaiSize === undefined;
  const line = useFitSingleLineFontSize(text, base, Math.min(smallestThai, base));
  // The icon's room counts from the start, or checking the answer could rearrange the options.
  const besideIcon = line.fitTo(line.availableWidth - ICON_SIZE - ICON_GAP);
  const fitted = look.icon ? besideIcon : line;
  const fontSize = isSmall ? Math.min(fitted.fontSize, smallestThai) : fitted.fontSize;
  useColumnOverflow(line);

  return (
    <View
      testID={partTestID(testID, '-row')}
      onLayout={line.onAvailableLayout}
      style={{
        alignSelf: 'stretch',
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: ICON_GAP,
      }}
    >
      <ThaiSingleLineMeasure
        text={text}
        testID={partTestID(testID, '-measure')}
        onLayout={line.onNaturalLayout}
        style={{ fontSize: base, fontWeight }}
      />
      <ThaiRNText
        testID={partTestID(testID, '-thai')}
        numberOfLines={besideIcon.overflowsAtMin ? undefined : 1}
        style={{ flexShrink: 1, textAlign: 'center', fontSize, fontWeight, color: look.text }}
      >
        {text}
      </ThaiRNText>
      <StatusIcon look={look} />
    </View>
  );
}

/**
 * Tells the grid while a text doesn't fit its column. It may fit once its own font has arrived or the phone was turned,
 * so the column's width counts also while the options stand below each other.
 */
function useColumnOverflow({ availableWidth, fitTo }: ReturnType<typeof useFitSingleLineFontSize>): void {
  const grid = use(OptionGridContext);
  const isSingleColumn = grid?.isSingleColumn === true;
  const { width: windowWidth } = useWindowSize();
  const [column, setColumn] = useState({ width: 0, windowWidth: 0 });
  if (!isSingleColumn && (column.width !== availableWidth || column.windowWidth !== windowWidth)) {
    setColumn({ width: availableWidth, windowWidth });
  }
  const overflows =
    column.windowWidth === windowWidth && fitTo(column.width - ICON_SIZE - ICON_GAP).overflowsAtMin;
  const reportOverflow = grid?.reportOverflow;
  useEffect(() => {
    if (overflows) return reportOverflow?.();
  }, [overflows, reportOverflow]);
}
