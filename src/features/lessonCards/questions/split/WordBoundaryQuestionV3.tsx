import { Fragment, useEffect, useRef, useState } from 'react';
import { Animated, View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { HeroCaption } from '@/features/lessonKit/frame/HeroText';
import { useWideQuestionPane } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useWrongShake } from '@/features/lessonKit/questionKit/useWrongShake';
import { getThaiCharacterClusters } from '@/features/lessonKit/questions/thaiAnswers';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { useCourseV3ScrollControl } from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useFirstFocus } from '@/platform/focusInside/useFirstFocus';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { requireWord } from '../unitReferences';
import { GapHit } from './GapHit';
import { SplitResult } from './SplitResult';
import { splitByPositions, splitPositionsFromWords } from './wordSplit';

/** So many of its last clusters stay together: one alone on a second line looks like a word. */
const LEAST_ON_A_LINE = 3;
const GAP = 2;

type WordBoundaryProps = QuestionWidgetProps<'word_boundary'>;

/** Thai has no blanks between words: the learner cuts a text into its words. */
export function WordBoundaryQuestionV3(props: WordBoundaryProps) {
  return <WordBoundary key={props.question.boundary.correctSplit.join('')} {...props} />;
}

interface Verdict {
  isRight: boolean;
  pieces: string[];
}

function WordBoundary({ question, vocabIndex, locale, levelTheme, onAttempt, solved }: WordBoundaryProps) {
  const { correctSplit: words, meanings } = question.boundary;
  requireWord(vocabIndex, question, question.targetSlug, 'word_boundary targetSlug 未命中词汇池');
  const { surface } = useAppTheme();
  const texts = chromeV3(locale);
  const { runShake, shakeStyle } = useWrongShake();
  const [cuts, setCuts] = useState<ReadonlySet<number>>(new Set());
  // Only while the cuts are judged.
  const [verdict, setVerdict] = useState<Verdict | null>(null);
  const answerArea = useRef<View>(null);
  useNearestFocus(answerArea);

  const wholeText = words.join('');
  const clusters = getThaiCharacterClusters(wholeText);
  const neededCuts = Math.max(0, words.length - 1);
  const isCountRight = cuts.size === neededCuts;

  const toggleSlice = (gap: number) => {
    const next = new Set(cuts);
    if (!next.delete(gap)) next.add(gap);
    setCuts(next);
  };
  const handleCheck = () => {
    if (solved || !isCountRight) return;
    const pieces = splitByPositions(clusters, cuts);
    const isRight = pieces.length === words.length && pieces.every((piece, index) => piece === words[index]);
    setVerdict({ isRight, pieces });
    if (!isRight) runShake();
    onAttempt(isRight, pieces.join(' / '));
  };
  const handleRetry = () => {
    if (solved) return;
    setCuts(new Set());
    setVerdict(null);
  };

  const isWrong = verdict?.isRight === false;
  return (
    <>
      <QuestionBody
        hero={
          <QuestionHero question={question} locale={locale} audioOnly>
            <HeroCaption>{texts.wordBoundaryHint}</HeroCaption>
            <HeroAudio
              path={courseAudioAssetPath.inlinePhrase(wholeText)}
              locale={locale}
              label={texts.playQuestionAudio}
              autoPlay={!solved}
            />
          </QuestionHero>
        }
      >
        <View ref={answerArea} style={{ gap: 16 }}>
          <Animated.View
            style={[
              {
                flexDirection: 'row',
                flexWrap: 'wrap',
                alignItems: 'center',
                justifyContent: 'center',
                gap: GAP,
                padding: 16,
                borderRadius: 24,
                borderWidth: 1.5,
                borderColor: isWrong ? hexToRgba(surface.destructive, 0.6) : surface.border,
                backgroundColor: surface.cardBackground,
              },
              shakeStyle,
            ]}
          >
            <SlicedText
              clusters={clusters}
              cuts={cuts}
              correctCuts={splitPositionsFromWords(words)}
              isJudged={verdict !== null}
              locked={solved || verdict !== null}
              accent={levelTheme?.primary ?? surface.primaryAccent}
              labelOf={texts.sliceAria}
              onToggle={toggleSlice}
            />
          </Animated.View>
          {!verdict && !isCountRight && (
            <Text style={{ fontSize: 12, textAlign: 'center', color: surface.mutedText }}>
              {texts.slicedCount(cuts.size, neededCuts)}
            </Text>
          )}
          {verdict && <SplitResult {...verdict} words={words} glosses={meanings[locale]} locale={locale} />}
          {isWrong && <RetryButton onPress={handleRetry}>{texts.retry}</RetryButton>}
        </View>
      </QuestionBody>
      {!verdict && (
        <SessionFooter>
          <SubmitPressable
            onPress={handleCheck}
            disabled={solved || !isCountRight}
            levelTheme={levelTheme}
            label={texts.checkSlice}
            icon="check_circle"
          />
        </SessionFooter>
      )}
    </>
  );
}

/** Takes the place of the check button, also for the keyboard. */
function RetryButton({ onPress, children }: { onPress: () => void; children: string }) {
  const area = useRef<View>(null);
  useFirstFocus(area);
  // On small phones it comes below what is in sight.
  const scrollToEnd = useCourseV3ScrollControl();
  useEffect(() => afterTwoFrames(scrollToEnd), [scrollToEnd]);
  return (
    <View ref={area}>
      <SecondaryPressable size="lg" onPress={onPress} testID="course-v3-boundary-retry">
        {children}
      </SecondaryPressable>
    </View>
  );
}

interface SlicedTextProps {
  clusters: string[];
  cuts: ReadonlySet<number>;
  correctCuts: ReadonlySet<number>;
  isJudged: boolean;
  locked: boolean;
  accent: string;
  labelOf: (position: number) => string;
  onToggle: (gap: number) => void;
}

function SlicedText(props: SlicedTextProps) {
  const { clusters, cuts, correctCuts, isJudged, locked, accent, labelOf, onToggle } = props;
  const { surface, isDark } = useAppTheme();
  const isWide = useWideQuestionPane();
  const pieces = clusters.map((cluster, gap) => {
    const isCut = cuts.has(gap);
    const isMissed = isJudged && !isCut && correctCuts.has(gap);
    return (
      <Fragment key={gap}>
        <ThaiRNText
          style={{
            fontSize: 30,
            fontWeight: isDark ? '500' : '600',
            color: isMissed ? accent : surface.text,
          }}
        >
          {cluster}
        </ThaiRNText>
        {gap < clusters.length - 1 && (
          <GapHit
            index={gap}
            locked={locked}
            label={labelOf(gap + 1)}
            selected={isCut}
            showWrong={isJudged && isCut && !correctCuts.has(gap)}
            showActive={isCut || isMissed}
            danger={surface.destructive}
            accent={accent}
            borderColor={surface.border}
            wide={isWide}
            onPress={() => onToggle(gap)}
          />
        )}
      </Fragment>
    );
  });
  return (
    <>
      {pieces.slice(0, -LEAST_ON_A_LINE)}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: GAP }}>
        {pieces.slice(-LEAST_ON_A_LINE)}
      </View>
    </>
  );
}
