import type { ReactNode } from 'react';

import { useTranslation } from '@/locales/i18n';
import { SwipeRow } from '@/platform/swipeRow/SwipeRow';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { borderRadius } from '@/ui/surfaces/appCardStyle';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const ACTION_WIDTH = 64;

interface RemovableRowProps {
  index: number;
  /** Only owners can remove a word; for others the row stays where it is. */
  onRemove?: () => void;
  children: ReactNode;
}

/** Swiping the row aside uncovers the button that takes its word out of the list. */
export function RemovableRow({ index, onRemove, children }: RemovableRowProps) {
  const { t } = useTranslation('word-lists');
  const { surface } = useAppTheme();
  if (!onRemove) return children;
  return (
    <SwipeRow
      actionWidth={ACTION_WIDTH}
      renderAction={(close) => (
        <BareButton
          testID={`word-row-${index}-remove`}
          accessibilityLabel={t('buttons.removeWord')}
          onPress={() => {
            close();
            onRemove();
          }}
          style={{
            width: ACTION_WIDTH,
            height: '100%',
            alignItems: 'center',
            justifyContent: 'center',
            borderTopRightRadius: index === 0 ? borderRadius.sheet : 0,
            backgroundColor: surface.destructive,
            ...FOCUS_RING_INSIDE,
          }}
        >
          <VelmarionIcon
            name="delete"
            size={22}
            color={surface.destructiveForeground}
            accessibilityLabel=""
          />
        </BareButton>
      )}
    >
      {children}
    </SwipeRow>
  );
}
