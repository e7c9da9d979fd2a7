import { View } from 'react-native';

import type { LocaleV3 } from '@/features/courseContent/types';
import { SLOW_PLAYBACK_RATE } from '@/services/audio/playbackSpeeds';
import { partTestID } from '@/ui/layout/testIds';

import { AudioButton } from '../frame/AudioButton';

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
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <AudioButton {...button} path={path} locale={locale} size="lg" testID={testID} />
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
