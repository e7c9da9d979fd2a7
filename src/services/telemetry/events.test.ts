/*
 * Checks the event senders through the public entry point, with only the analytics client mocked,
 * so sampling, the dropping of empty values and the breadcrumb trail run for real. Breadcrumbs
 * persist between tests, which is why they are compared with an earlier snapshot or by their last
 * entry.
 */
import { getPostHog } from './analyticsSinks';
import { getBreadcrumbs } from './breadcrumbs';
import * as events from './events';

jest.mock('./analyticsSinks', () => ({ getPostHog: jest.fn() }));

const capture = jest.fn();
const active = {
  capture,
  captureException: jest.fn(),
  screen: jest.fn(),
  identify: jest.fn(),
  reset: jest.fn(),
};

beforeEach(() => {
  capture.mockClear();
  jest.mocked(getPostHog).mockReturnValue(active);
});
afterEach(() => jest.restoreAllMocks());

test('a frequent event is sent for its share of the draws only', () => {
  // A draw equal to the rate of 0.2 is already dropped; 0.19 below it is sent.
  const draw = jest.spyOn(Math, 'random').mockReturnValue(0.2);
  // The null mode is expected to be missing from the properties, while sample_rate is added.
  const answer = { sessionId: 's', wordId: 'w', questionType: 'typing', isCorrect: true, mode: null };
  events.trackStudyAnswerSubmitted(answer);
  expect(capture).not.toHaveBeenCalled();
  draw.mockReturnValue(0.19);
  events.trackStudyAnswerSubmitted(answer);
  expect(capture).toHaveBeenCalledWith('study_answer_submitted', {
    session_id: 's',
    word_id: 'w',
    question_type: 'typing',
    is_correct: true,
    sample_rate: 0.2,
  });
});

test('values that are missing are left out of some events and sent as null with others', () => {
  events.trackCourseUnitClicked({ unitId: 'u', levelId: 'l', isLocked: false, lockReason: null });
  events.trackCoursePageViewed({ levelsCount: null, totalUnitCount: 3 });
  expect(capture.mock.calls.map(([, properties]) => properties)).toEqual([
    { unit_id: 'u', level_id: 'l', is_locked: false },
    { levels_count: null, total_unit_count: 3 },
  ]);
});

test('a conversation in which nothing was said leaves no trace', () => {
  const before = getBreadcrumbs();
  events.trackConversationEnded({ messageCount: 0, reason: 'unmount' });
  expect(getBreadcrumbs()).toEqual(before);
  // An unknown message count is not zero, so this event goes out, without the count.
  events.trackConversationEnded({ reason: 'unmount' });
  expect(capture.mock.calls).toEqual([['conversation_ended', { reason: 'unmount', platform: 'mobile' }]]);
});

test('without analytics an event still leaves its breadcrumb', () => {
  jest.mocked(getPostHog).mockReturnValue(null);
  // The sender must not stop at the missing client, since error reports carry the breadcrumbs.
  events.trackAuthLoginStarted('google', 'login');
  expect(getBreadcrumbs().at(-1)).toContain('Login started: google (login)');
});
