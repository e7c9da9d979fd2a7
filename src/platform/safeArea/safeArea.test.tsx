import { act, render, screen } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';

import { useSafeAreaFrame } from './safeArea';
import { SafeAreaProvider } from './SafeAreaProvider.web';

const FrameWidth = () => <Text>{useSafeAreaFrame().width}</Text>;

test('the frame of a browser follows its window', () => {
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  const frame = { x: 0, y: 0, width: 390, height: 844 };
  render(
    <SafeAreaProvider initialMetrics={{ frame, insets }}>
      <FrameWidth />
    </SafeAreaProvider>,
  );
  act(() => Dimensions.set({ window: { width: 1280, height: 800, scale: 1, fontScale: 1 } }));
  expect(screen.getByText('1280')).toBeOnTheScreen();
});
