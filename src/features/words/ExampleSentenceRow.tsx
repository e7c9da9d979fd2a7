import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { SelectableThaiText } from '@/ui/thai/SelectableThaiText';
import { splitExample } from '@/ui/thai/splitExample';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface ExampleSentenceRowProps {
  thai: string;
  /** Underlined where the sentence first has it. */
  targetWord?: string;
  translation?: string | null;
  isPlaying: boolean;
  onPressPlay: () => void;
  isPlayingSlow?: boolean;
  onPressSlowPlay?: () => void;
  testID?: string;
  accessibilityLabel: string;
  slowAccessibilityLabel?: string;
}

export function ExampleSentenceRow({
  thai,
  targetWord = '',
  translation,
  isPlaying,
  onPressPlay,
  isPlayingSlow = false,
  onPressSlowPlay,
  testID,
  accessibilityLabel,
  slowAccessibilityLabel,
}: ExampleSentenceRowProps) {
  const { surface } = useAppTheme();
  const start = splitExample(thai, targetWord)?.[0].length;
  const isBusy = isPlaying || isPlayingSlow;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 8 }}>
      <View style={{ flex: 1, minWidth: 0, gap: 4 }}>
        <SelectableThaiText
          text={thai}
          fontSize={16}
          weight="semibold"
          color={surface.text}
          numberOfLines={0}
          underlineRanges={start === undefined ? undefined : [{ start, end: start + targetWord.length }]}
        />
        {!!translation?.trim() && (
          <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{translation}</Text>
        )}
      </View>
      <PlayButton
        icon="play_arrow"
        isPlaying={isPlaying}
        isBusy={isBusy}
        testID={testID}
        accessibilityLabel={accessibilityLabel}
        onPress={onPressPlay}
      />
      {onPressSlowPlay && (
        <PlayButton
          icon="slow_motion_video"
          isPlaying={isPlayingSlow}
          isBusy={isBusy}
          testID={testID && `${testID}-slow`}
          accessibilityLabel={slowAccessibilityLabel}
          onPress={onPressSlowPlay}
        />
      )}
    </View>
  );
}

interface PlayButtonProps {
  icon: VelmarionIconName;
  isPlaying: boolean;
  /** This or the other button of the sentence plays. */
  isBusy: boolean;
  accessibilityLabel?: string;
  onPress: () => void;
  testID?: string;
}

function PlayButton({ icon, isPlaying, isBusy, accessibilityLabel, onPress, testID }: PlayButtonProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      disabled={isBusy}
      hitSlop={{ top: 6, bottom: 6, left: 4, right: 4 }}
      onPress={onPress}
      style={({ pressed }) => ({
        width: 32,
        height: 32,
        borderRadius: 16,
        flexShrink: 0,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: pressed ? surface.pressedBackground : surface.muted,
        opacity: isBusy && !isPlaying ? 0.4 : 1,
      })}
    >
      <VelmarionIcon
        name={isPlaying ? 'pause' : icon}
        size={16}
        color={isPlaying ? surface.text : surface.mutedText}
        accessibilityLabel=""
      />
    </BareButton>
  );
}
