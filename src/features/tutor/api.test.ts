import { aiFetch } from '@/services/aiFetch';

import { deleteConversation } from './api';

jest.mock('@/services/aiFetch', () => ({ aiFetch: jest.fn() }));
const answers = (status: number) =>
  jest.mocked(aiFetch).mockResolvedValueOnce({ ok: status < 300, status } as Response);

test('what was deleted on another device counts as deleted, a refusal doesn’t', async () => {
  answers(404);
  await deleteConversation('a b');
  expect(aiFetch).toHaveBeenCalledWith(
    '/api/conversation/a%20b',
    expect.objectContaining({ method: 'DELETE' }),
  );
  answers(403);
  await expect(deleteConversation('a')).rejects.toThrow('HTTP 403');
});
