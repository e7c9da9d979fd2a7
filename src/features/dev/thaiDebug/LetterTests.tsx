/** Words and single letters in boxes. */
import { Text as PlatformText, View, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { THAI_FONT_FAMILY } from '@/ui/thai/thaiFontStore';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { codePointLabel, displayThaiLetter } from './displayThaiLetter';
import { THAI_MARK_GROUPS } from './samples';
import { TestCard } from './TestCard';

const WRAP: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 };
const CENTERED: ViewStyle = { alignItems: 'center', overflow: 'visible' };

const BLOCK_WORDS = ['ใจ', 'ไป', 'โต', 'ดี', 'ใหม่'];
const RAISED: ViewStyle = {
  elevation: 2,
  shadowColor: PALETTE.HEX_000000,
  shadowOffset: { width: 0, height: 2 },
  shadowOpacity: 0.15,
  shadowRadius: 4,
};
const PLAIN_WORD: TextStyle = {
  fontFamily: THAI_FONT_FAMILY.standard.regular,
  fontSize: 18,
  fontWeight: '500',
  includeFontPadding: true,
  textAlignVertical: 'center',
};

interface BlockRow {
  caption: string;
  block: ViewStyle;
  color: string;
  tint: string;
  /** Without the wrapper. */
  isPlain?: boolean;
}

const BLOCK_ROWS: BlockRow[] = [
  {
    caption: '5a. Rounded + elevation (production)',
    block: { borderRadius: 12, ...RAISED },
    color: PALETTE.HEX_2563EB,
    tint: PALETTE.HEX_EFF6FF,
  },
  {
    caption: '5b. Rounded, no elevation',
    block: { borderRadius: 12 },
    color: PALETTE.HEX_16A34A,
    tint: PALETTE.HEX_F0FDF4,
  },
  {
    caption: '5c. Plain rectangle',
    block: {},
    color: PALETTE.HEX_B45309,
    tint: PALETTE.HEX_FFFBEB,
  },
  {
    caption: '5d. Same container, plain platform text',
    block: { borderRadius: 12 },
    color: PALETTE.HEX_7C3AED,
    tint: PALETTE.HEX_F5F3FF,
    isPlain: true,
  },
];

const CELL_TEXTS = ['ใ', 'จ', 'ด', 'ี', 'โ', 'ไ', 'สวั', 'กุ้', 'ป่', 'ชั่', 'ำ'];

export function LetterTests() {
  return (
    <>
      <TestCard
        number={5}
        title="Word block containers (real scenario)"
        desc="Word blocks of a word-boundary card: rounded corners and elevation."
      >
        <View style={{ gap: 16 }}>
          {BLOCK_ROWS.map((row) => (
            <WordBlocks key={row.caption} {...row} />
          ))}
        </View>
      </TestCard>
      <TestCard
        number={6}
        title="Individual letter cells"
        desc="Single Thai characters in small containers — tests combining chars + tall vowels."
      >
        <View style={WRAP}>
          {CELL_TEXTS.map((text) => (
            <View
              key={text}
              style={[
                CENTERED,
                {
                  minWidth: 40,
                  paddingHorizontal: 8,
                  paddingVertical: 12,
                  borderRadius: 8,
                  backgroundColor: PALETTE.HEX_EFF6FF,
                },
              ]}
            >
              <ThaiRNText className="text-[15px] font-semibold" style={{ color: PALETTE.HEX_2563EB }}>
                {displayThaiLetter(text)}
              </ThaiRNText>
              <Text style={{ fontSize: 8, lineHeight: 12, color: PALETTE.HEX_6B7280 }}>
                {codePointLabel(text)}
              </Text>
            </View>
          ))}
        </View>
      </TestCard>
      <TestCard
        number={7}
        title="All Thai vowels & tone marks"
        desc="Raw character vs displayThaiLetter: combining characters must stand on a dotted circle. The badge marks those that need one."
      >
        <MarkGroups />
      </TestCard>
    </>
  );
}

function WordBlocks({ caption, block, color, tint, isPlain }: BlockRow) {
  const { surface } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <Text style={{ fontSize: 11, lineHeight: 16, color: surface.mutedText }}>{caption}</Text>
      <View style={[WRAP, { gap: 12 }]}>
        {BLOCK_WORDS.map((word) => (
          <View
            key={word}
            style={[
              CENTERED,
              {
                justifyContent: 'center',
                minWidth: 56,
                paddingTop: 14,
                paddingHorizontal: 14,
                paddingBottom: 12,
                borderWidth: 2,
                borderColor: color,
                backgroundColor: tint,
              },
              block,
            ]}
          >
            {isPlain ? (
              <PlatformText style={[PLAIN_WORD, { color }]}>{word}</PlatformText>
            ) : (
              <ThaiRNText className="text-lg font-medium" style={{ color }}>
                {word}
              </ThaiRNText>
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

function MarkGroups() {
  return (
    <View style={{ gap: 16 }}>
      {THAI_MARK_GROUPS.map(({ title, color, tint, entries }) => (
        <View key={title} style={{ gap: 8 }}>
          <Text style={{ fontSize: 11, lineHeight: 20, fontWeight: '700', color }}>{title}</Text>
          <View style={WRAP}>
            {entries.map(([mark, name]) => (
              <MarkCell key={mark} mark={mark} name={name} color={color} tint={tint} />
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

interface MarkCellProps {
  mark: string;
  name: string;
  color: string;
  tint: string;
}

function MarkCell({ mark, name, color, tint }: MarkCellProps) {
  const shown = displayThaiLetter(mark);
  const isCombining = shown !== mark;
  const small = { fontSize: 7, lineHeight: 11, color: PALETTE.HEX_6B7280 };
  return (
    <View
      style={[
        CENTERED,
        {
          minWidth: 56,
          paddingTop: 10,
          paddingHorizontal: 6,
          paddingBottom: 6,
          borderRadius: 8,
          borderWidth: isCombining ? 2 : 1,
          borderColor: isCombining ? color : PALETTE.HEX_E5E7EB,
          backgroundColor: tint,
        },
      ]}
    >
      <ThaiRNText style={{ fontSize: 24, color }}>{shown}</ThaiRNText>
      <Text style={small}>{name}</Text>
      <Text style={small}>{codePointLabel(mark)}</Text>
      {isCombining && (
        <View style={{ marginTop: 4, paddingHorizontal: 4, borderRadius: 4, backgroundColor: color }}>
          <Text style={{ fontSize: 7, lineHeight: 11, fontWeight: '700', color: PALETTE.HEX_FFFFFF }}>
            COMBINING
          </Text>
        </View>
      )}
    </View>
  );
}
