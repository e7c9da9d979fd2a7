import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface EntryPlayButtonProps {
  isPlaying: boolean;
  onPlay: () => void;
  /** For the word that a detail pane is about. */
  large?: boolean;
  testID: string;
}

export function EntryPlayButton({ isPlaying, onPlay, large = false, testID }: EntryPlayButtonProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID={testID}
      accessibilityLabel={t('table.playPronunciation')}
      size={large ? 52 : 32}
      hitSlop={large ? undefined : 6}
      color={large ? surface.text : surface.muted}
      onPress={onPlay}
    >
      <VelmarionIcon
        name={isPlaying ? 'volume_up' : 'play_arrow'}
        size={large ? 24 : 18}
        solid={large}
        color={large ? surface.appBackground : surface.icon}
        accessibilityLabel=""
      />
    </RoundButton>
  );
}
