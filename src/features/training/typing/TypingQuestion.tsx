import { type ReactNode, Suspense, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';

import { useContentLocale } from '@/features/courseContent/useContentLocale';
import { ThaiTypingInput } from '@/features/exercises/typing/ThaiTypingInput';
import { compareThaiInput, isTypingComplete } from '@/features/exercises/typing/typedClusters';
import { useWideQuestion } from '@/features/lessonKit/frame/questionLayout';
import { SessionFooter } from '@/features/lessonKit/frame/sessionFooter';
import { QuestionPanes } from '@/features/lessonKit/questionKit/QuestionPanes';
import { SubmitPressable } from '@/features/lessonKit/questionKit/SubmitPressable';
import { useWebEnterKey } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useUiStore } from '@/stores/uiStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';
import { useKeyboardBottomInset } from '@/ui/layout/keyboardInsets';
import { FOCUSED_INPUT_MARGIN, scrollToRevealBottom } from '@/ui/layout/stepScrolling';
import { Hairline } from '@/ui/surfaces/Hairline';
import { TonalSurface, useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useShownSound } from '../question/useShownSound';
import { TrainingQuestionShell } from '../session/TrainingQuestionShell';
import type { TypingSentence } from './types';
import type { TypingPageProps } from './TypingTrainingScreen';

/** After the last key of a whole sentence. */
const AUTO_SUBMIT_MS = 300;
const SOUND_DELAY_MS = 300;
/** Who ends a sentence with Enter may do so after it was judged by itself: that must not hide the mistakes. */
const MISTAKES_SEEN_MS = 1000;
const BOTTOM_PADDING = { typing: 28, judged: 16 };

/** One sentence to type. */
export function TypingQuestion({ state, actions }: TypingPageProps) {
  const { t } = useTranslation('training');
  const locale = useContentLocale();
  const isWide = useWideQuestion();
  const { insets } = useKeyboardBottomInset();
  const { sentences, currentIndex, input, results } = state;
  const sentence = sentences[currentIndex];
  const result = results.at(currentIndex);
  const clusters = compareThaiInput(sentence.thai, input);
  const isComplete = isTypingComplete(clusters) && input !== '';
  const isWrong = result !== undefined && clusters.some(({ status }) => status === 'incorrect');

  const submit = () => {
    dismissKeyboard();
    actions.submit();
  };
  const submitSoon = useEffectEvent(submit);
  useEffect(() => {
    if (!isComplete || result) return;
    const timer = setTimeout(() => submitSoon(), AUTO_SUBMIT_MS);
    return () => clearTimeout(timer);
  }, [isComplete, input, result]);

  const scroll = useInputInSight({ isTyping: !result, hasInput: input.trim() !== '' });
  const next = result && (
    <NextButton
      isAllCorrect={result.isAllCorrect}
      isLast={currentIndex + 1 === sentences.length}
      onPress={actions.goOn}
    />
  );
  const submitButton = (
    <SubmitPressable
      icon="check"
      testID="typing-training-submit"
      label={t('typingTraining.submit')}
      disabled={input.trim() === ''}
      onPress={submit}
    />
  );
  return (
    <View testID="typing-training-screen" style={{ flex: 1, paddingRight: isWide ? insets.right : 0 }}>
      <TrainingQuestionShell
        questionKey={`${currentIndex}-${sentence.id}`}
        questionType="typing"
        onSkip={
          result
            ? undefined
            : () => {
                dismissKeyboard();
                actions.skip();
              }
        }
        phoneContentStyle={{
          paddingTop: 16,
          paddingBottom: result ? BOTTOM_PADDING.judged : BOTTOM_PADDING.typing,
        }}
        scrollRef={scroll.scrollRef}
        contentRef={scroll.contentRef}
        onScrollLayout={scroll.reveal}
        onContentSizeChange={scroll.onContentSizeChange}
        after={!isWide && next && <NextBar>{next}</NextBar>}
      >
        <QuestionPanes hero={<SentenceCard sentence={sentence} />}>
          <View>
            <View
              ref={scroll.inputRef}
              collapsable={false}
              testID="typing-training-input-area"
              onLayout={scroll.reveal}
              style={{ paddingBottom: FOCUSED_INPUT_MARGIN }}
            >
              <ThaiTypingInput
                context="typing"
                locale={locale}
                questionKey={sentence.id}
                target={sentence.thai}
                value={input}
                onChange={actions.type}
                onSubmit={() => isComplete && submit()}
                disabled={result !== undefined}
                invalid={isWrong}
                placeholder={sentence.meaning}
                testID="typing-training-input"
              />
            </View>
            <Suspense>{result && <Solution sentence={sentence} isWrong={isWrong} />}</Suspense>
          </View>
        </QuestionPanes>
        {(isWide || !result) && <SessionFooter>{next ?? submitButton}</SessionFooter>}
      </TrainingQuestionShell>
    </View>
  );
}

/** Keeps the typed text above the app's own keyboard, and shows what comes below it once it is judged. */
function useInputInSight({ isTyping, hasInput }: { isTyping: boolean; hasInput: boolean }) {
  const scrollRef = useRef<ScrollView>(null);
  const contentRef = useRef<View>(null);
  const inputRef = useRef<View>(null);
  const isDocked = useUiStore((state) => state.thaiKeyboardDocked);
  const showsEnd = useRef(false);

  const scrollToInput = () => {
    const area = { scrollView: scrollRef.current, content: contentRef.current };
    return scrollToRevealBottom(area, inputRef.current);
  };
  const reveal = () => {
    if (isDocked && isTyping) scrollToInput();
  };
  const revealNow = useEffectEvent(scrollToInput);
  useEffect(() => {
    if (isTyping && (isDocked || hasInput)) return revealNow();
  }, [isDocked, isTyping, hasInput]);
  useEffect(() => {
    showsEnd.current = !isTyping;
  }, [isTyping]);
  return {
    scrollRef,
    contentRef,
    inputRef,
    reveal,
    onContentSizeChange() {
      if (!showsEnd.current) return;
      showsEnd.current = false;
      scrollRef.current?.scrollToEnd({ animated: true });
    },
  };
}

function SentenceCard({ sentence }: { sentence: TypingSentence }) {
  const { thai, meaning, context, audioUrl } = sentence;
  const { t } = useTranslation('training');
  const { surface } = useAppTheme();
  const { say, isPlaying } = useShownSound(audioUrl ? { thai, audioUrl } : null, SOUND_DELAY_MS);
  return (
    <TonalSurface neutral style={{ flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 }}>
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <SelectableThaiText
          testID="typing-training-sentence"
          text={thai}
          fontSize={30}
          weight="semibold"
          color={surface.text}
          numberOfLines={0}
        />
        <Text style={{ fontSize: 15, color: surface.mutedText }}>{meaning}</Text>
        {!!context && <Text style={{ fontSize: 14, color: surface.mutedText }}>{context}</Text>}
      </View>
      <AudioPlayButton
        ink
        size="xs"
        testID="question-play"
        text={thai}
        accessibilityLabel={t('common.playPronunciation')}
        isPlayingOverride={isPlaying}
        disabledOverride={!audioUrl}
        onPressOverride={say}
      />
    </TonalSurface>
  );
}

function Solution({ sentence, isWrong }: { sentence: TypingSentence; isWrong: boolean }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  const verdict = isWrong ? t('a11y.answerWrong', { answer: sentence.thai }) : t('a11y.answerCorrect');
  useEffect(() => announce(verdict), [verdict]);
  // The app's keyboard has gone, and the focus with it.
  const area = useRef<View>(null);
  useContentFocus(area);
  return (
    <View ref={area} style={{ gap: 12 }}>
      <IpaText fontSize={14} color={surface.mutedText}>
        {sentence.ipa}
      </IpaText>
      {isWrong && (
        <TonalSurface tonal="success" testID="typing-training-correct" style={{ padding: 16, gap: 4 }}>
          <RightSentence>{sentence.thai}</RightSentence>
        </TonalSurface>
      )}
    </View>
  );
}

function RightSentence({ children }: { children: string }) {
  const { t } = useTranslation('training');
  const { on } = useTonal();
  return (
    <>
      <Text style={{ fontSize: 13, fontWeight: '600', color: on }}>{t('typingTraining.correctAnswer')}</Text>
      <ThaiRNText style={{ fontSize: 24, fontWeight: '600', color: on }}>{children}</ThaiRNText>
    </>
  );
}

interface NextButtonProps {
  isAllCorrect: boolean;
  isLast: boolean;
  onPress: () => void;
}

function NextButton({ isAllCorrect, isLast, onPress }: NextButtonProps) {
  const { t } = useTranslation('training');
  const [shownAt] = useState(() => Date.now());
  useWebEnterKey(() => {
    if (isAllCorrect || Date.now() - shownAt > MISTAKES_SEEN_MS) onPress();
  }, true);
  return (
    <PrimaryButton
      tone={isAllCorrect ? 'primary' : 'destructive'}
      trailingIcon="arrow_forward"
      testID="typing-training-next"
      onPress={() => onPress()}
    >
      {t(isLast ? 'typingTraining.viewResults' : 'typingTraining.next')}
    </PrimaryButton>
  );
}

function NextBar({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={{ backgroundColor: surface.appBackground }}>
      <Hairline />
      <View style={{ paddingTop: 12, paddingHorizontal: 16, paddingBottom: Math.max(bottom, 12) + 24 }}>
        {children}
      </View>
    </View>
  );
}
