import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { useLocaleStore } from '@/locales/localeStore';
import { apiClient } from '@/services/apiClient';
import { CenteredScreen } from '@/ui/layout/contentColumns';

import type { MessageListItem, MessagePage } from './message';
import { MessageList } from './MessageList';

jest.mock('expo-router', () => ({ router: { push: jest.fn() }, usePathname: () => '/messages' }));

const get = jest.spyOn(apiClient, 'get');
const patch = jest.spyOn(apiClient, 'patch');

const message = (id: string): MessageListItem => ({
  id,
  type: 'system',
  title: { zh: id, en: id },
  read: false,
  createdAt: '2026-01-01T00:00:00Z',
  expiresAt: null,
});
const page = (ids: string[], nextCursor: string | null = null): MessagePage => ({
  items: ids.map(message),
  nextCursor,
});

const shownIds = () => screen.queryAllByTestId('msg-title').map(({ props }) => props.children);
const list = () => screen.getByTestId('messages-list');
const scrollToEnd = () => act(async () => void list().props.onEndReached());
const pull = () => act(async () => void list().props.refreshControl.props.onRefresh());

async function openList(props: ComponentProps<typeof MessageList> = {}) {
  render(<MessageList {...props} />, { wrapper: CenteredScreen });
  await act(async () => {});
}

beforeEach(() => {
  useLocaleStore.setState({ locale: 'en' });
  get.mockReset();
  patch.mockReset();
  patch.mockRejectedValue(new Error('offline'));
});

test('loads page by page, each message once', async () => {
  get.mockResolvedValueOnce(page(['a', 'b'], 'c/1')).mockResolvedValueOnce(page(['b', 'c']));
  await openList();
  await scrollToEnd();
  expect(shownIds()).toEqual(['a', 'b', 'c']);
  await scrollToEnd();
  expect(get.mock.calls).toEqual([['/api/messages'], ['/api/messages?cursor=c%2F1&limit=20']]);
});

test('a page that was asked for before a refresh is dropped', async () => {
  let answerLate = (_page: MessagePage) => {};
  get.mockResolvedValueOnce(page(['a'], 'next'));
  await openList();
  get.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  await scrollToEnd();
  get.mockResolvedValueOnce(page(['new', 'a']));
  await pull();
  await act(async () => answerLate(page(['old'])));
  expect(shownIds()).toEqual(['new', 'a']);
});

test('a failed start can be tried again, a failed refresh keeps what is there', async () => {
  get.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(page(['a']));
  await openList();
  await act(async () => fireEvent.press(screen.getByTestId('page-error-retry')));
  expect(shownIds()).toEqual(['a']);
  get.mockRejectedValueOnce(new Error('offline'));
  await pull();
  expect(shownIds()).toEqual(['a']);
  expect(screen.queryByTestId('messages-state-sheet')).toBeNull();
});

test('an opened message is read at once, even when the server does not hear of it', async () => {
  const routerPush = jest.fn();
  get.mockResolvedValueOnce({ items: [message('a'), { ...message('b'), detailUrl: '/help' }, message('c')] });
  await openList({ routerPush });
  await act(async () => fireEvent.press(screen.getByTestId('msg-a')));
  await act(async () => fireEvent.press(screen.getByTestId('msg-b')));
  expect(routerPush.mock.calls).toEqual([['/webview/messages/a'], ['/help']]);
  expect(patch.mock.calls).toEqual([['/api/messages/a/read'], ['/api/messages/b/read']]);
  expect(screen.getAllByTestId('unread-dot')).toHaveLength(1);
  await act(async () => fireEvent.press(screen.getByTestId('mark-all-read')));
  expect(screen.queryByTestId('unread-dot')).toBeNull();
  expect(patch).toHaveBeenLastCalledWith('/api/messages/read-all');
});

test('what is read while a refresh is under way stays read', async () => {
  let answerLate = (_page: MessagePage) => {};
  get.mockResolvedValueOnce(page(['a', 'b']));
  await openList({ routerPush: jest.fn() });
  get.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  await pull();
  await act(async () => fireEvent.press(screen.getByTestId('msg-a')));
  await act(async () => answerLate(page(['a', 'b'])));
  expect(screen.getAllByTestId('unread-dot')).toHaveLength(1);
});

test('the message that shows beside the list is marked read once', async () => {
  get.mockResolvedValue(page(['a', 'b']));
  await openList({ selectedId: 'b' });
  await pull();
  expect(patch.mock.calls).toEqual([['/api/messages/b/read']]);
});
