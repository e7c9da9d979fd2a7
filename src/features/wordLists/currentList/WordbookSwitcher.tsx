import { useRouter } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLatest } from '@/platform/latest';
import { refusalText } from '@/services/apiErrors';
import type { StudyWordList } from '@/stores/currentWordListStore';
import { showToast } from '@/stores/toastStore';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { type StudyWordListsStatus, useStudyWordLists } from './useStudyWordLists';
import { WordbookPickerRow } from './WordbookPickerRow';

const ALL_LISTS = '__all__';

interface SwitcherTrigger {
  current: StudyWordList | undefined;
  hasSubscriptions: boolean;
  status: StudyWordListsStatus;
  retry: () => void;
  open: () => void;
}

export interface WordbookSwitcherProps {
  trigger: (state: SwitcherTrigger) => ReactNode;
  /** Nothing stands for all lists. */
  onSwitched?: (list?: StudyWordList) => void;
}

/** Lets the learner choose the list that new words, reviews and games come from. */
export function WordbookSwitcher({ trigger, onSwitched }: WordbookSwitcherProps) {
  const { t } = useTranslation('study');
  const { data, status, current, reload, setCurrent } = useStudyWordLists();
  const [isOpen, setIsOpen] = useState(false);
  const [switchingTo, setSwitchingTo] = useState<string | null>(null);
  const switches = useLatest();
  const close = () => setIsOpen(false);

  async function handleSelect(list?: StudyWordList): Promise<void> {
    const id = list?.id ?? null;
    if (id === data?.currentId) {
      close();
      return;
    }
    const signal = switches.begin();
    setSwitchingTo(id ?? ALL_LISTS);
    try {
      await setCurrent(id);
      close();
      showToast(t('wordbook.switched', { name: list?.name ?? t('wordbook.all') }), 'success');
      // Whoever has left the page meanwhile must not be led on from it.
      if (!signal.aborted) onSwitched?.(list);
    } catch (error) {
      showToast(refusalText(error, t('wordbook.switchFailed')), 'error');
    }
    setSwitchingTo(null);
  }

  const rowState = (id: string) => ({
    disabled: switchingTo !== null,
    dimmed: switchingTo !== null && switchingTo !== id,
  });
  const items = status === 'ready' && data ? data.items : [];

  return (
    <>
      {trigger({
        current,
        hasSubscriptions: items.length > 0,
        status,
        retry: () => void reload(),
        open: () => setIsOpen(true),
      })}
      <SheetShell
        visible={isOpen}
        onRequestClose={close}
        title={t('wordbook.sheetTitle')}
        testID="wordbook-switcher"
      >
        <SheetList>
          {status !== 'ready' && <StatusRow onRetry={status === 'error' ? () => void reload() : undefined} />}
          {items.length > 0 && (
            <WordbookPickerRow
              testID="wordbook-all"
              icon="library_books"
              name={t('wordbook.all')}
              summary={t('wordbook.allDescription')}
              selected={data?.currentId === null}
              {...rowState(ALL_LISTS)}
              onPress={() => void handleSelect()}
            />
          )}
          {items.map((list) => (
            <View key={list.id}>
              <GroupedRowDivider />
              <WordbookPickerRow
                testID={`wordbook-${list.id}`}
                icon="book"
                name={list.name}
                progress={list}
                selected={list.id === current?.id}
                {...rowState(list.id)}
                onPress={() => void handleSelect(list)}
              />
            </View>
          ))}
        </SheetList>
        <GroupedRowDivider />
        <BrowseRow disabled={switchingTo !== null} onLeave={close} />
      </SheetShell>
    </>
  );
}

function SheetList({ children }: { children: ReactNode }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  return (
    <>
      <Text style={{ marginBottom: 8, fontSize: 13, lineHeight: 18, color: surface.mutedText }}>
        {t('wordbook.sheetDescription')}
      </Text>
      <SheetScroll>{children}</SheetScroll>
    </>
  );
}

function StatusRow({ onRetry }: { onRetry?: () => void }) {
  const { t } = useTranslation(['study', 'common']);
  const { surface } = useAppTheme();
  return (
    <View
      testID="wordbook-status"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
      }}
    >
      <Text style={{ flexShrink: 1, fontSize: 14, color: surface.mutedText }}>
        {onRetry ? t('study:wordbook.loadFailed') : t('common:loading')}
      </Text>
      {onRetry && (
        <TextLink testID="wordbook-retry" onPress={onRetry}>
          {t('common:retry')}
        </TextLink>
      )}
    </View>
  );
}

function BrowseRow({ disabled, onLeave }: { disabled: boolean; onLeave: () => void }) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const router = useRouter();
  return (
    <PointerRowPressable
      testID="wordbook-browse"
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => {
        onLeave();
        router.push('/word-lists');
      }}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
      }}
    >
      <Text style={{ flex: 1, fontSize: 15, fontWeight: '600', color: surface.text }}>
        {t('wordbook.browse')}
      </Text>
      <VelmarionIcon name="chevron_right" size={22} color={surface.mutedText} accessibilityLabel="" />
    </PointerRowPressable>
  );
}
