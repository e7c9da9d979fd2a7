import { StyleSheet, View } from 'react-native';

import { unitWords } from '@/features/course/unit/unitWords';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { CardShell } from '@/features/lessonKit/frame/CardShell';
import { useCardSplitFrame } from '@/features/lessonKit/frame/questionLayout';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_NUMBER_MAX_FONT_SCALE, displayTypography } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FinishButton } from './FinishButton';

/** Closes a milestone's review with what it went through. */
export function AiReportCard(props: CourseV3CardProps<'ai_report'>) {
  const { unit, locale } = props;
  const isSplit = useCardSplitFrame() !== null;
  const texts = chromeV3(locale);
  // A milestone has no words of its own: it reviews those of other units.
  const wordCount = unitWords(unit).length || unit.vocabulary.length;
  const rows = [
    [
      { label: texts.milestoneWordsReviewed, count: wordCount },
      { label: texts.milestonePhrasesPracticed, count: unit.practicalPhrases?.length ?? 0 },
    ],
    [
      { label: texts.milestoneSentencesCovered, count: unit.sentences?.length ?? 0 },
      { label: texts.milestoneSubLessonsCompleted, count: unit.subLessons.length },
    ],
  ];
  return (
    <CardShell
      kind="ai_report"
      locale={locale}
      hero={<Congratulation isLarge={isSplit}>{texts.milestoneReviewComplete}</Congratulation>}
      heroBottom={<Encouragement>{texts.milestoneEncouragement}</Encouragement>}
      footer={<FinishButton {...props} />}
    >
      <View testID="course-v3-milestone-stats" style={isSplit && { flexGrow: 1 }}>
        {rows.map((row, index) => (
          <CountRow key={index} counts={row} isFirst={index === 0} isLarge={isSplit} />
        ))}
      </View>
    </CardShell>
  );
}

function Congratulation({ isLarge, children }: { isLarge: boolean; children: string }) {
  const { on } = useTonal();
  const starSize = isLarge ? 96 : 48;
  return (
    <View style={{ gap: 8 }}>
      <Text
        aria-hidden
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={{ fontSize: starSize, lineHeight: starSize, color: on }}
      >
        ★
      </Text>
      <Text
        accessibilityRole="header"
        maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
        style={[isLarge ? displayTypography.page : displayTypography.title, { color: on }]}
      >
        {children}
      </Text>
    </View>
  );
}

function Encouragement({ children }: { children: string }) {
  const { on } = useTonal();
  return (
    <Text style={{ fontSize: 16, lineHeight: 24, color: hexToRgba(on, ON_ALPHA.label) }}>{children}</Text>
  );
}

interface CountRowProps {
  counts: { label: string; count: number }[];
  isFirst: boolean;
  /** Shares the sheet's height. */
  isLarge: boolean;
}

function CountRow({ counts, isFirst, isLarge }: CountRowProps) {
  const { surface } = useAppTheme();
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          borderBottomWidth: isFirst ? StyleSheet.hairlineWidth : 0,
          borderBottomColor: surface.border,
        },
        isLarge && { flexGrow: 1 },
      ]}
    >
      {counts.map(({ label, count }, index) => (
        <View
          key={label}
          style={{
            width: '50%',
            justifyContent: 'center',
            paddingVertical: 16,
            paddingLeft: index > 0 ? 20 : 0,
            paddingRight: 8,
            borderRightWidth: index > 0 ? 0 : StyleSheet.hairlineWidth,
            borderRightColor: surface.border,
          }}
        >
          <DisplayNumber value={count} size={isLarge ? 'md' : 'sm'} />
          <Text style={{ fontSize: 14, color: surface.mutedText }}>{label}</Text>
        </View>
      ))}
    </View>
  );
}
