import { type StyleProp, View, type ViewStyle } from 'react-native';

import { partTestID } from '../layout/testIds';

/** Between the fill and the track. */
export const PROGRESS_GAP = 4;
/** The dot at the track's end. */
export const PROGRESS_STOP_SIZE = 4;

const ROUND = 999;

interface LinearProgressIndicatorProps {
  /** Per cent. */
  progress: number;
  color: string;
  trackColor: string;
  height: number;
  /** Something goes on, but nobody knows how much of it there is. */
  unknownTotal?: boolean;
  testID?: string;
  fillTestID?: string;
  style?: StyleProp<ViewStyle>;
}

export function LinearProgressIndicator({
  progress,
  color,
  trackColor,
  height,
  unknownTotal = false,
  testID,
  fillTestID,
  style,
}: LinearProgressIndicatorProps) {
  if (unknownTotal) {
    return (
      <View
        testID={testID}
        style={[{ height, borderRadius: ROUND, backgroundColor: trackColor, overflow: 'hidden' }, style]}
      >
        <View
          testID={fillTestID}
          style={{ flex: 1, borderRadius: ROUND, backgroundColor: color, opacity: 0.3 }}
        />
      </View>
    );
  }
  const done = Math.min(100, Math.max(0, progress));
  return (
    <View testID={testID} style={[{ flexDirection: 'row', height }, style]}>
      {done > 0 && (
        <View
          testID={fillTestID}
          style={{ width: `${done}%`, height, borderRadius: ROUND, backgroundColor: color }}
        />
      )}
      {done < 100 && (
        <View
          testID={partTestID(testID, '-track')}
          style={{
            flex: 1,
            height,
            marginLeft: done > 0 ? PROGRESS_GAP : 0,
            borderRadius: ROUND,
            backgroundColor: trackColor,
            overflow: 'hidden',
          }}
        >
          <View
            testID={partTestID(testID, '-stop')}
            style={{
              position: 'absolute',
              right: 0,
              top: (height - PROGRESS_STOP_SIZE) / 2,
              width: PROGRESS_STOP_SIZE,
              height: PROGRESS_STOP_SIZE,
              borderRadius: ROUND,
              backgroundColor: color,
            }}
          />
        </View>
      )}
    </View>
  );
}
