import { createDrillQueue, drillAnswerWrong, drillNextChunk, isDrillRetry } from './drillQueue';

test('wrong answers come back after the next batch, each three times at most', () => {
  const item = { word: 'น้ำ' };
  let queue = createDrillQueue<{ word: string }>();
  for (let time = 1; time <= 3; time++) {
    queue = drillAnswerWrong(queue, item);
    const chunk = drillNextChunk(queue, [{ word: 'เกาะ' }]);
    expect(chunk.append.at(-1)).toBe(item);
    expect(chunk.queue.exhausted).toBe(false);
    queue = chunk.queue;
  }
  expect(drillAnswerWrong(queue, item)).toBe(queue);
  expect([isDrillRetry(queue, item), isDrillRetry(queue, { ...item })]).toEqual([true, false]);
  expect(drillNextChunk(queue, [])).toMatchObject({ append: [], queue: { exhausted: true } });
});
