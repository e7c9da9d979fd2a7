import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIZE = 32;

interface EntryButtonsProps {
  /** Of the row. */
  testID: string;
  isPlaying: boolean;
  onCopy: () => void;
  onPlay: () => void;
}

export function EntryButtons({ testID, isPlaying, onCopy, onPlay }: EntryButtonsProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  return (
    <>
      <RoundButton
        testID={`${testID}-copy`}
        accessibilityLabel={t('detail.copyWord')}
        size={SIZE}
        hitSlop={6}
        onPress={onCopy}
      >
        <VelmarionIcon name="content_copy" size={18} color={surface.icon} accessibilityLabel="" />
      </RoundButton>
      <RoundButton
        testID={`${testID}-play`}
        accessibilityLabel={t('table.playPronunciation')}
        size={SIZE}
        hitSlop={6}
        color={surface.muted}
        onPress={onPlay}
      >
        <VelmarionIcon
          name={isPlaying ? 'volume_up' : 'play_arrow'}
          size={18}
          color={surface.icon}
          accessibilityLabel=""
        />
      </RoundButton>
    </>
  );
}
