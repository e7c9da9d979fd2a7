import { downloadPart } from './downloadPart.web';
import { retryDownloads } from './failedDownloads';

test('a wish to try again is kept, though an attempt is still under way', async () => {
  jest.useFakeTimers();
  let failFirst = () => {};
  const load = jest
    .fn<Promise<string>, []>()
    .mockReturnValueOnce(new Promise((_, reject) => (failFirst = () => reject(new Error('offline')))))
    .mockResolvedValue('a screen');
  const part = downloadPart(load);
  retryDownloads();
  failFirst();
  await expect(part).resolves.toBe('a screen');
  jest.useRealTimers();
});
