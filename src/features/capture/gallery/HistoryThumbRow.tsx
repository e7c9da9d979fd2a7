import { useState } from 'react';
import { Pressable, View } from 'react-native';

import { currentProps } from '@/platform/chosen/chosenProps';
import { Picture } from '@/platform/picture/Picture';
import { PaneRowShell, paneRowBackground } from '@/shell/chrome/PaneRowShell';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { HeaderIconButton } from '../components/HeaderIconButton';
import { photoStrokeStyle } from './photoStrokeStyle';

interface HistoryThumbRowProps {
  testIDPrefix: string;
  id: string;
  imageUri?: string | null;
  title: string;
  titleLines: number;
  subtitle: string;
  index: number;
  /** Beside a detail pane: shows what is selected, and can delete. */
  pane: boolean;
  selected?: boolean;
  /** The row above is. */
  prevSelected?: boolean;
  deleting?: boolean;
  onPress: () => void;
  onDelete?: () => void;
  /** With the touch's place on the page. */
  onLongPress?: (x: number, y: number) => void;
  deleteLabel: string;
}

const THUMB_SIZE = 56;

/** A capture as a row with its photo. */
export function HistoryThumbRow({
  testIDPrefix,
  id,
  imageUri,
  title,
  titleLines,
  subtitle,
  index,
  pane,
  selected = false,
  prevSelected = false,
  deleting = false,
  onPress,
  onDelete,
  onLongPress,
  deleteLabel,
}: HistoryThumbRowProps) {
  const { surface, isDark } = useAppTheme();
  const [isHovered, setIsHovered] = useState(false);
  const hovered = pane && isHovered;
  const showsDelete = pane && onDelete && (selected || hovered || deleting);
  return (
    <PaneRowShell
      testID={`${testIDPrefix}-row-wrap-${id}`}
      index={index}
      selected={selected}
      prevSelected={prevSelected}
      inset={PAGE_SHEET_PADDING}
    >
      <View
        testID={`${testIDPrefix}-row-${id}`}
        onPointerEnter={() => setIsHovered(true)}
        onPointerLeave={() => setIsHovered(false)}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          borderRadius: 20,
          // Any other would cover the divider.
          backgroundColor:
            selected || hovered ? paneRowBackground(surface, isDark, { selected, hovered }) : undefined,
        }}
      >
        <Pressable
          testID={`${testIDPrefix}-card-${id}`}
          accessibilityRole="button"
          accessibilityLabel={`${title} · ${subtitle}`}
          {...currentProps(pane ? selected : undefined)}
          onPress={(event) => !isSecondTap(event) && onPress()}
          onLongPress={
            onLongPress && (({ nativeEvent }) => onLongPress(nativeEvent.pageX, nativeEvent.pageY))
          }
          style={({ pressed }) => ({
            flex: 1,
            flexDirection: 'row',
            alignItems: 'center',
            gap: 12,
            minWidth: 0,
            padding: 8,
            opacity: pressed && !pane ? 0.76 : 1,
          })}
        >
          <View
            testID={`${testIDPrefix}-image-${id}`}
            style={[
              {
                width: THUMB_SIZE,
                height: THUMB_SIZE,
                borderRadius: 12,
                overflow: 'hidden',
                backgroundColor: surface.muted,
              },
              photoStrokeStyle(isDark),
            ]}
          >
            {!!imageUri && <Picture uri={imageUri} style={{ flex: 1 }} />}
          </View>
          <View style={{ flex: 1, minWidth: 0 }}>
            <ThaiRNText
              numberOfLines={titleLines}
              style={{ fontSize: 17, fontWeight: '500', color: surface.text }}
            >
              {title}
            </ThaiRNText>
            <Text numberOfLines={1} style={{ fontSize: 13, color: surface.mutedText }}>
              {subtitle}
            </Text>
          </View>
        </Pressable>
        {showsDelete && (
          <HeaderIconButton
            testID={`${testIDPrefix}-delete-${id}`}
            icon="delete_outline"
            color={surface.dangerText}
            label={deleteLabel}
            busy={deleting}
            onPress={onDelete}
          />
        )}
      </View>
    </PaneRowShell>
  );
}
