import { showToast } from '@/stores/toastStore';

import { deleteConversation, fetchConversationList } from '../api';
import { useConversationStore } from '../stores/conversationStore';
import { createHistory } from './historyStore';

jest.mock('../api', () => ({ fetchConversationList: jest.fn(), deleteConversation: jest.fn() }));
jest.mock('@/stores/toastStore', () => ({ showToast: jest.fn() }));
const fetchList = jest.mocked(fetchConversationList);
const deleteItem = jest.mocked(deleteConversation);

const conversations = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({ id: `c${from + index}` }));
const idsOf = (history: ReturnType<typeof createHistory>) =>
  history.store.getState().items.map(({ id }) => id);

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

test('pages follow each other, and a fresh first page goes on top', async () => {
  const history = createHistory();
  fetchList.mockResolvedValueOnce(conversations(1, 21));
  await history.reload();
  expect(idsOf(history)).toHaveLength(20);

  fetchList.mockResolvedValueOnce(conversations(20, 25));
  await history.loadMore();
  expect(fetchList).toHaveBeenLastCalledWith(21, 20);
  expect(idsOf(history)).toEqual(conversations(1, 25).map(({ id }) => id));
  await history.loadMore();
  expect(fetchList).toHaveBeenCalledTimes(2);

  fetchList.mockResolvedValueOnce([{ id: 'new' }, ...conversations(1, 19)]);
  await history.refresh();
  expect(idsOf(history)).toEqual(['new', ...conversations(1, 25).map(({ id }) => id)]);
});

test('a later first page drops an earlier answer, and only a failed first page hides the list', async () => {
  const history = createHistory();
  let answerFirst: (items: { id: string }[]) => void = () => {};
  fetchList.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  fetchList.mockResolvedValueOnce(conversations(1, 21));
  const first = history.reload();
  await history.reload();
  answerFirst([{ id: 'old' }]);
  await first;
  expect(idsOf(history)).not.toContain('old');

  fetchList.mockRejectedValueOnce(new Error('offline'));
  await history.loadMore();
  expect(history.store.getState()).toMatchObject({ phase: 'ready', hasMore: true });
  expect(showToast).toHaveBeenCalledTimes(1);
  fetchList.mockRejectedValueOnce(new Error('offline'));
  await history.refresh();
  expect(history.store.getState()).toMatchObject({ phase: 'failed', isRefreshing: false });
});

test('a conversation goes at once, stays away from pages on their way, and comes back when the server fails', async () => {
  const newConversation = jest.fn();
  useConversationStore.setState({ activeConversationId: 'c2', newConversation });
  const history = createHistory();
  fetchList.mockResolvedValue(conversations(1, 4));
  await history.reload();

  deleteItem.mockRejectedValueOnce(new Error('HTTP 500'));
  const removal = history.remove({ id: 'c3' });
  expect(idsOf(history)).toEqual(['c1', 'c2', 'c4']);
  await removal;
  expect(idsOf(history)).toEqual(['c1', 'c2', 'c3', 'c4']);
  expect(newConversation).not.toHaveBeenCalled();

  await history.remove({ id: 'c2' });
  await history.reload();
  expect(idsOf(history)).toEqual(['c1', 'c3', 'c4']);
  expect(newConversation).toHaveBeenCalledTimes(1);
});
