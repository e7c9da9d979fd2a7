import { View } from 'react-native';

import { ChoiceOptionGrid } from '@/features/lessonCards/questions/choice/ChoiceOptionGrid';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';

import { DrillAudioHero } from './DrillAudioHero';
import { type DrillQuestionProps, optionState } from './questionProps';
import type { PictureQuestion } from './types';
import { useDrillAudio } from './useDrillAudio';

/** The learner hears a word and picks its picture. */
export function PictureChoiceQuestion(props: DrillQuestionProps<PictureQuestion>) {
  const { question, selectedId, onAnswer } = props;
  const { options } = question;
  const { t } = useTranslation('basics');
  const { failed, playPrompt } = useDrillAudio(question.audioUrl);
  const isOpen = selectedId === null;
  useWebNumberKeys(options.length, (index) => onAnswer(options[index].id), isOpen && !failed);
  return (
    <QuestionBody
      phoneFit={isOpen}
      hero={<DrillAudioHero prompt={t('drill.promptPickWord')} failed={failed} onPlay={playPrompt} />}
    >
      <ChoiceOptionGrid hasImages count={options.length}>
        {({ style, imageSize }) =>
          options.map((option) => (
            <View key={option.id} style={style}>
              <QuestionOption
                {...optionState(option, props)}
                imageUrl={option.imageUrl}
                imageSize={imageSize}
                disabled={failed}
              />
            </View>
          ))
        }
      </ChoiceOptionGrid>
    </QuestionBody>
  );
}
