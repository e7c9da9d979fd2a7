import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { courseAudioAssetPath, courseV3DialogueAudioPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3ChoiceOption } from '@/features/courseContent/cardTypes';
import { contractViolation, i18nPick, requireEntity } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { HeroCaption, HeroIpa } from '@/features/lessonKit/frame/HeroText';
import type { LevelColors } from '@/features/lessonKit/frame/levelColors';
import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { QuestionLayout } from '@/features/lessonKit/questionKit/QuestionLayout';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import type { QuestionWidgetProps } from '@/features/lessonKit/questions/types';
import { ON_ALPHA, useTonal } from '@/ui/surfaces/TonalSurface';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { withMeaning } from '../answerFacts';
import { requireWord } from '../unitReferences';

type ReplySource = Pick<QuestionWidgetProps<'dialogue_reply'>, 'question' | 'vocabIndex' | 'locale'>;

const wordOf = (slug: string, { question, vocabIndex }: ReplySource) =>
  requireWord(vocabIndex, question, slug, 'dialogue_reply 选项 slug 未命中词汇池');

export function replyThai(option: CourseV3ChoiceOption, source: ReplySource): string {
  if (option.slug !== undefined) return wordOf(option.slug, source).thai;
  if (option.thai) return option.thai;
  return contractViolation('dialogue_reply inline 选项缺 thai（回应本身是泰语）', {
    questionId: source.question.id,
    optionId: option.id,
  });
}

export function replyMeaning(option: CourseV3ChoiceOption, source: ReplySource): string {
  const texts = option.slug === undefined ? option.text : wordOf(option.slug, source).translations;
  return i18nPick(texts, source.locale);
}

export const replyLabel = (option: CourseV3ChoiceOption, source: ReplySource) =>
  withMeaning(replyThai(option, source), replyMeaning(option, source));

/** Somebody says a line, and the learner picks what to answer. */
export function DialogueReplyQuestion({
  question,
  vocabIndex,
  locale,
  levelTheme,
  onAttempt,
  solved,
}: QuestionWidgetProps<'dialogue_reply'>) {
  const { stimulus, options } = question;
  const source = { question, vocabIndex, locale };
  const correct = requireEntity(
    options.find(({ isCorrect }) => isCorrect),
    'dialogue_reply 无正确选项',
    { questionId: question.id },
  );
  const [selectedId, setSelectedId] = useState<string>();
  const selected = options.find(({ id }) => id === selectedId);

  const select = ({ id }: CourseV3ChoiceOption) => {
    if (!solved) setSelectedId(id);
  };
  useWebNumberKeys(options.length, (index) => select(options[index]), !solved);

  const handleCheck = () => {
    if (!solved && selected) onAttempt(selected.isCorrect, replyLabel(selected, source), selected.id);
  };

  return (
    <QuestionLayout
      question={question}
      locale={locale}
      levelTheme={levelTheme}
      questionCard={
        <StimulusBubble
          thai={stimulus.thai}
          ipa={stimulus.ipa}
          translation={i18nPick(stimulus.translations, locale)}
          audio={
            <AudioButton
              size="md"
              path={courseV3DialogueAudioPath(stimulus.thai, stimulus.speaker)}
              locale={locale}
              label={chromeV3(locale).playQuestionAudio}
              autoPlay
              testID="course-v3-reply-stimulus-audio"
            />
          }
        />
      }
      options={
        <OptionGrid layout="full">
          {options.map((option) => (
            <QuestionOption
              key={option.id}
              text={thaiDisplayForm(replyThai(option, source))}
              subText={replyMeaning(option, source)}
              thaiFont
              variant="reply"
              isSelected={option === selected}
              isCorrect={option.isCorrect}
              isChecked={solved}
              onPress={() => select(option)}
              testID={`course-v3-option-${option.id}`}
            />
          ))}
        </OptionGrid>
      }
      extraContent={
        solved && (
          <AnswerBubble
            thai={replyThai(correct, source)}
            autoPlay={selected?.isCorrect === true}
            locale={locale}
            levelTheme={levelTheme}
          />
        )
      }
      isChecked={solved}
      onCheck={handleCheck}
      checkDisabled={!selected}
    />
  );
}

interface StimulusBubbleProps {
  thai: string;
  ipa: string;
  translation: string;
  audio: ReactNode;
}

export function StimulusBubble({ thai, ipa, translation, audio }: StimulusBubbleProps) {
  const { on } = useTonal();
  const { isDark } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 10 }}>
      <View
        testID="course-v3-reply-stimulus"
        style={{
          flexShrink: 1,
          gap: 4,
          padding: 16,
          borderRadius: 24,
          borderBottomLeftRadius: 4,
          backgroundColor: hexToRgba(on, ON_ALPHA.cell),
        }}
      >
        <ThaiRNText
          preserveLineHeight
          style={{ fontSize: 24, lineHeight: 34.8, fontWeight: isDark ? '400' : '500', color: on }}
        >
          {thaiDisplayForm(thai)}
        </ThaiRNText>
        <HeroIpa>{ipa}</HeroIpa>
        <HeroCaption>{translation}</HeroCaption>
      </View>
      {audio}
    </View>
  );
}

interface AnswerBubbleProps {
  thai: string;
  autoPlay: boolean;
  locale: LocaleV3;
  levelTheme: LevelColors;
}

/** The right reply, as if the learner had said it. */
function AnswerBubble({ thai, autoPlay, locale, levelTheme }: AnswerBubbleProps) {
  const { surface } = useAppTheme();
  return (
    <View
      testID="course-v3-reply-answer"
      style={{
        alignSelf: 'flex-end',
        maxWidth: '92%',
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        paddingVertical: 10,
        paddingHorizontal: 16,
        borderRadius: 24,
        borderTopRightRadius: 0,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: surface.cardBackground,
      }}
    >
      <ThaiRNText style={{ flexShrink: 1, fontSize: 20, fontWeight: '600', color: surface.text }}>
        {thaiDisplayForm(thai)}
      </ThaiRNText>
      <AudioButton
        size="sm"
        path={courseAudioAssetPath.inlinePhrase(thai)}
        locale={locale}
        levelTheme={levelTheme}
        label={chromeV3(locale).playPhraseAudio}
        autoPlay={autoPlay}
        testID="course-v3-reply-answer-audio"
      />
    </View>
  );
}
