import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useHeaderProgressWidth } from '@/features/lessonKit/frame/questionLayout';
import { ProgressSection } from '@/features/lessonKit/session/ProgressSection';
import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useDialogPause } from '../session/useDialogPause';
import type { PauseControl } from '../types';
import { assistPillWidth, fitCounter, type GameCounter } from './counterRoom';
import type { GameMenuItem, HeaderAssist } from './types';

export { assistPillWidth, counterMinWidth } from './counterRoom';

const ASSIST_ICONS: Readonly<Record<HeaderAssist['kind'], VelmarionIconName>> = {
  hint: 'lightbulb',
  peek: 'visibility',
  restart: 'replay',
};
const PILL_GAP = 8;
/** Keeps a counter that takes all the room clear of the help button. */
const TIGHT_PADDING = 5;

interface GameHeaderProps {
  title: string;
  /** Takes the title's place. */
  counter?: GameCounter;
  assist: HeaderAssist | null;
  menu: GameMenuItem[];
  onClose: () => void;
  pauseControl: PauseControl;
}

/** Of a running game. Takes no room where it stands: it sets the stack's header. */
export function GameHeader({ title, counter, assist, menu, onClose, pauseControl }: GameHeaderProps) {
  const compact = useWindowSize().tier === 'compact';
  const pillRoom = assist ? PILL_GAP + assistPillWidth(assist, compact) : 0;
  return (
    <QuizHeader
      title={title}
      onClose={onClose}
      progress={counter && (() => <GameCounterRow counter={counter} pillRoom={pillRoom} />)}
      right={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: PILL_GAP }}>
          {assist && <GameHeaderAssistPill {...assist} />}
          <GameHeaderMore menu={menu} pauseControl={pauseControl} />
        </View>
      }
    />
  );
}

function GameCounterRow({ counter, pillRoom }: { counter: GameCounter; pillRoom: number }) {
  const { surface } = useAppTheme();
  // The title's place is in the middle, so what the pill takes on one side is missing on the other as well.
  const { padded, showsBar, width } = fitCounter(counter, useHeaderProgressWidth() - 2 * pillRoom);
  const { label, progress } = counter;
  return (
    <View
      testID="game-counter-row"
      style={{
        width,
        paddingHorizontal: padded ? 20 : showsBar ? TIGHT_PADDING : 0,
        alignItems: padded ? 'stretch' : 'center',
      }}
    >
      {showsBar && progress ? (
        <ProgressSection
          {...progress}
          countLabel={label}
          inHeader
          style={{ width: '100%', paddingHorizontal: 0 }}
        />
      ) : (
        <Text
          testID="game-counter"
          numberOfLines={1}
          style={{
            textAlign: 'center',
            fontFamily: DISPLAY_FONT_FAMILY.medium,
            fontSize: 13,
            fontWeight: '500',
            fontVariant: ['tabular-nums'],
            color: surface.text,
          }}
        >
          {label}
        </Text>
      )}
    </View>
  );
}

function GameHeaderAssistPill({ kind, remaining, disabled = false, anchorRef, onPress }: HeaderAssist) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const compact = useWindowSize().tier === 'compact';
  const label = t(`native.shell.assist.${kind}`);
  const whole = remaining === null ? label : t('native.shell.assist.count', { label, n: remaining });
  const shown = compact ? (remaining ?? '') : whole;
  return (
    <BareButton
      ref={anchorRef}
      testID="game-header-assist"
      accessibilityLabel={whole}
      disabled={disabled}
      onPress={onPress}
      hitSlop={4}
      style={({ pressed }) => ({
        height: 36,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        paddingHorizontal: 12,
        borderRadius: 18,
        borderWidth: 1,
        borderColor: surface.border,
        backgroundColor: surface.cardBackground,
        opacity: disabled ? 0.5 : pressed ? 0.7 : 1,
      })}
    >
      <VelmarionIcon name={ASSIST_ICONS[kind]} size={18} color={surface.text} accessibilityLabel="" />
      {shown !== '' && (
        <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>
          {shown}
        </Text>
      )}
    </BareButton>
  );
}

function GameHeaderMore({ menu, pauseControl }: { menu: GameMenuItem[]; pauseControl: PauseControl }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const button = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  useDialogPause(isOpen, pauseControl);
  return (
    <>
      <BareButton
        ref={button}
        testID="game-header-more"
        accessibilityLabel={t('native.shell.more')}
        aria-expanded={isOpen}
        onPress={() => setOpen(true)}
        style={({ pressed }) => ({
          width: 44,
          height: 44,
          borderRadius: 22,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: pressed ? 0.7 : 1,
        })}
      >
        <VelmarionIcon name="more_horiz" size={20} color={surface.text} accessibilityLabel="" />
      </BareButton>
      <GameHeaderMenu menu={menu} visible={isOpen} onClose={() => setOpen(false)} anchor={{ ref: button }} />
    </>
  );
}

interface GameHeaderMenuProps {
  menu: GameMenuItem[];
  visible: boolean;
  onClose: () => void;
  anchor: { ref: React.RefObject<View | null> };
}

function GameHeaderMenu({ menu, visible, onClose, anchor }: GameHeaderMenuProps) {
  const { t } = useTranslation('common');
  const actions = menu.map(({ label, icon, toggle, onPress }) => ({
    label,
    icon,
    selected: toggle?.on,
    onPress: () => {
      onClose();
      onPress();
    },
  }));
  if (useWindowSize().tier === 'compact') {
    return (
      <ActionSheetModal visible={visible} onClose={onClose} actions={actions} cancelLabel={t('cancel')} />
    );
  }
  return (
    <AnchoredMenu
      visible={visible}
      onClose={onClose}
      anchor={anchor}
      placement="bottom-end"
      actions={actions}
      testID="game-header-menu"
    />
  );
}
