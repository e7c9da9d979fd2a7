import { isValidElement, type ReactNode, useCallback, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import type { CourseV3Question } from '@/features/courseContent/cardTypes';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { useMeasuredSize } from '@/ui/layout/useMeasuredSize';

import { HeroThaiInlineContext } from '../frame/heroContexts';
import {
  COMPACT_HERO_PADDING,
  useAnswersBeside,
  useCompactPhoneQuestion,
  useCompactQuestion,
  useShortQuestion,
  useWideQuestionPane,
} from '../frame/questionLayout';
import { SessionHero } from '../frame/SessionHero';
import { flattenFragments } from './flattenFragments';
import { HeroAudio } from './HeroAudio';
import { QUESTION_HERO_MIN_HEIGHT } from './optionSizes';

const AUDIO_GAP = 16;

interface QuestionHeroProps {
  question: Pick<CourseV3Question, 'type' | 'question'>;
  locale: LocaleV3;
  withoutTitle?: boolean;
  withoutEyebrow?: boolean;
  /** The sound is all there is. */
  audioOnly?: boolean;
  /** Only as tall as its content. */
  fitContent?: boolean;
  compact?: boolean;
  /** At the end of the eyebrow's line. */
  eyebrowTrailing?: ReactNode;
  /** What the question is about. `HeroAudio` among it stands beside the rest where there is room. */
  children?: ReactNode;
}

export function QuestionHero({
  question,
  locale,
  withoutTitle = false,
  withoutEyebrow = false,
  audioOnly = false,
  fitContent = false,
  compact = false,
  eyebrowTrailing,
  children,
}: QuestionHeroProps) {
  const { fontScale } = useWindowDimensions();
  const isCompact = useCompactQuestion() || compact;
  const isShort = useShortQuestion();
  const isCompactPhone = useCompactPhoneQuestion();
  const hasOwnHeight = isCompact || fontScale > 1 || audioOnly || fitContent;
  return (
    <SessionHero
      eyebrow={withoutEyebrow ? undefined : chromeV3(locale).questionTypeLabels[question.type]}
      eyebrowTrailing={eyebrowTrailing}
      title={withoutTitle ? undefined : i18nPick(question.question, locale)}
      minHeight={hasOwnHeight ? undefined : QUESTION_HERO_MIN_HEIGHT}
      padding={isShort ? COMPACT_HERO_PADDING : undefined}
      compactType={isCompactPhone}
    >
      <Stimulus isCompact={isCompact}>{children}</Stimulus>
    </SessionHero>
  );
}

const isAudio = (node: ReactNode) => isValidElement(node) && node.type === HeroAudio;

/** The sound stands beside the rest on compact layouts, until a text says that it is too wide for that. */
function Stimulus({ isCompact, children }: { isCompact: boolean; children: ReactNode }) {
  const isWide = useWideQuestionPane();
  const isBeside = useAnswersBeside();
  const row = useMeasuredSize();
  const audio = useMeasuredSize();
  const [overflowing, setOverflowing] = useState(0);
  // Texts count themselves again whenever this is a new function.
  const reportOverflow = useCallback(
    (delta: 1 | -1) => setOverflowing((count) => Math.max(0, count + delta)),
    [],
  );

  const items = flattenFragments(children);
  if (items.length === 0) return null;
  const audioItems = items.filter(isAudio);
  const firstAudio = items.findIndex(isAudio);
  const leading = firstAudio < 0 ? items : items.slice(0, firstAudio);
  const trailing = firstAudio < 0 ? [] : items.slice(firstAudio).filter((item) => !isAudio(item));

  const canBeInline = isCompact && audioItems.length > 0 && audioItems.length < items.length;
  const isInline = canBeInline && overflowing === 0;
  const audioRoom = (audio.size?.width ?? 0) + AUDIO_GAP;
  const inlineWidth = row.size && audio.size ? row.size.width - audioRoom : 0;

  const audioBlock = audioItems.length > 0 && (
    <View
      key="audio"
      testID="question-hero-audio"
      onLayout={audio.onLayout}
      style={[
        { alignSelf: 'flex-start', gap: 12 },
        isInline && { position: 'absolute', right: 0, top: 0, bottom: 0, justifyContent: 'center' },
      ]}
    >
      {audioItems}
    </View>
  );
  return (
    <HeroThaiInlineContext
      // Beside its answers a question is narrower than on phones: Thai would break within words.
      value={canBeInline ? { inlineWidth, limitLines: !isWide, oneLine: isBeside, reportOverflow } : null}
    >
      <View
        testID={isInline ? 'question-hero-stimulus-row' : undefined}
        onLayout={row.onLayout}
        style={[
          { gap: isBeside ? 4 : 12 },
          isInline && {
            justifyContent: 'center',
            minHeight: audio.size?.height,
            paddingRight: audioRoom,
          },
        ]}
      >
        {leading}
        {audioBlock}
        {trailing}
      </View>
    </HeroThaiInlineContext>
  );
}
