import { Fragment, type RefObject, useState } from 'react';
import type { View } from 'react-native';

import type { ItemLedger } from '@/features/gameKit/itemAllowances';
import type { GameId, ItemKind } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { ROW_PADDING } from '@/ui/rows/rowStyles';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useAfterHandoff, useDialogPause } from '../session/useDialogPause';
import type { HintTarget, PauseControl } from '../types';
import {
  type GivesWordUp,
  hintEntries,
  type HintMenuEntry,
  hintsRemaining,
  separateRemaining,
} from './hintEntries';

export { separateRemaining } from './hintEntries';

interface HintMenuProps {
  gameId: GameId;
  visible: boolean;
  items: ItemLedger | null;
  target: HintTarget | null;
  /** In wide windows the menu opens beside it. */
  anchorRef: RefObject<View | null>;
  /** `cardId` only for helps that are paid for once a word. */
  onUse: (kind: ItemKind, cardId?: string) => void;
  onClose: () => void;
  onShowAllClues?: () => void;
  pauseControl: PauseControl;
}

/** The helps of the spelling games. */
export function HintMenu(props: HintMenuProps) {
  const { gameId, visible, items, target, anchorRef, onUse, onClose, onShowAllClues, pauseControl } = props;
  const { t } = useTranslation('games');
  const [pending, setPending] = useState<GivesWordUp | null>(null);
  useDialogPause(visible || pending !== null, pauseControl);

  const press = ({ key }: HintMenuEntry) => {
    onClose();
    if (key === 'allClues') onShowAllClues?.();
    else if (key === 'skip' || key === 'revealWord') setPending(key);
    else if (key === 'reveal' || key === 'eliminate') onUse(key);
    else if (target) onUse(key, target.cardId);
  };
  const entries = hintEntries({ gameId, items, target, hasClueList: onShowAllClues !== undefined }, t);
  const isCompact = useWindowSize().tier === 'compact';
  return (
    <>
      {isCompact ? (
        <HintSheet
          visible={visible}
          remaining={hintsRemaining(gameId, items)}
          entries={entries}
          onPress={press}
          onClose={onClose}
        />
      ) : (
        <AnchoredMenu
          visible={visible}
          onClose={onClose}
          anchor={{ ref: anchorRef }}
          placement="bottom-end"
          testID="game-hint-menu"
          actions={entries.map((entry) => ({
            label: entry.menuLabel,
            icon: entry.icon,
            disabled: entry.disabled,
            onPress: () => press(entry),
          }))}
        />
      )}
      {pending && (
        <GiveUpWord
          kind={pending}
          skipsLeft={items && pending === 'skip' ? separateRemaining(items, 'skip') : 0}
          onCancel={() => setPending(null)}
          onConfirm={() => {
            setPending(null);
            onUse(pending);
          }}
        />
      )}
    </>
  );
}

interface HintSheetProps {
  visible: boolean;
  remaining: number | null;
  entries: HintMenuEntry[];
  onPress: (entry: HintMenuEntry) => void;
  onClose: () => void;
}

function HintSheet({ visible, remaining, entries, onPress, onClose }: HintSheetProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('native.dialogs.hint.title')}
      testID="game-hint-sheet"
    >
      {remaining !== null && (
        <Text
          testID="game-hint-sheet-subtitle"
          style={{ marginBottom: 8, fontSize: 14, color: surface.mutedText }}
        >
          {remaining === 0
            ? t('native.dialogs.hint.exhausted')
            : t('native.dialogs.hint.remaining', { n: remaining })}
        </Text>
      )}
      <SheetScroll style={{ marginHorizontal: -ROW_PADDING }}>
        {entries.map((entry, index) => (
          <Fragment key={entry.key}>
            {index > 0 && <GroupedRowDivider />}
            <SettingsRow
              testID={`game-hint-${entry.key}`}
              icon={entry.icon}
              title={entry.title}
              subtitle={entry.subtitle || undefined}
              trailing={entry.cost ? 'value' : undefined}
              value={entry.cost || undefined}
              disabled={entry.disabled}
              onPress={() => onPress(entry)}
            />
          </Fragment>
        ))}
      </SheetScroll>
    </SheetShell>
  );
}

const GIVE_UP = {
  skip: { icon: 'skip_next', texts: 'skipConfirm' },
  revealWord: { icon: 'spellcheck', texts: 'revealWordConfirm' },
} as const;

interface GiveUpWordProps {
  kind: GivesWordUp;
  skipsLeft: number;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Opens once the menu has left the screen. */
function GiveUpWord({ kind, skipsLeft, onConfirm, onCancel }: GiveUpWordProps) {
  const { t } = useTranslation('games');
  const isDue = useAfterHandoff(true);
  const { icon, texts } = GIVE_UP[kind];
  return (
    <DialogShell
      visible={isDue}
      onRequestClose={onCancel}
      testID="game-hint-confirm"
      footer={
        <>
          <PrimaryButton tone="primary" testID="game-hint-confirm-ok" onPress={() => onConfirm()}>
            {t(`native.dialogs.hint.${kind}`)}
          </PrimaryButton>
          <DialogSecondaryButton testID="game-hint-confirm-cancel" onPress={() => onCancel()}>
            {t('native.dialogs.thinkAgain')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon={icon}
          title={t(`native.dialogs.${texts}.title`)}
          description={t(`native.dialogs.${texts}.body`, { n: skipsLeft, count: skipsLeft })}
        />
      </DialogScroll>
    </DialogShell>
  );
}
