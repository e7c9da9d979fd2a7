import { View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { partTestID } from '@/ui/layout/testIds';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { RowIconTile } from '@/ui/rows/RowIconTile';
import { ROW_GAP, ROW_MIN_HEIGHT, ROW_PADDING } from '@/ui/rows/rowStyles';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface LearnedShare {
  learned: number;
  total: number;
}

/** Such as "12 / 40". */
export function learnedOfTotal({ learned, total }: LearnedShare): string {
  return `${learned} / ${total}`;
}

interface WordbookPickerRowProps {
  testID?: string;
  icon: VelmarionIconName;
  name: string;
  summary?: string;
  progress?: LearnedShare;
  selected: boolean;
  disabled?: boolean;
  dimmed?: boolean;
  onPress: () => void;
}

export function WordbookPickerRow({
  testID,
  icon,
  name,
  summary,
  progress,
  selected,
  disabled = false,
  dimmed = false,
  onPress,
}: WordbookPickerRowProps) {
  const { surface } = useAppTheme();
  return (
    <PointerRowPressable
      testID={testID}
      accessibilityRole="button"
      // Only said: the check mark shows it.
      {...chosenProps(selected)}
      disabled={disabled}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: ROW_GAP,
        minHeight: ROW_MIN_HEIGHT,
        paddingHorizontal: ROW_PADDING,
        paddingVertical: 8,
        opacity: dimmed ? 0.5 : 1,
      }}
    >
      <RowIconTile icon={icon} />
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <Text numberOfLines={1} style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>
          {name}
        </Text>
        {progress ? (
          <LearnedBar {...progress} />
        ) : (
          !!summary && (
            <Text style={{ fontSize: 12, lineHeight: 17, color: surface.mutedText }}>{summary}</Text>
          )
        )}
      </View>
      {selected && (
        <VelmarionIcon
          testID={partTestID(testID, '-check')}
          name="check"
          size={20}
          color={surface.text}
          accessibilityLabel=""
        />
      )}
    </PointerRowPressable>
  );
}

function LearnedBar(progress: LearnedShare) {
  const { surface } = useAppTheme();
  const { learned, total } = progress;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <View style={{ flex: 1 }}>
        <LinearProgressIndicator
          progress={total > 0 ? Math.round((learned / total) * 100) : 0}
          color={surface.primary}
          trackColor={surface.muted}
          height={4}
        />
      </View>
      <Text style={{ fontSize: 12, fontVariant: ['tabular-nums'], color: surface.mutedText }}>
        {learnedOfTotal(progress)}
      </Text>
    </View>
  );
}
