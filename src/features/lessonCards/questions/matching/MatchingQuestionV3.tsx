import { View } from 'react-native';

import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { useCompactPhoneQuestion, useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { useCourseV3Runtime } from '@/features/lessonKit/runtime/runtimeContext';
import { failureText } from '@/platform/failures';
import { Picture } from '@/platform/picture/Picture';
import { captureError } from '@/services/telemetry';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { DISPLAY_NUMBER_MAX_FONT_SCALE } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';

import { type MatchCellState, MatchItemPressable } from './MatchCell';
import {
  hydrateMatchingItem,
  matchingAudioPath,
  type MatchingItem,
  meaningSizeBesidePicture,
} from './matchingItem';
import { MatchThaiColumn } from './MatchThaiColumn';
import { useMatching } from './useMatching';

const GAP = 8;

/** The learner pairs Thai words with their meanings. */
export function MatchingQuestionV3(props: QuestionWidgetProps<'matching'>) {
  return <Matching key={props.question.id} {...props} />;
}

function Matching({ question, vocabIndex, locale, onAttempt, solved }: QuestionWidgetProps<'matching'>) {
  const playPairAudio = usePairAudio();
  const items = question.items.map((item, index) => hydrateMatchingItem(item, index, vocabIndex, locale));
  const { rows, matchedCount, hasTried, handleSelect, stateOf } = useMatching({
    items,
    solved,
    onThaiTapped: playPairAudio,
    onWrongPair: (thai, meaning) => onAttempt(false, `${thai.thai} → ${meaning.meaning}`),
    onAllMatched: () => onAttempt(true),
  });
  return (
    <QuestionBody
      phoneFit={!solved && !hasTried}
      hero={
        <QuestionHero
          question={question}
          locale={locale}
          fitContent
          eyebrowTrailing={
            <MatchingProgress>
              {chromeV3(locale).matchingProgress(matchedCount, items.length)}
            </MatchingProgress>
          }
        />
      }
    >
      <View style={{ gap: GAP }}>
        {rows.map(({ thai, meaning }) => {
          const thaiState = stateOf('thai', thai.id);
          const meaningState = stateOf('meaning', meaning.id);
          return (
            <View key={thai.id} style={{ flexDirection: 'row', gap: GAP }}>
              <MatchItemPressable
                state={thaiState}
                solved={solved}
                onPress={() => handleSelect('thai', thai.id)}
                testID={`course-v3-match-thai-${thai.id}`}
              >
                {(color) => <MatchThaiColumn item={thai} state={thaiState} color={color} />}
              </MatchItemPressable>
              <MatchItemPressable
                state={meaningState}
                solved={solved}
                onPress={() => handleSelect('meaning', meaning.id)}
                testID={`course-v3-match-meaning-${meaning.id}`}
              >
                {(color) => <Meaning item={meaning} state={meaningState} color={color} />}
              </MatchItemPressable>
            </View>
          );
        })}
      </View>
    </QuestionBody>
  );
}

/** Nobody waits for the recording, and a tap works without it too. */
function usePairAudio() {
  const { playAudio } = useCourseV3Runtime();
  return (item: MatchingItem) => {
    const path = matchingAudioPath(item);
    playAudio?.(path).catch((error: unknown) => {
      const message = `course-v3: matching audio failed (${path}): ${failureText(error)}`;
      captureError(new Error(message), 'runtime', { path });
    });
  };
}

export function MatchingProgress({ children }: { children: string }) {
  const { on } = useTonal();
  return (
    <Text
      testID="course-v3-match-progress"
      aria-live="polite"
      maxFontSizeMultiplier={DISPLAY_NUMBER_MAX_FONT_SCALE}
      style={{ fontSize: 15, fontWeight: '600', fontVariant: ['tabular-nums'], color: on }}
    >
      {children}
    </Text>
  );
}

interface MeaningProps {
  item: MatchingItem;
  state: MatchCellState;
  color: string;
}

function Meaning({ item, state, color }: MeaningProps) {
  const isCompactPhone = useCompactPhoneQuestion();
  const isWide = useWideQuestion();
  const pictureSize = isCompactPhone ? 32 : 40;
  const size = isCompactPhone ? 16 : 20;
  const fontSize = item.imageUrl && !isWide ? meaningSizeBesidePicture(item.meaning, size) : size;
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        {!!item.imageUrl && (
          <Picture
            uri={item.imageUrl}
            accessibilityLabel=""
            style={{ width: pictureSize, height: pictureSize, borderRadius: 8 }}
          />
        )}
        <Text style={{ flexShrink: 1, fontSize, fontWeight: '500', color }}>{item.meaning}</Text>
      </View>
      {(state.isMatched || state.isWrong) && (
        <View style={{ position: 'absolute', top: 8, right: 8 }}>
          <VelmarionIcon
            name={state.isWrong ? 'cancel' : 'check_circle'}
            size={18}
            color={color}
            accessibilityLabel=""
          />
        </View>
      )}
    </>
  );
}
