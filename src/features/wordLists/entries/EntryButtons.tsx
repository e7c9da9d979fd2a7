import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { EntryPlayButton } from './EntryPlayButton';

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
        size={32}
        hitSlop={6}
        onPress={onCopy}
      >
        <VelmarionIcon name="content_copy" size={18} color={surface.icon} accessibilityLabel="" />
      </RoundButton>
      <EntryPlayButton testID={`${testID}-play`} isPlaying={isPlaying} onPlay={onPlay} />
    </>
  );
}
