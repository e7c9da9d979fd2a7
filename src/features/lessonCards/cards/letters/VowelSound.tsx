import { courseAudioAssetPath, courseV3AudioText } from '@/features/courseContent/assets/audioPaths';
import type { ThaiReading } from '@/features/courseContent/cardTypes';
import type { LocaleV3 } from '@/features/courseContent/types';
import { SoundRow } from '@/features/lessonKit/blocks/heroBlocks';
import { AudioButton } from '@/features/lessonKit/frame/AudioButton';
import { thaiSoundLabel } from '@/ui/thai/glyphRules';

interface VowelSoundProps {
  /** Its pattern. */
  vowel: string;
  sound: ThaiReading;
  locale: LocaleV3;
}

/** On the hero: what a vowel is called, and how that sounds. */
export function VowelSound({ vowel, sound, locale }: VowelSoundProps) {
  return (
    <SoundRow
      thai={thaiSoundLabel(vowel, sound.thai)}
      ipa={sound.ipa}
      trailing={
        <AudioButton
          size="lg"
          autoPlay
          path={courseAudioAssetPath.vowel(vowel, courseV3AudioText.vowel(sound.thai))}
          locale={locale}
        />
      }
    />
  );
}
