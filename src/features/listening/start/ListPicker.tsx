import { useState } from 'react';
import { LayoutAnimation } from 'react-native';

import { WordbookPickerRow } from '@/features/wordLists/currentList/WordbookPickerRow';
import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ROW_PADDING, STACKED_SEGMENTED_INSET_LEFT } from '@/ui/rows/rowStyles';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { shownLists } from './startRules';
import type { ListenStart } from './useListenStart';

const EXPANSION = {
  duration: 300,
  create: { type: 'easeInEaseOut', property: 'opacity' },
  delete: { type: 'easeInEaseOut', property: 'opacity' },
  update: { type: 'spring', springDamping: 0.9 },
} as const;

/** All of the learner's lists together, or one of them. */
export function ListPicker({ start }: { start: ListenStart }) {
  const { t } = useTranslation(['listen', 'common']);
  const { surface } = useAppTheme();
  const [isExpanded, setIsExpanded] = useState(false);
  const { lists, listId, chooseList } = start;
  const items = lists.data?.items ?? [];

  if (items.length === 0) {
    const reasons = {
      loading: t('common:loading'),
      ready: t('start.noBooks'),
      error: t('start.loadFailed'),
    };
    return (
      <SheetSection title={t('start.wordbookTitle')}>
        <Text
          style={{
            paddingHorizontal: ROW_PADDING,
            paddingVertical: 12,
            fontSize: 14,
            color: surface.mutedText,
          }}
        >
          {reasons[lists.status]}
        </Text>
      </SheetSection>
    );
  }

  const shown = isExpanded ? items : shownLists(items, listId);
  const hidden = items.length - shown.length;
  // Whichever list is chosen: what stands below would jump with the choice.
  const canFold = isExpanded && shownLists(items, null).length < items.length;
  return (
    <>
      <SheetSection testID="listen-book-list" title={t('start.wordbookTitle')}>
        <WordbookPickerRow
          testID="listen-book-all"
          icon="library_books"
          name={t('start.allBooks')}
          summary={t('start.allBooksSummary', {
            count: items.length,
            learned: items.reduce((sum, { learned }) => sum + learned, 0),
          })}
          selected={listId === null}
          onPress={() => chooseList(null)}
        />
        {shown.map((list) => (
          <WordbookPickerRow
            key={list.id}
            testID={`listen-book-${list.id}`}
            icon="book"
            name={list.name}
            progress={list}
            selected={list.id === listId}
            onPress={() => chooseList(list.id)}
          />
        ))}
      </SheetSection>
      {(hidden > 0 || canFold) && (
        <BareButton
          testID="listen-book-more"
          aria-expanded={isExpanded}
          onPress={() => {
            LayoutAnimation.configureNext(EXPANSION);
            setIsExpanded(!isExpanded);
          }}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 4,
            minHeight: 44,
            paddingLeft: STACKED_SEGMENTED_INSET_LEFT,
            paddingRight: ROW_PADDING,
          }}
        >
          <Text style={{ fontSize: 14, color: surface.mutedText }}>
            {isExpanded ? t('start.collapse') : t('start.expandMore', { count: hidden })}
          </Text>
          <VelmarionIcon
            name={isExpanded ? 'expand_less' : 'expand_more'}
            size={18}
            color={surface.mutedText}
            accessibilityLabel=""
          />
        </BareButton>
      )}
    </>
  );
}
