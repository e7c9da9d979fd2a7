import { type RefObject, useRef } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { StatusBadge } from '@/ui/rows/StatusBadge';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { UserPronunciation } from './api';

export function useDisplayName({ isMine, user }: UserPronunciation): string {
  const { t } = useTranslation('study');
  return isMine ? t('learn.myPronunciation') : user.name || t('learn.learner');
}

interface PronunciationRowProps {
  recording: UserPronunciation;
  isPlaying: boolean;
  onPlay: () => void;
  onLike: () => void;
  /** Opens the row's menu beside its button. */
  onMore: (button: RefObject<View | null>) => void;
}

export function PronunciationRow({ recording, isPlaying, onPlay, onLike, onMore }: PronunciationRowProps) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const moreButton = useRef<View>(null);
  const { id, isMine } = recording;
  return (
    <View
      testID={`study-pronunciation-${id}`}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 64, paddingVertical: 8 }}
    >
      <Initial recording={recording} />
      <Description recording={recording} />
      <RoundButton
        testID={`study-pronunciation-play-${id}`}
        accessibilityLabel={t('learn.playUser')}
        size={40}
        color={surface.muted}
        onPress={onPlay}
      >
        <VelmarionIcon
          name={isPlaying ? 'pause' : 'play_arrow'}
          size={22}
          color={surface.text}
          accessibilityLabel=""
        />
      </RoundButton>
      {!isMine && <LikeButton recording={recording} onPress={onLike} />}
      <View ref={moreButton} collapsable={false}>
        <RoundButton
          testID={`study-pronunciation-more-${id}`}
          accessibilityLabel={t('learn.more')}
          size={40}
          onPress={() => onMore(moreButton)}
        >
          <VelmarionIcon name="more_horiz" size={22} color={surface.mutedText} accessibilityLabel="" />
        </RoundButton>
      </View>
    </View>
  );
}

function Initial({ recording }: { recording: UserPronunciation }) {
  const { surface } = useAppTheme();
  const name = useDisplayName(recording);
  const { isMine } = recording;
  return (
    <View
      aria-hidden
      style={{
        width: 36,
        height: 36,
        borderRadius: 18,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: isMine ? surface.text : surface.muted,
      }}
    >
      <Text style={{ fontSize: 15, fontWeight: '600', color: isMine ? surface.appBackground : surface.text }}>
        {Array.from(name)[0]}
      </Text>
    </View>
  );
}

function Description({ recording }: { recording: UserPronunciation }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const name = useDisplayName(recording);
  const { status, hidden, isMine, durationMs } = recording;
  const warning = { fontSize: 12, lineHeight: 16, color: surface.warningText };
  return (
    <View style={{ flex: 1, gap: 2 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 6 }}>
        <Text
          numberOfLines={1}
          style={{ flexShrink: 1, fontSize: 15, fontWeight: '600', color: surface.text }}
        >
          {name}
        </Text>
        {status !== 'approved' && (
          <StatusBadge label={t(status === 'pending' ? 'learn.statusPending' : 'learn.statusRejected')} />
        )}
      </View>
      <Text style={{ fontSize: 13, color: surface.mutedText }}>{`${(durationMs / 1000).toFixed(1)}″`}</Text>
      {status === 'rejected' && <Text style={warning}>{t('learn.rejectedHint')}</Text>}
      {isMine && hidden && <Text style={warning}>{t('learn.hiddenByReports')}</Text>}
    </View>
  );
}

function LikeButton({ recording, onPress }: { recording: UserPronunciation; onPress: () => void }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const { id, likedByMe, likeCount } = recording;
  return (
    <BareButton
      testID={`study-pronunciation-like-${id}`}
      accessibilityLabel={t(likedByMe ? 'learn.unlike' : 'learn.like')}
      {...chosenProps(likedByMe)}
      onPress={onPress}
      style={{
        minWidth: 44,
        height: 40,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 4,
      }}
    >
      <VelmarionIcon
        name="heart"
        size={20}
        solid={likedByMe}
        color={likedByMe ? surface.destructive : surface.mutedText}
        accessibilityLabel=""
      />
      <Text style={{ fontSize: 13, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
        {likeCount}
      </Text>
    </BareButton>
  );
}
