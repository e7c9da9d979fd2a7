import { VelmarionIcon } from '../icons/VelmarionIcon';
import { SolidPlayIcon } from '../numbers/SolidPlayIcon';
import { useAppTheme } from '../theme/useAppTheme';
import { RoundButton } from './RoundButton';

interface RoundPlayButtonProps {
  isPlaying: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  pauseIconSize?: number;
  testID?: string;
}

/** The big button that speaks a word. While it speaks, another press starts it again. */
export function RoundPlayButton({ isPlaying, pauseIconSize = 20, ...button }: RoundPlayButtonProps) {
  const { surface } = useAppTheme();
  return (
    <RoundButton {...button} size={52} color={surface.text}>
      {isPlaying ? (
        <VelmarionIcon
          name="pause"
          size={pauseIconSize}
          solid
          color={surface.appBackground}
          accessibilityLabel=""
        />
      ) : (
        <SolidPlayIcon color={surface.appBackground} size={22} />
      )}
    </RoundButton>
  );
}
