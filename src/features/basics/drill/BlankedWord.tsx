import { View, type ViewStyle } from 'react-native';

import { useAnswersBeside } from '@/features/lessonKit/frame/questionLayout';
import type { Size } from '@/ui/layout/useMeasuredSize';
import { appCardStateStyle, borderRadius } from '@/ui/surfaces/appCardStyle';
import { displayTypography } from '@/ui/text/displayTypography';
import { thaiLineBoxHeight, ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { FillQuestion } from './types';
import { type WordPiece, wordPieces } from './wordPieces';

/** Of the boxes, for letters of a size. */
function boxesOf({ fontSize, lineHeight }: { fontSize: number; lineHeight: number }) {
  const mark = { width: Math.round(0.56 * fontSize), height: Math.round(0.42 * fontSize) };
  return {
    letter: { width: fontSize, height: lineHeight, marginHorizontal: 4 },
    mark,
    /** From the middle of the line. */
    above: -(Math.round(0.23 * fontSize) + mark.height),
    below: Math.round(0.55 * fontSize),
  };
}

interface BlankedWordProps {
  question: FillQuestion;
  answered: boolean;
}

/** The word with a box for what is missing, until that is answered. */
export function BlankedWord({ question, answered }: BlankedWordProps) {
  const { surface } = useAppTheme();
  // On a phone lying on its side, what stands below a large letter would be out of sight.
  const size = useAnswersBeside() ? displayTypography.thaiSm : displayTypography.thaiLg;
  const { fontSize } = size;
  const boxes = boxesOf(size);
  const text = { fontSize, textAlign: 'center', color: surface.text } as const;
  const pieces = wordPieces(question);
  const hasBelow = pieces.some((piece) => piece.kind === 'cluster' && piece.below);
  // Stays with the whole word, so that nothing moves.
  const room = { paddingBottom: hasBelow ? Math.round(0.2 * fontSize) : 0 };
  if (answered) {
    return (
      <View style={room}>
        <ThaiRNText testID="basics-fill-word" style={text}>
          {question.word.thai}
        </ThaiRNText>
      </View>
    );
  }
  return (
    <View
      testID="basics-fill-word"
      role="img"
      accessibilityLabel={pieces.map(spoken).join('')}
      style={[
        { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
        { minHeight: thaiLineBoxHeight(fontSize, false) + room.paddingBottom },
        room,
      ]}
    >
      {pieces.map((piece, index) => (
        <View
          // Pieces never change places.
          key={index}
          testID={`basics-fill-piece-${index}`}
          style={{ alignItems: 'center', justifyContent: 'center' }}
        >
          {piece.kind === 'text' || piece.base !== null ? (
            // Thai texts bring room at their sides; here they are parts of one word.
            <ThaiRNText style={[text, { marginHorizontal: -Math.round(0.06 * fontSize) }]}>
              {piece.kind === 'text' ? piece.text : piece.base}
            </ThaiRNText>
          ) : (
            <Box testID="basics-fill-blank" style={boxes.letter} />
          )}
          {piece.kind === 'cluster' && piece.above && (
            <MarkBox testID="basics-fill-blank-above" size={boxes.mark} top={boxes.above} />
          )}
          {piece.kind === 'cluster' && piece.below && (
            <MarkBox testID="basics-fill-blank-below" size={boxes.mark} top={boxes.below} />
          )}
        </View>
      ))}
    </View>
  );
}

const spoken = (piece: WordPiece) => (piece.kind === 'text' ? piece.text : `${piece.base ?? ''}_`);

interface MarkBoxProps {
  size: Size;
  top: number;
  testID: string;
}

function MarkBox({ size, top, testID }: MarkBoxProps) {
  return (
    <Box
      testID={testID}
      style={{
        ...size,
        position: 'absolute',
        top: '50%',
        left: '50%',
        marginTop: top,
        marginLeft: -size.width / 2,
        pointerEvents: 'none',
      }}
    />
  );
}

function Box({ testID, style }: { testID: string; style: ViewStyle }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      style={[{ borderRadius: borderRadius.sm }, appCardStateStyle(surface, 'current'), style]}
    />
  );
}
