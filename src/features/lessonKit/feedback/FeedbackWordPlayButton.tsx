import { useRef } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useTonal } from '@/ui/surfaces/TonalSurface';

import type { AudioButtonState } from '../frame/AudioButtonShell';
import { usePlayState } from '../frame/usePlayState';
import type { FeedbackWordAudio, FeedbackWordInfo } from './answerFeedbackProps';

const SIZES = { md: { box: 52, icon: 24 }, sm: { box: 32, icon: 16 } };

interface FeedbackWordPlayButtonProps {
  wordInfo: FeedbackWordInfo;
  wordAudio?: FeedbackWordAudio;
  size?: keyof typeof SIZES;
}

export function FeedbackWordPlayButton({ wordInfo, wordAudio, size = 'md' }: FeedbackWordPlayButtonProps) {
  return wordAudio ? (
    <RecordingButton wordAudio={wordAudio} size={size} />
  ) : (
    <SpokenWordButton thai={wordInfo.thai} size={size} />
  );
}

interface RoundFaceProps {
  icon: VelmarionIconName;
  label: string;
  size: keyof typeof SIZES;
  disabled?: boolean;
  onPress: () => void;
  testID: string;
}

function RoundFace({ icon, label, size, disabled, onPress, testID }: RoundFaceProps) {
  const { on, container } = useTonal();
  const { box, icon: iconSize } = SIZES[size];
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={size === 'sm' ? 6 : undefined}
      onPress={onPress}
      style={{
        width: box,
        height: box,
        borderRadius: 999,
        flexShrink: 0,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: on,
      }}
    >
      <VelmarionIcon name={icon} size={iconSize} color={container} accessibilityLabel="" />
    </BareButton>
  );
}

const STATE_ICONS: Record<AudioButtonState, VelmarionIconName> = {
  idle: 'volume_up',
  playing: 'pause',
  error: 'error_outline',
};

function RecordingButton({ wordAudio, size }: { wordAudio: FeedbackWordAudio; size: keyof typeof SIZES }) {
  const [state, setState] = usePlayState();
  // Two quick taps come before the button is drawn as disabled.
  const isPlaying = useRef(false);
  const play = async () => {
    if (isPlaying.current) return;
    isPlaying.current = true;
    setState('playing');
    const played = await wordAudio.play().then(
      () => true,
      () => false,
    );
    isPlaying.current = false;
    setState(played ? 'idle' : 'error');
  };
  return (
    <RoundFace
      testID="course-v3-feedback-answer-audio"
      icon={STATE_ICONS[state]}
      label={wordAudio.label}
      size={size}
      disabled={state === 'playing'}
      onPress={() => void play()}
    />
  );
}

function SpokenWordButton({ thai, size }: { thai: string; size: keyof typeof SIZES }) {
  const { t } = useTranslation('study');
  const { play, playingText } = useAudio();
  return (
    <RoundFace
      testID="feedback-word-play"
      icon={playingText === thai ? 'pause' : 'volume_up'}
      label={t('feedback.playWord')}
      size={size}
      onPress={() => {
        play(thai).catch((error) => console.error('[AnswerFeedback] word play error:', error));
      }}
    />
  );
}
