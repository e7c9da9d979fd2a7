import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';

import { PASS_THROUGH } from '@/platform/passThrough';
import { PaneRowShell } from '@/shell/chrome/PaneRowShell';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIDE = 16;

interface ExpandableRowProps extends Omit<
  ComponentProps<typeof PointerRowPressable>,
  'children' | 'siblingActions' | 'style'
> {
  testID: string;
  /** From 0. */
  index: number;
  isExpanded: boolean;
  /** Beside the texts, before the arrow. */
  buttons: ReactNode;
  texts: ReactNode;
  /** Below the row, once it is open. */
  senses: ReactNode;
}

/** A word that opens in its place to show its meanings. */
export function ExpandableRow({
  testID,
  index,
  isExpanded,
  buttons,
  texts,
  senses,
  ...pressable
}: ExpandableRowProps) {
  const { surface } = useAppTheme();
  return (
    <PaneRowShell index={index} inset={0}>
      <PointerRowPressable
        testID={testID}
        accessibilityRole="button"
        aria-expanded={isExpanded}
        {...pressable}
        siblingActions={{
          right: SIDE,
          node: (
            <View style={[PASS_THROUGH, { flexDirection: 'row', alignItems: 'center', gap: 8 }]}>
              {buttons}
              <View
                style={{ pointerEvents: 'none', transform: [{ rotate: isExpanded ? '180deg' : '0deg' }] }}
              >
                <VelmarionIcon name="expand_more" size={20} color={surface.mutedText} accessibilityLabel="" />
              </View>
            </View>
          ),
        }}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          minHeight: 64,
          paddingHorizontal: SIDE,
          paddingVertical: 10,
        }}
      >
        {texts}
      </PointerRowPressable>
      {isExpanded && senses && (
        <View testID={`${testID}-senses`} style={{ paddingHorizontal: SIDE, paddingBottom: 16 }}>
          {senses}
        </View>
      )}
    </PaneRowShell>
  );
}
