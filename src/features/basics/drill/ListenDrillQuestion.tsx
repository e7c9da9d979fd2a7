import { View } from 'react-native';

import { OptionGrid } from '@/features/lessonKit/questionKit/OptionGrid';
import { QuestionBody } from '@/features/lessonKit/questionKit/QuestionBody';
import { QuestionOption } from '@/features/lessonKit/questionKit/QuestionOption';
import { useWebNumberKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';

import { ToneContour } from '../ToneContour';
import { DrillAudioHero } from './DrillAudioHero';
import { cellFor, type DrillQuestionProps, optionState } from './questionProps';
import type { ListenQuestion } from './types';
import { useDrillAudio } from './useDrillAudio';

/** The learner hears a word and picks it among words that sound alike. */
export function ListenDrillQuestion(props: DrillQuestionProps<ListenQuestion>) {
  const { question, selectedId, onAnswer } = props;
  const { options } = question;
  const { t } = useTranslation('basics');
  const { failed, playPrompt } = useDrillAudio(question.audioUrl);
  const isOpen = selectedId === null;
  useWebNumberKeys(options.length, (index) => onAnswer(options[index].id), isOpen && !failed);
  return (
    <QuestionBody
      phoneFit={isOpen}
      hero={<DrillAudioHero prompt={t('drill.promptListen')} failed={failed} onPlay={playPrompt} />}
    >
      <OptionGrid layout="compact">
        {options.map((option) => {
          const { tone } = option;
          return (
            <View key={option.id} style={cellFor(options.length)}>
              <QuestionOption
                {...optionState(option, props)}
                disabled={failed}
                footer={
                  tone ? (color) => <ToneContour isNamed tone={tone} size={20} color={color} /> : undefined
                }
              />
            </View>
          );
        })}
      </OptionGrid>
    </QuestionBody>
  );
}
