import { View, type ViewStyle } from 'react-native';

import { appCardStateStyle, borderRadius } from '@/ui/surfaces/appCardStyle';
import { displayTypography } from '@/ui/text/displayTypography';
import { thaiLineBoxHeight, ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { FillQuestion } from './types';
import { type WordPiece, wordPieces } from './wordPieces';

const { fontSize: SIZE, lineHeight: LINE } = displayTypography.thaiLg;
const MARK = { width: Math.round(0.56 * SIZE), height: Math.round(0.42 * SIZE) };
/** From the middle of the line. */
const ABOVE = -(Math.round(0.23 * SIZE) + MARK.height);
const BELOW = Math.round(0.55 * SIZE);
/** Thai texts bring room at their sides; here they are parts of one word. */
const CLOSE_UP = -Math.round(0.06 * SIZE);

interface BlankedWordProps {
  question: FillQuestion;
  answered: boolean;
}

/** The word with a box for what is missing, until that is answered. */
export function BlankedWord({ question, answered }: BlankedWordProps) {
  const { surface } = useAppTheme();
  const text = { fontSize: SIZE, textAlign: 'center', color: surface.text } as const;
  const pieces = wordPieces(question);
  const hasBelow = pieces.some((piece) => piece.kind === 'cluster' && piece.below);
  // Stays with the whole word, so that nothing moves.
  const room = { paddingBottom: hasBelow ? Math.round(0.2 * SIZE) : 0 };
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
        { minHeight: thaiLineBoxHeight(SIZE, false) + room.paddingBottom },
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
            <ThaiRNText style={[text, { marginHorizontal: CLOSE_UP }]}>
              {piece.kind === 'text' ? piece.text : piece.base}
            </ThaiRNText>
          ) : (
            <Box testID="basics-fill-blank" style={{ width: SIZE, height: LINE, marginHorizontal: 4 }} />
          )}
          {piece.kind === 'cluster' && piece.above && (
            <MarkBox testID="basics-fill-blank-above" top={ABOVE} />
          )}
          {piece.kind === 'cluster' && piece.below && (
            <MarkBox testID="basics-fill-blank-below" top={BELOW} />
          )}
        </View>
      ))}
    </View>
  );
}

const spoken = (piece: WordPiece) => (piece.kind === 'text' ? piece.text : `${piece.base ?? ''}_`);

function MarkBox({ testID, top }: { testID: string; top: number }) {
  return (
    <Box
      testID={testID}
      style={{
        ...MARK,
        position: 'absolute',
        top: '50%',
        left: '50%',
        marginTop: top,
        marginLeft: -MARK.width / 2,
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
