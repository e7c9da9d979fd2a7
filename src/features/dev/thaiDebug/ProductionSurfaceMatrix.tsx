/** Thai as the app's pages show it, each in a block of its own. */
import type { ReactNode } from 'react';
import { View, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '@/ui/text/Text';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { PALETTE } from '@/ui/theme/palette';
import { hexToRgba } from '@/ui/theme/strictColors';
import type { SurfaceTokens } from '@/ui/theme/surfaceTokens';

import { OptionTiles } from './OptionTiles';
import { GREETING, LOANWORD, SURFACE_COVERAGE_CHECKLIST } from './samples';

interface SurfaceProps {
  surface: SurfaceTokens;
  isDark: boolean;
}

const WRAP: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap' };
const CENTERED: ViewStyle = { alignItems: 'center', justifyContent: 'center' };
const CENTERED_BOLD: TextStyle = { fontWeight: '700', textAlign: 'center' };
const SHORT_TEXT = 2;

export function DebugSurfaceTitle({ title }: { title: string }) {
  return (
    <Text
      style={{
        fontSize: 10,
        lineHeight: 14,
        fontWeight: '700',
        textTransform: 'uppercase',
        color: PALETTE.HEX_767676,
      }}
    >
      {title}
    </Text>
  );
}

export function ProductionSurfaceMatrix({ surface, isDark }: SurfaceProps) {
  const blocks: Record<string, ReactNode> = {
    'Coverage checklist': <Checklist surface={surface} />,
    'Question card title': <QuestionTitle surface={surface} />,
    'Course / vocabulary hero': <CourseHero surface={surface} />,
    'Selection options': <OptionTiles />,
    'Syllable chips': <SyllableChips surface={surface} isDark={isDark} />,
    'Matching cards': <MatchingCards surface={surface} />,
    'Feedback compact row': <FeedbackRows surface={surface} />,
    'Dictionary/list row': <DictionaryRow surface={surface} />,
    'Tutor bubble / multiline': <TutorBubble surface={surface} />,
    'Conversation prompt / tool chips': <TopicChips surface={surface} />,
    'Proficiency grid cells': <GridCells surface={surface} isDark={isDark} />,
    'Cap / gallery compact cards': <GalleryCards surface={surface} />,
  };
  return (
    <View style={{ gap: 16 }}>
      {Object.entries(blocks).map(([title, content]) => (
        <View key={title} style={{ gap: 8 }}>
          <DebugSurfaceTitle title={title} />
          {content}
        </View>
      ))}
    </View>
  );
}

type BlockProps = Pick<SurfaceProps, 'surface'>;

const box = (surface: SurfaceTokens, borderRadius: number, padding: number): ViewStyle => ({
  padding,
  borderRadius,
  backgroundColor: surface.secondary,
});
const muted = (surface: SurfaceTokens, fontSize: number): TextStyle => ({
  fontSize,
  color: surface.mutedText,
});

function Checklist({ surface }: BlockProps) {
  return (
    <View style={box(surface, 14, 14)}>
      {SURFACE_COVERAGE_CHECKLIST.map((entry) => (
        <Text key={entry} style={[muted(surface, 11), { lineHeight: 18 }]}>{`✓ ${entry}`}</Text>
      ))}
    </View>
  );
}

function QuestionTitle({ surface }: BlockProps) {
  return (
    <View style={[box(surface, 16, 16), CENTERED]}>
      <SelectableThaiText
        text={`ใจดี ${GREETING}ครับ ${LOANWORD}ภาษาไทย`}
        fontSize={28}
        weight="bold"
        color={surface.text}
        textAlign="center"
        numberOfLines={0}
        style={{ maxWidth: 280 }}
      />
      <Text style={muted(surface, 12)}>Long, selectable, centered, multiline.</Text>
    </View>
  );
}

function CourseHero({ surface }: BlockProps) {
  return (
    <View style={[box(surface, 18, 16), CENTERED, { gap: 8 }]}>
      <SelectableThaiText
        text={LOANWORD}
        fontSize={40}
        weight="bold"
        color={surface.text}
        textAlign="center"
        numberOfLines={1}
      />
      <ThaiRNText style={[muted(surface, 18), { textAlign: 'center' }]}>กุ้ง ฐาน ใจ ไม่</ThaiRNText>
    </View>
  );
}

const greenTint = (isDark: boolean) => hexToRgba(PALETTE.HEX_22C55E, isDark ? 0.24 : 0.12);

function SyllableChips({ surface, isDark }: SurfaceProps) {
  return (
    <View style={[WRAP, { gap: 8 }]}>
      {['โปร', 'โม', 'ชั่น', 'กุ้ง', 'ปู่', 'ฐ'].map((syllable) => (
        <View
          key={syllable}
          style={[
            CENTERED,
            {
              minHeight: 54,
              minWidth: 58,
              paddingHorizontal: 12,
              paddingVertical: 8,
              borderRadius: 14,
              borderWidth: 1,
              borderColor: hexToRgba(PALETTE.HEX_22C55E, isDark ? 0.6 : 0.35),
              backgroundColor: greenTint(isDark),
            },
          ]}
        >
          <ThaiRNText
            style={{
              fontSize: syllable.length <= SHORT_TEXT ? 24 : 20,
              fontWeight: '700',
              color: surface.text,
            }}
          >
            {syllable}
          </ThaiRNText>
        </View>
      ))}
    </View>
  );
}

function MatchingCards({ surface }: BlockProps) {
  return (
    <View style={{ flexDirection: 'row', gap: 10 }}>
      {[GREETING, 'ขอบคุณ'].map((word) => (
        <View key={word} style={[box(surface, 16, 12), CENTERED, { flex: 1, minHeight: 86 }]}>
          <ThaiRNText style={[CENTERED_BOLD, { fontSize: 24, color: surface.text }]}>{word}</ThaiRNText>
          <Text style={muted(surface, 11)}>match card</Text>
        </View>
      ))}
    </View>
  );
}

function FeedbackRows({ surface }: BlockProps) {
  const rows = [
    { label: 'Your answer', answer: 'ฐ', color: PALETTE.HEX_DC2626 },
    { label: 'Correct answer', answer: 'ฐาน', color: PALETTE.HEX_16A34A },
  ];
  return (
    <View style={{ gap: 8 }}>
      {rows.map(({ label, answer, color }) => (
        <View
          key={label}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            minHeight: 46,
            paddingHorizontal: 12,
            paddingVertical: 8,
            borderRadius: 12,
            backgroundColor: surface.secondary,
          }}
        >
          <Text style={[muted(surface, 11), { width: 108 }]}>{label}</Text>
          <ThaiRNText preserveLineHeight style={{ fontSize: 22, lineHeight: 32, fontWeight: '700', color }}>
            {answer}
          </ThaiRNText>
        </View>
      ))}
    </View>
  );
}

function DictionaryRow({ surface }: BlockProps) {
  return (
    <View style={box(surface, 16, 14)}>
      <ThaiRNText style={{ fontSize: 26, fontWeight: '700', color: surface.text }}>{LOANWORD}</ThaiRNText>
      <Text style={muted(surface, 12)}>bproo-moo-chân · 促销；优惠活动</Text>
      <ThaiRNText style={[muted(surface, 16), { marginTop: 8 }]}>ร้านนี้มี{LOANWORD}ใหม่</ThaiRNText>
    </View>
  );
}

function TutorBubble({ surface }: BlockProps) {
  return (
    <View style={[box(surface, 20, 14), { alignSelf: 'flex-start', maxWidth: 310 }]}>
      <SelectableThaiText
        text={`ลองพูดว่า “${GREETING}” อีกครั้งนะ`}
        fontSize={18}
        color={surface.text}
        numberOfLines={0}
        style={{ maxWidth: 280 }}
      />
    </View>
  );
}

function TopicChips({ surface }: BlockProps) {
  return (
    <View style={[WRAP, { gap: 8 }]}>
      {['สั่งกาแฟ', 'ถามทาง', 'ขอเมนู', LOANWORD].map((topic) => (
        <View
          key={topic}
          style={[
            CENTERED,
            {
              minHeight: 40,
              maxWidth: 148,
              paddingHorizontal: 12,
              paddingVertical: 6,
              borderRadius: 999,
              borderWidth: 1,
              borderColor: surface.border,
              backgroundColor: surface.secondary,
            },
          ]}
        >
          <ThaiRNText style={{ fontSize: 14, fontWeight: '600', textAlign: 'center', color: surface.text }}>
            {topic}
          </ThaiRNText>
        </View>
      ))}
    </View>
  );
}

function GridCells({ surface, isDark }: SurfaceProps) {
  return (
    <View style={[WRAP, { gap: 8 }]}>
      {['ก', 'ข', 'ฐ', 'ญ', 'ฝ', 'ฬ', 'ใ', 'โ'].map((letter) => (
        <View
          key={letter}
          style={[CENTERED, { width: 46, height: 46, borderRadius: 12, backgroundColor: greenTint(isDark) }]}
        >
          <ThaiRNText
            preserveLineHeight
            style={{ fontSize: 18, lineHeight: 28, fontWeight: '700', color: surface.text }}
          >
            {letter}
          </ThaiRNText>
        </View>
      ))}
    </View>
  );
}

function GalleryCards({ surface }: BlockProps) {
  return (
    <View style={[WRAP, { gap: 10 }]}>
      {['หมู', 'กุ้ง', 'ฐ', LOANWORD].map((word) => {
        const isShort = word.length <= SHORT_TEXT;
        return (
          <View
            key={word}
            style={[
              box(surface, 14, 10),
              CENTERED,
              {
                width: '48%',
                flexGrow: 1,
                flexShrink: 1,
                minHeight: 72,
                borderWidth: 1,
                borderColor: surface.border,
              },
            ]}
          >
            <ThaiRNText
              preserveLineHeight={isShort}
              style={[
                CENTERED_BOLD,
                { color: surface.text },
                isShort ? { fontSize: 20, lineHeight: 30 } : { fontSize: 17 },
              ]}
            >
              {word}
            </ThaiRNText>
          </View>
        );
      })}
    </View>
  );
}
