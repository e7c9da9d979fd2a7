import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { listenPlayer } from '../player/listenPlayer';
import { useListenSessionStore } from '../player/listenSessionStore';
import { ListenScreen } from './ListenScreen';

jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useLocalSearchParams: () => ({ source: 'new', list: 'all' }),
  useFocusEffect: () => {},
  Stack: { Screen: () => null },
}));
jest.mock('../player/listenPlayer', () => ({
  listenPlayer: { start: async () => {}, stop: async () => {}, resume: jest.fn() },
}));

test('a session that fails while it has no words can be tried again', () => {
  render(<ListenScreen />);
  expect(screen.getByTestId('listen-loading')).toBeVisible();

  act(() => useListenSessionStore.setState({ status: 'paused', error: 'The server is busy' }));
  expect(screen.getByTestId('listen-error')).toHaveTextContent(/The server is busy/);
  fireEvent.press(screen.getByTestId('listen-retry'));
  expect(listenPlayer.resume).toHaveBeenCalled();
});
