import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { BareButton } from '@/ui/buttons/BareButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import { useReadingAloud } from './readingAloud';

const SIZE = 28;

/** Speaks a Thai text, or stops it. */
export function ToolPlayButton({ thai }: { thai: string }) {
  const { t } = useTranslation('conversation');
  const { surface, brandPrimaryA10 } = useAppTheme();
  const { isPlaying, playingText, play, stop } = useAudio();
  const playbackRate = useConversationSettingsStore((state) => state.playbackRate);
  const isDisabled = useReadingAloud() === 'never';
  const speaks = isPlaying && playingText === thai;
  return (
    <BareButton
      testID="conversation-play-thai"
      accessibilityLabel={t('toolCards.playThai', { thai })}
      aria-pressed={speaks}
      disabled={isDisabled}
      hitSlop={8}
      // The audio service logs what it can't play.
      onPress={() => void (speaks ? stop() : play(thai, playbackRate)).catch(() => {})}
      style={{
        width: SIZE,
        height: SIZE,
        flexShrink: 0,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: SIZE / 2,
        backgroundColor: speaks ? brandPrimaryA10 : surface.muted,
        opacity: isDisabled ? 0.5 : 1,
      }}
    >
      <VelmarionIcon
        name={speaks ? 'stop' : 'play_arrow'}
        size={18}
        solid={speaks}
        color={speaks ? surface.primaryAccent : surface.text}
        accessibilityLabel=""
      />
    </BareButton>
  );
}

export function ToolPlayPill({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <PrimaryButton
      tone="primary"
      shape="compact"
      fit
      icon="play_arrow"
      testID="conversation-play-all"
      disabled={useReadingAloud() === 'never'}
      onPress={onPress}
    >
      {label}
    </PrimaryButton>
  );
}
