import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { TextLink } from '@/ui/buttons/TextLink';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { UserPronunciation } from './api';
import { PronunciationRow, useDisplayName } from './PronunciationRow';
import { usePronunciations } from './usePronunciations';

/** The toast about a failure leaves Retry free. */
const TOAST_ROOM = 80;

interface UserPronunciationsSheetProps {
  visible: boolean;
  onClose: () => void;
  globalWordId: string;
  onBeforePlay: () => void;
  onCounted: (total: number) => void;
}

interface OpenMenu {
  recording: UserPronunciation;
  anchor: RefObject<View | null>;
  /** Closes with an animation, and keeps its actions meanwhile. */
  visible: boolean;
}

/** How other learners say a word. */
export function UserPronunciationsSheet(props: UserPronunciationsSheetProps) {
  const { visible, onClose, globalWordId, onBeforePlay, onCounted } = props;
  const { t } = useTranslation(['study', 'common']);
  const { surface } = useAppTheme();
  const { tier } = useWindowSize();
  const { playFromUrl, stop, playingText } = useAudio();
  const [menu, setMenu] = useState<OpenMenu | null>(null);
  const choice = useChoice(visible, tier);
  const list = usePronunciations({
    visible,
    globalWordId,
    onCounted,
    onRemove: (isAffected) => {
      if (list.items.some((item) => item.id === playingText && isAffected(item))) void stop();
    },
  });

  const isCompact = tier === 'compact';
  const closeMenu = () => setMenu((open) => open && { ...open, visible: false });
  const menuProps = menu && {
    visible: visible && menu.visible,
    onClose: closeMenu,
    actions: menuActions(menu.recording).map(({ labelKey, act, ...action }) => ({
      ...action,
      label: t(labelKey),
      onPress: () => {
        closeMenu();
        const run = () => void list[act](menu.recording);
        if (isCompact) run();
        else choice.hold(run);
      },
    })),
  };

  return (
    <>
      <SheetShell
        // Two sheets can't stand one over the other.
        visible={visible && !(isCompact && menu?.visible)}
        onRequestClose={onClose}
        title={`${t('learn.userPronunciations')}  ${list.total}`}
        testID="study-pronunciations"
      >
        <Text style={{ marginBottom: 8, fontSize: 13, color: surface.mutedText }}>{t('learn.sortHint')}</Text>
        {!list.isLoading && list.items.length === 0 && (
          <View
            style={{ alignItems: 'center', paddingTop: 24, paddingBottom: list.hasFailed ? TOAST_ROOM : 24 }}
          >
            <Text style={{ fontSize: 14, textAlign: 'center', color: surface.mutedText }}>
              {t(list.hasFailed ? 'study:learn.actionFailed' : 'study:learn.emptyUsers')}
            </Text>
            {list.hasFailed && (
              <View style={{ marginTop: 8 }}>
                <TextLink testID="study-pronunciations-retry" onPress={list.retry}>
                  {t('common:retry')}
                </TextLink>
              </View>
            )}
          </View>
        )}
        <SheetScroll>
          {list.items.map((recording, index) => (
            <View key={recording.id}>
              {index > 0 && <GroupedRowDivider />}
              <PronunciationRow
                recording={recording}
                isPlaying={playingText === recording.id}
                onPlay={() => {
                  onBeforePlay();
                  void playFromUrl(recording.audioUrl, { text: recording.id });
                }}
                onLike={() => void list.like(recording)}
                onMore={(anchor) => {
                  choice.run();
                  setMenu({ recording, anchor, visible: true });
                }}
              />
            </View>
          ))}
          {list.nextOffset !== null && (
            <View style={{ alignItems: 'center', paddingVertical: 8 }}>
              <View>
                <TextLink
                  testID="study-pronunciations-more"
                  disabled={list.isLoading}
                  onPress={list.loadMore}
                >
                  {t('learn.loadMore')}
                </TextLink>
              </View>
            </View>
          )}
        </SheetScroll>
        {menu && menuProps && !isCompact && (
          <MenuOfRow
            {...menuProps}
            recording={menu.recording}
            anchor={menu.anchor}
            onDismissed={choice.run}
          />
        )}
      </SheetShell>
      {menu && menuProps && isCompact && <SheetOfRow {...menuProps} recording={menu.recording} />}
    </>
  );
}

interface RowAction {
  labelKey: 'learn.delete' | 'learn.report' | 'learn.block';
  icon: VelmarionIconName;
  destructive?: boolean;
  act: 'remove' | 'report' | 'block';
}

export function menuActions({ isMine }: UserPronunciation): RowAction[] {
  if (isMine) return [{ labelKey: 'learn.delete', icon: 'delete', destructive: true, act: 'remove' }];
  return [
    { labelKey: 'learn.report', icon: 'flag', act: 'report' },
    { labelKey: 'learn.block', icon: 'visibility_off', destructive: true, act: 'block' },
  ];
}

/** A chosen action waits until the menu has closed, and runs at once when the menu won't get to say so. */
function useChoice(visible: boolean, tier: string) {
  const held = useRef<(() => void) | null>(null);
  const run = () => {
    const action = held.current;
    held.current = null;
    action?.();
  };
  const runLatest = useEffectEvent(run);
  useEffect(() => () => runLatest(), [visible, tier]);
  return {
    run,
    hold(action: () => void) {
      held.current = action;
    },
  };
}

interface RowMenuProps {
  visible: boolean;
  onClose: () => void;
  actions: { label: string; icon: VelmarionIconName; destructive?: boolean; onPress: () => void }[];
  recording: UserPronunciation;
}

function MenuOfRow({
  recording,
  anchor,
  ...menu
}: RowMenuProps & { anchor: RefObject<View | null>; onDismissed: () => void }) {
  const name = useDisplayName(recording);
  return <AnchoredMenu {...menu} inModal title={name} anchor={{ ref: anchor }} placement="bottom-end" />;
}

function SheetOfRow({ recording, ...menu }: RowMenuProps) {
  const { t } = useTranslation('study');
  const name = useDisplayName(recording);
  return <ActionSheetModal {...menu} title={name} cancelLabel={t('learn.cancel')} />;
}
