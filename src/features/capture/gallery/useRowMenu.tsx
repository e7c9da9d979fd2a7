import { useCopyThai } from '@/features/wordLists/useCopyThai';
import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { useLongPressMenu } from '@/ui/menu/useLongPressMenu';

import type { CapEntry, LensCapture } from '../types';

const TEST_ID = 'cap-gallery-row-menu';

interface RowMenuOptions {
  onDeleteEntry: (entry: CapEntry) => void;
  onDeleteScan: (capture: LensCapture) => void;
}

/** What a long press on a capture offers. */
export function useRowMenu({ onDeleteEntry, onDeleteScan }: RowMenuOptions) {
  const { t } = useTranslation(['cap', 'common', 'word-lists']);
  const { play } = useAudio();
  const copyThai = useCopyThai();
  const entryMenu = useLongPressMenu<CapEntry>({
    testID: TEST_ID,
    actionsOf(entry) {
      const { thai } = entry.globalWord;
      return [
        {
          label: t('word-lists:detail.copyWord'),
          icon: 'content_copy',
          onPress: () => void copyThai(thai),
        },
        {
          label: t('word-lists:table.playPronunciation'),
          icon: 'play_arrow',
          onPress: () => void play(thai),
        },
        {
          label: t('cap:gallery.delete'),
          icon: 'delete_outline',
          destructive: true,
          onPress: () => onDeleteEntry(entry),
        },
      ];
    },
  });
  const scanMenu = useLongPressMenu<LensCapture>({
    testID: TEST_ID,
    actionsOf: (capture) => [
      {
        label: t('common:delete'),
        icon: 'delete_outline',
        destructive: true,
        onPress: () => onDeleteScan(capture),
      },
    ],
  });
  return {
    onEntryLongPress: entryMenu.open,
    onScanLongPress: scanMenu.open,
    menu: (
      <>
        {entryMenu.menu}
        {scanMenu.menu}
      </>
    ),
  };
}
