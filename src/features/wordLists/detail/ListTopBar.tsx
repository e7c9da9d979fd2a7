import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { SubpageScroll } from '@/shell/chrome/subpageScroll';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { listenStartSheetSlot } from '../listenStartSheetSlot';
import { pickWordListTitle } from '../listTexts';
import { ListMenu, type ListMenuAction, menuActionsOf } from './ListMenu';
import type { WordListView } from './useWordListView';

interface ListTopBarProps {
  view: WordListView;
  scroll: Pick<SubpageScroll, 'scrolled' | 'titleVisible'>;
}

/** The page's bar with the actions on the list. */
export function ListTopBar({ view, scroll }: ListTopBarProps) {
  const { t } = useTranslation('word-lists');
  const { list, locale, layout, actions, setDialog } = view;

  async function openRename(): Promise<void> {
    const name = await actions.nameToEdit(list);
    // Another dialog may have been opened meanwhile.
    if (name !== null) setDialog((open) => open ?? { kind: 'rename', name });
  }
  const run: Record<ListMenuAction, () => void> = {
    import: () => setDialog({ kind: 'import' }),
    export: () => void actions.share(list),
    rename: () => void openRename(),
    toggleVisibility: () => void actions.toggleVisibility(list),
    delete: () => setDialog({ kind: 'delete' }),
    unsubscribe: () => void actions.unsubscribe(),
  };

  const leavesByButton = layout === 'split' && !list.isOwner && list.isSubscribed;
  return (
    <SubpageTopBar
      mode="list"
      testID="word-list-header"
      title={pickWordListTitle(locale, list)}
      titleVisible={scroll.titleVisible}
      scrolled={scroll.scrolled}
      right={
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <ListenButton view={view} />
          <SelectButton view={view} />
          {leavesByButton && (
            <PrimaryButton
              variant="ghost"
              shape="compact"
              fit
              testID="word-list-detail-unsubscribe"
              loading={actions.isSubscribing}
              onPress={run.unsubscribe}
            >
              {t('buttons.unsubscribe')}
            </PrimaryButton>
          )}
          {!leavesByButton && menuActionsOf(list).length > 0 && (
            // Another layout closes the menu and forgets what was chosen there.
            <ListMenu key={layout} list={list} onChoose={(action) => run[action]()} />
          )}
        </View>
      }
    />
  );
}

function ListenButton({ view }: { view: WordListView }) {
  const { t } = useTranslation('listen');
  const canListen = listenStartSheetSlot.useEntries().length > 0;
  const { list, select, setDialog } = view;
  if (!canListen || !list.isSubscribed || list.wordCount === 0 || select.isOn) return null;
  return (
    <PrimaryButton
      variant="ghost"
      shape="compact"
      fit
      icon="headphones"
      testID="word-list-listen"
      onPress={() => setDialog({ kind: 'listen' })}
    >
      {t('entry.wordListButton')}
    </PrimaryButton>
  );
}

function SelectButton({ view }: { view: WordListView }) {
  const { t } = useTranslation('word-lists');
  const { select, canSelect, startSelecting } = view;
  if (!canSelect) return null;
  return (
    <PrimaryButton
      variant="ghost"
      shape="compact"
      fit
      testID="word-list-select"
      onPress={select.isOn ? select.end : startSelecting}
    >
      {t(select.isOn ? 'markKnown.cancelSelect' : 'markKnown.select')}
    </PrimaryButton>
  );
}
