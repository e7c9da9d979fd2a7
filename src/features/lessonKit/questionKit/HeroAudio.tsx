import { View } from 'react-native';

import type { LocaleV3 } from '@/features/courseContent/types';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { partTestID } from '@/ui/layout/testIds';

import { AudioButton } from '../frame/AudioButton';
import { useAnswersBeside } from '../frame/questionLayout';

interface HeroAudioProps {
  /** Of a course clip. */
  path: string;
  locale: LocaleV3;
  label?: string;
  autoPlay?: boolean;
  onPlayEnd?: () => void;
  testID?: string;
}

/** A question's sound, at its own speed and slowly. */
export function HeroAudio({ path, locale, testID, ...button }: HeroAudioProps) {
  const isBeside = useAnswersBeside();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <AudioButton {...button} path={path} locale={locale} size={isBeside ? 'md' : 'lg'} testID={testID} />
      <AudioButton
        path={path}
        locale={locale}
        variant="chip"
        speed={SLOW_PLAYBACK_RATE}
        testID={partTestID(testID, '-slow')}
      />
    </View>
  );
}
