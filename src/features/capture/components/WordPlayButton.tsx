import { useAudio } from '@/services/audio/useAudio';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface WordPlayButtonProps {
  word: string;
  accessibilityLabel: string;
  testID: string;
}

/** Speaks a headword, or stops it. */
export function WordPlayButton({ word, accessibilityLabel, testID }: WordPlayButtonProps) {
  const { surface } = useAppTheme();
  const { isPlaying, playingText, play, stop } = useAudio();
  const speaks = isPlaying && playingText === word;
  return (
    <RoundButton
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      size={52}
      color={surface.text}
      // The audio service logs what it can't play.
      onPress={() => void (speaks ? stop() : play(word)).catch(() => {})}
    >
      <VelmarionIcon
        name={speaks ? 'stop' : 'volume_up'}
        size={24}
        solid={speaks}
        color={surface.appBackground}
        accessibilityLabel=""
      />
    </RoundButton>
  );
}
