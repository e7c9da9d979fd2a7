import { useTranslation } from '@/locales/i18n';
import { SwipeRow } from '@/platform/swipeRow/SwipeRow';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { ConversationListItem } from '../types';

const ACTION_WIDTH = 64;
const RADIUS = 16;

interface HistoryRowProps {
  item: ConversationListItem;
  selected: boolean;
  onPress: () => void;
  onDelete: () => void;
  /** With the place of the touch in the window. */
  onLongPress?: (x: number, y: number) => void;
}

export function HistoryRow({ item, selected, onPress, onDelete, onLongPress }: HistoryRowProps) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  return (
    <SwipeRow
      actionWidth={ACTION_WIDTH}
      renderAction={(close) => (
        <DeleteButton
          id={item.id}
          title={item.title}
          onPress={() => {
            close();
            onDelete();
          }}
        />
      )}
    >
      <PointerRowPressable
        testID={`conversation-drawer-item-${item.id}`}
        accessibilityRole="button"
        selected={selected}
        onPress={onPress}
        onLongPress={onLongPress && (({ nativeEvent }) => onLongPress(nativeEvent.pageX, nativeEvent.pageY))}
        style={{
          justifyContent: 'center',
          minHeight: 44,
          paddingHorizontal: 12,
          borderRadius: RADIUS,
          // Covers the button behind it.
          backgroundColor: surface.appBackground,
        }}
      >
        <ThaiRNText
          numberOfLines={1}
          style={{ fontSize: 15, fontWeight: selected ? '600' : '400', color: surface.text }}
        >
          {item.title || t('history.untitled')}
        </ThaiRNText>
      </PointerRowPressable>
    </SwipeRow>
  );
}

function DeleteButton({
  id,
  title,
  onPress,
}: Pick<ConversationListItem, 'id' | 'title'> & { onPress: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={`conversation-drawer-delete-${id}`}
      accessibilityLabel={[t('delete'), title].join(' ')}
      onPress={onPress}
      style={{
        width: ACTION_WIDTH,
        height: '100%',
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: RADIUS,
        backgroundColor: surface.destructive,
        ...FOCUS_RING_INSIDE,
      }}
    >
      <VelmarionIcon name="delete" size={20} color={surface.destructiveForeground} accessibilityLabel="" />
    </BareButton>
  );
}
