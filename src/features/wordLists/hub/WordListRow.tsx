import type { TFunction } from 'i18next';
import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { WordList } from '../types';
import { getIcon, paletteKeyForList } from './listIcon';
import { navigateToDetail } from './navigateToDetail';

export const ROW_MIN_HEIGHT = 68;
export const ROW_PADDING = 12;
export const TILE_SIZE = 44;
export const TILE_RADIUS = 12;
export const ACTION_HEIGHT = 32;

interface WordListRowProps {
  wordList: WordList;
  subscribed: boolean;
  /** A change of the subscription is under way. */
  isLoading: boolean;
  onToggle: () => void;
  showAuthor: boolean;
  displayTitle: string;
  t: TFunction<'word-lists'>;
  hasActions: boolean;
  showDivider: boolean;
}

function metaLine({ wordList, showAuthor, t }: Pick<WordListRowProps, 'wordList' | 'showAuthor' | 't'>) {
  const { isOfficial, author, wordCount: count } = wordList;
  if (isOfficial) return t('card.officialMeta', { count });
  if (!showAuthor || !author) return t('card.wordCount', { count });
  return t('card.authorMeta', { name: author.name || t('card.anonymousUser'), count });
}

export function WordListRow(props: WordListRowProps) {
  const { surface } = useAppTheme();
  const { wordList, displayTitle, hasActions, showDivider } = props;
  const dividerWidth = showDivider ? 1 : 0;
  return (
    <PointerRowPressable
      testID="word-list-row"
      accessibilityRole="button"
      onPress={() => navigateToDetail(wordList.id)}
      siblingActions={
        hasActions
          ? {
              testID: 'word-list-row-actions',
              right: ROW_PADDING,
              top: dividerWidth,
              node: <SubscribeButton {...props} />,
            }
          : undefined
      }
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_PADDING,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 10,
        borderTopWidth: dividerWidth,
        borderTopColor: surface.border,
      }}
    >
      <View
        testID="word-list-row-body"
        style={{ flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: ROW_PADDING }}
      >
        <View
          aria-hidden
          style={{
            width: TILE_SIZE,
            height: TILE_SIZE,
            borderRadius: TILE_RADIUS,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: surface.muted,
          }}
        >
          <VelmarionIcon
            name={getIcon(paletteKeyForList(wordList))}
            size={22}
            color={surface.text}
            accessibilityLabel=""
          />
        </View>
        <View style={{ flex: 1, minWidth: 0 }}>
          <Text numberOfLines={1} style={{ fontSize: 16, color: surface.text }}>
            {displayTitle}
          </Text>
          <Text numberOfLines={1} style={{ fontSize: 13, color: surface.mutedText }}>
            {metaLine(props)}
          </Text>
        </View>
      </View>
    </PointerRowPressable>
  );
}

function SubscribeButton({
  subscribed,
  isLoading,
  onToggle,
  t,
}: Pick<WordListRowProps, 'subscribed' | 'isLoading' | 'onToggle' | 't'>) {
  const { surface } = useAppTheme();
  const color = subscribed ? surface.mutedText : surface.text;
  const label = t(subscribed ? 'status.added' : 'buttons.add');
  return (
    <BareButton
      testID={subscribed ? 'word-list-unsubscribe' : 'word-list-subscribe'}
      aria-busy={isLoading}
      disabled={isLoading}
      hitSlop={6}
      onPress={onToggle}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        height: ACTION_HEIGHT,
        paddingHorizontal: 12,
        borderRadius: ACTION_HEIGHT / 2,
        backgroundColor: subscribed ? undefined : surface.muted,
        opacity: isLoading ? 0.6 : 1,
      }}
    >
      {!isLoading && (
        <VelmarionIcon name={subscribed ? 'check' : 'add'} size={16} color={color} accessibilityLabel="" />
      )}
      <Text style={{ fontSize: 14, fontWeight: subscribed ? '400' : '600', color }}>
        {isLoading ? t('status.adding') : label}
      </Text>
    </BareButton>
  );
}
