import { useTranslation } from '@/locales/i18n';
import { ConfirmModal } from '@/ui/dialog/ConfirmModal';

import { WordListImportModal } from '../import/WordListImportModal';
import { listenStartSheetSlot } from '../listenStartSheetSlot';
import { RenameWordListModal } from './RenameWordListModal';
import type { WordListView } from './useWordListView';

export type ListDialog =
  | { kind: 'import' }
  | { kind: 'listen' }
  | { kind: 'delete' }
  | { kind: 'rename'; name: string };

/** What the list's bar and menu open. Stands above the layouts: a dialog outlives a turn of the device. */
export function ListDialogs({ view }: { view: WordListView }) {
  const { t } = useTranslation('word-lists');
  const { dialog, setDialog, list, pages, actions } = view;
  const close = () => setDialog(null);
  const [ListenStartSheet] = listenStartSheetSlot.useEntries();
  return (
    <>
      <WordListImportModal
        visible={dialog?.kind === 'import'}
        onClose={close}
        wordListId={list.id}
        onImported={pages.refresh}
      />
      {ListenStartSheet && (
        <ListenStartSheet visible={dialog?.kind === 'listen'} onClose={close} initialWordListId={list.id} />
      )}
      <RenameWordListModal
        visible={dialog?.kind === 'rename'}
        onClose={close}
        wordListId={list.id}
        currentName={dialog?.kind === 'rename' ? dialog.name : ''}
        onRenamed={({ name, nameZh, nameEn }) =>
          pages.changeList({ name, nameZh: nameZh ?? list.nameZh, nameEn: nameEn ?? list.nameEn })
        }
      />
      <ConfirmModal
        visible={dialog?.kind === 'delete'}
        icon="delete_outline"
        title={t('confirm.deleteConfirmTitle')}
        message={t('confirm.deleteConfirmMessage')}
        confirmLabel={t('buttons.delete')}
        cancelLabel={t('buttons.cancel')}
        loading={actions.isDeleting}
        onCancel={() => {
          if (!actions.isDeleting) close();
        }}
        onConfirm={() => void actions.deleteList().then(close)}
      />
    </>
  );
}
