import { View } from 'react-native';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { TrainerFrameRow } from '@/features/lessonKit/blocks/TrainerFrameRow';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { HeroSentence } from '@/features/lessonKit/frame/HeroSentence';
import type { TrainerSentence } from '@/features/lessonKit/trainers/trainerSentences';

const NEXT_SLOT = { slotId: 'snowball-next' };

interface HeroTrainerSentenceProps {
  sentence: TrainerSentence;
  locale: LocaleV3;
  playable?: boolean;
  /** Where the next piece goes: "prefix" for before the sentence, anything else for after it. */
  blank?: string;
}

/** The sentence as far as the learner has built it. */
export function HeroTrainerSentence({ sentence, locale, playable = true, blank }: HeroTrainerSentenceProps) {
  const { thai, ipa } = sentence;
  const frame = blank === 'prefix' ? [NEXT_SLOT, sentence] : [sentence, NEXT_SLOT];
  return (
    <View testID="course-v3-trainer-sentence">
      <HeroSentence
        size="sm"
        thai={thai}
        ipa={ipa}
        frameRow={
          blank === undefined ? undefined : (
            <TrainerFrameRow
              frame={frame}
              picks={{}}
              activeSlotId={NEXT_SLOT.slotId}
              blankTestIDPrefix="course-v3-trainer-blank-"
            />
          )
        }
        audio={
          playable && (
            // A new sentence has a new button, which plays once by itself.
            <AudioButton
              key={thai}
              size="lg"
              autoPlay
              path={courseAudioAssetPath.trainer(thai)}
              label={chromeV3(locale).playSentenceAudio}
              locale={locale}
            />
          )
        }
      />
    </View>
  );
}
