import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import { ThaiTypingInput, useFitsKeyboard } from '@/features/exercises/typing/ThaiTypingInput';
import { HeroCaption, HeroIpa, HeroThai, HeroTitle } from '@/features/lessonKit/frame/HeroText';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionHero } from '@/features/lessonKit/questionKit/QuestionHero';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useWrongShake } from '@/features/lessonKit/questionKit/useWrongShake';
import { useQuestionDisplayPolicy } from '@/features/lessonKit/questions/displayPolicy';
import { checkWriteAnswer, normalizeThaiText } from '@/features/lessonKit/questions/thaiAnswers';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import {
  useCourseV3ScrollControl,
  useCourseV3ScrollToRevealBottom,
} from '@/features/lessonKit/runtime/runtimeContext';
import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { useUiStore } from '@/stores/uiStore';
import { useShortWindow } from '@/ui/layout/contentSize';
import { courseCardFillStyle } from '@/ui/rows/rowStyles';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { requireWord } from '../unitReferences';
import { KeyboardFitProbe } from './KeyboardFitProbe';

/** The learner types the Thai word for a meaning. */
export function MeaningToWritingQuestion({
  question,
  vocabIndex,
  locale,
  levelTheme,
  onAttempt,
  solved,
}: QuestionWidgetProps<'meaning_to_writing'>) {
  const { targetSlug, expected, targetIpa } = question;
  const message = 'meaning_to_writing targetSlug 未命中词汇池';
  const word = requireWord(vocabIndex, question, targetSlug, message);
  const policy = useQuestionDisplayPolicy();
  const texts = chromeV3(locale);
  const { surface } = useAppTheme();
  const { runShake, shakeStyle } = useWrongShake();
  const [value, setValue] = useState('');
  const [isInvalid, setInvalid] = useState(false);
  const [isKeyboardTight, setKeyboardTight] = useState(false);
  const isDocked = useUiStore((state) => state.thaiKeyboardDocked);
  const isWide = useWideQuestion();
  const isLow = !useFitsKeyboard();
  const isShort = useShortWindow();
  const inputCard = useInputInSight(isDocked);
  // The app's own keyboard leaves a phone little room.
  const isCompact = isDocked && !isWide;
  const typed = normalizeThaiText(value);
  const meaning = i18nPick(word.translations, locale);
  const showsMeaning = !policy || policy.showTranslation || solved;
  const labels = [
    // Who types in such a window has scrolled past the question.
    (isLow || (isCompact && isShort)) && showsMeaning && meaning,
    targetIpa && policy?.showIpa !== false && `IPA: ${targetIpa}`,
  ];

  const submit = () => {
    if (solved || !typed) return;
    const isRight = checkWriteAnswer(value, expected);
    setInvalid(!isRight);
    if (!isRight) runShake();
    onAttempt(isRight, value, typed);
  };

  return (
    <>
      <QuestionBody
        hero={
          <QuestionHero
            question={question}
            locale={locale}
            withoutTitle
            withoutEyebrow={isKeyboardTight || isCompact}
            compact={isCompact}
          >
            {showsMeaning && <HeroTitle>{meaning}</HeroTitle>}
            <HeroCaption>{i18nPick(question.question, locale)}</HeroCaption>
            {(policy?.showThaiHint || solved) && <HeroThai text={word.thai} size="md" fit />}
            {solved && <HeroIpa>{word.ipa}</HeroIpa>}
            <HeroAudio
              path={courseAudioAssetPath.vocab(targetSlug)}
              locale={locale}
              label={texts.playQuestionAudio}
              autoPlay
            />
          </QuestionHero>
        }
      >
        {isDocked && <KeyboardFitProbe onTightChange={setKeyboardTight} />}
        <View
          ref={inputCard}
          collapsable={false}
          testID="course-v3-meaning-writing-input-card"
          style={[courseCardFillStyle(surface, borderRadius.card), { padding: 20 }]}
        >
          <ThaiTypingInput
            context="writing"
            locale={locale}
            questionKey={question.id}
            compactKeyboard={isKeyboardTight}
            target={expected}
            value={value}
            onChange={(text) => {
              setValue(text);
              setInvalid(false);
            }}
            onSubmit={submit}
            disabled={solved}
            invalid={isInvalid}
            shakeStyle={shakeStyle}
            placeholder={texts.thaiTypingPlaceholder}
            label={labels.filter(Boolean).join(' · ') || undefined}
            testID="course-v3-meaning-writing-input"
            feedback={
              isInvalid && (
                <Text
                  testID="course-v3-meaning-writing-wrong"
                  style={{ fontSize: 14, textAlign: 'center', color: surface.destructive }}
                >
                  {texts.numberWrong}
                </Text>
              )
            }
          />
        </View>
      </QuestionBody>
      {!solved && (
        <SessionFooter>
          <SubmitPressable onPress={submit} disabled={!typed} levelTheme={levelTheme} label={texts.submit} />
        </SessionFooter>
      )}
    </>
  );
}

/** Scrolls the input above the docked keyboard each time that comes up. */
function useInputInSight(isDocked: boolean) {
  const inputCard = useRef<View>(null);
  const isWide = useWideQuestion();
  const scrollToEnd = useCourseV3ScrollControl();
  const revealBottom = useCourseV3ScrollToRevealBottom();
  const reveal = useEffectEvent(() => {
    if (!isWide) return revealBottom(inputCard.current);
    scrollToEnd();
  });
  useEffect(() => {
    if (!isDocked) return;
    let stopScrolling: (() => void) | undefined;
    const cancel = afterTwoFrames(() => {
      stopScrolling = reveal();
    });
    return () => {
      cancel();
      stopScrolling?.();
    };
  }, [isDocked]);
  return inputCard;
}
