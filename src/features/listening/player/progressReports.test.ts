import { ApiError, createNetworkFailure } from '@/services/apiErrors';

import { useListenSessionStore } from './listenSessionStore';
import { ProgressReports } from './progressReports';
import { ListenSession } from './session';
import { itemOf, server } from './testQueue';

jest.mock('../api', () => require('./testQueue'));
jest.mock('@/services/telemetry', () => ({ listenLogger: { warn: jest.fn() } }));

let session: ListenSession;
let progress: ProgressReports;

beforeEach(() => {
  Object.assign(server, { reports: [], failures: {} });
  useListenSessionStore.setState({ queue: [itemOf('w1'), itemOf('w2')], index: 1 });
  session = new ListenSession();
  progress = new ProgressReports(session);
});

const sent = () => server.reports.map(({ seconds, current }) => [seconds, current?.wordId]);

test.each([
  [400, [0]],
  [15_400, [15]],
  [60_000, [60]],
  [150_000, [60, 60, 30]],
])('%i ms go out as reports of %j seconds', async (played, seconds) => {
  progress.playedMsSinceReport = played;
  await progress.flushProgress();
  expect(sent()).toEqual(seconds.map((chunk) => [chunk, 'w2']));
  expect(progress.playedMsSinceReport).toBe(played % 1000);
});

test('what couldn’t be reported goes out with the next report', async () => {
  progress.playedMsSinceReport = 150_000;
  server.failures.progress = [null, createNetworkFailure('offline', null)];
  await progress.flushProgress();
  expect(progress.playedMsSinceReport).toBe(90_000);
  await progress.flushProgress();
  expect(sent()).toEqual([60, 60, 30].map((seconds) => [seconds, 'w2']));
});

test('a refused word costs the word, a refused time the time', async () => {
  const refusal = () => new ApiError(400);
  progress.playedMsSinceReport = 130_000;
  server.failures.progress = [refusal(), refusal(), refusal()];
  await progress.flushProgress();
  expect(sent()).toEqual([
    [60, undefined],
    [10, 'w2'],
  ]);
  expect(progress.playedMsSinceReport).toBe(0);
});

test('a shuffled session says nothing of its place', async () => {
  session.shuffle = true;
  progress.playedMsSinceReport = 5_000;
  await progress.flushProgress();
  expect(sent()).toEqual([[5, undefined]]);
});

test('a stopped session sends no more', async () => {
  progress.playedMsSinceReport = 150_000;
  const letGo = server.holdBack('progress');
  const reports = progress.flushProgress();
  await Promise.resolve();
  session.generation.begin();
  letGo();
  await reports;
  expect(sent()).toEqual([[60, 'w2']]);
});
